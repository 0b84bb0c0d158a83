/*
 * Builds tracks of position, scale, rotation, alpha and code keys, plays them, and checks the live
 * values and the changes handed to TransInfoUpdate. Adding to an empty track creates a start key
 * from the live state, while inserting doesn't. Keys must be in place before Play, which works out
 * the end state and refuses a track that takes no time.
 */
#include "Library/Base/Time/TransInfoMgr.h"

#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"

namespace {

struct Mover : CTransInfoMgr {
    CFPoint moved;
    int code = 0;

    // The position arrives as a difference to be summed, but the code arrives as the value itself.
    void TransInfoUpdate(tagTransInfo change) override {
        moved += change.m_ptPos;
        code = change.m_nReserved;
    }
    tagTransInfo const& Key(int index) const { return at(index).second; }
    // Stops after 100 steps, so a track that doesn't end fails a check instead of hanging the
    // test.
    int PlayOut(double dt) {
        int status = 0;
        for (int i = 0; i < 100 && IsPlay(); ++i) status = Update(dt);
        return status;
    }
};

TEST(TransInfoMgr, FirstKeyBringsAStartKeyAndLaterOnesInheritAllButBright) {
    Mover mgr;
    mgr.m_ptPos = {10, 20};
    // The result is the index of the new key, 1, because the start key took index 0. That one adds
    // 0.0001 seconds to the 0.1.
    EXPECT_EQ(mgr.AddTransInfoMgrScale(0.1, 1.2f, 1.3f), 1);
    EXPECT_DOUBLE_EQ(mgr.RunTransInfoTime(), 0.1001);
    EXPECT_EQ(mgr.Key(0).m_fScaleX, 1);

    EXPECT_EQ(mgr.AddTransInfoMgr(0.1, 9), 2);
    mgr.AddTransInfoMgrBright(0.1, true);
    mgr.AddTransInfoMgrRotate(0.1, 45);
    EXPECT_EQ(mgr.AddTransInfoMgrAlpha(0.1, 50), 5);
    EXPECT_EQ(mgr.Key(0).m_nReserved, 0);
    EXPECT_NE(mgr.Key(3).m_nBright, 0);
    tagTransInfo const& last = mgr.Key(5);
    EXPECT_EQ(last.m_ptPos, CFPoint(10, 20));
    EXPECT_EQ(last.m_fScaleY, 1.3f);
    EXPECT_EQ(last.m_fRotate, 45);
    EXPECT_EQ(last.m_nAlpha, 50);
    EXPECT_EQ(last.m_nReserved, 9);
    EXPECT_EQ(last.m_nBright, 0);

    mgr.ClearTransInfoMgr();
    mgr.AddTransInfoMgr(1.0, 4);
    // The start key takes the code given with the first key, here 4, although the live code is
    // still 0.
    EXPECT_EQ(mgr.Key(0).m_nReserved, 4);
}

TEST(TransInfoMgr, InsertsCarryOnFromTheKeyBefore) {
    Mover mgr;
    mgr.SetTransInfo({3, 3}, 2, 2, 0, 255, 5);
    // The track is empty, so index 1 would leave a gap and is refused.
    EXPECT_FALSE(mgr.InsertTransInfoMgrPos(1, 1, {1, 1}));
    EXPECT_TRUE(mgr.InsertTransInfoMgrRotate(0, 1, 90));
    EXPECT_EQ(mgr.TotalPVTransInfo(), 1);
    // A rotation inserted at the front starts from default scale 1, not the live 2, yet takes the
    // live code 5. The plain insert below does take the live scale.
    EXPECT_EQ(mgr.Key(0).m_fScaleX, 1);
    EXPECT_EQ(mgr.Key(0).m_nReserved, 5);

    EXPECT_TRUE(mgr.InsertTransInfoMgr(0, 1.0, 8));
    EXPECT_EQ(mgr.Key(0).m_fScaleX, 2);
    EXPECT_TRUE(mgr.InsertTransInfoMgrPos(1, 1, {7, 7}));
    // From index 1 on, what isn't given comes from the key before, so the code is 8 and not the
    // live 5.
    EXPECT_EQ(mgr.Key(1).m_nReserved, 8);
    EXPECT_EQ(mgr.Key(1).m_ptPos, CFPoint(7, 7));
    EXPECT_EQ(mgr.Key(2).m_fRotate, 90);
}

TEST(TransInfoMgr, ChangesAddUpToTheLastKeyWhateverTheStep) {
    // The steps are a fine one, one that doesn't divide the 0.2 seconds of a key, and one that
    // jumps over the whole track. The last skips the key at (10, 40), and the changes must still
    // sum to (30, 0).
    for (double dt : {0.016, 0.07, 5.0}) {
        Mover mgr;
        mgr.AddTransInfoMgrPos(0.2, {10, 40});
        mgr.AddTransInfoMgr(0.2, {30, 0}, 1, 1, 0, 255, 6);
        ASSERT_TRUE(mgr.Play(0, 0, 0));
        EXPECT_EQ(mgr.m_tEndTransInfo.m_ptPos, CFPoint(30, 0));
        EXPECT_EQ(mgr.PlayOut(dt), PROCESS_END) << dt;
        EXPECT_EQ(mgr.m_ptPos, CFPoint(30, 0));
        EXPECT_TRUE(PointNear(mgr.moved, {30, 0}));
        EXPECT_EQ(mgr.code, 6);
    }
}

TEST(TransInfoMgr, TellsTheTimePlayedAcrossKeys) {
    Mover mgr;
    mgr.AddTransInfoMgrPos(1, {100, 0});
    mgr.AddTransInfoMgrPos(2, {100, 100});
    mgr.Play(0, 0, 0);
    EXPECT_EQ(mgr.CurRunTransInfoTime(), 0);
    EXPECT_EQ(mgr.Update(0.501), 0x1002);
    EXPECT_TRUE(PointNear(mgr.m_ptPos, {50, 0}));
    EXPECT_EQ(mgr.Update(1), 0x1002);
    // At 1.501 seconds, 0.5 of the second key's 2 seconds have passed, a quarter of the way from y
    // 0 to 100.
    EXPECT_TRUE(PointNear(mgr.m_ptPos, {100, 25}));
    EXPECT_NEAR(mgr.CurRunTransInfoTime(), 1.501, 1e-9);
    EXPECT_NEAR(mgr.RestRunTransInfoTime(), 1.5, 1e-9);
}

TEST(TransInfoMgr, ReportsItsEndActions) {
    struct {
        // Only the first action empties the track and puts the position back to 0; the others keep
        // both keys and the final x of 30.
        int moveAct, status, keysLeft;
        float x;
    } const cases[] = {{2, 0x10040, 0, 0}, {0x304, 0x1C0040, 2, 30}, {1, 0x40, 2, 30}};
    for (auto const& c : cases) {
        Mover mgr;
        mgr.AddTransInfoMgrPos(0.1, {30, 0});
        mgr.Play(0, 0, c.moveAct);
        EXPECT_EQ(mgr.PlayOut(0.05), c.status);
        EXPECT_EQ(mgr.TotalPVTransInfo(), c.keysLeft);
        EXPECT_EQ(mgr.m_ptPos.x, c.x);
    }
}

TEST(TransInfoMgr, ClearingTakesWholeTurnsOff) {
    // The remainder keeps its sign, so -725 becomes -5 and not 355. Angles within one turn stay,
    // and so does the scale.
    for (auto [before, after] : {std::pair{725.f, 5.f}, {360, 0}, {-725, -5}, {-360, 0}, {359, 359}}) {
        Mover mgr;
        mgr.SetTransInfo({1, 1}, 2, 2, before, 255, 0);
        mgr.ClearTransInfoMgr();
        EXPECT_EQ(mgr.m_fRotate, after);
        EXPECT_EQ(mgr.m_fScaleX, 2);
    }
}

TEST(TransInfoMgr, TracksWithoutTimeDoNotPlay) {
    Mover mgr;
    mgr.m_ptPos = {4, 4};
    EXPECT_FALSE(mgr.Play(0, 0, 0));
    EXPECT_EQ(mgr.m_ptPos, CFPoint(4, 4));
    mgr.AddTransInfoMgrPos(0, {9, 9});
    EXPECT_FALSE(mgr.Play(0, 0, 0));
    // Play refuses a key of zero length but still moves the object to its end position. With no
    // keys at all, the position stays.
    EXPECT_EQ(mgr.m_ptPos, CFPoint(9, 9));
}

TEST(TransInfoMgr, AMissingKeyCountsAsTheDefault) {
    Mover mgr;
    mgr.AddPVTransInfo(1, {40, 0}, 1, 1, 0, 255, 0);
    // Index -1 has no key, so x runs from the default 0 to 40 and a quarter of it is 10. From key
    // 0 to the missing key 1 it runs back, giving 30.
    mgr.SetUpdate(-1, 0, 0.25);
    EXPECT_EQ(mgr.m_ptPos.x, 10);
    mgr.SetUpdate(0, 1, 0.25);
    EXPECT_EQ(mgr.m_ptPos.x, 30);
    mgr.SetUpdate(5, 6, 0.25);
    EXPECT_EQ(mgr.m_ptPos.x, 0);
}

TEST(TransInfoMgr, StepsAllocateNothing) {
    CBase owner;
    Mover mgr;
    mgr.SetBase(&owner);
    mgr.AddTransInfoMgrPos(0.1, {30, 0});
    mgr.AddTransInfoMgrAlpha(0.1, 0);
    // Looping keeps the track playing through all 1.6 seconds below, several times its length, so
    // going round is measured too. Keys and owner are set up before counting.
    mgr.Play(0, PLAYMODE_LOOP, 0);
    AllocationCounter const allocations;
    for (int i = 0; i < 100; ++i) mgr.Update(0.016);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_TRUE(mgr.IsPlay());
}

}  // namespace
