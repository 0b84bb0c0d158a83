/*
 * Checks the texts that lie over a running game, mostly by the pixels they leave. A player's view
 * is compared with the same scene under labels built from the expected lines; a tester's texts are
 * found by the extent of one colour; and a count of presented frames shows whether an unchanged
 * text costs any work. The tests work through the global selection, and two of them put their own
 * drawing into its callback.
 */
#include "App/Hub/TestText.h"

#include "App/Hub/SceneTemp.h"
#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Engine/Texture.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/OnPresent.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/SpyPlay.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Label;
using engine::Size;
using engine::window::Picture;

using Lines = std::vector<std::string>;

/// The default test scene.
class TestText : public testing::Test {
protected:
    TestText() {
        host.SetAnswer("gametype=0");
        host.Init(480, 800);
        stage.Step();
    }
    // The selection is global, so a test type left set would reach the next test.
    ~TestText() override { gcSelection.m_nTestType = 0; }

    /// Puts a drawing in place of the game's.
    void Draw(std::function<void()> draw) {
        // Static, because the callback below captures nothing; each call of Draw replaces the
        // function that it runs.
        static std::function<void()> current;
        current = std::move(draw);
        gcSelection.m_pPlay = &game;
        CSelection::pOnDraw = [](int) { return current(), 0; };
    }

    /// Would the window look the same if these lines, and no other texts, lay over all else in the middle of its upper
    /// edge?
    testing::AssertionResult ShowsOnly(Lines const& lines) {
        Picture const seen = stage.Picture();
        // With the text pointer null the game draws no texts, so the pictures from here on show
        // the bare scene.
        ScopedValue const silent(CFigure::pText_Ptr, nullptr);
        // Without this check, a game that draws nothing would pass for an empty list of lines.
        if (stage.Picture().rgba == seen.rgba) return testing::AssertionFailure() << "it shows no text";

        Size const window = engine::windowSize();
        // The design area of 480 x 800 must fit both ways: 900 x 1000 gives min(1.875, 1.25) =
        // 1.25, and 240 x 600 gives min(0.5, 0.75) = 0.5.
        float const scale = std::min(window.width / 480, window.height / 800);
        auto* const overlay = engine::make<engine::Node>();
        for (float top = 10; std::string const& line : lines) {
            auto const add = [&](engine::Color color, engine::Point offset) {
                auto* const label = engine::make<Label>(line, engine::TextStyle{.fontSize = 18 * scale});
                // The anchor goes to the lower left corner, which is why the label's own height is
                // subtracted below.
                label->setAnchor({});
                // Rounded down to whole pixels, since the pictures are compared byte for byte and
                // a label between two pixels could blur.
                label->setPosition(engine::Point(std::floor((window.width - label->size().width) / 2),
                                                 std::floor(window.height - top * scale - label->size().height)) +
                                   offset);
                label->setColor(color);
                overlay->add(label);
            };
            // Nine black copies, shifted by -1 to 1 pixel each way, make an outline: i = 5 gives
            // (0, 1), and i = 4 is the middle, which the white copy then covers.
            for (int i = 0; i < 9; ++i) add(engine::kBlack, engine::Point(i / 3 - 1, i % 3 - 1));
            add(engine::kWhite, {});
            top += 20;
        }
        stage.Find<CSceneTemp>()->add(overlay);
        bool const isSame = stage.Picture().rgba == seen.rgba;
        // The scene must be bare again before the next comparison.
        overlay->removeFromParent();
        return isSame ? testing::AssertionSuccess() : testing::AssertionFailure() << "it shows other texts";
    }

    SpyPlay game;
    JavaHost host;
    Stage stage{480, 800};
};

/// The first and the last row from the window's lower edge, and the first column, with pixels of only that channel.
struct Extent {
    int left, bottom, top;
};
// Finds the pixels where the channel is at least 128 and the others are empty. If there are none,
// the result is left = width, bottom = height and top = 0.
Extent ExtentOf(Picture const& picture, std::uint8_t engine::Color::*channel) {
    Extent extent{picture.width, picture.height, 0};
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            engine::Color color = picture.at(engine::Point(x, y));
            // The exchange clears the channel, so what is left must equal black: {200, 0, 0}
            // counts as red, while {200, 200, 200} leaves {0, 200, 200} and is passed over.
            if (std::exchange(color.*channel, 0) < 128 || color != engine::kBlack) continue;
            extent = {std::min(extent.left, x), std::min(extent.bottom, y), std::max(extent.top, y)};
        }
    }
    return extent;
}

}  // namespace

TEST_F(TestText, APlayerSeesOnlyTheScoreOfEachGame) {
    struct {
        int type;
        Lines lines;
    } const games[] = {
        {SELECTIONTYPE_PUZZLES, {"Score = 0", "Score = 0", "Time = 0"}},
        {SELECTIONTYPE_SLOT, {"Score = 0"}},
        {SELECTIONTYPE_PIPE, {"Score = 0 | Miss = 0(3)"}},
        {SELECTIONTYPE_MT, {"Score = 0 | Miss = 0(40)"}},
        {SELECTIONTYPE_DRAG, {"Score = 0 | Miss = 0(3)"}},
        {SELECTIONTYPE_FOLLOW, {"Score = 0 | Miss = 0(100)"}},
        {SELECTIONTYPE_ARKANOID, {"Score = 0 | Miss = 0(40)"}},
        {SELECTIONTYPE_AVOID, {"Score = 0 | Miss = 0(0)"}},
        {SELECTIONTYPE_DROP, {"Score = 0 | Miss = 0(100)"}},
    };
    // One window of the design's size, one larger and wider in shape, and one smaller and
    // narrower.
    for (auto const [width, height] : {Size(480, 800), Size(900, 1000), Size(240, 600)}) {
        host.Init(static_cast<int>(width), static_cast<int>(height));
        for (auto const& [type, lines] : games) {
            gcSelection.InitCommunity(ToString::Format("gametype=%d", type), {}, {});
            gcSelection.PlayDelay(0);
            stage.Step();
            EXPECT_TRUE(ShowsOnly(lines)) << type << " in " << testing::PrintToString(engine::windowSize());
        }
    }
}

TEST_F(TestText, ATesterSeesAllTextsWhereTheyStand) {
    gcSelection.m_nTestType = TESTTYPE_DEBUG;
    Draw([] {
        testdrawing::Label("H", {100, 200}, testdrawing::colors::kRed);
        testdrawing::Write("H", {300, 200}, testdrawing::colors::kBlue, 2);
    });
    // Label measures from the lower edge: the red letter stands on 200.
    auto const onFigure = ExtentOf(stage.Picture(), &engine::Color::r);
    EXPECT_THAT(onFigure.left, testing::AllOf(testing::Ge(100), testing::Le(104)));
    EXPECT_GE(onFigure.bottom, 200);
    EXPECT_LT(onFigure.top, 225);

    // Write measures from the upper edge: 800 - 200 = 600, and the blue letter hangs below that.
    // At scale 2 it is twice as tall as the red one, give or take 2 pixels.
    auto const fromTop = ExtentOf(stage.Picture(), &engine::Color::b);
    EXPECT_THAT(fromTop.left, testing::AllOf(testing::Ge(300), testing::Le(308)));
    EXPECT_LT(fromTop.top, 600);
    EXPECT_GE(fromTop.bottom, 550);
    EXPECT_NEAR(fromTop.top - fromTop.bottom, 2 * (onFigure.top - onFigure.bottom), 2);
}

TEST_F(TestText, OnlyANewTextIsDrawnAndOldOnesAreLetGo) {
    int drawn = 0;
    std::function<void(SDL_Renderer*)> count = [&](SDL_Renderer*) { ++drawn; };
    ScopedValue const look(gOnPresent, &count);
    int score = 100;
    Draw([&] { testdrawing::Write("Score = " + std::to_string(score), {10, 10}); });
    stage.Rasterise(true);
    stage.Step(3);
    // The first frames may still draw the new text, so the count starts after them.
    drawn = 0;
    stage.Step(10);
    EXPECT_EQ(drawn, 0);

    // The score goes from 100 to 150 and keeps three digits, so the newest text needs as many
    // bytes as the first; more would mean that old textures are still held.
    std::size_t const bytes = engine::Texture::bytesHeld();
    for (int i = 0; i < 50; ++i) {
        ++score;
        stage.Step();
    }
    EXPECT_EQ(drawn, 50);
    EXPECT_EQ(engine::Texture::bytesHeld(), bytes) << "all digits are equally wide";
}
