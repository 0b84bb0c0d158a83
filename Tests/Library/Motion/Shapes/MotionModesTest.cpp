/*
 * Drives the special update modes of a motion shape with hand-made starting values and compares
 * position, velocity and acceleration with results worked out beforehand. Each step lasts 1 s, so
 * a speed of 10 is also a way of 10. The last test runs six modes against the same timed move to
 * pin down which of them stop at its end.
 */
#include <gtest/gtest.h>

#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

TEST(MotionModes, HomesOnATargetInRange) {
    struct {
        // A range of 0 sets no limit, and a distance equal to the range still counts as inside.
        // Without the turn flag the ball steps towards the target while its velocity and
        // acceleration keep to the old direction.
        float targetY, range;
        bool turn;
        CFPoint pos, velocity, acc;
    } const cases[] = {
        {-9000, 0, true, {100, 90}, {0, -10}, {0, -2}},
        {50, 50, false, {100, 90}, {10, 0}, {2, 0}},
        {40, 50, true, {110, 100}, {10, 0}, {0, 0}},   // Out of range.
        {100, 50, true, {110, 100}, {10, 0}, {2, 0}},  // On the target.
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.targetY);
        Ball b({100, 100}, {10, 0}), probe({100, 100}, {10, 0});
        EXPECT_EQ(b.UpdateDirect(1, {100, c.targetY}, 2, c.range, c.turn), MOTIONUPDATE_MOVE);
        EXPECT_EQ(b.Center(), c.pos);
        EXPECT_EQ(b.m_ptVelocity, c.velocity);
        EXPECT_EQ(b.m_ptAcc, c.acc);
        EXPECT_EQ(probe.MotionDirect(1, {100, c.targetY}, c.range, c.turn), c.pos);
    }
}

TEST(MotionModes, KeepsADistance) {
    // Only x has a distance to keep; y stays at 70 although the velocity is vertical, because just
    // its speed counts. A step lands on 100 instead of overshooting from 95 to 105, and half a
    // unit off is left alone.
    struct {
        int state;
        float from, to;
    } const cases[] = {
        {0, 300, 290},
        {0, 50, 60},
        {0, 95, 100},
        {0, -50, -60},
        {0, 100.5f, 100.5f},
        {MOTIONSTATE_FRONT, 100, 90},
        {MOTIONSTATE_FRONT, -96, -100},
        {MOTIONSTATE_FRONT, -100.5f, -100.5f},
        {MOTIONSTATE_BACK, -100, -90},
        {MOTIONSTATE_FIXEDPOS, -20, -100},
        {MOTIONSTATE_FIXEDPOS, 20, 100},
        {MOTIONSTATE_FIXEDPOS, 0, 0},
        {MOTIONSTATE_FIXEDPOS | MOTIONSTATE_BACK, -20, 100},
    };
    for (auto const& c : cases) {
        Ball b({c.from, 70}, {0, 10});
        b.SetInsertState(c.state);
        EXPECT_EQ(b.UpdateDistance(1, {0, 0}, {100, 0}), MOTIONUPDATE_MOVE);
        EXPECT_EQ(b.Center(), CFPoint(c.to, 70)) << "state " << c.state << " from " << c.from;
    }
    Ball still({20, 70});
    still.SetFixedPos(true);
    // Without a velocity even a fixed position does not pull the ball to 100.
    still.UpdateDistance(1, {0, 0}, {100, 0});
    EXPECT_EQ(still.x, 20);
}

TEST(MotionModes, ClosesOnALineAndStaysThere) {
    Ball b({30, 70.5f}, {10, 0});
    // The ball starts 20.5 above the line's y, so two steps of 10 leave 0.5, which the other three
    // no longer correct.
    for (int i = 0; i < 5; ++i) b.UpdatePerpendicular(1, {2, 0}, {-400, 50});
    EXPECT_EQ(b.Center(), CFPoint(30, 50.5f));
    b.UpdatePerpendicular(1, {}, {-400, 50});
    EXPECT_EQ(b.Center(), CFPoint(40, 50.5f));
}

TEST(MotionModes, JumpsOntoItsCircle) {
    for (bool side : {true, false}) {
        Ball b({180, 100}, {30, 0});  // 80 from the centre and 60 along the tangent make 100.
        // The point (80, 60) from the centre is scaled from length 100 to 50, giving an offset of
        // 40 and 30.
        b.UpdateRotate(1, {100, 100}, 50, side);
        EXPECT_TRUE(PointNear(b.Center(), {140, side ? 70 : 130}, 1e-3f));
    }
    Ball free({180, 100}, {30, 0});
    free.UpdateRotate(1, {100, 100}, 0, true);
    EXPECT_EQ(free.Center(), CFPoint(210, 100));
}

TEST(MotionModes, BouncesInwards) {
    CFRect const area(0, 0, 100, 100);
    Ball corner({8, 92}, {-10, 10}, 5), returning({120, 50}, {-10, 3}, 5), restricted({92, 50}, {10, 3}, 5);
    restricted.SetInsertState(MOTIONSTATE_RESTRICTED);
    // The corner ball would reach (-2, 102); radius 5 and margins 1 and 2 put it at 6 and 93. The
    // returning one is still outside but already heads inwards, so its velocity must not flip.
    for (Ball* b : {&corner, &returning, &restricted}) b->UpdateAuto(1, area, {1, 2});
    EXPECT_EQ(corner.Center(), CFPoint(6, 93));
    EXPECT_EQ(corner.m_ptVelocity, CFPoint(10, -10));
    EXPECT_EQ(returning.m_ptVelocity, CFPoint(-10, 3));
    EXPECT_FALSE(restricted.IsVelocity() || restricted.IsUnFixed());
}

TEST(MotionModes, StopsAtALimitAndKeepsItsVelocity) {
    Brick a({0, 0, 20, 20}, {30, 0}), b({0, 0, 20, 20}, {30, 0});
    // A point holds the centre 20 before it, at 30, whereas the rectangle below stops the leading
    // edge at 45.
    a.UpdateLimit(1, {50, 10}, {20, 0});
    b.UpdateLimit(1, CFRect(45, 0, 90, 20), {}, {});
    EXPECT_EQ(a.Area().right, 40);
    EXPECT_EQ(b.Area().right, 45);
    EXPECT_EQ(b.m_ptVelocity, CFPoint(30, 0));
}

TEST(MotionModes, HomingAndDistanceIgnoreTheEndOfATimedMove) {
    struct {
        int (*update)(Ball&);
        bool stops;
    } const cases[] = {
        {[](Ball& b) {
             return b.UpdateDirect(1, {900, 5}, 0, 0, true);
         },
         false},
        {[](Ball& b) {
             return b.UpdateDistance(1, {900, 5}, {10, 0});
         },
         false},
        {[](Ball& b) {
             return b.UpdatePerpendicular(1, {0, 1}, {900, 5});
         },
         true},
        {[](Ball& b) { return b.UpdateRotate(1, {}, 0, true); }, true},
        {[](Ball& b) {
             return b.UpdateAuto(1, {0, 0, 900, 900}, {});
         },
         true},
        {[](Ball& b) {
             return b.UpdateLimit(1, {900, 5}, {});
         },
         true},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        Ball b({5, 5}, {10, 0});
        // The second step passes the 1.5 s. Modes that stop still cover its full 10 and then lose
        // their velocity; the other two skip that step and keep it.
        b.MoveTimer(1.5);
        c.update(b);
        EXPECT_EQ(c.update(b), MOTIONUPDATE_MOVEEND);
        EXPECT_EQ(b.x, c.stops ? 25 : 15);
        EXPECT_EQ(b.IsVelocity(), !c.stops);
    }
}

}  // namespace
