#pragma once

#include "Games/Target/TargetScreen.h"
#include "Library/Base/Play/Touch.h"

/// The page of instructions. A swipe in any direction leads back to the lobby.
class CHelpSceneD : public CTargetScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CHelpSceneD>(); }

    void MakeInterface(bool portrait) override;
    void OnKeyBack() override { itemBack(); }
    void OnKeyMenu() override { itemBack(); }
    void itemBack();

    void fingersDown(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;

private:
    engine::Scene* MakeSuccessor() const override { return scene(); }
    /// False for any finger but the first.
    bool Follow(int phase, engine::Touch const& touch);

    CTouch m_cTouch;
};
