#pragma once

#include "Library/Base/Geometry/Figure.h"

/// The back end that makes `CFigure` draw with the engine. Each member is the hook of the `CFigure` operation of its
/// name, and is legal only while a node draws. Coordinates are that node's own: nothing is fitted or flipped.
///
/// Colour, line width and point size stay set for whatever the engine draws next.
class EngineFigure {
public:
    using Byte = CFigure::Byte;

    /// A circle has one segment for each whole unit of its radius, up to this many.
    static constexpr int kMaxCircleSegments = 360;
    /// Further points of a polygon are left out.
    static constexpr int kMaxPolygonPoints = 255;

    EngineFigure() = delete;

    /// Sets all hooks of `CFigure`.
    static void Install();

    static void Point(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size);
    static void Line(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width);
    /// The only one that leaves the engine's colour and line width alone.
    static void Rect(CFRect area, Byte r, Byte g, Byte b, Byte a);
    static void RectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width);
    static void Circle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a);
    static void CircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width);
    static void Vertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a);
    static void VertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width);
    static void Vertex2(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a);
    static void Vertex2L(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a, float width);
    static void Vertex3(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a);
    static void Vertex3L(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a, float width);
    static void VertexF(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a);
    static void VertexFL(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a, float width);
    /// Draws nothing and answers 1: this back end has no text.
    static int Text(char const* text, CFPoint pos, CFPoint align, float width, float height, unsigned colour);
};
