// The share that the scroll runner and its editor have in the hub.

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Games/Motion/Scroll/ScrollTool.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::ColorOfType;
using testdrawing::Fill;
using testdrawing::Inverse;
using testdrawing::Outline;
using testdrawing::Point;

// Sets up the scroll runner for the hub and draws the runner and its editor from the records they
// hand out. One record, and in part one quad, is reused for all shapes, so each shape is drawn
// before the next is fetched. What is drawn later covers what came before. Layout works on the hub
// it is given, the drawing on the global `gcSelection`.
constexpr std::uint8_t kBackAlpha = 100;

// Serves the floor and the ceiling alike. The quad shows the corners of a piece and the frame the
// rectangle of its record, so both can be compared on screen.
void DrawFloor(CMoveAreas const& pieces, tagObjectView& record) {
    for (int index = 0; index < pieces.GetObjectViewTotal(); ++index) {
        tagVector3 quad[CVertex::CORNER_COUNT];
        pieces.GetObjectView(index, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        // `Quad` draws first and answers the spot that `Point` then marks.
        Point(testdrawing::Quad(quad, {128, 128, 255, alpha}), {255, 0, 255, alpha}, 5);
        testdrawing::Box(record.m_rcArea, {.line = Inverse(ColorOfType(record.Type())), .width = 2});
    }
}

}  // namespace

void CSelection::Layout_Scroll(CSelection& hub) {
    hub.m_cScrollProcess.CreateScroll(0, 0, 10, CFRect(0, 0, 800, 480), CFPoint(50, 30));
}

/// The runner has no commands of its own.
int CSelection::OnValue_Scroll(int, tagHyperInt*) { return 0; }

int CSelection::OnDraw_Scroll(int) {
    CScrollProcess& process = gcSelection.m_cScrollProcess;
    tagObjectView record;
    // The background comes first so that floor, ceiling and runner stay on top of it.
    for (int index = 0; index < process.m_cBack.GetObjectViewTotal(); ++index) {
        process.m_cBack.GetObjectView(index, &record, nullptr);
        // The fixed alpha takes the place of the record's own, so a fading background piece would
        // not show here.
        tagViewColor const color = ColorOfType(record.Type(), kBackAlpha);
        testdrawing::Box(record.m_rcArea, {.fill = color, .line = Inverse(color)});
    }
    DrawFloor(process.m_cPieces, record);
    DrawFloor(process.m_cCeiling.m_cPieces, record);

    process.GetObjectView_ObjectMotion(&record);
    testdrawing::Disc(record.m_rcArea, {.fill = kBlue});
    testdrawing::Box(record.m_rcArea, {.line = kRed, .width = 3});
    return 0;
}

/// In the coordinates of the window, as the tool is touched.
int CSelection::OnDraw_ScrollTool(int) {
    CScrollTool& tool = gcSelection.m_cScrollTool;
    // The tool draws itself first; the pieces and tile shapes are laid over it.
    tool.OnDraw();

    tagObjectView record;
    tagVector3 quad[CVertex::CORNER_COUNT];
    for (int index = 0; index < tool.GetObjectViewTotal(); ++index) {
        CFRect const area = tool.GetObjectView_MoveAreas(index, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        tagViewColor line = Inverse(ColorOfType(record.Type()));
        line.blue = 255;
        Fill(quad, {255, 255, 255, alpha});
        // The mark on the first corner shows where the order of the corners begins.
        testdrawing::Point(quad[0], {255, 0, 255, alpha}, 5);
        Outline(area, line, 2);
    }
    for (int shape = 0; shape < tool.GetObjectViewTotal_TileFloor(); ++shape) {
        // Tile shapes are asked for at the tool's selected point, so they move with it.
        CFRect const area = tool.GetObjectView_TileFloor(shape, tool.m_ptSelect, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        tagViewColor fill = ColorOfType(record.Type(), alpha);
        // Full red marks the selected shape. It is set before the outline is drawn, whose colour
        // is the inverse of the changed fill.
        if (shape == tool.m_tSelected.line) fill.red = 255;
        Fill(quad, fill);
        Outline(quad, Inverse(fill), 2);
        testdrawing::Point(quad[0], {255, 255, 255, alpha}, 5);
        Outline(area, kWhite, 2);
        testdrawing::Label(ToString::Format("%02d", shape), area.TopLeft(), kYellow);
    }
    return 0;
}
