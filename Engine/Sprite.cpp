/*
 * Shows a frame's part of a texture as a rectangle of four corners. The picture setters end in
 * `setFrame`, which keeps the frame and takes over its size. Drawing cuts the frame's part to the
 * texture, mirrors it if asked, and passes it to the painter with the node's colour, opacity and
 * blend.
 */
#include "Engine/Sprite.h"

#include "Engine/Painter.h"
#include "Engine/Pictures.h"

namespace engine {

bool Sprite::setFrame(Frame* frame) {
    if (!frame) return false;
    m_frame = frame;
    setSize(frame->size());
    return true;
}

bool Sprite::setPicture(std::string_view path) {
    Texture const* const texture = pictures::loadTexture(path);
    return texture && setPicture(path, {{}, texture->size()});
}

bool Sprite::setPicture(std::string_view path, Rect part) {
    Texture* const texture = pictures::loadTexture(path);
    // The temporary reference lasts until `setFrame` has taken its own.
    return texture && setFrame(makeHeld<Frame>(texture, part, std::string(path)));
}

void Sprite::draw() {
    if (Texture* const picture = texture()) drawPicture(*picture, m_frame->rect(), {});
}

void Sprite::drawPicture(Texture& texture, Rect part, Point corner) {
    // The renderer refuses a whole batch for one corner outside its texture.
    Size const whole = texture.size();
    // Places are computed from the cut edges too, so what remains is neither shifted nor
    // stretched.
    float const left = std::max(part.origin.x, 0.f), right = std::min(part.maxX(), whole.width);
    float const top = std::max(part.origin.y, 0.f), bottom = std::min(part.maxY(), whole.height);
    if (!(left < right && top < bottom)) return;

    auto const cornerAt = [&](float x, float y) {
        // Texture rows count downwards, the node's y upwards: for a part from row 10 to 30, row 10
        // lands 20 above `corner`.
        Point at(corner.x + (x - part.origin.x), corner.y + (part.maxY() - y));
        // Mirrored within the whole content box, not within the part: in a width of 100, x = 10
        // goes to 90.
        if (m_flippedX) at.x = size().width - at.x;
        if (m_flippedY) at.y = size().height - at.y;
        return painter::Corner{painter::space.apply(at), {x / whole.width, y / whole.height}};
    };
    // SDL's software renderer knows a rectangle by this order only, and may cut pieces off other triangles.
    painter::Corner const corners[] = {cornerAt(left, top), cornerAt(left, bottom), cornerAt(right, bottom),
                                       cornerAt(right, top)};
    painter::fan(corners, &texture, painter::premultiplied(color(), opacity()), m_blend);
}

Sprite* makeSprite(std::string_view path) {
    Sprite* const sprite = make<Sprite>();
    // After a failure the deferred release still disposes of the sprite.
    return sprite->setPicture(path) ? sprite : nullptr;
}

}  // namespace engine
