/*
 * Runs the process of the follow game without a window, by calling its update and touch methods
 * directly. Blocks that are whole send objects at the mover, whose bullets freeze or wear down
 * what is near, depending on the score type. The Follow helper sets up a world of 1024 by 768 with
 * a smaller view onto it. A test starts the play with PlayDelay, places what it needs and then
 * lets time pass with Run.
 */
#include "Games/Motion/Follow/FollowProcess.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ObjectView.h"

namespace {

constexpr double kStep = 1.0 / 30;
constexpr int kDragAndFreeze = FOLLOWSCORE_MOUSE | FOLLOWSCORE_FREEZE;

struct Follow : CFollowProcess {
    explicit Follow(int scoreType = kDragAndFreeze) {
        // The fixed seed comes before the set-up, so that this generator gives the same numbers in
        // each test.
        srand48(1);
        CreateFollow(scoreType, 0, {0, 0, 1024, 768}, {50, 50, 430, 750});
    }

    void Run(double seconds) {
        // Half a step is taken off because the sum of many steps is not exact: without it, a
        // rounding error could add one step too many. Run(kStep) makes exactly one.
        for (double time = 0; time < seconds - kStep / 2; time += kStep) OnUpdate(kStep, kStep, nullptr);
    }
    // The index isn't checked, so it must be that of an existing block.
    CFMotionBlock& Block(int index) { return static_cast<CFMotionBlock&>(*m_cBlocks[index].second); }
    /// Puts an object at rest beside the mover.
    CFMotionObject& Put(CFPoint offset) {
        CFMotionObject* object = nullptr;
        AddUMotionMgr(&object);
        AddMotionMgr(object, 0, m_cMover.Pos() + offset, CFPoint(), 2, 0, 0);
        object->SetAlive(10);
        return *object;
    }
};

TEST(FollowProcess, BlocksFreezeBelowThreeTenths) {
    CFMotionBlock block;
    // A block begins with 50, so 15 is left, exactly three tenths, which is not yet below the
    // limit. The next 0.125 goes under it.
    block.DecAlive(35);
    EXPECT_FALSE(block.IsFreeze());
    block.DecAlive(0.125f);
    EXPECT_TRUE(block.IsFreeze());
    // Life stops at zero, however much is taken.
    block.DecAlive(100);
    EXPECT_EQ(block.m_fAlive, 0);

    // The first point comes after 5 s, and every other one after 2.
    double seconds = 0;
    // The limit of 100 s ends the loop even if the block never thaws.
    while (block.IsFreeze() && seconds < 100) {
        EXPECT_EQ(block.Update(0.5), UPDATE_ING);
        seconds += 0.5;
    }
    EXPECT_EQ(block.m_fAlive, 15);
    // From 0 to 15 it takes 5 s for the first point and 14 times 2 s for the others, 33 s in all.
    // The tolerance covers one step of half a second.
    EXPECT_NEAR(seconds, 5 + 14 * 2, 0.6);
}

TEST(FollowProcess, WholeBlocksSendObjectsAtTheMover) {
    Follow follow;
    // The reach is shorter when bullets freeze. The tests below rely on it: they put objects at 60
    // and 80 for the reach of 95, and at 100 for that of 175.
    EXPECT_EQ(follow.m_fRange, 95);
    EXPECT_EQ(Follow(FOLLOWSCORE_MOUSE).m_fRange, 175);
    EXPECT_EQ(follow.m_cMover.Area().Size(), CFPoint(40, 40));

    follow.PlayDelay(0);
    follow.Run(2.9);
    EXPECT_EQ(follow.GetObjectViewObjectTotal(), 0);
    // The first objects are sent at 3 s. One of the eight blocks is frozen just before, so seven
    // objects come.
    follow.Block(2).SetFreeze(true);
    follow.Run(0.2);
    ASSERT_EQ(follow.GetObjectViewObjectTotal(), 7);
    for (auto const& [id, object] : follow) {
        CFPoint const way = (follow.m_cMover.Pos() - object->Pos()).GetNormalize();
        // The product of two unit vectors is the cosine of the angle between them; above 0.99 they
        // differ by about 8 degrees at most.
        EXPECT_GT(object->m_ptVelocity.GetNormalize().DotPoint(way), 0.99f);
        EXPECT_THAT(object->m_ptVelocity.Length(), testing::AllOf(testing::Ge(49.9f), testing::Le(55.1f)));
    }
}

TEST(FollowProcess, TheMoverFreezesOrShootsWhatIsNear) {
    Follow freezing;
    freezing.PlayDelay(0);
    CFMotionObject& object = freezing.Put({60, 0});
    CFMotionObject& farther = freezing.Put({0, 80});
    // Called by hand, this adds a bullet before any time passes, so its target can be checked
    // while the farther object still has none.
    freezing.AddBullet(kStep);
    EXPECT_EQ(object.GetDBaseID(), freezing.m_cBullets[0].first) << "the nearest one is taken";
    EXPECT_EQ(farther.GetDBaseID(), 0u);
    freezing.Run(1.5);
    EXPECT_TRUE(object.IsFreeze() && farther.IsFreeze());
    // Freezing costs an object no life, unlike the shots below.
    EXPECT_EQ(object.m_fAlive, 10);
    EXPECT_EQ(freezing.m_nMiss, 0);

    Follow shooting(FOLLOWSCORE_MOUSE);
    shooting.PlayDelay(0);
    shooting.Put({100, 0});
    shooting.Run(2.5);
    EXPECT_LT(static_cast<CFMotionObject&>(*shooting[0].second).m_fAlive, 10);
}

TEST(FollowProcess, OnlyFreezingLimitsTheBullets) {
    for (bool const freezing : {true, false}) {
        Follow follow(freezing ? kDragAndFreeze : FOLLOWSCORE_MOUSE);
        follow.PlayDelay(0);
        // A distance of 90 is within both reaches. The 60 steps last 2 s, which is less than the 3
        // s before blocks send objects, so only blocks can be targets.
        follow.m_cMover.Area(follow.Block(0).Pos() + CFPoint(90, 0));
        int most = 0;
        for (int i = 0; i < 60; ++i) {
            follow.Run(kStep);
            most = std::max(most, follow.GetObjectViewBulletTotal());
        }
        EXPECT_GT(most, 0) << "without objects it shoots at blocks";
        EXPECT_LE(most, freezing ? 3 : 20);
        EXPECT_LT(follow.Block(0).m_fAlive, 50);
    }
}

TEST(FollowProcess, ObjectsThatReachTheMoverAreMissed) {
    Follow follow;
    follow.PlayDelay(0);
    follow.Put({0, 0});
    follow.Put({5, 5}).SetBreak();
    follow.Run(kStep);
    // One object that arrives counts 100.
    EXPECT_EQ(follow.m_nMiss, 100) << "the frozen one counts nothing";
}

TEST(FollowProcess, EachPlayBeginsWithWholeBlocks) {
    Follow follow;
    follow.PlayDelay(0);
    // All eight blocks are down to 0 and frozen. Their first point would take 5 s, so none can
    // send anything within the 4 s.
    for (int i = 0; i < 8; ++i) follow.Block(i).DecAlive(50);
    follow.Run(4);
    EXPECT_EQ(follow.GetObjectViewObjectTotal(), 0);
    follow.PlayDelay(0);
    follow.Run(4);
    EXPECT_EQ(follow.GetObjectViewObjectTotal(), 8);
}

TEST(FollowProcess, AFingerDragsTheMoverAndTheView) {
    Follow follow;
    follow.PlayDelay(0);
    CFPoint const start = follow.m_cMover.Pos();
    follow.TouchDown({200, 200}, 0, 0);
    EXPECT_EQ(follow.TouchMove({210, 220}, 0.1, 0.1), TOUCHRESULT_MOVE);
    EXPECT_EQ(follow.m_cMover.Pos(), start + CFPoint(10, 20));
    EXPECT_EQ(*follow.m_cView.GetPoint(), follow.m_cMover.Pos());
    // The finger goes far beyond the world, but the mover stops with its left side at 0.
    follow.TouchMove({-2000, 220}, 0.2, 0.2);
    EXPECT_EQ(follow.m_cMover.Area().left, 0);

    tagObjectView record;
    follow.GetObjectView_ObjectMotion(&record);
    EXPECT_EQ(record.m_rcArea.left, 50) << "the view shows the world's left edge at its own";
    EXPECT_EQ(record.m_bVisible, 1);
    follow.GetObjectView_BlockMotion(1, &record);
    EXPECT_EQ(record.m_bVisible, 0) << "the right edge is out of sight";
    EXPECT_EQ(follow.GetObjectView_BlockMotion(99, &record), CFRect());
}

TEST(FollowProcess, ASwipeSendsTheMoverAlong) {
    Follow follow(0x200);
    follow.PlayDelay(0);
    CFPoint const start = follow.m_cMover.Pos();
    follow.TouchDown({200, 200}, 0, 0);
    // Half a millisecond after the touch, this move isn't taken into the trail.
    follow.TouchMove({210, 200}, 0.0005, 0);
    EXPECT_TRUE(follow.m_cTrail.IsEmpty()) << "too short a time";
    for (int i = 1; i <= 6; ++i) follow.TouchMove({210 + 10 * i, 200}, 0.05 * i, 0);
    EXPECT_EQ(follow.m_cTrail.TotalVector(), 5);
    EXPECT_EQ(follow.TouchUp({270, 200}, 0.3, 0), TOUCHRESULT_UP);
    follow.Run(1);
    EXPECT_GT(follow.m_cMover.Pos().x, start.x + 40);
    // The swipe was level, so the mover goes on sideways only.
    EXPECT_EQ(follow.m_cMover.Pos().y, start.y);
    follow.Run(3);
    EXPECT_TRUE(follow.m_cTrail.IsEmpty());
}

}  // namespace
