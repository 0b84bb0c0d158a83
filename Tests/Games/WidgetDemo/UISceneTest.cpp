/*
 * Plays the widget demo in a simulated game: taps, drags and waits, then reads widget positions,
 * label texts and timer percentages to check what a player would see. The fixture starts the game
 * and keeps a reference to its scene. Nodes are found by type, so the tests lean on the order in
 * which the game lists them. Separate tests put another popup over the scene, and send random
 * touches before checking that the replay button still works.
 */
#include "Games/WidgetDemo/UIScene.h"

#include "App/Hub/SelectionTypes.h"
#include "Tests/Support/Monkey.h"

using engine::Point;
using testing::StartsWith;

namespace {

constexpr char const* kQuestion = "낙서는 금지 되어야 하는 이유는 무엇일까요.";

class WidgetDemo : public testing::Test {
protected:
    static Point PlaceOf(engine::Node& node) { return PlayedGame::DesignBounds(node).center(); }
    /// The popup's, which is the topmost.
    void TapPopupButton() { game.TapSprite("g_bt_replay.png"); }
    // Takes the last label in the list for the popup's, so a label added after it would be read
    // instead.
    std::string PopupText() { return game.Nodes<CTLBasis>().back()->text(); }

    // Must stay above `scene`, whose initializer already searches the running game.
    PlayedGame game{SELECTIONTYPE_UI, {1000, 700}};
    CUIScene& scene = *game.Find<CUIScene>();
};

}  // namespace

TEST_F(WidgetDemo, WhatCanBeDraggedFollowsTheFingerWhileItMoves) {
    game.Run(1);
    struct {
        // The start points are fixed design coordinates, so a widget that is laid out elsewhere
        // needs a new one here.
        engine::Node& widget;
        Point from;
    } const dragged[] = {
        {*scene.m_pcSPopup, {450, 400}}, {*scene.m_pcManager, {450, 100}}, {*scene.m_pcSprite, {50, 60}}};
    for (int index = 0; auto const& [widget, from] : dragged) {
        SCOPED_TRACE(index++);
        Point const before = PlaceOf(widget);
        game.DragDesign(from, from + Point(100, -50));
        Point const way = PlaceOf(widget) - before;
        EXPECT_NEAR(way.x, 100, 10);  // The root moves on meanwhile.
        EXPECT_NEAR(way.y, -50, 10);
    }
}

TEST_F(WidgetDemo, BothListsScroll) {
    // Drags the popup 300 down first, since the drags below would otherwise take hold of it
    // instead of a list.
    game.DragDesign({450, 400}, {450, 100});  // The popup lies on them.
    auto* const picture = game.Nodes<CTSBasis_UMove>().at(0)->children().front();
    auto* const page = game.Nodes<CTMBasis_UMove>().at(0)->children().front();
    for (auto const& [unit, from] : {std::pair(picture, Point(520, 350)), std::pair(page, Point(220, 350))}) {
        float const before = PlaceOf(*unit).x;
        game.DragDesign(from, from - Point(110, 0));
        game.Run(1);
        EXPECT_LT(PlaceOf(*unit).x, before - 80);
    }
}

TEST_F(WidgetDemo, ThePopupsButtonStartsTheSentenceAnewAlsoInTheMiddle) {
    EXPECT_EQ(PopupText(), "aldfasfdasdf");
    TapPopupButton();
    game.Run(1);
    std::string const shown = PopupText();
    EXPECT_GT(shown.size(), 20u);
    // The question is the value and the shown text the prefix, so any stage of the typing passes;
    // the size check before it rules out an empty or barely begun one. Sizes are in bytes, and a
    // Hangul syllable takes three in UTF-8.
    EXPECT_THAT(kQuestion, StartsWith(shown));

    TapPopupButton();
    EXPECT_EQ(PopupText(), "");
    // Three characters after 0.25 seconds and all 24 after 2.35 pin the pace of the typing from
    // both sides.
    game.Run(0.25f);
    EXPECT_EQ(PopupText(), "낙서는");
    game.Run(2.1f);
    EXPECT_EQ(PopupText(), kQuestion);
}

TEST_F(WidgetDemo, TheTimersRunRoundAndANewSurfaceBeginsAnew) {
    for (engine::Size const size : {engine::Size(1000, 700), engine::Size(480, 800)}) {
        game.ChangeSurface(size);
        game.Step(2);
        // Looked up again for each surface, while the fixture's `scene` is used throughout and so
        // has to outlive the change.
        auto const timers = game.Nodes<CDemoTimer>();
        ASSERT_EQ(timers.size(), 2u);
        EXPECT_GT(timers[0]->percent(), 98);
        game.Run(3);
        // A fall of 25 a second fits all the figures: 100 - 75 leaves 25, and the next 75 pass
        // through zero and end at 50.
        for (auto const* const timer : timers) EXPECT_NEAR(timer->percent(), 25, 2);
        game.Run(3);
        for (auto const* const timer : timers) EXPECT_NEAR(timer->percent(), 50, 2);
        scene.ProgressTimer();
        game.Step();
        // Both stood near 50, about 100 together, so more than 145 needs a timer that was set back
        // to nearly full.
        EXPECT_GT(timers[1]->percent() + timers[0]->percent(), 145);
        TapPopupButton();
        EXPECT_EQ(PopupText(), "");
    }
}

TEST_F(WidgetDemo, LeavingEndsAllWidgets) {
    std::vector<engine::Weak<engine::Node>> nodes;
    for (engine::Node* const node : game.Nodes(Stage::Which::kAll)) nodes.emplace_back(node);
    // Keeps the loop below from passing on an empty or nearly empty list.
    EXPECT_GT(nodes.size(), 50u);
    game.Show(engine::make<engine::Scene>());
    game.Step(2);
    for (auto const& node : nodes) EXPECT_FALSE(node.get());
}

TEST_F(WidgetDemo, InitForgetsTheSinglesAndLeavesThemOnTheStage) {
    auto const nodes = game.Nodes<engine::Node>();
    scene.InitUIScene();
    EXPECT_FALSE(scene.m_pcSprite || scene.m_pcLabel || scene.m_pcButton || scene.m_pcProgressTimer);
    // Compares the node pointers and their order: the scene drops its own pointers, but the nodes
    // live on in the tree.
    EXPECT_EQ(game.Nodes<engine::Node>(), nodes);
}

TEST(WidgetDemoPopup, TakesAllTouchesAndComesBackOnANewSurface) {
    PlayedGame game(SELECTIONTYPE_UI, {1000, 700});
    auto* const popup = engine::make<CUIPopup>();
    ASSERT_TRUE(popup->CreatePopup());
    // Added beside the scene rather than into it, so that it lies over the whole scene.
    game.Find<CUIScene>()->parent()->add(popup);
    for (engine::Size const size : {engine::Size(1000, 700), engine::Size(800, 480)}) {
        game.ChangeSurface(size);
        game.Step(2);
        auto* const sprite = game.Find<CUIScene>()->m_pcSprite;
        auto* const label = game.Nodes<CTLBasis>().back();
        EXPECT_EQ(label->text(), "abcdefadfadfadf");
        Point const before = PlayedGame::DesignBounds(*label).origin;
        Point const behind = PlayedGame::DesignBounds(*sprite).origin;
        game.DragDesign({300, 100}, {320, 200});
        EXPECT_EQ(PlayedGame::DesignBounds(*label).origin, before + Point(20, 100));
        // The same point takes hold of the sprite in the fixture's drag test; under this popup a
        // drag of 100 must leave it within 20 of its place.
        game.DragDesign({50, 60}, {50, 160});
        EXPECT_NEAR(PlayedGame::DesignBounds(*sprite).origin.y, behind.y, 20);
    }
}

TEST(WidgetDemoSoak, RandomTouchesLeaveItPlayable) {
    Monkey game(SELECTIONTYPE_UI);
    for (int round = 0; round < SoakCount(100); ++round) {
        for (int event = 0; event < 200; ++event) game.Act();
        game.LetGo();
        game.ChangeSurface({1000, 700});
        // Two different sizes in a row make at least one a real change, whatever size the random
        // events left behind.
        game.ChangeSurface({900, 700});
        game.Step(2);
        game.TapSprite("g_bt_replay.png");
        game.Run(0.35f);
        ASSERT_THAT(kQuestion, StartsWith(game.Nodes<CTLBasis>().back()->text())) << round;
    }
}
