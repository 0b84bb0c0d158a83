#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatMatrix.h"
#include "Library/Base/Geometry/FloatVector.h"

/// A 2D transform in the form that the engine's nodes use: (x, y) goes to (a·x + c·y + tx, b·x + d·y + ty).
/// It starts as the identity. Angles are radians.
struct tagAffine {
    float a = 1;
    float b = 0;
    float c = 0;
    float d = 1;
    float tx = 0;
    float ty = 0;

    constexpr tagAffine() = default;
    constexpr tagAffine(float a, float b, float c, float d, float tx, float ty)
        : a(a), b(b), c(c), d(d), tx(tx), ty(ty) {}

    /// Both set the identity.
    tagAffine& Identy() { return *this = {}; }
    tagAffine& Clear() { return Identy(); }

    /// Puts a translation before the transform, that is in its local coordinates.
    tagAffine& Translate(float x, float y);
    /// Becomes a pure shear.
    tagAffine& Shearing(float skewX, float skewY);
    /// Becomes `first` followed by `second`.
    tagAffine& Concat(tagAffine first, tagAffine second);
    /// Becomes the transform of a node: skew, scale and rotation (clockwise where y points up) about `anchor`, which is
    /// in the node's own units and ends up at `pos`.
    tagAffine& Transform(tagVector2 pos, tagVector2 anchor, float scaleX, float scaleY, float rotation, float skewX,
                         float skewY);
    tagAffine& Transform(tagVector3 pos, tagVector3 anchor, float scaleX, float scaleY, float rotation, float skewX,
                         float skewY);

    /// The transformed point, with z 0.
    tagVector3 PosTransform(tagVector3 point) const;

    // CCW is the same transform as a matrix; CW has b and c exchanged. A null matrix is ignored.
    tagAffine& ToMatrixCCW(tagMatrix* matrix);
    tagAffine& ToMatrixCW(tagMatrix* matrix);
    tagAffine& FromMatrixCCW(tagMatrix const* matrix);
    /// Reads the translation from the last column, whereas `ToMatrixCW` writes it to the last row.
    tagAffine& FromMatrixCW(tagMatrix const* matrix);
};

/// A `tagAffine` that works on points and rectangles.
class CAffine {
public:
    tagAffine affine;

    virtual ~CAffine() = default;

    void InitAffine() {}
    void FreeAffine() {}

    /// See `tagAffine::Transform`.
    void FTransform(CFPoint pos, CFPoint anchor, float scaleX, float scaleY, float rotation, float skewX, float skewY);

    CFPoint FPosTransform(CFPoint point) const;
    /// For a size or direction: without the translation.
    CFPoint FSizeTransform(CFPoint size) const;
    /// The bounds of the four transformed corners.
    CFRect FAreaTransform(CFRect area) const;
    /// The rectangle from the transformed top-left to the transformed bottom-right corner, not put in order.
    CFRect FAreaTransformLRTB(CFRect area) const;
};
