/*
 * Counts, sums and finds runs in blocks of a table whose lines may differ in length. Sums and
 * marks share one pass over the lines and then the columns. The run searches share a scanner that
 * asks a matcher about each line and hands every finished run back, to raise a count cell and be
 * collected. Block bounds are inclusive and are clamped rather than refused. Results go into the
 * same table, so a result cell inside the block can become input for later steps.
 */
#include "Library/Base/Lists/IntLines.h"

#include <algorithm>
#include <numeric>
#include <optional>
#include <span>

namespace {

constexpr int kNone = -1;

bool Has(auto const& list, int index) { return index >= 0 && index < std::ssize(list); }

bool Has(CIntLines const& table, int line, int col) { return Has(table, line) && Has(table[line], col); }

// An empty list gives 0, which is no valid index, so callers test for emptiness or use Has before
// they access a cell.
void ClampInto(auto const& list, auto&... indexes) {
    ((indexes = CIntLines::SetInRangeValue(0, static_cast<int>(list.size()) - 1, indexes)), ...);
}

/// The cells of a line from `col1` to `col2`, clamped.
std::span<int const> Cells(CIntLines const& table, int line, int col1, int col2) {
    // A bad line gives no cells, but bad columns are clamped: in a line of 5 cells, 3 to 9 gives
    // the last two and 7 to 9 still gives the last one. Reversed columns give none.
    if (!Has(table, line) || table[line].empty()) return {};
    ClampInto(table[line], col1, col2);
    return std::span(table[line]).subspan(col1, std::max(0, col2 - col1 + 1));
}

/// The cells of a column, from the lines that have it.
std::vector<int> ColumnCells(CIntLines const& table, int col, int line1, int line2) {
    ClampInto(table, line1, line2);
    std::vector<int> cells;
    for (int line = line1; line <= line2; ++line) {
        // Lines too short for the column are left out, so the result can hold fewer cells than the
        // range has lines.
        if (Has(table, line, col)) cells.push_back(table[line][col]);
    }
    return cells;
}

int Sum(std::span<int const> cells) { return std::accumulate(cells.begin(), cells.end(), 0); }

struct Block {
    int line1, line2, col1, col2;
};

/// Calls `write(cells, result)` for each line of a block with its cell in `resultCol`, then for each column with its
/// cell in `resultLine`.
template <class Write>
void Summarise(CIntLines& table, Block block, int resultLine, int resultCol, Write write) {
    if (table.empty()) return;
    ClampInto(table, block.line1, block.line2, resultLine);
    // Lines come before columns, so a result column inside the block is already filled when it is
    // summed itself. Lines {1,2,0} and {3,4,0} with result column 2 get 3 and 7; the column pass
    // then writes 4, 6 and the total 10.
    for (int line = block.line1; line <= block.line2; ++line) {
        // The clamped bounds carry over: after a line of 3 cells, a col2 of 4 stays 2 for the
        // longer lines that follow.
        ClampInto(table[line], block.col1, block.col2, resultCol);
        if (Has(table, line, resultCol)) write(Cells(table, line, block.col1, block.col2), table[line][resultCol]);
    }
    ClampInto(table[0], block.col1, block.col2);
    for (int col = block.col1; col <= block.col2; ++col) {
        if (Has(table, resultLine, col))
            write(ColumnCells(table, col, block.line1, block.line2), table[resultLine][col]);
    }
}

struct Match {
    int value;
    bool equal;

    // With `equal` false the test turns round, and every cell other than `value` matches.
    bool operator()(int cell) const { return (cell == value) == equal; }
};

struct Run {
    int start = kNone;
    int end = kNone;
    int count = 0;  ///< Of the lines that match.

    // Called before the line is counted. The end is set only by a line that follows a match, so a
    // single match, even after a leading gap, leaves it at kNone.
    void Extend(int line) {
        if (count > 0) {
            end = line;
        } else if (start == kNone) {
            start = line;
        }
    }
};

enum class Gaps {
    None,
    One,
    OneLeadingEveryRun,  ///< Of several gaps in a row the last always opens the next run, not only every other one.
};

/// Splits the lines from `first` to `last` into runs, also empty ones. `matches(line)` has no value for a line to
/// skip; `finish(run, atLast)` gets each run as it ends.
template <class Matches, class Finish>
void ScanRuns(int first, int last, Gaps gaps, Matches matches, Finish finish) {
    // Each run starts after the one before it, so this ends.
    for (int next = first; next != kNone;) {
        Run run;
        bool bridged = false;
        int resume = kNone;  // where a run may start that overlaps this one
        int line = next;
        for (; line <= last; ++line) {
            std::optional<bool> const match = matches(line);
            // A skipped line neither breaks the run nor uses up its gap.
            if (!match) continue;
            if (!*match && (bridged || gaps == Gaps::None)) break;
            if (resume == kNone && (*match ? bridged : run.start != kNone)) resume = line;
            run.Extend(line);
            if (*match) {
                ++run.count;
            } else {
                bridged = true;
            }
        }
        bool const atLast = line > last;
        finish(run, atLast);
        if (resume != kNone || atLast) {
            next = resume;
        } else {
            next = gaps == Gaps::OneLeadingEveryRun ? line : line + 1;
        }
    }
}

/// Collects the runs of one search.
class Findings {
public:
    explicit Findings(std::vector<tagLineCol>* all) : m_all(all) {
        if (m_all) m_all->clear();
    }

    void Report(tagLineCol run, int count) {
        if (m_all) m_all->push_back(run);
        // On a tie the later run wins. Shorter runs are still in the full list.
        if (count < m_longestCount) return;
        m_longest = run;
        m_longestCount = count;
    }
    tagLineCol Longest() const { return m_longest; }

private:
    std::vector<tagLineCol>* m_all;
    tagLineCol m_longest = kNoCell;
    int m_longestCount = 0;
};

// Only ever raises the cell, so a larger number already there survives the search.
void RaiseCell(CIntLines& table, int line, int col, int count) {
    if (Has(table, line, col)) table[line][col] = std::max(table[line][col], count);
}

tagLineCol FindColumnRuns(CIntLines& table, Block block, int countLine, Match match, Gaps gaps,
                          std::vector<tagLineCol>* runs) {
    Findings findings(runs);
    if (table.empty()) return findings.Longest();
    ClampInto(table, block.line1, block.line2, countLine);
    // The first line sets which columns are searched; cells of longer lines beyond its width are
    // not visited.
    ClampInto(table[0], block.col1, block.col2);
    for (int col = block.col1; col <= block.col2; ++col) {
        auto const matches = [&](int line) -> std::optional<bool> {
            if (!Has(table, line, col)) return std::nullopt;
            return match(table[line][col]);
        };
        ScanRuns(block.line1, block.line2, gaps, matches, [&](Run const& run, bool) {
            RaiseCell(table, countLine, col, run.count);
            // Two matches are needed, which also guarantees that the end is set. The result packs
            // start and end as two byte cells, so lines and columns must fit in a byte.
            if (run.count > 1)
                findings.Report(tagLineCol(char(run.start), char(col), char(run.end), char(col)), run.count);
        });
    }
    return findings.Longest();
}

tagLineCol FindLineRuns(CIntLines& table, Block block, int countLine, int countCol, Match match, Gaps gaps,
                        std::vector<tagLineCol>* runs) {
    Findings findings(runs);
    if (table.empty()) return findings.Longest();
    ClampInto(table, block.line1, block.line2, countLine);
    auto const matches = [&](int line) {
        // One matching cell is enough for the whole line. The clamps act on the shared block and
        // countCol, so a short line narrows them for the lines after it.
        ClampInto(table[line], block.col1, block.col2, countCol);
        return std::ranges::any_of(Cells(table, line, block.col1, block.col2), match);
    };
    ScanRuns(block.line1, block.line2, gaps, matches, [&](Run const& run, bool atLast) {
        if (atLast) ClampInto(table[countLine], countCol);
        RaiseCell(table, countLine, countCol, run.count);
        // Here the result is a plain pair, first line and last line, not byte cells. When a gap
        // may be bridged, one match followed by a gap is reported too.
        if (run.end != kNone) findings.Report(tagLineCol(run.start, run.end), run.count);
    });
    return findings.Longest();
}

}  // namespace

// The lower bound wins when the range is empty: (0, -1, 5) gives 0, where std::clamp would be
// undefined.
int CIntLines::SetInRangeValue(int low, int high, int value) { return std::max(low, std::min(high, value)); }

int CIntLines::CntColVector(int line, int col1, int col2, int value) const {
    return static_cast<int>(std::ranges::count(Cells(*this, line, col1, col2), value));
}

int CIntLines::SumColVector(int line, int col1, int col2) const { return Sum(Cells(*this, line, col1, col2)); }

int CIntLines::SumLineVector(int col, int line1, int line2) const { return Sum(ColumnCells(*this, col, line1, line2)); }

void CIntLines::SumLineColVector(int line1, int line2, int col1, int col2, int sumLine, int sumCol) {
    Summarise(*this, {line1, line2, col1, col2}, sumLine, sumCol,
              [](std::span<int const> cells, int& result) { result = Sum(cells); });
}

void CIntLines::NonZeroLineColVector(int line1, int line2, int col1, int col2, int markLine, int markCol, int mark) {
    Summarise(*this, {line1, line2, col1, col2}, markLine, markCol, [mark](std::span<int const> cells, int& result) {
        // Without a non-zero cell the old content stays, so marks from earlier calls are not
        // erased.
        if (std::ranges::any_of(cells, [](int cell) { return cell != 0; })) result = mark;
    });
}

tagLineCol CIntLines::ContinueLineVector(int line1, int line2, int col1, int col2, int countLine, int value, bool equal,
                                         std::vector<tagLineCol>* runs) {
    return FindColumnRuns(*this, {line1, line2, col1, col2}, countLine, {value, equal}, Gaps::None, runs);
}

tagLineCol CIntLines::ContinueLineColsVector(int line1, int line2, int col1, int col2, int countLine, int countCol,
                                             int value, bool equal, std::vector<tagLineCol>* runs) {
    return FindLineRuns(*this, {line1, line2, col1, col2}, countLine, countCol, {value, equal}, Gaps::None, runs);
}

tagLineCol CIntLines::ContinueFillLineVector(int line1, int line2, int col1, int col2, int countLine, int value,
                                             bool equal, std::vector<tagLineCol>* runs) {
    return FindColumnRuns(*this, {line1, line2, col1, col2}, countLine, {value, equal}, Gaps::One, runs);
}

tagLineCol CIntLines::ContinueFillLineColsVector(int line1, int line2, int col1, int col2, int countLine, int countCol,
                                                 int value, bool equal, std::vector<tagLineCol>* runs) {
    return FindLineRuns(*this, {line1, line2, col1, col2}, countLine, countCol, {value, equal},
                        Gaps::OneLeadingEveryRun, runs);
}
