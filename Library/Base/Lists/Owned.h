#pragma once

#include <memory>

namespace lists {

/// Ends a list's hold on an object: engine nodes, which count their references, get one `release()`; all else is
/// deleted.
struct Deleter {
    template <class T>
    void operator()(T* object) const {
        // An incomplete node would silently pass for a plain object.
        static_assert(sizeof(T) > 0, "the holder of an owning list must be built and destroyed where T is complete");
        if constexpr (requires { object->release(); }) {
            object->release();
        } else {
            // A list creates its objects itself, as exactly T, so T needs no virtual destructor.
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wdelete-non-virtual-dtor"
            delete object;
#pragma GCC diagnostic pop
        }
    }
};

/// An object of an owning list.
template <class T>
using Owned = std::unique_ptr<T, Deleter>;

template <class Value>
inline constexpr bool kIsOwned = false;
template <class T>
inline constexpr bool kIsOwned<Owned<T>> = true;

}  // namespace lists
