/*
 * Builds the popup with the three ways on from a finished pack and carries out the one that is
 * pressed. `CreateBlockRetry` places light, box, menu and mascot afresh and then shows them, which
 * queues the screen's `DisableButton`. The button handlers close the popup first, then set the
 * hub's play point and queue a restart of the scene, or fade to the choice of packs.
 */
#include "Games/Block/BlockRetry.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"
#include "Games/Block/PopupLayout.h"
#include "Library/View/VSpriteSP.h"
#include "Used/ResourceID.h"

namespace {

using namespace blockres;

constexpr tagPictureLayout kBox{kResultBox, At(134, 256)};
constexpr engine::Size kButtonSize{184, 150};
constexpr tagButtonLayout kHome{kResultHomeButton, At(203, 325), kButtonSize};
constexpr tagButtonLayout kReplay{kResultReplayButton, At(388, 325), kButtonSize};
constexpr tagButtonLayout kNext{kResultNextButton, At(573, 325), kButtonSize};
constexpr int kMascotZ = 2;

}  // namespace

CBlockRetry::CBlockRetry() { InitBlockRetry(); }

CBlockRetry::~CBlockRetry() = default;

void CBlockRetry::InitBlockRetry() {
    m_bTargetedTouch = true;
    drop(m_pFunny, m_pLight);
}

void CBlockRetry::CreateBlockRetry() {
    StartOver();
    m_pLight = AddPicture(*this, kPopupLight);
    AddPicture(*this, kBox);
    AddMenu(*this, {{kHome, {this, &CBlockRetry::ButtonHome}},
                    {kReplay, {this, &CBlockRetry::ButtonRetry}},
                    {kNext, {this, &CBlockRetry::ButtonNext}}});
    m_pFunny = AddMascot(*this, kPopupMascotPlace, kMascotZ);
    SetEnableShow(true);
}

void CBlockRetry::SetEnableShow(bool show) {
    if (show) Queue(&CBlockScreen::DisableButton);
    CBlockPopupBase::SetEnableShow(show);
}

void CBlockRetry::Update(double dt) {
    // The mascot exists from `CreateBlockRetry` until `leave` drops it, hence the test.
    if (m_pFunny) m_pFunny->OnProcess(dt);
}

void CBlockRetry::ButtonHome(engine::Ref*) {
    CloseByButton();
    CBlockScene::GoToSelect();
}

void CBlockRetry::ButtonRetry(engine::Ref*) {
    CloseByButton();
    gcSelection.PlayPoint(0);
    Queue(&CBlockScene::RetryScene);
}

void CBlockRetry::ButtonNext(engine::Ref*) {
    CloseByButton();
    CBlockProcess const& game = gcSelection.m_cBlockProcess;
    // `game` refers to the hub's process itself, so this reads the level of the old pack, and the
    // same call after `NextPlayPoint` reads that of the new one. Unloading any later would hit the
    // wrong sheets.
    CResourceID::UnLoadPListPart(game.GetBlockLevel());
    gcSelection.NextPlayPoint(0);
    CResourceID::LoadPListPart(game.GetBlockLevel());
    // `ResetScene` and not `RetryScene`, because the board still has to be given the new pack.
    Queue(&CBlockScene::ResetScene);
}

void CBlockRetry::leave() {
    drop(m_pFunny, m_pLight);
    CBlockPopupBase::leave();
}
