// The share that the scroll runner and its editor have in the hub.

#include "App/Selection.h"
#include "App/TestDrawing.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Games/Motion/Scroll/ScrollTool.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using testdrawing::ColorOfType;
using testdrawing::Inverse;

constexpr std::uint8_t kBackAlpha = 100;
constexpr unsigned kYellowText = 0xFFFFFF00;

void FillQuad(tagVector3* quad, tagViewColor c) { CFigure::Vertex(quad, c.red, c.green, c.blue, c.alpha); }
void OutlineQuad(tagVector3* quad, tagViewColor c) { CFigure::VertexL(quad, c.red, c.green, c.blue, c.alpha, 2); }
void Outline(CFRect area, tagViewColor c) { CFigure::RectL(area, c.red, c.green, c.blue, c.alpha, 2); }
void Dot(auto corner, tagViewColor c) { CFigure::Point(corner, c.red, c.green, c.blue, c.alpha, 5); }

// Used for the floor and for the ceiling. `record` is only working space of the caller: each piece
// overwrites it, so nothing in it carries over.
void DrawFloor(CMoveAreas const& pieces, tagObjectView& record) {
    for (int index = 0; index < pieces.GetObjectViewTotal(); ++index) {
        tagVector3 quad[CVertex::CORNER_COUNT];
        pieces.GetObjectView(index, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        // `Quad` draws the piece and returns the corner that gets the dot. Both take the alpha of
        // the piece, so they fade along with it.
        Dot(testdrawing::Quad(quad, {128, 128, 255, alpha}), {255, 0, 255, alpha});
        testdrawing::Box(record.m_rcArea, {.line = Inverse(ColorOfType(record.Type())), .width = 2});
    }
}

}  // namespace

void CSelection::Layout_Scroll(CSelection& hub) {
    // The area covers the design size {800, 480} that `kGames` gives this game; a new design size
    // has to be carried over to here.
    hub.m_cScrollProcess.CreateScroll(0, 0, 10, CFRect(0, 0, 800, 480), CFPoint(50, 30));
}

/// The runner has no commands of its own.
int CSelection::OnValue_Scroll(int, tagHyperInt*) { return 0; }

// Draws from back to front: background, floor, ceiling and at last the runner, so that nothing
// covers the runner.
int CSelection::OnDraw_Scroll(int) {
    CScrollProcess& process = gcSelection.m_cScrollProcess;
    tagObjectView record;
    for (int index = 0; index < process.m_cBack.GetObjectViewTotal(); ++index) {
        // Only the area is drawn here, so no corners are asked for.
        process.m_cBack.GetObjectView(index, &record, nullptr);
        tagViewColor const color = ColorOfType(record.Type(), kBackAlpha);
        testdrawing::Box(record.m_rcArea, {.fill = color, .line = Inverse(color)});
    }
    DrawFloor(process.m_cPieces, record);
    DrawFloor(process.m_cCeiling.m_cPieces, record);

    process.GetObjectView_ObjectMotion(&record);
    // Disc and box share one area, so the box shows the bounds around the round figure.
    testdrawing::Disc(record.m_rcArea, {.fill = {0, 0, 255, 255}});
    testdrawing::Box(record.m_rcArea, {.line = {255, 0, 0, 255}, .width = 3});
    return 0;
}

/// In the coordinates of the window, as the tool is touched.
int CSelection::OnDraw_ScrollTool(int) {
    CScrollTool& tool = gcSelection.m_cScrollTool;
    // The tool draws first; the shapes and marks below lie on top of that.
    tool.OnDraw();

    tagObjectView record;
    tagVector3 quad[CVertex::CORNER_COUNT];
    for (int index = 0; index < tool.GetObjectViewTotal(); ++index) {
        CFRect const area = tool.GetObjectView_MoveAreas(index, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        tagViewColor line = Inverse(ColorOfType(record.Type()));
        // Set after inverting, so that the edge has full blue whatever the colour of the type.
        line.blue = 255;
        FillQuad(quad, {255, 255, 255, alpha});
        Dot(quad[0], {255, 0, 255, alpha});
        Outline(area, line);
    }
    for (int shape = 0; shape < tool.GetObjectViewTotal_TileFloor(); ++shape) {
        CFRect const area = tool.GetObjectView_TileFloor(shape, tool.m_ptSelect, &record, quad);
        std::uint8_t const alpha = record.GetColor().alpha;
        tagViewColor fill = ColorOfType(record.Type(), alpha);
        // Marks the selected shape with full red. This must come before the outline, whose colour
        // is the inverse of the changed fill.
        if (shape == tool.m_tSelected.line) fill.red = 255;
        FillQuad(quad, fill);
        OutlineQuad(quad, Inverse(fill));
        Dot(quad[0], {255, 255, 255, alpha});
        Outline(area, {255, 255, 255, 255});
        // The label is the index with at least two digits: shape 3 reads "03", shape 12 reads
        // "12". Under the hook of `testtext` it is seen only with TESTTYPE_DEBUG, as it doesn't
        // begin with "Score = " or "Time = ".
        CFigure::Text(ToString::Format("%02d", shape).c_str(), area.TopLeft(), CFPoint(), 1, 1, kYellowText);
    }
    return 0;
}
