/*
 * Shows a target and launches points and stars from wherever its picture is at that moment.
 * `CreateObject` has to come first, since the other methods do nothing without the picture. The
 * form that takes only an image leaves out the two effect groups, so `AddNumber` and `AddEffect`
 * then have no effect.
 */
#include "Library/Sprites/SpriteObject.h"

namespace {

// The points fly in these fonts of the number group. Neither has a picture for 0 points won: cell i of the first shows
// +(i + 1), of the second -i.
enum { kPlusFont = 0, kMinusFont = 1 };

constexpr float kRiseSeconds = 0.5f;

/// From the target's middle to the corner of the star.
constexpr engine::Point kStarFrom(-83, -62);
// Design y grows downwards, so the star climbs 20 units.
constexpr engine::Point kStarTo(-83, -82);

}  // namespace

CSpriteObject::CSpriteObject() = default;

CSpriteObject::~CSpriteObject() { FreeSpriteObject(); }

void CSpriteObject::CreateObject(std::string const& image, Point pos, float k, float a) {
    FreeSpriteObject();
    m_pSprite = engine::makeHeld<CSprite>();
    add(m_pSprite, 0);
    m_pSprite->CreateSprite(image, pos, k, a, engine::kOpaque, 0);
}

void CSpriteObject::CreateObject(Point pos, float k, float a) {
    CreateObject("game_dd01.png", pos, k, a);
    m_pEffects = engine::makeHeld<CSprites>();
    add(m_pEffects, 0);
    m_pNumbers = engine::makeHeld<CSprites>();
    add(m_pNumbers, 0);
    m_pNumbers->CreateSprites(kPlusFont, "plusnum.png", 1, 10);
    m_pNumbers->CreateSprites(kMinusFont, "minusnum.png", 1, 10);
}

void CSpriteObject::SetObject(Point pos, int kind, int /*points*/, bool hit, bool pressed) {
    if (!m_pSprite) return;
    static constexpr char const* kFamilies[] = {"rb", "dd", "dx", "da", "db", "dk"};
    bool const known = kind >= 0 && kind < static_cast<int>(std::size(kFamilies));
    std::string image = "game_";
    // A kind out of range gets the pictures of kind 0. Kind 2, hit and no longer pressed, gives
    // "game_dx02.png"; `pressed` counts only together with `hit`.
    image += kFamilies[known ? kind : 0];
    image += !hit ? "01.png" : !pressed ? "02.png" : "03.png";
    m_pSprite->CreateSprite(image, pos, 1, 0, engine::kOpaque, 0);
}

void CSpriteObject::SetVisible(bool visible) {
    if (m_pSprite) m_pSprite->setVisible(visible);
}

void CSpriteObject::AddNumber(int amount) {
    if (!m_pSprite || !m_pNumbers) return;
    engine::Rect const target = m_pSprite->GetOriginSpriteArea();
    int const font = amount > 0 ? kPlusFont : kMinusFont;
    // Half a cell is taken off to centre the number. A target with its top at 300 and a height of
    // 90 sends it from y = 330 up to 240.
    Point const from(target.center().x - m_pNumbers->GetCellWidth(font) / 2, target.origin.y + target.size.height / 3);
    m_pNumbers->AddSpritesFront(font, amount > 0 ? amount - 1 : -amount, from, from - Point(0, target.size.height),
                                kRiseSeconds, FADETYPE_NONE, 0);
}

void CSpriteObject::AddEffect() {
    if (!m_pSprite || !m_pEffects) return;
    Point const middle = m_pSprite->GetOriginSpriteArea().center();
    m_pEffects->AddSprites("game_star01.png", middle + kStarFrom, middle + kStarTo, 0.8f, 1.2f, 0, 0, 100,
                           engine::kOpaque, 0.5f, 0.05f);
}
