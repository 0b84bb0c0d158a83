#pragma once

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Draw/Texts/2DFont.h"
#include "Library/View/EngineFigure.h"

/// The engine's figures with forms for vectors, which lose their z. Legal only while a `CDrawNode` draws.
class Figure : public EngineFigure {
public:
    using EngineFigure::Point;
    static void Point(tagVector3 const& pos, Byte r, Byte g, Byte b, Byte a, float size) {
        Point(CFPoint(pos.x, pos.y), r, g, b, a, size);
    }
    using EngineFigure::Line;
    static void Line(tagVector3 const& from, tagVector3 const& to, Byte r, Byte g, Byte b, Byte a, float width) {
        Line(CFPoint(from.x, from.y), CFPoint(to.x, to.y), r, g, b, a, width);
    }
    // Left, top, right and bottom.
    using EngineFigure::Rect;
    static void Rect(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a) {
        Rect(CFRect(area.x, area.y, area.z, area.w), r, g, b, a);
    }
    using EngineFigure::RectL;
    static void RectL(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a, float width) {
        RectL(CFRect(area.x, area.y, area.z, area.w), r, g, b, a, width);
    }
    using EngineFigure::Circle;
    static void Circle(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a) {
        Circle(CFPoint(centre.x, centre.y), radius, r, g, b, a);
    }
    using EngineFigure::CircleL;
    static void CircleL(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a, float width) {
        CircleL(CFPoint(centre.x, centre.y), radius, r, g, b, a, width);
    }
    // Four corners in the order of a quad's.
    using EngineFigure::Vertex;
    static void Vertex(tagVector2 const* quad, Byte r, Byte g, Byte b, Byte a);
    using EngineFigure::VertexL;
    static void VertexL(tagVector2 const* quad, Byte r, Byte g, Byte b, Byte a, float width);

    /// Text in the fonts of this layer: `C2DFont::DrawText`.
    static int Text(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY, unsigned color) {
        return C2DFont::DrawText(text, pos, gap, scaleX, scaleY, color);
    }
};
