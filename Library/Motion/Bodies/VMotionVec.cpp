/*
 * Keeps the four corners of a quad in step with its position. Every way of setting it ends in the
 * overload that takes four points in the order top-left, top-right, bottom-left, bottom-right,
 * which stores them, resets the angle and derives position and radius. Moves then shift position
 * and corners together, while turns change only the corners and the angle.
 */
#include "Library/Motion/Bodies/VMotionVec.h"

#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"

void CVMotionVec::InitVMotionVec() {
    SetType(VMOTIONTYPE_VEC, 0, 0, LRTB_ALL);
    m_vTL = m_vTR = m_vBL = m_vBR = {};
    m_fRotate = 0;
}

void CVMotionVec::SetVMotionVecLRTB(tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br, bool contactDelete) {
    m_vTL = tl;
    m_vTR = tr;
    m_vBL = bl;
    m_vBR = br;
    m_fRotate = 0;
    tagVector3 const corners[] = {tl, tr, bl, br};
    SetAround(corners, contactDelete);
}

// Reads four points, so the array must hold at least that many.
void CVMotionVec::SetVMotionVecLRTB(tagVector3 const* corners, bool contactDelete) {
    SetVMotionVecLRTB(corners[0], corners[1], corners[2], corners[3], contactDelete);
}

void CVMotionVec::SetVMotionVecLRBT(tagVector3 tl, tagVector3 tr, tagVector3 br, tagVector3 bl, bool contactDelete) {
    SetVMotionVecLRTB(tl, tr, bl, br, contactDelete);
}

void CVMotionVec::SetVMotionVecLRBT(tagVector3 const* corners, bool contactDelete) {
    SetVMotionVecLRBT(corners[0], corners[1], corners[2], corners[3], contactDelete);
}

void CVMotionVec::SetVMotionVec(tagVector3 center, tagVector3 size, bool contactDelete) {
    tagVector4 const r(center.x - size.x / 2, center.y - size.y / 2, center.x + size.x / 2, center.y + size.y / 2);
    SetVMotionVecLRTB(r.TL3(), r.TR3(), r.BL3(), r.BR3(), contactDelete);
}

CMatrix CVMotionVec::AddRotate(float angle) {
    m_fRotate = CVertex::WrapAngle(m_fRotate + angle);
    CMatrix const turn = Turn(angle);
    for (tagVector3* corner : {&m_vTL, &m_vTR, &m_vBL, &m_vBR}) turn.VectorTransformCoord(corner, corner);
    return turn;
}

// Splits the quad along the diagonal from top-right to bottom-left and tests both triangles.
bool CVMotionVec::IsAreaIn(tagVector3 p) const {
    return CVertex::CollisionPointToTriangleToAngle(&p, &m_vTL, &m_vTR, &m_vBL) ||
           CVertex::CollisionPointToTriangleToAngle(&p, &m_vTR, &m_vBR, &m_vBL);
}

void CVMotionVec::MovePos(tagVector3 p) {
    tagVector3 const before = Pos();
    CVMotion::MovePos(p);
    // The corners follow the change that the base really made to the position, so they keep their
    // place around it.
    MoveCorners(Pos() - before);
}

void CVMotionVec::MoveAddPos(tagVector3 offset) {
    CVMotion::MoveAddPos(offset);
    MoveCorners(offset);
}

// Encloses the corners as they now lie, so the rectangle of a turned quad can be larger than the
// quad.
tagVector4 CVMotionVec::Area() const {
    return tagVector4::Around({m_vTL.ToVector2(), m_vTR.ToVector2(), m_vBL.ToVector2(), m_vBR.ToVector2()});
}

void CVMotionVec::MoveCorners(tagVector3 offset) {
    for (tagVector3* corner : {&m_vTL, &m_vTR, &m_vBL, &m_vBR}) *corner += offset;
}
