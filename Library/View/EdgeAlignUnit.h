#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/AlignView.h"

/// Lays units out as a row in design coordinates, in the order of their list and with `gap` between neighbours.
///
/// A unit has `GetAreaView()`, its rectangle, and `OnMoveView(point, true)`, which moves its top-left corner. `edge`
/// tells which of its LRTB edges, or the centre, is put on the running point; the row comes out the same with each.
/// `flags` are POSINFO_ bits. The result is the size of the row: 0 across it, but for the gaps, which count both ways.
/// The list may be null; its cursors stay.
template <class K, class T>
class CEdgeAlignUnit {
public:
    using List = CTPairVector<K, T*>;

    CEdgeAlignUnit() = delete;

    static CFPoint SetPos(List* list, tagPosInfo const* info, CFPoint offset) {
        return info ? SetPos(list, info->m_ptPos + offset, info->m_ptGap, info->m_nEdge, info->m_nFlags) : CFPoint();
    }
    /// One of the next three. Begin wins over end, and end over centre.
    static CFPoint SetPos(List* list, CFPoint point, CFPoint gap, int edge, int flags) {
        auto* layOut = SetPosBegin;
        if (flags & POSINFO_CENTER) layOut = SetPosCenter;
        if (flags & POSINFO_END) layOut = SetPosEnd;
        if (flags & POSINFO_BEGIN) layOut = SetPosBegin;
        return layOut(list, point, gap, edge, flags);
    }
    /// The first unit starts at `point`.
    static CFPoint SetPosBegin(List* list, CFPoint point, CFPoint gap, int edge, int flags) {
        Row row(list, gap, edge, flags);
        row.PlaceFromBegin(point);
        return row.LaidOutSize();
    }
    /// The first unit ends at `point`, and the others lie before it.
    static CFPoint SetPosEnd(List* list, CFPoint point, CFPoint gap, int edge, int flags) {
        Row row(list, gap, edge, flags);
        row.PlaceReversed(point);
        return row.LaidOutSize();
    }
    static CFPoint SetPosCenter(List* list, CFPoint point, CFPoint gap, int edge, int flags) {
        Row row(list, gap, edge, flags);
        row.PlaceAround(point);
        return row.LaidOutSize();
    }
    /// The unit at `index`, or the nearest there is, starts at `point`; the others lie before and after it.
    static CFPoint SetPos(List* list, int index, CFPoint point, CFPoint gap, int edge, int flags) {
        Row row(list, gap, edge, flags);
        row.PlaceAt(index, point);
        return row.LaidOutSize();
    }

    /// The size of a row along both axes.
    static CFPoint GetSize(List* list, CFPoint gap) { return Row(list, gap, 0, 0).Size(); }
    /// The index of the unit that reaches `half` into the row, or the list's count. `offset` becomes the way from there
    /// to that unit's far edge, unless the list is empty.
    static int FindSize(CFPoint& offset, List* list, CFPoint half, CFPoint gap, int edge, int flags) {
        return Row(list, gap, edge, flags).FindMiddle(offset, half);
    }

private:
    class Row final : public CAlignRow {
    public:
        Row(List* list, CFPoint gap, int edge, int flags)
            : CAlignRow(list ? list->TotalVector() : 0, gap, flags, 0, kLastOfAll, edge), m_list(list), m_edge(edge) {}

    private:
        bool GetRoom(int index, CFPoint& room) const override {
            room = (*m_list)[index].second->GetAreaView().Size();
            return true;
        }
        void Place(int index, CFPoint point) override {
            T* const unit = (*m_list)[index].second;
            unit->OnMoveView(unit->GetAreaView().EdgeArea(point, m_edge).TopLeft(), true);
        }

        List* m_list;
        int m_edge;
    };
};
