/*
 * Fits a design area into a window and derives scales, speeds and the position type from the
 * result. The sizes are placed in the frame, if one is set, then fitted, and the outcome is held
 * twice: as the current fit and as a saved one, which the resolution methods read. The first
 * usable fit is saved by itself; later ones only through SetTransInfo and the two Change methods
 * built on it. The frame has to be set before the sizes, since it is consulted when they are
 * placed. Travel times come from speeds that each new fit works out again.
 */
#include "Library/View/Records/ResizeFit.h"

#include <cmath>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Geometry/Velocity.h"
#include "Library/Base/Texts/ToString.h"

namespace {

using Velocity = CTVelocity<float, float>;

/// The base velocity crosses the fitted area in this many seconds.
constexpr float kCrossingTime = 0.3f;

/// A span of `size` at the flagged end of `window`, or from `centredLow` when neither end is flagged.
Span KeepToSide(Axis const& axis, int flags, CFRect window, float size, float centredLow) {
    // The low side is asked first and wins if both are flagged. For a window from 0 to 800 and a
    // size of 600, the low flag gives 0 to 600, the high flag 200 to 800.
    Span const span = axis.Of(window);
    if (flags & axis.lowFlag) return {span.low, span.low + size};
    if (flags & axis.highFlag) return {span.high - size, span.high};
    return {centredLow, centredLow + size};
}

/// `window` narrowed to `size` on one axis.
CFRect Narrow(CFRect window, Axis const& axis, float size, int flags) {
    // `window` is a copy, so the other axis keeps the window's full extent.
    axis.Set(window, KeepToSide(axis, flags, window, size, axis.Of(window).Center() - size / 2));
    return window;
}

// Without flags the design is stretched over the whole window, each axis with its own scale.
// Otherwise its aspect is kept by narrowing one axis at most.
CFRect Fit(CFRect design, CFRect window, int flags) {
    if (flags == 0 || window == design) return window;
    // The design keeps its own size only if it passes this test against the window; if not, it is
    // scaled by the steps below like any other.
    if ((flags & RESIZE_UNSCALED) && window.InSideRect(design)) {
        return RectByAxis([&](Axis const& axis) {
            float const size = axis.Of(design).Size();
            return KeepToSide(axis, flags, window, size, (axis.Of(window).Size() - size) / 2);
        });
    }
    // The width the design would have at full window height. A design of 800 by 600 in a window of
    // 1920 by 1080 needs 1440, so the width is narrowed, to 240 to 1680 when centred.
    if (float const width = window.Height() * design.RatioH(); width < window.Width()) {
        return Narrow(window, kAxisX, width, flags);
    }
    if (float const height = window.Width() * design.RatioV(); height < window.Height()) {
        return Narrow(window, kAxisY, height, flags);
    }
    // Reached when both have the same aspect: the window is filled exactly.
    return window;
}

/// 1 on an axis where either has no extent.
CFPoint SizeRatio(CFRect area, CFRect design) {
    // The 1 avoids a division by zero here and also keeps the scale fit to divide by, as
    // FindResolution does.
    return PointByAxis([&](Axis const& axis) {
        float const size = axis.Of(area).Size();
        float const designSize = axis.Of(design).Size();
        return size == 0 || designSize == 0 ? 1 : size / designSize;
    });
}

// How far the bottom-right corner travels when `r` is scaled. The timing methods take the length
// of this way as the distance.
CFPoint ScalingWay(CFRect r, float scaleX, float scaleY) {
    return r.ScaleArea(scaleX, scaleY, LRTB_LEFT | LRTB_TOP).BottomRight() - r.BottomRight();
}

}  // namespace

// The saved scale and the fling velocity survive. All else returns to its defaults, the frame and
// the flags included, so SetWinInfo must be called again for a frame to count.
void tagResizeFit::Clear() {
    tagResizeFit cleared;
    cleared.m_cTransResizeScale = m_cTransResizeScale;
    cleared.m_fFlingVelocity = m_fFlingVelocity;
    *this = cleared;
}

// Refits the areas as they were last placed. The new frame moves them only when SetReSizeInfo
// places them again.
void tagResizeFit::SetWinInfo(float width, float height, int flags) {
    m_cFrameArea.SetRect(width, height);
    m_nWinFlags = flags;
    MakeReSizeInfo();
}

void tagResizeFit::SetReSizeInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags) {
    m_bFlipY = false;
    m_nResizeFlags = flags;

    CFPoint design(originWidth, originHeight);
    CFPoint window(winWidth, winHeight);
    // A size left out takes the other one's, which gives a scale of 1. If both are missing, or one
    // axis is still 0, no fit is made and the state is cleared.
    if (design.IsClear()) design = window;
    if (window.IsClear()) window = design;
    if (design.x == 0 || design.y == 0 || window.x == 0 || window.y == 0) return Clear();

    auto const inFrame = [this](CFPoint size) {
        // Without a usable frame the areas start at the origin.
        return m_cFrameArea.IsUsable() ? m_cFrameArea.EdgeArea(size.x, size.y, m_nWinFlags) : CFRect(CFPoint(), size);
    };
    m_cOriginArea = inFrame(design);
    m_cWinArea = inFrame(window);
    MakeReSizeInfo();
}

void tagResizeFit::SetTransInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags) {
    SetReSizeInfo(originWidth, originHeight, winWidth, winHeight, flags);
    // MakeReSizeInfo saves only when no usable fit is saved yet, so the new fit is saved here
    // explicitly. The position type is chosen again afterwards, because the first choice was made
    // before the saved fit was replaced.
    SaveFit();
    ChoosePosType();
    m_bTransInfo = true;
}

// The window size comes from the saved fit, not the current one. Flags of 0 mean the present ones,
// so this call cannot switch the flags off.
void tagResizeFit::ChangeOriginArea(float originWidth, float originHeight, int flags) {
    SetTransInfo(originWidth, originHeight, m_cTransWinArea.Width(), m_cTransWinArea.Height(),
                 flags ? flags : m_nResizeFlags);
}

void tagResizeFit::ChangeWinArea(float winWidth, float winHeight, int flags) {
    SetTransInfo(m_cTransOriginArea.Width(), m_cTransOriginArea.Height(), winWidth, winHeight,
                 flags ? flags : m_nResizeFlags);
}

void tagResizeFit::MakeReSizeInfo() {
    m_cResizeArea = Fit(m_cOriginArea, m_cWinArea, m_nResizeFlags);
    m_cWinScale = SizeRatio(m_cWinArea, m_cOriginArea);
    m_cResizeScale = SizeRatio(m_cResizeArea, m_cOriginArea);

    // MakeVelocity also sets the base velocity, which the next line divides, so the order matters.
    // An area of 800 by 600 at the origin has a diagonal of 1000: about 3333 units a second, and
    // 833 for the fling. A speed set earlier through MakeSetVelocity is lost.
    m_fMoveVelocity = MakeVelocity(kCrossingTime, m_cResizeArea.BottomRight());
    m_fFlingVelocity = m_fBaseVelocity / 4;

    if (!m_cTransResizeArea.IsUsable()) SaveFit();
    ChoosePosType();
}

// The four values belong to one fit and must be replaced together; the resolution methods combine
// areas and scale.
void tagResizeFit::SaveFit() {
    m_cTransOriginArea = m_cOriginArea;
    m_cTransWinArea = m_cWinArea;
    m_cTransResizeArea = m_cResizeArea;
    m_cTransResizeScale = m_cResizeScale;
}

void tagResizeFit::ChoosePosType() {
    // Resizing goes before mere shifting when both apply.
    if (IsScale() || IsTransResize()) return SetPosType(POSTYPE_RESIZE);
    SetPosType(IsTrans() ? POSTYPE_TRANS : 0);
}

std::string tagResizeFit::ResizeInfo() const {
    return ToString::Format("O[%f:%f],W[%f:%f],R[%f:%f:%f:%f]", m_cTransOriginArea.Width(), m_cTransOriginArea.Height(),
                            m_cTransWinArea.Width(), m_cTransWinArea.Height(), m_cTransResizeArea.left,
                            m_cTransResizeArea.top, m_cTransResizeArea.right, m_cTransResizeArea.bottom);
}

// Unless forced, a position type must be set and the parent must be exactly as large as the saved
// window. A clear parent size counts as the window and passes.
bool tagResizeFit::IsTransform(CFPoint parentSize, bool force) const {
    return force || (m_nPosType != 0 && ParentOrWindow(parentSize) == m_cTransWinArea.Size());
}

CFPoint tagResizeFit::ParentOrWindow(CFPoint parentSize) const {
    return parentSize.IsClear() ? m_cTransWinArea.Size() : parentSize;
}

CFRect tagResizeFit::ObjectBox(int type, CFPoint pos, CFPoint size, float height) {
    CFPoint const half = size.Half();
    switch (type) {
        case TRANSFORM_LEFTTOP_LRTBTOLRBT: return Flip(CFRect(pos, size), height);
        case TRANSFORM_CENTER_LRTBTOLRBT: return Flip(CFRect(pos, size, LRTB_CENTER), height);
        case TRANSFORM_CENTER_LRBT: return {pos.x - half.x, pos.y + half.y, pos.x + half.x, pos.y - half.y};
        case TRANSFORM_LEFTBOTTOM_LRBT: return {pos, size.x, -size.y};
        default: return {pos, size};
    }
}

// Velocities and times

float tagResizeFit::MakeVelocity(float time, CFPoint size) {
    return m_fBaseVelocity = Velocity::VelocityDT(size.Length(), time);
}

// Changes the speed behind MoveSetTime and leaves the base velocity, and with it MoveTime, alone.
float tagResizeFit::MakeSetVelocity(float time, CFPoint size) {
    return m_fMoveVelocity = Velocity::VelocityDT(size.Length(), time);
}

float tagResizeFit::MoveTime(float distance) const { return Velocity::TimeVDLength(m_fBaseVelocity, distance); }

float tagResizeFit::MoveTime(CFPoint way) const { return MoveTime(way.Length()); }

float tagResizeFit::MoveTime(CFPoint from, CFPoint to) const { return MoveTime(to - from); }

float tagResizeFit::MoveTime(CFRect r, float scaleX, float scaleY) const {
    return MoveTime(ScalingWay(r, scaleX, scaleY));
}

float tagResizeFit::MoveSetTime(float distance) const { return Velocity::TimeVDLength(m_fMoveVelocity, distance); }

float tagResizeFit::MoveSetTime(CFPoint way) const { return MoveSetTime(way.Length()); }

float tagResizeFit::MoveSetTime(CFPoint from, CFPoint to) const { return MoveSetTime(to - from); }

float tagResizeFit::MoveSetTime(CFRect r, float scaleX, float scaleY) const {
    return MoveSetTime(ScalingWay(r, scaleX, scaleY));
}

float tagResizeFit::MoveVelocityTime(float velocity, CFPoint way) const {
    // A velocity of 0 stands for the current move velocity.
    return Velocity::TimeVDLength(velocity == 0 ? m_fMoveVelocity : velocity, way.Length());
}

float tagResizeFit::MoveVelocityTime(float velocity, CFPoint from, CFPoint to) const {
    return MoveVelocityTime(velocity, to - from);
}

// Resolutions

CFPoint tagResizeFit::PosResolution(CFPoint p, CFPoint from, CFPoint to) {
    return from.IsClear() || to.IsClear() ? p : p * to / from;
}

CFPoint tagResizeFit::PosResolution(CFPoint p, CFPoint from, CFRect area) {
    // A point of (400, 300) in 800 by 600, put into an area at (240, 0) of 1440 by 1080, becomes
    // (960, 540).
    return from.IsClear() || area.IsEmpty() ? p : area.TopLeft() + p * area.Size() / from;
}

CFPoint tagResizeFit::PosResolution(CFPoint p, CFPoint from, CFPoint to, CFPoint parentSize, bool force) const {
    p = PosResolution(p, from, to);
    // Adds the whole difference between the saved fitted size and `to`: 1440 by 1080 against 1400
    // by 1000 shifts by (40, 80).
    return IsTransform(parentSize, force) ? p + (m_cTransResizeArea.Size() - to) : p;
}

CFPoint tagResizeFit::PosResolution(CFPoint p, CFPoint parentSize, bool force) const {
    return IsTransform(parentSize, force) ? ToWindow(p) : p + Offset();
}

CFPoint tagResizeFit::Resolution(CFPoint p, int flags) const {
    CFRect const& design = m_cTransOriginArea;
    CFRect const& window = m_cTransWinArea;
    if (design == window) return p;
    // The size gap has no sign, so the direction comes from `flags` and the aspect gap alone. With
    // equal aspects the shift is 0, however much the sizes differ.
    CFPoint const sizeGap(std::fabs(design.Width() - window.Width()), std::fabs(design.Height() - window.Height()));
    CFPoint const aspectGap(window.RatioH() - design.RatioH(), window.RatioV() - design.RatioV());
    return p + CFPoint().EdgeDirect(flags) * sizeGap * aspectGap;
}

CFPoint tagResizeFit::FindResolution(CFPoint p, int flags) const {
    if (m_cTransOriginArea == m_cTransWinArea || flags == 0) return p;
    // The offset is in window units, so it is added between scaling and scaling back. An offset of
    // 240 at a scale of 1.8 moves the point by about 133 design units.
    return (p * m_cTransResizeScale + CFPoint().EdgeDirect(flags) * Offset()) / m_cTransResizeScale;
}

CFPoint tagResizeFit::FindResizeResolution(CFPoint p) const {
    if (m_cTransOriginArea == m_cTransWinArea || m_nResizeFlags == 0) return p;
    // The point is brought to window units before ToDesign takes it back.
    return ToDesign(p * TransAreaScale() * m_cTransResizeScale);
}

CFPoint tagResizeFit::FindOriginResolution(CFPoint p, CFPoint reference) const {
    if (m_cTransOriginArea.Size() == reference) return p;
    // Divides axis by axis, so `reference` needs an extent on both. Without resize flags the point
    // is returned at this stage.
    p = p * TransAreaScale() * (m_cTransOriginArea.Size() / reference);
    return m_nResizeFlags == 0 ? p : ToDesign(p * m_cTransResizeScale);
}
