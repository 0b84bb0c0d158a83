#include "Library/Base/Lists/DArray.h"

#include <gtest/gtest.h>

#include "Library/Base/Type.h"

namespace {

using Ints = std::vector<int>;

CTDArray<int> ArrayOf(Ints const& values) {
    CTDArray<int> array;
    array.CreateArray(static_cast<int>(values.size()));
    std::ranges::copy(values, array.Elements().begin());
    return array;
}

Ints Contents(CTDArray<int> const& array) { return {array.Elements().begin(), array.Elements().end()}; }

}  // namespace

TEST(DArray, CountsOnlyAtUsableIndexes) {
    CTDArray<int> array;
    ASSERT_TRUE(array.CreateArray(3, 7));
    EXPECT_EQ(array.IncreaseTType(1, 5), 12);
    EXPECT_EQ(array.DecreaseTType(2, 8), -1);
    for (int bad : {-1, 3}) {
        int value = 99;
        int* address = nullptr;
        EXPECT_EQ(array.IncreaseTType(bad, 5), 0);
        EXPECT_EQ(array.DecreaseTType(bad, 5), 0);
        EXPECT_FALSE(array.SetTType(bad, 5) || array.GetTType(bad, value) || array.GetTTypePtr(bad, &address));
        EXPECT_EQ(value, 99);
    }
    EXPECT_EQ(array.SumTType(), 18);
}

TEST(DArray, AFailedCreationKeepsItsCountAndNoElements) {
    CTDArray<int> array = ArrayOf({1, 2});
    EXPECT_FALSE(array.CreateArray(-2, 1));
    EXPECT_TRUE(array.IsArray(-2));
    EXPECT_FALSE(array.IsUsableArray(0));
    array.SetTType(4);
    EXPECT_EQ(array.SumTType(), 0);
}

TEST(DArray, CopiesAreIndependent) {
    CTDArray<int> source = ArrayOf({1, 2, 3});
    CTDArray<int> copy = source;
    source.SetTType(0);
    EXPECT_TRUE(copy.CreateDArray(&copy));
    EXPECT_FALSE(copy.CreateDArray(nullptr));
    EXPECT_EQ(Contents(copy), (Ints{1, 2, 3}));
}

TEST(DArray, TakesOverOnlyWhatBothArraysHave) {
    CTDArray<int> array = ArrayOf({1, 2, 3});
    CTDArray<int> const shorter = ArrayOf({8, 9}), longer = ArrayOf({4, 5, 6, 7});
    array.SetTType(&shorter);
    array.SetTType(nullptr);
    EXPECT_EQ(Contents(array), (Ints{8, 9, 3}));
    array.SetTType(&longer);
    EXPECT_EQ(Contents(array), (Ints{4, 5, 6}));
}

TEST(DArray, ALiteralZeroIsAValueAndNotANullArray) {
    CTDArray<tagType> types;
    types.CreateArray(2, tagType(5));
    types.SetTType(0);
    tagType* type = nullptr;
    ASSERT_TRUE(types.GetTTypePtr(1, &type));
    EXPECT_TRUE(*type == 0);
}

TEST(DArray, ShiftsTowardTheFront) {
    CTDArray<int> array = ArrayOf({1, 2, 3, 4, 5});
    array.ShiftFrontTType(2);
    for (int noShift : {0, 5, 6, -1}) array.ShiftFrontTType(noShift);
    EXPECT_EQ(Contents(array), (Ints{3, 4, 5, 1, 2}));
}
