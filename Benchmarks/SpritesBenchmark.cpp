// 10,000 moving, turning sprites of one sheet, beside the same quads handed to the renderer directly. The scene may
// take 1.3 times as long. Both are drawn in the window and shown, and wait for the pixels.

#include <SDL.h>
#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <numbers>
#include <vector>

#include "Engine/Director.h"
#include "Engine/Painter.h"
#include "Engine/Scene.h"
#include "Engine/Sprite.h"
#include "Engine/Window.h"
#include "Tests/Support/Allocations.h"

namespace {

using namespace engine;

constexpr int kWidth = 960, kHeight = 640;
constexpr int kSprites = 10'000;
constexpr int kSide = 16;   // of a sprite
constexpr int kCells = 16;  // in the sheet's one row

Point PlaceOf(int sprite, int frame) { return Point((sprite * 37 + frame) % kWidth, (sprite * 53 + frame) % kHeight); }
float DegreesOf(int sprite, int frame) { return static_cast<float>((sprite + 3 * frame) % 360); }

/// The window and the sheet.
struct Setting {
    Setting() {
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        setenv("SDL_RENDER_VSYNC", "0", 0);
        if (!window::open("Benchmark", kWidth, kHeight)) std::exit(EXIT_FAILURE);
        view().setFrameSize(window::surfaceSize());
    }
    ~Setting() { window::close(); }

    std::vector<Sprite*> ShowSprites(int count) const {
        auto* const scene = make<Scene>();
        std::vector<Sprite*> sprites;
        for (int i = 0; i < count; ++i) {
            sprites.push_back(make<Sprite>(make<Frame>(sheet, Rect(i % kCells * kSide, 0, kSide, kSide))));
            sprites.back()->setPosition(PlaceOf(i, 0));
            scene->add(sprites.back());
        }
        director().show(scene);
        director().frame(0);
        return sprites;
    }

    Held<Texture> sheet = Texture::fromSource([] {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, kCells * kSide, kSide, 32, SDL_PIXELFORMAT_ARGB8888));
        SDL_FillRect(pixels.get(), nullptr, 0xC0FF8040);
        return pixels;
    });
};

void WaitForPixels() {
    SDL_Rect const one{0, 0, 1, 1};
    Uint32 pixel = 0;
    SDL_RenderReadPixels(painter::renderer(), &one, SDL_PIXELFORMAT_ARGB8888, &pixel, sizeof pixel);
}

void MovingScene(benchmark::State& state) {
    Setting const setting;
    auto const sprites = setting.ShowSprites(kSprites);
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (int i = 0; i < kSprites; ++i) {
            sprites[i]->setPosition(PlaceOf(i, frame));
            sprites[i]->setRotation(DegreesOf(i, frame));
        }
        director().frame(1.f / 60);
        WaitForPixels();
    }
}

void BareQuads(benchmark::State& state) {
    Setting const setting;
    setting.ShowSprites(1);  // Leaves the sheet on the device, with the scene's blending, and the window's area.
    std::vector<SDL_Vertex> vertices(4 * kSprites);
    std::vector<int> indices;
    for (int i = 0; i < kSprites; ++i) {
        for (int const corner : {0, 1, 2, 0, 2, 3}) indices.push_back(4 * i + corner);
    }
    constexpr Point kCorners[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        SDL_Vertex* vertex = vertices.data();
        for (int i = 0; i < kSprites; ++i) {
            float const angle = DegreesOf(i, frame) * std::numbers::pi_v<float> / 180;
            float const sine = std::sin(angle), cosine = std::cos(angle);
            Point const place = PlaceOf(i, frame);
            for (Point const corner : kCorners) {
                Point const arm = (corner - Point(0.5f, 0.5f)) * kSide;
                *vertex++ = {
                    {place.x + cosine * arm.x - sine * arm.y, kHeight - place.y + sine * arm.x + cosine * arm.y},
                    {255, 255, 255, 255},
                    {(i % kCells + corner.x) / kCells, corner.y}};
            }
        }
        SDL_RenderClear(painter::renderer());
        SDL_RenderGeometry(painter::renderer(), setting.sheet->onDevice(), vertices.data(), 4 * kSprites,
                           indices.data(), 6 * kSprites);
        SDL_RenderPresent(painter::renderer());
        WaitForPixels();
    }
}

void StillScene(benchmark::State& state) {
    Setting const setting;
    setting.ShowSprites(1000);
    // A software driver compiles its shaders during the first frames, and allocates for that.
    for (int i = 0; i < 3; ++i) {
        director().frame(1.f / 60);
        WaitForPixels();
    }
    std::size_t allocated = 0;
    for (auto _ : state) {
        AllocationCounter const allocations;
        director().frame(1.f / 60);
        allocated += allocations.Count();
        WaitForPixels();
    }
    state.counters["allocations"] = static_cast<double>(allocated);
}

BENCHMARK(MovingScene)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);
BENCHMARK(BareQuads)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);
BENCHMARK(StillScene)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);

}  // namespace
