/*
 * Starts a process and sends it one touch from down over move to up: a move before the down and a
 * second up after the end both return 0.
 */
#include "Games/Sandbox/TestProcess.h"

TEST(TestProcess, KeepsKindAndLevelAndTakesTouchesOnlyAfterADown) {
    CTestProcess process;
    process.CreateTest(2, 5, 0, {}, {}, 0, 0, 0);
    process.PlayStart();
    EXPECT_EQ(process.m_nTestType, 2);
    EXPECT_EQ(process.m_nTestLevel, 5);

    EXPECT_EQ(process.TouchMove({1, 1}, 0, 0), 0);
    EXPECT_EQ(process.TouchDown({1, 1}, 0, 0), TOUCHRESULT_DOWN);
    EXPECT_EQ(process.TouchMove({2, 2}, 0, 0), TOUCHRESULT_MOVE);
    EXPECT_EQ(process.TouchUp({2, 2}, 0, 0), TOUCHRESULT_UP);
    EXPECT_EQ(process.TouchUp({2, 2}, 0, 0), 0);  // The first has ended the touch.
}
