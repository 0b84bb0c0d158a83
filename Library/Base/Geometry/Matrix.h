#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatMatrix.h"
#include "Library/Base/Geometry/FloatVector.h"

/// Composes a transform and applies it. The `tagMatrix` base is the current matrix; beside it stand four work matrices
/// for scale, translation, rotation and shear. All start as the identity. Angles are radians.
///
/// Each builder has three forms: `Scale` fills its work matrix, which only `MultiplyMatrix` brings into the current
/// one; `SetScale` replaces the current matrix; `AddScale` acts after what the current matrix already does.
///
/// The static members are the matrix library. Whatever takes a pointer does nothing with a null one, and an output
/// may be one of the inputs.
class CMatrix : public tagMatrix {
public:
    CMatrix() { InitMatrix(); }
    virtual ~CMatrix() = default;

    void InitMatrix();
    void FreeMatrix() {}

    void Translate(float x, float y, float z);
    void SetTranslate(float x, float y, float z);
    void AddTranslate(float x, float y, float z);

    void Scale(float x, float y, float z);
    void SetScale(float x, float y, float z);
    void AddScale(float x, float y, float z);

    /// Turns about x, then y, then z.
    void RotateOiler(float ax, float ay, float az);
    void SetRotateOiler(float ax, float ay, float az);
    void AddRotateOiler(float ax, float ay, float az);

    /// Turns by a quaternion. The angles are those about x, y and z: pitch comes first here.
    void RotateQuat(float pitch, float yaw, float roll);
    void SetRotateQuat(float pitch, float yaw, float roll);
    void AddRotateQuat(float pitch, float yaw, float roll);

    /// Scales about the centre c.
    void TransScale(float cx, float cy, float cz, float sx, float sy, float sz);
    void SetTransScale(float cx, float cy, float cz, float sx, float sy, float sz);
    void AddTransScale(float cx, float cy, float cz, float sx, float sy, float sz);

    /// Moves the centre c to the origin and scales there, without moving back.
    void TransToScale(float cx, float cy, float cz, float sx, float sy, float sz);
    void SetTransToScale(float cx, float cy, float cz, float sx, float sy, float sz);
    void AddTransToScale(float cx, float cy, float cz, float sx, float sy, float sz);

    /// `RotateOiler` about the centre c.
    void TransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az);
    void SetTransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az);
    void AddTransRotateOiler(float cx, float cy, float cz, float ax, float ay, float az);

    /// `RotateQuat` about the centre c.
    void TransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll);
    void SetTransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll);
    void AddTransRotateQuat(float cx, float cy, float cz, float pitch, float yaw, float roll);

    /// The angles are those of `MatrixShearing`.
    void Shearing(float xy, float xz, float yx, float yz, float zx, float zy);
    void SetShearing(float xy, float xz, float yx, float yz, float zx, float zy);
    void AddShearing(float xy, float xz, float yx, float yz, float zx, float zy);
    void AddTransShearing(float cx, float cy, float cz, float xy, float xz, float yx, float yz, float zx, float zy);

    /// Maps the square from (0, 0) to (1, 1) onto `area`.
    void SetMatrixArea01(CFRect area);
    /// Maps the square from (−0.5, −0.5) to (0.5, 0.5) onto `area`.
    void SetMatrixArea11(CFRect area);

    /// current = rotation × scale × translation.
    void MultiplyMatrix();
    /// current = rotation × scale × shear × translation.
    void MultiplyMatrix_Shearing();
    /// current = current × other.
    void MultiplyMatrixMatrix(CMatrix const* other) { MultiplyMatrixMatrix(this, this, other); }
    /// current = a × b.
    void MultiplyMatrixMatrix(CMatrix const* a, CMatrix const* b) { MultiplyMatrixMatrix(this, a, b); }

    void VectorTransform(tagVector4* out, tagVector3 const* point) const { VectorTransform(this, out, point); }
    void VectorTransformCoord(tagVector3* out, tagVector3 const* point) const {
        VectorTransformCoord(this, out, point);
    }
    CFPoint VectorTransformCoord(CFPoint point) const { return VectorTransformCoord(this, point); }
    /// Both return the bounds of the four transformed corners.
    tagVector4 VectorTransformCoord(tagVector4 rect) const;
    CFRect VectorTransformCoord(CFRect rect) const;
    /// The rectangle from the transformed top-left to the transformed bottom-right corner, not put in order.
    CFRect VectorTransformCoordLRTB(CFRect rect) const;

    // These replace all of `out`, and return it.
    static tagMatrix* MatrixIdentity(tagMatrix* out);
    /// Between left- and right-handed coordinates.
    static tagMatrix* MatrixHandTapConvert(tagMatrix* out) { return MatrixReflectZ(out); }
    /// Negates all four components, w too.
    static tagMatrix* MatrixReflect(tagMatrix* out);
    static tagMatrix* MatrixReflectX(tagMatrix* out) { return MatrixScale(out, -1, 1, 1); }
    static tagMatrix* MatrixReflectY(tagMatrix* out) { return MatrixScale(out, 1, -1, 1); }
    static tagMatrix* MatrixReflectZ(tagMatrix* out) { return MatrixScale(out, 1, 1, -1); }
    static tagMatrix* MatrixTranslate(tagMatrix* out, float x, float y, float z);
    static tagMatrix* MatrixScale(tagMatrix* out, float x, float y, float z);
    /// `xy` is the angle by which the x axis leans toward y, and so on.
    static tagMatrix* MatrixShearing(tagMatrix* out, float xy, float xz, float yx, float yz, float zx, float zy);
    static tagMatrix* MatrixShearingX(tagMatrix* out, float xy, float xz);
    static tagMatrix* MatrixShearingY(tagMatrix* out, float yx, float yz);
    static tagMatrix* MatrixShearingZ(tagMatrix* out, float zx, float zy);
    /// A positive angle turns y toward z (X), z toward x (Y), x toward y (Z); `reverse` turns the other way.
    static tagMatrix* MatrixRotateX(tagMatrix* out, float angle, bool reverse = false);
    static tagMatrix* MatrixRotateY(tagMatrix* out, float angle, bool reverse = false);
    static tagMatrix* MatrixRotateZ(tagMatrix* out, float angle, bool reverse = false);
    static tagMatrix* MatrixRotateQuaternion(tagMatrix* out, tagVector4 const* quaternion);

    /// Normalises `axis` in place.
    static void QuaternionRotateAxis(tagVector4* out, tagVector3* axis, float angle);
    /// Yaw turns about y, pitch about x, roll about z. Returns the length that `out` had before it was normalised.
    static float QuaternionRotateYawPitchRoll(tagVector4* out, float yaw, float pitch, float roll);
    /// The way back. The roll is exact only where it is the one angle.
    static void YawPitchRollRotateQuaternion(tagVector4 const* quaternion, float& yaw, float& pitch, float& roll);

    static void MultiplyMatrixMatrix(tagMatrix* out, tagMatrix const* a, tagMatrix const* b);
    static void MatrixScalarMultiply(tagMatrix* out, tagMatrix const* matrix, float factor);
    /// The determinant of a 3×3 matrix, given row by row.
    static float MatrixMinor(float a, float b, float c, float d, float e, float f, float g, float h, float i);
    /// The determinant.
    static float MatrixCofactor(tagMatrix const* matrix);
    static tagMatrix* MatrixAdjoint(tagMatrix* out, tagMatrix const* matrix);
    static void MatrixTranspose(tagMatrix* out, tagMatrix const* matrix);
    /// A singular matrix gives the identity.
    static void MatrixInverse(tagMatrix* out, tagMatrix const* matrix);

    // `tagMatrix::Transform` and `TransformCoord` for each type of point. A null matrix returns the point as it is.
    static void VectorTransform(tagMatrix const* matrix, tagVector4* out, tagVector3 const* point);
    static void VectorTransformCoord(tagMatrix const* matrix, tagVector3* out, tagVector3 const* point);
    static void VectorTransformCoord(tagMatrix const* matrix, tagVector2* out, tagVector2 const* point);
    static tagVector3 VectorTransformCoord(tagMatrix const* matrix, tagVector3 point);
    static tagVector2 VectorTransformCoord(tagMatrix const* matrix, tagVector2 point);
    static CFPoint VectorTransformCoord(tagMatrix const* matrix, CFPoint point);

private:
    void Set(tagMatrix const& matrix) { static_cast<tagMatrix&>(*this) = matrix; }
    void Add(tagMatrix const& matrix) { MultiplyMatrixMatrix(this, this, &matrix); }

    tagMatrix m_scale;
    tagMatrix m_translation;
    tagMatrix m_rotation;
    tagMatrix m_shear;
};
