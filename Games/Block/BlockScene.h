#pragma once

#include <array>
#include <string>

#include "Games/Block/BlockScreen.h"
#include "Games/Block/BoardViews.h"
#include "Games/Block/Fountain.h"

class CBlockRetry;
class CBlockStart;
class CBlockStep;

namespace engine {
class Menu;
}

/// The play screen. It plays the pack, and in the way, that the hub's `CBlockProcess` is set to.
///
/// The rules are all in the process. The screen hands it time and touches, shows what it publishes, answers its
/// messages with sounds, and leads from popup to popup:
///
///     start -> [a step is played -> its result -> ShowToggle] ... -> retry -> RetryScene, ResetScene or home
///
/// It holds the sheets of the process's current pack: while it is on stage only the retry popup may change the pack.
/// BlockSceneDebug.cpp has the operations that no control leads to.
class CBlockScene : public CBlockScreen {
public:
    CBlockScene();
    ~CBlockScene() override;

    static engine::Scene* scene();
    static CBlockScene* create();
    /// Fades to the choice of packs, and stops the music.
    static void GoToSelect();

    /// Builds the screen and starts the play.
    bool setUp() override;
    void enter() override;
    void leave() override;
    void OnKeyBack() override;
    void draw() override;

    void MakeInterface(bool portrait) override;
    void FreeInterface() override;
    /// Builds the screen anew for the present fit. The play goes on. Made to be started as a timer.
    void OnChangeResize(float elapsed);

    using CBlockScreen::Update;
    void Update(float step) override;

    // These do nothing from a popup's opening until its `EnableButton` has come. A touch that the game doesn't take
    // throws stars.

    using CBlockScreen::TouchDown;
    using CBlockScreen::TouchMove;
    using CBlockScreen::TouchUp;
    void TouchDown(int id, engine::Point layerPoint, engine::Point windowPoint) override;
    void TouchMove(int id, engine::Point layerPoint, engine::Point windowPoint) override;
    void TouchUp(int id, engine::Point layerPoint, engine::Point windowPoint) override;
    // Touches that come one at a time (`SetTouchOnly`) keep their ids and go the same way.
    bool fingerDown(engine::Touch const& touch) override;
    void fingerMoved(engine::Touch const& touch) override { fingersMoved({&touch, 1}); }
    void fingerUp(engine::Touch const& touch) override { fingersUp({&touch, 1}); }
    /// Comes before a release is passed on.
    void RemoveTouch() {}
    void ButtonHome(engine::Ref* sender);

    /// Hears the hub and the process. Answers the code.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// Says the name of a kind, in the packs that talk.
    void PlayEffectBlock(int kind);

    // What the popups queue

    /// The home button and the board take touches again.
    void EnableButton() override;
    void DisableButton() override;
    /// After a step's result: on to the next step, or at the end of the pack to the retry popup.
    void ShowToggle();
    /// The pack begins anew.
    void RetryScene();
    /// Another pack begins, whose sheets are loaded.
    void ResetScene();

    // For a developer's menu: the hub's test commands, and a report on the window

    void testItemType1(engine::Ref* sender);
    void testItemType2(engine::Ref* sender);
    void testItemType3(engine::Ref* sender);
    void testItemType4(engine::Ref* sender);
    void testItemType5(engine::Ref*) { RunTestCommand(0); }
    void testItemType6(engine::Ref*) { RunTestCommand(1); }
    void testItemType7(engine::Ref*) { RunTestCommand(2); }
    void testItemType8(engine::Ref*) { RunTestCommand(3); }
    void testItemType9(engine::Ref*) { RunTestCommand(4); }
    void testItemType10(engine::Ref*) { RunTestCommand(5); }
    /// Comes when a test command has changed the fit.
    void SetChangeResize() {}
    void orientationChanged(engine::Ref* sender);

private:
    void Rebuild() override { OnChangeResize(0); }
    void AddScenery();
    void ShowPack();
    /// Board and home button rest together.
    bool IsBoardEnabled() const;
    void ThrowStars(CFPoint designPoint);
    void OnGameMessage(unsigned code, int kind);
    void RunTestCommand(int command);

    CBoardViews m_cBoard;
    std::array<CFountain, 3> m_cStars;
    engine::Held<engine::Menu> m_pHomeMenu;
    engine::Held<CBlockStart> m_pBlockStart;
    engine::Held<CBlockStep> m_pBlockStep;
    engine::Held<CBlockRetry> m_pBlockRetry;
    bool m_bToggleOwed = false;  ///< From the opening of a step's result until its `ShowToggle` has come.
    bool m_bLog = false;         ///< The next drawing writes a line to the log.
};
