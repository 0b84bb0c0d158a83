/*
 * Plays the block board through a simulated window, feeding touches and frames and then reading
 * back the sprites, the sounds and the hub's process. Cases that depend on the window run on three
 * devices, and those that depend on the rules run in block, belt and line mode. A play opens under
 * a start popup, so a test closes that before it touches the board. Taking the sounds also clears
 * them, so an expectation sees just what was heard since the one before. Touches are in window
 * points, while piece sizes and fixed spots are in design units that have to be converted.
 */
#include "Games/Block/BlockScene.h"

#include <gmock/gmock.h>

#include <map>

#include "Engine/Log.h"
#include "Engine/Pictures.h"
#include "Games/Block/BlockSelect.h"
#include "Tests/Games/Block/BlockPlay.h"
#include "Tests/Support/Allocations.h"

namespace {

using Names = BlockPlay::Names;
using enum PiecePicture;

// Packs are counted from 0 here. In this one a landed block says its kind less one, so kind 4
// plays the sound "3".
constexpr int kTalkingNumbers = 6;
constexpr GameDevice kPhone{2400, 1080};

// Matching by prefix counts the differently numbered pictures of one effect together.
int CountSprites(Stage const& stage, std::string_view prefix) {
    return static_cast<int>(
        std::ranges::count_if(stage.SpriteNames(), [&](std::string const& name) { return name.starts_with(prefix); }));
}

class BlockSceneOnDevice : public testing::TestWithParam<GameDevice> {};
INSTANTIATE_TEST_SUITE_P(Block, BlockSceneOnDevice,
                         testing::Values(GameDevice{960, 640}, kPhone, GameDevice{1024, 768}));

class BlockSceneInMode : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Block, BlockSceneInMode, testing::Values(BLOCKTYPE_BLOCK, BLOCKTYPE_SCROLL, BLOCKTYPE_LINE));

}  // namespace

TEST_P(BlockSceneOnDevice, ABlockIsLiftedDroppedAndNamed) {
    BlockPlay game(BLOCKTYPE_BLOCK, kTalkingNumbers, GetParam());
    game.Dismiss();
    engine::Rect const background = game.BoundsOf(game.SpriteOf("block_bg.png"));
    EXPECT_NEAR(background.size.width, GetParam().width, 1);
    EXPECT_NEAR(background.size.height, GetParam().height, 1);
    ASSERT_EQ(game.OpenKinds().size(), 3u);
    int const kind = game.OpenKinds()[1];
    // The middle of the hole is read before the lift, and serves both the move and the release.
    engine::Point const hole = game.CenterOf(*game.Piece(kind, kHole));

    game.Down(game.BlockOf(kind));
    game.Move(hole);
    // The lift shows in a frame, not in the touch itself, so the size is read after two of them.
    game.Step(2);
    // A held block is drawn a fifth larger: 309 * 1.2 = 370.8 design units wide.
    EXPECT_NEAR(game.DesignBounds(*game.Piece(kind, kBlock)).size.width, 309 * 1.2, 1);
    game.Screenshot("block-held");
    game.Up(hole);
    // The hit sounds on release, before the block has flown home; the name follows on landing.
    EXPECT_EQ(game.TakeSounds(), Names{"block_ok2"});
    game.Run(0.3f);
    EXPECT_TRUE(game.FindSprite("particle_04.png")) << "the flash";
    game.Screenshot("block-landing");
    // Together 0.6 s have passed, which outlasts the flight of 0.45 s. The loose block has then
    // given way to the placed picture, and one of the three kinds is closed.
    game.Run(0.3f);
    EXPECT_EQ(game.TakeSounds(), Names{std::to_string(kind - 1)});
    EXPECT_TRUE(game.Piece(kind, kPlaced));
    EXPECT_FALSE(game.Piece(kind, kBlock));
    EXPECT_EQ(game.OpenKinds().size(), 2u);
}

TEST_P(BlockSceneOnDevice, ALineStaysBetweenLikePictures) {
    BlockPlay game(BLOCKTYPE_LINE, 2, GetParam());
    game.Dismiss();
    EXPECT_TRUE(game.FindSprite("game2_title_01.png"));
    std::vector<int> const kinds = game.OpenKinds();
    ASSERT_EQ(kinds.size(), 3u);

    // A line pulled to the hole of another kind is dropped without a sound and leaves no line
    // behind.
    game.Drag(game.BlockOf(kinds[0]), game.CenterOf(*game.Piece(kinds[1], kHole)));
    EXPECT_EQ(game.TakeSounds(), Names{});
    EXPECT_EQ(game.Sprites("line_01.png").size(), 0u);

    game.Place(kinds[0]);
    // Kinds count from 1 and this list from 0, hence the - 1 below: kind 3 says "cats".
    Names const animals{"bear", "rabbit", "cats", "lion", "fox", "panda", "sheep", "dog"};
    EXPECT_EQ(game.TakeSounds(), (Names{"block_ok1", animals.at(kinds[0] - 1)}));
    // A finished line has a mark at each of its two ends.
    EXPECT_EQ(game.Sprites("point_03.png").size(), 2u);

    game.Place(kinds[1]);
    // The line being pulled counts as well: two finished ones and this one make the three expected
    // of either picture.
    game.Down(game.BlockOf(kinds[2]));
    game.Move(game.ToWindow({600, 330}));
    game.Step(2);
    EXPECT_EQ(game.Sprites("line_01.png").size(), 3u);
    EXPECT_EQ(game.Sprites("line_02.png").size(), 3u);
    game.Screenshot("line");
}

/// The middle of all pixels that the sprite changes.
engine::Point MiddleOfInk(BlockPlay& game, engine::Sprite& sprite) {
    engine::Rect const bounds = BlockPlay::BoundsOf(sprite);
    // No frame runs between the two pictures, so nothing moves and they differ just where the
    // sprite is drawn.
    auto const with = game.Picture();
    sprite.setVisible(false);
    auto const without = game.Picture();
    sprite.setVisible(true);
    // The least point starts at the far corner so that the first changed pixel pulls it in. If
    // changes reach from x = 100 to x = 110, the middle is 105.
    engine::Point least(bounds.maxX(), bounds.maxY()), most;
    for (float x = bounds.origin.x; x < bounds.maxX(); ++x) {
        for (float y = bounds.origin.y; y < bounds.maxY(); ++y) {
            if (with.at({x, y}) == without.at({x, y})) continue;
            least = {std::min(least.x, x), std::min(least.y, y)};
            most = {std::max(most.x, x), std::max(most.y, y)};
        }
    }
    return (least + most) * 0.5f;
}

TEST(BlockScene, ALineEndsInTheMiddleOfItsMarks) {
    BlockPlay game(BLOCKTYPE_LINE);
    game.Dismiss();
    game.Place(game.OpenKinds().front());
    auto const marks = game.Sprites("point_03.png");
    ASSERT_EQ(marks.size(), 2u);
    // The drawn pixels are measured instead of the sprite's bounds, because a picture with uneven
    // transparent edges has its visible middle elsewhere. Being within 3 pixels of one dot is
    // enough.
    for (engine::Sprite* const mark : marks) {
        engine::Point const middle = MiddleOfInk(game, *mark);
        auto const dots = game.Sprites("point_01.png");
        // Lines run from the middle of one dot's picture to that of another.
        EXPECT_TRUE(std::ranges::any_of(dots, [&](engine::Sprite* dot) {
            engine::Point const away = BlockPlay::CenterOf(*dot) - middle;
            return std::hypot(away.x, away.y) < 3;
        })) << testing::PrintToString(middle);
    }
}

TEST_P(BlockSceneOnDevice, NothingPopsUpAtTheEndsOfTheBelt) {
    BlockPlay game(BLOCKTYPE_SCROLL, 4, GetParam());
    game.Dismiss();
    EXPECT_TRUE(game.FindSprite("game1_title_01.png"));
    EXPECT_EQ(game.Sprites("gear.png").size(), 2u);
    game.Screenshot("belt");

    // Blocks and slats come and go in the margins, so there no pixel may ever change.
    auto const margins = [&] {
        engine::window::Picture const picture = game.Picture();
        std::vector<engine::Color> pixels;
        // The design's left edge, turned into window points, gives the width of the margin. Each
        // sample is paired with its mirror image: in a window 2400 wide, x = 14 goes with 2386.
        // Without a margin the list stays empty and the comparison holds trivially.
        for (float x = 2; x < game.ToWindow({0, 0}).x - 2; x += 12) {
            for (float y = 2; y < GetParam().height; y += 6) {
                pixels.push_back(picture.at({x, y}));
                pixels.push_back(picture.at({GetParam().width - x, y}));
            }
        }
        return pixels;
    };
    auto const before = margins();
    // The four looks span 3.2 s, in which at least five slats arrive at one every 0.54 s. As 0.8
    // is no multiple of that, each look meets the belt in another position.
    for (int i = 0; i < 4; ++i) {
        game.Run(0.8f);
        EXPECT_TRUE(margins() == before);
    }
}

TEST_P(BlockSceneInMode, ShowsTheNewKindsOfEveryStep) {
    BlockPlay game(GetParam());
    game.Dismiss();
    for (int step = 0; step < 5; ++step) {
        ASSERT_EQ(game.Process().GetBlockStep(), step);
        // "great" is the praise for a step without a miss, so it also proves that no block was
        // refused by a hole whose picture it matches.
        game.SolveStep();
        EXPECT_TRUE(game.FindSprite("great.png")) << "what looked alike was alike";
        // Closing the praise is what moves the play to the next step. After the fifth, the pack's
        // end comes up and the play is over.
        game.Dismiss();
    }
    EXPECT_TRUE(game.Find<CBlockRetry>());
    EXPECT_FALSE(game.Process().IsPlay());
}

TEST_P(BlockSceneInMode, AFrameAllocatesNothingWhileNothingAppears) {
    BlockPlay game(GetParam(), 1);
    game.Dismiss();
    // Three frames run uncounted first, so that work left over from the last touch is not charged
    // to the twenty that are measured.
    auto const allocationsInFrames = [&] {
        game.Step(3);
        AllocationCounter const counter;
        game.Step(20);
        return counter.Count();
    };
    game.Run(4);  // The belt has had its greatest length.
    // Off the belt, a block is placed first and its landing effects get two seconds to finish, so
    // a board that is partly filled is measured too.
    if (GetParam() != BLOCKTYPE_SCROLL) {
        game.Place(game.OpenKinds().back());
        game.Run(2);
    }
    // A new slat comes every 0.54 s, so that one of three spans is without.
    EXPECT_EQ(std::min({allocationsInFrames(), allocationsInFrames(), allocationsInFrames()}), 0u);

    game.Down(game.BlockOf(game.OpenKinds().front()));
    game.Move(game.ToWindow({500, 300}));
    EXPECT_EQ(allocationsInFrames(), 0u);
}

TEST_P(BlockSceneInMode, StacksItsPicturesFromBackToFront) {
    BlockPlay game(GetParam(), 1);
    game.Dismiss();
    int const kind = game.OpenKinds().front();
    auto const piece = [kind](PiecePicture picture) { return blockres::PieceName(kind, static_cast<int>(picture)); };
    // Depths shared by block and belt mode; the belt adds its machinery between the holes and the
    // blocks.
    std::map<std::string, int> depths{
        {"block_bg.png", 0}, {piece(kHole), 1}, {piece(kShadow), 12}, {piece(kBlock), 13}};
    if (GetParam() == BLOCKTYPE_SCROLL) depths.insert({{"gear.png", 2}, {"belt_shadow.png", 3}, {"belt.png", 4}});
    if (GetParam() == BLOCKTYPE_LINE) {
        // Line mode replaces the whole table, as it has dots and lines and keeps its shadows
        // lower.
        depths = {
            {piece(kHole), 1}, {"point_01.png", 6}, {piece(kShadow), 7}, {"line_01.png", 9}, {"point_02.png", 10}};
    }

    // No line has been laid yet, so in line mode one exists just while a block is held.
    game.Down(game.BlockOf(kind));
    game.Move(game.ToWindow({500, 360}));
    game.Step(2);
    for (auto const& [name, z] : depths) EXPECT_EQ(game.SpriteOf(name).z(), z) << name;
    // The result popup is in the tree during play already, but the default search passes over it,
    // which other tests rely on to wait for it. At 18 it lies above the board's highest piece, at
    // 13.
    EXPECT_EQ(game.Find<CBlockStep>(Stage::Which::kAll)->z(), 18);
}

// Screen and hub both feed the step clock in a frame, which must neither double time nor lose it.
TEST(BlockScene, KeepsItsPaceAtAnyFrameRate) {
    BlockPlay game(BLOCKTYPE_SCROLL, 1);
    for (int const rate : {20, 30, 60, 144}) {
        SCOPED_TRACE(rate);
        float const frame = 1.f / rate;
        // Closes the start popup in the first round, and the praise of the previous step in the
        // later ones.
        game.Dismiss();
        int const kind = game.OpenKinds().front();
        // The block added last has the longest way still to go, so it stays on the belt while it
        // is being timed.
        CMoveArea const& newest = *game.Process().m_cBlocks.back().second;
        float const before = newest.Center().x;
        // As many frames as the rate make one second, in which the belt moves 100 units to the
        // left.
        game.Step(rate, frame);
        EXPECT_NEAR(before - newest.Center().x, 100, 3);

        engine::Point const hole = game.CenterOf(*game.Piece(kind, kHole));
        game.Down(game.BlockOf(kind));
        game.Up(hole);
        int frames = 0;
        // One right block ends a step in this mode. The frame limit of five seconds turns a result
        // that fails to come into a failed expectation instead of an endless loop.
        for (; !game.Find<CBlockStep>() && frames < 5 * rate; ++frames) game.Step(1, frame);
        // The tolerance of 0.11 s leaves room for two frames at the slowest rate, 2 / 20 = 0.1 s.
        EXPECT_NEAR(frames * frame, 0.45 + 1.3, 0.11) << "the flight, and the wait for the result";

        game.TakeSounds();
        for (frames = 0; game.TakeSounds().empty() && frames < 5 * rate; ++frames) game.Step(1, frame);
        EXPECT_NEAR(frames * frame, 1, 0.11) << "the spoken praise";
    }
}

TEST(BlockScene, SingleTouchesPlayAndThrowStarsToo) {
    BlockPlay game;
    game.Dismiss();
    game.Screen().enableTouch(false);
    // From here on touches take the path for single fingers, which must give the same results:
    // stars over an empty cell, and a step that can be solved without a miss.
    game.Screen().SetTouchOnly(true);
    game.TapDesign({840, 150});
    EXPECT_TRUE(game.RunUntil([&] { return CountSprites(game, "new_particle") > 0; }, 0.2f));
    game.SolveStep();
    EXPECT_TRUE(game.FindSprite("great.png"));
}

TEST(BlockScene, AMissPlopsAndASilentPackSaysNoName) {
    BlockPlay game;
    game.Dismiss();
    int const kind = game.OpenKinds().front();
    // A tap lets go of the block where it lies, away from its hole. That gives the first sound,
    // and the second comes from placing the same block afterwards.
    game.Tap(game.BlockOf(kind));
    game.Run(0.5f);
    game.Place(kind);
    EXPECT_EQ(game.TakeSounds(), (Names{"block_ok1", "block_ok2"}));
}

TEST(BlockScene, ATouchOnNothingThrowsStarsAndOneOnAPopupDoesNot) {
    BlockPlay game;
    game.Dismiss();
    game.Run(0.2f);
    // Closing the popup must not have left any stars behind.
    EXPECT_EQ(CountSprites(game, "new_particle"), 0);

    engine::Point const emptyCell{840, 150};
    game.TapDesign(emptyCell);
    ASSERT_TRUE(game.RunUntil([&] { return CountSprites(game, "new_particle") >= 5; }, 0.2f));
    // The newest sprite comes last in the list, so this is a star, which must start close to the
    // finger.
    engine::Point const star = game.DesignBounds(*game.Sprites().back()).center();
    EXPECT_NEAR(star.x, emptyCell.x, 40);
    EXPECT_NEAR(star.y, emptyCell.y, 40);
    EXPECT_TRUE(game.RunUntil([&] { return CountSprites(game, "new_particle") == 0; }));
}

TEST(BlockScene, OfTwoFingersOnAPopupNoneReachesTheBoardBelow) {
    BlockPlay game;
    auto const touchTwice = [&](engine::Point first, engine::Point second) {
        // Both fingers are down before either lifts. The first closes the popup, and the second
        // must not pick up the block that lies under it.
        for (int const finger : {0, 1}) game.Down(finger == 0 ? first : second, finger);
        for (int const finger : {0, 1}) game.Up(finger == 0 ? first : second, finger);
        game.Run(1);
    };
    engine::Point const block = game.BlockOf(game.OpenKinds().front());
    touchTwice(block, block);
    EXPECT_FALSE(game.Find<CBlockStart>());
    EXPECT_EQ(game.TakeSounds(), Names{});
    EXPECT_FALSE(game.Process().IsFail());
    game.SolveStep();
    EXPECT_TRUE(game.FindSprite("great.png"));
}

TEST(BlockScene, ABlockInTheTunnelCannotBePicked) {
    BlockPlay game(BLOCKTYPE_SCROLL, 0, kPhone);
    game.Dismiss();
    for (int i = 0; i < 3; ++i) {
        // The point is right of the 960 units of the board, in a margin that the wide phone has.
        // Between the taps the belt moves on by 100 units, so each finds the blocks elsewhere.
        game.TapDesign({1060, 500});
        game.Run(1);
    }
    EXPECT_EQ(game.TakeSounds(), Names{});
    EXPECT_FALSE(game.Process().IsFail());
}

TEST(BlockScene, ACancelledTouchLetsTheBlockGo) {
    BlockPlay game;
    game.Dismiss();
    game.Down(game.BlockOf(game.OpenKinds().front()));
    game.Cancel(game.ToWindow({840, 100}));
    game.Run(0.5f);
    // The dropped block can be taken again, but the cancelled touch counts as a miss, so the
    // praise is "good" instead of "great".
    game.SolveStep();
    EXPECT_TRUE(game.FindSprite("good.png"));
}

TEST(BlockScene, HomeIsDeadUnderAPopupAndElseSavesAndLeaves) {
    BlockPlay game(BLOCKTYPE_BLOCK, 3);
    game.TapHome();
    game.Step(2);
    EXPECT_FALSE(engine::director().isChangingScene());
    EXPECT_FALSE(game.Find<CBlockStart>()) << "the touch went to the popup";
    game.SolveStep();
    game.Step();
    // This tap lands on the praise popup and closes it, just as the first one closed the start
    // popup, so neither leaves the game.
    game.TapHome();
    game.Step(2);
    EXPECT_FALSE(engine::director().isChangingScene());

    // Without the old file, its presence further down proves that Home has saved.
    std::filesystem::remove(game.RecordPath());
    game.TakeSounds();
    game.TapHome();
    EXPECT_THAT(game.Audio().requests(), testing::Contains(engine::audio::Request{engine::audio::Request::stopMusic}));
    EXPECT_EQ(game.TakeSounds(), Names{"btn1"});
    EXPECT_TRUE(std::filesystem::exists(game.RecordPath()));
    ASSERT_TRUE(game.WaitFor<CBlockSelect>());
    // The play's pack 3 is card 4 on the pack screen, whose numbers start at 1.
    EXPECT_EQ(game.MiddlePack(), 4);
    EXPECT_EQ(gcSelection.GetDBaseIDPtr(), game.Find<CBlockSelect>());
}

TEST(BlockScene, TheHubForgetsAScreenThatHasGone) {
    BlockPlay game;
    ASSERT_EQ(gcSelection.GetDBaseIDPtr(), &game.Screen());
    game.Show(engine::make<engine::Layer>());
    game.Step();
    EXPECT_EQ(gcSelection.GetDBaseIDPtr(), nullptr);
}

TEST(BlockScene, TheStepTimerOfAnAbandonedPlayDoesNotEndTheNextOne) {
    BlockPlay game;
    game.Dismiss();
    // The board is full but the result has not come up yet, so the hub's timer still runs when the
    // play is left.
    game.PlaceAll();
    game.Press(engine::input::Key::kBack);
    ASSERT_TRUE(game.WaitFor<CBlockSelect>());
    ASSERT_TRUE(gcSelection.IsTimer());
    game.Enter(BLOCKTYPE_BLOCK, 1);
    // Two seconds outlast the 1.3 s wait for a result, so a timer left from the first play would
    // show itself here.
    EXPECT_FALSE(game.RunUntil([&] { return game.Find<CBlockStep>(); }, 2));
}

TEST(BlockScene, LeavingAPackGivesItsTexturesBack) {
    BlockPlay game;
    // Leaves the play and tells what textures remain. By then the pack's own frames must be gone
    // from the picture cache.
    auto const bytesAfterLeaving = [&] {
        game.Press(engine::input::Key::kBack);
        EXPECT_TRUE(game.WaitFor<CBlockSelect>());
        game.Step();
        EXPECT_FALSE(engine::pictures::frame("001_00.png"));
        return engine::Texture::bytesHeld();
    };
    // This holds what the pack screen itself needs, so later visits are compared with it and not
    // with zero.
    auto const afterOne = bytesAfterLeaving();

    game.Enter(BLOCKTYPE_BLOCK, 7);
    EXPECT_GT(engine::Texture::bytesHeld(), afterOne);
    game.Dismiss();
    game.FinishPack();
    game.TapSprite("result_next_01.png");
    game.Step(2);
    EXPECT_EQ(bytesAfterLeaving(), afterOne);
}

TEST(BlockScene, RebuildingKeepsTheBoardAndThePlay) {
    BlockPlay game;
    game.Dismiss();
    game.Place(game.OpenKinds().front());
    game.Run(2);
    Names const before = game.SpriteNames();
    game.Screen().startTimer(&CBlockScene::OnChangeResize, 0.1f);
    engine::LogRecorder const log;
    game.Run(0.5f);
    // The timer's interval would fit several times into this half second, yet one logged line is
    // expected, so the rebuild has to stop its own timer.
    EXPECT_EQ(log.texts().size(), 1u) << "it runs once";
    EXPECT_EQ(game.SpriteNames(), before);
    game.SolveStep();
}

TEST(BlockScene, RebuildingUnderAPopupLeavesAWayOn) {
    BlockPlay game;
    auto const rebuild = [&] {
        game.Screen().OnChangeResize(0);
        game.Step(3);
    };
    rebuild();
    game.SolveStep();
    rebuild();
    // No popup was dismissed here: rebuilding under the praise itself takes the play to the next
    // step.
    EXPECT_EQ(game.Process().GetBlockStep(), 1);

    game.SolveStep();
    game.Down(game.ToWindow({480, 620}));  // It has closed, but its call is still queued.
    rebuild();
    game.Up(game.ToWindow({480, 620}));
    rebuild();
    // The queued call and the rebuild both want to move on, but the step may advance just once,
    // from 1 to 2.
    EXPECT_EQ(game.Process().GetBlockStep(), 2);

    game.FinishPack();
    rebuild();
    game.TapSprite("result_replay_01.png");
    EXPECT_EQ(game.Process().GetBlockStep(), 0);
}
