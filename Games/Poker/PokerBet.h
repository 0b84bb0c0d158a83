#pragma once

#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Library/Motion/Touch/TouchMove.h"
#include "Library/View/Popup.h"
#include "Library/View/TSprite.h"

/// The popup in which the user bets: fold, check, call, five raises and a slider for any other.
class CPokerBet : public CPopup {
public:
    CPokerBet() { InitPokerBet(); }

    void InitPokerBet() { m_bTargetedTouch = true; }
    void FreePokerBet() {}

    /// Builds the popup and shows it.
    void CreatePokerBet();
    /// Enables what is open to the seat that must act, names the amounts, and shows the popup.
    void SetBet();

    // Each bets, and hides the popup.
    void ButtonCall(engine::Ref* sender);
    void ButtonCheck(engine::Ref* sender);
    void ButtonFold(engine::Ref* sender);
    void ButtonRaise10(engine::Ref* sender);
    void ButtonRaise25(engine::Ref* sender);
    void ButtonRaise50(engine::Ref* sender);
    void ButtonRaise75(engine::Ref* sender);
    void ButtonRaiseAllin(engine::Ref* sender);

    // The slider. Letting its knob go bets that raise.
    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void leave() override;

private:
    engine::Held<CTSprite> pMoneyBox;  ///< The panel that carries the raise buttons and the amounts.
    engine::Held<engine::SpriteItem> pCall;
    engine::Held<engine::SpriteItem> pCheck;
    engine::Held<engine::SpriteItem> pFold;
    engine::Held<engine::Label> pLabel10;
    engine::Held<engine::Label> pLabel25;
    engine::Held<engine::Label> pLabel50;
    engine::Held<engine::Label> pLabel75;
    engine::Held<engine::Label> pLabelAllin;
    engine::Held<engine::Label> pLabelSlider;
    engine::Held<engine::SpriteItem> pRaise10;
    engine::Held<engine::SpriteItem> pRaise25;
    engine::Held<engine::SpriteItem> pRaise50;
    engine::Held<engine::SpriteItem> pRaise75;
    engine::Held<engine::SpriteItem> pRaiseAllin;
    engine::Held<engine::Menu> pBetMenu;
    CTouchMove cSlider;
    engine::Held<CTSprite> pKnob;
};
