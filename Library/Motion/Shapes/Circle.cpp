/*
 * Computes where a point under constant acceleration will be, and moves it there. The acceleration
 * is the absolute part plus friction along the direction of travel, and is worked out anew
 * whenever the velocity or either part is set. Between such changes it stays fixed, so the
 * direction of friction is that of the start of a step.
 */
#include "Library/Motion/Shapes/Circle.h"

#include "Library/Base/LRTB.h"

eDirectState DirectState(CFPoint point, CFPoint origin) {
    int state = 0;
    if (point.x > origin.x) state |= LRTB_RIGHT;
    if (point.x < origin.x) state |= LRTB_LEFT;
    if (point.y > origin.y) state |= LRTB_TOP;
    if (point.y < origin.y) state |= LRTB_BOTTOM;
    return state;
}

void CMMotion::SetVelocity(CFPoint velocity) {
    m_ptVelocity = velocity;
    // With velocity (3, 4) and friction -10 the direction is (0.6, 0.8), which adds (-6, -8) to
    // the acceleration.
    m_ptDirect = velocity.GetNormalize();
    SetAccelerate();
}

void CMMotion::SetAccelerate() { m_ptAcc = m_ptAbsoluteAcc + m_ptDirect * m_fFriction; }

void CMMotion::SetAccelerate(CFPoint absolute, float friction) {
    m_ptAbsoluteAcc = absolute;
    m_fFriction = friction;
    SetAccelerate();
}

void CMMotion::SetMMotion(CFPoint pos, CFPoint velocity, CFPoint absolute, float friction) {
    Type(CIRCLETYPE_MOVING);
    m_ptPos = pos;
    m_ptAbsoluteAcc = absolute;
    m_fFriction = friction;
    // Comes last because it derives the acceleration from the two parts set above.
    SetVelocity(velocity);
}

void CMMotion::SetMMotion(CMMotion* other) {
    if (!other) return;
    SetMMotion(other->m_ptPos, other->m_ptVelocity, other->m_ptAbsoluteAcc, other->m_fFriction);
    // Must follow the call above, which has just marked this one as moving.
    SetType(other->GetType());
}

CFPoint CMMotion::SetMMotionTime(float t) {
    // The position needs the old velocity and acceleration, which the next line replaces.
    m_ptPos = GetMMotionTimePos(t);
    SetVelocity(VelocityIn(t));
    return m_ptPos;
}

bool CMMotion::SetMMotionTime(float t, CFPoint* pos, CFPoint* velocity) const {
    if (!pos || !velocity) return false;
    *pos = GetMMotionTimePos(t);
    *velocity = VelocityIn(t);
    return true;
}

bool CMMotion::CurMMotionTime(float t, CMMotion* out) const {
    if (!out) return false;
    CFPoint const velocity = VelocityIn(t);  // `out` may be this one.
    out->m_ptPos = GetMMotionTimePos(t);
    out->SetAccelerate(m_ptAbsoluteAcc, m_fFriction);
    out->SetVelocity(velocity);
    return true;
}

int CMMotion::IsPosMMotionTime(float t, CFPoint from) const {
    // Compares only now and then, not the way between. From 10 away, heading straight for the
    // point at 25 per unit, it is 15 away after one unit: the answer is 1, although it passed
    // through.
    return Compare(GetMMotionTimePos(t).Length(from), m_ptPos.Length(from));
}

int CMMotion::IsPosMMotionTime(float t, CMMotion* other) const {
    return other ? IsPosMMotionTime(t, other->m_ptPos) : 0;
}

int CMMotion::IsLineMMotionTime(float t, CFPoint a, CFPoint b) const {
    return Compare(GetMMotionTimePos(t).PointParallel(a, b).Length(), m_ptPos.PointParallel(a, b).Length());
}

void CCircle::GetCircle(CCircle* out) {
    if (!out) return;
    out->SetMMotion(this);
    out->m_fRadius = m_fRadius;
}
