// New boards and new cells: no ready runs, and always a possible move.
#include <algorithm>
#include <array>
#include <span>

#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Number.h"

namespace {

/// After so many the last deal stays. Some boards are too small for any move.
constexpr int kMostDeals = 100;

// Relative to the cell in question. `line` counts from left to right, so {-2, 0} lies two cells to
// the left.
struct Offset {
    int line;
    int col;
};

/// Two neighbours that make a run of three with the cell when they are of one kind.
constexpr struct {
    // Matched as a bit against the `sides` argument of `ExceptPuzzle`.
    int side;
    Offset first, second;
} kPairs[] = {
    {LRTB_LEFT, {-2, 0}, {-1, 0}}, {LRTB_TOP, {0, -2}, {0, -1}},         {LRTB_RIGHT, {2, 0}, {1, 0}},
    {LRTB_BOTTOM, {0, 2}, {0, 1}}, {PUZZLEEXCEPT_LINE, {-1, 0}, {1, 0}}, {PUZZLEEXCEPT_COL, {0, -1}, {0, 1}},
};

/// Blocks in which cells of one kind soon make a group with the cell.
constexpr struct {
    int sides;
    Offset first, last;
} kBlocks[] = {
    {LRTB_LEFT, {-2, -1}, {0, 0}},
    {LRTB_TOP, {-1, -2}, {0, 0}},
    {LRTB_RIGHT, {0, 0}, {1, 2}},
    {LRTB_BOTTOM, {0, 0}, {2, 1}},
    {PUZZLEEXCEPT_AROUND, {-1, -1}, {1, 1}},
};

/// Places of one kind, of which the last two are alternatives, that the cell completes by one exchange.
constexpr std::array<Offset, 3> kCompleted[] = {
    {{{-1, 0}, {1, 1}, {1, -1}}},    {{{1, 0}, {-1, 1}, {-1, -1}}},  {{{0, -1}, {1, 1}, {-1, 1}}},
    {{{0, 1}, {1, -1}, {-1, -1}}},   {{{-1, 0}, {-2, -1}, {-2, 1}}}, {{{1, 0}, {2, -1}, {2, 1}}},
    {{{0, -1}, {-1, -2}, {1, -2}}},  {{{0, 1}, {-1, 2}, {1, 2}}},    {{{-1, 1}, {-2, 1}, {-2, 0}}},
    {{{1, 1}, {2, 1}, {2, 0}}},      {{{1, -1}, {2, -1}, {2, 0}}},   {{{-1, -1}, {-2, -1}, {-2, 0}}},
    {{{-1, 1}, {-1, 2}, {0, 2}}},    {{{1, 1}, {1, 2}, {0, 2}}},     {{{1, -1}, {1, -2}, {0, -2}}},
    {{{-1, -1}, {-1, -2}, {0, -2}}},
};

/// Straight stretches beside or around the cell in which a kind that occurs twice needs only the cell.
constexpr struct {
    // If the three cells of {1, 0} to {3, 0} are of kinds 4, 2 and 4, a cell of kind 4 makes it 4
    // 4 2 4, and exchanging the last two completes a run. Stretches that contain the cell leave it
    // out of the count.
    Offset first, last;
} kStretches[] = {
    {{1, 0}, {3, 0}}, {{-1, 0}, {2, 0}}, {{-2, 0}, {1, 0}}, {{-3, 0}, {-1, 0}},
    {{0, 1}, {0, 3}}, {{0, -1}, {0, 2}}, {{0, -2}, {0, 1}}, {{0, -3}, {0, -1}},
};

/// Where the first of two new cells may take its kind from, by where the second is. `inward` leads towards the side to
/// which cells slide, and `across` to the next stripes.
struct Source {
    int inward;
    int across;
};
// For a first cell at place 6 of 8 in stripe 3, the sources are place 5 in stripes 2 and 4, and
// place 4 in stripe 3. With places 6 and 7 of that kind, one exchange brings the source to place 5
// and makes three.
constexpr Source kInOneStripe[] = {{1, -1}, {1, 1}, {2, 0}};
constexpr struct {
    // The stripe of the second cell minus that of the first. `count` keeps the search off the
    // unset second source, which would be {0, 0}, the cell itself.
    int toSecond;
    int count;
    Source sources[2];
} kBesideEachOther[] = {
    {1, 2, {{1, -1}, {0, -2}}},
    {-1, 2, {{1, 1}, {0, 2}}},
    {2, 1, {{1, 1}}},
    {-2, 1, {{1, -1}}},
};

}  // namespace

bool CPuzzleProcess::StartPuzzle() {
    Clear();
    return Deal();
}

bool CPuzzleProcess::ReplacePuzzle() {
    ClearMoves();
    return Deal();
}

bool CPuzzleProcess::Deal() {
    ForEachCell([](CPuzzle& cell, tagLineCol) {
        cell = CPuzzle();
        // Assigning an empty cell returns before it resets `m_dLineColTime`, so this does it.
        cell.ClearPos();
    });
    CRandom::SetSeed();
    bool movable = false;
    for (int deals = 0; !movable && deals < kMostDeals; ++deals) {
        DealCells();
        // The result is also what the caller gets: false means that all the deals were used up and
        // the last one stays without a move.
        movable = IsMovePuzzle(m_nShiftDirect, &m_tNextLineCol, m_nLineColCount);
    }
    // Events come after the last deal, as each deal overwrites the whole type word. The ids
    // follow, because `PlaceEvents` may still drop entries.
    if (HasRule(PUZZLETYPE_RUNS)) PlaceEvents();
    TakeEventIDs();
    return movable;
}

void CPuzzleProcess::DealCells() {
    if (!HasRule(PUZZLETYPE_RUNS)) {
        // Here each kind is drawn independently, without regard to the neighbours.
        ForEachCell([this](CPuzzle& cell, tagLineCol) { cell.SetPuzzle(MakePuzzleType()); });
        return;
    }
    m_cRandomType.SetRandom(TotalLineCol());
    ForEachCell([this](CPuzzle& cell, tagLineCol at) {
        // Whichever cell of a possible run is dealt last sees the final kinds of the other two. In
        // a repeated deal, cells that aren't replaced yet still count with their old kinds.
        ExceptPuzzle(&m_cRandomType, PUZZLEEXCEPT_ALL, at.line, at.col, m_nLineColCount);
        cell.SetPuzzle(MakePuzzleType());
        m_cRandomType.Decrease(cell.Type() - 1, 1);
    });
}

/// Gives the events that are remembered to cells of the same kinds, and forgets those that find none.
void CPuzzleProcess::PlaceEvents() {
    for (int i = 0; i < m_cvEventType.TotalVector();) {
        auto const [id, word] = m_cvEventType[i];
        // The number of cells that can take the event; with 5 of them `RandomBelow` chooses 0 to
        // 4. A cell that got an event drops out of the count for later entries.
        int free = 0;
        ForEachCell([&](CPuzzle& cell, tagLineCol) { free += cell.Type() == word.Type() && cell.Event() == 0; });
        CPuzzle* cell = nullptr;
        if (FindPuzzle(word.Type(), RandomBelow(free), &cell, false)) {
            cell->SetEventID(word.Event(), id);
            ++i;
        } else {
            // The next entry moves up to `i`, so the index stays.
            m_cvEventType.DelVector(i);
        }
    }
}

/// From now on exactly the remembered events hold ids.
void CPuzzleProcess::TakeEventIDs() {
    m_cMappingID.InitMappingID();
    if (m_cvEventType.IsEmpty()) return;
    int taken = 0;
    int id = 0;
    while (m_cMappingID.UsedMappingID(id)) ++taken;
    // Ids can't be asked for by number, so all are taken first and the unneeded ones given back.
    // If there are 8 and the events hold 2 and 5, the other six become free.
    for (id = 0; id < taken; ++id) {
        if (m_cvEventType.FindBeginVector(id) < 0) m_cMappingID.UnUsedMappingID(id);
    }
}

int CPuzzleProcess::MakePuzzleType() {
    int const kinds = GetPuzzleBlockTotal();
    // With 6 kinds, these extra ones start at 7. Clearing the step time makes the next one wait
    // for another full interval.
    if (!m_cRandomNoBlock.IsEmptyRandom() && m_cStepTime.IsEndStep()) {
        m_cStepTime.ClearStepTime();
        return kinds + 1 + m_cRandomNoBlock.GetRandom();
    }
    if (!HasRule(PUZZLETYPE_RUNS)) return 1 + RandomBelow(kinds);
    // Only this draw heeds the exceptions that `ExceptPuzzle` has set. Without kinds the result is
    // 0, the empty cell.
    return kinds > 0 ? 1 + m_cRandomType.GetRandom() : 0;
}

void CPuzzleProcess::ExceptPuzzle(CRandom* chooser, int sides, int line, int col, int minimum) {
    if (!chooser || !IsUsableLineCol(line, col)) return;
    // Exceptions hold for a single cell, so those of the previous one must go first.
    chooser->ClearExcept();
    if (HasRule(PUZZLETYPE_LINECOL)) {
        for (auto const& [side, first, second] : kPairs) {
            int const kind = KindAt(line + first.line, col + first.col);
            // If the two cells to the left are both of kind 4, index 3 is excepted, since the
            // chooser counts from 0. Empty cells never form a pair.
            if (sides & side && kind > 0 && kind == KindAt(line + second.line, col + second.col)) {
                chooser->AddExcept(kind - 1);
            }
        }
    } else if (HasRule(PUZZLETYPE_FIXED)) {
        CTVector<int> counts;
        for (auto const& [blockSides, first, last] : kBlocks) {
            if (!(sides & blockSides)) continue;
            CountPuzzle(&counts, line + first.line, col + first.col, line + last.line, col + last.col);
            for (int i = 0; i < counts.TotalVector(); ++i) {
                // One cell fewer than the minimum is enough: with a minimum of 3, two of a kind in
                // the block rule that kind out.
                if (counts[i] >= minimum - 1) chooser->AddExcept(i);
            }
        }
    }
    chooser->SetCheck(sides & PUZZLEEXCEPT_INVERSE ? 1 : 0);
}

void CPuzzleProcess::CountPuzzle(CTVector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol) {
    if (!counts) return;
    counts->assign(GetPuzzleBlockTotal(), 0);
    for (int line = firstLine; line <= lastLine; ++line) {
        for (int col = firstCol; col <= lastCol; ++col) counts->IncreaseVector(KindAt(line, col) - 1, 1);
    }
}

int CPuzzleProcess::CountPuzzle(int& kind, CTVector<int>* counts, int firstLine, int firstCol, int lastLine,
                                int lastCol, int skipLine, int skipCol) {
    // Both corners must lie on the board, so `MakeNextPuzzle` passes over stretches that cross its
    // edge. `kind` is then left as it was.
    if (!counts || !IsUsableLineCol(firstLine, firstCol) || !IsUsableLineCol(lastLine, lastCol)) return 0;
    counts->assign(GetPuzzleBlockTotal(), 0);
    int most = 0;
    for (int line = firstLine; line <= lastLine; ++line) {
        for (int col = firstCol; col <= lastCol; ++col) {
            if (line == skipLine && col == skipCol) continue;
            int count = 0;
            // Only a higher count replaces the leader, so in a tie the kind that got there first
            // wins: 2, 5, 2, 5 gives kind 2 with a count of 2.
            if (!counts->IncreaseVector(KindAt(line, col) - 1, 1, count) || count <= most) continue;
            most = count;
            kind = KindAt(line, col);
        }
    }
    return most;
}

bool CPuzzleProcess::MakeMovePuzzle(int side, tagLineCol first, tagLineCol second) {
    if (first == second) return false;
    if (cascade::IsSide(side)) {
        // At the ends of the edge the inner cell goes first.
        grids::Lane const lane(*this, side);
        short tagLineCol::*const along = lane.horizontal ? &tagLineCol::line : &tagLineCol::col;
        short tagLineCol::*const across = lane.horizontal ? &tagLineCol::col : &tagLineCol::line;
        int const last = (lane.horizontal ? GetCol() : GetLine()) - 1;
        if (first.*along == second.*along) {
            // The sources lie on the side of the first cell that is away from the second. With
            // `last` 7, first 7 and second 6 would look in stripes 8 and 9; exchanged, they look
            // in 5 and 4. At the other end, stripes 2 and 3 take the place of -1 and -2.
            if (first.*across == last && second.*across == last - 1) std::swap(first.*across, second.*across);
            if (first.*across == 0 && second.*across == 1) std::swap(first.*across, second.*across);
        }
    }
    if (IsUsableLineCol(first.line, first.col)) {
        // The first cell must be rewritten before the second, since `MakeNextPuzzle` looks for a
        // kind that the first one and its source now share.
        Rewrite(first, MakePrevPuzzle(side, first, {second.line - first.line, second.col - first.col}), "Non PrevLC");
    }
    if (IsUsableLineCol(second.line, second.col)) Rewrite(second, MakeNextPuzzle(second), "Non NextLC");
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "MakeMovePuzzle %d:%d = %d:%d", second.line, second.col, first.line,
                          first.col);
    // Tells only that the cells differed, not that either found a kind.
    return true;
}

/// Gives a new cell another kind. Without one it only logs that.
void CPuzzleProcess::Rewrite(tagLineCol at, int kind, char const* failure) {
    if (kind == 0) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "%s %d:%d", failure, at.line, at.col);
        return;
    }
    CPuzzle& cell = GetTType(at.line, at.col);
    // The old kind goes back to the chooser before `SetPuzzle` overwrites it, so that the chooser
    // stays in step with the board.
    m_cRandomType.Increase(cell.Type() - 1, 1);
    cell.SetPuzzle(kind);
    m_cRandomType.Decrease(kind - 1, 1);
}

int CPuzzleProcess::MakePrevPuzzle(int side, tagLineCol cell, tagLineCol toSecond) {
    if (!cascade::IsSide(side)) return 0;
    grids::Lane const lane(*this, side);
    int const place = lane.IndexAt(lane.horizontal ? cell.line : cell.col);
    int const stripe = lane.horizontal ? cell.col : cell.line;
    int const offset = lane.horizontal ? toSecond.col : toSecond.line;

    std::span<Source const> sources;
    std::string name = "PrevCol";
    if (place == lane.length - 2) {
        sources = kInOneStripe;
    } else {
        for (auto const& row : kBesideEachOther) {
            if (row.toSecond == offset) sources = std::span(row.sources, row.count);
        }
        name = "PrevLine " + std::to_string(offset);
    }
    int const count = static_cast<int>(sources.size());
    // Starts at a random source and goes round, so that each is tried once: with three and a start
    // of 2, the order is 2, 0, 1.
    for (int i = 0, start = count > 0 ? RandomBelow(count) : 0; i < count; ++i) {
        auto const& [inward, across] = sources[(start + i) % count];
        int const kind = KindAt(lane.CellAt(place - inward, stripe + across));
        if (kind <= 0) continue;
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "%s %d:%d = %d", name.c_str(), cell.line, cell.col, kind);
        return kind;
    }
    return 0;
}

int CPuzzleProcess::MakeNextPuzzle(tagLineCol cell) {
    auto const kindAt = [&](Offset offset) { return KindAt(cell.line + offset.line, cell.col + offset.col); };
    auto const found = [&](int step, int kind) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Next%d %d:%d = %d", step, cell.line, cell.col, kind);
        return kind;
    };
    for (auto const& [first, second, third] : kCompleted) {
        int const kind = kindAt(first);
        if (kind < 0) continue;
        // For a cell at 4:3, kind 2 at 3:3 and at 5:4 gives 2. Exchanging 5:4 with 5:3 then makes
        // three in a row.
        if (kindAt(second) == kind) return found(1, kind);
        if (kindAt(third) == kind) return found(2, kind);
    }
    int step = 3;
    for (auto const& [first, last] : kStretches) {
        int kind = 0;
        CTVector<int> counts;
        // The stretches come after the exact patterns above and log as steps 3 to 10.
        if (CountPuzzle(kind, &counts, cell.line + first.line, cell.col + first.col, cell.line + last.line,
                        cell.col + last.col, cell.line, cell.col) >= 2) {
            return found(step, kind);
        }
        ++step;
    }
    // `Rewrite` takes 0 as a failure and leaves the cell as it is.
    return 0;
}
