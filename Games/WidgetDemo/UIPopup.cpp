/*
 * Builds two popups of like content, one a widget container and one a layer of its own. In the
 * container, a release of the button arrives in BaseMessage, which passes it to CallFunction and
 * so starts the question anew; the timer is restarted apart from that, through ProgressTimer. Both
 * keep plain pointers to widgets that end with their containers, so these are set to null when the
 * content goes.
 */
#include "Games/WidgetDemo/UIPopup.h"

#include "Library/Base/LRTB.h"
#include "Library/View/ToTransform.h"

void CUISPopup::CreateSPopup() {
    // The qualified call passes over this class's own OnRemoveBasis; the members which that one
    // clears are all set anew below.
    CTBasis_Manager::OnRemoveBasis();
    removeChildren();

    SetSpriteArea("game_lb02.png", {100, 300});
    PlayLoop(*this, {{.seconds = 5, .rotate = -10}, {.seconds = 5, .rotate = 10}});

    m_pcButton = AddWidget<CTSBasis_Button>(*this, kDemoTouched);
    m_pcButton->CreateButton({}, "g_bt_replay.png", "g_bt_resume.png", "");

    m_pcLabel = AddWidget<CTLBasis>(*this, kDemoShown);
    m_pcLabel->setStyle({.font = "Arial", .fontSize = 18, .box = {100, 100}, .align = engine::Align::kCenter});
    m_pcLabel->setText("aldfasfdasdf");
    m_pcLabel->SetLabelArea({0, 50});

    add(CTSprite::NewSprite("g_bt_resume.png"));

    m_pcProgressTimer = engine::make<CDemoTimer>();
    add(m_pcProgressTimer);
    ToTransform::TransformType(this, m_pcProgressTimer, {100, 0}, 1, 1, false);
}

void CUISPopup::ProgressTimer() {
    if (m_pcProgressTimer) m_pcProgressTimer->Restart();
}

void CUISPopup::CallFunction(unsigned /*code*/, int /*value*/) {
    if (m_pcLabel) RevealQuestion(*m_pcLabel);
}

int CUISPopup::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt) {
    // Three things must fit: the message is for this popup, comes from its button, and tells of a
    // release.
    if (IsBaseID(receiver) && m_pcButton && m_pcButton->IsBaseID(sender) && code == WIDGETMESSAGE_UP) {
        CallFunction(code, value);
    }
    return 0;
}

void CUISPopup::OnRemoveBasis() {
    engine::drop(m_pcProgressTimer);
    m_pcButton = nullptr;
    m_pcLabel = nullptr;
    CTSBasis_Manager::OnRemoveBasis();
}

void CUIPopup::MakeInterface(bool /*portrait*/) {
    if (!m_pcRoot) return;
    m_pcRoot->SetMoveInfo(true);
    m_pcRoot->SetSpriteArea("game_lb02.png", {100, 10});

    m_pcButton = AddWidget<CTSBasis_Button>(*m_pcRoot, kDemoTouched);
    m_pcButton->CreateButton({}, "g_bt_replay.png", "g_bt_resume.png", "");

    m_pcLabel = AddWidget<CTLBasis>(*m_pcRoot, kDemoShown);
    m_pcLabel->SetLabelInfo("Arial", 18, {100, 100}, LRTB_LEFT | LRTB_CENTER);
    m_pcLabel->SetLabelArea("abcdefadfadfadf", {0, 50}, /*utf8=*/false);
}

void CUIPopup::FreeInterface() {
    m_pcButton = nullptr;
    m_pcLabel = nullptr;
}
