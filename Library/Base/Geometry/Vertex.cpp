#include "Library/Base/Geometry/Vertex.h"

#include <cmath>

#include "Library/Base/Geometry/Angle.h"

namespace {

constexpr double kAreaTolerance = 0.0001;

bool AllGiven(auto const*... pointers) { return (... && pointers); }

/// The weights of b and c in a point of the triangle abc, both still multiplied by `whole`.
struct Barycentric {
    float u, v, whole;

    Barycentric(tagVector3 p, tagVector3 a, tagVector3 b, tagVector3 c) {
        tagVector3 const ab = b - a, ac = c - a, ap = p - a;
        u = (ab & ap) * (ac & ac) - (ab & ac) * (ac & ap);
        v = (ab & ab) * (ac & ap) - (ab & ac) * (ab & ap);
        whole = (ab & ab) * (ac & ac) - (ab & ac) * (ab & ac);
    }

    bool IsInside() const { return u >= 0 && v >= 0 && u + v <= whole; }
};

/// Twice the area of a triangle. Floats are coarser than the tolerance, and so are sides that are floats.
double DoubleArea(tagVector3 a, tagVector3 b, tagVector3 c) {
    double const abX = double{b.x} - a.x, abY = double{b.y} - a.y, abZ = double{b.z} - a.z;
    double const acX = double{c.x} - a.x, acY = double{c.y} - a.y, acZ = double{c.z} - a.z;
    return std::hypot(abY * acZ - abZ * acY, abZ * acX - abX * acZ, abX * acY - abY * acX);
}

bool IsNearLine(tagVector3 p, tagVector3 a, tagVector3 b, float tolerance) {
    return ((p - a) ^ (b - a)).LengthSquared() <= tolerance;
}

float DistanceAlongAxes(tagVector3 a, tagVector3 b) {
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) + std::abs(a.z - b.z);
}

tagPlane PlaneOf(tagVector3 a, tagVector3 b, tagVector3 c) {
    tagVector3 const normal = (b - a) ^ (c - a);
    return {normal.x, normal.y, normal.z, -(normal & a)};
}

bool AreParallel(tagVector3 d1, tagVector3 d2) { return std::abs(d1 & d2) > kParallelCosine; }

/// The closest points of two lines that lie `distance` apart along `normal`, as a `CVertex::LineMeeting`.
int ClosestPoints(tagVector3& onSecond, tagVector3& onFirst, tagVector3 p1, tagVector3 d1, tagVector3 p2, tagVector3 d2,
                  tagVector3 normal, float distance, float tolerance) {
    bool const meet = std::abs(distance) < tolerance;
    if (!meet && AreParallel(d1, d2)) return CVertex::LINES_PARALLEL;

    // With the first line moved across the gap, the two cross.
    tagVector3 const gap = meet ? tagVector3() : normal * distance;
    tagVector3 const offset = p2 - (p1 - gap);
    float const cosine = d1 & d2;
    float const numerator = (d2 & offset) - cosine * (d1 & offset);
    if (meet && std::abs(numerator) < tolerance) return CVertex::LINES_COINCIDE;
    onSecond = p2 + d2 * (numerator / (cosine * cosine - 1));
    onFirst = onSecond + gap;
    return meet ? CVertex::LINES_MEET : CVertex::LINES_SKEW;
}

}  // namespace

float CVertex::DotAngle(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b) {
    return AllGiven(p, a, b) ? tagVector3::DotAngle(*p, *a, *b) : 0;
}

bool CVertex::CollisionPointToTriangleToAngle(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                              tagVector3 const* c) {
    return AllGiven(p, a, b, c) && DotAngle(p, a, b) + DotAngle(p, b, c) + DotAngle(p, c, a) >= kNearlyATurn;
}

bool CVertex::CollisionPointToTriangleToDimension(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                                  tagVector3 const* c) {
    if (!AllGiven(p, a, b, c)) return false;
    double const parts = DoubleArea(*p, *a, *b) + DoubleArea(*p, *b, *c) + DoubleArea(*p, *c, *a);
    return std::abs(parts - DoubleArea(*a, *b, *c)) < kAreaTolerance;
}

bool CVertex::CollisionPointToTriangleToClash(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                              tagVector3 const* c) {
    if (!AllGiven(p, a, b, c)) return false;
    Barycentric const weights(*p, *a, *b, *c);
    return weights.whole != 0 && weights.IsInside();
}

bool CVertex::CollisionPointToPoint(tagVector3 const* p, tagVector3 const* q, float tolerance) {
    if (!AllGiven(p, q)) return false;
    tagVector3 const offset = *p - *q;
    return std::abs(offset.x) < tolerance && std::abs(offset.y) < tolerance && std::abs(offset.z) < tolerance;
}

bool CVertex::CollisionPointToLine(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b, float tolerance) {
    return AllGiven(p, a, b) && IsNearLine(*p, *a, *b, tolerance) && ((*p - *a) & (*p - *b)) <= 0;
}

bool CVertex::CollisionPointToLineLength(tagVector3 const* p, tagVector3 const* a, tagVector3 const* b,
                                         float tolerance) {
    return AllGiven(p, a, b) && IsNearLine(*p, *a, *b, tolerance) &&
           DistanceAlongAxes(*b, *a) + tolerance > DistanceAlongAxes(*p, *a) + DistanceAlongAxes(*p, *b);
}

bool CVertex::CollisionPointToPlane(tagVector3 const* p, tagPlane const* plane, float tolerance) {
    return AllGiven(p, plane) && std::abs(plane->DotProductCoord(*p)) <= tolerance;
}

bool CVertex::CollisionSphereToSphere(tagVector3 const* center1, float radius1, tagVector3 const* center2,
                                      float radius2) {
    return AllGiven(center1, center2) && center1->Distance(*center2) <= radius1 + radius2;
}

bool CVertex::CollisionSphereToLine(tagVector3 const* center, float radius, tagVector3 const* point,
                                    tagVector3 const* direction) {
    return AllGiven(center, point, direction) && ((*center - *point) ^ *direction).LengthSquared() <= radius * radius;
}

bool CVertex::CollisionSphereToFiniteLine(tagVector3 const* center, float radius, tagVector3 const* a,
                                          tagVector3 const* b) {
    tagVector3 foot;
    return AllGiven(center, a, b) && tagVector3::ArcToLine(*a, *b, *center, radius, foot);
}

bool CVertex::CollisionSphereToLine(tagVector3 const* center, float radius, tagVector3 const* a, tagVector3 const* b,
                                    tagVector3* foot) {
    if (!AllGiven(center, a, b)) return false;
    tagVector3 const direction = (*b - *a).Unit();
    tagVector3 const offset = *center - *a;
    if (!foot) return radius * radius > (direction ^ offset).LengthSquared();
    float const along = direction & offset;
    *foot = *a + direction * along;
    return radius * radius > offset.LengthSquared() - along * along;
}

float CVertex::CollisionLineToLineDistance(tagVector3* normal, tagVector3 const* p1, tagVector3 const* d1,
                                           tagVector3 const* p2, tagVector3 const* d2) {
    float length;
    return CollisionLineToLineDistance(length, normal, p1, d1, p2, d2);
}

float CVertex::CollisionLineToLineDistance(float& length, tagVector3* normal, tagVector3 const* p1,
                                           tagVector3 const* d1, tagVector3 const* p2, tagVector3 const* d2) {
    if (!AllGiven(normal, p1, d1, p2, d2)) return 0;
    *normal = *d1 ^ *d2;
    length = normal->Normalize();
    return *normal & (*p1 - *p2);
}

int CVertex::CollisionLineToLine(tagVector3* onSecond, tagVector3* onFirst, tagVector3 const* p1, tagVector3 const* d1,
                                 tagVector3 const* p2, tagVector3 const* d2, float tolerance) {
    if (!AllGiven(onSecond, onFirst, p1, d1, p2, d2)) return 0;
    tagVector3 normal;
    float const distance = CollisionLineToLineDistance(&normal, p1, d1, p2, d2);
    return ClosestPoints(*onSecond, *onFirst, *p1, *d1, *p2, *d2, normal, distance, tolerance);
}

int CVertex::CollisionLineToLine(float& length, float& distance, tagVector3* onSecond, tagVector3* onFirst,
                                 tagVector3 const* p1, tagVector3 const* d1, tagVector3 const* p2, tagVector3 const* d2,
                                 float tolerance) {
    if (!AllGiven(onSecond, onFirst, p1, d1, p2, d2)) return 0;
    if (AreParallel(*d1, *d2)) {
        distance = (*d1 ^ (*p1 - *p2)).LengthSquared();
        return distance < tolerance ? LINES_COINCIDE : LINES_PARALLEL;
    }
    tagVector3 normal;
    distance = CollisionLineToLineDistance(length, &normal, p1, d1, p2, d2);
    return ClosestPoints(*onSecond, *onFirst, *p1, *d1, *p2, *d2, normal, distance, tolerance);
}

int CVertex::CollisionLineToCylinder(tagVector3* entry, tagVector3* exit, tagVector3 const* axisPoint,
                                     tagVector3 const* axisDirection, float radius, float, tagVector3 const* linePoint,
                                     tagVector3 const* lineDirection, float tolerance) {
    if (!AllGiven(entry, exit, axisPoint, axisDirection, linePoint, lineDirection)) return 0;
    float sine = 0;
    float distance = 0;
    tagVector3 onAxis, onLine;
    int const meeting = CollisionLineToLine(sine, distance, &onAxis, &onLine, linePoint, lineDirection, axisPoint,
                                            axisDirection, tolerance);
    // Of parallel lines the distance is squared.
    if (meeting <= 0) return radius * radius >= distance ? CYLINDER_INSIDE : CYLINDER_MISSED;
    if (std::abs(distance) >= radius) return CYLINDER_MISSED;
    tagVector3 const halfChord = *lineDirection * (std::sqrt(radius * radius - distance * distance) / sine);
    *entry = onLine - halfChord;
    *exit = onLine + halfChord;
    return CYLINDER_PIERCED;
}

bool CVertex::CollisionLineToPlane(tagPlane const* plane, tagVector3 const* p, tagVector3 const* q) {
    return AllGiven(plane, p, q) && plane->DotProductCoord(*p) * plane->DotProductCoord(*q) <= 0;
}

bool CVertex::CollisionLineToPlane(tagVector3 const* a, tagVector3 const* b, tagVector3 const* c, tagVector3 const* p,
                                   tagVector3 const* q) {
    if (!AllGiven(a, b, c)) return false;
    tagPlane const plane = PlaneOf(*a, *b, *c);
    return CollisionLineToPlane(&plane, p, q);
}

bool CVertex::CollisionLineToPlane(tagVector3* out, tagPlane const* plane, tagVector3 const* point,
                                   tagVector3 const* direction) {
    if (!AllGiven(out, plane, point, direction)) return false;
    *out = *point + *direction * (-plane->DotProductCoord(*point) / (*plane & *direction));
    return true;
}

bool CVertex::CollisionLineToPlane(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                   tagVector3 const* point, tagVector3 const* direction) {
    if (!AllGiven(a, b, c)) return false;
    tagPlane const plane = PlaneOf(*a, *b, *c);
    return CollisionLineToPlane(out, &plane, point, direction);
}

bool CVertex::CollisionLineToTriangle(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                      tagVector3 const* point, tagVector3 const* direction, float& u, float& v) {
    if (!CollisionLineToPlane(out, a, b, c, point, direction)) return false;
    Barycentric const weights(*out, *a, *b, *c);
    u = weights.u / weights.whole;
    v = weights.v / weights.whole;
    return weights.IsInside();
}

// Cramer's rule on point + t·direction = a + u·ab + v·ac (Möller and Trumbore), dividing only for a hit.
bool CVertex::CollisionLineToTriangle(tagVector3* out, tagVector3 const* a, tagVector3 const* b, tagVector3 const* c,
                                      tagVector3 const* point, tagVector3 const* direction, float& u, float& v,
                                      float& t, float tolerance) {
    if (!AllGiven(out, a, b, c, point, direction)) return false;
    tagVector3 const ab = *b - *a, ac = *c - *a;
    tagVector3 const across = *direction ^ ac;
    tagVector3 offset = *point - *a;
    float determinant = ab & across;
    if (determinant < 0) {
        determinant = -determinant;
        offset = -offset;
    }
    if (determinant < tolerance) return false;

    u = offset & across;
    if (u < 0 || u > determinant) return false;
    v = -(offset & (*direction ^ ab));
    if (v < 0 || u + v > determinant) return false;

    u /= determinant;
    v /= determinant;
    t = (offset & (ab ^ ac)) / determinant;
    *out = *a + ab * u + ac * v;
    return true;
}

tagVector4 CVertex::CreateFromVectors(tagVector3 const* from, tagVector3 const* to) {
    if (!AllGiven(from, to)) return {};
    if (*from == -*to) return tagVector4::Turn({1, 0, 0}, kPi);
    tagVector3 const axis = *from ^ *to;
    float const twiceCosine = std::sqrt(((*from & *to) + 1) * 2);  // of half the angle
    return {axis.x / twiceCosine, axis.y / twiceCosine, axis.z / twiceCosine, twiceCosine / 2};
}

tagVector4 CVertex::CreateFromAxisAngle(tagVector3 const* axis, float angle) {
    return axis ? tagVector4::Turn(*axis, angle) : tagVector4();
}
