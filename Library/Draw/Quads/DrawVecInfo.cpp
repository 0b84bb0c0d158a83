/*
 * Turns an area with its scale and angle into the four corners of a quad and keeps them beside the
 * draw record. Setters let the base record change first and then rebuild, since BuildVertices
 * reads scale, offsets and angle from it. There the rectangle is scaled, flipped, split into
 * corners and turned; a matrix, if given, acts after that. The point tests read the stored
 * corners, so a new scale or angle counts only after a rebuild.
 */
#include "Library/Draw/Quads/DrawVecInfo.h"

#include <cmath>
#include <utility>

#include "Library/Base/Geometry/Matrix.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/View/Records/ResizeInfo.h"

void tagDrawVecInfo::Clear() {
    tagDrawInfo::Clear();
    ClearVec();
}

// Resets m_ptCenter to (0, 0) on the way, so a caller with its own centre point has to use
// SetVertex with that point instead.
void tagDrawVecInfo::Rebuild() { SetVertex(m_rcDst, 0, gtResizeInfo.m_bFlipY); }

void tagDrawVecInfo::SetDstArea(CFRect area) { SetDrawVecInfo(area); }

void tagDrawVecInfo::SetDrawInfo(tagDrawInfo const* other) {
    tagDrawInfo::SetDrawInfo(other);
    Rebuild();
}

void tagDrawVecInfo::SetDrawVecInfo(CFRect area) {
    m_rcDst = area;
    Rebuild();
}

void tagDrawVecInfo::SetDrawVecInfo(float left, float top, float right, float bottom) {
    SetDrawVecInfo(CFRect(left, top, right, bottom));
}

void tagDrawVecInfo::SetDrawVecInfo(float width, float height, int flags) {
    if (flags == 0) return;
    tagDrawInfo::SetDrawInfo(width, height, flags);
    Rebuild();
}

void tagDrawVecInfo::SetDrawVecInfo(CFPoint pos, float width, float height, int flags) {
    if (flags == 0) return;
    tagDrawInfo::SetDrawInfo(pos, width, height, flags);
    Rebuild();
}

void tagDrawVecInfo::SetDrawVecInfo(tagDrawVecInfo const* other) {
    if (!other) return;
    // The qualified call avoids the override, which would rebuild; corners that came from a matrix
    // are thus copied unchanged.
    tagDrawInfo::SetDrawInfo(other);
    m_vertices = other->m_vertices;
}

void tagDrawVecInfo::SetMatrix(CMatrix const* matrix) { SetVertexMatrix(m_rcDst, matrix, 0, gtResizeInfo.m_bFlipY); }

CFPoint tagDrawVecInfo::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    CFPoint const step = tagDrawInfo::SetMove(pos, absolute, bounds, rebuild);
    if (rebuild && !step.IsClear()) Rebuild();
    return step;
}

CFPoint tagDrawVecInfo::SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild) {
    tagDrawInfo::SetMove(key, out, bounds, rebuild);
    if (rebuild) Rebuild();
    return m_rcDst.Center();
}

CFPoint tagDrawVecInfo::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                                bool rebuild) {
    tagDrawInfo::SetMove(center, key, out, bounds, rebuild);
    // Rebuild would drop the centre point; this overload scales about it.
    if (rebuild) SetVertex(m_rcDst, center, 0, gtResizeInfo.m_bFlipY);
    return m_rcDst.Center();
}

void tagDrawVecInfo::SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) {
    tagDrawInfo::SetLerp(from, to, rate, reverse);
    Rebuild();
}

bool tagDrawVecInfo::IsInVertexAngle(CFPoint point) const {
    return CVertex::CollisionToAngle(m_vertices.data(), gtResizeInfo.TouchWinPos(point));
}

bool tagDrawVecInfo::IsInVertexDimension(CFPoint point) const {
    return CVertex::CollisionToDimension(m_vertices.data(), gtResizeInfo.TouchWinPos(point));
}

bool tagDrawVecInfo::IsInVertexClash(CFPoint point) const {
    return CVertex::CollisionToClash(m_vertices.data(), gtResizeInfo.TouchWinPos(point));
}

// The corners

/// About which point it is scaled, on the screen.
CFPoint tagDrawVecInfo::ScalePivot(CFPoint whole, CFPoint const* center) const {
    // A given centre is a design position and is converted as one. Below, only the offset is,
    // because `whole` is on the screen already.
    if (center) return gtResizeInfo.ResizePos(*center + m_ptScalePos, true);
    return whole + gtResizeInfo.ResizePos(m_ptScalePos, false);
}

// An offset grows with the quad, while an absolute point ignores the scale: with offset (10, 0) on
// the screen, scale (2, 2) and `whole` at (100, 100) the pivot is (120, 100).
CFPoint tagDrawVecInfo::RotatePivot(CFPoint whole) const {
    CFPoint const pos = gtResizeInfo.ResizePos(m_ptRotatePos, m_bToRotate);
    return m_bToRotate ? pos : whole + pos * m_ptScale;
}

/// One sine and cosine for all corners: a matrix takes many times as long.
void tagDrawVecInfo::Turn(CFPoint pivot) {
    m_fRotate = CVertex::WrapAngle(m_fRotate);
    float const sine = std::sin(m_fRotate);
    float const cosine = std::cos(m_fRotate);
    for (tagVector3& corner : m_vertices) {
        // Both differences are taken before the corner is written, as each new coordinate needs
        // both old ones. A quarter turn about (0, 0) takes (1, 0) to (0, 1).
        float const x = corner.x - pivot.x;
        float const y = corner.y - pivot.y;
        corner.x = pivot.x + x * cosine - y * sine;
        corner.y = pivot.y + x * sine + y * cosine;
    }
}

void tagDrawVecInfo::BuildVertices(CFRect rect, CFPoint whole, CFPoint const* center, float z, bool flip) {
    if (center) m_ptCenter = *center;
    if (!rect.IsUsable()) {
        m_vertices = {};
        return;
    }
    if (!m_ptScale.IsValue(1)) {
        CFPoint const pivot = ScalePivot(whole, center);
        // Edges 10 and 20 about 15 at scale 2 become 5 and 25. A negative scale leaves them in
        // reverse order, which mirrors the quad.
        rect = (rect - pivot) * m_ptScale + pivot;
    }
    if (flip) std::swap(rect.top, rect.bottom);
    m_vertices = {{{rect.left, rect.bottom, z},
                   {rect.right, rect.bottom, z},
                   {rect.left, rect.top, z},
                   {rect.right, rect.top, z}}};
    if (m_fRotate != 0) Turn(RotatePivot(whole));
}

void tagDrawVecInfo::BuildVertices(CFRect rect, CFPoint whole, CMatrix const* matrix, float z, bool flip) {
    m_ptCenter.Clear();
    // The cast picks the overload with a centre point; a bare nullptr would fit both.
    BuildVertices(rect, whole, static_cast<CFPoint const*>(nullptr), z, flip);
    if (!matrix || !rect.IsUsable()) return;
    for (tagVector3& corner : m_vertices) {
        matrix->VectorTransformCoord(&corner, &corner);
        // The matrix may move the corner in depth, so z is put back.
        corner.z = z;
    }
}

CFRect tagDrawVecInfo::SetVertex(float left, float top, float right, float bottom, float z, bool flip) {
    // Both extents must be zero to clear the corners; a rectangle that lacks only one still gives
    // a flat quad.
    if (left == right && top == bottom) {
        m_vertices = {};
        return {};
    }
    float const first = flip ? top : bottom;
    float const last = flip ? bottom : top;
    m_vertices = {{{left, first, z}, {right, first, z}, {left, last, z}, {right, last, z}}};
    return {left, top, right, bottom};
}

CFPoint tagDrawVecInfo::TurnVertices(CFRect rect, CFPoint whole, float angle, CFPoint pos, bool absolute) {
    // The sum is stored and then applied whole: with 0.2 stored and 0.1 added, the corners turn by
    // 0.3, whatever turn they had before.
    SetRotate(m_fRotate + angle, pos, absolute);
    if (!rect.IsUsable()) {
        m_vertices = {};
    } else if (m_fRotate != 0) {
        Turn(RotatePivot(whole));
    }
    return m_ptRotatePos;
}

void tagDrawVecInfo::MakeMatrix(CMatrix* matrix, CFPoint const* center, CFRect rect, float z, bool /*unused*/) {
    if (!matrix) return;
    CFPoint const half = rect.HalfSize() * m_ptScale;
    CFPoint const pivot = ScalePivot(rect.Center(), center);
    // The centre moves under the scale too, unless it is the pivot: centre 10, pivot 0 and scale 2
    // give 20.
    CFPoint const placed = (rect.Center() - pivot) * m_ptScale + pivot;
    matrix->SetScale(half.x, half.y, 1);
    matrix->AddTranslate(placed.x, placed.y, 0);
    if (m_fRotate == 0) return;
    m_fRotate = CVertex::WrapAngle(m_fRotate);
    CFPoint const turn = RotatePivot(rect.Center());
    matrix->AddTransRotateQuat(turn.x, turn.y, z, 0, 0, m_fRotate);
}
