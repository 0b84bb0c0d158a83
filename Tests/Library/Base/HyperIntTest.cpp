#include "Library/Base/HyperInt.h"

#include <gtest/gtest.h>

TEST(HyperInt, FillsLowestPartFirst) {
    tagHyperUInt payload(7, 9);
    EXPECT_EQ(payload.value, 0x900000007u);
    payload.SetHyperUInt(1, 2, 3, 4);
    EXPECT_EQ(payload.value, 0x0004000300020001u);
    payload.SetHyperUInt(1, 2, 3, 4, 5, 6, 7, 8);
    EXPECT_EQ(payload.value, 0x0807060504030201u);
    EXPECT_EQ(payload.GetShort(2), 0x0605);
    EXPECT_EQ(payload.GetByte(7), 8);
}

TEST(HyperInt, NegativePartsStayInTheirPlace) {
    tagHyperInt key;
    key.SetHyperInt(-1, 0);
    EXPECT_EQ(key.value, 4294967295);
    EXPECT_EQ(key.GetInt(0), -1);
    key.SetShort(1, 0);
    key.SetShort(2, -2);
    EXPECT_EQ(key.value, 0xFFFE0000FFFF);
    EXPECT_EQ(key.Clear(), tagHyperInt());
}
