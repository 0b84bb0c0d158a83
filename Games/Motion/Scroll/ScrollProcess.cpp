/*
 * Lays a ground and a ceiling out of tiles, scrolls both past a runner placed at a fixed x, and
 * lets a touch throw it upwards. CreateScroll has to come before play, as it builds the floors and
 * then looks up the ground under the runner. Each update moves the floors first and then sets the
 * runner against them, the ground before the ceiling. MakeObjectViewMgrs turns that state into
 * view groups, one for each floor layer and one for the runner.
 */
#include "Games/Motion/Scroll/ScrollProcess.h"

#include <algorithm>
#include <initializer_list>

#include "Library/Motion/Shapes/ToView.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr int kSteps = 2;
constexpr CFPoint kScroll(400, 0);
constexpr float kRunnerX = 180;
constexpr float kRunnerRadius = 10;
constexpr CFPoint kGravity(0, 400);
constexpr CFPoint kJump(0, -300);

// Shapes of floor.
constexpr int kFlat = 0;
constexpr int kPlateau = 1;
constexpr int kPit = 3;
constexpr int kDeepPit = 4;
constexpr int kHill = 5;
constexpr int kHighHill = 6;

struct Stretch {
    int shape;
    int count;
};

/// How both floors go on after their own beginnings.
constexpr Stretch kCourse[] = {{kFlat, 10},    {kPlateau, 4}, {kPit, 8}, {kDeepPit, 1}, {kFlat, 10},
                               {kHighHill, 1}, {kFlat, 4},    {kPit, 2}, {kDeepPit, 2}};

// The two beginnings differ in length, which puts the shared course out of step between the
// floors: the counts before it add up to 10 for the ground and 13 for the ceiling.
void AddCourse(CTileFloorMgr& floor, std::initializer_list<Stretch> beginning) {
    auto const add = [&](Stretch stretch) { floor.AddTileFromTable(stretch.shape, stretch.count, /*ramps=*/true); };
    std::ranges::for_each(beginning, add);
    std::ranges::for_each(kCourse, add);
}

}  // namespace

void AddRunnerGround(CTileFloorMgr& floor) {
    AddCourse(floor, {{kHill, 1}, {kFlat, 5}, {kHill, 1}, {kHighHill, 1}, {kHighHill, 1}, {kHill, 1}});
}

void CScrollProcess::InitScrollProcess() {
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
}

void CScrollProcess::CreateScroll(int mode, int level, int types, CFRect area, CFPoint tile) {
    m_nMode = mode;
    m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 0);

    // The course is appended, so the tiles of an earlier run have to go first.
    DelVector();
    MakeTileTable(TILEFLOOR_GROUND, area, kSteps, area.Height() - 2 * tile.y, tile, LRTB_LEFT);
    AddRunnerGround(*this);
    MakeMoveAreas_Back();

    m_cCeiling.DelVector();
    m_cCeiling.MakeTileTable(TILEFLOOR_CEILING, area, kSteps, 2 * tile.y, tile, LRTB_LEFT);
    AddCourse(m_cCeiling, {{kHill, 1}, {kFlat, 10}, {kHill, 1}, {kHighHill, 1}});
    m_cCeiling.MakeMoveAreas();

    // Needs the finished ground. The span is the runner's full width, 170 to 190, and its centre
    // goes one radius above the height found.
    float const ground = FindPosFloor(kRunnerX - kRunnerRadius, kRunnerX + kRunnerRadius);
    m_cRunner.SetArc(CFPoint(kRunnerX, ground - kRunnerRadius), kRunnerRadius);
    m_cRunner.SetPace(CFPoint(), 0, kGravity);
    ChangeLevel(level);
}

int CScrollProcess::Update_Ing(double dt, double scaledDt) {
    // When the base process answers 0, floors and runner stay where they are.
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    CTileFloorMgr::Update(dt, kScroll, CFPoint());
    m_cCeiling.Update(dt, kScroll, CFPoint());
    m_cRunner.UpdateFloor(dt, this);
    m_cRunner.MotionFloor(&m_cCeiling);
    return UPDATE_ING;
}

// The finger

int CScrollProcess::TouchDown(CFPoint point, double time, double time2) {
    // This asks for the speed, not for a footing: a falling runner can jump again in the air.
    if (m_cRunner.m_ptVelocity.y >= 0) m_cRunner.SetVelocity(kJump, 0);
    return CGameProcess::TouchDown(point, time, time2);
}

// Views

CFRect CScrollProcess::GetObjectView_ObjectMotion(tagObjectView* view) {
    return ToView::MotionArcToObjectView(&m_cRunner, view);
}

int CScrollProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (!groups) return 0;
    struct {
        CMoveAreas const* areas;
        int drawMode;
    } const floors[] = {
        {&m_cBack, DRAWMODE_FILL | DRAWMODE_RECT},
        {&m_cPieces, DRAWMODE_FILL | DRAWMODE_VERTEX},
        {&m_cCeiling.m_cPieces, DRAWMODE_FILL | DRAWMODE_VERTEX},
    };
    // Taken from the table, so that the runner's group still follows the floors when a layer is
    // added. Now it is 3, the last of 4 groups.
    constexpr int kRunnerGroup = std::size(floors);

    if (clear) groups->DelObjectViewMgrs();
    groups->MakeObjectViewMgrs(kRunnerGroup + 1);
    int index = 0;
    CObjectViewMgr* group = nullptr;
    for (auto const& [areas, drawMode] : floors) {
        if (!groups->AddOverObjectViewMgrs(index++, &group)) return 0;
        group->SetReserved(drawMode);
        areas->MakeObjectViewMgr(group, /*reverse=*/false);
    }
    tagObjectView* runner = nullptr;
    if (!groups->AddOverObjectViewMgrs(kRunnerGroup, &group)) return 0;
    group->SetReserved(DRAWMODE_FILL | DRAWMODE_ARC);
    if (group->AddOverObjectViewMgr(0, &runner)) GetObjectView_ObjectMotion(runner);
    return groups->TotalObjectViewMgrs();
}
