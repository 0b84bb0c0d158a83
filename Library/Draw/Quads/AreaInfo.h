#pragma once

#include "Library/Draw/Quads/ScaledArea.h"

/// A rectangle that is filled or outlined. It is drawn as its area on the screen, which all setters but those of scale
/// and colour fit anew.
struct tagAreaInfo : tagScaledArea {
    CFRect m_rcResizeDst;  ///< The area on the screen, without the scale.

    virtual void Clear();
    /// Not the centre point, nor a colour of 0. Null changes nothing.
    virtual void SetAreaInfo(tagAreaInfo const* other);

    virtual bool IsDraw() const { return m_rcResizeDst.IsUsable(); }
    /// `point` is on the screen, as is the centre.
    virtual bool IsInDrawArea(CFPoint point) const { return m_rcResizeDst.PtInRect(point); }
    virtual CFPoint GetCenter() const { return m_rcResizeDst.Center(); }
    CFRect GetDstResizeArea() const { return m_rcResizeDst; }
    CFRect GetResizeScaleDstArea() const { return Scaled(m_rcResizeDst); }

    virtual void SetReSize();
    /// Fits what is shown.
    virtual void SetSize();
    /// Cuts the area on the screen by `clip`; one that isn't usable cuts nothing. Answers whether anything is left, and
    /// false without `apply`, which changes nothing.
    virtual bool SetClipArea(CFRect clip, bool apply);

    /// Moves the top-left corner to `pos` or by it, within `bounds` unless these are null. Returns the step taken.
    virtual CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool unused);
    // These take a key: see `tagDrawInfo`. They return the centre of the design area.
    virtual CFPoint SetMove(tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool unused);
    virtual CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                            bool unused);
    /// See `tagDrawInfo`.
    virtual void SetLerp(tagAreaInfo const* from, tagAreaInfo const* to, double rate, bool reverse);

    // Write position, scale and colour to a key: the top-left corner, or `pos`.
    void MakeMoveInfoMRTF(tagMoveInfo* key, bool absolute) const;
    void MakeMoveInfoMRTF(tagMoveInfo* key, CFPoint pos, bool posAbsolute, bool absolute) const;
};
