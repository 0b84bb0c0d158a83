// The whole target game with its real pictures, played by touches. It is judged by what shows and sounds.

#include <gmock/gmock.h>

#include <fstream>

#include "Games/Target/HelpSceneD.h"
#include "Games/Target/PopupPause.h"
#include "Games/Target/PopupResult.h"
#include "Tests/Games/Target/TargetChild.h"

namespace {

using engine::director;
using engine::Point;
using engine::input::Key;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

// Four frames of slack for timings read off the screen, which can only be taken in whole steps.
constexpr float kLag = 4 * Stage::kFrame;

/// The best easy score of the first mode in the file, as a new start would read it.
int SavedScore() {
    // A second process reads the file, so the answer shows what was really saved and not what the
    // running game holds in memory. An empty list gives -1, which keeps it apart from a saved
    // score of 0.
    CTargetProcess reader;
    reader.LoadPlay("/sdcard/grumblemole.dat");
    return reader.m_cTimeEasy.IsEmpty() ? -1 : reader.m_cTimeEasy.front();
}

TEST(TargetGame, LeadsFromTheIntroThroughTheLobbyToTheInstructionsAndBack) {
    TargetChild child;
    EXPECT_TRUE(StandsAt(child, "default.png", {0, 0}));
    EXPECT_FALSE(child.Sees("grade.png"));
    EXPECT_NEAR(child.SecondsUntilSeen("m_bt_play_01.png"), 1, kLag);
    child.FinishTransition();
    child.Screenshot("lobby");
    EXPECT_TRUE(StandsAt(child, "m_bg_logo.png", {16, 50}));
    // The place is kept to compare it a second later, when the sky must have drifted on.
    Point const cloud = child.CenterOf(child.SpriteOf("m_bg_sky.png"));
    child.Run(1);
    EXPECT_NE(child.CenterOf(child.SpriteOf("m_bg_sky.png")), cloud);

    // Five ways out of the instructions: the button, two keys and two drags. The first drag goes
    // 100 to the right and 20 down, the second 100 up and 10 to the right, so a slightly slanted
    // swipe must count in both directions.
    std::function<void()> const ways[] = {[&] { child.TapSprite("m_bt_back_help.png"); },
                                          [&] { child.Press(Key::kBack); }, [&] { child.Press(Key::kMenu); },
                                          [&] {
                                              child.DragDesign({200, 400}, {300, 420});
                                          },
                                          [&] {
                                              child.DragDesign({200, 400}, {210, 300});
                                          }};
    for (auto const& leave : ways) {
        child.TapSprite("m_bt_how_01.png");
        ASSERT_TRUE(child.WaitFor<CHelpSceneD>());
        child.TapDesign({240, 400});
        child.Run(0.1f);
        // Two fingers are down at once, 200 apart both ways, and each is lifted where it came
        // down. If their points were mixed up, this would look like a long drag and leave the
        // scene.
        child.Down(child.ToWindow({100, 300}), 0);
        child.Down(child.ToWindow({300, 500}), 1);
        child.Up(child.ToWindow({100, 300}), 0);
        child.Up(child.ToWindow({300, 500}), 1);
        child.Run(0.1f);
        EXPECT_FALSE(director().isChangingScene()) << "taps do nothing";
        leave();
        ASSERT_TRUE(child.WaitFor<CLobbySceneD>());
    }
}

TEST(TargetGame, ARoundFromTheModesToItsResultAndBack) {
    TargetChild child;
    child.OpenModes();
    EXPECT_TRUE(child.Audio().played().size() && engine::audio::isMusicPlaying());
    EXPECT_EQ(child.Sprites("mode03_2.png").size(), 2u) << "both are locked";
    // The number of sprites is compared before and after the tap on a locked mode, so anything
    // that popped up would be noticed, whatever its picture.
    auto const shown = child.Sprites().size();
    child.TapSprite("mode03_2.png");
    child.Run(0.5f);
    EXPECT_TRUE(child.Sees("modeselect.png"));
    EXPECT_EQ(child.Sprites().size(), shown) << "there is no score to show yet";

    child.TapSprite("mode01.png");
    child.Await("levelselect.png");
    // A picture can be seen before it has come to rest, so the exact places are compared only 0.4
    // s later.
    child.Run(0.4f);
    EXPECT_TRUE(StandsAt(child, "level_easy01.png", {29, 215}));
    EXPECT_TRUE(StandsAt(child, "level_hard02.png", {29, 435}));
    child.TapSprite("m_bt_back.png");
    child.Await("modeselect.png");
    child.Run(0.4f);
    EXPECT_TRUE(StandsAt(child, "modeselect.png", {93, 34}));
    EXPECT_TRUE(StandsAt(child, "mode02.png", {29, 343}));

    // Taking the sounds empties the list. What is taken after the countdown then covers just the
    // two taps, the three numbers and the start.
    child.TakeSounds();
    child.TapSprite("mode01.png");
    child.Await("levelselect.png");
    child.Run(0.4f);
    child.TapSprite("level_easy01.png");
    child.Await("count3.png");
    EXPECT_TRUE(StandsAt(child, "count3.png", {211, 139}));
    for (char const* next : {"count2.png", "count1.png", "start.png"}) {
        // Each picture gives way to the next after 0.8 s, so from "3" until "start" is gone it
        // takes 4 * 0.8 = 3.2 s.
        EXPECT_NEAR(child.SecondsUntilSeen(next), 0.8f, kLag);
    }
    EXPECT_NEAR(child.SecondsUntilGone("start.png"), 0.8f, kLag);
    EXPECT_THAT(child.TakeSounds(), ElementsAre("select", "select", "cntdown", "cntdown", "cntdown", "start"));

    // Ten hits without a miss are just enough for the first bonus. That is why the combo picture,
    // one "hammerup" and the better hammer are expected right after them.
    EXPECT_EQ(child.Play(10), 10);
    EXPECT_TRUE(child.Sees("combo.png"));
    EXPECT_THAT(child.TakeSounds(), Contains("hammerup").Times(1));
    // A sprite may have no frame, so this is checked before its name is read.
    auto const isBetterHammer = [](engine::Sprite* sprite) {
        return sprite->frame() && sprite->frame()->name() == "bbongmangchi_b2.png";
    };
    EXPECT_THAT(child.Nodes<engine::Sprite>(Stage::Which::kAll), Contains(testing::Truly(isBetterHammer)));
    child.Screenshot("hit");
    // The miss must end the combo and make one sound only. The sounds of the hits have been taken
    // above and can't get in the way.
    child.Miss();
    child.Run(0.2f);
    EXPECT_TRUE(child.Sees("miss.png"));
    EXPECT_FALSE(child.Sees("combo.png"));
    EXPECT_FALSE(child.Sees("bbongmangchi_b1.png")) << "the hammer is gone soon";
    EXPECT_THAT(child.TakeSounds(), ElementsAre("miss1"));
    // Plays on until the round is over. The score is then read from the file before any more time
    // passes, while the result follows only 1.5 s later, so saving must not wait for the popup.
    child.Play();
    EXPECT_EQ(SavedScore(), child.Process().m_nTotal) << "as soon as it is over";
    EXPECT_TRUE(child.Sees("gameover.png"));
    EXPECT_NEAR(child.SecondsUntilSeen("menu_bg2.png"), 1.5f, kLag);
    child.Screenshot("result");
    for (char const* picture : {"result_time.png", "result_easy.png", "bestscore.png"}) {
        EXPECT_TRUE(child.Sees(picture)) << picture;
    }
    EXPECT_EQ(child.SpriteNames().back(), "sound_on.png") << "what can be tapped can be seen";
    EXPECT_FALSE(child.Sees("bar_time.png"));
    EXPECT_THAT(child.TakeSounds(), Contains("clap"));

    // From the result, this button leads back to the modes. In the pause popup the button with the
    // same picture starts the countdown again.
    child.TapSprite("g_bt_replay.png");
    child.Await("modeselect.png");
    child.Run(0.4f);
    EXPECT_TRUE(StandsAt(child, "mode01.png", {29, 135}));
    EXPECT_FALSE(child.Sees("menu_bg2.png"));
}

TEST(TargetGame, TheHammerComesDownWhereTheFingerDoes) {
    TargetChild child({.width = 960, .height = 1200});
    child.OpenModes();
    child.StartRound("mode01.png", "level_easy01.png");
    // Three points from the upper left to the lower right, on a window of another shape than the
    // phone's. An error in scale or offset would show at one of them even if the middle were
    // right.
    for (Point const at : {Point(60, 260), Point(240, 400), Point(420, 560)}) {
        child.Down(child.ToWindow(at));
        child.Step(4);
        child.Screenshot("hammer" + std::to_string(static_cast<int>(at.x)));
        // The touch goes in as a window point and the hammer's bounds come back in design units,
        // so both ways of the conversion are tested against the same point.
        EXPECT_TRUE(child.DesignBounds(child.SpriteOf("bbongmangchi_b1.png")).contains(at));
        child.Up(child.ToWindow(at));
        EXPECT_FALSE(child.Sees("bbongmangchi_b1.png"));
        child.Run(1);
    }
}

TEST(TargetGame, ThreeMissesEndSurvivalAndTheBarCountsThem) {
    TargetChild child({.width = 1080, .height = 2400});
    child.OpenModes();
    child.StartRound("mode02.png", "level_easy01.png");
    for (int misses = 1; misses <= 3; ++misses) {
        child.Miss();
        EXPECT_EQ(child.Sprites("hammer02.png").size(), static_cast<unsigned>(misses));
        // The marks fill the bar from right to left, 38 apart: the first stands at 87, the second
        // at 49 and the third at 11.
        EXPECT_TRUE(StandsAt(child, "hammer02.png", {87.f - 38 * (misses - 1), 45}));
    }
    EXPECT_TRUE(child.Sees("gameover.png"));
    // Leaves while "game over" still shows, before any result has come up. The round must be in
    // the list all the same, and only once, since it is recorded when it ends.
    child.Press(Key::kBack);
    ASSERT_TRUE(child.WaitFor<CLobbySceneD>());
    EXPECT_FALSE(engine::audio::isMusicPlaying());
    EXPECT_EQ(child.Process().m_cSurvivalEasy.TotalVector(), 1);
}

TEST(TargetGame, ATestStartOpensAllModes) {
    TargetChild child({.test = 1});
    child.OpenModes();
    // Without the test start, the same two buttons show the locked picture "mode03_2.png".
    ASSERT_EQ(child.Sprites("mode03_1.png").size(), 2u);
    // No level is passed, so StartRound expects the countdown right after the mode. Two buttons
    // share this picture, and the type checked next tells which of them was tapped.
    child.StartRound("mode03_1.png");
    EXPECT_EQ(child.Process().m_nTargetType, TARGETTYPE_NEVERENDING);
    // Play skips targets that have been touched, so these are five first hits. In this mode they
    // win one second, which moves the end from 60 to 61.
    child.Play(5);
    child.Run(0.1f);
    EXPECT_EQ(child.Process().m_tGame.GetProcessEnd(), 61);
}

TEST(TargetGame, APauseCanComeAtAnyMoment) {
    TargetChild child;
    child.OpenModes();
    child.TapSprite("mode02.png");
    child.Await("levelselect.png");
    child.Run(0.4f);
    child.TapSprite("level_easy01.png");

    // In the countdown
    child.Await("count2.png");
    // A number stands for 0.8 s, so in 2 s an unpaused countdown would long have left "2".
    child.TapSprite("g_bt_pause.png");
    child.Run(2);
    EXPECT_TRUE(child.Sees("count2.png"));
    child.TapSprite("g_bt_resume.png");
    child.SecondsUntilSeen("count1.png");
    // Replay during the countdown must begin again at "3" and not go on from "1".
    child.TapSprite("g_bt_pause.png");
    child.TapSprite("g_bt_replay.png");
    child.Await("count3.png");
    child.SecondsUntilSeen("start.png");
    child.SecondsUntilGone("start.png");

    // In the round
    child.RunUntil([&] { return !child.Process().IsEmpty(); });
    child.TapSprite("g_bt_pause.png");
    // The clock is compared for equality, not nearness: a paused round may not move on by even one
    // step.
    double const time = child.Process().m_tGame.m_dCurTime;
    child.Miss();
    child.Run(3);
    EXPECT_EQ(child.Process().m_tGame.m_dCurTime, time);
    EXPECT_EQ(child.Process().m_nMiss, 0) << "the popup takes all touches";
    child.TapSprite("g_bt_resume.png");
    child.Run(1);
    EXPECT_GT(child.Process().m_tGame.m_dCurTime, time);

    // While "game over" fades: the new round's countdown must not be cut short by the old one's end.
    for (int i = 0; i < 3; ++i) child.Miss();
    // The result comes about 1.5 s after a round's end. Half a second has gone by here, so the old
    // round still has one to be shown when replay is tapped.
    child.Run(0.5f);
    child.TapSprite("g_bt_pause.png");
    child.TapSprite("g_bt_replay.png");
    child.Await("count3.png");
    // By now 0.5 + 1.5 = 2 s have run since the old round ended, more than its result needed,
    // while the new countdown of 2.4 s still shows numbers.
    child.Run(1.5f);
    EXPECT_FALSE(child.Sees("gameover.png"));
    EXPECT_FALSE(child.Find<CPopupResult>());
    child.SecondsUntilSeen("start.png");
    child.SecondsUntilGone("start.png");
    for (int i = 0; i < 3; ++i) child.Miss();
    // This time the pause in "game over" is resumed, and the result must still follow.
    child.TapSprite("g_bt_pause.png");
    child.TapSprite("g_bt_resume.png");
    child.SecondsUntilSeen("menu_bg2.png");
    EXPECT_FALSE(child.Sees("g_bt_pause.png"));
    // Two rounds were played to their end. The one left during its countdown adds nothing.
    EXPECT_EQ(child.Process().m_cSurvivalEasy.TotalVector(), 2);
}

TEST(TargetGame, TheBackgroundAndAnotherSurfaceLeadToTheLobby) {
    TargetChild child({}, {});
    child.OpenModes();
    child.StartRound("mode01.png", "level_easy01.png");
    // Going to the background gives up a running round. Coming back must lead to the lobby in
    // silence, without a moment of the old music.
    director().enterBackground();
    EXPECT_FALSE(engine::audio::isMusicPlaying());
    director().enterForeground();
    EXPECT_FALSE(engine::audio::isMusicPlaying()) << "not even for a frame";
    ASSERT_TRUE(child.WaitFor<CLobbySceneD>());

    child.OpenModes();
    child.StartRound("mode01.png", "level_easy01.png");
    // A new surface also ends the round. The lobby button must then stand at its usual design
    // place, although the window now is wider than it is high.
    child.ChangeSurface({900, 700});
    ASSERT_TRUE(child.WaitFor<CLobbySceneD>());
    EXPECT_TRUE(StandsAt(child, "m_bt_play_01.png", {107, 421}));
    // Longer than the 60 s of a round, so one that secretly went on would have ended and left its
    // score by now.
    child.Run(70);
    EXPECT_TRUE(child.Process().m_cTimeEasy.IsEmpty() || child.Process().m_cTimeEasy.front() == 0)
        << "a round that was left must not go on";

    child.TapSprite("exit.png");
    EXPECT_TRUE(director().hasEnded());
    // A saved file fills its lists with zeros, so 0 shows that the exit has written one. An empty
    // list would give -1.
    EXPECT_EQ(SavedScore(), 0) << "the exit saves";
}

TEST(TargetGame, TheDefaultTestSceneStaysInTheBackground) {
    TargetChild child({.test = TESTTYPE_SHOW}, {});
    // After this call a round must be running within 4 s, though no button was tapped.
    gcSelection.OnValue(1, nullptr);
    child.Run(4);
    EXPECT_TRUE(child.Process().IsPlay());
    // A round begun from the lobby is given up by the same trip; here no lobby may appear.
    director().enterBackground();
    director().enterForeground();
    child.Run(0.5f);
    EXPECT_FALSE(child.Find<CLobbySceneD>());

    gcSelection.OnValue(2, nullptr);
    EXPECT_THAT(child.Process().m_cCrazy, ElementsAre(3000, 2000, 1000));
}

}  // namespace
