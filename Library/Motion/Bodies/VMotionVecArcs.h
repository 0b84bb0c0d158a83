#pragma once

#include "Library/Motion/Bodies/BodyLists.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// A quad with members on its edges, circles or smaller quads, that move with it and count as one obstacle with it. The
/// members belong to somebody else, and must live as long as they are listed.
///
/// A member without VMOTIONSTATE_NOAREA widens the rectangle and the hit test of the quad. That flag is lost when the
/// member has moved by itself.
class CVMotionVecArcs : public CVMotionVec, public TBodies<CVMotion> {
public:
    CVMotionVecArcs() { InitVMotionVecArcs(); }

    void InitVMotionVecArcs();
    void FreeVMotionVecArcs() {}

    // Adding returns the new member's index, or -1 for null.

    /// Puts a circle on the edge that `place` names with an LRTB flag (the last one set of left, right, top, bottom)
    /// and VECARCS_ bits. A radius of 0 means half that edge.
    int AddVMotionArcs(CVMotion* arc, int place, tagVector3 offset, float radius, bool noArea);
    /// Sets a quad from its corners: in the order top-left, top-right, bottom-left, bottom-right with `lrtb`, else
    /// along the outline.
    int AddVMotionArcs(CVMotionVec* quad, tagVector3 const* corners, bool noArea, bool lrtb);
    int AddVMotionArcs(CVMotionVec* quad, tagVector3 a, tagVector3 b, tagVector3 c, tagVector3 d, bool noArea,
                       bool lrtb);
    /// Forgets all members.
    void DelVMotionArcs() { DelVector(); }
    bool GetVMotionArcs(int index, CVMotion*& out) const { return GetVector(index, out); }
    int TotalVMotionArcs() const { return TotalVector(); }

    /// Leaves all members out of the hit test.
    void SetNoAreasIn(bool on) {
        m_nArcsFlags = on ? m_nArcsFlags | VECARCS_NOAREASIN : m_nArcsFlags & ~VECARCS_NOAREASIN;
    }
    bool IsNoAreasIn() const { return (m_nArcsFlags & VECARCS_NOAREASIN) != 0; }

    /// Carries the members along, but doesn't turn the corners of quads among them.
    CMatrix AddRotate(float angle);
    CMatrix SetRotate(float angle) { return AddRotate(angle - m_fRotate); }

    bool IsAreaIn(tagVector3 p) const override;
    void MovePos(tagVector3 p) override;
    void MoveAddPos(tagVector3 offset) override;
    int Update(float dt) override;
    tagVector4 Area() const override;

private:
    int AddMember(CVMotion* member, bool noArea);
    void MoveMembers(tagVector3 offset);

    int m_nArcsFlags = 0;
};
