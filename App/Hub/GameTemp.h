#pragma once

#include <array>

#include "Engine/Label.h"
#include "Engine/Scene.h"
#include "Library/View/Layer.h"
#include "Library/View/ObjectMgr.h"
#include "Library/View/VSprite.h"

/// An earlier form of the default test scene, which nothing shows. It steps the hub's current game and has buttons and
/// lines of state, but draws nothing of the game.
class CGameTemp : public CLayer {
public:
    static engine::Scene* scene() { return engine::makeScene<CGameTemp>(); }
    static CGameTemp* create() { return engine::makeLayer<CGameTemp>(); }

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    void OnKeyBack() override;
    void OnKeyMenu() override;

    /// After a test command has turned the layout. The buttons stay as they are.
    void SetChangeResize() {}
    /// Builds the interface anew.
    void OnChangeResize(float seconds);
    void orientationChanged(engine::Ref* object);

private:
    CTObjectMgr<CTVSprite> m_cSprites;
    std::array<engine::Held<engine::Label>, 3> m_pLabels;
};
