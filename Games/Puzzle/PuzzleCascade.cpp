// What follows a move: clearing, sliding, refilling, and judging anew.
#include <cstdlib>
#include <optional>

#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Number.h"

namespace {

/// `visit(cell, index)` for the stripe of a shift entry: from the cleared cell nearest to the side on, but for the last
/// `spared` cells.
template <class Visit>
void WalkStripe(grids::Lane const& lane, tagLineCol range, int spared, Visit visit) {
    // In a horizontal lane, byte 1 of the range is the stripe and byte 2 the coordinate to start
    // from; otherwise these are bytes 0 and 3. `PlaceOf` turns the coordinate into a place that
    // counts away from the side.
    int const stripe = range.GetByte(lane.horizontal ? 1 : 0);
    int const first = lane.PlaceOf(range.GetByte(lane.horizontal ? 2 : 3));
    for (int place = first; place < lane.length - spared; ++place) visit(lane.CellAt(place, stripe), place - first);
}

int StripeOf(int side, tagLineCol range) { return range.GetByte(side & LRTB_HORIZONTAL ? 1 : 0); }

/// Two stripes that got new cells: where the second of a pair that makes a move may stand, and the first.
struct Pair {
    // Both stay -1 when no stripe got a cell. `first == second` with `both` below 2 therefore
    // means that there is no pair.
    int second = -1;
    int first = -1;
    int both = 0;  ///< The number of new cells, where one stripe has several.
};

/// The last such pair, or the first stripe with several; nothing when they lie too far apart.
std::optional<Pair> FindPair(CTVector<int> const& counts, bool descending) {
    constexpr int kMostApart = 2;
    Pair pair;
    int const total = counts.TotalVector();
    for (int i = 0; i < total && pair.both == 0; ++i) {
        int const stripe = descending ? total - 1 - i : i;
        if (counts[stripe] == 0) continue;
        // The first stripe found pairs with itself, and each later one with the stripe before it.
        // Ascending, the counts 1 0 0 1 1 give (0, 0), (0, 3) and at last (3, 4). Descending, they
        // end with (3, 0), which is too far apart.
        pair.first = pair.second == -1 || counts[stripe] > 1 ? stripe : pair.second;
        pair.second = stripe;
        if (counts[stripe] > 1) pair.both = counts[stripe];
    }
    if (std::abs(pair.first - pair.second) > kMostApart) return std::nullopt;
    return pair;
}

void LogMove(char const* name, tagLineCol first, tagLineCol second, bool descending, int total) {
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "%s %d:%d = %d:%d : %d:%d", name, second.line, second.col, first.line,
                          first.col, descending, total);
}

}  // namespace

/// Empties a cell or makes it an event cell, and fires the event that it had.
void CPuzzleProcess::ClearCell(CPuzzle& cell, tagLineCol at, Places* taken, Events* events) {
    if (cell.IsClearType()) return;
    // Waiting bits mean that the cell turns into an event cell instead of becoming empty. This is
    // read first, since it also decides whether the cell's own place goes along as the one to skip
    // when its old event fires.
    bool const stays = cell.IsEvent();
    if (cell.Event() != 0) {
        tagLineCol const skip = stays ? at : kNoCell;
        JudgeEventPuzzle(cell.Event(), at.line, at.col, taken, events, skip.line, skip.col);
        // Must come before the id and the type change below, because the entry is looked up by
        // both.
        ForgetEvent(cell);
    }
    if (stays) {
        int id = 0;
        // Without an id the cell keeps its kind, and its bits go on waiting.
        if (!m_cMappingID.UsedMappingID(id)) return;
        cell.SetEventID(cell.m_nEvent, id);
        m_cvEventType.AddVector(id, cell.GettType());
        return;
    }
    // The kind goes back to the chooser while the cell still knows it; `SetEmpty` sets the type to
    // 0. `FillPuzzle`, `DealCells` and `Rewrite` take kinds out again with `Decrease`.
    m_cRandomType.Increase(cell.Type() - 1, 1);
    cell.SetEmpty();
    cell.SetDelay(m_dClearDelay, m_cpStart, m_cpSize);
}

void CPuzzleProcess::ForgetEvent(CPuzzle const& cell) {
    m_cvEventType.FindsBeginDelVector(cell.GetID(), cell.GettType());
    // The event cells of a saved board have no ids of their own.
    if (m_cvEventType.FindBeginVector(cell.GetID()) < 0) m_cMappingID.UnUsedMappingID(cell.GetID());
}

void CPuzzleProcess::ClearPuzzle(int side, Places const* judge, cascade::Shifts* shifts, Places* taken,
                                 Events* events) {
    if (!judge || !shifts) return;
    // Emptied even when the side turns out to be invalid, so no entries of an earlier step remain.
    // `ClearPuzzleEvent` doesn't do this itself.
    shifts->DelVector();
    if (!cascade::IsSide(side)) return;
    cascade::Queue queue(side, *this, shifts);
    for (tagLineCol const& at : *judge) {
        CPuzzle* const cell = CellAt(at);
        if (!cell) continue;
        // What a fired event takes goes to `taken` and isn't cleared in this loop, unlike in
        // `ClearPuzzleEvent`.
        ClearCell(*cell, at, taken, events);
        queue.Add(at);
    }
}

void CPuzzleProcess::ClearPuzzleEvent(int side, Places* judge, cascade::Shifts* shifts, Events* events) {
    if (!judge || !shifts || !cascade::IsSide(side)) return;
    cascade::Queue queue(side, *this, shifts);
    // By index, since events append what they take.
    for (int i = 0; i < judge->TotalVector(); ++i) {
        // A copy, since the list may move in memory when `ClearCell` appends to it. The list
        // serves as input and as `taken` at once, so one event can set off another within this
        // loop: with two places, the first of which adds five, it runs to seven. Cells that are
        // already empty return early from `ClearCell` and fire nothing again.
        tagLineCol const at = (*judge)[i];
        CPuzzle* const cell = CellAt(at);
        if (!cell) continue;
        ClearCell(*cell, at, judge, events);
        queue.Add(at);
    }
    judge->DelVector();
}

void CPuzzleProcess::ClearPuzzleNonBlock(int side, int depth, Places* judge, Events* list) {
    if (!judge || !list || !cascade::IsSide(side) || m_cRandomNoBlock.IsEmptyRandom()) return;
    grids::Lane const lane(*this, side);
    tagLineCol const near = lane.CellAt(0, 0);
    // The block reaches from place 0, at the side, to place `depth - 1`, over all stripes.
    tagLineCol const far = lane.CellAt(depth - 1, (lane.horizontal ? GetCol() : GetLine()) - 1);
    int const before = judge->TotalVector();
    FindMaxValue(judge, GetPuzzleBlockTotal(), near.line, near.col, far.line, far.col);
    // Only what this search added is listed; places that were in `judge` before are passed over.
    for (int i = before; i < judge->TotalVector(); ++i) list->AddVector(KindAt((*judge)[i]), (*judge)[i]);
}

void CPuzzleProcess::ShiftPuzzle(int side, cascade::Shifts* shifts) {
    cascade::Slide(
        side, *this, shifts, [&](int start, int stripe) { return FindShiftTType(side, start, stripe); },
        [&](tagLineCol at) {
            // Where no cells follow, columns close next, and each cell glides there in one go.
            if (HasRule(PUZZLETYPE_REFILLED)) StartMove(GetTType(at.line, at.col));
        });
}

void CPuzzleProcess::ShiftPuzzleSame(int side) {
    int first = -1;
    // An invalid side closes nothing, but the moves below start all the same.
    switch (side) {
        case LRTB_BOTTOM: FindShiftLineLeftTType(first, -1, 0); break;
        case LRTB_TOP: FindShiftLineRightTType(first, -1, 0); break;
        case LRTB_LEFT: FindShiftColTopTType(first, -1, 0); break;
        case LRTB_RIGHT: FindShiftColBottomTType(first, -1, 0); break;
    }
    // Also those that have only fallen.
    ForEachCell([this](CPuzzle& cell, tagLineCol) { StartMove(cell); });
}

void CPuzzleProcess::FillPuzzle(int side, int exceptSides, cascade::Shifts const* shifts, CTVector<int>* counts,
                                int minimum) {
    if (!shifts || !cascade::IsSide(side)) return;
    if (counts) {
        // One entry for each stripe, 0 where nothing was freed. `FillTypePuzzleList` uses the
        // index as the stripe number.
        counts->assign(side & LRTB_HORIZONTAL ? GetCol() : GetLine(), 0);
        for (auto const& [freed, range] : *shifts) counts->ChangeVector(StripeOf(side, range), freed);
    }
    // `Refill` gets a copy, so the caller's entries stay as they are for the steps that still need
    // them, such as `FillTypePuzzle` and the judging.
    cascade::Shifts slid = *shifts;
    cascade::Refill(side, *this, &slid, [&](tagLineCol at, tagLineCol start) {
        // The order matters: the excepted kinds must be set before `MakePuzzleType` draws, and the
        // path must be noted before `StartMove` uses it. Taking the kind out of the chooser at
        // once lets the next cell draw from what is left.
        ExceptPuzzle(&m_cRandomType, exceptSides, at.line, at.col, minimum);
        CPuzzle& cell = GetTType(at.line, at.col);
        cell.SetPuzzle(MakePuzzleType());
        m_cRandomType.Decrease(cell.Type() - 1, 1);
        cell.AddPuzzleLineCol(m_dFillTime, start.line, start.col);
        StartMove(cell);
    });
    // Otherwise the exceptions of the last cell would stay in the chooser.
    m_cRandomType.ClearExcept();
}

bool CPuzzleProcess::CheckPuzzleLC(int side, cascade::Shifts* shifts, Places* judge, int minimum) {
    if (!shifts || !judge) return false;
    FindCheckTypePuzzleStart(judge);
    for (auto const& [freed, range] : *shifts) {
        // Checked inside the loop, so that an invalid side builds no lane while the start and the
        // end of the search still go together.
        if (!cascade::IsSide(side)) break;
        WalkStripe({*this, side}, range, 0,
                   [&](tagLineCol at, int) { FindCheckTypePuzzleLineColIng(at.line, at.col, judge, minimum); });
    }
    shifts->DelVector();
    FindCheckTypePuzzleEnd(judge);
    return !judge->IsEmpty();
}

bool CPuzzleProcess::CheckPuzzle(int side, cascade::Shifts* shifts, Places* judge, int minimum) {
    if (!shifts || !judge) return false;
    for (auto const& [freed, range] : *shifts) {
        if (!cascade::IsSide(side)) break;
        WalkStripe({*this, side}, range, 0, [&](tagLineCol at, int index) {
            JudgePuzzleLine(at.line, at.col, judge, minimum);
            // Of three successive cells in a stripe exactly one has an index divisible by 3; of 4,
            // 5 and 6 it is 6. So this judgement is made at one cell in three, and the one above
            // at each.
            if (index % 3 == 0) JudgePuzzleCol(at.line, at.col, judge, minimum);
        });
    }
    shifts->DelVector();
    return !judge->IsEmpty();
}

bool CPuzzleProcess::CheckPuzzleSame(int side, cascade::Shifts* shifts, Places* judge, int minimum) {
    if (!shifts || !judge) return false;
    FindCheckTypePuzzleStart(judge);
    for (auto const& [freed, range] : *shifts) {
        if (!cascade::IsSide(side)) break;
        // Leaves out the last `freed` places, at the end away from the side. In a lane of 8 with
        // first place 3 and 2 freed, places 3, 4 and 5 are judged and 6 and 7 are not.
        WalkStripe({*this, side}, range, freed,
                   [&](tagLineCol at, int) { FindCheckTypePuzzleSameIng(at.line, at.col, judge, minimum); });
    }
    shifts->DelVector();
    return FindCheckTypePuzzleEnd(judge) != 0;
}

void CPuzzleProcess::FillTypePuzzleList(int side, CTVector<int> const* counts) {
    constexpr char kName[] = "FillTypePuzzleList";
    auto const logFailure = [&](Pair const& pair) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "%s Error %d:%d:%d", kName, pair.first, pair.second, pair.both);
    };
    // Steps in only when the board offers no move.
    if (m_nFillType == 0 || !counts || !cascade::IsSide(side) || IsMovePuzzle(side, nullptr, 0)) return;

    bool const descending = RandomBelow(2) == 1;
    std::optional<Pair> found = FindPair(*counts, descending);
    // The other direction can end with another pair, as `FindPair` keeps the last one it meets.
    if (!found) found = FindPair(*counts, !descending);
    if (!found) logFailure({});
    // The default pair has -1 twice, so both cells below stay `kNoCell`, and `MakeMovePuzzle`
    // returns without a change.
    Pair const pair = found.value_or(Pair());

    grids::Lane const lane(*this, side);
    tagLineCol first = kNoCell;
    tagLineCol second = kNoCell;
    if (pair.first == pair.second && pair.both < 2) {
        logFailure(pair);
    } else {
        // New cells enter at the end away from the side. Two in one stripe of 8 stand at places 6
        // and 7, and `MakePrevPuzzle` knows this case by the place `length - 2`. In different
        // stripes both stand at place 7.
        first = lane.CellAt(lane.length - (pair.first == pair.second ? 2 : 1), pair.first);
        second = lane.CellAt(lane.length - 1, pair.second);
    }
    LogMove(kName, first, second, descending, counts->TotalVector());
    MakeMovePuzzle(side, first, second);
}

void CPuzzleProcess::FillTypePuzzle(int side, cascade::Shifts const* shifts) {
    if (m_nFillType == 0 || !shifts || !cascade::IsSide(side) || IsMovePuzzle(side, nullptr, 3)) return;
    bool const descending = RandomBelow(2) == 1;
    /// How far a stripe lies beyond another, in the order of this search.
    auto const beyond = [&](int stripe, int other) { return descending ? other - stripe : stripe - other; };

    // Two new cells in stripes that lie close to each other, the further one second.
    int first = -1;
    int second = -1;
    int several = -1;  // The last stripe with more than one.
    for (auto const& [freed, range] : *shifts) {
        if (freed <= 0) continue;
        int const stripe = StripeOf(side, range);
        // Entries come in any order of stripes. Ascending, 2, 5, 4 give (2, 2), then (2, 5), and
        // since 4 lies just before 5, at last (4, 5). A distance of 2 is accepted only while the
        // pair is still one stripe, as with 5 and then 3.
        if (second == -1 || beyond(stripe, second) > 0) {
            first = second == -1 ? stripe : second;
            second = stripe;
        } else if (beyond(second, stripe) == 1 || (first == second && beyond(second, stripe) == 2)) {
            first = stripe;
        }
        if (freed > 1) several = stripe;
    }
    // One stripe with several new cells serves when it is the only entry or when the pair lies 3
    // or more apart. Otherwise the pair across stripes is preferred.
    bool const inOneStripe = several != -1 && (shifts->TotalVector() == 1 || std::abs(first - second) >= 3);
    if (inOneStripe) first = second = several;

    grids::Lane const lane(*this, side);
    tagLineCol const at = first == -1 ? kNoCell : lane.CellAt(lane.length - (inOneStripe ? 2 : 1), first);
    tagLineCol const end = second == -1 ? kNoCell : lane.CellAt(lane.length - 1, second);
    LogMove("FillTypePuzzle", at, end, descending, shifts->TotalVector());
    MakeMovePuzzle(side, at, end);
}
