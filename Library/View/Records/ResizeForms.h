#pragma once

#include "Library/View/Records/ResizeFit.h"

/// The forms of conversion that hardly anybody calls: every combination of steps has a name of its own. For the steps
/// see `tagResizeInfo`, which has the others.
struct tagResizeForms : tagResizeFit {
    // The active fit, with a flip in the window's height. `flags` name the point of the rectangle that is given, as for
    // `CFRect::MakeEdgePointEntire`.

    CFRect GetTransformArea_LRTBToLRBT(CFRect r) const;
    CFRect GetTransformArea_LRTBToLRBT(CFPoint pos, CFPoint size) const;
    CFRect GetOriginalArea_LRTBFromLRBT(CFRect r, int flags) const;
    /// `size` is in design units.
    CFRect GetOriginalArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFPoint GetTransformSize_Tex(CFPoint size) const { return size * m_cTexScale; }
    CFRect GetTransformArea_Tex(CFRect r) const;

    // Flips without the fit

    /// In the active design height.
    CFRect GetArea_LRTBToLRBT(CFRect r) const { return Flip(r, m_cOriginArea.Height()); }
    CFRect GetArea_LRTBToLRBT(CFPoint pos, CFPoint size) const { return GetArea_LRTBToLRBT(CFRect(pos, size)); }
    CFRect GetArea_LRTBFromLRBT(CFRect r, int flags) const;
    CFRect GetArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;
    /// In the saved design height.
    CFPoint Pos_LRTBToFromLRBT(CFPoint p) const { return Flip(p, DesignHeight()); }
    /// In the height given.
    CFPoint Pos_LRTBToFromLRBT(CFPoint p, CFPoint size) const { return Flip(p, size.y); }
    CFPoint Pos_LRTBToFromLRBT(CFPoint p, CFRect area) const { return Flip(p, area.Height()); }
    CFRect Area_LRTBToFromLRBT(CFRect r, CFPoint size) const { return Flip(r, size.y); }
    CFRect Area_LRTBToFromLRBT(CFRect r, CFRect area) const { return Flip(r, area.Height()); }
    static CFPoint ConvertPos_LRTBToLRBT(CFPoint p, CFPoint size) { return Flip(p, size.y); }
    static CFRect ConvertArea_LRTBToLRBT(CFRect r, CFPoint size) { return Flip(r, size.y); }
    /// An object's top-left corner to its centre with y upward, and back.
    static CFPoint ConvertPos_LRTBToLRBT(CFPoint pos, CFPoint size, CFPoint area);
    static CFPoint ConvertPos_LRTBFromLRBT(CFPoint pos, CFPoint size, CFPoint area);

    // Points through the saved fit: `Pos_` by its offset alone, `PosResize_` by scale and offset.

    CFPoint Pos_LRTBTo(CFPoint p) const { return p + Offset(); }
    CFPoint Pos_LRTBFrom(CFPoint p) const { return p - Offset(); }
    CFPoint PosResize_LRTBTo(CFPoint p) const { return ToWindow(p); }
    CFPoint PosResize_LRTBFrom(CFPoint p) const { return ToDesign(p); }
    CFPoint Pos_LRTBToLRBT(CFPoint p) const { return Pos_LRTBTo(Flip(p, DesignHeight())); }
    CFPoint Pos_LRTBFromLRBT(CFPoint p) const { return Flip(Pos_LRTBFrom(p), DesignHeight()); }
    CFPoint Pos_LRTBFromLRBT(CFPoint p, CFPoint size) const { return Flip(Pos_LRTBFrom(p), size.y); }
    CFPoint PosResize_LRTBToLRBT(CFPoint p) const { return PosResize_LRTBTo(Flip(p, DesignHeight())); }
    CFPoint PosResize_LRTBFromLRBT(CFPoint p) const { return Flip(PosResize_LRTBFrom(p), DesignHeight()); }
    CFPoint PosResize_LRTBFromLRBT(CFPoint p, CFPoint size) const { return Flip(PosResize_LRTBFrom(p), size.y); }

    // Anchors

    /// The point at `anchor` of `r`.
    static CFPoint PosAnchor(CFRect r, CFPoint anchor) { return r.TopLeft() + r.Size() * anchor; }
    static CFPoint PosAnchorScale(CFRect r, CFPoint anchor, CFPoint scale);
    /// `r` moved so that its anchor point lies where its top-left corner was.
    static CFRect AreaAnchor(CFRect r, CFPoint anchor) { return AreaAnchorScale(r, anchor, {1, 1}); }
    static CFRect AreaAnchorScale(CFRect r, CFPoint anchor, CFPoint scale);

    // Where an object's anchor point lies, for each transform type. The flip is in the parent's height where one is
    // given, else in the design height. The fitted area's offset is added unless `local`.

    CFPoint PosLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const;
    CFPoint PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const;
    CFPoint PosLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize, bool local) const;
    CFPoint PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const;
    CFPoint PosCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize, bool local) const;
    CFPoint PosCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const;
    CFPoint PosLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, bool local) const;

    CFPoint PosScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const;
    CFPoint PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const;
    CFPoint PosScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                       bool local) const;
    CFPoint PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const;
    CFPoint PosScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                                      bool local) const;
    CFPoint PosScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const;
    CFPoint PosScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, bool local) const;

    CFPoint PosResizeLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFPoint PosResizeLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFPoint PosResizeCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFPoint PosResizeCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFPoint PosResizeLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;

    CFPoint PosResizeScaleLeftTop_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFPoint PosResizeScaleLeftTop_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFPoint PosResizeScaleCenter_LRTBToLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFPoint PosResizeScaleCenter_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFPoint PosResizeScaleLeftBottom_LRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;

    // The inverses of the LeftTop placements that aren't `local`: the design area of an object whose anchor point
    // lies at `pos`. Sizes are in design units.

    CFRect Area_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFRect Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFRect Area_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const;
    CFRect AreaScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFRect AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFRect AreaScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize) const;
    CFRect AreaResize_LRTB(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFRect AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFRect AreaResize_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize) const;
    CFRect AreaResizeScale_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFRect AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale) const;
    CFRect AreaResizeScale_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale,
                                        CFPoint parentSize) const;

    /// The scale of a fitted node whose object has a scale of its own.
    CFPoint ScaleResizeScale_LRBT(CFPoint scale) const;

private:
    CFPoint Place(int type, CFPoint pos, CFPoint anchor, CFPoint size, float height, bool local) const;
    CFPoint PlaceFitted(int type, CFPoint pos, CFPoint anchor, CFPoint size) const;
};
