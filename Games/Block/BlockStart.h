#pragma once

#include "Games/Block/BlockPopupBase.h"

class CTSprite;
class CTVSpriteSP;

/// The popup that opens a pack: the bobbing mascot with "START" and the pack's name. It ends by itself, or at a touch.
class CBlockStart : public CBlockPopupBase {
public:
    CBlockStart();
    ~CBlockStart() override;

    void InitBlockStart();
    void FreeBlockStart() {}

    /// Builds the popup anew and shows it. The screen disables its buttons itself.
    void CreateBlockStart();
    /// One game step, while it shows.
    void Update(double dt);
    /// Hides it, and gives the screen its buttons back.
    void OnEnd(float elapsed);

    bool fingerDown(engine::Touch const& touch) override;
    void leave() override;

private:
    /// The banner moves with the mascot as its child, and so covers it. This second mascot stands in front.
    engine::Held<CTVSpriteSP> m_pFunnyTop;
    engine::Held<CTVSpriteSP> m_pFunny;
    engine::Held<CTSprite> m_pLight;
};
