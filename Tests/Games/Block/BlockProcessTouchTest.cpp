/*
 * Tests dragging by exact coordinates: which block a finger picks, when a drop counts, where a
 * miss goes, and how lines join two rows of pictures. A drag runs through Down, Move and Up; the
 * process answers each with a result and reports to the table with messages, whose code is 2 for a
 * pick, 4 for a hit and 8 for a missed block. A hit in the tray is followed by a flight, and only
 * the landing fills the outline. One finger owns the drag from Down to Up, and others are ignored
 * meanwhile.
 */
#include "Tests/Games/Block/BlockTable.h"

namespace {

using Message = BlockTable::Message;
using testing::ElementsAre;

// In the top right corner, clear of blocks and outlines, so letting go here is a miss.
constexpr CFPoint kNowhere(950, 10);

/// Puts the three blocks of the tray into the bottom row, from the left.
void LineUp(BlockTable& table) {
    // Pictures are 309 wide but stand 240 apart, so neighbours overlap by 69, which the test of
    // the nearest block relies on.
    for (int i = 0; i < 3; ++i) table.Block(i).SetMoveArea(CFPoint(120 + 240 * i, 525), 1, 1, 0, 255);
}

TEST(BlockDragging, ADropFillsTheOutlineWhenTheBlockHasLanded) {
    BlockTable table(BLOCKTYPE_BLOCK);
    LineUp(table);
    unsigned const kind = table.Outline(1).Type();
    table.Drag(table.Block(1).Center(), table.Outline(1).Center() + CFPoint(20, 20));
    // Just short of the landing: the hit is already reported, but the outline is filled only after
    // the next 0.05 seconds.
    table.Wait(0.42);
    EXPECT_THAT(table.messages, ElementsAre(Message{2, 1, kind, 0}, Message{4, 1, kind, 0}));
    EXPECT_EQ(table.Down(table.Block(0).Center()), 0) << "while a block flies";

    table.Wait(0.05);
    EXPECT_EQ(table.messages.back(), (Message{0x40000, 0, kind, 2}));
    EXPECT_FALSE(table.Block(1).IsUsable());
    EXPECT_FALSE(table.game.IsFail());
    // A used block keeps an empty rectangle at the origin, which must not be picked.
    EXPECT_EQ(table.Down({0, 0}), 0) << "on the empty rectangle that the block has left";
}

TEST(BlockDragging, WherePicturesOverlapTheNearestIsPicked) {
    BlockTable table(BLOCKTYPE_BLOCK);
    LineUp(table);
    for (int block : {2, 0, 1}) {
        for (int side : {-1, 1}) {
            table.messages.clear();
            CFPoint const place = table.Block(block).Center();
            // A tap 115 to the right of block 0 is at x = 235. Block 1 reaches from 205.5 and
            // covers it too, but its centre is 125 away, so block 0 wins.
            table.Drag(place + CFPoint(115 * side, 0), place + CFPoint(115 * side, 0));
            table.Wait(0.3);
            EXPECT_EQ(table.messages.front().value, block) << side;
            EXPECT_TRUE(PointNear(table.Block(block).Center(), place, 0.01f)) << side;
        }
    }
}

TEST(BlockDragging, ABlockMustCoverTwoFifthsOfItsOwnOutline) {
    struct {
        int outline;
        CFPoint offset;
        bool lands;
    } const cases[] = {
        {0, {144, 0}, true},  // 96 of 240
        {0, {145, 0}, false}, {0, {0, -126}, true}, {0, {90, 80}, false}, {1, {0, 0}, false},
    };
    for (auto const& c : cases) {
        BlockTable table(BLOCKTYPE_BLOCK);
        // Cover is measured on cells of 240 by 210, not on the larger pictures. Moved up by 126,
        // 84 of 210 remain, exactly two fifths. Moved by (90, 80), 150 by 130 remain, about 39
        // percent, so it fails although each side alone would do. The last case lies squarely on
        // an outline of another kind.
        table.Drag(table.Block(0).Center(), table.Outline(c.outline).Center() + c.offset);
        EXPECT_EQ(table.messages.back().code, c.lands ? 4u : 8u) << c.offset;
        EXPECT_EQ(table.game.IsFail(), !c.lands) << c.offset;
    }
}

TEST(BlockDragging, AMissGoesToTheNearestFreeCell) {
    struct {
        CFPoint letGo, cell;
    } const cases[] = {
        {{120, 525}, {120, 525}},                            // a mere tap
        {{380, 60}, {360, 105}},  {{850, 100}, {600, 105}},  // not under the home button
        {{780, 320}, {840, 525}},                            // nor among the outlines
        {{340, 540}, {120, 525}},                            // nor on another block
        {{240, 105}, {120, 105}},                            // a tie
    };
    for (auto const& c : cases) {
        BlockTable table(BLOCKTYPE_BLOCK);
        LineUp(table);
        // The cell the block came from counts as free. From (340, 540) the nearest cell, (360,
        // 525), is taken by block 1, so it goes home to (120, 525), 220 away, rather than to the
        // top row, over 400 away. In the tie at (240, 105) the left cell wins.
        table.Drag({120, 525}, c.letGo);
        table.Wait(0.3);
        EXPECT_TRUE(PointNear(table.Block(0).Center(), c.cell, 0.01f)) << c.letGo;
        EXPECT_EQ(table.Block(0).GetType(), table.Outline(0).Type());
        EXPECT_TRUE(PointNear(table.Block(0).GetTransArea().Size(), {309, 288}, 0.01f));
    }
}

TEST(BlockDragging, AMissStaysWhereItIsWhenNoCellIsFree) {
    BlockTable table(BLOCKTYPE_BLOCK, 1, 1, /*tray=*/{0, 0, 960, 210});
    table.Drag(table.Block(0).Center(), {500, 500});
    table.Wait(0.3);
    EXPECT_TRUE(PointNear(table.Block(0).Center(), {500, 500}, 0.01f));
}

TEST(BlockDragging, OneFingerPlaysAtATime) {
    for (int type : {BLOCKTYPE_BLOCK, BLOCKTYPE_SCROLL, BLOCKTYPE_LINE}) {
        BlockTable table(type);
        CFPoint const first = table.Block(1).Center();
        CFPoint const second = table.Block(2).Center();
        // A finger that touches nothing must not claim the drag, or finger 1 below would be
        // refused.
        EXPECT_EQ(table.Down(kNowhere, 5), 0);
        EXPECT_EQ(table.Up(kNowhere, 5), 0);

        EXPECT_EQ(table.Down(first, 1), TOUCHRESULT_DOWN) << type;
        EXPECT_EQ(table.Down(second, 0), 0);
        EXPECT_EQ(table.Move(second, 0), 0);
        EXPECT_EQ(table.Up(second, 0), 0);
        // The single message is the pick by finger 1; the second finger caused none and did not
        // count as a mistake.
        EXPECT_EQ(table.messages.size(), 1u);
        EXPECT_FALSE(table.game.IsFail());
        EXPECT_EQ(table.Move(kNowhere, 1), TOUCHRESULT_MOVE);
        EXPECT_EQ(table.Up(kNowhere, 1), TOUCHRESULT_UP);
        EXPECT_TRUE(table.game.IsFail());
    }
}

TEST(BlockDragging, WorksWithoutFingerIdsToo) {
    for (int type : {BLOCKTYPE_BLOCK, BLOCKTYPE_SCROLL, BLOCKTYPE_LINE}) {
        BlockTable table(type);
        // Lifting without a drag is answered differently: the tray game returns TOUCHRESULT_UP,
        // the others 0.
        EXPECT_EQ(table.game.TouchUp(kNowhere, 0, 0), type == BLOCKTYPE_BLOCK ? TOUCHRESULT_UP : 0);
        // MatchOf finds the partner of the first outline, as on the belt and in the line game it
        // may stand in any of several slots.
        EXPECT_EQ(table.game.TouchDown(table.Block(table.MatchOf(0)).Center(), 0, 0), TOUCHRESULT_DOWN);
        EXPECT_EQ(table.game.TouchMove(kNowhere, 0, 0), TOUCHRESULT_MOVE);
        EXPECT_EQ(table.game.TouchUp(table.Outline(0).Center(), 0, 0), TOUCHRESULT_UP);
        EXPECT_EQ(table.Count(BLOCKMESSAGE_PLACE), 1) << type;
    }
}

TEST(BlockDragging, TheBeltWaitsForAMissToReturnToItsOwnPlace) {
    BlockTable table(BLOCKTYPE_SCROLL);
    // Blocks 1 and 3 now share a kind, so a return that went by kind instead of by slot could end
    // at the wrong one.
    table.Block(3).Type(table.Block(1).Type());
    CFPoint const place = table.Block(3).Center();
    CFRect const slat = table.Views(BLOCKGROUP_SLATS).at(2).m_rcArea;

    table.Down(place);
    table.Wait(1);
    // While held, the block is hidden in its slot and m_cBlockTouch carries it.
    EXPECT_TRUE(table.Block(3).IsNonShow());
    table.Up(place - CFPoint(0, 100));
    table.Wait(0.25);
    EXPECT_TRUE(PointNear(table.game.m_cBlockTouch.Pos(), place, 1));
    // The belt has stood still through the holding and the way back; otherwise the place to return
    // to would have moved away.
    EXPECT_EQ(table.Views(BLOCKGROUP_SLATS).at(2).m_rcArea, slat);
    EXPECT_EQ(table.Views(BLOCKGROUP_WHEELS).at(0).m_fRotate, 0);

    CMoveArea const& block = table.Block(3);
    table.Wait(1);
    EXPECT_FALSE(block.IsNonShow());
    // Once the block is back the belt runs again: a second later it has gone 100 to the left.
    EXPECT_TRUE(PointNear(block.Center(), place - CFPoint(100, 0), 0.01f));
    EXPECT_NEAR(table.Views(BLOCKGROUP_WHEELS).at(0).m_fRotate, 72, 1);
}

TEST(BlockLines, ALineJoinsLikePicturesFromEitherRow) {
    BlockTable table(BLOCKTYPE_LINE);
    for (int top : {0, 1}) {
        int const bottom = table.MatchOf(top);
        unsigned const kind = table.Outline(top).Type();
        CFPoint const above = table.Outline(top).Center();
        CFPoint const below = table.Block(bottom).Center();
        // The first pair is joined from the top row and the second from the bottom row. The pick
        // names the index in the row where the line starts, the hit the index in the row where it
        // ends.
        bool const downwards = top == 0;

        table.messages.clear();
        table.Drag(downwards ? above : below, downwards ? below : above);
        EXPECT_THAT(table.messages, ElementsAre(Message{2, downwards ? top : bottom, kind},
                                                Message{4, downwards ? bottom : top, kind}));
        EXPECT_EQ(table.Views(BLOCKGROUP_DOTMARKS).at(top).Type(), DOTMARK_JOINED);
        EXPECT_EQ(table.Views(BLOCKGROUP_DOTMARKS).at(3 + bottom).Type(), DOTMARK_JOINED);
        // Joined pictures take no further line.
        EXPECT_EQ(table.Down(above), 0);
        EXPECT_EQ(table.Down(below), 0);
    }
    EXPECT_EQ(table.Views(BLOCKGROUP_DOTMARKS).at(2).Type(), DOTMARK_OPEN);
    EXPECT_EQ(table.Views(BLOCKGROUP_LINES).size(), 2u);
    EXPECT_FALSE(table.game.IsFail());
}

TEST(BlockLines, ALineThroughTheRightDotCountsAndAWrongOneVanishesSilently) {
    BlockTable table(BLOCKTYPE_LINE);
    CFPoint const start(185, 299.5);
    table.Drag(start, table.Block((table.MatchOf(0) + 1) % 3).Center());
    EXPECT_TRUE(table.game.IsFail());
    // Only the pick is reported. Unlike a missed block, a wrong line sends no message of its own,
    // though it still counts as a mistake.
    EXPECT_EQ(table.messages.size(), 1u);
    EXPECT_TRUE(table.Views(BLOCKGROUP_LINES).empty());
    EXPECT_FALSE(table.Views(BLOCKGROUP_LINETOUCH).at(0).m_bVisible);

    CFPoint const dot(185 + 297 * table.MatchOf(0), 438.5);
    // The line passes through the right dot but ends far beyond it. If the partner is straight
    // below, it ends at y = 299.5 + 4 * 139 = 855.5, below the screen, so the hit cannot depend on
    // the end point.
    table.Drag(start, start + (dot - start) * 4);
    EXPECT_EQ(table.Count(BLOCKMESSAGE_PLACE), 1);
}

TEST(BlockLines, OnlyARisingLineIsFlipped) {
    for (long seed = 1; seed <= 6; ++seed) {
        BlockTable table(BLOCKTYPE_LINE, 1, seed);
        for (int top = 0; top < 3; ++top) {
            table.Solve(top);
            // A line from top 2 to bottom 0 runs down to the left, so seen from left to right it
            // rises and is flipped. With equal indices it is vertical and is not.
            EXPECT_EQ(table.Views(BLOCKGROUP_LINES).at(top).IsFlipY(), table.MatchOf(top) < top);
        }
    }
}

}  // namespace
