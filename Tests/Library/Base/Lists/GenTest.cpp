#include "Library/Base/Lists/Gen.h"

#include <gtest/gtest.h>

TEST(Gen, CountsFromItsStart) {
    std::vector<int> values(3);
    std::ranges::generate(values, tagGen(-2));
    EXPECT_EQ(values, (std::vector{-2, -1, 0}));
}
