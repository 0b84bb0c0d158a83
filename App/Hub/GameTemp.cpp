/*
 * Builds a test layer of command buttons and three coloured text lines. A press goes through
 * OnValue to the hub's current game. MakeInterface and FreeInterface are the two halves of a
 * rebuild, which OnChangeResize requests.
 */
#include "App/Hub/GameTemp.h"

#include "App/Hub/Selection.h"
#include "App/Hub/TestLayer.h"
#include "Engine/Dialog.h"
#include "Library/View/ToTransform.h"
#include "Used/GameData.h"

namespace {

/// The options are commands of the current game's own.
constexpr tagTestButton kButtons[] = {
    {"Play", TESTCOMMAND_START},
    {"Stop", TESTCOMMAND_STOP},
    {"Opt0", 0},
    {"Opt1", 1},
    {"Opt2", 2},
    {"Opt3", 3},
    {"Opt4", 4},
    {"Opt5", 5},
    {"Opt6", 6},
    {"Opt7", 7},
};

// One colour for each entry of m_pLabels; a longer label array would read past the end.
constexpr engine::Color kLabelColors[] = {{0, 255, 0}, {255, 255, 0}, {255, 0, 0}};

}  // namespace

void CGameTemp::MakeInterface(bool portrait) {
    SetTouchOnly(false);
    CGameData::LoadResourceType();
    AddTestButtons(*this, kButtons, portrait ? engine::Point(10, 675) : engine::Point(100, 405), portrait,
                   [this](int command) {
                       if (gcSelection.OnValue(command, nullptr) == SELECTION_TURNED) SetChangeResize();
                   });

    for (int index = 0; auto& label : m_pLabels) {
        label = engine::make<engine::Label>("=", engine::TextStyle{.fontSize = 24, .box = {480, 25}});
        // The lines stand one box height apart, at y 725, 750 and 775. The index moves on in the
        // next statement, so position and colour use the same one.
        ToTransform::TransformType(this, label, engine::Point(0, 725 + 25 * index), 1, 1, false);
        label->setColor(kLabelColors[index++]);
        add(label);
    }
}

void CGameTemp::FreeInterface() {
    m_cSprites.DelTObjectMgr(this);
    // MakeInterface makes new labels and adds them to the layer, so the old ones have to go before
    // it runs again.
    for (auto& label : m_pLabels) engine::drop(label);
}

void CGameTemp::OnKeyBack() { engine::showMessage("error", "OnKeyBack"); }
void CGameTemp::OnKeyMenu() { engine::showMessage("error", "OnKeyMenu"); }

void CGameTemp::OnChangeResize(float) {
    stopTimer(&CGameTemp::OnChangeResize);
    RebuildInterface(*this);
}

void CGameTemp::orientationChanged(engine::Ref*) { FollowOrientation(*this); }
