// A whole frame of the block game's play screen, in each way of playing, beside its bare pictures. The frame may take
// twice as long, and allocates only when something new appears, as on the belt.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"

namespace {

constexpr int kPack = 1;

/// The game on a board, after the start popup.
struct Board : SceneFrame {
    explicit Board(benchmark::State const& state) : SceneFrame(SELECTIONTYPE_BLOCK, {960, 640}) {
        gcSelection.m_cBlockProcess.SetBlockType(static_cast<int>(state.range(0)));
        gcSelection.m_cBlockProcess.SetBlockLevel(kPack);
        Show(CBlockScene::scene());
        Run(4);
    }
};

void PlayScreen(benchmark::State& state) { Board(state).MeasureFrames(state); }
void BarePictures(benchmark::State& state) { Board(state).MeasureBarePictures(state); }

void InEachWay(benchmark::internal::Benchmark* runs) {
    runs->ArgName("type")->Arg(BLOCKTYPE_BLOCK)->Arg(BLOCKTYPE_SCROLL)->Arg(BLOCKTYPE_LINE);
    runs->Unit(benchmark::kMillisecond)->UseRealTime();
}

BENCHMARK(PlayScreen)->Apply(InEachWay);
BENCHMARK(BarePictures)->Apply(InEachWay);

}  // namespace
