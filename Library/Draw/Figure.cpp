/*
 * Gives flat quads a z so that the forms for `tagVector3` can draw them; a null quad draws
 * nothing.
 */
#include "Library/Draw/Figure.h"

#include <algorithm>
#include <array>

namespace {

// Reads four corners without a null check, so callers test first.
std::array<tagVector3, 4> InSpace(tagVector2 const* quad) {
    std::array<tagVector3, 4> corners;
    std::transform(quad, quad + corners.size(), corners.begin(), [](tagVector2 p) { return tagVector3(p.x, p.y); });
    return corners;
}

}  // namespace

void Figure::Vertex(tagVector2 const* quad, Byte r, Byte g, Byte b, Byte a) {
    if (quad) Vertex(InSpace(quad).data(), r, g, b, a);
}

void Figure::VertexL(tagVector2 const* quad, Byte r, Byte g, Byte b, Byte a, float width) {
    if (quad) VertexL(InSpace(quad).data(), r, g, b, a, width);
}
