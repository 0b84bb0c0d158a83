#pragma once

#include "Engine/Geometry.h"

/// What the application does with the selected game: starts its first scene, pauses and resumes it.
///
/// Destroying it ends the process: see `CGameData::Exit`.
class CGame {
public:
    virtual ~CGame() { FreeGame(); }

    void InitGame() {}
    void FreeGame();

    /// The start-up, once in a run: the host's settings, the game's resources, its first scene.
    void SelectScene();
    /// Pauses music and game, and saves.
    void PauseScene();
    /// Both go on.
    void ResumeScene();
    /// For a game that is visible again after the offer wall or a store page.
    void AppearScene();

    bool InitSelection();
    /// Only stores the settings.
    void SetGameType(int gameType, int equipmentType, int languageType, int testType);
    /// True for a portrait design.
    bool IsPortraitOrLandscape() const;
    engine::Size GetFrameSize() const;
};
