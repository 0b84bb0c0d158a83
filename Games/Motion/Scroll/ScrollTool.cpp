/*
 * Lays an editable copy of the runner's ground in a view of its own, inserts or removes tiles at
 * the x of a tap, and hands out the pieces in view coordinates.
 */
#include "Games/Motion/Scroll/ScrollTool.h"

#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Library/View/Records/ObjectView.h"

void CScrollTool::CreateTool() {
    constexpr CFRect kView(0, 0, 800, 480);
    constexpr CFPoint kTile(50, 50);
    constexpr int kSteps = 2;
    MakeTileTable(TILEFLOOR_GROUND, kView, kSteps, kView.Height() - 2 * kTile.y, kTile, LRTB_LEFT);
    AddRunnerGround(*this);
    SetTool(kView, kView.BottomLeft(), kView.Size());
}

int CScrollTool::SelectToViewArea(tagLineCol cell, CFPoint boardPoint) {
    if (cell.IsNonLineCol()) {
        DelTileFromPos(boardPoint.x, /*ramps=*/true);
    } else {
        // The selector has a single column with a line for each shape, so the line is the shape.
        AddTileFromPos(boardPoint.x, cell.line, 1);
    }
    return 0;
}

CFRect CScrollTool::GetObjectView_MoveAreas(int index, tagObjectView* view, tagVector3* corners) const {
    // A null view or an index out of range gives an empty rectangle.
    if (!view || !m_cPieces.IsUsableArray(index)) return {};
    m_cPieces.GetObjectView(index, view, corners);
    ConvertToViewObjectView(view, corners);
    return view->m_rcArea;
}
