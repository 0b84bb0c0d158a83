/*
 * Corrects where a shape is placed so that it stops at obstacles and stays within limits, working
 * out each axis by itself. The outward limits judge by the sign of the velocity which side of the
 * obstacle holds the shape, so the velocity must still be the one it travels with. The inward
 * limit looks at the rectangle as it stands, so the shape has to be moved first; it then answers
 * with the sides that were hit, from which a caller can make it bounce.
 */
#include "Library/Motion/Shapes/MotionShape.h"

#include <algorithm>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/LRTB.h"

namespace {

/// `pos`, held `gap` short of `other` by something that travels at `speed` along one axis.
float StopShort(float speed, float pos, float other, float gap) {
    // Travelling at a positive speed to 95 with `other` at 100 and a gap of 10 ends at 90. A place
    // already beyond `other` is pulled back as well, and an axis without speed is left alone.
    if (speed < 0) return std::max(pos, other + gap);
    return speed > 0 ? std::min(pos, other - gap) : pos;
}

/// For each axis `low` or `high` as the flags name its low or high side, and 0 for neither. The high side wins.
CFPoint BySide(int flags, CFPoint low, CFPoint high) {
    return PointByAxis([&](Axis const& axis) {
        if (flags & axis.highFlag) return axis.Of(high);
        return flags & axis.lowFlag ? axis.Of(low) : 0;
    });
}

}  // namespace

void CMotionShape::AreaLimitOut(CFPoint pos, CFPoint otherPos, CFPoint gap) {
    // No overlap is tested here: each moving axis is held at the obstacle's coordinate, even if
    // the obstacle lies off to the side.
    Area(PointByAxis([&](Axis const& axis) {
        return StopShort(axis.Of(m_ptVelocity), axis.Of(pos), axis.Of(otherPos), axis.Of(gap));
    }));
}

void CMotionShape::AreaLimitOut(CFPoint pos, CFRect other, CFPoint otherPos, CFPoint gap) {
    StopAtOverlap(pos, AreaAhead(pos), other, otherPos, gap);
}

void CMotionShape::AreaLimitOut(CFRect other, CFPoint otherPos, CFPoint gap) {
    StopAtOverlap(Pos(), Area(), other, otherPos, gap);
}

void CMotionShape::StopAtOverlap(CFPoint pos, CFRect own, CFRect other, CFPoint otherPos, CFPoint gap) {
    CFRect overlap;
    if (!own.IntersectRect(other, &overlap)) return Area(pos);

    CFPoint const backedOff = pos - CFPoint().EdgeDirect(m_ptVelocity.DirectPos()) * overlap.Size();
    Area(PointByAxis([&](Axis const& axis) {
        // A gap of 0 backs off by the size of the overlap, against the direction of travel. Any
        // other gap is measured between the two positions, not between the edges.
        if (axis.Of(gap) == 0) return axis.Of(backedOff);
        return StopShort(axis.Of(m_ptVelocity), axis.Of(pos), axis.Of(otherPos), axis.Of(gap));
    }));
}

int CMotionShape::AreaLimitIn(CFRect limit, CFPoint margin) {
    // The full name keeps an override of the other overload from running as well.
    return CMotionShape::AreaLimitIn(LRTB_ALL, limit, margin);
}

int CMotionShape::AreaLimitIn(int sides, CFRect limit, CFPoint margin) {
    if (limit.IsClear()) return 0;

    CFRect const own = Area().CutArea(-margin.x, -margin.y, -margin.x, -margin.y);
    CFPoint const shift = PointByAxis([&](Axis const& axis) -> float {
        Span const allowed = axis.Of(limit);
        Span const taken = axis.Of(own);
        // The low side is tested first, so a shape too large for the limit is aligned there. For 0
        // to 100, a shape from 90 to 110 shifts by -10, but one from -10 to 120 shifts by 10 and
        // still sticks out above.
        if ((sides & axis.lowFlag) && allowed.low > taken.low) return allowed.low - taken.low;
        if ((sides & axis.highFlag) && allowed.high < taken.high) return allowed.high - taken.high;
        return 0;
    });
    if (shift.IsClear()) return 0;

    MoveArea(shift);
    if (IsRestricted()) ClearMotion();
    // The touched sides lie opposite to the shift: a shape pushed left has hit the right side.
    return shift.OppDirectPos();
}

CFPoint CMotionShape::DirectSize(int flags) const {
    return BySide(flags, Area().BottomRight() - Pos(), Pos() - Area().TopLeft());
}

CFPoint CMotionShape::OppDirectSize(int flags) const {
    return BySide(flags, Pos() - Area().TopLeft(), Area().BottomRight() - Pos());
}
