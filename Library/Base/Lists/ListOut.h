#pragma once

#include <cstddef>
#include <type_traits>

#include "Library/Base/Lists/Owned.h"

// How the lists hand out what they store. The kind of the caller's argument decides.
namespace lists {

/// A reference receives a copy.
template <class V>
bool Give(V const& stored, std::type_identity_t<V>& out) {
    out = stored;
    return true;
}

/// A pointer receives the address inside the list. False when there is no pointer.
template <class V>
bool Give(V& stored, std::type_identity_t<V>** out) {
    if (!out) return false;
    *out = std::addressof(stored);
    return true;
}

/// An owned object is lent. False when there is no pointer or no object.
template <class T>
bool Give(Owned<T> const& stored, std::type_identity_t<T>** out) {
    if (!out) return false;
    *out = stored.get();
    return *out != nullptr;
}

/// Exactly `V**` or `nullptr`, for overloads that stand beside one taking a V: a plain `V**` would compete for the
/// literal 0. In a list of pointers `nullptr` is a value.
template <class Out, class V>
concept OutPointer = std::is_same_v<Out, V**> ||(std::is_null_pointer_v<Out> && !std::is_pointer_v<V>);

}  // namespace lists
