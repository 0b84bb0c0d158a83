#include "App/SelectionGames.h"

#include <algorithm>

#include "App/SceneTemp.h"
#include "App/Selection.h"
#include "App/TempProcess.h"
#include "Games/Block/BlockIntro.h"
#include "Games/Block/BlockProcess.h"
#include "Used/ResourceID.h"

namespace {

constexpr tagSelectionGame kGames[] = {
    {
        .type = SELECTIONTYPE_TEMP,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cTempProcess; },
        .onValue = CSelection::OnValue_Temp,
        .onDraw = CSelection::OnDraw_Temp,
        .saveName = "test.dat",
        .firstScene = CSceneTemp::scene,
        .resourceFolder = "fernquill",
        .preload = CSelection::Preload_Temp,
    },
    {
        .type = SELECTIONTYPE_BLOCK,
        .play = [](CSelection& hub) -> tagIPlay& { return hub.m_cBlockProcess; },
        .designSize = {960, 640},
        .fit = CSelection::Fit_Block,
        .saveName = "block.dat",
        .savesInWritableFolder = true,
        .layout = CSelection::Layout_Block,
        .firstScene = CBlockIntro::scene,
        .resourceFolder = "block",
        .soundFolder = "block/sound",
        .loadResource = CResourceID::LoadBlock,
        .loadPList = CResourceID::LoadPListBlock,
        .unloadPList = CResourceID::UnLoadPListBlock,
        .loadPListPart = CResourceID::LoadPListPartBlock,
        .unloadPListPart = CResourceID::UnLoadPListPartBlock,
    },
};

static_assert(kGames[0].type == SELECTIONTYPE_TEMP, "the first row is the fall-back");

}  // namespace

std::span<tagSelectionGame const> SelectionGames() { return kGames; }

tagSelectionGame const* FindSelectionGame(int type) {
    auto const row = std::ranges::find(kGames, type, &tagSelectionGame::type);
    return row != std::end(kGames) ? row : nullptr;
}

tagSelectionGame const& SelectionGame(int type) {
    auto const* row = FindSelectionGame(type);
    return row ? *row : kGames[0];
}
