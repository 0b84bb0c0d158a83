/*
 * Draws the shapes that Box2D hands out for debugging, by turning its vectors and colours into
 * calls of CFigure. Coordinates pass through unscaled, so they stay in the world's metres. Colours
 * become opaque bytes, and solid shapes get a fill of half their brightness beneath a full
 * outline. The drawing methods keep no state between calls.
 */
#include "Library/Physics/Box2DRendoer.h"

#include <cstdarg>
#include <cstdio>

#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Geometry/FloatVector.h"

namespace {

constexpr CFigure::Byte kOpaque = 255;
constexpr float kOutline = 1;

struct Bytes {
    explicit Bytes(b2Color const& c) : red(Byte(c.r)), green(Byte(c.g)), blue(Byte(c.b)) {}

    /// That of an area whose outline has this colour.
    Bytes Fill() const { return {red / 2, green / 2, blue / 2}; }
    Bytes Inverse() const { return {kOpaque - red, kOpaque - green, kOpaque - blue}; }

    CFigure::Byte red, green, blue;

private:
    // Takes ints because byte arithmetic is done in int, which saves Fill and Inverse a cast for
    // each part.
    Bytes(int r, int g, int b) : red(r), green(g), blue(b) {}
    // Expects parts from 0 to 1 and cuts off the fraction: 0.5 becomes 127, and Fill then makes 63
    // of it.
    static CFigure::Byte Byte(float part) { return static_cast<CFigure::Byte>(static_cast<unsigned>(part * 255)); }
};

CFPoint ToPoint(b2Vec2 const& v) { return {v.x, v.y}; }

/// The corners of a polygon as the primitives take them.
struct Corners {
    // The clamp keeps the copy within the array; vertices beyond Box2D's limit are dropped, and a
    // negative count gives none.
    Corners(b2Vec2 const* vertices, int vertexCount) : count(b2Clamp(vertexCount, 0, b2_maxPolygonVertices)) {
        for (int i = 0; i < count; ++i) points[i] = tagVector2(vertices[i].x, vertices[i].y);
    }
    void Draw(Bytes c) { CFigure::Vertex2(points, count, c.red, c.green, c.blue, kOpaque); }
    void DrawOutline(Bytes c) { CFigure::Vertex2L(points, count, c.red, c.green, c.blue, kOpaque, kOutline); }

    int count;
    tagVector2 points[b2_maxPolygonVertices];
};

void Line(b2Vec2 const& from, b2Vec2 const& to, Bytes c, float width) {
    CFigure::Line(ToPoint(from), ToPoint(to), c.red, c.green, c.blue, kOpaque, width);
}

}  // namespace

void CBox2D_Rendoer::DrawPolygon(b2Vec2 const* vertices, int32 count, b2Color const& color) {
    Corners(vertices, count).DrawOutline(Bytes(color));
}

void CBox2D_Rendoer::DrawSolidPolygon(b2Vec2 const* vertices, int32 count, b2Color const& color) {
    Corners corners(vertices, count);
    // The fill comes first, or it would cover part of the outline.
    corners.Draw(Bytes(color).Fill());
    corners.DrawOutline(Bytes(color));
}

void CBox2D_Rendoer::DrawCircle(b2Vec2 const& center, float radius, b2Color const& color) {
    Bytes const c(color);
    CFigure::CircleL(ToPoint(center), radius, c.red, c.green, c.blue, kOpaque, kOutline);
}

void CBox2D_Rendoer::DrawSolidCircle(b2Vec2 const& center, float radius, b2Vec2 const& axis, b2Color const& color) {
    Bytes const fill = Bytes(color).Fill();
    CFigure::Circle(ToPoint(center), radius, fill.red, fill.green, fill.blue, kOpaque);
    DrawCircle(center, radius, color);
    // The spoke makes the rotation of a circle visible, and the inverse colour sets it off from
    // the fill. With centre (0,0), radius 2 and axis (0,1) it runs from (0,2) to the centre.
    Line(center + radius * axis, center, Bytes(color).Inverse(), kOutline);
}

void CBox2D_Rendoer::DrawSegment(b2Vec2 const& p1, b2Vec2 const& p2, b2Color const& color) {
    Line(p1, p2, Bytes(color), 3);
}

void CBox2D_Rendoer::DrawTransform(b2Transform const& transform) {
    constexpr float kAxisLength = 0.4f;
    // The x axis is red and the y axis green, both starting at the body's origin.
    Line(transform.p, transform.p + kAxisLength * transform.q.GetXAxis(), Bytes(b2Color(1, 0, 0)), kOutline);
    Line(transform.p, transform.p + kAxisLength * transform.q.GetYAxis(), Bytes(b2Color(0, 1, 0)), kOutline);
}

void CBox2D_Rendoer::DrawPoint(b2Vec2 const& point, float size, b2Color const& color) {
    Bytes const c(color);
    CFigure::Point(ToPoint(point), c.red, c.green, c.blue, kOpaque, size);
}

void CBox2D_Rendoer::DrawString(int x, int y, char const* format, ...) {
    char text[256] = "";
    va_list arguments;
    va_start(arguments, format);
    // Cuts longer texts to 255 characters and a closing zero.
    std::vsnprintf(text, sizeof text, format, arguments);
    va_end(arguments);
    CFigure::Text(text, CFPoint(x, y), CFPoint(), 1, 1, 0xFFFFFFFF);
}

void CBox2D_Rendoer::DrawAABB(b2AABB* box, b2Color const& color) {
    if (!box) return;
    // Relies on b2AABB holding its lower bound first and its upper bound second.
    auto const& [lower, upper] = *box;
    // The corners go row by row rather than around the box, so the second and third are diagonal
    // to each other.
    tagVector3 corners[] = {{lower.x, lower.y}, {upper.x, lower.y}, {lower.x, upper.y}, {upper.x, upper.y}};
    Bytes const c(color);
    CFigure::VertexL(corners, c.red, c.green, c.blue, kOpaque, kOutline);
}
