#pragma once

#include <array>

#include "Engine/Label.h"
#include "Engine/Menu.h"
#include "Engine/RadialProgress.h"
#include "Engine/Scene.h"
#include "Games/Poker/Scene/CardViews.h"
#include "Games/Poker/Scene/PokerBet.h"
#include "Games/Poker/Scene/PokerStart.h"
#include "Games/Poker/Scene/UserPosState.h"
#include "Library/View/Layer.h"

/// The card table. It shows what the card process publishes, answers its messages, and hands the user's buttons on.
///
/// At first all seats show their sit buttons, though players sit there already: the table waits until the user has
/// chosen a seat. So the seats follow the table only from the first message on.
class CPokerScene : public CLayer {
public:
    static constexpr int kSeats = 9;

    static engine::Scene* scene() { return engine::makeScene<CPokerScene>(); }
    static CPokerScene* create() { return engine::makeLayer<CPokerScene>(); }

    CPokerScene() { InitPokerScene(); }

    void InitPokerScene();
    void FreePokerScene() {}

    bool setUp() override;
    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    double Update(double frameTime) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// Picks no card, unlike a finger that is lifted.
    void fingersCancelled(engine::Touches touches) override;

    /// Shows the timer at the seat that must act, and what it owes.
    void SetTimer();
    /// Hides both.
    void ProgressTimer();
    /// Refreshes the seats and the pot.
    void UpdateUser();
    void ResetPlayerPos();

    /// Everybody leaves the table, until the user takes a seat again.
    void ButtonExit(engine::Ref* sender);
    /// It has the picture of the change button, so while that one shows it does the same.
    void ButtonChat(engine::Ref* sender);
    void ButtonShop(engine::Ref* /*sender*/) {}
    /// Exchanges the marked cards.
    void ButtonChange(engine::Ref* sender);

    // Test commands: play, stop, and those of the card games.
    void testItemType1(engine::Ref*);
    void testItemType2(engine::Ref*);
    void testItemType3(engine::Ref*) { RunTestCommand(0); }
    void testItemType4(engine::Ref*) { RunTestCommand(1); }
    void testItemType5(engine::Ref*) { RunTestCommand(2); }
    void testItemType6(engine::Ref*) { RunTestCommand(3); }
    void testItemType7(engine::Ref*) { RunTestCommand(4); }
    void testItemType8(engine::Ref*) { RunTestCommand(5); }
    void testItemType9(engine::Ref*) { RunTestCommand(6); }
    void testItemType10(engine::Ref*) { RunTestCommand(7); }

    void SetChangeResize() {}
    /// The surface has another size: builds the interface anew, with the table as it was.
    void OnChangeResize(float elapsed);
    void orientationChanged(engine::Ref* object);

private:
    static constexpr int kGroups = 8;

    void MakeButtons();
    void MakeSeats();
    void MakeLabels();
    void NamePictures();
    void ShowViews();
    void ShowChangeButton(bool show);
    void RunTestCommand(int command);

    // What the process publishes, by its groups.
    std::array<CTVSpritesCard, 6> m_cards;
    std::array<CTVSpritesChip, 2> m_chips;
    std::array<CTVSprites*, kGroups> m_groups;

    std::array<engine::Held<CUserPosState>, kSeats> m_pSeats;
    engine::Held<CPokerStart> m_pStart;
    engine::Held<CPokerBet> m_pBet;
    engine::Held<engine::Menu> m_pChangeMenu;
    engine::Held<engine::RadialProgress> m_pTimer;
    engine::Held<engine::Label> m_pCallLabel;
    engine::Held<engine::Label> m_pPotLabel;
    bool m_bSeated = false;  ///< The seats follow the table.
};
