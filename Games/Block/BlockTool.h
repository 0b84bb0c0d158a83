#pragma once

#include <string>

#include "Library/Base/Geometry/VFPoint.h"
#include "Library/Base/Play/ITool.h"
#include "Library/Physics/Box2D.h"

/// The block game's level tool: a view, which is a walled physics world, beside a palette of 2 x 5 cells with a shape
/// in each. Shapes can be added, removed and selected; there is no level to edit or to save yet.
class CBlockTool : public tagITool, public CBox2D {
public:
    /// Corners of a shape.
    static constexpr int kMostPoints = 8;

    CBlockTool() { InitBlockTool(); }

    void InitBlockTool();
    void FreeBlockTool() {}

    // The view has no cells, and neither part scrolls.
    CFPoint ViewSize() const override { return {}; }
    CFPoint SelectSize() const override { return m_ptSelectSize; }
    int SelectLine() const override { return m_nSelectLine; }
    int SelectCol() const override { return m_nSelectCol; }
    CFPoint MoveViewSize() const override { return {}; }
    CFPoint MoveSelectSize() const override { return {0.0f, m_ptSelectSize.y}; }
    CFRect MoveViewArea() const override { return {}; }
    CFRect MoveSelectArea() const override { return {}; }

    /// Each time it adds a square to the shapes, and four walls to the world.
    void CreateTool() override;
    void MakeToolView(CFRect) override {}
    void MakeToolSelect(CFRect) override {}
    /// Whether there is a shape in the cell.
    int SelectToViewArea(tagLineCol cell, CFPoint point) override;

    /// Adds a shape of up to 8 points, relative to the centre of its cell: "-30:-20,30:-20,0:25". What has no colon is
    /// skipped, and a part that is no number counts as 0.
    void Add(std::string const& points) override;
    void Del(int index) override { m_cShapes.DelTVFPoints(index); }

    int GetObjectViewPointTotal() const { return m_cShapes.TotalTVFPoints(); }
    /// Fills a record and up to 8 vertices, on the screen, and answers the shape's cell. Without such a shape the
    /// record is clear, and the area empty.
    CFRect GetObjectView_Point(int index, tagObjectView* view, tagVector3* vertices, int& count);

    CTVFPoints m_cShapes;  ///< In the order of the palette's cells.
    CFPoint m_ptSelectSize;
    int m_nSelectLine;
    int m_nSelectCol;
};
