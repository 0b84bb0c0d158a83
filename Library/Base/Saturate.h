#pragma once

#include <limits>

/// `value` truncated toward zero and held within the range of an int; NaN gives 0. A plain cast is undefined there.
template <class Number>
constexpr int SaturateToInt(Number value) {
    using Limits = std::numeric_limits<int>;
    if (value >= static_cast<Number>(Limits::max())) return Limits::max();
    if (value <= static_cast<Number>(Limits::min())) return Limits::min();
    return value == value ? static_cast<int>(value) : 0;
}

// Held within the range of an int: for counts and scores, which may come from a damaged file.
constexpr int SaturatedSum(int a, int b) { return SaturateToInt(static_cast<long long>(a) + b); }
constexpr int SaturatedDifference(int a, int b) { return SaturateToInt(static_cast<long long>(a) - b); }
constexpr int SaturatedProduct(int a, int b) { return SaturateToInt(static_cast<long long>(a) * b); }
