// Mazes and scrolling grounds. The counter `ratio` is what one part of a large one costs over one of a small one: at
// most 4 for the cell of a maze with 100 cells a side over one with 20, carved and searched; at most 1.5 for the scroll
// step of a ground of 10,000 pieces over one of 100.

#include <benchmark/benchmark.h>

#include "Benchmarks/BestTime.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Library/Motion/Tiles/TileMgr.h"

namespace {

/// Both have the same number of parts.
template <class Small, class Large>
void Compare(benchmark::State& state, int parts, Small small, Large large) {
    BestTime smallTime, largeTime;
    for (auto _ : state) {
        smallTime.Run(small);
        largeTime.Run(large);
    }
    state.counters["small_ns"] = smallTime.Nanoseconds(parts);
    state.counters["large_ns"] = largeTime.Nanoseconds(parts);
    state.counters["ratio"] = largeTime / smallTime;
}

void MazeCells(benchmark::State& state) {
    constexpr int kCells = 100 * 100;
    auto const carveAndSearch = [&state](CTileMgr& tiles, int n) {
        for (int done = 0; done < kCells; done += n * n) {
            tiles.MakeMaze();
            tiles.SetEntrance({1, 1});
            tiles.SetExit({2 * n - 1, 2 * n - 1});
            tiles.FindMaze();
            if (tiles.m_cvWay.IsEmpty()) state.SkipWithError("no way");
        }
    };
    CTileMgr small;
    CTileMgr large;
    small.CreateTileMgrMaze(20, {}, {32, 32});
    large.CreateTileMgrMaze(100, {}, {32, 32});
    Compare(
        state, kCells, [&] { carveAndSearch(small, 20); }, [&] { carveAndSearch(large, 100); });
}

void ScrollSteps(benchmark::State& state) {
    constexpr int kSteps = 2000;
    auto const make = [](CTileFloorMgr& ground, int pieces) {
        ground.MakeTileTable(TILEFLOOR_GROUND, {0, 0, 800, 480}, 2, 380, {50, 50}, LRTB_LEFT);
        while (ground.TotalVector() < pieces) ground.AddTileFromTable(ground.TotalVector(), 1, /*ramps=*/true);
        ground.MakeMoveAreas_Back();
    };
    auto const scroll = [](CTileFloorMgr& ground) {
        for (int i = 0; i < kSteps; ++i) {
            ground.Update(1.0 / 60, {400, 0}, {});
            benchmark::DoNotOptimize(ground.FindPosFloor(170, 190));
        }
    };
    CTileFloorMgr small;
    CTileFloorMgr large;
    make(small, 100);
    make(large, 10000);
    Compare(
        state, kSteps, [&] { scroll(small); }, [&] { scroll(large); });
}

BENCHMARK(MazeCells);
BENCHMARK(ScrollSteps);

}  // namespace
