/*
 * Plays the fly game in steps of a thirtieth of a second and checks its layout, waves, bosses,
 * coins, items, events, fingers, views and record. The fixture seeds both random generators and
 * creates a process that waits for Start; another Start begins a new play. Waves come by
 * themselves as OnUpdate passes the time, while Put sets resting targets by hand. What happens
 * after a contact is read from the lists and counters of the process.
 */
#include "Games/Motion/Fly/FlyProcess.h"

#include <gmock/gmock.h>

#include "Games/Motion/Fly/DropProcess.h"
#include "Library/Base/ToRandom.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr double kStep = 1.0 / 30;
constexpr CFRect kLandscape(0, 0, 800, 480);
constexpr CFRect kPortrait(0, 0, 480, 800);

struct Fly : CFlyProcess {
    explicit Fly(int direction = LRTB_RIGHT, int scoreType = 0) {
        srand48(1);
        ToRandom::SRand(1);
        // The field lies along the flight, so a horizontal direction gets the landscape area.
        CreateFly(scoreType, 0, direction & LRTB_HORIZONTAL ? kLandscape : kPortrait, {30, 30}, 5, direction);
    }

    void Start() { PlayDelay(0); }
    void Run(double seconds) {
        // A thirtieth isn't exact in binary. Stopping half a step early keeps rounding from adding
        // a step, so 1 second is 30 steps.
        for (double time = 0; time < seconds - kStep / 2; time += kStep) OnUpdate(kStep, kStep, nullptr);
    }
    bool RunUntil(auto done, double seconds) {
        // The condition is asked before each step, so nothing moves when it holds already. It is
        // asked again at the end, which makes the result false just when the time ran out.
        for (double time = 0; !done() && time < seconds; time += kStep) OnUpdate(kStep, kStep, nullptr);
        return done();
    }

    /// Puts an object, which doesn't move, into the area.
    CFMotionObject& Put(CTMotionMgr<CFMotionObject>& manager, int type, CFPoint pos, float alive) {
        CFMotionObject* object = nullptr;
        manager.AddUMotionMgr(&object);
        manager.AddMotionMgr(object, type, pos, CFPoint(), 2, 0, 0);
        // A velocity of zero isn't enough for an object at rest. Both accelerations are cleared
        // after it has been added, and its strength is set last.
        object->m_ptExtraAcc = object->m_ptAcc = {};
        object->SetAlive(alive);
        return *object;
    }
    CFMotionObject& Put(int type, CFPoint pos, float alive) { return Put(*this, type, pos, alive); }
    int CoinsOf(int type) const {
        return static_cast<int>(
            std::ranges::count_if(m_cCoins, [=](auto const& entry) { return entry.second->Type() == type; }));
    }
};

TEST(FlyProcess, IsLaidOutForEachDirection) {
    struct Case {
        int direction;
        CFRect limit;
        CFPoint mover, bulletAt, object, bullet, back, coin;
    };
    // The rows mirror each other. The player rests in the middle of its limit: (30 + 222) / 2 =
    // 126 for a flight to the right, and 800 - 126 = 674 for one to the left. Objects and
    // background move against the flight, bullets and the coins' base velocity along it.
    for (Case const& c : {
             Case{
                 LRTB_RIGHT, {30, 0, 222, 480}, {126, 240}, {194.75, 248.75}, {-240, 0}, {330, 0}, {-180, 0}, {200, 0}},
             Case{
                 LRTB_LEFT, {578, 0, 770, 480}, {674, 240}, {605.25, 248.75}, {240, 0}, {-330, 0}, {180, 0}, {-200, 0}},
             Case{LRTB_BOTTOM, {0, 30, 480, 222}, {240, 126}, {240, 194.75}, {0, -240}, {0, 330}, {0, -180}, {0, 200}},
             Case{LRTB_TOP, {0, 578, 480, 770}, {240, 674}, {240, 605.25}, {0, 240}, {0, -330}, {0, 180}, {0, -200}},
         }) {
        SCOPED_TRACE(c.direction);
        Fly fly(c.direction);
        EXPECT_EQ(fly.m_rtMoverLimit, c.limit);
        EXPECT_EQ(fly.m_cMover.Pos(), c.mover);
        EXPECT_EQ(fly.m_cVelocity.Velocity(), c.object);
        EXPECT_EQ(fly.m_cBullets.m_cVelocity.Velocity(), c.bullet);
        EXPECT_EQ(fly.m_cCoins.m_cVelocity.Velocity(), c.coin);
        EXPECT_EQ(fly.m_cBack[0].second->m_ptVelocity, c.back);

        fly.AddBullet(kStep);
        EXPECT_EQ(fly.m_cBullets[0].second->Pos(), c.bulletAt);
        fly.AddBullet(kStep);
        EXPECT_EQ(fly.GetObjectViewBulletTotal(), 1) << "the first one is still too near";
    }
}

TEST(FlyProcess, FliesOnInEachDirection) {
    for (int const direction : {LRTB_RIGHT, LRTB_LEFT, LRTB_BOTTOM, LRTB_TOP}) {
        Fly fly(direction);
        fly.Start();
        // The first wave is due after about three seconds, so at 2.9 the field is still empty and
        // the next 0.3 seconds must bring it.
        fly.Run(2.9);
        EXPECT_EQ(fly.GetObjectViewObjectTotal(), 0);
        // 180 units a second over a tile of 800.
        EXPECT_NEAR(fly.m_fDistance, 2.9 * 180 / 800 * 100, 2) << direction;
        EXPECT_TRUE(fly.RunUntil([&] { return fly.m_nWaveCount == 1; }, 0.3)) << direction;
        int const size = fly.GetObjectViewObjectTotal();
        EXPECT_GE(size, 3);
        fly.Run(0.3);
        EXPECT_EQ(fly.GetObjectViewObjectTotal(), size) << "none has left at the side where it came from";
        EXPECT_TRUE(fly.RunUntil([&] { return fly.m_nWaveCount == 2; }, 4)) << direction;
        EXPECT_TRUE(fly.RunUntil([&] { return fly.m_nTileCount == 3; }, 20)) << direction;
        // One of the two parts is zero in each direction, so their sum serves both axes. Three
        // tiles add 3 * 2 % to the first speed, 180 * 1.06 = 190.8; the gain isn't compounded.
        EXPECT_FLOAT_EQ(std::abs(fly.m_cBack[0].second->m_ptVelocity.x + fly.m_cBack[0].second->m_ptVelocity.y),
                        180 * 1.06f)
            << "each tile makes it 2 % faster";
    }
}

TEST(FlyProcess, EveryFifthWaveBringsABossWhoSlowsTheScrolling) {
    Fly fly;
    fly.Start();
    ASSERT_TRUE(fly.RunUntil([&] { return fly.GetObjectViewBossTotal() == 1; }, 40));
    EXPECT_EQ(fly.m_nWaveCount, 5);
    auto& boss = static_cast<CFMotionObject&>(*fly.m_cBosses[0].second);
    EXPECT_EQ(boss.Type(), 1);
    EXPECT_EQ(boss.m_fFullAlive, 320);
    fly.m_cMover.SetBulletLevel(0);
    fly.Run(4.2);
    EXPECT_EQ(fly.m_nWaveCount, 5) << "the next wave waits until the boss is in";
    EXPECT_NEAR(boss.Pos().x, 670, 25);
    // While the boss is there, the background runs at half of 180.
    EXPECT_NEAR(std::abs(fly.m_cBack[0].second->m_ptVelocity.x), 90, 1);

    ASSERT_TRUE(fly.RunUntil([&] { return fly.m_nWaveCount == 6; }, 4));
    for (auto const& [id, object] : fly) EXPECT_LE(object->Pos().x, boss.Area().left + 205) << "it comes from the boss";

    // With a strength of 1 left, the next bullet that hits ends the boss.
    boss.SetAlive(1);
    ASSERT_TRUE(fly.RunUntil([&] { return fly.GetObjectViewBossTotal() == 0; }, 6));
    // The time lets the boss disappear and the scrolling recover. The speed is then compared
    // through MakeRate, because tiles that have passed meanwhile make it faster than 180.
    fly.Run(2.5);
    EXPECT_FALSE(fly.IsBoss());
    EXPECT_NEAR(std::abs(fly.m_cBack[0].second->m_ptVelocity.x), 180 * fly.MakeRate(), 8);
}

TEST(FlyProcess, WavesFollowTheirTables) {
    Fly fly;
    // The tables are drawn from at random, so each check is repeated; the fixed seeds keep the
    // outcome the same from run to run.
    for (int i = 0; i < 100; ++i) {
        CTVector<int> types;
        fly.GetObjectType(2, types, 0);
        EXPECT_EQ(types.TotalVector(), 5);
        EXPECT_THAT(types, testing::Each(testing::AnyOf(3, 4)));

        CTVector<int> coins;
        fly.GetObjectCoinType(0, coins);
        EXPECT_THAT(coins, testing::AnyOf(testing::ElementsAre(0, 1, 1), testing::ElementsAre(1, 1, 1)));
    }

    // Pattern -1 gives three entries like pattern 0, and 3 gives five like pattern 2, so an index
    // outside the table is drawn to its nearer end.
    for (auto const& [pattern, size] : {std::pair{-1, 3}, {3, 5}}) {
        CTVector<int> types, coins;
        fly.GetObjectType(pattern, types, 0);
        fly.GetObjectCoinType(pattern, coins);
        EXPECT_EQ(types.TotalVector(), size) << "of the nearest pattern that there is";
        EXPECT_EQ(coins.TotalVector(), size);
    }

    fly.m_nTileCount = 7;
    fly.m_nStageCount = 2;
    // The speed item is made active so that the loop can show that waves don't offer another one
    // meanwhile.
    fly.m_cMover.SetFMotionMove(CFMotionMove::kSpeedFlag, 1000);
    int specials = 0;
    for (int i = 0; i < 1000; ++i) {
        CTVector<int> types;
        fly.GetObjectType(0, types, 0);
        auto const special = std::ranges::count_if(types, [](int type) { return type < 3; });
        EXPECT_LE(special, 1);
        specials += static_cast<int>(special);

        // The vector is emptied first, or the types drawn before would be judged along with the
        // boss's own.
        types.DelVector();
        fly.GetObjectType(0, types, 2);
        EXPECT_THAT(types, testing::Each(testing::AllOf(testing::Ge(6), testing::Le(10)))) << "the second boss's own";

        CTVector<int> coins;
        fly.GetObjectCoinType(0, coins);
        EXPECT_THAT(coins, testing::Not(testing::Contains(FLYCOIN_SPEED)));
        EXPECT_EQ(std::ranges::count(coins, 1), 2);
    }
    // The allowed 60 is almost four times the standard deviation, sqrt(1000 * 0.488 * 0.512), or
    // about 16.
    EXPECT_NEAR(specials, 488, 60);  // 1 - 0.8^3 of the waves.
    EXPECT_EQ(fly.GetObjectAlive(4), 17);
    EXPECT_EQ(Fly(LRTB_TOP, FLYSCORE_LEVEL).GetObjectAlive(3), 15);
    EXPECT_EQ(Fly(LRTB_TOP, FLYSCORE_LEVEL).GetObjectAlive(11), 300);
}

TEST(FlyProcess, ShotObjectsLeaveTheirCoins) {
    Fly fly;
    fly.Start();
    // Bullets leave the resting player at y 248.75, so an object at 249 is hit without any
    // steering.
    fly.Put(3, {400, 249}, 12).m_nCoinType = FLYCOIN_TWENTY;
    ASSERT_TRUE(fly.RunUntil([&] { return fly.m_nObjectsDestroyed == 1; }, 2));
    EXPECT_EQ(fly.m_nWavesCleared, 1);
    // The coin isn't there at the moment of the hit. It appears while the object goes, which the
    // next 0.6 seconds cover.
    EXPECT_EQ(fly.GetObjectViewCoinTotal(), 0);
    fly.Run(0.6);
    EXPECT_EQ(fly.GetObjectViewObjectTotal(), 0);
    EXPECT_EQ(fly.CoinsOf(FLYCOIN_TWENTY), 1);
    ASSERT_TRUE(fly.RunUntil([&] { return fly.m_nScore != 0; }, 8)) << "it drifts towards the player";
    EXPECT_EQ(fly.m_nScore, 200);
    // The coin stays for a moment after it was taken. The score is read again once it is gone, to
    // show that it was paid once.
    fly.Run(0.2);
    EXPECT_EQ(fly.CoinsOf(FLYCOIN_TWENTY), 0);
    EXPECT_EQ(fly.m_nScore, 200);
}

TEST(FlyProcess, ACrashCostsThePlayerWhatTheObjectHadLeft) {
    Fly fly;
    fly.Start();
    fly.Put(3, fly.m_cMover.Pos(), 7).m_nCoinType = FLYCOIN_COIN;
    fly.Run(kStep);
    // Each unit of strength costs 10, so 7 cost 70. The object stays in contact while it
    // disappears, and the later check shows that this costs nothing more.
    EXPECT_EQ(fly.m_nMiss, 70);
    EXPECT_EQ(fly.m_nObjectsDestroyed, 0);
    fly.Run(0.7);
    EXPECT_EQ(fly.m_nMiss, 70);
    // The coin may have been collected by now or still be drifting, so its worth of 10 is looked
    // for in both places.
    EXPECT_EQ(fly.m_nScore + 10 * fly.CoinsOf(FLYCOIN_COIN), 10);

    fly.Put(fly.m_cEvents, 1, fly.m_cMover.Pos(), 5);
    fly.Run(kStep);
    // An event costs a fixed 100 on top of the 70; by its strength of 5 it would be 50.
    EXPECT_EQ(fly.m_nMiss, 170);
}

TEST(FlyProcess, BombsTakeTheirNeighboursAlongAndJewelsBurst) {
    Fly fly;
    fly.Start();
    fly.Put(1, {500, 100}, 1).DecAlive(1, 0.1, 0.01);
    fly.Put(1, {700, 100}, 1000);  // Beyond 160 units only with its middle.
    fly.Put(3, {790, 300}, 1000);  // Only the second bomb reaches it.
    fly.Put(3, {300, 400}, 1000);
    fly.Run(0.6);
    // The first bomb sets off the second, and that one takes the object at (790, 300). The object
    // at (300, 400) remains: it is about 360 units from the first bomb and 500 from the second.
    // The strengths of 1000 rule out that bullets did it.
    EXPECT_EQ(fly.GetObjectViewObjectTotal(), 1);

    fly.Put(2, {500, 100}, 1).DecAlive(1, 0.1, 0.01);
    // Coins may be left from the bombs, so the five of the jewel are counted as a difference.
    int const before = fly.CoinsOf(FLYCOIN_TEN);
    fly.Run(0.2);
    EXPECT_EQ(fly.CoinsOf(FLYCOIN_TEN) - before, 5);
}

TEST(FlyProcess, CoinsAreThrownInXAndYWhateverTheDirection) {
    // 200 units a second along the flight, and 7 to 12 across it.
    for (int const direction : {LRTB_RIGHT, LRTB_LEFT, LRTB_BOTTOM, LRTB_TOP}) {
        SCOPED_TRACE(direction);
        Fly fly(direction);
        int const coin = fly.AddCoin({240, 240}, FLYCOIN_COIN, {60, 30});
        CFPoint const velocity = fly.m_cCoins[coin].second->m_ptVelocity;
        bool const isLevel = direction & LRTB_HORIZONTAL;
        // The push of (60, 30) is added along the flight and reduced across it. On a level flight
        // this gives 200 + 60 = 260 and 30 - 9.5 = 20.5, on a vertical one 200 + 30 = 230 and 60 -
        // 9.5 = 50.5. The spread of 2.5 comes from the 7 to 12, and along the flight there is
        // none.
        EXPECT_NEAR(std::abs(velocity.x), isLevel ? 260 : 50.5, isLevel ? 0 : 2.5);
        EXPECT_NEAR(std::abs(velocity.y), isLevel ? 20.5 : 230, isLevel ? 2.5 : 0);
    }
}

TEST(FlyProcess, ItemsWorkUntilADistance) {
    Fly fly;
    fly.Start();
    // MakeCoin applies the effect of a coin directly, without one that has to be caught.
    fly.MakeCoin(FLYCOIN_DOUBLE, 1);
    fly.Run(kStep);
    EXPECT_EQ(fly.GetObjectViewBulletTotal(), 2);

    fly.Put(fly.m_cEvents, 1, {600, 100}, 5);
    fly.MakeCoin(FLYCOIN_SPEED, 1);
    EXPECT_EQ(fly.GetObjectViewBulletTotal() + fly.GetObjectViewEventTotal(), 0);
    // The ID is kept and not the reference, since the object is expected to be removed during the
    // run.
    unsigned const neighbour = fly.Put(3, fly.m_cMover.Pos() + CFPoint(180, 0), 1000).GetBaseID();
    float const start = fly.m_fDistance;
    fly.Run(1);
    EXPECT_EQ(fly.GetObjectViewBulletTotal(), 0);
    EXPECT_EQ(fly.FindBeginVector(neighbour), -1) << "nothing near the player stays";
    // The distance counts hundredths of a tile of 800 units, so 180 units a second are 180 / 8 =
    // 22.5. The item makes it four times as fast, 90 in this second, and ends after 250.
    EXPECT_NEAR(fly.m_fDistance - start, 4 * 180 / 8, 6);
    ASSERT_TRUE(fly.RunUntil([&] { return !fly.m_cMover.IsSpeed(); }, 10));
    EXPECT_NEAR(fly.m_fDistance - start, 250, 6);

    fly.MakeCoin(FLYCOIN_MAGNET, 1);
    int const score = fly.m_nScore;
    int const coin = fly.AddCoin(fly.m_cMover.Pos() + CFPoint(0, 10), FLYCOIN_TEN, {});
    // This coin is set to fade before the player can take it, so the 200 must come from the other
    // one alone.
    static_cast<CFMotionBullet&>(*fly.m_cCoins[coin].second).DelTimer(0.1);
    fly.AddCoin(fly.m_cMover.Pos() + CFPoint(0, 10), FLYCOIN_TWENTY, {});
    fly.Run(0.3);
    EXPECT_EQ(fly.m_nScore, score + 200) << "a coin that is fading already is not paid again";
}

TEST(FlyProcess, EventsComeAlongTheLineOnWhichThePlayerWas) {
    struct Case {
        float player;
        float second;
    };
    // A fifth of 480 is 96, so the middle of the third band lies at 240.
    for (Case const& c : {Case{250, 336}, {230, 144}, {240, 240}, {478, 478}}) {
        Fly fly;
        fly.Start();
        fly.m_nStageCount = 1;
        fly.m_cMover.SetPos({126, c.player});
        // The number of lines is random, so events are set again, each time with an empty list,
        // until there are more than one.
        do {
            fly.m_cEventLines.DelVector();
            fly.SetEvent();
        } while (fly.GetEventGuideLineTotal() == 1);
        EXPECT_EQ(fly.m_cEventLines[0].top, c.player == 478 ? 432 : 240);
        EXPECT_EQ(fly.m_cEventLines[1].top, c.second);
    }

    for (auto const& [crossing, next] : {std::pair{20.0, 22.0}, {10.0, 20.0}, {6.0, 15.0}, {4.0, 10.0}}) {
        Fly fly;
        fly.Start();
        fly.SetAppear(crossing);
        fly.SetEvent();
        EXPECT_EQ(fly.m_cEvents.m_tAppear.EndProcess(), next);
        ASSERT_EQ(fly.GetEventGuideLineTotal(), 1);
        // The rectangle holds the two ends of a line: from x 837, outside the field, to 0 at the
        // player's height.
        EXPECT_EQ(fly.m_cEventLines[0], CFRect(837, 240, 0, 240));
        // The player moves 100 down after the line was laid, and the event comes near 240 + 100 =
        // 340, so its place isn't fixed by SetEvent.
        fly.m_cMover.SetMove({0, 100}, false, fly.m_rtMoverLimit);
        fly.Run(2.1);
        ASSERT_EQ(fly.GetObjectViewEventTotal(), 1);
        EXPECT_NEAR(fly.m_cEvents[0].second->Pos().y, 340, 10);
        EXPECT_EQ(fly.GetEventGuideLineTotal(), 0);
    }
}

TEST(FlyProcess, ANewPlayBeginsWithoutTheLastOnes) {
    Fly fly;
    fly.Start();
    fly.Run(30);
    // The first play is left with something of each kind: running items, an event line, a miss and
    // a finger that is still down.
    for (int const coin : {FLYCOIN_DOUBLE, FLYCOIN_SPEED, FLYCOIN_MAGNET}) fly.MakeCoin(coin, 1);
    fly.SetEvent();
    fly.AddMiss(10);
    fly.TouchDown(7, {1, 1}, 0, 0);

    fly.Start();
    EXPECT_EQ(fly.m_fDistance, 0);
    EXPECT_EQ(fly.m_nWaveCount + fly.m_nTileCount + fly.m_nStageCount + fly.m_nScore + fly.m_nMiss, 0);
    fly.Run(kStep);
    // Items last until a distance, and the distance is back at 0, so an item that was carried over
    // would last longer than before instead of ending.
    EXPECT_FALSE(fly.m_cMover.IsDouble() || fly.m_cMover.IsSpeed() || fly.m_cMover.IsMagnet());
    EXPECT_FALSE(fly.IsBoss());
    EXPECT_EQ(fly.GetEventGuideLineTotal(), 0);
    EXPECT_EQ(fly.GetObjectViewObjectTotal() + fly.GetObjectViewBossTotal() + fly.GetObjectViewCoinTotal(), 0);
    EXPECT_FLOAT_EQ(fly.m_cBack[0].second->m_ptVelocity.x, -180);
    fly.TouchDown(8, {1, 1}, 0, 0);
    EXPECT_EQ(fly.TouchMove(8, {2, 1}, 0, 0), TOUCHRESULT_MOVE) << "a finger that never left shuts nobody out";
}

TEST(FlyProcess, ThePlayerFollowsOneFinger) {
    Fly fly;
    fly.Start();
    CFPoint const start = fly.m_cMover.Pos();
    fly.TouchDown(1, {700, 400}, 0, 0);
    fly.TouchDown(2, {100, 100}, 0, 0);
    // Touching down doesn't move the player, wherever it happens. The moves of the first finger
    // are added as differences, here (10, -20), and a second finger gets 0.
    EXPECT_EQ(fly.m_cMover.Pos(), start);
    EXPECT_EQ(fly.TouchMove(1, {710, 380}, 0, 0), TOUCHRESULT_MOVE);
    EXPECT_EQ(fly.m_cMover.Pos(), start + CFPoint(10, -20));
    EXPECT_EQ(fly.TouchMove(2, {0, 0}, 0, 0), 0);
    EXPECT_EQ(fly.TouchUp(2, {0, 0}, 0, 0), 0);
    EXPECT_EQ(fly.TouchMove(1, {0, 380}, 0, 0), TOUCHRESULT_MOVE);
    // The finger goes 710 units to the left, but the player stops at the edge of its limit.
    EXPECT_EQ(fly.m_cMover.Area().left, 30);
    EXPECT_EQ(fly.TouchUp(1, {0, 380}, 0, 0), TOUCHRESULT_UP);
    EXPECT_EQ(fly.TouchMove(1, {50, 380}, 0, 0), 0);
}

TEST(FlyProcess, PublishesTenGroups) {
    Fly fly(LRTB_LEFT);
    CObjectViewMgrs groups;
    EXPECT_EQ(fly.MakeObjectViewMgrs(nullptr, true), 0);
    EXPECT_EQ(fly.MakeObjectViewMgrs(&groups, true), FLYGROUP_COUNT);
    for (int group = 0; group < FLYGROUP_COUNT; ++group) {
        // This relies on the order of the groups, with the backgrounds first. Before Start, the
        // player's group is the only other one with a view.
        bool const isBack = group <= FLYGROUP_BACKFRONT;
        int const views = groups[group].second->TotalObjectViewMgr();
        EXPECT_TRUE(isBack || views == (group == FLYGROUP_MOVER)) << group;
        EXPECT_EQ(groups[group].second->GetReserved(), isBack ? 2 : 3) << group;
    }
    EXPECT_GE(groups[FLYGROUP_BACK].second->TotalObjectViewMgr(), 2);

    fly.Put(4, {400, 240}, 8).DecAlive(2, 1, 1);
    fly.m_cEventLines.AddVector(CFRect(10, 20, 30, 20));
    // With false, the groups made above are filled again with the current state.
    fly.MakeObjectViewMgrs(&groups, false);
    tagObjectView const& object = (*groups[FLYGROUP_OBJECTS].second)[0].second;
    EXPECT_EQ(object.Type(), 4);
    EXPECT_EQ(object.m_nFlip, VIEWFLIP_X);
    // The object had 8 and lost 2, so the view carries the current 6 and the full 8.
    EXPECT_EQ(object.GetUserFloat(0), 6);
    EXPECT_EQ(object.GetUserFloat(1), 8);
    EXPECT_EQ((*groups[FLYGROUP_EVENTLINES].second)[0].second.m_ptPos, CFPoint(10, 20));
    EXPECT_EQ(Fly(LRTB_TOP).Flip(), VIEWFLIP_Y);
    EXPECT_EQ(Fly(LRTB_BOTTOM).Flip(), 0);
}

TEST(FlyProcess, KeepsTheDistanceInItsRecord) {
    Fly fly;
    fly.m_fDistance = 12.5f;
    fly.m_nWavesCleared = 3;
    fly.m_nObjectsDestroyed = 40;
    CRecord::RecordLines lines;
    int const count = fly.StringFromRecord(&lines);
    ASSERT_EQ(count, lines.TotalVector());
    // These three lines must stay the last ones, because the changes below count from the end.
    EXPECT_THAT(std::vector<std::string>(lines.end() - 3, lines.end()),
                testing::ElementsAre("BM=12.500", "OC=3", "OT=40"));

    Fly read;
    read.StringToRecord(&lines);
    EXPECT_EQ(read.m_fDistance, 12.5f);
    EXPECT_EQ(read.m_nWavesCleared, 3);
    EXPECT_EQ(read.m_nObjectsDestroyed, 40);

    CRecord::RecordLines swapped = lines;
    // Lines are matched by their place as well as their name, so two swapped lines are both read
    // as 0 and don't keep the 3 and 40 from before.
    std::swap(swapped[count - 1], swapped[count - 2]);
    read.StringToRecord(&swapped);
    EXPECT_EQ(read.m_nWavesCleared + read.m_nObjectsDestroyed, 0) << "each has its own line";
    lines.DelVector(count - 3, count - 1);
    read.StringToRecord(&lines);
    EXPECT_EQ(read.m_fDistance, 12.5f) << "a missing line changes nothing";
}

TEST(DropProcess, PlaysLikeAFlyGameFromBelow) {
    auto const play = [](auto& process) {
        process.PlayDelay(0);
        std::vector<float> course;
        // A minute is played, and distance, score and the height of each object are noted at each
        // step, so the first deviation makes the courses differ.
        for (int i = 0; i < 60 * 30; ++i) {
            process.OnUpdate(kStep, kStep, nullptr);
            course.push_back(process.m_fDistance);
            course.push_back(static_cast<float>(process.m_nScore));
            for (auto const& [id, object] : process) course.push_back(object->Pos().y);
        }
        return course;
    };
    Fly fly(LRTB_BOTTOM);
    auto const expected = play(fly);
    // Both games draw from the same global generators. The first one has to be played to its end
    // before they are seeded again with the fixture's values.
    srand48(1);
    ToRandom::SRand(1);
    CDropProcess drop;
    drop.CreateDrop(0, 0, kPortrait, {30, 30}, 5, LRTB_BOTTOM);
    EXPECT_EQ(play(drop), expected);
    // Two plays in which nothing happened would also be equal, so at least one object must have
    // been shot.
    EXPECT_GT(drop.m_nObjectsDestroyed, 0);
}

}  // namespace
