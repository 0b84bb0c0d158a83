#pragma once

#include "Library/Base/Geometry/FloatVector.h"

// The plain matrix records. All are row-major (`m[row][column]`) and start as zeros. Points are row vectors multiplied
// on the left, so the translation is the last row, and in a product A × B, A acts first.

/// A transform in space. `CMatrix` has the functions that build and combine them.
struct tagMatrix {
    float m[4][4] = {};

    tagMatrix& Clear() { return *this = {}; }
    tagMatrix& Identy();

    /// The point (x, y, z, 1) times this matrix.
    tagVector4 Transform(tagVector3 const& point) const;
    /// The same, divided by its w unless that is 0.
    tagVector3 TransformCoord(tagVector3 const& point) const;
};

struct tagMatrix2 {
    float m[2][2] = {};

    constexpr tagMatrix2() = default;
    constexpr tagMatrix2(float m11, float m12, float m21, float m22) : m{{m11, m12}, {m21, m22}} {}

    tagMatrix2& Clear() { return *this = {}; }
    /// Becomes the *transpose* of its inverse: the segment solver relies on it. False and unchanged when singular.
    bool Inverse();
    /// Becomes a × b.
    void Multi(tagMatrix2 a, tagMatrix2 b);
};

/// A transform in the plane.
struct tagMatrix3 {
    float m[3][3] = {};

    /// The point (x, y, 1) times this matrix.
    tagVector2 Transform(tagVector2 const& point) const;
};

/// The points where a·x + b·y + c·z + d is 0.
struct tagPlane {
    float a = 0;
    float b = 0;
    float c = 0;
    float d = 0;

    /// The dot product of the normal with `v`.
    float operator&(tagVector3 v) const { return a * v.x + b * v.y + c * v.z; }
    /// The signed distance of a point, when the normal has length 1.
    float DotProductCoord(tagVector3 point) const { return (*this & point) + d; }
};
