#include "Tests/Support/Allocations.h"

#include <gtest/gtest.h>

// Every test that expects no allocation would pass with a counter that counts nothing.
TEST(AllocationCounter, SeesEveryFormOfNew) {
    AllocationCounter const counter;
    delete new int;
    delete[] new int[2];
    delete new (std::nothrow) int;
    delete[] new (std::nothrow) int[2];
    EXPECT_EQ(counter.Count(), 4u);
}
