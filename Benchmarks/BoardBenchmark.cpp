// A frame of a board of 16 x 16 gliding pieces: its step and its draw records. The counter `allocations` is the number
// in frames in which no piece starts to move, and must be 0.

#include <benchmark/benchmark.h>

#include "Library/Motion/Boards/PartLineCol.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kSide = 16;
constexpr double kFrame = 1.0 / 60;

void Gliding(benchmark::State& state) {
    CTDLineCol<CPart> pieces;
    pieces.CreateLineCol(kSide, kSide);
    CPartLineCol board;
    board.CreatePartLineCol(5, {}, {50, 50}, {1, 1}, kSide, kSide, LRTB_BOTTOM);
    board.SetPartLineCol(&pieces);
    board.ChangePart(0, 0, 0);
    CObjectViewMgr views;
    views.CreateObjectViewMgr(board.GetObjectViewTotal());

    std::size_t allocations = 0;
    for (auto _ : state) {
        AllocationCounter const counter;
        int const stepped = board.Update(kFrame, false);
        for (int i = 0; i < board.GetObjectViewTotal(); ++i) {
            tagObjectView* view = nullptr;
            if (views.GetObjectViewMgrPtr(i, &view)) board.GetObjectView_Part(i, view);
        }
        if (stepped == UPDATE_ING) allocations += counter.Count();
        if (board.IsPartLineCol()) continue;
        for (int line = 0; line < kSide; ++line) board.SetLineCol(line, kSide - 1);
    }
    state.counters["allocations"] = static_cast<double>(allocations);
}

BENCHMARK(Gliding);

}  // namespace
