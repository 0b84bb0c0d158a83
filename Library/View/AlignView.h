#pragma once

#include <limits>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Lists/PairPVector.h"

/// How a row is laid out. Begin wins over end, and end over centre. Without an axis it runs along both at once, and
/// with any other bit in its place along none.
enum {
    ALIGN_BEGIN = 0x1,   ///< The point is the first view's top-left corner. The default.
    ALIGN_CENTER = 0x2,  ///< The point is the middle of the row.
    ALIGN_END = 0x4,     ///< The point is the far end of the row.
    ALIGN_AXIS_X = 0x8,  ///< Wins over y.
    ALIGN_AXIS_Y = 0x10,
};

/// The arithmetic of `CAlignView` and `CEdgeAlignUnit`, over numbered things that take room and can be placed. A thing
/// is placed by its `edge`: LRTB sides or the centre.
class CAlignRow {
public:
    void PlaceFromBegin(CFPoint point) { PlaceForward(m_first, point); }
    void PlaceFromEnd(CFPoint point) { PlaceBackward(m_last, -1, point); }
    void PlaceAround(CFPoint point);
    /// From the first on, each one lies before the last; the first ends at the point.
    void PlaceReversed(CFPoint point);
    /// The thing at `index`, or the nearest there is, starts at the point.
    void PlaceAt(int index, CFPoint point);
    CFPoint Size() const { return SizeOf(/*laidOut=*/false); }
    /// The same without the room across the row.
    CFPoint LaidOutSize() const { return SizeOf(/*laidOut=*/true); }
    int FindMiddle(CFPoint& offset, CFPoint half) const;

protected:
    static constexpr int kLastOfAll = std::numeric_limits<int>::max();

    /// A row of the things `first` to `last`, as far as there are such.
    CAlignRow(int count, CFPoint gap, int flags, int first, int last, int edge);
    ~CAlignRow() = default;

private:
    /// False when there is nothing at that index.
    virtual bool GetRoom(int index, CFPoint& room) const = 0;
    virtual void Place(int index, CFPoint edgePoint) = 0;

    /// The part of `way` that runs along the row.
    CFPoint Along(CFPoint way) const;
    /// The parts of `room` that lie before and behind the edge by which a thing is placed.
    CFPoint Before(CFPoint room) const;
    CFPoint Behind(CFPoint room) const;
    CFPoint SizeOf(bool laidOut) const;
    void PlaceForward(int from, CFPoint point);
    /// `step` is +1 or -1: the order in which things are taken, not the direction in which they are laid.
    void PlaceBackward(int from, int step, CFPoint point);

    int m_count;
    CFPoint m_gap;
    int m_flags;
    int m_first;
    int m_last;
    int m_edge;
};

/// Lays the views `first` to `last` of a list out as a row in design coordinates, all at one scale, with `gap` between
/// neighbours. A `last` of 0 means the whole list. Entries without a view take no room, and the list may be null.
template <class N, class T>
class CAlignView {
public:
    using List = CTPairPVector<unsigned int, T>;

    CAlignView() = delete;

    /// One of the next three, as the ALIGN_ flags say.
    static void SetPos(N* parent, List* list, CFPoint point, CFPoint gap, float scaleX, float scaleY, int flags,
                       int first, int last) {
        auto* layOut = SetPosBegin;
        if (flags & ALIGN_CENTER) layOut = SetPosCenter;
        if (flags & ALIGN_END) layOut = SetPosEnd;
        if (flags & ALIGN_BEGIN) layOut = SetPosBegin;
        layOut(parent, list, point, gap, scaleX, scaleY, flags, first, last);
    }
    static void SetPosBegin(N* parent, List* list, CFPoint point, CFPoint gap, float scaleX, float scaleY, int flags,
                            int first, int last) {
        Row(parent, list, gap, {scaleX, scaleY}, flags, first, last).PlaceFromBegin(point);
    }
    static void SetPosEnd(N* parent, List* list, CFPoint point, CFPoint gap, float scaleX, float scaleY, int flags,
                          int first, int last) {
        Row(parent, list, gap, {scaleX, scaleY}, flags, first, last).PlaceFromEnd(point);
    }
    static void SetPosCenter(N* parent, List* list, CFPoint point, CFPoint gap, float scaleX, float scaleY, int flags,
                             int first, int last) {
        Row(parent, list, gap, {scaleX, scaleY}, flags, first, last).PlaceAround(point);
    }

    /// The room that a row along both axes takes.
    static CFPoint GetSize(List* list, CFPoint gap, float scaleX, float scaleY, int first, int last) {
        return Row(nullptr, list, gap, {scaleX, scaleY}, 0, first, last).Size();
    }
    /// The index of the first view that reaches `half` into the row, or the list's count. `offset` becomes the way
    /// from there to that view's far edge, unless the list is empty.
    static int FindSize(CFPoint& offset, List* list, CFPoint half, CFPoint gap, float scaleX, float scaleY, int flags,
                        int first, int last) {
        return Row(nullptr, list, gap, {scaleX, scaleY}, flags, first, last).FindMiddle(offset, half);
    }

private:
    class Row final : public CAlignRow {
    public:
        Row(N* parent, List* list, CFPoint gap, CFPoint scale, int flags, int first, int last)
            : CAlignRow(list ? list->TotalVector() : 0, gap, flags, last == 0 ? 0 : first,
                        last == 0 ? kLastOfAll : last, LRTB_LEFT | LRTB_TOP),
              m_parent(parent),
              m_list(list),
              m_scale(scale) {}

    private:
        bool GetRoom(int index, CFPoint& room) const override {
            T* view = nullptr;
            if (!m_list->GetVectorPtr(index, &view)) return false;
            room = view->OnAreaView(m_scale.x, m_scale.y);
            return true;
        }
        void Place(int index, CFPoint topLeft) override {
            (*m_list)[index].second->SetView(m_parent, topLeft, m_scale.x, m_scale.y);
        }

        N* m_parent;
        List* m_list;
        CFPoint m_scale;
    };
};
