/*
 * Checks the engine's dialogs, which queue up and are answered one at a time from the front. While
 * one is open it takes touches and keys and the scene below stands still, though the director can
 * still change scenes. Answers come back through the callback given with each dialog.
 */
#include "Engine/Dialog.h"

#include <gmock/gmock.h>

#include "Engine/Actions.h"
#include "Engine/Log.h"
#include "Engine/Menu.h"
#include "Tests/Support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(Dialog, TakesTouchesAndKeysWhileTheSceneRests) {
    int taps = 0;
    std::vector<bool> answers;
    Stage stage;
    auto* item = makeSpriteItem(make<ColorLayer>(Color{255, 0, 0}, 255), nullptr, [&](MenuItem*) { ++taps; });
    item->setAnchor({});
    stage.Show(makeMenu({item}));
    for (int i = 0; i < 3; ++i) {
        showDialog({"종료", "Do you want to leave the game?", "OK", "Cancel", [&](bool ok) { answers.push_back(ok); }});
    }
    EXPECT_LT(stage.Pixel({5, 5}).r, 128) << "the scene is dimmed";
    // Were the scene running, this action would be over within one frame.
    item->run(actions::rotateTo(0.01f, 360));
    stage.Tap({5, 5});
    EXPECT_EQ(item->rotation(), 0);

    stage.Drag(dialogs::buttonRect(false)->center(), dialogs::buttonRect(true)->center());
    EXPECT_THAT(answers, ElementsAre()) << "a finger that slid off answers nothing";
    stage.Tap(dialogs::buttonRect(true)->center());
    stage.Tap(dialogs::buttonRect(false)->center());
    // The key for going back answers the third dialog as its Cancel button would.
    stage.Press(input::Key::kBack);
    EXPECT_THAT(answers, ElementsAre(true, false, false));
    EXPECT_EQ(taps, 0);

    // With the last dialog gone, the same tap reaches the item and the delayed turn is made.
    stage.Tap({5, 5});
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(item->rotation(), 360);
    EXPECT_EQ(stage.Pixel({5, 5}), (Color{255, 0, 0}));
}

TEST(Dialog, ScenesChangeBelowIt) {
    Stage stage;
    showMessage("The file is damaged.", "");
    auto* const next = make<Scene>();
    director().show(next, {Transition::kFade, 0.2f});
    stage.Run(0.3f);
    EXPECT_EQ(director().scene(), next);
    EXPECT_FALSE(director().isChangingScene());
}

TEST(Dialog, MessagesQueueUpAreLoggedAndStayWithinReach) {
    Stage stage(320, 200);
    LogRecorder const recorder;
    // Far more text than the small window holds; the button has to stay inside it all the same.
    showMessage(std::string(600, 'x'), "first");
    // The percent sign must reach the log as it is and not be read as a format.
    showMessage("100%s", "second");
    ASSERT_EQ(dialogs::open().size(), 2u);
    EXPECT_EQ(recorder.texts().back(), "100%s");
    // A message has only the button that agrees.
    EXPECT_FALSE(dialogs::buttonRect(false));
    EXPECT_TRUE(visibleRect().contains(dialogs::buttonRect(true)->center()));
    stage.Tap(dialogs::buttonRect(true)->center());
    EXPECT_EQ(dialogs::open().front().title, "second");
}

}  // namespace
}  // namespace engine
