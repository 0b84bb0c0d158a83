// A whole frame of the fly game in a full wave, with a boss, coins and bullets, beside its bare pictures. The frame may
// take twice as long.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Games/Motion/Fly/FlyProcess.h"
#include "Games/Motion/Fly/GameFly.h"

namespace {

struct FullWave : SceneFrame {
    FullWave() : SceneFrame(SELECTIONTYPE_FLY, {800, 480}) {
        srand48(1);
        Show(CGameFly::scene());
        gcSelection.PlayDelay(0);
        while (!gcSelection.m_cFlyProcess.IsBoss()) Run(0.5f);
        Run(7);
    }
};

void FlyScreen(benchmark::State& state) { FullWave().MeasureFrames(state); }
void BarePictures(benchmark::State& state) { FullWave().MeasureBarePictures(state); }

BENCHMARK(FlyScreen)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(BarePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
