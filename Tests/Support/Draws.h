#pragma once

#include <cstdlib>
#include <vector>

/// Seeds `lrand48` and returns the draws that it is going to give, without using them up.
inline std::vector<long> UpcomingDraws(long seed, int count) {
    srand48(seed);
    std::vector<long> draws(count);
    for (long& draw : draws) draw = lrand48();
    srand48(seed);
    return draws;
}
