/*
 * Checks two-finger touches, first as a fixed pair fed with both points, then as a tracker that
 * must find its fingers again in lists of keyed points. A key is either a finger's id or the point
 * where the finger was before.
 */
#include "Library/Base/Play/MultiTouch.h"

#include <gtest/gtest.h>

#include <utility>
#include <vector>

#include "Tests/Support/Plane.h"

namespace {

TEST(MultiTouch, TwoFingersPinch) {
    CTouchs pair;
    pair.OnTouchs(TOUCH_DOWN, {0, 0}, {10, 0}, 1);
    EXPECT_EQ(pair.CurToPrevRate(), 0);
    pair.OnTouchs(TOUCH_MOVE, {0, 0}, {20, 0}, 2);
    pair.OnTouchs(TOUCH_UP, {0, 0}, {30, 40}, 3);
    // The fingers are 10, 20 and then 50 apart, so the rates are 50 / 20 and 50 / 10.
    EXPECT_EQ(pair.UpToPrevRate(), 2.5f);
    EXPECT_EQ(pair.UpToDownRate(), 5);
    pair.ClearTouch(false);
    EXPECT_TRUE(pair.IsTouch());
    EXPECT_FALSE(pair.m_cSecond.IsTouch());
}

template <class Key>
int Feed(CTouches& touches, int phase, std::vector<std::pair<Key, CFPoint>> const& pairs) {
    CTPairVector<Key, CFPoint> points;
    points.SetVector(&pairs);
    return touches.OnTouches(phase, &points, 0);
}

TEST(MultiTouch, FingersWithIdsArePickedUpAtTheFirstMove) {
    CTouches touches;
    EXPECT_EQ(Feed<int>(touches, TOUCH_DOWN, {{1, {5, 5}}, {2, {10, 0}}}), TOUCHEVENT_DOWN);
    EXPECT_EQ(touches.CurToCenterPos(), CFPoint());
    Feed<int>(touches, TOUCH_MOVE, {{1, {0, 0}}, {2, {10, 0}}});
    // New ids still move the two known fingers, in list order, and the third point is ignored: 30
    // / 10 = 3.
    Feed<int>(touches, TOUCH_MOVE, {{7, {0, 0}}, {8, {30, 0}}, {9, {1, 1}}});
    EXPECT_EQ(touches.m_cFingers.TotalVector(), 2);
    EXPECT_EQ(touches.CurToDownRate(), 3);
    EXPECT_EQ(touches.CurToCenterPos(), CFPoint(15, 0));
    touches.OnTouch(TOUCH_UP, {100, 50}, 1, 1);
    EXPECT_TRUE(touches.m_cFingers.IsEmpty());
}

TEST(MultiTouch, FingersWithoutIdsAreMatchedByWhereTheyWere) {
    CTouches touches;
    Feed<CFPoint>(touches, TOUCH_DOWN, {{{}, {0, 0}}, {{}, {10, 0}}});
    // (10, 0) finds the second finger; (0, 0.5) matches neither, so the first stays at (0, 0).
    Feed<CFPoint>(touches, TOUCH_MOVE, {{{10, 0}, {40, 0}}, {{0, 0.5}, {9, 9}}});
    float cur = 0, down = 0;
    touches.CurToDownLength(cur, down);
    EXPECT_EQ(CFPoint(cur, down), CFPoint(40, 10));
    Feed<CFPoint>(touches, TOUCH_UP, {{{0, 0}, {1, 1}}});
    ASSERT_EQ(touches.m_cFingers.TotalVector(), 1);
    EXPECT_EQ(touches.m_cFingers[0].second.CurPoint(), CFPoint(40, 0));
    // One finger has no distance to compare, which gives 0.
    EXPECT_EQ(touches.CurToDownRate(), 0);
}

}  // namespace
