/*
 * Checks that PlayAppearClock sets a clock from a row of a table or from the rate itself, and
 * answers whether it got a length.
 */
#include "Library/Motion/Shapes/SpawnDraws.h"

#include <gtest/gtest.h>

#include "Library/Base/Play/Range.h"
#include "Library/Base/Time/Process.h"

namespace {

TEST(SpawnDraws, AnAppearRateIsARowOfTheTableOrSeconds) {
    CMaxMin table, empty;
    for (double time : {4.0, 0.0, 2.0}) table.AddVector(time, time);
    struct {
        CMaxMin const& times;
        double rate, length;
    } const cases[] = {
        {table, -1, 4},    {table, 0.49, 4},  {table, 0.5, 0.5}, {table, 1, 2},
        {table, 2.5, 2.5}, {empty, 0.3, 0.3}, {empty, 0, 9},     {empty, -1, 0},
    };
    for (auto const& c : cases) {
        tagProcess clock;
        // The 9 set beforehand shows what leaves the clock alone: without a table a rate of 0
        // does, while -1 clears it.
        clock.SetProcess(9);
        EXPECT_EQ(PlayAppearClock(clock, c.times, c.rate), c.length != 0) << &c - cases;
        EXPECT_EQ(clock.EndProcess(), c.length) << &c - cases;
    }
}

}  // namespace
