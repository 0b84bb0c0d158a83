/*
 * Tests the two ways in which a finger moves a body. TouchDown takes the body out of the
 * simulation and sets its position from the finger, while TouchJoinDown leaves it in and pulls it
 * with a mouse joint. Both start by finding a dynamic body under the point and reporting the touch
 * to owner, whose answer may already remove that body. So the held body or joint must be forgotten
 * on release, on another touch and on removal.
 */
#include "Tests/Library/Physics/World.h"
#include "Tests/Support/Plane.h"

using PhysicsTouch = PhysicsWorld;

TEST_F(PhysicsTouch, PicksTheDynamicBodyUnderTheFinger) {
    b2Body* const crate = Crate({240, 300});
    world.MakeBodyRect({100, 300}, {50, 50}, 0, 1, 1, true);
    EXPECT_FALSE(world.Touch({100, 300})) << "static";
    EXPECT_FALSE(world.Touch({240, 600})) << "a border line";
    // The right edge of the crate is at 240 + 25 = 265, between this point and the 264.9 below.
    EXPECT_FALSE(world.Touch({265.1f, 300})) << "beside it, though within the reach of the search";
    EXPECT_TRUE(owner.Take().empty());
    EXPECT_TRUE(world.Touch({264.9f, 300}));
    EXPECT_EQ(world.m_pTouchBody, crate);
    EXPECT_EQ(owner.Take(), MotionReports({{BOXMESSAGE_TOUCH, 0, IdOf(crate), IdOf(crate)}}));
}

TEST_F(PhysicsTouch, ADraggedBodyFollowsTheFingerAndThenFalls) {
    b2Body* const crate = Crate({240, 300});
    // A second body, so that the crate is not the last one before it is touched.
    Ball({100, 300});
    ASSERT_TRUE(world.TouchDown({250, 310}, true));
    EXPECT_EQ(world.FindBoxs(crate, nullptr), 1) << "drawn last";
    EXPECT_TRUE(world.TouchMove({280, 310}));
    Steps(10);
    // The finger took hold 10 right of and below the centre and keeps that distance: (280, 310)
    // gives (270, 300).
    EXPECT_TRUE(PointNear(PosOf(crate), {270, 300}, 1e-3f));
    EXPECT_FALSE(crate->IsEnabled());
    EXPECT_TRUE(world.TouchUp({280, 210}));
    // The release moves the body once more before letting go, to (280, 210) less the same 10.
    EXPECT_TRUE(PointNear(PosOf(crate), {270, 200}, 1e-3f));
    EXPECT_EQ(world.m_nTouchState, unsigned{BOXTOUCH_DOWN | BOXTOUCH_UP});
    Steps(10);
    EXPECT_GT(PosOf(crate).y, 201);
    EXPECT_FALSE(world.TouchMove({0, 0}));
}

TEST_F(PhysicsTouch, WithoutDraggingTheBodyStays) {
    b2Body* const crate = Crate({240, 300});
    EXPECT_TRUE(world.TouchDown({240, 300}, false));
    EXPECT_FALSE(world.TouchMove({300, 300}));
    EXPECT_TRUE(world.TouchUp({250, 300})) << "it lies there";
    EXPECT_EQ(world.m_nTouchState, unsigned{BOXTOUCH_UP});
    EXPECT_TRUE(crate->IsEnabled());
    EXPECT_FALSE(world.TouchUp({50, 50}));
    EXPECT_EQ(world.m_nTouchState, 0u);
}

TEST_F(PhysicsTouch, AnotherTouchLetsGoOfTheBody) {
    b2Body* const first = Crate({100, 300});
    b2Body* const second = Crate({300, 300});
    world.TouchDown({100, 300}, true);
    // No release comes before this second press, so it has to put the first crate back into the
    // simulation.
    EXPECT_TRUE(world.TouchDown({300, 300}, true));
    EXPECT_TRUE(first->IsEnabled());
    EXPECT_FALSE(world.TouchDown({50, 50}, true));
    EXPECT_TRUE(second->IsEnabled());
    EXPECT_TRUE(second->IsAwake());
}

TEST_F(PhysicsTouch, ARemovedBodyIsNoLongerHeld) {
    b2Body* body = Crate({240, 300});
    world.TouchDown({240, 300}, true);
    world.RemoveBoxs(body);
    EXPECT_FALSE(world.TouchMove({250, 300}));
    EXPECT_FALSE(world.TouchUp({250, 300}));

    // In the answer to the touch itself.
    owner.onReport = [&](MotionReport const& report) { world.RemoveIDBoxs(report.low); };
    Crate({240, 300});
    // The touch still counts as a hit, but nothing is left to hold, hence the state 0.
    EXPECT_TRUE(world.TouchDown({240, 300}, true));
    EXPECT_EQ(world.m_nTouchState, 0u);
    EXPECT_FALSE(world.TouchMove({250, 300}));
    Crate({240, 300});
    EXPECT_TRUE(world.TouchUp({240, 300}));
    Crate({240, 300});
    EXPECT_TRUE(world.TouchJoinDown({240, 300}));
    EXPECT_FALSE(world.TouchJoinMove({250, 300}));
    EXPECT_TRUE(world.IsEmpty());
}

TEST_F(PhysicsTouch, APulledBodyStaysInTheSimulation) {
    b2Body* const crate = Crate({240, 575});
    // Lets the crate settle on the floor first, so that the pull has to set a resting body in
    // motion.
    Steps(60);
    ASSERT_TRUE(world.TouchJoinDown({240, 575}));
    // Nothing lies at (0, 0); the answer comes from the joint that exists, and no second one is
    // made.
    EXPECT_TRUE(world.TouchJoinDown({0, 0})) << "it is held already";
    EXPECT_EQ(world.m_pWorld->GetJointCount(), 1);
    EXPECT_TRUE(world.TouchJoinMove({240, 300}));
    Steps(120);
    EXPECT_TRUE(PointNear(PosOf(crate), {240, 300}, 5));
    EXPECT_TRUE(world.TouchJoinUp({240, 300}));
    EXPECT_FALSE(world.TouchJoinUp({240, 300}));
    Steps(60);
    EXPECT_GT(PosOf(crate).y, 400);
}

TEST_F(PhysicsTouch, APulledBodyIsLetGoInTheAnswerToAContact) {
    Crate({240, 570});
    ASSERT_TRUE(world.TouchJoinDown({240, 570}));
    // The target lies below the lowest place the crate can reach, 575, so the pull presses it onto
    // the floor and causes the contact.
    world.TouchJoinMove({240, 590});
    owner.onReport = [&](MotionReport const&) { world.ClearTouch(); };
    Steps(30);
    // Box2D destroys no joint during a step, so it has to go afterwards.
    EXPECT_EQ(world.m_pWorld->GetJointCount(), 0);
    EXPECT_FALSE(world.m_pMouseJoint);
}
