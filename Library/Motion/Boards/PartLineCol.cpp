/*
 * Plays a falling-pieces board as a loop of short phases. Each update steps all pieces first, and
 * only when none moves, and no pause is running, does the cascade take its next step. In sliding
 * mode one step empties the marked cells and notes the gaps in `m_cvShift`, a later one slides
 * pieces into them and refills the rest, and a step that finds both lists empty reports the board
 * as settled. `m_bShift` remembers across steps that a slide took place. The views at the end turn
 * a cell into a draw record, from the live piece or from `m_cPrevType`.
 */
#include "Library/Motion/Boards/PartLineCol.h"

#include "Library/View/Records/ObjectView.h"

void CPartLineCol::InitPartLineCol() {
    m_dFillTime = 0;
    m_dClearDelay = 0.21;
    m_dMoveTime = 0.3;
    m_fMoveVelocity = 220;
    m_nShiftDirect = LRTB_BOTTOM;
    m_nStepMode = 1;
    m_bMove = m_bShift = false;
    m_tTouchLineCol = kNoCell;
    m_tStep.SetProcess(1);
}

bool CPartLineCol::CreatePartLineCol(int kinds, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols,
                                     int side) {
    // Set ahead of `CreateBoard`, so the side is taken over even when that answers false.
    m_nShiftDirect = side;
    return CreateBoard(kinds, origin, size, gap, lines, cols);
}

void CPartLineCol::SetPartLineCol(CTDLineCol<CPart>* pieces) {
    if (!pieces) return;
    // The reference is to the cell's own pointer, so the lookup repoints the cell itself.
    ForEachCell([pieces](CPart*& piece, tagLineCol cell) { pieces->GetTTypePtr(cell.line, cell.col, &piece); });
}

void CPartLineCol::SetPartLine(int line, CTDArray<CPart>* pieces) {
    CPart* piece = nullptr;
    // The array's length ends the loop, and a null array ends it before the first cell.
    for (int col = 0; pieces && pieces->GetTTypePtr(col, &piece); ++col) SetTType(line, col, piece);
}

void CPartLineCol::SetPartCol(int col, CTDArray<CPart>* pieces) {
    CPart* piece = nullptr;
    for (int line = 0; pieces && pieces->GetTTypePtr(line, &piece); ++line) SetTType(line, col, piece);
}

CPart* CPartLineCol::PieceAt(tagLineCol cell) const {
    // Null stands both for an unusable cell and for one without a piece, so callers need a single
    // test.
    return IsUsableLineCol(cell.line, cell.col) ? GetTType(cell.line, cell.col) : nullptr;
}

// Kinds

void CPartLineCol::ChangePart(int mode, int base, int flag) {
    ResetBoard();
    ForEachCell([=, this](CPart* piece, tagLineCol cell) {
        if (!piece) return;
        // Glides end at the piece's own cell, so it must be set before any move is made.
        piece->SetLineCol(cell.line, cell.col);
        piece->SetPartType(mode == 1 ? base + cell.line : mode == 2 ? base + cell.col : MakeType(), flag);
        // Read back from the piece, since `SetPartType` is virtual and may store another type than
        // it was given.
        LowerWeight(piece->Type());
        // A start left from earlier play would make the next update glide the new piece in from
        // there.
        piece->ClearPos();
    });
    MakePartTo(true);
}

void CPartLineCol::MakeFillPart(Cells const* cells, int line, int col) {
    if (!cells) return;
    if (line != -1 && col != -1) {
        tagLineCol const cell(line, col);
        if (std::find(cells->begin(), cells->end(), cell) != cells->end()) m_cvFill.AddVector(cell);
        return;
    }
    // Built aside and moved in at the end, so `cells` may be `m_cvFill` itself.
    CTVector<tagLineCol> filled;
    for (tagLineCol const& cell : *cells) {
        CPart const* const piece = PieceAt(cell);
        if (piece && !piece->IsClearType()) filled.AddVector(cell);
    }
    m_cvFill = std::move(filled);
}

// The cascade

bool CPartLineCol::StepPlay(double seconds) { return m_tStep.PlayFor(seconds); }

bool CPartLineCol::IsPartLineCol() const {
    return IsMovePartLineCol() || !m_cvClear.IsEmpty() || !m_cvShift.IsEmpty() || m_tStep.IsProcess();
}

void CPartLineCol::ClearPartEvent(int side, Cells* cells, cascade::Shifts* shifts,
                                  CTPairVector<int, tagLineCol>* special) {
    ClearCells(
        side, cells, shifts, special, [this](tagLineCol cell) { return PieceAt(cell); },
        [this](CPart& piece) {
            // The type goes at once and the delay keeps the piece busy, which holds the next
            // cascade step back until it has run.
            piece.SetEmpty();
            piece.SetDelay(m_dClearDelay, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
        });
}

void CPartLineCol::ShiftPart(int side, cascade::Shifts* shifts) {
    cascade::Slide(
        side, *this, shifts, [&](int start, int stripe) { return FindShiftDTTypePtr(side, start, stripe); },
        [this](tagLineCol cell) {
            // The offsets 0, 0 mean the piece's own cell. The start of the glide was noted when
            // the content was assigned.
            CPart* const piece = PieceAt(cell);
            if (piece) piece->MakeSetMove(m_dMoveTime, m_fMoveVelocity, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
        });
}

bool CPartLineCol::FillPart(int side, cascade::Shifts* shifts) {
    bool const filled = cascade::Refill(side, *this, shifts, [this](tagLineCol cell, tagLineCol start) {
        CPart* const piece = PieceAt(cell);
        if (!piece || IsDisable(cell.line, cell.col)) return;
        piece->SetPartType(MakeType(), 0);
        // Must come before `MakeSetMove`, which does nothing without a noted start, and after the
        // type, since an empty type drops the path.
        piece->AddLineCol(m_dFillTime, start.line, start.col);
        piece->MakeSetMove(m_dMoveTime, m_fMoveVelocity, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
        LowerWeight(piece->Type());
    });
    if (filled) FillLineCol();
    return filled;
}

bool CPartLineCol::FillPart(Cells* cells) {
    return RetypeCells(
        cells, [this](tagLineCol cell) { return PieceAt(cell); },
        [this](CPart& piece, tagLineCol) {
            piece.SetPartType(MakeType(), 0);
            piece.SetDelay(m_dClearDelay, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
        });
}

void CPartLineCol::SlideAndFill() {
    // Slides first, so that the refill deals only with the cells that the slide leaves over. Both
    // work on the same list.
    ShiftPart(m_nShiftDirect, &m_cvShift);
    // Set even if the refill then finds nothing to do, so that a slide is always followed by a
    // settling step.
    m_bShift = true;
    FillPart(m_nShiftDirect, &m_cvShift);
}

void CPartLineCol::StepPartProcess(bool make) {
    // Both lists are looked at before any work, because sliding and clearing change them.
    // Otherwise a step that has just worked could also report the board as settled.
    bool const marked = !m_cvClear.IsEmpty();
    // In place, clearing goes first and new kinds wait for a later step. No gaps are noted, and
    // this branch never reports settling.
    if (!(m_nStepMode & 1)) {
        if (marked) {
            ClearPartEvent(m_nShiftDirect, &m_cvClear, nullptr, nullptr);
        } else if (!m_cvFill.IsEmpty()) {
            FillPart(&m_cvFill);
        }
        return;
    }
    bool const queued = !m_cvShift.IsEmpty();
    if (queued) SlideAndFill();
    if (marked) {
        // `Update` passes false after a pause, as it has then called `MakePartTo` itself.
        if (make) MakePartTo(true);
        ClearPartEvent(m_nShiftDirect, &m_cvClear, &m_cvShift, &m_cvSpecial);
    }
    if (marked || queued || !m_bShift) return;
    // Reset before the owner is asked. If it marks cells in `JudgePartProcess`, the next slide
    // sets the flag again, and that cascade gets its own report.
    m_bShift = false;
    JudgePartProcess();
    ClearCheck();
    SendDBaseMessage(BOARDMESSAGE_SETTLED, 0);
}

int CPartLineCol::Update(double dt, bool stop) {
    m_bMove = false;
    ForEachCell([=, this](CPart* piece, tagLineCol) {
        if (!piece) return;
        piece->Update(dt, m_dMoveTime, m_fMoveVelocity, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
        m_bMove |= piece->IsMove() || piece->IsRotate();
    });
    // With `stop` the pieces still finish their glides, while the cascade and its pause stand
    // still.
    if (stop) return UPDATE_END;
    if (m_bMove) return UPDATE_ING;
    // A board at rest comes through here in each update, so UPDATE_STEP alone doesn't mean that
    // something changed.
    if (!m_tStep.IsProcess()) {
        StepPartProcess(true);
        return UPDATE_STEP;
    }
    // The pause gets time only while no piece moves, so it adds to the glides instead of running
    // beside them.
    if (!m_tStep.IsUpdateToEnd(dt)) return UPDATE_ING;
    MakePartTo(true);
    StepPartProcess(false);
    return UPDATE_STEP;
}

bool CPartLineCol::Touch(CFPoint p, bool moving) {
    m_tTouchLineCol = kNoCell;
    if (!GetObjectViewArea().PtInRect(p)) return false;
    // Kept even if the touch then fails, so the cell may be set although the answer is false. The
    // message goes out only for a hit.
    m_tTouchLineCol = CellUnder(p);
    CPart* const piece = PieceAt(m_tTouchLineCol);
    if (!piece || (piece->IsMove() && !moving)) return false;
    if (!piece->Touch(p, m_ptOrigin, m_ptSize, m_ptGap, 0, 0)) return false;
    SendDBaseMessage(BOARDMESSAGE_TOUCH, 0);
    return true;
}

// Views

CFRect CPartLineCol::GetObjectView_Part(int line, int col, tagObjectView* view) {
    if (!view) return {};
    view->ClearObjectView();
    CPart* const piece = PieceAt({line, col});
    if (!piece) return {};
    CFRect const area = piece->GetObjectView(view, m_ptOrigin, m_ptSize, m_ptGap, 0, 0, true);
    // Written last, so that the piece's own filling can't replace it.
    view->m_nFlip = GetTCheck(line, col);
    return area;
}

CFRect CPartLineCol::GetObjectView_Part(int index, tagObjectView* view) {
    // Without cells an index has no line or column, so `GetLine` and `GetCol` aren't asked.
    if (view && TotalLineCol() > 0) return GetObjectView_Part(GetLine(index), GetCol(index), view);
    if (view) view->ClearObjectView();
    return {};
}

CFRect CPartLineCol::GetObjectView_Part_Prev(int line, int col, tagObjectView* view, CFPoint origin, CFPoint size,
                                             CFPoint gap) {
    int check = 0;
    tagType* word = nullptr;
    m_cPrevType.GetTTypePtr(line, col, check, &word);
    return FillPrevView(PieceAt({line, col}), word, check, view, {origin, size, gap});
}

CFRect CPartLineCol::GetObjectView_Part_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint size,
                                             CFPoint gap) {
    int check = 0;
    tagType* word = nullptr;
    CPart** piece = nullptr;
    if (m_cPrevType.GetCheck(index, check)) m_cPrevType.GetTTypePtr(index, &word);
    return FillPrevView(GetTTypePtr(index, &piece) ? *piece : nullptr, word, check, view, {origin, size, gap});
}

CFRect CPartLineCol::FillPrevView(CPart const* piece, tagType const* word, int check, tagObjectView* view,
                                  tagCells const& cells) {
    if (!view) return {};
    view->ClearObjectView();
    // A missing piece and a missing type word both leave the record cleared.
    if (!piece || !word) return {};
    view->m_nFlip = check;
    view->SetType(word->GetType());
    // The piece only lends its cell here. Type and check word come from the caller, and neither
    // its move nor its fading is looked at.
    CFRect const area = piece->GetArea(cells.m_ptOrigin, cells.m_ptSize, cells.m_ptGap, 0, 0);
    view->m_ptPos = area.TopLeft();
    return area;
}
