/*
 * Follows the process through whole plays: starting and stopping, the timer after a solved step,
 * sparks and flashes, the published view groups and the saved record. BlockTable passes touches
 * and time to the process and collects its messages, so a test usually drags or solves, waits, and
 * then counts messages or looks at Views. Waiting matters, because a dropped block first flies to
 * its outline and the step is finished only when the last one has landed. Several tests run over
 * kTypes to hold the tray, belt and line games to the same rules.
 */
#include <random>

#include "Tests/Games/Block/BlockTable.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr int kTypes[] = {BLOCKTYPE_BLOCK, BLOCKTYPE_SCROLL, BLOCKTYPE_LINE};

TEST(BlockProcess, APlayStartsItsPackOverAndOnlyAPlayTakesTouches) {
    BlockTable table(BLOCKTYPE_BLOCK);
    table.game.NextLevel();
    table.game.StopPoint(0);
    EXPECT_EQ(table.Down(table.Block(0).Center()), 0);

    // IsPlayPoints does more than ask: it also chooses the game and pack. The table began with the
    // tray game, yet PlayPoint now lays a line board with its three top dots, and from step 0,
    // although NextLevel had moved on.
    EXPECT_TRUE(table.game.IsPlayPoints(BLOCKTYPE_LINE, 4));
    table.game.PlayPoint(0);
    EXPECT_EQ(table.game.GetBlockStep(), 0);
    EXPECT_EQ(table.game.m_cTopDots.TotalMoveAreas(), 3);
    EXPECT_EQ(table.Count(BLOCKMESSAGE_PLACE), 0);

    table.Wait(150.5);
    EXPECT_DOUBLE_EQ(table.game.TimeRate(), 0.25);
}

TEST(BlockProcess, EachStepOfEachPackAsksForTheTimerOnceWhenItIsSolved) {
    for (int type : kTypes) {
        for (int pack = 0; pack < 9; ++pack) {
            BlockTable table(type, pack, pack);
            do {
                // Counting starts anew with each step, as the timer message of the step before is
                // still in the list.
                table.messages.clear();
                for (int i = 0; i < table.game.m_cOutlines.TotalMoveAreas(); ++i) {
                    // Checked before the last outline too, so a timer that starts too early is
                    // caught.
                    ASSERT_EQ(table.Count(kBlockStepTimer), 0);
                    table.Solve(i);
                }
                // A child that keeps tapping must not put off the result.
                for (CFPoint point : {CFPoint(480, 520), CFPoint(480, 200)}) table.Drag(point, point);
                table.Wait(0.5);
                ASSERT_EQ(table.Count(kBlockStepTimer), 1) << type << ' ' << pack;
                EXPECT_EQ(table.messages.back(), (BlockTable::Message{0x200000, 0, 0x200000, 1300}));
                EXPECT_FALSE(table.game.IsFail());
            } while (table.game.NextLevel());
        }
    }
}

TEST(BlockProcess, TheTimerWaitsForTheLastLanding) {
    BlockTable table(BLOCKTYPE_BLOCK, 0);
    // Pack 0 opens with two outlines, so after this only the block dragged below is left to land.
    table.Solve(0);
    table.Drag(table.Block(1).Center(), table.Outline(1).Center());
    // A flight takes between 0.4 and 0.5 seconds, so the two waits look just before and just after
    // the landing.
    table.Wait(0.4);
    EXPECT_EQ(table.Count(kBlockStepTimer), 0);
    table.Wait(0.1);
    EXPECT_EQ(table.Count(kBlockStepTimer), 1);
}

TEST(BlockProcess, AFlightDoesNotReachIntoTheNextBoard) {
    BlockTable table(BLOCKTYPE_BLOCK);
    table.Drag(table.Block(0).Center(), table.Outline(0).Center());
    // The block is still in the air when the board changes under it.
    table.Wait(0.1);
    table.game.ChangeLevel(4, 0);
    EXPECT_FALSE(table.game.m_cBlockTouch.IsPlay());
    table.Wait(1);
    EXPECT_EQ(table.Count(BLOCKMESSAGE_FILLED), 0);
    // The abandoned flight must neither keep the touch busy nor count as a landing: three solves
    // give exactly one timer.
    for (int i = 0; i < 3; ++i) table.Solve(i);
    EXPECT_EQ(table.Count(kBlockStepTimer), 1);
}

TEST(BlockProcess, ADropSparklesAndFlashesForAWhile) {
    BlockTable table(BLOCKTYPE_BLOCK);
    table.Drag(table.Block(1).Center(), table.Outline(1).Center());
    table.Wait(0.05);
    EXPECT_FALSE(table.Views(BLOCKGROUP_FLASHES).at(1).m_bVisible);

    table.Wait(0.25);
    tagObjectView const flash = table.Views(BLOCKGROUP_FLASHES).at(1);
    EXPECT_TRUE(flash.m_bVisible);
    // Outline 1 has its corner at (325.5, 171), so the flash has its own at (355.5, 204). The
    // point (495, 331.5) used for the sparks lies midway between that corner and the outline's far
    // one, (634.5, 459).
    EXPECT_EQ(flash.m_rcArea.TopLeft(), table.Outline(1).TopLeft() + CFPoint(30, 33));
    EXPECT_NEAR(flash.m_fRotate, -180, 5);
    EXPECT_GE(table.Views(BLOCKGROUP_SPARKS).size(), 10u);
    for (auto const& spark : table.Views(BLOCKGROUP_SPARKS)) {
        // Bounds the speed of a spark: at 280 a second it gets less than 84 away in 0.3 seconds.
        EXPECT_LT(spark.m_rcArea.Center().Length({495, 331.5}), 280 * 0.3);
        EXPECT_THAT(spark.Type(), testing::AnyOf(1, 2, 3));
    }

    table.Wait(1.5);
    EXPECT_FALSE(table.Views(BLOCKGROUP_FLASHES).at(1).m_bVisible);
    EXPECT_TRUE(table.Views(BLOCKGROUP_SPARKS).empty());
}

TEST(BlockProcess, ANewPlayStartsWithoutTheSparksOfTheLast) {
    BlockTable table(BLOCKTYPE_BLOCK);
    table.Drag(table.Block(1).Center(), table.Outline(1).Center());
    table.Wait(0.3);
    // Stops while sparks and flash are still showing, so anything not cleared would carry over
    // into the new play.
    table.game.StopPoint(0);
    table.game.PlayPoint(0);
    table.Wait(0.1);
    EXPECT_TRUE(table.Views(BLOCKGROUP_SPARKS).empty());
    EXPECT_FALSE(table.Views(BLOCKGROUP_FLASHES).at(1).m_bVisible);

    table.Drag(table.Block(1).Center(), table.Outline(1).Center());
    table.Wait(0.3);
    EXPECT_FALSE(table.Views(BLOCKGROUP_SPARKS).empty());
    EXPECT_NEAR(table.Views(BLOCKGROUP_FLASHES).at(1).m_fRotate, -180, 5) << "it starts from the beginning";
}

TEST(BlockProcess, PublishesTheGroupsOfItsWayOfPlayingOnly) {
    // The slats' lane is 1260 long: 24 of 54 cover it.
    std::vector<std::size_t> const expected[] = {
        {0, 3, 0, 0, 0, 0, 0, 3, 0, 0, 0, 3, 1, 1},
        {0, 1, 2, 1, 24, 0, 0, 5, 0, 0, 0, 3, 1, 1},
        {0, 3, 0, 0, 0, 3, 3, 3, 0, 1, 6, 3, 0, 0},
    };
    // One table and one set of groups serve the three games in turn, so leftovers such as the
    // belt's 24 slats would show up as a wrong size in the next game.
    BlockTable table(BLOCKTYPE_BLOCK);
    CObjectViewMgrs groups;
    for (int type : kTypes) {
        table.game.SetBlockType(type);
        table.game.PlayMgr();
        ASSERT_EQ(table.game.MakeObjectViewMgrs(&groups, false), 14);
        std::vector<std::size_t> sizes;
        for (auto const& [key, group] : groups) sizes.push_back(group->size());
        // The type is the index here, so the rows of the table above must stay in the order of the
        // BLOCKTYPE values.
        EXPECT_EQ(sizes, expected[type]);
        EXPECT_TRUE(std::ranges::is_sorted(table.Views(BLOCKGROUP_BLOCKS), {},
                                           [](auto const& view) { return view.m_rcArea.left; }));
    }
    EXPECT_EQ(table.game.MakeObjectViewMgrs(nullptr, true), 0);
}

TEST(BlockProcess, DraggingAllocatesNothing) {
    for (int type : kTypes) {
        BlockTable table(type);
        CObjectViewMgrs groups;
        table.Down(table.Block(1).Center());
        // Filled once before counting starts, so that the groups have their storage and the frames
        // below can reuse it.
        table.game.MakeObjectViewMgrs(&groups, false);

        AllocationCounter const allocations;
        for (int frame = 0; frame < 10; ++frame) {
            table.Move({300 + frame, 300});
            table.Wait(BlockTable::kFrame);
            table.game.MakeObjectViewMgrs(&groups, false);
        }
        EXPECT_EQ(allocations.Count(), 0u) << type;
    }
}

TEST(BlockProcess, ItsOwnTimerMovesOnToTheNextPack) {
    BlockTable table(BLOCKTYPE_BLOCK, 8);
    unsigned const id = table.game.GetBaseID();
    // In these two calls one of the ids is the table's, so the process must not take the message
    // for its own timer.
    table.game.BaseMessage(table.GetBaseID(), id, kBlockStepTimer, 0, {});
    table.game.BaseMessage(id, table.GetBaseID(), kBlockStepTimer, 0, {});
    EXPECT_EQ(table.game.GetBlockLevel(), 8);
    // With both ids its own the timer counts. Pack 8 is the last, so play goes round to pack 0,
    // and the table hears nothing of it.
    table.game.BaseMessage(id, id, kBlockStepTimer, 0, {});
    EXPECT_EQ(table.game.GetBlockLevel(), 0);
    EXPECT_TRUE(table.messages.empty());
}

TEST(BlockProcess, TheRecordKeepsThePointsButNotThePack) {
    TempFolder const folder;
    BlockTable table(BLOCKTYPE_BLOCK, 5);
    table.game.SetPlayPoints(100);
    ASSERT_TRUE(table.game.SavePlay(folder.Path("block.dat")));

    CBlockProcess loaded;
    ASSERT_TRUE(loaded.LoadPlay(folder.Path("block.dat")));
    EXPECT_EQ(loaded.GetPoint(), 100);
    // Pack 5 was being played when the record was saved, but a loaded process begins at pack 0.
    EXPECT_EQ(loaded.GetBlockLevel(), 0);

    CRecord::RecordLines lines;
    EXPECT_EQ(table.game.StringFromRecord(&lines), 7);
    EXPECT_EQ(lines.at(2), "PO=100");
    EXPECT_EQ(loaded.StringToRecord(&lines), 7);
}

TEST(BlockProcess, AStepCanStillBeFinishedAfterAnyFumbling) {
    // One generator supplies the touches and the seed of each board, so a single seed settles the
    // whole run.
    std::mt19937 random(SoakSeed());
    auto const anywhere = [&] { return CFPoint{random() % 960, random() % 640}; };
    for (int round = 0; round < SoakCount(1500); ++round) {
        BlockTable table(kTypes[round % 3], round % 9, random());
        for (int i = 0; i < 100; ++i) {
            int const finger = random() % 2;
            switch (random() % 4) {
                case 0: table.Down(anywhere(), finger); break;
                case 1: table.Move(anywhere(), finger); break;
                case 2: table.Up(anywhere(), finger); break;
                case 3: table.Wait(0.2); break;
            }
        }
        // Lifting both fingers ends a drag that is still held, and the wait lets a flying block
        // land, so the solving below starts from a board at rest.
        for (int finger : {0, 1}) table.Up(anywhere(), finger);
        table.Wait(0.5);

        for (int i = 0; i < table.game.m_cOutlines.TotalMoveAreas(); ++i) {
            // Outlines that the fumbling has already filled or disabled are passed over, as they
            // take no further block.
            if (table.Outline(i).Event() != BLOCKEVENT_FILLED && !table.Outline(i).IsNonEnable()) table.Solve(i);
        }
        // The messages were not cleared during the round, so the timer must have come exactly
        // once, whether fumbling or the loop above finished the step.
        ASSERT_EQ(table.Count(kBlockStepTimer), 1) << "round " << round;
    }
}

}  // namespace
