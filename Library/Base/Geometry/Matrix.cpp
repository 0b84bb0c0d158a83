/*
 * Builds transforms from small helpers and puts each result either into a work matrix or straight
 * into the current matrix. In a product the left factor acts on a point first, and the
 * compositions here rest on that order. The work matrices take effect only when one of the two
 * multiplying methods joins them, which overwrites whatever the current matrix held.
 */
#include "Library/Base/Geometry/Matrix.h"

namespace {

tagMatrix operator*(tagMatrix a, tagMatrix const& b) {
    // `a` is a copy, so it can be the output without changing the caller's matrix.
    CMatrix::MultiplyMatrixMatrix(&a, &a, &b);
    return a;
}

tagMatrix Identity() { return tagMatrix().Identy(); }

tagMatrix Translation(tagVector3 by) {
    tagMatrix matrix;
    return *CMatrix::MatrixTranslate(&matrix, by.x, by.y, by.z);
}

tagMatrix Scaling(float x, float y, float z) {
    tagMatrix matrix;
    return *CMatrix::MatrixScale(&matrix, x, y, z);
}

tagMatrix Shear(float xy, float xz, float yx, float yz, float zx, float zy) {
    tagMatrix matrix;
    return *CMatrix::MatrixShearing(&matrix, xy, xz, yx, yz, zx, zy);
}

tagMatrix QuaternionRotation(float pitch, float yaw, float roll) {
    tagVector4 quaternion;
    // The order changes here: the builders take pitch first, this call takes yaw first.
    CMatrix::QuaternionRotateYawPitchRoll(&quaternion, yaw, pitch, roll);
    tagMatrix matrix;
    return *CMatrix::MatrixRotateQuaternion(&matrix, &quaternion);
}

// Each turn is multiplied on the right, so it acts after `matrix` and the turns before it. With
// 90° about x and y, (0, 1, 0) goes to (0, 0, 1) and then (1, 0, 0); y before x would end at (0,
// 0, 1).
tagMatrix ThenEuler(tagMatrix matrix, float ax, float ay, float az) {
    tagMatrix turn;
    if (ax != 0) matrix = matrix * *CMatrix::MatrixRotateX(&turn, ax);
    if (ay != 0) matrix = matrix * *CMatrix::MatrixRotateY(&turn, ay);
    if (az != 0) matrix = matrix * *CMatrix::MatrixRotateZ(&turn, az);
    return matrix;
}

tagMatrix FromCenter(tagVector3 center, tagMatrix const& matrix) { return Translation(-center) * matrix; }

// With a scale of 2 about x = 10, a point at 12 goes to 2, 4 and then 14, while the centre stays
// at 10.
tagMatrix About(tagVector3 center, tagMatrix const& matrix) { return FromCenter(center, matrix) * Translation(center); }

tagMatrix EulerAbout(tagVector3 center, float ax, float ay, float az) {
    return ThenEuler(Translation(-center), ax, ay, az) * Translation(center);
}

}  // namespace

// A work matrix that no builder fills stays the identity and so changes nothing in the product.
void CMatrix::InitMatrix() { m_scale = m_translation = m_rotation = m_shear = Identy(); }

void CMatrix::Translate(float x, float y, float z) { m_translation = Translation({x, y, z}); }
void CMatrix::SetTranslate(float x, float y, float z) { Set(Translation({x, y, z})); }
void CMatrix::AddTranslate(float x, float y, float z) { Add(Translation({x, y, z})); }

void CMatrix::Scale(float x, float y, float z) { m_scale = Scaling(x, y, z); }
void CMatrix::SetScale(float x, float y, float z) { Set(Scaling(x, y, z)); }
void CMatrix::AddScale(float x, float y, float z) { Add(Scaling(x, y, z)); }

void CMatrix::RotateOiler(float ax, float ay, float az) { m_rotation = ThenEuler(Identity(), ax, ay, az); }
void CMatrix::SetRotateOiler(float ax, float ay, float az) { Set(ThenEuler(Identity(), ax, ay, az)); }
void CMatrix::AddRotateOiler(float ax, float ay, float az) { Add(ThenEuler(Identity(), ax, ay, az)); }

void CMatrix::RotateQuat(float pitch, float yaw, float roll) { m_rotation = QuaternionRotation(pitch, yaw, roll); }
void CMatrix::SetRotateQuat(float pitch, float yaw, float roll) { Set(QuaternionRotation(pitch, yaw, roll)); }
void CMatrix::AddRotateQuat(float pitch, float yaw, float roll) { Add(QuaternionRotation(pitch, yaw, roll)); }

// Shares `m_scale` with `Scale` and `TransToScale`, so the last call wins. `MultiplyMatrix`
// rotates before it scales, so the centre counts in coordinates that are already rotated.
void CMatrix::TransScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    m_scale = About({cx, cy, cz}, Scaling(sx, sy, sz));
}
void CMatrix::SetTransScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    Set(About({cx, cy, cz}, Scaling(sx, sy, sz)));
}
void CMatrix::AddTransScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    Add(About({cx, cy, cz}, Scaling(sx, sy, sz)));
}

void CMatrix::TransToScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    m_scale = FromCenter({cx, cy, cz}, Scaling(sx, sy, sz));
}
void CMatrix::SetTransToScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    Set(FromCenter({cx, cy, cz}, Scaling(sx, sy, sz)));
}
void CMatrix::AddTransToScale(float cx, float cy, float cz, float sx, float sy, float sz) {
    Add(FromCenter({cx, cy, cz}, Scaling(sx, sy, sz)));
}

// Replaces what any other rotation builder stored. Rotation is the first factor, so this centre
// counts in the original coordinates.
void CMatrix::TransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az) {
    m_rotation = EulerAbout({cx, cy, cz}, ax, ay, az);
}
void CMatrix::SetTransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az) {
    Set(EulerAbout({cx, cy, cz}, ax, ay, az));
}
void CMatrix::AddTransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az) {
    Add(EulerAbout({cx, cy, cz}, ax, ay, az));
}

void CMatrix::TransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll) {
    m_rotation = About({cx, cy, cz}, QuaternionRotation(pitch, yaw, roll));
}
void CMatrix::SetTransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll) {
    Set(About({cx, cy, cz}, QuaternionRotation(pitch, yaw, roll)));
}
void CMatrix::AddTransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll) {
    Add(About({cx, cy, cz}, QuaternionRotation(pitch, yaw, roll)));
}

// Only `MultiplyMatrix_Shearing` reads this work matrix.
void CMatrix::Shearing(float xy, float xz, float yx, float yz, float zx, float zy) {
    m_shear = Shear(xy, xz, yx, yz, zx, zy);
}
void CMatrix::SetShearing(float xy, float xz, float yx, float yz, float zx, float zy) {
    Set(Shear(xy, xz, yx, yz, zx, zy));
}
void CMatrix::AddShearing(float xy, float xz, float yx, float yz, float zx, float zy) {
    Add(Shear(xy, xz, yx, yz, zx, zy));
}

void CMatrix::AddTransShearing(float cx, float cy, float cz, float xy, float xz, float yx, float yz, float zx,
                               float zy) {
    Add(About({cx, cy, cz}, Shear(xy, xz, yx, yz, zx, zy)));
}

void CMatrix::SetMatrixArea01(CFRect area) {
    // Scaling has to come first, or the offset would be scaled too. For left 10, top 20, width 100
    // and height 40, (0.5, 0.5) goes to (50, 20) and then (60, 40).
    Set(Scaling(area.Width(), area.Height(), 1) * Translation({area.left, area.top}));
}

void CMatrix::SetMatrixArea11(CFRect area) {
    Set(Scaling(area.Width(), area.Height(), 1) * Translation({area.CenterX(), area.CenterY()}));
}

// The work matrices keep their values, so after changing one, another call is enough. With a
// quarter turn about z, scale (2, 3) and a move by 5 along x, (1, 0) goes to (0, 1), (0, 3) and
// (5, 3).
void CMatrix::MultiplyMatrix() { Set(m_rotation * m_scale * m_translation); }

void CMatrix::MultiplyMatrix_Shearing() { Set(m_rotation * m_scale * m_shear * m_translation); }

// A turn can make any corner the outermost, so all four are needed. The unit square turned by 45°
// about z spans x from about -0.71 to 0.71, and those ends come from its bottom-left and top-right
// corners.
tagVector4 CMatrix::VectorTransformCoord(tagVector4 rect) const {
    auto const moved = [this](tagVector2 corner) { return VectorTransformCoord(this, corner); };
    return tagVector4::Around({moved(rect.TL2()), moved(rect.TR2()), moved(rect.BL2()), moved(rect.BR2())});
}

CFRect CMatrix::VectorTransformCoord(CFRect rect) const {
    tagVector4 const bounds = VectorTransformCoord(tagVector4(rect.left, rect.top, rect.right, rect.bottom));
    return CFRect(bounds.left, bounds.top, bounds.right, bounds.bottom);
}

// With only two corners, a mirroring matrix swaps the sides: scaling x by -1 turns left 2 and
// right 5 into -2 and -5.
CFRect CMatrix::VectorTransformCoordLRTB(CFRect rect) const {
    return CFRect::FromCorners(VectorTransformCoord(rect.TopLeft()), VectorTransformCoord(rect.BottomRight()));
}
