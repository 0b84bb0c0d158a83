// How the pipe game is set up, and what it deals.
#include <algorithm>
#include <iterator>

#include "Games/Pipe/PipeProcess.h"

namespace {

constexpr int kHighestEasyLevel = 3;
constexpr int kMissLimit = 3;
// By type from 1 on, so index 0 is the end piece. Straights weigh 5000 of 12000.
constexpr int kWeights[] = {1000, 3000, 5000, 2000, 1000};
constexpr double kLineSeconds = 120;

/// Deals are repeated until they suit, but no more often than this.
constexpr int kMostDeals = 100;

/// Targets from left to right. The first four have check bits of their own, and so have the others.
constexpr int kTargets = 7;
constexpr int kFirstTargets = 4;
constexpr int kMixedTypes[kTargets] = {3, 2, 1, 4, 1, 2, 3};
constexpr int kOrderedTypes[kTargets] = {1, 2, 3, 4, 1, 2, 3};
// Keeps the bits of equal types apart: CheckBit gives types 1 to 4 the bits 0 to 3, and with this
// offset the bits 4 to 7. It has to equal the number of different target types, as ClearLineCol
// brings both sets together again with a remainder.
constexpr int kSecondOffset = 4;

/// Beside a vertical strip: at the right edge, and then at the left one. The rows count from the bottom.
constexpr struct {
    int type;
    bool right;
    int row;
} kSideTargets[] = {
    {.type = 1, .right = true, .row = 1},  {.type = 2, .right = true, .row = 2},  {.type = 3, .right = true, .row = 3},
    {.type = 1, .right = false, .row = 2}, {.type = 2, .right = false, .row = 3}, {.type = 3, .right = false, .row = 4},
    {.type = 4, .right = false, .row = 1},
};

}  // namespace

void CPipeProcess::InitPipeProcess() {
    m_dFillDelay = 0;
    m_dClearDelay = m_dTurnTime = 0.21;
    m_dMoveTime = 0.3;
    m_fMoveVelocity = 220;
    m_bMove = m_bShift = m_bBlocking = m_bTurn = false;
    m_tTouchLineCol = kNoCell;
    m_nMode = m_nLevel = 0;
    m_nShiftDirect = LRTB_BOTTOM;
    m_nFlow = LRTB_HORIZONTAL;
    m_tFlow.SetProcess(1);
    m_nFill = m_nScore = m_nMissLimit = m_nMiss = m_nGoal = 0;
}

// False means that the board could not be made; mode, level and cell measures have changed by
// then, but nothing is dealt. The selector has to be created before StartPipe, because MakeTargets
// asks whether it is vertical.
bool CPipeProcess::CreatePipe(int mode, int level, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols) {
    constexpr int kStripLength = 6;

    m_nMode = mode;
    m_nLevel = level;
    m_cCells = {origin, size, gap};
    m_cCarried.CreateTouchMove(CFPoint(), size, LRTB_BOTTOM | LRTB_CENTER | LRTB_EIGHTH);
    if (!CreateLineCol(lines, cols)) return false;
    m_cPrev.CreateLineCol(lines, cols);
    CRandom::SetSeed();

    if (IsLine()) {
        m_nFlow = LRTB_HORIZONTAL;
        m_cMotion.SetDBaseIDPtr(nullptr);
    } else if (IsHole() || IsTouch()) {
        m_nFlow = IsCheckFront() ? LRTB_BOTTOM : LRTB_TOP;
        m_cMotion.SetBase(this);
    }
    // The gap between board and selector equals the board's left margin: with an origin x of 20
    // and a board that ends at 500, the selector begins at 520.
    CFPoint const below(origin.x, GetObjectViewArea().bottom + origin.x);
    m_cSelector.CreatePipeSelector(IsDrag() ? PIPESELECTOR_SELECTALL : PIPESELECTOR_UNFIXED, below, size, gap,
                                   kStripLength);
    StartPipe();
    return true;
}

/// Forgets what the last game has left unfinished.
void CPipeProcess::DropWork() {
    m_bMove = m_bShift = false;
    m_tFlow.Stop();
    // These cells belong to the old board. If they stayed, the next steps would clear or refill
    // the same places on the new one.
    m_cvConnected.DelVector();
    m_cvShift.DelVector();
    m_cvRefill.DelVector();
    m_cvPath.DelVector();
    m_cCarried.Clear();
}

void CPipeProcess::StartPipe() {
    DropWork();
    // Has to come before the deal, which uses the weights, the fill count and the targets that are
    // set here.
    ChangeLevel(m_nLevel);
    ChangePipe();
    if (IsLine()) {
        SetDelay(0);
        SetProcess(kLineSeconds);
    } else if (HasBand()) {
        m_cMotion.PlayBand();
        SetDelay(0);
        SetProcess(PROCESSTIME_ENDLESS);
    }
}

void CPipeProcess::ChangeLevel(int level) {
    m_nLevel = level;
    m_cMotion.ChangeLevel(m_cMotion.m_nLevel);
    m_nScore = m_nMiss = 0;
    // A board of 48 cells at level 3 gets 48 / 3 - 3 = 13 pieces. A high level can make this
    // negative, which DrawCells takes as 0.
    m_nFill = TotalLineCol() / 3 - level;
    m_cRandom.CreateRandom(std::size(kWeights), CRandom::kEqualWeight, 0);
    if (level >= 0 && level <= kHighestEasyLevel) {
        m_nMissLimit = kMissLimit;
        for (int i = 0; int weight : kWeights) m_cRandom.SetRandom(i++, weight);
        m_cRandom.CheckRandom();
        // Entries count from 0 and types from 1, hence the 1 taken off. This exception and the
        // weights apply to levels 0 to 3; others draw with equal weights.
        m_cRandom.AddExcept(PIPETYPE_END - 1);
    }
    MakeTargets();
}

// Targets

void CPipeProcess::AddFindLineCol(int type, int offset, int sides, int line, int col) {
    // The word is read back as Type(), Event() for the offset and State() for the sides which the
    // flow has to reach.
    m_cvTarget.AddVector(tagType(static_cast<char>(type), static_cast<char>(offset), static_cast<char>(sides), 0),
                         {line, col});
}

void CPipeProcess::MakeTargets() {
    DelFindLineCol();
    // A board without targets is traced from edge to edge instead.
    if (!IsHole() && !IsTouch()) return;
    if (IsHole() && !IsFill() && m_cSelector.IsVertical()) {
        for (auto const& [type, right, row] : kSideTargets) {
            // Columns are counted downwards, so row 1 from the bottom is GetCol() - 1.
            AddFindLineCol(type, right ? 0 : kSecondOffset, LRTB_TOP | (right ? LRTB_RIGHT : LRTB_LEFT),
                           right ? GetLine() - 1 : 0, GetCol() - row);
        }
        return;
    }
    int const row = IsCheckFront() ? 0 : GetCol() - 1;
    for (int i = 0; i < kTargets; ++i) {
        bool const isFirst = i < kFirstTargets;
        int const type = (IsHole() && !IsFill() ? kMixedTypes : kOrderedTypes)[i];
        // In hole mode the last three targets keep to the right end: on a board with 10 lines they
        // stand at 7, 8 and 9, and the first four at 0 to 3.
        int const line = isFirst || !IsHole() ? i : GetLine() - kTargets + i;
        AddFindLineCol(type, isFirst ? 0 : kSecondOffset, LRTB_VERTICAL, line, row);
    }
}

void CPipeProcess::MakeFindAreaArray() {
    if (m_cvTarget.IsEmpty()) return;
    if (m_cAreas.TotalVector() != GetLine()) m_cAreas.CreateVector(GetLine());
    CTVector<int> types;
    for (auto const& [word, cell] : m_cvTarget) types.FindBeginAddVector(word.Type());
    for (int line = 0; auto& [area, counts] : m_cAreas) {
        area = GetArea_Pipe(line++, -1);
        // An array that already fits is kept with its counts, so a new deal does not set them
        // back.
        if (!counts->IsArray(types.TotalVector())) counts->CreateArray(types.TotalVector(), 0);
    }
}

// Dealing

void CPipeProcess::DealPiece(CPipe& piece, tagLineCol cell, int type, bool turn) {
    piece.SetLineCol(cell);
    piece.SetPipe(type, m_bTurn, turn);
    piece.ClearPos();
}

void CPipeProcess::ChangePipe() {
    ClearCheck();
    ClearDisable();
    MakeFindAreaArray();
    m_cvFill.DelVector();
    if (IsLine()) {
        // The first deal is made without asking, since the test would otherwise see the old
        // pieces. After 100 deals the last one stands, suitable or not.
        for (int deals = 0; deals == 0 || (deals < kMostDeals && !IsMovePipe(m_nFlow)); ++deals) {
            ForEachCell([this](CPipe& piece, tagLineCol cell) { DealPiece(piece, cell, MakePipeType(), true); });
        }
        Trace();
    } else if (IsHole() || IsTouch()) {
        ForEachCell([this](CPipe& piece, tagLineCol cell) { DealPiece(piece, cell, PIPETYPE_EMPTY, false); });
        if (!IsHole()) {
            MakeDisable();
        } else if (IsFill()) {
            // Remembered beyond the deal, because MakeFillPipe later refills these same places.
            m_cvFill = DrawCells(m_nFill);
            for (tagLineCol cell : m_cvFill) GetTType(cell.line, cell.col).SetPipe(MakePipeType(), m_bTurn, false);
        }
    }
    m_cSelector.MakeSelector(IsOptimize());
    if (HasBand()) m_cMotion.ClearBand();
}

/// Different ones, but none of the lowest row.
CPipeProcess::Places CPipeProcess::DrawCells(int count) const {
    Places cells;
    for (int index = 0; index < TotalLineCol() - GetLine(); ++index) cells.AddVector({GetLine(index), GetCol(index)});
    // Shuffling the whole list and cutting it afterwards keeps the cells different without a
    // search for duplicates.
    cells.Shuffle();
    cells.resize(std::clamp(count, 0, cells.TotalVector()));
    return cells;
}

void CPipeProcess::MakeDisable() {
    // With 48 cells at level 2 this is 48 / 4 - 2 = 10 blocked cells.
    int const count = TotalLineCol() / 4 - m_nLevel;
    // While this is set, IsChecker takes each cell as open on all sides, so the trial floods test
    // the blocked cells and not the pipes. It has to be reset, or later traces would ignore what
    // the pieces open.
    m_bBlocking = true;
    // The work is done in the condition: BlockCells draws anew on each call until a draw suits or
    // the limit is reached.
    for (int deals = 0; deals < kMostDeals && !BlockCells(count); ++deals) {
    }
    // Removes the marks of the trial floods, which would otherwise look like joined pipes.
    ClearCheck();
    m_bBlocking = false;
}

/// True when a target can still be joined to the flow.
bool CPipeProcess::BlockCells(int count) {
    ClearDisable();
    m_cvFill = DrawCells(count);
    for (tagLineCol cell : m_cvFill) SetDisable(cell.line, cell.col, true);
    return std::ranges::any_of(m_cvTarget, [this](auto const& target) {
        auto const& [word, cell] = target;
        // Each target starts on a clean board, as all these floods use the same bit.
        ClearCheck();
        Places reached;
        // All the target's sides have to be reached: with LRTB_VERTICAL, an exit at the top alone
        // is not enough.
        return (Flood(cell.line, cell.col, 1, reached) & word.State()) == word.State();
    });
}

void CPipeProcess::MakeFillPipe() {
    if (IsFill()) {
        // Collected here and filled by a later StepPipeProcess, so the cleared places stay empty
        // for a while.
        m_cvRefill.DelVector();
        for (tagLineCol cell : m_cvFill) {
            if (GetTType(cell.line, cell.col).Type() == PIPETYPE_EMPTY) m_cvRefill.AddVector(cell);
        }
    }
    if (IsTouch()) MakeDisable();
}

void CPipeProcess::MakeFillPipe(int line, int col) {
    tagLineCol const cell(line, col);
    // The cell may still hold a piece when it is listed; FillPipe passes over those that are not
    // empty by then.
    if (IsFill() && m_cvFill.FindBeginVector(cell) >= 0) m_cvRefill.AddVector(cell);
}
