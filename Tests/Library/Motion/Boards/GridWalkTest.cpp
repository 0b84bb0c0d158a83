/*
 * Drives the walk through connected cells with a grid of pipes whose numbers are open sides: 1
 * left, 2 top, 4 right and 8 bottom. The walk asks IsChecker whether a cell joins, marks those
 * that do with the mask, and collects cells and exits at the grid's edge. Marks outlive a walk, so
 * a repeat needs ClearCheck or another mask.
 */
#include "Tests/Library/Motion/Boards/LetterGrid.h"

namespace {

using Cells = std::vector<tagLineCol>;

/// Pipes: each number is a cell's open sides. A cell joins when it is open towards the one the walk comes from.
struct Pipes : CTDLineCol<int> {
    explicit Pipes(std::vector<std::vector<int>> const& rows) {
        CreateLineCol(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (int line = 0; line < GetLine(); ++line) {
            for (int col = 0; col < GetCol(); ++col) SetTType(line, col, rows[col][line]);
        }
    }
    bool IsChecker(int& openSides, int line, int col, int entry) override {
        openSides = GetTType(line, col);
        // A walk starts with an entry of 0, which every cell meets, so the first cell joins
        // whatever its sides are.
        return (openSides & entry) == entry;
    }
    bool IsChecker(int& openSides, int line, int col, int fromLine, int fromCol, int entry) override {
        // The entry side must point back at the cell the walk came from; with 0 it stands for the
        // cell itself.
        EXPECT_EQ(tagLineCol(line, col).LineColFromEdge(entry), tagLineCol(fromLine, fromCol));
        return IsChecker(openSides, line, col, entry);
    }

    // Resets the results but not the marks, which some tests rely on.
    bool Walk(int line, int col, int mask = 1, int filter = 0) {
        cells.clear();
        exitCells.clear();
        exits = 0;
        int open = 0;
        return FindCheckerDTType(&cells, exits, open, line, col, 0, mask, filter, &exitCells);
    }
    Cells cells;
    Cells exitCells;
    int exits = 0;
};

}  // namespace

TEST(GridWalk, GoesDepthFirstThroughOpenSides) {
    Pipes open({{15, 15}, {15, 15}});
    EXPECT_TRUE(open.Walk(0, 0, 1, LRTB_ALL));
    EXPECT_EQ(open.cells, (Cells{{0, 0}, {1, 0}, {1, 1}, {0, 1}}));
    // Each cell tries left, top, right and bottom in turn and notes an exit when it gets there.
    // (1, 1) goes left to (0, 1) first, so the exits of (0, 1) come before its own. A corner has
    // two and appears twice.
    EXPECT_EQ(open.exitCells, (Cells{{0, 0}, {0, 0}, {1, 0}, {1, 0}, {0, 1}, {0, 1}, {1, 1}, {1, 1}}));
    EXPECT_EQ(open.exits, 15);
    EXPECT_FALSE(open.Walk(1, 1)) << "is marked";
    EXPECT_TRUE(open.Walk(1, 1, 2, LRTB_TOP)) << "with another mask";
    // The filter limits the list to exits at the top, those of (0, 0) and (1, 0).
    EXPECT_EQ(open.exitCells.size(), 2u);
    EXPECT_FALSE(open.Walk(1, 1, 0));
    EXPECT_FALSE(open.Walk(2, 1));
}

TEST(GridWalk, ARefusedCellMayJoinFromAnotherSide) {
    // (1, 0) is closed to the left, but open to the bottom.
    Pipes pipes({{4 | 8, 8}, {2 | 4, 1 | 2}});
    EXPECT_TRUE(pipes.Walk(0, 0));
    // (1, 0) has only 8, so entry from the left (1) fails. The refusal leaves no mark, and the
    // walk comes back to it from (1, 1) below.
    EXPECT_EQ(pipes.cells, (Cells{{0, 0}, {0, 1}, {1, 1}, {1, 0}}));
    EXPECT_EQ(pipes.exits, 0);
}

TEST(GridWalk, DisabledCellsAreWallsForOneForm) {
    Pipes pipes({{5, 5, 5}});
    pipes.SetDisable(1, 0, true);
    EXPECT_TRUE(pipes.Walk(0, 0));
    EXPECT_EQ(pipes.cells.size(), 1u);
    // The side towards the disabled cell is blocked without being an exit, so only the grid's left
    // edge counts.
    EXPECT_EQ(pipes.exits, LRTB_LEFT);
    EXPECT_TRUE(pipes.IsCheck(1, 0, 0));
    EXPECT_FALSE(pipes.Walk(1, 0));
    pipes.ClearCheck();
    int open = 0;
    // This form ignores the disable flag and runs through all three cells to both ends.
    EXPECT_TRUE(pipes.FindCheckerTType(nullptr, pipes.exits, open, 0, 0, 0, 1, 0, nullptr));
    EXPECT_EQ(pipes.exits, LRTB_LEFT | LRTB_RIGHT);
    pipes.ClearCheck();
    EXPECT_TRUE(pipes.FindCheckerTType(&pipes.cells, pipes.exits, open, 2, 0, 2, 0, 0, 1, 0, nullptr));
    EXPECT_EQ(pipes.cells.size(), 3u);
}

TEST(GridWalk, NoCellOfAPlainGridJoins) {
    CTDLineCol<int> grid;
    grid.CreateLineCol(2, 2);
    int exits = 7;
    int open = 7;
    EXPECT_FALSE(grid.FindCheckerTType(nullptr, exits, open, 0, 0, 0, 1, 15, nullptr));
    // The refused start leaves the outputs and the marks as they were.
    EXPECT_TRUE(exits == 7 && open == 7 && grid.IsCheck(0, 0, 0));
}

TEST(GridWalk, TellsTheMarkedNeighbours) {
    CTDLineCol<int> grid;
    grid.CreateLineCol(3, 3);
    for (int line = 0; line < 3; ++line) {
        // Clears (1, 2) and (2, 1), the right and bottom neighbours of the centre.
        for (int col = 0; col < 3; ++col) grid.SetCheck(line, col, line + col == 3 ? 0 : 8);
    }
    EXPECT_EQ(grid.IsNonZeroCheckEdgeArroundTType(1, 1), LRTB_LEFT | LRTB_TOP);
    EXPECT_EQ(grid.IsNonZeroCheckEdgeArroundTType(0, 0), LRTB_RIGHT | LRTB_BOTTOM);
    EXPECT_EQ(grid.IsNonZeroCheckEdgeArroundTType(3, 0), 0);
}
