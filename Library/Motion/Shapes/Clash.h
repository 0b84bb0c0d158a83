#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/Lines.h"
#include "Library/Motion/Shapes/Circle.h"

/// Collisions of bare circles, points and segments, by the rules of `CMotionClash`.
///
/// Tests note on each circle on which side it was hit (its clash state), or 0. Answers test nothing. They have three
/// forms: one changes the circles, one writes whole new circles to the last arguments and leaves the others alone, and
/// one takes points. Touching counts, and the sides of rectangles are infinite lines. `edges` are LRTB sides. Where an
/// argument is null the result is 0 and nothing changes.
class CClash {
public:
    virtual ~CClash() = default;
    CClash* InitClash() { return this; }
    CClash* FreeClash() { return this; }

    // Distances. The Is forms compare two: 1 for greater, -1 for smaller, 0 for equal.

    static float PointDistance(CFPoint* a, CFPoint* b);
    /// That from a to b with that from c to d.
    static int IsPointDistance(CFPoint* a, CFPoint* b, CFPoint* c, CFPoint* d);
    // The distance in `t` with that of now; the other thing stays where it is.
    static int IsPointDistance(float t, CCircle* circle, CCircle* other);
    static int IsPointDistance(float t, CFPoint* point, CCircle* circle);
    /// From the first side, in the order left, top, right, bottom.
    static int IsPointDistance(float t, int edges, CFRect* area, CCircle* circle);
    /// Those of two points from a corner: for left and top the top left one, else the bottom right one.
    static int IsPointDistance(int edges, CFRect* area, CFPoint* a, CFPoint* b);

    // Circles

    static int ArcClash(CCircle* a, CCircle* b);
    static int ArcClash(float radiusA, float radiusB, CFPoint* a, CFPoint* b);
    static int IsArcInPoint(CCircle* circle, CFPoint* point);
    /// As their types say: two moving ones exchange velocities, and one bounces off a fixed one. Else 0.
    static int ArcClashResult(CCircle* a, CCircle* b);
    static int ArcClashResult(CCircle* a, CCircle* b, CCircle* newA, CCircle* newB);
    static int UnFixedArcClashResult(CCircle* a, CCircle* b);
    static int UnFixedArcClashResult(CCircle* a, CCircle* b, CCircle* newA, CCircle* newB);
    static int UnFixedArcClashResult(CFPoint* posA, CFPoint* posB, CFPoint* velocityA, CFPoint* velocityB,
                                     CFPoint* newA, CFPoint* newB);
    static int FixedArcClashResult(CCircle* circle, CCircle* fixed);
    static int FixedArcClashResult(CCircle* circle, CCircle* fixed, CCircle* newCircle);
    /// The fixed one's velocity isn't used.
    static int FixedArcClashResult(CFPoint* pos, CFPoint* fixed, CFPoint* velocity, CFPoint* fixedVelocity,
                                   CFPoint* newVelocity);

    // Lines, through two points

    static int LineClash(CFPoint* a, CFPoint* b, CCircle* circle);
    static int LineClash(CFPoint* a, CFPoint* b, float radius, CFPoint* point);
    static int LineClashResult(CFPoint* a, CFPoint* b, CCircle* circle);
    static int LineClashResult(CFPoint* a, CFPoint* b, CCircle* circle, CCircle* newCircle);
    static int LineClashResult(CFPoint* a, CFPoint* b, CFPoint* velocity, CFPoint* newVelocity);
    /// Whether two segments overlap as rectangles, and the second has its ends on both sides of the first's line.
    static int IsLineClash(CLine* a, CLine* b);
    /// The rectangles alone.
    static int QuickLineClash(CLine* a, CLine* b);

    // Rectangles

    /// Whether the circle reaches a side. Its state is that of the first one, in the order top, right, bottom, left.
    static int AreaClash(CFRect* area, CCircle* circle);
    static int AreaClash(CFRect* area, float radius, CFPoint* point);
    /// All sides that the circle reaches. Its state always tells the side of the top line.
    static int AreaClash2(CFRect* area, CCircle* circle);
    static int AreaClash2(CFRect* area, float radius, CFPoint* point);
    // The centre inside, or `AreaClash`.
    static int IsArcInArea(CFRect* area, CCircle* circle);
    static int IsArcInArea(CFRect* area, float radius, CFPoint* point);
    /// The middle of a side. Of several, top wins over bottom, right and left.
    static CFPoint AreaClashPoint(CFRect* area, int edges);
    // The velocity becomes the sum of its images at the sides, and thus 0 in a corner.
    static int AreaClashResult(int edges, CFRect* area, CCircle* circle);
    static int AreaClashResult(int edges, CFRect* area, CCircle* circle, CCircle* newCircle);
    /// ADDS that sum to `newVelocity`.
    static int AreaClashResult(int edges, CFRect* area, CFPoint* velocity, CFPoint* newVelocity);
};
