#pragma once

#include <algorithm>
#include <vector>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Motion/Boards/GridShifts.h"

/// Clearing, sliding and refilling a board, for any grid. A step slides and refills what earlier steps cleared, and
/// then clears what is marked:
///
///     cascade::Queue queue(side, grid, &shifts);  // Clearing: empty the cell and queue its stripe.
///     queue.Add(cell);
///     cascade::Slide(side, grid, &shifts, slide, arrived);
///     cascade::Refill(side, grid, &shifts, refill);
///
/// `side` is the LRTB side towards which cells slide. Left and right slide along a column index, top and bottom along a
/// line index: that is a stripe. Any other value does nothing.
namespace cascade {

/// One entry for each stripe that lost a cell. The key is the number of freed cells, 0 until the slide. The value is
/// four bytes: 0 and 1 are the line and column of the first cleared cell, of which one names the stripe. Of 2 and 3 the
/// one that runs along the stripe (2 for left and right) is the cleared cell nearest to `side`; the other, after the
/// slide, the freed cell nearest to `side`. So a board has at most 256 lines and columns.
using Shifts = CTPairVector<int, tagLineCol>;

constexpr bool IsSide(int side) {
    return side == LRTB_LEFT || side == LRTB_TOP || side == LRTB_RIGHT || side == LRTB_BOTTOM;
}

/// Queues the stripes of cells that are being cleared, beside those that the list has already.
class Queue {
public:
    template <class Grid>
    Queue(int side, Grid const& grid, Shifts* shifts)
        : m_lane(grid, side),
          m_shifts(shifts),
          m_entries(shifts && IsSide(side) ? std::max(m_lane.horizontal ? grid.GetCol() : grid.GetLine(), 0) : 0, -1) {
        for (int i = 0; !m_entries.empty() && i < shifts->TotalVector(); ++i) {
            std::size_t const stripe = (*shifts)[i].second.GetByte(m_lane.horizontal ? 1 : 0);
            if (stripe < m_entries.size()) m_entries[stripe] = i;
        }
    }

    /// Makes the stripe's entry, or widens it.
    void Add(tagLineCol cell) {
        int const stripe = m_lane.horizontal ? cell.col : cell.line;
        if (stripe < 0 || stripe >= static_cast<int>(m_entries.size())) return;
        int& entry = m_entries[static_cast<std::size_t>(stripe)];
        if (entry < 0) {
            auto const line = static_cast<char>(cell.line);
            auto const col = static_cast<char>(cell.col);
            entry = m_shifts->AddVector(0, tagLineCol(line, col, line, col));
            return;
        }
        int const byte = m_lane.horizontal ? 2 : 3;
        int const place = (m_lane.horizontal ? cell.line : cell.col) & 0xFF;
        tagLineCol& range = (*m_shifts)[static_cast<std::size_t>(entry)].second;
        int const nearest = range.GetByte(byte);
        range.SetByte(byte, m_lane.towardsLow ? std::min(nearest, place) : std::max(nearest, place));
    }

private:
    grids::Lane m_lane;
    Shifts* m_shifts;
    std::vector<int> m_entries;  ///< By stripe; -1 where none has been made.
};

/// Slides the queued stripes. `slide(start, stripe)` closes the gaps of one and answers how many cells that freed;
/// `arrived(cell)` is then called for each cell that may have got its content from another. Entries whose stripe the
/// grid hasn't, since it was created anew, free nothing.
template <class Grid, class SlideStripe, class Arrived>
void Slide(int side, Grid const& grid, Shifts* shifts, SlideStripe slide, Arrived arrived) {
    if (!shifts || !IsSide(side)) return;
    grids::Lane const lane(grid, side);
    int const stripes = lane.horizontal ? grid.GetCol() : grid.GetLine();
    for (int i = 0; i < shifts->TotalVector(); ++i) {
        tagLineCol range = (*shifts)[i].second;
        int const stripe = range.GetByte(lane.horizontal ? 1 : 0);
        int const start = range.GetByte(lane.horizontal ? 2 : 3);
        int const freed = stripe < stripes ? slide(start, stripe) : 0;
        range.SetByte(lane.horizontal ? 3 : 2, lane.IndexAt(lane.length - freed));
        shifts->ChangeVector(i, freed, range);
        if (freed == 0) continue;
        for (int place = lane.PlaceOf(start); place < lane.length - freed; ++place) arrived(lane.CellAt(place, stripe));
    }
}

/// Calls `refill(cell, start)` for each freed cell and empties the list; false without one. New content comes from
/// `start`, beyond the freed end, so that all of a stripe's travel equally far.
template <class Grid, class RefillCell>
bool Refill(int side, Grid const& grid, Shifts* shifts, RefillCell refill) {
    if (!shifts) return false;
    grids::Lane const lane(grid, side);
    for (int i = 0; IsSide(side) && i < shifts->TotalVector(); ++i) {
        auto const [freed, range] = (*shifts)[i];
        int const stripe = range.GetByte(lane.horizontal ? 1 : 0);
        for (int j = 0; j < freed; ++j) {
            tagLineCol const cell = lane.CellAt(lane.length - freed + j, stripe);
            if (grid.IsUsableLineCol(cell.line, cell.col)) refill(cell, lane.CellAt(lane.length + j, stripe));
        }
    }
    shifts->DelVector();
    return true;
}

}  // namespace cascade
