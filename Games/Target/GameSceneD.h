#pragma once

#include "Games/Target/SlidingMenu.h"
#include "Games/Target/TargetScreen.h"
#include "Library/Sprites/SpriteObject.h"

class CPopupPause;
class CPopupResult;
class CTargetProcess;

/// The play screen: the choice of mode and level, the countdown, the round, and its result. It steps the game's process
/// and shows what is up.
///
///     mode menu -> [level menu] -> countdown -> play -> game over -> result -> mode menu
///
/// The back key leads to the lobby from everywhere; a round that is left so is not recorded.
class CGameSceneD : public CTargetScreen {
public:
    static engine::Scene* scene() { return engine::makeScene<CGameSceneD>(); }

    bool setUp() override;
    void MakeInterface(bool portrait) override;
    void enter() override;
    void FreeInterface() override;

    /// Runs the step that is due, and shows what it changed.
    double Update(double frameTime) override;
    void OnKeyBack() override;
    void OnKeyMenu() override { OnKeyBack(); }

    void fingersDown(engine::Touches touches) override;
    void fingersUp(engine::Touches touches) override;
    void TouchDown(engine::Point local, engine::Point screen) override;
    void TouchUp(engine::Point local, engine::Point screen) override;
    /// Hides the hammer.
    void RemoveTouch();

    // The menus

    void itemTime();
    void itemSurvival();
    void itemCrazy();
    void itemNeverEnding();
    /// The mode menu has left: the level menu comes.
    void SelectLevel();
    void itemEasy();
    void itemNormal();
    void itemHard();
    /// Back from the levels to the modes.
    void itemMode();
    void OpenMenu();
    /// Also during a popup.
    void itemSound();

    // The round

    /// Prepares it and starts the countdown, whose pictures follow each other.
    void RemoveTimeSurvival();
    void RemoveDelay3();
    void RemoveDelay2();
    void RemoveDelay1();
    void RemoveStart();

    void itemPause();
    void GameResume();
    /// The same mode and level once more.
    void GameStart() { RemoveTimeSurvival(); }

    /// The process has ended and recorded the round. Saves, tells the leaderboard, and shows "game over".
    void SetRecord();
    /// That has faded: the result comes.
    void RemoveGameEnd();

    // For trying things out: the mode menu, and the hard level of three modes at once.
    void testItemStart();
    void TestLevel1();
    void TestLevel2();
    void TestLevel3();

private:
    static CTargetProcess& Process();
    static void PlayEffect(char const* name);
    /// A new scene would begin with the modes, and an interrupted round is over anyway.
    engine::Scene* MakeSuccessor() const override;

    void MakeHoles();
    void MakeMenus();

    void ChooseMode(int type, void (CGameSceneD::*next)());
    void ChooseLevel(int level);
    void EnableModes();
    void HideMenus();
    void Count(int picture);
    void TestMode(int type);

    void HideTargets();
    void ShowTargets();
    void ShowTime();
    /// What stands there in the countdown: no time, or no misses.
    void ShowStart();
    void ShowMisses();
    void ShowScore();
    void SwingHammer(engine::Point at);
    void ShowHit(int gained, int hole);
    void ShowFeedback(int result);

    CSprite* m_pBar;
    CSprites* m_pTime;  ///< In survival the misses.
    CSprites* m_pEndTime;
    CSprites* m_pScore;
    CTObjectLMgr<CSpriteObject>* m_pHoles;  ///< The targets by hole, and three strips of ground.
    CSprites* m_pFeedback;
    CSprite* m_pHammer;
    CSprite* m_pGameOver;
    CSprite* m_pCountdown;

    engine::ToggleItem* m_pSound;
    engine::Menu* m_pPauseMenu;
    CSlidingMenu m_cModes;
    CSlidingMenu m_cLevels;
    CPopupPause* m_pPausePopup;
    CPopupResult* m_pResultPopup;
};
