#pragma once

class CObject_Base;

/// A link to an object that it doesn't own: null once that has died. Nothing else may point to an object for longer
/// than a call, but for the lists of containers.
class CObject_Link {
public:
    constexpr CObject_Link() = default;
    CObject_Link(CObject_Base const* object);

    CObject_Base* Get() const;
    operator CObject_Base*() const { return Get(); }
    CObject_Base* operator->() const { return Get(); }

    /// Whether it leads to that object, or did.
    bool IsTo(CObject_Base const* object) const;
    /// Whether it led to an object that has died.
    bool IsLost() const { return m_id != 0 && !Get(); }

private:
    unsigned m_id = 0;
};
