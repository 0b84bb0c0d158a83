/*
 * Tests the time step underneath every shape: the equation of motion, the timer with its actions,
 * leaving an area, and the record handed to the view. A small mover derived from the anchored area
 * stands in for a real shape and counts the calls of the two update hooks. The timer's progress,
 * called the rate, is the thread between the tests: it scales the steps and also fades the colour
 * while a deletion is running.
 */
#include "Library/Motion/Shapes/MotionState.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Shapes/AnchoredArea.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

/// A 20 x 10 rectangle at (100, 100) that counts its hooks.
struct Mover : CTAnchoredArea<tagMotion> {
    int before = 0, after = 0;

    explicit Mover(CFPoint velocity = {16, 0}) {
        SetArea({90, 95, 110, 105});
        SetVelocity(velocity, 0);
    }
    void PrevUpdate(double) override { ++before; }
    void NextUpdate(double) override { ++after; }
};

TEST(MotionState, StepsInClosedFormUnderPaceAndGravity) {
    Mover m;
    // The speed of 10 gives a velocity of (6, 8). With the extra acceleration (1, 0) of the update
    // below, the total is (4, 6), so two seconds cover (12, 16) + (8, 12) and raise the velocity
    // to (14, 20).
    m.SetPace(10, {0.6f, 0.8f}, 5, {0, 2});  // Acceleration (3, 4) + (0, 2).
    EXPECT_TRUE(PointNear(m.Motion(2, {1, 0}, {1, 0}), {122, 128}));

    EXPECT_EQ(m.UpdateMotion(2, CFPoint(1, 0), 0), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(m.Area().Center(), {120, 128}));
    EXPECT_TRUE(PointNear(m.DiffPos(), {20, 28}));
    EXPECT_TRUE(PointNear(m.m_ptVelocity, {14, 20}));
    // The pace's own acceleration of 5 turns with the new velocity while gravity keeps its
    // direction; the extra acceleration of this one step is not stored.
    EXPECT_TRUE(PointNear(m.m_ptAcc, CFPoint(14, 20).GetNormalize() * 5 + CFPoint(0, 2)));
    EXPECT_EQ(m.after, 1);
}

TEST(MotionState, EachActionShapesTheStepsOfItsTimer) {
    constexpr int kMove = MOTIONUPDATE_MOVE, kDelete = MOTIONUPDATE_DELETE;
    // A timer of 1 s and five steps of 0.25 s, in which the plain speed covers 4 each.
    struct {
        // With rate 0 the elapsed share of the timer scales the steps, 0.25, 0.5 and 0.75 of 4;
        // any other rate stays fixed. Slow uses 1 - rate and fast 2 - rate, hence 7 for a rate of
        // 0.25. The step that ends the timer does not move, except after a plain timed move, and
        // deletion outranks the end of that move.
        int action;
        double rate;
        std::vector<float> moved;
        std::vector<int> results;
    } const cases[] = {
        {0, 0, {1, 2, 3, 0, 4}, {kMove, kMove, kMove, kMove, kMove}},
        {0, 0.25, {1, 1, 1, 0, 4}, {kMove, kMove, kMove, kMove, kMove}},
        {MOTIONACTION_SLOW, 0, {3, 2, 1, 0, 4}, {kMove, kMove, kMove, kMove, kMove}},
        {MOTIONACTION_FAST | MOTIONACTION_SLOW, 0, {7, 6, 5, 0, 4}, {kMove, kMove, kMove, kMove, kMove}},
        {MOTIONACTION_FAST, 0.25, {7, 7, 7, 0, 4}, {kMove, kMove, kMove, kMove, kMove}},
        {MOTIONACTION_DELAY, 0, {0, 0, 0, 0, 4}, {0, 0, 0, kMove, kMove}},
        {MOTIONACTION_FREEZE, 0, {0, 0, 0, 0, 4}, {0, 0, 0, MOTIONUPDATE_UNFREEZE, kMove}},
        {MOTIONACTION_BOMB, 0, {1, 2, 3, 0, 4}, {kMove, kMove, kMove, MOTIONUPDATE_BOMB, kMove}},
        {MOTIONACTION_DELETE, 0, {1, 2, 3, 0, 0}, {kMove, kMove, kMove, kDelete, kDelete}},
        {MOTIONACTION_MOVE | MOTIONACTION_BOMB, 0, {4, 4, 4, 4, 0}, {kMove, kMove, kMove, MOTIONUPDATE_MOVEEND, kMove}},
        {MOTIONACTION_MOVE | MOTIONACTION_DELETE, 0, {4, 4, 4, 0, 0}, {kMove, kMove, kMove, kDelete, kDelete}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << "action " << c.action << ", rate " << c.rate);
        Mover m;
        ASSERT_TRUE(m.PlayTimer(1, c.rate, c.action));
        // A step of no time returns 0 but still runs the first hook, which is why six calls are
        // counted below.
        EXPECT_EQ(m.UpdateMotion(0, 0), 0);
        std::vector<float> moved;
        std::vector<int> results;
        for (int step = 0; step < 5; ++step) {
            float const from = m.x;
            results.push_back(m.UpdateMotion(0.25, 0));
            moved.push_back(m.x - from);
        }
        // Comparing floats exactly works because the speed, the steps and the rates are all sums
        // of powers of two.
        EXPECT_EQ(moved, c.moved);
        EXPECT_EQ(results, c.results);
        EXPECT_EQ(m.before, 6);
    }
}

TEST(MotionState, ActionsWithoutARunningTimer) {
    Mover deleted, delayed, frozen, waiting;
    // No timer starts, yet the deletion is set and takes effect with the next update.
    EXPECT_FALSE(deleted.DelTimer(0));
    EXPECT_EQ(deleted.UpdateMotion(1, 0), MOTIONUPDATE_DELETE);

    delayed.DelayTimer(0);
    EXPECT_EQ(delayed.UpdateMotion(1, 0), MOTIONUPDATE_MOVE);
    EXPECT_FALSE(delayed.IsDelay());

    frozen.SetFreeze(true);
    EXPECT_EQ(frozen.UpdateMotion(100, 0), 0);

    waiting.SetTimer(2);
    waiting.SetInsertAction(MOTIONACTION_DELAY);
    // A timer that is set but not started does not count: after these 100 s, half a second of 2 s
    // still gives a rate of 0.25.
    EXPECT_EQ(waiting.UpdateMotion(100, 0), 0);
    EXPECT_TRUE(waiting.PlayTimer(0.0, 0));
    waiting.UpdateMotion(0.5, 0);
    EXPECT_FALSE(waiting.PlayTimer(0.0, MOTIONACTION_BOMB)) << "it runs already";
    EXPECT_EQ(waiting.PlayRate(), 0.25);
}

TEST(MotionState, VelocityDropsResiduesAndKeepsAUniformSpeed) {
    Mover m({0.00005f, 3});
    EXPECT_EQ(m.m_ptVelocity, CFPoint(0, 3));
    EXPECT_EQ(m.Direct(), CFPoint(0, 1)) << "it has only been placed";

    m.SetInsertAction(MOTIONACTION_UNIFORM);
    // A uniform mover takes only the direction of a new velocity and keeps its speed of 3.
    // Clearing the motion leaves the flag set, so the speed then stays 0.
    m.SetVelocity({-50, 0}, 0);
    EXPECT_EQ(m.m_ptVelocity, CFPoint(-3, 0));
    m.ClearMotion();
    m.SetVelocity({1, 1}, 0);
    EXPECT_FALSE(m.IsVelocity());
}

TEST(MotionState, OnlyWhatHasAVelocityLeavesAnArea) {
    CFRect const area(0, 0, 116, 200);
    Mover m;
    EXPECT_EQ(m.UpdateMotion(1, area, {}, 0), MOTIONUPDATE_MOVE) << "on the edge";
    // After two steps the left edge is at 122, beyond 116; the first step left it at 106, still
    // overlapping.
    EXPECT_EQ(m.UpdateMotion(1, area, {}, 0), MOTIONUPDATE_DELETE);
    EXPECT_TRUE(m.IsOutArea(area, LRTB_RIGHT));
    EXPECT_FALSE(m.IsOutArea(area, LRTB_LEFT | LRTB_TOP));

    m.MoveTimer(0.5);
    EXPECT_EQ(m.UpdateMotion(1, area, {}, 0), MOTIONUPDATE_MOVEEND | MOTIONUPDATE_DELETE);
    // The timed move has taken its velocity, so the mover stays although it lies outside, and the
    // acceleration passed in does not set it going.
    EXPECT_EQ(m.UpdateMotion(1, area, {0, 9}, 0), MOTIONUPDATE_MOVE);
    EXPECT_EQ(m.y, 100);

    // An empty area sets no bounds and answers yes to both questions, unless no side is asked for.
    EXPECT_TRUE(m.IsInArea(CFRect()));
    EXPECT_TRUE(m.IsOutArea(CFRect()));
    EXPECT_FALSE(m.IsOutArea(CFRect(), 0));
}

TEST(MotionState, ItsRecordIsScaledAndFadesTowardsDeletion) {
    Mover m({0, 0});
    m.SetFactor(2, 30);
    m.DelTimer(2);
    m.UpdateMotion(0.5, 0);
    tagObjectView view;
    // Size 20 x 10 doubles around the centre (100, 100), and the rotation does not widen the
    // rectangle. A quarter of the deletion time has passed, which leaves 0.75 of 255, or 0xBF, as
    // alpha.
    EXPECT_EQ(m.GetObjectView(&view, nullptr), CFRect(80, 90, 120, 110));
    EXPECT_EQ(view.m_ptPos, CFPoint(80, 90));
    EXPECT_EQ(view.m_ptScale, CFPoint(2, 2));
    EXPECT_EQ(view.m_nColor, 0xBFFFFFFF);
    EXPECT_EQ(view.m_nState, 0);
    EXPECT_TRUE(m.GetObjectView(nullptr, nullptr).IsEmpty());
}

}  // namespace
