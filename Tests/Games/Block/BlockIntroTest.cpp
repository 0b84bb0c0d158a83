/*
 * Checks the logo screen that opens the block game: how long it stays in each language, that a
 * touch doesn't shorten it, and how it fills a tall window.
 */
#include "Games/Block/BlockIntro.h"

#include <gmock/gmock.h>

#include "Games/Block/BlockMain.h"
#include "Tests/Support/BlockGame.h"

namespace {

class BlockIntroLanguage : public testing::TestWithParam<std::pair<int, float>> {};

TEST_P(BlockIntroLanguage, GivesWayToTheTitleAfterItsTimeWhateverIsTouched) {
    auto const [language, seconds] = GetParam();
    BlockGame game({.language = language});
    game.TapDesign({480, 320});
    game.Run(seconds - 0.1f);
    EXPECT_TRUE(game.Find<CBlockIntro>());
    EXPECT_THAT(game.SpriteNames(), testing::ElementsAre("logo_5G_01.png", "logo_5G_02.png"));

    // The logo was last seen 0.1 seconds before its time, and this goes 0.05 beyond it. The title
    // then exists while the fade still runs, and 0.2 seconds later the fade is over.
    game.Run(0.15f);
    EXPECT_TRUE(game.Find<CBlockMain>());
    EXPECT_TRUE(engine::director().isChangingScene());
    game.Run(0.2f);
    EXPECT_FALSE(engine::director().isChangingScene());
}

INSTANTIATE_TEST_SUITE_P(, BlockIntroLanguage,
                         testing::Values(std::pair(0, 1.f), std::pair(1, 2.f), std::pair(2, 1.f), std::pair(3, 2.f)));

TEST(BlockIntro, FillsATallWindowWithWhiteAndKeepsItsFooterAtTheBottom) {
    BlockGame game({960, 840});
    EXPECT_EQ(game.Pixel({1, 838}), engine::kWhite);
    EXPECT_EQ(game.DesignBounds(game.SpriteOf("logo_5G_01.png")).origin, engine::Point(323, 166));
    // The footer's y of 708 lies below the design's height of 640, in the strip that the taller
    // window adds.
    EXPECT_EQ(game.DesignBounds(game.SpriteOf("logo_5G_02.png")).origin, engine::Point(267, 708));
}

}  // namespace
