/*
 * Checks the text form of a board by reading it and by writing it back. Reread sends each text
 * through a grid, so the cases compare input with normalised output. A comma steps the line index,
 * a colon the col index, and the cells are stored one col after another.
 */
#include "Library/Motion/Boards/BoardText.h"

#include <gtest/gtest.h>

#include "Library/Motion/Boards/DLineCol.h"

namespace {

std::string Repeated(int count, std::string const& part) {
    std::string text;
    while (count-- > 0) text += part;
    return text;
}

/// A board as it is read, written again.
std::string Reread(std::string const& text) {
    auto const board = boardtext::Read(text);
    if (!board) return "refused";
    CTDLineCol<tagType> grid;
    grid.CreateLineCol(board->lines, board->cols);
    // The shift binds before the or, so 2[66] is stored as 2 | 66 << 8 = 16898.
    board->ForEach(
        [&](int line, int col, boardtext::Cell cell) { grid.GetTType(line, col) = cell.type | cell.event << 8; });
    return boardtext::Write(grid);
}

}  // namespace

TEST(BoardText, ColumnsStandOneAfterAnother) {
    auto const board = boardtext::Read("1[0],2[66]:3[0],4[0]:5[0],6[0]");
    ASSERT_TRUE(board);
    EXPECT_EQ(board->lines, 2);
    EXPECT_EQ(board->cols, 3);
    EXPECT_EQ(board->cells[1].event, 66);
    EXPECT_EQ(board->cells[2].type, 3);
}

TEST(BoardText, ReadsWhatItCanAndRefusesTheRest) {
    // The first col sets the width: missing cells become 0[0] and surplus ones are dropped.
    struct {
        std::string text, reread;
    } const cases[] = {
        {"1[0],2[66]:3[0],4[0]:5[0],6[0]", "1[0],2[66]:3[0],4[0]:5[0],6[0]"},
        {"7", "7[0]"},
        {"1[5],2:3", "1[5],2[0]:3[0],0[0]"},
        {"1,2:3,4,5,6", "1[0],2[0]:3[0],4[0]"},
        {"x[y],[3],4[", "0[0],0[3],4[0]"},
        {"", "refused"},
        {":::", "refused"},
        {",:1", "refused"},
        {Repeated(128, "1[0],"), "refused"},
        {Repeated(128, "1[0]:"), "refused"},
    };
    for (auto const& [text, reread] : cases) EXPECT_EQ(Reread(text), reread) << text.substr(0, 40);
    // 127 is the largest extent accepted in both directions.
    EXPECT_TRUE(boardtext::Read(Repeated(127, Repeated(127, "1,") + ":")));
}
