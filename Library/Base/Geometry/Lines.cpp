/*
 * Finds where lines and segments cross, averages points and walks along straight or curved paths.
 * Each path function only supplies the formula for the point at fraction t; `StepAlong` advances
 * the caller's clock and decides when the segment has run out.
 */
#include "Library/Base/Geometry/Lines.h"

#include <algorithm>

#include "Library/Base/Geometry/Equation.h"

namespace {

float Slope(CFPoint a, CFPoint b) { return a.x == b.x ? 0 : (b.y - a.y) / (b.x - a.x); }

template <class PointAt>
CFPoint StepAlong(float& elapsed, float duration, float step, PointAt pointAt) {
    // The call that finds the time used up adds no step. With duration 1 and step 0.4 the
    // fractions are 0, 0.4 and 0.8; the fourth call leaves about 0.2.
    if (elapsed >= duration) {
        elapsed -= duration;
        return {};
    }
    float const t = elapsed / duration;
    elapsed += step;
    return pointAt(t);
}

}  // namespace

CFPoint CLine::GetLineMax() const { return {std::max(m_ptStart.x, m_ptEnd.x), std::max(m_ptStart.y, m_ptEnd.y)}; }

CFPoint CLine::GetLineMin() const { return {std::min(m_ptStart.x, m_ptEnd.x), std::min(m_ptStart.y, m_ptEnd.y)}; }

CFPoint IntersectionPoint(CFPoint a, CFPoint b, CFPoint c, CFPoint d) {
    float const first = Slope(a, b);
    float const second = Slope(c, d);
    return SolveEquation(first, b.y - b.x * first, second, d.y - d.x * second);
}

bool IntersectionPoint(CFPoint a, CFPoint b, CFPoint c, CFPoint d, CFPoint& onFirst, CFPoint& onSecond) {
    double const crossing = CrossPoint(b - a, d - c);
    double const alongFirst = CrossPoint(d - c, a - c);
    double const alongSecond = CrossPoint(b - a, a - c);
    if (crossing == 0 || (alongFirst == 0 && alongSecond == 0)) return false;

    // Each is a fraction of its own segment, so 0 to 1 lies on it, ends included. For (0, 0) to
    // (4, 0) and (1, -1) to (1, 1) they are 0.25 and 0.5.
    double const t = alongFirst / crossing;
    double const u = alongSecond / crossing;
    if (t < 0 || t > 1 || u < 0 || u > 1) return false;
    onFirst = {a.x + t * (b.x - a.x), a.y + t * (b.y - a.y)};
    onSecond = {c.x + u * (d.x - c.x), c.y + u * (d.y - c.y)};
    return true;
}

CFPoint CenterPoint(CFPoint a, CFPoint b) { return (a + b) / 2; }

CFPoint Centroid(CFPoint a, CFPoint b, CFPoint c) { return (a + b + c) / 3; }

CFPoint CenterOrGravity(CFPoint a, CFPoint b, CFPoint c) {
    return IntersectionPoint(c, CenterPoint(a, b), a, CenterPoint(b, c));
}

CFPoint LinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b) {
    return StepAlong(elapsed, duration, step, [&](float t) { return a + (b - a) * t; });
}

CFPoint CatLinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b, CFPoint c, CFPoint d) {
    return StepAlong(elapsed, duration, step, [&](float t) {
        float const t2 = t * t;
        float const t3 = t2 * t;
        // The weights add up to 2, hence the halving. At t = 0 only `b` counts, at t = 1 only `c`.
        return (a * (-t3 + 2 * t2 - t) + b * (3 * t3 - 5 * t2 + 2) + c * (-3 * t3 + 4 * t2 + t) + d * (t3 - t2)) / 2;
    });
}

CFPoint B_SPLinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b, CFPoint c, CFPoint d) {
    return StepAlong(elapsed, duration, step, [&](float t) {
        float const t2 = t * t;
        float const t3 = t2 * t;
        // The weights add up to 6. At t = 0 they are 1, 4, 1 and 0, so `b` pulls hardest.
        return (a * (-t3 + 3 * t2 - 3 * t + 1) + b * (3 * t3 - 6 * t2 + 4) + c * (-3 * t3 + 3 * t2 + 3 * t + 1) +
                d * t3) /
               6;
    });
}
