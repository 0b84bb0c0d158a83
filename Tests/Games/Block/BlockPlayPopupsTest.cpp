/*
 * Checks the three popups of the play screen: the start of a pack, the praise after a step and the
 * choice to retry. They follow one another, so a test has to dismiss the start popup before it can
 * solve a step, and the retry popup comes only after the pack's last one. Timing is counted in
 * frames, and sounds are read in portions, since each reading empties the list.
 */
#include "Engine/Pictures.h"
#include "Games/Block/BlockSelect.h"
#include "Tests/Games/Block/BlockPlay.h"

namespace {

using Names = BlockPlay::Names;

// A popup that never closes ends the count at 600 frames, so the test fails with a wrong time
// instead of hanging.
template <class Popup>
float SecondsUntilClosed(BlockPlay& game) {
    int frames = 0;
    for (; game.Find<Popup>() && frames < 600; ++frames) game.Step();
    return frames * Stage::kFrame;
}

class BlockPlayPopupsOnDevice : public testing::TestWithParam<GameDevice> {};
INSTANTIATE_TEST_SUITE_P(Block, BlockPlayPopupsOnDevice, testing::Values(GameDevice{960, 640}, GameDevice{2400, 1080}));

}  // namespace

TEST_P(BlockPlayPopupsOnDevice, StandWhereTheyBelong) {
    BlockPlay game(BLOCKTYPE_BLOCK, 7, GetParam());
    game.Find<CBlockStart>()->CreateBlockStart();
    EXPECT_EQ(game.Sprites("ef.png").size(), 1u) << "built twice, shown once";
    EXPECT_TRUE(StandsAt(game, "funny_01.png", {342, 104}));
    // The start popup's parts are placed from the mascot's corner at 342, 104, so this one is due
    // at 107, 256.
    EXPECT_TRUE(StandsAt(game, "start.png", {342 - 235, 104 + 152}));
    EXPECT_TRUE(StandsAt(game, "packname_08.png", {342 - 67, 104 + 366}));
    game.Run(0.8f);
    EXPECT_TRUE(StandsAt(game, "start.png", {342 - 235, 104 + 152 - 8})) << "it bobs";
    game.Screenshot("start");

    game.Dismiss();
    game.SolveStep();
    EXPECT_TRUE(StandsAt(game, "great.png", {180, 178}));
    EXPECT_TRUE(StandsAt(game, "packname_08.png", {275, 319}));
    EXPECT_TRUE(StandsAt(game, "num8_01.png", {366, 348}));
    game.Run(1.2f);
    game.Screenshot("great");

    game.Dismiss();
    game.FinishPack();
    EXPECT_TRUE(StandsAt(game, "result_home_01.png", {203, 325}));
    EXPECT_TRUE(StandsAt(game, "result_replay_01.png", {388, 325}));
    EXPECT_TRUE(StandsAt(game, "result_next_01.png", {573, 325}));
    game.Run(0.8f);
    game.Screenshot("retry");
}

TEST(BlockStart, EndsByItselfAndFreesTheHomeButton) {
    BlockPlay game;
    // Brings up the popup afresh, so that its 2.8 seconds are measured from the first frame.
    game.Screen().RetryScene();
    EXPECT_NEAR(SecondsUntilClosed<CBlockStart>(game), 2.8, 0.05);
    game.Step();
    game.TapHome();
    EXPECT_TRUE(game.WaitFor<CBlockSelect>());
}

TEST(BlockStep, PraisesByHowTheStepWent) {
    struct {
        bool miss;
        char const *word, *number;
        // A step without a miss is praised longer, 3.4 seconds against 2.8. The picture's first
        // number is how many steps the pack has, and the second is the step just solved.
        float seconds;
    } const steps[] = {{false, "great", "num5_01.png", 3.4f}, {true, "good", "num5_02.png", 2.8f}};

    BlockPlay game;
    game.Dismiss();
    for (auto const& step : steps) {
        SCOPED_TRACE(step.word);
        // Tapping a block without carrying it to its outline is enough to count as a miss.
        if (step.miss) game.Tap(game.BlockOf(game.OpenKinds().front()));
        game.Run(0.5f);
        game.SolveStep();
        EXPECT_EQ(game.TakeSounds().back(), "tada");
        EXPECT_TRUE(game.FindSprite(step.word + std::string(".png")));
        EXPECT_TRUE(game.FindSprite(step.number));
        EXPECT_TRUE(StandsAt(game, "packname_01.png", {366, 319}));

        game.Run(0.9f);
        // The fanfare sounds at once but the voice comes later, so nothing may be heard in the
        // first 0.9 seconds.
        EXPECT_EQ(game.TakeSounds(), Names{});
        for (auto const* paper : {"particle_01.png", "particle_02.png", "particle_03.png"})
            EXPECT_TRUE(game.FindSprite(paper)) << paper;
        game.Screenshot(std::string("praise-") + step.word);
        // The 0.9 seconds already played count towards the popup's time.
        EXPECT_NEAR(0.9 + SecondsUntilClosed<CBlockStep>(game), step.seconds, 0.05);
        EXPECT_EQ(game.TakeSounds(), Names{step.word});
        game.Step(2);
    }
    EXPECT_EQ(game.Process().GetBlockStep(), 2);
}

TEST(BlockStep, ATouchEndsItOnceAndWithoutTheVoice) {
    BlockPlay game;
    game.Dismiss();
    game.SolveStep();
    game.TakeSounds();
    // Two fingers in the same frame must not move the game on by two steps. Five seconds is longer
    // than any praise lasts, so a late voice or a second advance would show up.
    game.Down(game.ToWindow({480, 320}), 0);
    game.Down(game.ToWindow({500, 320}), 1);
    game.Run(5);
    EXPECT_EQ(game.Process().GetBlockStep(), 1);
    EXPECT_EQ(game.TakeSounds(), Names{});
}

TEST(BlockRetry, ComesAfterTheSaveAndWaitsForAButton) {
    BlockPlay game;
    game.Dismiss();
    // With the old record gone, a file that exists after the pack must have been written by
    // finishing it.
    std::filesystem::remove(game.RecordPath());
    game.FinishPack();
    EXPECT_TRUE(std::filesystem::exists(game.RecordPath()));
    // The home button is dead while this popup is up, and unlike the others the popup doesn't
    // close by itself.
    game.TapHome();
    game.Run(5);
    ASSERT_TRUE(game.Find<CBlockRetry>());

    game.TapSprite("result_replay_01.png");
    game.Step(2);
    EXPECT_EQ(game.TakeSounds(), Names{"btn1"});
    EXPECT_TRUE(game.Find<CBlockStart>() && game.FindSprite("packname_01.png"));
    game.Dismiss();
    // Two open kinds mean that the pack is back at its first step.
    EXPECT_EQ(game.OpenKinds().size(), 2u);

    game.FinishPack();
    game.TapSprite("result_home_01.png");
    EXPECT_TRUE(game.WaitFor<CBlockSelect>());
}

TEST(BlockRetry, NextShowsOnlyTheNewPacksPicturesAndWrapsRound) {
    struct {
        // Pack 7 counts from 0, so the next one shows the name picture 09. It is the last, and the
        // one after it is 01 again, with other sparks.
        char const *name, *spark;
    } const packs[] = {{"packname_09.png", "music_particle"}, {"packname_01.png", "particle_0"}};

    BlockPlay game(BLOCKTYPE_BLOCK, 7);
    game.Dismiss();
    for (auto const& pack : packs) {
        SCOPED_TRACE(pack.name);
        game.FinishPack();
        game.TapSprite("result_next_01.png");
        game.Step(2);
        EXPECT_TRUE(game.FindSprite(pack.name));
        game.Dismiss();
        // A placed block sets off the sparks that are counted below.
        game.Place(game.OpenKinds().front());
        int sparks = 0;
        for (engine::Sprite* const sprite : game.Sprites()) {
            std::string const& name = sprite->frame()->name();
            // Packs use the same picture names, so a name alone proves nothing. The sprite must
            // hold the very frame that is loaded under that name now, and one left from the old
            // pack would be a different object.
            EXPECT_EQ(sprite->frame(), engine::pictures::frame(name)) << name << " is of the old pack";
            // Adds 1 for each sprite that is in the sparks group and also has this pack's spark
            // picture.
            sparks += sprite->z() == BLOCKGROUP_SPARKS && name.starts_with(pack.spark);
        }
        EXPECT_GT(sparks, 0);
    }
}
