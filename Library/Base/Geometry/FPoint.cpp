/*
 * Implements the vector, line, angle and side-flag arithmetic of CFPoint. Larger operations are
 * stacked on small ones: LineClash asks LineToPoint, which asks PointParallel and through it
 * Perpendicular, and the degree variants convert and pass on to the radian ones. Methods not
 * marked const write the result into this object and also return a value, except LerpPoint, which
 * returns nothing. Zero vectors mostly need no test here, because dividing a CFPoint by 0 leaves
 * its components unchanged.
 */
#include "Library/Base/Geometry/FPoint.h"

#include <cmath>
#include <limits>
#include <utility>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/ToRandom.h"

float CFPoint::Random() const { return ToRandom::RandomRangeF(x, y); }

float CFPoint::Length() const { return std::sqrt(DotPoint(*this)); }

float CFPoint::Length(CFPoint p) const { return std::sqrt(LengthSquared(p)); }

float CFPoint::LengthSquared(CFPoint p) const {
    CFPoint const offset = *this - p;
    return offset.DotPoint(offset);
}

CFPoint CFPoint::Normalize() { return *this = GetNormalize(); }

CFPoint CFPoint::GetNormalize() const { return *this / Length(); }

CFPoint CFPoint::ProjectionRectangular2(CFPoint v) const {
    if (IsClear()) return {};
    // With `v` at (0, 0) the product is (0, 0) too, and the division by 0 keeps it so.
    return v * DotPoint(v) / v.DotPoint(v);
}

CFPoint CFPoint::ProjectionParallel2(CFPoint v) const { return *this - ProjectionRectangular2(v); }

CFPoint CFPoint::Perpendicular(CFPoint a, CFPoint dir) const {
    float const squared = dir.DotPoint(dir);
    if (squared == 0) return {};
    CFPoint const offset = *this - a;
    return offset - dir * (offset.DotPoint(dir) / squared);
}

CFPoint CFPoint::PointParallel(CFPoint a, CFPoint b) const { return Perpendicular(a, b - a); }

float CFPoint::LineToPoint(CFPoint a, CFPoint b) const {
    CFPoint unused;
    return LineToPoint(a, b, unused);
}

float CFPoint::LineToPoint(CFPoint a, CFPoint b, CFPoint& out) const {
    CFPoint const offset = PointParallel(a, b);
    // For the point (3, 5) and the x axis the offset is (0, 5), so `out` is (3, 10) and the foot
    // is (3, 0).
    out = *this + offset;
    // Two equal points give the offset (0, 0), whose length 0 would count as a touch for any
    // radius from 0 up.
    return a.LengthSquared(b) == 0 ? std::numeric_limits<float>::infinity() : offset.Length();
}

bool CFPoint::LineClash(CFPoint a, CFPoint b, float radius, CFPoint& out) const {
    return radius >= LineToPoint(a, b, out);
}

float CFPoint::AngleDeg() const { return std::atan2(y, x) * kRadianToDegree; }

float CFPoint::AngleDeg(CFPoint p) const { return (*this - p).AngleDeg(); }

CFPoint CFPoint::SetDimensionAxisRadian(float length, float radians) {
    return *this = {length * std::cos(radians), length * std::sin(radians)};
}

CFPoint CFPoint::SetDimensionAxisDegree(float length, float degrees) {
    return SetDimensionAxisRadian(length, degrees * kDegreeToRadian);
}

CFPoint CFPoint::RotateRadian(float radians) const {
    float const cosine = std::cos(radians);
    float const sine = std::sin(radians);
    return {x * cosine - y * sine, x * sine + y * cosine};
}

CFPoint CFPoint::RotateDegree(float degrees) const { return RotateRadian(degrees * kDegreeToRadian); }

CFPoint CFPoint::EdgeToAnglePos(int from, int to) const { return RotateDegree(EdgeToAngle(from, to)); }

float CFPoint::DotAngle(CFPoint v, CFPoint a, CFPoint b) {
    // Both rays are brought to length 1, so that their dot product is the cosine.
    return AngleOfCosine((a - v).GetNormalize().DotPoint((b - v).GetNormalize()));
}

// Seen from inside, the three corners span a full turn; from outside, the angles add up to less.
// On a corner two rays have no length and the sum falls short as well.
bool CFPoint::TriangleInPointToAngle(CFPoint a, CFPoint b, CFPoint c) const {
    return DotAngle(*this, a, b) + DotAngle(*this, b, c) + DotAngle(*this, c, a) >= kNearlyATurn;
}

int CFPoint::DirectPos() const {
    // Without branches, which moving things would mispredict.
    return LRTB_LEFT * (x < 0) + LRTB_RIGHT * (x > 0) + LRTB_TOP * (y < 0) + LRTB_BOTTOM * (y > 0);
}

int CFPoint::DirectPos(CFPoint p) const { return (p - *this).DirectPos(); }

int CFPoint::OppDirectPos() const { return (-*this).DirectPos(); }

int CFPoint::DirectToLRTB(CFPoint p) const {
    CFPoint const way = p - *this;
    bool const horizontal = std::fabs(way.x) >= std::fabs(way.y);
    return (horizontal ? CFPoint(way.x, 0) : CFPoint(0, way.y)).DirectPos();
}

CFPoint CFPoint::EdgeDirect(int flags) { return *this = {StepXTowards(flags), StepYTowards(flags)}; }

CFPoint CFPoint::MovePoint(CFPoint p, bool absolute) {
    // Taken before the assignment below, which overwrites the old position.
    CFPoint const step = absolute ? p - *this : p;
    *this = absolute ? p : *this + p;
    return step;
}

void CFPoint::LerpPoint(CFPoint a, CFPoint b, float t, bool reverse) {
    if (reverse) std::swap(a, b);
    *this = a == b ? b : a + (b - a) * t;
}

CFPoint CFPoint::CircleC(CFPoint centre, float radius) {
    // Drawn in a statement of its own, before the angle, which fixes the order of the two draws.
    int const distance = RandomBelow(SaturateToInt(radius));
    int const degrees = RandomBelow(360);
    return *this = centre + CFPoint().SetDimensionAxisDegree(distance, degrees);
}
