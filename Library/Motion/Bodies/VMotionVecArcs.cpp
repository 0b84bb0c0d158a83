/*
 * Joins a quad and its listed members into one obstacle. Adding a member sets its no-area flag,
 * lists it under its base id and then places it on an edge or by its own corners. Moves, turns and
 * updates go to the quad first and are then passed on to the members. Hit test and bounds start
 * from the quad and take in the members whose flag allows it.
 */
#include "Library/Motion/Bodies/VMotionVecArcs.h"

#include <algorithm>

#include "Library/Base/LRTB.h"

void CVMotionVecArcs::InitVMotionVecArcs() {
    SetType(VMOTIONTYPE_VECARCS, 0, 0, LRTB_ALL);
    DelVMotionArcs();
    m_nArcsFlags = 0;
}

int CVMotionVecArcs::AddMember(CVMotion* member, bool noArea) {
    if (!member) return -1;
    member->SetNoArea(noArea);
    return AddVector(member->GetBaseID(), member);
}

int CVMotionVecArcs::AddVMotionArcs(CVMotion* arc, int place, tagVector3 offset, float radius, bool noArea) {
    int const index = AddMember(arc, noArea);
    if (index < 0) return index;

    struct Edge {
        int side;
        tagVector3 const& start;
        tagVector3 const& end;
    };
    tagVector3 point;
    tagVector3 half;
    // A later match overwrites an earlier one, so one edge decides both point and half. For an
    // edge from (0, 0) to (0, 10) half is (0, 5), which puts the circle at (0, 5) with radius 5
    // unless another is given.
    for (Edge const& edge : {Edge{LRTB_LEFT, m_vTL, m_vBL}, Edge{LRTB_RIGHT, m_vTR, m_vBR},
                             Edge{LRTB_TOP, m_vTL, m_vTR}, Edge{LRTB_BOTTOM, m_vBL, m_vBR}}) {
        if (!(place & edge.side)) continue;
        half = (edge.end - edge.start) / 2;
        // The start bit wins when both end bits are set, and with neither the circle sits in the
        // middle of the edge.
        point = place & VECARCS_EDGESTART ? edge.start : place & VECARCS_EDGEEND ? edge.end : edge.start + half;
    }
    arc->MovePos(point + offset);
    arc->Radius(radius == 0 ? half.Length() : radius);
    return index;
}

int CVMotionVecArcs::AddVMotionArcs(CVMotionVec* quad, tagVector3 const* corners, bool noArea, bool lrtb) {
    int const index = AddMember(quad, noArea);
    if (index < 0) return index;
    lrtb ? quad->SetVMotionVecLRTB(corners, false) : quad->SetVMotionVecLRBT(corners, false);
    return index;
}

int CVMotionVecArcs::AddVMotionArcs(CVMotionVec* quad, tagVector3 a, tagVector3 b, tagVector3 c, tagVector3 d,
                                    bool noArea, bool lrtb) {
    tagVector3 const corners[] = {a, b, c, d};
    return AddVMotionArcs(quad, corners, noArea, lrtb);
}

CMatrix CVMotionVecArcs::AddRotate(float angle) {
    CMatrix const turn = CVMotionVec::AddRotate(angle);
    // Applies the quad's own turn to the members' positions, so they circle its centre.
    for (auto const& [id, member] : *GetVectorPtr()) turn.VectorTransformCoord(member->PosPtr(), member->PosPtr());
    return turn;
}

bool CVMotionVecArcs::IsAreaIn(tagVector3 p) const {
    if (CVMotionVec::IsAreaIn(p)) return true;
    return !IsNoAreasIn() && std::any_of(begin(), end(), [&](auto const& entry) {
        return !entry.second->IsNoArea() && entry.second->IsAreaIn(p);
    });
}

void CVMotionVecArcs::MovePos(tagVector3 p) {
    tagVector3 const before = Pos();
    CVMotionVec::MovePos(p);
    MoveMembers(Pos() - before);
}

void CVMotionVecArcs::MoveAddPos(tagVector3 offset) {
    tagVector3 const before = Pos();
    CVMotionVec::MoveAddPos(offset);
    // Members get the change in the quad's position, not the offset asked for, so they keep their
    // distance to it.
    MoveMembers(Pos() - before);
}

void CVMotionVecArcs::MoveMembers(tagVector3 offset) {
    if (offset.IsClear()) return;
    for (auto const& [id, member] : *GetVectorPtr()) member->MoveAddPos(offset);
}

// Only the quad's result is returned; those of the members are dropped.
int CVMotionVecArcs::Update(float dt) {
    int const result = CVMotionVec::Update(dt);
    for (auto const& [id, member] : *GetVectorPtr()) member->Update(dt);
    return result;
}

tagVector4 CVMotionVecArcs::Area() const {
    tagVector4 area = CVMotionVec::Area();
    for (auto const& [id, member] : *this) {
        // Only the member's own flag counts here. SetNoAreasIn affects the hit test and leaves
        // these bounds as they are.
        if (member->IsNoArea()) continue;
        tagVector4 const other = member->Area();
        area = tagVector4::Around({area.TL2(), area.BR2(), other.TL2(), other.BR2()});
    }
    return area;
}
