#pragma once

#include "Library/Base/Lists/Vector.h"
#include "Library/Widgets/WidgetCodes.h"

/// The looks of a button that changes its own: normal, pressed, disabled. One that is missing is the normal one.
template <class Look>
class CTButtonLooks {
public:
    /// Returns its index.
    int AddButtonID(Look const& look) { return m_vLooks.AddVector(look); }
    int DelButtonID() {
        m_vLooks.DelVector();
        return 0;
    }
    bool GetButtonID(int index, Look& look) const { return m_vLooks.GetVector(index, look); }

protected:
    /// Null for a button without any.
    Look const* FindLook(bool enabled, bool pressed) const {
        int const index = WidgetLook(enabled, pressed, m_vLooks.IsUsableArray(WIDGETLOOK_DISABLE));
        if (m_vLooks.IsUsableArray(index)) return &m_vLooks[index];
        return m_vLooks.IsEmpty() ? nullptr : &m_vLooks.front();
    }

private:
    CTVector<Look> m_vLooks;
};

/// A button whose looks are the members of a set, of which it shows one.
template <class Set>
class CTMemberButton : public Set {
public:
    using Member = typename Set::Member;

    // False when there is none.
    bool GetNormalButton(Member** out) const { return this->m_cMembers.GetVectorPtr(WIDGETLOOK_NORMAL, out); }
    bool GetClickButton(Member** out) const { return this->m_cMembers.GetVectorPtr(WIDGETLOOK_CLICK, out); }
    bool GetDisableButton(Member** out) const { return this->m_cMembers.GetVectorPtr(WIDGETLOOK_DISABLE, out); }
};
