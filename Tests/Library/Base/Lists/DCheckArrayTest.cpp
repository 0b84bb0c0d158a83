#include "Library/Base/Lists/DCheckArray.h"

#include <gtest/gtest.h>

#include "Library/Base/Lists/Vector.h"

namespace {

CTDCheckArray<int> Wheel(std::vector<int> const& weights) {
    CTDCheckArray<int> wheel;
    wheel.CreateCheckArray(static_cast<int>(weights.size()));
    for (int i = 0; i < wheel.GetArray(); ++i) {
        wheel.SetTType(i, weights[i]);
        wheel.SetCheck(i, 1);
    }
    return wheel;
}

std::vector<int> Weights(CTDCheckArray<int> const& wheel) {
    std::vector<int> weights;
    for (int i = 0, weight = 0; wheel.GetTType(i, weight); ++i) weights.push_back(weight);
    return weights;
}

}  // namespace

TEST(DCheckArray, PicksTheEntryInWhoseWeightTheAmountFalls) {
    auto wheel = Wheel({5, 0, 3, 2});
    struct {
        int amount, unit, start, entry;
    } const cases[] = {
        {4, 1, 0, 0},       {5, 1, 0, 2},  {6, 1, 0, 2}, {4, 1, 2, 3},  {12, 1, 0, 0},
        {38, 1, 0, 3},      {16, 2, 0, 3}, {6, 1, 4, 0}, {6, 1, -1, 0},  // bad starts
        {6, 1 << 30, 2, 2},                                              // a weight beyond 32 bits
    };
    for (auto const& c : cases) EXPECT_EQ(wheel.FindRangesTType(c.amount, c.unit, c.start, 1), c.entry) << c.amount;
    wheel.SetCheck(0, 2);
    EXPECT_EQ(wheel.FindRangesTType(6, 1, 0, 1), 2);
}

TEST(DCheckArray, GivesUpWhenAPassTakesNothingAway) {
    EXPECT_EQ(Wheel({5, 3}).FindRangesTType(1, 1, 1, 7), 0);
    EXPECT_EQ(Wheel({0, 0}).FindRangesTType(1, 1, 1, 1), 0);
    EXPECT_EQ(Wheel({-5, 3}).FindRangesTType(4, 1, 1, 1), 0);
    EXPECT_EQ(Wheel({}).FindRangesTType(4, 1, 0, 1), 0);
}

TEST(DCheckArray, AListOfIndexesReplacesAllFlags) {
    auto wheel = Wheel({1, 1, 1, 1});
    wheel.SetCheck(nullptr, 4);
    EXPECT_EQ(wheel.TotalCheck(1), 4);
    CTVector<int> indexes;
    indexes.assign({1, 9, 3});
    wheel.SetCheck(&indexes, 4);
    EXPECT_EQ(wheel.TotalCheck(4), 2);
    EXPECT_EQ(wheel.TotalCheck(0), 2);
    EXPECT_EQ(wheel.FindRangesTType(1, 1, 0, 4), 3);
}

TEST(DCheckArray, CopiesValuesAndFlagsAsFarAsBothReach) {
    auto const source = Wheel({1, 4});
    CTDCheckArray<int> copy;
    ASSERT_TRUE(copy.CreateTTypeCheckInverse(&source, 10));
    EXPECT_EQ(Weights(copy), (std::vector{9, 6}));
    EXPECT_EQ(copy.TotalCheck(1), 2);

    copy.CreateCheckArray(3, 7);
    copy.SetTTypeCheck_Array(&source);
    EXPECT_EQ(Weights(copy), (std::vector{1, 4, 7}));
    EXPECT_EQ(copy.TotalCheck(1), 2);
    copy.SetTTypeCheck_ArrayInverse(&source, 4);
    copy.SetTTypeCheck_ArrayInverse(nullptr, 9);
    EXPECT_EQ(Weights(copy), (std::vector{3, 0, 7}));
}
