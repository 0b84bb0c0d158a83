/*
 * Drives a text box through a staged scene with taps, typed text and keyboard notices. The layer
 * makes the box and answers for its text through GetString, while the engine's field is found in
 * the stage and checked from outside. Each test starts with the same box and an action that
 * appends the layer's text to `texts`, so the size of that vector tells how often the action ran.
 * Boxes are given in the design area, taps in the window.
 */
#include "Library/View/TextField.h"

#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/Stage.h"

namespace {

/// A box of 200 x 40 whose top-left corner is (100, 300) in the design area, and (100, 340) in the window.
class TextFieldInAScene : public testing::Test {
protected:
    TextFieldInAScene() {
        Create(kBox);
        stage.Show(layer.get());
        field = stage.Find<engine::TextField>();
    }
    void Create(engine::Rect area) {
        auto const note = [this] { texts.push_back(layer->GetString()); };
        layer->CreateTextFieldTTF(area, engine::Align::kLeft, {255, 0, 0}, engine::actions::call(note));
    }

    static constexpr engine::Rect kBox{100, 300, 200, 40};
    static constexpr engine::Point kInside{150, 320}, kOutside{500, 320};

    DesignFit const fit{960, 640};
    // Declared ahead of the stage and the layer, so it is destroyed after them and the action
    // cannot write into a dead vector.
    std::vector<std::string> texts;  ///< What the owner's action found.
    Stage stage;
    engine::Held<CTextFieldTTF> layer = engine::make<CTextFieldTTF>();
    engine::TextField* field = nullptr;
};

TEST_F(TextFieldInAScene, ATapOpensItAndALineEndClosesIt) {
    EXPECT_EQ(Stage::BoundsOf(*field), engine::Rect(100, 300, 200, 40));
    EXPECT_EQ(layer->GetString(), "");
    stage.Tap(kInside);
    ASSERT_EQ(engine::TextField::edited(), field);
    engine::input::typeText("가 b");
    engine::input::typeText("\n");
    EXPECT_EQ(engine::TextField::edited(), nullptr);
    stage.Step();
    EXPECT_EQ(texts, std::vector<std::string>{"가 b"});
}

TEST_F(TextFieldInAScene, ATapBesideItClosesIt) {
    stage.Tap(kInside);
    stage.Tap(kOutside);  // begins outside: not for the box
    EXPECT_EQ(engine::TextField::edited(), field);
    stage.Drag(kInside, kOutside);
    EXPECT_EQ(engine::TextField::edited(), nullptr);
    EXPECT_EQ(texts.size(), 1u);
}

TEST_F(TextFieldInAScene, TakesSoManyCharactersAndThenTheLineEnd) {
    layer->SetMaxLength(3);
    stage.Tap(kInside);
    // Each of these letters takes three bytes in UTF-8, so a limit that counted bytes would be
    // used up by the first one.
    for (char const* typed : {"가", "나", "다", "라"}) engine::input::typeText(typed);
    EXPECT_EQ(layer->GetString(), "가나다");
    field->setValue("x");
    EXPECT_EQ(layer->GetString(), "가나다");
    engine::input::typeText("\n");
    EXPECT_EQ(engine::TextField::edited(), nullptr);
}

TEST_F(TextFieldInAScene, RisesAboveTheKeyboardAndStays) {
    auto* const other = engine::make<engine::Node>();
    layer->add(other);
    engine::Point const place = field->position();
    float const bottom = place.y - field->size().height / 2;
    // The box's lower edge is at 320 - 20 = 300. One keyboard ends at 299, the other begins at 300
    // but has no height, so neither may move the box.
    for (engine::Rect keyboard : {engine::Rect(0, 0, 960, bottom - 1), engine::Rect(0, bottom, 960, 0)}) {
        engine::KeyboardWatcher::announce(true, keyboard);
        EXPECT_EQ(field->position(), place);
    }
    // Reaches up to 330 and so covers 30 of the box, which rises by just that and takes the
    // layer's other node along.
    engine::KeyboardWatcher::announce(true, {0, 0, 960, bottom + 30});
    engine::KeyboardWatcher::announce(false, {0, 0, 960, bottom + 30});
    EXPECT_EQ(field->position(), place + engine::Point(0, 30));
    EXPECT_EQ(other->position(), engine::Point(0, 30));
}

TEST_F(TextFieldInAScene, ASecondCallPlacesTheSameBoxAnew) {
    Create({400, 100, 200, 40});
    EXPECT_EQ(stage.Nodes<engine::TextField>(), std::vector{field});
    EXPECT_EQ(Stage::BoundsOf(*field).origin, engine::Point(400, 500));
    // The null action takes the place of the recording one, so closing the box must leave `texts`
    // empty.
    layer->CreateTextFieldTTF({400, 100, 200, 40}, engine::Align::kLeft, engine::kBlack, nullptr);
    stage.Tap({500, 520});
    layer->onClickTrackNode(false);
    stage.Step();
    EXPECT_TRUE(texts.empty());
}

TEST_F(TextFieldInAScene, LeavesWithoutATrace) {
    stage.Tap(kInside);
    // Keeps the field alive beyond the scene and the layer, so that the last call reaches a field
    // whose owner is gone.
    engine::Held<engine::TextField> const held = field;
    stage.Show(engine::make<engine::Node>());
    EXPECT_EQ(layer->GetString(), "");
    layer->onClickTrackNode(true);
    EXPECT_EQ(engine::TextField::edited(), nullptr);
    engine::KeyboardWatcher::announce(true, {0, 0, 960, 500});
    layer = nullptr;
    held->setValue("asks nobody");
    EXPECT_TRUE(texts.empty());
}

}  // namespace
