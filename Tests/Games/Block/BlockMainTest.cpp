/*
 * Waits for the title screen on windows of several shapes and checks its pictures, drifting
 * clouds, mascot and sparkles, and the way on to the choice of packs. The device decides which
 * pictures to expect, so the cases name them along with the size. Positions are measured in window
 * pixels where edges must meet, and in design units where the layout itself is meant.
 */
#include "Games/Block/BlockMain.h"

#include <gmock/gmock.h>

#include <set>

#include "App/Hub/Selection.h"
#include "Engine/Dialog.h"
#include "Games/Block/BlockSelect.h"
#include "Tests/Support/BlockGame.h"

namespace {

using engine::Rect;

struct TitleCase {
    GameDevice device;
    char const* sky;
    char const* rightmostLand;
};

// GoogleTest finds this by argument lookup and prints a failing case by its device.
void PrintTo(TitleCase const& title, std::ostream* out) { PrintTo(title.device, out); }

class BlockMainDevice : public testing::TestWithParam<TitleCase> {};

TEST_P(BlockMainDevice, CoversTheWindowWithThePicturesOfItsDevice) {
    auto const [device, sky, land] = GetParam();
    BlockGame game(device);
    game.Screenshot("logo");
    ASSERT_TRUE(game.WaitFor<CBlockMain>());
    game.Run(1.5f);
    game.Screenshot("title");

    // A sprite without a frame is one whose picture couldn't be found.
    for (engine::Sprite* const sprite : game.Nodes<engine::Sprite>()) EXPECT_TRUE(sprite->frame());
    Rect const top = game.BoundsOf(game.SpriteOf(sky));
    Rect const bottom = game.BoundsOf(game.SpriteOf(land));
    EXPECT_NEAR(top.origin.x, 0, 0.1);
    EXPECT_NEAR(top.size.width, device.width, 0.1);
    // Window coordinates count y upwards here, so the sky has to reach the full height and the
    // land has to begin at 0.
    EXPECT_NEAR(top.origin.y + top.size.height, device.height, 0.1);
    EXPECT_NEAR(bottom.origin.x + bottom.size.width, device.width, 0.1);
    EXPECT_NEAR(bottom.origin.y, 0, 0.1);
    // Placing the Android pictures must leave no scale behind.
    EXPECT_NEAR(game.DesignBounds(game.SpriteOf("cloud_01.png")).size.width, 130, 0.1);
    EXPECT_THAT(game.TakeSounds(), testing::IsEmpty());
}

TEST_P(BlockMainDevice, CloudsDriftLeftAndTurnRoundOutOfSight) {
    GameDevice const device = GetParam().device;
    BlockGame game(device);
    ASSERT_TRUE(game.WaitFor<CBlockMain>());
    engine::Sprite& cloud = game.SpriteOf("cloud_01.png");
    float const start = game.DesignBounds(cloud).origin.x;
    game.Run(1);
    // Clouds move 50 design units a second.
    EXPECT_NEAR(game.DesignBounds(cloud).origin.x, start - 50, 1);

    Rect before;
    Rect now = game.BoundsOf(cloud);
    ASSERT_TRUE(game.RunUntil([&] {
        // Keeps the bounds of the frame before, so the loop ends with both sides of the jump: the
        // cloud just gone at the left edge, and the same cloud waiting at the right one. The 3
        // pixels of tolerance allow for the distance of a frame.
        before = std::exchange(now, game.BoundsOf(cloud));
        return now.origin.x > before.origin.x;
    }));
    EXPECT_NEAR(before.origin.x + before.size.width, 0, 3);
    EXPECT_NEAR(now.origin.x, device.width, 3);
    EXPECT_NEAR(now.origin.y, before.origin.y, 0.1);
}

INSTANTIATE_TEST_SUITE_P(, BlockMainDevice,
                         testing::Values(TitleCase{{960, 640}, "bg_up.png", "bg_down.png"},
                                         TitleCase{{2400, 1080}, "bg_up.png", "bg_down.png"},
                                         TitleCase{{1136, 640}, "bg_up.png", "bg_down_5G_02.png"},
                                         TitleCase{{1136, 640, 1}, "bg_up.png", "bg_down_5G_02.png"},
                                         TitleCase{{1136, 852}, "bg_up.png", "bg_down.png"},
                                         TitleCase{{960, 640, 1}, "bg_up_android.png", "bg_down_android.png"},
                                         TitleCase{{2400, 1080, 1}, "bg_up_android.png", "bg_down_android.png"}));

TEST(BlockMain, HasThePicturesOfADeviceThatTheHostNamesAfterTheStart) {
    BlockGame game;
    // The logo is already showing when the device is set again, so the title has to choose its
    // pictures when it is built and not when the game starts.
    gcSelection.InitializeSelection();
    ASSERT_TRUE(game.WaitFor<CBlockMain>());
    for (char const* const name : {"bg_up_android.png", "bg_down_android.png"}) EXPECT_TRUE(game.FindSprite(name));
}

TEST(BlockMain, MascotBobsAndFlipsWhileSparklesComeAndGo) {
    BlockGame game;
    ASSERT_TRUE(game.WaitFor<CBlockMain>());
    CTVSpriteSP* const mascot = game.Find<CTVSpriteSP>();
    ASSERT_TRUE(mascot);

    std::set<std::string> names;
    std::set<float> heights;
    for (int frame = 0; frame < 14 * 60; ++frame) {  // two rounds of its keys
        game.Step();
        heights.insert(game.DesignBounds(*mascot).origin.y);
        for (std::string const& name : game.SpriteNames()) names.insert(name);
    }
    EXPECT_NEAR(game.DesignBounds(*mascot).origin.x, 342, 0.1);
    // The mascot swings around its resting height of 212, between 204 and 260.
    EXPECT_NEAR(*heights.begin(), 212 - 8, 0.5);
    EXPECT_NEAR(*heights.rbegin(), 212 + 48, 3);
    EXPECT_THAT(
        names, testing::IsSupersetOf({"funny_01.png", "funny_02.png", "main_particle_01.png", "main_particle_05.png"}));
    // Sparkles come all the time, so the count stays low only if old ones are removed.
    EXPECT_LT(game.Sprites().size(), 100u);
}

TEST(BlockMain, TwoFingersAtOnceLeadOnOnceAndNothingStaysBehind) {
    BlockGame game;
    // Weak pointers turn null when their nodes are freed, which shows whether anything still holds
    // the old screen.
    engine::Weak<CBlockMain> const title = game.WaitFor<CBlockMain>();
    engine::Weak<CTVSpriteSP> const mascot = game.Find<CTVSpriteSP>();
    // Both fingers land before the next frame, so the second touch meets a title that is already
    // leaving.
    game.Down({5, 5}, 0);
    game.Down({900, 600}, 1);

    ASSERT_TRUE(game.WaitFor<CBlockSelect>());
    game.Step();
    EXPECT_TRUE(game.FindSprite("gift_01.png"));
    EXPECT_FALSE(title.get());
    EXPECT_FALSE(mascot.get());
}

}  // namespace
