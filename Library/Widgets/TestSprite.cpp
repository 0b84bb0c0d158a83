/*
 * Places a sprite through its B-object, whose area takes the picture's size and whose affine
 * becomes the node's transform.
 */
#include "Library/Widgets/TestSprite.h"

#include "Library/View/Records/ResizeInfo.h"

void CTestSprite::SetSpriteArea(CFPoint pos) {
    constexpr CFPoint kReference(134, 158);
    CFPoint const picture = ToFPoint(size());
    if (m_bNoResize) {
        CFPoint scale(0, 0);
        // Steps from the anchor to the corner: a 100 by 60 picture anchored at 0.5, 0.5 goes back
        // 50, 30.
        pos = gtResizeInfo.TransformNoResize(m_nNodeTransform, scale, pos, m_ptAnchor, picture, kReference) -
              picture * m_ptAnchor;
    }
    SetArea(CFRect(pos, picture));
}

engine::Transform CTestSprite::transform() {
    if (m_bNoResize) {
        MakeAffine();
    } else {
        MakeTransformAffine();
    }
    tagAffine const& own = m_cAffine.affine;
    return {own.a, own.b, own.c, own.d, own.tx, own.ty};
}
