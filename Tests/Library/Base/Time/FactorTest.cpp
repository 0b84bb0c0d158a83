/*
 * Checks the arithmetic of a single factor, then the plain list and the timed track that hold
 * factors. Both containers hand out indices in order of adding, and their change methods touch one
 * part of one entry or return false for a bad index.
 */
#include "Library/Base/Time/Factor.h"

#include <gtest/gtest.h>

#include <array>

namespace {

using Parts = std::array<float, 4>;
// Parts are compared exactly, so the inputs are chosen to give fractions that a float holds
// without rounding.
Parts PartsOf(tagFactor const& f) { return {f.x, f.y, f.Scale(), f.Rotate()}; }

TEST(Factor, InterpolatesAndTakesTheOtherForNull) {
    tagFactor const from({0, 8}, 1, 0), to({4, 0}, 2, 90);
    tagFactor f;
    f.SetLerp(&from, &to, 0.25);
    EXPECT_EQ(PartsOf(f), (Parts{1, 6, 1.25, 22.5}));
    f.SetLerp(nullptr, &to, 0.25);
    EXPECT_EQ(PartsOf(f), PartsOf(to));
    f.SetLerp(&from, nullptr, 0.25);
    // With both ends null the factor keeps its value, here the one set by the line before.
    f.SetLerp(nullptr, nullptr, 0.25);
    EXPECT_EQ(PartsOf(f), PartsOf(from));
}

TEST(Factor, AddsAndSubtracts) {
    tagFactor f({4, 0}, 2, 90), other({1, 2}, 0.5, 30);
    f.AddFactor(1, -10);
    EXPECT_EQ(PartsOf(f.DiffFactor(&other)), (Parts{3, -2, 2.5, 50}));
    EXPECT_EQ(PartsOf(f.DiffFactor(nullptr)), (Parts{4, 0, 3, 80}));
}

TEST(Factor, ListsChangeOnePartOfOneEntry) {
    CVFactor list;
    // A null factor adds a default entry: no offset, scale 1, no rotation.
    list.AddVFactor(nullptr);
    EXPECT_EQ(list.AddVFactor({1, 2}, 3, 4), 1);
    EXPECT_TRUE(list.ChangeVFactorPos(1, {7, 8}));
    EXPECT_TRUE(list.ChangeVFactorRotate(0, 45));
    EXPECT_FALSE(list.ChangeVFactorScale(2, 9));
    EXPECT_EQ(PartsOf(list[0]), (Parts{0, 0, 1, 45}));
    EXPECT_EQ(PartsOf(list[1]), (Parts{7, 8, 3, 4}));
}

TEST(Factor, TracksKeepTheOrderOfAdding) {
    CPVFactor track;
    track.AddPVFactor(0.8, {1, 2}, 3, 4);
    EXPECT_EQ(track.AddPVFactor(0.2, nullptr), 1);
    EXPECT_TRUE(track.ChangePVFactorScale(0, 5));
    EXPECT_FALSE(track.ChangePVFactorPos(-1, {}));
    double time = 0;
    EXPECT_TRUE(track.GetIDPVFactor(1, time));
    EXPECT_FALSE(track.GetIDPVFactor(2, time));
    // The failed lookup of index 2 must leave the time from index 1 in place.
    EXPECT_EQ(time, 0.2);
    tagFactor* key = nullptr;
    ASSERT_TRUE(track.GetPVFactorPtr(0, &key));
    EXPECT_EQ(PartsOf(*key), (Parts{1, 2, 5, 4}));
}

}  // namespace
