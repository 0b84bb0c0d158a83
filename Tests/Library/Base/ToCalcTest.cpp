/*
 * Checks rounding a size up to a power of two: at least 2, and at most 2^30, the largest an int
 * holds.
 */
#include "Library/Base/ToCalc.h"

#include <gtest/gtest.h>

#include <climits>
#include <utility>

namespace {

TEST(ToCalc, FindsThePowerOfTwoThatHoldsASize) {
    for (auto [size, power] : {std::pair{-5, 2}, {1, 2}, {3, 4}, {4, 4}, {1025, 2048}, {INT_MAX, 1 << 30}}) {
        EXPECT_EQ(ToCalc::FindMultiSize(size), power) << size;
    }
}

}  // namespace
