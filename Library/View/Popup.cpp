/*
 * Shows or hides a popup together with its touches, and empties it so that it can be built anew.
 */
#include "Library/View/Popup.h"

void CPopup::SetEnableShow(bool show) {
    setVisible(show);
    enableTouch(show);
}

void CPopup::registerTouch() {
    if (m_bTargetedTouch) {
        takeSingleTouches(/*swallow=*/true);
    } else {
        takeTouchSets();
    }
}

void CPopup::StartOver(std::uint8_t dimmerOpacity) {
    removeChildren();
    if (dimmerOpacity > 0) add(engine::make<engine::ColorLayer>(engine::kBlack, dimmerOpacity));
}
