/*
 * Checks how the director exchanges scenes: when a request takes effect, what is seen and heard
 * during a transition, and when the old scene is let go. Each test scene carries a witness that
 * writes what it hears to the journal. Most tests step the stage by set lengths of time; those
 * about loading and time away call frame() and sleep, since they depend on the real clock.
 */
#include "Engine/Director.h"

#include <SDL.h>

#include <thread>

#include "Tests/Engine/Playground.h"

namespace engine {
namespace {

class EngineDirector : public Playground {
protected:
    /// A scene of one colour, with a witness that hears everything.
    Scene* SceneOf(std::string name, Color color = kBlack) {
        auto* const made = make<Scene>();
        made->add(make<ColorLayer>(color, 255));
        auto* const witness = make<Witness>(journal, std::move(name), Mode::kSets);
        witness->startUpdates();
        witness->enableKeys(true);
        made->add(witness);
        return made;
    }
    // Returns a weak reference, so that a test can see whether the scene still lives, and empties
    // the journal of the scene's entry.
    Weak<Scene> ShowOld() {
        Scene* const old = stage.Show(SceneOf("old", kRed));
        News();
        return old;
    }
};

TEST_F(EngineDirector, ExchangesAfterTheCallbackAndTheLastRequestWins) {
    Weak<Scene> const old = ShowOld();
    // The exchange waits until this call has returned, since it would otherwise destroy the scene
    // whose action is still running. The first of the two scenes never enters.
    old.get()->run(actions::call([&] {
        director().show(SceneOf("loser"));
        director().show(SceneOf("new"));
        journal.push_back("returned");
    }));
    stage.Step(2);
    EXPECT_EQ(News(), (Journal{"returned", "old leave", "new enter", "new update"}));
    EXPECT_FALSE(old.get());
}

TEST_F(EngineDirector, DuringATransitionOnlyTheNewScenesTimeRuns) {
    Weak<Scene> const old = ShowOld();
    stage.Down({1, 1}, 7);
    director().show(SceneOf("new", kBlue), {Transition::kFade, 1});
    // Already too late for the old scene: input is cut off from the request on, not from the next
    // frame.
    stage.Down({1, 1}, 8);
    stage.Step(1, 0.25f);
    stage.Down({1, 1}, 9);
    stage.Press(input::Key::kBack);
    EXPECT_EQ(News(), (Journal{"old down 0", "new enter", "new update"}));
    // The first half of the fade darkens the old scene and the second half brightens the new one:
    // a quarter of the way in, red has gone from 255 to about 128.
    EXPECT_TRUE(IsNear(stage.Pixel({5, 5}), {128, 0, 0}));
    stage.Step(1, 0.25f);
    EXPECT_EQ(stage.Pixel({5, 5}), kBlack);
    stage.Step(1, 0.25f);
    EXPECT_TRUE(IsNear(stage.Pixel({5, 5}), {0, 0, 128}));
    News();
    stage.Step(1, 0.25f);
    // Finger 7 went down on the old scene, and fingers 8 and 9 were heard by none, so the new
    // scene must not hear them lifted.
    for (int const finger : {7, 8, 9}) stage.Up({1, 1}, finger);
    EXPECT_EQ(News(), (Journal{"old leave", "new update"})) << "no end without a beginning";
    EXPECT_FALSE(old.get());
}

TEST_F(EngineDirector, SlidesComeInOverTheirEdge) {
    std::pair<Transition::Kind, Point> const cases[] = {{Transition::kFromLeft, {45, 50}},
                                                        {Transition::kFromRight, {155, 50}},
                                                        {Transition::kFromTop, {100, 80}},
                                                        {Transition::kFromBottom, {100, 20}}};
    // A quarter of the way in, the new scene covers a point near the edge it comes from, while the
    // middle still shows the old one.
    for (auto const& [kind, covered] : cases) {
        ShowOld();
        director().show(SceneOf("new", kBlue), {kind, 1});
        stage.Step(1, 0.25f);
        EXPECT_EQ(stage.Pixel(covered), kBlue) << kind;
        EXPECT_EQ(stage.Pixel({100, 50}), kRed) << kind;
    }
}

TEST_F(EngineDirector, NothingSticksOutOfASceneThatSlidesIn) {
    ShowOld();
    Scene* const next = SceneOf("new", kBlue);
    Layer* const wide = make<ColorLayer>(kWhite, kOpaque);
    // Reaches 100 to the left of its scene, and would cover the old scene's middle if the slide
    // did not cut it off.
    wide->setPosition({-100, 0});
    next->add(wide);
    director().show(next, {Transition::kFromRight, 1});
    stage.Step(1, 0.25f);
    EXPECT_EQ(stage.Pixel({155, 50}), kWhite);
    EXPECT_EQ(stage.Pixel({100, 50}), kRed);
    stage.Run(1);
    EXPECT_EQ(stage.Pixel({50, 50}), kWhite) << "nothing is cut off afterwards";
}

TEST_F(EngineDirector, AReplacementEndsTheTransitionAndNoRingKeepsAScene) {
    Weak<Scene> const old = ShowOld();
    // The scene owns the action and the action holds the scene: a ring that breaks only if the
    // scene's actions are dropped when it leaves.
    old.get()->run(actions::forever(actions::call([ring = Held<Scene>(old.get())] {})));
    director().show(SceneOf("second"), {Transition::kFade, 1});
    stage.Step();
    director().show(SceneOf("third"));
    News();
    stage.Step();
    EXPECT_EQ(News(), (Journal{"old leave", "second leave", "third enter", "third update"}));
    EXPECT_FALSE(old.get());
}

TEST_F(EngineDirector, LoadingASceneDoesNotUseUpItsTransition) {
    // Longer than the whole transition of 0.2 s, so counting this time even once would finish it.
    auto const load = [] { std::this_thread::sleep_for(std::chrono::milliseconds(210)); };
    // Sets the clock going, so that the loading below falls between two frames.
    director().frame();
    auto* const slow = make<Witness>(journal, "slow");
    slow->then["enter"] = load;
    auto* const next = make<Scene>();
    next->add(slow);
    // Loads once before the request, and once more when the scene enters.
    load();
    director().show(next, {Transition::kFade, 0.2f});
    director().frame();
    director().frame();
    EXPECT_TRUE(director().isChangingScene());
}

TEST_F(EngineDirector, ANewScenesPicturesAreOnTheDeviceBeforeItShows) {
    int made = 0;
    auto const texture = Texture::fromSource([&made] {
        ++made;
        return Surface(SDL_CreateRGBSurfaceWithFormat(0, 2, 2, kBitsPerPixel, SDL_PIXELFORMAT_RGBA32));
    });
    ShowOld();
    Scene* const next = SceneOf("new");
    next->add(make<Sprite>(make<Frame>(texture, Rect(0, 0, 2, 2))));
    stage.Rasterise(true);
    // Puts the texture on the device and drops it again, so that the count from here on shows only
    // what the transition makes.
    texture->onDevice();
    Texture::unloadAll();
    made = 0;
    director().show(next, {Transition::kFade, 1});
    stage.Step(1, 0.25f);
    EXPECT_EQ(made, 1) << "in the first half the old scene shows";
    stage.Step(1, 0.5f);
    // Now the new scene shows, and its picture is used without being made again.
    EXPECT_EQ(made, 1);
}

TEST_F(EngineDirector, AReplacementThatIsTakenBackLeavesNoButtonHeld) {
    Add(makeMenu({Button("ok", {50, 50})}));
    stage.Down({50, 50});
    director().show(make<Scene>());
    // Both requests come before a frame, so the scene with the pressed button never leaves.
    director().show(scene);
    stage.Up({50, 50});
    stage.Step();
    // The earlier release clicks nothing, but the button must be free to take this tap.
    stage.Tap({50, 50});
    EXPECT_EQ(News(), Journal{"ok"});
}

TEST_F(EngineDirector, TheTimeAwayDoesNotCountAndTheEndIsFinal) {
    scene->run(actions::moveTo(1, {1000, 0}));
    director().frame();
    director().stopAnimation();
    stage.Step(10);
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    director().startAnimation();
    director().frame();
    // The move covers 1000 a second, so this is two frames of a sixtieth: one before the break and
    // one after it. The steps while stopped and the 100 ms asleep do not count.
    EXPECT_NEAR(scene->position().x, 2000 / 60.0, 0.01);
    director().end();
    // Starting again after the end has no effect.
    director().startAnimation();
    stage.Step();
    EXPECT_NEAR(scene->position().x, 2000 / 60.0, 0.01);
}

}  // namespace
}  // namespace engine
