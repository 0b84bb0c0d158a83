/*
 * Runs a board of typed cells: it draws types, finds and empties groups of one type, and lets the
 * rest slide together while new types come in. StepBaseProcess drives this over lists that outlive
 * a step: cells marked in m_cvClear are emptied and their stripes queued in m_cvShift, and the
 * next step slides and refills those, so the gaps can be seen in between. Random types come from
 * the shared chooser m_cRandom, for which ExceptType sets the exceptions just before a draw. Each
 * cell notes where its content set out, which tells how far it has travelled.
 */
#include "Library/Motion/Boards/BaseLineCol.h"

#include <span>

void CBaseLC::ClearBaseLC() {
    ClearBase();
    ClearLC();
}

void CBaseLC::ClearLC() {
    m_tMoveLineCol = kNoCell;
    m_cvMoveList.DelVector();
}

void CBaseLC::AddLineCol(int line, int col) {
    m_tMoveLineCol = {line, col};
    m_cvMoveList.AddVector(m_tMoveLineCol);
}

CBaseLC& CBaseLC::operator=(CBaseLC const& source) {
    // The form with the type word alone leaves this cell's line and column as they are; the forms
    // with a cell would move it to the source's place.
    SetBaseLC(source.GetType());
    if (source.IsClearType()) {
        ClearLC();
    } else {
        m_tMoveLineCol = source.m_tMoveLineCol.IsNonLineCol() ? tagLineCol(source) : source.m_tMoveLineCol;
        m_cvMoveList.AddVector(tagLineCol(source));
    }
    SetDBaseID(source.GetDBaseID());
    SetDBaseIDPtr(source.GetDBaseIDPtr());
    return *this;
}

void CBaseLC::SetBaseLC(CBaseLC const* source) {
    if (!source) return;
    SetBaseLC(source->GetType(), *source);
    SetDBaseID(source->GetDBaseID());
    SetDBaseIDPtr(source->GetDBaseIDPtr());
    // Has to follow the type, since a type word of 0 empties the list.
    m_cvMoveList = source->m_cvMoveList;
}

void CBaseLC::SetBaseLC(int word, int line, int col) { SetBaseLC(word, tagLineCol(line, col)); }

void CBaseLC::SetBaseLC(int word, tagLineCol cell) {
    SetBaseLC(word);
    SetLineCol(cell);
}

void CBaseLC::SetBaseLC(int word) {
    SetType(word);
    if (word == 0) m_cvMoveList.DelVector();
}

void CBaseLineCol::InitBaseLineCol() {
    m_searchBase = 0;
    m_nExceptRun = 3;
    m_nExceptMode = 0;
    // Sets the low six bits, with EXCEPTSIDE_LINE and EXCEPTSIDE_COL among them but not
    // EXCEPTSIDE_ONLY. While the mode is 0, no side is looked at.
    m_nExceptSide = 63;
}

bool CBaseLineCol::CreateLineCol(int types, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols) {
    return CreateBoard(types, origin, size, gap, lines, cols);
}

CBaseLC* CBaseLineCol::CellAt(tagLineCol cell) {
    CBaseLC* found = nullptr;
    GetTTypePtr(cell.line, cell.col, &found);
    return found;
}

// Types

int CBaseLineCol::MakeType(int line, int col) {
    ExceptType(&m_cRandom, m_nExceptMode, m_nExceptSide, line, col, m_nExceptRun);
    return MakeType();
}

namespace {

/// Offsets from the cell.
struct SideCells {
    int sides;
    int firstLine;
    int firstCol;
    int lastLine;
    int lastCol;
};

constexpr SideCells kSideBlocks[] = {
    {LRTB_LEFT, -2, -1, 0, 0},
    {LRTB_TOP, -1, -2, 0, 0},
    {LRTB_RIGHT, 0, 0, 1, 2},
    {LRTB_BOTTOM, 0, 0, 2, 1},
    {EXCEPTSIDE_LINE | EXCEPTSIDE_COL, -1, -1, 1, 1},
};

// Here the offsets name two single cells, not the corners of a block: LRTB_LEFT the two next to
// each other on the left, EXCEPTSIDE_LINE one on either side. If both have one type, a third of it
// in the cell would make a run of three.
constexpr SideCells kSidePairs[] = {
    {LRTB_LEFT, -2, 0, -1, 0}, {LRTB_TOP, 0, -2, 0, -1},       {LRTB_RIGHT, 2, 0, 1, 0},
    {LRTB_BOTTOM, 0, 2, 0, 1}, {EXCEPTSIDE_LINE, -1, 0, 1, 0}, {EXCEPTSIDE_COL, 0, -1, 0, 1},
};

}  // namespace

void CBaseLineCol::ExceptType(CRandom* chooser, int mode, int sides, int line, int col, int run) {
    if (!chooser || !IsUsableLineCol(line, col)) return;
    // Comes before the look at the mode, so that mode 0 also drops what was excepted for an
    // earlier cell.
    chooser->ClearExcept();
    if (mode == 0) return;

    bool const byCount = (mode & EXCEPTMODE_COUNT) != 0;
    bool const byPair = !byCount && (mode & EXCEPTMODE_PAIR);
    std::vector<int> counts;
    for (SideCells const& block : byCount ? std::span<SideCells const>(kSideBlocks) : kSidePairs) {
        if (!(block.sides & sides)) continue;
        int const firstLine = line + block.firstLine;
        int const firstCol = col + block.firstCol;
        int const lastLine = line + block.lastLine;
        int const lastCol = col + block.lastCol;
        if (byCount) {
            CountType(&counts, firstLine, firstCol, lastLine, lastCol);
            for (int i = 0; i < static_cast<int>(counts.size()); ++i) {
                // The new cell would complete the run: with a run of 3, two of a type in the block
                // are enough to except it. The chooser counts types from 0, as the list does.
                if (counts[static_cast<std::size_t>(i)] >= run - 1) chooser->AddExcept(i);
            }
        } else if (byPair && IsSame(firstLine, firstCol, lastLine, lastCol)) {
            chooser->AddExcept(GetTType(firstLine, firstCol).Type() - 1);
        }
    }
    chooser->SetCheck(sides & EXCEPTSIDE_ONLY ? 1 : 0);
}

void CBaseLineCol::ChangeType(int mode, int base) {
    ResetBoard();
    ForEachCell([=, this](CBaseLC& cell, tagLineCol at) {
        cell.Type(mode == 1 ? base + at.line : mode == 2 ? base + at.col : MakeType(at.line, at.col));
        cell.SetLineCol(at.line, at.col);
        cell.ClearLC();
        LowerWeight(cell.Type());
    });
    MakeTo(true);
}

void CBaseLineCol::CountType(std::vector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol) const {
    if (!counts) return;
    counts->assign(static_cast<std::size_t>(m_cRandom.TotalRandom()), 0);
    for (int line = firstLine; line <= lastLine; ++line) {
        for (int col = firstCol; col <= lastCol; ++col) {
            // The blocks of ExceptType reach over the edge for cells near it; such places just
            // don't count.
            if (!IsUsableLineCol(line, col)) continue;
            int const type = GetTType(line, col).Type();
            if (type >= 1 && type <= static_cast<int>(counts->size())) ++(*counts)[static_cast<std::size_t>(type - 1)];
        }
    }
}

int CBaseLineCol::CountType(int& topType, std::vector<int>* counts, int firstLine, int firstCol, int lastLine,
                            int lastCol, int skipLine, int skipCol) const {
    // Unlike the count above, this one wants both corners on the board; otherwise it answers 0 and
    // leaves the list and `topType` as they were.
    if (!counts || !IsUsableLineCol(firstLine, firstCol) || !IsUsableLineCol(lastLine, lastCol)) return 0;
    counts->assign(static_cast<std::size_t>(m_cRandom.TotalRandom()), 0);
    int best = 0;
    for (int line = firstLine; line <= lastLine; ++line) {
        for (int col = firstCol; col <= lastCol; ++col) {
            if (line == skipLine && col == skipCol) continue;
            int const type = GetTType(line, col).Type();
            if (type < 1 || type > static_cast<int>(counts->size())) continue;
            int const count = ++(*counts)[static_cast<std::size_t>(type - 1)];
            // On a tie the type that got there first stays: for 2, 3, 3, 2 the answer is 2 and the
            // type 3. If nothing is counted, `topType` isn't written.
            if (count <= best) continue;
            best = count;
            topType = type;
        }
    }
    return best;
}

bool CBaseLineCol::IsSame(int type, int line, int col) const {
    return IsUsableLineCol(line, col) && GetTType(line, col) == type;
}

bool CBaseLineCol::IsSame(int line1, int col1, int line2, int col2) const {
    return IsUsableLineCol(line1, col1) && IsSame(GetTType(line1, col1).Type(), line2, col2);
}

// Groups

void CBaseLineCol::FindCheckTypeStart(Cells const* cells) {
    // Remembers how long the list was, so that End reports only what this search appended: 4 cells
    // before and 7 after make 3.
    if (cells) m_searchBase = static_cast<int>(cells->size());
    ClearCheck();
}

bool CBaseLineCol::FindCheckTypeIng(int line, int col, Cells* cells, int minimum) {
    // Without a list the group is only counted; the answer still tells whether there is one, but
    // End then reports 0.
    return (cells ? FindSameTTypeLineCol(cells, minimum, line, col, 1)
                  : FindSameTTypeLineColCnt(minimum, line, col, 1)) > 0;
}

bool CBaseLineCol::FindCheckTypeIng(int line, int col, int toLine, int toCol, Cells* cells, int minimum) {
    return (cells ? FindSameTTypeLineCol(cells, minimum, line, col, toLine, toCol, 1)
                  : FindSameTTypeLineColCnt(minimum, line, col, toLine, toCol, 1)) > 0;
}

int CBaseLineCol::FindCheckTypeEnd(Cells const* cells) {
    int const base = std::exchange(m_searchBase, 0);
    return cells ? static_cast<int>(cells->size()) - base : 0;
}

int CBaseLineCol::FindSame(int line, int col, Cells* cells) {
    FindCheckTypeStart(cells);
    FindCheckTypeIng(line, col, cells, 0);
    return FindCheckTypeEnd(cells);
}

int CBaseLineCol::ClearSame(int line, int col, Cells* cells) {
    // A list of its own keeps cells that the caller's list already holds from being emptied too.
    Cells group;
    int const count = FindSame(line, col, &group);
    for (tagLineCol const& cell : group) {
        CBaseLC& cleared = GetTType(cell.line, cell.col);
        // Goes before the clearing, which would leave no type to give the weight back to.
        RaiseWeight(cleared.Type());
        cleared.ClearType();
    }
    if (cells && !group.empty()) *cells = std::move(group);
    return count;
}

// The cascade

void CBaseLineCol::ClearBaseEvent(int side, Cells* cells, cascade::Shifts* shifts,
                                  CTPairVector<int, tagLineCol>* special) {
    ClearCells(
        side, cells, shifts, special, [this](tagLineCol cell) { return CellAt(cell); },
        [](CBaseLC& cell) { cell.SetEmpty(); });
}

void CBaseLineCol::ShiftBase(int side, cascade::Shifts* shifts) {
    // Arriving cells need nothing more, as their assignment has noted where the content came from.
    cascade::Slide(
        side, *this, shifts, [&](int start, int stripe) { return FindShiftTTypeRe(side, start, stripe); },
        [](tagLineCol) {});
}

void CBaseLineCol::GiveNewType(int line, int col) {
    int const type = MakeType(line, col);
    GetTType(line, col).SetBaseLC(type);
    LowerWeight(type);
}

bool CBaseLineCol::FillBase(int side, cascade::Shifts* shifts) {
    bool const filled = cascade::Refill(side, *this, shifts, [this](tagLineCol cell, tagLineCol start) {
        GiveNewType(cell.line, cell.col);
        // The start lies beyond the board: with 8 places and 2 freed, places 6 and 7 get content
        // from 8 and 9, so both travel 2. It is noted after the type, since a type word of 0 would
        // empty the trail.
        GetTType(cell.line, cell.col).AddLineCol(start.line, start.col);
    });
    if (filled) FillLineCol();
    return filled;
}

bool CBaseLineCol::FillBase(Cells* cells) {
    return RetypeCells(
        cells, [this](tagLineCol cell) { return CellAt(cell); },
        [this](CBaseLC& element, tagLineCol cell) { element.SetBaseLC(MakeType(cell.line, cell.col)); });
}

bool CBaseLineCol::ShiftBase(int side, tagLineCol* moved, tagLineCol* freed, bool apply) {
    if (!cascade::IsSide(side)) return false;
    int first = -1;
    int const count = FindShiftStripesTTypeRe(side, first, -1, 0);
    if (count == 0) return false;

    grids::Lane const lane(*this, side);
    // The stripes between two, which come in the order in which they lie from `side`.
    auto const setRange = [&](tagLineCol* out, int nearest, int farthest) {
        if (!out) return;
        // Towards the high side the nearest stripe has the higher index, so the two change places
        // and the range runs upwards.
        if (!lane.towardsLow) std::swap(nearest, farthest);
        out->SetByte(0, lane.horizontal ? nearest : 0);
        out->SetByte(1, lane.horizontal ? 0 : nearest);
        out->SetByte(2, lane.horizontal ? farthest : GetLine() - 1);
        out->SetByte(3, lane.horizontal ? GetCol() - 1 : farthest);
    };
    if (apply) {
        int const start = lane.towardsLow ? lane.length - count : 0;
        for (int stripe = start; stripe < start + count; ++stripe) {
            for (int i = 0; i < (lane.horizontal ? GetCol() : GetLine()); ++i) {
                lane.horizontal ? GiveNewType(stripe, i) : GiveNewType(i, stripe);
            }
        }
        setRange(freed, lane.IndexAt(lane.length - count), lane.IndexAt(lane.length - 1));
        MakeTo(true);
    }
    setRange(moved, first, lane.IndexAt(lane.length - count - 1));
    return true;
}

bool CBaseLineCol::StepBaseProcess(int side, bool inPlace, bool make) {
    bool const marked = !m_cvClear.IsEmpty();
    // Clearing and drawing anew take turns: as long as cells are marked, m_cvFill waits for a
    // later step. The null shifts keep stripes from being queued.
    if (inPlace) {
        if (marked) {
            ClearBaseEvent(side, &m_cvClear, nullptr, nullptr);
        } else if (!m_cvFill.IsEmpty()) {
            FillBase(&m_cvFill);
        }
        return false;
    }
    // Read before the clearing below queues new stripes, so that the answer speaks of this step's
    // slide and not of the next one's.
    bool const queued = !m_cvShift.IsEmpty();
    if (queued) {
        // The slide has to come first: it writes the number of freed cells into each entry, and
        // with the 0 from before it the refill would draw nothing and still empty the list.
        ShiftBase(side, &m_cvShift);
        FillBase(side, &m_cvShift);
    }
    if (marked) {
        if (make) MakeTo(true);
        ClearBaseEvent(side, &m_cvClear, &m_cvShift, &m_cvSpecial);
    }
    return queued;
}

// Views

CFRect CBaseLineCol::GetLineCol(int line, int col, CBaseLC** out) {
    GetTTypePtr(line, col, out);
    return CellArea(line, col);
}

CFRect CBaseLineCol::GetLineCol(int index, CBaseLC** out) {
    return GetLine() == 0 ? CFRect() : GetLineCol(GetLine(index), GetCol(index), out);
}

CFRect CBaseLineCol::GetLineCol_Prev(int line, int col, CFPoint origin, CFPoint size, CFPoint gap, tagType** out) {
    m_cPrevType.GetTTypePtr(line, col, out);
    return tagCells{origin, size, gap}.CellArea(line, col);
}

CFRect CBaseLineCol::GetLineCol_Prev(int index, CFPoint origin, CFPoint size, CFPoint gap, tagType** out) {
    if (GetLine() == 0) return {};
    m_cPrevType.GetTTypePtr(index, out);
    // Line and column come from this board's size but the type from m_cPrevType by index, so the
    // two belong together only while both boards have the same size.
    return tagCells{origin, size, gap}.CellArea(GetLine(index), GetCol(index));
}
