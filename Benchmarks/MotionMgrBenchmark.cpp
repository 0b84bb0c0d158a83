// The steps of a motion manager, without a travel order. The counter `ratio` is what a member costs among 10,000 over
// what it costs among 100: at most 3.

#include <benchmark/benchmark.h>

#include "Benchmarks/BestTime.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"

namespace {

constexpr int kFew = 100;
constexpr int kMany = 10000;

/// Shapes that bounce about in their area.
struct Swarm : CTMotionMgr<CMotionArea> {
    explicit Swarm(int count) {
        SetArea({0, 0, 960, 640});
        SetSize({20, 20}, {});
        m_cFactor.SetPosX(20, 940);
        m_cFactor.SetPosY(20, 620);
        m_cVelocity.SetVelX(-100, 100);
        m_cVelocity.SetVelY(-100, 100);
        MakeRandom(5, 1000, false);
        MakeMoveType();
        for (int i = 0; i < count; ++i) AddTMotionMgr(-1.0f, false, 0, 0);
    }

    /// The same number of members' steps for every swarm.
    static constexpr int kMemberSteps = 10 * kMany;
    template <class Step>
    void Run(Step step) {
        for (int done = 0; done < kMemberSteps; done += TotalMotionMgr()) step(*this);
    }
};

template <class Step>
void Compare(benchmark::State& state, Step step) {
    Swarm few(kFew);
    Swarm many(kMany);
    BestTime fewTime, manyTime;
    for (auto _ : state) {
        fewTime.Run([&] { few.Run(step); });
        manyTime.Run([&] { many.Run(step); });
    }
    if (few.TotalMotionMgr() != kFew || many.TotalMotionMgr() != kMany) state.SkipWithError("members were lost");
    state.counters["few_ns"] = fewTime.Nanoseconds(Swarm::kMemberSteps);
    state.counters["many_ns"] = manyTime.Nanoseconds(Swarm::kMemberSteps);
    state.counters["ratio"] = manyTime / fewTime;
}

constexpr double kFrame = 1.0 / 60;

void Stepping(benchmark::State& state) {
    Compare(state, [](Swarm& swarm) { swarm.UpdateMotion(kFrame, LRTB_ALL, LRTB_ALL, 0); });
}

/// The target stands where no member reaches it.
void Homing(benchmark::State& state) {
    CMotionArea target;
    target.SetArea({470, 2000, 490, 2020});
    Compare(state, [&](Swarm& swarm) { swarm.UpdateDirect(kFrame, &target, 0, 1500, false, 0, LRTB_ALL, 0); });
}

void Grounded(benchmark::State& state) {
    CTileFloorMgr ground;
    ground.MakeTileTable(TILEFLOOR_GROUND, {0, 0, 960, 640}, 2, 500, {50, 50}, LRTB_LEFT);
    ground.AddTileFromTable(5, 10, true);
    ground.MakeMoveAreas();
    Compare(state, [&](Swarm& swarm) { swarm.UpdateFloor(kFrame, &ground, 0, LRTB_ALL, 0); });
}

BENCHMARK(Stepping);
BENCHMARK(Homing);
BENCHMARK(Grounded);

}  // namespace
