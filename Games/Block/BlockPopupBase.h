#pragma once

#include "Engine/Actions.h"
#include "Engine/Layer.h"

/// The base of the game's popups. A screen makes each of its popups once and keeps it as a hidden child. The popup's
/// create operation builds it anew and shows it:
///
///     StartOver();
///     AddPictures(*this, kPictures);
///     Queue(&CBlockScreen::DisableButton);
///     SetEnableShow(true);
///
/// While it shows, it takes every touch that no menu takes. One that a touch closes overrides `fingerDown`.
class CBlockPopupBase : public engine::Layer {
public:
    /// Shows the popup and lets it take touches, or neither.
    virtual void SetEnableShow(bool show);

    void registerTouch() override;
    bool fingerDown(engine::Touch const&) override { return true; }
    void fingersDown(engine::Touches touches) override { fingerDown(touches.front()); }

protected:
    /// It starts hidden.
    CBlockPopupBase() { setVisible(false); }

    /// Removes all that the popup showed, and dims the screen behind it.
    void StartOver();
    /// What every button does first: hides the popup, clicks, and gives the screen its buttons back.
    void CloseByButton();

    /// Calls an operation of the parent screen in a later frame, so that it may rebuild or replace this very popup.
    /// Calls keep their order, and come even when the popup has been hidden meanwhile.
    template <class Screen>
    void Queue(void (Screen::*operation)()) {
        run(engine::actions::call({dynamic_cast<Screen*>(parent()), operation}));
    }

    bool m_bTargetedTouch = true;  ///< False takes touch sets, which the screen behind hears too.
};
