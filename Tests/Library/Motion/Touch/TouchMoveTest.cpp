/*
 * Takes a CTouchMove through down, move and up and checks the result codes, the area and the
 * record made for drawing. Four families of handlers differ in how they react: one builds the area
 * around the finger, one wants the down inside it, one takes a down anywhere and one keeps the
 * centre within a limit. A move without an accepted down before it returns 0 and changes nothing.
 * Most tests start from the fixture's knob, whose centre is (50, 100).
 */
#include "Library/Motion/Touch/TouchMove.h"

#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

/// A knob of 20 by 20 in the middle of a vertical slider.
struct DraggedArea : testing::Test {
    CTouchMove knob;

    DraggedArea() {
        knob.CreateTouchMove(CFRect(40, 90, 60, 110));
        // The limit holds the centre, not the edges. Without width it pins x to 50 and leaves y
        // free from 0 to 200.
        knob.SetMoveArea(CFRect(50, 0, 50, 200));
    }
};

TEST_F(DraggedArea, IsBuiltAroundTheFinger) {
    CTouchMove held;
    held.m_ptSize = {40, 80};
    EXPECT_EQ(held.TouchMove(CFPoint(1, 1), 1, 1), 0);
    EXPECT_EQ(held.TouchDown(CFPoint(100, 200), 1, 1), TOUCHRESULT_DOWN);
    // The area is centred on the finger in x, but its bottom is only 10 below the finger: 200 + 10
    // is 210, and 80 higher is 130.
    EXPECT_EQ(held.Area(), CFRect(80, 130, 120, 210));
    EXPECT_EQ(held.TouchMove(CFPoint(110, 200), 2, 2), TOUCHRESULT_MOVE);
    EXPECT_EQ(held.Area().left, 90);
    EXPECT_EQ(held.TouchUp(CFPoint(0, 0), CFPoint(4, 4), LRTB_CENTER, 3, 3), TOUCHRESULT_UP);
    EXPECT_EQ(held.Area(), CFRect(-2, -2, 2, 2));

    EXPECT_EQ(held.TouchDown(CFRect(0, 0, 10, 10), CFPoint(11, 5), 4, 4), 0);
    EXPECT_FALSE(held.IsTouch());
    EXPECT_EQ(held.TouchDown(CFRect(), 3, CFPoint(11, 5), 5, 5), TOUCHRESULT_DOWN) << "an unusable zone allows all";
}

TEST_F(DraggedArea, IsPushedFromInsideOrFromAnywhere) {
    EXPECT_EQ(knob.TouchAreaDown({0, 0}, 1, 1), 0);
    EXPECT_EQ(knob.TouchAreaMove({5, 5}, 2, 2), 0);
    EXPECT_EQ(knob.TouchDiffDown({0, 0}, 3, 3), TOUCHRESULT_DOWN);
    EXPECT_EQ(knob.TouchDiffMove({5, -3}, 4, 4), TOUCHRESULT_MOVE);
    EXPECT_EQ(knob.TouchDiffUp({6, -3}, 5, 5), TOUCHRESULT_UP);
    // Only the way of the finger counts, (6, -3) from its down. This family does not heed the
    // limit, so x leaves 50.
    EXPECT_EQ(knob.Pos(), CFPoint(56, 97));
    // The finger is exactly on the top-left corner of the moved area, which counts as inside.
    EXPECT_EQ(knob.TouchAreaDown({46, 87}, 6, 6), TOUCHRESULT_DOWN);
    EXPECT_EQ(knob.TouchAreaUp({46, 90}, 7, 7), TOUCHRESULT_UP);
    EXPECT_EQ(knob.Pos(), CFPoint(56, 100));
}

TEST_F(DraggedArea, SlidesWithinItsLimit) {
    knob.TouchMoveAreaDown({45, 100}, 1, 1);
    EXPECT_EQ(knob.TouchMoveAreaMove({48, 150}, 2, 2), TOUCHRESULT_MOVE);
    // The finger took hold 5 left of the centre and went down by 50, so the centre is at 150 of
    // 200.
    EXPECT_EQ(knob.RateMoveAreaVertical(), 0.75f);
    // The centre stops at 200 and the finger at 300 is off the knob, so the result lacks
    // TOUCHRESULT_IN. The release at 20 below ends on the knob and has it.
    EXPECT_EQ(knob.TouchMoveAreaUp({48, 300}, 3, 3), TOUCHRESULT_UP);
    EXPECT_EQ(knob.Area(), CFRect(40, 190, 60, 210));
    EXPECT_FALSE(knob.IsTouch());

    knob.TouchMoveAreaDown({50, 200}, 4, 4);
    EXPECT_EQ(knob.TouchMoveAreaUp({50, 20}, 5, 5), TOUCHRESULT_UP | TOUCHRESULT_IN);
    // A limit without width gives the rate 0, as there is nothing to divide by.
    EXPECT_EQ(knob.RateMoveAreaHorizon(), 0);
}

TEST_F(DraggedArea, IsPlacedAtARate) {
    knob.SetMoveArea(CFRect(0, 0, 100, 200));
    knob.SetMoveAreaPosVertical(1.5f);
    EXPECT_EQ(knob.Pos(), CFPoint(50, 200));
    // Placing along one axis puts the other in the middle of the limit: y goes from 200 back to
    // 100.
    knob.SetMoveAreaPosHorizon(0.25f);
    EXPECT_EQ(knob.Pos(), CFPoint(25, 100));
    EXPECT_EQ(knob.RateMoveAreaHorizon(), 0.25f);
    knob.SetMoveAreaPos(0.75f, POSINFO_HORIZONTAL | POSINFO_VERTICAL);
    EXPECT_EQ(knob.Pos(), CFPoint(75, 150));
}

// Each handler name is overloaded, and this type picks the overload that takes the number of the
// finger first.
TEST_F(DraggedArea, ServesOnlyTheFingerThatHoldsIt) {
    using Handler = int (CTouchMove::*)(int, CFPoint, double, double);
    struct {
        Handler down, move, up;
    } const families[] = {
        {&CTouchMove::TouchDown, &CTouchMove::TouchMove, &CTouchMove::TouchUp},
        {&CTouchMove::TouchAreaDown, &CTouchMove::TouchAreaMove, &CTouchMove::TouchAreaUp},
        {&CTouchMove::TouchDiffDown, &CTouchMove::TouchDiffMove, &CTouchMove::TouchDiffUp},
        {&CTouchMove::TouchMoveAreaDown, &CTouchMove::TouchMoveAreaMove, &CTouchMove::TouchMoveAreaUp},
    };
    for (auto const& f : families) {
        // A copy for each family keeps one drag from moving the start of the next.
        CTouchMove held = knob;
        EXPECT_EQ((held.*f.down)(1, {50, 100}, 1, 1), TOUCHRESULT_DOWN);
        // Finger 2 is on the knob at (50, 105), so it is refused for its number and not for its
        // place.
        for (Handler other : {f.down, f.move, f.up}) EXPECT_EQ((held.*other)(2, {50, 105}, 2, 2), 0);
        EXPECT_EQ((held.*f.move)(1, {50, 120}, 3, 3), TOUCHRESULT_MOVE);
        EXPECT_EQ((held.*f.up)(1, {50, 130}, 4, 4) & ~TOUCHRESULT_IN, TOUCHRESULT_UP);
        EXPECT_EQ(held.Pos(), CFPoint(50, 130));
    }
}

TEST_F(DraggedArea, IsPublishedWhileItHasAType) {
    tagObjectView view;
    EXPECT_EQ(knob.Contact(), knob.Area());
    knob.GetObjectView(&view);
    EXPECT_FALSE(view.m_bVisible);

    knob.SetType(7);
    knob.SetContact({10, 4});
    knob.TouchDiffDown({5, 5}, 1, 1);
    EXPECT_EQ(knob.Contact(), CFRect(45, 98, 55, 102));
    // With a size given, the rectangle lies around the finger at (5, 5), not around the knob.
    EXPECT_EQ(knob.GetObjectView(&view, {2, 2}, LRTB_CENTER), CFRect(4, 4, 6, 6));
    EXPECT_EQ(view.m_ptPos, CFPoint(4, 4));
    EXPECT_EQ(view.GetType(), 7);
    EXPECT_TRUE(view.m_bVisible && view.m_nState && view.m_bImageChange);
    EXPECT_EQ(view.GetUserFloat(1), 4);

    EXPECT_FALSE(knob.IsFind());
    knob.Clear();
    EXPECT_TRUE(knob.IsFind());
    EXPECT_FALSE(knob.IsTouchArea());
    EXPECT_TRUE(knob.GetObjectView(nullptr).IsClear());
}

}  // namespace
