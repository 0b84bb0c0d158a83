/*
 * Tests a single timer and a keyed list of timers by feeding them elapsed seconds. A timer has to
 * have a length and be played before its updates count. The list tests share one set of three
 * running timers and look at the keys reported as ended, the timers left, and the memory used.
 */
#include "Library/Base/Time/Timer.h"

#include <gtest/gtest.h>

#include "Tests/Support/Allocations.h"

namespace {

using Keys = std::vector<int>;

/// Running timers of 1, 2 and 3 seconds with the keys 10, 20 and 30.
CTTime<int> ThreeTimers() {
    CTTime<int> timers;
    for (int length = 1; length <= 3; ++length) timers.AddTime(length, length * 10, true);
    return timers;
}

TEST(Timer, EachUpdateTreatsTheOvershootItsOwnWay) {
    tagTimer plain;
    plain.SetTimer(2);
    EXPECT_FALSE(plain.Update(5));
    ASSERT_TRUE(plain.Play());
    EXPECT_FALSE(plain.Update(1.5));
    // Both copies start at 1.5 of 2 seconds, so the three forms of Update are compared from the
    // same state.
    tagTimer capped = plain, remaining = plain;

    EXPECT_TRUE(plain.Update(0.75));
    EXPECT_EQ(plain.m_dTime, 2.25);

    double rate = -1;
    EXPECT_FALSE(capped.Update(0.25, rate));
    EXPECT_EQ(rate, 0.875);
    EXPECT_TRUE(capped.Update(0.5, rate));
    // 1.5 + 0.25 + 0.5 makes 2.25, which this form cuts to the length of 2, while the plain one
    // above keeps 2.25.
    EXPECT_EQ(capped.m_dTime, 2);
    EXPECT_EQ(rate, 1);
    EXPECT_FALSE(capped.Update(0.5, rate));
    EXPECT_EQ(rate, 0);

    double overshoot = -1;
    EXPECT_FALSE(remaining.UpdateRemain(0.25, overshoot));
    // The overshoot is written only by the update that ends the timer: 2.25 - 2 = 0.25.
    EXPECT_EQ(overshoot, -1);
    EXPECT_TRUE(remaining.UpdateRemain(0.5, overshoot));
    EXPECT_EQ(overshoot, 0.25);
}

TEST(Timer, HasARateOnlyWhileItRuns) {
    tagTimer timer;
    EXPECT_FALSE(timer.Play());
    EXPECT_EQ(timer.Rate(), 0);

    timer.SetRate(0.25);
    timer.Clear();
    timer.SetTimer(3);
    timer.Compare(1.4);
    EXPECT_FALSE(timer.IsHalfOver());
    timer.Compare(1.5);
    EXPECT_TRUE(timer.IsHalfOver());
    EXPECT_EQ(timer.Rate(), 0.5);
    EXPECT_EQ(timer.TRate_Inverse(), 0.75);

    timer.Stop();
    EXPECT_EQ(timer.TRate(), 0);
    EXPECT_EQ(timer.Rate_Inverse(), 1);
}

TEST(TimerList, ReportsEachTimerOnceInListOrder) {
    for (bool const remove : {false, true}) {
        CTTime<int> timers = ThreeTimers();
        CTVector<int> ended;
        EXPECT_TRUE(timers.Update(2.5, &ended, remove));
        EXPECT_EQ(ended, (Keys{10, 20}));
        EXPECT_EQ(timers.TotalTime(), remove ? 1 : 3);
        EXPECT_FALSE(timers.Update(0.25, &ended, remove));
        // Update empties the list it is given before reporting, so the keys 10 and 20 are gone.
        // The last timer stands at 2.75 of 3 here.
        EXPECT_TRUE(ended.IsEmpty());
        EXPECT_TRUE(timers.IsUpdate());
        EXPECT_TRUE(timers.Update(0.25, nullptr, remove));
        EXPECT_FALSE(timers.IsUpdate());
    }
}

TEST(TimerList, AsAQueueStepsOnlyTheFirst) {
    CTTime<int> timers = ThreeTimers();
    CTVector<int> ended;
    EXPECT_TRUE(timers.UpdateStep(1.5, &ended));
    EXPECT_EQ(ended, Keys{10});
    // True although nothing ended, so the result doesn't mean that a timer ended. Had the second
    // timer also received the first 1.5 seconds, it would stand at 3.25 of 2 and be reported.
    EXPECT_TRUE(timers.UpdateStep(1.75, &ended));
    EXPECT_TRUE(ended.IsEmpty());
    timers.DelTime();
    EXPECT_FALSE(timers.UpdateStep(1, &ended));
}

TEST(TimerList, CompareAddsToWhatIsReported) {
    CTTime<int> timers = ThreeTimers();
    CTVector<int> ended;
    ended.AddVector(5);
    EXPECT_TRUE(timers.Compare(2, &ended, true));
    // Unlike Update, Compare keeps what the list held and appends to it.
    EXPECT_EQ(ended, (Keys{5, 10, 20}));
    EXPECT_EQ(timers.TotalTime(), 1);
}

TEST(TimerList, IsAddressedByPosition) {
    CTTime<int> timers = ThreeTimers();
    int* key = nullptr;
    ASSERT_EQ(timers.AddTime(4, &key, false), 3);
    *key = 40;
    EXPECT_FALSE(timers.IsTimer(3));
    EXPECT_TRUE(timers.SetTimer(3, 0.5, true));
    EXPECT_FALSE(timers.SetTimer(10, 1, true));
    timers.StopTimer(10, true);
    timers.StopTimer(1, false);
    // Position 0 goes last, since removing it moves the others down and position 1 would then be
    // the key 30.
    timers.StopTimer(0, true);

    CTVector<int> ended;
    timers.Update(9, &ended, false);
    EXPECT_EQ(ended, (Keys{30, 40}));
    EXPECT_EQ(timers.TotalTime(), 3);
}

TEST(TimerList, StepsWithoutAllocating) {
    CTTime<int> timers = ThreeTimers();
    CTVector<int> ended;
    // Room for one key is enough, as the three timers end in different steps. It is reserved
    // before counting starts.
    ended.reserve(1);

    AllocationCounter const allocations;
    for (int step = 0; step < 40; ++step) timers.Update(0.1, &ended, true);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_FALSE(timers.IsTime());
}

}  // namespace
