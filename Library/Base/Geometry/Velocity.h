#pragma once

#include "Library/Base/Geometry/FPoint.h"

/// The relation of velocity, distance and time. `Scalar` measures time, `Value` distances and velocities: a number or
/// a point. A divisor of 0 gives 0.
template <class Scalar, class Value>
class CTVelocity {
public:
    static Value VelocityDT(Value distance, Scalar time) { return time == 0 ? Value() : distance / time; }
    static Value VelocityDDTT(Value from, Value to, Scalar fromTime, Scalar toTime) {
        return VelocityDT(to - from, toTime - fromTime);
    }
    static Scalar TimeVDLength(Scalar velocity, Scalar distance) { return velocity == 0 ? 0 : distance / velocity; }
};

/// A velocity (the point itself) with its friction and gravity.
struct tagVelocity : CFPoint {
    float m_fFriction = 0;
    CFPoint m_cGravity;

    CFPoint& Velocity() { return *this; }
    CFPoint const& Velocity() const { return *this; }
    float& Friction() { return m_fFriction; }
    float Friction() const { return m_fFriction; }
    CFPoint& Gravity() { return m_cGravity; }
    CFPoint const& Gravity() const { return m_cGravity; }

    /// Keeps the gravity.
    void ClearVelocity();
};

/// A range for each part of a tagVelocity, which itself holds the values last drawn.
class CRangeVelocity : public tagVelocity {
public:
    static constexpr float kNoAngle = -1;

    CFPoint m_cVelX;  ///< In the Direct and Angle forms the range of the speed.
    CFPoint m_cVelY;  ///< In the Direct forms the direction, in the Angle forms a range of degrees.
    CFPoint m_cGraX;
    CFPoint m_cGraY;
    CFPoint m_cRangeFriction;
    float m_fVRate = 1;         ///< Multiplies drawn velocities.
    float m_fGRate = 1;         ///< Multiplies drawn gravities.
    CFPoint m_cVelMaxMin;       ///< The least and the greatest speed for MakeVelMaxMin; 0 is no limit.
    float m_fAngle = kNoAngle;  ///< The degrees that an Angle form chose last.

    /// Resets the two rates and the angle.
    void InitRangeFactor();
    void FreeRangeFactor() {}
    /// Resets everything but the tagVelocity.
    void ClearRangeFactor();

    // Each sets the range, and that part of the tagVelocity to `min`.
    void SetVelX(float min, float max);
    void SetVelY(float min, float max);
    void SetGraX(float min, float max);
    void SetGraY(float min, float max);
    void SetFriction(float min, float max);

    void SetVRate(float rate) { m_fVRate = rate; }
    void SetGRate(float rate) { m_fGRate = rate; }
    void SetVelMaxMin(float minSpeed, float maxSpeed) { m_cVelMaxMin = {minSpeed, maxSpeed}; }
    CRangeVelocity& Velocitys() { return *this; }

    // Each form chooses velocity, friction, gravity x and gravity y in this order, at random or at the rate `t` of
    // their ranges, and returns a copy of them. The Sign forms then give the velocity the signs of `dir`, where they
    // aren't 0.

    tagVelocity RandomVelocity();
    tagVelocity RateVelocity(float t);
    tagVelocity RandomVelocitySign(CFPoint dir);
    tagVelocity RateVelocitySign(float t, CFPoint dir);
    tagVelocity RandomVelocityDirect();
    tagVelocity RateVelocityDirect(float t);
    tagVelocity RandomVelocityAngle();
    /// Only the angle is rated: the speed is random here too.
    tagVelocity RateVelocityAngle(float t);
    tagVelocity RandomVelocityAngleSign(CFPoint dir);
    tagVelocity RateVelocityAngleSign(float t, CFPoint dir);

    /// Holds the speed within its limits, keeping the direction. A velocity of 0 stays.
    void MakeVelMaxMin();
};
