/*
 * Moves typed shapes along a band and lets them be taken in by areas of the board, shot down from
 * a launcher, or both, as the flags say. CreatePipeMotionMgr lays out every part and ends in
 * ChangeLevel, which sets the pace and the amounts; PlayBand then empties the band and times the
 * first shape, and Update advances it all step by step. AddHave fills a stock of bullets that
 * MakeHave assigns to shapes whenever one is added. A broken wall reports through BaseMessage,
 * which only starts a shift; StepShift spreads it over the following steps.
 */
#include "Games/Pipe/PipeMotionMgr.h"

#include <array>
#include <utility>

#include "Library/View/Records/ObjectView.h"

namespace {

constexpr int kTypes = 3;
// One past the shape types, so it has no weight in a level and no shape to match.
constexpr int kWallBreaker = 4;
constexpr int kWalls = 2;

constexpr double kFirstAppear = 10;
constexpr double kBulletInterval = 0.3;
constexpr double kFadeTime = 0.3;
constexpr double kWallFadeTime = 0.1;
constexpr double kShiftTime = 0.5;

/// From one shape to the next it takes the longest time at the start of a play, and later up to 8 seconds less.
struct Level {
    // The weights of each row add up to 6000, so at level 3 types 1, 2 and 3 come in the ratio 1
    // to 2 to 3.
    double longest;
    std::array<int, kTypes> weights;
};
constexpr Level kLevels[] = {
    {20, {2000, 2000, 2000}},
    {19, {2000, 2000, 2000}},
    {18, {1500, 2000, 2500}},
    {17, {1000, 2000, 3000}},
};
// Each entry makes one span of 2 seconds in ChangeLevel. Level 0 goes from 18 to 20 seconds down
// to 10 to 12, and the last span is there twice.
constexpr double kSooner[] = {0, 2, 4, 6, 8, 8};

// Level 0 also serves for negative levels and for those from 4 up.
Level const& LevelOf(int level) { return kLevels[level >= 1 && level < std::ssize(kLevels) ? level : 0]; }

CMotion* MemberOf(CMotionMgr const& set, int index) {
    // It starts as null so that an index which finds no member gives null, which ViewTraced
    // answers with an empty area.
    CMotion* member = nullptr;
    set.GetMotionMgr(index, member);
    return member;
}

}  // namespace

void CPipeMotionArea::SetPace(CFPoint velocity, float friction, CFPoint gravity) {
    // Types 1, 2 and 3 go at 1.0, 1.1 and 1.2 times the velocity. Type 0 keeps it, where the
    // formula would slow it to 0.9.
    if (Type() != 0) velocity = velocity * (static_cast<float>(Type()) / 10 + 0.9f);
    tagMotion::SetPace(velocity, friction, gravity);
}

void CPipeMotionMgr::InitPipeMotionMgr() {
    m_nFlags = PIPEMOTION_AREA;
    for (CBase* part : std::initializer_list<CBase*>{&m_cLauncher, &m_cBullets, &m_cBack, &m_cWalls})
        part->SetBase(this);
}

void CPipeMotionMgr::CreatePipeMotionMgr(int flags, CFRect area, CFPoint size, int level) {
    constexpr float kLauncherFromEdge = 7;  // In its own widths.

    m_nFlags = flags;

    m_rtArea = area;
    m_ptSize = size;
    m_nEdge = LRTB_BOTTOM | LRTB_CENTER;
    // Equal ends of a range leave nothing to chance, so shapes start at the lower left corner and
    // differ only in speed, from 3 to 5.
    m_cFactor.SetPosX(area.left, area.left);
    m_cFactor.SetPosY(area.bottom, area.bottom);
    m_cFactor.SetScale(1, 1);
    m_cFactor.SetRotate(0, 0);
    m_cVelocity.SetFriction(0, 0);
    m_cVelocity.SetVelX(3, 5);
    m_cVelocity.SetVelY(0, 0);
    m_dTimer = 0.5;

    m_cBack.m_rtArea = area;
    m_cBack.m_ptSize = area.Size();
    m_cBack.m_nEdge = LRTB_HORIZONTAL;
    m_cBack.m_cVelocity.SetVelX(-10, -10);
    m_cBack.m_cVelocity.SetVelY(0, 0);
    m_cBack.MakeArea(CFPoint());
    m_cBack.ResetVelocity();

    // For a band that ends at 480 and shapes 10 wide, the launcher stands at x 410.
    m_cLauncher.Area({area.right - size.x * kLauncherFromEdge, area.bottom}, size, LRTB_BOTTOM | LRTB_CENTER);

    m_cBullets.DelTMotionMgr();
    m_cBullets.m_rtArea = area;
    m_cBullets.m_ptSize = CFPoint(size.x, size.x);
    m_cBullets.m_nEdge = LRTB_CENTER;
    m_cBullets.m_cVelocity.SetVelX(-100, -100);
    m_cBullets.m_cVelocity.SetVelY(0, 0);

    m_cWalls.m_rtArea = area;
    // Two shapes wide and as high as the band, so nothing passes over or under a wall.
    m_cWalls.m_ptSize = {size.x * 2, area.Height()};
    m_cWalls.m_nEdge = LRTB_CENTER;
    m_cWalls.SetEigen(1, 1);
    m_cWalls.MakeArea(LRTB_RIGHT, kWalls, {2, 0});

    MakeMoveEdge();
    MakeMoveType();
    // This must come last, as it derives the bullet sizes from the m_ptSize set above.
    ChangeLevel(level);
}

void CPipeMotionMgr::ChangeLevel(int level) {
    // The settings below are appended, so those of the previous level have to go first.
    ClearSetting();
    m_cBullets.ClearSetting();
    m_nLevel = level;

    auto const& [longest, weights] = LevelOf(level);
    MakeRandom(kTypes, CRandom::kEqualWeight, false);
    MakePrevType(10);
    for (double sooner : kSooner) m_cAppearTime.AddVector(longest - sooner - 2, longest - sooner);
    for (int i = 0; int weight : weights) m_cRandom.SetRandom(i++, weight);
    m_cRandom.CheckRandom();

    // What each gives on a contact, and what makes it full.
    for (float full : {2, 4, 6}) AddTypeEigen(1, full);
    // Amounts for types 1 to 4, the last being the wall breaker. A shape of type 3 needs 6, which
    // is two bullets of type 3 or six of type 1.
    for (float worth : {1, 2, 3, 1}) m_cBullets.AddTypeEigen(worth, 1);
    for (float part : {1.3f, 1.2f, 1.1f, 1.0f}) m_cBullets.AddTypeSize(m_cBullets.m_ptSize / part);
    m_cBullets.m_tAppear.SetProcess(kBulletInterval);

    // A change of level also empties the stock, and the next line ends a shift that was running.
    m_cHave.CreateArray(kTypes, 0);
    m_tShift.SetProcess(0);
}

void CPipeMotionMgr::PlayBand() {
    ClearBand();
    Play(kFirstAppear, 0);
}

void CPipeMotionMgr::ClearBand() {
    DelTMotionMgr();
    m_cBullets.DelTMotionMgr();
    Clear();
}

// One step

void CPipeMotionMgr::Update(double dt, double rate, CTAreaArray* areas) {
    // Shapes move on under either flag; what follows the test for tracing belongs to the launcher.
    UpdateAppear(dt, rate, LRTB_RIGHT, 0, 0);
    if (IsArea()) CheckTArea(areas);
    if (!IsTrace()) return;

    m_cBack.UpdateOnly(dt, 0);
    m_cBack.CheckOverArea(CFPoint());

    m_cLauncher.UpdateMotion(dt);
    ContactEigen(&m_cLauncher, false, kFadeTime, MOTIONACTION_DELETE);

    m_cBullets.UpdateMotion(dt, LRTB_ALL, 0, 0);
    ContactEigen(&m_cBullets, false, kFadeTime, MOTIONACTION_DELETE);
    // New bullets appear after the contacts have been tested, so they meet a shape in a later step
    // at the earliest.
    m_cBullets.AppearType(dt, kBulletInterval, m_cLauncher.EdgePos(LRTB_LEFT | LRTB_CENTER));

    m_cWalls.UpdateOnly(dt, 0);
    m_cWalls.ContactEigen(&m_cBullets, false, kWallFadeTime, MOTIONACTION_DELETE);
    StepShift(dt);
}

void CPipeMotionMgr::StepShift(double dt) {
    if (!m_tShift.IsProcess()) return;
    m_tShift.IsUpdateToEnd(dt);
    // Each step moves by the share of the shift that its time covers: for a wall 20 wide and 0.5
    // seconds, a step of 0.1 seconds makes 4 units. Launcher and bullets stay where they are.
    CFPoint const step = m_ptShift * m_tShift.FDiffRate();
    for (CMotionMgr* set : std::initializer_list<CMotionMgr*>{this, &m_cBack, &m_cWalls}) {
        set->MoveToDirectArea(step, /*forward=*/false);
    }
}

// Bullets and walls

void CPipeMotionMgr::AddHave(int type) {
    if (!IsTrace()) return;
    // Types count from 1 and the stock from 0, so type 2 adds to entry 1.
    m_cHave.IncreaseTType(type - 1, 1);
    if (type == kWallBreaker) FireWallBreaker();
}

void CPipeMotionMgr::FireWallBreaker() {
    // It leaves from the right edge, towards the walls, while bullets from the stock appear at the
    // left edge.
    m_cBullets.AddTMotionMgr(kWallBreaker, m_cLauncher.EdgePos(LRTB_RIGHT | LRTB_CENTER), 1.0f, 0.0f, CFPoint(10, 0),
                             0.0f, CFPoint(), 0, 0);
    AddWall();
}

/// Behind the last one, for the one that will be broken.
void CPipeMotionMgr::AddWall() {
    CFRect last;
    // Without any wall the index is -1, nothing is found and nothing is added. Otherwise the new
    // wall joins the last without a gap: a centre of 470 and a width of 20 give 490.
    if (m_cWalls.GetMotionMgr(m_cWalls.TotalMotionMgr() - 1, last)) {
        m_cWalls.AddArea(last.Center() + CFPoint(last.Width(), 0));
    }
}

int CPipeMotionMgr::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt) {
    if (!IsBaseID(receiver)) return 0;
    if (IsBaseID(sender)) {
        // A new shape changes what is worth shooting at, so the stock is planned again.
        if (code == MOTIONMESSAGE_ADD) MakeHave();
    } else if (m_cWalls.IsBaseID(sender) && code == MOTIONMESSAGE_EIGENFULL) {
        CFRect wall;
        m_cWalls.GetMotionMgr(value, wall);
        m_ptShift = {wall.Width(), 0};
        // A wall that breaks during a shift prolongs it instead of starting it over.
        if (m_tShift.IsProcess()) {
            m_tShift.AddEnd(kShiftTime);
        } else {
            m_tShift.PlayFor(kShiftTime);
        }
    }
    return 0;
}

// Views

CFRect CPipeMotionMgr::ViewTraced(CMotion* motion, tagObjectView* view) {
    if (!motion || !view) return {};
    CFRect const area = motion->GetObjectView(view, nullptr);
    // The area is still answered; only the record is hidden.
    if (!IsTrace()) view->m_bVisible = 0;
    return area;
}

CFRect CPipeMotionMgr::GetObjectView_Motion(int index, tagObjectView* view) {
    return GetObjectView(index, view, nullptr);
}

CFRect CPipeMotionMgr::GetObjectView_Motion(tagObjectView* view) { return ViewTraced(&m_cLauncher, view); }

CFRect CPipeMotionMgr::GetObjectView_BackMotion(int index, tagObjectView* view) {
    return ViewTraced(MemberOf(m_cBack, index), view);
}

CFRect CPipeMotionMgr::GetObjectView_BulletMotion(int index, tagObjectView* view) {
    return ViewTraced(MemberOf(m_cBullets, index), view);
}

CFRect CPipeMotionMgr::GetObjectView_WallMotion(int index, tagObjectView* view) {
    return ViewTraced(MemberOf(m_cWalls, index), view);
}
