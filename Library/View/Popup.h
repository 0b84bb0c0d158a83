#pragma once

#include "Engine/Actions.h"
#include "Engine/Layer.h"

/// The base of popups. A scene makes each of its popups once, with `AddPopup`, and keeps it as a hidden child. One that
/// changes from time to time is built anew whenever it is to show:
///
///     StartOver();
///     add(...);
///     SetEnableShow(true);
///
/// While it shows, it takes every touch that no menu takes. One that a touch closes overrides `fingerDown`.
class CPopup : public engine::Layer {
public:
    static constexpr std::uint8_t kDimmerOpacity = 125;

    /// Shows the popup and lets it take touches, or neither.
    virtual void SetEnableShow(bool show);

    void registerTouch() override;
    bool fingerDown(engine::Touch const&) override { return true; }
    void fingersDown(engine::Touches touches) override { fingerDown(touches.front()); }

protected:
    /// It starts hidden.
    CPopup() { setVisible(false); }

    /// Removes all that the popup showed, and dims the scene behind it; with an opacity of 0 that stays as it is.
    void StartOver(std::uint8_t dimmerOpacity = kDimmerOpacity);

    /// Calls an operation of the parent scene in a later frame, so that it may rebuild or replace this very popup:
    /// `Queue(&CBlockScene::ShowToggle)`. Calls keep their order, and come even when the popup has been hidden
    /// meanwhile.
    template <class Screen>
    void Queue(void (Screen::*operation)()) {
        run(engine::actions::call({dynamic_cast<Screen*>(parent()), operation}));
    }

    bool m_bTargetedTouch = true;  ///< False takes touch sets, which the scene behind hears too.
};

/// A hidden popup, which the parent owns.
template <class Popup>
Popup* AddPopup(engine::Node& parent, int z) {
    Popup* const popup = engine::make<Popup>();
    parent.add(popup, z);
    return popup;
}
