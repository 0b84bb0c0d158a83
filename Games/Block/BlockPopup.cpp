/*
 * Builds a popup from a box, a text and one or two buttons, and has the screen's buttons disabled
 * until a handler calls CloseByButton.
 */
#include "Games/Block/BlockPopup.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockLayout.h"
#include "Games/Block/BlockScreen.h"

namespace {

using namespace blockres;

constexpr int kReviewPoints = 100;

constexpr tagPictureLayout kFrame{kPopupBox, At(204, 98)};
constexpr tagPlace kContentPlace = At(242, 147);
// The single button is centred on the board: 346 + 268 / 2 = 480. The pair below spans 270 to 690,
// with the same centre and a gap of 8.
constexpr tagButtonLayout kGift{kGiftButton, At(346, 387), {268, 90}};
constexpr tagButtonLayout kNoThanks{kNoButton, At(270, 387), {206, 90}};
constexpr tagButtonLayout kWrite{kWriteButton, At(484, 387), {206, 90}};

}  // namespace

void CBlockPopup::CreateBlockPopup(int form) {
    // Tested before StartOver, so that an unknown form leaves a popup that is already showing as
    // it is.
    if (form != BLOCKPOPUP_WELCOME && form != BLOCKPOPUP_REVIEW) return;
    StartOver();
    AddPicture(*this, kFrame);
    if (form == BLOCKPOPUP_WELCOME) {
        AddPicture(*this, {kWelcomeText, kContentPlace});
        AddMenu(*this, {{kGift, {this, &CBlockPopup::ButtonGift}}});
    } else {
        AddPicture(*this, {kReviewText, kContentPlace});
        AddMenu(*this, {{kNoThanks, {this, &CBlockPopup::ButtonNoThank}}, {kWrite, {this, &CBlockPopup::ButtonWrite}}});
    }
    Queue(&CBlockScreen::DisableButton);
    SetEnableShow(true);
}

void CBlockPopup::ButtonGift(engine::Ref*) { CloseByButton(); }

void CBlockPopup::ButtonNoThank(engine::Ref*) {
    CloseByButton();
    gcSelection.SetIsWriteReview(false);
}

void CBlockPopup::ButtonWrite(engine::Ref*) {
    CloseByButton();
    // The points are granted by the press itself, before the store page opens.
    gcSelection.AddPlayPoints(kReviewPoints);
    gcSelection.SetIsWriteReview(true);
    gcSelection.OpenPackageLink(gcSelection.GetPackage());
}
