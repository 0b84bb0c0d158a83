/*
 * Tests whether circles, lines and rectangles touch, and works out the velocities after a hit. The
 * two jobs are separate: the result methods here don't check for contact, so a caller runs a test
 * first and passes the edges it found where a rectangle is involved. Tests that take a circle by
 * pointer mostly record in its clash state where it was hit. Results go back into the circle
 * through SetClashVelocity, or into other circles through WriteWith. Null arguments give 0 or an
 * empty point.
 */
#include "Library/Motion/Shapes/Clash.h"

#include "Library/Motion/Shapes/Mirror.h"
#include "Library/Motion/Shapes/MotionClash.h"

namespace {

/// Makes `out` a copy of `circle` with another velocity.
void WriteWith(CCircle& out, CCircle& circle, CFPoint velocity) {
    // Goes through the virtual SetClashMotion, so a derived class can react to the result. The
    // clash state of the target isn't written.
    out.SetClashMotion(circle.GetPos(), velocity, circle.GetAccelerateAbsolute(), circle.GetFriction());
    out.SetRadius(circle.GetRadius());
}

// Reduces a set of edges to one side, for callers that can measure against a single side only. The
// order of kSides decides which one wins; 0 means that no side is flagged.
int FirstSide(int edges) {
    for (int const side : kSides) {
        if (edges & side) return side;
    }
    return 0;
}

bool IsMoving(CCircle& circle) { return circle.Type() == CIRCLETYPE_MOVING; }
bool IsFixed(CCircle& circle) { return circle.Type() == CIRCLETYPE_FIXED; }

}  // namespace

// Distances

float CClash::PointDistance(CFPoint* a, CFPoint* b) { return a && b ? a->Length(*b) : 0; }

int CClash::IsPointDistance(CFPoint* a, CFPoint* b, CFPoint* c, CFPoint* d) {
    // A 0 means equal distances, but also a null argument; the overloads below share this.
    return a && b && c && d ? Compare(a->Length(*b), c->Length(*d)) : 0;
}

int CClash::IsPointDistance(float t, CCircle* circle, CCircle* other) {
    return circle ? circle->IsPosMMotionTime(t, other) : 0;
}

int CClash::IsPointDistance(float t, CFPoint* point, CCircle* circle) {
    return point && circle ? circle->IsPosMMotionTime(t, *point) : 0;
}

int CClash::IsPointDistance(float t, int edges, CFRect* area, CCircle* circle) {
    int const side = FirstSide(edges);
    if (!area || !circle || side == 0) return 0;
    auto const [from, to] = SideOf(*area, side);
    // Measures to the endless line through the side, so a circle beyond the side's corners is
    // compared as well.
    return circle->IsLineMMotionTime(t, from, to);
}

int CClash::IsPointDistance(int edges, CFRect* area, CFPoint* a, CFPoint* b) {
    int const side = FirstSide(edges);
    if (!area || !a || !b || side == 0) return 0;
    // The distance is taken to a corner, not to the side: left and top share the top left one,
    // right and bottom the bottom right one. With the corner at (0, 0), a at (3, 0) and b at (5,
    // 0) give -1.
    CFPoint const corner = side & (LRTB_LEFT | LRTB_TOP) ? area->TopLeft() : area->BottomRight();
    return Compare(a->Length(corner), b->Length(corner));
}

// Circles

int CClash::ArcClash(CCircle* a, CCircle* b) {
    if (!a || !b) return 0;
    bool const touch = ArcClash(a->GetRadius(), b->GetRadius(), &a->GetPos(), &b->GetPos());
    // Each circle records the side on which it lies as seen from the other. A miss clears both
    // states, so no old hit lingers.
    a->SetClashState(touch ? b : nullptr);
    b->SetClashState(touch ? a : nullptr);
    return touch;
}

int CClash::ArcClash(float radiusA, float radiusB, CFPoint* a, CFPoint* b) {
    // Just touching counts: radii 3 and 2 clash at a distance of exactly 5.
    return a && b && a->Length(*b) <= radiusA + radiusB;
}

int CClash::IsArcInPoint(CCircle* circle, CFPoint* point) {
    return circle && ArcClash(circle->GetRadius(), 0, &circle->GetPos(), point);
}

int CClash::ArcClashResult(CCircle* a, CCircle* b) {
    if (!a || !b) return 0;
    // The type bytes choose the formula. A moving and a fixed circle may come in either order, and
    // only the moving one changes. Two fixed circles, or another type, give 0 and change nothing.
    if (IsMoving(*a) && IsMoving(*b)) return UnFixedArcClashResult(a, b);
    if (IsMoving(*a) && IsFixed(*b)) return FixedArcClashResult(a, b);
    return IsFixed(*a) && IsMoving(*b) ? FixedArcClashResult(b, a) : 0;
}

int CClash::ArcClashResult(CCircle* a, CCircle* b, CCircle* newA, CCircle* newB) {
    if (!a || !b || !newA || !newB) return 0;
    if (IsMoving(*a) && IsMoving(*b)) return UnFixedArcClashResult(a, b, newA, newB);
    if (IsMoving(*a) && IsFixed(*b)) {
        // The fixed circle passes through unchanged, so that both outputs are filled whenever the
        // answer is 1.
        b->GetCircle(newB);
        return FixedArcClashResult(a, b, newA);
    }
    if (!IsFixed(*a) || !IsMoving(*b)) return 0;
    a->GetCircle(newA);
    return FixedArcClashResult(b, a, newB);
}

int CClash::UnFixedArcClashResult(CCircle* a, CCircle* b) {
    if (!a || !b) return 0;
    CFPoint newA, newB;
    // Both new velocities go into locals first, because each circle's velocity is an input for the
    // pair and must not change before the calculation is done.
    CMotionClash::UnFixedClash(a->GetPos(), a->GetVelocity(), newA, b->GetPos(), b->GetVelocity(), newB);
    a->SetClashVelocity(newA);
    b->SetClashVelocity(newB);
    return 1;
}

int CClash::UnFixedArcClashResult(CCircle* a, CCircle* b, CCircle* newA, CCircle* newB) {
    if (!a || !b || !newA || !newB) return 0;
    CFPoint velocityA, velocityB;
    CMotionClash::UnFixedClash(a->GetPos(), a->GetVelocity(), velocityA, b->GetPos(), b->GetVelocity(), velocityB);
    WriteWith(*newA, *a, velocityA);
    WriteWith(*newB, *b, velocityB);
    return 1;
}

int CClash::UnFixedArcClashResult(CFPoint* posA, CFPoint* posB, CFPoint* velocityA, CFPoint* velocityB, CFPoint* newA,
                                  CFPoint* newB) {
    if (!posA || !posB || !velocityA || !velocityB || !newA || !newB) return 0;
    CMotionClash::UnFixedClash(*posA, *velocityA, *newA, *posB, *velocityB, *newB);
    return 1;
}

int CClash::FixedArcClashResult(CCircle* circle, CCircle* fixed) {
    if (!circle || !fixed) return 0;
    circle->SetClashVelocity(CMotionClash::FixedClash(circle->GetPos(), circle->GetVelocity(), fixed->GetPos()));
    return 1;
}

int CClash::FixedArcClashResult(CCircle* circle, CCircle* fixed, CCircle* newCircle) {
    if (!circle || !fixed || !newCircle) return 0;
    WriteWith(*newCircle, *circle, CMotionClash::FixedClash(circle->GetPos(), circle->GetVelocity(), fixed->GetPos()));
    return 1;
}

int CClash::FixedArcClashResult(CFPoint* pos, CFPoint* fixed, CFPoint* velocity, CFPoint* fixedVelocity,
                                CFPoint* newVelocity) {
    if (!pos || !fixed || !velocity || !fixedVelocity || !newVelocity) return 0;
    *newVelocity = CMotionClash::FixedClash(*pos, *velocity, *fixed);
    return 1;
}

// Lines

int CClash::LineClash(CFPoint* a, CFPoint* b, CCircle* circle) {
    if (!a || !b || !circle) return 0;
    CFPoint contact;
    bool const reached = Reaches(circle->GetPos(), circle->GetRadius(), {*a, *b}, contact);
    // The state is the side of the contact point on which the centre lies. A centre at (5, 2) with
    // contact at (5, 0) gives LRTB_TOP, as top means a larger y here. A miss sets 0.
    circle->SetClashState(reached ? DirectState(circle->GetPos(), contact) : 0);
    return reached;
}

int CClash::LineClash(CFPoint* a, CFPoint* b, float radius, CFPoint* point) {
    // Works on a bare point and radius, so there is no clash state to record.
    return a && b && point && point->LineToPoint(*a, *b) <= radius;
}

int CClash::LineClashResult(CFPoint* a, CFPoint* b, CCircle* circle) {
    if (!a || !b || !circle) return 0;
    circle->SetClashVelocity(MirrorAtLine(circle->GetVelocity(), {*a, *b}));
    return 1;
}

int CClash::LineClashResult(CFPoint* a, CFPoint* b, CCircle* circle, CCircle* newCircle) {
    if (!a || !b || !circle || !newCircle) return 0;
    WriteWith(*newCircle, *circle, MirrorAtLine(circle->GetVelocity(), {*a, *b}));
    return 1;
}

int CClash::LineClashResult(CFPoint* a, CFPoint* b, CFPoint* velocity, CFPoint* newVelocity) {
    if (!a || !b || !velocity || !newVelocity) return 0;
    *newVelocity = MirrorAtLine(*velocity, {*a, *b});
    return 1;
}

int CClash::IsLineClash(CLine* a, CLine* b) {
    if (!QuickLineClash(a, b)) return 0;
    CFPoint const way = a->m_ptEnd - a->m_ptStart;
    float const start = CrossPoint(b->m_ptStart - a->m_ptStart, way);
    float const end = CrossPoint(b->m_ptEnd - a->m_ptStart, way);
    return (start < 0 && end > 0) || (start > 0 && end < 0);
}

// Compares only the boxes around the lines, with touching boxes counted. A 0 rules out a meeting,
// but a 1 doesn't prove one: (0, 0) to (10, 10) and (8, 0) to (10, 1) have overlapping boxes and
// never meet.
int CClash::QuickLineClash(CLine* a, CLine* b) {
    if (!a || !b) return 0;
    auto const reaches = [](CFPoint max, CFPoint min) { return max.x >= min.x && max.y >= min.y; };
    return reaches(a->GetLineMax(), b->GetLineMin()) && reaches(b->GetLineMax(), a->GetLineMin());
}

// Rectangles

int CClash::AreaClash(CFRect* area, CCircle* circle) {
    if (!area || !circle) return 0;
    for (int const side : {LRTB_TOP, LRTB_RIGHT, LRTB_BOTTOM, LRTB_LEFT}) {
        auto [from, to] = SideOf(*area, side);
        // Stops at the first side reached, so near a corner the clash state comes from the earlier
        // side in this order. Each side that is missed clears the state, which leaves 0 when none
        // is reached.
        if (LineClash(&from, &to, circle)) return 1;
    }
    return 0;
}

// Reduces the answer of AreaClash2 to 0 or 1; call that one where the value itself is needed.
int CClash::AreaClash(CFRect* area, float radius, CFPoint* point) { return AreaClash2(area, radius, point) != 0; }

int CClash::AreaClash2(CFRect* area, CCircle* circle) {
    if (!area || !circle) return 0;
    CFPoint const pos = circle->GetPos();
    int const reached = area->AreaClashEdge(pos, circle->GetRadius());
    CFPoint onTop;
    Reaches(pos, 0, SideOf(*area, LRTB_TOP), onTop);
    // The state is measured from the point on the top side, whichever edge was reached.
    circle->SetClashState(reached ? DirectState(pos, onTop) : 0);
    return reached;
}

int CClash::AreaClash2(CFRect* area, float radius, CFPoint* point) {
    return area && point ? area->AreaClashEdge(*point, radius) : 0;
}

int CClash::IsArcInArea(CFRect* area, CCircle* circle) {
    if (!area || !circle) return 0;
    // The centre test catches a circle that lies inside without reaching a side: radius 5 at (50,
    // 50) in a 100 by 100 area. When it succeeds, AreaClash isn't called and the clash state keeps
    // its former value.
    return area->PtInRect(circle->GetPos()) || AreaClash(area, circle);
}

int CClash::IsArcInArea(CFRect* area, float radius, CFPoint* point) {
    if (!area || !point) return 0;
    return area->PtInRect(*point) || AreaClash(area, radius, point);
}

CFPoint CClash::AreaClashPoint(CFRect* area, int edges) {
    // This order settles which side counts when several are flagged. With top and left set on an
    // area from (0, 0) to (100, 40), the result is the middle of the top side, (50, 0).
    for (int const side : {LRTB_TOP, LRTB_BOTTOM, LRTB_RIGHT, LRTB_LEFT}) {
        if (!area || !(edges & side)) continue;
        auto const [from, to] = SideOf(*area, side);
        return CenterPoint(from, to);
    }
    return {};
}

int CClash::AreaClashResult(int edges, CFRect* area, CCircle* circle) {
    // Without a flagged side there is nothing to mirror at, so the circle keeps its velocity and
    // the answer is 0.
    if (!(edges & LRTB_ALL) || !area || !circle) return 0;
    circle->SetClashVelocity(MirrorAtSides(circle->GetVelocity(), *area, edges));
    return 1;
}

int CClash::AreaClashResult(int edges, CFRect* area, CCircle* circle, CCircle* newCircle) {
    if (!(edges & LRTB_ALL) || !area || !circle || !newCircle) return 0;
    // The source circle stays as it was; only the copy gets the mirrored velocity.
    WriteWith(*newCircle, *circle, MirrorAtSides(circle->GetVelocity(), *area, edges));
    return 1;
}

int CClash::AreaClashResult(int edges, CFRect* area, CFPoint* velocity, CFPoint* newVelocity) {
    if (!(edges & LRTB_ALL) || !area || !velocity || !newVelocity) return 0;
    *newVelocity += MirrorAtSides(*velocity, *area, edges);
    return 1;
}
