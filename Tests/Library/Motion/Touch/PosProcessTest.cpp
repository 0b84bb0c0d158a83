/*
 * Runs a CPosProcess by hand through set, play and update, and compares the position on display,
 * from GetCurPos, with the stored m_ptPos. A move does nothing before Play or during a pause, and
 * its time comes only from the steps given to Update. The return value tells whether it is
 * running, has started over or has ended.
 */
#include "Library/Motion/Touch/PosProcess.h"

#include "Tests/Support/Plane.h"

TEST(PosProcess, ARelativeMoveReachesThePositionOnlyAtItsEnd) {
    CPosProcess move;
    move.SetPos({10, 10});
    move.SetPosProcess(0.5, {100, 0}, false, 0);
    EXPECT_EQ(move.Update(0.25, false), 0);
    ASSERT_TRUE(move.Play(0, 0, 0));
    EXPECT_EQ(move.Update(0.25, false), PROCESS_ING);
    EXPECT_EQ(move.GetCurPos(), CFPoint(60, 10));
    EXPECT_EQ(move.m_ptPos, CFPoint(10, 10));
    EXPECT_EQ(move.Update(0.25, false), PROCESS_END);
    EXPECT_EQ(move.GetCurPos(), CFPoint(110, 10));
    move.Stop();
    EXPECT_EQ(move.m_ptPos, CFPoint(210, 10));
}

TEST(PosProcess, AnAbsoluteMoveIsEasedAndCanBePaused) {
    CPosProcess move;
    move.SetPos({100, 0});
    move.SetPow(2);
    move.SetPosProcess(1, {200, 0}, true, 0);
    // Play starts halfway through the second. With the power 2 the progress is 0.5 * 0.5, a
    // quarter of the way from 100 to 200.
    move.Play(0.5, 0, 0);
    EXPECT_EQ(move.GetCurPos(), CFPoint(125, 0));
    move.Pause();
    EXPECT_EQ(move.Update(1, false), 0);
    move.Resume();
    EXPECT_EQ(move.Update(1, false), PROCESS_END);
    EXPECT_EQ(move.m_ptPos, CFPoint(200, 0));
    EXPECT_EQ(move.GetCurPos(), CFPoint());
}

TEST(PosProcess, RepeatsInEitherDirection) {
    struct {
        int mode, restarted;
        float quarter, end;
    } const cases[] = {{0, PROCESS_ING | PROCESS_LOOP, 25, 100},
                       {PLAYMODE_INVERSE, PROCESS_ING | PROCESS_END_CROSS, 75, 0}};
    for (auto const& c : cases) {
        CPosProcess move;
        move.SetPosProcess(1, {100, 0}, false, 0);
        // A repeat of 2 makes three passes: two that end in a restart and a last one that ends the
        // move. Inverse passes run from 100 down to 0.
        move.Play(0, c.mode | PlayModeRepeat(2), 0);
        // The braces around PROCESS_END make it an int, since a braced list needs one type for its
        // entries.
        for (int last : {c.restarted, c.restarted, int{PROCESS_END}}) {
            move.Update(0.25, false);
            EXPECT_EQ(move.GetCurPos().x, c.quarter);
            EXPECT_EQ(move.Update(0.75, false), last);
        }
        // Three passes of 100 still leave 100, so the distance is not added up with each repeat.
        EXPECT_EQ(move.m_ptPos.x, c.end);
    }
}
