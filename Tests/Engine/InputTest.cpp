/*
 * Plays fingers and keys on a small stage and compares the journal that witnesses and menu
 * handlers write. The first tests cover who hears a touch, in which order and under which finger
 * id; the menu tests cover which item answers a tap and what it looks like meanwhile. Reading the
 * journal empties it, so each check sees only what came since the check before.
 */
#include "Engine/Input.h"

#include "Tests/Engine/Playground.h"

namespace engine {
namespace {

using EngineInput = Playground;
using EngineMenu = Playground;

// The kind of registration counts before z: "sets" comes last despite its 9, while among the
// single ones 2 hears before 1. "top" doesn't claim the finger, so it gets no move and no up. The
// tap at the button reaches none of the layers.
TEST_F(EngineInput, MenusComeFirstThenSinglesFromTheTopThenSets) {
    Add(makeMenu({Button("button", {50, 50})}));
    AddWitness("sets", Mode::kSets, 9);
    AddWitness("top", Mode::kSingle, 2)->claims = false;
    AddWitness("low", Mode::kSingle, 1);
    stage.Drag({5, 5}, {6, 6}, 1);
    EXPECT_EQ(News(), (Journal{"top down 0", "low down 0", "sets down 0", "low move 0", "sets move 0", "low up 0",
                               "sets up 0"}));
    stage.Tap({50, 50});
    EXPECT_EQ(News(), Journal{"button"});
}

// A swallowed finger stays swallowed until it is lifted, even if the layer that took it stops
// listening or leaves on touch down. Otherwise the scene below would get a move or an up without
// its down.
TEST_F(EngineInput, APopupThatClosesOnTouchDownStillSwallowsTheRest) {
    AddWitness("scene", Mode::kSets);
    Witness* const popup = AddWitness("popup", Mode::kSingleSwallowing);
    popup->then["down"] = [&] { popup->enableTouch(false); };
    stage.Drag({5, 5}, {6, 6});
    EXPECT_EQ(News(), Journal{"popup down 0"});

    popup->enableTouch(true);
    popup->takeTouchSets();  // The first registration stays.
    popup->then["down"] = [&] { popup->removeFromParent(); };
    // The first tap removes the popup, and its up goes to nobody. Only the second tap reaches the
    // scene.
    stage.Tap({5, 5});
    stage.Tap({5, 5});
    EXPECT_EQ(News(), (Journal{"popup down 0", "popup leave", "scene down 0", "scene up 0"}));
}

// Finger 70 gets id 0 and 30 gets id 1. Once 70 is cancelled, 0 is free again and goes to 90.
// Finger 55 never went down, so its move is dropped.
TEST_F(EngineInput, FingersGetTheLowestFreeIdAndComeInSets) {
    Witness* const layer = AddWitness("a", Mode::kSets);
    input::Finger const two[] = {{70, {1, 1}}, {30, {2, 2}}};
    input::touch(input::Phase::kBegan, two);
    stage.Cancel({1, 1}, 70);
    stage.Down({3, 3}, 90);
    stage.Move({9, 9}, 55);
    stage.Move({4, 5}, 30);
    EXPECT_EQ(News(), (Journal{"a down 0 1", "a up 0", "a down 0", "a move 1"}));
    EXPECT_EQ(layer->lastTouch.previous, Point(2, 2));
    EXPECT_EQ(layer->lastTouch.location, Point(4, 5));
    // This layer joins after both fingers went down, so it hears nothing of their end. The other
    // gets both in one set, the finger that has been down longer first: 1, then 0.
    AddWitness("late", Mode::kSets);
    director().enterBackground();
    EXPECT_EQ(News(), Journal{"a up 1 0"});
}

// Swallowing concerns touches only, so the popup doesn't hold the keys back. "deaf" hears none
// because it never enabled them, and the back key by itself doesn't end the director.
TEST_F(EngineInput, KeysReachTheLayersThatWantThemPastAnyPopup) {
    AddWitness("deaf");
    AddWitness("a")->enableKeys(true);
    AddWitness("popup", Mode::kSingleSwallowing);
    stage.Press(input::Key::kBack);
    stage.Press(input::Key::kMenu);
    stage.Press(input::Key::kDelete);
    EXPECT_EQ(News(), (Journal{"a back", "a menu", "a delete"}));
    EXPECT_FALSE(director().hasEnded());
}

// The button is 20 wide and high, so it covers 40 to 60 both ways: {41, 59} is just inside, {70,
// 50} outside. Neither a release outside nor a cancelled touch inside calls the handler.
TEST_F(EngineMenu, AnItemShowsTheFingerAndAnswersOnlyAReleaseInside) {
    Add(makeMenu({Button("ok", {50, 50})}));
    stage.Down({41, 59});
    EXPECT_EQ(stage.Pixel({50, 50}), kGreen);
    stage.Move({70, 50});
    EXPECT_EQ(stage.Pixel({50, 50}), kRed);
    stage.Up({70, 50});
    stage.Down({50, 50});
    stage.Cancel({50, 50});
    EXPECT_EQ(stage.Pixel({50, 50}), kRed);
    EXPECT_EQ(News(), Journal{});
    // Two fingers on the same item give one answer, not two.
    stage.Down({50, 50}, 0);
    stage.Down({50, 50}, 1);
    stage.Up({50, 50}, 1);
    stage.Up({50, 50}, 0);
    EXPECT_EQ(News(), Journal{"ok"});
}

TEST_F(EngineMenu, OnlyWhatIsShownAndEnabledAnswers) {
    SpriteItem *below = Button("below", {50, 50}), *above = Button("above", {50, 50});
    // The empty entry and the item without pictures must not disturb the others.
    Menu* const menu = makeMenu({below, above, nullptr, makeSpriteItem(nullptr, nullptr, nullptr)});
    Layer* const parent = Add(make<Layer>());
    parent->add(menu);
    auto const tap = [&] {
        stage.Tap({50, 50});
        return News();
    };
    // Opacity reaches the item's pictures but doesn't stop it from answering; only hiding it lets
    // the tap through to the item below.
    above->setOpacity(0);
    EXPECT_EQ(above->pressedPicture()->opacity(), 0);
    EXPECT_EQ(tap(), Journal{"above"});
    above->setVisible(false);
    EXPECT_EQ(tap(), Journal{"below"});
    below->setEnabled(false);
    EXPECT_EQ(tap(), Journal{});
    EXPECT_EQ(stage.Pixel({50, 50}), kRed);
    below->setEnabled(true);
    parent->setVisible(false);
    EXPECT_EQ(tap(), Journal{});
    parent->setVisible(true);

    stage.Down({50, 50});
    // Turning the menu's touch off in the middle of a press must let go of the item, or it would
    // stay pressed.
    menu->enableTouch(false);
    EXPECT_FALSE(below->isPressed());
    stage.Up({50, 50});
    menu->enableTouch(true);
    EXPECT_EQ(tap(), Journal{"below"});
}

TEST_F(EngineMenu, AHandlerMayDestroyItsMenu) {
    // The handler still uses its captures after the menu is gone, so whoever calls it has to keep
    // it alive until it returns.
    SpriteItem* const item = makeSpriteItem(Square(kRed), nullptr, [&](MenuItem*) {
        scene->removeChildren();
        journal.push_back("gone");
    });
    item->setPosition({50, 50});
    Weak<Menu> const menu = Add(makeMenu({item}));
    stage.Tap({50, 50});
    EXPECT_EQ(News(), Journal{"gone"});
    EXPECT_FALSE(menu.get());
}

TEST_F(EngineMenu, AToggleMovesOnBeforeItsHandler) {
    TextItem* const text = makeTextItem("Sound", {});
    float const wide = text->size().width;
    text->setFontSize(16);
    EXPECT_NEAR(text->size().width, wide / 2, 4);
    // The handler captures the variable by reference because the toggle doesn't exist yet when the
    // lambda is made. It reads the index only at the tap, when the toggle has already moved from 0
    // to 1, and later back to 0.
    ToggleItem* toggle = makeToggleItem({makeSpriteItem(Square(kRed), nullptr, {}), text},
                                        [&](MenuItem*) { journal.push_back(std::to_string(toggle->index())); });
    toggle->setPosition({50, 50});
    Add(makeMenu({toggle}));
    stage.Tap({50, 50});
    EXPECT_EQ(stage.Texts(), Journal{"Sound"});
    stage.Tap({50, 50});
    EXPECT_EQ(stage.SpriteNames(), Journal{"white.png"});
    EXPECT_EQ(News(), (Journal{"1", "0"}));
}

}  // namespace
}  // namespace engine
