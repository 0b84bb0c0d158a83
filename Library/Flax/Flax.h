#pragma once

#include <array>

#include "Library/Base/Geometry/Affine.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Library/Flax/FlaxKey.h"

struct tagObjectView;

/// A rectangle in design coordinates, the *area*, with the key that shows it: one placed and drawable thing.
///
/// The setters work nothing out anew. `MakeVertex` brings the four vertices up to date, by which it is touched and
/// drawn, and `MakeNodeTransform` the transform for an engine node. Both can follow those of a parent, which must
/// outlive this object or be detached first.
class CFlax : public tagFlax, public CFRect {
public:
    // The area

    void SetArea(CFRect area);
    void SetArea(int id, CFRect area);
    /// The anchor, which becomes the key's, lies on `pos`.
    void SetArea(CFPoint pos, CFPoint size, CFPoint anchor);
    void SetArea(int id, CFPoint pos, CFPoint size, CFPoint anchor);
    /// Places as `CFRect::EdgeArea` does by the LRTB flags.
    void SetArea(CFPoint pos, CFPoint size, int sides);
    void SetArea(int id, CFPoint pos, CFPoint size, int sides);
    /// Both bring the key's anchor onto `pos`, and leave the node's area where it is.
    void SetMoveAnchor(CFPoint pos) { AnchorArea(pos, m_ptAnchor, Size()); }
    void SetAnchorArea(CFPoint pos) { SetMoveAnchor(pos); }
    /// Places the node's area in a parent of that size. A size of (0, 0) changes nothing.
    void SetTransArea(CFPoint pos, CFPoint size, CFPoint parentSize);

    void SetMovePos(CFPoint pos) { m_ptMove = pos; }
    void AddMovePos(CFPoint way) { m_ptMove += way; }
    void FlaxVec(CFPoint way) { AddMovePos(way); }
    /// With the move position.
    CFRect Area() const { return *GetRect() + m_ptMove; }
    CFRect TransArea() const { return m_rcTransArea + m_ptMove; }
    bool IsArea() const { return CFRect::IsUsable(); }
    /// Scaled about its centre by the key, without the move position.
    CFRect GetFlaxArea() const { return ScaleCenter(m_ptScale); }

    // Copies. Move position, vertices, transforms and parent stay. The flips mirror the area inside `bounds` if these
    // are usable, and a flip of 0 leaves all as it is.

    using tagFlax::SetFlax;
    void SetFlax(CFlax const* source);
    void SetFlax(int flip, CFRect bounds);
    void SetFlax(int flip, CFRect bounds, CFlax const* source);

    // Transforms and vertices. What takes a parent keeps it; the own transform comes first, then the parent's.

    using tagFlax::MakeMatrix;
    void MakeMatrix() { MakeMatrix(&m_cMatrix, Area()); }
    void MakeMatrixVertex(CMatrix const* parent);
    void MakeMatrixVertex() { MakeMatrixVertex(m_pParentMatrix); }
    using tagFlax::MakeAffine;
    void MakeAffine() { MakeAffine(&m_cAffine, Area(), /*invert=*/false); }
    void MakeAffineVertex(CAffine const* parent);
    void MakeAffineVertex() { MakeAffineVertex(m_pParentAffine); }
    using tagFlax::MakeVertex;
    void MakeVertex() { MakeAffineVertex(); }
    void AffineToMatrix();
    void AffineFromMatrix();
    using tagFlax::MakeTransformAffine;
    void MakeTransformAffine() { MakeTransformAffine(m_nNodeTransform, &m_cAffine, Area()); }
    using tagFlax::MakeTransformNoResizeAffine;
    void MakeTransformNoResizeAffine(CFPoint size) {
        MakeTransformNoResizeAffine(m_nNodeTransform, &m_cAffine, Area(), size);
    }

    void MakeNodeTransform();
    void SetNodeTransform(bool relative, bool followParent);
    void SetNodeTransform(int type, bool relative, bool followParent);

    // Touches. Edges count as inside for `Touch`, which leaves the move position out; `TouchVec` takes the vertices.
    bool Touch(CFPoint point) const { return PtInRect(point); }
    bool TouchVec(CFPoint point) const;

    /// Fills the record and, unless null, four vertices; returns the record's area. The first two user words are the
    /// move position. The event byte `kHiddenEvent` in the id hides it.
    virtual CFRect GetObjectView(tagObjectView* view, tagVector3* vertices);
    /// The area on the screen, by the fit alone, and unless null the four vertices there.
    CFRect GetTransformView(tagVector3* vertices) const;

    static constexpr int kHiddenEvent = 0xFF;

    CFPoint m_ptMove;  ///< Added to the area wherever the placed one is needed.
    CMatrix m_cMatrix;
    CAffine m_cAffine;
    std::array<tagVector3, 4> m_tVertices;  ///< Top left, top right, bottom left, bottom right.

    // The parent's; not owned.
    CMatrix const* m_pParentMatrix = nullptr;
    CAffine const* m_pParentAffine = nullptr;
    CAffine const* m_pParentNodeAffine = nullptr;

    // The engine node's transform.
    int m_nNodeTransform = 0;         ///< A TRANSFORM_ value.
    bool m_bRelativeNode = false;     ///< Not fitted, but relative to the parent node.
    bool m_bFollowParentNode = true;  ///< With that: followed by the parent's node transform.
    CFRect m_rcTransArea;             ///< The area in the space of that transform.
    CAffine m_cNodeAffine;
};
