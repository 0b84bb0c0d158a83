// The whole game from a fresh install, started by a Java host and played by a child. Nothing here reaches into it: it
// is judged by its sprites, its sounds, its calls to the host and its save file.

#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <map>
#include <set>

#include "Library/Base/Play/Record.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Support/BlockChild.h"
#include "Tests/Support/JavaHost.h"

namespace {

using engine::Point;
using engine::Sprite;
using engine::input::Key;
using testing::AnyOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using Names = BlockChild::Names;
using enum BlockChild::Game;
using enum PiecePicture;

/// Of a time: a call is queued, or a step is due, a frame or two later.
constexpr float kLag = 3 * Stage::kFrame;

/// What the talking packs say, by kind.
std::map<int, Names> const kSpoken = {
    {3, {"bear", "rabbit", "cats", "lion", "fox", "panda", "sheep", "dog"}},
    {5, {"apple", "pear", "banana", "lemon", "verry", "peach", "watermelon"}},
    {7, {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9"}},
    {8, {"seahorse", "starfish", "octopus", "crab", "shark", "whale", "tropical_fish", "tropical_fish"}},
    {9, {"cymbals", "xylophone", "drum", "trumpet", "piano", "guitar", "violin"}},
};

std::string PackName(int pack) { return ToString::Format("packname_%02d.png", pack); }

bool IsAt(Point a, Point b) { return std::abs(a.x - b.x) < 1 && std::abs(a.y - b.y) < 1; }

// A missing sprite gives (-1, -1) instead of a crash, so a comparison with a place on the board
// fails in the ordinary way.
Point MiddleOf(Sprite* sprite) { return sprite ? BlockGame::DesignBounds(*sprite).center() : Point(-1, -1); }

/// The keys and values in the save file; none without one.
std::map<std::string, std::string> Saved() {
    struct Reader : CRecord {
        using CRecord::StringToRecord;
        // LoadRecord_Stringss delivers the pairs it has read here. The using declaration above
        // keeps the base's overloads of this name visible, which the override would otherwise
        // hide.
        int StringToRecord(RecordPairs* pairs) override {
            for (auto const& [key, value] : *pairs) fields[key] = value;
            return 0;
        }
        std::map<std::string, std::string> fields;
    } reader;
    reader.LoadRecord_Stringss(BlockGame::RecordPath(), /*cipher=*/true);
    return reader.fields;
}

bool Saves(std::function<void()> const& action) {
    // The old file goes first, so that fields found afterwards can only come from the action. If
    // the action saves nothing, no file is left, and a later Saved() is empty too.
    std::filesystem::remove(BlockGame::RecordPath());
    action();
    return !Saved().empty();
}

/// One run of the application.
struct Sitting {
    explicit Sitting(GameDevice device, std::string const& dataHome = {}) : child(device, {&host, dataHome}) {
        // Drops the calls made during the start, so that a test sees just those it causes.
        host.TakeCalls();
    }

    // The pause makes the game write its save file, so the points are read as they stand now.
    // Without a "PO" in the file, at() throws and the test fails.
    int PlayPoints() {
        host.Pause();
        host.Resume();
        return std::stoi(Saved().at("PO"));
    }

    bool MusicPlays() const { return engine::audio::isMusicPlaying(); }

    /// From a board to the choice of packs.
    void GoHome() {
        child.TapHome();
        child.Await("arrow_01.png");
    }

    // Each look empties the list of sounds. Whatever was played before the awaited sound, or in
    // the same frame, is therefore gone for later checks.
    float SecondsUntilHeard(std::string const& sound) {
        return child.SecondsUntil([&] { return std::ranges::count(child.TakeSounds(), sound) > 0; }, sound);
    }

    // Must stay before child, which gets its address: members are built in this order and
    // destroyed in reverse, so the host outlives the child.
    JavaHost host;
    BlockChild child;
};

class PlayedThrough : public testing::TestWithParam<GameDevice>, protected Sitting {
protected:
    PlayedThrough() : Sitting(GetParam()) {}

    /// How far what keeps to the window's left or right edge lies beyond the design area.
    float Margin() const { return (GetParam().width * 640.f / GetParam().height - 960) / 2; }

    void ExpectExitQuestion() {
        EXPECT_TRUE(Saves([&] { child.Press(Key::kBack); }));
        // This must be the one call in the list, so whoever has set off other calls has to take
        // them before asking.
        EXPECT_THAT(host.TakeCalls(), ElementsAre("ShowDialogEnd(Notice, Do you want to EXIT!)"));
    }

    // The tray has three rows of 210 units: the holes stand in the middle one at 315, the blocks
    // above it at 105 or below it at 525. The rightmost cell of the top row stays empty for the
    // home button.
    void ExpectTrayLayout() {
        for (int const kind : child.OpenKinds()) {
            EXPECT_NEAR(MiddleOf(child.Piece(kind, kHole)).y, 315, 1);
            Point const block = MiddleOf(child.Piece(kind, kBlock));
            EXPECT_NEAR(std::abs(block.y - 315), 210, 1);
            EXPECT_FALSE(block.x > 720 && block.y < 210) << "under the home button";
        }
    }

    /// From the start popup to the popup at the pack's end, without a mistake.
    void PlayPack(int pack, BlockChild::Game game) {
        SCOPED_TRACE(PackName(pack));
        child.Await("start.png");
        EXPECT_TRUE(child.Sees(PackName(pack)));
        child.Dismiss();
        child.TakeSounds();

        int const steps = pack == 1 ? 5 : 8;
        for (int step = 1; step <= steps; ++step) {
            SCOPED_TRACE(step);
            std::vector<int> const kinds = child.OpenKinds();
            // The belt shows one hole at a time. The other games show three, except that the block
            // game eases in: steps 1 to 3 of pack 1 have two.
            int const holes = game == kBeltGame ? 1 : game == kBlockGame && pack == 1 && step <= 3 ? 2 : 3;
            // The set drops repeated kinds, so this also proves that no kind appears twice in a
            // step.
            ASSERT_EQ(std::ssize(std::set(kinds.begin(), kinds.end())), holes);
            if (game == kBlockGame) ExpectTrayLayout();

            Names sounds;
            // Builds the exact order of sounds: for each piece the hit and then its word, if the
            // pack speaks, and "tada" at the end. Kinds count from 1 and the words from 0. The
            // comparison relies on SolveStep taking the pieces in the order of OpenKinds.
            for (int const kind : kinds) {
                sounds.push_back(game == kLineGame ? "block_ok1" : "block_ok2");
                if (kSpoken.contains(pack)) sounds.push_back(kSpoken.at(pack).at(kind - 1));
            }
            sounds.push_back("tada");
            child.SolveStep();
            EXPECT_EQ(child.TakeSounds(), sounds);
            EXPECT_THAT(child.SpriteNames(),
                        testing::IsSupersetOf(
                            Names{"great.png", PackName(pack), ToString::Format("num%d_%02d.png", steps, step)}));
            // A step in between must not write the save file; only closing the praise of the last
            // one does, such as step 5 of pack 1.
            EXPECT_EQ(Saves([&] { child.Dismiss(); }), step == steps);
        }
        EXPECT_TRUE(StandsAt(child, "result_home_01.png", {203, 325}));
        EXPECT_TRUE(StandsAt(child, "result_replay_01.png", {388, 325}));
        EXPECT_TRUE(StandsAt(child, "result_next_01.png", {573, 325}));
    }

    void Click(std::string_view button) {
        child.TakeSounds();
        child.TapSprite(button);
        EXPECT_THAT(child.TakeSounds(), ElementsAre("btn1")) << button;
    }

    /// Plays on from the start popup of `first` to that of `last`, and through it.
    void PlayPacks(int first, int last, BlockChild::Game game) {
        // The caller has already opened the first pack, and the later ones are reached through the
        // popup at the end of the one before. After a failure the loop stops, since the next popup
        // may never come.
        for (int pack = first; pack <= last && !HasFailure(); ++pack) {
            if (pack != first) Click("result_next_01.png");
            PlayPack(pack, game);
        }
    }

    /// Lets the block go that far from the middle of its hole, in design units.
    void Drop(int kind, Point offset) {
        child.Drag(child.BlockOf(kind), child.ToWindow(MiddleOf(child.Piece(kind, kHole)) + offset));
    }
};

INSTANTIATE_TEST_SUITE_P(Block, PlayedThrough, testing::Values(GameDevice{960, 640}, GameDevice{2400, 1080, 1}));

// Logo and title

TEST_P(PlayedThrough, TheLogoStaysASecondWhateverIsTouched) {
    EXPECT_TRUE(child.Sees("logo_5G_01.png"));
    EXPECT_EQ(child.Pixel({3, 3}), engine::kWhite);
    child.TapDesign({480, 320});
    // The search begins after the tap, so two frames are added for it before the sum is held
    // against one second.
    EXPECT_NEAR(2 * Stage::kFrame + child.SecondsUntilSeen("tab.png"), 1, kLag);
    EXPECT_NEAR(child.SecondsUntil([] { return !engine::director().isChangingScene(); }, "the fade"), 0.2, kLag);
    child.Run(1);
    EXPECT_TRUE(child.Sees("tab.png"));
}

// With language 1 the logo stays twice as long as in the test above.
TEST(PlayedThroughInKorea, TheLogoStaysTwoSeconds) {
    Sitting sitting({.language = 1});
    EXPECT_NEAR(sitting.child.SecondsUntilSeen("tab.png"), 2, kLag);
}

TEST_P(PlayedThrough, TheTitleMovesInSilenceUntilItIsTouched) {
    child.Await("tab.png");
    ASSERT_EQ(child.SpritesLike("cloud_").size(), 5u);
    Sprite* const cloud = child.FindSprite("cloud_01.png");
    std::set<int> light;
    std::set<float> mascot;
    float nearestSparkle = 1000, furthestSparkle = 0;

    Point before = MiddleOf(cloud);
    child.Step(2);
    EXPECT_LT(MiddleOf(cloud).x, before.x);
    // Samples the title in each frame until the cloud jumps. It drifts left, so its x falls from
    // frame to frame; the first rise means that it has left the window and starts again.
    // std::exchange compares with the last frame's place and stores the new one in the same step.
    child.SecondsUntil(
        [&] {
            light.insert(child.SpritesLike("bg_ef").at(0)->opacity());
            Point const corner = child.DesignBounds(*child.SpritesLike("funny_").at(0)).origin;
            EXPECT_NEAR(corner.x, 342, 0.5);
            mascot.insert(corner.y);
            for (Sprite* const sparkle : child.SpritesLike("main_particle")) {
                float const way = std::hypot(MiddleOf(sparkle).x - 480, MiddleOf(sparkle).y - 300);
                nearestSparkle = std::min(nearestSparkle, way);
                furthestSparkle = std::max(furthestSparkle, way);
            }
            return std::exchange(before, MiddleOf(cloud)).x < MiddleOf(cloud).x;
        },
        "the cloud to come back");
    // The loop stored the place after the jump, which has to be beyond the right edge of the
    // window, not just of the design area.
    EXPECT_GT(before.x, 960 + Margin());
    EXPECT_LT(*light.begin(), 20);
    EXPECT_EQ(*light.rbegin(), 255);
    EXPECT_NEAR(*mascot.begin(), 212 - 8, 1);
    EXPECT_GT(*mascot.rbegin(), 212);
    // The sparkles are born near (480, 300) and fly outwards, so the samples must include both
    // some close to that point and some far from it.
    EXPECT_LT(nearestSparkle, 15);
    EXPECT_GT(furthestSparkle, 300);

    ExpectExitQuestion();
    child.Tap({2, 2});
    child.Await("arrow_01.png");
    EXPECT_THAT(child.TakeSounds(), IsEmpty());
    child.TapSprite("gift_01.png");
    ExpectExitQuestion();
}

// The choice of packs

TEST_P(PlayedThrough, AGiftComesOnceAndTheRequestForAReviewUntilItIsWritten) {
    child.PassTitle();
    EXPECT_TRUE(child.Sees("join_con.png"));
    // The gift's box has no buttons to refuse or to write; these belong to the request that uses
    // the same box later.
    EXPECT_FALSE(child.Sees("no_01.png") || child.Sees("write_01.png"));
    Click("gift_01.png");
    EXPECT_EQ(PlayPoints(), 100);

    child.Begin(1);
    GoHome();
    // The request appears on the first return from a pack. Left unanswered it comes again, and
    // once answered it adds 100 points to the gift's 100 and stays away.
    EXPECT_TRUE(child.Sees("write_con.png") && child.Sees("no_01.png"));
    child.Begin(1, kLineGame);  // Leaves it unanswered.
    GoHome();
    host.TakeCalls();
    Click("write_01.png");
    EXPECT_THAT(host.TakeCalls(), ElementsAre(StartsWith("OpenPackageLink(")));
    EXPECT_EQ(PlayPoints(), 200);

    child.Begin(3);
    GoHome();
    EXPECT_FALSE(child.Sees("box.png"));
    EXPECT_EQ(PlayPoints(), 200) << "nothing is charged";
}

// In POSIX zone names the sign counts westward: TEST+12 is twelve hours behind UTC and TEST-12
// twelve hours ahead. Changing from the first to the second therefore moves the local clock on by
// exactly 24 hours, whatever the time of the run.
TEST_P(PlayedThrough, NoThanksBringsTheRequestBackADayLater) {
    // Time zones turn the local clock.
    setenv("TZ", "TEST+12", /*overwrite=*/1);
    child.TakeGift();
    auto const isAskedAfterAPlayIn = [&](char const* zone) {
        child.Begin(1);
        setenv("TZ", zone, /*overwrite=*/1);
        GoHome();
        return child.Sees("write_con.png");
    };
    ASSERT_TRUE(isAskedAfterAPlayIn("TEST-12"));
    // The refusal is given on the earlier day. A return on that same day must not ask again, while
    // one 24 hours later must.
    setenv("TZ", "TEST+12", /*overwrite=*/1);
    Click("no_01.png");
    EXPECT_FALSE(isAskedAfterAPlayIn("TEST+12"));
    EXPECT_TRUE(isAskedAfterAPlayIn("TEST-12"));
    EXPECT_EQ(PlayPoints(), 100);
}

TEST_P(PlayedThrough, TheCardsTurnByArrowsAndTaps) {
    child.TakeGift();
    // The cards form a ring: with pack 1 in the middle, the last two packs stand on its left.
    EXPECT_THAT(child.CardPacks(), ElementsAre(8, 9, 1, 2, 3));
    EXPECT_TRUE(StandsAt(child, "pack_01_02.png", {323, 112}));
    std::map<float, char> digits;
    // The map sorts the digits by their place, so they can be read from left to right whatever the
    // drawing order. In a name like "num_01.png" the character at index 5 is the digit.
    for (Sprite* const digit : child.SpritesLike("num_0")) digits[MiddleOf(digit).x] = digit->frame()->name()[5];
    std::string prices;
    for (auto const& [x, digit] : digits) prices += digit;
    EXPECT_EQ(prices, "151551015");

    std::set<int> glow;
    for (int frame = 0; frame < 60; ++frame) {
        child.Step();
        glow.insert(child.SpriteOf("pack_ef.png").opacity());
    }
    EXPECT_GT(*glow.rbegin() - *glow.begin(), 200);

    // The cards move towards the arrow that is touched: the left one brings pack 2 from the right
    // into the middle, and the right one then brings back pack 1. The rows must keep this order,
    // as the sprites are taken in it too.
    struct {
        Point corner;
        int pack;
        char const* picture;
    } const arrows[] = {{{12 - Margin(), 129}, 2, "pack_02_02.png"}, {{866 + Margin(), 129}, 1, "pack_01_02.png"}};
    for (int i = 0; auto const& arrow : arrows) {
        Sprite& button = *child.Sprites("arrow_01.png").at(i++);
        EXPECT_TRUE(IsAt(child.DesignBounds(button).origin, arrow.corner));
        child.Tap(child.CenterOf(button));
        EXPECT_NEAR(child.SecondsUntil(
                        [&] {
                            return !!StandsAt(child, arrow.picture, {323, 112});
                        },
                        "the card"),
                    0.2, kLag);
        child.Step(3);
        EXPECT_EQ(child.LargeCard(), arrow.pack);
        EXPECT_THAT(child.TakeSounds(), ElementsAre("btn1"));
    }

    child.TapSprite("pack_02_02_S.png");
    child.Run(1);
    EXPECT_EQ(child.LargeCard(), 3);
    // One sound for each card that passes the middle: two on the way from 1 to 3, then one from 3
    // back to 2.
    EXPECT_THAT(child.TakeSounds(), ElementsAre("select_block1", "select_block1"));
    child.TapSprite("pack_02_02.png");
    child.Run(1);
    EXPECT_EQ(child.LargeCard(), 2);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("select_block1"));
}

// The block game

TEST_P(PlayedThrough, TheLargeCardLeadsToTheStartPopupUnderWhichHomeIsDead) {
    child.TakeGift();
    child.TapSprite("pack_01_02.png");
    EXPECT_THAT(child.TakeSounds(), ElementsAre("select_block2"));
    EXPECT_NEAR(child.SecondsUntilSeen("start.png"), 0.2, kLag);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("bg3"));
    EXPECT_TRUE(MusicPlays());
    EXPECT_TRUE(child.Sees(PackName(1)));
    EXPECT_THAT(child.SpritesLike("funny_"), testing::Not(IsEmpty()));
    // Nobody touches the popup here, so it has to close by itself.
    EXPECT_NEAR(child.SecondsUntilGone("start.png"), 2.8, kLag);

    child.Step(2);
    GoHome();
    Click("no_01.png");
    child.Choose(1);
    child.TakeSounds();
    child.TapHome();
    // The touch ends the popup and does nothing else: a second later the board is still there, and
    // no button has sounded.
    EXPECT_FALSE(child.Sees("start.png"));
    child.Run(1);
    EXPECT_TRUE(child.Sees("home_01.png"));
    EXPECT_THAT(child.TakeSounds(), IsEmpty());
}

TEST_P(PlayedThrough, ABlockIsLiftedAndFliesIntoItsOutline) {
    child.TakeGift();
    child.Begin(3);
    int const kind = child.OpenKinds().front();
    Point const start = child.BlockOf(kind);
    child.Down(start);
    child.Step(2);
    EXPECT_NEAR(child.DesignBounds(*child.Piece(kind, kBlock)).size.width, 309 * 1.2, 1);
    EXPECT_GT(MiddleOf(child.Piece(kind, kShadow)).y, MiddleOf(child.Piece(kind, kBlock)).y + 20);
    EXPECT_THAT(child.TakeSounds(), IsEmpty());

    Point const hole = MiddleOf(child.Piece(kind, kHole));
    // The block is let go 210 * 0.58 = 121.8 units below the middle of its hole and must still
    // count as a hit. The next test's 210 * 0.62 = 130.2 is a miss, so the limit lies between the
    // two.
    Point const barelyOn = child.ToWindow(hole + Point(0, 210 * (1 - 0.42f)));
    child.Move(barelyOn);
    child.Up(barelyOn);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok2"));
    child.Run(0.2f);
    EXPECT_THAT(child.SpriteNames(), Contains(AnyOf("particle_05.png", "particle_06.png", "particle_07.png")));
    float const flashAngle = child.SpriteOf("particle_04.png").rotation();
    // The 0.2 seconds already run are added back. The word comes with the landing, 0.45 seconds
    // after the finger has let go.
    EXPECT_NEAR(0.2 + SecondsUntilHeard(kSpoken.at(3).at(kind - 1)), 0.45, kLag);
    EXPECT_NE(child.SpriteOf("particle_04.png").rotation(), flashAngle);
    EXPECT_TRUE(IsAt(MiddleOf(child.Piece(kind, kPlaced)), hole));
    EXPECT_FALSE(child.Piece(kind, kHole));
}

TEST_P(PlayedThrough, AMissFliesToTheNearestFreeCellAndATouchOnNothingThrowsStars) {
    child.TakeGift();
    child.Begin(1);
    std::vector<int> const kinds = child.OpenKinds();
    Drop(kinds[0], {0, 210 * (1 - 0.38f)});
    EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok1"));
    child.Run(0.3f);

    // Looks for the first free cell of the top row, at x = 120, 360 or 600. This step has two
    // blocks, so the search ends at 600 at the latest and never reaches the cell under the home
    // button.
    Point cell(120, 105);
    while (std::ranges::any_of(kinds, [&](int kind) { return IsAt(MiddleOf(child.Piece(kind, kBlock)), cell); })) {
        cell.x += 240;
    }
    // Let go 50 right of and 40 above the cell's middle, the block must still come to rest exactly
    // in the middle.
    child.Drag(child.BlockOf(kinds[0]), child.ToWindow(cell + Point(50, -40)));
    EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok1"));
    auto const hasArrived = [&] { return IsAt(MiddleOf(child.Piece(kinds[0], kBlock)), cell); };
    EXPECT_NEAR(child.SecondsUntil(hasArrived, "the block's return"), 0.25, kLag);

    // A drag that began on a block must throw no stars, even though it ended on an empty cell.
    child.Step(3);
    EXPECT_THAT(child.SpritesLike("new_particle"), IsEmpty());
    Point const nothing(480, 315);
    child.TapDesign(nothing);
    child.SecondsUntil([&] { return !child.SpritesLike("new_particle").empty(); }, "stars");
    Point const star = MiddleOf(child.SpritesLike("new_particle").front());
    EXPECT_LT(std::hypot(star.x - nothing.x, star.y - nothing.y), 20);
    EXPECT_THAT(child.TakeSounds(), IsEmpty());
}

TEST_P(PlayedThrough, AStepIsPraisedByHowItWent) {
    struct {
        bool miss;
        std::string word;
        float seconds;
    } const steps[] = {{true, "good", 2.8f}, {false, "great", 3.4f}};

    child.TakeGift();
    child.Begin(1);
    for (auto const& step : steps) {
        SCOPED_TRACE(step.word);
        std::vector<int> const kinds = child.OpenKinds();
        ASSERT_EQ(kinds.size(), 2u);
        // Merely picking up a block and letting it go where it stood counts as a miss, and turns
        // "great" into "good". The wait after it lasts longer than the 0.25 seconds of the flight
        // back.
        if (step.miss) child.Tap(child.BlockOf(kinds[0]));
        child.Run(0.3f);
        child.Place(kinds[0]);
        Drop(kinds[1], {});
        child.SecondsUntil([&] { return child.OpenKinds().empty(); }, "the landing");
        EXPECT_NEAR(SecondsUntilHeard("tada"), 1.3, kLag);
        EXPECT_TRUE(child.Sees(step.word + ".png"));

        float const untilSpoken = SecondsUntilHeard(step.word);
        EXPECT_NEAR(untilSpoken, 1, kLag);
        EXPECT_TRUE(child.Sees("particle_01.png")) << "confetti";
        // Both times are counted from "tada", so the second until the word is added to the rest.
        // Praise for a step without a miss stays 0.6 seconds longer.
        EXPECT_NEAR(untilSpoken + child.SecondsUntilGone(step.word + ".png"), step.seconds, kLag);
        child.Step(3);
    }

    child.SolveStep();
    child.Down(child.ToWindow({480, 320}));
    // A touch ends the praise at once, without waiting for its time. The step that follows is the
    // fourth of pack 1, the first with three blocks.
    EXPECT_FALSE(child.SeesPraise());
    child.Step(3);
    EXPECT_EQ(child.OpenKinds().size(), 3u);
}

TEST_P(PlayedThrough, NinePacksLeadRoundToTheFirstAndHoldNoMoreTexturesThanOne) {
    child.TakeGift();
    child.Choose(1);
    PlayPack(1, kBlockGame);
    Click("result_home_01.png");
    child.Await("arrow_01.png");
    Click("no_01.png");
    // Measured on the choice of packs with card 1 in the middle and no box open. The second
    // measurement has to be taken in the same state, or the two sizes could not be equal.
    std::size_t const bytesAfterOne = engine::Texture::bytesHeld();

    child.Choose(2);
    // Shows that the number reacts to a loaded pack, without which the equality at the end would
    // prove little.
    EXPECT_GT(engine::Texture::bytesHeld(), bytesAfterOne);
    PlayPacks(2, 9, kBlockGame);
    Click("result_next_01.png");
    child.Await("start.png");
    EXPECT_TRUE(child.Sees(PackName(1)));
    child.Dismiss();
    GoHome();
    child.Step();
    EXPECT_EQ(child.LargeCard(), 1);
    EXPECT_EQ(engine::Texture::bytesHeld(), bytesAfterOne);
    EXPECT_EQ(PlayPoints(), 100);
}

TEST_P(PlayedThrough, AgainPlaysTheSamePackFromItsStart) {
    child.TakeGift();
    child.Choose(1);
    PlayPack(1, kBlockGame);
    // Home is dead under the popup at the end as well, so the replay button must still be there a
    // second later.
    child.TapHome();
    child.Run(1);
    Click("result_replay_01.png");
    PlayPack(1, kBlockGame);
}

TEST_P(PlayedThrough, HomeAndTheBackKeyStopTheMusicSaveAndShowThePack) {
    child.TakeGift();
    auto const expectLeaving = [&](int pack, std::function<void()> const& leave) {
        // The music must play first, or its silence after leaving would prove nothing.
        EXPECT_TRUE(MusicPlays());
        EXPECT_TRUE(Saves(leave));
        EXPECT_FALSE(MusicPlays());
        child.Await("arrow_01.png");
        EXPECT_EQ(child.LargeCard(), pack);
    };
    auto const pressBack = [&] { child.Press(Key::kBack); };

    child.Begin(2);
    EXPECT_TRUE(StandsAt(child, "home_01.png", {876 + Margin(), 3}));
    child.SolveStep();
    child.Step(2);
    child.TapHome();  // Dead: the touch ends the praise.
    child.Run(0.5f);
    expectLeaving(2, [&] { Click("home_01.png"); });
    Click("no_01.png");

    // The back key is tried under the start popup, during the praise and with a finger on a block.
    // In the first two a touch on home is dead, but the key must still save and leave.
    child.Choose(3);
    expectLeaving(3, pressBack);
    child.Begin(4);
    child.SolveStep();
    expectLeaving(4, pressBack);
    child.Begin(5);
    child.Down(child.BlockOf(child.OpenKinds().front()));
    expectLeaving(5, pressBack);
}

TEST_P(PlayedThrough, TheBackgroundStopsTheMusicAndSavesAndTheGameGoesOn) {
    child.TakeGift();
    child.Begin(2);
    child.Place(child.OpenKinds().front());
    // Gives the flight and its particles time to disappear, so that the list of sprites is steady
    // and can be compared after the return.
    child.Run(2);
    Names const board = child.SpriteNames();
    child.TakeSounds();

    EXPECT_TRUE(Saves([&] { host.Pause(); }));
    EXPECT_FALSE(MusicPlays());
    child.Run(1);
    host.Init(GetParam().width, GetParam().height);
    host.Resume();
    child.Run(1);
    EXPECT_EQ(child.SpriteNames(), board);
    child.SolveStep();
    // One of the three blocks was placed before the pause, so just two hits remain. Pack 2 speaks
    // no words.
    EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok2", "block_ok2", "tada"));
    EXPECT_TRUE(MusicPlays());
}

TEST_P(PlayedThrough, EveryScreenFollowsANewSurfaceAndKeepsItsState) {
    child.Await("tab.png");
    auto const changeTo = [&](int width, int height) {
        host.Init(width, height);
        child.Step(3);
    };
    changeTo(1136, 640);
    EXPECT_TRUE(child.Sees("tab_5G.png"));
    changeTo(800, 600);
    child.PassTitle();

    changeTo(1280, 600);
    EXPECT_TRUE(StandsAt(child, "gift_01.png", {346, 387}));
    Click("gift_01.png");
    child.TapSprite("pack_02_02.png");
    child.Run(0.5f);
    child.TapSprite("pack_03_02.png");  // The change comes while the cards move, and ends that.
    changeTo(480, 320);
    child.Run(0.5f);
    EXPECT_FALSE(child.Sees("box.png"));
    // The row starts two places left of the large card, so the large one is pack 3: the
    // interrupted move ended at its goal and not where it was cut off.
    EXPECT_THAT(child.CardPacks(), ElementsAre(1, 2, 3, 4, 5));
    EXPECT_TRUE(StandsAt(child, "pack_02_02.png", {126, 271}));  // The second pack, left of the middle.

    child.Begin(2);
    child.Place(child.OpenKinds().front());
    changeTo(640, 960);
    child.Screenshot("turned");
    // The block placed before the turn still counts, which leaves two of three.
    EXPECT_EQ(child.OpenKinds().size(), 2u);
    ExpectTrayLayout();
    child.SolveStep();
    EXPECT_TRUE(child.Sees("great.png"));
}

// The other two games

TEST_P(PlayedThrough, TheBeltRunsUnlessABlockIsHeldOrFlies) {
    child.TakeGift();
    EXPECT_TRUE(StandsAt(child, "game1_01.png", {16 - Margin(), 529}));
    child.Choose(1, kBeltGame);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("btn2", "bg5"));
    child.Dismiss();
    int const wanted = child.OpenKinds().at(0);
    EXPECT_TRUE(IsAt(child.DesignBounds(*child.Piece(wanted, kHole)).origin, {323, 74}));

    // Two blocks that stay in reach for a while: one is watched, and a wrong one is picked.
    std::vector<Sprite*> blocks = child.SpritesLike("0");
    // Keeps blocks whose middle lies between 290 and 910. The belt carries them left by 100 units
    // a second and runs for less than two seconds in these checks, so the watched one is still on
    // the board at the end.
    std::erase_if(blocks, [](Sprite* sprite) {
        return !sprite->frame()->name().ends_with("_00.png") || std::abs(MiddleOf(sprite).x - 600) > 310;
    });
    ASSERT_EQ(blocks.size(), 2u);
    // std::stoi reads the digits before the underscore, so "003_00.png" is kind 3. After the swap
    // the second block is not the wanted kind, as long as the two differ.
    if (std::stoi(blocks[1]->frame()->name()) == wanted) std::swap(blocks[0], blocks[1]);
    std::string const watched = blocks[0]->frame()->name();
    int const wrong = std::stoi(blocks[1]->frame()->name());
    auto const wayIn = [&](float seconds) {
        float const from = MiddleOf(child.FindSprite(watched)).x;
        child.Run(seconds);
        return from - MiddleOf(child.FindSprite(watched)).x;
    };
    EXPECT_NEAR(wayIn(1), 100, 2);

    child.Down(child.BlockOf(wrong));
    child.Move(child.HoleOf(wanted));
    // The belt stands while the block is held and during the 0.25 seconds of its flight back. The
    // first 0.2 are measured below, the next 0.1 cover the landing, and then it runs at its old
    // speed.
    EXPECT_NEAR(wayIn(1), 0, 0.01);
    child.Up(child.HoleOf(wanted));
    EXPECT_NEAR(wayIn(0.2f), 0, 0.01);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok1"));
    child.Run(0.1f);
    EXPECT_NEAR(wayIn(0.5f), 50, 2);
    child.SolveStep();
    // The wrong block held over the hole counts as a miss, hence no "great".
    EXPECT_TRUE(child.Sees("good.png"));
}

TEST_P(PlayedThrough, TwoPacksOnTheBelt) {
    child.TakeGift();
    child.Choose(9, kBeltGame);
    PlayPack(9, kBeltGame);
    // After pack 9 the belt goes on with pack 1, like the block game.
    Click("result_next_01.png");
    PlayPack(1, kBeltGame);
}

TEST_P(PlayedThrough, ALineStaysOnlyBetweenLikePictures) {
    child.TakeGift();
    EXPECT_TRUE(StandsAt(child, "game2_01.png", {692 + Margin(), 529}));
    child.Choose(5, kLineGame);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("btn2", "bg5"));
    child.Dismiss();
    std::vector<int> const kinds = child.OpenKinds();
    ASSERT_EQ(kinds.size(), 3u);
    for (int const kind : kinds) {
        EXPECT_LT(MiddleOf(child.Piece(kind, kHole)).y, 266);
        EXPECT_GT(MiddleOf(child.Piece(kind, kBlock)).y, 472);
    }
    auto const lines = [&] { return child.Sprites("line_01.png").size(); };

    // Unlike pictures: the line vanishes without a sound, but the miss is remembered and makes the
    // praise at the end "good".
    child.Drag(child.HoleOf(kinds[0]), child.BlockOf(kinds[1]));
    EXPECT_EQ(lines(), 0u);
    EXPECT_THAT(child.TakeSounds(), IsEmpty());

    Point const peg = child.ToWindow({MiddleOf(child.Piece(kinds[2], kHole)).x, 320});
    // A line may be drawn downwards, upwards, or from the spot at y = 320 below the upper picture,
    // and each way must connect.
    Point const ends[][2] = {{child.HoleOf(kinds[0]), child.BlockOf(kinds[0])},
                             {child.BlockOf(kinds[1]), child.HoleOf(kinds[1])},
                             {peg, child.BlockOf(kinds[2])}};
    for (std::size_t i = 0; i < kinds.size(); ++i) {
        child.Drag(ends[i][0], ends[i][1]);
        EXPECT_EQ(lines(), i + 1);
        EXPECT_THAT(child.TakeSounds(), ElementsAre("block_ok1", kSpoken.at(5).at(kinds[i] - 1)));
    }
    child.Run(0.5f);
    child.Tap(peg);  // It must not put the result off.
    // The half second and the two frames of the tap are added back. Had the tap restarted the
    // wait, the sum would be about 1.8 instead of 1.3.
    EXPECT_NEAR(0.5 + 2 * Stage::kFrame + SecondsUntilHeard("tada"), 1.3, kLag);
    EXPECT_TRUE(child.Sees("good.png"));
}

TEST_P(PlayedThrough, TwoPacksOfLines) {
    child.TakeGift();
    // Pack 2 has no words and pack 3 has, so both orders of sounds are covered.
    child.Choose(2, kLineGame);
    PlayPacks(2, 3, kLineGame);
}

// From one start to the next

/// The hub lives as long as its process, so the first start gets a process of its own.
bool PassesInAnotherProcess(std::function<void()> const& part) {
    // Output still in the buffers would be copied by fork and printed by both processes.
    std::fflush(nullptr);
    pid_t const process = fork();
    if (process == 0) {
        // An exception must end here as a failure. If it left this function, the child would
        // return into the test runner and carry on with the remaining tests as a second copy.
        EXPECT_NO_THROW(part());
        std::fflush(nullptr);
        // Leaves without running the exit handlers and static destructors inherited from the
        // parent. Buffers are not flushed that way either, hence the flush just before. The exit
        // code is all that the parent learns of the child's checks.
        _exit(testing::Test::HasFailure() ? EXIT_FAILURE : EXIT_SUCCESS);
    }
    int status = -1;
    // A failed fork gives -1 and counts as a failure. The status is 0 only after a normal exit
    // with EXIT_SUCCESS, so a crash of the child is noticed too.
    return process > 0 && waitpid(process, &status, 0) == process && status == 0;
}

class PlayedTwice : public testing::TestWithParam<GameDevice> {};
INSTANTIATE_TEST_SUITE_P(Block, PlayedTwice, testing::Values(GameDevice{960, 640}, GameDevice{2400, 1080, 1}));

TEST_P(PlayedTwice, TheRecordIsKeptButNeitherPackNorStep) {
    TempFolder const dataHome;
    ASSERT_TRUE(PassesInAnotherProcess([&] {
        Sitting first(GetParam(), dataHome.Path());
        first.child.TakeGift();
        first.child.Begin(4);
        first.child.SolveStep();
        first.child.Dismiss();
        first.child.Run(10);
        first.GoHome();
        first.child.TapSprite("write_01.png");
        // The points for the answer are earned after the save made on going home, so this pause
        // has to bring them into the file.
        first.host.Pause();
    }));

    Sitting second(GetParam(), dataHome.Path());
    auto const before = Saved();
    using testing::Key;
    auto const date = testing::MatchesRegex("2[0-9]{13}");
    // The matcher wants exactly these keys, so a new one in the save file has to be added here.
    // Those without a fixed value are matched by key alone.
    EXPECT_THAT(before, testing::UnorderedElementsAre(Key("PT"), testing::Pair("PC", "1"), testing::Pair("PO", "200"),
                                                      testing::Pair("FY", date), testing::Pair("DY", date), Key("WY"),
                                                      testing::Pair("LY", date)));
    // Ten of the 14 come from the long run above. The second sitting has no such wait and adds
    // just 4.
    EXPECT_NEAR(std::stod(before.at("PT")), 14, 1);

    second.child.PassTitle();
    EXPECT_FALSE(second.child.Sees("box.png")) << "neither gift nor request";
    // Pack 4 was played last, yet the choice starts at 1 again; below, its first step comes up
    // although it was solved before.
    EXPECT_EQ(second.child.LargeCard(), 1);
    second.child.Begin(4);
    second.child.SolveStep();
    EXPECT_TRUE(second.child.Sees("num8_01.png"));
    second.child.Dismiss();
    second.GoHome();

    auto const after = Saved();
    EXPECT_EQ(after.at("PC"), "2");
    // Neither gift nor request came this time, so the points stay the same while the count beside
    // them grows.
    EXPECT_EQ(after.at("PO"), "200");
    EXPECT_EQ(after.at("FY"), before.at("FY"));
    EXPECT_NEAR(std::stod(after.at("PT")), std::stod(before.at("PT")) + 4, 1);
}

}  // namespace
