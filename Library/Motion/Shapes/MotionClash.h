#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairPVector.h"

class CMotion;
class CMotionArea;

/// Collisions of moving shapes, and scrolling strips of rectangles that need no manager.
///
/// Every shape counts as the circle of its `Radius` around its position, where it stands now: nothing is swept over
/// the step. Answers are elastic and between equal masses. They neither ask whether two shapes approach each other nor
/// part them, so shapes that still overlap are answered again. `sides` are LRTB flags. A null shape gives 0.
class CMotionClash {
public:
    using AreaList = CTPairPVector<unsigned int, CMotionArea>;

    CMotionClash() = delete;

    // Tests. Touching counts.

    /// Against the infinite line through `a` and `b`. `contact` is the foot of the perpendicular, hit or not.
    static bool IsLineClash(CMotion* shape, CFPoint a, CFPoint b, CFPoint& contact);
    static bool IsArcClash(CMotion* a, CMotion* b);
    static bool IsArcClash(CMotion* shape, CFPoint point, float reach);
    /// The sides of `area` that the shape reaches while its centre lies alongside them. Writes their contacts only.
    static int IsAreaClash(CMotion* shape, CFRect area, CFPoint& left, CFPoint& top, CFPoint& right, CFPoint& bottom);
    /// The sides of `area`, as infinite lines, that the shape reaches.
    static int IsAreaClash(CMotion* shape, CFRect area);
    /// The sides of the shape's rectangle, as infinite lines, within `reach` of the point.
    static int IsAreaClash(CMotion* shape, CFPoint point, float reach);
    /// Whether the shape lies within `range` of the point in the way that the MOTIONRANGE `kind` names.
    static bool IsInRange(int kind, CMotion* shape, CFPoint point, float range);
    /// Distance divided by range when it does, else 0.
    static float RangeClash(int kind, CMotion* shape, CFPoint point, float range);

    // Answers, without any test. Those for shapes return 1 unless told otherwise.

    /// The velocity becomes the SUM of its mirror images at the sides; it stays when that is 0, as in a corner.
    /// Returns the sides.
    static int AreaClash(int sides, CMotion* shape, CFRect area);
    static int AreaClash(int sides, CMotion* shape, CMotion* other);
    /// Mirrors the velocity at the line through `a` and `b`.
    static int LineClash(CMotion* shape, CFPoint a, CFPoint b);
    /// Exchanges the parts of the velocities that lie along the line of centres.
    static int UnFixedClash(CMotion* a, CMotion* b);
    static void UnFixedClash(CFPoint posA, CFPoint velocityA, CFPoint& newA, CFPoint posB, CFPoint velocityB,
                             CFPoint& newB);
    /// Reverses the part of the velocity that lies along the line to `contact`.
    static int FixedClash(CMotion* shape, CFPoint contact);
    static CFPoint FixedClash(CFPoint pos, CFPoint velocity, CFPoint contact);

    // Test and answer

    /// 1 when a velocity was set. Only unfixed shapes are pushed; deleted and delayed ones take no part.
    static int Clash(CMotion* a, CMotion* b);
    /// Bounces off the given sides, moves the shape back inside them, and returns those that it hit. All four are
    /// answered at once as by `AreaClash`, fewer one after the other.
    static int Clash(CMotion* shape, CFRect area, int sides);

    // Strips. They lie in the `tagAreaRow` of region, cell size and edge, and move towards that edge. A null list gives
    // 0.

    /// Replaces the list by a strip at rest.
    static void MakeArea(AreaList* list, CFRect region, CFPoint size, CFPoint gap, int edge);
    /// Sets all areas going. Always 0.
    static int PaceArea(AreaList* list, CFPoint velocity, float pace, CFPoint extraAcc);
    static int PaceArea(AreaList* list, int edge, float speed, float pace, CFPoint extraAcc);
    /// Deletes the areas that have left the region and adds what is missing at the far end; an empty list stays empty.
    /// True when any was deleted.
    static bool CheckOverArea(AreaList* list, CFRect region, float speed, float pace, CFPoint extraAcc, CFPoint size,
                              CFPoint gap, int edge);
};
