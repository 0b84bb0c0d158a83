#include "Library/Base/Geometry/AreaArray.h"

#include <gtest/gtest.h>

TEST(Area, AsksForTheTypeOnlyWhenTheRectangleIsInside) {
    CFRect const area(0, 0, 10, 10);
    CTAreaArray areas;
    CTDArray<int>* counts = nullptr;
    areas.AddVector(area, &counts);
    counts->CreateArray(2, 1);

    int out = 99;
    EXPECT_FALSE(areas.IsInArea(1, 1, area, out));
    EXPECT_FALSE(areas.IsInArea(0, 0, area, out));
    EXPECT_FALSE(areas.IsInArea(0, 3, area, out));
    EXPECT_FALSE(areas.IsInArea(0, 1, {0, 0, 10.5f, 10}, out));
    EXPECT_EQ(out, 99);
    EXPECT_TRUE(areas.IsInArea(0, 0x1101, area, out));  // The rest of the type word doesn't matter.
    EXPECT_EQ(out, kAreaTakesIn);
    EXPECT_FALSE(areas.IsInArea(0, 1, area, out));
    EXPECT_TRUE(areas.IsInArea(0, 2, area, out));
}

TEST(Area, AcceptsNothingByItself) {
    CTArea<int> areas;
    int* object = nullptr;
    areas.AddVector({0, 0, 10, 10}, &object);
    int out = 99;
    EXPECT_FALSE(areas.IsInArea(0, 1, {1, 1, 2, 2}, out));
    EXPECT_EQ(out, 0);
}
