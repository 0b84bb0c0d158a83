/*
 * Checks popups and their buttons by tapping a stage and reading its pixels. Screen logs the taps
 * that get past its popup. The popup's button hides it at once and queues calls to the screen,
 * which run in a later frame. Buttons are also checked for size and for the picture each state
 * shows.
 */
#include "Library/View/Popup.h"

#include <gmock/gmock.h>

#include "Engine/Menu.h"
#include "Library/View/Button.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Point;
using testing::ElementsAre;

/// A scene that counts the taps that reach it, with a popup whose one button closes it.
struct Screen : engine::Layer {
    struct Popup : CPopup {
        void Open(engine::Size buttonSize) {
            StartOver();
            engine::MenuItem* const button =
                MakeButton({.normal = "missing.png", .size = buttonSize}, {this, &Popup::Close});
            button->setPosition({100, 100});
            add(engine::makeMenu({button}));
            SetEnableShow(true);
        }
        void Close(engine::Ref*) {
            SetEnableShow(false);
            // Rebuild() removes the screen's children, the popup among them. Queued, it runs after
            // the press that is still being handled inside the popup.
            Queue(&Screen::Rebuild);
            Queue(&Screen::GoOn);
        }
        using CPopup::StartOver;
    };

    Screen() {
        enableTouch(true);
        popup = AddPopup<Popup>(*this, 1);
    }
    void fingersDown(engine::Touches) override { events.push_back("tap"); }
    void Rebuild() {
        events.push_back("rebuild");
        removeChildren();
    }
    void GoOn() { events.push_back("go on"); }

    // Keeps the popup alive after Rebuild() has removed it from the screen.
    engine::Held<Popup> popup;
    std::vector<std::string> events;
};

TEST(Popup, TakesEveryTapUntilItsButtonClosesIt) {
    Stage stage(300, 200);
    Screen& screen = *stage.Show(engine::make<Screen>());
    engine::Held<engine::Node> const held = &screen;
    stage.Tap({250, 20});
    EXPECT_THAT(screen.events, ElementsAre("tap")) << "it starts hidden";

    // The button's picture is missing, and still it can be pressed.
    screen.popup->Open({40, 20});
    stage.Press(engine::input::Key::kBack);  // Closes the message that tells of it.
    stage.Tap({250, 20});
    // The button is 40 wide around x = 100 and so ends at 120. This tap just misses it, and the
    // popup still has to swallow it.
    stage.Tap({125, 100});
    EXPECT_THAT(screen.events, ElementsAre("tap"));
    stage.Down({115, 105});
    stage.Up({115, 105});  // No frame has passed.
    EXPECT_FALSE(screen.popup->isVisible());
    EXPECT_THAT(screen.events, ElementsAre("tap")) << "what it queued comes in a later frame";
    stage.Step(2);
    EXPECT_EQ(screen.events.at(1), "rebuild");
    // With the popup gone, the same spot reaches the scene again.
    stage.Tap({250, 20});
    EXPECT_EQ(screen.events.back(), "tap");
}

TEST(Popup, DimsWhatLiesBehindUnlessToldNotTo) {
    Stage stage(300, 200);
    stage.Show(engine::make<engine::ColorLayer>(engine::kWhite, engine::kOpaque));
    auto* const popup = AddPopup<Screen::Popup>(*engine::director().scene(), 1);
    EXPECT_EQ(stage.Pixel({10, 10}), engine::kWhite);
    popup->StartOver();
    popup->SetEnableShow(true);
    // White comes through at 130 of 255, so the popup takes away a little under half of what lies
    // behind.
    EXPECT_TRUE(IsNear(stage.Pixel({10, 10}), {130, 130, 130}));
    popup->StartOver(0);
    EXPECT_EQ(stage.Pixel({10, 10}), engine::kWhite);
}

TEST(Button, ShowsThePictureOfItsState) {
    Stage stage(300, 200);
    SamplePackage const package;
    engine::MenuItem* const button =
        MakeButton({.normal = "pair.png", .disabled = "white.png", .size = {1, 1}, .mirrored = true}, {});
    // The picture's own size wins over the one asked for, which serves when the picture is
    // missing, as in the test above.
    EXPECT_EQ(button->size(), engine::Size(80, 40));
    button->setPosition({100, 100});
    stage.Show(engine::makeMenu({button}));

    Point const left(70, 100), right(130, 100);
    constexpr engine::Color kRed{255, 0, 0}, kBlue{0, 0, 255};
    // The button spans x 60 to 140, so the probes lie in its two halves. Mirroring puts the blue
    // half on the left.
    EXPECT_EQ(stage.Pixel(left), kBlue);
    EXPECT_EQ(stage.Pixel(right), kRed);
    button->setPressed(true);
    // No pressed picture was given, so the normal one stays, still mirrored.
    EXPECT_EQ(stage.Pixel(left), kBlue);
    button->setEnabled(false);
    EXPECT_EQ(stage.Pixel(left), engine::kWhite);
}

}  // namespace
