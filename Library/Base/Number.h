#pragma once

#include <type_traits>

/// Anything that can stand for a coordinate, so that ints, floats and doubles mix freely in one call.
template <class T>
concept PlainNumber = std::is_arithmetic_v<T> || std::is_enum_v<T>;

/// Rounds away from zero when the fraction is greater than `threshold`, else towards zero: 2.5 gives 2, 2.6 gives 3.
int RoundToInt(float value, float threshold = 0.5f);

/// A whole number from 0 to `count` - 1, and 0 when `count` is below 1. Always takes exactly one draw of `lrand48`.
int RandomBelow(int count);
