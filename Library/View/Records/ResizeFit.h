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

/// The fit of a game's design area into the window: its sizes, settings and speeds. See `tagResizeInfo`.
///
/// The fit is held twice: the *active* set follows every fit, the *saved* set (`m_cTrans...`) only the first one and
/// `SetTransInfo`. The games fit through `SetTransInfo` alone, so for them the two are equal.
struct tagResizeFit {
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

    /// Whether the fit applies: when forced, or when the parent has exactly the window's size or none at all.
    bool IsTransform(CFPoint parentSize, bool force) const;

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
    CFPoint GetTransformPos(CFPoint p, CFPoint from, CFPoint to) const { return PosResolution(p, from, to); }
    CFPoint GetOriginalPos(CFPoint p, CFPoint from, CFPoint to) const { return PosResolution(p, to, from); }
    CFRect GetTransformArea(CFRect r) const { return r * m_cResizeScale + m_cResizeArea.TopLeft(); }
    CFRect GetOriginalArea(CFRect r) const { return (r - m_cResizeArea.TopLeft()) / m_cResizeScale; }
    CFRect GetTransformArea(CFPoint pos, CFPoint size) const { return {GetTransformPos(pos), size}; }
    CFRect GetOriginalArea(CFPoint pos, CFPoint size) const { return {GetOriginalPos(pos), size}; }

protected:
    friend struct tagPlacement;

    // The steps of which all conversions are made.

    /// Between y downward and y upward, either way.
    static CFPoint Flip(CFPoint p, float height) { return {p.x, height - p.y}; }
    static CFRect Flip(CFRect r, float height) { return {r.left, height - r.bottom, r.right, height - r.top}; }
    static CFPoint ZeroAsOne(CFPoint scale) { return {scale.x == 0 ? 1 : scale.x, scale.y == 0 ? 1 : scale.y}; }
    /// An object's rectangle, flipped in `height` if its type flips. Anchors count from its top-left fields.
    static CFRect ObjectBox(int type, CFPoint pos, CFPoint size, float height);

    CFPoint Offset() const { return m_cTransResizeArea.TopLeft(); }
    float DesignHeight() const { return m_cTransOriginArea.Height(); }
    CFPoint ParentOrWindow(CFPoint parentSize) const;
    CFPoint WithTexScale(CFPoint scale) const { return IsPosType(POSTYPE_NOTEXSCALE) ? scale : scale * m_cTexScale; }
    /// Through the saved fit.
    CFPoint ToWindow(CFPoint p) const { return p * m_cTransResizeScale + Offset(); }
    CFPoint ToDesign(CFPoint p) const { return (p - Offset()) / m_cTransResizeScale; }

private:
    void SaveFit();
    void ChoosePosType();
};
