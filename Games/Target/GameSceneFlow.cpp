// The play screen's way through menus, countdown, pause and end.

#include "App/Hub/Selection.h"
#include "Engine/Actions.h"
#include "Games/Target/GameSceneD.h"
#include "Games/Target/PopupPause.h"
#include "Games/Target/PopupResult.h"
#include "Games/Target/TargetProcess.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

namespace {

using engine::Point;

// The steps of the countdown in their order. Count takes an index into this table, and each step's
// function starts the following one, until RemoveStart begins the play.
constexpr struct {
    tagTargetPicture picture;
    char const* sound;
    void (CGameSceneD::*next)();
} kCountdown[] = {
    {{"count3.png", {211, 139}}, "cntdown.mp3", &CGameSceneD::RemoveDelay3},
    {{"count2.png", {211, 139}}, "cntdown.mp3", &CGameSceneD::RemoveDelay2},
    {{"count1.png", {211, 139}}, "cntdown.mp3", &CGameSceneD::RemoveDelay1},
    {{"start.png", {100, 139}}, "start.mp3", &CGameSceneD::RemoveStart},
};

}  // namespace

// The modes

void CGameSceneD::itemTime() { ChooseMode(TARGETTYPE_TIME, &CGameSceneD::SelectLevel); }
void CGameSceneD::itemSurvival() { ChooseMode(TARGETTYPE_SURVIVAL, &CGameSceneD::SelectLevel); }

// This mode skips the level menu, so the level is set here. RemoveTimeSurvival reads it once the
// menu has slid out.
void CGameSceneD::itemCrazy() {
    Process().SetTargetLevel(TARGETLEVEL_HARD);
    ChooseMode(TARGETTYPE_CRAZY, &CGameSceneD::RemoveTimeSurvival);
}

// Fixed to the hard level in the same way, as no level menu follows.
void CGameSceneD::itemNeverEnding() {
    Process().SetTargetLevel(TARGETLEVEL_HARD);
    ChooseMode(TARGETTYPE_NEVERENDING, &CGameSceneD::RemoveTimeSurvival);
}

/// The buttons stand in the order of their types.
void CGameSceneD::ChooseMode(int type, void (CGameSceneD::*next)()) {
    // Set before the slide begins, because the function called at its end already works with the
    // new type.
    Process().SetTargetType(type);
    m_cModes.SlideOut(type, engine::actions::call({this, next}));
    PlayEffect("select.mp3");
}

// The last two modes stay locked until the process opens them, unless the test type opens
// everything. The first two are never locked.
void CGameSceneD::EnableModes() {
    bool const tested = gcSelection.m_nTestType == TESTTYPE_ALLOPEN;
    m_cModes.EnableButton(TARGETTYPE_CRAZY, tested || Process().IsCrazy());
    m_cModes.EnableButton(TARGETTYPE_NEVERENDING, tested || Process().IsNeverEnding());
}

void CGameSceneD::OpenMenu() {
    m_cModes.SlideIn();
    // Asked again on each return, as the round just played may have opened a mode.
    EnableModes();
    m_cModes.SetShow(true);
    m_cLevels.SetShow(false);
    ShowMenu(*m_pPauseMenu, false);
}

// The levels

void CGameSceneD::SelectLevel() {
    m_cLevels.SlideInAnew();
    // Asked after ChooseMode has set the type and on each visit, so the locks are up to date. Easy
    // is always open.
    m_cLevels.EnableButton(TARGETLEVEL_NORMAL, Process().IsNormal());
    m_cLevels.EnableButton(TARGETLEVEL_HARD, Process().IsHard());
    m_cModes.SetShow(false);
    m_cLevels.SetShow(true);
    ShowMenu(*m_pPauseMenu, false);
}

void CGameSceneD::itemEasy() { ChooseLevel(TARGETLEVEL_EASY); }
void CGameSceneD::itemNormal() { ChooseLevel(TARGETLEVEL_NORMAL); }
void CGameSceneD::itemHard() { ChooseLevel(TARGETLEVEL_HARD); }

// The level also serves as the index of the pressed button, so kLevels must keep the order of the
// levels.
void CGameSceneD::ChooseLevel(int level) {
    Process().SetTargetLevel(level);
    m_cLevels.SlideOut(level, engine::actions::call({this, &CGameSceneD::RemoveTimeSurvival}));
    PlayEffect("select.mp3");
}

// No level was pressed, so kNoButton is passed instead of an index. The modes return only after
// the levels have left.
void CGameSceneD::itemMode() {
    m_cLevels.SlideOut(CSlidingMenu::kNoButton, engine::actions::call({this, &CGameSceneD::OpenMenu}));
}

void CGameSceneD::itemSound() {
    bool const on = m_pSound->index() == 0;
    // Must come before the music is started, which would otherwise still follow the old setting.
    gcSoundManager.SetNoSound(!on);
    gcSoundManager.PlaySoundSoundFile("bgm.mp3", /*loop=*/true);  // Silent when off.
}

// The countdown

void CGameSceneD::HideMenus() {
    m_cModes.SetShow(false);
    m_cLevels.SetShow(false);
}

// Needs the type and level to be set already. It clears what the last round left, shows the bar
// and the numbers at their start, and begins the countdown. The process itself starts only in
// RemoveStart.
void CGameSceneD::RemoveTimeSurvival() {
    // A round can be started anew while the last one's end is still fading.
    m_pGameOver->StopSprite();
    // Hidden as well as stopped: SetRecord returns early while this picture is visible, and the
    // new round would not be saved.
    m_pGameOver->HideSprite();

    HideMenus();
    Process().CreateRandomTable(Process().m_nTargetLevel);
    int const type = Process().m_nTargetType;
    m_pBar->CreateSprite(type == TARGETTYPE_SURVIVAL ? "bar_survival.png" : "bar_time.png", {0, 0}, 1, 0,
                         engine::kOpaque, 0);
    m_pBar->setVisible(true);
    HideTargets();

    m_pTime->setVisible(true);
    m_pEndTime->setVisible(type == TARGETTYPE_NEVERENDING);
    m_pScore->setVisible(true);
    ShowStart();
    ShowScore();

    Count(0);
    // The pause button works during the countdown too, and itemPause tells the two cases apart.
    ShowMenu(*m_pPauseMenu, true);
}

// Shows one picture with its sound and lets it fade, after which the table's function goes on.
// Count(0) shows the 3, its end calls RemoveDelay3, and that calls Count(1) for the 2. Only 0 to 3
// are valid.
void CGameSceneD::Count(int picture) {
    auto const& [shown, sound, next] = kCountdown[picture];
    m_pCountdown->CreateSprite(shown.image, shown.pos, 1, 0, engine::kOpaque, 0);
    m_pCountdown->ActionSprite(0.8f, shown.pos, 0.8f, 0, FADETYPE_OUT, engine::actions::call({this, next}));
    m_pCountdown->setVisible(true);
    PlayEffect(sound);
}

void CGameSceneD::RemoveDelay3() { Count(1); }
void CGameSceneD::RemoveDelay2() { Count(2); }
void CGameSceneD::RemoveDelay1() { Count(3); }

void CGameSceneD::RemoveStart() {
    Process().Play(0);
    // From here on the hidden picture tells itemPause and GameResume that the round is running.
    m_pCountdown->setVisible(false);
    ShowMenu(*m_pPauseMenu, true);
}

// The pause

void CGameSceneD::itemPause() {
    m_pPausePopup->SetEnableShow(true);
    ShowMenu(*m_pPauseMenu, false);
    // During the countdown the process has not started, so the picture's actions are held instead.
    // This also holds back the call that would lead to the next picture.
    if (m_pCountdown->isVisible()) {
        m_pCountdown->pauseActions();
    } else {
        Process().Pause();
    }
}

// The counterpart of itemPause. It must make the same choice, which works because the countdown's
// visibility doesn't change while its actions are held.
void CGameSceneD::GameResume() {
    HideMenus();
    ShowMenu(*m_pPauseMenu, true);
    if (m_pCountdown->isVisible()) {
        m_pCountdown->resumeActions();
    } else {
        Process().Resume();
    }
}

// The end

void CGameSceneD::SetRecord() {
    HideTargets();
    // Both Update and TouchDown can report the end. The visible picture marks it as handled, so
    // the round is saved and sent once.
    if (m_pGameOver->isVisible()) return;

    // Centres the picture in height: in an area 800 high, a picture of 200 starts at (800 - 200) /
    // 2 = 300.
    Point const pos(0, (gtResizeInfo.m_cOriginArea.Height() - ToPosMake::GetSpriteSize("gameover.png").height) / 2);
    m_pGameOver->SetSpritePos(pos, 1, 0, engine::kOpaque, 0);
    m_pGameOver->setVisible(true);
    m_pGameOver->ActionSprite(1.5f, pos, 1, 0, FADETYPE_OUT,
                              engine::actions::call({this, &CGameSceneD::RemoveGameEnd}));

    // Now, as the screen may be left before the result shows.
    gcGameData.SavePlay();
    // GetRecordMax fills this in. If it stays 0 there is no time to send, and the best score goes
    // alone.
    int seconds = 0;
    int const best = Process().GetRecordMax(seconds);
    int const board = Process().GetLeaderboard();
    if (seconds == 0) {
        gcSelection.SendLearderboard(board, best);
    } else {
        gcSelection.SendLearderboards(board, best, seconds);
    }
}

void CGameSceneD::RemoveGameEnd() {
    for (engine::Node* const node :
         std::initializer_list<engine::Node*>{m_pGameOver, m_pBar, m_pTime, m_pEndTime, m_pScore, m_pCountdown}) {
        node->setVisible(false);
    }
    // Leaves only the ground and the background behind the result.
    HideTargets();
    ShowMenu(*m_pPauseMenu, false);
    m_pPausePopup->stopActions();  // One of its buttons may have been pressed in this very frame.
    m_pPausePopup->SetEnableShow(false);
    m_pResultPopup->SetEnableShow(true);
    m_pResultPopup->SetPopupResult();
    if (Process().IsRecordMax()) PlayEffect("clap.mp3");
}

// For trying things out

void CGameSceneD::testItemStart() { m_cModes.SetShow(true); }

// Sets what the menus would have set and goes straight to the countdown, past any lock.
void CGameSceneD::TestMode(int type) {
    Process().SetTargetLevel(TARGETLEVEL_HARD);
    Process().SetTargetType(type);
    RemoveTimeSurvival();
}

void CGameSceneD::TestLevel1() { TestMode(TARGETTYPE_TIME); }
void CGameSceneD::TestLevel2() { TestMode(TARGETTYPE_SURVIVAL); }
void CGameSceneD::TestLevel3() { TestMode(TARGETTYPE_CRAZY); }
