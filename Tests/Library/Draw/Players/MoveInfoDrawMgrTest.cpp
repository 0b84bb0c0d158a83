// Quads that play keys, alone and in sets.

#include "Library/Draw/Players/MoveInfoDrawMgr.h"

#include <gtest/gtest.h>

#include "Library/Base/Time/MoveAct.h"
#include "Library/Draw/Players/PMoveInfoDrawMgr.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

class MoveInfoDrawMgr : public testing::Test {
protected:
    /// At (10, 20), with one key of half a second.
    MoveInfoDrawMgr() { m_quad.CreateDrawImageVecTexInfoMgr(3, {10, 20}, 64, 32, 0.5); }

    // Declared before m_quad, so the default fit is in place when the quad is built.
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    CMoveInfoDrawMgr m_quad;
};

// The texture numbers 10 to 12 make it visible which image index a key has chosen.
CVImageInfo ThreeImages() {
    CVImageInfo images;
    for (int texture : {10, 11, 12}) images.AddImageInfo(texture, 8, 8);
    return images;
}

TEST_F(MoveInfoDrawMgr, BuildsItsFirstKeyFromTheQuad) {
    ASSERT_EQ(m_quad.TotalMoveInfo(), 1);
    EXPECT_EQ(m_quad[0].m_ptPos, CFPoint(10, 20));
    EXPECT_TRUE(m_quad[0].m_bToPos && m_quad[0].m_dTime == 0.5 && !m_quad[0].IsReserved());
    // A second Create leaves an existing first key alone; Change is the call that rewrites it, and
    // it fails once the keys are freed.
    m_quad.CreateDrawImageVecTexInfoMgr(3, {50, 50}, 64, 32, 9);
    EXPECT_EQ(m_quad[0].m_ptPos, CFPoint(10, 20));
    EXPECT_TRUE(m_quad.ChangeDrawImageVecTexInfoMgr(3, {60, 60}, 64, 32));
    EXPECT_EQ(m_quad[0].m_ptPos, CFPoint(60, 60));
    m_quad.FreeMoveInfoDrawMgr();
    EXPECT_FALSE(m_quad.ChangeDrawImageVecTexInfoMgr(3, {10, 20}, 64, 32));
    EXPECT_TRUE(m_quad.IsDraw());
    // With no keys left, key 0 is first built from the quad and timed by the last argument, 0.25.
    // The new key follows as number 1, hence the result.
    EXPECT_EQ(m_quad.AddMoveInfoDrawMgr(1, {5, 0}, false, 0.25), 1);
    EXPECT_EQ(m_quad[0].m_dTime, 0.25);
}

TEST_F(MoveInfoDrawMgr, CountsFromTheKeyBefore) {
    m_quad[0].SetRotate(0.5f, {1, 2}, false);
    EXPECT_EQ(m_quad.AddMoveInfoDrawMgr(1, {5, 0}, false, 0), 1);
    // The step (5, 0) is added to (10, 20) and stored as an absolute place, which is why m_bToPos
    // is set. The rotation is carried over as well.
    EXPECT_EQ(m_quad[1].m_ptPos, CFPoint(15, 20));
    EXPECT_TRUE(m_quad[1].m_bToPos);
    EXPECT_EQ(m_quad[1].m_fRotate, 0.5f);
    // The absolute point of rotation becomes an offset from the quad's centre at (115, 20).
    EXPECT_EQ(m_quad.AddMoveInfoDrawMgr(1, {100, 0}, false, 2, 2, {}, 0, 1, {115, 20}, true, 0), 2);
    // The key puts the 64 x 32 quad at (115, 20), so its centre is (147, 36), and (115, 20) lies
    // (-32, -16) from it.
    EXPECT_EQ(m_quad[2].m_ptRotatePos, CFPoint(-32, -16));
    // Changing it counts from the key before.
    EXPECT_TRUE(m_quad.ChangeMoveInfoDrawMgr(2, 1.0f, {15, 20}, true));
    // Key 1 stands at (15, 20) with its centre at (47, 36), which gives the same offset for the
    // point (15, 20).
    EXPECT_EQ(m_quad[2].m_ptRotatePos, CFPoint(-32, -16));
    EXPECT_FALSE(m_quad.ChangeMoveInfoDrawMgr(3, {0, 0}, true));
}

TEST_F(MoveInfoDrawMgr, TimesTheWayBehindAnInsertedKey) {
    // In units per second; it sets the time for the way that an insertion changes.
    gtResizeInfo.m_fMoveVelocity = 50;
    m_quad.AddMoveInfoDrawMgr(1, {10, 20}, true, 0);
    m_quad.AddMoveInfoDrawMgr(1, {110, 20}, true, 0);
    EXPECT_TRUE(m_quad.InsertMoveInfoDrawMgr(2, 1, {10, 20}, true));
    // The old key 2 is now key 3, and its way from (10, 20) to (110, 20) is 100 units, so at 50 a
    // second it takes 2 seconds.
    EXPECT_EQ(m_quad[3].m_dTime, 2);
    EXPECT_TRUE(m_quad.InsertMoveInfoDrawMgr(2, 7, {10, 20}, true));
    // Key 3 is now the one inserted before, at the same place as the new key. With no distance to
    // time, it keeps its own second.
    EXPECT_EQ(m_quad[3].m_dTime, 1) << "no way to go";
    EXPECT_FALSE(m_quad.InsertMoveInfoDrawMgr(6, 1, {10, 20}, true));
    // There are five keys by now, so 5 means appending and 6 is refused.
    EXPECT_TRUE(m_quad.InsertMoveInfoDrawMgr(5, 1, {10, 20}, true));
}

TEST_F(MoveInfoDrawMgr, ShowsEachKeyAndItsImage) {
    CVImageInfo images = ThreeImages();
    m_quad.SetVImageInfo(&images);
    m_quad.AddMoveInfoDrawMgr(0.5, {30, 0}, false, 0);
    m_quad.AddMoveInfoDrawMgr(0.5, {30, 0}, false, 0);
    m_quad.ChangeMoveInfoDrawMgrReserverd(0, 0);
    // The reserved value of a key is the index of its image. Key 2 is given none, so the image of
    // key 1 stays on, and texture 12 appears twice.
    m_quad.ChangeMoveInfoDrawMgrReserverd(1, 2);
    m_quad.Play(0, PLAYMODE_FRAME, 0);
    float x = 10;
    for (int const texture : {10, 12, 12}) {
        EXPECT_EQ(m_quad.m_nTexture, texture);
        EXPECT_EQ(m_quad.m_vertices[2].x, x);
        x += 30;
        // Every key lasts half a second, so each update moves exactly one key on: the left edge
        // goes from 10 to 40 to 70 without places in between.
        m_quad.Update(0.5, false);
    }
    EXPECT_EQ(m_quad.GettMoveInfoMFRTPtr()->m_ptPos, CFPoint());

    EXPECT_TRUE(m_quad.MakeMoveInfoToDrawImageVecTexInfoMgr(-1));
    // The play had left the quad at the last key; -1 takes it back to the first.
    EXPECT_EQ(m_quad.m_rcDst.left, 10);
    EXPECT_EQ(m_quad.SetMove({5, 5}, false, nullptr, true), CFPoint(5, 5));
    // The keys themselves are moved: (70, 20) becomes (75, 25).
    EXPECT_EQ(m_quad[2].m_ptPos, CFPoint(75, 25));
}

TEST_F(MoveInfoDrawMgr, IsNotSeenBeforeItsStart) {
    for (int const mode : {0, +PLAYMODE_FRAME}) {
        m_quad.SetProcessDelay(1);
        m_quad.Play(0, mode, 0);
        EXPECT_FALSE(m_quad.IsDraw());
        // The update that uses up the delay only reports its end; the quad appears with the next
        // one.
        EXPECT_EQ(m_quad.Update(1, false), PLAYUPDATE_DELAY_END);
        m_quad.Update(0.1, false);
        EXPECT_TRUE(m_quad.IsDraw());
    }
    CMoveInfoDrawImageMgr seen;
    seen.CreateDrawImageVecTexInfoMgr(3, {10, 20}, 64, 32, 0.5);
    seen.SetProcessDelay(1);
    seen.Play(0, 0, 0);
    // Unlike CMoveInfoDrawMgr, this type is drawn while it waits, and the same SetMove call leaves
    // its keys where they were.
    EXPECT_TRUE(seen.IsDraw());
    seen.SetMove({5, 5}, false, nullptr, true);
    tagMoveInfo* key = nullptr;
    ASSERT_TRUE(seen.GetMoveInfoPtr(0, &key));
    EXPECT_EQ(key->m_ptPos, CFPoint(10, 20));
}

TEST_F(MoveInfoDrawMgr, SetsPlayOneOrAll) {
    CPMoveInfoDrawMgr set;
    EXPECT_FALSE(set.IsPlay(-1));
    for (int i = 0; i < 3; ++i) {
        CMoveInfoDrawMgr* member = nullptr;
        EXPECT_EQ(set.AddMoveInfoDrawMgr(7, &member), i);
        member->CreateDrawImageVecTexInfoMgr(3, {i * 10, 0}, 8, 8, i == 1 ? 1 : 0);
        // Asks for image 1, which is found in the list of the set, added below, and not in one of
        // its own.
        member->ChangeMoveInfoReserved(0, 1);
    }
    set.AddImageInfo(5, 8, 8);
    set.AddImageInfo(6, 8, 8);
    EXPECT_TRUE(set.Play(-1, 0, 0, MOVEACT_CLEARKEYS));
    CMoveInfoDrawMgr* member = nullptr;
    for (int i = 0; i < 3; ++i) {
        ASSERT_TRUE(set.GetMoveInfoDrawMgr(i, &member));
        // Clearing drops keys without a time, so only member 1, whose key lasts a second, keeps
        // one.
        EXPECT_EQ(member->TotalMoveInfo(), i == 1);
        EXPECT_EQ(member->m_nTexture, 6) << "the set's image";
    }
    EXPECT_EQ(set.Update(0.1, false), 0) << "the last one stands";
    EXPECT_TRUE(set.IsPlay(1) && !set.IsPlay(2) && set.IsPlay(-1));
    EXPECT_EQ(set.SetMove(5, {1, 1}, false, nullptr, true), CFPoint(1, 1));
    // No member has the number 5, and the call stops the whole set.
    set.Stop(5);
    EXPECT_FALSE(set.IsPlay(-1));
    EXPECT_FALSE(set.GetMoveInfoDrawMgr(7, &member));
}

TEST_F(MoveInfoDrawMgr, StepsWithoutAllocating) {
    m_quad.AddMoveInfoDrawMgr(1, {30, 0}, false, 0);
    m_quad.Play(0, PLAYMODE_LOOP, 0);
    AllocationCounter const allocations;
    // Five seconds of a play that lasts 1.5, so the jump back to the start is covered too. The
    // counter begins after Play and leaves the setup out.
    for (int i = 0; i < 100; ++i) m_quad.Update(0.05, false);
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
