/*
 * Checks the block that follows a finger, from its pick-up to three ways of landing. The fixture
 * is also the block's base: Update drives the flight, its end comes back through BaseMessage, and
 * Fly measures how long that takes. Time is the sum of the steps given to Update, so the real
 * clock plays no part.
 */
#include "Games/Block/BlockTouch.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

/// Holds a block of 100 x 50 around (50, 25), and notes how its flight ends.
struct BlockTouch : testing::Test, CBase {
    CBlockTouch block;
    CFPoint landedAt;
    int landedEvent = -1;

    BlockTouch() {
        block.SetBase(this);
        block.CreateBlockTouch(3, {0, 0, 100, 50}, 1.2f, 1.2f, 0);
    }

    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
        if (code != BPROCESSMESSAGE_END) return 0;
        landedAt = block.Pos();
        landedEvent = block.Event();
        return 0;
    }

    /// The time that the rest of the flight takes. Its blend word must stay off, or the block flashes.
    double Fly() {
        constexpr double kStep = 0.001;
        double time = 0;
        // The limit of 2 seconds makes a flight that never ends fail the test instead of hanging
        // it.
        for (; block.IsPlay() && time < 2; time += kStep) {
            block.Update(kStep);
            tagObjectView view;
            block.GetObjectView(&view, nullptr);
            EXPECT_EQ(view.m_nBlend, 0);
        }
        return time;
    }
};

TEST_F(BlockTouch, DragsItsShadowAlongUnderOneFinger) {
    EXPECT_TRUE(PointNear(block.m_cShadow.Center(), {70, 35}));
    EXPECT_EQ(block.m_cShadow.m_nAlpha, 128);

    EXPECT_EQ(block.TouchDiffDown(1, {10, 10}, 0, 0), TOUCHRESULT_DOWN);
    EXPECT_EQ(block.TouchDiffDown(2, {500, 500}, 0, 0), 0);
    EXPECT_EQ(block.TouchDiffMove(2, {600, 600}, 0, 0), 0);
    EXPECT_EQ(block.TouchDiffMove(1, {40, 20}, 0, 0), TOUCHRESULT_MOVE);
    // The finger went 30 right and 10 down, and so did block and shadow: the distance between them
    // stays (20, 10).
    EXPECT_TRUE(PointNear(block.Pos(), {80, 35}));
    EXPECT_TRUE(PointNear(block.m_cShadow.Center(), {100, 45}));
}

TEST_F(BlockTouch, LosesItsShadowAsItShrinksAndThenFliesBack) {
    block.MakeTransInfo({250, 125}, false);
    block.Update(0.0001);
    block.Update(0.05);
    // Half of the first 0.1 seconds halves the shadow's offset from (20, 10), while the block
    // stands still. The flight itself takes another 0.15, so 0.14 are left after 0.11.
    EXPECT_TRUE(PointNear(block.m_cShadowOffset, {10, 5}, 0.1f));
    EXPECT_TRUE(PointNear(block.Pos(), {50, 25}));
    block.Update(0.06);
    EXPECT_FALSE(block.m_cShadow.IsUsable());

    EXPECT_NEAR(Fly(), 0.14, 0.003);
    EXPECT_TRUE(PointNear(landedAt, {250, 125}, 0.01f));
    EXPECT_EQ(landedEvent, 0);
    EXPECT_FALSE(block.IsMoveAct(CBlockTouch::kOntoOutline));
    EXPECT_FALSE(block.IsTouchArea());
}

TEST_F(BlockTouch, SettlesIntoAnOutline) {
    block.MakeTransInfo({250, 125}, true);
    EXPECT_NEAR(Fly(), 0.45, 0.003);
    EXPECT_TRUE(PointNear(landedAt, {250, 125}, 0.01f));
    EXPECT_EQ(landedEvent, 2);
    EXPECT_TRUE(block.IsMoveAct(CBlockTouch::kOntoOutline));
}

TEST_F(BlockTouch, OvershootsInALandingWithABounce) {
    block.MakeTransInfo({250, 125}, 2, 2, 90);
    for (int i = 0; i < 375; ++i) block.Update(0.001);
    // After 0.375 of 0.7 seconds the block is 10 past its goal along x and 20 short of it along y,
    // with its scale 0.3 above the final 2.
    EXPECT_TRUE(PointNear(block.Pos(), {260, 105}, 1));
    EXPECT_NEAR(block.m_fScaleX, 2.3, 0.01);
    EXPECT_NEAR(Fly(), 0.325, 0.003);
    EXPECT_TRUE(PointNear(landedAt, {250, 125}, 0.01f));
}

}  // namespace
