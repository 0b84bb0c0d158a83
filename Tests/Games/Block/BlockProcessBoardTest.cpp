/*
 * Checks how a board is laid out: how many steps and outlines a pack has, where outlines and
 * blocks stand, and which kinds are drawn together in the tray, belt and line games. ChangeLevel
 * lays a new board, after which Outline, Block and Kinds read it back from the BlockTable that
 * hosts the process. Boards are drawn at random, so several tests repeat the draw, to hold a rule
 * against many boards or to see that the possible outcomes do turn up.
 */
#include <set>

#include "Tests/Games/Block/BlockTable.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::UnorderedElementsAreArray;

TEST(BlockBoard, APackHasItsStepsAndOutlines) {
    for (int pack = 0; pack < 9; ++pack) {
        BlockTable table(BLOCKTYPE_BLOCK, pack);
        std::vector<int> outlines;
        // The cap of 20 ends the loop should NextLevel go on for ever, as it can with an unknown
        // pack.
        do outlines.push_back(table.game.m_cOutlines.TotalMoveAreas());
        while (table.game.NextLevel() && outlines.size() < 20);

        EXPECT_EQ(outlines, pack == 0 ? (std::vector{2, 2, 2, 3, 3}) : std::vector(8, 3)) << pack;
        EXPECT_EQ(table.game.GetBlockStep(), pack == 0 ? 5 : 8);
        EXPECT_EQ(table.messages.back(), (BlockTable::Message{0x80000, 4096}));
    }
}

TEST(BlockBoard, PacksGoRoundAndAnUnknownOneNeverEnds) {
    BlockTable table(BLOCKTYPE_BLOCK, 0);
    table.game.PrevStep();
    EXPECT_EQ(table.game.GetBlockLevel(), 8);
    EXPECT_EQ(table.game.GetNextStep(), 0);

    tagBlock* pack = nullptr;
    // Numbers start at 1 here, unlike the pack numbers 0 to 8, so 0 is refused, and so is 10, one
    // past the nine packs.
    EXPECT_FALSE(table.game.GetSelectBlock(0, &pack));
    EXPECT_FALSE(table.game.GetSelectBlock(10, &pack));
    ASSERT_TRUE(table.game.GetSelectBlock(1, &pack));
    EXPECT_EQ(pack->m_nPrice, 5);

    // Neither pack 9 nor step 100 exists, yet NextLevel must go on and a board of three outlines
    // must be laid.
    table.game.ChangeLevel(9, 100);
    EXPECT_EQ(table.game.NextLevel(), 1);
    EXPECT_EQ(table.game.m_cOutlines.TotalMoveAreas(), 3);
}

TEST(BlockBoard, OutlinesStandInTheMiddleRowAndBlocksInTheSevenOtherCells) {
    BlockTable table(BLOCKTYPE_BLOCK, 0);
    // An outline is 309 by 288. Of two, the first is centred at 280 and the second 400 further on;
    // three stand 300 apart, starting at 180.
    EXPECT_EQ(table.Outline(0).Area(), CFRect(125.5, 171, 434.5, 459));
    EXPECT_EQ(table.Outline(1).Center(), CFPoint(680, 315));

    std::set<std::pair<float, float>> used;
    for (int round = 0; round < 50; ++round) {
        table.game.ChangeLevel(3, 0);
        std::set<std::pair<float, float>> cells;
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(table.Outline(i).Center(), CFPoint(180 + 300 * i, 315));
            EXPECT_EQ(table.Block(i).Type(), table.Outline(i).Type());
            cells.emplace(table.Block(i).CenterX(), table.Block(i).CenterY());
        }
        EXPECT_EQ(cells.size(), 3u);
        used.merge(cells);
    }
    // Four cells stand 240 apart in the bottom row but only three in the top one, as (840, 105) is
    // kept free. Fifty boards must have used all seven.
    EXPECT_EQ(used,
              (decltype(used){{120, 105}, {360, 105}, {600, 105}, {120, 525}, {360, 525}, {600, 525}, {840, 525}}));
}

TEST(BlockBoard, KindsOfAStepDifferAndLookAlikesNeverMeet) {
    BlockTable table(BLOCKTYPE_BLOCK);
    std::set<int> packsWithBoth;
    for (int round = 0; round < 600; ++round) {
        int const pack = 1 + round % 3;
        table.game.ChangeLevel(pack, 0);
        auto const drawn = BlockTable::Kinds(table.game.m_cOutlines);
        std::set const kinds(drawn.begin(), drawn.end());
        ASSERT_EQ(kinds.size(), 3u);
        EXPECT_GE(*kinds.begin(), 1);
        EXPECT_LE(*kinds.rbegin(), pack == 3 ? 7 : 8);
        // Kinds 1 and 6 are kept apart in packs 1 and 2. In pack 3 they may be drawn together, and
        // in its 200 boards that must happen at least once.
        if (kinds.contains(1) && kinds.contains(6)) packsWithBoth.insert(pack);
    }
    EXPECT_THAT(packsWithBoth, ElementsAre(3));
}

TEST(BlockBoard, TheBeltStartsWithOneRightBlockInReach) {
    BlockTable table(BLOCKTYPE_SCROLL);
    ASSERT_EQ(table.game.m_cBlocks.TotalMoveAreas(), 5);
    for (int i = 0; i < 5; ++i) EXPECT_EQ(table.Block(i).TopLeft(), CFPoint(-296 + 310 * i, 357));
    EXPECT_EQ(table.Outline(0).TopLeft(), CFPoint(323, 74));

    std::set<int> slots;
    for (int round = 0; round < 60; ++round) {
        table.game.ChangeLevel(1, 0);
        auto const kinds = BlockTable::Kinds(table.game.m_cBlocks);
        EXPECT_EQ(std::set(kinds.begin(), kinds.end()).size(), 5u);
        // Slot 0 starts at x = -296 and the belt runs to the left, so a right block there would be
        // leaving already.
        slots.insert(table.MatchOf(0));
    }
    EXPECT_THAT(slots, ElementsAre(1, 2, 3, 4));
}

TEST(BlockBoard, TheBeltKeepsBringingTheRightBlockAndNeverItsLookAlike) {
    BlockTable table(BLOCKTYPE_SCROLL);
    for (auto [wanted, lookAlike] : {std::pair(1, 6), std::pair(6, 1)}) {
        // The wanted kind comes up by chance, so boards are laid anew until it does; the ASSERT
        // below catches 200 draws without it.
        for (int i = 0; i < 200 && table.Outline(0).Type() != wanted; ++i) table.game.ChangeLevel(2, 0);
        ASSERT_EQ(table.Outline(0).Type(), wanted);

        int secondsWithout = 0;
        for (int second = 0; second < SoakCount(5000); ++second) {
            table.Wait(1);
            auto const kinds = BlockTable::Kinds(table.game.m_cBlocks);
            ASSERT_THAT(kinds, testing::Not(testing::AnyOf(Contains(0), Contains(lookAlike))));
            // MatchOf is negative when no block fits. Four such seconds in a row pass, a fifth
            // fails.
            secondsWithout = table.MatchOf(0) < 0 ? secondsWithout + 1 : 0;
            ASSERT_LE(secondsWithout, 4);
        }
    }
}

TEST(BlockBoard, TheLineGameHasTheSameKindsInBothRows) {
    BlockTable table(BLOCKTYPE_LINE, 0);
    EXPECT_TRUE(PointNear(table.Outline(1).GetTransArea().TopLeft(), {381, 90}, 0.01f));
    EXPECT_TRUE(PointNear(table.Block(2).GetTransArea().TopLeft(), {678, 444}, 0.01f));
    // Marks 0 to 2 belong to the top row, so 3 is the first of the bottom row.
    EXPECT_EQ(table.Views(BLOCKGROUP_DOTMARKS).at(3).m_rcArea, CFRect(171, 419, 198, 446));

    int shuffled = 0;
    for (int round = 0; round < 20; ++round) {
        table.game.ChangeLevel(0, 0);
        auto const top = BlockTable::Kinds(table.game.m_cOutlines);
        auto const bottom = BlockTable::Kinds(table.game.m_cBlocks);
        EXPECT_THAT(bottom, UnorderedElementsAreArray(top));
        EXPECT_EQ(BlockTable::Kinds(table.game.m_cTopDots), top);
        EXPECT_EQ(BlockTable::Kinds(table.game.m_cBottomDots), bottom);
        shuffled += top != bottom;
    }
    // A fair shuffle of three kinds repeats the top row once in six, so about 17 of 20 boards
    // differ; asking for more than 10 leaves room for chance.
    EXPECT_GT(shuffled, 10);
}

}  // namespace
