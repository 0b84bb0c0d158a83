// 10,000 moving, turning sprites of one sheet, beside the same quads handed to the renderer directly. The scene may
// take 1.3 times as long, and so may a list of the self-drawn layer. Both are drawn in the window and shown, and wait
// for the pixels.

#include <SDL.h>
#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <numbers>
#include <vector>

#include "Benchmarks/BestTime.h"
#include "Benchmarks/SceneFrame.h"
#include "Engine/Director.h"
#include "Engine/Painter.h"
#include "Engine/Scene.h"
#include "Engine/Sprite.h"
#include "Engine/Window.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Draw/Textures/ToConvert.h"
#include "Tests/Support/Allocations.h"

namespace {

using namespace engine;

constexpr int kWidth = 960, kHeight = 640;
constexpr int kSprites = 10'000;
constexpr int kSide = 16;   // of a sprite
constexpr int kCells = 16;  // in the sheet's one row

// Depends on nothing but the two numbers, so each side of a comparison can work out the same
// picture on its own. The remainders keep places inside the window, and a sprite that passes an
// edge jumps to the opposite one. Sprite 30 in frame 0 stands at 1110 % 960 = 150 and 1590 % 640 =
// 310.
Point PlaceOf(int sprite, int frame) { return Point((sprite * 37 + frame) % kWidth, (sprite * 53 + frame) % kHeight); }
// Three degrees more with each frame: sprite 350 in frame 5 has 365 % 360 = 5.
float DegreesOf(int sprite, int frame) { return static_cast<float>((sprite + 3 * frame) % 360); }

/// The window and the sheet.
struct Setting {
    Setting() {
        // The last argument 0 keeps a value that the environment already has, so another driver
        // can be chosen from outside. SDL reads these variables while it starts, so they must be
        // set before the window opens.
        setenv("SDL_VIDEODRIVER", "offscreen", 0);
        // With vertical sync on, presenting would wait for the display, and that wait would hide
        // the cost of drawing.
        setenv("SDL_RENDER_VSYNC", "0", 0);
        if (!window::open("Benchmark", kWidth, kHeight)) std::exit(EXIT_FAILURE);
        view().setFrameSize(window::surfaceSize());
    }
    ~Setting() { window::close(); }

    // Sprite 18 takes cell 18 % 16 = 2, whose left edge is at 32. The frame at the end draws
    // everything once before a caller starts its clock. The pointers in the result own nothing.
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

    // A member's initializer runs before the constructor's body, so the window isn't open yet
    // here. What is handed over is a function that makes the pixels.
    Held<Texture> sheet = Texture::fromSource([] {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, kCells * kSide, kSide, 32, SDL_PIXELFORMAT_ARGB8888));
        // In ARGB order the top byte is alpha, so the sheet is translucent: 0xC0 is 192 of 255.
        SDL_FillRect(pixels.get(), nullptr, 0xC0FF8040);
        return pixels;
    });
};

// Hands over all quads in a single call. It waits for the pixels just as the other side's timed
// code does, so both times cover the same stretch of work.
void ShowBare(SDL_Texture* texture, std::vector<SDL_Vertex> const& vertices, std::vector<int> const& indices) {
    SDL_RenderClear(painter::renderer());
    SDL_RenderGeometry(painter::renderer(), texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
    SDL_RenderPresent(painter::renderer());
    WaitForPixels();
}

/// Takes turns with the same quads handed to the renderer.
void MovingScene(benchmark::State& state) {
    Setting const setting;
    auto const sprites = setting.ShowSprites(kSprites);
    // Sized once and overwritten in place by `showBare`, so the bare side's time holds no growth
    // of the vector.
    std::vector<SDL_Vertex> vertices(4 * kSprites);
    std::vector<int> indices;
    for (int i = 0; i < kSprites; ++i) {
        // Two triangles that share the diagonal from corner 0 to corner 2. Quad 1 gives 4, 5, 6
        // and 4, 6, 7.
        for (int const corner : {0, 1, 2, 0, 2, 3}) indices.push_back(4 * i + corner);
    }
    // In order around the quad, as the indices above expect. Each corner serves twice, as a place
    // on the sprite and as a place in its cell.
    constexpr Point kCorners[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}};
    int frame = 0;
    auto const showScene = [&] {
        for (int i = 0; i < kSprites; ++i) {
            sprites[i]->setPosition(PlaceOf(i, frame));
            sprites[i]->setRotation(DegreesOf(i, frame));
        }
        director().frame(1.f / 60);
        WaitForPixels();
    };
    auto const showBare = [&] {
        SDL_Vertex* vertex = vertices.data();
        for (int i = 0; i < kSprites; ++i) {
            float const angle = DegreesOf(i, frame) * std::numbers::pi_v<float> / 180;
            float const sine = std::sin(angle), cosine = std::cos(angle);
            Point const place = PlaceOf(i, frame);
            for (Point const corner : kCorners) {
                // From the sprite's centre to its corner: (1, 0) gives (8, -8). The scene counts y
                // upwards and the renderer downwards, hence `kHeight - place.y` below. Unturned at
                // (100, 200), this corner lands on (108, 432).
                Point const arm = (corner - Point(0.5f, 0.5f)) * kSide;
                *vertex++ = {
                    {place.x + cosine * arm.x - sine * arm.y, kHeight - place.y + sine * arm.x + cosine * arm.y},
                    {255, 255, 255, 255},
                    {(i % kCells + corner.x) / kCells, corner.y}};
            }
        }
        ShowBare(setting.sheet->onDevice(), vertices, indices);
    };
    BestTime scene, bare;
    for (auto _ : state) {
        // Counted once for both sides, so they draw the same places and angles in each round.
        ++frame;
        scene.Run(showScene);
        bare.Run(showBare);
    }
    state.counters["ratio"] = scene / bare;
    state.counters["bare ms"] = bare.Nanoseconds(1) / 1e6;
}

/// A list of the self-drawn layer, which takes turns with the same quads handed to the renderer.
void QuadList(benchmark::State& state) {
    Setting const setting;
    C2DTexture* sheet = nullptr;
    int const number = C2DDraw::m_c2DTextureMgr.AddTextureMgr(&sheet);
    std::vector<std::uint32_t> const pixels(kCells * kSide * kSide, 0xC0FF8040);
    sheet->SetTextureInfo(PIXEL_ARGB, kCells * kSide, kSide, false);
    sheet->LoadTexture(reinterpret_cast<unsigned char const*>(pixels.data()), false, 0, sizeof pixels[0]);

    // Two frames in turns, since one that looks like the last isn't drawn.
    struct {
        CVDrawImageVecTexInfo quads;
        std::vector<SDL_Vertex> vertices;
    } frames[2];
    std::vector<int> indices;
    for (int i = 0; i < kSprites; ++i) {
        // The corners come in zigzag order here, so the shared diagonal runs from 1 to 2, unlike
        // in `MovingScene`.
        for (int const corner : {0, 1, 2, 1, 3, 2}) indices.push_back(4 * i + corner);
        for (int frame = 0; frame < 2; ++frame) {
            auto& [quads, vertices] = frames[frame];
            Point const place = PlaceOf(i, frame);
            float const left = i % kCells * kSide;
            quads.AddDrawImageVecTexInfo(number, CFPoint(place.x, place.y), {left, 0, left + kSide, kSide},
                                         kCells * kSide, kSide);
            // Each round adds one quad to each of the two lists, so index `i` is the quad just
            // added.
            quads[i].SetDrawImageVecTexInfo(DegreesOf(i, frame), CFPoint(), false);
            for (int corner = 0; corner < 4; ++corner) {
                // Copied after the angle is set, so the bare side gets the corners and texels that
                // the list itself holds.
                auto const& at = quads[i].m_vertices[corner];
                auto const& texel = quads[i].m_texCoords[corner];
                vertices.push_back({{at.x, at.y}, {255, 255, 255, 255}, {texel.x, texel.y}});
            }
        }
    }

    // The node's function refers to this variable, so pointing it at another list changes the
    // drawing without touching the scene.
    CVDrawImageVecTexInfo const* shown = nullptr;
    auto* const scene = make<Scene>();
    scene->add(make<CDrawNode>([&shown] { C2DDraw::DrawImageV(shown); }));
    director().show(scene);
    BestTime list, bare;
    std::size_t allocated = 0;
    for (auto _ : state) {
        for (auto const& frame : frames) {
            shown = &frame.quads;
            list.Run([&] {
                AllocationCounter const allocations;
                director().frame(1.f / 60);
                // Overwritten each time, so the counter shows the last frame alone and what the
                // first frames allocate drops out. It is read before the wait, which isn't
                // counted.
                allocated = allocations.Count();
                WaitForPixels();
            });
        }
        for (auto const& frame : frames) {
            bare.Run([&] { ShowBare(sheet->GetTexture()->onDevice(), frame.vertices, indices); });
        }
    }
    state.counters["ratio"] = list / bare;
    state.counters["allocations"] = static_cast<double>(allocated);
    // The manager is static and outlives this function. Its textures go here, while `setting`
    // still keeps the window open.
    C2DDraw::m_c2DTextureMgr.Del2DTextureMgr();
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
        // Summed over all rounds, unlike in `QuadList`, so an allocation in a single frame shows.
        allocated += allocations.Count();
        WaitForPixels();
    }
    state.counters["allocations"] = static_cast<double>(allocated);
}

// Real time, because waiting for the pixels need not use this thread's processor time.
BENCHMARK(MovingScene)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);
BENCHMARK(QuadList)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);
BENCHMARK(StillScene)->Unit(benchmark::kMillisecond)->UseRealTime()->MinWarmUpTime(0.5);

}  // namespace
