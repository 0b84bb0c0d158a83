#pragma once

#include "Library/Base/Geometry/FloatVector.h"

/// Tests of moving circles, in the x-y plane.
class CVMotionClash {
public:
    CVMotionClash() = delete;

    /// Whether a circle that came from `previous` to `position` rests against the segment ab or has crossed it. `move`
    /// brings it back to touch the segment, and is only written then; `contact` is always the foot on the line. The
    /// last argument isn't used.
    static bool IsLinesClash(tagVector3& move, tagVector3& contact, tagVector3 a, tagVector3 b, tagVector3 position,
                             tagVector3 previous, float radius, tagVector3 direct);
};
