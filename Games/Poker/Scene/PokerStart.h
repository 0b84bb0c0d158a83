#pragma once

#include "Engine/Menu.h"
#include "Library/View/Popup.h"
#include "Library/View/VSpriteSP.h"

/// The popup before a hand: a start button, which after a while presses itself, and then a countdown.
class CPokerStart : public CPopup {
public:
    CPokerStart() { InitPokerStart(); }

    void InitPokerStart() { m_bTargetedTouch = true; }
    void FreePokerStart() {}

    /// Builds the popup anew and shows it.
    void CreatePokerStart();
    /// One game step, while it shows.
    void Update(double dt);
    /// Nobody has pressed the button.
    void OnEnd(float elapsed);
    void ButtonStart(engine::Ref* sender);

private:
    engine::Held<CTVSpriteSP> pCountdown;
    engine::Held<engine::Menu> pStartMenu;
};
