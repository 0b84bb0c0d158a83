/*
 * Drives the hub's test scene from outside, by taps on its captioned buttons, by keys, fingers,
 * timers and new surface sizes. The fixture launches game 0 upright at 480 x 800 and then puts a
 * spy in the game's place. Results are read from the spy, from the calls that the Java host
 * received and from where the buttons lie. Input points have y upward, while the game's points and
 * the corners compared here have it downward.
 */
#include "App/Hub/SceneTemp.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Engine/MenuItem.h"
#include "Games/Block/BlockProcess.h"
#include "Library/Base/Play/Touch.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/RenewHub.h"
#include "Tests/Support/SpyPlay.h"
#include "Tests/Support/Stage.h"

namespace {

using testing::Contains;
using testing::ElementsAre;

class SceneTemp : public testing::Test {
protected:
    SceneTemp() {
        RenewHub();
        host.SetAnswer("gametype=0");
        host.Init(480, 800);
        stage.Step();
        // Drops the calls of the start, so that a test finds only those it caused itself.
        host.TakeCalls();
        gcSelection.m_pPlay = &game;
    }

    // Looks the button up anew each time, since a turn replaces the nodes. A missing one throws,
    // which fails the test with the caption.
    engine::TextItem& Button(std::string const& caption) {
        for (auto* const item : stage.Nodes<engine::TextItem>()) {
            if (item->caption() == caption) return *item;
        }
        throw std::runtime_error("no button " + caption);
    }
    void Tap(std::string const& caption) { stage.Tap(Stage::CenterOf(Button(caption))); }
    /// The top-left corner, y downward.
    CFPoint CornerOf(std::string const& caption) {
        // The bounds count from the bottom. For "Next", lower edge and height add up to 55, so in
        // a window 800 high its top lies at 745.
        engine::Rect const bounds = Stage::BoundsOf(Button(caption));
        return {bounds.origin.x, engine::windowSize().height - bounds.origin.y - bounds.size.height};
    }

    // Declared first and so destroyed last: gcSelection still points to it while the stage goes.
    SpyPlay game;
    JavaHost host;
    Stage stage{480, 800};
};

}  // namespace

TEST_F(SceneTemp, StepsTheGameWithTheFrames) {
    // One millisecond is too short for a step of the game. The 50 frames of 0.02 s make one
    // second, give or take time not yet handed on.
    stage.Step(1, 0.001f);
    EXPECT_EQ(game.steps, 0);
    stage.Step(50, 0.02f);
    EXPECT_NEAR(game.seconds, 1, 0.05);
}

TEST_F(SceneTemp, TheGameHearsOfItsTimers) {
    struct : SpyPlay {
        int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt) override {
            // A timer of the game names it as receiver and as sender; other messages are left out.
            if (IsBaseID(receiver) && IsBaseID(sender)) codes.push_back(code);
            return 0;
        }
        std::vector<unsigned> codes;
    } timed;
    gcSelection.m_pPlay = &timed;
    gcSelection.SetTimer(0x50, 3, 0.1);
    stage.Run(0.3f);
    EXPECT_THAT(timed.codes, ElementsAre(0x50));
    // `timed` ends with this test body, before the stage does, so the pointer must not stay on it.
    gcSelection.m_pPlay = &game;
}

TEST_F(SceneTemp, EachFingerReachesTheGameInDesignCoordinates) {
    // The fingers' ids 7 and 9 become 0 and 1 in the order of touching, and keep these numbers
    // until they lift. The height is turned over: 800 - 700 = 100.
    engine::input::Finger const fingers[] = {{7, {100, 700}}, {9, {300, 500}}};
    engine::input::touch(engine::input::Phase::kBegan, fingers);
    stage.Move({310, 490}, 9);
    stage.Up({100, 700}, 7);

    using Touch = SpyPlay::Touch;
    EXPECT_THAT(game.touches, ElementsAre(Touch{0, TOUCH_DOWN, {100, 100}}, Touch{1, TOUCH_DOWN, {300, 300}},
                                          Touch{1, TOUCH_MOVE, {310, 310}}, Touch{0, TOUCH_UP, {100, 100}}));
}

TEST_F(SceneTemp, OnlyAPlainTurnRebuildsTheButtons) {
    // Opt1 answers a turn, Opt2 a turn and more.
    CSelection::pOnValue = [](int code, tagHyperInt*) { return SELECTION_TURNED | code; };
    EXPECT_EQ(CornerOf("Next"), CFPoint(10, 745));
    EXPECT_EQ(CornerOf("Opt6"), CFPoint(410, 770));

    // Holding the node keeps its address from being used again, so that equal pointers mean the
    // same button.
    engine::Held<engine::Node> const portraitButton = &Button("Next");
    Tap("Opt1");
    // The layer turns at once, but the buttons are rebuilt a little later, so the old one is still
    // there.
    EXPECT_EQ(&Button("Next"), portraitButton.get());
    EXPECT_EQ(stage.Find<CSceneTemp>()->size(), engine::Size(800, 480));
    stage.Run(0.15f);
    EXPECT_EQ(stage.Nodes<engine::TextItem>().size(), 10u);
    // Both buttons keep their distance from the lower edge, 480 - 55 = 425, and move 90 to the
    // right.
    EXPECT_EQ(CornerOf("Next"), CFPoint(100, 425));
    EXPECT_EQ(CornerOf("Opt6"), CFPoint(500, 450));

    engine::Held<engine::Node> const landscapeButton = &Button("Next");
    Tap("Opt2");
    // Far longer than the 0.15 s that sufficed for the rebuilding above, and still the button is
    // the same.
    stage.Run(0.5f);
    EXPECT_TRUE(gcSelection.IsPortraitOrLandscape());
    EXPECT_EQ(&Button("Next"), landscapeButton.get());
    EXPECT_THAT(game.touches, ElementsAre());
}

TEST_F(SceneTemp, ANewSurfaceIsFittedAndTheButtonsFollow) {
    // The design is 480 wide and centred in 960, which leaves 240 on each side. So 340 becomes 100
    // for the game, and "Next" moves from 10 to 250.
    host.Init(960, 800);
    stage.Down({340, 700});
    ASSERT_EQ(game.touches.size(), 1u);
    EXPECT_TRUE(PointNear(game.touches[0].at, {100, 100}));
    EXPECT_EQ(CornerOf("Next"), CFPoint(250, 745)) << "at once, since below a box no timer rings";
    EXPECT_EQ(stage.Nodes<engine::TextItem>().size(), 10u);
}

TEST_F(SceneTemp, NextGoesToThePreviousGameAndKeepsTheScene) {
    auto const* const layer = stage.Find<CSceneTemp>();
    auto const next = [this] {
        Tap("Next");
        stage.Run(0.2f);
        return gcSelection.m_nGameType;
    };
    int const first = next();  // The round has a place of its own, which depends on what was played before.
    // From 3 it goes to 2, and from 0 round to the last. The plus makes an int of the enumerator,
    // like the other branch.
    EXPECT_EQ(next(), first > 0 ? first - 1 : +SELECTIONTYPE_LAST);
    EXPECT_EQ(stage.Find<CSceneTemp>(), layer);
}

TEST_F(SceneTemp, NextTurnsTheScreenForAGameInLandscapeAndBack) {
    // At most one full round through the games, so the loop ends even if the block game never
    // comes up.
    for (int i = 0; i <= SELECTIONTYPE_LAST && gcSelection.m_nGameType != SELECTIONTYPE_BLOCK; ++i) {
        Tap("Next");
        stage.Run(0.2f);
    }
    ASSERT_EQ(gcSelection.m_pPlay, &gcSelection.m_cBlockProcess);
    EXPECT_EQ(engine::windowSize(), engine::Size(800, 480));
    // Games passed on the way may have asked for something too, so only the presence counts.
    // Taking the calls empties the list for the exact check below.
    EXPECT_THAT(host.TakeCalls(), Contains("Landscape()"));

    Tap("Next");
    stage.Run(0.2f);
    EXPECT_EQ(engine::windowSize(), engine::Size(480, 800));
    EXPECT_EQ(CornerOf("Next"), CFPoint(10, 745));
    EXPECT_THAT(host.TakeCalls(), ElementsAre("Portrait()"));
}

TEST_F(SceneTemp, StopAndTheKeysAskWhetherToEnd) {
    Tap("Stop");
    stage.Press(engine::input::Key::kBack);
    stage.Press(engine::input::Key::kMenu);
    // Each way asks the host once, and the first text tells which way it was.
    EXPECT_THAT(host.TakeCalls(), ElementsAre("ShowDialogEnd(ddd, sss)", "ShowDialogEnd(OnKeyBack, sss)",
                                              "ShowDialogEnd(OnKeyMenu, sss)"));
}
