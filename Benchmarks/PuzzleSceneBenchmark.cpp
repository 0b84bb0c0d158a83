// A whole frame of the match puzzle while it plays itself, so that cells always move, beside its bare pictures. The
// frame may take twice as long.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Engine/Scene.h"
#include "Games/Puzzle/GamePuzzle.h"

namespace {

struct Board : SceneFrame {
    Board() : SceneFrame(SELECTIONTYPE_PUZZLE, {480, 800}) {
        CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
        Show(CGamePuzzle::scene());
        game.SetProcessTime(0);
        game.PlayDelay(0);
        game.ToggleAuto();
        Run(2.1f);
    }
};

void PlayScreen(benchmark::State& state) { Board().MeasureFrames(state); }
void BarePictures(benchmark::State& state) { Board().MeasureBarePictures(state); }

BENCHMARK(PlayScreen)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(BarePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
