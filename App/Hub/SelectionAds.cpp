// The ads: showing them, holding them back, and bringing them back.

#include "App/Hub/Selection.h"
#include "Engine/HostClasses.h"
#include "Library/Base/Java/Jni.h"
#include "Library/Base/LRTB.h"

using engine::activityClass;

namespace {

// Keeps two sets of view bits: m_sAdState for the ads that are wanted, m_sAdPending for those
// still to be brought up. A request made while ads are held enters both sets and stops there;
// otherwise it goes on to the host. When the hold is over, UpdateAd turns pending bits into
// timers. The edge noted with a banner request later gives the banner's rectangle.
constexpr double kReshowDelay = 0.5;

/// The host's layout rules that align a view with its parent's edge.
enum { kAlignTop = 10, kAlignBottom = 12 };

int Placement(bool top) { return top ? kAlignTop : kAlignBottom; }

}  // namespace

/// True when the view may be shown now; otherwise it is pending.
bool CSelection::WantAd(int view) {
    m_sAdState |= view;
    if (IsAdHeld()) m_sAdPending |= view;
    return !IsAdHeld();
}

bool CSelection::WantBanner(bool top) {
    // Asked first, so that without the banner service the edge and both sets of bits stay as they
    // were.
    if (!UsesService(AD_SERVICE_BANNER)) return false;
    m_sAdEdge = (top ? LRTB_TOP : LRTB_BOTTOM) | LRTB_CENTER;
    return WantAd(ADVIEW_BANNER);
}

/// True when the host is to be told.
bool CSelection::DropAd(int service, int view) {
    if (!UsesService(service)) return false;
    m_sAdState &= ~view;
    m_sAdPending &= ~view;
    return true;
}

void CSelection::MakeAd(bool top) {
    if (!WantBanner(top)) return;
    CJni::pcJni()->MakeAd(activityClass, Placement(top), GetAdMob());
    // An earlier hold may have left the bit set, and UpdateAd would then time another showing of a
    // banner just requested.
    m_sAdPending &= ~ADVIEW_BANNER;
}

void CSelection::ShowAd(bool top) {
    if (!WantBanner(top)) return;
    CJni::pcJni()->ShowAd(activityClass, Placement(top), GetAdMob());
    m_sAdPending &= ~ADVIEW_BANNER;
}

void CSelection::ShowAdfresca() {
    if (!UsesService(AD_SERVICE_SECOND) || !WantAd(ADVIEW_SECOND)) return;
    CJni::pcJni()->ShowAdfresca(activityClass);
    m_sAdPending &= ~ADVIEW_SECOND;
}

void CSelection::ClearAd() {
    if (DropAd(AD_SERVICE_BANNER, ADVIEW_BANNER)) CJni::pcJni()->ClearAd(activityClass);
}

void CSelection::HideAd() {
    if (DropAd(AD_SERVICE_BANNER, ADVIEW_BANNER)) CJni::pcJni()->HideAd(activityClass);
}

void CSelection::HideAdfresca() {
    if (DropAd(AD_SERVICE_SECOND, ADVIEW_SECOND)) CJni::pcJni()->HideAdfresca(activityClass);
}

void CSelection::PauseAd() { m_sAdPending |= m_sAdState & ADVIEW_BANNER; }

void CSelection::ResumeAd() { m_sAdState &= ~(ADVIEW_OFFERWALL | ADVIEW_STORE); }

void CSelection::UpdateAd() {
    if (IsAdHeld()) return;
    for (int const view : {ADVIEW_BANNER, ADVIEW_SECOND}) {
        if (!(m_sAdPending & view)) continue;
        SetTimer(TIMER_AD_RESHOW, view, kReshowDelay);
        // Cleared as the timer is set, or the next call would set it again. With both views
        // pending, this call times the banner and the next one the second view.
        m_sAdPending &= ~view;
        return;
    }
}

CFRect CSelection::AdEdgeArea(CFPoint screen, CFPoint banner) const { return BannerArea(screen, banner, false); }

CFRect CSelection::AdEdgeAreaHide(CFPoint screen, CFPoint banner) const { return BannerArea(screen, banner, true); }

CFRect CSelection::BannerArea(CFPoint screen, CFPoint banner, bool hidden) const {
    CFPoint corner;
    if (!(m_sAdEdge & (LRTB_TOP | LRTB_BOTTOM))) return {corner, banner};

    CFPoint const room = (IsPortraitOrLandscape() ? screen : screen.Swap()) - banner;
    float const beyond = hidden ? banner.y : 0;
    // With a screen of 480x800 and a banner of 320x50, room is 160x750. At the bottom y is 750
    // when shown and 800 when hidden, at the top 0 and -50; centred, x is 80.
    corner.y = m_sAdEdge & LRTB_TOP ? -beyond : room.y + beyond;
    if (m_sAdEdge & LRTB_CENTER) {
        corner.x = room.x / 2;
    } else if (m_sAdEdge & LRTB_RIGHT && !(m_sAdEdge & LRTB_LEFT)) {
        corner.x = room.x;
    }
    return {corner, banner};
}
