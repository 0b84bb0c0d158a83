#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/Vector.h"

/// The flight of something thrown: it rises or falls from its start, and comes back to that height after twice the time
/// to the top.
///
/// Gravity always works against the throw, on whichever side it points, and must not be 0. Angles are degrees, from the
/// x axis towards the y axis. The Correct forms count whole steps: there the top lies at the nearest whole step, so
/// that the flight ends exactly at the height of its start.
class CParabolaEquation {
public:
    CFPoint m_ptStart;
    float m_fSpeed = 0;
    float m_fAngle = 0;
    float m_fSideAcc = 0;  ///< Along x.
    float m_fGravity = 0;
    // These follow from the others: after a change call `CalcVXY` and `CalcMaxTime`.
    float m_fTopTime = 0;
    CFPoint m_ptVelocity;
    int m_nSign = 1;  ///< That of the vertical velocity.
    float m_fCorrectVY = 0;

    void SetParaBolaInfo(CFPoint start, float speed, float angle, float sideAcc, float gravity);
    void SetParaBolaInfo(float speed, float angle, float sideAcc, float gravity);
    /// The flight that comes `width` far and `height` high in `time`. Neither time nor height may be 0.
    void SetParaBolaInfo_Time(CFPoint start, float time, float width, float height, float sideAcc);
    void CalcVXY();
    void CalcMaxTime();

    CFPoint CurTimeVXY(float t) const;
    /// Also gives the angle from the x axis in radians, which is never negative.
    CFPoint CurTimeVXYTheta(float t, float& theta) const;
    CFPoint CalcTimePos(float t) const { return CalcTimePos(t, m_ptStart); }
    CFPoint CalcTimePos(float t, CFPoint start) const { return start + Offset(t, m_ptVelocity.y); }

    CFPoint CalcCorrectTimePos(int step) const { return CalcCorrectTimePos(step, m_ptStart); }
    CFPoint CalcCorrectTimePos(int step, CFPoint start) const { return start + CalcCorrectTimeDiffPos(step); }
    /// From the start.
    CFPoint CalcCorrectTimeDiffPos(int step) const { return Offset(step, m_fCorrectVY); }
    /// Replaces the list, unless it is null, by the places of all steps.
    void CalcCorrectTimePos(CTVector<CFPoint>* list) const;
    /// The same with the moves from step to step; the first is (0, 0).
    void CalcCorrectTimeDiffPos(CTVector<CFPoint>* list) const;

    // The times at which it is `dy` off the height of its start; false when it never is.
    bool FindYPosTime(float& first, float& second, float dy) const {
        return FindTime(first, second, dy, m_ptVelocity.y);
    }
    bool FindYPosCorrectTime(float& first, float& second, float dy) const {
        return FindTime(first, second, dy, m_fCorrectVY);
    }

private:
    CFPoint Offset(float t, float verticalVelocity) const;
    bool FindTime(float& first, float& second, float dy, float verticalVelocity) const;
    /// The last whole step.
    int Steps() const;
    void CorrectVY();
    void NoteSign() { m_nSign = m_ptVelocity.y < 0 ? -1 : 1; }
};
