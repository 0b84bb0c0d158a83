/*
 * Drives a game's clock by hand through Update and checks when a stopped game ends and where its
 * gauge stands.
 */
#include "Library/Base/Play/GameProcess.h"

#include <gtest/gtest.h>

namespace {

struct Game : CGameProcess {
    void PlayEnd() override { ended = true; }

    bool ended = false;
};

TEST(GameProcess, RunsOnForASecondWhetherOrNotPointsArePending) {
    for (bool const pending : {false, true}) {
        SCOPED_TRACE(pending);
        Game game;
        game.PlayDelay(0, PROCESSTIME_ENDLESS, 0);
        if (pending) game.m_cAddScore.AddTime(100, {}, true);
        game.Stop(0);
        game.Update(0.1, 0.1);
        double seconds = 0;
        for (; !game.ended && seconds < 5; seconds += 0.125) game.Update(0.125, 0.125);
        // The loop counts in steps of 0.125, so the tolerance leaves room for about one step.
        EXPECT_NEAR(seconds, 1, 0.13);
    }
}

TEST(GameProcess, ItsGaugeGoesRoundInTwoMinutes) {
    Game game;
    game.PlayDelay(0, PROCESSTIME_ENDLESS, 0);
    for (int second = 0; second < 150; ++second) game.Update(1, 1);
    // 150 seconds are one turn of 120 and 30 more, and 30 / 120 = 0.25.
    EXPECT_DOUBLE_EQ(game.TimeRate(), 0.25);
}

}  // namespace
