/*
 * Steps a single clock through start, half, end and the optional waits around them, and compares
 * the flags that each update returns. A clock gets its length first and is then played from some
 * time; after that, updates move it until it stops. The rates are read from the current and
 * previous time, so they depend on the last update. Times are binary fractions where exact
 * equality is tested.
 */
#include "Library/Base/Time/Process.h"

#include <gtest/gtest.h>

#include <climits>

#include "Tests/Support/ScopedValue.h"

namespace {

tagProcess Running(double length, double from = 0) {
    tagProcess clock;
    clock.SetProcess(length);
    clock.Play(from);
    return clock;
}

TEST(Process, ReportsEachStageOfARun) {
    tagProcess clock = Running(2);
    EXPECT_EQ(clock.Update(0.25), PROCESS_START | PROCESS_ING);
    EXPECT_EQ(clock.Update(0.25), PROCESS_START | PROCESS_ING);  // The previous time lags one update behind.
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF | PROCESS_ING);
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF | PROCESS_ING);  // It began exactly on the half point.
    EXPECT_EQ(clock.DRate(), 0.75);
    // The previous time is 1.0 of 2; squared for the next line it gives 0.25.
    EXPECT_EQ(clock.FPRate(), 0.5f);
    EXPECT_EQ(clock.OldRate(2), 0.25);
    EXPECT_EQ(clock.FDiffRate(), 0.25f);
    EXPECT_EQ(clock.ProcessString(), "1.500:0.500:2.000");

    EXPECT_EQ(clock.Update(0.75), PROCESS_END);
    EXPECT_EQ(clock.m_dCurTime, 2);
    EXPECT_EQ(clock.DRate(), 1);
    // After the end this is the overshoot: 2.25 was reached and 2 was the limit.
    EXPECT_EQ(clock.RemainProcess(), 0.25);
    EXPECT_EQ(clock.Update(1), 0);
}

TEST(Process, PlaysFromAGivenTime) {
    // A start past the end is kept as the time, but the rate stops at 1. A negative start becomes
    // 0, a length of 0 never runs, and a negative length is endless with rate 0.
    struct {
        double length, from;
        bool runs;
        double time, rate;
    } const cases[] = {
        {2, 0.5, true, 0.5, 0.25}, {2, 3, true, 3, 1}, {2, -1, true, 0, 0}, {0, 0, false, 0, 0}, {-1, 4, true, 4, 0},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << c.length << " from " << c.from);
        tagProcess const clock = Running(c.length, c.from);
        EXPECT_EQ(clock.IsProcess(), c.runs);
        EXPECT_EQ(clock.m_dCurTime, c.time);
        EXPECT_EQ(clock.DRate(), c.rate);
    }
}

TEST(Process, LoopsWithOrWithoutTheOvershoot) {
    for (bool const carry : {false, true}) {
        tagProcess full = Running(1, 0.75), normal = full, bare = full;
        EXPECT_EQ(full.Update(0.5, true, carry), PROCESS_LOOP | PROCESS_END);
        EXPECT_EQ(normal.UpdateNormal(0.5, true, carry), PROCESS_LOOP | PROCESS_END);
        EXPECT_TRUE(bare.ProcessLoop(0.5, true, carry));
        for (tagProcess const& clock : {full, normal, bare}) {
            EXPECT_TRUE(clock.IsProcess());
            // 0.75 and 0.5 reach 1.25, so the next round starts at 0.25 or, without carrying, at
            // 0.
            EXPECT_EQ(clock.DRate(), carry ? 0.25 : 0);
        }
    }
}

TEST(Process, StopsAtItsEndEvenWithAnEndDelayAndALoop) {
    tagProcess clock = Running(1, 0.75);
    clock.SetDelay(1);
    tagProcess normal = clock;
    // The asked loop gives way to the end delay: the clock stops at 2, the length plus the delay.
    EXPECT_EQ(clock.Update(0.5, true), PROCESS_END | PROCESS_END_DELAY | PROCESS_END_CROSS);
    EXPECT_FALSE(clock.IsProcess());
    EXPECT_EQ(clock.m_dCurTime, 2);
    // Measured from the delayed end: 1.25 less 2.
    EXPECT_EQ(clock.RemainProcess(), -0.75);
    EXPECT_EQ(normal.UpdateNormal(0.5), PROCESS_END);
}

TEST(Process, HoldsAtTheHalfPoint) {
    tagProcess clock = Running(2, 0.75);
    clock.m_dHalfHold = 1;
    // The step reaches 1.25, passing the half at 1; the excess of 0.25 already counts toward the
    // hold.
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF | PROCESS_HALF_HOLD);
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF_HOLD);
    EXPECT_EQ(clock.DRate(), 0.5);
    EXPECT_EQ(clock.Rate(2), 0.25);
    // The share of the hold that is over, 0.25 plus 0.5 of 1 second, while the normal rate rests
    // at 0.5.
    EXPECT_EQ(clock.Haldrate(), 0.75);
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF_END | PROCESS_ING);
    // The time beyond the hold is not lost: 1.25 held less 1 moves the clock on from the half.
    EXPECT_EQ(clock.m_dCurTime, 1.25);
    EXPECT_EQ(clock.Update(0.75), PROCESS_END);
}

TEST(Process, HoldsNoLongerForAStepThatEndsOnTheHalfPoint) {
    tagProcess clock = Running(2, 0.5);
    clock.m_dHalfHold = 1;
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF | PROCESS_HALF_HOLD);
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF | PROCESS_HALF_HOLD);
    // Three steps of 0.5 are exactly the way to the half plus the hold, so the clock leaves from
    // 1.
    EXPECT_EQ(clock.Update(0.5), PROCESS_HALF_END | PROCESS_ING);
    EXPECT_EQ(clock.m_dCurTime, 1);
}

TEST(Process, WaitsForItsStart) {
    tagProcess clock = Running(4);
    clock.m_dStartTime = 2;
    EXPECT_EQ(clock.Update(1), PROCESS_BEFORE);
    EXPECT_EQ(clock.Update(1.5), PROCESS_START | PROCESS_ING);
    // The end is a point in time and not a duration: 2.5 is 0.5 into the span from 2 to 4.
    EXPECT_EQ(clock.DRate(), 0.25);
}

TEST(Process, RunsEndlesslyWithANegativeEnd) {
    tagProcess clock = Running(-1);
    EXPECT_EQ(clock.Update(5.5), PROCESS_ENDLESS);
    // The exact share would be 0.75; 0.5 fits a count in whole seconds, where 5 leaves 1 of 2. A
    // period below one second falls back to the plain rate.
    EXPECT_EQ(clock.RateTimer(2), 0.5);
    EXPECT_EQ(clock.RateTimer(0.5), clock.DRate());
    clock.Stop();
    EXPECT_EQ(clock.m_dCurTime, 0);
}

TEST(Process, UpdateNonEndRunsOnThroughTheEndDelay) {
    tagProcess clock = Running(1);
    clock.SetDelay(2);
    EXPECT_FALSE(clock.IsUpdateNonEnd(0.5));
    EXPECT_EQ(clock.DelayRate(), 0);
    EXPECT_TRUE(clock.IsUpdateNonEnd(1));
    // 1.5 is 0.5 past the end, a quarter of the delay of 2.
    EXPECT_EQ(clock.DelayRate(), 0.25);
    EXPECT_TRUE(clock.IsUpdateNonEnd(2));
    EXPECT_EQ(clock.DelayRate(), 1);
    EXPECT_TRUE(clock.IsProcess());
}

TEST(Process, ResumesAnywhereButAtItsStart) {
    tagProcess clock = Running(2);
    // At time 0 there is nothing to resume, so the clock stays stopped.
    clock.Resume();
    EXPECT_FALSE(clock.IsProcess());

    clock.SetEvent(7);
    EXPECT_EQ(clock.StopEvent(), 7);
    EXPECT_EQ(clock.m_nEvent, 0);
    clock.Resume();
    EXPECT_TRUE(clock.IsUpdateToEnd(0));
}

TEST(Process, TheCommonTimeScaleSparesUpdateNormal) {
    tagProcess scaled = Running(4), normal = scaled;
    // The scale is shared by all clocks, so it is changed for this test only.
    ScopedValue const twice(tagProcess::dProcessRate, 2);
    scaled.Update(1);
    normal.UpdateNormal(1);
    EXPECT_EQ(scaled.m_dCurTime, 2);
    EXPECT_EQ(normal.m_dCurTime, 1);
}

TEST(Process, Eases) {
    // The negative power takes the sine of the powered rate: 0.5 squared is a quarter of 90
    // degrees, whose sine is 0.3827.
    struct {
        double power, eased;
    } const cases[] = {
        {PROCESSPOW_LINEAR, 0.5},         {2, 0.25},       {PROCESSPOW_SIN, 0.7071068},
        {PROCESSPOW_SQRT_SIN, 0.8408964}, {-2, 0.3826834},
    };
    for (auto const& c : cases) EXPECT_NEAR(tagProcess::PowRate(0.5, c.power), c.eased, 1e-6) << c.power;

    tagProcess clock = Running(4, 1);
    clock.SetPow(2);
    EXPECT_EQ(clock.FPowRate(), 0.0625f);
    // Eases the remaining share, 0.75 squared, and is not 1 less the value above.
    EXPECT_EQ(clock.FPowRate_Inverse(), 0.5625f);
}

TEST(Process, TellsTheHalfItIsIn) {
    // Each half has its own rate from 0 to 1, squared here: a quarter of the way is half of the
    // first half, so 0.25.
    struct {
        double at;
        int half;
        double rate;
    } const cases[] = {
        {-0.5, HALFTYPE_NONE, 0},      {0.25, HALFTYPE_FIRST, 0.25}, {0.5, HALFTYPE_HALF, 1},
        {0.75, HALFTYPE_SECOND, 0.25}, {1, HALFTYPE_SECOND, 1},      {1.5, HALFTYPE_OVER, 1},
    };
    for (auto const& c : cases) {
        tagProcess clock = Running(4);
        clock.RateProcess(c.at);
        double rate = -1;
        EXPECT_EQ(clock.HalfTypeRate(rate, 2), c.half) << c.at;
        EXPECT_EQ(rate, c.rate) << c.at;
    }
}

TEST(Process, CountsWholeSeconds) {
    // Fractions round away from zero, also for negative lengths.
    EXPECT_EQ(Running(2.5).GetProcessEnd(), 3);
    EXPECT_EQ(Running(-2.5).GetProcessEnd(), -3);
    EXPECT_EQ(Running(4).GetProcessEnd(), 4);
    // The time left is 2.2 and rounds up to 3.
    EXPECT_EQ(Running(4.1, 1.9).GetProcess_Inverse(), 3);
    // Converting a double beyond the range of int is undefined in C++, so the value must be
    // limited first.
    EXPECT_EQ(Running(-1, 1e30).GetProcess(), INT_MAX);  // A time from a damaged save file.
}

}  // namespace
