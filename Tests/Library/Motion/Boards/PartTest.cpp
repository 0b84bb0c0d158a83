/*
 * Checks how a piece on a board finds its place, takes over another piece's content and plays the
 * result as a move, a turn or a fade. An assignment or a Set or Make call prepares an animation,
 * each Update advances it by the given seconds and returns PARTUPDATE flags, and GetMovePos or
 * GetObjectView then tells how far it has come. That state stays in the piece, so the steps of a
 * test depend on their order. The last test does the same with grid cells that are not CParts.
 */
#include "Library/Motion/Boards/Part.h"

#include "Library/Motion/Boards/DLineCol.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

constexpr CFPoint kOrigin(10, 60);
constexpr CFPoint kSize(64, 64);
constexpr CFPoint kGap(1, 1);

void Place(CPart& piece, int word, int line, int col) { piece.SetPart(word, line, col); }

// dt is the time that passes in this step, seconds the length of the whole move.
int Step(CPart& piece, double dt, double seconds = 0.5) {
    return piece.Update(dt, seconds, 0, kOrigin, kSize, kGap, 0, 0);
}

}  // namespace

TEST(Part, LiesInItsCellWithTheGapBeyond) {
    tagPart cell;
    // A new part stands at line -1 and column -1, one pitch of 64 + 1 before the origin: 10 - 65 =
    // -55 and 60 - 65 = -5.
    EXPECT_EQ(cell.GetPos(kOrigin, kSize, kGap, 0, 0), CFPoint(-55, -5));
    cell.SetLineCol(2, 3);
    // The line counts along x and the column along y: 10 + 2 * 65 = 140 and 60 + 3 * 65 = 255. The
    // area leaves out the gap.
    EXPECT_EQ(cell.GetArea(kOrigin, kSize, kGap, 0, 0), CFRect(140, 255, 204, 319));
    EXPECT_EQ(cell.GetPos(kOrigin, kSize, kGap, -1, 0), CFPoint(75, 255));
    EXPECT_EQ(cell.GetPos(kSize, kGap, 0, 0), CFPoint(130, 195));

    // The right edge at 204 still counts. 204.5 lies in the gap, which TouchUp refuses, leaving
    // the touch state as it was, and the DiffIn variants accept.
    EXPECT_TRUE(cell.TouchDown({204, 260}, kOrigin, kSize, kGap, 0, 0));
    EXPECT_FALSE(cell.TouchUp({204.5, 260}, kOrigin, kSize, kGap, 0, 0));
    EXPECT_EQ(cell.m_nTouch, PARTTOUCH_DOWN);
    EXPECT_TRUE(cell.TouchUp_DiffIn({204.5, 260}, kOrigin, kSize, kGap, 0, 0));
    EXPECT_EQ(cell.m_nTouch, PARTTOUCH_UP);
    EXPECT_FALSE(cell.Touch_DiffIn({205.5, 260}, kOrigin, kSize, kGap, 0, 0));
}

TEST(Part, ContentGlidesInFromWhereItStoodFirst) {
    CPart a, b, c;
    Place(b, 5, 2, 5);
    Place(a, 0, 2, 6);
    Place(c, 0, 2, 7);
    EXPECT_EQ(Step(b, 0.1), 0);
    // Assignment takes the content and the place it came from, but the target keeps its own cell.
    // Passed from b over a to c, the content therefore starts at b's cell (2, 5) and ends at c's
    // cell (2, 7).
    a = b;
    EXPECT_TRUE(a == 5 && a == b);
    EXPECT_EQ(a.m_tMoveLineCol, tagLineCol(2, 5));
    c = a;
    EXPECT_EQ(c.m_tMoveLineCol, tagLineCol(2, 5));
    EXPECT_EQ(c.m_cvMoveList.TotalVector(), 1);
    EXPECT_EQ(static_cast<tagLineCol const&>(c), tagLineCol(2, 7));

    // The first step only starts the move and uses up none of it, so the piece still stands at 60
    // + 5 * 65 = 385.
    EXPECT_EQ(Step(c, 0.1), PARTUPDATE_MOVE_START);
    EXPECT_EQ(c.GetMovePos(kOrigin, kSize, kGap, 0, 0), CFPoint(140, 385));
    EXPECT_EQ(Step(c, 0.25), PARTUPDATE_MOVE);
    // The square root of sin 45 degrees.
    EXPECT_TRUE(PointNear(c.GetMovePos(kOrigin, kSize, kGap, 0, 0), {140, 385 + 130 * 0.8408964f}, 1e-2f));
    EXPECT_EQ(Step(c, 0.25), PARTUPDATE_MOVE_END);
    EXPECT_EQ(c.GetMoveArea(kOrigin, kSize, kGap, 0, 0), CFRect(140, 515, 204, 579));
    EXPECT_EQ(Step(c, 1), 0);
}

TEST(Part, AnEmptySourceLeavesTheStart) {
    CPart a, empty;
    Place(a, 5, 0, 0);
    a.AddLineCol(0, 3, 0);
    a = empty;
    EXPECT_TRUE(a.IsFind());
    EXPECT_EQ(a.m_tMoveLineCol, tagLineCol(3, 0));
    EXPECT_TRUE(a.m_cvMoveList.IsEmpty());
}

TEST(Part, NudgesOutAndBack) {
    // Also from a cell at (0, 0), which is no way point that could be left out.
    for (CFPoint origin : {kOrigin, CFPoint()}) {
        CPart piece;
        Place(piece, 1, 0, 0);
        // This move needs no separate starting step: the first Update already plays the whole way
        // out, the second the way back.
        ASSERT_TRUE(piece.MakeSetDiffMove(1, 0, {0, -10}, origin, kSize, 0, 0));
        EXPECT_EQ(piece.GetMovePos(origin, kSize, 0, 0), origin);
        EXPECT_EQ(piece.Update(1, 1, 0, origin, kSize, 0, 0), PARTUPDATE_MOVE);
        EXPECT_EQ(piece.GetMovePos(origin, kSize, 0, 0), origin - CFPoint(0, 10));
        EXPECT_EQ(piece.Update(1, 1, 0, origin, kSize, 0, 0), PARTUPDATE_MOVE_END);
    }
}

TEST(Part, FollowsItsPathFromTheLastCellToTheFirst) {
    CPart piece;
    Place(piece, 1, 0, 0);
    piece.AddLineCol(0, 1, 0);
    piece.AddLineCol(0, 1, 1);
    ASSERT_TRUE(piece.MakeSetListMove(1, 0, {}, {10, 10}, 0, 0));
    // The path is walked backwards, one leg per Update: from cell (1, 1) over (1, 0) to the
    // piece's own cell (0, 0).
    for (CFPoint place : {CFPoint(10, 10), CFPoint(10, 0)}) {
        EXPECT_EQ(piece.GetMovePos({}, {10, 10}, 0, 0), place);
        piece.Update(1, 1, 0, {}, {10, 10}, 0, 0);
    }
    EXPECT_FALSE(piece.IsMove());
    EXPECT_FALSE(piece.MakeSetListMove(1, 0, {}, {10, 10}, 0, 0)) << "without a path";
    EXPECT_EQ(piece.GetMovePos({}, {10, 10}, 0, 0), CFPoint());
}

TEST(Part, TurnsBesideItsMove) {
    CPart piece;
    Place(piece, 1, 0, 0);
    piece.AddLineCol(0, 1, 0);
    piece.SetRotate(1, 360, 450, true);
    // The move spends this step on starting, while the turn already runs. So a move of 0.5 seconds
    // and a turn of 1 second end in the same step.
    EXPECT_EQ(Step(piece, 0.5), PARTUPDATE_MOVE_START | PARTUPDATE_ROTATE);
    tagObjectView view;
    piece.GetObjectView(&view, kOrigin, kSize, 0, 0, true);
    // Halfway from 360 to 450 is 405, which the view gets as 45.
    EXPECT_EQ(view.m_fRotate, 45);
    EXPECT_EQ(Step(piece, 0.5), PARTUPDATE_MOVE_END | PARTUPDATE_ROTATE_END);
    view.ClearObjectView();
    piece.GetObjectView(&view, kOrigin, kSize, 0, 0, true);
    EXPECT_EQ(view.m_fRotate, 0) << "inactive";

    piece.SetRotate(-90, false);
    piece.GetObjectView(&view, kOrigin, kSize, 0, 0, true);
    EXPECT_EQ(view.m_fRotate, -90);
    EXPECT_EQ(Step(piece, 0.5), 0);
}

TEST(Part, FadesOutWhileItWaitsEmpty) {
    CPart piece;
    Place(piece, 5, 0, 0);
    piece.SetEmpty();
    ASSERT_TRUE(piece.SetDelay(0.5, kOrigin, kSize, kGap, 0, 0));
    EXPECT_EQ(Step(piece, 0.25), PARTUPDATE_DELAY);
    tagObjectView view;
    EXPECT_EQ(piece.GetObjectView(&view, kOrigin, kSize, kGap, 0, 0, true), CFRect(10, 60, 74, 124));
    // Half of the delay is left: 255 * 0.5 = 127.5, and the fraction is dropped.
    EXPECT_EQ(view.GetColor().alpha, 127);
    EXPECT_TRUE(view.m_bVisible && view.m_bImageChange && view.m_nState);
    EXPECT_EQ(Step(piece, 0.25), PARTUPDATE_DELAY_END);
    view.ClearObjectView();
    piece.GetObjectView(&view, kOrigin, kSize, kGap, 0, 0, true);
    EXPECT_FALSE(view.m_bVisible);

    piece.SetPart(5);
    piece.Event(2);
    // The cell begins at (10, 60), so it just touches the corner of this rectangle and counts as
    // visible. One unit less in width hides it.
    piece.GetObjectView({0, 0, 10, 60}, &view, kOrigin, kSize, kGap, 0, 0, true);
    EXPECT_TRUE(view.m_bVisible);
    EXPECT_EQ(view.m_nColor, 0xFF808080u);
    piece.GetObjectView({0, 0, 9, 60}, &view, kOrigin, kSize, kGap, 0, 0, true);
    EXPECT_FALSE(view.m_bVisible);
}

TEST(Part, ADelayOfItsOwnStartsAgain) {
    CPart piece;
    Place(piece, 1, 0, 0);
    for (int round = 0; round < 2; ++round) {
        EXPECT_EQ(piece.UpdateDelay(0.1, 1, kOrigin, kSize, 0, 0), PARTUPDATE_MOVE_START);
        EXPECT_EQ(piece.UpdateDelay(0.5, 1, kOrigin, kSize, 0, 0), PARTUPDATE_MOVE);
        EXPECT_EQ(piece.UpdateDelay(0.5, 1, kOrigin, kSize, 0, 0), PARTUPDATE_MOVE_END);
    }
    // With a length of 0 no delay starts.
    EXPECT_EQ(piece.UpdateDelay(0.1, 0, kOrigin, kSize, 0, 0), 0);
}

namespace {

/// A cell that has its mover, in a grid of plain elements.
struct Gem : TComparedByType<tagPart>, tagPartMove {
    Gem() = default;
    Gem(Gem const&) = default;
    // Takes only the type and, unless that is 0, the start of the move. The cell's own line,
    // column and mover are not assigned, so content can travel through the grid while the cells
    // stay put.
    Gem& operator=(Gem const& other) {
        SetType(other.GetType());
        if (GetType() != 0) TakeMoveFrom(other, other);
        return *this;
    }
    CMovePos mover;
};

}  // namespace

TEST(Part, GridsMoveCellsThatHaveTheirMover) {
    CTDLineCol<Gem> grid;
    grid.CreateLineCol(3, 1);
    for (int line = 0; line < 3; ++line) {
        grid.GetTType(line, 0).SetLineCol(line, 0);
        grid.GetTType(line, 0).SetType(line);
    }
    EXPECT_TRUE(grid.SwapTType(1, 0, 2, 0));
    EXPECT_EQ(grid.FindShiftLeftTType(-1, 0, 0), 1);
    Gem& first = grid.GetTType(0, 0);
    EXPECT_EQ(first, 2);
    EXPECT_EQ(first.m_tMoveLineCol, tagLineCol(2, 0));
    EXPECT_EQ(first.StepMove(first.mover, 0, 1, 0, {{{}, {10, 10}, {}}}, first), PARTUPDATE_MOVE_START);
    EXPECT_EQ(tagPartMove::GetMovePos(first.mover, {}, first), CFPoint(20, 0));
    EXPECT_EQ(grid.GetTType(2, 0), 0);
}
