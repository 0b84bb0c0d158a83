// The point, segment and line tests of tagVector2, tagVector3 and CFRect.

#include <algorithm>
#include <cmath>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatMatrix.h"
#include "Library/Base/Geometry/FloatVector.h"

namespace {

// Compares the dot product with the squared length, so no root or division is needed. For a = (0,
// 0), b = (4, 0), p = (5, 3) it is 20 against 16, which is beyond. Both ends count as on the
// segment, and if a equals b every p does.
template <class Vector>
int ProjectionOn(Vector a, Vector b, Vector p) {
    Vector const segment = b - a;
    float const along = (p - a) & segment;
    if (along < 0) return tagVector2::BEFORE_SEGMENT;
    return along > (segment & segment) ? tagVector2::BEYOND_SEGMENT : tagVector2::ON_SEGMENT;
}

// Says nothing about how far p lies from the line; only for a p known to be on the line does it
// mean that p is on the segment.
template <class Vector>
bool ProjectsOn(Vector a, Vector b, Vector p) {
    return ProjectionOn(a, b, p) == tagVector2::ON_SEGMENT;
}

// Takes a and b in either order and includes both.
bool IsBetween(float value, float a, float b) { return std::min(a, b) <= value && value <= std::max(a, b); }

/// The side of each end of two segments, seen from the other segment.
template <class Number>
struct Sides {
    Number b1, b2, a1, a2;

    /// Neither segment has both ends on one side of the other.
    bool Straddle() const { return b1 * b2 <= 0 && a1 * a2 <= 0; }
    // Leaves out every touch: an end that lies on the other line makes its product 0.
    bool StraddleStrictly() const { return b1 * b2 < 0 && a1 * a2 < 0; }
};

// Measures each end against the other segment, which is always passed first. `Number` sets the
// type in which the sides are kept and multiplied; with bool it merely collects four yes-or-no
// answers.
template <class Number, class Side>
Sides<Number> SidesBy(Side side, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    return {side(a1, a2, b1), side(a1, a2, b2), side(b1, b2, a1), side(b1, b2, a2)};
}

/// Where two lines cross, by Cramer's rule; false for parallel ones.
bool CrossLines(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    tagVector2 const a = a1 - a2;
    tagVector2 const b = b1 - b2;
    // For (0, 0)–(4, 4) and (0, 4)–(4, 0) the determinant has size 32 and the point comes out as
    // (2, 2). It is 0 also when both lie on one line or when a segment has no length, and then out
    // isn't written.
    float const determinant = a ^ b;
    if (determinant == 0) return false;
    out = (b * (a1 ^ a2) - a * (b1 ^ b2)) / determinant;

    // The box of a level or upright segment has no thickness, and the rounded point would miss it.
    if (a.x == 0) out.x = a1.x;
    if (a.y == 0) out.y = a1.y;
    if (b.x == 0) out.x = b1.x;
    if (b.y == 0) out.y = b1.y;
    return true;
}

/// The same as the solution of the system x·a − y·b = k1, x·c − y·d = k2.
bool SolveLines(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    // The equation is (x − x1) / dx = (y − y1) / dy with the unknowns moved to one side, so the
    // coefficients are reciprocals. The line from (0, 0) to (2, 1) becomes x · 0.5 − y · 1 = 0. A
    // difference of 0 makes an infinity, which is caught below.
    float const a = 1 / (a2.x - a1.x);
    float const b = 1 / (a2.y - a1.y);
    float const c = 1 / (b2.x - b1.x);
    float const d = 1 / (b2.y - b1.y);
    // A level or upright line has no equation of this form.
    if (std::isinf(a) || std::isinf(b) || std::isinf(c) || std::isinf(d)) return CrossLines(out, a1, a2, b1, b2);

    tagMatrix2 system(a, c, -b, -d);  // transposed, as Inverse transposes too
    if (!system.Inverse()) return false;
    tagMatrix2 solution;
    solution.Multi(system, tagMatrix2(a1.x * a - a1.y * b, 0, b1.x * c - b1.y * d, 0));
    // The solution stands in the first column; the second column of the right side was filled with
    // zeros only to make it a matrix.
    out = {solution.m[0][0], solution.m[1][0]};
    return true;
}

/// `CrossLine` for two segments of one line.
int OverlapEnds(tagVector3 a1, tagVector3 a2, tagVector3 b1, tagVector3 b2, tagVector3& p, tagVector3& q) {
    bool const hasB2 = ProjectsOn(a1, a2, b2);
    if (!hasB2 && !ProjectsOn(a1, a2, b1)) return tagVector3::ONE_LINE_APART;
    bool const hasA2 = ProjectsOn(b1, b2, a2);
    p = hasA2 ? a2 : a1;
    q = hasB2 ? b2 : b1;
    if (hasB2) return hasA2 ? tagVector3::OVERLAP_A2_B2 : tagVector3::OVERLAP_A1_B2;
    return hasA2 ? tagVector3::OVERLAP_A2_B1 : tagVector3::OVERLAP_A1_B1;
}

}  // namespace

// Twice the signed area of the triangle a, b, p: the sign tells the side of p, and 0 means that p
// is on the line or that a equals b.
float tagVector2::CrossPoints(tagVector2 a, tagVector2 b, tagVector2 p) { return (b - a) ^ (p - a); }

// The line equation written out for p, which equals twice the `Area` of a, b, p.
float tagVector2::LinesPos(tagVector2 a, tagVector2 b, tagVector2 p) {
    return (a.y - b.y) * p.x + (b.x - a.x) * p.y + a.x * b.y - b.x * a.y;
}

// Positive when a, b, c run from the x axis towards the y axis: (0, 0), (4, 0), (0, 3) give 6.
float tagVector2::Area(tagVector2 a, tagVector2 b, tagVector2 c) {
    return (a.x * b.y - a.y * b.x + b.x * c.y - b.y * c.x + c.x * a.y - c.y * a.x) / 2;
}

// Seen from p0, gives 1 when p2 is turned from p1 in the direction from y towards x, and −1 the
// other way, so its sign is opposite to that of `Area`. Points on one line are sorted further by
// where p2 lies along p0–p1: with p0 = (0, 0) and p1 = (2, 0), the point (3, 0) is beyond.
int tagVector2::DirectionToDir(tagVector2 p0, tagVector2 p1, tagVector2 p2) {
    tagVector2 const d1 = p1 - p0;
    tagVector2 const d2 = p2 - p0;
    if (d1.x * d2.y < d1.y * d2.x) return 1;
    if (d1.x * d2.y > d1.y * d2.x) return -1;
    if (d1.IsClear()) return ON_SEGMENT;
    if (d1.x * d2.x < 0 || d1.y * d2.y < 0) return BEFORE_SEGMENT;
    return (d1 & d1) >= (d2 & d2) ? ON_SEGMENT : BEYOND_SEGMENT;
}

int tagVector2::LinesIn(tagVector2 a, tagVector2 b, tagVector2 p) { return ProjectionOn(a, b, p); }

int tagVector2::LinesIn(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    // Each flag tells whether an end projects onto the other segment, so the answer has meaning
    // only for segments on one line. `IntersectionMatrix` checks that before it calls.
    auto const on = SidesBy<bool>(ProjectsOn<tagVector2>, a1, a2, b1, b2);
    if (!on.b1 && !on.b2 && !on.a2) return OVERLAP_NONE;
    if (!on.b1 && !on.b2 && !on.a1) return OVERLAP_A2_ONLY;
    if (on.b1 && on.b2 && on.a1 && !on.a2) return OVERLAP_B_AT_START;
    return OVERLAP_OTHER;
}

// This is a box test and needs a p already known to be on the line: for (0, 0)–(4, 4) it would
// also accept (1, 3).
bool tagVector2::OnSegment(tagVector2 a, tagVector2 b, tagVector2 p) {
    return IsBetween(p.x, a.x, b.x) && IsBetween(p.y, a.y, b.y);
}

// Compares only the boxes around the two segments, so true doesn't yet mean that they meet.
bool tagVector2::IsCrossLines(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    return !tagVector4::Around({a1, a2}).OutSideVec4(tagVector4::Around({b1, b2}));
}

// Touching counts as crossing. An end whose side is 0 is on the other line, and the box test then
// decides whether it is within the segment: (2, 0)–(2, 3) touches (0, 0)–(4, 0) with its first
// end. Overlapping segments of one line are found the same way.
bool tagVector2::SegmentCross(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    auto const side = SidesBy<float>(CrossPoints, a1, a2, b1, b2);
    if (side.StraddleStrictly()) return true;
    return (side.b1 == 0 && OnSegment(a1, a2, b1)) || (side.b2 == 0 && OnSegment(a1, a2, b2)) ||
           (side.a1 == 0 && OnSegment(b1, b2, a1)) || (side.a2 == 0 && OnSegment(b1, b2, a2));
}

bool tagVector2::IsSegmentCross(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    auto const side = SidesBy<float>(CrossPoints, a1, a2, b1, b2);
    if (side.StraddleStrictly()) return true;
    if (side.b1 == 0 && side.b2 == 0) return SegmentCross(a1, a2, b1, b2);
    if (side.b1 == 0) return IsBetween(b1.x, a1.x, a2.x);
    if (side.b2 == 0) return IsBetween(b2.x, a1.x, a2.x);
    if (side.a1 == 0) return IsBetween(a1.x, b1.x, b2.x);
    return side.a2 == 0 && IsBetween(a2.x, b1.x, b2.x);
}

// The box test is needed because segments on one line have four sides of 0 and would straddle even
// when they lie apart.
bool tagVector2::EvalIntersectLine(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    // In double, so that the product of two small values of one sign doesn't vanish.
    return IsCrossLines(a1, a2, b1, b2) && SidesBy<double>(CrossPoints, a1, a2, b1, b2).Straddle();
}

bool tagVector2::Intersection(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    return SidesBy<int>(DirectionToDir, a1, a2, b1, b2).Straddle();
}

bool tagVector2::IntersectionArea(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    return SidesBy<float>(Area, a1, a2, b1, b2).Straddle();
}

// When the lines cross outside the segments the result is false, yet out already holds that
// crossing. Parallel lines leave it untouched.
bool tagVector2::Intersection(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    return CrossLines(out, a1, a2, b1, b2) && OnSegment(a1, a2, out) && OnSegment(b1, b2, out);
}

int tagVector2::IntersectionMatrix(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2) {
    // Kept apart from out, which is written only when the segments really meet in one point.
    tagVector2 crossing;
    if (!SolveLines(crossing, a1, a2, b1, b2)) {
        // Both tests are needed when a segment has no length: every point is then on its line, and
        // only the other test can tell.
        bool const oneLine = CrossPoints(a1, a2, b1) == 0 && CrossPoints(b1, b2, a1) == 0;
        // The + 1 carries the codes of `LinesIn` over into this method's own return codes, so the
        // two sets of constants must stay in step.
        return oneLine ? LinesIn(a1, a2, b1, b2) + 1 : CROSSING_NONE;
    }
    if (!OnSegment(a1, a2, crossing) || !OnSegment(b1, b2, crossing)) return CROSSING_NONE;
    out = crossing;
    return CROSSING_POINT;
}

int tagVector3::LinesIn(tagVector3 a, tagVector3 b, tagVector3 p) { return ProjectionOn(a, b, p); }

// Outside the segment the nearest point is an end, so the projection decides which of the two is
// measured. Between the ends it is the perpendicular that counts.
float tagVector3::LinesLength(tagVector3 a, tagVector3 b, tagVector3 p) {
    int const projection = LinesIn(a, b, p);
    if (projection == tagVector2::BEFORE_SEGMENT) return p.Distance(a);
    if (projection == tagVector2::BEYOND_SEGMENT) return p.Distance(b);
    if (a.DistanceSquared(b) == 0) return 0;
    tagVector3 offset;
    offset.Perpendicular(a, b, p);
    return offset.Length();
}

// Projects the way between the two lines onto their common normal; any point of each line will do.
// Lines along x through (0, 0, 3) and along y through (5, 7, 0) are 3 apart. The sign depends on
// the order of the arguments, and parallel directions have no such normal.
float tagVector3::LineDistance(tagVector3 p1, tagVector3 d1, tagVector3 p2, tagVector3 d2) {
    return (d1 ^ d2).Unit() & (p1 - p2);
}

// The angle at a, between the directions to b and c.
float tagVector3::DotAngle(tagVector3 a, tagVector3 b, tagVector3 c) {
    return DotAngle((c - a).Unit(), (b - a).Unit());
}

// Both vectors must have length 1, as their dot product is taken for the cosine.
float tagVector3::DotAngle(tagVector3 u, tagVector3 v) { return AngleOfCosine(u & v); }

int tagVector3::CrossLine(tagVector3 a1, tagVector3 a2, tagVector3 b1, tagVector3 b2, tagVector3& p, tagVector3& q,
                          float tolerance) {
    tagVector3 const u = (a2 - a1).Unit();
    tagVector3 const v = (b2 - b1).Unit();
    tagVector3 const w = b1 - a1;
    float const cosine = u & v;
    // Nearly parallel lines have to leave here, because the denominator below approaches 0 for
    // them.
    if (std::abs(cosine) > kParallelCosine) {
        return (u ^ w).LengthSquared() >= tolerance ? PARALLEL_APART : OverlapEnds(a1, a2, b1, b2, p, q);
    }

    // The point of line b that is nearest a line along u through b1 − offset lies numerator ÷ denominator from b1.
    auto const numerator = [&](tagVector3 offset) { return (v & offset) - cosine * (u & offset); };
    float const denominator = cosine * cosine - 1;
    auto const inside = [&] { return ProjectsOn(a1, a2, p) && ProjectsOn(b1, b2, q); };

    tagVector3 const normal = u ^ v;
    float const gap = w.Unit() & normal;
    if (std::abs(gap) >= tolerance) {
        p = b1 + v * (numerator(b1 - (a1 - normal * gap)) / denominator);
        q = p + normal * gap;
        return inside() ? SKEW_INSIDE : SKEW_OUTSIDE;
    }
    if (std::abs(numerator(w)) < tolerance) return MEET_OUTSIDE;
    // With line a along x through the origin, b1 = (2, −3, 0) and v along y, the numerator is −3
    // and the denominator −1. Going 3 along v from b1 reaches (2, 0, 0).
    p = q = b1 + v * (numerator(w) / denominator);
    return inside() ? MEET_INSIDE : MEET_OUTSIDE;
}

// Drops a perpendicular from the center to the line and compares squares by Pythagoras. For (0, 0,
// 0)–(10, 0, 0), center (4, 3, 0) and radius 5, the foot is (4, 0, 0) and 25 ≥ 25 − 16. The ways
// from the foot to both ends must also point apart, or one be 0. The foot is written even when the
// result is false.
bool tagVector3::ArcToLine(tagVector3 a, tagVector3 b, tagVector3 center, float radius, tagVector3& foot) {
    tagVector3 const direction = (a - b).Unit();
    float const along = (center - a) & direction;
    foot = a + direction * along;
    return radius * radius >= center.DistanceSquared(a) - along * along && ((foot - a) & (foot - b)) <= 0;
}

// Tests the four edges in turn, and touching one is enough. A segment wholly inside meets no edge
// and gives false.
bool CFRect::CrossRect(CFPoint a, CFPoint b) const {
    auto const crosses = [&](tagVector2 from, tagVector2 to) {
        return tagVector2::SegmentCross(from, to, {a.x, a.y}, {b.x, b.y});
    };
    return crosses({left, top}, {left, bottom}) || crosses({left, bottom}, {right, bottom}) ||
           crosses({right, bottom}, {right, top}) || crosses({right, top}, {left, top});
}
