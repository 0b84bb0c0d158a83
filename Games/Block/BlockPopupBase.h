#pragma once

#include "Library/View/Popup.h"

/// The base of the game's popups. The operation that creates one builds it anew and shows it:
///
///     StartOver();
///     AddPictures(*this, kPictures);
///     Queue(&CBlockScreen::DisableButton);
///     SetEnableShow(true);
class CBlockPopupBase : public CPopup {
protected:
    /// What every button does first: hides the popup, clicks, and gives the screen its buttons back.
    void CloseByButton();
};
