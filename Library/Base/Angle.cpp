/*
 * Finds the quarter turn between two neighbouring sides: the first side picks the branch, the
 * second the direction.
 */
#include "Library/Base/Angle.h"

#include "Library/Base/LRTB.h"

float EdgeToAngle(int from, int to) {
    constexpr float kClockwise = 90;
    constexpr float kCounterclockwise = 270;
    if (from & (LRTB_LEFT | LRTB_RIGHT)) {
        bool const fromLeft = from & LRTB_LEFT;
        // Left to top gives 90, right to top 270.
        if (to & LRTB_TOP) return fromLeft ? kClockwise : kCounterclockwise;
        if (to & LRTB_BOTTOM) return fromLeft ? kCounterclockwise : kClockwise;
    } else if (from & (LRTB_TOP | LRTB_BOTTOM)) {
        bool const fromTop = from & LRTB_TOP;
        if (to & LRTB_LEFT) return fromTop ? kCounterclockwise : kClockwise;
        if (to & LRTB_RIGHT) return fromTop ? kClockwise : kCounterclockwise;
    }
    // Opposite or equal sides end up here.
    return 0;
}
