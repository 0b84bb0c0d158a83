#include "Library/Base/Geometry/Angle.h"

#include <cmath>

#include "Library/Base/LRTB.h"

float AngleOfCosine(float cosine) {
    // Rounding can push the cosine of parallel rays past 1, where acos has no value.
    if (cosine > kParallelCosine) return 0;
    if (cosine < -kParallelCosine) return kPi;
    return std::acos(cosine);
}

float EdgeToAngle(int from, int to) {
    constexpr float kClockwise = 90;
    constexpr float kCounterclockwise = 270;
    if (from & LRTB_HORIZONTAL) {
        bool const fromLeft = from & LRTB_LEFT;
        if (to & LRTB_TOP) return fromLeft ? kClockwise : kCounterclockwise;
        if (to & LRTB_BOTTOM) return fromLeft ? kCounterclockwise : kClockwise;
    } else if (from & LRTB_VERTICAL) {
        bool const fromTop = from & LRTB_TOP;
        if (to & LRTB_LEFT) return fromTop ? kCounterclockwise : kClockwise;
        if (to & LRTB_RIGHT) return fromTop ? kClockwise : kCounterclockwise;
    }
    return 0;
}
