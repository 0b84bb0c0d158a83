/*
 * Puts scenes on the director for the game's screens: a slide to the next one, a jump to the
 * lobby, and a successor when the surface has changed, in which case that frame's Update is
 * skipped.
 */
#include "Games/Target/TargetScreen.h"

#include "Games/Target/LobbySceneD.h"
#include "Used/SoundManager.h"

using engine::director;

void CTargetScreen::SlideTo(engine::Scene* next, engine::Transition::Kind from) { director().show(next, {from, 0.3f}); }

void CTargetScreen::LeaveForBackground() {
    engine::Scene const* const scene = director().scene();
    if (!scene) return;
    auto const isOurs = [](engine::Node* node) { return dynamic_cast<CTargetScreen*>(node) != nullptr; };
    // A scene with none of these screens among its direct children stays.
    if (std::ranges::none_of(scene->children(), isOurs)) return;
    director().show(CLobbySceneD::scene());
    gcSoundManager.StopSoundSoundFile(false);  // Back in the foreground it would sound until the lobby is there.
}

void CTargetScreen::update(float seconds) {
    if (FollowSurface()) {
        director().show(MakeSuccessor());
    } else {
        Update(seconds);
    }
}
