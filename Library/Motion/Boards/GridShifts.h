#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "Library/Base/LineCol.h"

namespace grids {

/// The cells along which things slide, counted from the end towards which they do: place 0 is there.
struct Lane {
    bool horizontal;  ///< Along the lines.
    bool towardsLow;
    int length;

    template <class Grid>
    Lane(Grid const& grid, int side)
        : horizontal((side & LRTB_HORIZONTAL) != 0),
          towardsLow((side & (LRTB_LEFT | LRTB_TOP)) != 0),
          length(horizontal ? grid.GetLine() : grid.GetCol()) {}

    int IndexAt(int place) const { return towardsLow ? place : length - 1 - place; }
    /// The cell at a place of the column or line `across`. Places beyond the lane lie outside the grid.
    tagLineCol CellAt(int place, int across) const {
        return horizontal ? tagLineCol(IndexAt(place), across) : tagLineCol(across, IndexAt(place));
    }
    /// The place of a start index; a negative one means the near end.
    int PlaceOf(int start) const { return start < 0 ? 0 : std::max(IndexAt(std::min(start, length - 1)), 0); }
};

// How the elements of a grid are tested and moved.

struct PlainCells {
    static bool IsFixed(auto const&, int, int) { return false; }
    static bool IsFree(auto const& cell) { return cell == 0; }
    static void Move(auto& to, auto const& from) { to = from; }
    template <class T>
    static void Vacate(T& cell) {
        cell = T();
    }
};

struct HookedCells {
    static bool IsFixed(auto const&, int, int) { return false; }
    static bool IsFree(auto& cell) { return cell.IsFind(); }
    static void Move(auto& to, auto& from) {
        to = from;
        to.Make();
    }
    static void Vacate(auto& cell) { cell.Clear(); }
};

/// Pointers stay in their cells, and what they point to is moved. Null and disabled cells are jumped over.
struct PointedCells {
    static bool IsFixed(auto const& grid, int line, int col) {
        return grid.IsDisable(line, col) || !grid.GetTType(line, col);
    }
    static bool IsFree(auto* cell) { return cell->IsFind(); }
    static void Move(auto* to, auto* from) { HookedCells::Move(*to, *from); }
    static void Vacate(auto* cell) { cell->Clear(); }
};

/// Slides what isn't free towards `side` over the free places, in stripes that are as wide as `first` to `last` and are
/// free when all their cells are. `count` places at the far end are known to be free; the new number of them.
/// `firstFree` gets the index of the first free stripe, unless it holds another than -1.
template <class Cells, class Grid>
int CloseGaps(Grid& grid, int side, int start, int count, int first, int last, int* firstFree = nullptr) {
    Lane const lane(grid, side);
    auto const cellAt = [&](int place, int across) -> auto& {
        tagLineCol const cell = lane.CellAt(place, across);
        return grid.GetTType(cell.line, cell.col);
    };
    auto const isFixed = [&](int place) {
        tagLineCol const cell = lane.CellAt(place, first);
        return Cells::IsFixed(grid, cell.line, cell.col);
    };
    auto const isFree = [&](int place) {
        for (int across = first; across <= last; ++across) {
            if (!Cells::IsFree(cellAt(place, across))) return false;
        }
        return true;
    };

    for (int place = lane.PlaceOf(start); place < lane.length - count;) {
        if (isFixed(place) || !isFree(place)) {
            ++place;
            continue;
        }
        if (firstFree && *firstFree == -1) *firstFree = lane.IndexAt(place);
        int receiving = place;
        for (int giving = place + 1; giving < lane.length - count; ++giving) {
            if (isFixed(giving)) continue;
            for (int across = first; across <= last; ++across) {
                Cells::Move(cellAt(receiving, across), cellAt(giving, across));
            }
            receiving = giving;
        }
        for (int across = first; across <= last; ++across) Cells::Vacate(cellAt(receiving, across));
        ++count;
    }
    return count;
}

/// Moves the elements of a line towards the bottom, and the last ones to the top.
template <class T, class Grid>
void RollLine(Grid& grid, int line, int places) {
    int const cols = grid.GetCol();
    // Constructed at their place, since an assignment may be no copy.
    std::vector<T> wrapped;
    wrapped.reserve(static_cast<std::size_t>(places));
    for (int col = cols - places; col < cols; ++col) wrapped.emplace_back(grid.GetTType(line, col));
    for (int col = cols - 1; col >= places; --col) grid.GetTType(line, col) = grid.GetTType(line, col - places);
    for (int col = 0; col < places; ++col) grid.GetTType(line, col) = wrapped[static_cast<std::size_t>(col)];
}

/// Turns a square block by a quarter, in which four cells at a time change places.
template <class Grid>
void RotateBlock(Grid& grid, int first, int last, bool counterClockwise) {
    int const next = counterClockwise ? 1 : 3;
    for (int a = 0; a <= (last - first - 1) / 2; ++a) {
        for (int b = 0; b <= (last - first) / 2; ++b) {
            std::array const ring{&grid.GetTType(first + a, first + b), &grid.GetTType(last - b, first + a),
                                  &grid.GetTType(last - a, last - b), &grid.GetTType(first + b, last - a)};
            auto const saved = *ring[0];
            for (int i = 0, at = 0; i < 3; ++i, at = (at + next) % 4) *ring[at] = *ring[(at + next) % 4];
            *ring[4 - next] = saved;
        }
    }
}

}  // namespace grids
