/*
 * Feeds sequences of touch samples to CTouch and checks the event flags it answers with, then the
 * distances, directions and velocities it derives from the stored samples. The tracker keeps state
 * between calls, namely the last down and up, who owns the touch and which finger holds it, so the
 * order of the steps matters in these tests. The static OnTouch judges a sample by area and phase
 * alone.
 */
#include "Library/Base/Play/Touch.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

constexpr CFRect kArea(0, 0, 100, 100);
// x 100 lies exactly on the right edge of kArea, so the tests also fix that this edge counts as
// inside.
constexpr CFPoint kInside(100, 50), kOutside(150, 50);

TEST(Touch, QuickDownsAndUpsAreDoubleTaps) {
    // The down at 0.79 follows the one at 0.5 by 0.29, below the limit of 0.3, and the up at 0.85
    // follows the one at 0.6 by 0.25. The clear between them does not forget these times. An
    // unknown phase such as 5 gives no event but is still stored.
    struct {
        int phase;
        double time;
        int event;
    } const steps[] = {
        {TOUCH_DOWN, 0, TOUCHEVENT_DOWN},
        {TOUCH_DOWN, 0.2, TOUCHEVENT_DOWN},  // time 0 stands for "never"
        {TOUCH_DOWN, 0.5, TOUCHEVENT_DOWN},  // exactly at the limit
        {TOUCH_UP, 0.6, TOUCHEVENT_UP},
        {TOUCH_CLEAR, 0.7, 0},
        {TOUCH_DOWN, 0.79, TOUCHEVENT_DOWN | TOUCHEVENT_DOUBLE},
        {TOUCH_MOVE, 0.8, TOUCHEVENT_MOVE},
        {TOUCH_UP, 0.85, TOUCHEVENT_UP | TOUCHEVENT_DOUBLE},
        {5, 0.9, 0},
    };
    CTouch touch;
    for (auto const& s : steps) {
        EXPECT_EQ(touch.OnTouch(s.phase, kInside, s.time, s.time), s.event) << s.time;
        EXPECT_EQ(touch.IsTouch(), s.event != 0) << s.time;
        EXPECT_EQ(touch.m_nPhase, s.phase);
    }
    // InitTouch does forget the times: this down comes 0.11 after the last one and is still a
    // single tap.
    touch.InitTouch();
    EXPECT_EQ(touch.OnTouch(TOUCH_DOWN, kInside, 0.9, 0.9), TOUCHEVENT_DOWN);
}

TEST(Touch, ATouchThatWentDownInsideStaysOwn) {
    // A down decides the ownership, and the moves and the up after it keep it wherever they
    // happen. Phase 5 ends it, so the last move is inside but not own.
    struct {
        int phase;
        CFPoint point;
        int event;
    } const steps[] = {
        {TOUCH_DOWN, kInside, TOUCHEVENT_DOWN | TOUCHEVENT_IN | TOUCHEVENT_OWN},
        {TOUCH_MOVE, kOutside, TOUCHEVENT_MOVE | TOUCHEVENT_OUT | TOUCHEVENT_OWN},
        {TOUCH_UP, kOutside, TOUCHEVENT_UP | TOUCHEVENT_OUT | TOUCHEVENT_OWN},
        {TOUCH_DOWN, kOutside, TOUCHEVENT_DOWN | TOUCHEVENT_OUT},
        {TOUCH_UP, kInside, TOUCHEVENT_UP | TOUCHEVENT_IN},
        {TOUCH_DOWN, kInside, TOUCHEVENT_DOWN | TOUCHEVENT_IN | TOUCHEVENT_OWN},
        {5, kInside, 0},
        {TOUCH_MOVE, kInside, TOUCHEVENT_MOVE | TOUCHEVENT_IN},
    };
    CTouch touch;
    for (auto const& s : steps) {
        // The row index serves as the time, which keeps downs and ups at least two seconds apart
        // and so free of double taps.
        double const time = &s - steps;
        EXPECT_EQ(touch.OnTouch(kArea, s.phase, s.point, time, time), s.event) << time;
        EXPECT_EQ(touch.IsTouchOwn(TOUCHEVENT_UP), time == 2) << time;
        EXPECT_EQ(CTouch::OnTouch(kArea, s.phase, s.point), s.event & ~TOUCHEVENT_OWN) << time;
    }
    EXPECT_EQ(CTouch::OnTouch(CFRect(), TOUCH_DOWN, CFPoint()), 0);
}

TEST(Touch, OnlyADownWithAnAreaIsItsOwnPreviousSample) {
    CTouch touch;
    // Without an area the down leaves the previous sample at zero, so the difference is the whole
    // point.
    touch.OnTouch(TOUCH_DOWN, kInside, 1, 1);
    EXPECT_EQ(touch.CurToPrevPoint(), kInside);
    touch.OnTouch(kArea, TOUCH_DOWN, kInside, 2, 2);
    EXPECT_EQ(touch.CurToPrevPoint(), CFPoint());
}

TEST(Touch, OneFingerHoldsTheTrackerUntilItIsCleared) {
    CTouch touch;
    EXPECT_EQ(touch.OnTouch(3, TOUCH_MOVE, kInside, 1, 1), 0);
    EXPECT_EQ(touch.OnTouch(3, TOUCH_DOWN, kInside, 1, 1), TOUCHEVENT_DOWN);
    // While finger 3 holds the tracker, finger 4 can neither move its point nor clear it.
    for (int phase : {TOUCH_DOWN, TOUCH_MOVE, TOUCH_UP, TOUCH_CLEAR}) {
        EXPECT_EQ(touch.OnTouch(kArea, 4, phase, kOutside, 2, 2), 0);
        EXPECT_EQ(touch.CurPoint(), kInside);
        EXPECT_TRUE(touch.IsTouch(3));
    }
    EXPECT_EQ(touch.OnTouch(3, TOUCH_UP, kInside, 3, 3), TOUCHEVENT_UP);
    EXPECT_TRUE(touch.m_tUp.IsTouchID(3));
    // Lifting finger 3 does not free the tracker; that takes ClearTouch.
    EXPECT_EQ(touch.OnTouch(4, TOUCH_DOWN, kInside, 4, 4), 0);
    touch.ClearTouch(true);
    EXPECT_EQ(touch.OnTouch(4, TOUCH_DOWN, kInside, 5, 5), TOUCHEVENT_DOWN);
}

TEST(Touch, MeasuresVelocityAlsoAfterDaysOfPlay) {
    // 1 << 19 seconds are about six days. A float has steps of 1/16 there and would lose the 1/64
    // between the samples; a double keeps it, and 1 / (1/64) gives 64.
    constexpr double days = 1 << 19;
    CTouch touch;
    touch.OnTouch(TOUCH_DOWN, {100, 100}, days, 0);
    touch.OnTouch(TOUCH_MOVE, {101, 100}, days + 1.0 / 64, 0);
    EXPECT_EQ(touch.CurToPrevVelocity(), CFPoint(64, 0));
}

TEST(Touch, MeasuresAStroke) {
    CTouch touch;
    touch.OnTouch(TOUCH_DOWN, {100, 100}, 1, 0);
    touch.OnTouch(TOUCH_MOVE, {80, 110}, 1.25, 0);
    // (-20, 10) in 0.25 seconds. The larger axis decides the direction, here left; at the up the
    // way from the down is (-30, 40), so it turns to bottom.
    EXPECT_EQ(touch.CurToPrevVelocity(), CFPoint(-80, 40));
    EXPECT_EQ(touch.CurToDownDirectLRTB(), LRTB_LEFT);
    touch.OnTouch(TOUCH_UP, {70, 140}, 1.5, 0);
    EXPECT_EQ(touch.UpToPrevPoint(), CFPoint(-10, 30));
    EXPECT_EQ(touch.UpToDownDirectLRTB(), LRTB_BOTTOM);
    // The way of length 50 took 0.5 seconds, which gives 100.
    EXPECT_EQ(touch.UpToDownVelocityLength(), 100);

    ScopedValue const fling(gtResizeInfo.m_fFlingVelocity, 100);
    // A velocity equal to the limit is not yet a fling.
    EXPECT_EQ(touch.UpToDownVelocityMovePos(), CFPoint());
    gtResizeInfo.m_fFlingVelocity = 60;
    EXPECT_EQ(touch.UpToDownVelocityMovePos(), CFPoint(-20, 20));
    EXPECT_EQ(touch.VelocityMovePos(nullptr), CFPoint());
}

}  // namespace
