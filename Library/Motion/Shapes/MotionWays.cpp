// CMotion: floors, tile grids and queued paths.
#include <algorithm>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Geometry/Equation.h"
#include "Library/Base/LRTB.h"
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Library/Motion/Tiles/TileMgr.h"

// Floors

int CMotion::UpdateFloor(double dt, CTileFloorMgr* floors) {
    // Has its own frame because the floor is checked whatever the timer answers, so a held or
    // frozen shape is pushed out too. It also steps without asking for a velocity, so gravity can
    // set a resting shape falling.
    PrevUpdate(dt);
    int const result = Updateing(dt, m_nTouch);
    if (result == MOTIONUPDATE_MOVE || result == MOTIONUPDATE_MOVEEND) Area(Motion(m_fStepTime));
    if (result == MOTIONUPDATE_MOVEEND) ClearMotion();
    bool const pushed = MotionFloor(floors);
    if (result == MOTIONUPDATE_MOVE) {
        // After a push the velocity is not carried on, so gravity does not build up speed in a
        // shape that rests on the floor.
        if (!pushed) CarryVelocity();
        NextUpdate(dt);
    }
    return result;
}

bool CMotion::MotionFloor(CTileFloorMgr* floors) {
    if (!floors) return false;
    CFRect const area = Area();
    float const height = floors->FindPosFloor(area.left, area.right);
    CFPoint push;
    if (floors->IsTop() && area.top < height) push.y = height - area.top;
    // y grows downwards: a bottom at 105 over a floor at 100 gives a push of -5. If both tests
    // hold, this one replaces the push from the top.
    if (floors->IsBottom() && area.bottom > height) push.y = height - area.bottom;
    if (push.IsClear()) return false;

    MoveArea(push);
    m_ptVelocity.y = 0;
    if (IsRestricted()) ClearMotion();
    return true;
}

// Tiles

int CMotion::UpdateTile(double dt, CTileMgr* tiles) {
    PrevUpdate(dt);
    int const result = Updateing(dt, m_nTouch);
    bool ended = false;
    if (result == MOTIONUPDATE_MOVE) {
        ended = MotionTile(tiles, IsShortest());
        NextUpdate(dt);
    } else if (result == MOTIONUPDATE_MOVEEND) {
        // The end of a timed move takes one more step of the last length, without the shortest
        // way, and then rests.
        ended = MotionTile(tiles, false);
        ClearMotion();
    }
    return ended ? result | MOTIONUPDATE_DELETE : result;
}

bool CMotion::MotionTile(CTileMgr* tiles, bool shortest) {
    if (!tiles) return false;
    // Only the length of the step goes to the tiles, which supply the direction. A speed of 40
    // with an acceleration of 20 along it gives 20 + 2.5 = 22.5 in half a second.
    float const distance = (m_ptVelocity * m_fStepTime + m_ptAcc * (m_fStepTime * m_fStepTime / 2)).Length();
    CFPoint direct;
    CFPoint pos = Pos();
    bool const onWay = tiles->GetTileToDirect(*this, direct, pos, m_ptStart, Area(), distance, shortest);
    if (direct.IsClear()) {
        ClearMotion();
    } else {
        m_ptVelocity = direct * m_ptVelocity.Length();
        Area(pos);
    }
    CarryVelocity();
    return !onWay;
}

// Paths

int CMotion::UpdateDirects(double dt, Path* path, bool fly) {
    PrevUpdate(dt);
    // Returns before the timer runs, so in this mode a freeze does not run out by itself.
    if (dt == 0 || IsFreeze()) return 0;
    // Here a timed move is a timer like any other.
    int const result = RunTimer(dt, kPassingActions & ~MOTIONACTION_MOVE);
    if (result != MOTIONUPDATE_MOVE) return result;

    // Noted before the walk, which may empty the path; the update that uses it up still reports a
    // move.
    bool const onPath = path && !path->IsEmpty();
    if (onPath) {
        WalkPath(dt, *path);
    } else if (fly) {
        Area(Motion(m_fStepTime));
        CarryVelocity();
    }
    NextUpdate(dt);
    return onPath || fly ? result : 0;
}

/// Ways that end within the step cost their time, but the shape moves along the last one only.
void CMotion::WalkPath(double& dt, Path& path) {
    // With ways of 0.1 and 0.5 seconds and a dt of 0.3, the first is dropped, the shape moves 0.2
    // along the second, and 0.3 remains of it. A way exactly as long as dt stays with 0 left and
    // goes in the next update. If the path runs out here, the shape does not move.
    while (!path.IsEmpty() && path.front().first < dt) {
        dt -= path.front().first;
        path.DelBeginVector();
    }
    if (path.IsEmpty()) return;
    auto& [timeLeft, direct] = path.front();
    float const t = static_cast<float>(dt);
    Area(MotionDirect(t, direct, false));
    SetVelocity(Velocity(t), 0);
    timeLeft -= dt;
}

void CMotion::InverseDirect(int sides, Path* path) {
    if (!path) return;
    // Either side of an axis flips it, and both together flip it just once. With only the top flag
    // (0.6, 0.8) becomes (0.6, -0.8).
    CFPoint const mirror(sides & (LRTB_LEFT | LRTB_RIGHT) ? -1 : 1, sides & (LRTB_TOP | LRTB_BOTTOM) ? -1 : 1);
    for (auto& [time, direct] : *path) direct *= mirror;
}

float CMotion::MotionTime(CFPoint from, CFPoint to, CFPoint velocity, CFPoint acc) {
    if (acc.IsClear()) return velocity.IsClear() ? 0 : from.Length(to) / velocity.Length();
    for (Axis const& axis : {kAxisX, kAxisY}) {
        float a = 0;
        float b = 0;
        // Solves acc / 2 * t² + velocity * t + (from - to) = 0 for one axis, and y is tried only
        // if x gives no answer. From 0 to 100, from rest with an acceleration of 50, the roots are
        // -2 and 2, and the result is 2.
        if (axis.Of(acc) == 0 || !Equation(a, b, axis.Of(acc) / 2, axis.Of(velocity), axis.Of(from - to))) continue;
        float const earlier = std::min(a, b);
        float const later = std::max(a, b);
        return earlier > 0 || later <= 0 ? earlier : later;
    }
    return 0;
}
