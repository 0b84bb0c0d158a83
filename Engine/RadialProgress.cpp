/*
 * Draws a pie-shaped part of a sprite's picture as one triangle fan. Texture, frame, flips and
 * blend are read from the held sprite at each draw, while size, colour and opacity are this node's
 * own, copied once at construction. The percentage becomes an angle, and the angle decides which
 * corners the fan gets.
 */
#include "Engine/RadialProgress.h"

#include <cmath>
#include <numbers>

#include "Engine/Painter.h"

namespace engine {

RadialProgress::RadialProgress(Sprite* sprite) : m_sprite(sprite) {
    if (!sprite) return;
    setSize(sprite->size());
    setAnchor(sprite->anchor());
    setColor(sprite->color());
    setOpacity(sprite->opacity());
}

// NaN fails the comparison too and ends as 0.
void RadialProgress::setPercent(float percent) { m_percent = percent > 0 ? std::min(percent, 100.f) : 0; }

void RadialProgress::draw() {
    Texture* const texture = m_sprite ? m_sprite->texture() : nullptr;
    if (!texture || m_percent == 0) return;
    Rect const part = m_sprite->frame()->rect();
    Size const whole = texture->size();
    Point const half(part.size.width / 2, part.size.height / 2);
    if (part.size.isEmpty()) return;

    // Offsets count upwards and texture rows downwards, hence the minus for y. Reversing mirrors
    // both the place and the texture point, so the picture stays and only the sweep turns; a flip
    // mirrors the texture point alone.
    auto const cornerAt = [&](Point fromCenter) {
        if (m_reversed) fromCenter.x = -fromCenter.x;
        float const x = part.center().x + (m_sprite->isFlippedX() ? -fromCenter.x : fromCenter.x);
        float const y = part.center().y - (m_sprite->isFlippedY() ? -fromCenter.y : fromCenter.y);
        return painter::Corner{painter::space.apply(half + fromCenter),
                               {std::clamp(x / whole.width, 0.f, 1.f), std::clamp(y / whole.height, 0.f, 1.f)}};
    };

    // A fan from the centre: the top, the corners that the hand has passed, and where the hand meets the edge.
    constexpr float kPi = std::numbers::pi_v<float>;
    float const angle = m_percent / 100 * 2 * kPi;
    float const first = std::atan2(half.x, half.y);
    // Clockwise angles from the top. A square box has them at 45, 135, 225 and 315 degrees; at 50
    // percent the hand stands at 180, so two corners are passed and the fan has five. At 100
    // percent it fills all seven places.
    std::pair<float, Point> const boxCorners[] = {{first, {half.x, half.y}},
                                                  {kPi - first, {half.x, -half.y}},
                                                  {kPi + first, {-half.x, -half.y}},
                                                  {2 * kPi - first, {-half.x, half.y}}};
    painter::Corner corners[7] = {cornerAt({}), cornerAt({0, half.y})};
    std::size_t count = 2;
    for (auto const& [cornerAngle, corner] : boxCorners) {
        if (cornerAngle < angle) corners[count++] = cornerAt(corner);
    }
    Point const hand(std::sin(angle), std::cos(angle));
    // Stretches the hand to the edge it meets first: in a box of 100 by 100 at 25 percent, (1, 0)
    // becomes (50, 0).
    corners[count++] = cornerAt(hand * (1 / std::max(std::abs(hand.x) / half.x, std::abs(hand.y) / half.y)));
    painter::fan({corners, count}, texture, painter::premultiplied(color(), opacity()), m_sprite->blend());
}

}  // namespace engine
