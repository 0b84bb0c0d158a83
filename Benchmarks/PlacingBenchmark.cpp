// 1,000 sprites that are placed anew in every frame, in design coordinates, beside the engine's bare setters with
// values that are fitted already. Each side's time is that of its best frame. `ratio` may be 12 at most, and
// `allocations` must be 0.

#include <benchmark/benchmark.h>

#include <vector>

#include "Benchmarks/BestTime.h"
#include "Library/Sprites/Sprite.h"
#include "Tests/Support/Allocations.h"

namespace {

constexpr int kSprites = 1000;

struct Look {
    engine::Point pos;
    float scale;
    float rotation;
};

[[gnu::noinline]] void SetBare(std::vector<engine::Held<CSprite>> const& sprites, std::vector<Look> const& looks) {
    for (int i = 0; i < kSprites; ++i) {
        engine::Sprite& sprite = *sprites[i];
        sprite.setPosition(looks[i].pos);
        sprite.setScaleX(looks[i].scale);
        sprite.setScaleY(looks[i].scale);
        sprite.setRotation(looks[i].rotation);
        sprite.setOpacity(engine::kOpaque);
        sprite.setFlippedX(false);
        sprite.setFlippedY(false);
    }
}

void PlaceSprites(benchmark::State& state) {
    gtResizeInfo.SetTransInfo(480, 800, 720, 1280, LRTB_CENTER);
    std::vector<engine::Held<CSprite>> sprites;
    for (int i = 0; i < kSprites; ++i) {
        sprites.push_back(engine::makeHeld<CSprite>());
        sprites.back()->setSize({40, 40});
    }
    std::vector<Look> looks(kSprites);
    BestTime placed, bare;
    std::size_t allocations = 0;
    for (int frame = 0; auto _ : state) {
        for (int i = ++frame; Look & look : looks) {
            look = {engine::Point(i % 480, i % 800), 1 + static_cast<float>(i % 8) / 16, static_cast<float>(i % 360)};
            ++i;
        }
        AllocationCounter const counter;
        placed.Run([&] {
            for (int i = 0; i < kSprites; ++i) {
                sprites[i]->SetSpritePos(looks[i].pos, looks[i].scale, looks[i].rotation, engine::kOpaque, 0);
            }
        });
        allocations += counter.Count();
        bare.Run([&] { SetBare(sprites, looks); });
    }
    state.counters["nanoseconds"] = placed.Nanoseconds(kSprites);
    state.counters["ratio"] = placed / bare;
    state.counters["allocations"] = static_cast<double>(allocations);
}

BENCHMARK(PlaceSprites)->MinTime(0.5);

}  // namespace
