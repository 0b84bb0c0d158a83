// A frame of the full card table while it waits for the user's bet, beside its bare pictures. The frame may take twice
// as long, and allocates nothing.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Poker/Scene/PokerScene.h"

namespace {

struct Table : SceneFrame {
    Table() : SceneFrame(SELECTIONTYPE_POKER, {800, 480}) {
        constexpr float kDealing = 30;  // The turn's timer runs out too.
        Show(CPokerScene::scene());
        gcSelection.m_cCardProcess.SetSinglePos(0);
        gcSelection.RemoveTimer();
        gcSelection.PlayDelay(0);
        Run(kDealing);
    }
};

void FullTable(benchmark::State& state) { Table().MeasureFrames(state); }
void BarePictures(benchmark::State& state) { Table().MeasureBarePictures(state); }

BENCHMARK(FullTable)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(BarePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
