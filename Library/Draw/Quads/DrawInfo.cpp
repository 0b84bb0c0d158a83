/*
 * Keeps a drawing record's area, turn, scale and colour in step as it is copied, moved by keys,
 * blended or written back to a key. The point of rotation is held either as a position or as an
 * offset from the area's centre, and `m_bToRotate` tells which, so point and flag must be set
 * together. Conversions between the two need a centre, so the area has to be in place first.
 */
#include "Library/Draw/Quads/DrawInfo.h"

#include "Library/Base/Lerp.h"

// Resets only the fields of this struct; a derived record has to clear its own.
void tagDrawInfo::Clear() { *this = tagDrawInfo(); }

void tagDrawInfo::SetDrawInfo(float width, float height, int flags) {
    if (flags != 0) m_rcDst = m_rcDst.EdgeArea(width, height, flags);
}

void tagDrawInfo::SetDrawInfo(CFPoint pos, float width, float height, int flags) {
    m_rcDst.EdgeArea(pos, width, height, flags);
}

void tagDrawInfo::SetDrawInfo(tagDrawInfo const* other) {
    if (!other) return;
    m_rcDst = other->m_rcDst;
    SetRotate(other->m_fRotate, other->m_ptRotatePos, other->m_bToRotate);
    SetScale(other->m_ptScale.x, other->m_ptScale.y, other->m_ptScalePos);
    SetAlphaColor(other->m_nColor);
}

CFPoint tagDrawInfo::SetRotateTrue(float angle, CFPoint pos, bool absolute) {
    if (!m_rcDst.IsEmpty()) return tagTurn::SetRotateTrue(m_rcDst.Center(), angle, pos, absolute);
    SetRotate(angle, pos, absolute);
    return pos;
}

CFPoint tagDrawInfo::SetRotateFalse(float angle, CFPoint pos, bool absolute) {
    if (!m_rcDst.IsEmpty()) return tagTurn::SetRotateFalse(m_rcDst.Center(), angle, pos, absolute);
    SetRotate(angle, pos, absolute);
    return pos;
}

CFPoint tagDrawInfo::GetRotateTrue() const {
    // An offset grows with the scale: centre (50, 50), offset (10, 0) and scale (2, 2) give (70,
    // 50).
    return m_bToRotate ? m_ptRotatePos : m_rcDst.Center() + m_ptRotatePos * m_ptScale;
}

CFPoint tagDrawInfo::GetRotateFalse() const {
    return m_bToRotate ? m_rcDst.Center() + m_ptRotatePos * m_ptScale : m_ptRotatePos;
}

CFPoint tagDrawInfo::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool /*rebuild*/) {
    return m_rcDst.MoveArea(pos, absolute, bounds);
}

CFPoint tagDrawInfo::SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild) {
    // The qualified call bypasses virtual dispatch, so an override in a derived record isn't
    // entered from here.
    return tagDrawInfo::SetMove(nullptr, key, out, bounds, rebuild);
}

CFPoint tagDrawInfo::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                             bool /*rebuild*/) {
    if (key && !m_rcDst.IsEmpty()) SetRotate(key->m_fRotate, key->m_ptRotatePos, key->m_bToRotate);
    return TakeKey(center, key, out, bounds) ? m_rcDst.Center() : CFPoint();
}

void tagDrawInfo::SetLerp(tagDrawInfo const* from, tagDrawInfo const* to, double rate, bool reverse) {
    if (m_rcDst.IsEmpty()) return;
    // Two nulls end in the null check of `SetDrawInfo`. That call is virtual, so a derived record
    // copies in its own way.
    if (!from || !to || from == to) return SetDrawInfo(from ? from : to);
    // With `reverse`, x from 0 to 100 at a rate of 0.25 gives 75.
    tagDrawInfo const& start = reverse ? *to : *from;
    tagDrawInfo const& end = reverse ? *from : *to;
    LerpArea(start, end, rate);
    m_fRotate = Lerp(start.m_fRotate, end.m_fRotate, rate);
    m_ptRotatePos = to->m_ptRotatePos;
    m_ptScalePos = to->m_ptScalePos;
}

void tagDrawInfo::MakeMoveInfoMRTF(tagMoveInfo* key, bool moveAbsolute, bool rotateAbsolute) const {
    if (!key) return;
    WriteKey(*key, m_rcDst.TopLeft(), true, moveAbsolute);
    WriteRotation(*key, m_rcDst.Center(), rotateAbsolute);
}

void tagDrawInfo::MakeMoveInfoMRTF(tagMoveInfo* key, CFPoint pos, bool posAbsolute, bool moveAbsolute,
                                   bool rotateAbsolute) const {
    if (!key) return;
    WriteKey(*key, pos, posAbsolute, moveAbsolute);
    // The turn is measured from the centre after the move, tried on a copy: a 20 by 20 area put at
    // (100, 50) has its centre at (110, 60).
    CFRect moved = m_rcDst;
    moved.MoveArea(key->m_ptPos, key->m_bToPos);
    WriteRotation(*key, moved.Center(), rotateAbsolute);
}

void tagDrawInfo::WriteRotation(tagMoveInfo& key, CFPoint center, bool absolute) const {
    absolute ? key.SetRotateTrue(center, m_fRotate, m_ptRotatePos, m_bToRotate)
             : key.SetRotateFalse(center, m_fRotate, m_ptRotatePos, m_bToRotate);
}
