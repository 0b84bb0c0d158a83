#include "Library/Base/Lists/IntLines.h"

#include <gtest/gtest.h>

#include "Library/Base/Lists/VVector.h"

namespace {

using Lines = std::vector<std::vector<int>>;
using Spans = std::vector<std::pair<int, int>>;

CTVVector<int> TableOf(Lines const& lines) {
    CTVVector<int> table;
    table.assign(lines.begin(), lines.end());
    return table;
}

struct RunCase {
    std::vector<int> cells;
    Spans runs;
    int longest;  ///< Index into `runs`, or -1.
    int count;
};

/// Lets `search(table, lastLine, runs)` loose on the cells as column 1, with the count cell below them.
template <class Search, class Record>
void ExpectRuns(std::vector<RunCase> const& cases, Search search, Record record) {
    for (RunCase const& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.cells));
        CTVVector<int> table;
        for (int cell : c.cells) table.push_back({0, cell});
        table.push_back({0, 0});
        std::vector<tagLineCol> runs(1), expected;
        for (auto [start, end] : c.runs) expected.push_back(record(start, end));
        tagLineCol const longest = search(table, table.TotalVector() - 2, &runs);
        EXPECT_EQ(runs, expected);
        EXPECT_EQ(longest, c.longest < 0 ? tagLineCol(-1, -1) : expected[c.longest]);
        EXPECT_EQ(table.back(), (std::vector{0, c.count}));
    }
}

tagLineCol ColumnRun(int start, int end) { return {char(start), char(1), char(end), char(1)}; }
tagLineCol LineRun(int start, int end) { return {start, end}; }

}  // namespace

TEST(IntLines, SumsClampTheirRanges) {
    auto const table = TableOf({{1, 2, 3, 4}, {3}, {}, {-1, 5, -1}});
    EXPECT_EQ(table.SumColVector(0, 2, 99), 7);
    EXPECT_EQ(table.SumColVector(0, 3, 1), 0);
    EXPECT_EQ(table.SumColVector(2, 0, 3), 0);
    EXPECT_EQ(table.SumColVector(9, 0, 3), 0);
    EXPECT_EQ(table.SumLineVector(1, -4, 9), 7);
    EXPECT_EQ(table.SumLineVector(4, 0, 9), 0);
    EXPECT_EQ(table.CntColVector(3, 0, 3, -1), 2);
    EXPECT_EQ(table.SetInRangeValue(0, -1, 5), 0);
}

TEST(IntLines, WritesLineSumsBeforeColumnSums) {
    auto table = TableOf({{1, 2, 0}, {3, 4, 0}, {9, 9, 0}});
    table.SumLineColVector(0, 1, 0, 1, 2, 2);
    EXPECT_EQ(table, (Lines{{1, 2, 3}, {3, 4, 7}, {4, 6, 0}}));
    table.SumLineColVector(0, 1, 0, 2, 2, 2);
    EXPECT_EQ(table, (Lines{{1, 2, 6}, {3, 4, 14}, {4, 6, 20}}));
}

TEST(IntLines, AShortLineNarrowsTheColumnsForAllThatFollow) {
    auto table = TableOf({{1, 2}, {3, 4, 5, 0}, {0, 0, 0, 0}});
    table.SumLineColVector(0, 1, 0, 2, 2, 3);
    EXPECT_EQ(table, (Lines{{1, 3}, {3, 7, 5, 0}, {4, 10, 0, 0}}));
}

TEST(IntLines, MarksAreSetButNeverReset) {
    auto table = TableOf({{0, 0, 5}, {0, 3, 5}, {0, 0, 0}});
    table.NonZeroLineColVector(0, 1, 0, 1, 2, 2, 9);
    EXPECT_EQ(table, (Lines{{0, 0, 5}, {0, 3, 9}, {0, 9, 0}}));
}

TEST(IntLines, FindsRunsAndPrefersTheLastOfTheLongest) {
    std::vector<RunCase> const cases = {
        {{1, 1, 0, 1, 1, 1}, {{0, 1}, {3, 5}}, 1, 3},
        {{1, 1, 1, 0, 1, 1, 0}, {{0, 2}, {4, 5}}, 0, 3},
        {{1, 1, 0, 1, 1}, {{0, 1}, {3, 4}}, 1, 2},
        {{1, 0, 1}, {}, -1, 1},
    };
    ExpectRuns(
        cases, [](auto& t, int last, auto* runs) { return t.ContinueLineVector(0, last, 0, 9, 99, 0, false, runs); },
        ColumnRun);
    ExpectRuns(
        cases,
        [](auto& t, int last, auto* runs) { return t.ContinueLineColsVector(0, last, 0, 9, 99, 1, 1, true, runs); },
        LineRun);
}

TEST(IntLines, ColumnRunsBridgeOneGapAndOverlap) {
    ExpectRuns(
        {
            {{1, 0, 1, 0, 1}, {{0, 2}, {2, 4}}, 1, 2},
            {{1, 1, 0, 1, 1}, {{0, 4}, {2, 4}, {3, 4}}, 0, 4},
            {{0, 0, 1, 1, 0}, {{2, 4}}, 0, 2},
            {{1, 0, 0}, {}, -1, 1},
        },
        [](auto& t, int last, auto* runs) { return t.ContinueFillLineVector(0, last, 0, 9, 99, 0, false, runs); },
        ColumnRun);
}

TEST(IntLines, LineRunsBridgeOneGapAndOverlap) {
    ExpectRuns(
        {
            {{1, 0, 1, 0, 1}, {{0, 2}, {2, 4}}, 1, 2},
            {{0, 0, 1, 1, 0}, {{1, 3}, {2, 4}}, 1, 2},
            {{1, 0, 0}, {{0, 1}}, 0, 1},
            {{0, 0, 0}, {}, -1, 0},
        },
        [](auto& t, int last, auto* runs) {
            return t.ContinueFillLineColsVector(0, last, 0, 9, 99, 1, 0, false, runs);
        },
        LineRun);
}

TEST(IntLines, MissingCellsNeitherExtendNorEndARun) {
    auto table = TableOf({{0, 1}, {0}, {0, 1}, {0, 7}});
    EXPECT_EQ(table.ContinueLineVector(0, 2, 0, 1, 3, 0, false), ColumnRun(0, 2));
    EXPECT_EQ(table[3][1], 7);  // a larger count stays
}

TEST(IntLines, TablesWithoutCellsAreLeftAlone) {
    for (Lines const& lines : {Lines{}, Lines{{}, {}}}) {
        auto table = TableOf(lines);
        table.SumLineColVector(0, 5, 0, 5, 1, 1);
        table.NonZeroLineColVector(0, 5, 0, 5, 1, 1, 1);
        EXPECT_TRUE(table.ContinueFillLineVector(0, 5, 0, 5, 1, 0, true).IsNonLineCol());
        EXPECT_TRUE(table.ContinueFillLineColsVector(0, 5, 0, 5, 1, 1, 0, true).IsNonLineCol());
        EXPECT_EQ(table, lines);
    }
}
