#pragma once

#include "Library/View/Records/ResizeForms.h"

/// What all objects in one parent share of `tagResizeInfo::Transform`, worked out once. Good until the fit or the
/// parent's size changes.
struct tagPlacement {
    int type = TRANSFORM_LEFTTOP_LRTB;
    float height = 0;      ///< In which positions are flipped.
    CFPoint savedFit;      ///< The fit scale, whether it applies or not.
    CFPoint fit;           ///< (1, 1) where it doesn't.
    CFPoint offset;        ///< Added to positions last.
    CFPoint texScale;      ///< For sizes.
    CFPoint nodeTexScale;  ///< For scales: (1, 1) with POSTYPE_NOTEXSCALE.

    /// Rewrites `scale` and returns the position.
    CFPoint Transform(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size) const;
    CFPoint OwnScale(CFPoint scale) const;
    CFPoint NodeScale(CFPoint ownScale) const { return ownScale * fit * nodeTexScale; }
};

/// Fits a game's design area into the window, and converts between the two.
///
/// `SetTransInfo` makes the fit. After it `Transform` gives an engine node its position and scale, `OriginPos` takes a
/// touch back into design space, and `MoveSetTime` times a move. Sizes, settings and speeds are in `tagResizeFit`. The
/// many other conversions are named by their steps:
/// - `LRTB` is a space with y downward (design space), `LRBT` one with y upward (the engine's);
/// - `Transform` or `Resize` applies the fit, `Original` or `From` undoes it;
/// - `Scale` takes the object's own scale, `Anchor` a point in fractions of its size.
struct tagResizeInfo : tagResizeForms {
    // Direct resizing, for the self-drawn layer. These map only in *direct mode*: the fit scales, and `SetTransInfo`
    // has not run. Otherwise their input passes through, though the forms with `clip` still clip it.

    /// `area` clipped to the design area and mapped to the window. An empty area stays empty.
    CFRect GetReSize(CFRect area) const;
    CFRect GetReSize(CFRect area, CFRect clip) const;
    /// `outTexture` is `texture`, trimmed along with the area.
    CFRect GetReSize(CFRect area, CFRect texture, CFRect& outTexture) const;
    CFRect GetReSize(CFRect area, CFRect texture, CFRect clip, CFRect& outTexture) const;
    /// These clip the area as it appears when scaled about the point `anchor`.
    CFRect GetReSize(CFRect area, CFRect texture, float scaleX, float scaleY, CFPoint anchor, CFRect& outTexture) const;
    CFRect GetReSize(CFRect area, CFRect texture, CFRect clip, float scaleX, float scaleY, CFPoint anchor,
                     CFRect& outTexture) const;
    /// With `offset` for a position, without for a size.
    CFPoint ResizePos(CFPoint p, bool offset) const { return ResizePos(p, {1, 1}, offset); }
    CFPoint ResizePos(CFPoint p, CFPoint scale, bool offset) const;
    /// The design point of a touch that comes in the units of the design area stretched over the whole window.
    CFPoint TouchPos(CFPoint p);
    /// Its inverse.
    CFPoint TouchOriginPos(CFPoint p) const;
    /// The window pixel of a design point.
    CFPoint TouchWinPos(CFPoint p) const;

    // Placing nodes. The result is the position of the node's anchor point.
    //
    // `scale` comes in as the object's own and goes out as the node's. A component of 0 counts as 1, and exactly the
    // fit scale as (1, 1). `size` is in pixels of the picture. The fit applies when `IsTransform`; in any other parent
    // the position is only flipped, in that parent's height.

    CFPoint Transform(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                      bool force) const;
    CFPoint Transform(int type, CFPoint& scale, CFRect area, CFPoint anchor, CFPoint parentSize, bool force) const;
    CFPoint Transform(int type, CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const;
    /// The first of these, for many objects.
    tagPlacement PlacementIn(int type, CFPoint parentSize, bool force) const;
    /// By the record's own type.
    CFPoint Transform(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize, bool force) const;
    CFPoint Transform(CFPoint& scale, CFRect area, CFPoint anchor, CFPoint parentSize, bool force) const;
    CFPoint Transform(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const;
    /// Never fitted, whatever the parent.
    CFPoint TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size,
                              CFPoint parentSize) const;
    CFPoint TransformNoResize(int type, CFPoint& scale, CFRect area, CFPoint anchor, CFPoint parentSize) const;
    CFPoint TransformNoResize(int type, CFPoint& scale, CFPoint pos, CFPoint parentSize) const;

    /// One type each. Unlike `Transform` they don't put the window's size in place of a parent size of (0, 0).
    CFPoint TransformLeftTop_LRTB(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                  bool force) const;
    CFPoint TransformLeftTop_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                        bool force) const;
    CFPoint TransformCenter_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                       bool force) const;
    CFPoint TransformCenter_LRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                 bool force) const;
    CFPoint TransformLeftBottom_LRBT(CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                                     bool force) const;
    CFPoint TransformLeftTop_LRTB(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const;
    CFPoint Transform_LRTBToLRBT(CFPoint& scale, CFPoint pos, CFPoint parentSize, bool force) const;

    /// Rewrites `scale` as `Transform` does. Returns the fit scale if it applies, times the texture scale if that was
    /// left out of `scale`.
    CFPoint TransformScale(CFPoint& scale, CFPoint parentSize, bool force) const;
    /// The scale of a fitted node.
    CFPoint ResizeScale() const { return WithTexScale(m_cTransResizeScale); }

    // Screen to design space (`Origin`) and back (`Trans`). They flip for TRANSFORM_LEFTTOP_LRTBTOLRBT only.

    CFPoint OriginPos(CFPoint p) const;
    CFRect OriginArea(CFRect r) const;
    CFPoint TransPos(CFPoint p) const;
    CFRect TransArea(CFRect r) const;

    // The active fit with a flip in the window's height (or that of `to`). `flags` name a point of the flipped
    // rectangle as for `CFRect::MakeEdgePointEntire`: the one to give, or on the way back the one that was given.

    CFPoint GetTransformPos_LRTBToLRBT(CFPoint p) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFPoint p, CFPoint from, CFPoint to) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFRect r, int flags) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint p) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint p, CFPoint from, CFPoint to) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFRect r, int flags) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;

    // The same without the fit: a bare point is flipped in the WINDOW's height, whatever has a size in the active
    // design height.

    CFPoint GetPos_LRTBToLRBT(CFPoint p) const { return Flip(p, m_cWinArea.Height()); }
    CFPoint GetPos_LRTBFromLRBT(CFPoint p) const { return GetPos_LRTBToLRBT(p); }
    CFPoint GetPos_LRTBToLRBT(CFRect r, int flags) const;
    CFPoint GetPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFPoint GetPos_LRTBFromLRBT(CFRect r, int flags) const;
    CFPoint GetPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;

    // The way back by the `Resize` form when `IsTransform`, else by the plain one. A scale of 0 counts as 1.

    CFPoint Origin_LRTB(CFPoint p, CFPoint parentSize, bool force) const;
    /// A parent size of (0, 0) stands for the DESIGN size here, so it is not taken to fill the window.
    CFPoint Origin_LRTBFromLRBT(CFPoint p, CFPoint parentSize, bool force) const;
    CFRect Origin_LRTB(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize, bool force) const;
    CFRect Origin_LRTBFromLRBT(CFPoint pos, CFPoint anchor, CFPoint size, CFPoint scale, CFPoint parentSize,
                               bool force) const;

    // Conversions that the position type chooses, through the active fit

    /// `r` moved to its mapped top-left corner; it keeps its size.
    CFRect MakeResizeArea(CFRect r) const;
    CFPoint MakeOriginPos(CFPoint p) const;
    void MakeResizeScale(float& scaleX, float& scaleY) const;
    /// The centre (y upward) and scale of a picture of `size` pixels whose top-left corner is `pos`. Returns `size`.
    CFPoint MakeResizePos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX, float& scaleY) const;
    /// The same for one whose centre is `pos`.
    CFPoint MakeResizeCenterPos(CFPoint pos, CFPoint size, CFPoint& outPos, float& scaleX, float& scaleY) const;

private:
    bool IsDirect() const { return IsResize() && !m_bTransInfo; }
    bool MovesPositions() const { return m_nPosType & (POSTYPE_TRANS | POSTYPE_TRANSPOS | POSTYPE_RESIZE); }

    tagPlacement MakePlacement(int type, float parentHeight, bool fitted, bool local) const;
    CFPoint NodeScale(CFPoint scale, bool fitted) const;
    CFPoint TransformObject(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                            bool force) const;
};

/// The fit of the running game. Ready before any constructor of a global runs, since one of them writes to it.
extern constinit tagResizeInfo gtResizeInfo;
