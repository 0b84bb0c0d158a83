#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Draw/Keys/MoveInfo.h"

/// An area in design units that keys move, scale and colour: what bare rectangles and pictures have in common.
struct tagScaledArea : tagLook {
    CFRect m_rcDst;
    CFPoint m_ptCenter;  ///< From where the offset `m_ptScalePos` counts; at (0, 0) that is the centre of the area.

    void SetCenter(CFPoint center) { m_ptCenter = center; }
    CFRect GetDstArea() const { return m_rcDst; }
    /// Whether the area is usable. It needs not be seen: see `IsDraw`.
    bool IsArea() const { return m_rcDst.IsUsable(); }
    /// The point about which it is scaled.
    CFPoint GetScaleCenter() const;

protected:
    /// Takes a key's look, moves the area by its position and sets the centre point, (0, 0) for null. `out`, unless
    /// null, receives the key as the step taken, with an absolute point of rotation. False, with nothing changed,
    /// without a key or area.
    bool TakeKey(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds);
    void LerpArea(tagScaledArea const& start, tagScaledArea const& end, double rate);
    /// The way back: `pos` as the key's target or step, and the look.
    void WriteKey(tagMoveInfo& key, CFPoint pos, bool posAbsolute, bool moveAbsolute) const;
    CFRect Scaled(CFRect area) const { return area.ScaleArea(m_ptScale.x, m_ptScale.y, GetScaleCenter()); }
};
