/*
 * Steps the sandbox's specimens and hands them the touches. Update_Ing moves the parts in a fixed
 * order. Touches come in with or without a finger's id, go to the base process first and then meet
 * in PassDown, PassMove and PassUp, which serve five specimens in turn. A lifted finger also
 * starts the spawner and may drop a body into the physics world. Bodies are owned by keyed lists,
 * while the clash step works on lists of plain pointers to them, so those have to be made again
 * whenever an owning list changes.
 */
#include "Games/Sandbox/TempProcess.h"

#include <cstdlib>

#include "Library/Motion/KeyedByID.h"

void CTempProcess::InitTempProcess() {
    constexpr double kEndless = -1;
    SetDelay(0);
    SetProcess(kEndless);
}

// Extra bodies

int CTempProcess::AddBody(CFPoint pos, tagVector3 distance, float accelerate, tagVector3 gravity) {
    constexpr float kTime = 1;
    constexpr float kRadius = 5;
    CVMotion* const body = AddKeyedByID(m_cPVMotion);
    if (!body) return -1;
    body->SetVMotion({pos.x, pos.y}, kTime, distance, accelerate, gravity, kRadius, /*contactDelete=*/true);
    // Without this the clash step wouldn't know the new body. The index answered is that of the
    // last entry, so the third body gets 2.
    MakeVector(&m_cPVMotion, &m_cVMotionPtrs);
    return m_cPVMotion.TotalVector() - 1;
}

int CTempProcess::AddVMotion(CFPoint pos) { return AddBody(pos, {100, 100}, -10, {0, 10}); }

int CTempProcess::AddVMotionNonAcc(CFPoint pos) { return AddBody(pos, {50, 50}, 0, {}); }

void CTempProcess::DelVMotion() {
    // The plain pointers go first, so that none is left pointing to a deleted body.
    m_cVMotionPtrs.DelVector();
    m_cPVMotion.DelVector();
}

// The step

int CTempProcess::Update_Ing(double dt, double) {
    auto const seconds = static_cast<float>(dt);

    CBox2D::m_tSettings.m_fHz = 0;  // Physics follow the frames, here and in all worlds.
    m_cCollisionFiltering.OnUpdate(dt);

    m_cTempMotionMgr.Update(dt, TimeRate());
    m_cTempMotionMgr.Limit(CFPoint(), /*sameType=*/false);

    m_cVMotion[1].Update(seconds);
    m_cVMotion[2].Update(seconds);
    // The clash step takes one list of areas, either the quads or the row. As soon as the row has
    // an area the quads are left out. The list tested here was made in the step before, so a first
    // area added since then counts one step later.
    if (m_cVMotionAreaPtrs.IsEmpty()) {
        m_cLCVMotion.UpdateClash(seconds, &m_cVMotionPtrs, &m_cVMotionVecPtrs, &m_tArea, 1, 1);
    } else {
        m_cLCVMotion.UpdateClash(seconds, &m_cVMotionPtrs, &m_cVMotionAreaPtrs, &m_tArea, 1, 1);
    }
    CLCVMotion::CheckOverArea(&m_cPVMotionArea, m_tArea, kPatrolSpeed, 0, {}, {40, 40}, {}, EDGE_OUTSIDE,
                              /*contactDelete=*/true);
    // Made after the check, which may change the row, so that the next clash step doesn't meet an
    // area that is gone.
    MakeVector(&m_cPVMotionArea, &m_cVMotionAreaPtrs);
    m_cVMotionArea.Update(seconds);
    CLCVMotion::CheckOverArea(&m_cVMotionArea, m_tArea, kPatrolSpeed, 0, {}, kPatrolSize, kPatrolEdge,
                              /*contactDelete=*/false);

    m_cMoveToArea.Update(dt);
    m_cPMotionMgr.UpdateAppear(dt);
    m_cFixedArea.Update(dt);

    for (CFlaxMgr& player : m_cFlaxMgr) player.Update(dt);
    for (CFlaxMgrs& motions : m_cFlaxMgrs) motions.Update(dt);
    return UPDATE_ING;
}

// Touches

void CTempProcess::PlayStart() {
    // Lifted while the play stood, it would keep the others out, and what it holds in the air.
    if (IsTouchIng()) PassUp(0, m_cTouch, m_cTouch.m_dTime, m_cTouch.m_dTime2);
}

int CTempProcess::TouchDown(CFPoint point, double time, double time2) {
    // Goes on to the specimens whatever the base answers, unlike the overload with an id.
    return PassDown(CBaseProcess::TouchDown(point, time, time2), point, time, time2);
}
int CTempProcess::TouchMove(CFPoint point, double time, double time2) {
    return PassMove(CBaseProcess::TouchMove(point, time, time2), point, time, time2);
}
int CTempProcess::TouchUp(CFPoint point, double time, double time2) {
    return PassUp(CBaseProcess::TouchUp(point, time, time2), point, time, time2);
}

// A second finger would tear from the first what that one holds.

int CTempProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    int const taken = CBaseProcess::TouchDown(id, point, time, time2);
    // A 0 from the base means that this finger isn't the one it follows. The specimens then hear
    // nothing of it.
    return taken ? PassDown(taken, point, time, time2) : 0;
}
int CTempProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    int const taken = CBaseProcess::TouchMove(id, point, time, time2);
    return taken ? PassMove(taken, point, time, time2) : 0;
}
int CTempProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    int const taken = CBaseProcess::TouchUp(id, point, time, time2);
    return taken ? PassUp(taken, point, time, time2) : 0;
}

// The specimens' own answers are dropped: what the base process said is returned unchanged, and
// none of them can keep the touch from the next.
int CTempProcess::PassDown(int taken, CFPoint point, double time, double time2) {
    m_cTempMotionMgr.TouchDown(point, /*drag=*/true);
    m_cCollisionFiltering.TouchDown(point, /*drag=*/true);
    m_cFixedArea.TouchDown(point, time, time2);
    m_cTouchToPos.TouchDown(point, time, time2);
    m_cTouchMove.TouchMoveAreaDown(point, time, time2);
    return taken;
}

int CTempProcess::PassMove(int taken, CFPoint point, double time, double time2) {
    m_cTempMotionMgr.TouchMove(point, m_cTempMotionMgr.m_rtArea);
    m_cCollisionFiltering.TouchMove(point);
    m_cFixedArea.TouchMove(point, time, time2);
    m_cTouchToPos.TouchMove(point, time, time2);
    m_cTouchMove.TouchMoveAreaMove(point, time, time2);
    return taken;
}

int CTempProcess::PassUp(int taken, CFPoint point, double time, double time2) {
    m_cTempMotionMgr.TouchUp(point, m_cTempMotionMgr.m_rtArea, true);
    m_cTouchUpPos.AddVector(point);
    TouchClear();

    // The answer has to be read before ClearTouch. A body is dropped only when the world had no
    // use for the lifted finger itself.
    if (!m_cCollisionFiltering.TouchUp(point)) DropBody(point);
    m_cCollisionFiltering.ClearTouch();

    // The place is set before the start, so that the sparks appear where the finger was lifted.
    m_cPMotionMgr.SetAppearPos(point);
    m_cPMotionMgr.Play(0, 0);

    m_cFixedArea.TouchUp(point, time, time2);
    m_cTouchToPos.TouchUp(point, time, time2);
    m_cTouchMove.TouchMoveAreaUp(point, time, time2);
    return taken;
}

/// One of a chance shape. Beyond the walls there is none: the world would push it inside, onto the others.
void CTempProcess::DropBody(CFPoint point) {
    constexpr float kSize = 25;
    constexpr float kFriction = 0.5f;
    constexpr float kDensity = 1;
    CollisionFiltering& world = m_cCollisionFiltering;
    if (!world.m_cArea.PtInRect(point)) return;

    enum Shape { kTriangle, kBox, kCircle, kPolygon, kShapes };
    // The last name of the enum is the number of shapes, here 4, so a new one has to be put before
    // it.
    long const shape = lrand48() % kShapes;
    // The remainder is 0 to 4, which makes 3 to 7 corners. Only the polygon needs the number.
    int const corners = shape == kPolygon ? static_cast<int>(3 + lrand48() % 5) : 0;
    float const angle = CFPoint(0, 360).Random();
    auto const make = [&] {
        switch (shape) {
            case kTriangle: return world.MakeBodyTri(point, kSize, angle, kFriction, kDensity, false);
            case kBox: return world.MakeBodyRect(point, CFPoint(2 * kSize), angle, kFriction, kDensity, false);
            case kCircle: return world.MakeBodyCircle(point, kSize, angle, kFriction, kDensity, false);
            default: return world.MakeBodyPoly(point, kSize, corners, angle, kFriction, kDensity, false);
        }
    };
    // The world may fail to make a body, and then there is nothing to push.
    if (b2Body* const body = make()) CBox2D::SetVelocity(body, {10, -10});
}
