/*
 * Fills a scene with widgets that are engine nodes: single ones, two scrolling rows, a container
 * with a button, and the popup. MakeInterface sets up the root first, since the widgets are filed
 * in it, and adds the timer to the scene itself. The widgets end with their containers, so
 * FreeInterface only forgets the pointers to them and lets go of the timer, which the scene holds.
 */
#include "Games/WidgetDemo/UIScene.h"

#include "Engine/Dialog.h"
#include "Library/Base/LRTB.h"
#include "Library/View/ToTransform.h"

namespace {

constexpr int kUnits = 7;

/// Gives the looks of a button, as far as it has them, an animation each.
void PlayLooks(CTSBasis_UButton& button, std::initializer_list<tagDemoKey> keys) {
    // Read only where a getter reports that it has filled it.
    CTSBasis* look = nullptr;
    if (button.GetNormalButton(&look)) PlayLoop(*look, keys);
    if (button.GetClickButton(&look)) PlayLoop(*look, keys);
}

// Called once a row has its units; both rows share one window size, 150 by 150.
void LayOutRow(CUnitRow& row, CFPoint pos) {
    row.SetPlayPosInfo(UNITSMOVE_CENTERSTART, pos, {10, 0}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | POSINFO_HORIZONTAL,
                       150, 150);
}

}  // namespace

void CUIScene::InitUIScene() {
    m_pcSprite = nullptr;
    m_pcLabel = nullptr;
    m_pcButton = nullptr;
    m_pcProgressTimer = nullptr;
}

void CUIScene::MakeInterface(bool /*portrait*/) {
    if (!m_pcRoot) return;
    m_pcRoot->SetSpriteArea("menu_bg.png", {});
    // The second key names no position, so it leads back to the origin and the loop has no jump.
    PlayLoop(*m_pcRoot, {{.seconds = 5, .pos = {100, 100}}, {.seconds = 5}});

    MakeSingles();
    MakeLists();
    MakeContainers();

    m_pcProgressTimer = engine::make<CDemoTimer>();
    add(m_pcProgressTimer);
    ToTransform::TransformType(this, m_pcProgressTimer, {140, 140}, 1, 1, false);
}

void CUIScene::MakeSingles() {
    m_pcSprite = AddWidget<CTSBasis>(*m_pcRoot, kDemoTouched);
    m_pcSprite->SetSpriteArea("g_bt_replay.png", {});
    m_pcSprite->SetMoveInfo(true);
    PlayLoop(*m_pcSprite, {{.seconds = 5, .skew = {0, 180}}, {.seconds = 5}});

    m_pcLabel = AddWidget<CTLBasis>(*m_pcRoot, kDemoShown);
    m_pcLabel->SetLabelInfo("Arial", 18, {100, 100}, LRTB_LEFT | LRTB_CENTER);
    m_pcLabel->SetLabelArea("낙서는 금지 되어야 한다.", {0, 50}, /*utf8=*/true);
    PlayLoop(*m_pcLabel, {{.seconds = 3}, {.seconds = 3, .rotate = -360}, {.seconds = 3}});
    // Takes the place of the text set above.
    RevealQuestion(*m_pcLabel);

    // The keys last as long as this named list, to the end of the method, so both buttons can read
    // them. The list must not be kept beyond that.
    std::initializer_list<tagDemoKey> const growAndTurn = {
        {.seconds = 10, .scale = {0.5f, 0.5f}}, {.seconds = 10, .rotate = -360}, {.seconds = 10}};
    m_pcButton = AddWidget<CTSBasis_Button>(*m_pcRoot, kDemoTouched);
    m_pcButton->CreateButton({0, 80}, "g_bt_replay.png", "g_bt_resume.png", "");
    PlayLoop(*m_pcButton, growAndTurn);

    m_pcUButton = AddWidget<CTSBasis_UButton>(*m_pcRoot, kDemoTouched);
    m_pcUButton->CreateUButton({100, 80}, "g_bt_replay.png", "g_bt_resume.png", "");
    // Here the looks are animated one by one; the button above is animated as a whole.
    PlayLooks(*m_pcUButton, growAndTurn);
}

void CUIScene::MakeLists() {
    m_pcSpriteMove = AddWidget<CTSBasis_UMove>(*m_pcRoot, kDemoTouched);
    for (int i = 0; i < kUnits; ++i) {
        CTSBasis* unit = nullptr;
        if (m_pcSpriteMove->AddIDTSBasis_UMove(&unit) >= 0) unit->SetSpriteArea("g_bt_resume.png", {400, 300});
    }
    LayOutRow(*m_pcSpriteMove, {400, 300});

    m_pcManagerMove = AddWidget<CTMBasis_UMove>(*m_pcRoot, kDemoTouched);
    for (int i = 0; i < kUnits; ++i) {
        CTSBasis_Manager* page = nullptr;
        // Without a page there is nothing to fill, but the remaining ones are still tried.
        if (m_pcManagerMove->AddIDTMBasis_UMove(&page) < 0) continue;
        // Page 0 is placed at x 100, page 6 at 1000.
        page->SetSpriteArea("g_bt_resume.png", {100 + 150.f * static_cast<float>(i), 300});

        auto* const button = AddWidget<CTSBasis_UButton>(*page, kDemoTouched);
        button->CreateUButton({0, 50}, "sound_on.png", "sound_off.png", "");
        PlayLooks(*button,
                  {{.seconds = 2, .pos = {10, 10}}, {.seconds = 2, .pos = {-10, -10}, .rotate = -360}, {.seconds = 2}});
        AddWidget<CTSBasis>(*page, kDemoTouched)->SetSpriteArea("sound_off.png", {});
    }
    LayOutRow(*m_pcManagerMove, {100, 300});
}

void CUIScene::MakeContainers() {
    m_pcManager = AddWidget<CTSBasis_Manager>(*m_pcRoot, kDemoTouched);
    m_pcManager->SetSpriteArea("game_lb01.png", {100, 10});
    m_pcManager->SetMoveInfo(true);
    m_pcInnerButton = AddWidget<CTSBasis_Button>(*m_pcManager, kDemoTouched);
    m_pcInnerButton->CreateButton({}, "g_bt_replay.png", "g_bt_resume.png", "");

    m_pcSPopup = AddWidget<CUISPopup>(*m_pcRoot, kDemoTouched);
    m_pcSPopup->CreateSPopup();
    m_pcSPopup->SetMoveInfo(true);
}

void CUIScene::FreeInterface() {
    engine::drop(m_pcProgressTimer);
    // Assigns an empty tagUIWidgets over that part of the scene alone, which resets its members at
    // once. A pointer added to that struct is covered too, one kept elsewhere isn't.
    static_cast<tagUIWidgets&>(*this) = {};
}

void CUIScene::ProgressTimer() {
    // Null before MakeInterface and after FreeInterface, when the call does nothing.
    if (m_pcProgressTimer) m_pcProgressTimer->Restart();
}

void CUIScene::testItemType3(engine::Ref*) { engine::showMessage("sss", "ddd"); }
