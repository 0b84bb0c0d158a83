/*
 * Draws the figures of `CFigure` with the engine's primitives; calls through the `CFigure`
 * pointers land here once `Install` has run. Points, lines and rectangles go straight to the
 * engine. Circles, quads and polygons are first turned into a closed ring of corners in the shared
 * `gCorners`, which `Fill` or `Outline` then draws. A ring must therefore be drawn before the next
 * is built, and two threads must not draw such figures at once.
 */
#include "Library/View/EngineFigure.h"

#include <algorithm>
#include <array>
#include <span>

#include "Engine/Figures.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Saturate.h"
#include "Library/View/EngineGeometry.h"

namespace figures = engine::figures;

namespace {

using Byte = EngineFigure::Byte;
/// The corners of a figure with the first once more at the end; none for nothing to draw. Good until the next is made.
using Ring = std::span<engine::Point const>;

// One buffer serves all figures, since each is drawn before the next is built.
constinit std::array<engine::Point, std::max(EngineFigure::kMaxCircleSegments, EngineFigure::kMaxPolygonPoints) + 1>
    gCorners;

// Writes `count` + 1 entries, so `count` must stay below the size of `gCorners`; nothing is
// checked here, and the callers cap it. A triangle fills four entries, the last a copy of the
// first, which brings an outline back to its start.
template <class CornerAt>
Ring MakeRing(int count, CornerAt cornerAt) {
    if (count <= 0) return {};
    for (int i = 0; i < count; ++i) {
        // `cornerAt` returns by value, and the const reference keeps that temporary alive until
        // both coordinates are copied. Only x and y are taken.
        auto const& corner = cornerAt(i);
        gCorners[i] = {corner.x, corner.y};
    }
    gCorners[count] = gCorners[0];
    return Ring(gCorners).first(count + 1);
}

Ring CircleRing(CFPoint centre, float radius) {
    // The radius sets the number of corners: 30 gives 30 of them, 12 degrees apart, if the cap
    // allows. When the number comes out as 0 or less, `MakeRing` returns before the lambda divides
    // by it.
    int const segments = std::min(SaturateToInt(radius), EngineFigure::kMaxCircleSegments);
    return MakeRing(segments,
                    [&](int i) { return centre + CFPoint().SetDimensionAxisRadian(radius, 2 * i * kPi / segments); });
}

// Needs four corners, or null for nothing to draw. For (0,0), (1,0), (0,1), (1,1) the last two are
// swapped, since joining them as they come would cross the figure.
Ring QuadRing(tagVector3 const* quad) {
    // The corners come in the order of a triangle strip.
    constexpr int kAround[] = {0, 1, 3, 2};
    return MakeRing(quad ? 4 : 0, [&](int i) { return quad[kAround[i]]; });
}

template <class Vertex>
Ring PolygonRing(Vertex const* points, int count) {
    // Corners past the cap are dropped, and the ring then closes from the last one kept. Null
    // points or a count of 0 or less give an empty ring.
    return MakeRing(points ? std::min(count, EngineFigure::kMaxPolygonPoints) : 0, [&](int i) { return points[i]; });
}

Ring PolygonRing(CTVector<CFPoint> const* points) {
    return points ? PolygonRing(points->data(), points->TotalVector()) : Ring();
}

// Dividing by a float keeps the fraction: 255 becomes 1 and 128 about 0.5, where integer division
// would leave 0.
figures::Ink ToInk(Byte r, Byte g, Byte b, Byte a) { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }

void SetPen(figures::Ink ink, float width) {
    figures::setInk(ink);
    figures::setLineWidth(width);
}

// The width is set to 1 because the pen keeps its state between calls, and an earlier `Outline`
// may have left a wider one. An empty ring returns before the pen is touched.
void Fill(Ring ring, figures::Ink ink) {
    if (ring.empty()) return;
    SetPen(ink, 1);
    figures::fillConvex(ring, ink);
}

void Outline(Ring ring, figures::Ink ink, float width) {
    if (ring.empty()) return;
    SetPen(ink, width);
    figures::polyline(ring);
}

}  // namespace

// Each function must match the type of its pointer, or the assignment does not compile. Running
// this again just stores the same pointers.
void EngineFigure::Install() {
    CFigure::pPoint_Ptr = Point;
    CFigure::pLine_Ptr = Line;
    CFigure::pRect_Ptr = Rect;
    CFigure::pRectL_Ptr = RectL;
    CFigure::pCircle_Ptr = Circle;
    CFigure::pCircleL_Ptr = CircleL;
    CFigure::pVertex_Ptr = Vertex;
    CFigure::pVertexL_Ptr = VertexL;
    CFigure::pVertex2_Ptr = Vertex2;
    CFigure::pVertex2L_Ptr = Vertex2L;
    CFigure::pVertex3_Ptr = Vertex3;
    CFigure::pVertex3L_Ptr = Vertex3L;
    CFigure::pVertexF_Ptr = VertexF;
    CFigure::pVertexFL_Ptr = VertexFL;
    CFigure::pText_Ptr = Text;
}

void EngineFigure::Point(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size) {
    figures::setPointSize(size);
    figures::setInk(ToInk(r, g, b, a));
    figures::point(ToEnginePoint(pos));
}

void EngineFigure::Line(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width) {
    SetPen(ToInk(r, g, b, a), width);
    figures::line(ToEnginePoint(from), ToEnginePoint(to));
}

// The ink goes along as an argument, so no pen is set here, unlike in `RectL`.
void EngineFigure::Rect(CFRect area, Byte r, Byte g, Byte b, Byte a) {
    figures::fillRect(ToEnginePoint(area.TopLeft()), ToEnginePoint(area.BottomRight()), ToInk(r, g, b, a));
}

void EngineFigure::RectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width) {
    SetPen(ToInk(r, g, b, a), width);
    figures::outlineRect(ToEnginePoint(area.TopLeft()), ToEnginePoint(area.BottomRight()));
}

void EngineFigure::Circle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a) {
    Fill(CircleRing(centre, radius), ToInk(r, g, b, a));
}

void EngineFigure::CircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width) {
    Outline(CircleRing(centre, radius), ToInk(r, g, b, a), width);
}

void EngineFigure::Vertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a) { Fill(QuadRing(quad), ToInk(r, g, b, a)); }

void EngineFigure::VertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width) {
    Outline(QuadRing(quad), ToInk(r, g, b, a), width);
}

void EngineFigure::Vertex2(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a) {
    Fill(PolygonRing(points, count), ToInk(r, g, b, a));
}

void EngineFigure::Vertex2L(tagVector2* points, int count, Byte r, Byte g, Byte b, Byte a, float width) {
    Outline(PolygonRing(points, count), ToInk(r, g, b, a), width);
}

// The z of the points is ignored; they are drawn as if flat, just as in `Vertex2`.
void EngineFigure::Vertex3(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a) {
    Fill(PolygonRing(points, count), ToInk(r, g, b, a));
}

void EngineFigure::Vertex3L(tagVector3* points, int count, Byte r, Byte g, Byte b, Byte a, float width) {
    Outline(PolygonRing(points, count), ToInk(r, g, b, a), width);
}

// A null list and an empty one both end as an empty ring, so nothing is drawn.
void EngineFigure::VertexF(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a) {
    Fill(PolygonRing(points), ToInk(r, g, b, a));
}

void EngineFigure::VertexFL(CTVector<CFPoint>* points, Byte r, Byte g, Byte b, Byte a, float width) {
    Outline(PolygonRing(points), ToInk(r, g, b, a), width);
}

int EngineFigure::Text(char const*, CFPoint, CFPoint, float, float, unsigned) { return 1; }
