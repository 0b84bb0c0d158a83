// A whole frame of the block game's play screen, in each way of playing, beside its sprites handed to the renderer
// directly. The frame may take twice as long, and allocates only when something new appears, as on the belt. Both are
// drawn into the window's picture and shown, and wait for the pixels. Run it in the repository's root.

#include <SDL.h>
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <vector>

#include "App/GameApplication.h"
#include "App/Selection.h"
#include "Engine/Director.h"
#include "Engine/Painter.h"
#include "Engine/Sprite.h"
#include "Engine/Window.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockScene.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/TempFolder.h"

namespace {

using namespace engine;

constexpr int kWidth = 960, kHeight = 640;
constexpr float kFrame = 1.f / 60;
constexpr int kPack = 1;

void WaitForPixels() {
    SDL_Rect const one{0, 0, 1, 1};
    Uint32 pixel = 0;
    SDL_RenderReadPixels(painter::renderer(), &one, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

/// The game on a board, after the start popup.
struct Setting {
    explicit Setting(benchmark::State const& state) {
        setenv("XDG_DATA_HOME", dataHome.Path().c_str(), /*overwrite=*/1);
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        if (!window::open("Benchmark", kWidth, kHeight)) std::exit(EXIT_FAILURE);
        GameApplication::StartRenderer(window::surfaceSize());

        gcSelection.m_cBlockProcess.SetBlockType(static_cast<int>(state.range(0)));
        gcSelection.m_cBlockProcess.SetBlockLevel(kPack);
        director().show(CBlockScene::scene());
        window::setRasterising(false);
        for (float seconds = 0; seconds < 4; seconds += kFrame) director().frame(kFrame);

        // A software driver compiles its shaders during the first frames, and allocates for that.
        window::setRasterising(true);
        for (int i = 0; i < 5; ++i) {
            director().frame(kFrame);
            WaitForPixels();
        }
    }
    ~Setting() { window::close(); }

    TempFolder dataHome;
};

/// Neighbours in the drawing order that share a texture.
struct Batch {
    SDL_Texture* texture;
    std::vector<SDL_Vertex> vertices = {};
    std::vector<int> indices = {};
};

void AddQuad(Sprite& sprite, std::vector<Batch>& batches) {
    SDL_Texture* const texture = sprite.texture()->onDevice();
    if (batches.empty() || batches.back().texture != texture) batches.push_back({texture});
    Batch& batch = batches.back();
    for (int const corner : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(std::ssize(batch.vertices) + corner);

    Rect const part = sprite.frame()->rect();
    Size const whole = sprite.texture()->size();
    auto const [r, g, b, a] = painter::premultiplied(sprite.color(), sprite.opacity());
    for (Point const corner : {Point(0, 0), Point(1, 0), Point(1, 1), Point(0, 1)}) {
        Point const local(corner.x * part.size.width, corner.y * part.size.height);
        Point const at = sprite.toWindow(local);
        batch.vertices.push_back({{at.x, kHeight - at.y},
                                  {r, g, b, a},
                                  {(part.origin.x + local.x) / whole.width, (part.maxY() - local.y) / whole.height}});
    }
}

void Collect(Node& node, std::vector<Batch>& batches) {
    if (!node.isVisible()) return;
    if (auto* const sprite = dynamic_cast<Sprite*>(&node); sprite && sprite->texture()) AddQuad(*sprite, batches);
    for (Node* const child : node.children()) Collect(*child, batches);
}

void PlayScreen(benchmark::State& state) {
    Setting const setting(state);
    std::size_t allocatingFrames = 0;
    for (auto _ : state) {
        AllocationCounter const allocations;
        director().frame(kFrame);
        allocatingFrames += allocations.Count() != 0;
        WaitForPixels();
    }
    state.counters["allocating frames"] = {static_cast<double>(allocatingFrames), benchmark::Counter::kAvgIterations};
}

void BareSprites(benchmark::State& state) {
    Setting const setting(state);
    std::vector<Batch> batches;
    Collect(*director().scene(), batches);
    if (batches.empty()) return state.SkipWithError("the pictures are missing");

    for (auto _ : state) {
        painter::beginPicture();
        for (auto const& [texture, vertices, indices] : batches) {
            SDL_RenderGeometry(painter::renderer(), texture, vertices.data(), static_cast<int>(vertices.size()),
                               indices.data(), static_cast<int>(indices.size()));
        }
        painter::endPicture();
        WaitForPixels();
    }
    state.counters["batches"] = static_cast<double>(batches.size());
}

void InEachWay(benchmark::internal::Benchmark* runs) {
    runs->ArgName("type")->Arg(BLOCKTYPE_BLOCK)->Arg(BLOCKTYPE_SCROLL)->Arg(BLOCKTYPE_LINE);
    runs->Unit(benchmark::kMillisecond)->UseRealTime();
}

BENCHMARK(PlayScreen)->Apply(InEachWay);
BENCHMARK(BareSprites)->Apply(InEachWay);

}  // namespace
