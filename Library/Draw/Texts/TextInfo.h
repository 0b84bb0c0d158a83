#pragma once

#include <string>

#include "Library/Draw/Keys/MoveInfo.h"

/// A line of text. Its position on the screen follows all setters but those of scale and colour.
struct tagTextInfo : tagLook {
    int m_nFirstTag = 0;  ///< Both tags are only carried.
    int m_nSecondTag = 0;
    std::string m_strText;  ///< CP949.
    CFPoint m_ptPos;
    CFPoint m_ptResizePos;  ///< On the screen.
    CFRect m_rcClip;        ///< For whoever draws it.

    /// Keeps clip area and second tag.
    virtual void Clear();
    /// Null changes nothing.
    virtual void SetTextInfo(tagTextInfo const* other);

    void SetScale(float x, float y) { m_ptScale = {x, y}; }
    CFPoint GetPos() const { return m_ptPos; }
    CFPoint GetResizePos() const { return m_ptResizePos; }
    CFRect GetClipArea() const { return m_rcClip; }

    virtual void SetReSize();
    virtual void SetSize() { SetReSize(); }
    /// Answers `apply`; without it nothing changes.
    virtual bool SetClipArea(CFRect clip, bool apply);

    /// Moves to `pos` or by it, and returns the step taken.
    virtual CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* unusedBounds, bool unused);
    // These take position, scale and colour of a key, and return (0, 0).
    virtual CFPoint SetMove(tagMoveInfo const* key, tagMoveInfo* unusedOut, CFRect const* unusedBounds, bool unused);
    virtual CFPoint SetMove(CFPoint const* unusedCenter, tagMoveInfo const* key, tagMoveInfo* unusedOut,
                            CFRect const* unusedBounds, bool unused);
};
