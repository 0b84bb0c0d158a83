#pragma once

#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Games/Poker/Scene/UserPos.h"
#include "Library/Base/Time/VString.h"
#include "Library/View/TSprite.h"

/// A seat at the table: a sit button, or the player with name, money and last bet.
class CUserPosState : public engine::Layer {
public:
    CUserPosState() { InitUserPosState(); }

    void InitUserPosState() { m_nSeat = 0; }
    void FreeUserPosState() {}

    /// Fills the places and the names of the pictures, for all seats.
    static void CreatePosInfo();
    void CreatePosState(int seat);
    /// Moves it to the place of a seat. It hides when the game has fewer.
    void ResetPlayerPos(int seat);
    /// Shows who sits there now.
    void UpdateUser();
    void ClearUser();
    /// The user sits down here.
    void ButtonSeat(engine::Ref* sender);
    void ClearUserPosState();

    void leave() override;

    static CUserPos gcUserPos;
    static CVString gcVSString_Avata;  ///< By seat, not by place.
    static CVString gcVSString_Bet;    ///< Check, call, fold, raise, all-in.

private:
    void PlaceAt(tagUserPos const& place);
    /// The player, or the sit button.
    void ShowPlayer(bool player);

    int m_nSeat;
    engine::Held<CTSprite> m_pBack;
    engine::Held<CTSprite> m_pAvatar;
    engine::Held<CTSprite> m_pBet;
    engine::Held<engine::Label> m_pName;
    engine::Held<engine::Label> m_pMoney;
    engine::Held<engine::Label> m_pHandMoney;
    engine::Held<engine::MenuItem> m_pSit;
    engine::Held<engine::Menu> m_pSitMenu;
};
