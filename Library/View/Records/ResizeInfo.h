#pragma once

#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

/// A fit flag beside the LRTB sides: a design area that lies inside the window keeps its size.
inline constexpr int RESIZE_UNSCALED = 0x100;

/// Bits of the position type. With none set, only forced transforms apply the fit.
enum {
    POSTYPE_TRANS = 1,       ///< Positions move between design space and screen.
    POSTYPE_TRANSPOS = 2,    ///< Positions go through the fit, sizes don't.
    POSTYPE_RESIZE = 4,      ///< Positions and sizes go through the fit.
    POSTYPE_NOTEXSCALE = 8,  ///< Scales leave the texture scale out.
};

/// Transform types: which point of an object its position names, and in which spaces. Other values count as the first.
enum {
    TRANSFORM_LEFTTOP_LRTB = 0,
    TRANSFORM_LEFTTOP_LRTBTOLRBT = 1,  ///< The one that the games use.
    TRANSFORM_CENTER_LRTBTOLRBT = 2,
    TRANSFORM_CENTER_LRBT = 3,      ///< An anchor y of 0 is the upper edge.
    TRANSFORM_LEFTBOTTOM_LRBT = 4,  ///< The object reaches downward from its position.
};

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
/// touch back into design space, and `MoveSetTime` times a move. The many other conversions are named by their steps:
/// - `LRTB` is a space with y downward (design space), `LRBT` one with y upward (the engine's);
/// - `Transform` or `Resize` applies the fit, `Original` or `From` undoes it;
/// - `Scale` takes the object's own scale, `Anchor` a point in fractions of its size.
///
/// The fit is held twice: the *active* set follows every fit, the *saved* set (`m_cTrans...`) only the first one and
/// `SetTransInfo`. The games fit through `SetTransInfo` alone, so for them the two are equal.
struct tagResizeInfo {
    CFRect m_cFrameArea;   ///< When usable, the design and window areas are placed inside it.
    CFRect m_cOriginArea;  ///< The design area.
    CFRect m_cResizeArea;  ///< The fitted area: the design area as it lies on the window, in pixels.
    CFRect m_cWinArea;
    CFPoint m_cResizeScale{1, 1};  ///< Fitted size / design size.
    CFRect m_cTransOriginArea;
    CFRect m_cTransWinArea;
    CFRect m_cTransResizeArea;
    CFPoint m_cTransResizeScale;
    CFPoint m_cWinScale{1, 1};  ///< Window size / design size.
    CFPoint m_cTexScale{1, 1};  ///< Design units for each pixel of a picture.
    bool m_bFlipY = false;      ///< For the vertex builders of the self-drawn layer.
    float m_fBaseVelocity = 1;  ///< Per second, as the next two.
    float m_fMoveVelocity = 1;
    float m_fFlingVelocity = 0;        ///< A finger faster than this flings.
    CFPoint m_cTouchPos;               ///< The last point given to `TouchPos`.
    CFPoint m_cTouchWinPos;            ///< That point in window pixels; written in direct mode only.
    int m_nWinFlags = LRTB_CENTER;     ///< The sides of the frame that design and window area keep to.
    int m_nResizeFlags = LRTB_CENTER;  ///< The sides of the window that the fit keeps to; 0 stretches.
    double m_dProcess = 0;             ///< The clock of the self-drawn layer.
    int m_nPosType = 0;
    int m_nTransform = TRANSFORM_LEFTTOP_LRTB;
    bool m_bTransInfo = false;  ///< `SetTransInfo` has run.

    // Fitting

    /// Resets all but the saved fit scale and the fling velocity.
    void Clear();
    /// Sets the frame, and fits again.
    void SetWinInfo(float width, float height, int flags);
    /// Sets the sizes and fits. A size of (0, 0) takes the other one; any other zero clears the record.
    void SetReSizeInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags);
    /// The same, and saves the fit.
    void SetTransInfo(float originWidth, float originHeight, float winWidth, float winHeight, int flags);
    /// `SetTransInfo` with one new size. Flags of 0 keep the present ones.
    void ChangeOriginArea(float originWidth, float originHeight, int flags);
    void ChangeWinArea(float winWidth, float winHeight, int flags);
    /// The fit itself. It also sets the velocities and the position type anew: bits inserted before are lost.
    void MakeReSizeInfo();

    void SetTexInfo(float x, float y) { m_cTexScale = {x, y}; }
    void SetProcess(double process) { m_dProcess = process; }
    void SetPosType(int bits) { m_nPosType = bits; }
    void InsertPosType(int bits) { m_nPosType |= bits; }
    void RemovePosType(int bits) { m_nPosType &= ~bits; }
    /// Whether all the bits are set.
    bool IsPosType(int bits) const { return (m_nPosType & bits) == bits; }
    int GetPosType() const { return m_nPosType; }
    void SetTransform(int type) { m_nTransform = type; }
    int GetTransform() const { return m_nTransform; }

    bool IsResize() const { return !m_cResizeScale.IsValue(1); }
    bool IsTransResize() const { return !m_cTransResizeScale.IsValue(1); }
    bool IsTexSize() const { return !m_cTexScale.IsValue(1); }
    bool IsResizeZero() const { return m_cResizeScale.IsClearX() || m_cResizeScale.IsClearY(); }
    bool IsTrans() const { return m_cOriginArea != m_cTransResizeArea; }
    bool IsScale() const { return !IsNonScale(); }
    bool IsNonScale() const { return m_cOriginArea == m_cWinArea; }
    /// True for a design area in portrait format.
    bool IsPortraitOrLandscape() const { return m_cTransOriginArea.IsPortraitOrLandscape(); }
    bool IsWinPortraitOrLandscape() const { return m_cTransWinArea.IsPortraitOrLandscape(); }

    /// Window size / fitted size.
    CFPoint TransAreaScale() const { return m_cTransWinArea.Size() / m_cTransResizeArea.Size(); }
    /// The fitted area's offset in design units.
    CFPoint TransAreaLTDiff() const { return Offset() / m_cTransResizeScale; }
    /// The saved areas as a line for the log.
    std::string ResizeInfo() const;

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

    /// Whether the fit applies: when forced, or when the parent has exactly the window's size or none at all.
    bool IsTransform(CFPoint parentSize, bool force) const;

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
    /// The same for an object with a scale of its own.
    CFPoint ScaleResizeScale_LRBT(CFPoint scale) const;

    // Screen to design space (`Origin`) and back (`Trans`). They flip for TRANSFORM_LEFTTOP_LRTBTOLRBT only.

    CFPoint OriginPos(CFPoint p) const;
    CFRect OriginArea(CFRect r) const;
    CFPoint TransPos(CFPoint p) const;
    CFRect TransArea(CFRect r) const;

    // Velocities, and the seconds that a move takes. A time or velocity of 0 gives 0.

    /// The move velocity becomes that multiple of the base velocity.
    float SetMoveVelocity(float factor) { return m_fMoveVelocity = m_fBaseVelocity * factor; }
    /// Back to the base velocity, NOT to what `MakeSetVelocity` gave.
    void ReSetMoveVelocity() { m_fMoveVelocity = m_fBaseVelocity; }
    /// The base velocity becomes the diagonal of `size` in `time`.
    float MakeVelocity(float time, CFPoint size);
    /// The same for the move velocity.
    float MakeSetVelocity(float time, CFPoint size);

    /// At the base velocity.
    float MoveTime(float distance) const;
    float MoveTime(CFPoint way) const;
    float MoveTime(CFPoint from, CFPoint to) const;
    /// For the way of the bottom-right corner as `r` is scaled about its top-left one.
    float MoveTime(CFRect r, float scaleX, float scaleY) const;
    /// At the move velocity.
    float MoveSetTime(float distance) const;
    float MoveSetTime(CFPoint way) const;
    float MoveSetTime(CFPoint from, CFPoint to) const;
    float MoveSetTime(CFRect r, float scaleX, float scaleY) const;
    /// A velocity of 0 stands for the move velocity.
    float MoveVelocityTime(float velocity, CFPoint way) const;
    float MoveVelocityTime(float velocity, CFPoint from, CFPoint to) const;

    // Resolutions

    /// A point of an area of size `from` in one of size `to`; unchanged when either is (0, 0).
    static CFPoint PosResolution(CFPoint p, CFPoint from, CFPoint to);
    static CFPoint PosResolution(CFPoint p, CFPoint from, CFRect area);
    /// Where the fit applies, moved on by fitted size - `to`.
    CFPoint PosResolution(CFPoint p, CFPoint from, CFPoint to, CFPoint parentSize, bool force) const;
    /// Offset to the fitted area, and scaled where the fit applies.
    CFPoint PosResolution(CFPoint p, CFPoint parentSize, bool force) const;
    /// Shifted for the flagged sides by the difference in size times the difference in aspect of window and design.
    CFPoint Resolution(CFPoint p, int flags) const;
    /// Moved across the margins: a point on the flagged edges of the design area comes to lie on those of the window.
    CFPoint FindResolution(CFPoint p, int flags) const;
    /// The design point that lies in the whole window as `p` does in the design area.
    CFPoint FindResizeResolution(CFPoint p) const;
    /// The same for a point laid out in an area of size `reference`; unchanged when that is the design size.
    CFPoint FindOriginResolution(CFPoint p, CFPoint reference) const;

    // The active fit. A `size` beside a position is not scaled.

    CFPoint GetTransformPos(CFPoint p) const { return p * m_cResizeScale + m_cResizeArea.TopLeft(); }
    CFPoint GetOriginalPos(CFPoint p) const { return (p - m_cResizeArea.TopLeft()) / m_cResizeScale; }
    CFRect GetTransformArea(CFRect r) const { return r * m_cResizeScale + m_cResizeArea.TopLeft(); }
    CFRect GetOriginalArea(CFRect r) const { return (r - m_cResizeArea.TopLeft()) / m_cResizeScale; }
    CFRect GetTransformArea(CFPoint pos, CFPoint size) const { return {GetTransformPos(pos), size}; }
    CFRect GetOriginalArea(CFPoint pos, CFPoint size) const { return {GetOriginalPos(pos), size}; }
    CFPoint GetTransformPos(CFPoint p, CFPoint from, CFPoint to) const { return PosResolution(p, from, to); }
    CFPoint GetOriginalPos(CFPoint p, CFPoint from, CFPoint to) const { return PosResolution(p, to, from); }
    CFPoint GetTransformSize_Tex(CFPoint size) const { return size * m_cTexScale; }
    CFRect GetTransformArea_Tex(CFRect r) const;

    // The active fit with a flip in the window's height (or that of `to`). `flags` name a point of the flipped
    // rectangle as for `CFRect::MakeEdgePointEntire`: the one to give, or on the way back the one that was given.

    CFPoint GetTransformPos_LRTBToLRBT(CFPoint p) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFPoint p, CFPoint from, CFPoint to) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFRect r, int flags) const;
    CFPoint GetTransformPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFRect GetTransformArea_LRTBToLRBT(CFRect r) const;
    CFRect GetTransformArea_LRTBToLRBT(CFPoint pos, CFPoint size) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint p) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint p, CFPoint from, CFPoint to) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFRect r, int flags) const;
    CFPoint GetOriginalPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFRect GetOriginalArea_LRTBFromLRBT(CFRect r, int flags) const;
    /// `size` is in design units.
    CFRect GetOriginalArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;

    // Flips without the fit

    /// A bare point is flipped in the WINDOW's height.
    CFPoint GetPos_LRTBToLRBT(CFPoint p) const { return Flip(p, m_cWinArea.Height()); }
    CFPoint GetPos_LRTBFromLRBT(CFPoint p) const { return GetPos_LRTBToLRBT(p); }
    /// Whatever has a size is flipped in the active design height.
    CFRect GetArea_LRTBToLRBT(CFRect r) const { return Flip(r, m_cOriginArea.Height()); }
    CFRect GetArea_LRTBToLRBT(CFPoint pos, CFPoint size) const { return GetArea_LRTBToLRBT(CFRect(pos, size)); }
    CFPoint GetPos_LRTBToLRBT(CFRect r, int flags) const;
    CFPoint GetPos_LRTBToLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFRect GetArea_LRTBFromLRBT(CFRect r, int flags) const;
    CFRect GetArea_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;
    CFPoint GetPos_LRTBFromLRBT(CFRect r, int flags) const;
    CFPoint GetPos_LRTBFromLRBT(CFPoint pos, CFPoint size, int flags) const;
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
    CFPoint PosResize_LRTBTo(CFPoint p) const { return p * m_cTransResizeScale + Offset(); }
    CFPoint PosResize_LRTBFrom(CFPoint p) const { return (p - Offset()) / m_cTransResizeScale; }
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
    friend tagPlacement;

    /// Between y downward and y upward, either way.
    static CFPoint Flip(CFPoint p, float height) { return {p.x, height - p.y}; }
    static CFRect Flip(CFRect r, float height) { return {r.left, height - r.bottom, r.right, height - r.top}; }
    static CFPoint ZeroAsOne(CFPoint scale) { return {scale.x == 0 ? 1 : scale.x, scale.y == 0 ? 1 : scale.y}; }

    CFPoint Offset() const { return m_cTransResizeArea.TopLeft(); }
    float DesignHeight() const { return m_cTransOriginArea.Height(); }
    bool IsDirect() const { return IsResize() && !m_bTransInfo; }
    bool MovesPositions() const { return m_nPosType & (POSTYPE_TRANS | POSTYPE_TRANSPOS | POSTYPE_RESIZE); }
    CFPoint WithTexScale(CFPoint scale) const { return IsPosType(POSTYPE_NOTEXSCALE) ? scale : scale * m_cTexScale; }

    void SaveFit();
    void ChoosePosType();

    /// An object's rectangle, flipped in `height` if its type flips. Anchors count from its top-left fields.
    static CFRect ObjectBox(int type, CFPoint pos, CFPoint size, float height);
    CFPoint Place(int type, CFPoint pos, CFPoint anchor, CFPoint size, float height, bool local) const;
    CFPoint PlaceFitted(int type, CFPoint pos, CFPoint anchor, CFPoint size) const;

    tagPlacement MakePlacement(int type, float parentHeight, bool fitted, bool local) const;
    CFPoint NodeScale(CFPoint scale, bool fitted) const;
    CFPoint ParentOrWindow(CFPoint parentSize) const;
    CFPoint TransformObject(int type, CFPoint& scale, CFPoint pos, CFPoint anchor, CFPoint size, CFPoint parentSize,
                            bool force) const;
};

/// The fit of the running game. Ready before any constructor of a global runs, since one of them writes to it.
extern constinit tagResizeInfo gtResizeInfo;
