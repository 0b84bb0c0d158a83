/*
 * Keeps account of the shots still to be fired and gives the two managers of a strip their
 * settings. Types count from 1 while the arrays count from 0, so lookups by type subtract one.
 * `SetUp` has to run before `AddAppearTimes` and `MakeLanes`, because it empties the appear tables
 * and sets the area that the lanes are cut from.
 */
#include "Library/Motion/Shapes/ShotStrip.h"

namespace {

constexpr double kFirstInterval = 1.5;
constexpr double kInterval = 0.5;
constexpr double kDueInterval = 1;

}  // namespace

tagShotSupply::tagShotSupply() { m_tClock.SetProcess(kFirstInterval); }

void tagShotSupply::Create(int types) {
    m_tClock.SetProcess(kInterval);
    m_cCounts.CreateArray(types, 0);
}

void tagShotSupply::Restart() {
    m_tClock.Stop();
    m_vQueue.DelVector();
    m_cCounts.SetTType(0);
    m_tClock.Play();
}

int tagShotSupply::CountOf(int type) const {
    // Stays 0 for a type without an entry.
    int count = 0;
    m_cCounts.GetTType(type - 1, count);
    return count;
}

CTDArray<int>& tagShotSupply::CopyFlying(CTDArray<int> const& counts) {
    // The buffer is made anew only when its size doesn't fit the counts.
    if (!m_cFlying.IsArray(counts.GetArray())) m_cFlying.CreateArray(counts.GetArray());
    m_cFlying.SetTType(&counts);
    return m_cFlying;
}

bool tagShotSupply::IsWanted(CMotionMgr const& shapes) const {
    return std::ranges::any_of(shapes, [this](auto const& member) { return CountOf(member.second->Type()) > 0; });
}

bool tagShotSupply::PlayClock(bool due) {
    // With nothing due, a clock that already runs is left running and still answers true.
    if (due) m_tClock.PlayFor(kDueInterval);
    return m_tClock.IsProcess();
}

void tagShotSupply::SetRandom(CRandom& choice, CRandom const* other, int base, CTDArray<int> const& counts) {
    if (!other) return;
    choice.SetRandomInverse(other, base);
    // With a base of 10, a weight of 3 in `other` and a count of 2, the entry ends at 10 - 3 + 2 =
    // 9.
    for (int entry = 0; int const count : counts.Elements()) choice.Increase(entry++, count);
}

void shotstrip::SetUp(CMotionMgr& shapes, CMotionMgr& shots, int flags, int types, CFRect area, CFPoint size,
                      float radius) {
    shapes.SetSize(size, CFPoint());
    shapes.SetEdge(LRTB_BOTTOM | LRTB_CENTER);
    shapes.m_cFactor.SetPosX(area.right, area.right);
    shapes.m_cFactor.SetPosY(area.bottom, area.bottom);
    shapes.m_cVelocity.SetVelX(-10, -15);
    shapes.m_cVelocity.SetFriction(0, 0);
    shapes.m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 5);
    shapes.m_cRandom.SetMulti(100);

    shots.SetSize(CFPoint(2 * radius), CFPoint());
    shots.SetEdge(0);
    shots.m_cFactor.SetPosX(area.left + radius, area.left + radius);
    shots.m_cFactor.SetPosY(area.CenterY(), area.CenterY());
    // Either flag makes the shots slower and free of gravity.
    bool const floats = flags & (SHOTSTRIP_FLOAT | SHOTSTRIP_LANES);
    shots.m_cVelocity.SetVelX(floats ? 25 : 35, floats ? 28 : 40);
    shots.m_cVelocity.SetFriction(floats ? 1 : -1, floats ? 1 : -1);
    shots.m_cVelocity.SetGraX(0, 0);
    shots.m_cVelocity.SetGraY(floats ? 0 : 5, floats ? 0 : 5);
    shots.m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 1);

    for (CMotionMgr* const set : {&shapes, &shots}) {
        set->SetArea(area);
        set->m_cFactor.SetScale(1, 1);
        set->m_cFactor.SetRotate(0, 0);
        set->m_cVelocity.SetVelY(0, 0);
        set->m_cAppearTime.DelVector();
        set->m_dTimer = 0.5;
    }
}

void shotstrip::AddAppearTimes(CMotionMgr& shapes, int level) {
    constexpr int kSteps = 6;
    int const longest = level == 2 ? 9 : level == 3 ? 8 : 10;
    // Level 2 adds 8 to 9, then 7 to 8, and so on down to 3 to 4.
    for (int i = 0; i < kSteps; ++i) shapes.m_cAppearTime.AddVector(longest - i - 1, longest - i);
    shapes.m_cRandom.CheckRandom();
}

CTVector<CFRect> shotstrip::MakeLanes(CMotionMgr& shapes, CMotionMgr& shots) {
    CFRect const area = shapes.m_rtArea;
    int const types = shapes.GetTypeCnt();
    // Three types in a height of 300 give lanes of 100, shapes of 200 by 98 and shots of 98. The
    // `max` keeps a count of 0 from dividing by zero.
    CFPoint const lane(area.Width(), area.Height() / std::max(types, 1));
    shapes.SetSize(CFPoint(2 * lane.y, lane.y - 2), CFPoint());
    shots.SetSize(CFPoint(lane.y - 2), CFPoint());
    shapes.SetEdge(LRTB_CENTER);
    shots.SetEdge(LRTB_CENTER);
    CTVector<CFRect> lanes;
    for (int i = 0; i < types; ++i) lanes.AddVector(CFRect(area.TopLeft() + CFPoint(0, i * lane.y), lane));
    return lanes;
}
