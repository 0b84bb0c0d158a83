// What the process publishes.
#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/View/Records/ObjectView.h"

// The view is cleared before the cell is looked up, so a place off the board leaves a blank view
// and an empty area, not the data of an earlier cell.
CFRect CPuzzleProcess::GetObjectView_Puzzle(int line, int col, tagObjectView* view) {
    if (!view) return {};
    view->ClearObjectView();
    CPuzzle const* const cell = CellAt({line, col});
    if (!cell) return {};

    view->SetType(*cell);  // The test drawing shows the kind before too.
    view->m_bImageChange = cell->IsDiffPrevType();
    view->m_rcArea = cell->GetMoveArea(m_cpStart, m_cpSize);
    view->m_ptPos = view->m_rcArea.TopLeft();
    view->m_nState = cell->IsMove();
    float alpha = 1;
    // An empty cell shows only while it moves, and fades as it does: a delay rate of 0.25 leaves
    // an alpha of 0.75.
    if (cell->Type() == 0) {
        view->m_bVisible = cell->IsMove();
        if (cell->IsMove()) alpha -= cell->DelayRate();
    }
    // Cells with an event are drawn at about half brightness.
    std::uint8_t const light = cell->Event() != 0 ? 128 : 255;
    view->SetColor({light, light, light, static_cast<std::uint8_t>(alpha * kOpaqueAlpha)});
    return view->m_rcArea;
}

CFRect CPuzzleProcess::GetObjectView_Puzzle(int index, tagObjectView* view) {
    // A board without lines has no place that an index could stand for, so this is tested before
    // the index is split into line and column.
    return GetLine() > 0 ? GetObjectView_Puzzle(GetLine(index), GetCol(index), view) : CFRect();
}

// The type comes from m_cEventLineCol and not from the live cell, which only supplies the area.
// Origin and pitch are the caller's, so this picture can stand apart from the board.
CFRect CPuzzleProcess::GetObjectView_Puzzle_Prev(int line, int col, tagObjectView* view, CFPoint origin,
                                                 CFPoint pitch) {
    if (!view) return {};
    view->ClearObjectView();
    CPuzzle const* const cell = CellAt({line, col});
    tagType type;
    if (!cell || !m_cEventLineCol.GetTType(line, col, type)) return {};
    view->SetType(type.GetType());
    view->m_rcArea = cell->GetArea(origin, pitch, {}, 0, 0);
    view->m_ptPos = view->m_rcArea.TopLeft();
    return view->m_rcArea;
}

CFRect CPuzzleProcess::GetObjectView_Puzzle_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint pitch) {
    return GetLine() > 0 ? GetObjectView_Puzzle_Prev(GetLine(index), GetCol(index), view, origin, pitch) : CFRect();
}

// Unpacks an entry that MakeScore booked. An index without an entry leaves the view cleared and
// returns an empty area.
CFRect CPuzzleProcess::GetNumberView_AddScore(int index, tagNumberView* view) {
    if (!view) return {};
    view->Clear();
    tagHyperInt* entry = nullptr;
    tagTimer* timer = nullptr;
    if (!m_cScoreTime.GetTime(index, &entry, &timer)) return {};
    // Kind, combo, runs and bonus, in that order: the reverse of how they are stored.
    view->SetType(static_cast<char>(entry->GetByte(5)), static_cast<char>(entry->GetByte(4)),
                  static_cast<char>(entry->GetByte(3)), static_cast<char>(entry->GetByte(2)));
    // The place comes from the entry's own line and column, so the number stays put whatever has
    // since become of the cell.
    CFRect const area = tagCells{m_cpStart, m_cpSize, {}}.CellArea(entry->GetByte(0), entry->GetByte(1));
    view->m_ptPos = area.Center();
    // Read as unsigned, as in UpdateScore, so that the number shown equals the points that will be
    // added.
    view->m_nNumber = static_cast<unsigned short>(entry->GetShort(3));
    view->m_dRate = timer->Rate();
    return area;
}

// Value and end matter only in a scored play, where 150 of 300 gives 0.5. A timed play takes its
// rate from the clock instead, and in other modes the rate stays as Clear left it.
double CPuzzleProcess::GetSlideView(tagSlideView* view, int value, int end) const {
    if (!view) return 0;
    view->Clear();
    if (m_nPlayMode == PUZZLEMODE_SCORE) {
        view->m_dSlideRate = static_cast<float>(value) / static_cast<float>(end);
        view->SetSlide(value, end);
    } else if (m_nPlayMode == PUZZLEMODE_TIME) {
        view->m_dSlideRate = DRate();
        view->SetSlide(0, 0);
    }
    return view->m_dSlideRate;
}

int CPuzzleProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (!groups) return 0;
    if (clear) groups->DelObjectViewMgrs();
    groups->MakeObjectViewMgrs(1);
    CObjectViewMgr* group = nullptr;
    if (!groups->AddOverObjectViewMgrs(0, &group)) return 0;
    group->SetReserved(DRAWMODE_FILL | DRAWMODE_RECT);
    // The group gets its full size first, because the loop writes into its views by index.
    group->MakeObjectViewMgr(GetObjectViewTotal());
    for (int i = 0; i < GetObjectViewTotal(); ++i) GetObjectView_Puzzle(i, &(*group)[i].second);
    return groups->TotalObjectViewMgrs();
}

// Lines count along the first coordinate and columns along the second: a pitch of 50 by 50 with 9
// lines and 7 columns gives 450 by 350.
CFRect CPuzzleProcess::GetObjectViewArea() const { return {m_cpStart, m_cpSize * CFPoint(GetLine(), GetCol())}; }
