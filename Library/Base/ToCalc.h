#pragma once

#include <bit>

/// Arithmetic on sizes.
class ToCalc {
public:
    /// The smallest power of two that holds `size`, but at least 2 and at most 2^30.
    static constexpr int FindMultiSize(int size) {
        constexpr int kLargest = 1 << 30;
        int power = 2;
        while (power < size && power < kLargest) power *= 2;
        return power;
    }
};

/// The number of bits that are set.
constexpr int BitCount(int bits) { return std::popcount(static_cast<unsigned>(bits)); }
