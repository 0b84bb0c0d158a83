// A step of a world of balls and pegs, which looks at every pair. `growth` is what it costs with 200 of each over what
// it costs with 100: at most 4.5. `overhead` is what it costs over a bare loop that works out the distance of each pair
// before and after the step: at most 1.5. `allocations` must be 0.

#include <benchmark/benchmark.h>

#include <cmath>

#include "Benchmarks/BestTime.h"
#include "Library/Motion/Bodies/LCVMotionClash.h"
#include "Library/Motion/KeyedByID.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr float kFrame = 1.0f / 60;

struct World : CLCVMotion_Clash {
    TOwnedBodies<CVMotion> balls;
    TOwnedBodies<CVMotion> pegs;

    /// The same crowd on each part of the field, whatever the count.
    explicit World(int count) {
        int const cols = 10;
        float const height = 40.0f * count / cols;
        CreateLCVMotion_Clash({0, 0, 40.0f * cols, height}, 5, 1, 1);
        for (int i = 0; i < count; ++i) {
            tagVector3 const cell(40.0f * (i % cols), 40.0f * (i / cols));
            AddKeyedByID(pegs)->SetVMotion(cell + tagVector3(10, 10), 5, false);
            float const angle = static_cast<float>(i);
            AddVMotion_UnFixed(&balls, cell + tagVector3(30, 30), {100 * std::cos(angle), 100 * std::sin(angle)}, 0, {},
                               5, false);
        }
        MakeFixed(&pegs);
    }

    void Step() {
        Update(kFrame);
        ClashAll();
    }

    /// What a step can't do without.
    void BareLoop() const {
        auto const measure = [](CVMotion const& a, CVMotion const& b) {
            benchmark::DoNotOptimize(a.PrevPos().Distance(b.PrevPos()) - a.Pos().Distance(b.Pos()));
        };
        for (auto const& [pegID, peg] : *this) {
            for (auto const& [ballID, ball] : m_UnFixed) measure(*ball, *peg);
        }
        for (int i = 0; i < m_UnFixed.TotalVector(); ++i) {
            for (int k = i + 1; k < m_UnFixed.TotalVector(); ++k) measure(*m_UnFixed[i].second, *m_UnFixed[k].second);
        }
    }
};

constexpr int kTimes = 50;

template <class Work>
void Repeat(Work work) {
    for (int i = 0; i < kTimes; ++i) work();
}

void Stepping(benchmark::State& state) {
    World few(100);
    World many(200);
    BestTime fewTime, manyTime, bareTime;
    AllocationCounter const allocations;
    for (auto _ : state) {
        fewTime.Run([&] { Repeat([&] { few.Step(); }); });
        manyTime.Run([&] { Repeat([&] { many.Step(); }); });
        bareTime.Run([&] { Repeat([&] { many.BareLoop(); }); });
    }
    state.counters["allocations"] = static_cast<double>(allocations.Count());
    state.counters["step_us"] = manyTime.Nanoseconds(kTimes) / 1000;
    state.counters["growth"] = manyTime / fewTime;
    state.counters["overhead"] = manyTime / bareTime;
}

BENCHMARK(Stepping);

}  // namespace
