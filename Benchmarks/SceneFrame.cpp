/*
 * Runs a game's scene in an offscreen window and measures its whole frames, or just the renderer
 * calls behind one picture. The constructor sets the environment, opens the window and starts the
 * application; then a scene is shown and time passes undrawn until it is worth measuring. Both
 * measurements warm up first and wait for the pixels in each iteration. For the bare pictures, a
 * replacement of SDL_RenderGeometry records the batches of one present, which are then replayed
 * through SDL's own function.
 */
#include "Benchmarks/SceneFrame.h"

#include <SDL.h>
#include <dlfcn.h>

#include <cstdlib>
#include <vector>

#include "App/GameApplication.h"
#include "App/Hub/Selection.h"
#include "Engine/Director.h"
#include "Engine/Painter.h"
#include "Engine/Window.h"
#include "Tests/Support/Allocations.h"
#include "Used/GameData.h"

using namespace engine;

namespace {

constexpr float kFrame = 1.f / 60;

/// What the engine hands to the renderer in one call.
struct Batch {
    SDL_Texture* texture;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};

/// While it is set, the batches of what is drawn go there too.
std::vector<Batch>* gRecording = nullptr;

// RTLD_NEXT skips the definition in this program and finds the one in the SDL library. A plain
// lookup could return the replacement below, which would then call itself without end.
auto const gRenderGeometry = reinterpret_cast<decltype(&SDL_RenderGeometry)>(dlsym(RTLD_NEXT, "SDL_RenderGeometry"));

/// A software driver compiles its shaders during the first frames, and allocates for that.
void WarmUp() {
    // Run leaves rasterising off, so it has to be turned on again before measuring.
    window::setRasterising(true);
    for (int i = 0; i < 5; ++i) {
        director().frame(kFrame);
        WaitForPixels();
    }
}

}  // namespace

// SDL queues its drawing; reading a pixel back forces the queue to be carried out. One pixel is
// enough, as the read can't return before the drawing is done.
void WaitForPixels() {
    SDL_Rect const one{0, 0, 1, 1};
    Uint32 pixel = 0;
    SDL_RenderReadPixels(painter::renderer(), &one, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

/// Takes the place of SDL's own, for the engine too.
extern "C" int SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, SDL_Vertex const* vertices,
                                  int vertexCount, int const* indices, int indexCount) {
    // Vertices and indices are copied, because the caller's arrays need to last only for this
    // call. The texture is kept as a pointer and must live until the replay is over.
    if (gRecording) {
        gRecording->push_back({texture, {vertices, vertices + vertexCount}, {indices, indices + indexCount}});
    }
    return gRenderGeometry(renderer, texture, vertices, vertexCount, indices, indexCount);
}

SceneFrame::SceneFrame(int gameType, Size window, int equipment) {
    // Set before anything starts that may read it. The data folder is always replaced, whereas the
    // drivers below give way to values already in the environment, so a run can choose others.
    setenv("XDG_DATA_HOME", m_dataHome.Path().c_str(), /*overwrite=*/1);
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_RENDER_VSYNC", "0", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    if (!window::open("Benchmark", static_cast<int>(window.width), static_cast<int>(window.height))) {
        std::exit(EXIT_FAILURE);
    }
    CGameData::m_nResourceStep = 0;
    gcSelection.SetSelection(gameType, equipment, LANGUAGETYPE_ENGLISH, 0);
    GameApplication::StartRenderer(window::surfaceSize());
}

// The window closes before the member m_dataHome is destroyed.
SceneFrame::~SceneFrame() { window::close(); }

void SceneFrame::Show(Scene* scene) { director().show(scene); }

void SceneFrame::Run(float seconds) {
    window::setRasterising(false);
    for (float passed = 0; passed < seconds; passed += kFrame) director().frame(kFrame);
}

void SceneFrame::MeasureFrames(benchmark::State& state) {
    WarmUp();
    std::size_t allocatingFrames = 0;
    for (auto _ : state) {
        // Counted before WaitForPixels, so that the read-back is left out.
        AllocationCounter const allocations;
        director().frame(kFrame);
        // Adds 1 for a frame that allocates, however often it does. The counter is averaged over
        // the iterations: 3 such frames in 600 give 0.005.
        allocatingFrames += allocations.Count() != 0;
        WaitForPixels();
    }
    state.counters["allocating frames"] = {static_cast<double>(allocatingFrames), benchmark::Counter::kAvgIterations};
}

void SceneFrame::MeasureBarePictures(benchmark::State& state) {
    WarmUp();
    std::vector<Batch> batches;
    gRecording = &batches;
    // Draws the warmed-up scene once more while recording is on, which fills `batches`.
    painter::present();
    gRecording = nullptr;
    if (batches.empty()) return state.SkipWithError("the pictures are missing");

    for (auto _ : state) {
        SDL_RenderClear(painter::renderer());
        for (auto const& [texture, vertices, indices] : batches) {
            gRenderGeometry(painter::renderer(), texture, vertices.data(), static_cast<int>(vertices.size()),
                            indices.data(), static_cast<int>(indices.size()));
        }
        SDL_RenderPresent(painter::renderer());
        WaitForPixels();
    }
    state.counters["batches"] = static_cast<double>(batches.size());
}
