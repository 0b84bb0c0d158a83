#pragma once

#include <algorithm>
#include <cstdlib>

/// How often a test repeats what should hold `whole` times: a fiftieth of it, or as many percent as the environment's
/// TUMBLETOP_SOAK says.
inline int SoakCount(int whole) {
    char const* percent = std::getenv("TUMBLETOP_SOAK");
    return std::max(1, static_cast<int>(whole * (percent ? std::atof(percent) : 2.0) / 100));
}

/// The seed of such a test's own random numbers: fixed, unless TUMBLETOP_SEED gives another.
inline unsigned SoakSeed() {
    char const* seed = std::getenv("TUMBLETOP_SEED");
    return seed ? static_cast<unsigned>(std::atol(seed)) : 1u;
}
