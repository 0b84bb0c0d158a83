#pragma once

#include <initializer_list>

class CFPoint;
class CFRect;

// The plain float vectors of the math layer. Comparisons are exact, angles are radians, and a division by zero gives
// an unchanged copy. `&` is the dot product and `^` the cross product: both bind more weakly than a comparison.

/// A 2D vector. Its static members test points, segments (given by their two ends) and lines against each other.
struct tagVector2 {
    float x = 0;
    float y = 0;

    constexpr tagVector2() = default;
    constexpr tagVector2(float x, float y) : x(x), y(y) {}

    tagVector2& Clear() { return *this = {}; }
    bool IsClear() const { return x == 0 && y == 0; }

    tagVector2 operator-(tagVector2 v) const { return {x - v.x, y - v.y}; }
    tagVector2 operator*(float s) const { return {x * s, y * s}; }
    tagVector2 operator/(float s) const { return s == 0 ? *this : tagVector2(x / s, y / s); }
    float operator&(tagVector2 v) const { return x * v.x + y * v.y; }
    float operator^(tagVector2 v) const { return x * v.y - y * v.x; }

    /// Both set this vector, component by component, and return a copy of it.
    tagVector2 Max(tagVector2 a, tagVector2 b);
    tagVector2 Min(tagVector2 a, tagVector2 b);

    /// Where a point projects on a segment; the ends belong to it.
    enum Projection : int { BEFORE_SEGMENT = -1, ON_SEGMENT = 0, BEYOND_SEGMENT = 1 };

    /// How two segments a and b overlap, judged by where their ends project.
    enum Overlap : int {
        OVERLAP_NONE = -1,
        OVERLAP_B_AT_START = 1,  ///< b lies within a and reaches a1, but not a2.
        OVERLAP_A2_ONLY = 2,     ///< Of the four ends only a2 projects on the other segment.
        OVERLAP_OTHER = 3,
    };

    /// Results of `IntersectionMatrix` for segments that are not on one line.
    enum Crossing : int { CROSSING_NONE = -1, CROSSING_POINT = 1 };

    /// (b − a) ^ (p − a): its sign is the side of the line ab on which p lies.
    static float CrossPoints(tagVector2 a, tagVector2 b, tagVector2 p);
    static float Direction(tagVector2 a, tagVector2 b, tagVector2 p) { return CrossPoints(a, b, p); }
    /// The same quantity from the line's equation, which rounds differently.
    static float LinesPos(tagVector2 a, tagVector2 b, tagVector2 p);
    /// The signed area of a triangle.
    static float Area(tagVector2 a, tagVector2 b, tagVector2 c);
    static bool IsColinear(tagVector2 a, tagVector2 b, tagVector2 c) { return Area(a, b, c) == 0; }
    /// 1 where `CrossPoints` is negative, −1 where it is positive; for a point on the line its `Projection`.
    static int DirectionToDir(tagVector2 p0, tagVector2 p1, tagVector2 p2);

    /// The `Projection` of p on the segment ab.
    static int LinesIn(tagVector2 a, tagVector2 b, tagVector2 p);
    /// The `Overlap` of two segments.
    static int LinesIn(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// Whether p lies in the bounding box of a and b, edges included.
    static bool OnSegment(tagVector2 a, tagVector2 b, tagVector2 p);
    /// Whether the bounding boxes of two segments overlap or touch.
    static bool IsCrossLines(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);

    /// Whether two segments cross or touch. The one to use: the four below it differ at the edges.
    static bool SegmentCross(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// Judges an end that lies on the other segment's line by its x alone.
    static bool IsSegmentCross(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// By the bounding boxes, then by the sides.
    static bool EvalIntersectLine(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// By `DirectionToDir`.
    static bool Intersection(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// By `Area`: true for any two segments of one line, however far apart.
    static bool IntersectionArea(tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);

    /// Whether two segments cross. Unless they are parallel, `out` gets the crossing of their lines either way.
    static bool Intersection(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
    /// A `Crossing`, or the `Overlap` plus 1 for segments of one line. Only `CROSSING_POINT` writes `out`.
    static int IntersectionMatrix(tagVector2& out, tagVector2 a1, tagVector2 a2, tagVector2 b1, tagVector2 b2);
};

/// A position, velocity or direction; 2D users keep z at 0. Its static members test lines and segments in space.
struct tagVector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr tagVector3() = default;
    constexpr tagVector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr explicit tagVector3(float all) : x(all), y(all), z(all) {}

    tagVector3& Clear() { return *this = {}; }
    void SetVector(float newX, float newY, float newZ) { *this = {newX, newY, newZ}; }
    bool IsClear() const { return x == 0 && y == 0 && z == 0; }
    bool IsNonClear() const { return !IsClear(); }

    bool operator==(tagVector3 const&) const = default;
    tagVector3 operator-() const { return {-x, -y, -z}; }
    tagVector3& operator+=(tagVector3 v) { return *this = *this + v; }
    tagVector3 operator+(tagVector3 v) const { return {x + v.x, y + v.y, z + v.z}; }
    tagVector3 operator-(tagVector3 v) const { return {x - v.x, y - v.y, z - v.z}; }
    friend tagVector3 operator*(tagVector3 const& a, tagVector3 const& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    /// One zero in `v` leaves all three components undivided.
    tagVector3 operator/(tagVector3 v) const {
        return v.x == 0 || v.y == 0 || v.z == 0 ? *this : tagVector3(x / v.x, y / v.y, z / v.z);
    }
    tagVector3 operator+(float s) const { return *this + tagVector3(s); }
    tagVector3 operator-(float s) const { return *this - tagVector3(s); }
    tagVector3 operator*(float s) const { return *this * tagVector3(s); }
    tagVector3 operator/(float s) const { return *this / tagVector3(s); }

    float DotProduct(tagVector3 v) const { return x * v.x + y * v.y + z * v.z; }
    tagVector3 CrossProduct(tagVector3 v) const { return {y * v.z - z * v.y, z * v.x - x * v.z, x * v.y - y * v.x}; }
    friend float operator&(tagVector3 const& a, tagVector3 const& b) { return a.DotProduct(b); }
    tagVector3 operator^(tagVector3 const& v) const { return CrossProduct(v); }

    float LengthSquared() const { return DotProduct(*this); }
    float Length() const;
    float DistanceSquared(tagVector3 v) const { return (*this - v).LengthSquared(); }
    float Distance(tagVector3 v) const { return (*this - v).Length(); }
    /// Scales to length 1 and returns the length before. A zero vector stays zero.
    float Normalize();
    /// A normalised copy.
    tagVector3 Unit() const;
    /// The point halfway to `v`.
    tagVector3 Center(tagVector3 v) const { return *this + (v - *this) * 0.5f; }

    CFPoint ToFPoint() const;
    tagVector2 ToVector2() const { return {x, y}; }

    /// The side flags (`LRTB`) toward which x and y point.
    unsigned char VDirect() const;
    /// The sides of `v` on which this point lies.
    unsigned char VDirect(tagVector3 v) const { return (*this - v).VDirect(); }

    /// Becomes the part of `a` along `b`; unchanged when `b` is zero.
    void OrthoGraphic(tagVector3 a, tagVector3 b);
    /// Becomes the part of c − a along b − a; unchanged when `a` equals `b`.
    void OrthoGraphic(tagVector3 a, tagVector3 b, tagVector3 c) { OrthoGraphic(c - a, b - a); }
    /// Becomes the part of `a` across `b`; all of `a` when `b` is zero.
    void Perpendicular(tagVector3 a, tagVector3 b);
    /// Becomes the offset from the line ab to `p`, and returns the foot of that perpendicular (`a` when it equals `b`).
    tagVector3 Perpendicular(tagVector3 a, tagVector3 b, tagVector3 p);

    /// Results of `CrossLine`. The positive ones and `SKEW_OUTSIDE` write both points.
    enum Meeting : int {
        ONE_LINE_APART = -4,
        PARALLEL_APART = -3,
        SKEW_OUTSIDE = -2,
        MEET_OUTSIDE = -1,  ///< The lines meet outside the segments (the point is written), or at b1 (it isn't).
        MEET_INSIDE = 1,
        SKEW_INSIDE = 2,
        // Overlapping segments of one line, named for the two ends that are written.
        OVERLAP_A1_B2 = 3,
        OVERLAP_A2_B2 = 4,
        OVERLAP_A1_B1 = 5,
        OVERLAP_A2_B1 = 6,
    };

    /// The `tagVector2::Projection` of p on the segment ab.
    static int LinesIn(tagVector3 a, tagVector3 b, tagVector3 p);
    /// The distance from p to the segment ab; 0 for a segment without length.
    static float LinesLength(tagVector3 a, tagVector3 b, tagVector3 p);
    /// The signed distance between two lines, each a point and a direction; 0 for parallel ones.
    static float LineDistance(tagVector3 p1, tagVector3 d1, tagVector3 p2, tagVector3 d2);
    /// The angle at a between the directions to b and c.
    static float DotAngle(tagVector3 a, tagVector3 b, tagVector3 c);
    /// The angle between two unit vectors; exactly 0 or π when they count as parallel.
    static float DotAngle(tagVector3 u, tagVector3 v);
    /// The `Meeting` of two segments, and their closest points.
    static int CrossLine(tagVector3 a1, tagVector3 a2, tagVector3 b1, tagVector3 b2, tagVector3& p, tagVector3& q,
                         float tolerance);
    /// Whether a circle reaches the line ab with the foot of its centre between a and b. `foot` is always written.
    static bool ArcToLine(tagVector3 a, tagVector3 b, tagVector3 center, float radius, tagVector3& foot);
};

/// Four floats: a vector, a quaternion (w is the scalar part), or an axis-aligned rectangle by its edges.
struct tagVector4 {
    // clang-format off
    union { float x = 0; float left; };
    union { float y = 0; float top; };
    union { float z = 0; float right; };
    union { float w = 0; float bottom; };
    // clang-format on

    constexpr tagVector4() = default;
    constexpr tagVector4(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}

    /// The smallest rectangle around one or more points.
    static tagVector4 Around(std::initializer_list<tagVector2> points);
    /// The quaternion that turns by `angle` about a unit axis.
    static tagVector4 Turn(tagVector3 axis, float angle);

    tagVector4& Clear() { return *this = {}; }
    void SetVector(float a, float b, float c, float d) { *this = {a, b, c, d}; }
    /// Scales to length 1 and returns the length before. A zero vector stays zero.
    float Normalize();

    float Width() const { return right - left; }
    float Height() const { return bottom - top; }
    /// Whether the rectangle has a width and a height, of either sign.
    bool IsUsableLRTB() const { return left != right && top != bottom; }
    tagVector3 CenterLRTB() const { return {left + Width() / 2, top + Height() / 2}; }
    tagVector3 SizeLRTB() const { return {Width(), Height()}; }
    CFRect ToFRect() const;

    // Corners, and the middles of the top and right edges.
    tagVector3 TL3() const { return {left, top}; }
    tagVector3 TR3() const { return {right, top}; }
    tagVector3 BL3() const { return {left, bottom}; }
    tagVector3 BR3() const { return {right, bottom}; }
    tagVector3 TC3() const { return {CenterLRTB().x, top}; }
    tagVector3 RC3() const { return {right, CenterLRTB().y}; }
    tagVector2 TL2() const { return {left, top}; }
    tagVector2 TR2() const { return {right, top}; }
    tagVector2 BL2() const { return {left, bottom}; }
    tagVector2 BR2() const { return {right, bottom}; }

    /// The edges count as inside; z is ignored.
    bool InSideVec3(tagVector3 p) const { return left <= p.x && p.x <= right && top <= p.y && p.y <= bottom; }
    /// Rectangles that touch are not outside each other.
    bool OutSideVec4(tagVector4 r) const {
        return left > r.right || r.left > right || top > r.bottom || r.top > bottom;
    }
};
