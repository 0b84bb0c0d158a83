#pragma once

#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"

/// The bare coordinates of a `CFPoint`.
struct tagFPoint {
    float x = 0;
    float y = 0;
};

/// A position, size, offset, direction or pair of scale factors; also a range from x to y.
///
/// x grows to the right and y downwards, and angles grow from +x towards +y. Comparisons are exact. `flags` are LRTB
/// side flags.
class CFPoint : public tagFPoint {
public:
    constexpr CFPoint() = default;
    constexpr explicit CFPoint(PlainNumber auto both) : CFPoint(both, both) {}
    constexpr CFPoint(PlainNumber auto px, PlainNumber auto py)
        : tagFPoint{static_cast<float>(px), static_cast<float>(py)} {}
    constexpr CFPoint(CFPoint const&) = default;
    constexpr CFPoint& operator=(CFPoint const&) = default;
    constexpr virtual ~CFPoint() {}

    void InitFPoint() { Clear(); }
    void FreeFPoint() { Clear(); }
    void Clear() { SetPoint(0, 0); }
    void SetPoint(float px, float py) { *this = {px, py}; }
    void SetPoint(float both) { SetPoint(both, both); }
    void SetPoint(CFPoint p) { *this = p; }

    constexpr float GetX() const { return x; }
    constexpr float GetY() const { return y; }
    CFPoint* GetPoint() { return this; }
    CFPoint const* GetPoint() const { return this; }

    // Tests

    constexpr bool IsClear() const { return IsValue(0); }
    constexpr bool IsClearX() const { return x == 0; }
    constexpr bool IsClearY() const { return y == 0; }
    constexpr bool IsValue(float both) const { return x == both && y == both; }
    constexpr bool IsValue(CFPoint p) const { return *this == p; }
    constexpr bool operator==(CFPoint const& p) const { return x == p.x && y == p.y; }
    /// True for a size in portrait format.
    constexpr bool IsPortraitOrLandscape() const { return y > x; }

    // Arithmetic, component by component. A divisor of 0 leaves its component as it is.

    constexpr CFPoint operator-() const { return {-x, -y}; }
    constexpr CFPoint operator+(CFPoint const& p) const { return {x + p.x, y + p.y}; }
    constexpr CFPoint operator-(CFPoint const& p) const { return {x - p.x, y - p.y}; }
    constexpr CFPoint operator*(CFPoint const& p) const { return {x * p.x, y * p.y}; }
    constexpr CFPoint operator/(CFPoint const& p) const { return {p.x == 0 ? x : x / p.x, p.y == 0 ? y : y / p.y}; }
    constexpr CFPoint operator*(PlainNumber auto factor) const { return *this * CFPoint(factor); }
    constexpr CFPoint operator/(PlainNumber auto divisor) const { return *this / CFPoint(divisor); }
    constexpr CFPoint& operator+=(CFPoint const& p) { return *this = *this + p; }
    constexpr CFPoint& operator-=(CFPoint const& p) { return *this = *this - p; }
    constexpr CFPoint& operator*=(CFPoint const& p) { return *this = *this * p; }
    constexpr CFPoint& operator/=(CFPoint const& p) { return *this = *this / p; }

    constexpr CFPoint Half() const { return {HalfX(), HalfY()}; }
    constexpr CFPoint CutPoint(float dx, float dy) const { return {x - dx, y - dy}; }
    constexpr CFPoint Swap() const { return {y, x}; }
    /// The point halfway to `p`.
    constexpr CFPoint CenterPoint(CFPoint p) const { return p + (*this - p).Half(); }

    constexpr float HalfX() const { return x / 2; }
    constexpr float HalfY() const { return y / 2; }
    constexpr float QuarterX() const { return x / 4; }
    constexpr float QuarterY() const { return y / 4; }
    constexpr float EighthX() const { return x / 8; }
    constexpr float EighthY() const { return y / 8; }

    /// Rounded towards zero.
    int GetMinIntPointX() const { return SaturateToInt(x); }
    int GetMinIntPointY() const { return SaturateToInt(y); }
    /// Rounded to the nearest int, an exact half towards zero.
    int GetIntPointX() const { return RoundToInt(x); }
    int GetIntPointY() const { return RoundToInt(y); }
    /// Rounded away from zero.
    int GetMaxIntPointY() const { return RoundToInt(y, 0); }

    // As a range from x to y

    constexpr float Rate(float t) const { return x + (y - x) * t; }
    float Random() const;

    // As a vector

    float Length() const;
    /// The distance to `p`.
    float Length(CFPoint p) const;
    float LengthSquared(CFPoint p) const;
    constexpr float DotPoint(CFPoint p) const { return x * p.x + y * p.y; }
    /// Scales this vector to length 1 and returns it. (0, 0) stays as it is.
    CFPoint Normalize();
    CFPoint GetNormalize() const;
    /// The component along `v`.
    CFPoint ProjectionRectangular2(CFPoint v) const;
    /// The component across `v`.
    CFPoint ProjectionParallel2(CFPoint v) const;

    // Against an infinite line

    /// The offset of this point from its foot on the line through `a` along `dir`; (0, 0) without a direction.
    CFPoint Perpendicular(CFPoint a, CFPoint dir) const;
    /// The same offset from the line through `a` and `b`.
    CFPoint PointParallel(CFPoint a, CFPoint b) const;
    /// The distance to the line through `a` and `b`; infinite when the two are equal, so that nothing touches it.
    float LineToPoint(CFPoint a, CFPoint b) const;
    /// `out` is this point moved away from the line by its offset once more. The foot is 2 * point - out.
    float LineToPoint(CFPoint a, CFPoint b, CFPoint& out) const;
    /// Whether a circle around this point touches the line; `out` as for LineToPoint.
    bool LineClash(CFPoint a, CFPoint b, float radius, CFPoint& out) const;

    // Angles

    /// The direction of this vector in degrees, from -180 to 180.
    float AngleDeg() const;
    /// The direction from `p` to this point.
    float AngleDeg(CFPoint p) const;
    /// Becomes the vector of that length and direction, and returns it.
    CFPoint SetDimensionAxisRadian(float length, float radians);
    CFPoint SetDimensionAxisDegree(float length, float degrees);
    /// A copy turned about the origin.
    CFPoint RotateRadian(float radians) const;
    CFPoint RotateDegree(float degrees) const;
    /// A copy turned by EdgeToAngle(from, to).
    CFPoint EdgeToAnglePos(int from, int to) const;
    /// The angle in radians at `v` between the rays to `a` and to `b`. Nearly 0 and nearly pi snap to those values.
    static float DotAngle(CFPoint v, CFPoint a, CFPoint b);
    /// Whether this point lies in the triangle: its edges count, its corners don't.
    bool TriangleInPointToAngle(CFPoint a, CFPoint b, CFPoint c) const;

    // Side flags

    /// The one or two sides towards which this vector points.
    int DirectPos() const;
    /// The sides of this point on which `p` lies.
    int DirectPos(CFPoint p) const;
    /// The sides away from which this vector points.
    int OppDirectPos() const;
    /// The one side of this point on which `p` mostly lies; a tie goes to left or right.
    int DirectToLRTB(CFPoint p) const;
    /// Becomes the unit step towards the flagged sides, and returns it. Left and top win over their opposites.
    CFPoint EdgeDirect(int flags);

    // Movement

    /// Moves to `p` (absolute) or by `p`, and returns the step taken.
    CFPoint MovePoint(CFPoint p, bool absolute);
    /// Becomes the point at `t` on the way from `a` to `b`, or from `b` to `a` when reversed.
    void LerpPoint(CFPoint a, CFPoint b, float t, bool reverse);
    /// Becomes a random point of the disc, at a whole distance and a whole degree, and returns it. Takes two draws.
    CFPoint CircleC(CFPoint centre, float radius);
};

/// The two-dimensional cross product: positive when `b` points clockwise of `a` on the screen.
constexpr float CrossPoint(CFPoint a, CFPoint b) { return a.x * b.y - b.x * a.y; }
