#include "Library/Motion/Shapes/Mirror.h"

Segment SideOf(CFRect area, int side) {
    switch (side) {
        case LRTB_LEFT: return {area.TopLeft(), area.BottomLeft()};
        case LRTB_TOP: return {area.TopRight(), area.TopLeft()};
        case LRTB_RIGHT: return {area.BottomRight(), area.TopRight()};
        default: return {area.BottomLeft(), area.BottomRight()};
    }
}

bool Reaches(CFPoint pos, float radius, Segment line, CFPoint& contact) {
    CFPoint awayFromLine;
    bool const reached = pos.LineClash(line.from, line.to, radius, awayFromLine);
    contact = pos * 2 - awayFromLine;
    // Exactly opposite `pos` on the side of a rectangle: the least error would put it to the left or right of a circle
    // that lies above it, and turn the normal of one close to it.
    if (line.from.x == line.to.x) contact = {line.from.x, pos.y};
    if (line.from.y == line.to.y) contact = {pos.x, line.from.y};
    return reached;
}

/// The direction is made a unit vector first, so that the image at a side of a rectangle is exact. The two images in a
/// corner must cancel out: any rest would become the shape's velocity.
CFPoint MirrorAtLine(CFPoint velocity, Segment line) {
    CFPoint const direct = (line.to - line.from).GetNormalize();
    return Along(velocity, direct) - Across(velocity, direct);
}

CFPoint MirrorAtSides(CFPoint velocity, CFRect area, int sides) {
    CFPoint sum;
    for (int side : kSides) {
        if (sides & side) sum += MirrorAtLine(velocity, SideOf(area, side));
    }
    return sum;
}
