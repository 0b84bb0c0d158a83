/*
 * Puts a few nodes on the playground's stage, changes them through their setters and compares the
 * pixels that come out with colours worked out by hand. A pixel can be read straight after a
 * setter, with no step in between, because it shows the scene as it is at that moment. The y axis
 * points up, so a larger y is higher in the picture. The last test reads no pixels and counts the
 * allocations of a few frames instead.
 */
#include "Engine/Sprite.h"

#include "Engine/Canvas.h"
#include "Engine/Figures.h"
#include "Tests/Engine/Playground.h"
#include "Tests/Support/Allocations.h"

namespace engine {
namespace {

using EngineSprite = Playground;

TEST_F(EngineSprite, TurnsClockwiseAndKeepsItsLooksWhenThePictureChanges) {
    Sprite* const sprite = Add(make<Sprite>(), {50, 50});
    sprite->setRotation(90);
    sprite->run(actions::delay(9));
    ASSERT_TRUE(sprite->setPicture("redblue.png"));
    EXPECT_EQ(stage.Pixel({50, 55}), kRed) << "left goes up";
    // The flip works in the sprite's own space, before the turn. Left and right change places,
    // which after 90 degrees shows as up and down, so the upper half is now blue.
    sprite->setFlippedX(true);
    // Both calls fail and must leave the old picture alone, or the next pixel would not be blue.
    EXPECT_FALSE(sprite->setPicture("missing.png"));
    EXPECT_FALSE(sprite->setFrame(nullptr));
    EXPECT_EQ(stage.Pixel({50, 55}), kBlue);

    sprite->setRotation(0);
    // The sprite covers x from 40 to 60, but only 10 of the 20 columns exist. They are blue and
    // would lie left of 50; the flip set earlier still holds and puts them on the right, so 55 is
    // blue and 45 is empty.
    ASSERT_TRUE(sprite->setPicture("redblue.png", {10, 0, 20, 8}));  // Half of it lies outside the picture.
    EXPECT_EQ(sprite->size(), Size(20, 8));
    EXPECT_EQ(stage.Pixel({55, 50}), kBlue);
    EXPECT_EQ(stage.Pixel({45, 50}), kBlack);
    EXPECT_EQ(sprite->actionCount(), 1);
}

TEST_F(EngineSprite, ShowsRowsFromTheTopUnlessFlipped) {
    window::Picture{1, 2, {255, 0, 0, 255, 0, 0, 255, 255}}.savePng(package.Path("rows.png"));
    Sprite* const sprite = Add(makeSprite("rows.png"), {50, 50});
    // The picture now reaches from y 30 to 70 and its two rows meet at 50, so close to 51 that
    // smoothing mixes blue into the red.
    sprite->setScale(20);
    EXPECT_NE(stage.Pixel({50, 51}), kRed) << "smooth at first";
    sprite->texture()->setSmooth(false);
    EXPECT_EQ(stage.Pixel({50, 51}), kRed);
    sprite->setFlippedY(true);
    EXPECT_EQ(stage.Pixel({50, 51}), kBlue);
}

TEST_F(EngineSprite, BlendsPremultipliedColours) {
    WritePicture(package.Path("half.png"), 8, 8, {0xFFFFFF80});
    // With a source alpha of 128 / 255, red gives 128 and the ground keeps about half: 100 becomes
    // 50 and 200 becomes 100. A half picture at half opacity has an alpha near 0.25, hence 64, 75,
    // 150. Additive at 128 also gives 64, as the opacity counts twice there. Erasing works on each
    // channel by itself: green takes the green away and leaves the blue.
    struct {
        char const* picture;
        Color color;
        std::uint8_t opacity;
        Blend blend;
        Color result;
    } const cases[] = {
        {"white.png", kRed, 0, kBlendNormal, {0, 100, 200}},
        {"white.png", kRed, 128, kBlendNormal, {128, 50, 100}},
        {"half.png", kRed, 255, kBlendNormal, {128, 50, 100}},
        {"half.png", kRed, 128, kBlendNormal, {64, 75, 150}},
        {"white.png", kRed, 255, kBlendAdditive, {255, 100, 200}},
        {"white.png", kRed, 128, kBlendAdditive, {64, 100, 200}},
        {"white.png", kGreen, 255, kBlendErase, {0, 0, 200}},
    };
    Add(make<ColorLayer>(Color{0, 100, 200}, 255));
    Add(make<ColorLayer>());
    Sprite* const sprite = Add(make<Sprite>(), {50, 50});
    for (auto const& c : cases) {
        sprite->setPicture(c.picture);
        sprite->setColor(c.color);
        sprite->setOpacity(c.opacity);
        sprite->setBlend(c.blend);
        EXPECT_PRED3(IsNear, stage.Pixel({50, 50}), c.result, 2);
    }
}

TEST_F(EngineSprite, ACanvasKeepsWhatIsDrawnUntilItIsCleared) {
    EXPECT_EQ(Canvas::create(0, 5), nullptr);
    Add(make<ColorLayer>(kBlue, 255));
    Canvas* const canvas = Add(Canvas::create(200, 100), {100, 50});
    Sprite* const brush = Square(kRed);
    canvas->begin();
    for (float const x : {30, 60}) {
        brush->setPosition({x, 20});
        brush->render();
    }
    // The brush still stands at x 60, so only the second square is erased. White is needed because
    // erasing goes by channel.
    brush->setColor(kWhite);
    brush->setBlend(kBlendErase);
    brush->render();
    canvas->end();
    stage.Step(2);
    EXPECT_EQ(stage.Pixel({30, 20}), kRed);
    EXPECT_EQ(stage.Pixel({30, 80}), kBlue);
    EXPECT_EQ(stage.Pixel({60, 20}), kBlue);
    canvas->clear();
    EXPECT_EQ(stage.Pixel({30, 20}), kBlue);
}

TEST_F(EngineSprite, FiguresAreDrawnInTheNodesSpaceOneOverAnother) {
    struct Sketch : Node {
        void draw() override {
            figures::setInk({0, 1, 0, 1});
            figures::setLineWidth(4);
            // The corners come in reverse order and must still give a filled square.
            figures::fillRect({40, 40}, {0, 0}, {1, 0, 0, 1});
            figures::outlineRect({0, 0}, {40, 40});
            Point const triangle[] = {{10, 10}, {30, 10}, {20, 30}, {10, 10}};
            figures::fillConvex(triangle, {0, 0, 1, 0.5f});
            figures::setPointSize(6);
            figures::point({60, 0});
        }
    };
    Add(make<Sketch>(), {100, 20});
    auto const picture = stage.Picture();
    // The node stands at (100, 20). A line of width 4 around x 100 covers 98 to 102, so 97 is
    // empty and 102 shows the red fill. The point of size 6 around x 160 ends at 163. The half
    // transparent blue triangle over red gives 127, 0, 128.
    std::pair<Point, Color> const cases[] = {{{98, 40}, kGreen},  {{97, 40}, kBlack},  {{102, 40}, kRed},
                                             {{162, 22}, kGreen}, {{163, 20}, kBlack}, {{120, 35}, {127, 0, 128}}};
    for (auto const& [at, color] : cases) EXPECT_PRED3(IsNear, picture.at(at), color, 2) << at.x;
}

TEST_F(EngineSprite, AStillSceneAllocatesNothing) {
    for (int i = 0; i < 1000; ++i) Add(makeSprite(i % 100 ? "white.png" : "redblue.png"), Point(i % 200, i / 10));
    Add(make<ColorLayer>(kBlack, 125))->startUpdates();
    Add(makeMenu({makeTextItem("Play", {})}));
    stage.Rasterise(true);
    // What the first frame allocates must be over before the counter starts.
    stage.Step();
    AllocationCounter const allocations;
    stage.Step(3);
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
}  // namespace engine
