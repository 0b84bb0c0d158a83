#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"

/// How the tests of `CClash` answer a circle: its Type byte.
enum CIRCLETYPE : int { CIRCLETYPE_FIXED = 1, CIRCLETYPE_MOVING = 2 };

/// LRTB sides, but with top for a LARGER y and bottom for a smaller one.
using eDirectState = int;

/// The side of `origin` on which `point` lies; 0 on it.
eDirectState DirectState(CFPoint point, CFPoint origin);

/// A point under constant acceleration, whose place is known for any time. Velocities and accelerations are per unit of
/// that time.
class CMMotion : public CBase {
public:
    CFPoint& GetPos() { return m_ptPos; }
    CFPoint& GetVelocity() { return m_ptVelocity; }
    /// As of the last change of velocity.
    CFPoint& GetAccelerate() { return m_ptAcc; }
    /// The part of it that doesn't depend on the direction.
    CFPoint& GetAccelerateAbsolute() { return m_ptAbsoluteAcc; }
    /// The part along the direction of travel; a negative one brakes.
    float& GetFriction() { return m_fFriction; }

    void SetPos(CFPoint pos) { m_ptPos = pos; }
    void SetVelocity(CFPoint velocity);
    void SetAccelerate();
    void SetAccelerate(CFPoint absolute, float friction);
    /// Also makes it a moving one.
    void SetMMotion(CFPoint pos, CFPoint velocity, CFPoint absolute, float friction);
    /// Becomes like another, with its type word. Null changes nothing.
    void SetMMotion(CMMotion* other);

    CFPoint GetMMotionTimePos(float t) const { return m_ptPos + m_ptVelocity * t + m_ptAcc * (t * 0.5f * t); }
    /// Moves on by `t`, and returns the new position.
    CFPoint SetMMotionTime(float t);
    // These leave it where it is. False for null.
    /// Gives the place and the velocity in `t`.
    bool SetMMotionTime(float t, CFPoint* pos, CFPoint* velocity) const;
    /// Makes `out` this point moved on by `t`.
    bool CurMMotionTime(float t, CMMotion* out) const;

    // Whether it will be farther away in `t` (1), nearer (-1), or as far as now (0).

    int IsPosMMotionTime(float t, CFPoint from) const;
    /// From where the other is now; 0 for null.
    int IsPosMMotionTime(float t, CMMotion* other) const;
    /// From the infinite line through two points.
    int IsLineMMotionTime(float t, CFPoint a, CFPoint b) const;

    // How the tests of `CClash` set a result.

    virtual void SetClashVelocity(CFPoint velocity) { SetVelocity(velocity); }
    virtual void SetClashMotion(CFPoint pos, CFPoint velocity, CFPoint absolute, float friction) {
        SetMMotion(pos, velocity, absolute, friction);
    }

private:
    CFPoint VelocityIn(float t) const { return m_ptVelocity + m_ptAcc * t; }

    CFPoint m_ptPos;
    CFPoint m_ptVelocity;
    CFPoint m_ptAcc;
    CFPoint m_ptAbsoluteAcc;
    CFPoint m_ptDirect;
    float m_fFriction = 0;
};

/// A point with a radius, which remembers on which side of something it was hit last.
class CCircle : public CMMotion {
public:
    float GetRadius() const { return m_fRadius; }
    void SetRadius(float radius) { m_fRadius = radius; }

    eDirectState GetClashState() const { return m_nClashState; }
    void SetClashState(CCircle* other) { m_nClashState = other ? DirectState(GetPos(), other->GetPos()) : 0; }
    void SetClashState(CFPoint origin) { m_nClashState = DirectState(GetPos(), origin); }
    void SetClashState(eDirectState state) { m_nClashState = state; }

    /// Makes `out` like this one, but for the clash state. Null does nothing.
    void GetCircle(CCircle* out);

private:
    float m_fRadius = 0;
    eDirectState m_nClashState = 0;
};

/// 1, -1 or 0 as `a` is greater than `b`, smaller or equal.
constexpr int Compare(float a, float b) { return (a > b) - (a < b); }
