#pragma once

#include <span>

#include "Games/Puzzle/PuzzleCodes.h"
#include "Library/Base/Geometry/FPoint.h"

/// The rule words that buttons set up.
namespace puzzlerules {

inline constexpr int kRuns = PUZZLETYPE_LINECOL | PUZZLETYPE_EVENT;
inline constexpr int kRunsAndGroups = kRuns | PUZZLETYPE_SAME;
inline constexpr int kSmallGroupsToo = kRunsAndGroups | PUZZLETYPE_DIFFCORRECT;
inline constexpr int kGroups = PUZZLETYPE_SAME;
inline constexpr int kDraggedGroups = kGroups | PUZZLETYPE_MOVE;
inline constexpr int kFilledGroups = kGroups | PUZZLETYPE_FILL;
inline constexpr int kFilledDraggedGroups = kDraggedGroups | PUZZLETYPE_FILL;
/// Goes with the first three.
inline constexpr int kPatient = PUZZLETYPE_NOMOVE;
/// The scene has pictures for no more kinds on such boards.
inline constexpr int kPatientKinds = 5;

}  // namespace puzzlerules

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
