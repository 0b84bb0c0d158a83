/*
 * Places a drawable rectangle and turns its area, key and parent into the transforms and the four
 * vertices by which it is drawn and touched. `SetArea` keeps two rectangles in step, the object's
 * own and the node's, and leaves transforms and vertices as they were. `MakeMatrixVertex` and
 * `MakeAffineVertex` work the vertices out from the area with the move position, so one of them
 * has to run after a change and before `TouchVec` or a view reads them. `MakeNodeTransform` does
 * the same for the engine node from the node's area.
 */
#include "Library/Flax/Flax.h"

#include <algorithm>

#include "Library/Base/Geometry/Vertex.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// `area` as it lies in `bounds` seen from behind or upside down. Bounds that are not usable change nothing.
CFRect Mirrored(CFRect area, int flip, CFRect bounds) {
    CFRect mirrored = area;
    if (!bounds.IsUsable()) return mirrored;
    // Both edges come from the untouched `area`, so the width stays: in bounds from 0 to 100, an
    // area from 10 to 30 goes to 70 and 90.
    if (flip & VIEWFLIP_X) {
        mirrored.left = bounds.left + (bounds.right - area.right);
        mirrored.right = bounds.left + (bounds.right - area.left);
    }
    if (flip & VIEWFLIP_Y) {
        mirrored.top = bounds.top + (bounds.bottom - area.bottom);
        mirrored.bottom = bounds.top + (bounds.bottom - area.top);
    }
    return mirrored;
}

}  // namespace

// The area

void CFlax::SetArea(CFRect area) {
    SetRect(area);
    // Any area given to the node by `SetTransArea` is lost here, so that call has to come after
    // this one.
    m_rcTransArea = area;
}

void CFlax::SetArea(int id, CFRect area) {
    SetID(id);
    SetArea(area);
}

void CFlax::SetArea(CFPoint pos, CFPoint size, CFPoint anchor) {
    SetArea(CFRect().AnchorArea(pos, anchor, size));
    SetAnchor(anchor);
}

void CFlax::SetArea(int id, CFPoint pos, CFPoint size, CFPoint anchor) {
    SetID(id);
    SetArea(pos, size, anchor);
}

void CFlax::SetArea(CFPoint pos, CFPoint size, int sides) {
    EdgeArea(pos, size, sides);
    // `EdgeArea` has written the own rectangle directly, so the node's must be brought level by
    // hand. The key's anchor stays as it was.
    m_rcTransArea = *GetRect();
}

void CFlax::SetArea(int id, CFPoint pos, CFPoint size, int sides) {
    SetID(id);
    SetArea(pos, size, sides);
}

void CFlax::SetTransArea(CFPoint pos, CFPoint size, CFPoint parentSize) {
    // Node transform type and anchor must be set before this call, since both go into the placing.
    // `scale` is filled and dropped; the size is kept as given.
    if (parentSize.IsClear()) return;
    CFPoint scale;
    CFPoint const placed = gtResizeInfo.TransformNoResize(m_nNodeTransform, scale, pos, m_ptAnchor, size, parentSize);
    m_rcTransArea.AnchorArea(placed, m_ptAnchor, size);
}

// Copies

void CFlax::SetFlax(CFlax const* source) {
    if (!source) return;
    SettFlax(source);
    SetRect(*source->GetRect());
    m_rcTransArea = source->m_rcTransArea;
}

void CFlax::SetFlax(int flip, CFRect bounds) {
    if (flip == 0) return;
    SettFlax(flip);
    // `SetArea` puts the mirrored area into the node's rectangle too, whatever that held before.
    SetArea(Mirrored(*GetRect(), flip, bounds));
}

void CFlax::SetFlax(int flip, CFRect bounds, CFlax const* source) {
    // With a flip of 0 this is the plain copy, which takes the source's node area as well; a null
    // source then changes nothing.
    if (flip == 0 || !source) return SetFlax(source);
    SettFlax(flip, source);
    SetArea(Mirrored(*source->GetRect(), flip, bounds));
}

// Transforms and vertices

void CFlax::MakeMatrixVertex(CMatrix const* parent) {
    // The parent is stored even when null, which is how an object is detached. The form without
    // arguments uses the stored one again.
    m_pParentMatrix = parent;
    MakeMatrix();
    if (parent) m_cMatrix.MultiplyMatrixMatrix(parent);
    MakeVertex(&m_cMatrix, Area(), m_tVertices.data());
}

void CFlax::MakeAffineVertex(CAffine const* parent) {
    m_pParentAffine = parent;
    CFRect const area = Area();
    // Without a usable area there is nothing of its own to place, so the object passes its
    // parent's transform on unchanged.
    if (parent && !area.IsUsable()) {
        m_cAffine = *parent;
    } else {
        MakeAffine(&m_cAffine, area, /*invert=*/false);
        if (parent) m_cAffine.affine.Concat(m_cAffine.affine, parent->affine);
    }
    MakeVertex(&m_cAffine, area, m_tVertices.data());
}

void CFlax::AffineToMatrix() { m_cAffine.affine.ToMatrixCCW(&m_cMatrix); }

void CFlax::AffineFromMatrix() { m_cAffine.affine.FromMatrixCCW(&m_cMatrix); }

void CFlax::MakeNodeTransform() {
    CFRect const area = TransArea();
    CAffine const* const parent = m_bFollowParentNode ? m_pParentNodeAffine : nullptr;
    // Three cases: a node that isn't relative is fitted by its type and ignores the parent; a
    // relative one goes through its own transform and then the parent's; without a parent an
    // unusable area gives the identity.
    if (!m_bRelativeNode) {
        MakeTransformAffine(m_nNodeTransform, &m_cNodeAffine, area);
    } else if (parent) {
        CAffine own;
        MakeAffine(&own, area, /*invert=*/true);
        m_cNodeAffine.affine.Concat(own.affine, parent->affine);
    } else if (area.IsUsable()) {
        MakeAffine(&m_cNodeAffine, area, /*invert=*/true);
    } else {
        m_cNodeAffine.affine.Identy();
    }
}

void CFlax::SetNodeTransform(bool relative, bool followParent) {
    m_bRelativeNode = relative;
    m_bFollowParentNode = followParent;
}

void CFlax::SetNodeTransform(int type, bool relative, bool followParent) {
    m_nNodeTransform = type;
    SetNodeTransform(relative, followParent);
}

// Tests the vertices as last made, so a moved object is touched at its old place until they are
// made again.
bool CFlax::TouchVec(CFPoint point) const { return CVertex::CollisionToClash(m_tVertices.data(), point); }

// Views

CFRect CFlax::GetObjectView(tagObjectView* view, tagVector3* vertices) {
    if (!view) return {};
    CFRect const area = Area();
    view->ClearObjectView();
    view->SetType(GetID());
    view->m_rcArea = area;
    view->m_ptPos = area.TopLeft();
    view->m_ptScale = m_ptScale;
    view->m_ptSkew = m_ptSkew;
    view->m_fRotate = m_fRotate;
    view->m_nColor = m_nColor;
    view->m_nFlip = GetFlip();
    // Two things hide the object: an area that isn't usable, or the event byte 0xFF in its id.
    view->m_bVisible = area.IsUsable() && IDEvent() != kHiddenEvent;
    view->SetUserFloat(0, m_ptMove.x);
    view->SetUserFloat(1, m_ptMove.y);
    if (vertices) std::ranges::copy(m_tVertices, vertices);
    return area;
}

CFRect CFlax::GetTransformView(tagVector3* vertices) const {
    tagObjectView placed;
    placed.m_rcArea = Area();
    // `vertices` serves as input and output: the stored four go in first, and the record then
    // transforms them in place.
    if (vertices) std::ranges::copy(m_tVertices, vertices);
    return placed.GetTransformView(vertices);
}
