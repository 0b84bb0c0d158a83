#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatMatrix.h"
#include "Library/Base/Geometry/FloatVector.h"

class CMatrix;

/// Builds the quads of turned rectangles, and tests points, lines, spheres, planes, triangles and quads against each
/// other.
///
/// A quad is an array of four corners in the order of `Corner`, and must not be null. With any other null pointer a
/// test gives false or 0. Angles are radians. A line is a point and a direction of length 1; one that runs parallel
/// to the plane it is to meet gives a point that isn't finite.
class CVertex {
public:
    enum Corner { TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT, CORNER_COUNT };

    /// Takes whole turns off an angle and keeps its sign; 0 for one that isn't finite.
    static float WrapAngle(float angle);

    /// The corners of `rect`, scaled and then turned about its centre. A rectangle that isn't usable stays as it is.
    static void MakeScaleRotate(tagVector3* quad, CFRect rect, float scaleX, float scaleY, float angle);
    /// The corners of `rect`, turned about its centre.
    static void MakeRotate(tagVector3* quad, CFRect rect, float angle);
    /// Turns a quad about `center`.
    static void MakeAddRotate(tagVector3* quad, tagVector3 center, float angle);
    /// A matrix that turns and scales about pos + offset, and then moves by that much.
    static void MakeMatrix(CMatrix* matrix, CFPoint pos, CFPoint offset, float scaleX, float scaleY, float angle);
    /// Transforms a quad.
    static void MakeMatrixToVec(CMatrix const* matrix, tagVector3* quad);
    /// The greatest and the least of each coordinate; nothing is written without points.
    static void MakeMaxMin(tagVector3* max, tagVector3* min, tagVector3 const* points, int count);

    /// Whether a point lies in a quad, by the triangle test of the same name.
    static bool CollisionToAngle(tagVector3 const* quad, CFPoint point);
    static bool CollisionToDimension(tagVector3 const* quad, CFPoint point);
    static bool CollisionToClash(tagVector3 const* quad, CFPoint point);
    /// Whether the outlines cross or touch: false for a quad wholly inside the other.
    static bool IsClashVec(tagVector3 const* quad1, tagVector3 const* quad2);

    /// The angle at p between the directions to a and b.
    static float DotAngle(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b);
    /// Whether p lies in the triangle abc: the angles under which it sees the sides make a turn.
    static bool CollisionPointToTriangleToAngle(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                                tagVector3 const* c);
    /// The same: its triangles with the sides make up the area. The edges are inside, with a tolerance.
    static bool CollisionPointToTriangleToDimension(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                                    tagVector3 const* c);
    /// The same by barycentric weights, without a tolerance; the edges are inside.
    static bool CollisionPointToTriangleToClash(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                                tagVector3 const* c);

    /// Whether each coordinate differs by less than `tolerance`.
    static bool CollisionPointToPoint(tagVector3 const* p, tagVector3 const* q, float tolerance);
    /// Whether p lies on the segment ab. `tolerance` bounds (distance × length of the segment)².
    static bool CollisionPointToLine(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b, float tolerance);
    /// The same, but p is between the ends when the way over it, along the axes, is less than `tolerance` longer.
    static bool CollisionPointToLineLength(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                           float tolerance);
    /// Whether p is no more than `tolerance` off the plane, on either side.
    static bool CollisionPointToPlane(tagVector3 const* p, tagPlane const* plane, float tolerance);

    /// Touching counts in these three.
    static bool CollisionSphereToSphere(tagVector3 const* center1, float radius1, tagVector3 const* center2,
                                        float radius2);
    static bool CollisionSphereToLine(tagVector3 const* center, float radius, tagVector3 const* point,
                                      tagVector3 const* direction);
    static bool CollisionSphereToFiniteLine(tagVector3 const* center, float radius, tagVector3 const* a,
                                            tagVector3 const* b);
    /// Whether the line through a and b cuts the sphere; a tangent doesn't. `foot`, which may be null, gets the point
    /// of the line that is nearest the centre.
    static bool CollisionSphereToLine(tagVector3 const* center, float radius, tagVector3 const* a, tagVector3 const* b,
                                      tagVector3* foot);

    /// The signed distance of two lines along `normal`, which gets d1 × d2 normalised; `length` gets its length before.
    static float CollisionLineToLineDistance(tagVector3* normal, tagVector3 const* p1, tagVector3 const* d1,
                                             tagVector3 const* p2, tagVector3 const* d2);
    static float CollisionLineToLineDistance(float& length, tagVector3* normal, tagVector3 const* p1,
                                             tagVector3 const* d1, tagVector3 const* p2, tagVector3 const* d2);

    /// Results of `CollisionLineToLine`; only the positive ones write the closest points.
    enum LineMeeting : int {
        LINES_PARALLEL = -2,
        LINES_COINCIDE = -1,  ///< Also lines that meet at p2.
        LINES_MEET = 1,
        LINES_SKEW = 2,
    };
    /// The `LineMeeting` of two lines and their closest points. Exactly parallel lines count as coinciding.
    static int CollisionLineToLine(tagVector3* onSecond, tagVector3* onFirst, tagVector3 const* p1,
                                   tagVector3 const* d1, tagVector3 const* p2, tagVector3 const* d2, float tolerance);
    /// This form tells parallel lines apart, and gives their distance *squared*. For all others `length` and `distance`
    /// are those of `CollisionLineToLineDistance`.
    static int CollisionLineToLine(float& length, float& distance, tagVector3* onSecond, tagVector3* onFirst,
                                   tagVector3 const* p1, tagVector3 const* d1, tagVector3 const* p2,
                                   tagVector3 const* d2, float tolerance);

    enum CylinderMeeting : int {
        CYLINDER_MISSED = -1,
        CYLINDER_INSIDE = 0,  ///< The line runs along inside it, or through `axisPoint`; nothing is written.
        CYLINDER_PIERCED = 2,
    };
    /// The `CylinderMeeting` of a line with an endless cylinder.
    static int CollisionLineToCylinder(tagVector3* entry, tagVector3* exit, tagVector3 const* axisPoint,
                                       tagVector3 const* axisDirection, float radius, float /*unused*/,
                                       tagVector3 const* linePoint, tagVector3 const* lineDirection, float tolerance);

    /// Whether the segment pq touches or crosses a plane, or the plane of the triangle abc.
    static bool CollisionLineToPlane(tagPlane const* plane, tagVector3 const* p, tagVector3 const* q);
    static bool CollisionLineToPlane(tagVector3 const* a, tagVector3 const* b, tagVector3 const* c, tagVector3 const* p,
                                     tagVector3 const* q);
    /// Where a line meets a plane, or the plane of the triangle abc.
    static bool CollisionLineToPlane(tagVector3* out, tagPlane const* plane, tagVector3 const* point,
                                     tagVector3 const* direction);
    static bool CollisionLineToPlane(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                     tagVector3 const* point, tagVector3 const* direction);

    /// Whether a line meets the triangle abc. `out` gets the point in its plane either way, `u` and `v` the weights of
    /// b and c in that point.
    static bool CollisionLineToTriangle(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                        tagVector3 const* point, tagVector3 const* direction, float& u, float& v);
    /// The same for a line that may be parallel; the outputs hold only for a hit. `t` is how far along the line it
    /// lies, negative behind `point`.
    static bool CollisionLineToTriangle(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                        tagVector3 const* point, tagVector3 const* direction, float& u, float& v,
                                        float& t, float tolerance);

    /// The quaternion that turns one unit vector onto another.
    static tagVector4 CreateFromVectors(tagVector3 const* from, tagVector3 const* to);
    /// The quaternion that turns about a unit axis.
    static tagVector4 CreateFromAxisAngle(tagVector3 const* axis, float angle);
};
