#pragma once

#include <cstdint>
#include <span>

#include "Engine/Geometry.h"

namespace engine {
class Texture;
}

/// Points, lines, filled shapes and pieces of pictures. Legal only inside `Node::draw`: they are drawn at once, in that
/// node's space, with alpha blending. Widths and sizes are in pixels, whatever the node's scale.
namespace engine::figures {

/// Each part from 0 to 1, not premultiplied.
struct Ink {
    float r = 0, g = 0, b = 0, a = 0;
};

/// These three stay until they are changed. At first: white, 1 and 1.
void setInk(Ink ink);
void setPointSize(float size);
void setLineWidth(float width);
/// Back to the first values.
void reset();

void point(Point at);
void line(Point from, Point to);
/// Between two opposite corners, in any order.
void outlineRect(Point corner, Point opposite);
/// Open: repeat the first point to close it.
void polyline(std::span<Point const> points);

/// These two bring their own ink and leave the state alone.
void fillRect(Point corner, Point opposite, Ink ink);
void fillConvex(std::span<Point const> points, Ink ink);

struct Corner {
    Point at;
    Point texel;  ///< From (0, 0) at the texture's top-left corner to (1, 1).
};

/// A convex piece of a texture. Texels are held within it: one outside, and the renderer drops the whole batch. With a
/// corner that isn't finite it draws nothing.
void picture(Texture& texture, std::span<Corner const> corners, Color color, std::uint8_t opacity);

}  // namespace engine::figures
