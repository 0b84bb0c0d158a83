#include "Games/Block/BlockScreen.h"

#include "App/Selection.h"
#include "Engine/Director.h"
#include "Library/View/EngineGeometry.h"
#include "Used/GameData.h"

namespace {

constexpr engine::Transition kScreenChange{engine::Transition::kFade, 0.2f};

/// Nothing is fitted on a layer of another size than the fit's window, though touches still are: they would miss.
void FitToSurface() {
    CFPoint const surface = ToFPoint(engine::windowSize());
    if (surface == gcSelection.WinSize()) return;
    gcSelection.MakeResize(surface);
    CResourceID::LoadPList();  // The title's sheets go by the window's width.
}

}  // namespace

void CBlockScreen::FadeTo(engine::Scene* next) { engine::director().show(next, kScreenChange); }

bool CBlockScreen::setUp() {
    FitToSurface();
    return CLayer::setUp();
}

void CBlockScreen::update(float seconds) {
    if (size() != engine::windowSize()) {
        FitToSurface();
        coverWindow();
        Rebuild();
    }
    if (double const step = gcSelection.UpdateProcessSkip(seconds); step != 0) Update(static_cast<float>(step));
}

void CBlockScreen::OnKeyBack() {
    gcGameData.SavePlay();
    gcSelection.SendMessageboxOkCancel("Notice", "Do you want to EXIT!");
}
