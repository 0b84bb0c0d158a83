/*
 * Moves, turns, clips, hides and plays several quads as one. The first quad with an area leads:
 * targets and bounds are applied to it, and the others keep their distance from it. Some tests
 * call the static functions of the group on the quads directly, others play keys through the
 * manager that holds both the quads and the track. The fixture puts a quad without area in front,
 * and tests that need the leader at index 0 remove it first.
 */
#include "Library/Draw/Quads/DrawGroup.h"

#include <gtest/gtest.h>

#include "Library/Draw/Players/MoveInfoDrawVectorMgr.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

/// A quad without area, and three of 10 x 10 in a row from (0, 0).
class DrawGroup : public testing::Test {
protected:
    DrawGroup() {
        m_group.AddDrawImageVecTexInfo(nullptr);
        for (int x : {0, 20, 40}) m_group.AddDrawImageVecTexInfo(1, {x, 0}, {0, 0, 10, 10}, 10, 10);
    }
    // A missing quad gives a point at -1, which no test expects as a position.
    CFPoint PosOf(int index) {
        tagDrawImageVecTexInfo* quad = nullptr;
        return m_group.GetDrawImageVecTexInfoPtr(index, &quad) ? quad->m_rcDst.TopLeft() : CFPoint(-1);
    }

    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    CMoveInfoDrawVectorMgr m_group;
};

TEST_F(DrawGroup, FollowsItsLeader) {
    CFRect const bounds(0, 0, 100, 100);
    // The leader is 10 high, so 95 is cut to 90 to stay within 100. The result is the distance it
    // really moved, and the last quad, 40 further right, goes along to 45.
    EXPECT_EQ(CDrawGroup::SetMove(&m_group, CFPoint(5, 95), true, &bounds, true), CFPoint(5, 90));
    EXPECT_EQ(PosOf(0), CFPoint());
    EXPECT_EQ(PosOf(3), CFPoint(45, 90));

    // From 5 the leader can go 85 further before its right side is at 100. Only the leader is held
    // back, so the last quad ends up at 130.
    EXPECT_EQ(CDrawGroup::SetMove(&m_group, CFPoint(500, 0), false, &bounds, true), CFPoint(85, 0));
    EXPECT_EQ(PosOf(3), CFPoint(130, 90)) << "together beyond the bounds";

    tagMoveInfo key, out;
    key.SetMoveInfo({-500, 90}, true);
    CDrawGroup::SetMove(&m_group, &key, &out, &bounds, true);
    EXPECT_EQ(out.m_ptPos, CFPoint(-90, 0));
    EXPECT_EQ(PosOf(3), CFPoint(40, 90));
    key.SetMoveInfo({10, 0}, true);
    key.SetScale(2, 2, {});
    CDrawGroup::SetMove(&m_group, &key, &out, nullptr, true);
    // The leader goes from (0, 90) to (10, 0). Positions stay those of the unscaled quads, but the
    // area grows: each quad is doubled about its middle, so the row from 10 to 60 covers 5 to 65.
    EXPECT_EQ(out.m_ptPos, CFPoint(10, -90));
    EXPECT_EQ(PosOf(3), CFPoint(50, 0));
    EXPECT_EQ(m_group.GetArea(), CFRect(5, -5, 65, 15));
    CDrawGroup::SetMove(&m_group, static_cast<tagMoveInfo*>(nullptr), &out, nullptr, true);
    EXPECT_EQ(m_group.GetArea(), CFRect(5, -5, 65, 15)) << "without a key";
}

TEST_F(DrawGroup, TurnsAboutItsLeaderOnTheWay) {
    constexpr float kHalfTurn = 3.1415927f;
    m_group.GetDrawImageVecTexInfoPtr()->DelVector(0);
    m_group.AddMoveInfoDrawMgr(1, {300, 0}, true, 1, 1, {}, 0, kHalfTurn, {}, false, 0);
    // The steps do not add up to exactly 1 second, so the loop runs until the player itself has
    // ended.
    m_group.Play(0, 0, 0);
    while (m_group.IsPlay()) m_group.Update(0.15, false);
    auto const middleOf = [&](int index) {
        // Corners 0 and 3 lie opposite each other, so half their sum is the middle however the
        // quad is turned.
        auto const& corners = (*m_group.GetDrawImageVecTexInfoPtr())[index].m_vertices;
        return (corners[0].ToFPoint() + corners[3].ToFPoint()).Half();
    };
    EXPECT_TRUE(PointNear(middleOf(0), {305, 5}));
    // The quad 20 to the right of the leader ends up 20 to its left after half a turn: 305 - 20 is
    // 285.
    EXPECT_TRUE(PointNear(middleOf(1), {285, 5}));
    EXPECT_TRUE(PointNear(middleOf(2), {265, 5}));
}

TEST_F(DrawGroup, IsCutHitAndHiddenAsAWhole) {
    EXPECT_EQ(CDrawGroup::IsInDrawArea(&m_group, {45, 5}), 3);
    // The point lies in the gap between the first two quads with an area, which does not count as
    // part of the group.
    EXPECT_EQ(CDrawGroup::IsInDrawArea(&m_group, {15, 5}), -1);
    EXPECT_FALSE(CDrawGroup::SetClipArea(&m_group, {0, 0, 0, 10}, true));
    EXPECT_TRUE(CDrawGroup::SetClipArea(&m_group, {45, 0, 60, 10}, true));
    CDrawGroup::NoDraw(&m_group, true);
    EXPECT_FALSE(CDrawGroup::IsDraw(&m_group));
    CDrawGroup::NoDraw(&m_group, false);
    EXPECT_TRUE(CDrawGroup::IsDraw(&m_group));

    CDrawGroup::Quads* const none = nullptr;
    EXPECT_EQ(CDrawGroup::SetMove(none, CFPoint(1, 1), false, nullptr, true), CFPoint());
    EXPECT_FALSE(CDrawGroup::IsDraw(none) || CDrawGroup::SetClipArea(none, {0, 0, 9, 9}, true));
    EXPECT_EQ(CDrawGroup::GetArea(none), CFRect());
}

TEST_F(DrawGroup, PlaysKeysTogetherOrOnWhatIsSelected) {
    m_group.GetDrawImageVecTexInfoPtr()->DelVector(0);
    // The first key comes from the leader.
    EXPECT_EQ(m_group.AddMoveInfoDrawMgr(1, {10, 0}, false, 0.5), 1);
    // The key made from the leader takes the 0.5 seconds given last above, so play starts where it
    // ends. Half of the next key's second then moves the group by 5.
    m_group.Play(0.5, 0, 0);
    m_group.Update(0.5, false);
    EXPECT_EQ(PosOf(0), CFPoint(5, 0));
    EXPECT_EQ(PosOf(2), CFPoint(45, 0));

    m_group.m_nSelectLimit = 2;
    // With a limit of 2 the oldest choice gives way to the newest, and an index without a quad is
    // taken like any other.
    for (int index : {1, 2, 0, 9}) m_group.SetSelect(index, true);
    EXPECT_EQ(m_group.m_vSelected, (std::vector<int>{0, 9}));
    m_group.SetSelect(1, false);
    m_group.SetSelect(2, true);
    m_group.Update(0.5, false);
    EXPECT_EQ(PosOf(0), CFPoint(10, 0));
    // Quad 1 is not selected and stays at 25. Quad 2 is, and goes to the place of the key itself
    // without its distance of 40.
    EXPECT_EQ(PosOf(1), CFPoint(25, 0));
    EXPECT_EQ(PosOf(2), CFPoint(10, 0));

    EXPECT_EQ(m_group.SetMove({1, 1}, false, nullptr, true), CFPoint(1, 1));
    EXPECT_EQ(PosOf(1), CFPoint(26, 1));
    m_group.AllSelect();
    // The three quads are added to the two indices already there without a look for duplicates,
    // which makes 5.
    EXPECT_EQ(m_group.m_vSelected.TotalVector(), 5);
    EXPECT_EQ(m_group.m_nSelectLimit, 0);
}

TEST_F(DrawGroup, TakesItsKeysAlong) {
    m_group.GetDrawImageVecTexInfoPtr()->DelVector(0);
    m_group.AddMoveInfoDrawMgr(1, {10, 0}, false, 0);
    // Before the first play, and not all the way.
    CFRect const bounds(0, 0, 100, 100);
    EXPECT_EQ(m_group.SetMove({50, 95}, true, &bounds, true), CFPoint(50, 90));
    m_group.Play(0, 0, 0);
    // The keys were shifted along with the quads, otherwise the first key would take the group
    // back to 0. Stop goes to the last key, which is 10 further on.
    EXPECT_EQ(PosOf(0), CFPoint(50, 90));
    m_group.Stop();
    EXPECT_EQ(PosOf(0), CFPoint(60, 90));
    EXPECT_EQ(PosOf(2), CFPoint(100, 90));
}

TEST_F(DrawGroup, TakesKeysWithoutALeader) {
    CMoveInfoDrawVectorMgr empty;
    // Without a leader no first key is made, so the given one gets index 0 and keeps its values
    // unchanged.
    EXPECT_EQ(empty.AddMoveInfoDrawMgr(1, {30, 40}, false, 0), 0);
    tagMoveInfo* key = nullptr;
    ASSERT_TRUE(empty.GetMoveInfoPtr(0, &key));
    EXPECT_EQ(key->m_ptPos, CFPoint(30, 40));
    EXPECT_FALSE(key->m_bToPos);
    EXPECT_TRUE(empty.ChangeMoveInfoDrawMgr(0, 1.0f, {2, 3}, true));
    EXPECT_EQ(key->m_ptRotatePos, CFPoint(2, 3));
}

}  // namespace
