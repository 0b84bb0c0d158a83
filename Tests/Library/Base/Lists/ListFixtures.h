#pragma once

#include <cstddef>
#include <new>
#include <string>

namespace list_fixtures {

/// An object for owning lists. Each is named by the next letter, notes its end, and creation can be made to fail.
struct Tracked {
    static inline char nextName = 'a';
    static inline std::string deleted;
    static inline int creationsLeft = 0;

    static void Reset() {
        nextName = 'a';
        deleted.clear();
        creationsLeft = 1000;
    }

    static void* operator new(std::size_t size, std::nothrow_t const& tag) noexcept {
        return creationsLeft-- > 0 ? ::operator new(size, tag) : nullptr;
    }
    static void operator delete(void* memory) { ::operator delete(memory); }

    ~Tracked() { deleted += name; }

    char name = nextName++;
};

}  // namespace list_fixtures
