#pragma once

#include <string_view>

#include "Engine/Blend.h"
#include "Engine/Frame.h"
#include "Engine/Node.h"

namespace engine {

/// A node that shows a frame, multiplied by its colour and opacity. An empty one draws nothing and has no size.
class Sprite : public Node {
public:
    Sprite() = default;
    explicit Sprite(Frame* frame) { setFrame(frame); }

    /// These change the picture and the content size, and nothing else. False, and no change, without such a picture.
    bool setFrame(Frame* frame);
    bool setPicture(std::string_view path);
    /// `part` is in pixels from the picture's top-left corner.
    bool setPicture(std::string_view path, Rect part);

    /// Null for an empty sprite.
    Frame* frame() const { return m_frame; }
    Texture* texture() const { return m_frame ? m_frame->texture() : nullptr; }

    /// Flips mirror the picture inside the content box; children stay.
    bool isFlippedX() const { return m_flippedX; }
    bool isFlippedY() const { return m_flippedY; }
    void setFlippedX(bool flipped) { m_flippedX = flipped; }
    void setFlippedY(bool flipped) { m_flippedY = flipped; }

    Blend blend() const { return m_blend; }
    void setBlend(Blend blend) { m_blend = blend; }

    void draw() override;

protected:
    /// Draws `part` of a texture in the sprite's looks, with its bottom-left corner at `corner` before any flip.
    void drawPicture(Texture& texture, Rect part, Point corner);

private:
    Held<Frame> m_frame;
    Blend m_blend;
    bool m_flippedX = false;
    bool m_flippedY = false;
};

/// A new sprite of a picture file, released at the end of the frame; null when the file can't be read.
Sprite* makeSprite(std::string_view path);

}  // namespace engine
