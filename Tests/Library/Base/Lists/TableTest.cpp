#include "Library/Base/Lists/Table.h"

#include <gtest/gtest.h>

TEST(Table, ProjectsCellsIntoItsTotals) {
    CTTable<unsigned, 14, 5> table;
    table.SetTable(1, 1, 2);
    table.SetTable(1, 4, 3);
    table.SetTable(13, 2, 1);
    EXPECT_EQ(table.NonEmptyTableLine(1, 0), 2);
    EXPECT_EQ(table.NonEmptyTableCol(2, 0), 1);
    table.ProjectTableLine(1, 1, 0);
    table.ProjectTableCol(1, 1, 99);  // counts as line 0
    struct {
        int line, col;
        unsigned total;
    } const cases[] = {{1, 0, 5}, {13, 0, 1}, {0, 1, 2}, {0, 2, 1}, {0, 4, 3}, {0, 0, 0}};
    for (auto const& c : cases) EXPECT_EQ(table.GetTable(c.line, c.col), c.total) << c.line << ',' << c.col;
    // The cells hold 2 + 3 + 1 = 6. The line totals and the column totals repeat that sum, and the
    // whole table counts all three: 18.
    EXPECT_EQ(table.ProjectTable(), 18);
    table.ClearTTable();
    EXPECT_EQ(table.ProjectTable(), 0);
}

TEST(Table, HasNothingOutsideItsBounds) {
    CTTable<unsigned, 14, 5> table;
    // Valid lines are 0 to 13 and columns 0 to 4, so each pair is just one step outside.
    for (auto [line, col] : {std::pair{14, 0}, {0, 5}, {-1, 0}, {0, -1}}) {
        EXPECT_FALSE(table.SetTable(line, col, 1));
        EXPECT_EQ(table.GetTable(line, col), 0u);
    }
    EXPECT_EQ(table.NonEmptyTableLine(14, 1), 0);
    EXPECT_EQ(table.NonEmptyTableCol(5, 1), 0);
}
