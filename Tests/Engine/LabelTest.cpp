/*
 * Measures labels and looks at their rendered pixels, then types into a text field as the
 * platform's input would. The label tests cover size, line breaks, alignment and when the text has
 * to be rendered again. The field test follows one client through refused text, deletion by whole
 * characters and the start and end of editing.
 */
#include "Engine/Label.h"

#include "Engine/TextField.h"
#include "Tests/Engine/Playground.h"
#include "Tests/Support/Allocations.h"

namespace engine {
namespace {

class EngineLabel : public Playground {
protected:
    /// The rectangle around all that isn't black.
    Rect Inked() {
        auto const picture = stage.Picture();
        // The corners start beyond every pixel, so the first inked one sets both. An all-black
        // picture would leave a negative size.
        Point least(1e6, 1e6), most(-1, -1);
        for (float y = 0; y < picture.height; ++y) {
            for (float x = 0; x < picture.width; ++x) {
                if (picture.at({x, y}) == kBlack) continue;
                least = {std::min(least.x, x), std::min(least.y, y)};
                most = {std::max(most.x, x), std::max(most.y, y)};
            }
        }
        // Both ends are inked pixels, hence the 1: columns 7 to 9 are 3 wide.
        return {least, {most.x + 1 - least.x, most.y + 1 - least.y}};
    }
};

TEST_F(EngineLabel, HasItsBoxsSizeOrElseItsTexts) {
    Label label("가나", {.fontSize = 20});
    Size const two = label.size();
    EXPECT_NEAR(two.width, 40, 4) << "Hangul is about square";
    label.setText("가나\n다");
    EXPECT_EQ(label.size(), Size(two.width, 2 * two.height));
    label.setText("");
    EXPECT_EQ(label.size(), Size());
    label.setStyle({.fontSize = 20, .box = {50, 25}});
    EXPECT_EQ(label.size(), Size(50, 25));
    label.setStyle({.fontSize = 20, .box = {50, 0}});
    // At about 20 a character, two fit into 50 and a third doesn't. The lines are one character,
    // two, two and one, which makes four.
    label.setText("가 나다라마바");  // Breaks at the space, then within the word.
    EXPECT_EQ(label.size(), Size(50, 4 * two.height));
}

// The box of 200 × 100 around {100, 50} covers the whole stage, so the expected centres are the
// letter's distances from the stage's edges. Flipping mirrors the last case within the box: 200 -
// 193 = 7.
TEST_F(EngineLabel, LiesInItsBoxAsItIsAligned) {
    Label* const label = Add(make<Label>("H", TextStyle{}), {100, 50});
    struct {
        Align align;
        VerticalAlign vertical;
        Point center;
    } const cases[] = {{Align::kLeft, VerticalAlign::kTop, {7, 88}},
                       {Align::kCenter, VerticalAlign::kCenter, {100, 50}},
                       {Align::kRight, VerticalAlign::kBottom, {193, 12}}};
    for (auto const& c : cases) {
        label->setStyle({"Arial", 20, {200, 100}, c.align, c.vertical});
        EXPECT_NEAR(Inked().center().x, c.center.x, 3);
        EXPECT_NEAR(Inked().center().y, c.center.y, 3);
    }
    label->setFlippedX(true);
    EXPECT_NEAR(Inked().center().x, 7, 3);
    label->setStyle({.fontSize = 24, .box = {100, 5}});
    EXPECT_GT(Inked().size.height, 15) << "a line taller than its box still shows";
}

TEST_F(EngineLabel, RendersOnlyWhatChanged) {
    // The text is too long to be stored within a string object, so even a mere copy of it would
    // show up as an allocation.
    Label* const label = Add(make<Label>("a text too long for a short string", TextStyle{}));
    stage.Rasterise(true);
    stage.Step();
    AllocationCounter const allocations;
    label->setText("a text too long for a short string");
    // The colour does change, but it must not cost a new rendering of the text.
    label->setColor(kRed);
    stage.Step();
    EXPECT_EQ(allocations.Count(), 0u);
}

// The client counts up when the keyboard comes and down when it goes, so 0 means that every coming
// had its going.
TEST_F(EngineLabel, AFieldAsksItsClientAndAnnouncesTheKeyboard) {
    struct Client : TextField::Client, KeyboardWatcher {
        bool refusesInsert(TextField&, std::string_view text) override { return text == "!"; }
        bool refusesEndOfEditing(TextField&) override { return clings; }
        void keyboardComing(Rect) override { ++keyboards; }
        void keyboardGoing(Rect) override { --keyboards; }
        bool clings = false;
        int keyboards = 0;
    } client;
    auto *field = Add(make<TextField>("Name", TextStyle{})), *other = Add(make<TextField>());
    field->setClient(&client);
    input::typeText("unheard");
    EXPECT_EQ(field->value(), "");
    EXPECT_EQ(field->text(), "Name");

    ASSERT_TRUE(field->beginEditing());
    EXPECT_EQ(client.keyboards, 1);
    // "!" is refused. The deletion then takes the whole last character, though it is three bytes
    // in UTF-8, and leaves two.
    for (char const* typed : {"a", "!", "가나"}) input::typeText(typed);
    input::deleteBackward();
    EXPECT_EQ(field->characterCount(), 2);
    // The line break isn't inserted: it ends the editing.
    input::typeText("b\n");
    EXPECT_EQ(field->text(), "a가b");
    EXPECT_EQ(client.keyboards, 0);

    client.clings = true;
    field->beginEditing();
    // The first field's client refuses to let go, so the second can't start. Removing the field
    // from the scene ends its editing without regard to that refusal.
    EXPECT_FALSE(other->beginEditing());
    field->removeFromParent();
    EXPECT_EQ(TextField::edited(), nullptr);
    EXPECT_EQ(client.keyboards, 0);
}

}  // namespace
}  // namespace engine
