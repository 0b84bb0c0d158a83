/*
 * Ties selection types to their games. A constant table holds one row per game, with the
 * functions, sizes, file names and folders that differ between games, and three functions give
 * access to it: the whole table, a search that may fail, and a search that falls back to the first
 * row. The rows keep no state. They name static functions or lambdas without captures, and `play`
 * and `tool` find their object through the hub that is passed at the call. A field that a row
 * leaves out takes its default, and the fields that are named must follow the order of their
 * declaration in `tagSelectionGame`.
 */
#include "App/Hub/SelectionGames.h"

#include <algorithm>

#include "App/Hub/SceneTemp.h"
#include "App/Hub/Selection.h"
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Games/Balls/MT/MTProcess.h"
#include "Games/Balls/Slot/SlotReelProcess.h"
#include "Games/Block/BlockIntro.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockTool.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Drag/DragProcess.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Games/Motion/Avoid/DefenceProcess.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Fly/GameFly.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Games/Motion/Scroll/ScrollTool.h"
#include "Games/Pipe/PipeProcess.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/Scene/PokerScene.h"
#include "Games/Puzzle/GamePuzzle.h"
#include "Games/Puzzle/PuzzlesProcess.h"
#include "Games/Sandbox/TempProcess.h"
#include "Games/Target/IntroSceneD.h"
#include "Games/Target/TargetProcess.h"
#include "Games/WidgetDemo/UIProcess.h"
#include "Games/WidgetDemo/UIScene.h"
#include "Used/ResourceID.h"

namespace {

/// In the order of their types.
constexpr tagSelectionGame kGames[] = {
    {
        .type = SELECTIONTYPE_TEMP,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cTempProcess; },
        .onValue = CSelection::OnValue_Temp,
        .onDraw = CSelection::OnDraw_Temp,
        .saveName = "test.dat",
        .layout = CSelection::Layout_Temp,
        .firstScene = CSceneTemp::scene,
        .resourceFolder = "fernquill",
        .preload = CSelection::Preload_Temp,
    },
    {
        .type = SELECTIONTYPE_TARGET,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cTargetProcess; },
        .onValue = CSelection::OnValue_Target,
        .onDraw = CSelection::OnDraw_Target,
        .saveName = "grumblemole.dat",
        .layout = CSelection::Layout_Target,
        .firstScene = CIntroSceneD::scene,
        .beforePause = CTargetScreen::LeaveForBackground,
        .coversMargins = true,
        .resourceFolder = "fernquill",
        .preload = CSelection::Preload_Target,
    },
    {
        .type = SELECTIONTYPE_CALENDAR,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cCalendar; },
        .onValue = CSelection::OnValue_Calendar,
        .onDraw = CSelection::OnDraw_Calendar,
        .fit = CSelection::Fit_Calendar,
        .saveName = "calendar.xml",
        .layout = CSelection::Layout_Calendar,
        .firstScene = CSelection::FirstScene_Calendar,
        .coversMargins = true,
        .preload = CSelection::Preload_Calendar,
    },
    {
        .type = SELECTIONTYPE_PUZZLE,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cPuzzleProcess; },
        .onValue = CSelection::OnValue_Puzzle,
        .onDraw = CSelection::OnDraw_Puzzle,
        .saveName = "puzzle.dat",
        .layout = CSelection::Layout_Puzzle,
        .firstScene = CGamePuzzle::scene,
        .coversMargins = true,
        .resourceFolder = "puzzle",
    },
    {
        .type = SELECTIONTYPE_PUZZLES,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cPuzzlesProcess; },
        .onValue = CSelection::OnValue_Puzzles,
        .onDraw = CSelection::OnDraw_Puzzles,
        .layout = CSelection::Layout_Puzzles,
    },
    {
        .type = SELECTIONTYPE_POKER,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cCardProcess; },
        .onValue = CSelection::OnValue_Poker,
        .onDraw = CSelection::OnDraw_Poker,
        .designSize = {800, 480},
        .layout = CSelection::Layout_Poker,
        .firstScene = CPokerScene::scene,
        .resourceFolder = "poker",
        .loadResource = CResourceID::LoadPoker,
        .loadPList = CResourceID::LoadPListPoker,
        .unloadPList = CResourceID::UnLoadPListPoker,
    },
    {
        .type = SELECTIONTYPE_SLOT,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cSlotReelProcess; },
        .onValue = CSelection::OnValue_Slot,
        .onDraw = CSelection::OnDraw_Slot,
        .layout = CSelection::Layout_Slot,
    },
    {
        .type = SELECTIONTYPE_PIPE,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cPipeProcess; },
        .onValue = CSelection::OnValue_Pipe,
        .onDraw = CSelection::OnDraw_Pipe,
        .layout = CSelection::Layout_Pipe,
    },
    {
        .type = SELECTIONTYPE_MT,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cMTProcess; },
        .onValue = CSelection::OnValue_MT,
        .onDraw = CSelection::OnDraw_MT,
        .layout = CSelection::Layout_MT,
    },
    {
        .type = SELECTIONTYPE_DRAG,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cDragProcess; },
        .reportsToHub = false,  // The hub would take BOARDMESSAGE_SETTLED for the end of the play.
        .onValue = CSelection::OnValue_Drag,
        .onDraw = CSelection::OnDraw_Drag,
        .layout = CSelection::Layout_Drag,
    },
    {
        .type = SELECTIONTYPE_FLY,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cFlyProcess; },
        .onValue = CSelection::OnValue_Fly,
        .onDraw = CSelection::OnDraw_Fly,
        .designSize = {800, 480},
        .saveName = "fly.dat",
        .layout = CSelection::Layout_Fly,
        .firstScene = CGameFly::scene,
        .coversMargins = true,
        .resourceFolder = "fly",
        .loadResource = CResourceID::LoadFly,
        .loadPList = CResourceID::LoadPListFly,
        .unloadPList = CResourceID::UnLoadPListFly,
    },
    {
        .type = SELECTIONTYPE_FOLLOW,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cFollowProcess; },
        .onValue = CSelection::OnValue_Follow,
        .onDraw = CSelection::OnDraw_Follow,
        .layout = CSelection::Layout_Follow,
    },
    {
        .type = SELECTIONTYPE_ARKANOID,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cArkanoidProcess; },
        .onValue = CSelection::OnValue_Arkanoid,
        .onDraw = CSelection::OnDraw_Arkanoid,
        .layout = CSelection::Layout_Arkanoid,
    },
    {
        .type = SELECTIONTYPE_AVOID,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cAvoidProcess; },
        .onValue = CSelection::OnValue_Avoid,
        .onDraw = CSelection::OnDraw_Avoid,
        .layout = CSelection::Layout_Avoid,
    },
    {
        .type = SELECTIONTYPE_DEFENCE,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cDefenceProcess; },
        .onValue = CSelection::OnValue_Defence,
        .onDraw = CSelection::OnDraw_Defence,
        .layout = CSelection::Layout_Defence,
    },
    {
        .type = SELECTIONTYPE_BLOCK,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cBlockProcess; },
        .onValue = CSelection::OnValue_Block,
        .onDraw = CSelection::OnDraw_Block,
        .designSize = {960, 640},
        .fit = CSelection::Fit_Block,
        .saveName = "block.dat",
        .savesInWritableFolder = true,
        .layout = CSelection::Layout_Block,
        .banner = &tagServiceKeys::blockBanner,
        .offerWall = &tagServiceKeys::blockOfferWall,
        .tool = [](CSelection& hub) -> tagITool& { return hub.m_cBlockTool; },
        .toolType = TOOLTYPE_BLOCK,
        .onDrawTool = CSelection::OnDraw_BlockTool,
        .firstScene = CBlockIntro::scene,
        .resourceFolder = "block",
        .soundFolder = "block/sound",
        .loadResource = CResourceID::LoadBlock,
        .loadPList = CResourceID::LoadPListBlock,
        .unloadPList = CResourceID::UnLoadPListBlock,
        .loadPListPart = CResourceID::LoadPListPartBlock,
        .unloadPListPart = CResourceID::UnLoadPListPartBlock,
    },
    {
        .type = SELECTIONTYPE_SCROLL,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cScrollProcess; },
        .onValue = CSelection::OnValue_Scroll,
        .onDraw = CSelection::OnDraw_Scroll,
        .designSize = {800, 480},
        .layout = CSelection::Layout_Scroll,
        .tool = [](CSelection& hub) -> tagITool& { return hub.m_cScrollTool; },
        .toolType = TOOLTYPE_SCROLL,
        .onDrawTool = CSelection::OnDraw_ScrollTool,
    },
    {
        .type = SELECTIONTYPE_DROP,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cDropProcess; },
        .reportsToHub = false,
        .onValue = CSelection::OnValue_Drop,
        .onDraw = CSelection::OnDraw_Drop,
        .saveName = "drop.dat",
        .layout = CSelection::Layout_Drop,
    },
    {
        .type = SELECTIONTYPE_UI,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cUIProcess; },
        .onValue = CSelection::OnValue_UI,
        .onDraw = CSelection::OnDraw_UI,
        .designSize = {800, 480},
        .saveName = "ui.dat",
        .savesInWritableFolder = true,
        .layout = CSelection::Layout_UI,
        .firstScene = CUIScene::scene,
        .resourceFolder = "fernquill",
        .preload = CSelection::Preload_Temp,
    },
};

// `SelectionGame` returns row 0 for a type that has no row, so this row must be one that works
// without a real game. The sandbox fits: its play, `CTempProcess`, does nothing and reports
// success for loading and saving, and its first scene is the general test scene. If another game
// were put on top, unknown types would silently start that game and use its save file; this check
// stops the build instead.
static_assert(kGames[0].type == SELECTIONTYPE_TEMP, "the first row is the fall-back");
// The `{}` stands for the default comparison by less-than, and the last argument makes it compare
// the `type` of the rows instead of whole rows. A new row therefore goes where the value of its
// type belongs, not simply at the end; otherwise the build stops. Two neighbours with the same
// type would pass, since sorted doesn't mean unique, and the search would then find only the first
// of them. The search itself doesn't rely on the order, as it goes through the rows one by one.
static_assert(std::ranges::is_sorted(kGames, {}, &tagSelectionGame::type));

}  // namespace

// A view of the table, not a copy: it stays valid for the whole run, and its rows can't be changed
// through it. The table is a compile-time constant, so it can already be read while globals are
// being built, for example from the constructor of `gcSelection`, whatever the order of the source
// files.
std::span<tagSelectionGame const> SelectionGames() { return kGames; }

// For callers that must tell a type without a game from the sandbox: the former gives null, the
// latter row 0. `SelectionGame` hides that difference. The pointer leads into the constant table,
// so nobody has to free it, and it may be kept.
tagSelectionGame const* FindSelectionGame(int type) {
    // A linear search from the front that compares only the `type` of each row. With about twenty
    // rows, it needs no index.
    auto const row = std::ranges::find(kGames, type, &tagSelectionGame::type);
    // The search reports a miss with the position behind the last row, which must not be read. It
    // is turned into null here, so that callers have one plain test to make.
    return row != std::end(kGames) ? row : nullptr;
}

// Never fails, so callers can use the row without a test. SELECTIONTYPE_PIPE gives the pipe game's
// row, while a number that no row carries gives the row of SELECTIONTYPE_TEMP. The `type` in the
// returned row can thus differ from the one that was asked for; compare the two, or use
// `FindSelectionGame`, where that matters.
tagSelectionGame const& SelectionGame(int type) {
    auto const* row = FindSelectionGame(type);
    return row ? *row : kGames[0];
}
