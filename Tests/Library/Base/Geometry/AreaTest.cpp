#include "Library/Base/Geometry/Area.h"

#include <gtest/gtest.h>

#include "Library/Base/Lists/DArray.h"

namespace {

/// Accepts as many of each type as the area has left.
class CStockedAreas : public CTArea<CTDArray<int>> {
public:
    bool IsType(int index, int type, int& out) override {
        CTDArray<int>* stock = nullptr;
        return GetVectorPtr(index, &stock) && (out = stock->DecreaseTType(type, 1)) >= 0;
    }
};

}  // namespace

TEST(Area, AsksForTheTypeOnlyWhenTheRectangleIsInside) {
    CFRect const area(0, 0, 10, 10);
    CStockedAreas areas;
    CTDArray<int>* stock = nullptr;
    areas.AddVector(area, &stock);
    stock->CreateArray(1, 1);

    int left = 99;
    EXPECT_FALSE(areas.IsInArea(1, 0, area, left));
    EXPECT_FALSE(areas.IsInArea(0, 0, {0, 0, 10.5f, 10}, left));
    EXPECT_EQ(left, 99);
    EXPECT_TRUE(areas.IsInArea(0, 0, area, left));
    EXPECT_FALSE(areas.IsInArea(0, 0, area, left));
}

TEST(Area, AcceptsNothingByItself) {
    CTArea<int> areas;
    int* object = nullptr;
    areas.AddVector({0, 0, 10, 10}, &object);
    int out = 99;
    EXPECT_FALSE(areas.IsInArea(0, 1, {1, 1, 2, 2}, out));
    EXPECT_EQ(out, 0);
}
