#pragma once

#include <concepts>
#include <span>
#include <utility>
#include <vector>

#include "Library/Base/EndMarkedList.h"

/// Random numbers from two process-wide streams: an additive-feedback generator of our own (`Random32` and all that
/// has 32 in its name) and the C library's `lrand48` (the rest). For the game thread only.
///
/// How many draws an operation takes, and from which stream, is part of its behaviour: seeded games repeat.
class ToRandom {
public:
    using Weights = std::vector<int>;
    /// One (start, end) for each weight.
    using PersentTable = std::vector<std::pair<int, int>>;

    /// Moves the generator to the caller's buffer, which must outlive its use, and seeds it. Larger buffers, up to
    /// 256 bytes, give longer periods. Answers the previous buffer, or null for fewer than 8 bytes.
    static char* InitState(unsigned long seed, char* buffer, long size);
    /// Goes on where the generator left a buffer. Answers the previous buffer.
    static char* SetState(char* buffer);
    /// One step of the Park-Miller generator. `x` counts as a signed 32-bit number.
    static long Good_Rand(long x);
    static void SRand(unsigned long seed);
    /// 0 to 2^31 - 1.
    static int Random32();
    /// 0 to `bound` - 1; unreduced for a bound of 0 or less.
    static int Random32(long bound);

    /// Three draws.
    static unsigned RandomUnsignedInt();
    // From a to b, both included. Three draws, none when a equals b.
    static float RandomRangeF(float a, float b);
    static double RandomRangeD(double a, double b);
    /// From -1 to 1 in 32,768 steps. One draw.
    static float RandomF();
    /// From a to b in 32,768 steps. One draw.
    static float RandomF(float a, float b);
    static bool RandomB();
    /// 32 random bits. Three draws.
    static int RandLong();

    /// Seeds `lrand48` with the time and makes a seed of its draws.
    static unsigned MakeSeed();
    /// Seeds both streams from the time.
    static void Reseed32();

    // Percentage picks: an index, chosen in proportion to its weight; -1 for null or when all weights are 0.
    // The draw runs from 0 to the total inclusive, so the first weight that isn't 0 has one chance more.

    /// The weights end with -1. Always reseeds.
    static int PersentMakeRandomValue(std::convertible_to<int> auto... weights) {
        return Pick(UpToListEnd({static_cast<int>(weights)...}), 1, true);
    }
    static int PersentMakeRandomValue(Weights const* weights, bool reseed);
    static int PersentMakeRandomValueMulti(Weights const* weights, int multiplier, bool reseed);
    /// The weights end with -1. Never reseeds.
    static int PersentMakeRandomValue32(std::convertible_to<int> auto... weights) {
        return Pick32(UpToListEnd({static_cast<int>(weights)...}), 1, false);
    }
    static int PersentMakeRandomValue32(Weights const* weights, bool reseed);
    static int PersentMakeRandomValueMulti32(Weights const* weights, int multiplier, bool reseed);
    static int PersentMakeRandomValue32(PersentTable const* table, int total, bool reseed);

    // Percentage tables. All answer the total, and 0 without a change when the table or the weights are null.

    /// Appends to the table; the others clear it first.
    static int MakePersentTable(PersentTable* table, Weights const* weights);
    static int MakePersentTableMulti(PersentTable* table, Weights const* weights, int multiplier);
    /// Only the listed indexes keep their weight, or with `keep` false only the others. Without a list all do.
    static int MakePersentTableMulti(PersentTable* table, Weights const* weights, std::vector<int> const* indexes,
                                     int multiplier, bool keep);
    /// As above, but every index after the first listed one counts as listed.
    static int MakePersentTableMulti2(PersentTable* table, Weights const* weights, std::vector<int> const* indexes,
                                      int multiplier, bool keep);

    /// The index i with bounds[i - 1] < value <= bounds[i], counting from 0; the count if there is none; -1 for null.
    static int RangeValue(int value, std::vector<int> const* bounds);
    /// The index of the first element equal to `value`, or -1.
    static int FindValue(int value, std::vector<int> const* list);

private:
    static int Pick(std::span<int const> weights, int multiplier, bool reseed);
    static int Pick32(std::span<int const> weights, int multiplier, bool reseed);
};
