/*
 * Checks the pipe pieces, the strip that hands them out and the piece carried under a finger,
 * without playing a board. Open sides are sums of left 1, top 2, right 4 and bottom 8, and most
 * checks on pieces compare such a sum. Lines count across and columns count down. The strip and
 * the carried piece are driven directly by touches, and the strip's movement by explicit updates.
 */
#include "Games/Pipe/Pipe.h"

#include <gtest/gtest.h>

#include "Games/Pipe/PipeSelector.h"
#include "Games/Pipe/PipeTouch.h"
#include "Library/View/Records/ObjectView.h"

TEST(Pipe, TypesAndSidesAreOneTable) {
    // One row for each type and one entry for each quarter turn. A turn moves every side to the
    // next bit and bottom wraps to left: the tee goes 7, 14, 13, 11.
    constexpr int kSides[][4] = {{1, 2, 4, 8}, {3, 6, 12, 9}, {5, 10, 5, 10}, {7, 14, 13, 11}, {15, 15, 15, 15}};
    for (int type = 1; type <= 5; ++type) {
        CPipe piece;
        piece.SetPipe(type, /*counterClockwise=*/false, /*randomTurn=*/false);
        for (int i = 0; i < 4; ++i) {
            float const angle = i * 90.0f;
            int const sides = kSides[type - 1][i];
            EXPECT_EQ(CPipe::MakeDirect(type, angle), sides);
            EXPECT_EQ(piece.CheckerPipe(), sides);
            float found = -1;
            EXPECT_EQ(CPipe::FindDirect(sides, found), type);
            EXPECT_EQ(CPipe::MakeDirect(type, found), sides);
            // Different angles can show the same sides, and the smallest is reported: a straight
            // piece at 180 is found as 0.
            EXPECT_LE(found, angle);
            // With a time of 0 the new sides hold at once for the next pass. Four turns bring the
            // piece back to angle 0.
            piece.RotatePipe(0, false);
        }
        EXPECT_EQ(piece.GetRotate(), 0);
    }
    // The 7 is a marker: a sum of 0 belongs to no type, so the caller's angle must stay untouched.
    float angle = 7;
    EXPECT_EQ(CPipe::FindDirect(0, angle), 0);
    EXPECT_EQ(angle, 7);
    EXPECT_EQ(CPipe::MakeDirect(9, 90), 0);
}

TEST(Pipe, TurnsBothWaysAndGivesUpOnOtherAngles) {
    CPipe piece;
    piece.SetPipe(PIPETYPE_END, /*counterClockwise=*/false, /*randomTurn=*/false);
    // Backwards from 0 leads to 270. The angle and the open side are already the final ones while
    // IsRotate still reports the turn.
    piece.RotatePipe(0.21, true);
    EXPECT_EQ(piece.GetRotate(), 270);
    EXPECT_TRUE(piece.IsPipeBottom());
    EXPECT_TRUE(piece.IsRotate());
    piece.SetRotate(90.0f);
    EXPECT_TRUE(piece.IsPipeTop());
    EXPECT_FALSE(piece.IsRotate());
    // 45 is no quarter turn, so the earlier 90 stays.
    piece.SetRotate(45.0f);
    EXPECT_EQ(piece.GetRotate(), 90);

    piece.SetEmpty();
    // An empty cell takes neither a timed turn nor a set angle.
    piece.RotatePipe(0.21, false);
    piece.SetRotate(90.0f);
    EXPECT_EQ(piece.CheckerPipe(), 0);
    EXPECT_EQ(piece.GetRotate(), 0);
    EXPECT_FALSE(piece.IsRotate());
}

TEST(Pipe, PathsJoinWhatIsThere) {
    constexpr tagLineCol kLeft(1, 2), kTop(2, 1), kRight(3, 2), kBottom(2, 3), kCell(2, 2);
    // A path opens the sides towards its neighbours and adds them to what is there: a straight 5
    // crossed from top to bottom gives 5 + 10 = 15. With one neighbour only that side opens. A
    // previous cell equal to the cell itself opens left, and top given twice gives the upright
    // straight 10.
    constexpr struct {
        int before;  ///< A straight piece at angle 0, or none.
        tagLineCol previous, next;
        int sides;
    } kCases[] = {
        {0, kTop, kNoCell, 2},  {0, kBottom, kNoCell, 8}, {0, kCell, kNoCell, 1}, {0, kTop, kBottom, 10},
        {0, kRight, kLeft, 5},  {0, kLeft, kBottom, 9},   {0, kLeft, kTop, 3},    {0, kRight, kBottom, 12},
        {0, kTop, kRight, 6},   {0, kBottom, kLeft, 9},   {0, kTop, kTop, 10},    {3, kTop, kNoCell, 7},
        {3, kTop, kBottom, 15},
    };
    for (auto const& [before, previous, next, sides] : kCases) {
        CPipe piece;
        piece.SetPipe(before, /*counterClockwise=*/false, /*randomTurn=*/false);
        piece.SetPipe(previous, kCell, next);
        EXPECT_EQ(piece.CheckerPipe(), sides) << previous.line << previous.col << " to " << next.line << next.col;
    }
}

TEST(Pipe, ContentArrivesWithItsTurn) {
    CPipe from;
    from.SetPipe(PIPETYPE_CORNER, 180, nullptr);
    from.SetLineCol(1, 1);
    CPipe to;
    to.SetLineCol(1, 2);
    to = from;
    // After Make the copy has the sides and angle of its source, and m_tMoveLineCol names the cell
    // the piece came from.
    to.Make();
    EXPECT_EQ(to.CheckerPipe(), 12);
    EXPECT_EQ(to.GetRotate(), 180);
    EXPECT_EQ(to.m_tMoveLineCol, tagLineCol(1, 1));
    // The strip's board knows only parts.
    CPipe third;
    // The cast copies the base part alone, so Make has to work out the sides from what CPart
    // carries.
    static_cast<CPart&>(third) = from;
    third.Make();
    EXPECT_EQ(third.CheckerPipe(), 12);
}

TEST(Pipe, GridsShowTheOpenSides) {
    CTDLineCol<int> grid;
    CPipe::PipeValue(PIPETYPE_TEE, &grid, 45);  // One turn: top, right and bottom.
    std::string rows;
    for (int col = 0; col < 3; ++col) {
        // The outer loop runs down and the inner one across, so the text reads row by row: 010,
        // 011, 010.
        for (int line = 0; line < 3; ++line) rows += static_cast<char>('0' + grid.GetTType(line, col));
    }
    EXPECT_EQ(rows, "010011010");
    CPipe piece;
    piece.SetPipe(PIPETYPE_TEE, 90, &grid);
    EXPECT_EQ(piece.CheckerPipe(), 14);
}

TEST(PipeSelector, HandsOutPiecesByItsKind) {
    CPipeSelector strip;
    float angle = 1;

    // Fixed: one of each, which stay.
    ASSERT_TRUE(strip.CreatePipeSelector(0, {0, 0}, {10, 10}, {1, 1}, 4));
    for (int i = 0; i < 4; ++i) {
        // Cells are 10 wide with a gap of 1, so i * 11 + 5 is the middle of cell i.
        EXPECT_TRUE(strip.Touch({i * 11 + 5.0f, 5}));
        EXPECT_EQ(strip.GetSelector(angle, true), i + 2);
        // Taking a piece ends the selection, so a second request finds nothing and gives -1.
        EXPECT_EQ(strip.GetSelector(angle, true), -1);
    }
    EXPECT_FALSE(strip.IsPartLineCol());

    // A queue before its spare piece.
    ASSERT_TRUE(strip.CreatePipeSelector(PIPESELECTOR_UNFIXED, {0, 0}, {10, 10}, {1, 1}, 6));
    EXPECT_EQ(strip.GetObjectViewTotal_Selector(), 4);
    EXPECT_FALSE(strip.Touch({5, 5}));
    EXPECT_TRUE(strip.Touch({49, 5}));
    int const next = strip.GetTType(3, 0)->Type();
    int const afterNext = strip.GetTType(2, 0)->Type();
    // With false the piece is only looked at, so the following call with true must still hand out
    // the same one.
    int const spare = strip.GetSelector(angle, false);
    EXPECT_EQ(strip.GetSelector(angle, true), spare);
    EXPECT_EQ(strip.GetSelector(angle, false), next);
    // Twenty updates of 0.05 give the queue a second to move up. The piece from cell 2 then lies
    // in cell 3.
    for (int i = 0; i < 20; ++i) strip.Update(0.05);
    EXPECT_EQ(strip.GetTType(3, 0)->Type(), afterNext);

    // Any piece, and a new one follows.
    ASSERT_TRUE(strip.CreatePipeSelector(PIPESELECTOR_SELECTALL, {0, 0}, {10, 10}, {1, 1}, 6));
    EXPECT_EQ(strip.GetSelector(angle, true), -1);
    EXPECT_TRUE(strip.Touch({16, 5}));
    // Remembered because the pieces before the gap move along: once cell 1 is taken, the piece of
    // cell 0 fills it.
    int const first = strip.GetTType(0, 0)->Type();
    EXPECT_EQ(strip.GetSelector(angle, true), strip.GetTType(1, 0)->Type());
    for (int i = 0; i < 20; ++i) strip.Update(0.05);
    EXPECT_EQ(strip.GetTType(1, 0)->Type(), first);
    for (int i = 0; i < 6; ++i) EXPECT_GE(strip.GetTType(i, 0)->Type(), 2) << "no end pieces";
}

TEST(PipeTouch, HidesAtHome) {
    CPipe piece;
    piece.SetPipe(PIPETYPE_TEE, 90, nullptr);
    CPipeTouch carried;
    carried.CreateTouchMove({}, {10, 10}, LRTB_CENTER);
    carried.SetPipeTouch(&piece, 2, 3);
    // Without a piece the call is ignored, so the home cell stays (2, 3) and does not become (4,
    // 4).
    carried.SetPipeTouch(nullptr, 4, 4);
    EXPECT_TRUE(carried.IsLineCol(2, 3));
    // The finger is at the middle of the home cell, so the carried piece would cover its own place
    // and is hidden.
    carried.TouchDown({25, 35}, 0, 0);
    tagObjectView view;
    CFRect const home(20, 30, 30, 40);
    carried.GetObjectView_Touch(&view, home, nullptr);
    EXPECT_FALSE(view.m_bVisible);
    carried.TouchMove({55, 35}, 0, 0);
    // The 10 by 10 piece is centred on the finger: (55, 35) gives 50 to 60 across and 30 to 40
    // down.
    EXPECT_EQ(carried.GetObjectView_Touch(&view, home, nullptr), CFRect(50, 30, 60, 40));
    EXPECT_TRUE(view.m_bVisible);
    carried.Clear();
    EXPECT_FALSE(carried.IsUsable());
    carried.GetObjectView_Touch(&view, home, nullptr);
    EXPECT_FALSE(view.m_bVisible);
}
