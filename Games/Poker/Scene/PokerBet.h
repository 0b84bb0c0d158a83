#pragma once

#include <array>

#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Library/Motion/Touch/TouchMove.h"
#include "Library/View/Popup.h"
#include "Library/View/TSprite.h"

class CCardProcess;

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
    /// Whether the raise panel shows at the left edge, over the table's exit, since it would hide the user's cards.
    bool IsAtLeft() const;

    // Each bets, and hides the popup.
    void ButtonCall(engine::Ref* sender);
    void ButtonCheck(engine::Ref* sender);
    void ButtonFold(engine::Ref* sender);
    void ButtonRaise10(engine::Ref* sender);
    void ButtonRaise25(engine::Ref* sender);
    void ButtonRaise50(engine::Ref* sender);
    void ButtonRaise75(engine::Ref* sender);
    void ButtonRaiseAllin(engine::Ref* sender);

    // The slider. The finger that holds its knob bets that raise by letting it go, but not when the touch is cancelled.
    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override;
    void fingerUp(engine::Touch const& touch) override;
    void fingerCancelled(engine::Touch const& /*touch*/) override { touchesDropped(); }
    void touchesDropped() override;

private:
    static constexpr int kRaiseButtons = 5;

    void MakeRaisePanel();
    /// Panel and slider, that far from their usual places. The knob keeps its rate.
    void PlaceRaises(CFPoint shift);
    void PlaceKnob();
    void OpenRaise(int button, bool open);
    /// The raises of the small/big games, by shares of the room, and those of the others.
    void ShowRangeRaises(bool open);
    void ShowPotRaises(int open);
    void Bet(bool (CCardProcess::*bet)());

    engine::Held<engine::Menu> pBetMenu;
    engine::Held<engine::SpriteItem> pCall;
    engine::Held<engine::SpriteItem> pCheck;
    engine::Held<engine::SpriteItem> pFold;
    engine::Held<CTSprite> pMoneyBox;  ///< The panel that carries the raise buttons and the amounts.
    std::array<engine::Held<engine::SpriteItem>, kRaiseButtons> m_raises;
    std::array<engine::Held<engine::Label>, kRaiseButtons> m_amounts;
    engine::Held<engine::Label> pLabelSlider;
    CTouchMove cSlider;
    engine::Held<CTSprite> pKnob;
};
