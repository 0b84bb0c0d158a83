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

template <class Grid, class Matches>
Run LineRun(Grid const& grid, int line, int col, Matches matches) {
    return MeasureRun(grid, line, col, 1, 0, matches);
}

template <class Grid, class Matches>
Run ColRun(Grid const& grid, int line, int col, Matches matches) {
    return MeasureRun(grid, line, col, 0, 1, matches);
}

/// Whether some cell of the run has another check word than 1.
template <class Grid>
bool IsFresh(Grid const& grid, Run const& run, int line, int col) {
    for (int i = -run.before; i <= run.after; ++i) {
        if (!grid.IsCheck(line + i * run.stepLine, col + i * run.stepCol, 1)) return true;
    }
    return false;
}

/// Appends the runs that are kept: the one along the lines with the cell, the other without it where it is listed
/// already. Answers 1 for the first, 2 for the second, 3 for both.
inline int AppendRuns(std::vector<tagLineCol>& list, int line, int col, Run const* alongLines, Run const* alongCols) {
    bool listed = false;
    for (Run const* run : {alongLines, alongCols}) {
        if (!run) continue;
        run->AppendBefore(list, line, col);
        if (!listed) list.emplace_back(line, col);
        run->AppendAfter(list, line, col);
        listed = true;
    }
    return (alongLines ? 1 : 0) | (alongCols ? 2 : 0);
}

}  // namespace grids
