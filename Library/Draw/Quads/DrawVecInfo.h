#pragma once

#include <array>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Draw/Quads/DrawInfo.h"

class CMatrix;

/// A draw record with the corners of its quad, scaled, placed and turned: bottom left, bottom right, top left, top
/// right, so that (0, 1, 2) and (1, 3, 2) are its triangles.
///
/// Setters whose names a plain draw record has too, and `SetDrawVecInfo`, rebuild the corners; those of scale, rotation
/// and colour alone don't. `flip` swaps top and bottom.
struct tagDrawVecInfo : tagDrawInfo {
    std::array<tagVector3, 4> m_vertices;

    void Clear() override;
    virtual void ClearVec() { m_vertices = {}; }
    tagDrawVecInfo* GetDrawVecInfoPtr() { return this; }
    tagDrawVecInfo const* GetDrawVecInfoPtr() const { return this; }

    void SetDstArea(CFRect area) override;
    using tagDrawInfo::SetDrawInfo;
    void SetDrawInfo(tagDrawInfo const* other) override;
    void SetDrawVecInfo(CFRect area);
    void SetDrawVecInfo(float left, float top, float right, float bottom);
    virtual void SetDrawVecInfo(float width, float height, int flags);
    virtual void SetDrawVecInfo(CFPoint pos, float width, float height, int flags);
    /// Copies the corners instead. Null changes nothing.
    virtual void SetDrawVecInfo(tagDrawVecInfo const* other);
    /// Builds the corners with `matrix` acting last.
    virtual void SetMatrix(CMatrix const* matrix);

    // These rebuild with `rebuild` only. With a key they always answer the area's centre.
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) override;
    CFPoint SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild) override;
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) override;
    void SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) override;

    // Whether a design point lies in the turned quad, by the tests of `CVertex`.
    virtual bool IsInVertexAngle(CFPoint point) const;
    virtual bool IsInVertexDimension(CFPoint point) const;
    virtual bool IsInVertexClash(CFPoint point) const;

    // The corners of `rect`, which is on the screen, at the depth `z`. One that isn't usable clears them. The angle is
    // brought under a whole turn.

    /// Sets the centre point to (0, 0).
    void SetVertex(CFRect rect, float z, bool flip) { SetVertexMatrix(rect, nullptr, z, flip); }
    /// Scales about that centre point plus the offset. Null is as above, but the centre point stays.
    void SetVertex(CFRect rect, CFPoint const* center, float z, bool flip) {
        BuildVertices(rect, rect.Center(), center, z, flip);
    }
    /// With `matrix` acting last.
    void SetVertexMatrix(CFRect rect, CMatrix const* matrix, float z, bool flip) {
        BuildVertices(rect, rect.Center(), matrix, z, flip);
    }
    /// The bare corners; none without width and height. Returns the rectangle.
    CFRect SetVertex(float left, float top, float right, float bottom, float z, bool flip);
    /// Adds to the angle, and turns the corners as they are by ALL of it. Returns the point of rotation.
    CFPoint SetRotateVertex(CFRect rect, float angle, CFPoint pos, bool absolute) {
        return TurnVertices(rect, rect.Center(), angle, pos, absolute);
    }
    /// What `SetVertex` does to the square from (-1, -1) to (1, 1).
    void MakeMatrix(CMatrix* matrix, CFPoint const* center, CFRect rect, float z, bool unused);

protected:
    // The same for what is left of a larger rectangle: scale and rotation keep to the points of the whole, whose centre
    // on the screen is `whole`.

    void BuildVertices(CFRect rect, CFPoint whole, CFPoint const* center, float z, bool flip);
    void BuildVertices(CFRect rect, CFPoint whole, CMatrix const* matrix, float z, bool flip);
    CFPoint TurnVertices(CFRect rect, CFPoint whole, float angle, CFPoint pos, bool absolute);

private:
    void Rebuild();
    CFPoint ScalePivot(CFPoint whole, CFPoint const* center) const;
    CFPoint RotatePivot(CFPoint whole) const;
    void Turn(CFPoint pivot);
};
