#pragma once

#include "Library/View/Popup.h"

/// The choice during a pause, on `CGameSceneD`.
class CPopupPause : public CPopup {
public:
    CPopupPause() { InitPopupPause(); }

    void InitPopupPause();
    void FreePopupPause() {}

    // The buttons. Each closes the popup.
    void itemMenu();
    void itemResume();
    void itemReplay();
};
