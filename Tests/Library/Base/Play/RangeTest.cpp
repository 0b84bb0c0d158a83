/*
 * Checks ranges for position, scale and rotation, and lists of ranges from which one entry is
 * picked. To pin the order of draws, a test seeds the generator, draws, seeds it again and repeats
 * the draws by hand. The other tests put in a rate, an angle or a point and compare the result
 * with worked values.
 */
#include "Library/Base/Play/Range.h"

#include <gtest/gtest.h>

#include <utility>

#include "Library/Base/ToRandom.h"
#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"

namespace {

CRangeFactor WideRanges() {
    CRangeFactor ranges;
    // The ends run downward here, so code that expects the smaller one first would fail.
    ranges.SetPosX(100, 0);
    ranges.SetPosY(0, 40);
    ranges.SetScale(1, 3);
    ranges.SetRotate(-90, 90);
    return ranges;
}

TEST(Range, DrawsPositionThenScaleThenRotation) {
    srand48(5);
    tagFactor const drawn = WideRanges().RandomFactor();
    srand48(5);
    EXPECT_EQ(drawn.x, ToRandom::RandomRangeF(100, 0));
    EXPECT_EQ(drawn.y, ToRandom::RandomRangeF(0, 40));
    EXPECT_EQ(drawn.Scale(), ToRandom::RandomRangeF(1, 3));
    EXPECT_EQ(drawn.Rotate(), ToRandom::RandomRangeF(-90, 90));
}

TEST(Range, ClearedRangesGiveTheDefaultFactorWithoutADraw) {
    CRangeFactor ranges = WideRanges();
    ranges.ClearRangeFactor();
    // Clearing the ranges leaves the current factor alone; the next RandomFactor resets it.
    EXPECT_EQ(ranges.x, 100);
    auto const draws = UpcomingDraws(1, 1);
    ranges.RandomFactor();
    EXPECT_EQ(ranges.Pos(), CFPoint());
    EXPECT_EQ(ranges.Scale(), 1);
    // The first upcoming number is still there, so RandomFactor took none.
    EXPECT_EQ(lrand48(), draws[0]);
}

TEST(Range, RatesRunPastTheEndsAndAnglesOnTheInnerCircle) {
    CRangeFactor ranges = WideRanges();
    // Each value is start + 2 * (end - start): 100 - 200 = -100 for x and 1 + 4 = 5 for the scale.
    ranges.RateFactor(2);
    EXPECT_EQ(ranges.Pos(), CFPoint(-100, 80));
    EXPECT_EQ(ranges.Scale(), 5);
    EXPECT_EQ(ranges.Rotate(), 270);
    // The centre is (50, 20), and the radius is 20, half of the shorter side.
    EXPECT_TRUE(PointNear(ranges.AngleFactor(90), {50, 40}));
    EXPECT_TRUE(PointNear(ranges.AngleFactor(180), {30, 20}));
}

TEST(Range, SignNamesTheHalfOfThePositionRange) {
    CRangeFactor ranges;
    ranges.SetPosX(100, 200);
    // Equal ends have no halves, so the sign for y is 0.
    ranges.SetPosY(5, 5);
    for (auto [x, sign] : {std::pair{120, -1}, {150, 1}, {200, 1}, {60, -1}, {50, 1}}) {
        EXPECT_EQ(ranges.SignPos({x, 5}), CFPoint(sign, 0)) << x;
    }
}

TEST(Range, RaisesSmallMagnitudes) {
    CRangeFactor ranges;
    ranges.SetScaleMaxMin(0.25f, 1);
    ranges.SetRotateMaxMin(2.5f, 10);
    // A magnitude below the minimum is raised to it and keeps its sign; 0 has no sign and stays 0.
    // The rotation uses the same cases times ten.
    for (auto [before, after] : {std::pair{0.125f, 0.25f}, {-0.125f, -0.25f}, {-4, -4}, {0.5f, 0.5f}, {0, 0}}) {
        ranges.SetFactor(before, before * 10);
        ranges.MakeScaleMin();
        ranges.MakeRotateMin();
        EXPECT_EQ(ranges.Scale(), after);
        EXPECT_EQ(ranges.Rotate(), after * 10);
    }
}

TEST(Range, ARatePicksAnEntryAndTheLastWhenItMisses) {
    CMaxMin ranges;
    EXPECT_EQ(ranges.FindMaxMin(0.5), 0);
    for (double value : {10, 11, 12}) ranges.AddVector(value, value);
    // The rate is multiplied by the last index, 2, and cut toward zero: 0.99 gives 1.98 and so
    // entry 1, and -0.3 gives entry 0. 1.5 gives 3 and -0.5 gives -1, which both miss and so give
    // the last entry. 0.999999999 already counts as 1.
    for (auto [rate, value] : {std::pair{0.0, 10},
                               {0.5, 11},
                               {0.99, 11},
                               {0.999999999, 12},
                               {1.5, 12},
                               {-0.3, 10},
                               {-0.5, 12},
                               {1e30, 12}}) {
        EXPECT_EQ(ranges.FindMaxMin(rate), value) << rate;
    }
    EXPECT_EQ(ranges.GetRandom(), 10);
}

TEST(Range, RecordsDrawTheMinimumFirst) {
    CRangeMaxMin records;
    double max = -1, min = -2;
    // Without records both variables keep what they held.
    records.FindRangeMaxMin(0, max, min);
    EXPECT_EQ(CFPoint(max, min), CFPoint(-1, -2));

    records.AddRangeMaxMin(0, 0, 0, 0);
    records.AddRangeMaxMin(100, 200, 1, 2);
    srand48(9);
    records.FindRangeMaxMin(1, max, min);
    srand48(9);
    // The minimum comes first from the generator, although the maximum stands first in the
    // arguments.
    EXPECT_EQ(min, ToRandom::RandomRangeD(1, 2));
    EXPECT_EQ(max, ToRandom::RandomRangeD(100, 200));
}

}  // namespace
