/*
 * Lays the objects of a list out in a row by lending them to `CAlignRow`, which does the
 * arithmetic. `Row` tells it the size of each object and moves the object to the point it is
 * given. Each call builds a `Row` of its own, which refers to the caller's list and is gone when
 * the call ends.
 */
#include "Library/Objects/EdgeAlignObject.h"

#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/AlignView.h"

namespace {

class Row final : public CAlignRow {
public:
    Row(CAnyObjects objects, CFPoint gap, int edge, int flags)
        : CAlignRow(objects.Total(), gap, flags, 0, kLastOfAll, edge), m_objects(objects), m_edge(edge) {}

    // Takes the way of placing as a member pointer, so that begin, end and centre share one path.
    // The size is read after placing.
    CFPoint LayOut(void (CAlignRow::*place)(CFPoint), CFPoint start) {
        (this->*place)(start);
        return LaidOutSize();
    }

private:
    bool GetRoom(int index, CFPoint& room) const override {
        CObject_Base const* const object = m_objects[index];
        if (object) room = object->GetObjectArea().Size();
        return object != nullptr;
    }
    void Place(int index, CFPoint point) override {
        CFRect const area = m_objects[index]->GetObjectArea();
        // The point is where the chosen edge belongs, so it is turned into the top left corner
        // that `OnMove` takes as a target.
        if (area.IsUsable()) m_objects[index]->OnMove(area.EdgeArea(point, m_edge).TopLeft(), true, nullptr);
    }

    CAnyObjects m_objects;
    int m_edge;
};

}  // namespace

CFPoint CEdgeAlignObject::SetPos(CAnyObjects objects, tagPosInfo const* info, CFPoint offset) {
    return info ? SetPos(objects, info->m_ptPos + offset, info->m_ptGap, info->m_nEdge, info->m_nFlags) : CFPoint();
}

CFPoint CEdgeAlignObject::SetPos(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags) {
    // Later tests overrule earlier ones: centre with end gives end, and begin beats both. With
    // none of the three bits it is begin.
    auto* layOut = SetPosBegin;
    if (flags & POSINFO_CENTER) layOut = SetPosCenter;
    if (flags & POSINFO_END) layOut = SetPosEnd;
    if (flags & POSINFO_BEGIN) layOut = SetPosBegin;
    return layOut(objects, start, gap, edge, flags);
}

CFPoint CEdgeAlignObject::SetPosBegin(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags) {
    return Row(objects, gap, edge, flags).LayOut(&CAlignRow::PlaceFromBegin, start);
}

CFPoint CEdgeAlignObject::SetPosEnd(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags) {
    // Ownership comes from the type of the list: `CTPairPVector` owns its objects, `CTPairVector`
    // doesn't.
    auto const place = objects.IsOwned() ? &CAlignRow::PlaceFromEnd : &CAlignRow::PlaceReversed;
    return Row(objects, gap, edge, flags).LayOut(place, start);
}

CFPoint CEdgeAlignObject::SetPosCenter(CAnyObjects objects, CFPoint start, CFPoint gap, int edge, int flags) {
    return Row(objects, gap, edge, flags).LayOut(&CAlignRow::PlaceAround, start);
}

CFPoint CEdgeAlignObject::GetSize(CAnyObjects objects, CFPoint gap) { return Row(objects, gap, 0, 0).Size(); }

int CEdgeAlignObject::FindSize(CFPoint& over, CAnyObjects objects, CFPoint length, CFPoint gap, int edge, int flags) {
    return Row(objects, gap, edge, flags).FindMiddle(over, length);
}
