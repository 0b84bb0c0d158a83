/*
 * Holds type, angle and home cell of the carried piece by value, so that its view is built without
 * going back to the board.
 */
#include "Games/Pipe/PipeTouch.h"

#include "Library/View/Records/ObjectView.h"

void CPipeTouch::InitPipeTouch() {
    m_fAngle = 0;
    m_tLineCol = kNoCell;
}

void CPipeTouch::Clear() {
    CTouchMove::Clear();
    InitPipeTouch();
}

void CPipeTouch::SetPipeTouch(CPipe const* piece, int line, int col) {
    if (piece) SetPipeTouch(piece->GetType(), piece->GetRotate(), line, col);
}

void CPipeTouch::SetPipeTouch(int type, float angle, int line, int col) {
    SetType(type);
    m_fAngle = angle;
    m_tLineCol = {line, col};
}

CFRect CPipeTouch::GetObjectView_Touch(tagObjectView* view, CTDLineCol<int>* grid) {
    if (!view) return {};
    CPipe::PipeValue(Type(), grid, m_fAngle);
    return GetObjectView(view);
}

CFRect CPipeTouch::GetObjectView_Touch(tagObjectView* view, CFRect home, CTDLineCol<int>* grid) {
    CFRect const area = GetObjectView_Touch(view, grid);
    // Applied after the record is filled, so the area answered is the same whether the piece is
    // hidden or not.
    if (view && IsInArea(home)) view->m_bVisible = 0;
    return area;
}
