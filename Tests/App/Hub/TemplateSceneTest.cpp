/*
 * Plays two hub scenes on a stage by taps and key presses. In the first test a hook on the
 * selection records the command that a button sends and answers that the screen has turned; in the
 * second a tap ends the director.
 */
#include "App/Hub/TemplateScene.h"

#include "App/Hub/GameTemp.h"
#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Engine/MenuItem.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/SpyPlay.h"
#include "Tests/Support/Stage.h"

TEST(GameTempScene, SendsItsCommandsAndKeepsTheButtonsWhenOneTurnsTheScreen) {
    // Static, so that the lambda below can set it without a capture.
    static int command;
    SpyPlay game;
    JavaHost host;
    Stage stage(480, 800);
    host.SetAnswer("gametype=0");
    host.Init(480, 800);
    stage.Show(CGameTemp::scene());
    gcSelection.m_pPlay = &game;
    CSelection::pOnValue = [](int code, tagHyperInt*) {
        command = code;
        return +SELECTION_TURNED;
    };

    auto const buttons = stage.Nodes<engine::TextItem>();
    ASSERT_EQ(buttons.size(), 10u);
    engine::Rect const last = Stage::BoundsOf(*buttons[9]);
    EXPECT_EQ(buttons[9]->caption(), "Opt7");
    EXPECT_EQ(last.origin.x, 410);
    // Heights count from the lower edge, so 700 from the top of 800 is 100 here.
    EXPECT_EQ(last.origin.y + last.size.height, 100);  // 700 from the top.
    stage.Tap(last.center());
    stage.Run(0.5f);
    EXPECT_EQ(command, 7);
    EXPECT_FALSE(gcSelection.IsPortraitOrLandscape());
    EXPECT_EQ(Stage::BoundsOf(*buttons[9]), last);
    EXPECT_GT(game.steps, 0);

    stage.Press(engine::input::Key::kBack);
    ASSERT_EQ(engine::dialogs::open().size(), 1u);
    EXPECT_EQ(engine::dialogs::open()[0].text, "error");
    EXPECT_EQ(engine::dialogs::open()[0].title, "OnKeyBack");
}

TEST(TemplateScene, HasATitleThatGrowsWithTheWindowAndAButtonThatEnds) {
    Stage stage(960, 640);
    stage.Show(CTemplateScene::scene());
    auto* const title = stage.Find<engine::Label>();
    ASSERT_TRUE(title);
    EXPECT_EQ(title->style().fontSize, 48);
    EXPECT_EQ(title->position().x, 480);

    // An open dialog would take the tap that is meant for the button in the lower right corner.
    engine::dialogs::dismissAll();  // Its pictures are missing.
    stage.Tap({959, 1});
    EXPECT_TRUE(engine::director().hasEnded());
}
