#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

struct Axis;

/// How a block of units lies in its area. Of the first three, which place content that is smaller than the area, BEGIN
/// counts before END before CENTER. With both axis bits or neither, both axes count.
enum {
    POSINFO_BEGIN = 0x1,
    POSINFO_CENTER = 0x2,
    POSINFO_END = 0x4,
    POSINFO_HORIZONTAL = 0x8,
    POSINFO_VERTICAL = 0x10,
};

/// The placement of a block of units, such as pages or list rows, that is seen through a window: the area. It answers
/// what a list asks while it is dragged: how far the block is off, where it snaps to, which unit is nearest.
///
/// The *content* is the rectangle of `w` by `h` with its top-left corner at `pos`; a *strip* is a part of the area that
/// it leaves bare. An axis on which the area has no extent gets no correction. The flags of the members:
/// - `axisOnly`: look at the block's own axis alone;
/// - `toPos`: answer a position instead of a difference;
/// - `align`: pass the result through `AlignToPos`; in a search it is `axisOnly` too;
/// - `absolute`: `move` is a target instead of a difference.
struct tagPosInfo {
    using Units = CTVector<CFRect>;
    using KeyedUnits = CTPairVector<int, CFRect>;

    CFPoint m_ptPos;                     ///< The block's top-left corner.
    CFPoint m_ptGap;                     ///< Between two neighbouring units.
    int m_nEdge = LRTB_LEFT | LRTB_TOP;  ///< The edge of each unit that is put on the running layout point.
    int m_nFlags = POSINFO_BEGIN | POSINFO_VERTICAL;
    CFRect m_rcArea;
    CFRect m_rcClip;  ///< Decides which units are shown.

    virtual void Clear();
    /// Takes all but area and clip area. Null changes nothing.
    virtual void SetPosInfo(tagPosInfo* source);
    /// Area and clip area start at `pos`.
    void SetPosInfo(CFPoint pos, CFPoint gap, int edge, int flags, float width, float height);
    void SetPos(CFPoint pos) { m_ptPos = pos; }
    void SetClipArea(CFRect clip) { m_rcClip = clip; }
    /// All these POSINFO_ bits are set.
    bool IsAlign(int bits) const { return (m_nFlags & bits) == bits; }

    // Moving

    /// Keeps of a difference only the block's own axis. A position passes unchanged.
    CFPoint AlignToPos(CFPoint p, bool isPos) const;
    /// The step that the move would take `point`.
    static CFPoint SetMove(CFPoint point, CFPoint move, bool absolute) { return point.MovePoint(move, absolute); }
    /// Moves the position and returns the step taken.
    CFPoint SetMove(CFPoint move, bool absolute) { return m_ptPos.MovePoint(move, absolute); }
    /// Moves the area within the optional `limit`, and clip area and position with it; returns the step taken.
    CFPoint SetMovePosInfo(CFPoint move, bool absolute, CFRect const* limit);
    /// `rect` after the aligned move.
    CFRect MoveArea(CFRect rect, CFPoint move, bool absolute) const;
    /// Puts the position at `rate` on the way from `a` to `b`, or back when `inverse`.
    void SetLerp(CFPoint a, CFPoint b, double rate, bool inverse);
    /// The same between two records' positions. A single record is taken with `SetPosInfo`.
    void SetLerp(tagPosInfo* a, tagPosInfo* b, double rate, bool inverse);

    // Strips

    /// Whether there is a strip. For each axis that has one, the optional `overshoot` gets its width: positive at the
    /// left or top, which is tested first, else negative. Its other component is left alone.
    bool IsAdjacent(CFPoint pos, float w, float h, bool axisOnly, CFPoint* overshoot) const;
    /// The same for content whose end units may come as far in as the area's centre. `first` is its first unit.
    bool IsAdjacentCenter(CFRect first, float w, float h, bool axisOnly, CFPoint* overshoot) const;

    // Snapping: content smaller than the area goes where the flags say, or just inside; any other closes its strip.

    CFPoint AdjacentMovePos(CFPoint pos, float w, float h, bool toPos, bool align) const;
    CFPoint AdjacentDiffPos(CFPoint pos, float w, float h, bool align) const;
    /// The distance to snap, as a part of the area's size.
    CFPoint AdjacentDiffRate(CFPoint pos, float w, float h, bool align) const;
    static CFPoint DiffToRate(CFPoint size, CFPoint diff);
    /// The move, and the snap from where it ends.
    CFPoint RestrictMovePos(CFPoint pos, CFPoint move, bool absolute, float w, float h, bool toPos, bool align) const;
    /// The move, cut only where it goes further astray. With `align`, a block of one axis has that axis limited, the
    /// other left as it is, and always answers a difference.
    CFPoint LimitMovePos(CFPoint pos, CFPoint move, bool absolute, float w, float h, bool toPos, bool align) const;

    // Centring a unit in the area. Here `align` filters positions too. Of equally near units the first wins; an empty
    // list counts as one empty rectangle, and a null list gives (0, 0), or the index -1.

    /// The distance between the two centres.
    float AdjacentNearCenterLength(CFRect rect, bool axisOnly) const;
    int AdjacentNearCenter(Units const* units, bool axisOnly) const;
    CFPoint AdjacentNearCenterPos(CFRect rect, bool toPos, bool align) const;
    /// With a further move; an absolute one takes the place of the centring.
    CFPoint AdjacentNearCenterPos(CFRect rect, CFPoint move, bool absolute, bool toPos, bool align) const;
    /// For the nearest unit, whose key the keyed forms store.
    CFPoint AdjacentNearCenterPos(Units const* units, bool toPos, bool align) const;
    CFPoint AdjacentNearCenterPos(KeyedUnits const* units, int& key, bool toPos, bool align) const;
    CFPoint RestrictNearCenterPos(Units const* units, CFPoint move, bool absolute, bool toPos, bool align) const;
    CFPoint RestrictNearCenterPos(KeyedUnits const* units, int& key, CFPoint move, bool absolute, bool toPos,
                                  bool align) const;
    /// For the unit at an index, not a key; (0, 0) when there is none.
    CFPoint AdjacentSelectCenterPos(Units const* units, int index, bool toPos, bool align) const;
    CFPoint AdjacentSelectCenterPos(KeyedUnits const* units, int index, bool toPos, bool align) const;
    CFPoint AdjacentSelectCenterPos(KeyedUnits const* units, int index, CFPoint move, bool absolute, bool toPos,
                                    bool align) const;
    /// Always (0, 0).
    CFPoint AdjacentNearCenterRate(CFRect /*rect*/, float /*w*/, float /*h*/, bool /*align*/) const { return {}; }

    // By overlap with the area

    /// The overlap; when only one axis counts, it is 0 on the other.
    CFRect AdjacentNearArea(CFRect rect, bool axisOnly) const;
    /// Its diagonal.
    float AdjacentNearLength(CFRect rect, bool axisOnly) const;
    /// The index of the smallest overlap, where one of 0 gives way to whatever comes after it.
    int AdjacentNear(Units const* units, bool axisOnly) const;
    /// Brings the edge of `rect` that is nearer to its like onto that edge of the area.
    CFPoint AdjacentNearPos(CFRect rect, bool toPos, bool align) const;
    /// The same for the overlap that `AdjacentNear` picks.
    CFPoint AdjacentNearPos(Units const* units, bool toPos, bool align) const;

private:
    /// The block's one axis if `axisOnly` and it has one, else null.
    Axis const* SoleAxis(bool axisOnly) const;
    bool FindStrips(CFRect content, bool axisOnly, CFPoint* overshoot) const;
    CFPoint SnapDiff(CFPoint pos, CFPoint size) const;
    CFPoint AlignIf(bool align, CFPoint p) const;
};
