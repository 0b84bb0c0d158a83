/*
 * Plays keyed movements and adds up the changes that the manager reports through its virtual
 * callback. Since only differences arrive there, their sum has to match the distance moved from
 * the starting live factor.
 */
#include "Library/Base/Time/FactorMgr.h"

#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"

namespace {

struct Wobbler : CFactorMgr {
    // Scale starts at 0, not 1, because differences are summed here.
    tagFactor sum{{0, 0}, 0, 0};

    void FactorUpdate(tagFactor change) override {
        sum.Pos() += change.Pos();
        sum.AddFactor(change.Scale(), change.Rotate());
    }
};

TEST(FactorMgr, StartKeyTakesATenthAndKeysInherit) {
    Wobbler mgr;
    mgr.m_tLiveFactor.Scale() = 3;
    // The first key added to an empty list brings a start key made from the live factor, with a
    // tenth of the time: 0.08 for 0.8. The new key is therefore at index 1.
    EXPECT_EQ(mgr.AddFactorMgrPos(0.8, {0, -8}), 1);
    EXPECT_DOUBLE_EQ(mgr.UpdateTime(0), 0.08);
    EXPECT_EQ(mgr[1].second.Scale(), 3);
    EXPECT_EQ(mgr.AddFactorMgrRotate(0.8, 90), 2);
    EXPECT_EQ(mgr.AddFactorMgrScale(0.8, 2), 3);
    EXPECT_EQ(mgr[3].second.Pos(), CFPoint(0, -8));
    EXPECT_EQ(mgr[3].second.Rotate(), 90);
}

TEST(FactorMgr, WithAKeyMissingTheOtherIsShown) {
    Wobbler mgr;
    mgr.AddPVFactor(1, {40, 0}, 1, 0);
    mgr.SetUpdate(-1, 0, 0.3);
    mgr.SetUpdate(4, 5, 0.3);
    mgr.SetUpdate(7);
    EXPECT_EQ(mgr.m_tLiveFactor.Pos(), CFPoint(40, 0));
    EXPECT_EQ(mgr.sum.Pos(), CFPoint(40, 0));
}

TEST(FactorMgr, ClearingTheKeysAtTheEndLeavesTheLiveFactor) {
    Wobbler mgr;
    mgr.AddFactorMgr(1, {10, 0}, 2, 90);
    mgr.Play(0, 0, MOVEACT_CLEARKEYS);
    // The start key takes 0.1, which leaves 0.5 of the second key's 1: half of the way.
    mgr.Update(0.6);
    EXPECT_NEAR(mgr.sum.Scale(), 0.5, 1e-5);
    EXPECT_NEAR(mgr.sum.Rotate(), 45, 1e-4);
    EXPECT_EQ(mgr.Update(0.6), 0x10040);
    EXPECT_TRUE(mgr.IsEmptyPVFactor());
    EXPECT_EQ(mgr.m_tLiveFactor.Pos(), CFPoint(10, 0));
}

TEST(FactorMgr, ALoopJumpsBackWithoutDriftOrAllocation) {
    Wobbler mgr;
    mgr.AddFactorMgrPos(1, {0, -8});
    mgr.Play(0, PLAYMODE_LOOP, 0);
    AllocationCounter const allocations;
    // Time left over at the loop is dropped. Carrying the 0.1 would make the second round read
    // -4.8 instead of -4.
    for (int round = 0; round < 5; ++round) {
        mgr.Update(0.6);
        EXPECT_NEAR(mgr.sum.y, -4, 1e-4);
        mgr.Update(0.6);
        EXPECT_NEAR(mgr.sum.y, 0, 1e-4);
    }
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
