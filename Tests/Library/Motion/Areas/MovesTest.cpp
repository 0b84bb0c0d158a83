/*
 * Checks CMoves, which fades an object in at its start and then glides it to its end, and which is
 * shown only with a type other than zero. CreateMoves sets the times and the way, PlayDelay runs
 * the fade before the glide, and Play starts the glide directly.
 */
#include "Library/Motion/Areas/Moves.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

TEST(Moves, FadesInAndGlides) {
    CMoves moves;
    moves.SetType(3);
    // The fade takes 1 second and the way 2. The points are centres here, so the 20 by 10 area
    // lies 10 and 5 to either side.
    moves.CreateMoves(1, 2, {100, 100}, {300, 100}, {20, 10}, LRTB_CENTER);
    EXPECT_EQ(moves.m_rcArea, CFRect(90, 95, 110, 105));

    moves.PlayDelay();
    moves.Update(0.5);
    tagObjectView view;
    EXPECT_EQ(moves.GetObjectView(&view), moves.m_rcArea);
    // Half of the fade gives 255 / 2, cut to 127, while the place is still the start.
    EXPECT_EQ(view.GetColor().alpha, 127);
    EXPECT_EQ(view.m_ptPos, CFPoint(90, 95));

    moves.Update(0.5);
    moves.Update(1);
    EXPECT_EQ(moves.m_rcArea, CFRect(190, 95, 210, 105));
    EXPECT_TRUE(moves.Touch({190, 95}));
    view = tagObjectView();
    // The given size and edges apply to the drawing only: the halfway point (200, 100) becomes the
    // left top of a 2 by 2 rectangle.
    EXPECT_EQ(moves.GetObjectView(&view, {2, 2}, LRTB_LEFT | LRTB_TOP), CFRect(200, 100, 202, 102));
    EXPECT_EQ(view.GetColor().alpha, 255);
    EXPECT_TRUE(view.m_nState);
    EXPECT_EQ(moves.Update(1), PROCESS_END);
    EXPECT_EQ(moves.m_rcArea, CFRect(290, 95, 310, 105));

    // Played again it sets out from the start.
    moves.Play();
    EXPECT_EQ(moves.m_rcArea, CFRect(90, 95, 110, 105));
}

TEST(Moves, IsKnownByItsType) {
    CMoves moves;
    tagObjectView view;
    moves.GetObjectView(&view);
    EXPECT_FALSE(view.m_bVisible);
    EXPECT_TRUE(moves == 0);
    CMoves other;
    // The low byte is the type, 5, and the next byte the event, 1; comparisons with numbers use
    // the type alone.
    other.SetType(0x0105);
    moves = other;
    EXPECT_TRUE(moves == 5 && moves > 4 && moves.Event() == 1);
    moves.GetObjectView(&view);
    EXPECT_TRUE(view.m_bVisible);
    EXPECT_EQ(moves.GetObjectView(nullptr), CFRect());
}
