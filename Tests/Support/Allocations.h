#pragma once

#include <cstddef>

/// Counts the calls of `operator new` on this thread from its construction on. For tests and benchmarks.
class AllocationCounter {
public:
    AllocationCounter();
    std::size_t Count() const;

private:
    std::size_t m_start;
};
