/*
 * Measures straight runs of equal cells through a given cell, along the lines and along the cols.
 * The searches that fill a list answer with bits, 1 for a kept line run and 2 for a kept col run,
 * and append only runs that reach the minimum. The marking form also skips runs whose cells are
 * all marked, and the exchange form measures as if two cells had changed places.
 */
#include "Tests/Library/Motion/Boards/LetterGrid.h"

namespace {

using Cells = std::vector<tagLineCol>;

// Seen from (2, 2): a run of 4 along the lines and one of 3 along the columns.
LetterGrid::Picture const kCross = {
    "BBBBB",  //
    "BBABB",  //
    "BAAAA",  //
    "BBABB",  //
    "BBBBB",
};

}  // namespace

TEST(GridRuns, AppendsTheRunFromTheCellOutwards) {
    LetterGrid grid(kCross);
    Cells cells = {{9, 9}};
    EXPECT_EQ(grid.FindSameLineTType(&cells, 5, 2, 2), 0);
    EXPECT_EQ(grid.FindSameColTType(&cells, 4, 2, 2), 0);
    EXPECT_EQ(cells.size(), 1u);
    EXPECT_EQ(grid.FindSameLineTType(&cells, 4, 2, 2), 1);
    EXPECT_EQ(cells, (Cells{{9, 9}, {1, 2}, {2, 2}, {3, 2}, {4, 2}}));
    // The run is (3, 0) and (3, 1), so two cells join the five in the list; the answer 2 is the
    // bit for a col run, not its length.
    EXPECT_EQ(grid.FindSameColTType(&cells, 0, 3, 0), 2);
    EXPECT_EQ(cells.size(), 7u);

    int count = 0;
    EXPECT_TRUE(grid.FindSameLineTType(count, 2, 2));
    EXPECT_EQ(count, 4);
    // The letter passed in takes the place of the one on the cell: a 'B' at (2, 2) has 'A' above
    // and below, so its run is 1.
    EXPECT_TRUE(grid.FindSameColTType(Letter{'B'}, count, 2, 2));
    EXPECT_EQ(count, 1);
    EXPECT_FALSE(grid.FindSameLineTType(count, 5, 2));
    EXPECT_EQ(grid.FindSameLineTType(nullptr, 0, 2, 2), 0);
}

TEST(GridRuns, ListsTheCellOnceForBothRuns) {
    struct {
        int minimum, kept, lines, cols;
        Cells cells;
    } const cases[] = {
        {3, 3, 4, 3, {{1, 2}, {2, 2}, {3, 2}, {4, 2}, {2, 1}, {2, 3}}},
        {4, 1, 4, -1, {{1, 2}, {2, 2}, {3, 2}, {4, 2}}},
        {5, 0, -1, -1, {}},
    };
    for (auto const& c : cases) {
        Cells cells;
        int lines = -1;
        int cols = -1;
        // A length is written only for a run that is kept, so -1 shows the untouched variable.
        // With both runs kept the shared cell is listed once, and 4 + 3 - 1 = 6 cells come out.
        EXPECT_EQ(LetterGrid(kCross).FindSameLineColTType(&cells, lines, cols, c.minimum, 2, 2), c.kept);
        EXPECT_EQ(cells, c.cells);
        EXPECT_EQ(lines, c.lines);
        EXPECT_EQ(cols, c.cols);
    }

    LetterGrid narrow({"BAB", "AAB", "BAB"});
    Cells cells;
    int lines = -1;
    int cols = -1;
    EXPECT_EQ(narrow.FindSameLineColTType(&cells, lines, cols, 3, 1, 1), 2);
    EXPECT_EQ(cells, (Cells{{1, 0}, {1, 1}, {1, 2}}));
    EXPECT_EQ(lines, -1);
}

TEST(GridRuns, APassOverTheBoardFindsEachRunOnce) {
    LetterGrid grid(kCross);
    Cells cells;
    tagLineCol extent;
    EXPECT_EQ(grid.FindSameLineColTType(&cells, &extent, 3, 2, 2, 1), 3);
    EXPECT_EQ(cells.size(), 6u);
    EXPECT_EQ(extent, tagLineCol(1, 1, 4, 3));
    // The difference 4 - 1, one less than the number of lines spanned.
    EXPECT_EQ(extent.GetLineC(), 3);
    for (tagLineCol const& cell : cells) EXPECT_TRUE(grid.IsCheck(cell.line, cell.col, 1));

    EXPECT_EQ(grid.FindSameLineColTType(&cells, &extent, 3, 2, 2, 1), 0);
    EXPECT_EQ(cells.size(), 6u);
    // With nothing found the extent shrinks to the starting cell.
    EXPECT_EQ(extent, tagLineCol(2, 2, 2, 2));
    // One fresh cell makes the whole run count again.
    grid.SetCheck(4, 2, 0);
    // (4, 2) belongs to the line run alone, so only bit 1 comes back.
    EXPECT_EQ(grid.FindSameLineColTType(&cells, &extent, 3, 2, 2, 1), 1);
}

TEST(GridRuns, TriesAnExchangeWithoutMakingIt) {
    LetterGrid grid({"BBBBB", "BBBBB", "AABBB", "BBABB", "BBBBB"});
    LetterGrid::Picture const before = grid.Look();
    int lines = 0;
    int cols = 0;
    // The 'A' from (2, 3) would stand beside (0, 2) and (1, 2), a line run of 3.
    EXPECT_TRUE(grid.SwapFindSameLineColTType(lines, cols, 2, 2, 2, 3));
    EXPECT_EQ(lines, 3);
    EXPECT_EQ(cols, 1);
    // Seen from the other end, the 'B' arriving at (2, 3) fills the line to 5. Its col run is 2,
    // as (2, 2) would then hold the 'A'.
    EXPECT_TRUE(grid.SwapFindSameLineColTType(lines, cols, 2, 3, 2, 2));
    EXPECT_EQ(lines, 5);
    EXPECT_EQ(cols, 2);
    EXPECT_EQ(grid.Look(), before);

    EXPECT_FALSE(grid.SwapTType(2, 2, 2, 5));
    EXPECT_TRUE(grid.SwapTType(2, 2, 2, 3));
    EXPECT_EQ(grid.Look(), (LetterGrid::Picture{"BBBBB", "BBBBB", "AAABB", "BBBBB", "BBBBB"}));
}
