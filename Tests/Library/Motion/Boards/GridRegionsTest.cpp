/*
 * Looks for connected cells of one kind on small letter pictures. The marking searches leave a
 * mask in the check words, so a second search from a marked cell finds nothing until ClearCheck;
 * the look-ahead and NoCheck forms can be repeated without it. A region below the minimum counts
 * as 0.
 */
#include "Tests/Library/Motion/Boards/LetterGrid.h"

using Cells = std::vector<tagLineCol>;

TEST(GridRegions, ListsTheRegionDepthFirst) {
    LetterGrid grid({"ABB", "AAB", "BAA"});
    Cells cells;
    // The walk finishes the branch through (0, 1) to (0, 0) before it turns to (1, 2).
    EXPECT_EQ(grid.FindSameTTypeLineCol(&cells, 3, 1, 1, 1), 5);
    EXPECT_EQ(cells, (Cells{{1, 1}, {0, 1}, {0, 0}, {1, 2}, {2, 2}}));
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(0, 0, 0, 1), 0) << "is marked";
    grid.ClearCheck();
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(6, 0, 0, 1), 0);
    EXPECT_TRUE(grid.IsCheck(2, 2, 1)) << "the marks of a small region stay";
}

TEST(GridRegions, ASingleCellCountsOnlyWithoutAMinimum) {
    LetterGrid grid({"AB.", "BA."});
    // Even a minimum of 1 refuses a lone cell; only 0 lets it count.
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(1, 0, 0, 1), 0);
    grid.ClearCheck();
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(0, 0, 0, 1), 1);
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(0, 2, 0, 1), 0) << "free cells are no region";
    grid.ClearCheck();
    Cells cells;
    // The cross form steps diagonally, from (0, 0) to (1, 1).
    EXPECT_EQ(grid.FindCrossSameTTypeLineCol(&cells, 2, 0, 0, 1), 2);
    EXPECT_EQ(cells, (Cells{{0, 0}, {1, 1}}));
}

TEST(GridRegions, LooksAheadToAMove) {
    // 'A' from (2, 2) to (2, 3) would join the two beside it.
    LetterGrid grid({"BBBBB", "BBBBB", "BBABB", "BABBB", "BABBB"});
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(3, 2, 2, 2, 3, 1), 3);
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(4, 2, 2, 2, 3, 1), 0);
    Cells cells = {{9, 9}};
    EXPECT_EQ(grid.FindSameTTypeLineCol(&cells, 3, 2, 2, 2, 3, 1), 3);
    EXPECT_EQ(cells, (Cells{{9, 9}, {2, 3}, {1, 3}, {1, 4}}));
    EXPECT_EQ(grid.FindSameTTypeLineCol(&cells, 4, 2, 2, 2, 3, 1), 0);
    EXPECT_EQ(cells.size(), 4u);
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(2, 2, 2, 2, 5, 1), 0);

    // Groups on two sides add up, though none reaches the minimum alone.
    LetterGrid split({"BAB", "ABA", "BBB"});
    // 'A' moves from (1, 0) to (1, 1) between (0, 1) and (2, 1). The cell it leaves is not
    // counted, or the result would be 4.
    EXPECT_EQ(split.FindSameTTypeLineColCnt(3, 1, 0, 1, 1, 1), 3);
}

TEST(GridRegions, CountsWithinAWindowWithoutMarks) {
    LetterGrid grid({"AAAA", "AAAA", "AAAB"});
    grid.SetCheck(1, 1, 1);
    EXPECT_EQ(grid.FindSameTTypeLineColCntNoCheck(0, 1, 1, 1, 0, 2, 9), 6);
    EXPECT_EQ(grid.FindSameTTypeLineColCntNoCheck(7, 1, 1, 1, 0, 2, 9), 0);
    EXPECT_EQ(grid.FindSameTTypeLineColCntNoCheck(0, 3, 2, 0, 0, 3, 2), 1);
    EXPECT_TRUE(grid.IsCheck(1, 1, 1) && grid.IsCheck(2, 1, 0));
}

TEST(GridRegions, ScansRectangles) {
    LetterGrid grid({"ABC", "AGA", "BBA"});
    int count = 9;
    Cells cells;
    // The first corner names the kind and must lie on the grid; the other may lie on either side
    // and is cut to the edge.
    EXPECT_TRUE(grid.CountSameLineColTType(count, 2, 2, -5, 9, &cells));
    EXPECT_EQ(count, 1);
    EXPECT_TRUE(grid.CountSameLineColTType(count, 0, 0, 9, 9, nullptr));
    EXPECT_EQ(count, 4);
    EXPECT_FALSE(grid.CountSameLineColTType(count, 3, 0, 0, 0, nullptr));
    cells.clear();
    EXPECT_TRUE(grid.FindMaxValue(&cells, 2, 2, 2, 0, 0));
    EXPECT_EQ(cells, (Cells{{1, 1}, {2, 0}}));
    // The number is a threshold to be exceeded: with 2 only 'G' (7) and 'C' (3) qualify, with 7
    // nothing does, and the scan still succeeds.
    EXPECT_TRUE(grid.FindMaxValue(&cells, 7, 2, 2, 0, 0));
    EXPECT_FALSE(grid.FindMaxValue(&cells, 2, 0, 0, 3, 0));
    EXPECT_EQ(cells.size(), 2u);
}

TEST(GridRegions, LargeBoardsNeedNoStack) {
    CTDLineCol<int> grid;
    grid.CreateLineCol(2000, 1000, 3);
    EXPECT_EQ(grid.FindSameTTypeLineColCnt(0, 0, 0, 1), 2000000);
}
