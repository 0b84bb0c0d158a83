#pragma once

#include <vector>

#include "Library/Base/LineCol.h"

/// The algorithms behind the families of `CTDLineCol`, for any grid of that kind.
namespace grids {

struct Step {
    int line;
    int col;
    int side;  ///< The LRTB flag, 0 for a diagonal.
};

inline constexpr Step kSides[] = {{-1, 0, LRTB_LEFT}, {0, -1, LRTB_TOP}, {1, 0, LRTB_RIGHT}, {0, 1, LRTB_BOTTOM}};

constexpr int OppositeSide(int side) { return side & (LRTB_LEFT | LRTB_TOP) ? side << 2 : side >> 2; }

/// One cell of a checker walk. `ask()` tells whether the cell joins and writes its open sides; `walkOn(line, col,
/// entry)` goes on in a neighbour.
template <class Grid, class Ask, class WalkOn>
bool JoinChecker(Grid& grid, std::vector<tagLineCol>* cells, int& exits, int const& openSides, int line, int col,
                 int mask, int exitFilter, std::vector<tagLineCol>* exitCells, Ask ask, WalkOn walkOn) {
    if (!grid.IsUsableLineCol(line, col) || grid.IsAndCheck(line, col, mask) || !ask()) return false;
    if (cells) cells->emplace_back(line, col);
    grid.InsertCheck(line, col, mask);

    int const open = openSides;  // The walk through the neighbours overwrites it.
    for (Step const& step : kSides) {
        if (!(open & step.side)) continue;
        if (grid.IsUsableLineCol(line + step.line, col + step.col)) {
            walkOn(line + step.line, col + step.col, OppositeSide(step.side));
        } else {
            exits |= step.side;
            if (exitCells && exitFilter & step.side) exitCells->emplace_back(line, col);
        }
    }
    return true;
}

}  // namespace grids
