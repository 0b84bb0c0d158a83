/*
 * Moves filled cells over free ones, in single rows, whole stripes, reels and turned blocks. Most
 * tests write a picture, shift it and compare the picture afterwards, together with the number of
 * cells or stripes freed. Elements held by value move within the grid, while for a grid of
 * pointers the contents move and the pointers stay. A soak test compares random rows with a stable
 * partition.
 */
#include <algorithm>
#include <random>

#include "Tests/Library/Motion/Boards/LetterGrid.h"
#include "Tests/Support/Soak.h"

namespace {

using Picture = LetterGrid::Picture;

/// A row as one column index of a grid, and back.
std::string ShiftRow(std::string const& row, int side, int start, int& freed) {
    // One text makes a grid with a single col, so the row runs along the line index.
    LetterGrid grid({row});
    freed = grid.FindShiftTTypeRe(side, start, 0);
    return grid.Look()[0];
}

}  // namespace

TEST(GridShifts, CloseTheGapsTowardsASide) {
    // A start of -1 or one beyond the end takes the whole row. Otherwise cells between the start
    // and the side stay put: ".A.B" to the left from 2 closes the gap at 2 but keeps the one at 0.
    struct {
        std::string row;
        int side, start;
        std::string shifted;
        int freed;
    } const cases[] = {
        {"A.B..C", LRTB_LEFT, -1, "ABC...", 3}, {"A.B..C", LRTB_RIGHT, -1, "...ABC", 3},
        {".A.B", LRTB_LEFT, 2, ".AB.", 1},      {"A.B.", LRTB_RIGHT, 1, ".AB.", 1},
        {"ABC", LRTB_LEFT, 0, "ABC", 0},        {"...", LRTB_RIGHT, 99, "...", 3},
    };
    for (auto const& c : cases) {
        int freed = -1;
        EXPECT_EQ(ShiftRow(c.row, c.side, c.start, freed), c.shifted) << c.row;
        EXPECT_EQ(freed, c.freed) << c.row;
    }

    // The counters are static and shared by all letters, so the cases above have already raised
    // them.
    Letter::made = Letter::cleared = 0;
    int freed = 0;
    ShiftRow("A.B..C", LRTB_LEFT, -1, freed);
    EXPECT_EQ(Letter::cleared, 3);
    EXPECT_EQ(Letter::made, 4 + 2 + 1);

    LetterGrid grid({"A.A", "...", "B.B"});
    EXPECT_EQ(grid.FindShiftBottomTType(0, -1, 0), 1);
    EXPECT_EQ(grid.FindShiftTopTType(2, -1, 0), 1);
    EXPECT_EQ(grid.Look(), (Picture{"..A", "A.B", "B.."}));
}

TEST(GridShifts, PointersStayAndJumpOverFixedCells) {
    struct {
        std::string row;
        std::string fixed;  // 'd' disabled, 'n' null
        int side;
        std::string shifted;
        int freed;
    } const cases[] = {
        {"AX.B", "-d--", LRTB_RIGHT, ".XAB", 1},
        {"A..B", "-n--", LRTB_LEFT, "A.B.", 1},
        {".BX", "--d", LRTB_LEFT, "B.X", 2},
        {".B.", "--n", LRTB_LEFT, "B..", 2},
        {".A.BX.C", "----d--", LRTB_LEFT, "ABC.X..", 4},
    };
    for (auto const& c : cases) {
        int const length = static_cast<int>(c.row.size());
        // Sized once and never grown, because the grid keeps pointers into it.
        std::vector<Letter> letters(c.row.size());
        CTDLineCol<Letter*> grid;
        grid.CreateLineCol(length, 1);
        for (int i = 0; i < length; ++i) {
            letters[i].letter = c.row[i];
            if (c.fixed[i] != 'n') grid.SetTType(i, 0, &letters[i]);
            grid.SetDisable(i, 0, c.fixed[i] == 'd');
        }
        // The result runs from the first slot left free to the far end and includes fixed cells
        // behind it. In ".A.BX.C" the letters fill slots 0 to 2, so slots 3 to 6 make 4 although
        // 'X' still stands in slot 4. In "AX.B" only slot 0 is left, so it is 1.
        EXPECT_EQ(grid.FindShiftDTTypePtr(c.side, -1, 0), c.freed) << c.row;
        std::string shifted;
        // Reads the letters by slot and not through the grid, so it shows that the contents moved
        // while each pointer kept its place.
        for (Letter const& letter : letters) shifted += letter.letter;
        EXPECT_EQ(shifted, c.shifted) << c.row;
    }
}

TEST(GridShifts, GatherFreeStripesAtTheFarSide) {
    struct {
        int side, first;
        Picture look;
    } const cases[] = {
        {LRTB_LEFT, 1, {"ACE..", "BDF.."}},
        {LRTB_RIGHT, 3, {"..ACE", "..BDF"}},
    };
    for (auto const& c : cases) {
        LetterGrid grid({"A.C.E", "B.D.F"});
        int first = -1;
        EXPECT_EQ(grid.FindShiftStripesTType(c.side, first, -1, 0), 2);
        EXPECT_EQ(first, c.first);
        EXPECT_EQ(grid.Look(), c.look);
    }
    LetterGrid grid({"AB", "..", "C."});
    int first = 0;
    // "C." has a filled cell and is no free stripe, so only the middle one travels.
    EXPECT_EQ(grid.FindShiftColBottomTTypeRe(first, -1, 0), 1);
    EXPECT_EQ(first, 0);
    EXPECT_EQ(grid.Look(), (Picture{"..", "AB", "C."}));
    EXPECT_EQ(grid.FindShiftColTopTType(first, -1, 0), 1);
    EXPECT_EQ(grid.Look(), (Picture{"AB", "C.", ".."}));
}

TEST(GridShifts, KeepTheOrderOnAnyRow) {
    std::mt19937 random(SoakSeed());
    for (int i = 0; i < SoakCount(20000); ++i) {
        std::string row(random() % 8 + 1, '.');
        for (char& letter : row) letter = ".ABCD"[random() % 5];
        std::string expected = row;
        bool const left = random() % 2;
        auto const isFree = [](char letter) { return letter == '.'; };
        // Stable, so the letters keep their order: for left the filled cells come first, for right
        // the free ones do.
        std::stable_partition(expected.begin(), expected.end(), [&](char c) { return isFree(c) != left; });
        int freed = 0;
        EXPECT_EQ(ShiftRow(row, left ? LRTB_LEFT : LRTB_RIGHT, -1, freed), expected);
        EXPECT_EQ(freed, std::count_if(row.begin(), row.end(), isFree));
    }
}

TEST(GridShifts, AReelComesRound) {
    LetterGrid grid({"AV", "BW", "CX", "DY", "EZ"});
    grid.ShiftColBottomTType(2, 0);
    EXPECT_EQ(grid.Look(), (Picture{"DV", "EW", "AX", "BY", "CZ"}));
    grid.ShiftColBottomTType(5, 0);
    grid.ShiftColBottomTType(1, 2);
    grid.ShiftColBottomTType(1);
    EXPECT_EQ(grid.Look(), (Picture{"CZ", "DV", "EW", "AX", "BY"}));
}

TEST(GridShifts, TurnsASquareBlock) {
    // Each cell starts as 10 * line + col, so a result tells where its value came from. The cells
    // are listed col by col, as the block looks.
    auto const turned = [](int size, int first, int last, std::vector<bool> const& turns) {
        CTDLineCol<int> grid;
        grid.CreateLineCol(size, size);
        for (int l = 0; l < size; ++l) {
            for (int c = 0; c < size; ++c) grid.SetTType(l, c, 10 * l + c);
        }
        for (bool counterClockwise : turns) grid.RotateTType(first, last, counterClockwise);
        std::vector<int> cells;
        for (int c = 0; c < size; ++c) {
            for (int l = 0; l < size; ++l) cells.push_back(grid.GetTType(l, c));
        }
        return cells;
    };
    using Ints = std::vector<int>;
    // The upper left cell receives 20, the former upper right corner.
    EXPECT_EQ(turned(3, 0, 2, {true}), (Ints{20, 21, 22, 10, 11, 12, 0, 1, 2}));
    EXPECT_EQ(turned(3, 0, 2, {false}), (Ints{2, 1, 0, 12, 11, 10, 22, 21, 20}));
    // Four quarter turns cancel out, and turning the single cell from 1 to 1 changes nothing, so
    // both sides are the untouched grid.
    EXPECT_EQ(turned(5, 1, 4, {true, true, true, true}), turned(5, 1, 1, {true}));
    EXPECT_EQ(turned(5, 1, 4, {true, true, true}), turned(5, 1, 4, {false}));
}
