/*
 * Checks CBaseLineCol, a board of typed cells that can find and clear groups, slide the rest into
 * the holes and refill from outside. Line is the horizontal index and col the vertical one.
 * Clearing fills queues that sliding and refilling work through afterwards, and a cell remembers
 * where its content came from. The board also keeps random weights that make rare types more
 * likely, and these must match the cells after its operations. The Board helper opens up the
 * weights and records the clear callbacks.
 */
#include "Library/Motion/Boards/BaseLineCol.h"

#include "Tests/Library/Motion/Boards/LetterGrid.h"
#include "Tests/Support/Plane.h"

namespace {

using Cells = std::vector<tagLineCol>;

/// Cells of 10 by 10, typed by column from 1 up.
struct Board : CBaseLineCol {
    // ChangeType with 2 numbers the cells by column, so a column is one group of equal cells.
    Board(int lines, int cols, int types = 9) {
        CreateLineCol(types, {}, {10, 10}, {}, lines, cols);
        ChangeType(2, 1);
    }
    void SetTypes(Cells const& cells, int type) {
        for (tagLineCol const& cell : cells) GetTType(cell.line, cell.col).Type(type);
    }
    // Types count from 1 and the random entries from 0. The -1 stays if no entry is found, so it
    // cannot pass for a weight.
    int Weight(int type) const {
        int weight = -1;
        m_cRandom.GetRandom(type - 1, weight);
        return weight;
    }
    // A type's weight is the number of cells not showing it: 3 of 12 cells gives 9, and a type
    // that is absent gets the full 12.
    bool AreWeightsInStep() const {
        for (int type = 1; type <= m_cRandom.TotalRandom(); ++type) {
            int count = 0;
            for (int line = 0; line < GetLine(); ++line) {
                for (int col = 0; col < GetCol(); ++col) count += GetTType(line, col) == type;
            }
            if (Weight(type) != TotalLineCol() - count) return false;
        }
        return true;
    }
    // One digit per column, readable only for types up to 9; an empty cell is 0.
    std::string Types(int line) const {
        std::string types;
        for (int col = 0; col < GetCol(); ++col) types += static_cast<char>('0' + GetTType(line, col).Type());
        return types;
    }

    // The first override is called for single cells and is only counted; the second is called for
    // a group and its last count and type are kept.
    void ClearLineCol(int, int, int, tagType) override { ++cleared; }
    void ClearLineCol(int count, tagType word) override { lastClear = {count, word.GetType()}; }
    int cleared = 0;
    std::pair<int, int> lastClear;
};

}  // namespace

TEST(BaseLineCol, LiesOnItsGeometry) {
    CBaseLineCol board;
    ASSERT_TRUE(board.CreateLineCol(5, {10, 100}, {57.5, 57.5}, {1, 1}, 8, 8));
    // Eight cells of 57.5 and seven gaps of 1 make 467 on both axes.
    EXPECT_EQ(board.GetLineColArea(), CFRect(10, 100, 477, 567));
    CBaseLC* cell = nullptr;
    EXPECT_EQ(board.GetLineCol(2, 3, &cell), CFRect(127, 275.5, 184.5, 333));
    EXPECT_EQ(cell, board.GetTTypePtr(2, 3));
    EXPECT_EQ(board.GetLineCol(19, nullptr), board.GetLineCol(3, 2, nullptr));
    // A place off the board still has a rectangle, 10 - 58.5 = -48.5, but the cell pointer is left
    // as it was.
    EXPECT_EQ(board.GetLineCol(-1, 0, &cell).left, -48.5);
    EXPECT_EQ(cell, board.GetTTypePtr(2, 3));
    tagType* word = nullptr;
    EXPECT_EQ(board.GetLineCol_Prev(9, {}, {5, 5}, {}, &word), CFRect(5, 5, 10, 10));
    EXPECT_EQ(word, nullptr);
    // A failed creation leaves no board behind, so the next lookup gives an empty rectangle.
    EXPECT_FALSE(board.CreateLineCol(5, {}, {1, 1}, {}, 0, 8));
    EXPECT_EQ(board.GetLineCol(3, &cell), CFRect());
}

TEST(BaseLineCol, ACellRemembersWhereItsContentCameFrom) {
    CBase brick;
    CBaseLC cells[3];
    for (int i = 0; i < 3; ++i) cells[i].SetBaseLC(0, i, 0);
    cells[2].SetBaseLC(7);
    cells[2].SetDBaseIDPtr(&brick);
    cells[1] = cells[2];
    cells[0] = cells[1];
    // Across two copies the first origin (2, 0) is kept and the last stop (1, 0) ends the list,
    // while the cell's own position never changes.
    EXPECT_EQ(cells[0].m_tMoveLineCol, tagLineCol(2, 0));
    EXPECT_EQ(cells[0].m_cvMoveList.back(), tagLineCol(1, 0));
    EXPECT_EQ(static_cast<tagLineCol const&>(cells[0]), tagLineCol(0, 0));
    EXPECT_EQ(cells[0].GetDBaseIDPtr(), &brick);
    // Assigning a fresh cell wipes the history and the linked object too.
    cells[0] = CBaseLC();
    EXPECT_TRUE(cells[0].IsFind() && cells[0].m_tMoveLineCol.IsNonLineCol() && cells[0].m_cvMoveList.IsEmpty());
    EXPECT_FALSE(cells[0].IsDBaseID());
}

TEST(BaseLineCol, WeighsTypesByTheirRarity) {
    Board board(4, 3, 4);
    board.ChangeType(1, 1);
    EXPECT_EQ(board.Types(2), "333");
    for (int type = 1; type <= 4; ++type) EXPECT_EQ(board.Weight(type), 9);
    board.ChangeType(0, 0);
    EXPECT_TRUE(board.AreWeightsInStep());
}

TEST(BaseLineCol, ExceptsWhatWouldMakeARun) {
    // Two cells of type 3 beside (2, 2).
    struct {
        int mode, side;
        Cells pair;
    } const cases[] = {
        {EXCEPTMODE_PAIR, LRTB_LEFT, {{0, 2}, {1, 2}}},       {EXCEPTMODE_PAIR, LRTB_TOP, {{2, 0}, {2, 1}}},
        {EXCEPTMODE_PAIR, LRTB_RIGHT, {{3, 2}, {4, 2}}},      {EXCEPTMODE_PAIR, LRTB_BOTTOM, {{2, 3}, {2, 4}}},
        {EXCEPTMODE_PAIR, EXCEPTSIDE_LINE, {{1, 2}, {3, 2}}}, {EXCEPTMODE_PAIR, EXCEPTSIDE_COL, {{2, 1}, {2, 3}}},
        {EXCEPTMODE_COUNT, LRTB_LEFT, {{0, 1}, {2, 1}}},      {EXCEPTMODE_COUNT, LRTB_TOP, {{1, 0}, {1, 2}}},
        {EXCEPTMODE_COUNT, LRTB_RIGHT, {{3, 2}, {3, 4}}},     {EXCEPTMODE_COUNT, LRTB_BOTTOM, {{2, 3}, {4, 3}}},
        {EXCEPTMODE_COUNT, EXCEPTSIDE_COL, {{1, 1}, {3, 3}}},
    };
    Board board(5, 5, 4);
    for (auto const& c : cases) {
        for (int line = 0; line < 5; ++line) {
            for (int col = 0; col < 5; ++col) board.GetTType(line, col).Type(0);
        }
        board.SetTypes(c.pair, 3);
        board.m_nExceptMode = c.mode;
        // The flag turns the rule round: without it type 3 is never drawn, with it nothing else
        // is. The unary plus keeps the list's deduced type int however the constant is declared.
        for (int only : {0, +EXCEPTSIDE_ONLY}) {
            board.m_nExceptSide = c.side | only;
            // The draw is random, so a single one could pass by luck.
            for (int i = 0; i < 20; ++i) EXPECT_EQ(board.MakeType(2, 2) == 3, only != 0) << c.mode << ' ' << c.side;
            EXPECT_EQ(board.m_cRandom.TotalExcept(), 1);
        }
        // Looks at the other sides and also breaks the pair by making one cell type 4, so nothing
        // may be excepted.
        board.m_nExceptSide = LRTB_ALL & ~c.side;
        board.SetTypes({c.pair[1]}, 4);
        board.MakeType(2, 2);
        EXPECT_EQ(board.m_cRandom.TotalExcept(), 0) << c.mode << ' ' << c.side;
    }
    board.m_nExceptMode = 0;
    board.MakeType(2, 2);
    EXPECT_EQ(board.m_cRandom.TotalExcept(), 0);
}

TEST(BaseLineCol, CountsTypes) {
    Board board(3, 3);
    board.SetTypes({{0, 0}, {2, 2}}, 5);
    std::vector<int> counts;
    // The lower bounds are cut to the board, leaving four cells: one 5, one 1 and two 2s. A type
    // is counted at its number less one.
    board.CountType(&counts, -1, -1, 1, 1);
    EXPECT_EQ(counts, (std::vector<int>{1, 2, 0, 0, 1, 0, 0, 0, 0}));
    int top = 0;
    // Without the cell (1, 1) four types occur twice. Reading line by line gives 5, 2, 3, then 1,
    // 3, so 3 is the first to be seen twice.
    EXPECT_EQ(board.CountType(top, &counts, 0, 0, 2, 2, 1, 1), 2);
    EXPECT_EQ(top, 3) << "the first to reach the count";
    EXPECT_EQ(board.CountType(top, &counts, 0, 0, 3, 2, 1, 1), 0);
}

TEST(BaseLineCol, ClearsAGroup) {
    Board board(4, 4);
    Cells cells = {{9, 9}};
    // FindSame appends to what the list holds, while a successful ClearSame starts it afresh.
    EXPECT_EQ(board.FindSame(0, 2, &cells), 4);
    EXPECT_EQ(cells.size(), 5u);
    EXPECT_EQ(board.ClearSame(3, 1, &cells), 4);
    EXPECT_EQ(cells.size(), 4u);
    EXPECT_EQ(board.Weight(2), 16);
    // The cell is empty by now, so no group is found and the list keeps its old content.
    EXPECT_EQ(board.ClearSame(3, 1, &cells), 0);
    EXPECT_EQ(cells.size(), 4u);
    // Two empty cells count as the same; a place off the board matches nothing.
    EXPECT_TRUE(board.IsSame(0, 1, 3, 1));
    EXPECT_FALSE(board.IsSame(0, 1, 4, 1));
}

TEST(BaseLineCol, QueuesSlidesAndRefillsStripes) {
    struct {
        int side;
        Cells starts;  // of the new content of column index 1
        int lineByte, freedByte;
    } const cases[] = {{LRTB_LEFT, {{8, 1}, {9, 1}}, 2, 6}, {LRTB_RIGHT, {{-1, 1}, {-2, 1}}, 5, 1}};
    for (auto const& c : cases) {
        Board board(8, 6);
        Cells marks = {{2, 1}, {5, 1}, {3, 4}, {6, 4}};
        board.GetTType(5, 1).SetSType2(77);
        board.ClearBaseEvent(c.side, &marks, &board.m_cvShift, &board.m_cvSpecial);
        EXPECT_TRUE(marks.empty());
        EXPECT_EQ(board.cleared, 4);
        // The group call comes once for all four cells and carries the type of the first mark.
        EXPECT_EQ(board.lastClear, std::pair(4, 2));
        ASSERT_EQ(board.m_cvSpecial.TotalVector(), 1);
        EXPECT_EQ(board.m_cvSpecial[0], std::pair(77, tagLineCol(5, 1)));
        ASSERT_EQ(board.m_cvShift.TotalVector(), 2);
        // One entry per column; its count is 0 until ShiftBase has found the two holes.
        EXPECT_EQ(board.m_cvShift[0], std::pair(0, tagLineCol(2, 1, c.lineByte, 1)));

        board.ShiftBase(c.side, &board.m_cvShift);
        EXPECT_EQ(board.m_cvShift[0], std::pair(2, tagLineCol(2, 1, c.lineByte, c.freedByte)));
        EXPECT_TRUE(board.FillBase(c.side, &board.m_cvShift));
        Cells starts;
        for (int line = 0; line < 8; ++line) {
            CBaseLC const& cell = board.GetTType(line, 1);
            EXPECT_NE(cell, 0);
            // Slid content comes from a place on the board, so an origin outside it marks the new
            // content.
            if (!cell.m_tMoveLineCol.IsNonLineCol() && !board.IsUsableLineCol(cell.m_tMoveLineCol.line, 1)) {
                starts.push_back(cell.m_tMoveLineCol);
            }
        }
        if (c.side == LRTB_RIGHT) std::reverse(starts.begin(), starts.end());
        EXPECT_EQ(starts, c.starts);
        EXPECT_TRUE(board.AreWeightsInStep());
    }
}

TEST(BaseLineCol, AStepSlidesWhatAnEarlierOneCleared) {
    Board board(4, 5);
    EXPECT_FALSE(board.SetLineCol(4, 0));
    EXPECT_TRUE(board.SetLineCol(3, 3));
    // A step slides what was cleared before it and then clears what is newly marked, so the first
    // one leaves a hole and reports no slide.
    EXPECT_FALSE(board.StepBaseProcess(LRTB_BOTTOM, false, false));
    EXPECT_EQ(board.Types(3), "12305");
    board.SetLineCol(3, 4);
    EXPECT_TRUE(board.StepBaseProcess(LRTB_BOTTOM, false, false));
    // The hole at col 3 is closed before the cell at col 4 is cleared. The first character is
    // skipped because new content there is random.
    EXPECT_EQ(board.Types(3).substr(1), "1230");
    EXPECT_TRUE(board.StepBaseProcess(LRTB_BOTTOM, false, false));
    EXPECT_EQ(board.Types(3).substr(2), "123");
    EXPECT_FALSE(board.StepBaseProcess(LRTB_BOTTOM, false, false));
    EXPECT_TRUE(board.AreWeightsInStep());

    board.SetLineCol(0, 0);
    board.m_cvFill.AddVector(tagLineCol(0, 0));
    // A queued cell off the board must be dropped without harm, and the queue still has to end
    // empty.
    board.m_cvFill.AddVector(tagLineCol(9, 0));
    EXPECT_FALSE(board.StepBaseProcess(LRTB_BOTTOM, true, false));
    EXPECT_FALSE(board.StepBaseProcess(LRTB_BOTTOM, true, false));
    EXPECT_EQ(board.Types(0), "02345") << "in place an emptied cell stays empty";
    EXPECT_TRUE(board.m_cvFill.IsEmpty() && board.m_cvShift.IsEmpty());
}

TEST(BaseLineCol, ClosesWholeStripes) {
    struct {
        int side;
        bool columns;
        tagLineCol freed, moved;
        std::string kept;
    } const cases[] = {
        {LRTB_BOTTOM, true, {0, 0, 9, 1}, {0, 2, 9, 5}, "--124578"},
        {LRTB_TOP, true, {0, 6, 9, 7}, {0, 2, 9, 5}, "124578--"},
        {LRTB_LEFT, false, {8, 0, 9, 7}, {2, 0, 7, 7}, ""},
        {LRTB_RIGHT, false, {0, 0, 1, 7}, {2, 0, 5, 7}, ""},
    };
    for (auto const& c : cases) {
        for (bool apply : {false, true}) {
            Board board(10, 8);
            // The values (7, 7) show which results were written: neither without a closed stripe,
            // and the freed range only when applying.
            tagLineCol moved(7, 7);
            tagLineCol freed(7, 7);
            EXPECT_FALSE(board.ShiftBase(c.side, &moved, &freed, apply));
            EXPECT_EQ(moved, tagLineCol(7, 7));
            Cells marks;
            for (int stripe : {2, 5}) {
                for (int i = 0; i < (c.columns ? 10 : 8); ++i) {
                    marks.push_back(c.columns ? tagLineCol(i, stripe) : tagLineCol(stripe, i));
                }
            }
            board.ClearBaseEvent(c.side, &marks, nullptr, nullptr);
            EXPECT_TRUE(board.ShiftBase(c.side, &moved, &freed, apply));
            EXPECT_EQ(moved, c.moved);
            EXPECT_EQ(freed, apply ? c.freed : tagLineCol(7, 7));
            EXPECT_TRUE(board.AreWeightsInStep());
            std::string const types = board.Types(9);
            for (std::size_t i = 0; i < c.kept.size(); ++i) {
                // The slide happens in both runs. Without apply the freed cells stay 0; with it
                // they get new types, which are random and so only tested for not being 0.
                EXPECT_TRUE(c.kept[i] == '-' ? (types[i] != '0') == apply : types[i] == c.kept[i]) << types;
            }
        }
    }
}
