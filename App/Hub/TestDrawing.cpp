/*
 * Turns design coordinates and colour records into calls of `CFigure`. Boxes and discs pass
 * through `OnScreen` and are then painted fill first, line second, so the line stays on top. All
 * texts end in `Label`; `Write` wraps it with `testtext::countsDown` set, and the state lines use
 * `Write`. That flag is shared with the text drawer and has to be false again after each text.
 */
#include "App/Hub/TestDrawing.h"

#include <algorithm>

#include "App/Hub/TestText.h"
#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Motion/Shapes/MotionMgr.h"
#include "Library/Motion/Shapes/ToView.h"
#include "Library/View/Records/ResizeInfo.h"

namespace testdrawing {

tagViewColor ColorOfType(int type, std::uint8_t alpha) {
    tagViewColor color{.alpha = alpha};
    ToView::TypeToColor(type, color.red, color.green, color.blue, true);
    return color;
}

tagViewColor Inverse(tagViewColor color) {
    ToView::InverseColor(color.red, color.green, color.blue);
    return color;
}

CFRect OnScreen(CFRect design) {
    // A temporary record lends its conversion, so a bare rectangle is converted by the same code
    // as a record's area.
    tagObjectView record;
    record.m_rcArea = design;
    return record.GetTransformView(nullptr);
}

void Point(CFPoint at, tagViewColor c, float size) { CFigure::Point(at, c.red, c.green, c.blue, c.alpha, size); }
void Point(tagVector3 const& at, tagViewColor c, float size) { Point(at.ToFPoint(), c, size); }
void Fill(CFRect area, tagViewColor c) { CFigure::Rect(area, c.red, c.green, c.blue, c.alpha); }
void Fill(tagVector3* quad, tagViewColor c) { CFigure::Vertex(quad, c.red, c.green, c.blue, c.alpha); }
void Outline(CFRect area, tagViewColor c, float width) { CFigure::RectL(area, c.red, c.green, c.blue, c.alpha, width); }
void Outline(tagVector3* quad, tagViewColor c, float width) {
    CFigure::VertexL(quad, c.red, c.green, c.blue, c.alpha, width);
}

CFRect Box(CFRect design, BoxLook const& look) {
    CFRect const area = OnScreen(design);
    auto const& [fill, line, width] = look;
    if (fill.alpha != 0) Fill(area, fill);
    if (line.alpha != 0) Outline(area, line, width);
    return area;
}

CFRect Box(tagObjectView const& record, BoxLook const& look) {
    // Only the value 1 counts as visible. Any other one draws nothing.
    return record.m_bVisible == 1 ? Box(record.m_rcArea, look) : CFRect();
}

CFRect Disc(CFRect design, BoxLook const& look) {
    CFRect const area = OnScreen(design);
    auto const& [fill, line, width] = look;
    // The width alone sets the radius. In a rectangle 40 wide and 60 high the circle has radius 20
    // and leaves 10 free above and below.
    float const radius = area.HalfXSize();
    if (fill.alpha != 0) CFigure::Circle(area.Center(), radius, fill.red, fill.green, fill.blue, fill.alpha);
    if (line.alpha != 0) CFigure::CircleL(area.Center(), radius, line.red, line.green, line.blue, line.alpha, width);
    return area;
}

CFPoint Quad(std::span<tagVector3 const, 4> corners, tagViewColor fill) {
    // The corners come in as constants, while `Fill` takes a pointer that it could write through,
    // so the converted ones need an array of their own. Their depth is dropped on the way.
    tagVector3 shown[4];
    std::ranges::transform(corners, shown, [](tagVector3 corner) {
        CFPoint const pos = gtResizeInfo.TransPos(corner.ToFPoint());
        return tagVector3(pos.x, pos.y);
    });
    Fill(shown, fill);
    return shown[0].ToFPoint();
}

void Label(std::string const& text, CFPoint at, tagViewColor color, float scale) {
    // Packs the colour as alpha, red, green, blue from the highest byte down: opaque orange (255,
    // 128, 0) becomes 0xFFFF8000. The drawer in TestText.cpp takes it apart in the same order.
    // Alpha is made unsigned first, as shifting it by 24 could overflow an int.
    unsigned const word = unsigned{color.alpha} << 24 | color.red << 16 | color.green << 8 | color.blue;
    CFigure::Text(text.c_str(), at, CFPoint(), scale, scale, word);
}

void Write(std::string const& text, CFPoint at, tagViewColor color, float scale) {
    // The drawer reads this flag while `Label` runs, so it need only be set around that call. Left
    // on, it would flip the next label that stands on a figure.
    testtext::countsDown = true;
    Label(text, at, color, scale);
    testtext::countsDown = false;
}

void TravelOrder(CMotionMgr const& shapes) {
    for (int place = 0; auto const& [id, pos] : shapes.m_cEdgeOrder) {
        // Places count from 0, so the first shape with id 17 reads "0:17". The position is
        // converted here because `Label` expects one of the screen.
        Label(ToString::Format("%d:%d", place++, static_cast<int>(id)), gtResizeInfo.TransPos(pos));
    }
}

std::string ScoreLine(int score, int miss, int missLimit) {
    return ToString::Format("Score = %d | Miss = %d(%d)", score, miss, missLimit);
}

std::vector<std::string> WeightLines(CRandom const& choice) {
    std::vector<std::string> lines;
    int weight = 0;
    // Asks for the entries by index until `GetRandom` refuses one, so the number of entries
    // needn't be known. An empty choice gives no lines.
    for (int entry = 0; choice.GetRandom(entry, weight); ++entry) {
        lines.push_back(ToString::Format("%d : %d : %d", weight, 0, 0));
    }
    return lines;
}

void StateLines(std::span<std::string const> lines, tagViewColor color, CFPoint at, float scale) {
    for (int count = 0; std::string const& line : lines) {
        // Each line lies 20 units times the scale below the one before. From y = 10 at scale 1
        // they stand at 10, 30 and 50.
        Write(line, at + CFPoint(0, LinesHeight(count++, scale)), color, scale);
    }
}

}  // namespace testdrawing
