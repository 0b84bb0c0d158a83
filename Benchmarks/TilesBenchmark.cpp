// Mazes and scrolling grounds. The counter `ratio` is what one part of a large one costs over one of a small one: at
// most 4 for the cell of a maze with 100 cells a side over one with 20, carved and searched; at most 1.5 for the scroll
// step of a ground of 10,000 pieces over one of 100.

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <limits>

#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Library/Motion/Tiles/TileMgr.h"

namespace {

/// Nanoseconds for each of `parts`.
template <class Work>
double TimePerPart(int parts, Work work) {
    auto const start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::nano>(std::chrono::steady_clock::now() - start).count() / parts;
}

/// The two take turns and the best time of each counts, so that other load on the machine favours neither.
template <class Small, class Large>
void Compare(benchmark::State& state, Small small, Large large) {
    double smallTime = std::numeric_limits<double>::infinity();
    double largeTime = smallTime;
    for (auto _ : state) {
        smallTime = std::min(smallTime, small());
        largeTime = std::min(largeTime, large());
    }
    state.counters["small_ns"] = smallTime;
    state.counters["large_ns"] = largeTime;
    state.counters["ratio"] = largeTime / smallTime;
}

void MazeCells(benchmark::State& state) {
    constexpr int kCells = 100 * 100;
    auto const perCell = [&state](CTileMgr& tiles, int n) {
        return TimePerPart(kCells, [&] {
            for (int done = 0; done < kCells; done += n * n) {
                tiles.MakeMaze();
                tiles.SetEntrance({1, 1});
                tiles.SetExit({2 * n - 1, 2 * n - 1});
                tiles.FindMaze();
                if (tiles.m_cvWay.IsEmpty()) state.SkipWithError("no way");
            }
        });
    };
    CTileMgr small;
    CTileMgr large;
    small.CreateTileMgrMaze(20, {}, {32, 32});
    large.CreateTileMgrMaze(100, {}, {32, 32});
    Compare(
        state, [&] { return perCell(small, 20); }, [&] { return perCell(large, 100); });
}

void ScrollSteps(benchmark::State& state) {
    constexpr int kSteps = 2000;
    auto const make = [](CTileFloorMgr& ground, int pieces) {
        ground.MakeTileTable(TILEFLOOR_GROUND, {0, 0, 800, 480}, 2, 380, {50, 50}, LRTB_LEFT);
        while (ground.TotalVector() < pieces) ground.AddTileFromTable(ground.TotalVector(), 1, /*ramps=*/true);
        ground.MakeMoveAreas_Back();
    };
    auto const perStep = [](CTileFloorMgr& ground) {
        return TimePerPart(kSteps, [&] {
            for (int i = 0; i < kSteps; ++i) {
                ground.Update(1.0 / 60, {400, 0}, {});
                benchmark::DoNotOptimize(ground.FindPosFloor(170, 190));
            }
        });
    };
    CTileFloorMgr small;
    CTileFloorMgr large;
    make(small, 100);
    make(large, 10000);
    Compare(
        state, [&] { return perStep(small); }, [&] { return perStep(large); });
}

BENCHMARK(MazeCells);
BENCHMARK(ScrollSteps);

}  // namespace
