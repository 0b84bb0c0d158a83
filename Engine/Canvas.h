#pragma once

#include "Engine/Sprite.h"

namespace engine {

/// A picture to draw into, placed by its centre. What is drawn stays until it is cleared (or the device is lost):
///
///     canvas->begin();
///     brush->render();  // a node without a parent, at its position from the canvas's bottom-left corner
///     canvas->end();
class Canvas : public Sprite {
public:
    /// A transparent canvas, released at the end of the frame; null for a size that no texture can have.
    static Canvas* create(int width, int height);
    ~Canvas() override;

    void begin();
    void end();
    /// To (0, 0, 0, 0).
    void clear();

private:
    Canvas(int width, int height);

    Held<Texture> m_target;
    bool m_begun = false;
};

}  // namespace engine
