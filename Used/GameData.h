#pragma once

#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Used/ResourceID.h"

/// The chores around a game: the start-up talk with the host, the game's resource set-up, and pausing, loading and
/// saving with the application's writable folder. Building it makes `CFigure` draw with the engine.
class CGameData : public CResourceID {
public:
    CGameData() { InitGameData(); }
    ~CGameData() override { FreeGameData(); }

    void InitGameData();
    CGameData& FreeGameData() { return *this; }

    // The managers put their own base folders in front, so the first argument is not used.
    static std::string MakeResourceName(std::string const& /*folder*/, std::string const& name) { return name; }
    static std::string MakeResourceName(std::string const& /*base*/, std::string const& folder,
                                        std::string const& name) {
        return folder + "/" + name;
    }

    /// Sets the running game's folders, preloads what it wants at this step, and has its name tables filled.
    static void LoadResourceType();

    /// Starts the hub with the host's settings. The device's language wins over that of the settings.
    void InitCommunity(CFPoint frameSize, bool korean);
    static void ExitCommunity();
    static int IsPortraitOrLandscape();

    void Pause();
    void Resume();
    void LoadPlay();
    void SavePlay();
    /// Ends the process, unless the host was asked to show something since the last resume (`CJni::IsJni`).
    void Exit();

    static inline constinit int m_nResourceStep = 0;  ///< How often `LoadResourceType` has run.
    /// How `Exit` ends the process. A test puts something harmless here.
    static void (*pEndProcess)();
};

extern CGameData gcGameData;
