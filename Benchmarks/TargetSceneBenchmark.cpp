// A whole frame of the target game's play screen with targets up, beside its bare pictures. The frame may take twice as
// long, and allocates nothing while nothing new appears.

#include "App/Hub/Selection.h"
#include "Benchmarks/SceneFrame.h"
#include "Games/Target/GameSceneD.h"
#include "Games/Target/TargetProcess.h"

namespace {

/// All holes are taken, by targets that stay up.
struct Round : SceneFrame {
    Round() : SceneFrame(SELECTIONTYPE_TARGET, {480, 800}) {
        auto* const scene = engine::makeScene<CGameSceneD>();
        Show(scene);
        Run(0.1f);
        static_cast<CGameSceneD*>(scene->children().front())->TestLevel1();
        Run(4);
        CTargetProcess& process = gcSelection.m_cTargetProcess;
        process.DelTarget();
        for (int hole = 0; hole < process.m_cHoles.TotalVector(); ++hole) {
            CTarget* target = nullptr;
            process.AddVector(hole, &target);
            target->SetTarget(&process.m_cHoles[hole]);
            target->m_nKind = hole % 6;
            process.m_cPhases.AddProcess(1, 1, target, 1e6, 0.3);
        }
        Run(2);
    }
};

void PlayScreen(benchmark::State& state) { Round().MeasureFrames(state); }
void BarePictures(benchmark::State& state) { Round().MeasureBarePictures(state); }

BENCHMARK(PlayScreen)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(BarePictures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
