/*
 * Drives a ladder of time limits with a series of event times and checks when it climbs, ends and
 * falls, for both step types.
 */
#include "Library/Base/Time/StepTime.h"

#include <gtest/gtest.h>

namespace {

TEST(StepTime, ClimbsInTimeAndFallsWhenLate) {
    for (int const type : {STEPTYPE_RESTART, STEPTYPE_DOWN}) {
        CStepTime ladder;
        EXPECT_FALSE(ladder.StepTime(0));
        for (double const limit : {1.0, 0.75, 0.5}) ladder.AddVector(limit);
        ladder.SetStepType(type);

        EXPECT_FALSE(ladder.StepPrevTime(10));
        // The gaps are 1, 0.75 and 0.5 seconds, so a gap equal to its limit still counts as in
        // time.
        for (double const time : {11.0, 11.75, 12.25}) EXPECT_TRUE(ladder.StepPrevTime(time));
        EXPECT_TRUE(ladder.IsEndStep());

        EXPECT_FALSE(ladder.StepPrevTime(13));
        EXPECT_EQ(ladder.m_nStep, type == STEPTYPE_DOWN ? 1 : 0);
        EXPECT_EQ(ladder.StepPrevTime(13.25), type == STEPTYPE_DOWN);  // A restart forgets the last event.
    }
}

}  // namespace
