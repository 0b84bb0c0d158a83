#pragma once

#include <vector>

#include "Library/Base/LineCol.h"

namespace grids {

/// A straight run of matching cells through a cell, which itself is never tested.
struct Run {
    int stepLine;
    int stepCol;
    int before = 0;  ///< Cells on the side of the lower indexes.
    int after = 0;

    int Length() const { return before + 1 + after; }
    /// Nearest first.
    void AppendBefore(std::vector<tagLineCol>& list, int line, int col) const { Append(list, line, col, -1, before); }
    void AppendAfter(std::vector<tagLineCol>& list, int line, int col) const { Append(list, line, col, 1, after); }

private:
    void Append(std::vector<tagLineCol>& list, int line, int col, int way, int count) const {
        for (int i = 1; i <= count; ++i) list.emplace_back(line + way * i * stepLine, col + way * i * stepCol);
    }
};

template <class Grid, class Matches>
Run MeasureRun(Grid const& grid, int line, int col, int stepLine, int stepCol, Matches matches) {
    auto const reach = [&](int way) {
        int count = 0;
        for (int l = line, c = col;; ++count) {
            l += way * stepLine;
            c += way * stepCol;
            if (!grid.IsUsableLineCol(l, c) || !matches(l, c)) return count;
        }
    };
    Run run{stepLine, stepCol};
    run.before = reach(-1);
    run.after = reach(1);
    return run;
}

/// The run along the line index and the one along the column index.
struct Runs {
    Run lines;
    Run cols;
};

template <class Grid, class Matches>
Runs MeasureRuns(Grid const& grid, int line, int col, Matches matches) {
    return {MeasureRun(grid, line, col, 1, 0, matches), MeasureRun(grid, line, col, 0, 1, matches)};
}

/// Appends the runs that `isKept` accepts: the one along the lines with the cell, the other without it where it is
/// listed already. The others lose their neighbours. Answers 1 for the first, 2 for the second, 3 for both.
template <class IsKept>
int KeepRuns(std::vector<tagLineCol>& list, int line, int col, Runs& runs, IsKept isKept) {
    int kept = 0;
    for (Run* run : {&runs.lines, &runs.cols}) {
        if (!isKept(*run)) {
            run->before = run->after = 0;
            continue;
        }
        run->AppendBefore(list, line, col);
        if (kept == 0) list.emplace_back(line, col);
        run->AppendAfter(list, line, col);
        kept |= run == &runs.lines ? 1 : 2;
    }
    return kept;
}

/// Whether some cell of the run has another check word than 1.
template <class Grid>
bool IsFresh(Grid const& grid, Run const& run, int line, int col) {
    for (int i = -run.before; i <= run.after; ++i) {
        if (!grid.IsCheck(line + i * run.stepLine, col + i * run.stepCol, 1)) return true;
    }
    return false;
}

}  // namespace grids
