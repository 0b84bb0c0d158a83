#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "Library/Motion/Boards/GridWalk.h"

namespace grids {

inline constexpr Step kAround[] = {{-1, 0, LRTB_LEFT}, {-1, -1, 0}, {0, -1, LRTB_TOP},   {1, -1, 0},
                                   {1, 0, LRTB_RIGHT}, {1, 1, 0},   {0, 1, LRTB_BOTTOM}, {-1, 1, 0}};

/// Spreads depth first, neighbours in the order of `steps`; `join(line, col)` tests a cell and takes it. The number of
/// cells that joined. Without recursion, since boards can be large.
template <class Join>
int Flood(int line, int col, std::span<Step const> steps, Join join) {
    struct Cell {
        int line;
        int col;
    };
    int joined = 0;
    std::vector<Cell> open{{line, col}};
    while (!open.empty()) {
        Cell const cell = open.back();
        open.pop_back();
        if (!join(cell.line, cell.col)) continue;
        ++joined;
        for (std::size_t i = steps.size(); i-- > 0;) {
            open.push_back({cell.line + steps[i].line, cell.col + steps[i].col});
        }
    }
    return joined;
}

/// The connected cells that match `reference`, without those that have the mask already. They get it, and are appended
/// to `list` unless that is null.
template <class Grid, class T>
int FloodSame(Grid& grid, std::vector<tagLineCol>* list, T const& reference, int line, int col, int mask,
              std::span<Step const> steps) {
    return Flood(line, col, steps, [&](int l, int c) {
        if (!grid.IsUsableLineCol(l, c) || grid.IsAndCheck(l, c, mask) || !(reference == grid.GetTType(l, c))) {
            return false;
        }
        if (list) list->emplace_back(l, c);
        return grid.InsertCheck(l, c, mask);
    });
}

/// Whether a group is too small to count. A single cell counts only when every group does.
constexpr bool IsTooSmall(int count, int minimum) { return minimum != 0 && (count < minimum || count == 1); }

inline void CutBack(std::vector<tagLineCol>* list, std::size_t size) {
    if (list) list->erase(list->begin() + static_cast<std::ptrdiff_t>(size), list->end());
}

/// The group of a cell that is neither empty nor marked with exactly 1; 0 and nothing appended when it is too small.
template <class Grid>
int FindGroup(Grid& grid, std::vector<tagLineCol>* list, int minimum, int line, int col, int mask,
              std::span<Step const> steps) {
    if (!grid.IsUsableLineCol(line, col) || grid.IsCheck(line, col, 1) || grid.GetTType(line, col) == 0) return 0;
    std::size_t const base = list ? list->size() : 0;
    int const count = FloodSame(grid, list, grid.GetTType(line, col), line, col, mask, steps);
    if (!IsTooSmall(count, minimum)) return count;
    CutBack(list, base);
    return 0;
}

/// The group that the element at `from` would join at `to`. With a list, one of the groups there must reach the minimum
/// by itself, and is appended after `to`.
template <class Grid>
int FindGroupAfterMove(Grid& grid, std::vector<tagLineCol>* list, int minimum, tagLineCol from, tagLineCol to,
                       int mask) {
    auto const& moved = grid.GetTType(from.line, from.col);
    if (moved == 0) return 0;
    std::size_t const base = list ? list->size() : 0;
    int total = 1;
    for (Step const& step : kSides) {
        tagLineCol const next(to.line + step.line, to.col + step.col);
        if (next == from || !grid.IsUsableLineCol(next.line, next.col)) continue;
        grid.ClearCheck();
        grid.InsertCheck(from.line, from.col, mask);
        grid.InsertCheck(to.line, to.col, mask);
        if (list) list->push_back(to);
        int const joined = FloodSame(grid, list, moved, next.line, next.col, mask, kSides);
        if (joined > 0 && minimum != 0 && joined + 1 >= minimum) return joined + 1;
        CutBack(list, base);
        total += joined;
    }
    return !list && total >= minimum ? total : 0;
}

/// A rectangle of cells, given by two of its corners in any order.
struct CellBlock {
    CellBlock(int line, int col, int otherLine, int otherCol)
        : firstLine(std::min(line, otherLine)),
          firstCol(std::min(col, otherCol)),
          lastLine(std::max(line, otherLine)),
          lastCol(std::max(col, otherCol)) {}

    bool Has(int line, int col) const {
        return firstLine <= line && line <= lastLine && firstCol <= col && col <= lastCol;
    }
    int Lines() const { return lastLine - firstLine + 1; }
    int Cols() const { return lastCol - firstCol + 1; }

    int firstLine;
    int firstCol;
    int lastLine;
    int lastCol;
};

/// The connected matching cells within the window, without a look at the check words.
template <class Grid, class T>
int CountWithin(Grid const& grid, T const& reference, int line, int col, CellBlock window) {
    // The window is cut to the grid, and always has the first cell.
    window = {std::min(grid.InUsableLine(window.firstLine), line), std::min(grid.InUsableCol(window.firstCol), col),
              std::max(grid.InUsableLine(window.lastLine), line), std::max(grid.InUsableCol(window.lastCol), col)};
    std::vector<char> seen(static_cast<std::size_t>(window.Lines()) * window.Cols());
    return Flood(line, col, kSides, [&](int l, int c) {
        if (!window.Has(l, c)) return false;
        char& mark = seen[static_cast<std::size_t>(l - window.firstLine) * window.Cols() + (c - window.firstCol)];
        if (mark || !(reference == grid.GetTType(l, c))) return false;
        mark = true;
        return true;
    });
}

/// Counts the cells between the first and the last that `matches` accepts, line by line, and appends them.
template <class Grid, class Matches>
int CountCells(Grid const& grid, std::vector<tagLineCol>* list, int firstLine, int firstCol, int lastLine, int lastCol,
               Matches matches) {
    int count = 0;
    for (int line = firstLine; line <= lastLine; ++line) {
        for (int col = firstCol; col <= lastCol; ++col) {
            if (!matches(grid.GetTType(line, col))) continue;
            ++count;
            if (list) list->emplace_back(line, col);
        }
    }
    return count;
}

}  // namespace grids
