/*
 * Runs a game in waves on top of the peg board. Each update steps the launcher and then the board,
 * and once no ball flies or waits it starts the next wave, which sets the launch clock, adds a
 * waiting ball and sends the pegs gliding. Touches go through TouchDown to TapBall, which scores
 * and splits a ball, while BaseMessage turns balls that meet an area into misses. Both read the
 * taps left from the ball's object info. ChangeLevel must have filled the intervals before a
 * launch time is drawn from them.
 */
#include "Games/Balls/MT/MTProcess.h"

#include "Library/Motion/Bodies/VMotionClash.h"

namespace {

constexpr double kTimedPlay = 60;
/// The pegs rest that long before the ball drops.
constexpr double kPegRest = 0.1;

// The tests run from the lowest bit up, so mode 6 (time and points) gives SCORE_TIME. A mode
// without these bits gives 0, and ChangeLevel then leaves delay and process time as they are.
int ScoreTypeOf(int mode) {
    if (mode & MTMODE_SURVIVAL) return SCORE_SURVIVAL;
    if (mode & MTMODE_TIME) return SCORE_TIME;
    return mode & MTMODE_ENDSCORE ? SCORE_ENDSCORE : 0;
}

}  // namespace

// Balls bounce off the round pegs but pass the quads, which here serve to block taps.
CMTProcess::CMTProcess() : CPegBoard(Quads::kOnlyShown) { InitMTProcess(); }

// Starting values. CreateMT replaces the launch time, and ChangeLevel the ball type and motion.
void CMTProcess::InitMTProcess() {
    constexpr double kFirstInterval = 2.5;
    m_tLaunch.SetProcess(kFirstInterval);
    m_vBallVelocity = {20, 20};
    m_fBallAccel = -15;
    m_vBallAccel = {0, 50};
    m_nBallType = 4;
}

void CMTProcess::CreateMT(int mode, int level, CFRect area, float ballRadius, int cols, int rows, float pegRadius,
                          CFPoint pegSize, int layout) {
    // The mode must be stored before ChangeLevel reads it, and the grid before ChangeCross does.
    m_nMode = mode;
    m_nPegCols = cols;
    m_nPegRows = rows;
    m_nPegLayout = layout;
    CreateLCVMotion_Clash(ToVector(area), ballRadius, 1, 1);
    m_fPegRadius = pegRadius;
    m_vPegSize = ToVector(pegSize);
    CVMotionClash::m_bArc_Clash = true;
    ChangeLevel(level);
    // As score and misses begin anew, so does the time of a play under way. Else a timed one might end at once.
    RateProcess(0);
    ChangeCross();
    // Comes after ChangeLevel, which fills m_cIntervals.
    m_tLaunch.SetProcess(m_cIntervals.GetBeginMaxMin());
}

void CMTProcess::ChangeLevel(int level) {
    m_nBoardLevel = level;
    SetScoreType(ScoreTypeOf(m_nMode));
    if (m_nScoreType) {
        SetDelay(0);
        SetProcess(IsTime() ? kTimedPlay : PROCESSTIME_ENDLESS);
    }
    ClearScore();
    // Whole-number division: level 3 gives 30 / 4 + 40 = 47 here, and ball type 3 / 4 + 5 = 5
    // below.
    SetSurvival(10 * level / 4 + 40);
    m_nBallType = level / 4 + 5;

    // Emptied first, or each change of level would add six more ranges to the old ones.
    m_cIntervals.DelVector();
    for (auto const& [shortest, longest] : {std::pair(1.9, 2.5), std::pair(1.7, 2.3), std::pair(1.5, 2.1),
                                            std::pair(1.3, 1.9), std::pair(1.1, 1.7), std::pair(1.1, 1.5)}) {
        m_cIntervals.AddVector(shortest, longest);
    }

    // Both halves get mirrored ranges so that they part: at level 4, more is 20, and one flies at
    // 120 to 140 sideways, the other at -120 to -140. Both start upwards at -160.
    float const more = 5.0f * level;
    for (CRangeVelocity* const half : {&m_cTappedHalf, &m_cNewHalf}) {
        float const side = half == &m_cTappedHalf ? 1 : -1;
        half->SetVelX(side * (100 + more), side * (120 + more));
        half->SetVelY(-140 - more, -140 - more);
        half->SetFriction(-5, -6);
        half->SetGraY(100 + more, 120 + more);
    }
    m_vBallVelocity = {30, 60 + more};
    m_fBallAccel = -5;
    m_vBallAccel = {0, 50 + more};
}

// Dividing by one more than the count leaves a full step free at each side: a width of 320 with 7
// columns gives 40, with places from 40 to 280.
tagVector3 CMTProcess::PegSpace() const {
    return {m_vArea.Width() / (m_nPegCols + 1), m_vArea.Height() / (m_nPegRows + 1)};
}

void CMTProcess::ChangeCross() {
    tagVector3 const space = PegSpace();
    // The old pegs and quads go first, as ChangeCross replaces the layout. Both lists are filled
    // together, and MoveCross relies on equal indices belonging together.
    DelLCVMotion_ClashPosVec(&m_cPegs, &m_cQuads);
    SetLCVMotion_ClashPosVecSamePos(&m_cPegs, &m_cQuads, m_vArea, m_nPegCols, m_nPegRows, m_vArea.TL3() + space, space,
                                    m_fPegRadius, m_vPegSize, m_nPegLayout);
}

// Walks both lists by one index and stops at the end of the shorter. Peg and quad get the same
// target and time, so that the circle stays within its quad on the way.
void CMTProcess::MoveCross(float time) {
    tagVector3 const space = PegSpace();
    CVMotion* peg = nullptr;
    CVMotionVec* quad = nullptr;
    for (int i = 0; m_cPegs.GetVectorPtr(i, &peg) && m_cQuads.GetVectorPtr(i, &quad); ++i) {
        tagVector3 const place =
            MakePosVec(m_nPegLayout, m_vArea, m_nPegCols, m_nPegRows, i, m_vArea.TL3() + space, space, m_vPegSize);
        if (place.IsClear()) continue;
        peg->SetVMovePos(place, time);
        quad->SetVMovePos(place, time);
    }
}

// One drawn interval sets both the launch clock and the glide, so the pegs arrive 0.1 seconds
// before the ball drops. The shortest interval is 1.1, which keeps the glide time above zero.
void CMTProcess::PlayStart() {
    ChangeLevel(m_nBoardLevel);
    double const interval = m_cIntervals.GetBeginMaxMin();
    m_tLaunch.SetProcess(interval);
    MoveCross(static_cast<float>(interval - kPegRest));
}

// The waiting ball that this adds makes IsMT true, so Update_Ing starts no second wave until that
// ball and its halves are gone.
void CMTProcess::StartWave() {
    double const interval = m_cIntervals.FindMaxMin(TimeRate());
    m_tLaunch.PlayFor(interval);
    IncreaseMT();
    MoveCross(static_cast<float>(interval - kPegRest));
}

int CMTProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    // The clock isn't restarted here, since StartWave sets it anew for each wave.
    StepLauncher(dt, /*restart=*/false);
    StepBoard(dt);
    if (!IsMT() && !IsEndPlay()) StartWave();
    return UPDATE_ING;
}

// No new waves start here, so the launcher restarts its own clock to drop what still waits. The
// end comes when no ball flies or waits.
int CMTProcess::Update_Remain(double dt, double scaledDt) {
    CBaseProcess::Update_Remain(dt, scaledDt);
    StepLauncher(dt, /*restart=*/true);
    StepBoard(dt);
    return IsMT() ? UPDATE_REMAIN_WAIT : UPDATE_END;
}

// Stops a running play that has reached its end. With hold this holds just for a survival play;
// the others are left to the base class.
int CMTProcess::End(double dt, bool hold, int event) {
    if (!IsProcess() || !IsEndPlay() || (hold && !IsSurvival())) return CPegBoard::End(dt, hold, event);
    Stop(0);
    return ENDRESULT_STOP;
}

// The result is that of the base class, whether or not a ball was hit.
int CMTProcess::TouchDown(CFPoint point, double time, double time2) {
    int const result = CPegBoard::TouchDown(point, time, time2);
    tagVector2 const at(point.x, point.y);
    if (TouchV(at, nullptr) >= 0) return result;
    CVMotion* ball = nullptr;
    int const index = TouchCA(at, &ball);
    if (ball) TapBall(index, *ball);
    return result;
}

// The score for a tap is the number of taps used so far: a ball dropped with 3 gives 1, then 2,
// then 3 for each last piece. That last tap removes the piece instead of splitting it.
void CMTProcess::TapBall(int index, CVMotion& ball) {
    tagType taps(ball.GetObjectInfo());
    taps.Action(taps.Action() - 1);
    AddScore(taps.State() - taps.Action());
    if (taps.Action() <= 0) return DelArc(&m_vBall, index);

    ball.SetObjectInfo(taps.GetType());
    ball.Radius(MakeRadius(taps.Action(), taps.State()));
    tagVelocity const tapped = m_cTappedHalf.RandomVelocity();
    tagVelocity const added = m_cNewHalf.RandomVelocity();
    int const half =
        MakeArc(&m_vBall, index, ToVector(tapped.Velocity()), tapped.Friction(), ToVector(tapped.Gravity()),
                ToVector(added.Velocity()), added.Friction(), ToVector(added.Gravity()));
    // The new half carries the same counts, since later taps, its radius and its misses are worked
    // out from them.
    if (half >= 0) m_vBall[half].second->SetObjectInfo(taps.GetType());
}

// A ball that meets an area costs as many misses as it has taps left. The ball is looked up by the
// id in the payload, and a report about one no longer in the list is ignored.
int CMTProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    CVMotion* ball = nullptr;
    if (IsOwnReport(receiver, sender) && code == VMOTIONMESSAGE_CLASH && value & VMOTIONTYPE_AREA &&
        m_vBall.FindBeginVector(payload.GetInt(0), &ball) >= 0) {
        AddMiss(tagType(ball->GetObjectInfo()).Action());
    }
    return 0;
}
