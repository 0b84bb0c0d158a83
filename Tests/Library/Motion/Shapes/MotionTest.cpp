/*
 * Covers what a complete shape adds to the plain time step: dragging by touch, moves that are
 * immediate or timed, a gathered amount, contact, range and the full view record. Touch state and
 * motion share one object, so a held shape ignores its updates until the finger is lifted. Balls
 * and bricks come from the shared fixtures, and most expected positions are exact because the
 * numbers are chosen to divide evenly.
 */
#include "Library/Motion/Shapes/Motion.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

TEST(Motion, FollowsTheFingerAloneWhileHeld) {
    Brick b({0, 0, 20, 20}, {0, 50});
    // A touch on the very edge, x = 20, still hits.
    ASSERT_TRUE(b.TouchDown({20, 5}, true));
    for (int x : {30, 40, 50}) EXPECT_TRUE(b.TouchMove({x, 5}));
    EXPECT_EQ(b.m_nTouch, unsigned{MOTIONTOUCH_HELD | MOTIONTOUCH_MOVED});
    // While it is held, each kind of update returns 0 and must not move the shape; the area
    // checked after the release would show any slip along y.
    EXPECT_EQ(b.UpdateMotion(1.0), 0);
    EXPECT_EQ(b.UpdateAuto(1, {0, 0, 500, 500}, {}), 0);
    EXPECT_EQ(b.UpdateDirect(1, {300, 300}, 0, 0, true), 0);

    EXPECT_TRUE(b.TouchUp({55, 5}));
    // The shape has moved by the finger's total way, 55 - 20, including the last stretch that only
    // the release reports. Its velocity is untouched and carries on afterwards.
    EXPECT_EQ(b.Area(), CFRect(35, 0, 55, 20));
    EXPECT_EQ(b.m_nTouch, unsigned{MOTIONTOUCH_DOWN | MOTIONTOUCH_UP});
    EXPECT_EQ(b.m_ptVelocity, CFPoint(0, 50));
    EXPECT_EQ(b.UpdateMotion(1.0), MOTIONUPDATE_MOVE);
}

TEST(Motion, TouchesThatDoNotDrag) {
    Brick b({0, 0, 20, 20});
    EXPECT_TRUE(b.TouchDown({5, 5}, false));
    // The touch was taken without permission to drag, so moving has no effect, but a release
    // inside still counts.
    EXPECT_FALSE(b.TouchMove({9, 9}));
    EXPECT_TRUE(b.TouchUp({9, 9}));
    EXPECT_EQ(b.m_nTouch, unsigned{MOTIONTOUCH_UP});
    EXPECT_FALSE(b.TouchUp({21, 9}));
    EXPECT_EQ(b.m_nTouch, 0u);

    b.TouchDown({5, 5}, true);
    b.SetFreeze(true);
    // All three calls run, since none may return true. A frozen shape refuses them without
    // forgetting the drag it was in.
    EXPECT_FALSE(b.TouchMove({9, 9}) || b.TouchUp({9, 9}) || b.TouchDown({9, 9}, false));
    EXPECT_TRUE(b.IsTouchSetMove());
    b.DelFreeze();
    // A touch that misses ends the old drag, so the following move is refused.
    EXPECT_FALSE(b.TouchDown({21, 5}, true));
    EXPECT_FALSE(b.TouchMove({30, 5}));
    EXPECT_EQ(b.Area(), CFRect(0, 0, 20, 20));
}

TEST(Motion, OnlyItsOwnVelocitySetterUnfixesIt) {
    Ball b({5, 5});
    // Setting a pace makes the ball move without marking it as unfixed; the velocity setter does
    // mark it, and removes the mark when the value is small enough to be dropped as a residue.
    b.SetPace({3, 0}, 0, {});
    b.UpdateMotion(1.0);
    EXPECT_FALSE(b.IsUnFixed());
    b.SetVelocity({3, 0}, 0);
    EXPECT_TRUE(b.IsUnFixed());
    b.SetVelocity({0.00001f, 0}, 0);
    EXPECT_FALSE(b.IsUnFixed());
    EXPECT_EQ(b.m_ptStart, CFPoint(5, 5));
}

TEST(Motion, MovesAtOnceWithinALimit) {
    CFRect const limit(0, 0, 100, 100);
    Brick b({200, 0, 220, 20});
    // A zero offset leaves the brick alone, even outside the limit. Any real offset applies the
    // limit too, so the next call brings the centre from 210 to 90.
    b.SetMove({}, false, limit);
    EXPECT_EQ(b.Pos(), CFPoint(210, 10));
    b.SetMove({0, 5}, false, limit);
    EXPECT_EQ(b.Pos(), CFPoint(90, 15));
    // As a destination, zero is a real place: the centre would go to (0, 0) and is pushed in to
    // (10, 10).
    b.SetMove({}, true, limit);
    EXPECT_EQ(b.Area(), CFRect(0, 0, 20, 20));
}

TEST(Motion, GlidesAndStops) {
    Ball to({10, 10}), by({10, 10}), between({10, 10});
    // The three forms describe the same end: an absolute target, an offset, and a start with a
    // target. Four quarter steps must land on it exactly and clear the velocity.
    to.MakeMove(1, {50, 30}, true);
    by.MakeMove(1, {40, 20}, false);
    between.MakeMove(1, CFPoint(2, 2), CFPoint(50, 30));
    for (Ball* b : {&to, &by, &between}) {
        for (int i = 0; i < 3; ++i) b->UpdateMotion(0.25);
        EXPECT_EQ(b->UpdateMotion(0.25), MOTIONUPDATE_MOVEEND);
        EXPECT_EQ(b->Center(), CFPoint(50, 30));
        EXPECT_FALSE(b->IsVelocity());
    }
    // Without a positive time there is no glide. The single-target form leaves the shape where it
    // is, while the form with two points still places it at the first.
    to.MakeMove(0, {1, 1}, true);
    EXPECT_EQ(to.Pos(), CFPoint(50, 30));
    to.MakeMove(-1, CFPoint(7, 7), CFPoint(9, 9));
    EXPECT_EQ(to.Pos(), CFPoint(7, 7));
    EXPECT_FALSE(to.IsVelocity() || to.IsMove());
}

TEST(Motion, GathersAnEigenAmountUpToFull) {
    Ball b({});
    // No maximum is set yet, so any amount counts as full.
    EXPECT_TRUE(b.AddEigenValue(1));
    b.SetEigenValue(3, 10);
    // The 3 is a value of its own and not part of the gathered amount, which is 4 of 10 here, then
    // 8, and then capped at 10.
    EXPECT_FALSE(b.AddEigenValue(4));
    EXPECT_FLOAT_EQ(b.RateEigenValue(), 0.4f);
    EXPECT_FALSE(b.AddEigenValue(4));
    EXPECT_EQ(b.RestEigenValue(), 2);
    EXPECT_TRUE(b.AddEigenValue(4));
    EXPECT_EQ(b.SpendEigenValue(), 10);
    EXPECT_EQ(b.GetEigenValue(), 3);
}

TEST(Motion, ContactLooksAtItsOwnBitsOnly) {
    Brick a({0, 0, 20, 20}), b({20, 0, 40, 20});
    // Areas that share only an edge are in contact.
    EXPECT_TRUE(a.IsContact(&b));
    EXPECT_FALSE(a.IsContact(nullptr));
    a.DelayTimer(1);
    // The delay silences the brick that asks, not the one that is asked about, so the answer
    // depends on which side makes the call.
    EXPECT_FALSE(a.IsContact(&b));
    EXPECT_TRUE(b.IsContact(&a));
    b.SetNoContact(true);
    EXPECT_FALSE(b.IsContact(&a));
    b.SetNoContact(false);
    // The contact area is centred in the brick and ends at x = 15, short of the neighbour at 20.
    a.SetContact({10, 4});
    EXPECT_EQ(a.Contact(), CFRect(5, 8, 15, 12));
    EXPECT_FALSE(b.IsContact(&a));
}

TEST(Motion, TellsHowItLiesInARange) {
    Ball b({0, 0}, {}, 5);
    // The limits are exclusive at 10 for the centre and extend by the ball's radius to 15. The
    // area answer holds at a height of 40, far outside the circle, and ends once x passes 15.
    EXPECT_EQ(b.Range({9, 0}, 10), MOTIONRANGE_CENTER);
    EXPECT_EQ(b.Range({10, 0}, 10), MOTIONRANGE_ARC);
    EXPECT_EQ(b.Range({15, 40}, 10), MOTIONRANGE_AREA);
    EXPECT_EQ(b.Range({16, 40}, 10), 0);
}

TEST(Motion, ItsRecordIsUnscaledButItsCornersAreNot) {
    Brick b({0, 0, 20, 10}, {1, 0});
    b.Type(7);
    b.SetFactor(2, 90);
    b.SetEigenValue(3, 10);
    b.SetContact({4, 5});
    b.TouchDown({1, 1}, false);
    tagObjectView view;
    tagVector3 corners[4];
    EXPECT_EQ(b.GetObjectView(&view, corners), CFRect(0, 0, 20, 10));
    EXPECT_EQ(view.GetType(), 0x010407);
    EXPECT_EQ(view.m_nColor, 0x80FFFFFF);
    EXPECT_EQ(view.m_fRotate, 90);
    EXPECT_TRUE(view.m_nState && view.m_bVisible && view.m_bImageChange);
    int word = 0;
    for (float value : {3, 10, 4, 5}) EXPECT_EQ(view.GetUserFloat(word++), value);
    // Half the size, (10, 5), doubles to (20, 10) and turns by 90 degrees into (10, 20). Absolute
    // values make the check independent of the corners' order.
    for (tagVector3 const& c : corners) EXPECT_TRUE(PointNear({std::fabs(c.x - 10), std::fabs(c.y - 5)}, {10, 20}));

    // Half of the deletion time leaves an alpha of 127, and the delay running with it hides the
    // shape.
    b.PlayTimer(2, 0, MOTIONACTION_DELETE | MOTIONACTION_DELAY);
    b.UpdateMotion(1.0);
    b.GetObjectView(&view, nullptr);
    EXPECT_EQ(view.m_nColor >> 24, 127u);
    EXPECT_FALSE(view.m_bVisible);
}

}  // namespace
