// The static members of CMatrix.

#include <algorithm>
#include <cmath>

#include "Library/Base/Geometry/Matrix.h"

namespace {

constexpr int kSize = 4;
enum Coordinate { X, Y, Z };

// Writes only when out isn't null and always hands out back, so a builder that ends in this call
// gives its caller null for null.
tagMatrix* Store(tagMatrix* out, tagMatrix const& matrix) {
    if (out) *out = matrix;
    return out;
}

/// The matrix whose entries are `entry(row, column)`.
template <class Entry>
tagMatrix Generate(Entry entry) {
    // The result is built apart from every input and copied out only once it is complete. That is
    // why callers may pass one matrix as both source and out: `entry` still reads the old values.
    tagMatrix result;
    for (int r = 0; r < kSize; ++r) {
        for (int c = 0; c < kSize; ++c) result.m[r][c] = entry(r, c);
    }
    return result;
}

tagMatrix Diagonal(float x, float y, float z, float w) {
    return {{{x, 0, 0, 0}, {0, y, 0, 0}, {0, 0, z, 0}, {0, 0, 0, w}}};
}

// Turns the `from` axis towards the `toward` axis by an angle in radians, for points written as
// rows. With X, Y and a quarter turn, row X becomes (0, 1, 0, 0), so the x axis lands on the y
// axis. Swapping the two axes has the same effect as `reverse`, so the order in which callers name
// them matters.
tagMatrix Rotation(Coordinate from, Coordinate toward, float angle, bool reverse) {
    float const sine = reverse ? -std::sin(angle) : std::sin(angle);
    tagMatrix result = Diagonal(1, 1, 1, 1);
    result.m[from][from] = result.m[toward][toward] = std::cos(angle);
    result.m[from][toward] = sine;
    result.m[toward][from] = -sine;
    return result;
}

/// The signed determinant of what is left without one row and one column.
float Cofactor(tagMatrix const& matrix, int row, int column) {
    // Skips the struck row and column by stepping over them: with row 1, the indices 0, 1, 2 read
    // rows 0, 2, 3.
    auto const at = [&](int r, int c) { return matrix.m[r < row ? r : r + 1][c < column ? c : c + 1]; };
    float const determinant =
        CMatrix::MatrixMinor(at(0, 0), at(0, 1), at(0, 2), at(1, 0), at(1, 1), at(1, 2), at(2, 0), at(2, 1), at(2, 2));
    // Signs alternate like a chessboard, with plus at (0, 0).
    return (row + column) % 2 == 0 ? determinant : -determinant;
}

}  // namespace

tagMatrix* CMatrix::MatrixIdentity(tagMatrix* out) { return out ? &out->Identy() : nullptr; }

tagMatrix* CMatrix::MatrixReflect(tagMatrix* out) { return Store(out, Diagonal(-1, -1, -1, -1)); }

// The offset stands in the bottom row, the layout for points multiplied from the left as rows. The
// rotations and shears here follow the same layout.
tagMatrix* CMatrix::MatrixTranslate(tagMatrix* out, float x, float y, float z) {
    return Store(out, {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {x, y, z, 1}}});
}

tagMatrix* CMatrix::MatrixScale(tagMatrix* out, float x, float y, float z) { return Store(out, Diagonal(x, y, z, 1)); }

// Each angle is in radians, and its tangent says how much of the first-named coordinate is added
// to the second. An xy of an eighth turn has tangent 1, so y grows by x. An angle of 0 adds
// nothing, which is how the one-axis forms below switch off the other four.
tagMatrix* CMatrix::MatrixShearing(tagMatrix* out, float xy, float xz, float yx, float yz, float zx, float zy) {
    return Store(out, {{{1, std::tan(xy), std::tan(xz), 0},
                        {std::tan(yx), 1, std::tan(yz), 0},
                        {std::tan(zx), std::tan(zy), 1, 0},
                        {0, 0, 0, 1}}});
}

tagMatrix* CMatrix::MatrixShearingX(tagMatrix* out, float xy, float xz) {
    return MatrixShearing(out, xy, xz, 0, 0, 0, 0);
}

tagMatrix* CMatrix::MatrixShearingY(tagMatrix* out, float yx, float yz) {
    return MatrixShearing(out, 0, 0, yx, yz, 0, 0);
}

tagMatrix* CMatrix::MatrixShearingZ(tagMatrix* out, float zx, float zy) {
    return MatrixShearing(out, 0, 0, 0, 0, zx, zy);
}

tagMatrix* CMatrix::MatrixRotateX(tagMatrix* out, float angle, bool reverse) {
    return Store(out, Rotation(Y, Z, angle, reverse));
}

tagMatrix* CMatrix::MatrixRotateY(tagMatrix* out, float angle, bool reverse) {
    // Z comes before X to keep the cycle X, Y, Z, X; the other order would turn the opposite way
    // from the other two rotations.
    return Store(out, Rotation(Z, X, angle, reverse));
}

tagMatrix* CMatrix::MatrixRotateZ(tagMatrix* out, float angle, bool reverse) {
    return Store(out, Rotation(X, Y, angle, reverse));
}

tagMatrix* CMatrix::MatrixRotateQuaternion(tagMatrix* out, tagVector4 const* quaternion) {
    if (!quaternion) return nullptr;
    float const x = quaternion->x, y = quaternion->y, z = quaternion->z, w = quaternion->w;
    return Store(out, {{{1 - 2 * (y * y + z * z), 2 * (x * y + z * w), 2 * (x * z - y * w), 0},
                        {2 * (x * y - z * w), 1 - 2 * (x * x + z * z), 2 * (y * z + x * w), 0},
                        {2 * (x * z + y * w), 2 * (y * z - x * w), 1 - 2 * (x * x + y * y), 0},
                        {0, 0, 0, 1}}});
}

void CMatrix::QuaternionRotateAxis(tagVector4* out, tagVector3* axis, float angle) {
    if (!out || !axis) return;
    // This works on the caller's own vector, so the axis is changed by the call.
    axis->Normalize();
    *out = tagVector4::Turn(*axis, angle);
}

// Combines the half-angle quaternions of a roll about z, then a pitch about x, then a yaw about y.
// With pitch alone the result is (sin(pitch / 2), 0, 0, cos(pitch / 2)). The return value is
// whatever normalizing the result gives, or 0 when out is null.
float CMatrix::QuaternionRotateYawPitchRoll(tagVector4* out, float yaw, float pitch, float roll) {
    if (!out) return 0;
    float const sinYaw = std::sin(yaw / 2), cosYaw = std::cos(yaw / 2);
    float const sinPitch = std::sin(pitch / 2), cosPitch = std::cos(pitch / 2);
    float const sinRoll = std::sin(roll / 2), cosRoll = std::cos(roll / 2);
    out->x = sinPitch * cosYaw * cosRoll - cosPitch * sinYaw * sinRoll;
    out->y = cosPitch * sinYaw * cosRoll + sinPitch * cosYaw * sinRoll;
    out->z = cosPitch * cosYaw * sinRoll - sinPitch * sinYaw * cosRoll;
    out->w = cosPitch * cosYaw * cosRoll + sinPitch * sinYaw * sinRoll;
    return out->Normalize();
}

void CMatrix::YawPitchRollRotateQuaternion(tagVector4 const* quaternion, float& yaw, float& pitch, float& roll) {
    if (!quaternion) return;
    float const x = quaternion->x, y = quaternion->y, z = quaternion->z, w = quaternion->w;
    // At a quarter turn rounding can take the sine past 1, where it has no angle.
    pitch = std::asin(std::clamp(2 * (x * w - y * z), -1.0f, 1.0f));
    // For a quaternion of length 1 these are the entries [2][0] and [2][2] of
    // `MatrixRotateQuaternion`. Both carry the cosine of the pitch as a factor, which drops out of
    // the quotient.
    yaw = std::atan2(2 * (x * z + y * w), -x * x - y * y + z * z + w * w);
    roll = std::atan2(2 * (x * y + z * w), -x * x - y * y - z * z + w * w);
}

// With points as rows, the product applies a first and b second. Out may be a or b.
void CMatrix::MultiplyMatrixMatrix(tagMatrix* out, tagMatrix const* a, tagMatrix const* b) {
    if (!out || !a || !b) return;
    *out = Generate([&](int r, int c) {
        return a->m[r][0] * b->m[0][c] + a->m[r][1] * b->m[1][c] + a->m[r][2] * b->m[2][c] + a->m[r][3] * b->m[3][c];
    });
}

void CMatrix::MatrixScalarMultiply(tagMatrix* out, tagMatrix const* matrix, float factor) {
    if (out && matrix) *out = Generate([&](int r, int c) { return matrix->m[r][c] * factor; });
}

// The determinant of the 3 × 3 matrix with rows abc, def and ghi, expanded along its first row.
float CMatrix::MatrixMinor(float a, float b, float c, float d, float e, float f, float g, float h, float i) {
    return a * (e * i - f * h) - b * (d * i - f * g) + c * (d * h - e * g);
}

// Gives the determinant of the whole 4 × 4 matrix, expanded along row 0. A null matrix gives 0,
// just as a singular one does.
float CMatrix::MatrixCofactor(tagMatrix const* matrix) {
    if (!matrix) return 0;
    float determinant = 0;
    for (int c = 0; c < kSize; ++c) determinant += matrix->m[0][c] * Cofactor(*matrix, 0, c);
    return determinant;
}

tagMatrix* CMatrix::MatrixAdjoint(tagMatrix* out, tagMatrix const* matrix) {
    if (!matrix) return nullptr;
    // Row and column are swapped in the call, which transposes the cofactors. Without the swap,
    // dividing by the determinant would not give the inverse.
    return Store(out, Generate([&](int r, int c) { return Cofactor(*matrix, c, r); }));
}

void CMatrix::MatrixTranspose(tagMatrix* out, tagMatrix const* matrix) {
    if (out && matrix) *out = Generate([&](int r, int c) { return matrix->m[c][r]; });
}

// Divides the adjoint by the determinant: a diagonal of 2, 1, 1, 1 has the adjoint 1, 2, 2, 2 and
// determinant 2, so the inverse is 0.5, 1, 1, 1. A determinant of exactly 0 yields the identity,
// and the caller gets no other sign of it.
void CMatrix::MatrixInverse(tagMatrix* out, tagMatrix const* matrix) {
    if (!out || !matrix) return;
    // Has to be taken before the adjoint is written, because out may be the matrix itself.
    float const determinant = MatrixCofactor(matrix);
    if (determinant == 0) {
        out->Identy();
        return;
    }
    MatrixScalarMultiply(out, MatrixAdjoint(out, matrix), 1 / determinant);
}

void CMatrix::VectorTransform(tagMatrix const* matrix, tagVector4* out, tagVector3 const* point) {
    if (matrix && out && point) *out = matrix->Transform(*point);
}

void CMatrix::VectorTransformCoord(tagMatrix const* matrix, tagVector3* out, tagVector3 const* point) {
    if (matrix && out && point) *out = VectorTransformCoord(matrix, *point);
}

void CMatrix::VectorTransformCoord(tagMatrix const* matrix, tagVector2* out, tagVector2 const* point) {
    if (matrix && out && point) *out = VectorTransformCoord(matrix, *point);
}

// A null matrix acts as the identity here and in the two value forms below, whereas the pointer
// forms above then leave out untouched.
tagVector3 CMatrix::VectorTransformCoord(tagMatrix const* matrix, tagVector3 point) {
    return matrix ? matrix->TransformCoord(point) : point;
}

tagVector2 CMatrix::VectorTransformCoord(tagMatrix const* matrix, tagVector2 point) {
    return VectorTransformCoord(matrix, tagVector3(point.x, point.y)).ToVector2();
}

CFPoint CMatrix::VectorTransformCoord(tagMatrix const* matrix, CFPoint point) {
    return VectorTransformCoord(matrix, tagVector3(point.x, point.y)).ToFPoint();
}
