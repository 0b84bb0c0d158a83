#include "Games/Block/BlockPopupBase.h"

#include "Games/Block/BlockScreen.h"
#include "Games/Block/BlockSound.h"

namespace {

constexpr std::uint8_t kDimmerOpacity = 125;

}  // namespace

void CBlockPopupBase::SetEnableShow(bool show) {
    setVisible(show);
    enableTouch(show);
}

void CBlockPopupBase::registerTouch() {
    if (m_bTargetedTouch) {
        takeSingleTouches(/*swallow=*/true);
    } else {
        takeTouchSets();
    }
}

void CBlockPopupBase::StartOver() {
    removeChildren();
    add(engine::make<engine::ColorLayer>(engine::kBlack, kDimmerOpacity));
}

void CBlockPopupBase::CloseByButton() {
    SetEnableShow(false);
    PlayEffect(blockres::kButtonSound);
    Queue(&CBlockScreen::EnableButton);
}
