#pragma once

#include "Engine/Layer.h"
#include "Library/Sprites/Sprites.h"

/// A target on the screen: its picture, the points that rise from it, and the star over it.
class CSpriteObject : public engine::Layer {
public:
    using Point = engine::Point;

    CSpriteObject();
    ~CSpriteObject() override;

    void InitSpriteObject() {}
    void FreeSpriteObject() { engine::drop(m_pSprite, m_pEffects, m_pNumbers); }

    /// With points and star. Like the next, in place of what there was.
    void CreateObject(Point pos, float k, float a);
    /// A picture alone.
    void CreateObject(std::string const& image, Point pos, float k, float a);

    /// Shows the picture for a kind, 0 to 5, and its state: not hit, `hit`, or hit and still `pressed`. At scale 1.
    void SetObject(Point pos, int kind, int points, bool hit, bool pressed);
    /// The picture alone: points and stars fly on.
    void SetVisible(bool visible);
    /// Sends the points up from the target.
    void AddNumber(int amount);
    void AddEffect();

private:
    engine::Held<CSprite> m_pSprite;
    engine::Held<CSprites> m_pNumbers;
    engine::Held<CSprites> m_pEffects;
};
