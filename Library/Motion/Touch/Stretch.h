#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

struct tagObjectView;
struct tagVector3;

/// How a picture is made to reach from one point to another: centred between them, stretched and turned.
struct tagStretch {
    CFPoint start;
    CFPoint end;
    CFPoint size;         ///< Of the picture: x along the line, y across it.
    CFPoint scale{1, 1};  ///< x is 1 where there is no length to stretch.
    float rotate = 0;     ///< Degrees, of the direction from the end back to the start.

    /// Neither stretched nor turned. Points and size stay.
    void ResetTransform();
    /// Takes the two points and works out scale and angle. Returns the picture's rectangle before these are applied,
    /// and writes its four corners after that to `quad`. Between equal points both are all zero.
    CFRect Lay(CFPoint from, CFPoint to, float scaleAcross, tagVector3* quad);
    /// Writes the shape for that rectangle, and x and y of start and end as the user words. Returns the scaled area.
    CFRect FillView(tagObjectView& view, CFRect rect) const;
};
