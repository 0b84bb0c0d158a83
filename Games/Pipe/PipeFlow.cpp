// How connections are found and cleared, and what comes after them.
#include <algorithm>
#include <utility>

#include "Games/Pipe/PipeProcess.h"

namespace {

constexpr int kPieceScore = 20;

/// Check bits of a board without targets.
constexpr int kFromEdge = 1;
constexpr int kFromTurned = 2;

// A target of type 2 gives 1 << 1 without an offset and 1 << 5 with an offset of 4, so two targets
// of one type can mark the same cell separately.
int CheckBit(tagType target) { return 1 << (target.Type() + target.Event() - 1); }

}  // namespace

// Tracing

bool CPipeProcess::IsChecker(int& openSides, int line, int col, int entry) {
    // Set during MakeDisable, when the pieces do not matter yet.
    if (m_bBlocking) {
        openSides = LRTB_ALL;
        return true;
    }
    CPipe* piece = nullptr;
    if (!GetTTypePtr(line, col, &piece)) return false;
    openSides = piece->CheckerPipe();
    // An entry of 0 stands for the start of a flood, which comes in through no side. Elsewhere the
    // piece has to open towards the cell that the flood comes from.
    return entry == 0 || piece->IsPipeEdge(entry);
}

/// Lists what is joined to a cell, and answers the edges of the board where that opens outwards.
int CPipeProcess::Flood(int line, int col, int mask, Places& cells) {
    int exits = 0;
    int openSides = 0;
    FindCheckerDTType(&cells, exits, openSides, line, col, 0, mask, m_nFlow, nullptr);
    return exits;
}

bool CPipeProcess::IsAtEdge(int side, tagLineCol cell) const {
    tagLineCol const beyond = cell.LineColFromEdge(side);
    return !IsUsableLineCol(beyond.line, beyond.col);
}

void CPipeProcess::PipeLineCol(int flow, Places* out) {
    ClearCheck();
    if (out) out->DelVector();
    Places cells;
    auto const floodFrom = [&](tagLineCol cell, int mask, int edges) {
        cells.DelVector();
        // The flood stands first in the condition so that it runs, and leaves its marks, even when
        // no list is wanted or the edges are not reached.
        if ((Flood(cell.line, cell.col, mask, cells) & edges) == edges && out) out->AddVector(&cells);
    };

    for (auto const& [word, cell] : m_cvTarget) {
        CPipe* piece = nullptr;
        // Leaves the target's own side to be tested. When the flow is LRTB_BOTTOM and the target
        // has LRTB_VERTICAL, its piece has to open at the top.
        if (!GetTTypePtr(cell.line, cell.col, &piece) || !piece->IsPipeEdge(word.State() & ~flow)) continue;
        floodFrom(cell, CheckBit(word), word.State());
    }
    if (!m_cvTarget.IsEmpty()) return;

    for (int side : {LRTB_LEFT, LRTB_RIGHT, LRTB_TOP, LRTB_BOTTOM}) {
        if (!(flow & side)) continue;
        ForEachCell([&](CPipe& piece, tagLineCol cell) {
            // A check of 0 means that no flood has come here yet, so pipes with several openings
            // at the edge are listed once. With a horizontal flow, those that hang on the right
            // edge alone are marked too, but not listed.
            if (!IsAtEdge(side, cell) || !IsCheck(cell.line, cell.col, 0) || !piece.IsPipeEdge(side)) return;
            floodFrom(cell, kFromEdge, flow);
        });
    }
}

void CPipeProcess::FindChecker(int line, int col, int flow, Places* out) {
    // While the flow is being shown, further turns start no new trace.
    if (m_tFlow.IsProcess()) return;
    if (m_cvTarget.IsEmpty()) {
        if (!IsUsableLineCol(line, col)) return;
        Places cells;
        // The turned piece is tried first. If its own pipes lead across, they alone are listed and
        // the flow timer starts; otherwise PipeLineCol wipes these marks and traces the whole
        // board.
        bool const across = (Flood(line, col, kFromTurned, cells) & flow) == flow;
        if (out) out->DelVector();
        if (across && out && !cells.IsEmpty()) {
            *out = std::move(cells);
            m_tFlow.Play(0);
            return;
        }
    }
    PipeLineCol(flow, out);
}

// Clearing, falling and refilling

void CPipeProcess::HoldStill(CPipe& piece) {
    piece.SetDelay(m_dClearDelay, m_cCells.m_ptOrigin, m_cCells.m_ptSize, m_cCells.m_ptGap, 0, 0);
}

void CPipeProcess::Glide(CPipe& piece) {
    piece.MakeSetMove(m_dMoveTime, m_fMoveVelocity, m_cCells.m_ptOrigin, m_cCells.m_ptSize, m_cCells.m_ptGap, 0, 0);
}

void CPipeProcess::ClearPipeEvent(int side, Places* cells, cascade::Shifts* shifts) {
    if (!cells) return;
    cascade::Queue queue(side, *this, shifts);
    int const count = cells->TotalVector();
    tagType first;
    for (int i = 0; i < count; ++i) {
        tagLineCol const cell = (*cells)[i];
        CPipe* piece = nullptr;
        if (!GetTTypePtr(cell.line, cell.col, &piece)) continue;
        // Copied before the piece is emptied, since the handlers below still need the type.
        tagType const word = piece->GettType();
        if (i == 0) first = word;
        // A cell can be listed for more than one target. This keeps it from being scored again
        // once it is cleared.
        if (!word.IsClearType()) {
            // Has to run before the check is set to 0, because it reads from those bits which
            // targets the cell was joined to.
            ClearLineCol(side, cell.line, cell.col, word);
            piece->SetEmpty();
            HoldStill(*piece);
            SetCheck(cell.line, cell.col, 0);
        }
        if (shifts) queue.Add(cell);
    }
    // Emptied before the final handler runs, so the count was taken at the start.
    cells->DelVector();
    ClearLineCol(count, first);
}

void CPipeProcess::ClearLineCol(int side, int line, int col, tagType) {
    m_nScore += kPieceScore;
    tagLineCol const cell(line, col);
    if (m_cMotion.IsTrace()) {
        for (auto const& [word, target] : m_cvTarget) {
            if (target == cell) return m_cMotion.AddHave(word.Type());
        }
        return;
    }
    // Only the cells where the flow comes in count, once for each target that is joined to them.
    int const edge = IsCheckFront() ? side : grids::OppositeSide(side);
    CTDArray<int>* counts = nullptr;
    if (m_cvTarget.IsEmpty() || ((m_nFlow & edge) && !IsAtEdge(edge, cell)) || !m_cAreas.GetVectorPtr(line, &counts)) {
        return;
    }
    int const types = counts->GetArray();
    // With 4 types this covers bits 0 to 7, and bits 0 and 4 both count for type 1. A cell joined
    // to both of its targets therefore adds 2.
    for (int bit = 0; bit < 2 * types; ++bit) {
        if (IsAndCheck(line, col, 1 << bit)) counts->IncreaseTType(bit % types, 1);
    }
}

void CPipeProcess::ClearLineCol(int, tagType) {
    MakeFillPipe();
    m_cMotion.MakeHave();
}

void CPipeProcess::ShiftPipe(int side, cascade::Shifts* shifts) {
    cascade::Slide(
        side, *this, shifts, [&](int start, int stripe) { return FindShiftTTypeRe(side, start, stripe); },
        [this](tagLineCol cell) { Glide(GetTType(cell.line, cell.col)); });
}

bool CPipeProcess::FillPipe(int side, cascade::Shifts* shifts) {
    return cascade::Refill(side, *this, shifts, [this](tagLineCol cell, tagLineCol start) {
        CPipe& piece = GetTType(cell.line, cell.col);
        piece.SetPipe(MakePipeType(), m_bTurn, true);
        // The new piece is given its starting place first, and Glide then moves it from there to
        // its cell.
        piece.AddLineCol(m_dFillDelay, start.line, start.col);
        Glide(piece);
    });
}

bool CPipeProcess::FillPipe(Places* cells) {
    if (!cells) return false;
    for (tagLineCol cell : *cells) {
        CPipe* piece = nullptr;
        // A piece may have been put here since the cell was listed; it stays.
        if (!GetTTypePtr(cell.line, cell.col, &piece) || piece->Type() != PIPETYPE_EMPTY) continue;
        piece->SetPipe(MakePipeType(), m_bTurn, true);
        HoldStill(*piece);
    }
    cells->DelVector();
    return true;
}

// The board's own steps

void CPipeProcess::FallAndFill() {
    ShiftPipe(m_nShiftDirect, &m_cvShift);
    // Asks StepPipeProcess to trace the board once more after the fall, as the moved and new
    // pieces may connect by themselves.
    m_bShift = true;
    FillPipe(m_nShiftDirect, &m_cvShift);
}

void CPipeProcess::StepPipeProcess(bool) {
    // Both states are read before anything is done, so that one step does not run on into the
    // next. A line board clears in one step, falls and refills in the next, and is traced in a
    // later one when both lists are empty; new connections start the round again.
    bool const connected = !m_cvConnected.IsEmpty();
    if (!IsLine()) {
        if (!IsHole() && !IsTouch()) return;
        // Clearing goes before refilling, and the two do not share a step.
        if (connected) {
            ClearPipeEvent(m_nShiftDirect, &m_cvConnected, nullptr);
        } else if (!m_cvRefill.IsEmpty()) {
            FillPipe(&m_cvRefill);
        }
        return;
    }
    bool const cleared = !m_cvShift.IsEmpty();
    if (cleared) FallAndFill();
    if (connected) {
        ClearPipeEvent(m_nShiftDirect, &m_cvConnected, &m_cvShift);
    } else if (!cleared && m_bShift) {
        m_bShift = false;
        PipeLineCol(m_nFlow, &m_cvConnected);
        // The board is judged when it has come to rest without a new connection.
        if (m_cvConnected.IsEmpty()) JudgePipeProcess();
    }
}

void CPipeProcess::JudgePipeProcess() {
    // Deals without StartPipe, so the score and the running clock are not set back by ChangeLevel
    // or SetProcess.
    if (!IsMovePipe(m_nFlow)) ChangePipe();
}

/// `along` a line of the board, or along a row.
bool CPipeProcess::HasWayAcross(bool along, int index) const {
    // Types are counted without their places or angles, as pieces can be turned. One corner alone
    // can't lead the flow in and out on opposite sides, but two can: types 1, 2, 2 pass, and 1, 1,
    // 2 do not.
    int corners = 0;
    for (int i = 0; i < (along ? GetCol() : GetLine()); ++i) {
        int const type = (along ? GetTType(index, i) : GetTType(i, index)).Type();
        if (type == PIPETYPE_TEE || type == PIPETYPE_CROSS) return true;
        corners += type == PIPETYPE_CORNER;
    }
    return corners >= 2;
}

bool CPipeProcess::IsMovePipe(int flow) const {
    // For a horizontal flow each line has to offer a way, since the flow crosses them all; a
    // single one without is enough to fail.
    for (int line = 0; flow & LRTB_HORIZONTAL && line < GetLine(); ++line) {
        if (!HasWayAcross(true, line)) return false;
    }
    for (int col = 0; flow & LRTB_VERTICAL && col < GetCol(); ++col) {
        if (!HasWayAcross(false, col)) return false;
    }
    return true;
}

bool CPipeProcess::IsPipe() const {
    // The lists count as well as the movement, because between two steps nothing may move although
    // cells still wait to be cleared or to fall.
    return IsMove() || !m_cvConnected.IsEmpty() || !m_cvShift.IsEmpty() || m_tFlow.IsProcess();
}
