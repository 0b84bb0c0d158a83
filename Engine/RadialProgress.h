#pragma once

#include "Engine/Sprite.h"

namespace engine {

/// Shows a sector of a sprite's picture, swept about its centre from the top, clockwise.
class RadialProgress : public Node {
public:
    /// Keeps the sprite, which may be null, without adopting it; takes over its size, anchor, colour and opacity.
    explicit RadialProgress(Sprite* sprite);

    Sprite* sprite() const { return m_sprite; }
    /// 0 shows nothing, 100 all; kept within these.
    float percent() const { return m_percent; }
    void setPercent(float percent);
    /// Reversed, it sweeps anticlockwise.
    void setReversed(bool reversed) { m_reversed = reversed; }

    void draw() override;

private:
    Held<Sprite> m_sprite;
    float m_percent = 0;
    bool m_reversed = false;
};

}  // namespace engine
