/*
 * Translates the paddle, its parts, joints and bricks into records for drawing, without changing
 * the game. Each getter fills the caller's record and returns the rectangle that the body covers;
 * those for joints and bricks then add their remaining life.
 */
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Library/View/Records/ObjectView.h"

namespace {

/// Puts what is left of a brick or joint into the record.
template <class Body>
void AddAlive(TOwnedBodies<Body> const& list, int index, tagObjectView* record) {
    Body* body = nullptr;
    // With no record or no such body, the user words stay as they are.
    if (!record || !list.GetVectorPtr(index, &body)) return;
    record->SetUserFloat(0, body->m_fAlive);
    record->SetUserFloat(1, body->m_fAliveMax);
    record->SetUserFloat(2, body->RateAlive());
}

}  // namespace

CFRect CArkanoidProcess::GetObjectView_VecArcs(tagObjectView* record, tagVector3* corners) const {
    return ClearRecord(record) ? FillRecord(m_cPaddle, *record, corners) : CFRect();
}

CFRect CArkanoidProcess::GetObjectView_VecArcs(int index, tagObjectView* record, tagVector3* corners) const {
    CVMotion* part = nullptr;
    if (!ClearRecord(record) || !m_cPaddle.GetVMotionArcs(index, part)) return {};
    // Decides the cast below. Only a quad gets `corners` filled; for an end cap they are left
    // untouched.
    bool const isQuad = part->Type() == VMOTIONTYPE_VEC;
    CFRect const area =
        isQuad ? FillRecord(static_cast<CVMotionVec const&>(*part), *record, corners) : FillRecord(*part, *record);
    record->m_ptPos = area.TopLeft();
    record->SetScale(1);
    record->m_nFlip = isQuad ? ARKANOIDPART_QUAD : ARKANOIDPART_CIRCLE;
    return area;
}

CFRect CArkanoidProcess::GetObjectView_Vec(int index, tagObjectView* record, tagVector3* corners) const {
    CFRect const area = FillRecord(m_vLink, index, record, corners);
    AddAlive(m_vLink, index, record);
    return area;
}

CFRect CArkanoidProcess::GetObjectView_Fixed(int index, tagObjectView* record) const {
    CFRect const area = FillRecord(m_vBrick, index, record);
    AddAlive(m_vBrick, index, record);
    return area;
}
