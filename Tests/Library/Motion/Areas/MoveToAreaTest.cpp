/*
 * Checks CMoveToArea, which shows a window of view size on larger content and keeps it within the
 * content's borders. SetMoveToArea fixes the sizes and the movable axes, and then SetAreaPos or a
 * touch chooses the place. Depending on the mode, either the window moves over the content or the
 * content moves behind a fixed view. Glides need Update to be called with the elapsed time.
 */
#include "Library/Motion/Areas/MoveToArea.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

constexpr int kBoth = MOVETOAREA_HORIZONTAL | MOVETOAREA_VERTICAL;

}  // namespace

TEST(MoveToArea, TheWindowStaysOnTheContent) {
    CMoveToArea camera;
    camera.SetMoveToArea(CFRect(0, 0, 1024, 768), CFRect(50, 50, 430, 750), kBoth);
    // The 380 by 700 window starts centred on the content: (1024 - 380) / 2 = 322 and (768 - 700)
    // / 2 = 34. The base is this corner less the view's corner, 322 - 50 = 272, and subtracting it
    // turns content places into view places.
    EXPECT_EQ(*camera.GetRect(), CFRect(322, 34, 702, 734));
    EXPECT_EQ(camera.AreaBase(), CFPoint(272, -16));
    EXPECT_EQ(camera.BaseLocal(), camera.BaseView());
    EXPECT_EQ(camera.BaseEntire(), CFRect(-272, 16, 752, 784));
    EXPECT_EQ(camera.BasePos(), CFPoint(240, 400));

    camera.SetAreaPos(CFPoint(0, 0));
    EXPECT_EQ(*camera.GetRect(), CFRect(0, 0, 380, 700));
    EXPECT_EQ(camera.AreaBase(), CFPoint(-50, -50));
    camera.SetAreaPos(CFPoint(5000, 400));
    EXPECT_EQ(camera.right, 1024);
    // The point is only held to the content, so it may lie at 1024 although the window's centre
    // cannot go past 834.
    EXPECT_EQ(*camera.GetPoint(), CFPoint(1024, 400));
    camera.SetAreaPos(LRTB_LEFT | LRTB_BOTTOM);
    EXPECT_EQ(*camera.GetRect(), CFRect(0, 68, 380, 768));
}

TEST(MoveToArea, AnAxisThatDoesntMoveShowsTheView) {
    CMoveToArea camera;
    camera.SetMoveToArea(CFRect(0, 0, 1000, 1000), CFRect(0, 100, 200, 300), MOVETOAREA_HORIZONTAL | MOVETOAREA_CENTER);
    EXPECT_EQ(*camera.GetRect(), CFRect(400, 100, 600, 300));
    // The centre can travel from 100 to 900, half a window in from either end; the fixed axis
    // keeps the view's own range.
    EXPECT_EQ(camera.m_rcMove, CFRect(100, 100, 900, 300));
    camera.SetAreaPos(CFPoint(0, 900));
    EXPECT_EQ(*camera.GetRect(), CFRect(0, 100, 200, 300));
}

TEST(MoveToArea, TheContentMovesInstead) {
    CMoveToArea camera;
    camera.SetMoveToArea(CFPoint(800, 480), CFPoint(300, 300), MOVETOAREA_CONTENT | MOVETOAREA_CENTER | kBoth);
    EXPECT_EQ(camera.m_rcEntire, CFRect(-250, -90, 550, 390));
    EXPECT_EQ(*camera.GetRect(), CFRect(250, 90, 550, 390));
    // Brings the point at (0, 0) to the view's centre (150, 150). The shift of 150 fits in x, but
    // in y it is cut to 90, where the content's top meets the view's.
    camera.SetAreaPos(CFPoint(0, 0));
    EXPECT_EQ(camera.m_rcEntire, CFRect(-100, 0, 700, 480));
    EXPECT_EQ(*camera.GetPoint(), CFPoint(150, 90));
    EXPECT_EQ(camera.AreaBase(), CFPoint());

    // One axis alone can be moved too.
    camera.SetMoveToArea(CFPoint(800, 300), CFPoint(300, 300),
                         MOVETOAREA_CONTENT | MOVETOAREA_CENTER | MOVETOAREA_HORIZONTAL);
    // The shift is 150 - 200 = -50, from -250 to -300; y is ignored.
    camera.SetAreaPos(CFPoint(200, 0));
    EXPECT_EQ(camera.m_rcEntire, CFRect(-300, 0, 500, 300));
}

TEST(MoveToArea, GlidesToWhereTheFingerLeaves) {
    ScopedValue const speed(gtResizeInfo.m_fMoveVelocity, 100);
    CMoveToArea camera;
    camera.SetMoveToArea(CFPoint(1000, 1000), CFPoint(100, 100), kBoth | MOVETOAREA_CENTER);
    // Pressing alone starts no movement; the release sets the goal.
    camera.TouchDown({300, 500}, 0, 0);
    EXPECT_EQ(camera.Update(1), 0);
    EXPECT_EQ(*camera.GetPoint(), CFPoint(500, 500));

    camera.TouchUp({700, 500}, 0, 0);
    camera.Update(1);
    EXPECT_EQ(*camera.GetPoint(), CFPoint(600, 500));
    EXPECT_EQ(*camera.GetRect(), CFRect(550, 450, 650, 550));
    // The way of 200 takes 2 seconds at speed 100. The update overshoots it and must stop on the
    // goal, reporting the end just once.
    EXPECT_EQ(camera.Update(1.5) & PROCESS_END, PROCESS_END);
    EXPECT_EQ(*camera.GetPoint(), CFPoint(700, 500));
    EXPECT_EQ(camera.Update(1), 0);
}
