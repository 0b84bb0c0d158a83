// A keyed list of 1,000 entries against a plain loop over the same entries. The counter `ratio` is the list's time over
// the loop's: at most 1.1 for a search by key, at most 4 for a walk with the list's own cursor.

#include <benchmark/benchmark.h>

#include "Benchmarks/BestTime.h"
#include "Library/Base/Lists/PairVector.h"

namespace {

using List = CTPairVector<unsigned, int>;
using Pass = long long (*)(List&, unsigned key);

constexpr unsigned kEntries = 1000;

// Every pass is aligned alike: where such a short loop lies in the cache lines can change its time by half.

[[gnu::noinline, gnu::aligned(64)]] long long SearchByList(List& list, unsigned key) {
    return list.FindBeginVector(key);
}

[[gnu::noinline, gnu::aligned(64)]] long long SearchByLoop(List& list, unsigned key) {
    for (auto const& entry : list) {
        if (entry.first == key) return &entry - list.data();
    }
    return -1;
}

[[gnu::noinline, gnu::aligned(64)]] long long WalkByCursor(List& list, unsigned) {
    long long sum = 0;
    unsigned key = 0;
    int* value = nullptr;
    for (bool more = list.VectorBegin(key, &value); more; more = list.VectorNext(key, &value)) sum += key + *value;
    return sum;
}

[[gnu::noinline, gnu::aligned(64)]] long long WalkByLoop(List& list, unsigned) {
    long long sum = 0;
    for (auto const& [key, value] : list) sum += key + value;
    return sum;
}

constexpr int kPasses = 100;

void Repeat(Pass pass, List& list) {
    for (int i = 0; i < kPasses; ++i) {
        unsigned lastKey = kEntries - 1;
        benchmark::DoNotOptimize(lastKey);
        benchmark::DoNotOptimize(pass(list, lastKey));
    }
}

void AgainstPlainLoop(benchmark::State& state, Pass byList, Pass byLoop) {
    List list;
    for (unsigned key = 0; key < kEntries; ++key) list.AddVector(key, static_cast<int>(key % 7));
    if (byList(list, kEntries - 1) != byLoop(list, kEntries - 1)) state.SkipWithError("the results differ");

    BestTime listTime, loopTime;
    for (auto _ : state) {
        listTime.Run([&] { Repeat(byList, list); });
        loopTime.Run([&] { Repeat(byLoop, list); });
    }
    state.counters["list_ns"] = listTime.Nanoseconds(kPasses);
    state.counters["loop_ns"] = loopTime.Nanoseconds(kPasses);
    state.counters["ratio"] = listTime / loopTime;
}

BENCHMARK_CAPTURE(AgainstPlainLoop, Search, SearchByList, SearchByLoop);
BENCHMARK_CAPTURE(AgainstPlainLoop, Walk, WalkByCursor, WalkByLoop);

}  // namespace
