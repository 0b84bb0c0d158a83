// A moving row of 1,000 sprites, stepped as in a frame. `ratio` is the time of a step over that of the bare calls of
// `OnMoveView` with the same ways; the aim is 2 at most. The counter `allocations` must be 0.

#include <benchmark/benchmark.h>

#include <vector>

#include "Benchmarks/BestTime.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Library/View/UnitsMove.h"
#include "Library/View/VSprite.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kUnits = 1000;

void RowStep(benchmark::State& state) {
    gtResizeInfo.SetTransInfo(960, 640, 1280, 720, LRTB_CENTER);
    engine::Node layer;
    layer.setSize({1280, 720});
    CUnits_Move<int, CTVSprite> row;
    for (int i = 0; i < kUnits; ++i) {
        auto* const sprite = new CTVSprite;
        layer.add(sprite);
        sprite->release();
        sprite->setSize({40, 40});
        sprite->SetView(&layer, {100, 100}, 1, 1);
        row.AddUnits_Move(i, sprite);
    }
    row.SetPlayPosInfo(UNITSMOVE_PAGE, {100, 100}, {5, 0}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | POSINFO_HORIZONTAL, 40,
                       40);
    row.PlayUnits_Move(kUnits - 1, 0, 1e9);

    BestTime rowTime, bareTime;
    std::size_t allocations = 0;
    for (auto _ : state) {
        AllocationCounter const counter;
        rowTime.Run([&] { row.OnProcess(1000); });
        allocations += counter.Count();
        bareTime.Run([&] {
            for (auto& [id, sprite] : row) sprite->OnMoveView({0.25f, 0}, false);
        });
    }
    if (!row.IsPlayUnits_Move()) state.SkipWithError("the row has arrived");
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["row_ns"] = rowTime.Nanoseconds(1);
    state.counters["bare_ns"] = bareTime.Nanoseconds(1);
    state.counters["ratio"] = rowTime / bareTime;
}

BENCHMARK(RowStep);

}  // namespace
