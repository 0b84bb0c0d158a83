/*
 * Implements the matrix operations too long for the header, with points as row vectors, so each
 * result component sums over one column.
 */
#include "Library/Base/Geometry/FloatMatrix.h"

tagMatrix& tagMatrix::Identy() { return *this = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}}}; }

tagVector4 tagMatrix::Transform(tagVector3 const& point) const {
    auto const column = [&](int c) { return point.x * m[0][c] + point.y * m[1][c] + point.z * m[2][c] + m[3][c]; };
    return {column(0), column(1), column(2), column(3)};
}

tagVector3 tagMatrix::TransformCoord(tagVector3 const& point) const {
    tagVector4 const result = Transform(point);
    return tagVector3(result.x, result.y, result.z) / result.w;
}

// For {1, 2, 3, 4} the determinant is -2 and the result is {-2, 1.5, 1, -0.5}. The list is
// complete before it is assigned, so every element comes from the old values.
bool tagMatrix2::Inverse() {
    float const determinant = m[0][0] * m[1][1] - m[1][0] * m[0][1];
    if (determinant == 0) return false;
    *this = {m[1][1] / determinant, -m[1][0] / determinant, -m[0][1] / determinant, m[0][0] / determinant};
    return true;
}

// The operands are copies, so either may be this matrix itself.
void tagMatrix2::Multi(tagMatrix2 a, tagMatrix2 b) {
    for (int r = 0; r < 2; ++r) {
        for (int c = 0; c < 2; ++c) m[r][c] = a.m[r][0] * b.m[0][c] + a.m[r][1] * b.m[1][c];
    }
}

tagVector2 tagMatrix3::Transform(tagVector2 const& point) const {
    // The third column is not read, so there is no division by w here.
    auto const column = [&](int c) { return point.x * m[0][c] + point.y * m[1][c] + m[2][c]; };
    return {column(0), column(1)};
}
