/*
 * Translates one tagSparks into the settings of a spawner in three steps: when rings appear, how a
 * new piece looks, and how it flies and ends. SetUpSparks clears the old motion first, because the
 * time tables are filled by appending. Nothing is kept here; the spawner holds the result.
 */
#include "Games/Block/Sparks.h"

#include "Library/Motion/Shapes/PMotionMgr.h"

namespace {

constexpr float kLeastGrowth = 0.01f;
constexpr float kFullSize = 1;
constexpr float kNoLimit = 0;

void AddTime(CMaxMin& table, tagSparks::Range time) {
    // A range whose max is 0 adds no entry, so that phase doesn't run.
    if (time.max > 0) table.AddVector(time.min, time.max);
}

void SetUpRings(CPMotionMgr& spawner, tagSparks const& sparks) {
    spawner.SetArea(sparks.area);
    spawner.SetAcc(sparks.acceleration);
    spawner.SetDelayTime(sparks.delay);
    spawner.SetEndTime(sparks.duration);
    // The table runs from the start of a run to its end.
    AddTime(spawner.m_cAppearTime, sparks.interval);
    // Equal entries at both ends keep the range of the interval the same throughout a run.
    AddTime(spawner.m_cAppearTime, sparks.interval);

    spawner.SetAtOnceRandom(true);
    spawner.SetAtOnceCnt(sparks.leastInRing, sparks.mostInRing);
    spawner.SetVelocityRotate(sparks.turningRings);
}

void SetUpNewPieces(CPMotionMgr& spawner, tagSparks const& sparks) {
    spawner.m_cRandom.CreateRandom(sparks.kinds, CRandom::kEqualWeight, 0);
    spawner.m_cPSize = sparks.size;
    spawner.m_nPSizeLRTB = LRTB_CENTER;
    spawner.m_cFactor.SetPosX(sparks.origin.x, sparks.origin.x);
    spawner.m_cFactor.SetPosY(sparks.origin.y, sparks.origin.y);
    spawner.m_cFactor.SetScale(sparks.scale.min, sparks.scale.max);
    spawner.m_cFactor.SetRotate(sparks.angle.min, sparks.angle.max);
}

void SetUpFlight(CPMotionMgr& spawner, tagSparks const& sparks) {
    spawner.SetVelocityAngle(true);
    spawner.m_cVelocity.SetVelX(sparks.speed.min, sparks.speed.max);
    // With the angle mode on, x is the speed and y the direction in degrees, so a piece may fly
    // any way.
    spawner.m_cVelocity.SetVelY(0, 360);
    spawner.m_cVelocity.SetGraY(sparks.gravity.min, sparks.gravity.max);

    spawner.m_cAddFactor.SetScale(sparks.growth.min, sparks.growth.max);
    spawner.m_cAddFactor.SetScaleMaxMin(kLeastGrowth, kFullSize);
    spawner.m_cAddFactor.SetRotate(sparks.spin.min, sparks.spin.max);
    // The upper bound of 0 stands for no limit; only the least spin is set.
    spawner.m_cAddFactor.SetRotateMaxMin(sparks.leastSpin, kNoLimit);

    AddTime(spawner.m_cMoveTime, sparks.moveTime);
    AddTime(spawner.m_cLifeTime, sparks.lifeTime);
    AddTime(spawner.m_cDisappearTime, sparks.disappearTime);
    spawner.SetScaleEnd(sparks.endsAtFullSize);
}

}  // namespace

void SetUpSparks(CPMotionMgr& spawner, tagSparks const& sparks) {
    spawner.ClearMotion();
    SetUpRings(spawner, sparks);
    SetUpNewPieces(spawner, sparks);
    SetUpFlight(spawner, sparks);
}
