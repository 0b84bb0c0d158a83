/*
 * Runs a round of play: CreateArkanoid sets up field, paddle, ball and wall, and Update_Ing then
 * takes one frame at a time. Touches move the paddle and give it a short-lived velocity. Collision
 * reports come in through BaseMessage, which only lowers what is left of the bricks and joints
 * that were hit; DelFixedVec takes them away later in the frame, after the clashes have been
 * worked out. The launch timer is shared by all balls that wait on the paddle.
 */
#include "Games/Balls/Brick/ArkanoidProcess.h"

#include <cmath>
#include <span>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Library/Motion/KeyedByID.h"

namespace {

constexpr double kLaunchTime = 1;
constexpr double kPushTime = 1;
/// Of the paddle's velocity, which doesn't move it.
constexpr float kPush = 50;
/// The least part of a ball's speed that leads up or down.
constexpr float kLeastSlope = 0.1f;

/// A shape of the paddle: its main quad, its end caps and further quads. The corners are parts of its size, seen from
/// its centre, in their order along the outline.
struct PaddleShape {
    float capRadius = 0;       ///< 0: half as large as the quad is high.
    bool capsCount = true;     ///< In the outline.
    bool isLowerHalf = false;  ///< The quad fills only that, and the paddle is longer by its height.
    std::span<CFPoint const[4]> quads = {};
};

// Y grows downwards, so -0.5 is the top edge. The last corner lies on the line between the first
// and the third, which makes this quad a triangle.
constexpr CFPoint kRoof[][4] = {{{-0.5, 0}, {0, -0.5}, {0.5, 0}, {0, 0}}};
// Two quads that meet in the middle, where the top edge is half the height lower than at the ends.
constexpr CFPoint kValley[][4] = {{{-0.5, -0.5}, {0, 0}, {0, 0.5}, {-0.5, 0.5}},
                                  {{0.5, -0.5}, {0, 0}, {0, 0.5}, {0.5, 0.5}}};
constexpr CFPoint kHorns[][4] = {{{-0.5, -0.5}, {-0.2, 0}, {-0.2, 0.5}, {-0.5, 0.5}},
                                 {{0.5, -0.5}, {0.2, 0}, {0.2, 0.5}, {0.5, 0.5}}};
constexpr CFPoint kHump[][4] = {{{-0.5, 0}, {-0.2, -0.5}, {0.2, -0.5}, {0.5, 0}}};

constexpr PaddleShape kShapes[] = {
    {},
    {.capRadius = 30, .capsCount = false},
    {.isLowerHalf = true, .quads = kRoof},
    {.isLowerHalf = true, .quads = kValley},
    {.isLowerHalf = true, .quads = kHorns},
    {.isLowerHalf = true, .quads = kHump},
};

// A number outside the table gets the plain shape 0.
PaddleShape const& ShapeOf(int shape) { return kShapes[shape >= 0 && shape < std::ssize(kShapes) ? shape : 0]; }

}  // namespace

void CArkanoidProcess::InitArkanoidProcess() {
    m_tLaunch.SetProcess(kLaunchTime);
    m_vBallVelocity = {0, -50};
    m_nBallType = 4;
    m_vPaddleSize = {30, 30};
}

void CArkanoidProcess::CreateArkanoid(int mode, int level, int shape, CFRect field, CFRect paddle, float ballRadius,
                                      int across, int down, int colors) {
    // Comes before the wall is made, as AddJoint reads the mode.
    m_nMode = mode;
    m_vPaddleRange = ToVector(paddle);
    DelVMotion();
    CreateLCVMotion_Clash(ToVector(field), ballRadius, 1, 1);
    CVMotionClash::m_bArc_Clash = true;
    // Has to precede MakeArea_VecArcs, which lays a ball with the velocity that is set here.
    ChangeLevel(level);
    // Takes its centre from the range, so that must be set by now. Widening it afterwards by the
    // same amount on both sides keeps the centre. With a strip 400 wide the size is 100, and each
    // side gains 50.
    MakeArea_VecArcs(shape, CFPoint(paddle.QuarterXSize(), paddle.Height()));
    // So its middle reaches the side walls.
    m_vPaddleRange.left -= paddle.EighthXSize();
    m_vPaddleRange.right += paddle.EighthXSize();
    MakeLineCol(colors, across, down);
}

void CArkanoidProcess::ChangeLevel(int level) {
    m_nLevel = level;
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    ClearScore();
    // Integer division: level 3 gives 30 / 4 = 7, so 47, and level 4 gives 50. Likewise the ball
    // type below is 5 up to level 3 and 6 from level 4.
    SetSurvival(level * 10 / 4 + 40);
    m_nBallType = level / 4 + 5;
    m_vBallVelocity = {10, -350};
    m_fBallAccel = 0;
    m_vBallAccel = {};
}

void CArkanoidProcess::MakeArea_VecArcs(int shape, CFPoint size) {
    auto const& [capRadius, capsCount, isLowerHalf, quads] = ShapeOf(shape);
    // The paddle lets go of its parts before the two lists that own them delete them.
    m_cPaddle.DelVMotionArcs();
    m_vPaddleVec.DelVector();
    m_vPaddleArc.DelVector();

    tagVector3 const center = m_vPaddleRange.CenterLRTB();
    m_vPaddleSize = ToVector(size);
    if (isLowerHalf) {
        // For a size of 100 by 20 the whole becomes 120 by 20. The main quad is then 10 high with
        // its centre 5 below the middle, so it reaches from the middle to the lower edge.
        m_vPaddleSize.x += size.y;
        m_cPaddle.SetVMotionVec(center + tagVector3(0, size.y / 4), {m_vPaddleSize.x, size.y / 2}, false);
    } else {
        m_cPaddle.SetVMotionVec(center, m_vPaddleSize, false);
    }
    for (int const side : {LRTB_LEFT, LRTB_RIGHT}) {
        m_cPaddle.AddVMotionArcs(AddKeyedByID(m_vPaddleArc), side, {}, capRadius, !capsCount);
    }
    for (auto const& quad : quads) {
        tagVector3 corners[4];
        // Multiplied by component: with 120 by 20, the corner (-0.2, -0.5) lies 24 to the left of
        // the centre and 10 above it.
        for (int i = 0; i < 4; ++i) corners[i] = center + ToVector(quad[i]) * m_vPaddleSize;
        m_cPaddle.AddVMotionArcs(AddKeyedByID(m_vPaddleVec), corners, /*noArea=*/false, /*lrtb=*/false);
    }
    m_cPaddle.SetClashRange(true);
    m_cPaddle.SetFixed(true);
    m_cPaddle.SetNoAreasIn(true);
    m_tPaddleVelocity.SetProcess(kPushTime);
    // Comes last, since the ball is placed by the finished paddle's position and top edge.
    AddVMotion();
}

void CArkanoidProcess::MakeArea_Bottom(CFPoint size) {
    tagVector3 const whole(m_vArea.Width() + size.x, size.y);
    CLCVMotion::MakeArea(&m_cBottom, m_vArea, whole, {}, LRTB_BOTTOM | EDGE_OUTSIDE, /*contactDelete=*/true);
    MakeArea(&m_cBottom);
}

void CArkanoidProcess::NoDelete(bool on) {
    for (auto const& [id, area] : m_cBottom) area->SetDelete(0, on);
}

void CArkanoidProcess::AddVMotion() {
    // One radius above the top edge, so the ball just touches the paddle. It has its velocity
    // already, but being fixed it waits for LaunchBalls. A negative index means that no ball was
    // added.
    int const index = AddBall({m_cPaddle.Pos().x, m_cPaddle.Area().top - m_fRadius}, m_vBallVelocity);
    if (index >= 0) {
        m_vBall[index].second->SetUniform(true);
        m_vBall[index].second->SetFixed(true);
    }
    m_tLaunch.Play();
}

void CArkanoidProcess::PlayStart() {
    ChangeLevel(m_nLevel);
    m_tLaunch.Play();
}

void CArkanoidProcess::StepWorld(double dt) {
    int const timed = CLCVMotion_Clash::Update(static_cast<float>(dt));
    // A rebuild reads the board, where hit bricks still stand, and would bring them back whole. So
    // it waits until they are removed as well as until the slide is over.
    if (m_bRebuild && !(timed & (VMOTIONTYPE_CIRCLE | VMOTIONTYPE_VEC)) && !IsHitBrickLeft()) {
        MakeLineCol();
        m_bRebuild = false;
    }
    ClashAll();
}

int CArkanoidProcess::Update_Ing(double dt, double scaledDt) {
    if (CBallProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    StepWorld(dt);
    MoveOutArea(&m_cPaddle, m_cPaddle.Direct());
    // A pass of its own, because the paddle isn't in the lists that ClashAll goes through.
    Clash(&m_cPaddle);
    CheckMotion(&m_vBall);
    DelFixedVec();
    // Before the check for an empty list, so that a ball laid in this frame doesn't lose part of
    // its wait.
    if (m_tLaunch.IsUpdateNormalToEnd(dt)) LaunchBalls();
    if (m_vBall.IsEmpty()) AddVMotion();
    if (m_tPaddleVelocity.IsProcess()) {
        if (m_tPaddleVelocity.IsUpdateToEnd(dt)) m_cPaddle.Stop();
        // The factor applies to what the last frame left, so the push fades faster than the timer
        // runs: 0.9 and then 0.8 leave 0.72 of it.
        m_cPaddle.SetVelocity(m_cPaddle.m_vVelocity * m_tPaddleVelocity.FRate_Inverse());
    }
    return UPDATE_ING;
}

// The world moves on and clashes, but no bricks are removed, no wall is rebuilt and no ball is
// laid or launched.
int CArkanoidProcess::Update_Remain(double dt, double scaledDt) {
    CBallProcess::Update_Remain(dt, scaledDt);
    CLCVMotion_Clash::Update(static_cast<float>(dt));
    ClashAll();
    Clash(&m_cPaddle);
    CheckMotion(&m_vBall);
    return IsArkanoid() ? UPDATE_REMAIN_WAIT : UPDATE_END;
}

void CArkanoidProcess::LaunchBalls() {
    for (auto const& [id, ball] : m_vBall) ball->SetFixed(false);
}

int CArkanoidProcess::TouchDown(CFPoint point, double time, double time2) {
    int const result = CBallProcess::TouchDown(point, time, time2);
    m_cPaddle.Stop();
    return result;
}

int CArkanoidProcess::TouchMove(CFPoint point, double time, double time2) {
    if (CBallProcess::TouchMove(point, time, time2) == 0) return 0;
    // The distance the paddle really went, which the range may have cut short. Waiting balls move
    // by the same, so they stay in place on it.
    tagVector3 const moved =
        m_cPaddle.MoveInAreaAddPos(ToVector(m_cTouch.CurToPrevPoint()), m_vPaddleRange, /*margin=*/{});
    for (auto const& [id, ball] : m_vBall) {
        if (!ball->IsUnFixed()) ball->MoveAddPos(moved);
    }
    // Up, and to the side to which the finger went. Its velocity is 0 in all but the first move of a frame.
    CFPoint push = m_cTouch.CurToPrevPoint();
    // A move to the right by whatever distance gives (0.5, -0.5), which at length 50 is about (35,
    // -35).
    if (push.x != 0) push = CFPoint(push.x > 0 ? 0.5 : -0.5, -0.5);
    m_cPaddle.SetVelocity(ToVector(push).Unit() * kPush);
    m_tPaddleVelocity.Play();
    return TOUCHRESULT_MOVE;
}

int CArkanoidProcess::TouchUp(CFPoint point, double time, double time2) {
    int const result = CBallProcess::TouchUp(point, time, time2);
    m_cPaddle.Stop();
    return result;
}

void CArkanoidProcess::TurnFlatBall(unsigned id) {
    CVMotion* ball = nullptr;
    if (m_vBall.FindBeginVector(id, &ball) < 0) return;
    tagVector3 const velocity = ball->m_vVelocity;
    float const least = kLeastSlope * velocity.Length();
    // A velocity of (350, 10) has a least slope of about 35 and becomes (350, 35). The sign of y
    // is kept, so the ball goes on up or down as before.
    if (std::fabs(velocity.y) < least) ball->SetVelocity({velocity.x, std::copysign(least, velocity.y)});
}

int CArkanoidProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    if (!IsOwnReport(receiver, sender)) return 0;
    // The first number of the payload is the ball's id, the second that of the body it met.
    if (code == VMOTIONMESSAGE_AREA) TurnFlatBall(payload.GetInt(0));
    if (code != VMOTIONMESSAGE_CLASH) return 0;
    unsigned const met = payload.GetInt(1);
    if (value & VMOTIONTYPE_VECARCS) {
        // One hit uses up the push.
        m_cPaddle.Stop();
    } else if (CVMotionObject* const brick = value & VMOTIONTYPE_CIRCLE ? FindBrick(met) : nullptr) {
        brick->DecreaseAlive();
        // The whole group takes over the value, but only the body that was hit can be marked for
        // removal by it. DelFixedVec finds the others through the board.
        ChangeAlive(brick->m_tLineCol, brick->m_fAlive);
    } else if (CVMotionVecObject* const joint = value & VMOTIONTYPE_VEC ? FindJoint(met) : nullptr) {
        joint->DecreaseAlive();
        // Quads from MakeVec have no owner and so no group: the hit stays with them.
        if (CVMotionObject const* const owner = joint->GetVMotionObject()) {
            ChangeAlive(owner->m_tLineCol, joint->m_fAlive);
        }
    }
    return 0;
}
