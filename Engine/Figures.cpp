/*
 * Turns points, lines, rectangles, convex shapes and pieces of textures into fans for the painter.
 * Positions go through painter::space first and widths are added afterwards, which keeps widths
 * free of the node's scale. Points and lines share one pen, which keeps its settings from call to
 * call until reset(); fills and pictures take their colour as an argument.
 */
#include "Engine/Figures.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Engine/Lasting.h"
#include "Engine/Painter.h"

namespace engine::figures {
namespace {

// reset() assigns a fresh Pen, so these defaults are also the values it goes back to.
struct Pen {
    Ink ink{1, 1, 1, 1};
    float pointSize = 1;
    float lineWidth = 1;
};

Pen pen;

painter::Tint tintOf(Ink ink) {
    auto const byte = [](float part) {
        // Negative parts and NaN fail the comparison and give 0; parts above 1 are cut to 1. A
        // part of 0.5 gives 127.5, which rounds to 128.
        return static_cast<std::uint8_t>(part > 0 ? std::lround(std::min(part, 1.f) * 255) : 0);
    };
    return painter::premultiplied({byte(ink.r), byte(ink.g), byte(ink.b)}, byte(ink.a));
}

/// A stroke between two window points, reaching `side` to either side.
void stroke(Point from, Point to, Point side) {
    // The corners run around the shape; in another order its outline could cross itself.
    painter::Corner const corners[] = {{from - side}, {to - side}, {to + side}, {from + side}};
    painter::fan(corners, nullptr, tintOf(pen.ink), kBlendNormal);
}

// Widths below the painter's thinnest stroke, 0 included, are raised to it.
float halfOf(float width) { return std::max(width, painter::thinnestStroke()) / 2; }

}  // namespace

void setInk(Ink ink) { pen.ink = ink; }
void setPointSize(float size) { pen.pointSize = size; }
void setLineWidth(float width) { pen.lineWidth = width; }
void reset() { pen = {}; }

void point(Point at) {
    Point const center = painter::space.apply(at);
    float const half = halfOf(pen.pointSize);
    // A square: with a half of 2 around (10, 10), the stroke runs from x 8 to 12 and reaches 2 up
    // and down.
    stroke(center - Point(half, 0), center + Point(half, 0), {0, half});
}

void line(Point from, Point to) {
    from = painter::space.apply(from);
    to = painter::space.apply(to);
    Point const along = to - from;
    float const length = std::hypot(along.x, along.y);
    // The side is the direction turned by a right angle and cut to half the width. Along (30, 40)
    // the length is 50, so a half of 5 gives (-4, 3). A line of no length is skipped, which also
    // avoids dividing by zero.
    if (length > 0) stroke(from, to, Point(-along.y, along.x) * (halfOf(pen.lineWidth) / length));
}

void polyline(std::span<Point const> points) {
    // Starting at 1 makes an empty list or a single point draw nothing.
    for (std::size_t i = 1; i < points.size(); ++i) line(points[i - 1], points[i]);
}

void outlineRect(Point corner, Point opposite) {
    Point const points[] = {corner, {opposite.x, corner.y}, opposite, {corner.x, opposite.y}, corner};
    polyline(points);
}

void fillRect(Point corner, Point opposite, Ink ink) {
    Point const points[] = {corner, {opposite.x, corner.y}, opposite, {corner.x, opposite.y}};
    fillConvex(points, ink);
}

void fillConvex(std::span<Point const> points, Ink ink) {
    auto& corners = lasting<std::vector<painter::Corner>>();  // Kept, so that drawing allocates nothing.
    corners.clear();
    for (Point const point : points) corners.push_back({painter::space.apply(point)});
    painter::fan(corners, nullptr, tintOf(ink), kBlendNormal);
}

void picture(Texture& texture, std::span<Corner const> corners, Color color, std::uint8_t opacity) {
    auto& placed = lasting<std::vector<painter::Corner>>();
    placed.clear();
    for (auto const& [at, texel] : corners) {
        // The check below reads the texel as it was given, since clamping would turn an infinite
        // one into 0 or 1.
        placed.push_back({painter::space.apply(at), {std::clamp(texel.x, 0.f, 1.f), std::clamp(texel.y, 0.f, 1.f)}});
        // A sum is finite only if all its parts are.
        if (!std::isfinite(placed.back().at.x + placed.back().at.y + texel.x + texel.y)) return;
    }
    painter::fan(placed, &texture, painter::premultiplied(color, opacity), kBlendNormal);
}

}  // namespace engine::figures
