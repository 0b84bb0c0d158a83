#include "Tests/Support/Allocations.h"

#include <gtest/gtest.h>

#include <new>

// Every test that expects no allocation would pass with a counter that counts nothing.
TEST(AllocationCounter, SeesEveryFormOfNew) {
    AllocationCounter const counter;
    // The operators themselves, since a compiler may leave out a `new` that is deleted at once.
    ::operator delete(::operator new(1));
    ::operator delete[](::operator new[](1));
    ::operator delete(::operator new(1, std::nothrow));
    ::operator delete[](::operator new[](1, std::nothrow));
    EXPECT_EQ(counter.Count(), 4u);
}
