// What the pipe game publishes, and its board as text.
#include "Games/Pipe/PipeProcess.h"
#include "Library/Motion/Boards/BoardText.h"
#include "Library/View/Records/ObjectView.h"

int CPipeProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (!groups) return 0;
    if (clear) groups->DelObjectViewMgrs();
    CObjectViewMgr* group = nullptr;
    if (!groups->AddOverObjectViewMgrs(0, &group)) return 0;
    group->SetReserved(DRAWMODE_FILL | DRAWMODE_RECT);
    tagObjectView* view = nullptr;
    // The loop also ends when the group yields no further record. No opening grid is asked for,
    // hence the null.
    for (int i = 0; i < GetObjectViewTotal() && group->AddOverObjectViewMgr(i, &view); ++i) {
        GetObjectView_Pipe(i, view, nullptr);
    }
    return group->TotalObjectViewMgr();
}

CFRect CPipeProcess::GetObjectView_Pipe(int line, int col, tagObjectView* view, CTDLineCol<int>* grid) {
    if (!view) return {};
    view->ClearObjectView();
    CPipe* piece = nullptr;
    if (!GetTTypePtr(line, col, &piece)) return {};
    view->m_rcArea = piece->GetObjectView(view, m_cCells.m_ptOrigin, m_cCells.m_ptSize, m_cCells.m_ptGap, 0, 0, true);
    // The cell the piece was lifted from stays visible at half opacity while it is carried, so an
    // alpha of 200 becomes 100.
    if (m_cCarried.IsTouch() && m_cCarried.IsLineCol(line, col)) {
        tagViewColor colour = view->GetColor();
        colour.alpha /= 2;
        view->SetColor(colour);
    }
    // Written after the record is cleared and the piece has filled it, so that neither step can
    // overwrite these two.
    view->m_nFlip = GetTCheck(line, col);
    view->m_nSpare = IsDisable(line, col);
    piece->GetOpening(grid);
    return view->m_rcArea;
}

CFRect CPipeProcess::GetObjectView_Pipe(int index, tagObjectView* view, CTDLineCol<int>* grid) {
    return GetLine() > 0 ? GetObjectView_Pipe(GetLine(index), GetCol(index), view, grid) : CFRect();
}

CFRect CPipeProcess::GetObjectView_Pipe_Prev(int line, int col, tagObjectView* view, CTDLineCol<int>* grid,
                                             CFPoint origin, CFPoint size, CFPoint gap) {
    if (!view) return {};
    view->ClearObjectView();
    CPipePrev* cell = nullptr;
    CPipe* piece = nullptr;
    // The record has to be cleared before this, since the lookup hands back the old cell's mark in
    // m_nFlip.
    if (!m_cPrev.GetTTypePtr(line, col, view->m_nFlip, &cell) || !GetTTypePtr(line, col, &piece)) return {};
    // Type and opening come from m_cPrev, but angle and area from the piece now on the board.
    view->SetType(cell->Type());
    view->m_fRotate = piece->GetRotate();
    view->m_rcArea = piece->GetArea(origin, size, gap, 0, 0);
    view->m_ptPos = view->m_rcArea.TopLeft();
    if (grid) {
        // The grid takes the size of the old opening before its cells are copied.
        grid->CreateLineCol(cell->m_cOpening.GetLine(), cell->m_cOpening.GetCol());
        grid->SetTTypeCheck_Array(&cell->m_cOpening);
    }
    return view->m_rcArea;
}

CFRect CPipeProcess::GetObjectView_Pipe_Prev(int index, tagObjectView* view, CTDLineCol<int>* grid, CFPoint origin,
                                             CFPoint size, CFPoint gap) {
    if (GetLine() <= 0) return {};
    return GetObjectView_Pipe_Prev(GetLine(index), GetCol(index), view, grid, origin, size, gap);
}

CFRect CPipeProcess::GetArea_Touch() const {
    return m_cCarried.IsUsable() ? GetArea_Pipe(m_cCarried.m_tLineCol.line, m_cCarried.m_tLineCol.col) : CFRect();
}

void CPipeProcess::MakePipeToString(std::string& text) const { text = boardtext::Write(*this); }

void CPipeProcess::MakePipeFromString(std::string const& text) {
    auto const board = boardtext::Read(text);
    // Text that can't be read leaves the board as it was.
    if (!board) return;
    CreateLineCol(board->lines, board->cols);
    // Both boards get the same size, because GetObjectView_Pipe_Prev looks up one cell in both.
    m_cPrev.CreateLineCol(board->lines, board->cols);
    DropWork();
    m_cvFill.DelVector();
    board->ForEach([this](int line, int col, boardtext::Cell cell) {
        CPipe& piece = GetTType(line, col);
        // The angle isn't restored from the text but starts at 0.
        piece.SetPipe(cell.type & 0xFFFF, 0, nullptr);
        // The event goes into the upper 16 bits and the type into the lower: event 2 with type 3
        // gives 131075.
        piece.SetPart(cell.event << 16 | (cell.type & 0xFFFF), line, col);
    });
}
