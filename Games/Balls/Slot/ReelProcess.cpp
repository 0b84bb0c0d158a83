/*
 * Runs the peg board that takes balls from the slot machine. Balls added as waiting drop one per
 * launch interval while the play runs, then bounce off pegs and quads alike. After a stop the
 * flying ones are followed to their end.
 */
#include "Games/Balls/Slot/ReelProcess.h"

void CReelProcess::InitReelProcess() {
    constexpr double kDropInterval = 2.5;
    m_tLaunch.PlayFor(kDropInterval);
    m_vBallVelocity = {50, 100};
    m_fBallAccel = -5;
    m_vBallAccel = {0, 50};
}

void CReelProcess::CreateReel(int, int level, CFRect area, float ballRadius, CFRect crossArea, int cols, int rows,
                              float pegRadius, CFPoint quadSize, int type) {
    ChangeLevel(level);
    // Must come before ChangeCross, which falls back on the board's area when crossArea is empty.
    CreateLCVMotion_Clash(ToVector(area), ballRadius, 1, 1);
    ChangeCross(crossArea, cols, rows, pegRadius, quadSize, type);
}

void CReelProcess::ChangeCross(CFRect area, int cols, int rows, float pegRadius, CFPoint quadSize, int type) {
    tagVector4 const within = area.IsEmpty() ? m_vArea : ToVector(area);
    // One step more than there are places leaves a margin all round: a width of 300 with 5 columns
    // gives steps of 50, from 50 to 250.
    tagVector3 const step(within.Width() / (cols + 1), within.Height() / (rows + 1));
    DelLCVMotion_ClashPosVec(&m_cPegs, &m_cQuads);
    SetLCVMotion_ClashPosVec(&m_cPegs, &m_cQuads, m_vArea, cols, rows, within.TL3() + step, step, pegRadius,
                             ToVector(quadSize), type);
}

// Unlike ChangeCross this deletes nothing, so it can be called repeatedly to build up a board.
void CReelProcess::AddCross(CFPoint start, CFPoint step, int cols, int rows, float pegRadius, CFPoint quadSize,
                            int type) {
    SetLCVMotion_ClashPosVec(&m_cPegs, &m_cQuads, cols, rows, ToVector(start), ToVector(step), pegRadius,
                             ToVector(quadSize), type);
}

int CReelProcess::Update_Ing(double dt, double scaledDt) {
    if (CPegBoard::Update_Ing(dt, scaledDt) == 0) return 0;
    // The clock restarts by itself, so waiting balls follow each other at a steady interval.
    StepLauncher(dt, /*restart=*/true);
    StepBoard(dt);
    return UPDATE_ING;
}

int CReelProcess::Update_Remain(double dt, double scaledDt) {
    CPegBoard::Update_Remain(dt, scaledDt);
    StepBoard(dt);
    // Asks for flying balls, not IsReel: the launcher isn't stepped here, so waiting balls would
    // keep the play from ending.
    return m_vBall.IsEmpty() ? UPDATE_END : UPDATE_REMAIN_WAIT;
}
