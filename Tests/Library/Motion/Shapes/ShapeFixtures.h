#pragma once

#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Tests/Support/Plane.h"

/// A circle that is unfixed when it has a velocity.
struct Ball : CMotionArc {
    explicit Ball(CFPoint center, CFPoint velocity = {}, float radius = 1) {
        SetArc(center, radius);
        SetVelocity(velocity, 0);
    }
};

/// The same for a rectangle.
struct Brick : CMotionArea {
    explicit Brick(CFRect area, CFPoint velocity = {}) {
        SetArea(area);
        SetVelocity(velocity, 0);
    }
};
