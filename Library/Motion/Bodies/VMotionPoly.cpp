/*
 * Keeps a polygon's corners in step with the position of the body beneath them. Setting the
 * polygon copies the points and derives position and radius from them. From then on a move shifts
 * position and corners alike, and a turn rotates the corners about the position. The bounds are
 * read from the corners on each call, so they follow both.
 */
#include "Library/Motion/Bodies/VMotionPoly.h"

#include <algorithm>

#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"

void CVMotionPoly::InitVMotionPoly() {
    SetType(VMOTIONTYPE_POLY, 0, 0, LRTB_ALL);
    FreeVMotionPoly();
    m_fRotate = 0;
}

void CVMotionPoly::FreeVMotionPoly() {
    m_pVertex.reset();
    m_nVertex = 0;
}

void CVMotionPoly::SetVMotionPoly(tagVector3 const* points, int count, bool contactDelete) {
    if (!points || count < 1) return;
    // Copied first, since the points may be those of this polygon.
    auto vertices = std::make_unique<tagVector3[]>(count);
    std::copy_n(points, count, vertices.get());
    m_pVertex = std::move(vertices);
    m_nVertex = count;
    m_fRotate = 0;
    SetAround(Vertices(), contactDelete);
}

CMatrix CVMotionPoly::AddRotate(float angle) {
    m_fRotate = CVertex::WrapAngle(m_fRotate + angle);
    CMatrix const turn = Turn(angle);
    for (tagVector3& vertex : Vertices()) turn.VectorTransformCoord(&vertex, &vertex);
    return turn;
}

// Tries the triangles between the position and each pair of neighbouring corners. The modulo joins
// the last corner to the first, and without corners nothing is hit.
bool CVMotionPoly::IsAreaIn(tagVector3 p) const {
    for (int i = 0; i < m_nVertex; ++i) {
        if (CVertex::CollisionPointToTriangleToAngle(&p, this, &m_pVertex[i], &m_pVertex[(i + 1) % m_nVertex])) {
            return true;
        }
    }
    return false;
}

void CVMotionPoly::MovePos(tagVector3 p) {
    tagVector3 const before = Pos();
    CVMotion::MovePos(p);
    MoveCorners(Pos() - before);
}

void CVMotionPoly::MoveAddPos(tagVector3 offset) {
    CVMotion::MoveAddPos(offset);
    MoveCorners(offset);
}

tagVector4 CVMotionPoly::Area() const {
    tagVector3 max;
    tagVector3 min;
    CVertex::MakeMaxMin(&max, &min, m_pVertex.get(), m_nVertex);
    return {min.x, min.y, max.x, max.y};
}

void CVMotionPoly::MoveCorners(tagVector3 offset) {
    for (tagVector3& vertex : Vertices()) vertex += offset;
}
