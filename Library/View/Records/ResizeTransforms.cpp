// Node transforms, move times and resolutions of tagResizeInfo.
#include <cmath>

#include "Library/Base/Geometry/Velocity.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

using Velocity = CTVelocity<float, float>;

/// Whether the type places in the engine's space. Unknown types count as TRANSFORM_LEFTTOP_LRTB, which doesn't.
bool IsUpward(int type) { return type >= TRANSFORM_LEFTTOP_LRTBTOLRBT && type <= TRANSFORM_LEFTBOTTOM_LRBT; }

CFPoint ScalingWay(CFRect r, float scaleX, float scaleY) {
    return r.ScaleArea(scaleX, scaleY, LRTB_LEFT | LRTB_TOP).BottomRight() - r.BottomRight();
}

}  // namespace

// Nodes

bool tagResizeInfo::IsTransform(CFPoint parentSize, bool force) const {
    // A cleared parentSize counts as the window and so passes the size test. Other sizes must
    // match the window's exactly, unless `force` is set, which also overrules an m_nPosType of 0.
    return force || (m_nPosType != 0 && ParentOrWindow(parentSize) == m_cTransWinArea.Size());
}

CFPoint tagResizeInfo::ParentOrWindow(CFPoint parentSize) const {
    return parentSize.IsClear() ? m_cTransWinArea.Size() : parentSize;
}

// Callers often hand back the scale that a fitted node already has, which must not be fitted a second time.
CFPoint tagPlacement::OwnScale(CFPoint scale) const {
    // Compared with savedFit, not fit, because fit is 1 in an unfitted placement while the scale
    // handed back may still be the fitted one. With a savedFit of (0.5, 0.5), a scale of (0.5,
    // 0.5) yields (1, 1).
    scale = tagResizeInfo::ZeroAsOne(scale);
    return scale == savedFit ? CFPoint(1, 1) : scale;
}

// `scale` comes in as the caller's and goes out as the node's, so the own scale is taken before it
// is overwritten.
CFPoint tagPlacement::Transform(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size) const {
    CFPoint const ownScale = OwnScale(scale);
    scale = NodeScale(ownScale);
    CFRect const box = tagResizeInfo::ObjectBox(type, pos, size * texScale * ownScale, height);
    // The box is laid out first and then fitted as a whole. The offset comes last because it must
    // not be scaled: with a fit of 0.5 and an offset of 10, an x of 100 becomes 60.
    return tagResizeInfo::PosAnchor(box * fit, anchor) + offset;
}

// The fit is applied after the box is laid out, so a fitted placement needs the height in design
// units and ignores parentHeight. `local` drops the offset from an unfitted placement only.
tagPlacement tagResizeInfo::MakePlacement(int type, float parentHeight, bool fitted, bool local) const {
    return {.type = type,
            .height = fitted ? DesignHeight() : parentHeight,
            .savedFit = m_cTransResizeScale,
            .fit = fitted ? m_cTransResizeScale : CFPoint(1, 1),
            .offset = local && !fitted ? CFPoint() : Offset(),
            .texScale = m_cTexScale,
            .nodeTexScale = WithTexScale({1, 1})};
}

tagPlacement tagResizeInfo::PlacementIn(int type, CFPoint parentSize, bool force) const {
    return MakePlacement(type, ParentOrWindow(parentSize).y, IsTransform(parentSize, force), /*local=*/IsUpward(type));
}

// Only a scale is wanted and no box is placed, so the parent's height is passed as 0. OwnScale
// comes first, as in tagPlacement::Transform.
CFPoint tagResizeInfo::NodeScale(CFPoint scale, bool fitted) const {
    tagPlacement const placement = MakePlacement(m_nTransform, 0, fitted, /*local=*/true);
    return placement.NodeScale(placement.OwnScale(scale));
}

// Unlike PlacementIn, this takes the height of parentSize as given, so a cleared parent isn't
// replaced by the window there. That matters only when unfitted, since a fitted placement uses the
// design height.
CFPoint tagResizeInfo::TransformObject(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                       CFPoint parentSize, bool force) const {
    return MakePlacement(type, parentSize.y, IsTransform(parentSize, force), /*local=*/IsUpward(type))
        .Transform(scale, pos, anchor, size);
}

CFPoint tagResizeInfo::Transform(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                 CFPoint parentSize, bool force) const {
    return PlacementIn(type, parentSize, force).Transform(scale, pos, anchor, size);
}

CFPoint tagResizeInfo::Transform(int type, CFPoint& scale, CFRect area, CFPoint anchor, CFPoint parentSize,
                                 bool force) const {
    return Transform(type, scale, area.TopLeft(), anchor, area.Size(), parentSize, force);
}

CFPoint tagResizeInfo::Transform(int type, CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const {
    // A bare position has no box, so the upward types are treated alike, whatever their corner or
    // centre. The parent is resolved here because Transform_LRTBToLRBT flips in parentSize.y as it
    // stands.
    if (IsUpward(type)) return Transform_LRTBToLRBT(scale, pos, ParentOrWindow(parentSize), force);
    return TransformLeftTop_LRTB(scale, pos, parentSize, force);
}

CFPoint tagResizeInfo::Transform(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                 bool force) const {
    return Transform(m_nTransform, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::Transform(CFPoint& scale, CFRect area, CFPoint anchor, CFPoint parentSize, bool force) const {
    return Transform(m_nTransform, scale, area, anchor, parentSize, force);
}

CFPoint tagResizeInfo::Transform(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const {
    return Transform(m_nTransform, scale, pos, parentSize, force);
}

// Never fitted and without the offset, whatever the type. OwnScale still applies, so a fitted
// scale handed in is taken out again.
CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                         CFPoint parentSize) const {
    return MakePlacement(type, ParentOrWindow(parentSize).y, /*fitted=*/false, /*local=*/true)
        .Transform(scale, pos, anchor, size);
}

CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFRect area, CFPoint anchor,
                                         CFPoint parentSize) const {
    return TransformNoResize(type, scale, area.TopLeft(), anchor, area.Size(), parentSize);
}

CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint parentSize) const {
    scale = NodeScale(scale, /*fitted=*/false);
    return IsUpward(type) ? Flip(pos, ParentOrWindow(parentSize).y) : Pos_LRTBTo(pos);
}

CFPoint tagResizeInfo::TransformLeftTop_LRTB(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                             CFPoint parentSize, bool force) const {
    return TransformObject(TRANSFORM_LEFTTOP_LRTB, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::TransformLeftTop_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                                   CFPoint parentSize, bool force) const {
    return TransformObject(TRANSFORM_LEFTTOP_LRTBTOLRBT, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::TransformCenter_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                                  CFPoint parentSize, bool force) const {
    return TransformObject(TRANSFORM_CENTER_LRTBTOLRBT, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::TransformCenter_LRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                            CFPoint parentSize, bool force) const {
    return TransformObject(TRANSFORM_CENTER_LRBT, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::TransformLeftBottom_LRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                                CFPoint parentSize, bool force) const {
    return TransformObject(TRANSFORM_LEFTBOTTOM_LRBT, scale, pos, anchor, size, parentSize, force);
}

CFPoint tagResizeInfo::TransformLeftTop_LRTB(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const {
    // PosResolution asks IsTransform with the same arguments, so scale and position are either
    // both fitted or both not.
    scale = NodeScale(scale, IsTransform(parentSize, force));
    return PosResolution(pos, parentSize, force);
}

CFPoint tagResizeInfo::Transform_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const {
    bool const fitted = IsTransform(parentSize, force);
    scale = NodeScale(scale, fitted);
    return fitted ? PosResize_LRTBToLRBT(pos) : Flip(pos, parentSize.y);
}

CFPoint tagResizeInfo::TransformScale(CFPoint& scale, CFPoint parentSize, bool force) const {
    // A cleared parent is replaced by m_cWinArea here, not by the m_cTransWinArea that
    // ParentOrWindow uses, so IsTransform then compares the two window sizes.
    bool const fitted = IsTransform(parentSize.IsClear() ? m_cWinArea.Size() : parentSize, force);
    scale = NodeScale(scale, fitted);
    CFPoint const fit = fitted ? m_cTransResizeScale : CFPoint(1, 1);
    return IsPosType(POSTYPE_NOTEXSCALE) ? fit * m_cTexScale : fit;
}

// Screen and design space

CFPoint tagResizeInfo::OriginPos(CFPoint p) const {
    // Only this one type flips here; the other types for which IsUpward holds go the plain way.
    // TransPos, OriginArea and TransArea make the same test and must change together with this
    // one.
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? PosResize_LRTBFromLRBT(p) : PosResize_LRTBFrom(p);
}

CFRect tagResizeInfo::OriginArea(CFRect r) const {
    // Undoes TransArea in reverse order, with the flip last, when the area is in design units
    // again. With an offset of 10 and a fit of 0.5, an x of 60 returns to 100.
    r = (r - Offset()) / m_cTransResizeScale;
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? Flip(r, DesignHeight()) : r;
}

CFPoint tagResizeInfo::TransPos(CFPoint p) const {
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? PosResize_LRTBToLRBT(p) : PosResize_LRTBTo(p);
}

CFRect tagResizeInfo::TransArea(CFRect r) const {
    if (m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT) r = Flip(r, DesignHeight());
    return r * m_cTransResizeScale + Offset();
}

// Velocities and times

float tagResizeInfo::MakeVelocity(float time, CFPoint size) {
    // MoveTime depends on the velocity stored here. A size of 300 by 400 has a length of 500;
    // crossed in a time of 2, it gives 250.
    return m_fBaseVelocity = Velocity::VelocityDT(size.Length(), time);
}

float tagResizeInfo::MakeSetVelocity(float time, CFPoint size) {
    // Kept apart from m_fBaseVelocity, so that setting one leaves the times of the other
    // unchanged.
    return m_fMoveVelocity = Velocity::VelocityDT(size.Length(), time);
}

float tagResizeInfo::MoveTime(float distance) const { return Velocity::TimeVDLength(m_fBaseVelocity, distance); }

float tagResizeInfo::MoveTime(CFPoint way) const { return MoveTime(way.Length()); }

float tagResizeInfo::MoveTime(CFPoint from, CFPoint to) const { return MoveTime(to - from); }

float tagResizeInfo::MoveTime(CFRect r, float scaleX, float scaleY) const {
    return MoveTime(ScalingWay(r, scaleX, scaleY));
}

float tagResizeInfo::MoveSetTime(float distance) const { return Velocity::TimeVDLength(m_fMoveVelocity, distance); }

float tagResizeInfo::MoveSetTime(CFPoint way) const { return MoveSetTime(way.Length()); }

float tagResizeInfo::MoveSetTime(CFPoint from, CFPoint to) const { return MoveSetTime(to - from); }

float tagResizeInfo::MoveSetTime(CFRect r, float scaleX, float scaleY) const {
    return MoveSetTime(ScalingWay(r, scaleX, scaleY));
}

float tagResizeInfo::MoveVelocityTime(float velocity, CFPoint way) const {
    // A velocity of 0 asks for m_fMoveVelocity; it doesn't mean standing still.
    return Velocity::TimeVDLength(velocity == 0 ? m_fMoveVelocity : velocity, way.Length());
}

float tagResizeInfo::MoveVelocityTime(float velocity, CFPoint from, CFPoint to) const {
    return MoveVelocityTime(velocity, to - from);
}

// Resolutions

CFPoint tagResizeInfo::PosResolution(CFPoint p, CFPoint from, CFPoint to) {
    // Each axis scales by itself: (100, 50) from 200 by 100 to 400 by 300 becomes (200, 150). The
    // test keeps a cleared `from` out of the division.
    return from.IsClear() || to.IsClear() ? p : p * to / from;
}

CFPoint tagResizeInfo::PosResolution(CFPoint p, CFPoint from, CFRect area) {
    return from.IsClear() || area.IsEmpty() ? p : area.TopLeft() + p * area.Size() / from;
}

CFPoint tagResizeInfo::PosResolution(CFPoint p, CFPoint from, CFPoint to, CFPoint parentSize, bool force) const {
    p = PosResolution(p, from, to);
    // A fitted position also moves by the full difference of the sizes, not by half of it: a
    // resize area 1280 wide against a `to` of 1000 adds 280 to x.
    return IsTransform(parentSize, force) ? p + (m_cTransResizeArea.Size() - to) : p;
}

CFPoint tagResizeInfo::PosResolution(CFPoint p, CFPoint parentSize, bool force) const {
    return IsTransform(parentSize, force) ? PosResize_LRTBTo(p) : Pos_LRTBTo(p);
}

CFPoint tagResizeInfo::Resolution(CFPoint p, int flags) const {
    CFRect const& design = m_cTransOriginArea;
    CFRect const& window = m_cTransWinArea;
    if (design == window) return p;
    // These gaps are absolute, so the sign of the shift comes from EdgeDirect and the ratio
    // differences alone. Equal ratios give no shift even where the sizes differ; a gap of 320 with
    // a ratio difference of 0.25 moves p by 80 along a direction of 1.
    CFPoint const sizeGap(std::fabs(design.Width() - window.Width()), std::fabs(design.Height() - window.Height()));
    CFPoint const aspectGap(window.RatioH() - design.RatioH(), window.RatioV() - design.RatioV());
    return p + CFPoint().EdgeDirect(flags) * sizeGap * aspectGap;
}

CFPoint tagResizeInfo::FindResolution(CFPoint p, int flags) const {
    if (m_cTransOriginArea == m_cTransWinArea || flags == 0) return p;
    // Amounts to p plus the offset in design units, along the flagged edges: with a fit of 0.5, an
    // offset of 10 and a direction of 1, 100 becomes (50 + 10) / 0.5 = 120.
    return (p * m_cTransResizeScale + CFPoint().EdgeDirect(flags) * Offset()) / m_cTransResizeScale;
}

CFPoint tagResizeInfo::FindResizeResolution(CFPoint p) const {
    // Here the record's own m_nResizeFlags decides, where FindResolution goes by its argument.
    if (m_cTransOriginArea == m_cTransWinArea || m_nResizeFlags == 0) return p;
    return PosResize_LRTBFrom(p * TransAreaScale() * m_cTransResizeScale);
}

CFPoint tagResizeInfo::FindOriginResolution(CFPoint p, CFPoint reference) const {
    if (m_cTransOriginArea.Size() == reference) return p;
    // `reference` is a divisor, so neither of its sides may be 0. A design width of 1280 against a
    // reference of 640 doubles x, before TransAreaScale is counted in. A reference equal to the
    // design size has already returned p without either factor.
    p = p * TransAreaScale() * (m_cTransOriginArea.Size() / reference);
    return m_nResizeFlags == 0 ? p : PosResize_LRTBFrom(p * m_cTransResizeScale);
}
