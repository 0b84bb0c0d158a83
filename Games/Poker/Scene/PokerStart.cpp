/*
 * Leads from the start button to the beginning of a hand. CreatePokerStart shows the button and
 * starts a timer; a press or the end of that timer reaches ButtonStart, which swaps the button for
 * a countdown. Update then waits for the countdown's end, queues the reset of the seats, hides the
 * popup and lets the selection play on.
 */
#include "Games/Poker/Scene/PokerStart.h"

#include "App/Hub/Selection.h"
#include "Games/Poker/PokerResources.h"
#include "Games/Poker/Scene/PokerScene.h"
#include "Library/View/Button.h"
#include "Library/View/ToTransform.h"

using pokerres::kStart;

void CPokerStart::CreatePokerStart() {
    constexpr engine::Point kCorner{277.5f, 189.5f};
    constexpr engine::Size kButtonSize{245, 101};
    // Seconds until OnEnd presses the button by itself.
    constexpr float kPatience = 2.8f;

    StartOver();
    engine::MenuItem* const button =
        MakeButton({.normal = kStart.Name(), .pressed = (kStart + 2).Name(), .size = kButtonSize},
                   {this, &CPokerStart::ButtonStart});
    ToTransform::TransformType(this, button, kCorner, 1, 1, false);
    pStartMenu = engine::makeMenu({button});
    add(pStartMenu, 0);

    pCountdown = CTVSpriteSP::NewSprite(kStart.Name());
    for (int phase = 0; phase < pokerres::kStartPhases; ++phase) pCountdown->AddString((kStart + phase).Name());
    pCountdown->SetSpritePos(this, kCorner, 1);
    pCountdown->setVisible(false);
    add(pCountdown, 1);

    startTimer(&CPokerStart::OnEnd, kPatience);
    SetEnableShow(true);
}

void CPokerStart::OnEnd(float) {
    stopTimer(&CPokerStart::OnEnd);
    ButtonStart(nullptr);
}

void CPokerStart::ButtonStart(engine::Ref*) {
    constexpr double kPhaseTime = 0.1;
    if (!pCountdown) return;
    pStartMenu->setVisible(false);
    pStartMenu->enableTouch(false);
    pCountdown->PlayString(kPhaseTime, 0);
    pCountdown->setVisible(true);
}

// The scene calls this only while the popup is visible, so hiding it below also ends these steps
// and one countdown starts play once.
void CPokerStart::Update(double dt) {
    if (!pCountdown || !tagProcess::IsEnd(pCountdown->OnProcess(dt))) return;
    Queue(&CPokerScene::ResetPlayerPos);
    SetEnableShow(false);
    gcSelection.PlayDelay(0);
}
