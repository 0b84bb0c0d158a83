/*
 * Checks CPosToArea, a picture stretched and turned to join two points, and CPosToAreas, a set of
 * such strips. A strip needs both a picture size and a distance between its points before it is
 * visible. The set passes its size on to new strips, can exchange the end points to suit an edge,
 * reports additions to its owner and publishes view records.
 */
#include "Library/Motion/Areas/PosToArea.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/Motion/MotionCodes.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Areas/AreaOwner.h"
#include "Tests/Support/Plane.h"

TEST(PosToArea, StretchesItsPictureBetweenThePoints) {
    CPosToArea strip;
    strip.SetSize({10, 10});
    strip.MakeAreaVec({0, 0}, {100, 0}, 2);
    // The area itself stays at picture size about the midpoint; stretching shows only in the view.
    EXPECT_EQ(*strip.GetRect(), CFRect(45, -5, 55, 5));

    tagObjectView view;
    tagVector3 corners[4];
    EXPECT_EQ(strip.GetObjectView(&view, corners), CFRect(0, -10, 100, 10));
    EXPECT_EQ(view.m_ptPos, CFPoint(0, -10));
    // The distance of 100 over a picture 10 long gives 10, and the width factor 2 is taken as it
    // is.
    EXPECT_EQ(view.m_ptScale, CFPoint(10, 2));
    EXPECT_FLOAT_EQ(view.m_fRotate, 180);
    EXPECT_TRUE(view.m_bVisible && view.m_bImageChange);
    // The half turn about (50, 0) carries the left top (0, -10) to (100, 10).
    EXPECT_TRUE(PointNear({corners[0].x, corners[0].y}, {100, 10}));

    strip.MakeAreaVec({0, 0}, {0, 100}, 2);
    EXPECT_FLOAT_EQ(strip.GetRotate(), -90);
}

TEST(PosToArea, IsHiddenWithoutLength) {
    CPosToArea strip;
    tagObjectView view;
    tagVector3 corners[4];
    strip.MakeAreaVec({0, 0}, {100, 0}, 2);
    strip.GetObjectView(&view, corners);
    EXPECT_FALSE(view.m_bVisible);
    // With no picture size there is nothing to divide the distance by, so the lengthwise scale
    // stays 1.
    EXPECT_EQ(view.m_ptScale, CFPoint(1, 2));

    strip.SetSize({10, 10});
    strip.MakeAreaVec({5, 5}, {5, 5}, 2);
    EXPECT_EQ(strip.GetObjectView(&view, corners), CFRect());
    EXPECT_FALSE(view.m_bVisible);
    EXPECT_TRUE(corners[3].IsClear());
}

// Adds both orders of a pair and expects the same start. When the points are level on the asked
// side, the other axis decides: the lower one for left, the upper for right, the right one for top
// and the left one for bottom.
TEST(PosToAreas, StartsAStripAtTheEdgeAskedFor) {
    struct {
        int edge;
        CFPoint start, end;
    } const cases[] = {
        {LRTB_LEFT, {10, 10}, {50, 20}},   {LRTB_LEFT, {10, 40}, {10, 20}},   {LRTB_RIGHT, {50, 20}, {10, 10}},
        {LRTB_RIGHT, {10, 20}, {10, 40}},  {LRTB_TOP, {50, 10}, {10, 20}},    {LRTB_TOP, {50, 10}, {10, 10}},
        {LRTB_BOTTOM, {10, 20}, {50, 10}}, {LRTB_BOTTOM, {10, 10}, {50, 10}}, {LRTB_LEFT | LRTB_TOP, {0, 0}, {9, 9}},
    };
    CPosToAreas strips;
    for (auto const& c : cases) {
        // Emptied for each case, so the inner loop sees just the two strips of that case.
        strips.DelPosToAreas();
        strips.AddPosToAreaEdge(c.start, c.end, 1, c.edge);
        strips.AddPosToAreaEdge(c.end, c.start, 1, c.edge);
        for (auto const& [key, strip] : strips) EXPECT_EQ(strip->GetStart(), c.start) << "edge " << c.edge;
    }
    // The first point is already the left one, but the top side is not satisfied, and that alone
    // swaps them.
    strips.AddPosToAreaEdge({0, 10}, {10, 0}, 1, LRTB_LEFT | LRTB_TOP);
    EXPECT_EQ(strips.back().second->GetStart(), CFPoint(10, 0)) << "one side is enough for the exchange";
}

TEST(PosToAreas, ReportsAndPublishesItsStrips) {
    AreaOwner owner;
    CPosToAreas strips;
    strips.SetBase(&owner);
    // Has to come before the strips are added, as they take their picture size from the set.
    strips.SetSize({10, 10});
    EXPECT_EQ(strips.AddPosToArea({1, 2}, {31, 42}, 1), 0);
    EXPECT_EQ(strips.AddPosToArea({5, 6}, {7, 8}, 1), 1);
    EXPECT_EQ(owner.Take(), (AreaOwner::Reports{{MOTIONMESSAGE_ADD, 0}, {MOTIONMESSAGE_ADD, 1}}));
    EXPECT_EQ(strips.FindBeginVector(owner.lastTaken.high), 1);

    CObjectViewMgr group;
    ASSERT_EQ(strips.MakeObjectViewMgr(&group, true), 2);
    // Published from back to front, so the strip added first is at index 1. Its way (30, 40) is 50
    // long, which gives the scale 5.
    tagObjectView& first = group[1].second;
    EXPECT_EQ(first.m_ptScale, CFPoint(5, 1));
    // The user floats carry both end points, start first.
    EXPECT_EQ(CFRect(first.GetUserFloat(0), first.GetUserFloat(1), first.GetUserFloat(2), first.GetUserFloat(3)),
              CFRect(1, 2, 31, 42));
    // Index 2 is one past the last strip and gives an empty rectangle.
    EXPECT_EQ(strips.GetObjectView(2, &first, nullptr), CFRect());
    EXPECT_EQ(strips.MakeObjectViewMgr(nullptr, false), 0);
}
