/*
 * Tests the moving parts of the fly game one by one, without a process around them: objects that
 * lose strength, bullets that fade with distance, the player's items and the items that travel.
 * Each test sets the state itself and passes the time or the distance by hand. Removal is a matter
 * of timers here: a part that is used up is marked for deletion and keeps a timer for its last
 * moment.
 */
#include "Games/Motion/Fly/FlyMotion.h"

#include <gtest/gtest.h>

#include "Library/Motion/Shapes/TMotionMgr.h"

namespace {

TEST(FlyMotion, AHitTakesStrengthAndAHeavyOneStartsTheTimer) {
    struct Case {
        float alive, damage, left;
        bool hitTimer;
    };
    // The strength left decides the rest: 9 - 1 leaves 8 and starts the short timer, 8.5 - 1
    // leaves 7.5 and doesn't, and 5 - 50 stops at 0. At 0 the longer time of 0.5 is set instead.
    for (Case const c : {Case{30, 5, 25, false},
                         {18, 10, 8, true},
                         {9, 1, 8, true},
                         {8.5f, 1, 7.5f, false},
                         {5, 5, 0, false},
                         {5, 50, 0, false}}) {
        SCOPED_TRACE(testing::Message() << c.alive << " - " << c.damage);
        CFMotionObject object;
        object.SetAlive(c.alive);
        // SetAlive sets the full strength along with the current one, so the rate begins at 1.
        EXPECT_EQ(object.RateAlive(), 1);
        object.DecAlive(c.damage, 0.5, 0.01);
        EXPECT_EQ(object.m_fAlive, c.left);
        EXPECT_EQ(object.IsDelete(), c.left == 0);
        EXPECT_EQ(object.m_tTimer.m_dTimer, c.left == 0 ? 0.5 : c.hitTimer ? 0.01 : 0);

        // The timer is cleared first, so a further hit that still had an effect would be seen
        // starting it again.
        object.m_tTimer.SetTimer(0);
        if (c.left == 0) object.DecAlive(1, 0.5, 0.01);
        EXPECT_FALSE(object.m_tTimer.IsTimer()) << "a dead object takes no more hits";
    }
}

TEST(FlyMotion, ABrokenObjectStandsForTenSeconds) {
    CFMotionObject object;
    object.SetPace(CFPoint(10, 0), 0, CFPoint());
    object.SetBreak();
    object.SetNoContact(true);
    // 99 steps make 9.9 seconds, in which the object keeps its place in spite of its pace. Two
    // more steps follow instead of one, because sums of 0.1 aren't exact and the hundredth could
    // fall just short of ten.
    for (int i = 0; i < 99; ++i) object.UpdateMotion(0.1);
    EXPECT_TRUE(object.IsNoCheck());
    EXPECT_EQ(object.Pos(), CFPoint());
    for (int i = 0; i < 2; ++i) object.UpdateMotion(0.1);
    EXPECT_FALSE(object.IsNoCheck());
    EXPECT_FALSE(object.IsNoContact());
    object.UpdateMotion(0.1);
    EXPECT_GT(object.Pos().x, 0);
}

TEST(FlyMotion, AWobbleGoesAroundThePlaceAndNeverAway) {
    CFMotionObject object;
    object.Area(CFPoint(100, 100), CFPoint(20, 20), LRTB_CENTER);
    // For a flight to the right the wobble runs across it, in y, so x must stay exactly 100 while
    // y swings by about 8 to each side.
    object.MakeFactorChar(LRTB_RIGHT);
    float least = 100;
    float most = 100;
    for (int i = 0; i < 1000; ++i) {
        object.PrevUpdate(0.05);
        EXPECT_EQ(object.Pos().x, 100);
        least = std::min(least, object.Pos().y);
        most = std::max(most, object.Pos().y);
    }
    EXPECT_NEAR(least, 92, 1);
    EXPECT_NEAR(most, 108, 1);
}

TEST(FlyMotion, ABulletFadesUntilItsRange) {
    CFMotionBullet bullet;
    bullet.SetAlive(8);
    bullet.SetPos(CFPoint(25, 0));
    EXPECT_EQ(bullet.GetAlive(), 8);
    bullet.SetRange(CFPoint(), 100);
    // A quarter of the range is flown, so 8 * (1 - 0.25) = 6 is left. Before a range is set, the
    // strength doesn't depend on the place.
    EXPECT_EQ(bullet.GetAlive(), 6);
    // The end of the range still belongs to it: at 100 the bullet stays, and at 101 it goes.
    bullet.SetPos(CFPoint(100, 0));
    bullet.PrevUpdate(0.1);
    EXPECT_FALSE(bullet.IsDelete());
    bullet.SetPos(CFPoint(101, 0));
    bullet.PrevUpdate(0.1);
    EXPECT_TRUE(bullet.IsDelete());
    EXPECT_EQ(bullet.m_tTimer.m_dTimer, 0.1);
}

TEST(FlyMotion, ItemsLastUntilACount) {
    CFMotionMove mover;
    mover.SetFMotionMove(3, 250);
    EXPECT_TRUE(mover.IsDouble());
    EXPECT_FALSE(mover.IsSpeed());
    // Each item keeps its own end. The new one, until 300, doesn't prolong the first, which ends
    // when the count reaches 250.
    mover.SetFMotionMove(CFMotionMove::kSpeedFlag, 300);
    mover.UpdateFMotionMove(249);
    EXPECT_TRUE(mover.IsDouble());
    mover.UpdateFMotionMove(250);
    EXPECT_FALSE(mover.IsDouble());
    EXPECT_TRUE(mover.IsSpeed());

    mover.DelFMotionMove(CFMotionMove::kSpeedFlag);
    mover.UpdateFMotionMove(260);
    EXPECT_FALSE(mover.IsSpeed()) << "a stopped item stays away, though its end hasn't come";

    mover.SetFMotionMove(8, 500);
    EXPECT_FALSE(mover.IsPower());
    EXPECT_EQ(mover.GetBulletAlive(), 10);
    mover.SetBulletLevel(3);
    // Each level adds 10 to the base of 10, so level 3 gives 10 + 3 * 10 = 40.
    EXPECT_EQ(mover.GetBulletAlive(), 40);
}

TEST(FlyMotion, ATravellingItemTakesItsPlaceAndItsWayToMove) {
    struct Case {
        int items;
        bool front;
        float x;
        bool (CFMotionDistance::*moves)() const;
    };
    // The distance of 10 is taken off the x of 100 for an item in front and added for one behind.
    // Code 1 appears twice because there the side also decides how the item moves. The last column
    // is a pointer to the query that must be true.
    for (Case const& c : {Case{1, true, 90, &CFMotionDistance::IsFront},
                          {1, false, 110, &CFMotionDistance::IsBack},
                          {4, true, 90, &CFMotionDistance::IsRotate},
                          {8, false, 110, &CFMotionDistance::IsFixedPos}}) {
        CFMotionDistance item;
        item.Area(CFPoint(4, 4), LRTB_CENTER);
        item.SetFrontOrBack(c.items, CFPoint(100, 50), CFPoint(10, 0), c.front);
        EXPECT_EQ(item.Area().Center(), CFPoint(c.x, 50)) << c.items;
        EXPECT_TRUE((item.*c.moves)()) << c.items;
    }
}

}  // namespace
