#pragma once

#include <span>

#include "Library/Base/Geometry/FPoint.h"

/// A board that a button sets up.
struct tagPuzzleBoard {
    int rules;  ///< PUZZLETYPE_ bits; 0 leaves the board as it is.
    int lines;
    int cols;
    CFPoint pitch;
    int kinds = 0;  ///< 0 for the number that is set elsewhere.
};

/// The board under the counter, which moves on and goes round.
inline tagPuzzleBoard const& NextBoard(std::span<tagPuzzleBoard const> boards, int& counter) {
    auto const index = static_cast<std::size_t>(counter);
    counter = (counter + 1) % static_cast<int>(boards.size());
    return boards[index];
}
