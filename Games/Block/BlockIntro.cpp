/*
 * Shows the logo on a white layer and fades to the main scene when its timer fires, after two
 * seconds if `IsHanOrEng` holds and after one otherwise.
 */
#include "Games/Block/BlockIntro.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockLayout.h"
#include "Games/Block/BlockMain.h"

namespace {

constexpr tagPictureLayout kPictures[] = {
    {blockres::kLogo, At(323, 166)},
    {blockres::kLogoFooter, At(267, 608, LRTB_BOTTOM)},
};

constexpr float kSeconds = 1;
constexpr float kKoreanSeconds = 2;

}  // namespace

bool CBlockIntro::setUp() {
    if (!Layer::setUp()) return false;
    add(engine::make<engine::ColorLayer>(engine::kWhite, engine::kOpaque));
    AddPictures(*this, kPictures);
    startTimer(&CBlockIntro::OnEnd, gcSelection.IsHanOrEng() ? kKoreanSeconds : kSeconds);
    return true;
}

void CBlockIntro::OnEnd(float) {
    // Stopped first, so that another tick can't start the fade again.
    stopTimer(&CBlockIntro::OnEnd);
    CBlockScreen::FadeTo(CBlockMain::scene());
}
