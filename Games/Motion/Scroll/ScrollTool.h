#pragma once

#include "Library/Base/Play/ITool.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"

/// The editor of a ground like the scroll runner's. With a shape selected, a tap inserts it; otherwise a tap removes
/// what is there, a hill as a whole. It edits a ground of its own, and saves nothing.
class CScrollTool : public CTileFloorMgr, public tagITool {
public:
    void InitScrollTool() {}
    void FreeScrollTool() {}

    /// A view cell is a whole column of the ground.
    CFPoint ViewSize() const override { return {m_ptStep.x, View().Height()}; }
    CFPoint SelectSize() const override { return m_ptStep * CFPoint(1, m_nStep * 2); }
    int SelectLine() const override { return GetObjectViewTotal_TileFloor(); }
    int SelectCol() const override { return 1; }
    CFPoint MoveViewSize() const override { return {m_ptStep.x, 0.0f}; }
    CFPoint MoveSelectSize() const override { return {}; }
    CFRect MoveViewArea() const override { return {0, 0, TotalVector() * m_ptStep.x, View().Height()}; }
    CFRect MoveSelectArea() const override { return {}; }

    /// Appends the runner's ground to what was edited before.
    void CreateTool() override;
    void MakeToolView(CFRect window) override { MakeAreaToMoveAreas(window); }
    void MakeToolSelect(CFRect) override {}
    int SelectToViewArea(tagLineCol cell, CFPoint boardPoint) override;

    /// The pieces in the view, in its coordinates.
    CFRect GetObjectView_MoveAreas(int index, tagObjectView* view, tagVector3* corners) const;
    int GetObjectViewTotal() const { return m_cPieces.TotalMoveAreas(); }
};
