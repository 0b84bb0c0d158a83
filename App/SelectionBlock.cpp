// The block game's share of the hub.

#include "App/Selection.h"
#include "App/SelectionGames.h"
#include "Games/Block/BlockProcess.h"

int CSelection::Fit_Block(CSelection& hub, CFPoint window, CFPoint design) {
    int const result = FitDesign(hub, window, design);
    // The flags are replaced, not added to: Android gets banner and offer wall, other platforms
    // the banner alone. The result of `FitDesign` is passed on untouched.
    hub.m_nAdService = AD_SERVICE_BANNER | (hub.IsAndroid() ? AD_SERVICE_OFFERWALL : 0);
    return result;
}

void CSelection::Layout_Block(CSelection& hub) {
    constexpr CFPoint kBlockSize(309, 288);
    constexpr CFPoint kCellSize(240, 210);
    constexpr CFRect kTray(0, 0, 960, 630);
    constexpr CFRect kLowerHalf(0, 329, 960, 640);
    hub.m_cBlockProcess.CreateBlock(BLOCKTYPE_BLOCK, 0, kBlockSize, kCellSize, kTray, kTray, kLowerHalf);
}
