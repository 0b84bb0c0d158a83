/*
 * Checks one CMoveArea through its public calls: placement, hit tests, the view record it fills,
 * and tracks played over time. The tests place an area first, since contact, clash and drawing
 * results derive from that rectangle. Tracks are queued, started with Play and driven by Update,
 * after which the area itself holds the final state. ViewOf and ExpectQuad read the result through
 * GetObjectView, and PlayToEnd runs the clock.
 */
#include "Library/Motion/Areas/MoveArea.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

tagObjectView ViewOf(CMoveArea const& area) {
    tagObjectView view;
    area.GetObjectView(&view, nullptr);
    return view;
}

// The corners come as left top, right top, left bottom, right bottom before turning; expected must
// hold four points in that order.
void ExpectQuad(CMoveArea const& area, std::vector<CFPoint> const& expected) {
    tagObjectView view;
    tagVector3 quad[4];
    area.GetObjectView(&view, quad);
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(PointNear({quad[i].x, quad[i].y}, expected[i])) << "corner " << i;
}

// Returns the status of the last update, or 0 if nothing was playing. The cap of 1000 steps, 10
// seconds, keeps a track that never ends from hanging the test.
int PlayToEnd(CMoveArea& area) {
    int status = 0;
    for (int i = 0; i < 1000 && area.IsPlay(); ++i) status = area.Update(0.01);
    return status;
}

}  // namespace

TEST(MoveArea, QuadIsScaledThenTurnedAboutTheCentre) {
    CMoveArea area;
    area.SetMoveArea(CFPoint(10, 10), CFPoint(20, 40), LRTB_LEFT | LRTB_TOP);
    ExpectQuad(area, {{10, 10}, {30, 10}, {10, 50}, {30, 50}});
    // Scaling about the centre (10, 5) gives x from -10 to 30. 450 degrees acts as 90, so the left
    // top offset (-20, -5) becomes (5, -20), which is corner (15, -15).
    area.SetMoveArea(CFRect(0, 0, 20, 10), 2, 1, 450, 255);
    ExpectQuad(area, {{15, -15}, {15, 25}, {5, -15}, {5, 25}});
    area.MoveAreaVec({1, 2});
    ExpectQuad(area, {{16, -13}, {16, 27}, {6, -13}, {6, 27}});
    // Given only a point, the area keeps its 20 by 10 size and takes the point as its centre.
    area.SetMoveArea(CFPoint(100, 100), 1, 1, 0, 255);
    ExpectQuad(area, {{90, 95}, {110, 95}, {90, 105}, {110, 105}});
}

TEST(MoveArea, OnlyTheQuadTestsSeeTheTransform) {
    CMoveArea area;
    area.SetMoveArea(CFRect(0, 0, 20, 10), 2, 1, 0, 255);
    EXPECT_TRUE(area.Touch({20, 10}));
    EXPECT_FALSE(area.Touch({25, 5}));
    EXPECT_TRUE(area.TouchVec({25, 5}));

    tagVector3 const inside[] = {{1, 1}, {2, 1}, {1, 2}, {2, 2}};
    tagVector3 const atCorner[] = {{30, 10}, {40, 10}, {30, 20}, {40, 20}};
    // A quad wholly inside does not clash, while one that only meets the corner (30, 10) does.
    EXPECT_FALSE(area.ClashVec(inside));
    EXPECT_TRUE(area.ClashVec(atCorner));
    area.SetVec(inside);
    EXPECT_FALSE(area.TouchVec({25, 5}));

    area.ClearMoveArea();
    EXPECT_FALSE(area.TouchVec({0, 0}));
}

TEST(MoveArea, ClashesWithItsContactRectangle) {
    CMoveArea area;
    area.SetMoveArea(CFRect(0, 0, 100, 50), 1, 1, 0, 255);
    EXPECT_EQ(area.Contact(), area.Area());
    EXPECT_FALSE(area.Clash(CFRect()));

    // The contact size is centred in the area: 10 by 10 about (50, 25).
    area.SetContact({10, 10});
    EXPECT_EQ(area.Contact(), CFRect(45, 20, 55, 30));
    EXPECT_FALSE(area.Contact({44, 25}));
    // Without a ratio a shared edge at x = 45 is enough. With one, the covered part of the contact
    // rectangle counts: 5 of 10 units meets 0.5, 4.9 does not.
    EXPECT_TRUE(area.Clash({0, 0, 45, 50}));
    EXPECT_FALSE(area.Clash({0, 0, 44, 50}));
    EXPECT_FALSE(area.Clash({0, 0, 45, 50}, 0)) << "a shared edge covers nothing";
    EXPECT_TRUE(area.Clash({0, 0, 50, 50}, 0.5f));
    EXPECT_FALSE(area.Clash({0, 0, 49.9, 50}, 0.5f));
    // A line wholly inside crosses nothing; it has to reach an edge, here x = 55.
    EXPECT_FALSE(area.CrossLine({46, 21}, {54, 29}));
    EXPECT_TRUE(area.CrossLine({46, 21}, {55, 29}));
}

TEST(MoveArea, FillsAViewRecord) {
    CMoveArea area;
    area.SetMoveArea(7, CFRect(0, 0, 20, 10), 2, 3, 30, 0x80);
    area.SetContact({4, 6});
    area.SetBright(true);
    tagObjectView view;
    // Only the alpha byte is replaced, by the area's 0x80; the colour below it must survive.
    view.m_nColor = 0xFF123456;

    // The rectangle is scaled about (10, 5) to 40 by 30 but ignores the rotation of 30.
    EXPECT_EQ(area.GetObjectView(&view, nullptr), CFRect(-10, -10, 30, 20));
    EXPECT_EQ(view.m_rcArea, CFRect(-10, -10, 30, 20));
    EXPECT_EQ(view.m_ptPos, CFPoint(-10, -10));
    EXPECT_EQ(view.m_ptScale, CFPoint(2, 3));
    EXPECT_EQ(view.m_fRotate, 30);
    EXPECT_EQ(view.GetType(), 7);
    EXPECT_EQ(view.m_nColor, 0x80123456);
    EXPECT_EQ(view.m_nBlend, tagTransInfo::kBright);
    EXPECT_EQ(CFPoint(view.GetUserFloat(0), view.GetUserFloat(1)), CFPoint(4, 6));
    EXPECT_TRUE(view.m_bVisible && view.m_bImageChange && !view.m_nState);
    EXPECT_EQ(area.GetObjectView(nullptr, nullptr), CFRect());
}

TEST(MoveArea, FlagsOutlastClearingButNotANewType) {
    CMoveArea area;
    area.SetMoveArea(3, CFRect(0, 0, 20, 10), 1, 1, 0, 255);
    area.SetNonShow(true);
    area.SetNonEnable(true);
    EXPECT_FALSE(ViewOf(area).m_bVisible);

    area.ClearMoveArea();
    EXPECT_TRUE(area.IsNonShow() && area.IsNonEnable());
    EXPECT_EQ(area.Type(), 3);
    // Setting the type drops both flags even though it is 3 again.
    area.SetMoveArea(3, CFRect(0, 0, 20, 10), 1, 1, 0, 255);
    EXPECT_FALSE(area.IsNonShow() || area.IsNonEnable());
}

TEST(MoveArea, StaysWhereItsTrackLeftIt) {
    CMoveArea area;
    area.SetMoveArea(CFRect(0, 0, 20, 10), 1, 1, 0, 255);
    // The track's position is an offset from the centre: (10, 5) plus (30, 40) ends at (40, 45).
    area.AddTransInfoMgr(0.1, {30, 40}, 1, 1, 450, 255, 0);
    area.Play(0, 0, MOVEACT_CLEARKEYS);
    EXPECT_EQ(area.m_ptStartPos, CFPoint(10, 5));
    EXPECT_EQ(area.m_tEndTransInfo.m_ptPos, CFPoint(40, 45));
    EXPECT_TRUE(ViewOf(area).m_nState);

    EXPECT_EQ(PlayToEnd(area), int{PROCESS_END} | MOVEEND_CLEARKEYS);
    ExpectQuad(area, {{45, 35}, {45, 55}, {35, 35}, {35, 55}});
    EXPECT_EQ(area.m_fRotate, 90);

    // This track starts from what the first one left, and its end action empties the area and its
    // keys.
    area.AddTransInfoMgrAlpha(0.1, 0);
    area.Play(0, 0, MOVEACT_CLEARAREA);
    EXPECT_EQ(PlayToEnd(area), int{PROCESS_END} | MOVEEND_CLEARAREA);
    EXPECT_EQ(area.Area(), CFRect());
    EXPECT_TRUE(area.IsEmptyPVTransInfo());
    EXPECT_FALSE(ViewOf(area).m_bVisible);
}

TEST(MoveArea, KeysHideItButLeaveOtherEventsAlone) {
    CMoveArea area;
    area.SetMoveArea(CFRect(0, 0, 20, 10), 1, 1, 0, 255);
    area.AddTransInfoMgr(1.0, -1);
    // The key with 0 after the 5 must not reset the event, so 5 is still there at the end.
    for (int reserved : {0, 5, 0}) area.AddTransInfoMgr(1.0, reserved);
    area.Play(0, 0, 0);
    EXPECT_FALSE(ViewOf(area).m_bVisible);
    area.Update(0.5);
    EXPECT_FALSE(ViewOf(area).m_bVisible);
    area.Update(1.0);
    EXPECT_TRUE(ViewOf(area).m_bVisible);
    PlayToEnd(area);
    EXPECT_EQ(area.Event(), 5);
}
