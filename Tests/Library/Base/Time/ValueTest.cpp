/*
 * Tests a value held between a start and an end, and a process that moves such a value over time.
 * The process takes a duration and both ends first, then optional easing and delay, and only then
 * does Play make updates count. The same templates are run on floats, points and vectors.
 */
#include "Library/Base/Time/Value.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FloatVector.h"

namespace {

TEST(Value, AGaugeStaysInItsRange) {
    CTValue<float> gauge;
    gauge.SetTValue(2, 12);
    gauge.AddTValue(4);
    EXPECT_EQ(gauge.TSpend(), 4);
    EXPECT_EQ(gauge.TRest(), 6);
    // From 2 to 12, a value of 6 has covered 4 of 10. TRate is kept apart from the current value
    // and stays 0.
    EXPECT_EQ(gauge.TCurRate(), 0.4f);
    EXPECT_EQ(gauge.TRate(), 0);
    gauge.AddTValue(15);
    EXPECT_EQ(gauge.TCur(), 12);
    EXPECT_TRUE(gauge.IsTEnd());
    gauge.AddTValue(-15);
    EXPECT_EQ(gauge.TCur(), 2);
}

// Without an end there is no length to divide by, so TCurRate gives 0 and a rate set by hand is
// kept.
TEST(Value, ARangeWithoutExtentKeepsItsRate) {
    CTValue<float> value;
    value.SetTValue(3);
    value.SetTRate(0.5f);
    value.SetValue(7);
    EXPECT_EQ(value.TDiff(), 4);
    EXPECT_EQ(value.TRate(), 0.5f);
    EXPECT_EQ(value.TCurRate(), 0);
}

TEST(ValueProcess, WithoutDurationShowsItsEnd) {
    CTValueProcess<float> tween;
    EXPECT_FALSE(tween.SetValueProcess(0, 1, 5));
    // With no time to move in, the value goes straight to the end, 5.
    EXPECT_EQ(tween.TCur(), 5);
    EXPECT_TRUE(tween.SetValueProcess(1, 1, 5));
    EXPECT_EQ(tween.TCur(), 1);
    EXPECT_EQ(tween.Update(1), 0);
}

TEST(ValueProcess, WaitsOutItsDelayOnceThenEases) {
    CTValueProcess<float> tween;
    tween.SetValueProcess(2, 10, 18);
    tween.SetPow(2);
    tween.SetDelay(1);
    ASSERT_TRUE(tween.PlayDelay(0));
    EXPECT_EQ(tween.Update(0.75), PROCESS_END_DELAY);
    EXPECT_EQ(tween.RateDelay(), 0.75f);
    EXPECT_FALSE(tween.IsPlay());
    EXPECT_EQ(tween.Update(0.75), PROCESS_DELAY_END);
    EXPECT_EQ(tween.Update(1), PROCESS_ING);
    // The half second left over from the delay is dropped: 1 of 2 seconds squared is 0.25, and 10
    // + 0.25 * 8 = 12. Had it been passed on, the value would be 14.5.
    EXPECT_EQ(tween.TCur(), 12);
    EXPECT_EQ(tween.Update(1), PROCESS_END);
    EXPECT_EQ(tween.TDiff(), 6);

    // The delay has been used up, so this starts at once, 1 second in.
    EXPECT_TRUE(tween.PlayDelay(1));
    EXPECT_FALSE(tween.IsDelay());
    EXPECT_EQ(tween.TCur(), 12);
}

TEST(ValueProcess, LoopsAndReverses) {
    // Each case overshoots a 1 second run from 0 to 8 by half a second. A loop drops the excess
    // and shows its starting end, so 0.25 more gives 2, or 6 in reverse, where carrying it over
    // would give other values.
    struct {
        bool loop, reverse;
        int status;
        float atEnd, afterwards;
    } const cases[] = {
        {false, false, PROCESS_END, 8, 8},
        {false, true, PROCESS_END, 0, 0},
        {true, false, PROCESS_LOOP | PROCESS_ING, 0, 2},
        {true, true, PROCESS_LOOP | PROCESS_ING, 8, 6},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << "loop " << c.loop << ", reverse " << c.reverse);
        CTValueProcess<float> tween;
        tween.SetValueProcess(1, 0, 8);
        tween.Play(0);
        EXPECT_EQ(tween.Update(1.5, c.loop, c.reverse), c.status);
        EXPECT_EQ(tween.TCur(), c.atEnd);
        tween.Update(0.25, c.loop, c.reverse);
        EXPECT_EQ(tween.TCur(), c.afterwards);
    }
}

TEST(ValueProcess, MovesPointsAndVectors) {
    CTValueProcess<CFPoint> point;
    point.SetValueProcess(4, CFPoint(3, 0), CFPoint(3, 8));
    point.Play(1);
    EXPECT_EQ(point.TCur(), CFPoint(3, 2));
    // x has the same start and end, so its rate is 0 while y stands at a quarter.
    EXPECT_EQ(point.TRate(), CFPoint(0.0, 0.25));

    CTValueProcess<tagVector3> vector;
    vector.SetValueProcess(4, tagVector3(0, 0, 0), tagVector3(4, 8, 12));
    vector.Play(1);
    EXPECT_EQ(vector.TCur(), tagVector3(1, 2, 3));
    vector.Stop();
    // Stopping covers the rest of the way in one difference, (4, 8, 12) - (1, 2, 3).
    EXPECT_EQ(vector.TDiff(), tagVector3(3, 6, 9));
}

}  // namespace
