// The conversions of tagResizeInfo. All are made of three steps: flip, place, take back.
#include "Library/View/Records/ResizeInfo.h"

// The active fit

CFRect tagResizeInfo::GetTransformArea_Tex(CFRect r) const {
    // The top-left corner stays; only the size is exchanged for the texture size, so a changed
    // size grows or shrinks to the right and down.
    return IsTexSize() ? CFRect(r.TopLeft(), GetTransformSize_Tex(r.Size())) : r;
}

// Fits first, then flips. The fitted point is in window units, so the height it is mirrored in has
// to be the window's and not the design's.
CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint p) const {
    return Flip(GetTransformPos(p), m_cWinArea.Height());
}

// The given pair stands in for the active fit. After the step `from` to `to` the point is measured
// in `to`, hence the flip by `to.y`.
CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint p, CFPoint from, CFPoint to) const {
    return Flip(GetTransformPos(p, from, to), to.y);
}

// The area is fitted and flipped as a whole before `flags` pick a point, so they are applied to
// the flipped area and not to the design area.
CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFRect r, int flags) const {
    return GetTransformArea_LRTBToLRBT(r).MakeEdgePointEntire(flags);
}

CFPoint tagResizeInfo::GetTransformPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetTransformArea_LRTBToLRBT(pos, size).MakeEdgePointEntire(flags);
}

CFRect tagResizeInfo::GetTransformArea_LRTBToLRBT(CFRect r) const {
    return Flip(GetTransformArea(r), m_cWinArea.Height());
}

CFRect tagResizeInfo::GetTransformArea_LRTBToLRBT(CFPoint pos, CFPoint size) const {
    return Flip(GetTransformArea(pos, size), m_cWinArea.Height());
}

// Undoes GetTransformPos_LRTBToLRBT in reverse order: the point arrives in window units, so it is
// flipped by the window height before the fit is taken back.
CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint p) const {
    return GetOriginalPos(Flip(p, m_cWinArea.Height()));
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint p, CFPoint from, CFPoint to) const {
    return GetOriginalPos(Flip(p, to.y), from, to);
}

// `flags` only tell how the incoming area lies around its position. The result is the top-left
// corner of the area taken back, whatever the flags.
CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFRect r, int flags) const {
    return GetOriginalArea_LRTBFromLRBT(r, flags).TopLeft();
}

CFPoint tagResizeInfo::GetOriginalPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetOriginalArea_LRTBFromLRBT(pos, size, flags).TopLeft();
}

// `r` must be in window units already, its size included. The overload with a separate size
// differs in this.
CFRect tagResizeInfo::GetOriginalArea_LRTBFromLRBT(CFRect r, int flags) const {
    return GetOriginalArea(Flip(CFRect().MakeEdgeArea(r, flags), m_cWinArea.Height()));
}

// `pos` is in window units but `size` in design units, so the size is brought to the window first:
// at a fit scale of 2, a size of 100 makes a box of 200. Without this, GetOriginalArea would
// shrink a size that was never enlarged.
CFRect tagResizeInfo::GetOriginalArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetOriginalArea(Flip(CFRect().MakeEdgeArea(pos, size * m_cResizeScale, flags), m_cWinArea.Height()));
}

// Flips without the fit

CFPoint tagResizeInfo::GetPos_LRTBToLRBT(CFRect r, int flags) const {
    // As the transform of the same shape, but the fit is left out: only the flip and the choice of
    // the point remain.
    return GetArea_LRTBToLRBT(r).MakeEdgePointEntire(flags);
}

CFPoint tagResizeInfo::GetPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetPos_LRTBToLRBT(CFRect(pos, size), flags);
}

// The edge area is built in the incoming coordinates and flipped afterwards, so `flags` refer to
// the side before the flip.
CFRect tagResizeInfo::GetArea_LRTBFromLRBT(CFRect r, int flags) const {
    return GetArea_LRTBToLRBT(CFRect().MakeEdgeArea(r, flags));
}

CFRect tagResizeInfo::GetArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetArea_LRTBToLRBT(CFRect().MakeEdgeArea(pos, size, flags));
}

CFPoint tagResizeInfo::GetPos_LRTBFromLRBT(CFRect r, int flags) const {
    return GetArea_LRTBFromLRBT(r, flags).TopLeft();
}

CFPoint tagResizeInfo::GetPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetArea_LRTBFromLRBT(pos, size, flags).TopLeft();
}

// Takes a top-left corner and gives the centre, flipped within `area.y`. With pos (10, 20) and
// size (40, 60) the centre (30, 50) is what gets flipped. The x of `area` plays no part.
CFPoint tagResizeInfo::ConvertPos_LRTBToLRBT(CFPoint pos, CFPoint size, CFPoint area) {
    return Flip(pos + size.Half(), area.y);
}

// The way back from ConvertPos_LRTBToLRBT: from a centre with y running up to a top-left corner.
// The half height is added, since up is positive until the flip: centre (30, 430) with size (40,
// 60) becomes (10, 460), which is then flipped.
CFPoint tagResizeInfo::ConvertPos_LRTBFromLRBT(CFPoint pos, CFPoint size, CFPoint area) {
    return Flip(pos + CFPoint(-size.HalfX(), size.HalfY()), area.y);
}

// Anchors

CFPoint tagResizeInfo::PosAnchorScale(CFRect r, CFPoint anchor, CFPoint scale) {
    // The anchor is a fraction of the scaled size, axis by axis. An area at (10, 20) of 100 by 50,
    // scaled by 2, with anchor (0.5, 0.5) gives (110, 70).
    return r.TopLeft() + r.Size() * scale * anchor;
}

// Here the top-left corner of `r` is handed on as the position the anchor stands on, so with an
// anchor other than zero it need not be the corner of the result.
CFRect tagResizeInfo::AreaAnchorScale(CFRect r, CFPoint anchor, CFPoint scale) {
    return CFRect().AnchorArea(r.TopLeft(), anchor, r.Size() * scale);
}

// Placing

CFRect tagResizeInfo::ObjectBox(int type, CFPoint pos, CFPoint size, float height) {
    // `type` says which point of the box `pos` is and which way y runs. `height` matters only to
    // the two types that flip; the others ignore it. tagResizeFit::ObjectBox holds the same cases,
    // so a change to one belongs in both.
    CFPoint const half = size.Half();
    switch (type) {
        case TRANSFORM_LEFTTOP_LRTBTOLRBT: return Flip(CFRect(pos, size), height);
        case TRANSFORM_CENTER_LRTBTOLRBT: return Flip(CFRect(pos, size, LRTB_CENTER), height);
        // No flip, as y runs up already, which puts the top above the bottom in value: pos (100,
        // 100) with size (40, 20) gives left 80, top 110, right 120, bottom 90.
        case TRANSFORM_CENTER_LRBT: return {pos.x - half.x, pos.y + half.y, pos.x + half.x, pos.y - half.y};
        case TRANSFORM_LEFTBOTTOM_LRBT: return {pos, size.x, -size.y};
        // TRANSFORM_LEFTTOP_LRTB ends here, and so does an unknown type: `pos` is taken as the
        // corner and nothing is flipped.
        default: return {pos, size};
    }
}

// Common end of the Pos and PosScale methods. The box is built, its anchor point taken and the
// offset of the fit added, but no fit scale is applied. With `local` the offset is left out, so
// the point stays relative to its parent.
CFPoint tagResizeInfo::Place(int type, CFPoint pos, CFPoint anchor, CFPoint size, float height, bool local) const {
    CFPoint const point = PosAnchor(ObjectBox(type, pos, size, height), anchor);
    return local ? point : point + Offset();
}

// Common end of the PosResize methods. The whole box is scaled, position and size alike, and only
// then is the offset added, so the offset itself is not scaled. The flip happens before the
// scaling and therefore needs the design height.
CFPoint tagResizeInfo::PlaceFitted(int type, CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PosAnchor(ObjectBox(type, pos, size, DesignHeight()) * m_cTransResizeScale, anchor) + Offset();
}

// The design height is passed only because Place asks for one; this type does not flip.
CFPoint tagResizeInfo::PosLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size, DesignHeight(), local);
}

// For an object inside a parent: the flip uses the parent's height in place of the design's. Only
// `parentSize.y` is read, and nothing replaces it when it is 0.
CFPoint tagResizeInfo::PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                             bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size, parentSize.y, local);
}

// `pos` is the centre of the box, so the anchor is looked up on a box that reaches half the size
// to each side of it.
CFPoint tagResizeInfo::PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                            bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size, parentSize.y, local);
}

// Input and result both have y running up, so the height given here has no effect.
CFPoint tagResizeInfo::PosCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_CENTER_LRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size, DesignHeight(), local);
}

// The scale goes into the size before the box is built, so `pos` itself is not scaled. From a
// top-left position the box grows right and down, and the anchor point moves with it.
CFPoint tagResizeInfo::PosScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                            bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                  bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                  CFPoint parentSize, bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale, parentSize.y, local);
}

// Scaled around its centre, the box grows evenly: a width of 40 at scale 2 reaches 40 to each side
// of `pos.x` instead of 20.
CFPoint tagResizeInfo::PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                 bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                 CFPoint parentSize, bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale, parentSize.y, local);
}

CFPoint tagResizeInfo::PosScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const {
    return Place(TRANSFORM_CENTER_LRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                               bool local) const {
    return Place(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeInfo::PosResizeLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size);
}

CFPoint tagResizeInfo::PosResizeLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size);
}

CFPoint tagResizeInfo::PosResizeCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size);
}

CFPoint tagResizeInfo::PosResizeCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_CENTER_LRBT, pos, anchor, size);
}

CFPoint tagResizeInfo::PosResizeLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size);
}

// Two scales meet: `scale` touches the size alone, the fit scale the position as well. A width of
// 100 at scale 0.5 and a fit scale of 2 ends up 100 wide, while a `pos.x` of 30 moves to 60 before
// the offset.
CFPoint tagResizeInfo::PosResizeScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size * scale);
}

CFPoint tagResizeInfo::PosResizeScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size,
                                                        CFPoint scale) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale);
}

CFPoint tagResizeInfo::PosResizeScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale);
}

CFPoint tagResizeInfo::PosResizeScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_CENTER_LRBT, pos, anchor, size * scale);
}

CFPoint tagResizeInfo::PosResizeScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size * scale);
}

// Taking back

CFRect tagResizeInfo::Area_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // Only the position is taken back. The size is used as given, so it must be in the units of
    // the result, and the area is laid out around the anchor from there.
    return CFRect().AnchorArea(Pos_LRTBFrom(pos), anchor, size);
}

// The finished area is flipped rather than the position, so that the anchor is still applied in
// the unflipped layout.
CFRect tagResizeInfo::Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return Flip(Area_LRTB(pos, anchor, size), DesignHeight());
}

// The height must be that of the parent used when the position was made; another one shifts the
// area up or down.
CFRect tagResizeInfo::Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const {
    return Flip(Area_LRTB(pos, anchor, size), parentSize.y);
}

// A zero in `scale` leaves that side of the area without extent. Origin_LRTB passes its scale
// through ZeroAsOne, this method does not.
CFRect tagResizeInfo::AreaScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Area_LRTB(pos, anchor, size * scale);
}

CFRect tagResizeInfo::AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Flip(Area_LRTB(pos, anchor, size * scale), DesignHeight());
}

CFRect tagResizeInfo::AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                             CFPoint parentSize) const {
    return Flip(Area_LRTB(pos, anchor, size * scale), parentSize.y);
}

// Counterpart of Area_LRTB for positions from the PosResize methods. Only the way the position is
// taken back differs; the size again is not touched by the fit.
CFRect tagResizeInfo::AreaResize_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return CFRect().AnchorArea(PosResize_LRTBFrom(pos), anchor, size);
}

CFRect tagResizeInfo::AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return Flip(AreaResize_LRTB(pos, anchor, size), DesignHeight());
}

CFRect tagResizeInfo::AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const {
    return Flip(AreaResize_LRTB(pos, anchor, size), parentSize.y);
}

// `size * scale` gives the object's own size in design units. The fit scale must not be multiplied
// in by the caller.
CFRect tagResizeInfo::AreaResizeScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return AreaResize_LRTB(pos, anchor, size * scale);
}

CFRect tagResizeInfo::AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Flip(AreaResize_LRTB(pos, anchor, size * scale), DesignHeight());
}

CFRect tagResizeInfo::AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                   CFPoint parentSize) const {
    return Flip(AreaResize_LRTB(pos, anchor, size * scale), parentSize.y);
}

// Chooses between the two ways back at run time, so a caller need not know whether the position
// was fitted. `force` is passed on to IsTransform.
CFPoint tagResizeInfo::Origin_LRTB(CFPoint p, CFPoint parentSize, bool force) const {
    return IsTransform(parentSize, force) ? PosResize_LRTBFrom(p) : Pos_LRTBFrom(p);
}

CFPoint tagResizeInfo::Origin_LRTBFromLRBT(CFPoint p, CFPoint parentSize, bool force) const {
    // Filled in before both uses: the flip needs a height, and the choice in Origin_LRTB is then
    // made with the design size rather than with a clear one.
    if (parentSize.IsClear()) parentSize = m_cTransOriginArea.Size();
    return Flip(Origin_LRTB(p, parentSize, force), parentSize.y);
}

// The parent size only decides how the position is taken back; it doesn't limit or scale the area.
CFRect tagResizeInfo::Origin_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                  bool force) const {
    return CFRect().AnchorArea(Origin_LRTB(pos, parentSize, force), anchor, size * ZeroAsOne(scale));
}

CFRect tagResizeInfo::Origin_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                          bool force) const {
    // A fitted position comes back in design units and is flipped by the design height, any other
    // by its parent's. `parentSize.y` is used as it is, so the parent size must be set wherever
    // IsTransform may say no.
    float const height = IsTransform(parentSize, force) ? DesignHeight() : parentSize.y;
    return Flip(Origin_LRTB(pos, anchor, size, scale, parentSize, force), height);
}

// By the position type

CFRect tagResizeInfo::MakeResizeArea(CFRect r) const {
    // Where the position type moves nothing, the area is returned unchanged, so callers can use
    // this without asking for the type.
    return MovesPositions() ? GetTransformArea(r.TopLeft(), r.Size()) : r;
}

CFPoint tagResizeInfo::MakeOriginPos(CFPoint p) const { return MovesPositions() ? GetOriginalPos(p) : p; }

void tagResizeInfo::MakeResizeScale(float& scaleX, float& scaleY) const {
    // The fit scale counts for POSTYPE_RESIZE alone, but the texture scale is added for every type
    // that moves positions. With neither, both results are 1.
    CFPoint scale = IsPosType(POSTYPE_RESIZE) ? m_cResizeScale : CFPoint(1, 1);
    if (MovesPositions()) scale = WithTexScale(scale);
    scaleX = scale.x;
    scaleY = scale.y;
}

CFPoint tagResizeInfo::MakeResizePos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX, float& scaleY) const {
    // The texture size serves only to find the centre. The size returned at the end is the one
    // passed in, because the scale is reported separately and would otherwise count twice.
    CFPoint const designSize = GetTransformSize_Tex(size);
    if (IsPosType(POSTYPE_RESIZE)) {
        // The first type that matches decides. The two fitted branches hand the area over
        // differently, as one rectangle here and as position and size below, so they go through
        // different overloads.
        outPos = GetTransformPos_LRTBToLRBT(CFRect(pos, designSize), LRTB_CENTER);
    } else if (IsPosType(POSTYPE_TRANSPOS)) {
        outPos = GetTransformPos_LRTBToLRBT(pos, designSize, LRTB_CENTER);
    } else if (IsPosType(POSTYPE_TRANS)) {
        // Flipped but not fitted.
        outPos = GetPos_LRTBToLRBT(pos, designSize, LRTB_CENTER);
    } else {
        // No centre is taken here: `outPos` remains the top-left corner that was passed in,
        // unflipped.
        outPos = pos;
    }
    MakeResizeScale(scaleX, scaleY);
    return size;
}

CFPoint tagResizeInfo::MakeResizeCenterPos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX,
                                           float& scaleY) const {
    // Goes from the centre to the corner MakeResizePos expects, using the same texture size as it
    // does, so that the centre found there is the one given here. A centre of (100, 100) with a
    // texture size of 40 by 20 becomes (80, 90).
    return MakeResizePos(pos - GetTransformSize_Tex(size).Half(), size, outPos, scaleX, scaleY);
}

CFPoint tagResizeInfo::ScaleResizeScale_LRBT(CFPoint scale) const {
    // A scale that equals the fit scale is taken to contain the fit already, so 2 at a fit scale
    // of 2 gives ResizeScale() and not 4. A clear scale means the plain fit as well; any other is
    // multiplied by the fit scale.
    return scale.IsClear() || scale == m_cTransResizeScale ? ResizeScale() : WithTexScale(scale * m_cTransResizeScale);
}
