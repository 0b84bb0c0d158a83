/*
 * Sets the demo's widgets moving without end: keys are added to an animation first and then played
 * in a loop, while the timer runs on the engine's actions instead.
 */
#include "Games/WidgetDemo/DemoParts.h"

#include "Engine/Actions.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Texts/UnicodeTo.h"

void PlayLoop(CFlaxMgr& animation, std::initializer_list<tagDemoKey> keys) {
    constexpr CFPoint kCentre(0.5f, 0.5f);
    for (auto const& [seconds, pos, scale, rotate, skew, id] : keys) {
        animation.AddFlaxMgrAlpha(seconds, id, pos, scale, rotate, kOpaqueAlpha, kCentre, skew, 0);
    }
    animation.PlayFactor(/*inverse=*/false, /*loop=*/true);
}

void PlayPulse(CFlaxMgr& animation, CFPoint scale) {
    animation.AddFlaxMgrScale(1, scale);
    // Back to size 1, so the loop starts again without a jump.
    animation.AddFlaxMgrScale(1, {1, 1});
    animation.PlayFactor(/*inverse=*/false, /*loop=*/true);
}

void RevealQuestion(CTLBasis& label) {
    label.StopStep();  // Or one that is running would go on from where it is.
    label.SetLabelStep(0.1, UnicodeTo::UTF8ToAscii("낙서는 금지 되어야 하는 이유는 무엇일까요."), "");
    label.PlayStep(/*loop=*/true);
}

CDemoTimer::CDemoTimer() : RadialProgress(CTSprite::NewSprite("g_bt_resume.png")) {
    setReversed(true);
    Restart();
}

void CDemoTimer::Restart() {
    using namespace engine::actions;
    setPercent(0);
    // A second call would otherwise leave two sweeps running against each other on the same
    // percentage.
    stopActions();
    run(forever(progress(4, 100, 0)));
}
