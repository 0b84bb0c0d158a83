/*
 * Draws into a blank texture that is also the sprite's frame. The flag pairs the painter's target
 * calls: a repeated `begin` or `end` does nothing, and the destructor closes a target left open.
 */
#include "Engine/Canvas.h"

#include "Engine/Painter.h"

namespace engine {

Canvas* Canvas::create(int width, int height) {
    if (std::min(width, height) < 1 || std::max(width, height) > painter::kLongestSide) return nullptr;
    auto* const canvas = new Canvas(width, height);
    canvas->releaseLater();
    return canvas;
}

Canvas::Canvas(int width, int height) : m_target(Texture::blank(width, height)) {
    setFrame(makeHeld<Frame>(m_target, Rect({}, m_target->size())));
}

Canvas::~Canvas() { end(); }

void Canvas::begin() {
    if (!std::exchange(m_begun, true)) painter::beginTarget(*m_target);
}

void Canvas::end() {
    if (std::exchange(m_begun, false)) painter::endTarget();
}

// Opens and closes the target itself, without touching `m_begun`.
void Canvas::clear() {
    painter::beginTarget(*m_target);
    painter::clearTarget();
    painter::endTarget();
}

}  // namespace engine
