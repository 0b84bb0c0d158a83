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

void CHelpSceneD::Follow(int phase, engine::Touches touches) {
    double const now = CProcessSkip::GetProcess();
    m_cTouch.OnTouch(phase, ToFPoint(touches.front().location), now, now);
}

void CHelpSceneD::fingersDown(engine::Touches touches) { Follow(TOUCH_DOWN, touches); }

void CHelpSceneD::fingersUp(engine::Touches touches) {
    Follow(TOUCH_UP, touches);
    // On the screen y runs upward, so a finger that moved down gives the top.
    switch (m_cTouch.UpToDownDirectLRTB()) {
        case LRTB_RIGHT: return SlideTo(CLobbySceneD::scene(), Transition::kFromLeft);
        case LRTB_LEFT: return SlideTo(CLobbySceneD::scene(), Transition::kFromRight);
        case LRTB_TOP: return SlideTo(CLobbySceneD::scene(), Transition::kFromBottom);
        case LRTB_BOTTOM: return SlideTo(CLobbySceneD::scene(), Transition::kFromTop);
    }
}
