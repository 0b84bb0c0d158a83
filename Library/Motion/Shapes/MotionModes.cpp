// The ways in which a CMotion steps.
#include <cmath>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Motion/Shapes/Motion.h"

namespace {

/// A shape this near to where it should be stays, or it would tremble about the place.
constexpr float kCloseEnough = 1;

}  // namespace

// Runs a mode whose steps differ only in where `move` places the shape; Step decides through the
// timer whether there is a step at all, and the velocity is carried on after the move. The end of
// a timed move calls `move` once more and then brings the shape to rest. Being a template defined
// here, it cannot be instantiated from another source file.
template <class Move>
int CMotion::StepInMode(double dt, Move move) {
    return Step(dt, m_nTouch, move, [this] { CarryVelocity(); });
}

/// Where the shape gets at its own speed when it goes along `direct` instead of its velocity.
CFPoint CMotion::StepTowards(float t, CFPoint direct) const {
    // The velocity lends only its length, while the acceleration keeps its own direction. With
    // velocity (3, 4), `direct` (1, 0), no acceleration and t = 0.5 the shape goes 2.5 to the
    // right. A `direct` longer than 1 speeds the step up, which MotionRotate uses.
    return Pos() + direct * m_ptVelocity.Length() * t + m_ptAcc * (t * t / 2);
}

int CMotion::UpdateMotion(double dt) { return tagMotion::UpdateMotion(dt, m_nTouch); }

// Homing

int CMotion::UpdateDirect(double dt, CFPoint target, float addPace, float range, bool turn) {
    // StepWithoutEnd keeps the end of a timed move from stopping the homing: that update makes no
    // step, and the velocity stays for the next one.
    return StepWithoutEnd(dt, m_nTouch, [&] {
        CFPoint direct;
        bool const inRange = IsDirect(direct, target, range);
        Area(inRange ? MotionDirect(m_fStepTime, direct, turn) : Motion(m_fStepTime));
        CarryVelocity(inRange ? addPace : 0);
    });
}

bool CMotion::IsDirect(CFPoint& direct, CFPoint target, float range) const {
    direct = target - Pos();
    // A range of 0 sets no limit, and a target exactly at the range still counts. On false
    // `direct` is left as the plain difference, so callers must not use it as a direction.
    if (range != 0 && range < direct.Length()) return false;
    direct.Normalize();
    return true;
}

CFPoint CMotion::MotionDirect(float t, CFPoint direct, bool turn) {
    if (direct.IsClear()) return Motion(t);
    // Turning changes the heading and keeps the speed. Without it the shape still moves along
    // `direct` in this step, but its velocity points where it did.
    if (turn) m_ptVelocity = direct * m_ptVelocity.Length();
    return StepTowards(t, direct);
}

CFPoint CMotion::MotionDirect(float t, CFPoint target, float range, bool turn) {
    if (!IsVelocity()) return Pos();
    CFPoint direct;
    return IsDirect(direct, target, range) ? MotionDirect(t, direct, turn) : Motion(t);
}

// Keeping a distance

int CMotion::UpdateDistance(double dt, CFPoint target, CFPoint distance) {
    return StepWithoutEnd(dt, m_nTouch, [&] {
        // A fixed shape jumps to its place instead of travelling, and its velocity is not carried
        // on. It still needs a velocity other than zero, or StepWithoutEnd does not get here.
        if (IsFixedPos()) return Area(Distance(target, distance));
        CFPoint direct, goal;
        if (!IsDistance(direct, goal, target, distance)) return;
        Area(MotionDistance(m_fStepTime, direct, goal));
        CarryVelocity();
    });
}

bool CMotion::IsDistance(CFPoint& direct, CFPoint& goal, CFPoint target, CFPoint distance) const {
    goal = IsDistance() ? Distance(target, distance) : Pos();
    direct = PointByAxis([&](Axis const& axis) -> float {
        if (IsDistance()) {
            float const way = axis.Of(goal) - axis.Of(Pos());
            return std::fabs(way) < kCloseEnough ? 0 : way;
        }
        float const wanted = axis.Of(distance);
        float const toTarget = axis.Of(target) - axis.Of(Pos());
        // A wanted distance of 0 leaves this axis out, and so does being within kCloseEnough of
        // the distance.
        if (wanted == 0 || std::fabs(wanted - std::fabs(toTarget)) < kCloseEnough) return 0;
        float const way = wanted < std::fabs(toTarget) ? toTarget : -toTarget;
        if (way != 0) goal.*axis.coordinate = axis.Of(target) + (way > 0 ? wanted : -wanted);
        return way;
    });
    return !direct.Normalize().IsClear();
}

CFPoint CMotion::MotionDistance(float t, CFPoint direct, CFPoint goal) const {
    if (direct.IsClear()) return goal;
    CFPoint const next = StepTowards(t, direct);
    // A negative product means that the step has passed the goal on that axis, so the goal is
    // taken there. With direction 1, goal 70 and next 72 it is 1 * (70 - 72) = -2, and the shape
    // lands on 70.
    CFPoint const stillAhead = direct * (goal - next);
    return PointByAxis([&](Axis const& axis) { return axis.Of(axis.Of(stillAhead) < 0 ? goal : next); });
}

CFPoint CMotion::Distance(CFPoint target, CFPoint distance) const {
    return PointByAxis([&](Axis const& axis) {
        float const own = axis.Of(Pos());
        float const other = axis.Of(target);
        float const wanted = axis.Of(distance);
        // An axis without a wanted distance keeps its coordinate. Otherwise front and back fix the
        // side of the target, and without them the shape stays on the side where it is: for a
        // target at 100 and a distance of 30, a shape at 0 gets 70 and one at 150 gets 130.
        if (wanted == 0) return own;
        if (IsFront()) return other - wanted;
        if (IsBack() || other < own) return other + wanted;
        return other > own ? other - wanted : own;
    });
}

// Closing on a line

int CMotion::UpdatePerpendicular(double dt, CFPoint direct, CFPoint point) {
    return StepInMode(dt, [&] { Area(MotionPerpendicular(m_fStepTime, direct, point)); });
}

CFPoint CMotion::MotionPerpendicular(float t, CFPoint direct, CFPoint point) const {
    // Without a direction there is no line to close on, so the shape flies on as usual.
    if (direct.IsClear()) return Motion(t);
    CFPoint const toLine = -Pos().Perpendicular(point, direct).GetNormalize();
    return ((Pos() - point) * toLine).Length() <= kCloseEnough ? Pos() : StepTowards(t, toLine);
}

// Circling

int CMotion::UpdateRotate(double dt, CFPoint center, float radius, bool side) {
    return StepInMode(dt, [&] { Area(MotionRotate(m_fStepTime, center, radius, side)); });
}

CFPoint CMotion::MotionRotate(float t, CFPoint center, float radius, bool side) const {
    if (radius == 0) return Motion(t);
    constexpr float kSpeedFactor = 2;
    CFPoint const tangent = CFPoint().SetDimensionAxisDegree(kSpeedFactor, center.AngleDeg(Pos()) + (side ? 90 : 270));
    // The step along the tangent leaves the circle, so its end is drawn back to `radius` from the
    // centre. A shape that starts off the circle is therefore on it after one step.
    return center + (StepTowards(t, tangent) - center).GetNormalize() * radius;
}

// Bouncing and stopping

int CMotion::UpdateAuto(double dt, CFRect area, CFPoint margin) {
    // Shared by the two lambdas: `move` notes the touched edges and `turnInwards` reads them,
    // which relies on Step calling them in that order.
    int touched = 0;
    auto const move = [&] {
        Area(Motion(m_fStepTime));
        touched = AreaLimitIn(area, margin);
    };
    auto const turnInwards = [&] {
        CFPoint velocity = Velocity(m_fStepTime);
        CFPoint const outwards = CFPoint().EdgeDirect(touched);
        // Only the sign is set, so a shape that already heads inwards is not turned out again. At
        // the right edge a speed of 30 becomes -30, and -30 stays.
        if (outwards.x != 0) velocity.x = std::copysign(velocity.x, -outwards.x);
        if (outwards.y != 0) velocity.y = std::copysign(velocity.y, -outwards.y);
        SetVelocity(velocity, 0);
    };
    return Step(dt, m_nTouch, move, turnInwards);
}

int CMotion::UpdateLimit(double dt, CFPoint otherPos, CFPoint gap) {
    // AreaLimitOut gets the place the step would reach and puts the shape there or short of it. It
    // leaves the velocity alone, so being held back does not by itself stop the shape.
    return StepInMode(dt, [&] { AreaLimitOut(Motion(m_fStepTime), otherPos, gap); });
}

int CMotion::UpdateLimit(double dt, CFRect other, CFPoint otherPos, CFPoint gap) {
    return StepInMode(dt, [&] { AreaLimitOut(Motion(m_fStepTime), other, otherPos, gap); });
}
