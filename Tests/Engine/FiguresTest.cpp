/*
 * Draws squares of a two-coloured texture through a layer and compares single pixels. The squares
 * stand side by side, 50 apart, and each tries one case: texture coordinates beyond the picture,
 * mirrored, of no width or not finite, a tint with opacity, or a corner that is not finite.
 */
#include "Engine/Figures.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <limits>

#include "Engine/Layer.h"
#include "Engine/Texture.h"
#include "Tests/Support/Stage.h"

namespace {

using namespace engine;

/// Red on the left, green on the right.
Held<Texture> TwoColours() {
    return Texture::fromSource([] {
        Surface pixels(SDL_CreateRGBSurfaceWithFormat(0, 64, 64, 32, SDL_PIXELFORMAT_ARGB8888));
        SDL_FillRect(pixels.get(), nullptr, 0xFFFF0000);
        SDL_Rect const right{32, 0, 32, 64};
        SDL_FillRect(pixels.get(), &right, 0xFF00FF00);
        return pixels;
    });
}

// A layer whose drawing is the given function, because figures are drawn from within a layer's
// draw().
struct Sketch : Layer {
    explicit Sketch(std::function<void()> figures) : figures(std::move(figures)) {}
    void draw() override { figures(); }
    std::function<void()> figures;
};

// Draws 40 x 40 pixels. The texture's v is 1 at the lower corners, as it counts down from the
// picture's top while y counts up.
void Square(Texture& texture, Point corner, float left, float right, Color color = kWhite, int opacity = kOpaque) {
    figures::Corner const corners[] = {{corner, {left, 1}},
                                       {corner + Point(40, 0), {right, 1}},
                                       {corner + Point(40, 40), {right, 0}},
                                       {corner + Point(0, 40), {left, 0}}};
    figures::picture(texture, corners, color, static_cast<std::uint8_t>(opacity));
}

TEST(Figures, PicturesHoldTheirTexelsAndLeaveOutWhatIsNotFinite) {
    Held<Texture> const texture = TwoColours();
    constexpr float kNone = std::numeric_limits<float>::quiet_NaN(), kFar = std::numeric_limits<float>::infinity();
    Stage stage(400, 100);
    stage.Show(make<Sketch>([&] {
        Square(*texture, {0, 0}, 0, 1);
        // At x = 85 the coordinate is -1 + 3 * 35 / 40 = 1.625, beyond the right edge, and green
        // is expected.
        Square(*texture, {50, 0}, -1, 2);
        Square(*texture, {100, 0}, 1, 0);
        // Only the red half is used; tint and opacity each halve it, so 255 becomes about 64.
        Square(*texture, {150, 0}, 0, 0.25f, {128, 0, 0}, 128);
        // This square and the next three must draw nothing, be it a coordinate or a corner that is
        // not finite.
        Square(*texture, {200, 0}, 0, kNone);
        Square(*texture, {250, 0}, 0, kFar);
        Square(*texture, {kFar, 0}, 0, 1);
        Square(*texture, {kNone, 0}, 0, 1);
        // Both sides lie on the right edge, which still gives green and not an empty square.
        Square(*texture, {300, 0}, 1, 1);
    }));
    auto const picture = stage.Picture();
    constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0};
    struct {
        Point at;
        Color color;
    } const cases[] = {{{5, 20}, kRed},     {{35, 20}, kGreen},  {{55, 20}, kRed},        {{85, 20}, kGreen},
                       {{105, 20}, kGreen}, {{135, 20}, kRed},   {{170, 20}, {64, 0, 0}}, {{220, 20}, kBlack},
                       {{270, 20}, kBlack}, {{320, 20}, kGreen}, {{20, 60}, kBlack}};
    for (auto const& [at, color] : cases) EXPECT_TRUE(IsNear(picture.at(at), color)) << at.x;
}

}  // namespace
