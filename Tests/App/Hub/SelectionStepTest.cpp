/*
 * Runs frames, timers and touches through the hub and checks what arrives and in which order.
 * Frame time is gathered until it is enough for a step, which goes to the game and then to its
 * children flagged for updates, with the plain time and the time multiplied by the speed factor.
 * Timers count plain time. A pause holds back the game, while an active tool still gets its frames
 * and touches.
 */
#include "Library/Base/Play/Touch.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/Plane.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using SelectionStep = HubTest;

TEST_F(SelectionStep, GathersShortFramesIntoOneStepAndDropsStalls) {
    game.AddIPlay(&child, IPLAY_UPDATE);
    game.AddIPlay(&other, IPLAY_TOUCH);
    hub.m_dSpeed = 2;

    // The stall of 1.5 seconds is dropped, not saved up: the step that follows has just the two
    // frames of 0.01, or 0.04 at double speed. The child flagged for touches gets no step.
    EXPECT_EQ(Frame(1.5), 0);
    EXPECT_EQ(Frame(0.01), 0);
    EXPECT_THAT(calls, IsEmpty());
    EXPECT_EQ(Frame(0.01), kGameResult);
    EXPECT_THAT(calls, ElementsAre("game step 0.02 0.04", "child step 0.02 0.04"));
    EXPECT_DOUBLE_EQ(hub.ProcessSkip(), 0.02);
    EXPECT_THAT(game.viewRequests, ElementsAre(false));
}

TEST_F(SelectionStep, AGameMayAskForFixedSteps) {
    game.overSkip = true;
    EXPECT_EQ(hub.OnUpdate(0.05, nullptr), 0);
    // A frame of 0.05 is too short for a fixed step, and this one is cut into two of 0.1. The view
    // is asked for once, not per step.
    EXPECT_EQ(hub.OnUpdate(0.2, nullptr), kGameResult);
    EXPECT_THAT(calls, ElementsAre("game step 0.1 0.1", "game step 0.1 0.1"));
    EXPECT_EQ(game.viewRequests.size(), 1u);
}

TEST_F(SelectionStep, TimersIgnoreTheSpeedFactorAndFireOnce) {
    hub.m_dSpeed = 4;
    hub.SetTimer(0x50, 1, 0.1);
    // The same code replaces the earlier timer, so value 1 does not arrive. At 0.6 seconds it
    // fires in the third frame, where 0.75 have passed. Counted at speed 4 it would fire in the
    // first.
    EXPECT_EQ(hub.SetTimer(0x50, 2, 0.6), 0);
    for (int i = 0; i < 4; ++i) Frame(0.25);
    EXPECT_THAT(calls, ElementsAre("game step 0.25 1", "game step 0.25 1", "game step 0.25 1", "scene message 0x50 2",
                                   "game step 0.25 1"));
}

TEST_F(SelectionStep, TimersGoToTheGameInTestShowMode) {
    hub.m_nTestType = TESTTYPE_SHOW;
    hub.SetTimer(0x50, 3, 0.1);
    hub.OnUpdateTimer(0.2);
    EXPECT_THAT(calls, ElementsAre("game message 0x50 3"));
}

TEST_F(SelectionStep, TheReceiverOfATimerMayChangeTheTimers) {
    hub.SetTimer(0x90, 1, 0.1);
    hub.SetTimer(0x10, 2, 0.1);
    hub.SetTimer(0x30, 3, 0.3);
    scene.onMessage = [&] {
        // Runs while the due timers are being delivered. The second, 0x10, still arrives, the new
        // 0x90 waits for the next update, and 0x30 is gone, or it would fire then too.
        hub.RemoveTimer();
        hub.SetTimer(0x90, 4, 0.1);
    };
    hub.OnUpdateTimer(0.2);
    EXPECT_THAT(TakeCalls(), ElementsAre("scene message 0x90 1", "scene message 0x10 2"));
    hub.OnUpdateTimer(0.2);
    EXPECT_THAT(TakeCalls(), ElementsAre("scene message 0x90 4"));
}

TEST_F(SelectionStep, TouchesArriveInDesignCoordinates) {
    game.AddIPlay(&other, IPLAY_UPDATE);
    game.AddIPlay(&child, IPLAY_TOUCH);
    double const start = hub.TouchTime();
    Frame(0.25);
    calls.clear();

    // The window is twice the design and its y runs the other way: 100 / 2 = 50 and 800 - 200 / 2
    // = 700.
    EXPECT_EQ(hub.OnTouch(TOUCH_DOWN, {100, 200}, nullptr), kGameResult);
    EXPECT_EQ(hub.OnTouch(3, TOUCH_MOVE, {20, 1600}, nullptr), kGameResult);
    EXPECT_THAT(calls, ElementsAre("game touch 0 at 50,700", "child touch 0 at 50,700", "game finger 3 touch 2 at 10,0",
                                   "child finger 3 touch 2 at 10,0"));
    EXPECT_NEAR(game.touchTime - start, 0.5, 1e-6) << "a stepped frame feeds the clock twice";
    EXPECT_EQ(hub.StateString(17), "10.000:0.000[20.000:1600.000]");
}

TEST_F(SelectionStep, APauseStopsStepsAndTouchesButNotATool) {
    hub.m_bPause = true;
    EXPECT_EQ(Frame(0.25), 0);
    EXPECT_EQ(hub.OnTouch(TOUCH_DOWN, {1, 2}, nullptr), 0);
    EXPECT_EQ(hub.OnTouch(1, TOUCH_DOWN, {1, 2}, nullptr), 0);
    EXPECT_THAT(calls, IsEmpty());

    hub.m_pTool = &tool;
    EXPECT_EQ(Frame(0.25), 0);
    // A tool gets the window's own coordinates, unscaled and not turned over, and its answer is
    // returned.
    EXPECT_EQ(hub.OnTouch(TOUCH_UP, {1, 2}, nullptr), tagITool::kTapTaken);
    hub.OnTouch(5, TOUCH_MOVE, {3, 4}, nullptr);
    EXPECT_THAT(calls, ElementsAre("tool step 0.25", "tool touch 1 at 1,2", "tool touch 2 at 3,4"));
}

}  // namespace
