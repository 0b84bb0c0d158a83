/*
 * Gives the game's screens their common frame, in which a changed surface is followed by `Rebuild`
 * before the hub's clock is asked whether a step is due.
 */
#include "Games/Block/BlockScreen.h"

#include "App/Hub/Selection.h"
#include "Engine/Director.h"
#include "Used/GameData.h"

namespace {

constexpr engine::Transition kScreenChange{engine::Transition::kFade, 0.2f};

}  // namespace

void CBlockScreen::FadeTo(engine::Scene* next) { engine::director().show(next, kScreenChange); }

void CBlockScreen::update(float seconds) {
    if (FollowSurface()) Rebuild();
    // A step of 0 means that none is due in this frame.
    if (double const step = gcSelection.UpdateProcessSkip(seconds); step != 0) Update(static_cast<float>(step));
}

void CBlockScreen::OnKeyBack() {
    gcGameData.SavePlay();
    gcSelection.SendMessageboxOkCancel("Notice", "Do you want to EXIT!");
}
