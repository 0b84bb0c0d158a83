/*
 * Runs the play screen around the hub's `CBlockProcess`, which holds the rules and the current
 * pack. In `Update` the hub moves on first, then board and stars follow, and last the open popups.
 * Touches go to the hub. What comes of them returns through `BaseMessage`, as sounds or, by way of
 * the step timer, as the result popup, after which `ShowToggle` goes on with the pack or ends it.
 * A resize tears the screen down and builds it again in the middle of a play, while the process
 * keeps its state.
 */
#include "Games/Block/BlockScene.h"

#include <algorithm>

#include "App/Hub/Selection.h"
#include "Engine/Menu.h"
#include "Games/Block/BlockLayout.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockRetry.h"
#include "Games/Block/BlockSelect.h"
#include "Games/Block/BlockSound.h"
#include "Games/Block/BlockStart.h"
#include "Games/Block/BlockStep.h"
#include "Library/Base/Files/ErrorLog.h"
#include "Library/Base/Texts/LogText.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Used/GameData.h"

namespace {

using namespace blockres;

// The board's own sprites lie at the numbers of their groups.
constexpr int kTunnelZ = BLOCKGROUP_BLOCKS + 1;
constexpr int kStarsZ = BLOCKGROUP_HELD;
constexpr int kPopupZ = 18;

constexpr tagPictureLayout kBackground{kPlayBackground, Stretched(0, 0)};
constexpr tagPictureLayout kScrollHeading[] = {
    {kPlayTopBar, Stretched(0, 0)},
    {kScrollTitle, At(19, 13, LRTB_LEFT | LRTB_TOP)},
    {kScrollHint, At(19, 59, LRTB_LEFT | LRTB_TOP)},
};
constexpr tagPictureLayout kLineHeading[] = {
    {kPlayTopBar, Stretched(0, 0)},
    {kLineTitle, At(19, 13, LRTB_LEFT | LRTB_TOP)},
    {kLineHint, At(19, 59, LRTB_LEFT | LRTB_TOP)},
};
/// The belt is as long as the design area is wide. Where the window is wider, it runs from one tunnel into another.
constexpr tagPictureLayout kTunnels[] = {
    {kBeltTunnel, At(-332, 304), kTunnelZ},
    {kBeltTunnel, At(960, 304), kTunnelZ},
};
constexpr tagButtonLayout kHome{kHomeButton, At(876, 3, LRTB_TOP | LRTB_RIGHT), {81, 81}};

constexpr Picture kStarPictures[] = {kTouchSparks, kTouchSparks + 1, kTouchSparks + 2, kTouchSparks + 3};

tagSparks Stars() {
    return {
        .area = VisibleBoard(),
        .acceleration = {0, 20},
        .duration = 0.125,
        .interval = {0.05, 0.1},
        .leastInRing = 5,
        .mostInRing = 6,
        .size = {57, 56},
        .scale = {0.3, 0.5},
        .angle = {0, 720},
        .speed = {200, 300},
        .gravity = {200, 300},
        .growth = {0.2, 0.3},
        .spin = {-90, 90},
        .leastSpin = 60,
    };
}

// The packs whose blocks have spoken names. `PlayEffectBlock` looks the current pack up here, and
// a pack without an entry stays silent.
constexpr struct {
    int pack;
    SoundGroup names;
} kTalkingPacks[] = {
    {BLOCKPACK_TALKING_ANIMALS, kAnimalSounds}, {BLOCKPACK_TALKING_FRUIT, kFruitSounds},
    {BLOCKPACK_TALKING_NUMBERS, kNumberSounds}, {BLOCKPACK_SEA, kFishSounds},
    {BLOCKPACK_INSTRUMENTS, kInstrumentSounds},
};

CBlockProcess& Process() { return gcSelection.m_cBlockProcess; }

/// Blocks that can't be seen can't be picked.
bool IsOnTunnel(CFPoint point) { return Process().IsScroll() && (point.x < 0 || point.x > gcSelection.OriginSize().x); }

bool IsOpen(engine::Node const* popup) { return popup && popup->isVisible(); }

// The common way out for the back key and the home button. The record is saved after `StopPoint`,
// so it holds what that call leaves behind.
void AbandonPlay() {
    gcSelection.StopPoint(0);
    CBlockScene::GoToSelect();
    gcGameData.SavePlay();
}

}  // namespace

// Coming and going

CBlockScene::CBlockScene() = default;

CBlockScene::~CBlockScene() = default;

engine::Scene* CBlockScene::scene() { return engine::makeScene<CBlockScene>(); }

CBlockScene* CBlockScene::create() { return engine::makeLayer<CBlockScene>(); }

void CBlockScene::GoToSelect() {
    FadeTo(CBlockSelect::scene());
    StopMusic();
}

bool CBlockScene::setUp() {
    if (!CBlockScreen::setUp()) return false;
    // The hub has to know this screen before `PlayPoint` below, so that what the play sends
    // arrives in `BaseMessage`.
    gcSelection.SetBase(this);
    enableTouch(true);
    // A play that was left just after its last piece still has its timer in the hub, which would end our first step.
    gcSelection.RemoveTimer(kBlockStepTimer);
    gcSelection.PlayPoint(0);
    return true;
}

void CBlockScene::enter() {
    CBlockScreen::enter();
    // Opens the start popup, with board and home button at rest until its `EnableButton` comes.
    RetryScene();
}

void CBlockScene::leave() {
    CBlockScreen::leave();
    StopMusic();
    // Lets go of what `MakeInterface` loaded. The process's level still names the loaded pack
    // here, because the retry popup unloads the old sheets and loads the new ones in the same
    // handler that changes the level.
    CResourceID::UnLoadPListPart(Process().GetBlockLevel());
    gcSelection.StopPoint(0);
}

void CBlockScene::OnKeyBack() { AbandonPlay(); }

void CBlockScene::ButtonHome(engine::Ref*) {
    AbandonPlay();
    PlayEffect(kButtonSound);
}

// Building

void CBlockScene::MakeInterface(bool /*portrait*/) {
    AddScenery();
    m_pHomeMenu = AddMenu(*this, {{kHome, {this, &CBlockScene::ButtonHome}}});
    for (CFountain& stars : m_cStars) stars.Create(Stars(), kStarPictures);
    // The sheets have to be there before `ShowPack` puts the first blocks of the board on the
    // screen.
    CResourceID::LoadPListPart(Process().GetBlockLevel());
    ShowPack();
    m_pBlockStart = AddPopup<CBlockStart>(*this, kPopupZ);
    m_pBlockStep = AddPopup<CBlockStep>(*this, kPopupZ);
    m_pBlockRetry = AddPopup<CBlockRetry>(*this, kPopupZ);
}

void CBlockScene::AddScenery() {
    AddPicture(*this, kBackground);
    if (Process().IsScroll()) {
        AddPictures(*this, kScrollHeading);
        AddPictures(*this, kTunnels);
    } else if (Process().IsLine()) {
        AddPictures(*this, kLineHeading);
    }
}

void CBlockScene::ShowPack() {
    tagBlock* pack = nullptr;
    // Packs are looked up by a number that counts from 1, while levels count from 0, so level 0
    // asks for pack 1. `pack` starts as null, and if the lookup leaves it so, the board gets a
    // kind count of 0.
    Process().GetSelectBlock(Process().GetBlockLevel() + 1, &pack);
    m_cBoard.SetPack(Process().GetBlockLevel(), pack ? pack->m_nKindCount : 0);
    m_cBoard.Show(*this, gcSelection.m_cObjectViewMgrs);
}

void CBlockScene::FreeInterface() {
    drop(m_pHomeMenu, m_pBlockStart, m_pBlockStep, m_pBlockRetry);
    m_cBoard.Clear();
    for (CFountain& stars : m_cStars) stars.Clear();
}

void CBlockScene::OnChangeResize(float) {
    // Stops itself, so that a start as a timer rebuilds the screen once and not again and again.
    stopTimer(&CBlockScene::OnChangeResize);
    bool const portrait = gcSelection.IsPortraitOrLandscape();
    ErrorLog::Write_Platform("OnChangeResize %s %s", BoolText(portrait), gtResizeInfo.ResizeInfo().c_str());

    // Has to be read before `FreeInterface` lets go of the popup.
    bool const wasAsking = IsOpen(m_pBlockRetry);
    FreeInterface();
    removeChildren();
    MakeInterface(portrait);

    // The old popups are gone with the calls that they had queued, and these two are the only way on from a full board.
    if (wasAsking) m_pBlockRetry->CreateBlockRetry();
    if (m_bToggleOwed) ShowToggle();
}

// Playing

void CBlockScene::Update(float step) {
    gcSelection.OnUpdate(step, nullptr);
    // Comes after the hub's update, so that the board shows the positions of this step and not
    // those of the last.
    m_cBoard.Show(*this, gcSelection.m_cObjectViewMgrs);
    for (CFountain& stars : m_cStars) stars.Update(step, *this, kStarsZ);

    // The popups run on the hub's own step and not on `step`, which moves the hub and the stars.
    double const fixedStep = gcSelection.ProcessSkip();
    if (IsOpen(m_pBlockStart)) m_pBlockStart->Update(fixedStep);
    if (IsOpen(m_pBlockRetry)) m_pBlockRetry->Update(fixedStep);
    if (IsOpen(m_pBlockStep)) m_pBlockStep->Update(fixedStep);
}

// The home menu's touch state is the one switch for both. `EnableButton` and `DisableButton` set
// it, and the touch handlers ask for it here. Without a menu, as between `FreeInterface` and
// `MakeInterface`, the board counts as disabled.
bool CBlockScene::IsBoardEnabled() const { return m_pHomeMenu && m_pHomeMenu->isTouchEnabled(); }

void CBlockScene::TouchDown(int id, engine::Point, engine::Point windowPoint) {
    if (!IsBoardEnabled()) return;
    CFPoint const point = ToFPoint(windowPoint);
    CFPoint const designPoint = gcSelection.TouchTransPos(point);
    // A touch on a tunnel isn't offered to the game at all, because the left side of the condition
    // already decides. Otherwise the hub gets the window's point, not the design point, and an
    // answer of 0 means that it had no use for the touch. The stars are placed in design
    // coordinates.
    if (IsOnTunnel(designPoint) || gcSelection.OnTouch(id, TOUCH_DOWN, point, nullptr) == 0) ThrowStars(designPoint);
}

void CBlockScene::TouchMove(int id, engine::Point layerPoint, engine::Point windowPoint) {
    if (IsBoardEnabled()) CBlockScreen::TouchMove(id, layerPoint, windowPoint);
}

void CBlockScene::TouchUp(int id, engine::Point layerPoint, engine::Point windowPoint) {
    if (!IsBoardEnabled()) return;
    RemoveTouch();
    CBlockScreen::TouchUp(id, layerPoint, windowPoint);
}

bool CBlockScene::fingerDown(engine::Touch const& touch) {
    fingersDown({&touch, 1});
    return true;
}

// Takes the first fountain that has no motion left. If all three are still busy, the front one is
// used again, so a touch is answered even in a quick series.
void CBlockScene::ThrowStars(CFPoint designPoint) {
    auto const idle =
        std::ranges::find_if(m_cStars, [](CFountain const& stars) { return stars.m_cPMotionMgr.IsEmptyPMotionMgr(); });
    (idle != m_cStars.end() ? *idle : m_cStars.front()).Play(designPoint);
}

// Tells two senders apart. Messages of the process carry the kind of the block in the first
// integer of the payload and become sounds. The hub's step timer says that a step is over and
// opens its result, with 0 for a failure and 1 otherwise. Anything else passes without effect.
int CBlockScene::BaseMessage(unsigned, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (Process().IsBaseID(sender)) {
        OnGameMessage(code, static_cast<int>(payload.GetInt(0)));
    } else if (gcSelection.IsBaseID(sender) && code == kBlockStepTimer && m_pBlockStep) {
        // Set before the popup opens. From here on a resize may swallow the popup's queued call,
        // and `OnChangeResize` then makes up for it.
        m_bToggleOwed = true;
        m_pBlockStep->CreateBlockStep(Process().IsFail() ? 0 : 1);
    }
    return static_cast<int>(code);
}

void CBlockScene::OnGameMessage(unsigned code, int kind) {
    switch (code) {
        case BLOCKMESSAGE_PLACE:
            // A line has no flight whose end could say the name.
            PlayEffect(Process().IsLine() ? kPlopSound : kPlacedSound);
            if (Process().IsLine()) PlayEffectBlock(kind);
            break;
        case BLOCKMESSAGE_MISS: PlayEffect(kPlopSound); break;
        case BLOCKMESSAGE_FILLED: PlayEffectBlock(kind); break;
    }
}

void CBlockScene::PlayEffectBlock(int kind) {
    for (auto const& [pack, names] : kTalkingPacks) {
        // Kinds count from 1 and the sounds of a group from 0, so kind 3 plays entry 2. The kind
        // must therefore be at least 1.
        if (pack == Process().GetBlockLevel()) PlayEffect({names, kind - 1});
    }
}

// From popup to popup

void CBlockScene::EnableButton() {
    if (m_pHomeMenu) m_pHomeMenu->enableTouch(true);
}

void CBlockScene::DisableButton() {
    if (m_pHomeMenu) m_pHomeMenu->enableTouch(false);
}

void CBlockScene::ShowToggle() {
    // Cleared first. If it stayed set while the retry popup is open, a resize would come here
    // again and call `NextLevel` twice for one result.
    m_bToggleOwed = false;
    // As long as the pack has a further step, `NextLevel` answers something other than 0 and the
    // play simply goes on. The rest is for the end of the pack.
    if (Process().NextLevel() != 0) return;

    gcSelection.StopPoint(0);
    gcGameData.SavePlay();
    if (m_pBlockRetry) {
        m_pBlockRetry->CreateBlockRetry();
    } else {
        GoToSelect();
    }
}

void CBlockScene::RetryScene() {
    if (!m_pBlockStart) return;
    m_pBlockStart->CreateBlockStart();
    DisableButton();
}

void CBlockScene::ResetScene() {
    // Gives the board the new pack before the start popup opens. `ButtonNext` has loaded its
    // sheets by then.
    ShowPack();
    RetryScene();
}
