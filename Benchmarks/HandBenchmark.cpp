// Hands of seven cards: the full judgement, with grid, runs and lists, against the bare function from masks to the
// level. The counter `ratio` is the one's time over the other's: at most 15.

#include <benchmark/benchmark.h>

#include <vector>

#include "Benchmarks/BestTime.h"
#include "Games/Poker/Rules/HandLevel.h"
#include "Games/Poker/Rules/PokerRules.h"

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
void JudgeAll(std::vector<Hand>& hands, Judge judge) {
    for (Hand& hand : hands) benchmark::DoNotOptimize(judge(hand));
}

void SevenCards(benchmark::State& state) {
    std::vector<Hand> hands = RandomHands();
    CPokerRules rules;
    auto const byRules = [&](Hand& hand) {
        rules.SetMakePokerRules(nullptr, nullptr, &hand.values, 0, 0);
        return rules.m_tLevel.value;
    };
    auto const byMasks = [](Hand& hand) { return PokerHandLevel(hand.masks); };

    BestTime rulesTime, masksTime;
    for (auto _ : state) {
        rulesTime.Run([&] { JudgeAll(hands, byRules); });
        masksTime.Run([&] { JudgeAll(hands, byMasks); });
    }
    state.counters["rules_ns"] = rulesTime.Nanoseconds(kHands);
    state.counters["masks_ns"] = masksTime.Nanoseconds(kHands);
    state.counters["ratio"] = rulesTime / masksTime;
}

BENCHMARK(SevenCards);

}  // namespace
