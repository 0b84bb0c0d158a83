// Hands of seven cards: the full judgement, with grid, runs and lists, against the bare function from masks to the
// level. The counter `ratio` is the one's time over the other's: at most 15.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <limits>
#include <vector>

#include "Games/Poker/HandLevel.h"
#include "Games/Poker/PokerRules.h"

namespace {

constexpr int kHands = 10'000;
constexpr int kHandCards = 7;

struct Hand {
    CTVector<int> values;
    tagHandMasks masks;
};

std::vector<Hand> RandomHands() {
    CTVector<int> deck;
    deck.MakeGen(kDeckCards);
    std::vector<Hand> hands(kHands);
    for (Hand& hand : hands) {
        deck.Shuffle();
        for (int i = 0; i < kHandCards; ++i) {
            hand.values.AddVector(deck[i]);
            hand.masks.Add(deck[i]);
        }
    }
    return hands;
}

template <class Judge>
double NanosecondsPerHand(std::vector<Hand>& hands, Judge judge) {
    auto const start = std::chrono::steady_clock::now();
    for (Hand& hand : hands) benchmark::DoNotOptimize(judge(hand));
    return std::chrono::duration<double, std::nano>(std::chrono::steady_clock::now() - start).count() / kHands;
}

void SevenCards(benchmark::State& state) {
    std::vector<Hand> hands = RandomHands();
    CPokerRules rules;
    auto const byRules = [&](Hand& hand) {
        rules.SetMakePokerRules(nullptr, nullptr, &hand.values, 0, 0);
        return rules.m_tLevel.value;
    };
    auto const byMasks = [](Hand& hand) { return PokerHandLevel(hand.masks); };

    // The two take turns and the best time of each counts, so that other load on the machine favours neither.
    double rulesTime = std::numeric_limits<double>::infinity();
    double masksTime = rulesTime;
    for (auto _ : state) {
        rulesTime = std::min(rulesTime, NanosecondsPerHand(hands, byRules));
        masksTime = std::min(masksTime, NanosecondsPerHand(hands, byMasks));
    }
    state.counters["rules_ns"] = rulesTime;
    state.counters["masks_ns"] = masksTime;
    state.counters["ratio"] = rulesTime / masksTime;
}

BENCHMARK(SevenCards);

}  // namespace
