/*
 * Hides a popup with a click and queues the return of the screen's buttons.
 */
#include "Games/Block/BlockPopupBase.h"

#include "Games/Block/BlockScreen.h"
#include "Games/Block/BlockSound.h"

void CBlockPopupBase::CloseByButton() {
    SetEnableShow(false);
    PlayEffect(blockres::kButtonSound);
    Queue(&CBlockScreen::EnableButton);
}
