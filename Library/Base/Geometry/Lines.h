#pragma once

#include "Library/Base/Geometry/FPoint.h"

/// The segment between two points.
class CLine {
public:
    CFPoint m_ptStart;
    CFPoint m_ptEnd;

    // The corners of the rectangle around it.
    CFPoint GetLineMax() const;
    CFPoint GetLineMin() const;
};

/// Where the infinite lines ab and cd cross; (0, 0) when they are parallel. An upright line counts as the level one
/// through its second point.
CFPoint IntersectionPoint(CFPoint a, CFPoint b, CFPoint c, CFPoint d);
/// Where the segments ab and cd cross, as a point of each. False when they don't, are parallel, or both start there.
bool IntersectionPoint(CFPoint a, CFPoint b, CFPoint c, CFPoint d, CFPoint& onFirst, CFPoint& onSecond);

CFPoint CenterPoint(CFPoint a, CFPoint b);
CFPoint Centroid(CFPoint a, CFPoint b, CFPoint c);
/// The same as the crossing of two medians, with the rules of `IntersectionPoint`.
CFPoint CenterOrGravity(CFPoint a, CFPoint b, CFPoint c);

// Paths that are walked step by step. `elapsed` is the caller's clock within the segment, which gets `step` added; the
// result is the place before that. Once it has run out, the result is (0, 0) and the rest of the time is left over for
// the next segment. `duration` must be above 0.

/// Straight from `a` to `b`.
CFPoint LinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b);
/// A Catmull-Rom spline from `b` to `c`.
CFPoint CatLinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b, CFPoint c, CFPoint d);
/// A cubic B-spline, which passes by its points.
CFPoint B_SPLinePos(float& elapsed, float duration, float step, CFPoint a, CFPoint b, CFPoint c, CFPoint d);
