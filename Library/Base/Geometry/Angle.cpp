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

float CosTheta(float x, float y) {
    float const length = std::sqrt(x * x + y * y);
    return length == 0 ? 0 : std::acos(x / length);
}

float SinTheta(float x, float y) {
    float const length = std::sqrt(x * x + y * y);
    return length == 0 ? 0 : std::asin(y / length);
}

float TanTheta(float x, float y) {
    if (x == 0) return kPi / 2;
    return y == 0 ? 0 : std::atan2(y, x);
}
