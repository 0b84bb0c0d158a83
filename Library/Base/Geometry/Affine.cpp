#include "Library/Base/Geometry/Affine.h"

#include <cmath>

tagAffine& tagAffine::Translate(float x, float y) {
    tx += a * x + c * y;
    ty += b * x + d * y;
    return *this;
}

tagAffine& tagAffine::Shearing(float skewX, float skewY) {
    return *this = {1, std::tan(skewY), std::tan(skewX), 1, 0, 0};
}

tagAffine& tagAffine::Concat(tagAffine first, tagAffine second) {
    a = first.a * second.a + first.b * second.c;
    b = first.a * second.b + first.b * second.d;
    c = first.c * second.a + first.d * second.c;
    d = first.c * second.b + first.d * second.d;
    tx = first.tx * second.a + first.ty * second.c + second.tx;
    ty = first.tx * second.b + first.ty * second.d + second.ty;
    return *this;
}

tagAffine& tagAffine::Transform(tagVector2 pos, tagVector2 anchor, float scaleX, float scaleY, float rotation,
                                float skewX, float skewY) {
    float const cosine = std::cos(rotation);
    float const sine = std::sin(-rotation);
    *this = {cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, pos.x, pos.y};
    if (skewX != 0 || skewY != 0)
        return Concat(tagAffine().Shearing(skewX, skewY), *this).Translate(-anchor.x, -anchor.y);

    // What Translate does, with the scale multiplied in last: the rounding differs.
    tx += -cosine * anchor.x * scaleX + sine * anchor.y * scaleY;
    ty += -sine * anchor.x * scaleX - cosine * anchor.y * scaleY;
    return *this;
}

tagAffine& tagAffine::Transform(tagVector3 pos, tagVector3 anchor, float scaleX, float scaleY, float rotation,
                                float skewX, float skewY) {
    return Transform(pos.ToVector2(), anchor.ToVector2(), scaleX, scaleY, rotation, skewX, skewY);
}

tagVector3 tagAffine::PosTransform(tagVector3 point) const {
    // In double, so that each coordinate is rounded once.
    double const x = point.x;
    double const y = point.y;
    return {static_cast<float>(a * x + c * y + tx), static_cast<float>(b * x + d * y + ty)};
}

tagAffine& tagAffine::ToMatrixCCW(tagMatrix* matrix) {
    if (matrix) *matrix = {{{a, b, 0, 0}, {c, d, 0, 0}, {0, 0, 1, 0}, {tx, ty, 0, 1}}};
    return *this;
}

tagAffine& tagAffine::ToMatrixCW(tagMatrix* matrix) {
    tagAffine(a, c, b, d, tx, ty).ToMatrixCCW(matrix);
    return *this;
}

tagAffine& tagAffine::FromMatrixCCW(tagMatrix const* matrix) {
    if (!matrix) return *this;
    auto const& m = matrix->m;
    return *this = {m[0][0], m[0][1], m[1][0], m[1][1], m[3][0], m[3][1]};
}

tagAffine& tagAffine::FromMatrixCW(tagMatrix const* matrix) {
    if (!matrix) return *this;
    auto const& m = matrix->m;
    return *this = {m[0][0], m[1][0], m[0][1], m[1][1], m[0][3], m[1][3]};
}

void CAffine::FTransform(CFPoint pos, CFPoint anchor, float scaleX, float scaleY, float rotation, float skewX,
                         float skewY) {
    affine.Transform(tagVector2(pos.x, pos.y), tagVector2(anchor.x, anchor.y), scaleX, scaleY, rotation, skewX, skewY);
}

CFPoint CAffine::FPosTransform(CFPoint point) const { return affine.PosTransform({point.x, point.y}).ToFPoint(); }

CFPoint CAffine::FSizeTransform(CFPoint size) const {
    return tagAffine(affine.a, affine.b, affine.c, affine.d, 0, 0).PosTransform({size.x, size.y}).ToFPoint();
}

CFRect CAffine::FAreaTransform(CFRect area) const {
    auto const moved = [this](CFPoint corner) { return affine.PosTransform({corner.x, corner.y}).ToVector2(); };
    tagVector4 const bounds = tagVector4::Around(
        {moved(area.TopLeft()), moved(area.TopRight()), moved(area.BottomLeft()), moved(area.BottomRight())});
    return CFRect(bounds.left, bounds.top, bounds.right, bounds.bottom);
}

CFRect CAffine::FAreaTransformLRTB(CFRect area) const {
    return CFRect::FromCorners(FPosTransform(area.TopLeft()), FPosTransform(area.BottomRight()));
}
