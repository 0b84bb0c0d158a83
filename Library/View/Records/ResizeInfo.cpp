/*
 * Turns design coordinates into window and engine coordinates and back, for self-drawn rectangles,
 * touches and nodes. Direct drawing clips in design space, cuts the texture to match and then
 * applies the active fit. Nodes go through a `tagPlacement`, which gathers height, scales and
 * offset from the saved fit and yields both the position and the scale to set. The many
 * `Transform` overloads differ in where the type and the parent height come from, then share that
 * path. The fit, transform type and position type are state of the record, so they have to be set
 * before results are used.
 */
#include "Library/View/Records/ResizeInfo.h"

#include "Library/Base/Geometry/Axis.h"

// Initialised at compile time, so the initialisers of other globals may use it whatever their
// order.
constinit tagResizeInfo gtResizeInfo;

namespace {

/// Whether the type places in the engine's space. Unknown types count as TRANSFORM_LEFTTOP_LRTB, which doesn't.
bool IsUpward(int type) { return type >= TRANSFORM_LEFTTOP_LRTBTOLRBT && type <= TRANSFORM_LEFTBOTTOM_LRBT; }

/// What is left of a texture along an axis when of `whole` only `kept` is.
Span CutTexture(Span texture, Span whole, Span kept) {
    // Texture units for each unit of the area. An axis without extent gives 0, which avoids the
    // division and leaves the texture uncut. For a texture 0..64 on an area 0..128 the ratio is
    // 0.5, and keeping 32..128 leaves 16..64.
    float const texels = whole.Size() != 0 ? texture.Size() / whole.Size() : 0;
    return {texture.low + (kept.low - whole.low) * texels, texture.high - (whole.high - kept.high) * texels};
}

/// Clips `area`, as it appears when scaled about `anchor`, and cuts the same share off its texture. An unusable limit
/// cuts nothing, nor does any limit cut what is scaled to nothing.
void ClipTextured(CFRect limit, CFRect& area, CFRect& texture, CFPoint scale, CFPoint anchor) {
    if (!limit.IsUsable() || scale.IsClearX() || scale.IsClearY()) return;
    // Clipping overwrites `area`, and the share cut off can be worked out only against the extent
    // it had before.
    CFRect const whole = area;
    if (scale.IsValue(1)) {
        limit.MakeInSideRect(&area, nullptr);
    } else {
        limit.MakeInSideRect(&area, nullptr, scale.x, scale.y, anchor);
    }
    // With nothing left to draw, the texture is emptied too, so both rectangles tell the caller
    // the same.
    if (area.IsEmpty()) return texture.Clear();
    texture = RectByAxis([&](Axis const& axis) { return CutTexture(axis.Of(texture), axis.Of(whole), axis.Of(area)); });
}

}  // namespace

// Direct resizing

CFRect tagResizeInfo::GetReSize(CFRect area) const {
    if (area.IsEmpty() || !IsDirect()) return area;
    // The design area is in design units, so clipping has to come before the fit.
    m_cOriginArea.MakeInSideRect(&area);
    return GetTransformArea(area);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect clip) const {
    // When neither limit is usable the area comes back as it is, without the fit, even in direct
    // mode.
    if (area.IsEmpty() || (!clip.IsUsable() && !m_cOriginArea.IsUsable())) return area;
    // Unlike the form without a clip, this one also clips outside direct mode. `clip` is in design
    // units, as the fit follows later.
    clip.MakeInSideRect(&area);
    m_cOriginArea.MakeInSideRect(&area);
    return IsDirect() ? GetTransformArea(area) : area;
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect& outTexture) const {
    // With a scale of 1 the anchor has no influence, so any point will do.
    return GetReSize(area, texture, 1, 1, CFPoint(), outTexture);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect clip, CFRect& outTexture) const {
    return GetReSize(area, texture, clip, 1, 1, CFPoint(), outTexture);
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, float scaleX, float scaleY, CFPoint anchor,
                                CFRect& outTexture) const {
    // Set ahead of every return, so the caller gets a texture even when nothing is clipped.
    // `texture` is a copy, so the same variable may serve as input and output.
    outTexture = texture;
    // The empty clip cuts nothing and leaves the design area as the one limit. Outside direct mode
    // there is no clipping at all.
    return IsDirect() ? GetReSize(area, texture, CFRect(), scaleX, scaleY, anchor, outTexture) : area;
}

CFRect tagResizeInfo::GetReSize(CFRect area, CFRect texture, CFRect clip, float scaleX, float scaleY, CFPoint anchor,
                                CFRect& outTexture) const {
    outTexture = texture;
    if (area.IsEmpty()) return area;
    // The scale affects what gets clipped but isn't part of the returned area. Outside direct mode
    // it counts as 1.
    CFPoint const scale = IsDirect() ? CFPoint(scaleX, scaleY) : CFPoint(1, 1);
    ClipTextured(clip, area, outTexture, scale, anchor);
    // Works on what the first clip left of both rectangles, so the cuts add up and the texture
    // keeps matching the area.
    ClipTextured(m_cOriginArea, area, outTexture, scale, anchor);
    return IsDirect() ? GetTransformArea(area) : area;
}

CFPoint tagResizeInfo::ResizePos(CFPoint p, CFPoint scale, bool offset) const {
    if (!IsDirect()) return p * scale;
    // The offset is in window pixels and stays unscaled: 100 with a fit of 1.5, a scale of 2 and
    // an offset of 50 gives 350. Leave it out for distances and sizes. Outside direct mode
    // `offset` is ignored.
    return p * m_cResizeScale * scale + (offset ? m_cResizeArea.TopLeft() : CFPoint());
}

CFPoint tagResizeInfo::TouchPos(CFPoint p) {
    m_cTouchPos = p;
    // A fit scale of 0 on either axis can't be divided out, so the point is returned as it came;
    // `m_cTouchPos` is recorded all the same.
    if (!IsDirect() || IsResizeZero()) return p;
    // The incoming point treats the design area as stretched over the whole window. With a design
    // of 800x600 in a window of 1600x900, fitted at 1.5 with a left margin of 200, (100, 0) is
    // pixel (200, 0) and becomes design point (0, 0). A touch at x 50 is pixel 100, on the margin,
    // and gets a negative x.
    m_cTouchWinPos = p * m_cWinScale;
    return GetOriginalPos(m_cTouchWinPos);
}

CFPoint tagResizeInfo::TouchOriginPos(CFPoint p) const {
    // The inverse of `TouchPos`: in the same example design point (0, 0) goes to pixel (200, 0)
    // and back to (100, 0).
    return IsDirect() && !IsResizeZero() ? GetTransformPos(p) / m_cWinScale : p;
}

CFPoint tagResizeInfo::TouchWinPos(CFPoint p) const { return IsDirect() && !IsResizeZero() ? GetTransformPos(p) : p; }

// Nodes

// Callers often hand back the scale that a fitted node already has, which must not be fitted a second time.
CFPoint tagPlacement::OwnScale(CFPoint scale) const {
    // An axis of 0 means no scale was set. It is replaced before the comparison, so that an unset
    // scale counts as 1.
    scale = tagResizeInfo::ZeroAsOne(scale);
    // Compares with the saved fit even for placements that don't fit, so a node that leaves the
    // fit gets 1 again. With a saved fit of 1.5, 1.5 becomes 1 and 2 stays 2.
    return scale == savedFit ? CFPoint(1, 1) : scale;
}

CFPoint tagPlacement::Transform(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size) const {
    // `scale` is input and output: the object's own scale has to be read before the next line
    // overwrites it with the one for the node.
    CFPoint const ownScale = OwnScale(scale);
    scale = NodeScale(ownScale);
    // Brings the picture's size to design units and applies the own scale, not the node's, which
    // may hold the fit already. 64 pixels at a texture scale of 0.5 and an own scale of 2 give 64
    // units.
    CFRect const box = tagResizeInfo::ObjectBox(type, pos, size * texScale * ownScale, height);
    // Unfitted placements carry a `fit` of 1, so the same steps serve both cases.
    return tagResizeInfo::PosAnchor(box * fit, anchor) + offset;
}

tagPlacement tagResizeInfo::MakePlacement(int type, float parentHeight, bool fitted, bool local) const {
    // A fitted placement takes the design height and the offset whatever the caller passed;
    // `parentHeight` and `local` matter just for unfitted ones. `texScale` is kept apart from
    // `nodeTexScale` because an object's extent needs it even when the node's scale leaves it out.
    return {.type = type,
            .height = fitted ? DesignHeight() : parentHeight,
            .savedFit = m_cTransResizeScale,
            .fit = fitted ? m_cTransResizeScale : CFPoint(1, 1),
            .offset = local && !fitted ? CFPoint() : Offset(),
            .texScale = m_cTexScale,
            .nodeTexScale = WithTexScale({1, 1})};
}

tagPlacement tagResizeInfo::PlacementIn(int type, CFPoint parentSize, bool force) const {
    // The window fallback is for the flip height alone. `IsTransform` gets the original size,
    // since a missing parent is one of its own cases. Unfitted objects get the offset when their
    // type doesn't flip to y upward.
    return MakePlacement(type, ParentOrWindow(parentSize).y, IsTransform(parentSize, force), /*local=*/IsUpward(type));
}

CFPoint tagResizeInfo::NodeScale(CFPoint scale, bool fitted) const {
    // Borrows a placement so that a scale without an object follows the same rules as in
    // `Transform`. No position is computed, so the height of 0 isn't used for a flip.
    tagPlacement const placement = MakePlacement(m_nTransform, 0, fitted, /*local=*/true);
    return placement.NodeScale(placement.OwnScale(scale));
}

CFPoint tagResizeInfo::TransformObject(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                       CFPoint parentSize, bool force) const {
    // Takes the parent's height as given, where `PlacementIn` falls back to the window. That
    // height counts only if the fit doesn't apply.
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
    // A bare point has no size or anchor, so the upward types need no distinction here. The
    // fallback is resolved first because the unfitted branch flips in the height it is handed.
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

CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                                         CFPoint parentSize) const {
    // Neither scale nor offset of the fit is used, whatever the type, so the result is relative to
    // the parent.
    return MakePlacement(type, ParentOrWindow(parentSize).y, /*fitted=*/false, /*local=*/true)
        .Transform(scale, pos, anchor, size);
}

CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFRect area, CFPoint anchor,
                                         CFPoint parentSize) const {
    return TransformNoResize(type, scale, area.TopLeft(), anchor, area.Size(), parentSize);
}

CFPoint tagResizeInfo::TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint parentSize) const {
    scale = NodeScale(scale, /*fitted=*/false);
    // For a point, the types without a flip do get the fitted area's offset, unlike objects in the
    // form above.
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
    // Uses the same parent size and `force` as the position below, so that scale and position
    // agree on whether the fit applies.
    scale = NodeScale(scale, IsTransform(parentSize, force));
    return PosResolution(pos, parentSize, force);
}

CFPoint tagResizeInfo::Transform_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const {
    bool const fitted = IsTransform(parentSize, force);
    scale = NodeScale(scale, fitted);
    // Fitted, the flip is in the design height, followed by scale and offset: y 100 with height
    // 400, scale 2 and offset 50 gives 650. Unfitted, it is just mirrored in the parent: in a
    // height of 200 it stays 100.
    return fitted ? PosResize_LRTBToLRBT(pos) : Flip(pos, parentSize.y);
}

CFPoint tagResizeInfo::TransformScale(CFPoint& scale, CFPoint parentSize, bool force) const {
    bool const fitted = IsTransform(parentSize.IsClear() ? m_cWinArea.Size() : parentSize, force);
    scale = NodeScale(scale, fitted);
    CFPoint const fit = fitted ? m_cTransResizeScale : CFPoint(1, 1);
    // Returns the factor for positions and sizes, apart from the node's `scale`. A texture scale
    // that the position type keeps out of the node is handed over here instead: a fit of 1.5 and a
    // texture scale of 0.5 give 0.75 with the bit set, 1.5 without.
    return IsPosType(POSTYPE_NOTEXSCALE) ? fit * m_cTexScale : fit;
}

// Screen and design space

CFPoint tagResizeInfo::OriginPos(CFPoint p) const {
    // Of the upward types just this one is flipped; the others go through scale and offset alone.
    // The next three methods make the same choice and must stay in step.
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? PosResize_LRTBFromLRBT(p) : PosResize_LRTBFrom(p);
}

CFRect tagResizeInfo::OriginArea(CFRect r) const {
    // The fit is undone before the flip, since `TransArea` flips first, in design units.
    r = (r - Offset()) / m_cTransResizeScale;
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? Flip(r, DesignHeight()) : r;
}

CFPoint tagResizeInfo::TransPos(CFPoint p) const {
    // With design height 400, scale 2 and offset 50, y 20 becomes 380 and then 810. `OriginPos`
    // takes 810 back to 380 and to 20.
    return m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT ? PosResize_LRTBToLRBT(p) : PosResize_LRTBTo(p);
}

CFRect tagResizeInfo::TransArea(CFRect r) const {
    if (m_nTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT) r = Flip(r, DesignHeight());
    return r * m_cTransResizeScale + Offset();
}

// Through the active fit, and back

CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint p) const {
    // Here the flip follows the fit and is in window pixels. With a window 900 high, scale 2 and
    // margins of 50 above and below, y 20 gives 90 and then 810, the same as `TransPos`.
    return Flip(GetTransformPos(p), m_cWinArea.Height());
}

CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint p, CFPoint from, CFPoint to) const {
    // The point is already in the target area when it is flipped, hence `to.y`: from height 400 to
    // 800, y 100 becomes 200 and then 600.
    return Flip(GetTransformPos(p, from, to), to.y);
}

CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFRect r, int flags) const {
    // The flags choose a point of the rectangle after fit and flip, so they act on the window's
    // space.
    return GetTransformArea_LRTBToLRBT(r).MakeEdgePointEntire(flags);
}

CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetTransformArea_LRTBToLRBT(pos, size).MakeEdgePointEntire(flags);
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint p) const {
    return GetOriginalPos(Flip(p, m_cWinArea.Height()));
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint p, CFPoint from, CFPoint to) const {
    // `p` lies in the area of size `to`, so it is flipped there before it is scaled back: 600
    // becomes 200, then 100.
    return GetOriginalPos(Flip(p, to.y), from, to);
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFRect r, int flags) const {
    // The flags say which point was given; what comes back is the top-left corner in design space.
    return GetOriginalArea_LRTBFromLRBT(r, flags).TopLeft();
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetOriginalArea_LRTBFromLRBT(pos, size, flags).TopLeft();
}

CFPoint tagResizeInfo::GetPos_LRTBToLRBT(CFRect r, int flags) const {
    return GetArea_LRTBToLRBT(r).MakeEdgePointEntire(flags);
}

CFPoint tagResizeInfo::GetPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetPos_LRTBToLRBT(CFRect(pos, size), flags);
}

CFPoint tagResizeInfo::GetPos_LRTBFromLRBT(CFRect r, int flags) const {
    return GetArea_LRTBFromLRBT(r, flags).TopLeft();
}

CFPoint tagResizeInfo::GetPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetArea_LRTBFromLRBT(pos, size, flags).TopLeft();
}

CFPoint tagResizeInfo::Origin_LRTB(CFPoint p, CFPoint parentSize, bool force) const {
    // The offset comes off in both cases, the scale only where the fit applies.
    return IsTransform(parentSize, force) ? PosResize_LRTBFrom(p) : Pos_LRTBFrom(p);
}

CFPoint tagResizeInfo::Origin_LRTBFromLRBT(CFPoint p, CFPoint parentSize, bool force) const {
    // A height of 0 would mirror the point about the origin, so a missing parent is replaced by
    // the design size, which then also decides whether the fit applies.
    if (parentSize.IsClear()) parentSize = m_cTransOriginArea.Size();
    return Flip(Origin_LRTB(p, parentSize, force), parentSize.y);
}

CFRect tagResizeInfo::Origin_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                  bool force) const {
    return CFRect().AnchorArea(Origin_LRTB(pos, parentSize, force), anchor, size * ZeroAsOne(scale));
}

CFRect tagResizeInfo::Origin_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                          bool force) const {
    // Has to be the height that the placement was flipped in: the design's when fitted, otherwise
    // the parent's.
    float const height = IsTransform(parentSize, force) ? DesignHeight() : parentSize.y;
    return Flip(Origin_LRTB(pos, anchor, size, scale, parentSize, force), height);
}

// By the position type

CFRect tagResizeInfo::MakeResizeArea(CFRect r) const {
    return MovesPositions() ? GetTransformArea(r.TopLeft(), r.Size()) : r;
}

CFPoint tagResizeInfo::MakeOriginPos(CFPoint p) const { return MovesPositions() ? GetOriginalPos(p) : p; }

void tagResizeInfo::MakeResizeScale(float& scaleX, float& scaleY) const {
    // Without the resize bit the fit's scale stays out, even if positions are moved.
    CFPoint scale = IsPosType(POSTYPE_RESIZE) ? m_cResizeScale : CFPoint(1, 1);
    if (MovesPositions()) scale = WithTexScale(scale);
    scaleX = scale.x;
    scaleY = scale.y;
}

CFPoint tagResizeInfo::MakeResizePos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX, float& scaleY) const {
    // `size` is in picture pixels, while `pos` is in design units.
    CFPoint const designSize = GetTransformSize_Tex(size);
    // Several bits may be set together, so the most extensive conversion is tested first and wins.
    // Take pos (10, 20), design size (40, 30), scale 2, offset (0, 50), design height 400 and
    // window height 900. Resizing puts the centre at (60, 780). Fitting the position alone gives
    // (40, 795), as half the unscaled size is added to the fitted corner. The plain flip gives
    // (30, 365).
    if (IsPosType(POSTYPE_RESIZE)) {
        outPos = GetTransformPos_LRTBToLRBT(CFRect(pos, designSize), LRTB_CENTER);
    } else if (IsPosType(POSTYPE_TRANSPOS)) {
        outPos = GetTransformPos_LRTBToLRBT(pos, designSize, LRTB_CENTER);
    } else if (IsPosType(POSTYPE_TRANS)) {
        outPos = GetPos_LRTBToLRBT(pos, designSize, LRTB_CENTER);
    } else {
        outPos = pos;
    }
    MakeResizeScale(scaleX, scaleY);
    // The picture's own size goes back unchanged, as the enlargement is in `scaleX` and `scaleY`.
    return size;
}

CFPoint tagResizeInfo::MakeResizeCenterPos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX,
                                           float& scaleY) const {
    // `MakeResizePos` expects the top-left corner, so half the size in design units is taken off
    // the centre first.
    return MakeResizePos(pos - GetTransformSize_Tex(size).Half(), size, outPos, scaleX, scaleY);
}
