/*
 * Steps a board with a sliding launcher above, pegs between and areas below. A derived game adds
 * waiting balls and calls StepLauncher, which turns them into flying ones as the launch clock runs
 * out, and StepBoard, which moves and clashes everything. The settings of both edges are kept from
 * their making, because StepBoard hands them on again at each step.
 */
#include "Games/Balls/PegBoard.h"

#include <algorithm>

#include "Library/Base/LRTB.h"
#include "Library/Base/Saturate.h"
#include "Library/Motion/Bodies/LCVMotion.h"

// Both edges have their side from the start, as StepBoard passes them on even before MakeArea_Top
// or MakeArea_Bottom is called.
CPegBoard::CPegBoard(Quads quads) : m_eQuads(quads) {
    m_tTopEdge.edge = LRTB_TOP | EDGE_OUTSIDE;
    m_tBottomEdge.edge = LRTB_BOTTOM | EDGE_OUTSIDE;
}

void CPegBoard::MakeArea_Top(float speed, float accelerate, CFPoint size) {
    m_tTopEdge = {speed, accelerate, ToVector(size), {}, LRTB_TOP | EDGE_OUTSIDE};
    CLCVMotion::MakeArea(&m_cLauncher, speed, accelerate, {}, m_vArea, m_tTopEdge.size, m_tTopEdge.edge,
                         /*contactDelete=*/false);
}

void CPegBoard::MakeArea_Bottom(float speed, float accelerate, CFPoint size, CFPoint gap) {
    m_tBottomEdge = {speed, accelerate, ToVector(size), ToVector(gap), LRTB_BOTTOM | EDGE_OUTSIDE};
    auto const& row = m_tBottomEdge;
    CLCVMotion::MakeArea(&m_cBottom, m_vArea, row.size, row.gap, row.edge, /*contactDelete=*/true);
    MakeArea(&m_cBottom);
    CLCVMotion::MotionArea(&m_Area, CLCVMotion::VelocityFromEdge(speed, row.edge), accelerate, {},
                           /*contactDelete=*/true);
}

// The launcher's direction scales the sideways speed: with a ball velocity of {30, 80} and
// direction 1 the ball starts at {-30, 80}, with direction 0 straight down.
int CPegBoard::AddVMotion(CFPoint point) {
    return AddBall(ToVector(point), {-m_vBallVelocity.x * m_cLauncher.Direct().x, m_vBallVelocity.y});
}

// Taking away more than there are leaves none: 3 waiting and a count of -5 give 0.
void CPegBoard::AddWaiting(int count) { m_nWaiting = std::max(SaturatedSum(m_nWaiting, count), 0); }

void CPegBoard::StepLauncher(double dt, bool restart) {
    // The count is tested before the clock is advanced, which is why the clock stands while
    // nothing waits.
    if (m_nWaiting == 0 || !m_tLaunch.IsProcess() || !m_tLaunch.IsUpdateNormalToEnd(dt, restart)) return;
    AddVMotion(m_cLauncher.Pos().ToFPoint());
    AddWaiting(-1);
}

void CPegBoard::StepBoard(double dt) {
    auto const seconds = static_cast<float>(dt);
    bool const isSolid = m_eQuads == Quads::kSolid;
    CLCVMotion_Clash::Update(seconds);
    // Clashes are checked after the bodies have moved in this step. With solid quads the wider
    // check runs, and the rotation below also takes the unfixed bodies into account.
    isSolid ? ClashAll() : ClashCCA();
    if (m_cRotate.Update(dt, /*loop=*/true)) {
        isSolid ? m_cRotate.RotateMotion(&m_Vec, &m_UnFixed) : m_cRotate.RotateMotion(&m_Vec);
    }
    CheckMotion(&m_vBall);

    auto const& row = m_tBottomEdge;
    CheckMotionArea(&m_cBottom, row.speed, row.accelerate, {}, row.size, row.gap, row.edge, /*contactDelete=*/true);
    auto& top = m_tTopEdge;
    m_cLauncher.Update(seconds);
    // The edge is written back because its bits hold the sliding direction, which changes when the
    // launcher turns round.
    top.edge = CLCVMotion::CheckOverArea(&m_cLauncher, m_vArea, top.speed, top.accelerate, {}, top.size, top.edge,
                                         /*contactDelete=*/false);
}

CFRect CPegBoard::GetObjectView_Top(tagObjectView* record) const {
    // Without a record that can be cleared the answer is an empty rectangle.
    return ClearRecord(record) ? FillRecord(m_cLauncher, *record) : CFRect();
}
CFRect CPegBoard::GetObjectView_Fixed(int index, tagObjectView* record) const {
    return FillRecord(m_cPegs, index, record);
}
CFRect CPegBoard::GetObjectView_Vec(int index, tagObjectView* record, tagVector3* corners) const {
    return FillRecord(m_cQuads, index, record, corners);
}
