/*
 * Implements the vector operations that need square roots, trigonometry or the full CFPoint and
 * CFRect types, which the header only declares.
 */
#include "Library/Base/Geometry/FloatVector.h"

#include <algorithm>
#include <cmath>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

tagVector2 tagVector2::Max(tagVector2 a, tagVector2 b) { return *this = {std::max(a.x, b.x), std::max(a.y, b.y)}; }

tagVector2 tagVector2::Min(tagVector2 a, tagVector2 b) { return *this = {std::min(a.x, b.x), std::min(a.y, b.y)}; }

float tagVector3::Length() const { return std::sqrt(LengthSquared()); }

float tagVector3::Normalize() {
    float const length = Length();
    *this = *this / length;
    return length;
}

tagVector3 tagVector3::Unit() const { return *this / Length(); }

CFPoint tagVector3::ToFPoint() const { return CFPoint(x, y); }

unsigned char tagVector3::VDirect() const { return static_cast<unsigned char>(ToFPoint().DirectPos()); }

// For a = (3, 4, 0) and b = (2, 0, 0) the factor is 6 / 4 = 1.5, which gives (3, 0, 0).
void tagVector3::OrthoGraphic(tagVector3 a, tagVector3 b) {
    if (b.IsNonClear()) *this = b * ((a & b) / (b & b));
}

void tagVector3::Perpendicular(tagVector3 a, tagVector3 b) {
    // Starts at zero and stays so when b is zero, which leaves all of a as the result.
    tagVector3 along;
    along.OrthoGraphic(a, b);
    *this = a - along;
}

tagVector3 tagVector3::Perpendicular(tagVector3 a, tagVector3 b, tagVector3 p) {
    Perpendicular(p - a, b - a);
    // This vector now holds the offset, so p minus it is the foot: a = (0, 0), b = (4, 0), p = (1,
    // 3) gives offset (0, 3) and foot (1, 0).
    return a == b ? a : p - *this;
}

CFRect tagVector4::ToFRect() const { return {left, top, right, bottom}; }

tagVector4 tagVector4::Around(std::initializer_list<tagVector2> points) {
    // Reads the first point unconditionally, so the list must not be empty.
    tagVector2 least = *points.begin();
    tagVector2 greatest = least;
    for (tagVector2 point : points) {
        least.Min(least, point);
        greatest.Max(greatest, point);
    }
    return {least.x, least.y, greatest.x, greatest.y};
}

tagVector4 tagVector4::Turn(tagVector3 axis, float angle) {
    // The axis is not normalised here; one of another length gives a quaternion that is not of
    // length 1.
    tagVector3 const part = axis * std::sin(angle / 2);
    return {part.x, part.y, part.z, std::cos(angle / 2)};
}

float tagVector4::Normalize() {
    float const length = std::sqrt(x * x + y * y + z * z + w * w);
    if (length != 0) *this = {x / length, y / length, z / length, w / length};
    return length;
}
