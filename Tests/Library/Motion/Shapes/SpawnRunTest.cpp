/*
 * Checks how the appear clock of a spawn run gets its length and when it goes on after a halt. One
 * table feeds rates to SetAppearTime. The other brings a playing run to a stand in several ways
 * and then calls Resume, which may restart the clock only while a pause still holds.
 */
#include "Library/Motion/Shapes/SpawnRun.h"

#include <gtest/gtest.h>

namespace {

struct Members : CSpawnRun {
    void DropMembers() override {}
};

TEST(SpawnRun, AnAppearRateIsARowOfTheTableOrSeconds) {
    // The middle row holds 0 seconds, so the rate 0.5 that falls on it counts as seconds itself,
    // while 1 reaches the last row.
    CMaxMin table, empty;
    for (double time : {4.0, 0.0, 2.0}) table.AddVector(time, time);
    struct {
        CMaxMin const& times;
        double rate, length;
    } const cases[] = {
        {table, -1, 4},    {table, 0.49, 4},  {table, 0.5, 0.5}, {table, 1, 2},
        {table, 2.5, 2.5}, {empty, 0.3, 0.3}, {empty, 0, 9},     {empty, -1, 0},
    };
    for (auto const& c : cases) {
        Members run;
        run.m_cAppearTime = c.times;
        run.SetAppear(9);
        EXPECT_EQ(run.SetAppearTime(c.rate), c.length != 0) << &c - cases;
        EXPECT_EQ(run.m_tAppear.EndProcess(), c.length) << &c - cases;
    }
}

TEST(SpawnRun, ResumeLetsGoOnOnlyWhatPauseHalted) {
    struct {
        double appear;
        void (*before)(Members&);
        bool resumes;
    } const cases[] = {
        {1, [](Members& run) { run.Pause(); }, true},
        {PROCESSTIME_ENDLESS, [](Members& run) { run.Pause(); }, true},
        {1, [](Members& run) { run.Stop(0); }, false},
        {1, [](Members& run) { run.m_tAppear.Update(1); }, false},
        {1, [](Members& run) { run.Pause(), run.Stop(0); }, false},
        {1, [](Members& run) { run.Pause(), run.Clear(); }, false},
        {1, [](Members& run) { run.Pause(), run.SetAppear(1), run.m_tAppear.Update(1); }, false},
    };
    for (auto const& c : cases) {
        Members run;
        run.Play(c.appear, 0);
        c.before(run);
        // The clock must stand still first, or one that had never stopped would pass for resumed.
        EXPECT_FALSE(run.m_tAppear.IsProcess()) << &c - cases;
        run.Resume();
        EXPECT_EQ(run.m_tAppear.IsProcess(), c.resumes) << &c - cases;
    }
}

}  // namespace
