/*
 * Checks when the window gets a new picture and what that picture holds, by reading the pixels
 * back at each present. The fixture hooks into the present call, counts it and copies the window's
 * content. The tests cover skipping frames that look the same, scaling to windows of other sizes,
 * and textures that die before or while their picture is shown.
 */
#include "Engine/Painter.h"

#include <SDL.h>

#include "Engine/Canvas.h"
#include "Engine/Device.h"
#include "Engine/Figures.h"
#include "Tests/Engine/Playground.h"
#include "Tests/Support/OnPresent.h"

namespace engine {
namespace {

class EnginePainter : public Playground {
protected:
    EnginePainter() {
        // The hook points into this object, so the destructor has to clear it before the members
        // go.
        gOnPresent = &m_onPresent;
        stage.Rasterise(true);
    }
    ~EnginePainter() override { gOnPresent = nullptr; }

    /// How often the window got a picture in two frames.
    int DrawnInTwoFrames() {
        // Two frames tell a single change from constant redrawing: the first may draw, the second
        // has nothing new.
        m_drawn = 0;
        stage.Step(2, 0);
        return m_drawn;
    }
    static void SendToWindow(SDL_WindowEventID what) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window.event = what;
        SDL_PushEvent(&event);
        window::pollEvents();
    }
    /// A pixel of what the window got last, from its top-left corner.
    Color InWindow(int x, int y) const {
        // Rows are always 200 pixels apart in the buffer, even when the window is narrower, so the
        // index doesn't depend on the window's size.
        Uint8 const* const pixel = &m_window[(y * kWidth + x) * kBytesPerPixel];
        return {pixel[0], pixel[1], pixel[2]};
    }

    int m_drawn = 0;

private:
    static constexpr int kWidth = 200, kHeight = 100;

    // This has room for 200 × 100, so tests may make the window smaller but not larger.
    std::vector<Uint8> m_window = std::vector<Uint8>(kWidth * kHeight * kBytesPerPixel);
    std::function<void(SDL_Renderer*)> m_onPresent = [this](SDL_Renderer* renderer) {
        ++m_drawn;
        // Back to the whole target, so that the copy starts at the window's own corner.
        SDL_RenderSetViewport(renderer, nullptr);
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, m_window.data(), kWidth * kBytesPerPixel);
    };
};

TEST_F(EnginePainter, DrawsAFrameOnlyWhenItLooksDifferent) {
    Sprite* const sprite = Add(makeSprite("redblue.png"), {50, 50});
    // The updates here and the endless action below keep the scene busy without changing its
    // looks. They must not cause a drawing.
    sprite->startUpdates();
    Label* const label = Add(make<Label>("on", TextStyle{}), {100, 50});
    Canvas* const canvas = Add(Canvas::create(20, 20), {150, 50});
    Held<Sprite> const brush = Square(kRed);
    Sprite* const hidden = Add(Square(kGreen));
    hidden->setVisible(false);
    scene->run(actions::forever(actions::delay(1)));

    struct {
        char const* what;
        std::function<void()> act;
        int drawn;
    } const cases[] = {
        {"the first frame", [] {}, 1},
        {"nothing", [] {}, 0},
        {"equal values",
         [&] {
             sprite->setPosition({50, 50});
         },
         0},
        {"something that doesn't show",
         [&] {
             hidden->setPosition({9, 9});
         },
         0},
        {"a sprite's place",
         [&] {
             sprite->setPosition({51, 50});
         },
         1},
        {"its colour", [&] { sprite->setColor(kGreen); }, 1},
        {"its blending", [&] { sprite->setBlend(kBlendAdditive); }, 1},
        {"its picture's filter", [&] { sprite->texture()->setSmooth(false); }, 1},
        {"a text of the same size", [&] { label->setText("no"); }, 1},
        {"a node less", [&] { label->removeFromParent(); }, 1},
        {"a stroke on the canvas",
         [&] {
             canvas->begin();
             brush->render();
             canvas->end();
         },
         1},
        {"an empty canvas", [&] { canvas->clear(); }, 1},
        {"a canvas that isn't on stage", [] { Canvas::create(20, 20)->clear(); }, 0},
        {"the frame size",
         [] {
             view().setFrameSize({100, 100});
         },
         1},
        {"an uncovered window", [] { SendToWindow(SDL_WINDOWEVENT_EXPOSED); }, 1},
        {"a resized window", [] { SendToWindow(SDL_WINDOWEVENT_SIZE_CHANGED); }, 1},
        {"a renderer that starts again", [] { device::forgetState(); }, 1},
        {"a lost device",
         [] {
             SDL_Event event{SDL_RENDER_DEVICE_RESET};
             SDL_PushEvent(&event);
             window::pollEvents();
         },
         1},
    };
    // The cases build on each other, so their order matters: each starts from the state that the
    // one before has left and drawn.
    for (auto const& [what, act, drawn] : cases) {
        act();
        EXPECT_EQ(DrawnInTwoFrames(), drawn) << what;
    }
}

TEST_F(EnginePainter, AWindowAtRestGetsTheLastPictureInItsNewSize) {
    Add(make<ColorLayer>(kRed, 255));
    Add(make<ColorLayer>(kBlue, 255))->setPosition({100, 0});
    stage.Step();
    // No further frame is stepped, so the picture in the resized window must come from the event
    // alone.
    director().stopAnimation();
    m_drawn = 0;
    SDL_SetWindowSize(SDL_RenderGetWindow(painter::renderer()), 100, 100);  // Half the size, between bars of 25.
    SendToWindow(SDL_WINDOWEVENT_EXPOSED);
    EXPECT_GT(m_drawn, 0);
    // At half size the picture is 100 × 50 and lies from 25 to 75. The border between red and blue
    // moves from 100 to 50, and rows 23 and 76 fall into the bars.
    std::tuple<int, int, Color> const cases[] = {
        {49, 26, kRed}, {51, 26, kBlue}, {49, 73, kRed}, {49, 23, kBlack}, {49, 76, kBlack}};
    for (auto const& [x, y, color] : cases) EXPECT_EQ(InWindow(x, y), color) << x << ", " << y;

    auto const picture = window::readPixels();
    EXPECT_EQ(picture.width, 200) << "whatever the window's size";
    EXPECT_EQ(picture.at({99, 99}), kRed);
    EXPECT_EQ(picture.at({101, 0}), kBlue);
}

TEST_F(EnginePainter, ThePictureFillsASmallerWindowToItsEdges) {
    Add(make<ColorLayer>(kRed, 255));
    // The window keeps the stage's shape of two to one, so there are no bars. A scaled size
    // rounded down would leave the last column or row black, which is why the bottom right pixel
    // is read at every height from 10 to 99.
    for (int height = 10; height < 100; ++height) {
        SDL_SetWindowSize(SDL_RenderGetWindow(painter::renderer()), 2 * height, height);
        stage.Step();
        painter::present();
        EXPECT_EQ(InWindow(2 * height - 1, height - 1), kRed) << height;
    }
}

TEST_F(EnginePainter, ThinLinesShowInASmallerWindowToo) {
    constexpr int kPosts = 15;
    struct Fence : Node {
        void draw() override {
            // The posts stand 13 apart, from 5 to 187. In the window of 70 that is about 4.5
            // pixels, and a line one unit wide would be only 0.35 of a pixel.
            for (int i = 0; i < kPosts; ++i) figures::line({5.f + 13 * i, 0}, {5.f + 13 * i, 100});
        }
    };
    Add(make<Fence>());
    for (int const width : {150, 120, 70}) {
        SDL_SetWindowSize(SDL_RenderGetWindow(painter::renderer()), width, width / 2);
        stage.Step();
        int posts = 0;
        // Counting pure white pixels finds a lost or faded post as well as one that became two
        // pixels wide.
        for (int x = 0; x < width; ++x) posts += InWindow(x, 10) == kWhite;
        EXPECT_EQ(posts, kPosts) << width;
    }
}

TEST_F(EnginePainter, TheLastPictureKeepsNoTextureAlive) {
    Add(make<ColorLayer>(kBlue, 255));
    auto texture = Texture::fromSource([] {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, 20, 20, kBitsPerPixel, SDL_PIXELFORMAT_RGBA32));
        SDL_FillRect(pixels.get(), nullptr, 0xFFFFFFFF);
        return pixels;
    });
    Weak<Texture> const watched = texture.get();
    Sprite* const sprite = Add(make<Sprite>(make<Frame>(texture, Rect(0, 0, 20, 20))), {50, 50});
    // From here on only the sprite's frame holds the texture.
    texture = nullptr;
    stage.Step(2);
    EXPECT_EQ(InWindow(50, 50), kWhite);
    sprite->removeFromParent();
    EXPECT_FALSE(watched.get());
    // Presenting without a new step shows the last picture again, now without the dead texture's
    // part, so the blue behind it appears.
    painter::present();
    EXPECT_EQ(InWindow(50, 50), kBlue);
}

// Else it would blink for a frame, as when a pack is read again between two of its quads.
TEST_F(EnginePainter, AFrameShowsWhatDiesWhileItIsDrawn) {
    struct Dying : Node {
        void draw() override {
            if (!texture) return;
            figures::Corner const corners[] = {{{0, 0}, {}}, {{20, 0}, {}}, {{20, 20}, {}}, {{0, 20}, {}}};
            figures::picture(*texture, corners, kWhite, kOpaque);
            // The only reference goes before the frame is presented. The quad must still show in
            // this frame, and the texture must be gone after it.
            texture = nullptr;
        }
        Held<Texture> texture = Texture::fromPixels(1, 1, [](std::uint8_t* rgba) { std::fill_n(rgba, 4, 255); });
    };
    Weak<Texture> const watched = Add(make<Dying>())->texture.get();
    stage.Step();
    EXPECT_EQ(InWindow(10, 90), kWhite);
    EXPECT_FALSE(watched.get());
    stage.Step();
    EXPECT_EQ(InWindow(10, 90), kBlack);
}

}  // namespace
}  // namespace engine
