#pragma once

#include "Library/Draw/Keys/MoveInfo.h"
#include "Library/Objects/ObjectBase.h"

/// How its container clipped an object last. What changes by itself shows all of it again, and needs that once more.
class CObject_Clip {
public:
    /// An area that isn't usable changes nothing.
    void Set(CObject_Base const& object, CFRect clip) {
        if (!clip.IsUsable()) return;
        m_rcClip = clip;
        m_nContainer = ContainerID(object);
    }
    /// Null unless the container that it is in now has clipped it.
    CFRect const* Of(CObject_Base const& object) const {
        return m_rcClip.IsUsable() && m_nContainer == ContainerID(object) ? &m_rcClip : nullptr;
    }
    /// A key has scaled the group that the object is in, and so its window, by which it is cut from now on.
    void Scale(CFRect window, tagMoveInfo const& key, CFPoint const* centre) {
        m_ptScale = centre ? key.m_ptScale : CFPoint(1);
        if (centre) m_ptPivot = *centre + key.m_ptScalePos - window.TopLeft();
    }
    /// What can be seen of a window that the object has, or of the container's when that isn't usable.
    CFRect Within(CObject_Base const& object, CFRect window) const {
        constexpr CFRect kNowhere(-200000, -200000, -199999, -199999);  // What isn't usable would clip nothing.
        CFRect const* const outer = Of(object);
        if (window.IsUsable() && !m_ptScale.IsValue(1)) {
            window = window.ScaleArea(m_ptScale.x, m_ptScale.y, window.TopLeft() + m_ptPivot);
        }
        if (!outer) return window;
        if (!window.IsUsable()) return *outer;
        CFRect const seen = window.IntersectRect(*outer);
        return seen.IsUsable() ? seen : kNowhere;
    }

private:
    static unsigned ContainerID(CObject_Base const& object) {
        CObject_Base const* const container = object.GetObjectManagePtr();
        return container ? container->GetObjectID() : 0;
    }

    CFRect m_rcClip;
    unsigned m_nContainer = 0;
    CFPoint m_ptScale{1, 1};
    CFPoint m_ptPivot;  ///< From the window's corner.
};
