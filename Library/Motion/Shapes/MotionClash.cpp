// The collisions of CMotionClash. Its strips are in MotionClashStrips.cpp.
#include "Library/Motion/Shapes/MotionClash.h"

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/LRTB.h"
#include "Library/Motion/Shapes/Mirror.h"
#include "Library/Motion/Shapes/Motion.h"

bool CMotionClash::IsLineClash(CMotion* shape, CFPoint a, CFPoint b, CFPoint& contact) {
    return shape && Reaches(shape->Pos(), shape->Radius(), {a, b}, contact);
}

bool CMotionClash::IsArcClash(CMotion* a, CMotion* b) { return b && IsArcClash(a, b->Pos(), b->Radius()); }

bool CMotionClash::IsArcClash(CMotion* shape, CFPoint point, float reach) {
    return shape && shape->Radius() + reach >= shape->Pos().Length(point);
}

int CMotionClash::IsAreaClash(CMotion* shape, CFRect area, CFPoint& left, CFPoint& top, CFPoint& right,
                              CFPoint& bottom) {
    if (!shape) return 0;
    CFPoint const center = shape->Pos();
    float const radius = shape->Radius();
    int reached = 0;
    // Compares along one axis only, both ends included. With the centre at (50, 8), radius 10 and
    // a top side at y = 0, the foot lies within -2 to 18, so the top is reached.
    auto const test = [&](int side, Axis const& axis, CFPoint foot, CFPoint& contact) {
        if (axis.Of(foot) < axis.Of(center) - radius || axis.Of(foot) > axis.Of(center) + radius) return;
        contact = foot;
        reached |= side;
    };
    // The left and right sides count only while the centre is level with them, the top and bottom
    // only while it is above or below them. A circle diagonally beyond a corner thus reaches none,
    // even if it overlaps the corner.
    if (area.IsHeight() && area.PtInRectH(center.y)) {
        test(LRTB_LEFT, kAxisX, {area.left, center.y}, left);
        test(LRTB_RIGHT, kAxisX, {area.right, center.y}, right);
    }
    if (area.IsWidth() && area.PtInRectW(center.x)) {
        test(LRTB_TOP, kAxisY, {center.x, area.top}, top);
        test(LRTB_BOTTOM, kAxisY, {center.x, area.bottom}, bottom);
    }
    return reached;
}

int CMotionClash::IsAreaClash(CMotion* shape, CFRect area) {
    return shape ? area.AreaClashEdge(shape->Pos(), shape->Radius()) : 0;
}

int CMotionClash::IsAreaClash(CMotion* shape, CFPoint point, float reach) {
    return shape ? shape->Area().AreaClashEdge(point, reach) : 0;
}

bool CMotionClash::IsInRange(int kind, CMotion* shape, CFPoint point, float range) {
    switch (kind) {
        // Strictly less, whereas the other two kinds count touching.
        case MOTIONRANGE_CENTER: return shape && shape->Pos().Length(point) < range;
        case MOTIONRANGE_ARC: return IsArcClash(shape, point, range);
        case MOTIONRANGE_AREA: return IsAreaClash(shape, point, range) != 0;
        default: return false;
    }
}

float CMotionClash::RangeClash(int kind, CMotion* shape, CFPoint point, float range) {
    // The range is checked first because it is the divisor, and IsInRange is false for a null
    // shape. For kinds other than the centre the result can exceed 1: radius 10, range 5 and
    // distance 12 give 2.4.
    return range != 0 && IsInRange(kind, shape, point, range) ? shape->Pos().Length(point) / range : 0;
}

int CMotionClash::AreaClash(int sides, CMotion* shape, CFRect area) {
    if (!shape) return 0;
    // At the right side alone (3, 4) becomes (-3, 4). With the bottom too, (3, -4) is added and
    // the sum is 0, so the velocity stays.
    CFPoint const sum = MirrorAtSides(shape->m_ptVelocity, area, sides);
    if (!sum.IsClear()) shape->SetVelocity(sum, 0);
    return sides & LRTB_ALL;
}

int CMotionClash::AreaClash(int sides, CMotion* shape, CMotion* other) {
    return other ? AreaClash(sides, shape, other->Area()) : 0;
}

int CMotionClash::LineClash(CMotion* shape, CFPoint a, CFPoint b) {
    if (!shape) return 0;
    shape->SetVelocity(MirrorAtLine(shape->m_ptVelocity, {a, b}), 0);
    return 1;
}

int CMotionClash::UnFixedClash(CMotion* a, CMotion* b) {
    if (!a || !b) return 0;
    CFPoint newA, newB;
    // Both results are computed before either is set, since each needs the other's old velocity.
    UnFixedClash(a->Pos(), a->m_ptVelocity, newA, b->Pos(), b->m_ptVelocity, newB);
    a->SetVelocity(newA, 0);
    b->SetVelocity(newB, 0);
    return 1;
}

void CMotionClash::UnFixedClash(CFPoint posA, CFPoint velocityA, CFPoint& newA, CFPoint posB, CFPoint velocityB,
                                CFPoint& newB) {
    // With centres at (0, 0) and (10, 0), velocities (3, 4) and (-1, 2) become (-1, 4) and (3, 2):
    // the x parts change places, the y parts stay.
    CFPoint const normal = (posB - posA).GetNormalize();
    newA = Along(velocityB, normal) + Across(velocityA, normal);
    newB = Along(velocityA, normal) + Across(velocityB, normal);
}

int CMotionClash::FixedClash(CMotion* shape, CFPoint contact) {
    if (!shape) return 0;
    shape->SetVelocity(FixedClash(shape->Pos(), shape->m_ptVelocity, contact), 0);
    return 1;
}

CFPoint CMotionClash::FixedClash(CFPoint pos, CFPoint velocity, CFPoint contact) {
    // The mirror image keeps the part along the line and reverses the part across it; the minus
    // sign swaps these roles. With `contact` straight below, (3, 4) gives (3, -4).
    return -MirrorAtLine(velocity, {pos, contact});
}

int CMotionClash::Clash(CMotion* a, CMotion* b) {
    auto const takesPart = [](CMotion const* shape) { return shape && !shape->IsDelete() && !shape->IsDelay(); };
    if (!takesPart(a) || !takesPart(b) || !IsArcClash(a, b)) return 0;

    // The other's centre serves as contact, as only the direction to it matters. Two fixed shapes
    // give 0 even when they touch.
    if (a->IsUnFixed()) return b->IsUnFixed() ? UnFixedClash(a, b) : FixedClash(a, b->Pos());
    return b->IsUnFixed() ? FixedClash(b, a->Pos()) : 0;
}

int CMotionClash::Clash(CMotion* shape, CFRect area, int sides) {
    if ((sides & LRTB_ALL) == LRTB_ALL) {
        int const hit = AreaClash(IsAreaClash(shape, area), shape, area);
        // A hit implies that the shape isn't null, because AreaClash returns 0 for null.
        if (hit) shape->AreaLimitIn(hit, area, CFPoint());
        return hit;
    }

    int hit = 0;
    // Each side works on the velocity and position that the one before it left. In the right
    // bottom corner (3, 4) becomes (-3, 4) and then (-3, -4), where the branch for all four sides
    // would keep it.
    for (int side : kSides) {
        if (!(sides & side)) continue;
        auto const [from, to] = SideOf(area, side);
        CFPoint contact;
        if (!IsLineClash(shape, from, to, contact)) continue;
        FixedClash(shape, contact);
        shape->AreaLimitIn(side, area, CFPoint());
        hit |= side;
    }
    return hit;
}
