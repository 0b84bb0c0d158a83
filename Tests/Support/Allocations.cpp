#include "Tests/Support/Allocations.h"

#include <dlfcn.h>

#include <new>

namespace {

thread_local std::size_t allocations = 0;

/// The operator that ours hides, by its linker name. The sanitizer's must go on running: it pairs `new` with `delete`.
template <class Function>
Function* Hidden(char const* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

}  // namespace

void* operator new(std::size_t size) {
    static auto* const next = Hidden<void*(std::size_t)>("_Znwm");
    ++allocations;
    return next(size);
}

void* operator new[](std::size_t size) {
    static auto* const next = Hidden<void*(std::size_t)>("_Znam");
    ++allocations;
    return next(size);
}

#ifdef __SANITIZE_ADDRESS__
// The standard library's nothrow forms call the two above; the sanitizer's do not.
void* operator new(std::size_t size, std::nothrow_t const& tag) noexcept {
    static auto* const next = Hidden<void*(std::size_t, std::nothrow_t const&)>("_ZnwmRKSt9nothrow_t");
    ++allocations;
    return next(size, tag);
}

void* operator new[](std::size_t size, std::nothrow_t const& tag) noexcept {
    static auto* const next = Hidden<void*(std::size_t, std::nothrow_t const&)>("_ZnamRKSt9nothrow_t");
    ++allocations;
    return next(size, tag);
}
#endif

AllocationCounter::AllocationCounter() : m_start(allocations) {}

std::size_t AllocationCounter::Count() const { return allocations - m_start; }
