/*
 * Checks a table whose lines may differ in length. Most tests build one from nested vectors with
 * TableOf, change it, and compare the whole table with the expected lines, so an unwanted change
 * elsewhere shows as well. Positions are given as line and column, and a column counts as present
 * only if that particular line reaches it.
 */
#include "Library/Base/Lists/VVector.h"

#include <gtest/gtest.h>

namespace {

using Lines = std::vector<std::vector<std::string>>;

CTVVector<std::string> TableOf(Lines const& lines) {
    CTVVector<std::string> table;
    table.assign(lines.begin(), lines.end());
    return table;
}

}  // namespace

TEST(VVector, GrowsOnlyWhereItIsAskedTo) {
    CTVVector<std::string> table;
    ASSERT_TRUE(table.CreateVector(2, 1, "a"));
    EXPECT_FALSE(table.CreateVector(0) || table.CreateVector(3, 0, "b"));
    EXPECT_EQ(table.AddVector(1, "b"), 1);
    EXPECT_EQ(table.AddVector(2, "c"), -1);
    EXPECT_EQ(table.AddOverVector(-1, "c"), -1);
    EXPECT_EQ(table.AddOverVector(3, "d"), 0);
    EXPECT_EQ(table, (Lines{{"a"}, {"a", "b"}, {}, {"d"}}));
    EXPECT_EQ(table.OverArray(INT_MAX), INT_MAX - 3);
}

TEST(VVector, ShortLinesAreSkipped) {
    auto table = TableOf({{"a"}, {"b", "b"}, {"c", "b"}});
    EXPECT_EQ(table.FindBeginVectorCol(1, "b"), 1);
    EXPECT_EQ(table.FindBeginVectorCol(2, "b"), -1);
    table.ChangeColVector(1, "x");
    std::string value;
    EXPECT_FALSE(table.GetVector(0, 1, value) || table.DelVector(0, 1) || table.SwapVector(1, 0, 0, 1));
    EXPECT_EQ(table, (Lines{{"a"}, {"b", "x"}, {"c", "x"}}));
}

TEST(VVector, ASearchRemovesTheFirstMatchButNeverALine) {
    auto table = TableOf({{"a", "b"}, {"c"}, {"c"}});
    EXPECT_EQ(table.FindBeginVector("b"), tagLineCol(0, 1));
    EXPECT_EQ(table.FindBeginDelVector("c"), tagLineCol(1, 0));
    EXPECT_TRUE(table.FindBeginDelVector("z").IsNonLineCol());
    EXPECT_TRUE(table.DelVector(0));
    EXPECT_EQ(table, (Lines{{}, {"c"}}));
}

TEST(VVector, MovesAnElementInFrontOfAnother) {
    Lines const before = {{"a", "b", "c"}, {"d"}};
    struct {
        int toLine, toCol, fromLine, fromCol;
        bool moved;
        Lines after;
    } const cases[] = {
        {0, 0, 0, 2, true, {{"c", "a", "b"}, {"d"}}},
        {0, 2, 0, 0, true, {{"b", "a", "c"}, {"d"}}},
        {1, 0, 0, 0, true, {{"b", "c"}, {"a", "d"}}},
        {0, 2, 1, 0, true, {{"a", "b", "d", "c"}, {}}},
        {0, 2, 0, 2, true, before},
        {1, 1, 0, 0, false, before},
    };
    // Within one line, taking the element out shifts the target: moving a in front of c aims at
    // column 2, which is column 1 once a is gone. The target must be an existing element, so (1,
    // 1), just behind d, is refused, while moving an element onto itself succeeds and changes
    // nothing.
    for (auto const& c : cases) {
        auto table = TableOf(before);
        EXPECT_EQ(table.MoveVector(c.toLine, c.toCol, c.fromLine, c.fromCol), c.moved);
        EXPECT_EQ(table, c.after);
    }
    auto table = TableOf(before);
    // The line goes from "abc" to "bca" to "cba", then a changes places with d.
    EXPECT_TRUE(table.MoveEndVector(0, 0) && table.MoveBeginVector(0, 1) && table.SwapVector(0, 2, 1, 0));
    EXPECT_EQ(table, (Lines{{"c", "b", "d"}, {"a"}}));
}
