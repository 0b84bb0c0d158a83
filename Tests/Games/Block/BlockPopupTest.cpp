/*
 * Plays the popup that greets a player or asks for a review: when it appears, what it blocks, how
 * its buttons close it and what lasts afterwards. BlockGame walks to a screen and taps by picture
 * name or design coordinates. Points and the date of the request live in the global gcSelection,
 * so they outlast the scene that VisitAgain replaces. JavaHost records what the game asks of the
 * platform.
 */
#include "Games/Block/BlockPopup.h"

#include <gmock/gmock.h>

#include <filesystem>

#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Engine/JavaVM.h"
#include "Engine/Pictures.h"
#include "Games/Block/BlockMain.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockSelect.h"
#include "Library/Base/Java/Jni.h"
#include "Tests/Support/BlockGame.h"
#include "Tests/Support/JavaHost.h"

namespace {

using testing::ElementsAre;

int Points() { return gcSelection.m_cBlockProcess.m_nPoint; }

// Brings up a fresh choice of packs, which is when a popup may come. A failed ASSERT leaves only
// this helper, not the calling test.
void VisitAgain(BlockGame& game) {
    CBlockScreen::FadeTo(CBlockSelect::scene());
    ASSERT_TRUE(game.WaitFor<CBlockSelect>());
}

TEST(BlockPopup, WelcomesOnceAndKeepsTouchesFromTheCardsUntilTheGiftIsTaken) {
    BlockGame game;
    game.GoToWelcome();
    // The points are there before the gift is taken, and taking it adds none: the test ends with
    // the same 100.
    EXPECT_EQ(Points(), 100);
    EXPECT_EQ(game.DesignBounds(game.SpriteOf("gift_01.png")).origin, engine::Point(346, 387));
    game.TapDesign({900, 400});
    game.TapDesign({480, 200});
    game.Run(1);
    EXPECT_EQ(game.MiddlePack(), 1);
    EXPECT_TRUE(game.FindSprite("join_con.png"));

    game.TapSprite("gift_01.png");
    EXPECT_FALSE(game.Find<CBlockPopup>());
    EXPECT_THAT(game.TakeSounds(), ElementsAre("btn1"));
    VisitAgain(game);
    EXPECT_FALSE(game.FindSprite("join_con.png"));
    EXPECT_EQ(Points(), 100);
}

TEST(BlockPopup, NoThanksPutsTheRequestOff) {
    BlockGame game;
    game.GoToPacks();
    VisitAgain(game);
    VisitAgain(game);  // unanswered, it comes again
    game.TapSprite("no_01.png");
    EXPECT_FALSE(game.Find<CBlockPopup>());
    VisitAgain(game);
    EXPECT_FALSE(game.Find<CBlockPopup>());
    EXPECT_EQ(Points(), 100);

    // The put-off hangs on this stored date: once it lies back in 2020, the next visit asks again.
    gcSelection.m_cBlockProcess.m_tWriteReview.SetYMD(2020, 1, 1);
    VisitAgain(game);
    EXPECT_TRUE(game.FindSprite("write_con.png"));
}

TEST(BlockPopup, BuildingAnewLeavesOneOfEverything) {
    BlockGame game;
    game.GoToWelcome();
    CBlockPopup* const popup = game.Find<CBlockPopup>();
    // The welcome's children are already in place, so building over them without clearing would
    // leave more than four.
    popup->CreateBlockPopup(BLOCKPOPUP_REVIEW);
    EXPECT_EQ(popup->children().size(), 4u);  // dimmer, box, text and menu
    EXPECT_FALSE(game.FindSprite("gift_01.png"));
}

TEST(BlockPopup, ClosesEvenWhenItsButtonHasNoPicture) {
    BlockGame game;
    game.WaitFor<CBlockMain>();
    engine::pictures::dropAll();
    game.GoToWelcome();
    engine::dialogs::dismissAll();
    ASSERT_TRUE(game.Find<CBlockPopup>());

    // With the pictures dropped there is no sprite to tap by name, so the tap aims at the place of
    // the gift button, whose origin is (346, 387).
    game.TapDesign({480, 430});
    EXPECT_FALSE(game.Find<CBlockPopup>());
    // Only with the popup gone does this tap reach the cards and move the middle pack from 1 to 2.
    game.TapDesign({50, 190});
    game.Run(0.3f);
    EXPECT_EQ(game.MiddlePack(), 2);
}

/// What the screens ask of the host.
class BlockScreenHost : public testing::Test {
protected:
    // Members are built before this body runs, so calls made while the game started are dropped
    // here.
    BlockScreenHost() {
        CJni::pcJni()->SetJavaVM(engine::javaVM());
        host.TakeCalls();
    }

    JavaHost host;
    BlockGame game;
};

TEST_F(BlockScreenHost, WritingAReviewEarnsPointsOpensTheStoreAndEndsTheRequests) {
    game.GoToPacks();
    VisitAgain(game);
    game.TapSprite("write_01.png");
    // 100 from the welcome and 100 for the review.
    EXPECT_EQ(Points(), 200);
    EXPECT_THAT(host.TakeCalls(), ElementsAre("OpenPackageLink(" + gcSelection.GetPackage() + ")"));
    VisitAgain(game);
    EXPECT_FALSE(game.Find<CBlockPopup>());
}

TEST_F(BlockScreenHost, TheBackKeySavesAndAsksOnTheTitleAndTheChoiceOfPacks) {
    auto const expectExitQuestion = [&] {
        // Removed first, so that a file found afterwards must come from this key press and not
        // from the round before.
        std::filesystem::remove(game.RecordPath());
        game.Press(engine::input::Key::kBack);
        EXPECT_TRUE(std::filesystem::exists(game.RecordPath()));
        EXPECT_THAT(host.TakeCalls(), ElementsAre("ShowDialogEnd(Notice, Do you want to EXIT!)"));
    };
    game.WaitFor<CBlockMain>();
    expectExitQuestion();
    game.GoToPacks();
    expectExitQuestion();
}

}  // namespace
