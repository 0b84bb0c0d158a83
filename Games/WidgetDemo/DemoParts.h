#pragma once

#include <initializer_list>

#include "Engine/RadialProgress.h"
#include "Library/Widgets/BasisLabel.h"
#include "Library/Widgets/BasisMgr.h"

// What the scene, the popups and the process of the widget demo share.

inline constexpr unsigned kDemoShown = OBJECTINFO_DRAW | OBJECTINFO_PROCESS;
inline constexpr unsigned kDemoTouched = kDemoShown | OBJECTINFO_TOUCH;

/// A key of a demo animation, reached `seconds` after the last.
struct tagDemoKey {
    double seconds = 0;
    CFPoint pos = {};
    CFPoint scale{1, 1};
    float rotate = 0;
    CFPoint skew = {};
    int id = 0;
};

/// Adds the keys and plays them again and again.
void PlayLoop(CFlaxMgr& animation, std::initializer_list<tagDemoKey> keys);
/// Grows the animation to `scale` and back, a second each way, again and again.
void PlayPulse(CFlaxMgr& animation, CFPoint scale);

/// A new widget in the container. It ends with that.
template <class Widget>
Widget* AddWidget(CTSBasis_Manager& container, unsigned info) {
    auto* const widget = new Widget;
    container.AddTSBasis_Manager(info, 0, widget, widget);
    return widget;
}

/// Shows the demo's question character by character, from the first one on.
void RevealQuestion(CTLBasis& label);

/// A picture that is wiped away round its centre in four seconds, again and again.
class CDemoTimer : public engine::RadialProgress {
public:
    CDemoTimer();
    /// Begins with the full picture.
    void Restart();
};
