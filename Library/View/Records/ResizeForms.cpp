// All forms are made of three steps: flip, place, take back.
#include "Library/View/Records/ResizeForms.h"

// The active fit

CFRect tagResizeForms::GetTransformArea_Tex(CFRect r) const {
    // Scales the size alone, so the top-left corner stays put: at a texture scale of 2, (10,
    // 10)-(30, 20) becomes (10, 10)-(50, 30).
    return IsTexSize() ? CFRect(r.TopLeft(), GetTransformSize_Tex(r.Size())) : r;
}

CFRect tagResizeForms::GetTransformArea_LRTBToLRBT(CFRect r) const {
    // The fit comes first and leaves window pixels, hence the flip in the window's height and not
    // the design's. With scale 2, a top margin of 50 and a window 900 high, y 20..50 becomes
    // 90..150 and then 750..810.
    return Flip(GetTransformArea(r), m_cWinArea.Height());
}

CFRect tagResizeForms::GetTransformArea_LRTBToLRBT(CFPoint pos, CFPoint size) const {
    return Flip(GetTransformArea(pos, size), m_cWinArea.Height());
}

// Undoes the forward form in reverse order: the flip goes first, while the numbers are still
// window pixels, then the fit.
CFRect tagResizeForms::GetOriginalArea_LRTBFromLRBT(CFRect r, int flags) const {
    return GetOriginalArea(Flip(CFRect().MakeEdgeArea(r, flags), m_cWinArea.Height()));
}

CFRect tagResizeForms::GetOriginalArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    // `pos` is in window pixels, so the design size is scaled up to match before the rectangle is
    // built. `GetOriginalArea` divides the scale out again, and the result has the size given.
    return GetOriginalArea(Flip(CFRect().MakeEdgeArea(pos, size * m_cResizeScale, flags), m_cWinArea.Height()));
}

// Flips without the fit

CFRect tagResizeForms::GetArea_LRTBFromLRBT(CFRect r, int flags) const {
    // A flip is its own inverse, as height - (height - y) = y, so the way back can use the forward
    // form once the rectangle is known.
    return GetArea_LRTBToLRBT(CFRect().MakeEdgeArea(r, flags));
}

CFRect tagResizeForms::GetArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const {
    return GetArea_LRTBToLRBT(CFRect().MakeEdgeArea(pos, size, flags));
}

CFPoint tagResizeForms::ConvertPos_LRTBToLRBT(CFPoint pos, CFPoint size, CFPoint area) {
    // Takes the centre while y still runs downward, then flips it. A corner of (10, 20) with size
    // (40, 30) has its centre at (30, 35), which is (30, 165) in an area 200 high.
    return Flip(pos + size.Half(), area.y);
}

CFPoint tagResizeForms::ConvertPos_LRTBFromLRBT(CFPoint pos, CFPoint size, CFPoint area) {
    // With y upward the top edge lies above the centre, so half the height is added while half the
    // width is taken off. (30, 165) gives (10, 180), and the flip in 200 brings back (10, 20).
    return Flip(pos + CFPoint(-size.HalfX(), size.HalfY()), area.y);
}

// Anchors

CFPoint tagResizeForms::PosAnchorScale(CFRect r, CFPoint anchor, CFPoint scale) {
    // The rectangle grows from its top-left corner before the anchor is measured: (10, 10) with
    // size (20, 10), scale 2 and anchor (0.5, 0.5) gives (30, 20).
    return r.TopLeft() + r.Size() * scale * anchor;
}

CFRect tagResizeForms::AreaAnchorScale(CFRect r, CFPoint anchor, CFPoint scale) {
    return CFRect().AnchorArea(r.TopLeft(), anchor, r.Size() * scale);
}

// Placing

CFPoint tagResizeForms::Place(int type, CFPoint pos, CFPoint anchor, CFPoint size, float height, bool local) const {
    // The box is flipped before the anchor is applied, so the anchor counts in the space of the
    // result. The fit's scale plays no part here; just its offset may be added.
    CFPoint const point = PosAnchor(ObjectBox(type, pos, size, height), anchor);
    return local ? point : point + Offset();
}

CFPoint tagResizeForms::PlaceFitted(int type, CFPoint pos, CFPoint anchor, CFPoint size) const {
    // The flip needs the design height because it happens before scaling; the offset is in window
    // pixels and must be added last, unscaled. Take a design height of 400, scale 2 and offset (0,
    // 50). An object at (10, 20) of size (40, 30), placed by its top-left corner with a flip, has
    // y 350..380, scaled 700..760. Its middle comes to (60, 730), then to (60, 780).
    return PosAnchor(ObjectBox(type, pos, size, DesignHeight()) * m_cTransResizeScale, anchor) + Offset();
}

CFPoint tagResizeForms::PosLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    // This type doesn't flip, so the height passed has no effect on the result.
    return Place(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeForms::PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeForms::PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                              bool local) const {
    // For an object whose position counts from its parent's top edge: the flip has to be in that
    // parent's height, or y is off by the difference between the two heights.
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size, parentSize.y, local);
}

CFPoint tagResizeForms::PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeForms::PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                             bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size, parentSize.y, local);
}

CFPoint tagResizeForms::PosCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_CENTER_LRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeForms::PosLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const {
    return Place(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size, DesignHeight(), local);
}

CFPoint tagResizeForms::PosScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                             bool local) const {
    // The scale is applied to the size before the box is made, so the point that `pos` names stays
    // fixed and the object grows around it.
    return Place(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeForms::PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                   bool local) const {
    // In a design height of 400, an object at y 20 that is 30 high covers 350..380 once flipped.
    // With a scale of 2 it covers 320..380: the upper edge holds still.
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeForms::PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                   CFPoint parentSize, bool local) const {
    return Place(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale, parentSize.y, local);
}

CFPoint tagResizeForms::PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                  bool local) const {
    // The position names the centre here, so scaling spreads the object evenly to both sides of
    // it.
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeForms::PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                  CFPoint parentSize, bool local) const {
    return Place(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale, parentSize.y, local);
}

CFPoint tagResizeForms::PosScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                            bool local) const {
    return Place(TRANSFORM_CENTER_LRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeForms::PosScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                bool local) const {
    return Place(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size * scale, DesignHeight(), local);
}

CFPoint tagResizeForms::PosResizeLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // The fitted forms have no `local` choice, as `PlaceFitted` adds the offset in every case.
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size);
}

CFPoint tagResizeForms::PosResizeLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size);
}

CFPoint tagResizeForms::PosResizeCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size);
}

CFPoint tagResizeForms::PosResizeCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_CENTER_LRBT, pos, anchor, size);
}

CFPoint tagResizeForms::PosResizeLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    return PlaceFitted(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size);
}

CFPoint tagResizeForms::PosResizeScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    // The object's own scale goes into the size ahead of the fit, so the two multiply: 2 under a
    // fit of 1.5 draws the object at 3 times its design size.
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTB, pos, anchor, size * scale);
}

CFPoint tagResizeForms::PosResizeScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size,
                                                         CFPoint scale) const {
    return PlaceFitted(TRANSFORM_LEFTTOP_LRTBTOLRBT, pos, anchor, size * scale);
}

CFPoint tagResizeForms::PosResizeScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size,
                                                        CFPoint scale) const {
    return PlaceFitted(TRANSFORM_CENTER_LRTBTOLRBT, pos, anchor, size * scale);
}

CFPoint tagResizeForms::PosResizeScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_CENTER_LRBT, pos, anchor, size * scale);
}

CFPoint tagResizeForms::PosResizeScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return PlaceFitted(TRANSFORM_LEFTBOTTOM_LRBT, pos, anchor, size * scale);
}

// Taking back

CFRect tagResizeForms::Area_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // The anchor point loses the offset, then the rectangle is laid around it. No scale is divided
    // out, which makes this the counterpart of `Place` and not of `PlaceFitted`.
    return CFRect().AnchorArea(Pos_LRTBFrom(pos), anchor, size);
}

CFRect tagResizeForms::Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // The anchor was measured in the flipped space, so the rectangle is rebuilt there and flipped
    // as a whole afterwards.
    return Flip(Area_LRTB(pos, anchor, size), DesignHeight());
}

CFRect tagResizeForms::Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const {
    // The parent height must be the one used for placing. An object placed in 300 and taken back
    // in 400 would end up 100 too low.
    return Flip(Area_LRTB(pos, anchor, size), parentSize.y);
}

CFRect tagResizeForms::AreaScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Area_LRTB(pos, anchor, size * scale);
}

CFRect tagResizeForms::AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Flip(Area_LRTB(pos, anchor, size * scale), DesignHeight());
}

CFRect tagResizeForms::AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                              CFPoint parentSize) const {
    return Flip(Area_LRTB(pos, anchor, size * scale), parentSize.y);
}

CFRect tagResizeForms::AreaResize_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // Just the position goes back through the scale; the size is in design units already and must
    // not be divided.
    return CFRect().AnchorArea(PosResize_LRTBFrom(pos), anchor, size);
}

CFRect tagResizeForms::AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const {
    // Reverses the fitted placement: with scale 2, offset (0, 50) and design height 400, (60, 780)
    // becomes (30, 365). A size of (40, 30) around its middle gives y 350..380, and the flip
    // restores a top-left corner of (10, 20).
    return Flip(AreaResize_LRTB(pos, anchor, size), DesignHeight());
}

CFRect tagResizeForms::AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const {
    return Flip(AreaResize_LRTB(pos, anchor, size), parentSize.y);
}

CFRect tagResizeForms::AreaResizeScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return AreaResize_LRTB(pos, anchor, size * scale);
}

CFRect tagResizeForms::AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const {
    return Flip(AreaResize_LRTB(pos, anchor, size * scale), DesignHeight());
}

CFRect tagResizeForms::AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                                    CFPoint parentSize) const {
    // The size is enlarged by the object's own scale alone. The fit's scale has already been
    // removed from the position.
    return Flip(AreaResize_LRTB(pos, anchor, size * scale), parentSize.y);
}

CFPoint tagResizeForms::ScaleResizeScale_LRBT(CFPoint scale) const {
    CFPoint const& fit = m_cTransResizeScale;
    // A scale equal to the fit is taken as already fitted and isn't multiplied again: under a fit
    // of 1.5, both a clear scale and 1.5 give 1.5, while 2 gives 3. The texture scale follows
    // last, unless the position type leaves it out.
    return WithTexScale(scale.IsClear() || scale == fit ? fit : scale * fit);
}
