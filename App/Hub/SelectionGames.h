#pragma once

#include <span>

#include "App/Hub/SelectionTypes.h"
#include "App/Hub/ServiceKeys.h"
#include "Library/Base/Geometry/FPoint.h"

class CSelection;
struct tagHyperInt;
struct tagIPlay;
struct tagITool;
namespace engine {
class Scene;
}

/// The fit of most games: centred, keeping the aspect ratio, one design unit a pixel of the pictures.
int FitDesign(CSelection& hub, CFPoint window, CFPoint design);

/// A row of the table of games: all that the application does differently for one game. A column that is null does
/// nothing. docs/architecture.md tells the steps of adding a game.
struct tagSelectionGame {
    int type = 0;  ///< The SELECTIONTYPE.

    // These go by `CSelection::m_nGameType`.

    tagIPlay& (*play)(CSelection& hub) = nullptr;  ///< Required.
    bool reportsToHub = true;                      ///< The hub is the play's delegate.
    int (*onValue)(int code, tagHyperInt* extra) = nullptr;
    int (*onDraw)(int value) = nullptr;  ///< Null: the play's groups with a DRAWMODE_ shape are drawn as figures.
    CFPoint designSize{480, 800};
    /// Required. Fits `designSize`, or what the equipment calls for, and answers as `CSelection::MakeResize`.
    int (*fit)(CSelection& hub, CFPoint window, CFPoint design) = FitDesign;
    char const* saveName = nullptr;      ///< A file in "/sdcard/". Without one the play is given an empty name.
    bool savesInWritableFolder = false;  ///< The file lies there instead, except in test-debug mode.
    void (*layout)(CSelection& hub) = nullptr;
    char const* tagServiceKeys::*banner = &tagServiceKeys::otherBanner;
    char const* tagServiceKeys::*offerWall = &tagServiceKeys::otherOfferWall;

    // The editor tool that a test command puts in the play's place.

    tagITool& (*tool)(CSelection& hub) = nullptr;
    int toolType = TOOLTYPE_NONE;
    int (*onDrawTool)(int value) = nullptr;

    // These go by `CSelection::GetSelectionType`, so in test-show mode they are the sandbox's.

    engine::Scene* (*firstScene)() = nullptr;  ///< Null: the first row's. A null result starts no scene.
    void (*beforePause)() = nullptr;           ///< The first thing when the application goes to the background.
    bool coversMargins = false;                ///< Its `CLayer`s are black beside the design area.
    char const* resourceFolder = nullptr;      ///< Null leaves the folder as it is, as does the next.
    char const* soundFolder = nullptr;
    void (*preload)(int step) = nullptr;  ///< After the folders are set; `step` counts the earlier resource steps.
    int (*loadResource)() = nullptr;      ///< Fills the name tables.
    int (*loadPList)() = nullptr;         ///< The sheets that the game always needs.
    int (*unloadPList)() = nullptr;
    int (*loadPListPart)(int pack) = nullptr;
    int (*unloadPListPart)(int pack) = nullptr;
};

/// The table. It is constant data, so it can be read while the library loads.
std::span<tagSelectionGame const> SelectionGames();
/// The type's own row, or null.
tagSelectionGame const* FindSelectionGame(int type);
/// The type's own row, or else the sandbox's.
tagSelectionGame const& SelectionGame(int type);
