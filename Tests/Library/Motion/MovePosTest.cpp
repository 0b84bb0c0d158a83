/*
 * Checks how a point travels along a list of timed legs. The way is built first, Play then puts
 * the point on its start, and Update spends time and answers with flags for a running leg, a
 * change of leg, the end or a delay. The mover compares as a point, so its position is read from
 * the object itself.
 */
#include "Library/Motion/MovePos.h"

#include "Library/Base/LRTB.h"
#include "Tests/Support/Plane.h"

namespace {

constexpr int kNextLeg = PROCESS_LOOP | PROCESS_ING;

/// (0, 10) to (10, 10) to (10, 20), a second each.
CMovePos Corner() {
    CMovePos mover;
    // The first entry only gives the start, so its 9 s are not spent. With false the values are
    // relative: (0, 10) + (10, 0) = (10, 10).
    mover.AddPosProcess(9, {0, 10}, true);
    mover.AddPosProcess(1, {10, 0}, false);
    mover.AddPosProcess(1, {10, 20}, true);
    return mover;
}

}  // namespace

TEST(MovePos, GoesFromWayPointToWayPoint) {
    CMovePos mover = Corner();
    ASSERT_TRUE(mover.Play(0, 0, false));
    EXPECT_EQ(mover, CFPoint(0, 10));
    EXPECT_EQ(mover.MoveDirect(), LRTB_RIGHT);
    EXPECT_EQ(mover.Update(0.5, false), PROCESS_ING);
    EXPECT_EQ(mover, CFPoint(5, 10));
    EXPECT_EQ(mover.Update(0.5, false), kNextLeg);
    EXPECT_EQ(mover.MoveDirect(), LRTB_BOTTOM);
    EXPECT_EQ(mover.Update(0.25, false), PROCESS_ING);
    EXPECT_EQ(mover, CFPoint(10, 12.5));
    EXPECT_EQ(mover.Update(1, false), PROCESS_END);
    EXPECT_EQ(mover, CFPoint(10, 20));
    EXPECT_TRUE(mover.m_cvWay.IsEmpty());
    EXPECT_EQ(mover.Update(1, false), 0);
}

TEST(MovePos, LoopsOverTheWholeWayOrTheOnlyLeg) {
    CMovePos mover = Corner();
    mover.Play(0, 0, true);
    // Each Update spends one whole leg. On reaching (10, 20) the point jumps to the start within
    // the same call, so that end does not show.
    for (CFPoint start : {CFPoint(10, 10), CFPoint(0, 10), CFPoint(10, 10)}) {
        EXPECT_EQ(mover.Update(1, true), kNextLeg);
        EXPECT_EQ(mover, start);
    }
    CMovePos single;
    single.SetPosProcess(1, {8, 0}, true);
    single.Play(0, 0, false);
    EXPECT_EQ(single.Update(1, true), kNextLeg);
    EXPECT_EQ(single, CFPoint());
    EXPECT_EQ(single.Update(1, false), PROCESS_END);
    EXPECT_EQ(single, CFPoint(8, 0));
}

TEST(MovePos, TheStepThatEndsTheDelayMovesInFull) {
    CMovePos mover;
    mover.SetPosProcess(1, {0, 0}, {8, 0});
    mover.SetProcessDelay(1);
    EXPECT_TRUE(mover.Play(0, 0, false));
    EXPECT_EQ(mover.Update(0.75, false), MOVEPOS_DELAY);
    // The delay of 1 s ends 0.25 s into this step, yet the whole 0.5 s counts as travel: 8 * 0.5 =
    // 4, not 2.
    EXPECT_EQ(mover.Update(0.5, false), +MOVEPOS_DELAY_END | +PROCESS_ING);
    EXPECT_EQ(mover, CFPoint(4, 0));

    mover.SetProcessDelay(0.5);
    EXPECT_TRUE(mover.PlayDelay());
    mover.StopDelProcess();
    EXPECT_EQ(mover, CFPoint(4, 0));
    EXPECT_FALSE(mover.IsMove());
}

TEST(MovePos, StopsAtTheEndOfTheLeg) {
    CMovePos mover = Corner();
    mover.Play(0, 0, false);
    mover.Update(0.5, false);
    mover.Pause();
    EXPECT_EQ(mover.Update(0.25, false), 0);
    mover.Resume();
    // Unlike StopDelProcess, which leaves the point where it is, Stop jumps to the end of the
    // current leg and cuts the way down to that point.
    mover.Stop();
    EXPECT_EQ(mover, CFPoint(10, 10));
    ASSERT_EQ(mover.m_cvWay.TotalVector(), 1);
    EXPECT_EQ(mover.m_cvWay[0].second, CFPoint(10, 10));
}

TEST(MovePos, ShiftsARunningMove) {
    CMovePos mover = Corner();
    mover.Play(0, 0, false);
    mover.Update(0.5, false);
    mover.AddMove({100, 0});
    EXPECT_EQ(mover, CFPoint(105, 10));
    EXPECT_EQ(mover.m_cvWay[2].second, CFPoint(110, 20));
    EXPECT_EQ(mover.Update(0.5, false), PROCESS_END) << "a shifted way ends with its leg";
    EXPECT_EQ(mover, CFPoint(110, 10));
}

TEST(MovePos, RefusesEqualWayPointsAndLegsWithoutDuration) {
    CMovePos mover;
    EXPECT_EQ(mover.AddPosProcess(1, {}, true), -1);
    EXPECT_EQ(mover.AddPosProcess(1, {3, 4}, true), 0);
    // A relative step of zero adds nothing and returns the index of the last entry, 0.
    EXPECT_EQ(mover.AddPosProcess(1, {}, false), 0);
    // From (3, 4) to (6, 8) is a distance of 5, which at speed 10 takes 0.5 s.
    EXPECT_EQ(mover.AddPosProcessVelocity({6, 8}, true, 10), 1);
    EXPECT_EQ(mover.m_cvWay[1].first, 0.5);

    CMovePos still;
    still.SetPosProcess(0, {8, 0}, true);
    EXPECT_FALSE(still.Play(0, 0, false));
    EXPECT_EQ(still, CFPoint());
}
