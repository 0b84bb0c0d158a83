#include "Library/Base/Number.h"

#include <cmath>
#include <cstdlib>

#include "Library/Base/Saturate.h"

int RoundToInt(float value, float threshold) {
    float const whole = std::trunc(value);
    bool const away = std::fabs(value - whole) > threshold;
    return SaturateToInt(away ? whole + std::copysign(1.0f, value) : whole);
}

int RandomBelow(int count) {
    long const draw = lrand48();
    return count < 1 ? 0 : static_cast<int>(draw % count);
}
