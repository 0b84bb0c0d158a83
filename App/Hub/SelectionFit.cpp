// Fitting the game's design size into the window.

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// In which the fit's base velocity covers the window.
constexpr float kFitSeconds = 0.3f;

}  // namespace

int FitDesign(CSelection& hub, CFPoint window, CFPoint design) {
    return hub.MakeResize(window, design, LRTB_CENTER, 1, false);
}

int CSelection::MakeResize(CFPoint window) {
    auto const& game = SelectionGame(m_nGameType);
    gtResizeInfo.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
    return game.fit(*this, window, game.designSize);
}

int CSelection::MakeResize(CFPoint window, CFPoint design, int flags, float texScale, bool noTexScale) {
    tagResizeInfo& fit = gtResizeInfo;
    if (flags == 0) flags = fit.m_nResizeFlags;
    bool const isFirst = fit.m_cOriginArea.IsEmpty();
    bool const wasPortrait = fit.IsPortraitOrLandscape();
    if (window.IsClear()) {
        window = WinSize();
        if (window.IsPortraitOrLandscape() != design.IsPortraitOrLandscape()) window = window.Swap();
    }

    // The fit resets the velocities and the position type, so it comes first.
    fit.SetTransInfo(design.x, design.y, window.x, window.y, flags);
    fit.MakeSetVelocity(1, design);
    // Swipes are measured in design units, but the fit asks for more speed in a larger window: there no child could
    // turn a page. This is what it asks for in a window of the design's own size.
    fit.m_fFlingVelocity = design.Length() / kFitSeconds / 4;
    fit.SetTexInfo(texScale, texScale);
    fit.RemovePosType(POSTYPE_NOTEXSCALE);
    fit.InsertPosType(noTexScale ? POSTYPE_TRANS | POSTYPE_NOTEXSCALE : POSTYPE_TRANS);

    m_bPortrait = fit.IsPortraitOrLandscape();
    bool const screenIsPortrait = isFirst ? fit.IsWinPortraitOrLandscape() : wasPortrait;
    return m_bPortrait != screenIsPortrait ? SELECTION_TURNED : 0;
}

/// Keeps the texture scale and its use.
int CSelection::Refit(CFPoint window, CFPoint design, int flags) {
    return MakeResize(window, design, flags, gtResizeInfo.m_cTexScale.x, gtResizeInfo.IsPosType(POSTYPE_NOTEXSCALE));
}

void CSelection::ChangeView(int flags) { Refit(WinSize(), OriginSize().Swap(), flags); }

void CSelection::ChangeResize() { Refit(WinSize().Swap(), OriginSize(), 0); }

int CSelection::ChangePortraitOrLandscape(int flags) { return Refit(WinSize().Swap(), OriginSize().Swap(), flags); }

CFPoint CSelection::OriginSize() const { return gtResizeInfo.m_cOriginArea.Size(); }

CFPoint CSelection::WinSize() const { return gtResizeInfo.m_cWinArea.Size(); }

CFRect CSelection::ReSizeArea() const { return gtResizeInfo.m_cResizeArea; }

CFPoint CSelection::TransAreaScale() const { return gtResizeInfo.TransAreaScale(); }

CFPoint CSelection::TransAreaLTDiff() const { return gtResizeInfo.TransAreaLTDiff(); }

CFPoint CSelection::Resolution(CFPoint point, int edges) const { return gtResizeInfo.Resolution(point, edges); }

CFPoint CSelection::FindResolution(CFPoint point, int edges) const { return gtResizeInfo.FindResolution(point, edges); }

CFPoint CSelection::FindOriginResolution(CFPoint point, CFPoint reference) const {
    return gtResizeInfo.FindOriginResolution(point, reference);
}

CFPoint CSelection::FindResizeResolution(CFPoint& scale, CFPoint point) const {
    scale = TransAreaScale();
    return gtResizeInfo.FindResizeResolution(point);
}

CFPoint CSelection::StartFindOriginResolution(CFPoint& scale, CFPoint point, CFPoint reference) {
    scale = TransAreaScale();
    CFPoint const texScale = OriginSize() / reference;
    gtResizeInfo.SetTexInfo(texScale.x, texScale.y);
    return FindOriginResolution(point, reference);
}

void CSelection::EndFindOriginResolution() { gtResizeInfo.SetTexInfo(1, 1); }
