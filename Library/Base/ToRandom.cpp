#include "Library/Base/ToRandom.h"

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <cstring>
#include <ctime>
#include <iterator>

namespace {

/// The polynomial x^degree + x^separation + 1 that a buffer of at least `bytes` has room for.
struct GeneratorType {
    long bytes;
    int degree;
    int separation;
};
constexpr GeneratorType kTypes[] = {{8, 0, 0}, {32, 7, 3}, {64, 15, 1}, {128, 31, 3}, {256, 63, 1}};
constexpr int kTypeCount = std::size(kTypes);

/// The additive-feedback generator of random(3). Its buffer holds a word with type and position, then the state words.
class Generator {
public:
    Generator() { Start(1, m_ownBuffer, sizeof m_ownBuffer); }

    /// Writes the position into the buffer, so that `Resume` can go on from there.
    char* Save() {
        SetWord(kPositionWord, kTypeCount * m_rear + m_type);
        return m_buffer;
    }

    void Resume(char* buffer) {
        m_buffer = buffer;
        m_type = Word(kPositionWord) % kTypeCount;
        m_rear = Degree() == 0 ? 0 : Word(kPositionWord) / kTypeCount % Degree();
    }

    void Start(std::uint32_t seed, char* buffer, long size) {
        m_buffer = buffer;
        m_type = kTypeCount - 1;
        while (size < kTypes[m_type].bytes) --m_type;
        Seed(seed);
        Save();
    }

    void Seed(std::uint32_t seed) {
        SetWord(0, seed);
        for (int i = 1; i < Degree(); ++i) SetWord(i, ToRandom::Good_Rand(Word(i - 1)));
        m_rear = 0;
        for (int warmUp = Degree() == 0 ? 100 : 10 * Degree(); warmUp > 0; --warmUp) Next();
    }

    int Next() {
        if (Degree() == 0) {
            SetWord(0, ToRandom::Good_Rand(Word(0)) & 0x7FFFFFFF);
            return Word(0);
        }
        int const front = Wrapped(m_rear + kTypes[m_type].separation);
        std::uint32_t const sum = Word(front) + Word(m_rear);
        SetWord(front, sum);
        m_rear = Wrapped(m_rear + 1);
        return sum >> 1;  // The lowest bit is the least random.
    }

private:
    static constexpr int kPositionWord = -1;

    int Degree() const { return kTypes[m_type].degree; }
    int Wrapped(int index) const { return index < Degree() ? index : index - Degree(); }

    // A caller's buffer need not be aligned.
    std::uint32_t Word(int index) const {
        std::uint32_t word;
        std::memcpy(&word, m_buffer + (index + 1) * sizeof word, sizeof word);
        return word;
    }
    void SetWord(int index, std::uint32_t word) {
        std::memcpy(m_buffer + (index + 1) * sizeof word, &word, sizeof word);
    }

    char m_ownBuffer[128] = {};
    char* m_buffer = nullptr;
    int m_type = 0;
    int m_rear = 0;
};

Generator& TheGenerator() {
    static Generator generator;
    return generator;
}

unsigned Draw() { return static_cast<unsigned>(lrand48()); }

/// From 0 to 1 in 32,768 steps.
float DrawFraction() { return static_cast<float>(Draw() & 0x7FFF) / 32767.0f; }

double DrawInSpan(double start, double span) { return ToRandom::RandomUnsignedInt() * span / UINT32_MAX + start; }

/// Wraps where it doesn't fit.
int AddWeight(int sum, int weight, int multiplier) { return static_cast<int>(sum + std::int64_t{weight} * multiplier); }

/// How many numbers a pick draws from: 0 to the total. A total below 0 counts as 0.
long Outcomes(std::span<int const> weights, int multiplier) {
    int total = 0;
    for (int weight : weights) total = AddWeight(total, weight, multiplier);
    return std::max(total, 0) + 1L;
}

bool Covers(int start, int end, int number) { return start != end && start <= number && number <= end; }

int IndexCovering(std::span<int const> weights, int multiplier, int number) {
    int start = 0;
    for (int i = 0; i < std::ssize(weights); ++i) {
        int const end = AddWeight(start, weights[i], multiplier);
        if (Covers(start, end, number)) return i;
        start = end;
    }
    return -1;
}

/// `counts` is asked for each index in rising order; an index that doesn't count gets an empty range.
int AppendRanges(ToRandom::PersentTable& table, ToRandom::Weights const& weights, int multiplier, auto counts) {
    int start = 0;
    for (int i = 0; i < std::ssize(weights); ++i) {
        int const end = counts(i) ? AddWeight(start, weights[i], multiplier) : start;
        table.emplace_back(start, end);
        start = end;
    }
    return start;
}

int RebuildTable(ToRandom::PersentTable* table, ToRandom::Weights const* weights, int multiplier, auto counts) {
    if (!table || !weights) return 0;
    table->clear();
    return AppendRanges(*table, *weights, multiplier, counts);
}

bool EveryIndex(int) { return true; }

}  // namespace

char* ToRandom::InitState(unsigned long seed, char* buffer, long size) {
    char* const previous = TheGenerator().Save();
    if (!buffer || size < kTypes[0].bytes) return nullptr;
    TheGenerator().Start(static_cast<std::uint32_t>(seed), buffer, size);
    return previous;
}

char* ToRandom::SetState(char* buffer) {
    char* const previous = TheGenerator().Save();
    if (buffer) TheGenerator().Resume(buffer);
    return previous;
}

long ToRandom::Good_Rand(long x) {
    x = static_cast<std::int32_t>(x);
    if (x == 0) return 520932930;  // 0 would stay 0 for ever.
    // 16807 x mod (2^31 - 1) by Schrage's method, which stays within 32 bits.
    x = 16807 * (x % 127773) - 2836 * (x / 127773);
    return x < 0 ? x + 0x7FFFFFFF : x;
}

void ToRandom::SRand(unsigned long seed) { TheGenerator().Seed(static_cast<std::uint32_t>(seed)); }
int ToRandom::Random32() { return TheGenerator().Next(); }
int ToRandom::Random32(long bound) { return bound > 0 ? static_cast<int>(Random32() % bound) : Random32(); }

unsigned ToRandom::RandomUnsignedInt() {
    unsigned const high = Draw();
    unsigned const middle = Draw();
    unsigned const low = Draw();
    return (high << 30) + (middle << 15) + low;
}

float ToRandom::RandomRangeF(float a, float b) { return a == b ? a : static_cast<float>(DrawInSpan(a, b - a)); }
double ToRandom::RandomRangeD(double a, double b) { return a == b ? a : DrawInSpan(a, b - a); }
float ToRandom::RandomF() { return RandomF(-1, 1); }
float ToRandom::RandomF(float a, float b) { return (b - a) * DrawFraction() + a; }
bool ToRandom::RandomB() { return Draw() & 1; }

int ToRandom::RandLong() {
    unsigned const topBits = Draw();
    unsigned const low = (Draw() & 0xFFFF) | (topBits & 1) << 15;
    unsigned const high = (Draw() & 0xFFFF) | (topBits & 2) << 14;
    return static_cast<int>(high << 16 | low);
}

unsigned ToRandom::MakeSeed() {
    srand48(std::time(nullptr));
    unsigned seed = Draw();
    for (unsigned n = seed % 257; n > 0; --n) seed += Draw();
    for (unsigned n = seed % 7 + 7; n > 0; --n) seed += Draw();
    return seed;
}

void ToRandom::Reseed32() { SRand(MakeSeed()); }

int ToRandom::Pick(std::span<int const> weights, int multiplier, bool reseed) {
    if (reseed) srand48(MakeSeed());
    return IndexCovering(weights, multiplier, static_cast<int>(Draw() % Outcomes(weights, multiplier)));
}

int ToRandom::Pick32(std::span<int const> weights, int multiplier, bool reseed) {
    if (reseed) Reseed32();
    return IndexCovering(weights, multiplier, Random32(Outcomes(weights, multiplier)));
}

int ToRandom::PersentMakeRandomValue(Weights const* weights, bool reseed) {
    return PersentMakeRandomValueMulti(weights, 1, reseed);
}

int ToRandom::PersentMakeRandomValueMulti(Weights const* weights, int multiplier, bool reseed) {
    return weights ? Pick(*weights, multiplier, reseed) : -1;
}

int ToRandom::PersentMakeRandomValue32(Weights const* weights, bool reseed) {
    return PersentMakeRandomValueMulti32(weights, 1, reseed);
}

int ToRandom::PersentMakeRandomValueMulti32(Weights const* weights, int multiplier, bool reseed) {
    return weights ? Pick32(*weights, multiplier, reseed) : -1;
}

int ToRandom::PersentMakeRandomValue32(PersentTable const* table, int total, bool reseed) {
    if (!table) return -1;
    if (reseed) Reseed32();
    int const number = Random32(total + 1L);
    for (int i = 0; i < std::ssize(*table); ++i) {
        if (Covers((*table)[i].first, (*table)[i].second, number)) return i;
    }
    return -1;
}

int ToRandom::MakePersentTable(PersentTable* table, Weights const* weights) {
    return table && weights ? AppendRanges(*table, *weights, 1, EveryIndex) : 0;
}

int ToRandom::MakePersentTableMulti(PersentTable* table, Weights const* weights, int multiplier) {
    return RebuildTable(table, weights, multiplier, EveryIndex);
}

int ToRandom::MakePersentTableMulti(PersentTable* table, Weights const* weights, std::vector<int> const* indexes,
                                    int multiplier, bool keep) {
    return RebuildTable(table, weights, multiplier,
                        [&](int index) { return !indexes || (FindValue(index, indexes) >= 0) == keep; });
}

int ToRandom::MakePersentTableMulti2(PersentTable* table, Weights const* weights, std::vector<int> const* indexes,
                                     int multiplier, bool keep) {
    bool listed = false;
    return RebuildTable(table, weights, multiplier, [&](int index) {
        listed = listed || FindValue(index, indexes) >= 0;
        return !indexes || listed == keep;
    });
}

int ToRandom::RangeValue(int value, std::vector<int> const* bounds) {
    if (!bounds) return -1;
    int index = 0;
    int previous = 0;
    for (int bound : *bounds) {
        if (previous < value && value <= bound) break;
        previous = bound;
        ++index;
    }
    return index;
}

int ToRandom::FindValue(int value, std::vector<int> const* list) {
    if (!list) return -1;
    auto const found = std::find(list->begin(), list->end(), value);
    return found == list->end() ? -1 : static_cast<int>(found - list->begin());
}
