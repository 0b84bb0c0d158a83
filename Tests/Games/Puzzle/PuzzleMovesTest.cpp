/*
 * Checks the search for possible moves. Random boards are judged twice, by Plain, which tries the
 * exchanges one by one, and by the game's own search, and both must agree whatever side is given.
 * Small hand-made boards then pin down which cell a hint names, how cells in motion affect the
 * NoMove searches, and what becomes of a hint when nothing is found. In both forms of board the
 * line is the position within a row and the column is the number of the row.
 */
#include <random>
#include <set>

#include "Tests/Games/Puzzle/PuzzleTable.h"
#include "Tests/Support/Soak.h"

namespace {

constexpr int kAllSides[] = {LRTB_LEFT, LRTB_TOP, LRTB_RIGHT, LRTB_BOTTOM};

/// A board as plain numbers, judged without any of the game's own searches.
struct Plain {
    int lines, cols;
    std::vector<int> kinds;

    // Cells lie row after row: on a board of 4 lines, the cell (1, 2) is at 1 + 2 * 4 = 9.
    int& at(int line, int col) { return kinds[line + col * lines]; }
    bool isOn(int line, int col) const { return line >= 0 && line < lines && col >= 0 && col < cols; }

    bool hasRunThrough(int line, int col) {
        // Counts equal neighbours without the cell itself, so two along one axis make a run of
        // three.
        auto const count = [&](int dl, int dc) {
            int n = 0;
            for (int l = line + dl, c = col + dc; isOn(l, c) && at(l, c) == at(line, col); l += dl, c += dc) ++n;
            return n;
        };
        return count(-1, 0) + count(1, 0) >= 2 || count(0, -1) + count(0, 1) >= 2;
    }
    int groupOf(int line, int col) {
        std::set<std::pair<int, int>> seen;
        std::vector<std::pair<int, int>> open{{line, col}};
        while (!open.empty()) {
            auto const [l, c] = open.back();
            open.pop_back();
            // A cell can be pushed from several sides. The failed insert drops the repeats, which
            // also brings the loop to an end.
            if (!isOn(l, c) || at(l, c) != at(line, col) || !seen.insert({l, c}).second) continue;
            for (auto const& step : grids::kSides) open.push_back({l + step.line, c + step.col});
        }
        return static_cast<int>(seen.size());
    }
    bool isJoined(bool runs, int line, int col) { return runs ? hasRunThrough(line, col) : groupOf(line, col) >= 3; }
    bool isReady(bool runs) {
        for (int i = 0; i < lines * cols; ++i) {
            if (isJoined(runs, i % lines, i / lines)) return true;
        }
        return false;
    }
    /// Whether an exchange of this cell with a neighbour makes something.
    bool canMove(bool runs, int line, int col) {
        for (auto const& step : grids::kSides) {
            int const l = line + step.line;
            int const c = col + step.col;
            // Exchanging equal kinds changes nothing, so it can't count as a move.
            if (!isOn(l, c) || at(l, c) == at(line, col)) continue;
            std::swap(at(l, c), at(line, col));
            // Either of the two cells may complete something, so both are looked at before the
            // exchange is undone.
            bool const made = isJoined(runs, l, c) || isJoined(runs, line, col);
            std::swap(at(l, c), at(line, col));
            if (made) return true;
        }
        return false;
    }
    bool canMove(bool runs) {
        for (int i = 0; i < lines * cols; ++i) {
            if (canMove(runs, i % lines, i / lines)) return true;
        }
        return false;
    }
};

/// Up to 6 x 6 cells of many kinds, so that boards with and without a move both occur.
Plain RandomBoard(std::mt19937& random, bool runs) {
    // Deals again until nothing is joined, since the search is about boards at rest. Kinds stay
    // within 1 to 9, so that each fits one digit in the rows of a PuzzleTable.
    for (;;) {
        Plain board{static_cast<int>(3 + random() % 4), static_cast<int>(3 + random() % 4), {}};
        int const kinds = static_cast<int>(4 + random() % 6);
        for (int i = 0; i < board.lines * board.cols; ++i)
            board.kinds.push_back(static_cast<int>(1 + random() % kinds));
        if (!board.isReady(runs)) return board;
    }
}

}  // namespace

class PuzzleMoves : public testing::TestWithParam<int> {};

TEST_P(PuzzleMoves, AreFoundExactlyWhenThereIsOne) {
    bool const runs = GetParam() == PUZZLETYPE_LINECOL;
    std::mt19937 random(SoakSeed());
    PuzzleTable table(GetParam());
    int found = 0;
    int const count = SoakCount(20000);
    for (int i = 0; i < count; ++i) {
        Plain board = RandomBoard(random, runs);
        PuzzleTable::Rows rows(board.cols);
        for (int j = 0; j < board.lines * board.cols; ++j) {
            rows[j / board.lines] += static_cast<char>('0' + board.kinds[j]);
        }
        table.CreateLineCol(board.lines, board.cols);
        table.Set(rows);
        table.m_cRandomType.CreateRandom(9, 1, 0);

        bool const possible = board.canMove(runs);
        found += possible;
        // The answer has to be the same for each side. The hint may differ, so it is judged by
        // trying it on the plain board.
        for (int side : kAllSides) {
            tagLineCol hint = kNoCell;
            ASSERT_EQ(table.IsMovePuzzle(side, &hint, 3), possible) << testing::PrintToString(rows) << side;
            ASSERT_EQ(table.IsMovePuzzle_NoMove(side, nullptr, 3), possible);
            if (!possible) {
                EXPECT_TRUE(hint.IsNonLineCol());
                continue;
            }
            EXPECT_TRUE(board.canMove(runs, hint.GetByte(0), hint.GetByte(1)))
                << testing::PrintToString(rows) << " from " << side << ": " << hint.GetByte(0) << ", "
                << hint.GetByte(1);
            EXPECT_NE(table.DirectPuzzlLineCol(&hint, 3), 0);
        }
    }
    // Guards the test itself: of 20000 boards more than 1000 must have a move and at least one
    // must have none, or a branch above went untested.
    EXPECT_GT(found, count / 20);
    EXPECT_LT(found, count);
}

// The plus turns the enumerators into the int that the parameter type asks for.
INSTANTIATE_TEST_SUITE_P(, PuzzleMoves, testing::Values(+PUZZLETYPE_LINECOL, +PUZZLETYPE_FIXED));

TEST(PuzzleMove, NamesTheCellToDrag) {
    // 5 is the kind that can be joined; the rest never is.
    struct {
        PuzzleTable::Rows rows;
        tagLineCol drag;
    } const cases[] = {
        {{"5515", "2323", "3232"}, {3, 0}}, {{"5155", "2323", "3232"}, {0, 0}}, {{"5512", "2353", "3232"}, {2, 1}},
        {{"5152", "2523", "3232"}, {1, 1}}, {{"5123", "2553", "3232"}, {0, 0}}, {{"1553", "5232", "2323"}, {0, 1}},
    };
    using Game = CPuzzleProcess;
    using Test = bool (Game::*)(int, int, tagLineCol*);
    struct {
        Test test, restingTest;
        bool (Game::*fixedTest)(int, int, tagLineCol*, int);
        tagLineCol corner;
    } const corners[] = {
        {&Game::IsMovePuzzleTL, &Game::IsMovePuzzleTL_NoMove, &Game::IsMoveFixedPuzzleTL, {0, 0}},
        {&Game::IsMovePuzzleTR, &Game::IsMovePuzzleTR_NoMove, &Game::IsMoveFixedPuzzleTR, {3, 0}},
        {&Game::IsMovePuzzleBL, &Game::IsMovePuzzleBL_NoMove, &Game::IsMoveFixedPuzzleBL, {0, 2}},
        {&Game::IsMovePuzzleBR, &Game::IsMovePuzzleBR_NoMove, &Game::IsMoveFixedPuzzleBR, {3, 2}},
    };
    // In the first board the 5 at (3, 0) goes left and completes 555 in the top row. In the fifth
    // the 5 in the corner goes down and completes 555 in the row below.
    for (auto const& [rows, drag] : cases) {
        for (auto const& [test, restingTest, fixedTest, corner] : corners) {
            // The board and its answer, turned over to that corner.
            PuzzleTable::Rows turned = rows;
            if (corner.col > 0) std::ranges::reverse(turned);
            for (std::string& row : turned) {
                if (corner.line > 0) std::ranges::reverse(row);
            }
            auto const [line, col] = std::pair(corner.line, corner.col);
            // For the corner (3, 2) a drag at (2, 1) becomes (3 - 2, 2 - 1) = (1, 1); for the
            // corner (0, 0) it stays as it is.
            tagLineCol const expected(std::abs(line - drag.line), std::abs(col - drag.col));

            PuzzleTable table(PUZZLETYPE_LINECOL, turned);
            tagLineCol hint;
            EXPECT_TRUE((table.*test)(line, col, &hint)) << testing::PrintToString(turned);
            EXPECT_EQ(hint, tagLineCol(static_cast<char>(expected.line), static_cast<char>(expected.col), -1, -1))
                << testing::PrintToString(turned);
            EXPECT_TRUE(table.IsMovePuzzleLC(expected.line, expected.col));
            EXPECT_TRUE((table.*fixedTest)(line, col, nullptr, 3));

            EXPECT_TRUE((table.*restingTest)(line, col, nullptr));
            // With all 12 cells in motion the NoMove test must give up, while the plain one still
            // finds the move.
            for (int i = 0; i < 12; ++i) table.GetTType(i % 4, i / 4).SetDelay(1, {}, {10, 10});
            EXPECT_FALSE((table.*restingTest)(line, col, nullptr));
            EXPECT_TRUE((table.*test)(line, col, nullptr));
        }
    }
}

TEST(PuzzleMove, IsNotFoundWhereCellsStillMove) {
    // The top row has 5 at 0, 1 and 3, so the last one has to go left into the gap at 2.
    PuzzleTable table(PUZZLETYPE_LINECOL, With(kStill, {{0, 0}, {1, 0}, {3, 0}}));
    auto const isFound = [&](int moving) {
        CPuzzle& cell = table.GetTType(moving, 0);
        cell.SetDelay(1, {}, {10, 10});
        bool const found = table.IsMovePuzzle_NoMove(LRTB_TOP, nullptr, 3);
        EXPECT_TRUE(table.IsMovePuzzle(LRTB_TOP, nullptr, 3));
        // Brings the cell to rest again, so that the next call has one moving cell and not two.
        cell.m_cMovePos = {};
        return found;
    };
    EXPECT_TRUE(isFound(0)) << "the cell at which the search starts may move";
    EXPECT_FALSE(isFound(1));
    EXPECT_FALSE(isFound(2)) << "the gap moves";
}

TEST(PuzzleMove, GroupsNeedNoExchange) {
    PuzzleTable table(PUZZLETYPE_SAME, {"121", "212", "122"});
    tagLineCol hint;
    EXPECT_TRUE(table.IsMovePuzzle(LRTB_TOP, &hint, 2));
    EXPECT_EQ(hint, tagLineCol(2, 1, -1, -1));
    EXPECT_TRUE(table.IsMovePuzzle(LRTB_TOP, &hint, 3));
    EXPECT_FALSE(table.IsMovePuzzle(LRTB_TOP, &hint, 4));
    EXPECT_TRUE(hint.IsNonLineCol());
    // A search that finds nothing clears the hint, but a side that doesn't exist leaves it
    // untouched.
    hint = {1, 2, 3, 4};
    EXPECT_FALSE(table.IsMovePuzzle(3, &hint, 2)) << "no side";
    EXPECT_EQ(hint, tagLineCol(1, 2, 3, 4));
}

TEST(PuzzleMove, LooksAroundOneCell) {
    // Going down from (0, 0), the 5 arrives next to those at (1, 1) and (0, 2), which makes three.
    PuzzleTable table(PUZZLETYPE_FIXED, {"5125", "1512", "5121"});
    struct {
        int side, line, col, minimum;
        bool found;
        tagLineCol hint;
    } const cases[] = {
        {LRTB_TOP, 0, 0, 3, true, {0, 0, -1, -1}},
        {LRTB_TOP, 0, 0, 1, false, {}},
        {LRTB_TOP, 3, 0, 3, false, {}},
        {5, 0, 0, 3, false, {}},
    };
    for (auto const& [side, line, col, minimum, found, expected] : cases) {
        tagLineCol hint;
        EXPECT_EQ(table.IsMovePuzzleMove(side, line, col, &hint, minimum), found) << side << ": " << minimum;
        EXPECT_EQ(hint, expected);
    }
    // Now the 5 at (0, 2) has another beside it at (1, 2), while the one at (0, 0) still stands
    // alone, so the hint passes over the corner.
    table.Set({"5125", "1512", "5521"});
    tagLineCol hint;
    EXPECT_TRUE(table.IsMovePuzzleMove(LRTB_TOP, 0, 0, &hint, 3));
    EXPECT_EQ(hint, tagLineCol(0, 2, -1, -1)) << "the first that touches another";
}
