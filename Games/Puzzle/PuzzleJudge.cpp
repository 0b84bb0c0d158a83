// Exchanging two cells, and judging what that or a refill has brought together.
#include <algorithm>
#include <utility>

#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Time/ProcessSkip.h"

namespace {

/// The lengths of runs that win more than the next longer one does.
constexpr int kAreaRun = 4;

/// The event that a run wins; 0 for one that is too short.
int EventOfRun(int length, int origin) {
    // A run of 3 wins nothing, one of 4 the area event, one of 5 or more the event for a whole
    // kind. The origin bit is kept beside it and tells whether a line or a column won it.
    if (length < kAreaRun) return 0;
    return origin | (length == kAreaRun ? PUZZLEEVENT_AREA : PUZZLEEVENT_SAME);
}

}  // namespace

// Turns a drag into the side it comes from and tries the exchange there. Only the signs of lines
// and cols count: 2 and 0 give LRTB_LEFT just as 1 and 0 do. A diagonal drag sets two side bits
// and needs PUZZLETYPE_CROSS; no direction at all is no swap.
int CPuzzleProcess::SwapPuzzleDirect(int line, int col, int lines, int cols, Places* judge, Events* events,
                                     int minimum) {
    int const sides = (lines > 0   ? LRTB_LEFT
                       : lines < 0 ? LRTB_RIGHT
                                   : 0) |
                      (cols > 0   ? LRTB_TOP
                       : cols < 0 ? LRTB_BOTTOM
                                  : 0);
    bool const isDiagonal = lines != 0 && cols != 0;
    if (sides == 0 || (isDiagonal && !HasRule(PUZZLETYPE_CROSS))) return PUZZLESWAP_NONE;

    int const result = SwapPuzzleSide(sides, line, col, judge, events, minimum);
    // A refused exchange leaves the combo, the move count and the step time as they were, so it
    // costs the player no move.
    if (result == PUZZLESWAP_DONE) {
        m_nCombo = 0;
        ++m_nMoveCount;
        m_cStepTime.StepPrevTime(gcProcessSkip.GetProcess());
    }
    return result;
}

int CPuzzleProcess::SwapPuzzleSide(int side, int line, int col, Places* judge, Events* events, int minimum) {
    tagLineCol const from(line, col);
    tagLineCol const to = from.LineColFromEdge(side);
    CPuzzle* const dragged = CellAt(from);
    CPuzzle* const neighbour = CellAt(to);
    // Decided before anything is changed: both cells have to exist and be at rest, or a cell could
    // be given a second movement in the middle of its first.
    if (!dragged || !neighbour || dragged->IsMove() || neighbour->IsMove()) return PUZZLESWAP_NONE;

    // A cell that clears a whole kind stays where it is, and clears that of the other.
    if (HasRule(PUZZLETYPE_EVENT)) {
        auto const fires = [&](CPuzzle const& event, tagLineCol at, CPuzzle const& other, tagLineCol target) {
            // The other cell has to be of a regular kind or empty, since types above the block
            // total do not count as a kind to clear. With this rule judge is needed, not optional,
            // because the event cell itself is added to it.
            if (!event.IsAndEvent(PUZZLEEVENT_SAME) || other.Type() > GetPuzzleBlockTotal()) return false;
            judge->AddVector(at);
            // The whole event word takes effect at the other cell's place, so further bits of the
            // cell act there too. The two -1 values mean that no line or column is passed over.
            JudgeEventPuzzle(event.Event(), target.line, target.col, judge, events, -1, -1);
            return true;
        };
        // The dragged cell has precedence, and the first that fires ends the swap, so two such
        // cells never both fire in one drag.
        if (fires(*dragged, from, *neighbour, to) || fires(*neighbour, to, *dragged, from)) return PUZZLESWAP_DONE;
    }

    int const result = SwapPuzzleLineCol(from, to, judge, minimum);
    // Both cells are set moving after a refusal as well; by then the kinds are already back in
    // their old places.
    for (CPuzzle* cell : {dragged, neighbour}) {
        cell->MakeSetListMove(m_dMoveTime, m_fMoveVelocity, m_cpStart, m_cpSize);
    }
    return result;
}

// Tries the exchange on the board itself, as the judges read the kinds from there, and undoes it
// when nothing comes together. Empty cells and two of the same kind are exchanged back without
// being judged, because that exchange could bring nothing new.
int CPuzzleProcess::SwapPuzzleLineCol(tagLineCol first, tagLineCol second, Places* judge, int minimum) {
    bool const canJoin = KindAt(first) > 0 && KindAt(second) > 0 && KindAt(first) != KindAt(second);
    SwapTType(first.line, first.col, second.line, second.col);
    if (canJoin && JudgeSwap(first, second, judge, minimum)) return PUZZLESWAP_DONE;
    SwapTType(first.line, first.col, second.line, second.col);
    return PUZZLESWAP_REFUSED;
}

// Exchanges the whole content of two cells by way of a third. Both are looked up before the first
// copy, so a missing one leaves the board untouched.
bool CPuzzleProcess::SwapPuzzle(int line, int col, int toLine, int toCol) {
    CPuzzle* const first = CellAt({line, col});
    CPuzzle* const second = CellAt({toLine, toCol});
    if (!first || !second) return false;
    CPuzzle kept;
    kept.SetPuzzle(second);
    second->SetPuzzle(first);
    first->SetPuzzle(&kept);
    return true;
}

// Chooses the judge by rule: runs with PUZZLETYPE_LINECOL, otherwise groups if dragging is
// allowed. With neither it answers false, and the caller takes the exchange back.
bool CPuzzleProcess::JudgeSwap(tagLineCol first, tagLineCol second, Places* judge, int minimum) {
    if (HasRule(PUZZLETYPE_LINECOL)) return JudgeSwapRuns(first, second, judge, minimum);
    if (!HasRule(PUZZLETYPE_DRAG)) return false;
    // Once for both cells, not once for each: the end call compares with the size noted here, so
    // the two groups are counted together.
    FindCheckTypePuzzleStart(judge);
    for (tagLineCol const& cell : {first, second}) {
        if (HasRule(PUZZLETYPE_FIXED)) {
            FindCheckTypePuzzleLineColIng(cell.line, cell.col, judge, minimum);
        } else {
            FindCheckTypePuzzleSameIng(cell.line, cell.col, judge, minimum);
        }
    }
    return FindCheckTypePuzzleEnd(judge) > 0;
}

bool CPuzzleProcess::JudgeSwapRuns(tagLineCol first, tagLineCol second, Places* judge, int minimum) {
    // Without a list this is only a question: the first cell with a run answers it, and no score
    // or event is given.
    if (!judge) {
        return JudgePuzzleLineCol(first.line, first.col, nullptr, minimum) ||
               JudgePuzzleLineCol(second.line, second.col, nullptr, minimum);
    }
    struct {
        tagLineCol cell;
        int lineLength = 0, colLength = 0, runs = 0;
    } found[] = {{first}, {second}};
    int const before = judge->TotalVector();
    // Bound by reference on purpose. The results have to stay in the array for the second loop,
    // and the address comparison that singles out the first cell would fail on copies.
    for (auto& [cell, lineLength, colLength, runs] : found) {
        // The search appends to the shared list, so the sizes before and after mark the part that
        // this cell is scored for.
        int const from = judge->TotalVector();
        runs = FindSameLineColTType(judge, lineLength, colLength, minimum, cell.line, cell.col);
        int const to = judge->TotalVector();
        MakeScore(cell.line, cell.col, judge, from, to, to - from, 0, runs, &cell == &found[0].cell);
    }
    // Both cells' finds are added up before the decision, and events are given only past this
    // point, so a refused exchange wins none.
    if (judge->TotalVector() - before < minimum) return false;
    // What is won always goes to the cells that were exchanged.
    for (auto const& [cell, lineLength, colLength, runs] : found) {
        SetPuzzleEvent(cell.line, cell.col, lineLength, colLength, runs, nullptr);
    }
    return true;
}

// Takes a cell from bytes 0 and 1 of the hint and looks for a side to drag it to. It answers that
// side and leaves the neighbour in bytes 2 and 3, or 0 and -1 in both when no side will do. The
// early answers of 0 leave bytes 2 and 3 as they were.
int CPuzzleProcess::DirectPuzzlLineCol(tagLineCol* hint, int minimum) {
    if (!hint || !HasRule(PUZZLETYPE_RUNS)) return 0;
    int const line = hint->GetByte(0);
    int const col = hint->GetByte(1);
    if (!IsUsableLineCol(line, col)) return 0;
    for (grids::Step const& step : grids::kSides) {
        int const toLine = line + step.line;
        int const toCol = col + step.col;
        // Written before the test, so the target is already in place when a side is accepted; a
        // later side overwrites it.
        hint->SetByte(2, toLine);
        hint->SetByte(3, toCol);
        if (!IsUsableLineCol(toLine, toCol)) continue;
        if (HasRule(PUZZLETYPE_LINECOL)) {
            int lengths[4] = {};
            SwapFindSameLineColTType(lengths[0], lengths[1], line, col, toLine, toCol);
            SwapFindSameLineColTType(lengths[2], lengths[3], toLine, toCol, line, col);
            // One length has to be enough by itself: with a minimum of 3, lengths 2, 2, 1, 3 pass,
            // but 2, 2, 2, 2 do not.
            if (std::ranges::max(lengths) >= minimum) return step.side;
        } else if (FindCheckTypePuzzleSameIng(line, col, toLine, toCol, m_nLineColCount)) {
            return step.side;
        }
    }
    hint->SetByte(2, -1);
    hint->SetByte(3, -1);
    return 0;
}

bool CPuzzleProcess::JudgeRun(int runs, int line, int col, Places* judge, int minimum) {
    // A list of its own, because the score range and the winner's index count from the start of
    // this run, not from what judge already holds.
    Places run;
    int lineLength = 0;
    int colLength = 0;
    int found = 0;
    if (runs == 1) {
        found = FindSameLineTType(&run, minimum, line, col);
        lineLength = run.TotalVector();
    } else if (runs == 2) {
        found = FindSameColTType(&run, minimum, line, col);
        colLength = run.TotalVector();
    } else {
        found = FindSameLineColTType(&run, lineLength, colLength, minimum, line, col);
    }
    int const count = run.TotalVector();
    if (count < minimum) return false;
    if (!judge) return true;
    MakeScore(line, col, &run, 0, count, count, 0, found, false);
    judge->SetFindVector(&run);
    SetPuzzleEvent(line, col, lineLength, colLength, found, &run);
    return true;
}

void CPuzzleProcess::SetPuzzleEvent(int line, int col, int lineLength, int colLength, int runs, Places const* run) {
    CPuzzle* const cell = CellAt({line, col});
    if (!cell || !HasRule(PUZZLETYPE_EVENT)) return;
    /// Its winner is the cell itself, or that at an index of the run.
    auto const win = [&](int event, int index) {
        CPuzzle* winner = cell;
        // An index outside the run leaves nobody to win. Without a run the index is ignored and
        // the cell itself wins.
        if (run) winner = run->IsUsableArray(index) ? CellAt((*run)[index]) : nullptr;
        if (winner && event != 0) winner->InsertEvent(event);
    };
    if (IsEnumLineCol(runs)) cell->InsertEvent(PUZZLEEVENT_LINECOL);
    // The index is that of the fourth cell for a run of 4 and of the fifth for a longer one. A
    // column below takes the last cell of the list instead: index 6 when 7 cells were found.
    if (IsEnumLine(runs)) win(EventOfRun(lineLength, PUZZLEEVENT_FROMLINE), lineLength == kAreaRun ? 3 : 4);
    if (IsEnumCol(runs)) win(EventOfRun(colLength, PUZZLEEVENT_FROMCOL), run ? run->TotalVector() - 1 : 0);
}

// Adds the cells that an event clears, taking its bits in a fixed order: line and column, area,
// whole kind. Events of the cells it collects are not set off here. A place to pass over is given
// by skipLine and skipCol, with -1 for none.
void CPuzzleProcess::JudgeEventPuzzle(int event, int line, int col, Places* judge, Events* events, int skipLine,
                                      int skipCol) {
    if (!judge || !HasRule(PUZZLETYPE_EVENT)) return;
    int from = judge->TotalVector();
    auto const fired = [&](int bit) {
        if (events) events->AddVector(bit, {line, col});
        int const to = judge->TotalVector();
        MakeScore(line, col, judge, from, to, 0, to - from, bit, false);
        // The next effect starts where this one ended, so no cell is scored for two bits. If 3
        // cells were there and a cross adds 15, it is scored for 3 to 18 and the area from 18 on.
        from = to;
    };
    auto const takeRegular = [&](int l, int c) {
        int const kind = KindAt(l, c);
        // Empty cells are taken as well; negative kinds and those above the block total are not.
        if (kind >= 0 && kind <= GetPuzzleBlockTotal()) judge->AddVector({l, c});
    };

    if (event & PUZZLEEVENT_LINECOL) {
        for (int l = 0; l < GetLine(); ++l) {
            if (l != skipLine) takeRegular(l, col);
        }
        for (int c = 0; c < GetCol(); ++c) {
            // The crossing cell belongs to the other loop and would be added twice. On a full 8 by
            // 8 board of regular cells that makes 8 + 7 = 15.
            if (c != skipCol && c != col) takeRegular(line, c);
        }
        fired(PUZZLEEVENT_LINECOL);
    }
    if (event & PUZZLEEVENT_AREA) {
        for (int l = line - 1; l <= line + 1; ++l) {
            for (int c = col - 1; c <= col + 1; ++c) {
                if (l != skipLine || c != skipCol) takeRegular(l, c);
            }
        }
        fired(PUZZLEEVENT_AREA);
    }
    if (event & PUZZLEEVENT_SAME && IsUsableLineCol(line, col)) {
        int const kind = KindAt(line, col);
        ForEachCell([&](CPuzzle const& cell, tagLineCol at) {
            if (cell.Type() == kind && !at.IsLineCol({skipLine, skipCol})) judge->AddVector(at);
        });
        fired(PUZZLEEVENT_SAME);
    }
}

bool CPuzzleProcess::UpdateEvent(Places* judge, Events* events, bool all) {
    bool fired = false;
    while (!m_cvEventType.IsEmpty()) {
        // A copy, since the entry is removed before it is used. The cell is then looked up again
        // by type, event and id, so the event acts where the cell is now; if it is gone, the entry
        // is dropped without effect.
        auto const [id, word] = m_cvEventType.front();
        m_cvEventType.DelVector(0);
        CPuzzle* cell = nullptr;
        if (FindPuzzle(word.Type(), word.Event(), id, &cell)) {
            JudgeEventPuzzle(cell->Event(), cell->line, cell->col, judge, events, -1, -1);
            fired = true;
        }
        // Without `all` one entry is used up per call, even when its cell was not found.
        if (!all) break;
    }
    return fired;
}

// Opens a group search: notes how much judge holds and clears the check marks. Call it before the
// searches and FindCheckTypePuzzleEnd after them; without a list only the marks are cleared.
void CPuzzleProcess::FindCheckTypePuzzleStart(Places const* judge) {
    if (judge) m_nCheckTotal = judge->TotalVector();
    ClearCheck();
}

bool CPuzzleProcess::FindCheckTypePuzzleSameIng(int line, int col, Places* judge, int minimum) {
    return (judge ? FindSameTTypeLineCol(judge, minimum, line, col, 1)
                  : FindSameTTypeLineColCnt(minimum, line, col, 1)) > 0;
}

bool CPuzzleProcess::FindCheckTypePuzzleSameIng(int line, int col, int toLine, int toCol, int minimum) {
    return FindSameTTypeLineColCnt(minimum, line, col, toLine, toCol, 1) > 0;
}

bool CPuzzleProcess::FindCheckTypePuzzleLineColIng(int line, int col, Places* judge, int minimum) {
    if (!judge) return false;
    Places found;
    int runs = 0;
    int lineLength = 0;
    int colLength = 0;
    if (HasRule(PUZZLETYPE_LINECOL)) {
        tagLineCol extent;
        runs = FindSameLineColTType(&found, &extent, minimum, line, col, 1);
        // The extent holds distances from first to last cell, so a distance of 3 is a length of 4.
        lineLength = extent.GetLineC() + 1;
        colLength = extent.GetColC() + 1;
    } else if (HasRule(PUZZLETYPE_FIXED)) {
        FindCheckTypePuzzleSameIng(line, col, &found, minimum);
    }
    int const count = found.TotalVector();
    // The test for 0 stands by itself because a minimum of 0 would let an empty find through.
    if (count == 0 || count < minimum) return false;
    MakeScore(line, col, &found, 0, count, count, 0, runs, false);
    judge->SetFindVector(&found);
    SetPuzzleEvent(line, col, lineLength, colLength, runs, &found);
    return true;
}

int CPuzzleProcess::FindCheckTypePuzzleEnd(Places const* judge) {
    // The noted size is used up here, so the answer is right once per start: 4 at the start and 9
    // now gives 5, while a second call would give 9.
    return judge ? judge->TotalVector() - std::exchange(m_nCheckTotal, 0) : 0;
}
