/*
 * Steps the process of the scrolling game and checks its floors, its runner and what it publishes
 * for drawing. The constructor lays out the ground and starts the play, so a test can step at
 * once. The runner's centre stays at x = 180 while the floors pass by, and presses change only its
 * vertical speed.
 */
#include "Games/Motion/Scroll/ScrollProcess.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ObjectView.h"

namespace {

// A power of two is exact in binary, so adding up steps brings no rounding error.
constexpr double kStep = 1.0 / 32;

struct Scroll : CScrollProcess {
    Scroll() {
        CreateScroll(0, 0, 10, {0, 0, 800, 480}, {50, 30});
        PlayDelay(0);
    }

    void Step() { OnUpdate(kStep, kStep, nullptr); }
    float Speed() const { return m_cRunner.m_ptVelocity.y; }
    void Press() {
        TouchDown({400, 200}, 0, 0);
        TouchUp({400, 200}, 0, 0);
    }
};

TEST(ScrollProcess, TheRunnerStandsOnTheGround) {
    Scroll scroll;
    EXPECT_EQ(scroll.TotalVector(), 64);
    EXPECT_EQ(scroll.m_cCeiling.TotalVector(), 63);
    // The first hill is 100 wide, and then it is flat.
    EXPECT_EQ(scroll.m_cRunner.Area(), CFRect(170, 400, 190, 420));
    scroll.CreateScroll(0, 0, 10, {0, 0, 800, 480}, {50, 30});
    EXPECT_EQ(scroll.TotalVector(), 64) << "laid out anew, not once more";
}

TEST(ScrollProcess, APressMakesItJumpUnlessItRises) {
    Scroll scroll;
    scroll.Press();
    EXPECT_EQ(scroll.Speed(), -300);
    // Eight steps are a quarter of a second. The speed goes from -300 to about -200, so the pull
    // downwards is about 400 per second squared.
    for (int i = 0; i < 8; ++i) scroll.Step();
    float const rising = scroll.Speed();
    EXPECT_NEAR(rising, -200, 15);
    EXPECT_LT(scroll.m_cRunner.Pos().y, 360);
    scroll.Press();
    EXPECT_EQ(scroll.Speed(), rising);
    while (scroll.Speed() <= 0) scroll.Step();
    // The runner has only just begun to fall and is still in the air, yet a press counts again.
    scroll.Press();
    EXPECT_EQ(scroll.Speed(), -300);
}

TEST(ScrollProcess, TheFloorsGoOnForEver) {
    Scroll scroll;
    float lowest = 0;
    float highest = 480;
    for (int step = 0; step < 60 / kStep; ++step) {
        // For the first 30 s nobody presses, so the runner drops into the pits; after that a press
        // every half second drives it up to the ceiling.
        if (step > 30 / kStep && step % 16 == 0) scroll.Press();
        scroll.Step();
        CFRect const runner = scroll.m_cRunner.Area();
        ASSERT_EQ(runner.CenterX(), 180);
        ASSERT_LE(runner.bottom, scroll.FindPosFloor(runner.left, runner.right) + 0.01f);
        for (CMoveAreas const* const floor : {&scroll.m_cPieces, &scroll.m_cCeiling.m_cPieces}) {
            // The pieces must cover the whole width of 800, or the floor would have a gap at one
            // edge.
            ASSERT_LE(floor->front().second->left, 0);
            ASSERT_GE(floor->back().second->right, 800);
        }
        // Since y grows downwards, the lowest point is the largest value.
        lowest = std::max(lowest, runner.bottom);
        highest = std::min(highest, runner.top);
    }
    EXPECT_GT(lowest, 440) << "there are pits";
    EXPECT_LT(highest, 200) << "and the ceiling holds it back only there";
    EXPECT_TRUE(scroll.IsPlay());
}

TEST(ScrollProcess, PublishesFloorsAndRunner) {
    Scroll scroll;
    EXPECT_EQ(scroll.MakeObjectViewMgrs(nullptr, true), 0);
    CObjectViewMgrs groups;
    // The second round publishes into groups that are already filled, and must again give four
    // groups with the same counts, not add to them.
    for (bool const clear : {true, false}) {
        ASSERT_EQ(scroll.MakeObjectViewMgrs(&groups, clear), 4);
        std::vector<int> modes;
        std::vector<int> counts;
        for (auto const& [key, group] : groups) {
            modes.push_back(group->GetReserved());
            counts.push_back(group->TotalObjectViewMgr());
        }
        EXPECT_THAT(modes, testing::ElementsAre(3, 9, 9, 5));
        int const pieces = scroll.m_cPieces.TotalMoveAreas();
        // With pieces 50 wide, the width of 800 needs at least 16.
        EXPECT_GE(pieces, 16);
        EXPECT_THAT(counts, testing::ElementsAre(scroll.m_cBack.TotalMoveAreas(), pieces, pieces, 1));
        EXPECT_EQ(groups[3].second->front().second.m_rcArea, scroll.m_cRunner.Area());
    }
}

}  // namespace
