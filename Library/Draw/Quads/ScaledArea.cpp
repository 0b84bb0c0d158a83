/*
 * Moves, scales and blends an area by keys, and writes its state back into one. TakeKey takes over
 * the look and centre point, moves the area and only then fills the key for a follower, which
 * therefore gets the area's new place.
 */
#include "Library/Draw/Quads/ScaledArea.h"

CFPoint tagScaledArea::GetScaleCenter() const {
    // (0, 0) stands for no centre point, so that point itself can't be chosen as one.
    return (m_ptCenter.IsClear() ? m_rcDst.Center() : m_ptCenter) + m_ptScalePos;
}

bool tagScaledArea::TakeKey(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds) {
    if (!key || m_rcDst.IsEmpty()) return false;
    TakeLook(*key);
    m_ptCenter = center ? *center : CFPoint();
    CFPoint const step = m_rcDst.MoveArea(key->m_ptPos, key->m_bToPos, bounds);
    if (!out) return true;
    // For what follows this area: it turns about the same point, which goes by where the area is now.
    out->SetMoveInfoMRTF(key, m_rcDst, /*moveAbsolute=*/false, /*rotateAbsolute=*/true);
    // A relative key passes on the step that MoveArea returned, not the one asked for.
    if (!out->m_bToPos) out->m_ptPos = step;
    return true;
}

void tagScaledArea::LerpArea(tagScaledArea const& start, tagScaledArea const& end, double rate) {
    LerpLook(start, end, rate);
    // m_ptCenter isn't blended here.
    m_rcDst = LerpRect(start.m_rcDst, end.m_rcDst, rate);
}

void tagScaledArea::WriteKey(tagMoveInfo& key, CFPoint pos, bool posAbsolute, bool moveAbsolute) const {
    moveAbsolute ? key.SetMoveTrue(m_rcDst.TopLeft(), pos, posAbsolute)
                 : key.SetMoveFalse(m_rcDst.TopLeft(), pos, posAbsolute);
    key.SetScale(m_ptScale.x, m_ptScale.y, m_ptScalePos);
    key.SetAlphaColor(m_nColor);
}
