// The fit of tagResizeInfo, and direct resizing. Conversions are in ResizeConversions.cpp, node transforms, move times
// and resolutions in ResizeTransforms.cpp.
#include "Library/View/Records/ResizeInfo.h"

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Texts/ToString.h"

constinit tagResizeInfo gtResizeInfo;

namespace {

/// The base velocity crosses the fitted area in this many seconds.
constexpr float kCrossingTime = 0.3f;

/// A span of `size` at the flagged end of `window`, or from `centredLow` when neither end is flagged.
Span KeepToSide(Axis const& axis, int flags, CFRect window, float size, float centredLow) {
    Span const span = axis.Of(window);
    if (flags & axis.lowFlag) return {span.low, span.low + size};
    if (flags & axis.highFlag) return {span.high - size, span.high};
    return {centredLow, centredLow + size};
}

/// `window` narrowed to `size` on one axis.
CFRect Narrow(CFRect window, Axis const& axis, float size, int flags) {
    axis.Set(window, KeepToSide(axis, flags, window, size, axis.Of(window).Center() - size / 2));
    return window;
}

CFRect Fit(CFRect design, CFRect window, int flags) {
    if (flags == 0 || window == design) return window;
    if ((flags & RESIZE_UNSCALED) && window.InSideRect(design)) {
        return RectByAxis([&](Axis const& axis) {
            float const size = axis.Of(design).Size();
            return KeepToSide(axis, flags, window, size, (axis.Of(window).Size() - size) / 2);
        });
    }
    if (float const width = window.Height() * design.RatioH(); width < window.Width()) {
        return Narrow(window, kAxisX, width, flags);
    }
    if (float const height = window.Width() * design.RatioV(); height < window.Height()) {
        return Narrow(window, kAxisY, height, flags);
    }
    return window;
}

/// 1 on an axis where either has no extent.
CFPoint SizeRatio(CFRect area, CFRect design) {
    return PointByAxis([&](Axis const& axis) {
        float const size = axis.Of(area).Size();
        float const designSize = axis.Of(design).Size();
        return size == 0 || designSize == 0 ? 1 : size / designSize;
    });
}

/// Clips `area`, as it appears when scaled about `anchor`, along with its texture. An unusable limit cuts nothing.
void ClipTextured(CFRect limit, CFRect& area, CFRect& texture, CFPoint scale, CFPoint anchor) {
    if (!limit.IsUsable()) return;
    if (scale.IsValue(1)) return limit.MakeInSideRect(&area, &texture);
    limit.MakeInSideRect(&area, &texture, scale.x, scale.y, anchor);
}

}  // namespace

void tagResizeInfo::Clear() {
    tagResizeInfo cleared;
    cleared.m_cTransResizeScale = m_cTransResizeScale;
    cleared.m_fFlingVelocity = m_fFlingVelocity;
    *this = cleared;
}

void tagResizeInfo::SetWinInfo(float width, float height, int flags) {
    m_cFrameArea.SetRect(width, height);
    m_nWinFlags = flags;
    MakeReSizeInfo();
}

void tagResizeInfo::SetReSizeInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags) {
    m_bFlipY = false;
    m_nResizeFlags = flags;

    CFPoint design(originWidth, originHeight);
    CFPoint window(winWidth, winHeight);
    if (design.IsClear()) design = window;
    if (window.IsClear()) window = design;
    if (design.x == 0 || design.y == 0 || window.x == 0 || window.y == 0) return Clear();

    auto const inFrame = [this](CFPoint size) {
        return m_cFrameArea.IsUsable() ? m_cFrameArea.EdgeArea(size.x, size.y, m_nWinFlags) : CFRect(CFPoint(), size);
    };
    m_cOriginArea = inFrame(design);
    m_cWinArea = inFrame(window);
    MakeReSizeInfo();
}

void tagResizeInfo::SetTransInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags) {
    SetReSizeInfo(originWidth, originHeight, winWidth, winHeight, flags);
    SaveFit();
    ChoosePosType();
    m_bTransInfo = true;
}

void tagResizeInfo::ChangeOriginArea(float originWidth, float originHeight, int flags) {
    SetTransInfo(originWidth, originHeight, m_cTransWinArea.Width(), m_cTransWinArea.Height(),
                 flags ? flags : m_nResizeFlags);
}

void tagResizeInfo::ChangeWinArea(float winWidth, float winHeight, int flags) {
    SetTransInfo(m_cTransOriginArea.Width(), m_cTransOriginArea.Height(), winWidth, winHeight,
                 flags ? flags : m_nResizeFlags);
}

void tagResizeInfo::MakeReSizeInfo() {
    m_cResizeArea = Fit(m_cOriginArea, m_cWinArea, m_nResizeFlags);
    m_cWinScale = SizeRatio(m_cWinArea, m_cOriginArea);
    m_cResizeScale = SizeRatio(m_cResizeArea, m_cOriginArea);

    m_fMoveVelocity = MakeVelocity(kCrossingTime, m_cResizeArea.BottomRight());
    m_fFlingVelocity = m_fBaseVelocity / 4;

    if (!m_cTransResizeArea.IsUsable()) SaveFit();
    ChoosePosType();
}

void tagResizeInfo::SaveFit() {
    m_cTransOriginArea = m_cOriginArea;
    m_cTransWinArea = m_cWinArea;
    m_cTransResizeArea = m_cResizeArea;
    m_cTransResizeScale = m_cResizeScale;
}

void tagResizeInfo::ChoosePosType() {
    if (IsScale() || IsTransResize()) return SetPosType(POSTYPE_RESIZE);
    SetPosType(IsTrans() ? POSTYPE_TRANS : 0);
}

std::string tagResizeInfo::ResizeInfo() const {
    return ToString::Format("O[%f:%f],W[%f:%f],R[%f:%f:%f:%f]", m_cTransOriginArea.Width(), m_cTransOriginArea.Height(),
                            m_cTransWinArea.Width(), m_cTransWinArea.Height(), m_cTransResizeArea.left,
                            m_cTransResizeArea.top, m_cTransResizeArea.right, m_cTransResizeArea.bottom);
}

// Direct resizing

CFRect tagResizeInfo::GetReSize(CFRect area) const {
    if (area.IsEmpty() || !IsDirect()) return area;
    m_cOriginArea.MakeInSideRect(&area);
    return GetTransformArea(area);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect clip) const {
    if (area.IsEmpty() || (!clip.IsUsable() && !m_cOriginArea.IsUsable())) return area;
    clip.MakeInSideRect(&area);
    m_cOriginArea.MakeInSideRect(&area);
    return IsDirect() ? GetTransformArea(area) : area;
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect& outTexture) const {
    return GetReSize(area, texture, 1, 1, CFPoint(), outTexture);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect clip, CFRect& outTexture) const {
    return GetReSize(area, texture, clip, 1, 1, CFPoint(), outTexture);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, float scaleX, float scaleY, CFPoint anchor,
                                CFRect& outTexture) const {
    outTexture = texture;
    return IsDirect() ? GetReSize(area, texture, CFRect(), scaleX, scaleY, anchor, outTexture) : area;
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect clip, float scaleX, float scaleY, CFPoint anchor,
                                CFRect& outTexture) const {
    outTexture = texture;
    if (area.IsEmpty()) return area;
    CFPoint const scale = IsDirect() ? CFPoint(scaleX, scaleY) : CFPoint(1, 1);
    ClipTextured(clip, area, outTexture, scale, anchor);
    ClipTextured(m_cOriginArea, area, outTexture, scale, anchor);
    return IsDirect() ? GetTransformArea(area) : area;
}

CFPoint tagResizeInfo::ResizePos(CFPoint p, CFPoint scale, bool offset) const {
    if (!IsDirect()) return p * scale;
    return p * m_cResizeScale * scale + (offset ? m_cResizeArea.TopLeft() : CFPoint());
}

CFPoint tagResizeInfo::TouchPos(CFPoint p) {
    m_cTouchPos = p;
    if (!IsDirect() || IsResizeZero()) return p;
    m_cTouchWinPos = p * m_cWinScale;
    return GetOriginalPos(m_cTouchWinPos);
}

CFPoint tagResizeInfo::TouchOriginPos(CFPoint p) const {
    return IsDirect() && !IsResizeZero() ? GetTransformPos(p) / m_cWinScale : p;
}

CFPoint tagResizeInfo::TouchWinPos(CFPoint p) const { return IsDirect() && !IsResizeZero() ? GetTransformPos(p) : p; }
