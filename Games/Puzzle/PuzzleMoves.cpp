// Is there still a move, and which?
#include <algorithm>
#include <array>

#include "Games/Puzzle/PuzzleProcess.h"

namespace {

// Looks over the board for a move that is still possible and names the cell to drag. A search runs
// from one side, cell by cell, and the rules decide which test each cell gets: small windows for
// runs, patterns for fixed groups, or a plain group search. The tests write provisional hints as
// they go, so a hint counts only when the answer is true. Two further tests start from a given
// cell instead of searching the board.
constexpr int kRun = 3;

/// How far the small windows reach from their corner.
constexpr int kStraightReach = 3;  ///< One gap more than a run.
// A reach counts steps from the corner, so 2 covers three places in each row.
constexpr int kBentReach = 2;      ///< In two rows that lie side by side.

/// The steps of a search that begins at a side. Windows extend the same way.
tagLineCol StepsFrom(int side) {
    // Each side leads to another corner: left gives 1 and -1, top 1 and 1, right -1 and 1, bottom
    // -1 and -1.
    return {side & (LRTB_LEFT | LRTB_TOP) ? 1 : -1, side & (LRTB_TOP | LRTB_RIGHT) ? 1 : -1};
}

// Mirrors the index for a backward search: of 8, index 0 becomes 7.
int From(int step, int index, int count) { return step > 0 ? index : count - 1 - index; }

void SetHint(tagLineCol* hint, tagLineCol cell) {
    // The target bytes are emptied with every new cell, so a target from an earlier hint cannot
    // stay beside it.
    constexpr char kNone = -1;
    if (hint) hint->SetLineCol(static_cast<char>(cell.line), static_cast<char>(cell.col), kNone, kNone);
}

}  // namespace

bool CPuzzleProcess::SearchMove(int side, tagLineCol* hint, int minimum, bool resting) {
    // Anything but a valid side is answered at once, with the hint left alone.
    if (!cascade::IsSide(side)) return false;
    tagLineCol const steps = StepsFrom(side);
    auto const isStart = [&](tagLineCol cell) {
        if (HasRule(PUZZLETYPE_LINECOL)) return IsMovePuzzleCorner(cell, steps, hint, resting);
        if (HasRule(PUZZLETYPE_FIXED)) return IsMoveFixedPuzzleCorner(cell, steps, hint, minimum);
        SetHint(hint, cell);
        return FindCheckTypePuzzleSameIng(cell.line, cell.col, nullptr, minimum);
    };
    // The group search works with check marks, so they are cleared before the first cell is
    // tested; the null list leaves the noted total as it is.
    if (!HasRule(PUZZLETYPE_RUNS)) FindCheckTypePuzzleStart(nullptr);

    bool const byLines = side & LRTB_HORIZONTAL;
    for (int outer = 0; outer < (byLines ? GetLine() : GetCol()); ++outer) {
        for (int inner = 0; inner < (byLines ? GetCol() : GetLine()); ++inner) {
            int const line = From(steps.line, byLines ? outer : inner, GetLine());
            int const col = From(steps.col, byLines ? inner : outer, GetCol());
            if (isStart({line, col})) return true;
            // A failed test may have left its guess in the hint; after a search without result it
            // therefore holds kNoCell.
            SetHint(hint, kNoCell);
        }
    }
    return false;
}

bool CPuzzleProcess::IsMovePuzzleCorner(tagLineCol cell, tagLineCol corner, tagLineCol* hint, bool resting) {
    if (KindAt(cell) <= 0) return false;

    // `along` counts along a line, or with `turned` along a column, and `across` beside it.
    auto const at = [&](bool turned, int along, int across) {
        if (turned) std::swap(along, across);
        return tagLineCol(cell.line + corner.line * along, cell.col + corner.col * across);
    };
    // Looks into the cell without a null test, so callers have to rule out a negative kind first.
    // Movement matters only when `resting` is asked for.
    auto const isBusy = [&](tagLineCol place) { return resting && CellAt(place)->IsMove(); };

    // Three of four in a row: the one apart is to be dragged.
    auto const isStraight = [&](bool turned) {
        SetHint(hint, cell);
        int count = 1;
        for (int i = 1; i <= kStraightReach; ++i) {
            tagLineCol const place = at(turned, i, 0);
            if (KindAt(place) < 0 || isBusy(place)) break;
            if (KindAt(place) == KindAt(cell)) {
                // Of four places one may differ. In A B A A the first cell is dragged, which is
                // the hint set at the start; in A A B A it is the last one, set when place 2
                // differs.
                ++count;
            } else if (i == 2) {
                SetHint(hint, at(turned, kStraightReach, 0));
            }
        }
        return count >= kRun;
    };

    // One in each of three, in two rows side by side: the one that is alone in its row is to be dragged.
    auto const isBent = [&](bool turned, int row) {
        tagLineCol const start = at(turned, 0, row);
        SetHint(hint, start);
        int count = 1;
        for (int i = 1; i <= kBentReach; ++i) {
            tagLineCol const same = at(turned, i, row);
            // `row` is 0 or 1, so 1 - row is the row beside it.
            tagLineCol const other = at(turned, i, 1 - row);
            if (KindAt(same) < 0 || KindAt(other) < 0) break;
            bool const isSame = KindAt(same) == KindAt(start);
            if (!isSame && KindAt(other) != KindAt(start)) continue;
            if (isBusy(isSame ? same : other)) break;
            ++count;
            // With the start and place 1 in one row, the lone cell is at 3 - 1 = 2 in the other;
            // with place 2 instead, it is at 3 - 2 = 1. If neither matches in this row, the start
            // is alone and stays the hint.
            if (isSame) SetHint(hint, at(turned, kBentReach + 1 - i, 1 - row));
        }
        return count >= kRun;
    };

    if (isStraight(false) || isStraight(true) || isBent(false, 0) || isBent(true, 0)) return true;
    // The same bent windows once more, starting from the cell beside this one, for shapes whose
    // first cell lies in the second row.
    for (bool turned : {false, true}) {
        int const kind = KindAt(at(turned, 0, 1));
        if (kind == 0) return false;
        if (kind > 0 && isBent(turned, 1)) return true;
    }
    return false;
}

bool CPuzzleProcess::IsMoveFixedPuzzleCorner(tagLineCol cell, tagLineCol corner, tagLineCol* hint, int minimum) {
    // The cells of one kind in a window, which soon come together.
    std::array<tagLineCol, 6> seen;
    for (int pattern : {1, 0, 2, 3}) {  // Along the line first.
        // Line and col are reaches and both ends are included: 1 and 2 make 2 * 3 = 6 cells. That
        // fills `seen`, so no pattern may cover more.
        tagLineCol const& window = m_tMovePattern[pattern];
        int total = 0;
        for (int i = 0; i <= window.line; ++i) {
            for (int j = 0; j <= window.col; ++j) {
                tagLineCol const place(cell.line + corner.line * i, cell.col + corner.col * j);
                int const kind = KindAt(place);
                if (kind <= 0) continue;
                // A special cell belongs to no group. It counts as a move by itself when the
                // minimum is 0 and is passed over otherwise.
                if (kind > GetPuzzleBlockTotal()) {
                    if (minimum == 0) return true;
                    continue;
                }
                seen[total++] = place;
                auto const isSame = [&](tagLineCol other) { return KindAt(other) == kind; };
                // Counted again with each new cell, so the window is left as soon as one kind
                // reaches the minimum.
                if (std::count_if(seen.begin(), seen.begin() + total, isSame) < minimum) continue;

                // The window shows that enough cells are near; this finds which of them joins the
                // others with one step to a side. Without a hint to fill, that search is not
                // needed.
                for (int k = 0; hint && k < total; ++k) {
                    if (!isSame(seen[k])) continue;
                    for (grids::Step const& step : grids::kSides) {
                        auto const [line, col] = std::pair(seen[k].line, seen[k].col);
                        if (!FindCheckTypePuzzleSameIng(line, col, line + step.line, col + step.col, minimum)) continue;
                        SetHint(hint, seen[k]);
                        return true;
                    }
                }
                return true;
            }
        }
    }
    return false;
}

// Asks whether the given cell takes part in a move, wherever in the window it stands. It names no
// cell to drag and does not look at movement.
bool CPuzzleProcess::IsMovePuzzleLC(int line, int col) {
    int const kind = KindAt(line, col);
    if (kind <= 0) return false;
    for (bool turned : {false, true}) {
        auto const kindAt = [&](int along, int across) {
            return turned ? KindAt(line + across, col + along) : KindAt(line + along, col + across);
        };
        // The window slides from -3 to 0, so the cell comes to stand at each of its four places,
        // and three of its kind among them are enough.
        for (int first = -kStraightReach; first <= 0; ++first) {
            int count = 0;
            for (int i = first; i <= first + kStraightReach; ++i) count += kindAt(i, 0) == kind;
            if (count >= kRun) return true;
        }
        for (int beside : {-1, 1}) {
            for (int first = -kBentReach; first <= 0; ++first) {
                int count = 0;
                for (int i = first; i <= first + kBentReach; ++i) {
                    if (kindAt(i, 0) < 0 || kindAt(i, beside) < 0) continue;
                    // A place counts once even if both rows match there, so three means three
                    // places side by side.
                    count += kindAt(i, 0) == kind || kindAt(i, beside) == kind;
                }
                if (count >= kRun) return true;
            }
        }
    }
    return false;
}

bool CPuzzleProcess::IsMovePuzzleMove(int side, int line, int col, tagLineCol* hint, int minimum) {
    int const kind = KindAt(line, col);
    if (kind <= 0 || !cascade::IsSide(side)) return false;
    tagLineCol const steps = StepsFrom(side);
    // Trades lines for columns while the reaches together stay 2 * minimum - 3. A minimum of 3
    // gives reaches 1 by 2 and 2 by 1, that is boxes of 2 by 3 and 3 by 2 cells. Below 2 the loop
    // does not run and the answer is false.
    for (int i = 0; i <= minimum - 2; ++i) {
        int const lines = minimum - 2 + i;
        int const cols = minimum - 1 - i;
        int const lastLine = line + steps.line * lines;
        int const lastCol = col + steps.col * cols;
        int count = 0;
        CountSameLineColTType(count, line, col, lastLine, lastCol, nullptr);
        if (count < minimum) continue;

        // The starting cell is the hint to fall back on if the search in the box settles on no
        // other.
        SetHint(hint, {line, col});
        for (int j = 0; hint && j <= lines; ++j) {
            for (int k = 0; k <= cols; ++k) {
                int const l = line + steps.line * j;
                int const c = col + steps.col * k;
                if (KindAt(l, c) != kind) continue;
                if (FindSameTTypeLineColCntNoCheck(1, l, c, std::min(line, lastLine), std::min(col, lastCol),
                                                   std::max(line, lastLine), std::max(col, lastCol)) >= 2) {
                    SetHint(hint, {l, c});
                    return true;
                }
            }
        }
        return true;
    }
    return false;
}
