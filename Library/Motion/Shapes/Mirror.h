#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

// What the collision classes share: the sides of a rectangle, and how a circle meets a line and bounces off it.

/// In the order in which sides are answered.
inline constexpr int kSides[] = {LRTB_LEFT, LRTB_TOP, LRTB_RIGHT, LRTB_BOTTOM};

struct Segment {
    CFPoint from;
    CFPoint to;
};

Segment SideOf(CFRect area, int side);

/// Whether a circle around `pos` reaches the infinite line. `contact` is the point of the line nearest to `pos`, hit or
/// not.
bool Reaches(CFPoint pos, float radius, Segment line, CFPoint& contact);

inline CFPoint Along(CFPoint velocity, CFPoint direct) { return velocity.ProjectionRectangular2(direct); }
inline CFPoint Across(CFPoint velocity, CFPoint direct) { return velocity.ProjectionParallel2(direct); }

CFPoint MirrorAtLine(CFPoint velocity, Segment line);
/// The sum of the images at the given LRTB sides: (0, 0) in a corner.
CFPoint MirrorAtSides(CFPoint velocity, CFRect area, int sides);
