/*
 * Draws a CTouchToPos out between the point of the down and the finger, and checks its angle, its
 * scale and the corners of its quad. The stored area keeps the size that was set, centred between
 * both points, and only the view gets the stretched one. The finger of the down holds the tracker
 * until its own up.
 */
#include "Library/Motion/Touch/TouchToPos.h"

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

TEST(TouchToPos, StretchesFromTheDownToTheFinger) {
    CTouchToPos line;
    line.SetSize({100, 20});
    line.SetSScaleY(0.5f);
    EXPECT_EQ(line.TouchMove({9, 9}, 0, 0), 0);
    EXPECT_EQ(line.TouchDown({0, 0}, 1, 1), TOUCHRESULT_DOWN);
    // With y growing downwards, a finger to the left of the down gives 0 degrees and one above it
    // gives 90.
    for (auto [to, degrees] : {std::pair{CFPoint(0, -50), 90}, {{-50, 0}, 0}, {{0, 50}, -90}, {{50, 0}, 180}}) {
        EXPECT_EQ(line.TouchMove(to, 2, 2), TOUCHRESULT_MOVE);
        EXPECT_NEAR(line.GetRotate(), degrees, 1e-4);
    }
    EXPECT_EQ(line.TouchUp({200, 0}, 3, 3), TOUCHRESULT_UP);
    EXPECT_EQ(line.GetArea(), CFRect(50, -10, 150, 10));

    tagObjectView view;
    tagVector3 corners[4];
    // The width of 100 is stretched to the distance of 200 and the height halved from 20 to 10,
    // both around (100, 0). The half turn then brings the top-left corner to (200, 5).
    EXPECT_EQ(line.GetObjectView(&view, corners), CFRect(0, -5, 200, 5));
    EXPECT_EQ(view.m_ptScale, CFPoint(2, 0.5));
    EXPECT_EQ(view.GetUserFloat(2), 200);
    EXPECT_TRUE(view.m_bVisible && !view.m_nState);
    EXPECT_TRUE(PointNear({corners[0].x, corners[0].y}, {200, 5}, 1e-3f));
}

TEST(TouchToPos, ATapLeavesNoShapeAndFreesTheTracker) {
    CTouchToPos line;
    line.SetSize({100, 20});
    line.TouchDown(1, {5, 5}, 1, 1);
    EXPECT_EQ(line.TouchDown(2, {0, 0}, 1, 1), 0);
    EXPECT_EQ(line.TouchUp(2, {0, 0}, 1, 1), 0);
    EXPECT_EQ(line.TouchMove(1, {50, 5}, 2, 2), TOUCHRESULT_MOVE);
    // The up is back at the point of the down, so the length is 0 and the shape drawn by the move
    // before it is wiped.
    EXPECT_EQ(line.TouchUp(1, {5, 5}, 3, 3), TOUCHRESULT_UP);
    EXPECT_TRUE(line.GetArea().IsClear());
    EXPECT_TRUE(line.m_tVertices[0].IsClear());
    EXPECT_EQ(line.TouchDown(2, {0, 0}, 4, 4), TOUCHRESULT_DOWN);
}

TEST(TouchToPos, AnObjectWithoutWidthIsNotScaled) {
    CTouchToPos line;
    // No size was set, so 10 / 0 would be the scale; it stays 1 instead.
    line.MakeAreaVec({0, 0}, {10, 0}, 1);
    EXPECT_EQ(line.GetScaleX(), 1);
}
