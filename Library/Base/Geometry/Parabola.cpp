/*
 * Works out the flight of a thrown body and answers where it is, how fast it moves and when it
 * reaches a height. The setters start either from speed and angle or from the wanted time, width
 * and height, and both finish with the same set of fields. The order is fixed: the velocity yields
 * the sign, then the time to the top follows, and last the corrected vertical velocity that uses
 * both. Positions and height searches share one formula, fed with either the true or the corrected
 * vertical velocity.
 */
#include "Library/Base/Geometry/Parabola.h"

#include <cmath>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Equation.h"

void CParabolaEquation::SetParaBolaInfo(CFPoint start, float speed, float angle, float sideAcc, float gravity) {
    m_ptStart = start;
    m_fSpeed = speed;
    m_fAngle = angle;
    m_fSideAcc = sideAcc;
    m_fGravity = gravity;
    CalcVXY();
    CalcMaxTime();
}

void CParabolaEquation::SetParaBolaInfo(float speed, float angle, float sideAcc, float gravity) {
    SetParaBolaInfo(CFPoint(), speed, angle, sideAcc, gravity);
}

// Solves the flight backwards. Time 20, width 100 and height 50 give a top time of 10, velocity
// (5, 10) and gravity 1; at t = 10 the height is 100 − 50 = 50. The width holds for a `sideAcc` of
// 0, as side acceleration adds to x afterwards.
void CParabolaEquation::SetParaBolaInfo_Time(CFPoint start, float time, float width, float height, float sideAcc) {
    m_ptStart = start;
    m_fTopTime = time / 2;
    m_ptVelocity = {width / 2 / m_fTopTime, 2 * height / m_fTopTime};
    m_fSideAcc = sideAcc;
    NoteSign();
    m_fGravity = std::fabs(m_ptVelocity.y / m_fTopTime);
    m_fAngle = m_ptVelocity.AngleDeg();
    // Divides by the sine of the angle, so a height of 0 has no speed here.
    m_fSpeed = m_ptVelocity.y / std::sin(m_fAngle * kDegreeToRadian);
    CorrectVY();
}

void CParabolaEquation::CalcVXY() {
    float const radians = m_fAngle * kDegreeToRadian;
    m_ptVelocity = {m_fSpeed * std::cos(radians), m_fSpeed * std::sin(radians)};
    NoteSign();
}

void CParabolaEquation::CalcMaxTime() {
    m_fTopTime = std::fabs(m_ptVelocity.y / m_fGravity);
    CorrectVY();
}

int CParabolaEquation::Steps() const { return 2 * RoundToInt(m_fTopTime); }

// A top time of 9.6 with gravity 1 gives velocity 10 and 20 steps, and 10 · 20 − 20² / 2 is
// exactly 0.
void CParabolaEquation::CorrectVY() { m_fCorrectVY = m_nSign * RoundToInt(m_fTopTime) * m_fGravity; }

CFPoint CParabolaEquation::Offset(float t, float verticalVelocity) const {
    return {m_ptVelocity.x * t + m_fSideAcc * t * t / 2, verticalVelocity * t - m_nSign * (t * t * m_fGravity) / 2};
}

CFPoint CParabolaEquation::CurTimeVXY(float t) const {
    return m_ptVelocity + CFPoint(m_fSideAcc * t, -m_nSign * m_fGravity * t);
}

CFPoint CParabolaEquation::CurTimeVXYTheta(float t, float& theta) const {
    CFPoint const velocity = CurTimeVXY(t);
    theta = std::atan2(std::fabs(velocity.y), velocity.x);
    return velocity;
}

void CParabolaEquation::CalcCorrectTimePos(CTVector<CFPoint>* list) const {
    if (!list) return;
    list->DelVector();
    for (int step = 0; step <= Steps(); ++step) list->AddVector(CalcCorrectTimePos(step));
}

void CParabolaEquation::CalcCorrectTimeDiffPos(CTVector<CFPoint>* list) const {
    if (!list) return;
    list->DelVector();
    CFPoint previous;
    for (int step = 0; step <= Steps(); ++step) {
        CFPoint const offset = CalcCorrectTimeDiffPos(step);
        list->AddVector(offset - previous);
        previous = offset;
    }
}

bool CParabolaEquation::FindTime(float& first, float& second, float dy, float verticalVelocity) const {
    // Rearranges dy = v·t − g·t² / 2 into a quadratic in t. With v = 10, g = 1 and dy = 32 its
    // roots are 4 and 16.
    return Equation(first, second, m_nSign * m_fGravity / 2, -verticalVelocity, dy);
}
