#pragma once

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

private:
    static unsigned ContainerID(CObject_Base const& object) {
        CObject_Base const* const container = object.GetObjectManagePtr();
        return container ? container->GetObjectID() : 0;
    }

    CFRect m_rcClip;
    unsigned m_nContainer = 0;
};
