/*
 * Feeds frame times to a clock that gathers them and says when a step of the program is due. An
 * update adds time and the matching query takes it out again, so each test alternates the two.
 * There are separate pairs for plain steps, large over steps, both at once, and a second scheme
 * that steps first and pays later.
 */
#include "Library/Base/Time/ProcessSkip.h"

#include <gtest/gtest.h>

#include <cmath>

#include "Library/Base/Time/Date.h"

namespace {

/// Puts the process clock, which all instances share, to 0 around each test.
class ProcessSkip : public testing::Test {
protected:
    // Done before and after, as the shared values would otherwise leak from one test into the
    // next.
    ProcessSkip() { ResetProcessClock(); }
    ~ProcessSkip() override { ResetProcessClock(); }

    static void ResetProcessClock() {
        CProcessSkip::m_dProcess = CProcessSkip::m_dPrev = CProcessSkip::m_dStart = 0;
        CProcessSkip::m_bProcessTime = false;
    }

    CProcessSkip clock;
};

TEST_F(ProcessSkip, GathersShortFramesIntoOneStep) {
    for (int frame = 0; frame < 3; ++frame) {
        clock.Update(0.005);
        EXPECT_TRUE(clock.IsProcessSkip());
        EXPECT_EQ(clock.GetSkipTimer(), 0);
    }
    clock.Update(0.005);
    EXPECT_FALSE(clock.IsProcessSkip());
    // The step covers all time since the last one, 4 times 0.005, rather than a fixed length.
    EXPECT_DOUBLE_EQ(clock.GetSkipTimer(), 0.02);
    EXPECT_EQ(clock.GetSkipCnt(), 1);
}

TEST_F(ProcessSkip, ASurplusMakesTheNextFrameAStep) {
    clock.Update(0.05);
    EXPECT_FALSE(clock.IsProcessSkip());
    EXPECT_EQ(clock.GetSkipTimer(), 0.05);
    EXPECT_TRUE(clock.IsProcessSkip());  // Not before more time was fed.
    clock.Update(0.005);
    EXPECT_FALSE(clock.IsProcessSkip());
    // The surplus of the long frame makes this step due, but its time was already reported, so
    // only the new 0.005 counts.
    EXPECT_EQ(clock.GetSkipTimer(), 0.005);
}

TEST_F(ProcessSkip, DropsStallsWhole) {
    // Comparisons with NaN are false, so a range test has to be written to refuse it as well.
    for (double const dt : {1.5, -0.1, std::nan("")}) {
        EXPECT_FALSE(clock.Update(dt) || clock.Update2(dt) || clock.UpdateOverMulti(dt)) << dt;
    }
    EXPECT_EQ(CProcessSkip::GetProcess(), 0);
    EXPECT_EQ(clock.IsProcessOverMultiSkip(), 0);
}

TEST_F(ProcessSkip, CountsOverSteps) {
    clock.Update(0.08);
    EXPECT_TRUE(clock.IsProcessOverSkip());
    clock.Update(0.27);
    EXPECT_FALSE(clock.IsProcessOverSkip());
    // 0.08 and 0.27 make 0.35: three over steps of 0.1, with 0.05 kept for later.
    EXPECT_EQ(clock.GetSkipCnt(), 3);
    EXPECT_EQ(clock.GetSkipTimer(), 0.1);
    EXPECT_NEAR(clock.m_dSkip, 0.05, 1e-12);
}

TEST_F(ProcessSkip, RunsStepsAndOverStepsSideBySide) {
    clock.UpdateOverMulti(0.06);
    // 0.06 is enough for a step but not for an over step; the next call brings 0.26, which holds
    // two of them.
    EXPECT_EQ(clock.IsProcessOverMultiSkip(), MULTISKIP_STEP);
    clock.UpdateOverMulti(0.2);
    EXPECT_EQ(clock.IsProcessOverMultiSkip(), MULTISKIP_STEP | MULTISKIP_OVER);
    EXPECT_EQ(clock.GetSkipCnt(), 2);
    EXPECT_EQ(clock.GetSkipTimer(), 0.2);
}

TEST_F(ProcessSkip, TheSecondSchemeStepsWhileTimeIsOwed) {
    EXPECT_TRUE(clock.IsProcessSkip2());
    EXPECT_TRUE(clock.Update2(0.005));
    EXPECT_FALSE(clock.IsProcessSkip2());
    EXPECT_EQ(clock.GetSkipTimer(), 0.005);
    // The step just taken was longer than 0.005, so that debt has to be worked off first.
    EXPECT_FALSE(clock.Update2(0.005));
}

TEST_F(ProcessSkip, RevisesItsPaceWithinBounds) {
    // Gathered time lowers the pace by one step per second and a large enough debt raises it,
    // while a small debt changes nothing. The last two rows show the bounds, 100 and 10.
    struct {
        double perSec, gathered, revised;
    } const cases[] = {
        {60, 0.005, 59}, {60, -0.02, 61}, {60, -0.005, 60}, {100, -0.02, 100}, {10, 0.005, 10},
    };
    for (auto const& c : cases) {
        clock.SetProcessPerSec(c.perSec);
        clock.m_dSkip = c.gathered;
        clock.Revision();
        EXPECT_EQ(clock.m_dSkipStep, 1 / c.revised) << c.perSec << ' ' << c.gathered;
    }
}

TEST_F(ProcessSkip, TheProcessClockSumsFramesUntilTiedToTheWallClock) {
    clock.Update(0.75);
    clock.Update(0.75);
    // The 1.5 seconds are counted in hundredths here and in ten-thousandths below.
    EXPECT_EQ(CProcessSkip::GetSProcessSecond(), 150);
    EXPECT_EQ(CProcessSkip::GetSProcessMillSecond(), 15000);
    tagYMDHMS date;
    CProcessSkip::GetProcessToDay(&date);
    EXPECT_EQ(date.m_tHMS.m_nSecond, 1);

    double frameTime = -1;
    // The first call ties the clock to the wall clock and has no earlier reading to measure from,
    // so it yields zeros. Later updates no longer add frame time.
    EXPECT_EQ(CProcessSkip::GetProcessTime(frameTime), 0);
    EXPECT_EQ(frameTime, 0);
    double const tied = CProcessSkip::GetProcess();
    EXPECT_GT(tied, 1e9);
    clock.Update(0.5);
    EXPECT_EQ(CProcessSkip::GetProcess(), tied);
}

}  // namespace
