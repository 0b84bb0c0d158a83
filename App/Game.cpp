/*
 * Carries the application's start-up, pause, return and end to the hub, the game data and the
 * sound manager. The class keeps no state of its own, so its methods work on whatever game those
 * globals hold.
 */
#include "App/Game.h"

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Engine/Director.h"
#include "Engine/Platform.h"
#include "Engine/View.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/View/EngineGeometry.h"
#include "Used/GameData.h"
#include "Used/SoundManager.h"

using engine::director;

namespace {

engine::Scene* MakeFirstScene() {
    // The entry for firstScene may be null, and then the default test scene takes its place. The
    // row of SELECTIONTYPE_TEMP must therefore have one, since it is called without a check.
    auto const own = SelectionGame(gcSelection.GetSelectionType()).firstScene;
    return own ? own() : SelectionGame(SELECTIONTYPE_TEMP).firstScene();
}

}  // namespace

void CGame::FreeGame() { gcGameData.Exit(); }

void CGame::SelectScene() {
    engine::Size const frame = engine::view().frameSize();
    if (gcSelection.IsTestDebug()) director().showStatistics(true);
    director().useFlatProjection();

    gcGameData.InitCommunity(ToFPoint(frame), engine::isDeviceKorean());
    gcSelection.FlurryStart();
    CGameData::LoadResourceType();
    CResourceID::LoadPList();

    // This comes after settings and resources, because building a scene can already use them: the
    // default one starts the current game in its setUp.
    director().show(MakeFirstScene());
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "WindowSize %f : %f", frame.width, frame.height);
}

void CGame::PauseScene() {
    // The hook is optional, and runs while sound and game are still going.
    if (auto const beforePause = SelectionGame(gcSelection.GetSelectionType()).beforePause) beforePause();
    gcSoundManager.PauseSoundSoundFile();
    gcGameData.Pause();
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Pause");
}

void CGame::ResumeScene() {
    // The reverse order of PauseScene: the game first, then its sound.
    gcGameData.Resume();
    gcSoundManager.ResumeSoundSoundFile();
    ErrorLog::Write_Error(ErrorLog::kGeneralFile, "Resume");
}

void CGame::AppearScene() {
    gcSelection.PointTnkFactory();
    gcSelection.ResumeAd();
}

bool CGame::InitSelection() { return gcSelection.InitializeSelection(); }

void CGame::SetGameType(int gameType, int equipmentType, int languageType, int testType) {
    gcSelection.SetSelection(gameType, equipmentType, languageType, testType);
}

bool CGame::IsPortraitOrLandscape() const { return gcSelection.IsPortraitOrLandscape(); }

engine::Size CGame::GetFrameSize() const { return ToEngineSize(gcSelection.WinSize()); }
