#pragma once

#include "Engine/Menu.h"
#include "Games/Block/BlockCards.h"
#include "Games/Block/BlockPopup.h"
#include "Games/Block/BlockResources.h"
#include "Games/Block/BlockScreen.h"
#include "Library/Motion/Areas/FixedArea.h"

/// The choice of packs: a carousel of cards, whose middle one is the chosen pack. A tap on that card starts the block
/// game with it, and two buttons start the scroll game and the line game. A first visit brings the welcome and its play
/// points, a later one may bring the request for a review.
class CBlockSelect : public CBlockScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CBlockSelect>(); }
    static CBlockSelect* create() { return engine::makeLayer<CBlockSelect>(); }

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    void update(float seconds) override;
    using CBlockScreen::Update;
    void Update(float step) override;

    // Touches go to the carousel, whichever finger they come from.
    void TouchDown(engine::Point layerPoint, engine::Point windowPoint) override;
    void TouchMove(engine::Point layerPoint, engine::Point windowPoint) override;
    void TouchUp(engine::Point layerPoint, engine::Point windowPoint) override;
    void TouchDown(int /*id*/, engine::Point layer, engine::Point window) override { TouchDown(layer, window); }
    void TouchMove(int /*id*/, engine::Point layer, engine::Point window) override { TouchMove(layer, window); }
    void TouchUp(int /*id*/, engine::Point layer, engine::Point window) override { TouchUp(layer, window); }

    /// The left arrow: the cards move to the left, which brings the NEXT pack.
    void ButtonPrev(engine::Ref* sender);
    /// The right arrow: the cards move to the right, which brings the pack before.
    void ButtonNext(engine::Ref* sender);
    /// The scroll game.
    void ButtonGame1(engine::Ref* sender);
    /// The line game.
    void ButtonGame2(engine::Ref* sender);
    void EnableButton() override;

    /// Starts the game a moment later. Whatever the pack, counted from 1, nothing is charged.
    void PlayPointGame(int pack);
    /// Hands over to the play screen, and starts its music.
    void OnEnd(float seconds);

    /// Hears the carousel.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

private:
    void Rebuild() override;
    /// With that pack, counted from 1, in the middle.
    void Build(int pack);
    void MakeCarousel(int pack);
    void NameCardPictures();
    void ShowCards();
    void Greet();
    /// False when the touch is ignored, since the middle card has been tapped and its game is starting.
    bool TouchCarousel(int (CFixedArea::*phase)(CFPoint, double, double), engine::Point windowPoint);
    void StartGame(int blockType, blockres::Sound sound);

    CFixedArea m_cFixedArea;
    CTNodesSelect m_cNodesSelect;
    engine::Held<CTSprite> m_pPointsMark;
    engine::Held<CTSprite> m_pPackEffect;  ///< The glow behind the middle card.
    engine::Held<engine::Menu> m_pGameMenu;
    engine::Held<CTSprite> m_pDownLogo;
    engine::Held<CBlockPopup> m_pBlockPopup;
    int m_nGreeting = BLOCKPOPUP_WELCOME;  ///< The form of the popup, while it shows.
    bool m_bUpdate = true;                 ///< Game steps run.
};
