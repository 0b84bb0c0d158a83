/*
 * Shows the page of instructions and leads back to the lobby by button, key or swipe. One finger
 * is followed from its touch to its release, and the direction between the two decides from which
 * side the lobby slides in.
 */
#include "Games/Target/HelpSceneD.h"

#include "Games/Target/LobbySceneD.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/EngineGeometry.h"

namespace {

using Help = CHelpSceneD;
using engine::Transition;

constexpr tagTargetButton<Help> kBackButton[] = {{{"m_bt_back_help.png", {}, {}, {70, 60}}, {16, 17}, &Help::itemBack}};

}  // namespace

void CHelpSceneD::MakeInterface(bool) {
    AddPicture(*this, {"howtoplay.png", {0, 0}});
    AddMenu<Help>(*this, kBackButton);
}

void CHelpSceneD::itemBack() { SlideTo(CLobbySceneD::scene()); }

bool CHelpSceneD::Follow(int phase, engine::Touch const& touch) {
    double const now = CProcessSkip::GetProcess();
    return m_cTouch.OnTouch(touch.id, phase, ToFPoint(touch.location), now, now) != 0;
}

void CHelpSceneD::fingersDown(engine::Touches touches) { Follow(TOUCH_DOWN, touches.front()); }

void CHelpSceneD::fingersUp(engine::Touches touches) {
    auto const isFollowed = [this](engine::Touch const& touch) { return Follow(TOUCH_UP, touch); };
    // The search stops at the finger being followed, and if only others were lifted, the swipe
    // goes on.
    if (std::ranges::none_of(touches, isFollowed)) return;
    int const direction = m_cTouch.UpToDownDirectLRTB();
    m_cTouch.ClearTouch(true);  // Free for the next finger.
    // On the screen y runs upward, so a finger that moved down gives the top.
    switch (direction) {
        // The lobby comes from the side the finger left, as if it were pulled in. Without a clear
        // direction the page stays.
        case LRTB_RIGHT: return SlideTo(CLobbySceneD::scene(), Transition::kFromLeft);
        case LRTB_LEFT: return SlideTo(CLobbySceneD::scene(), Transition::kFromRight);
        case LRTB_TOP: return SlideTo(CLobbySceneD::scene(), Transition::kFromBottom);
        case LRTB_BOTTOM: return SlideTo(CLobbySceneD::scene(), Transition::kFromTop);
    }
}
