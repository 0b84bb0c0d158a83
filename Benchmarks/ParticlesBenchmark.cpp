// A step of 10,000 particles, of which one in thirty starts anew, beside one of as many playing `CTransInfoMgr`. All
// travel, grow, turn and fade.
// `ratio` is the time of the first over that of the second: at most 5. The counter `allocations` must be 0.

#include <benchmark/benchmark.h>

#include <vector>

#include "Benchmarks/BestTime.h"
#include "Library/Base/Time/TransInfoMgr.h"
#include "Library/Draw/Players/ParticleMgr.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kCount = 10'000;
constexpr double kFrame = 1.0 / 60;

void ParticleStep(benchmark::State& state) {
    CParticleMgr emitter;
    emitter.m_rcArea = {0, 0, 960, 640};
    emitter.m_nPosFlags = PARTICLEPOS_MOVE;
    emitter.m_dMinTime = 0.1;
    emitter.m_dMaxTime = 0.4;
    emitter.m_tScale = {0.5f, 0.5f, 2};
    emitter.m_nScaleFlags = PARTICLESCALE_ON | PARTICLERANGE_RANDOM;
    emitter.m_tAngle = {0, 0, 6};
    emitter.m_nAngleFlags = PARTICLEROTATE_ON | PARTICLERANGE_RANDOM;
    emitter.m_tColor = {0xFFFFFFFF, 0xFFFFFFFF, 0x00FFFFFF};
    emitter.m_nColorFlags = PARTICLECOLOR_ON;
    for (int texture = 0; texture < 4; ++texture) emitter.AddImageInfo(texture, 32, 32);
    emitter.SetParticleMgr(kCount, 0, 0, 0);
    emitter.Play(-1, 0, 0, MOVEACT_RESPAWN);

    std::vector<CTransInfoMgr> tracks(kCount);
    for (int i = 0; i < kCount; ++i) {
        for (int key = 1; key <= 2; ++key) {
            tracks[i].AddTransInfoMgr(0.25, CFPoint(i % 960, key * 100), 0.5f * key, 0.5f * key, 3 * key,
                                      255 - key * 127, -1);
        }
        tracks[i].Play(i % 30 * kFrame, PLAYMODE_LOOP, 0);
    }

    BestTime particleTime, trackTime;
    std::size_t allocations = 0;
    for (auto _ : state) {
        AllocationCounter const counter;
        particleTime.Run([&] { emitter.Update(kFrame, false); });
        allocations += counter.Count();
        trackTime.Run([&] {
            for (CTransInfoMgr& track : tracks) track.Update(kFrame, false);
        });
    }
    state.counters["allocations"] = static_cast<double>(allocations);
    state.counters["particle_ns"] = particleTime.Nanoseconds(kCount);
    state.counters["track_ns"] = trackTime.Nanoseconds(kCount);
    state.counters["ratio"] = particleTime / trackTime;
}

BENCHMARK(ParticleStep)->Unit(benchmark::kMicrosecond);

}  // namespace
