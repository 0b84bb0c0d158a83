// Where the symbols are, and their draw records.
#include "Games/Balls/Slot/SlotProcess.h"
#include "Library/View/Records/ObjectView.h"

// The place counts from the window's top row, so one above it gets a negative number and lies
// above the origin. With the origin at 20, cells of 100 and gaps of 10, reel 2 begins at 20 + 110
// * 2 = 240.
CFRect CSlotProcess::GetArea_Slot_NonCheck(int reel, int place) const {
    return {m_ptOrigin + (m_ptSize + m_ptGap) * CFPoint(reel, place), m_ptSize};
}

// There is one gap fewer than there are cells: three cells of 100 with gaps of 10 measure 320.
CFRect CSlotProcess::AreaOf(int places) const {
    CFPoint const count(GetLine(), places);
    return {m_ptOrigin, m_ptSize * count + m_ptGap * (count - CFPoint(1))};
}

CFRect CSlotProcess::GetObjectView_Slot(int reel, int place, tagObjectView* view) {
    // Cleared before the check, so that a place off the grid leaves an empty record and not the
    // previous symbol.
    if (view) view->ClearObjectView();
    if (!view || !IsUsableLineCol(reel, place)) return {};
    // The offset brings the first shown place to the window's top: with a start of 5, place 7 is
    // drawn in row 2.
    return GetTType(reel, place).GetObjectView(view, m_ptOrigin, m_ptSize, m_ptGap, 0, -m_nShowStart, /*moving=*/true);
}

CFRect CSlotProcess::GetObjectView_Slot_NonCheck(int reel, int place, tagObjectView* view) {
    if (view) view->ClearObjectView();
    if (!view || !IsUsableLineCol(reel, place)) return {};
    return GetTType(reel, place).GetObjectView(view, m_ptOrigin, m_ptSize, m_ptGap, 0, 0, /*moving=*/false);
}

CFRect CSlotProcess::GetObjectView_Slot_Prev(int reel, int place, tagObjectView* view, CFPoint origin, CFPoint size,
                                             CFPoint gap) {
    if (view) view->ClearObjectView();
    if (!view || !IsUsableLineCol(reel, place) || !m_cPrevType.IsUsableLineCol(reel, place)) return {};
    CFRect const area = GetTType(reel, place).GetArea(origin, size, gap, 0, 0);
    view->SetType(m_cPrevType.GetTType(reel, place).GetType());
    view->m_ptPos = area.TopLeft();
    return area;
}

// By the index of a place, counted along the rows.

CFRect CSlotProcess::GetObjectView_Slot(int index, tagObjectView* view) {
    // Without reels an index can't be split into reel and place, so the area is empty and the
    // record stays untouched.
    return GetLine() > 0 ? GetObjectView_Slot(GetLine(index), GetCol(index), view) : CFRect();
}
CFRect CSlotProcess::GetObjectView_Slot_NonCheck(int index, tagObjectView* view) {
    return GetLine() > 0 ? GetObjectView_Slot_NonCheck(GetLine(index), GetCol(index), view) : CFRect();
}
CFRect CSlotProcess::GetObjectView_Slot_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint size,
                                             CFPoint gap) {
    return GetLine() > 0 ? GetObjectView_Slot_Prev(GetLine(index), GetCol(index), view, origin, size, gap) : CFRect();
}

CFRect CSlotProcess::GetNumberView_AddScore(int index, tagNumberView* view) const {
    // The start cancels out in `GetArea_Slot`, which leaves the third reel's cell in the second
    // row. That is the centre of a window with five reels and three rows.
    return CSBaseProcess::GetNumberView_AddScore(index, GetArea_Slot(2, m_nShowStart + 1), view);
}
