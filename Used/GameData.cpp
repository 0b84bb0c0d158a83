/*
 * Passes the application's life cycle on to the hub's selection and sets up the engine and the
 * resource folders for the chosen game. InitCommunity has to come first, since it gives the
 * selection its settings; LoadResourceType then uses the selected game's row. Pausing, resuming,
 * loading and saving add only the writable path.
 */
#include "Used/GameData.h"

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Engine/Files.h"
#include "Engine/HostClasses.h"
#include "Engine/JavaVM.h"
#include "Engine/Platform.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Java/Jni.h"
#include "Library/View/EngineFigure.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Used/ResourceManager.h"
#include "Used/SoundManager.h"

CGameData gcGameData;
void (*CGameData::pEndProcess)() = engine::endProcess;

// The constructor calls this, so for the global object it runs during static initialisation.
void CGameData::InitGameData() {
    EngineFigure::Install();
    gtResizeInfo.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
}

void CGameData::LoadResourceType() {
    if (tagSelectionGame const* const game = FindSelectionGame(gcSelection.GetSelectionType())) {
        // A null folder leaves the manager with the base folder it had before.
        if (game->resourceFolder) gcResourceManager.SetAbsolutePath(game->resourceFolder);
        if (game->soundFolder) gcSoundManager.SetAbsolutePath(game->soundFolder);
        // The step is passed before it is raised, so the first call gets 0. It counts on across
        // games.
        if (game->preload) game->preload(m_nResourceStep);
    }
    ++m_nResourceStep;
    LoadResource();
}

void CGameData::InitCommunity(CFPoint frameSize, bool korean) {
    CJni& bridge = *CJni::pcJni();
    // The bridge needs the virtual machine before it can ask the host for the settings.
    bridge.SetJavaVM(engine::javaVM());
    ErrorLog::Write_Platform("SetJavaVM");

    std::string settings;
    bridge.GameType(engine::activityClass, settings);
    ErrorLog::Write_Platform("InitCommunity %s %s", engine::activityClass, settings.c_str());

    gcSelection.InitCommunity(settings, engine::writablePath(), frameSize);
    // Must follow the selection's InitCommunity, or the settings would replace the device's
    // language.
    gcSelection.SetLanguageType(korean ? LANGUAGETYPE_KOREAN : LANGUAGETYPE_ENGLISH);
}

void CGameData::ExitCommunity() { gcSelection.ExitCommunity(); }
int CGameData::IsPortraitOrLandscape() { return gcSelection.IsPortraitOrLandscape(); }

void CGameData::Pause() { gcSelection.Pause(engine::writablePath()); }
void CGameData::Resume() { gcSelection.Resume(engine::writablePath()); }
void CGameData::LoadPlay() { gcSelection.LoadPlay(engine::writablePath()); }
void CGameData::SavePlay() { gcSelection.SavePlay(engine::writablePath()); }

void CGameData::Exit() {
    if (!CJni::pcJni()->IsJni()) pEndProcess();
}
