#pragma once

#include "Games/Block/BlockPopupBase.h"

class CTSprite;
class CTVSpriteSP;

/// The popup at the end of a pack: home, the same pack again, or the next one. Only its buttons close it.
class CBlockRetry : public CBlockPopupBase {
public:
    CBlockRetry();
    ~CBlockRetry() override;

    void InitBlockRetry();
    void FreeBlockRetry() {}

    /// Builds the popup anew and shows it.
    void CreateBlockRetry();
    /// Showing it disables the screen's buttons.
    void SetEnableShow(bool show) override;
    /// One game step, while it shows.
    void Update(double dt);

    void ButtonHome(engine::Ref* sender);
    void ButtonRetry(engine::Ref* sender);
    /// Exchanges the packs' sheets too.
    void ButtonNext(engine::Ref* sender);

    void leave() override;

private:
    engine::Held<CTVSpriteSP> m_pFunny;
    engine::Held<CTSprite> m_pLight;
};
