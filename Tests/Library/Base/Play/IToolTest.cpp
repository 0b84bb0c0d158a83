/*
 * Checks a tool that joins a scrolling view to a palette of cells. The fixture is itself the tool:
 * it answers the base class's questions about sizes and areas, and keeps the windows and applied
 * cells that come back. Touches go in through Stroke. A tap in the palette selects a cell, a long
 * enough drag scrolls by steps, and an up in the view that scrolled nothing applies the selected
 * cell at a point on the board.
 */
#include "Library/Base/Play/ITool.h"

#include <gmock/gmock.h>

#include <initializer_list>
#include <utility>
#include <vector>

#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Play/Touch.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

/// A view of 200 by 100 that scrolls along x, and to its right a palette of 2 by 5 cells that scrolls along y.
struct ITool : testing::Test, tagITool {
    void SetUp() override { CreateTool(); }

    CFPoint ViewSize() const override { return cellSize; }
    CFPoint SelectSize() const override { return {20, 10}; }
    int SelectLine() const override { return 2; }
    int SelectCol() const override { return 5; }
    CFPoint MoveViewSize() const override { return {50, 0}; }
    CFPoint MoveSelectSize() const override { return {0, 10}; }
    CFRect MoveViewArea() const override { return viewBounds; }
    CFRect MoveSelectArea() const override { return {300, 0, 340, 200}; }
    void CreateTool() override { SetTool({0, 0, 200, 100}, {300, 0}, {0, 100}); }
    void MakeToolView(CFRect window) override { viewWindow = window; }
    void MakeToolSelect(CFRect window) override { selectWindow = window; }
    int SelectToViewArea(tagLineCol cell, CFPoint point) override {
        applied.emplace_back(cell, point);
        return 0;
    }

    /// Down at the first point, through the others, up at the last.
    void Stroke(std::initializer_list<CFPoint> points) {
        // The first point is sent twice, as the down and as the first move, so a stroke of one
        // point is a tap without any distance.
        EXPECT_EQ(OnTouch(TOUCH_DOWN, *points.begin()), 0);
        for (CFPoint point : points) EXPECT_EQ(OnTouch(TOUCH_MOVE, point), 2);
        EXPECT_EQ(OnTouch(TOUCH_UP, points.end()[-1]), 1);
    }

    CFPoint cellSize{60, 50};
    CFRect viewBounds{0, 0, 400, 100};
    CFRect viewWindow;
    CFRect selectWindow;
    std::vector<std::pair<tagLineCol, CFPoint>> applied;
};

TEST_F(ITool, TapsOnThePaletteSelectAndDeselect) {
    // Cells are 20 by 10 from (300, 0), so (330, 5) is cell (1, 0). (335, 2) lies in the same cell
    // and deselects it, and a tap outside keeps the selection. On a shared corner the cell with
    // the lower numbers wins.
    std::pair<CFPoint, tagLineCol> const taps[] = {
        {{330, 5}, {1, 0}},  {{335, 2}, {-1, -1}}, {{305, 25}, {0, 2}}, {{500, 5}, {0, 2}},  // outside
        {{320, 10}, {0, 0}},                                                                 // where four cells meet
    };
    for (auto const& [point, selected] : taps) {
        Stroke({point});
        EXPECT_EQ(m_tSelected, selected) << point;
    }
    EXPECT_THAT(applied, IsEmpty());
}

TEST_F(ITool, NumbersPaletteCellsAlongX) {
    // Two cells lie side by side, so 7 = 3 * 2 + 1 is cell (1, 3), with its corner at 300 + 1 * 20
    // and 3 * 10.
    EXPECT_EQ(SelectArrayToLineCol(7), tagLineCol(1, 3));
    EXPECT_EQ(SelectArrayFromLineCol({1, 3}), 7);
    EXPECT_EQ(SelectArea(7), CFRect(320, 30, 340, 40));
}

TEST_F(ITool, DragsScrollByWholeStepsWithinTheBounds) {
    // The first move covers 120, which is two whole steps of 50. The next covers 30, less than a
    // step, and the 20 left over are not added to it, or the window would reach 150.
    Stroke({{190, 10}, {70, 90}, {40, 90}});
    EXPECT_EQ(viewWindow, CFRect(100, 0, 300, 100));
    EXPECT_EQ(View(), CFRect(0, 0, 200, 100));
    // 180 to the right is three steps, from 100 to -50, which the bounds raise to 0.
    Stroke({{10, 10}, {190, 10}});
    EXPECT_EQ(viewWindow.left, 0);
    // 25 upward is two steps of 10 in the palette.
    Stroke({{310, 45}, {310, 20}});
    EXPECT_EQ(selectWindow, CFRect(300, 20, 340, 70));

    // Bounds without height allow no scroll, even along x.
    viewBounds = {0, 0, 400, 0};
    Stroke({{190, 10}, {10, 10}});
    EXPECT_EQ(viewWindow.left, 0);
    EXPECT_THAT(applied, IsEmpty());
    EXPECT_TRUE(m_tSelected.IsNonLineCol());
}

TEST_F(ITool, AnUpInTheViewWithoutAScrollAppliesTheItemOnTheBoard) {
    Stroke({{0, 0}, {150, 5}});  // (0, 0) arms no drag
    Stroke({{330, 5}});
    OnMoveViewTool({100, 0});
    // 49 is just short of a step, and the view has no step along y, so this stroke applies the
    // item. The window's 100 is added: 59 + 100 = 159.
    Stroke({{10, 10}, {59, 90}});
    // The down lies between view and palette; the up in the view is enough to apply the item.
    Stroke({{250, 10}, {20, 10}});
    EXPECT_THAT(applied,
                ElementsAre(Pair(tagLineCol(-1, -1), CFPoint(150, 5)), Pair(tagLineCol(1, 0), CFPoint(159, 90)),
                            Pair(tagLineCol(1, 0), CFPoint(120, 10))));
}

TEST_F(ITool, ConvertsViewsIntoAWindow) {
    OnMoveViewTool({100, 0});
    tagObjectView view;
    view.m_ptPos = {510, 5};
    view.m_rcArea = {510, 5, 520, 15};
    tagVector3 quad[4] = {{}, {}, {}, {520, 15, 7}};
    // Without a view the quad is left alone, so it is shifted just once, from 520 to 420. The view
    // itself loses 100 for the scroll and 300 for the palette's corner: 510 - 100 - 300 = 110.
    ConvertToViewObjectView(nullptr, quad);
    ConvertToViewObjectView(&view, quad);
    ConvertToSelectObjectView(&view, nullptr);
    EXPECT_EQ(view.m_ptPos, CFPoint(110, 5));
    EXPECT_EQ(view.m_rcArea, CFRect(110, 5, 120, 15));
    EXPECT_THAT((std::vector{quad[3].x, quad[3].y, quad[3].z}), ElementsAre(420, 15, 7));
}

TEST_F(ITool, DrawsWholeCellsAndFillsTheSelectedOne) {
    // Static, so that the drawing hooks below can write to them without capturing anything.
    static int outlines;
    static CFRect filled;
    outlines = 0;
    ScopedValue const outline(CFigure::pRectL_Ptr, [](CFRect, auto...) { ++outlines; });
    ScopedValue const fill(CFigure::pRect_Ptr, [](CFRect area, auto...) { filled = area; });
    Stroke({{330, 15}});
    OnDraw();
    // 200 / 60 gives three whole cells across and 100 / 50 two down, and the palette adds its 10.
    EXPECT_EQ(std::exchange(outlines, 0), 3 * 2 + 10);
    EXPECT_EQ(filled, CFRect(320, 10, 340, 20));
    // A cell size of zero must not be divided by; the view then draws no cells.
    cellSize.Clear();
    OnDraw();
    EXPECT_EQ(outlines, 10);
}

}  // namespace
