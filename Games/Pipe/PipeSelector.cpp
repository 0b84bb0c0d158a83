/*
 * Deals a strip of pipe pieces, keeps a spare piece beside it and answers which piece is to be
 * placed next. The flags have to be set first, since length, cell layout and dealing all depend on
 * them. A touch stores an index, GetSelector turns that index or the queue's spare into a type and
 * an angle, and a taken cell is marked on the board. When the board shifts later, selection and
 * marks are moved along, so that they stay with the same pieces.
 */
#include "Games/Pipe/PipeSelector.h"

#include <iterator>

#include "Library/View/Records/ObjectView.h"

namespace {

constexpr int kQueueLength = 4;
/// Of the types from 1 up. The first is the end piece, which is never dealt.
constexpr int kWeights[] = {2000, 1000, 3000, 3000, 2000};

}  // namespace

void CPipeSelector::InitPipeSelector() {
    m_nFlags = 0;
    m_nSelected = -1;
    SetProcess(1);
}

bool CPipeSelector::CreatePipeSelector(int flags, CFPoint origin, CFPoint size, CFPoint gap, int count) {
    m_nFlags = flags;
    m_nSelected = -1;
    if (IsUnFixed()) count = kQueueLength;
    m_cPieces.CreateArray(count);
    // Must match CellOf: a vertical strip of 4 is 1 line by 4 columns, so piece 3 lies at (0, 3).
    int const lines = IsVertical() ? 1 : count;
    int const cols = IsVertical() ? count : 1;
    if (!CreatePartLineCol(count, origin, size, gap, lines, cols, IsVertical() ? LRTB_BOTTOM : LRTB_RIGHT))
        return false;

    m_cRandom.CreateRandom(std::size(kWeights), CRandom::kEqualWeight, 0);
    for (int i = 0; int weight : kWeights) m_cRandom.SetRandom(i++, weight);
    m_cRandom.CheckRandom();
    m_cRandom.AddExcept(0);
    MakeSelector(false);
    return true;
}

void CPipeSelector::MakeSelector(bool turn) {
    CPipe* piece = nullptr;
    for (int i = 0; m_cPieces.GetTTypePtr(i, &piece); ++i) SetTType(CellOf(i).line, CellOf(i).col, piece);
    bool const random = IsUnFixed() || IsSelectAll();
    ChangePart(random ? 0 : IsVertical() ? 2 : 1, PIPETYPE_CORNER, turn);
    m_cSpare.SetPipe(MakeType(), false, turn);
    m_cSpare.SetLineCol(CellOf(m_cPieces.GetArray()));
}

void CPipeSelector::MarkTaken(int index) { SetLineCol(CellOf(index).line, CellOf(index).col); }

int CPipeSelector::GetSelector(float& angle, bool take) {
    angle = 0;
    CPipe* piece = nullptr;
    if (IsUnFixed()) {
        int const last = m_cPieces.GetArray() - 1;
        if (!m_cPieces.GetTTypePtr(last, &piece)) return -1;
        // Angle and type are read before the spare is replaced, so the caller gets the piece that
        // was waiting and not its successor.
        angle = m_cSpare.GetRotate();
        int const type = m_cSpare.Type();
        if (take && piece->Type() != PIPETYPE_EMPTY) {
            m_cSpare.SetPipe(piece);
            MarkTaken(last);
        } else if (take) {
            // The strip hasn't closed up since the last one was taken.
            m_cSpare.SetPipe(MakeType(), /*counterClockwise=*/false, /*randomTurn=*/false);
        }
        return type;
    }
    if (!m_cPieces.GetTTypePtr(m_nSelected, &piece)) return -1;
    m_cSpare.SetPipe(piece);
    angle = piece->GetRotate();
    if (IsSelectAll()) MarkTaken(m_nSelected);
    // Without a new touch the next call finds no piece and answers -1.
    if (take) m_nSelected = -1;
    return piece->Type();
}

void CPipeSelector::TouchPos(int line, int col) {
    // The inverse of CellOf: in a vertical strip cell (0, 3) gives index 3.
    m_nSelected = IsVertical() ? col : line;
    CPipe* piece = nullptr;
    if (IsSelectAll() && m_cPieces.GetTTypePtr(m_nSelected, &piece)) m_cSpare.SetPipe(piece);
}

bool CPipeSelector::Touch(CFPoint point) {
    // In a queue only the spare reacts, and m_nSelected stays as it is.
    if (IsUnFixed()) return m_cSpare.Touch(point, m_ptOrigin, m_ptSize, m_ptGap, 0, 0);
    if (!CPartLineCol::Touch(point, false)) return false;
    TouchPos(m_tTouchLineCol.line, m_tTouchLineCol.col);
    return true;
}

/// Pieces slide towards the last cell, by one for each empty cell ahead.
int CPipeSelector::SlidesTo(int index) {
    int place = index;
    CPipe* ahead = nullptr;
    // The piece's own cell isn't counted. With only cell 2 of 4 empty, index 1 gives 2 and index 3
    // stays 3.
    for (int i = index + 1; m_cPieces.GetTTypePtr(i, &ahead); ++i) place += ahead->Type() == PIPETYPE_EMPTY;
    return place;
}

void CPipeSelector::ShiftPart(int side, cascade::Shifts* shifts) {
    // Selection and marks have to be worked out before the base class shifts, because SlidesTo
    // counts the gaps that the shift closes.
    if (m_nSelected >= 0) m_nSelected = SlidesTo(m_nSelected);
    for (tagLineCol& cell : m_cvClear) cell = CellOf(SlidesTo(IsVertical() ? cell.col : cell.line));
    CPartLineCol::ShiftPart(side, shifts);
}

int CPipeSelector::Update(double dt) {
    // The base board is advanced even while the strip's own clock stands still.
    CPartLineCol::Update(dt, false);
    if (!IsProcess()) return 0;
    return IsUpdateToEnd(dt) ? UPDATE_END : UPDATE_ING;
}

CFRect CPipeSelector::ViewPiece(CPipe& piece, tagObjectView& view, CTDLineCol<int>* grid) {
    view.ClearObjectView();
    piece.GetOpening(grid);
    view.m_rcArea = piece.GetObjectView(&view, m_ptOrigin, m_ptSize, m_ptGap, 0, 0, true);
    return view.m_rcArea;
}

CFRect CPipeSelector::GetObjectView_Selector(tagObjectView* view, CTDLineCol<int>* grid) {
    if (!view) return {};
    CFRect const area = ViewPiece(m_cSpare, *view, grid);
    // Set after ViewPiece, which clears the record first.
    view->m_bVisible = IsUnFixed();
    return area;
}

CFRect CPipeSelector::GetObjectView_Selector(int index, tagObjectView* view, CTDLineCol<int>* grid) {
    CPipe* piece = nullptr;
    if (!view || !m_cPieces.GetTTypePtr(index, &piece)) return {};
    CFRect const area = ViewPiece(*piece, *view, grid);
    GetCheck(CellOf(index).line, CellOf(index).col, view->m_nFlip);
    return area;
}
