/*
 * Keeps the circle's position, radius and bounding square in step; the position comes first, as
 * the square is computed from it.
 */
#include "Library/Motion/Shapes/MotionArc.h"

void CMotionArc::SetArc(CFPoint center, float radius) {
    SetPos(center);
    SetRadius(radius);
}

void CMotionArc::SetRadius(float radius) {
    m_fRadius = radius;
    m_rtArea = {x - radius, y - radius, x + radius, y + radius};
}

CFPoint CMotionArc::EdgePos(int flags) const { return m_rtArea.EdgePoint(flags, 1.0f, false); }
