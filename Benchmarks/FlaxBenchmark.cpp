// 10,000 animations that all play, stepped and published, against as many move areas with the same track. The counter
// `allocations` must be 0, and `ratio`, the time of the animations over that of the areas, at most 1.

#include <benchmark/benchmark.h>

#include "Benchmarks/BestTime.h"
#include "Library/Flax/FlaxMgrs.h"
#include "Library/Motion/Areas/MoveAreas.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kMembers = 10000;
constexpr double kStep = 1.0 / 60;
constexpr CFRect kArea(100, 100, 140, 120);

// Both overloads give a member the same area, a move by 30 and a turn by 90, each with 0.5 as its
// time. `ratio` compares the two kinds of set only as long as the tracks match, so a change here
// belongs in the other overload too.
void Fill(CFlaxMgrs& set) {
    for (int i = 0; i < kMembers; ++i) {
        CFlaxMgr* flax = nullptr;
        set.AddFlaxMgrsID(&flax);
        flax->SetArea(kArea);
        flax->AddFlaxMgrPos(0.5, {30, 0});
        flax->AddFlaxMgrRotate(0.5, 90);
        flax->PlayFactor(false, true);
    }
}

void Fill(CMoveAreas& set) {
    for (int i = 0; i < kMembers; ++i) {
        CMoveArea* area = nullptr;
        set.AddMoveAreasID(&area);
        area->SetMoveArea(kArea, 1, 1, 0, 255);
        area->AddTransInfoMgrPos(0.5, {30, 0});
        area->AddTransInfoMgrRotate(0.5, 90);
        area->PlayFactor(false, true);
    }
}

template <class Set>
void StepAndPublish(Set& set, CObjectViewMgr& group) {
    set.Update(kStep);
    set.MakeObjectViewMgr(&group, false);
}

void SteppingAndPublishing(benchmark::State& state) {
    CFlaxMgrs animations;
    CMoveAreas areas;
    CObjectViewMgr animationViews, areaViews;
    Fill(animations);
    Fill(areas);
    // One pass of each set before the counter exists, so that what a first pass allocates, for
    // instance in the still empty view managers, is not counted.
    StepAndPublish(animations, animationViews);
    StepAndPublish(areas, areaViews);

    BestTime animationTime, areaTime;
    // Spans the whole loop, so an allocation by the move areas shows up here as well as one by the
    // animations.
    AllocationCounter const allocations;
    for (auto _ : state) {
        animationTime.Run([&] { StepAndPublish(animations, animationViews); });
        areaTime.Run([&] { StepAndPublish(areas, areaViews); });
    }
    // The count is read before the entry for it is made: the map of counters allocates for its
    // entries.
    state.counters["allocations"] = static_cast<double>(allocations.Count());
    state.counters["animation_ns"] = animationTime.Nanoseconds(kMembers);
    state.counters["area_ns"] = areaTime.Nanoseconds(kMembers);
    state.counters["ratio"] = animationTime / areaTime;
}

BENCHMARK(SteppingAndPublishing);

}  // namespace
