#pragma once

#include <array>

#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Engine/RadialProgress.h"
#include "Engine/Scene.h"
#include "Games/Poker/CardViews.h"
#include "Games/Poker/PokerBet.h"
#include "Games/Poker/PokerStart.h"
#include "Games/Poker/UserPosState.h"
#include "Library/View/Layer.h"
#include "Library/View/ObjectMgr.h"

/// The card table. It shows what the card process publishes, answers its messages, and hands the user's buttons on.
class CPokerScene : public CLayer {
public:
    static constexpr int kSeats = 9;

    static engine::Scene* scene() { return engine::makeScene<CPokerScene>(); }
    static CPokerScene* create() { return engine::makeLayer<CPokerScene>(); }

    void InitPokerScene() {}
    void FreePokerScene() {}

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    double Update(double frameTime) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    /// Shows the timer at the seat that must act, and what it owes.
    void SetTimer();
    /// Hides both.
    void ProgressTimer();
    /// Refreshes the seats and the pot.
    void UpdateUser();
    void ResetPlayerPos();

    /// Everybody leaves the table.
    void ButtonExit(engine::Ref* sender);
    void ButtonChat(engine::Ref* /*sender*/) {}
    void ButtonShop(engine::Ref* /*sender*/) {}
    /// Exchanges the marked cards.
    void ButtonChange(engine::Ref* sender);

    // Test commands: play, stop, and those of the card games.
    void testItemType1(engine::Ref* sender);
    void testItemType2(engine::Ref* sender);
    void testItemType3(engine::Ref* sender);
    void testItemType4(engine::Ref* sender);
    void testItemType5(engine::Ref* sender);
    void testItemType6(engine::Ref* sender);
    void testItemType7(engine::Ref* sender);
    void testItemType8(engine::Ref* sender);
    void testItemType9(engine::Ref* sender);
    void testItemType10(engine::Ref* sender);

    void SetChangeResize() {}
    /// The surface has another size: builds the interface anew, with the table as it was.
    void OnChangeResize(float elapsed);
    void orientationChanged(engine::Ref* sender);

private:
    CTObjectMgr<CTVSprite> m_cSprites;
    // By the group of object views that they show.
    CTVSpritesCard m_cCards0;
    CTVSpritesCard m_cCards1;
    CTVSpritesCard m_cCards2;
    CTVSpritesChip m_cChips3;
    CTVSpritesCard m_cCards4;
    CTVSpritesCard m_cCards6;
    CTVSpritesCard m_cCards7;
    CTVSpritesChip m_cChips5;
    std::array<engine::Held<CUserPosState>, kSeats> m_pSeats;
    engine::Held<CPokerStart> m_pStart;
    engine::Held<CPokerBet> m_pBet;
    engine::Held<engine::Menu> m_pChangeMenu;
    engine::Held<engine::RadialProgress> m_pTimer;
    engine::Held<engine::Label> m_pCallLabel;
    engine::Held<engine::Label> m_pPotLabel;
};
