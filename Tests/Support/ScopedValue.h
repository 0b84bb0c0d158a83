#pragma once

#include <type_traits>
#include <utility>

/// Gives a global setting or hook another value, and puts the old one back when this object goes.
template <class T>
class ScopedValue {
public:
    ScopedValue(T& place, std::type_identity_t<T> value) : m_place(place), m_before(std::exchange(place, value)) {}
    ~ScopedValue() { m_place = m_before; }
    ScopedValue(ScopedValue const&) = delete;
    ScopedValue& operator=(ScopedValue const&) = delete;

private:
    T& m_place;
    T m_before;
};
