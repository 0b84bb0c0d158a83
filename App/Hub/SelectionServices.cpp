// The host's services, but for the ads.

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "App/Hub/ServiceKeys.h"
#include "Engine/HostClasses.h"
#include "Library/Base/Java/Jni.h"

using engine::activityClass;

std::string CSelection::GetFlurry() const { return gtServiceKeys.analytics; }

// The game's entry holds a pointer to a member of `tagServiceKeys`, not a text. The key is
// therefore looked up at each call, for the game type that is set at that moment.
std::string CSelection::GetAdMob() const { return gtServiceKeys.*SelectionGame(m_nGameType).banner; }

std::string CSelection::GetTnkFactory() const { return gtServiceKeys.*SelectionGame(m_nGameType).offerWall; }

std::string CSelection::GetPackage() const { return gtServiceKeys.package; }

void CSelection::OpenDashboard() { CJni::pcJni()->Dashboard(activityClass); }

void CSelection::SendLearderboard(int board, int score) {
    // A score of 0 or less is not sent.
    if (score > 0) CJni::pcJni()->SetLeaderboard(activityClass, board, score);
}

void CSelection::SendLearderboards(int board, int score, int second) {
    // Only `score` decides whether the two are sent. `second` goes along unchecked, even if it is
    // 0 or negative.
    if (score > 0) CJni::pcJni()->SetLeaderboards(activityClass, board, score, second);
}

void CSelection::SendMessageboxOk(std::string const& title, std::string const& message) {
    CJni::pcJni()->ShowDialog(activityClass, title, message);
}

void CSelection::SendMessageboxOkCancel(std::string const& title, std::string const& message) {
    // The community is left before the dialog is asked for, unlike with the plain OK box.
    ExitCommunity();
    CJni::pcJni()->ShowDialogEnd(activityClass, title, message);
}

void CSelection::SendChangeResize() {
    // True stands for portrait. The host is told the hub's present orientation, while `PortOrLand`
    // passes on the one that its caller names.
    if (IsPortraitOrLandscape()) {
        CJni::pcJni()->Portrait(activityClass);
    } else {
        CJni::pcJni()->Landscape(activityClass);
    }
}

void CSelection::PortOrLand(bool portrait) { CJni::pcJni()->PortraitOrLandscape(activityClass, portrait); }

void CSelection::ChangeMultiTouch(bool on) { CJni::pcJni()->ChangeMultiTouch(activityClass, on); }

void CSelection::FlurryStart() { CJni::pcJni()->FlurryStart(activityClass, GetFlurry()); }

void CSelection::FlurryEnd() { CJni::pcJni()->FlurryEnd(activityClass); }

void CSelection::OpenPackageLinkOwn() {
    // Notes that the store covers the screen, before the host is asked to open it. The bit is
    // added to those already set: with the banner's 1 the state becomes 9.
    m_sAdState |= ADVIEW_STORE;
    CJni::pcJni()->OpenPackageLinkOwn(activityClass);
}

void CSelection::OpenPackageLink(std::string const& package) {
    m_sAdState |= ADVIEW_STORE;
    CJni::pcJni()->OpenPackageLink(activityClass, package);
}

void CSelection::ShowTnkFactory(std::string const& title) {
    // Returns before the state is touched. Otherwise a game without an offer wall would be marked
    // as covered by one that was never asked for.
    if (!UsesService(AD_SERVICE_OFFERWALL)) return;
    m_sAdState |= ADVIEW_OFFERWALL;
    CJni::pcJni()->ShowTnkFactory(activityClass, title);
}

void CSelection::PointTnkFactory() {
    // The same condition guards each of the offer wall calls below, so callers needn't ask first
    // whether the game has the service. For a game without it, nothing reaches the host and no
    // answer is to be expected.
    if (UsesService(AD_SERVICE_OFFERWALL)) CJni::pcJni()->PointTnkFactory(activityClass);
}

void CSelection::IsShowTnkFactory() {
    if (UsesService(AD_SERVICE_OFFERWALL)) CJni::pcJni()->IsShowTnkFactory(activityClass);
}

void CSelection::PurchaseTnkFactory(int points, std::string const& item) {
    if (UsesService(AD_SERVICE_OFFERWALL)) CJni::pcJni()->PurchaseTnkFactory(activityClass, points, item);
}

void CSelection::AllPointTnkFactory() {
    if (UsesService(AD_SERVICE_OFFERWALL)) CJni::pcJni()->AllPointTnkFactory(activityClass);
}

void CSelection::AllInstallTnkFactory() {
    if (UsesService(AD_SERVICE_OFFERWALL)) CJni::pcJni()->AllInstallTnkFactory(activityClass);
}
