#include "Library/Base/LineCol.h"

#include <gtest/gtest.h>

TEST(LineCol, NamesTheSideOnWhichACellLies) {
    tagLineCol const cell(3, 4);
    struct {
        tagLineCol other;
        int sides;
        bool direct;
        bool surrounding;
    } const cases[] = {
        {{2, 4}, 0x11, true, true},  {{4, 4}, 0x14, true, true},   {{3, 3}, 0x12, true, true},
        {{3, 5}, 0x18, true, true},  {{2, 3}, 0x13, false, true},  {{4, 5}, 0x1C, false, true},
        {{3, 4}, 0x10, false, true}, {{5, 4}, 0x10, false, false}, {{2, 9}, 0x11, false, false},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << c.other.line << ',' << c.other.col);
        EXPECT_EQ(cell.LineColToEdge(c.other), c.sides);
        EXPECT_EQ(cell.IsLineCol_LRTB(c.other), c.direct);
        EXPECT_EQ(cell.IsLineCol(c.other, 1, 1), c.surrounding);
        EXPECT_EQ(cell.LineColFromEdge(c.sides) == c.other, c.surrounding);
        EXPECT_EQ(cell.IsLineCol_Left(c.other), c.other == cell.LineCol_Left());
        EXPECT_EQ(cell.IsLineCol_Right(c.other), c.other == cell.LineCol_Right());
        EXPECT_EQ(cell.IsLineCol_Top(c.other), c.other == cell.LineCol_Top());
        EXPECT_EQ(cell.IsLineCol_Bottom(c.other), c.other == cell.LineCol_Bottom());
    }
    EXPECT_EQ(cell.LineColFromEdge(LRTB_ALL), tagLineCol(2, 3));
}

TEST(LineCol, IsAlsoAWordOrTwoByteCells) {
    tagLineCol cell;
    EXPECT_EQ(cell.SetLineCol(0x0002FFFE), tagLineCol(-2, 2));
    EXPECT_EQ(cell.SetLineCol(70000, 1).line, 4464);
    cell.SetLineCol(char(200), 2, 5, char(255));
    EXPECT_TRUE(cell.IsLineColC1(char(200), 2));
    EXPECT_EQ(cell.GetLineC(), -195);
    EXPECT_EQ(cell.GetColC(), 253);
    cell.SwapLineColChar().SetByte(3, 0x80);
    EXPECT_EQ(unsigned(cell.GetWord()), 0x80C8FF05);
}

TEST(LineCol, HalfOfNoCellIsNotUsableEither) {
    EXPECT_TRUE(tagLineCol().NonLineCol().IsNonLineCol());
    EXPECT_FALSE(tagLineCol(-1, 0).IsNonLineCol());
    EXPECT_FALSE(tagLineCol(-1, 0).IsUsable());
    EXPECT_TRUE(tagLineCol().IsUsable());
}
