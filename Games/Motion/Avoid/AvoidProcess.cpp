/*
 * Plays a game in which the player's object meets two kinds of falling shapes: this manager's own
 * and those of m_cItems, which start from the shapes of m_cTops. CreateAvoid sets up all three
 * managers and the object, and PlayMgr starts a round. Update_Ing then makes new shapes appear,
 * moves the top row and tests the contacts. Contacts come back as messages to BaseMessage, where
 * both sides take from each other's eigen values until one is full and freezes or fades.
 */
#include "Games/Motion/Avoid/AvoidProcess.h"

namespace {

constexpr double kFirstAppear = 0.1;
constexpr double kTimer = 0.5;
constexpr double kFreezeTime = 3;
constexpr double kFadeTime = 1;
/// Has the appear clock draw from the first row of its table.
constexpr double kDrawnAppear = -10;

// The types of the top row.
constexpr int kDropper = 1;
constexpr int kItemDropper = 2;

// The object gives 10 and is full at 2. Falling shapes are set to 1 and 1, so the first contact
// fills a shape, while the object needs two.
void FillUp(CAMotionMove& object) { object.SetEigenValue(/*value=*/10, /*full=*/2); }

}  // namespace

void CAvoidProcess::InitAvoidProcess() {
    // Makes this process the receiver of both managers' messages; BaseMessage needs it to learn of
    // touched items.
    m_cItems.SetBase(this);
    m_cTops.SetBase(this);
}

void CAvoidProcess::CreateAvoid(int mode, int level, int types, CFRect play, CFPoint size, float itemHalf,
                                float topHeight, float stripHeight) {
    m_nMode = mode;

    SetArea(play);
    SetSize(size, CFPoint());
    SetEdge(LRTB_CENTER);
    m_cFactor.SetPosX(play.left, play.right);
    m_cFactor.SetPosY(play.CenterY(), play.CenterY());
    m_cVelocity.SetVelY(120, 200);
    m_cVelocity.SetGraY(60, 100);
    m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 5);
    m_cRandom.SetAddRandom(0);
    m_cRandom.SetMulti(100);

    CFRect const top(play.TopLeft(), play.Width(), topHeight);
    m_cTops.SetArea(top);
    m_cTops.SetSize(CFPoint(topHeight / 2), CFPoint());
    m_cTops.SetEdge(LRTB_CENTER);
    // Keeps the row's positions one row height away from both sides: with a play area from 0 to
    // 480 and a height of 30, x runs from 30 to 450.
    m_cTops.m_cFactor.SetPosX(top.left + topHeight, top.right - topHeight);
    m_cTops.m_cFactor.SetPosY(top.CenterY(), top.CenterY());
    m_cTops.m_cVelocity.SetVelX(120, 150);

    // The object lives in this strip at the bottom: MakeTopBottom centres it there, and TouchMove
    // passes the strip along with each move.
    m_rtStrip = CFRect(play.left, play.bottom - stripHeight, play.right, play.bottom);

    m_cItems.SetArea(play);
    m_cItems.SetSize(CFPoint(2 * itemHalf), CFPoint());
    m_cItems.SetEdge(LRTB_BOTTOM | LRTB_CENTER);
    m_cItems.m_cFactor.SetPosX(play.left + itemHalf, play.left + itemHalf);
    m_cItems.m_cFactor.SetPosY(play.CenterY(), play.CenterY());
    m_cItems.m_cVelocity.SetVelY(120, 120);
    m_cItems.m_cVelocity.SetGraY(60, 60);
    m_cItems.m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 1);
    m_cItems.m_cRandom.SetAddRandom(1);
    m_cSupply.Create(types);

    // This process is itself a manager, so its shapes and the items share one set-up. Ranges with
    // equal ends leave nothing to chance: no turning, no friction and no sideways speed.
    for (CMotionMgr* const falling : {static_cast<CMotionMgr*>(this), static_cast<CMotionMgr*>(&m_cItems)}) {
        falling->m_cFactor.SetScale(1, 1);
        falling->m_cFactor.SetRotate(0, 0);
        falling->m_cVelocity.SetFriction(0, 0);
        falling->m_cVelocity.SetVelX(0, 0);
        falling->m_cVelocity.SetGraX(0, 0);
        falling->m_cAppearTime.DelVector();
        falling->m_dTimer = kTimer;
        falling->SetEigen(1, 1);
    }
    MakeMoveEdge();
    m_cItems.MakeMoveType();

    // Must come before MakeTopBottom, as it sets m_nTopCount.
    ChangeLevel(level);
    MakeTopBottom(m_nTopCount);
}

void CAvoidProcess::ChangeLevel(int level) {
    constexpr struct {
        std::pair<double, double> appear;
        int topCount;
    } kLevels[] = {
        {{0.35, 0.45}, 3},
        {{0.35, 0.45}, 4},
        {{0.35, 0.45}, 5},
        {{0.30, 0.40}, 5},
    };
    m_nLevel = level;
    // A level outside the table plays by the first row, so level 4 gets three tops, yet m_nLevel
    // keeps the number given.
    auto const& [appear, topCount] = kLevels[level >= 0 && level < std::ssize(kLevels) ? level : 0];
    m_cAppearTime.insert(m_cAppearTime.end(), 2, appear);
    m_cItems.m_cAppearTime.insert(m_cItems.m_cAppearTime.end(), 2, {0.1, 0.2});
    m_nTopCount = topCount;
    m_cRandom.CheckRandom();
}

// The order of the members matters: Update_Ing takes index 0 for the items, and UpdateMotionMgr
// uses the rest for the falling shapes. A count of 3 adds one more dropper to the two fixed
// members; a smaller count still leaves those two.
void CAvoidProcess::MakeTopBottom(int count) {
    m_cTops.DelTMotionMgr();
    m_cTops.AddTMotionMgr(kItemDropper, kRateAtRandom, false, MOTIONSTATE_AUTO, 0);
    // Without the bit it stays above the object.
    m_cTops.AddTMotionMgr(kDropper, kRateAtRandom, false, 0, 0);
    for (int i = 2; i < count; ++i) {
        m_cTops.AddTMotionMgr(kDropper, kRateAtRandom, false, MOTIONSTATE_AUTO, 0);
    }
    // The object starts in the middle of the strip, as a square as high as the strip.
    m_cObject.SetPos(m_rtStrip.Center());
    m_cObject.Area(CFPoint(m_rtStrip.Height()), LRTB_CENTER);
    FillUp(m_cObject);
}

void CAvoidProcess::PlayMgr() {
    MakeMoveEdge();
    ChangeLevel(m_nLevel);
    CMotionMgr::Play(kFirstAppear, 0);
    // Clears the falling shapes of the last round but keeps the top row, which only CreateAvoid
    // builds.
    DelAvoid();
    m_cItems.Play(0, 0);
    m_cSupply.Restart();
}

void CAvoidProcess::DelAvoid() {
    DelTMotionMgr();
    m_cItems.DelTMotionMgr();
}

// The step

int CAvoidProcess::Update_Ing(double dt, double scaledDt) {
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    // Set before the items' appear step, so that a new item starts where the first top is now.
    if (CMotion* first = nullptr; m_cTops.GetMotionMgr(0, first)) m_cItems.SetUPos(first->Pos());
    UpdateAppear(dt, DRate(), LRTB_ALL, 0, 0);
    m_cItems.UpdateAppear(dt, DRate(), LRTB_ALL, 0, 0);
    // The object's position is passed for the top without MOTIONSTATE_AUTO, which follows it.
    m_cTops.UpdatePerpendicular(dt, CFPoint(0, 1), m_cObject.Pos(), LRTB_ALL, 0);
    // Tested after the appear steps and the top row's move, and before the object's own update,
    // which may end a freeze.
    Contact(&m_cObject, false, 0, 0);
    m_cItems.Contact(&m_cObject, false, 0, 0);
    // The freeze has just ended, so the object gets its value and its limit again.
    if (m_cObject.UpdateMotion(dt) == MOTIONUPDATE_UNFREEZE) FillUp(m_cObject);
    return UPDATE_ING;
}

// Runs the base step once for each top after the first, having moved the starting place there, so
// five tops mean four runs. The argument is ignored in favour of kDrawnAppear. The call names the
// base class because a plain call would end in this method again.
void CAvoidProcess::UpdateMotionMgr(double) {
    CMotion* top = nullptr;
    for (int index = 1; m_cTops.GetMotionMgr(index, top); ++index) {
        SetUPos(top->Pos());
        CTMotionMgr::UpdateMotionMgr(kDrawnAppear);
    }
}

// Each manager deletes its removed members itself.
int CAvoidProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver) || code != MOTIONMESSAGE_ADDEIGEN) return 0;
    CAMotionArea* shape = nullptr;
    // The sender tells which manager the id belongs to, so it is checked before the id is looked
    // up.
    if (IsBaseID(sender) && GetTMotionMgrID(payload.GetInt(0), &shape) >= 0) {
        // The shape's 1 goes to the object, which freezes for 3 seconds at the second such
        // contact. The object's 10 goes to the shape, which is full at 1 and starts to fade.
        m_cObject.FreezeAlive(shape->GetEigenValue(), kFreezeTime);
        shape->DecAlive(m_cObject.GetEigenValue(), kFadeTime);
    } else if (m_cItems.IsBaseID(sender) && m_cItems.GetTMotionMgrID(payload.GetInt(0), &shape) >= 0) {
        // An item is given its own value, 1 against a limit of 1, so it fades at the first touch.
        // The object takes nothing from it.
        shape->DecAlive(shape->GetEigenValue(), kFadeTime);
    }
    return 0;
}

// The finger

int CAvoidProcess::TouchMove(CFPoint point, double time, double time2) {
    if (CGameProcess::TouchMove(point, time, time2) == 0) return 0;
    // While it thaws, the object follows more and more.
    float const share = m_cObject.IsFreeze() ? static_cast<float>(m_cObject.PlayRate()) : 1;
    // Moves by the finger's last step and not to its position: at a play rate of 0.25 a step of 40
    // units moves the object by 10.
    m_cObject.SetMove(m_cTouch.CurToPrevPoint() * share, /*absolute=*/false, m_rtStrip);
    return TOUCHRESULT_MOVE;
}

// By hand

int CAvoidProcess::AddMotionMgrArc(int type) {
    // Gives items made by hand the same eigen values as those set up in CreateAvoid.
    m_cItems.SetEigen(1, 1);
    CFRect lane;
    // Without a lane for this type, the item's starting place is left to the manager; otherwise it
    // starts at the middle of the lane's left side.
    if (!m_cSupply.GetLane(type, lane)) return m_cItems.AddTMotionMgr(type, kRateAtRandom, false, 0, 0);
    return m_cItems.AddTMotionMgr(type, lane.LeftCenter(), kRateAtRandom, false, 0, 0);
}

int CAvoidProcess::AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                                   CFPoint gravity) {
    m_cItems.SetEigen(1, 1);
    return m_cItems.AddTMotionMgr(type, pos, scale, rotate, velocity, pace, gravity, 0, 0);
}

bool CAvoidProcess::AvoidProcess() {
    // While shapes are falling, the supply is asked whether they want more. With none left, the
    // clock runs on only for what is still queued.
    return m_cSupply.PlayClock(IsEmpty() ? !m_cSupply.m_vQueue.IsEmpty() : m_cSupply.IsWanted(*this));
}
