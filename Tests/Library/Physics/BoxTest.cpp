/*
 * Tests the single box: the view it gives for drawing, the animation that takes its body along,
 * and its timer. GetObjectView_Box turns the Box2D body into a rectangle, corners in pixels and a
 * colour for its state. An animation takes the body out of the simulation while it plays and has
 * the world remove both when it ends. The timer test uses a box without a body or world.
 */
#include "Library/Physics/Box.h"

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Physics/World.h"
#include "Tests/Support/Plane.h"

using PhysicsBox = PhysicsWorld;

TEST_F(PhysicsBox, ViewsShowShapeAndState) {
    constexpr CFPoint kCenter(240, 300);
    CFPoint square[] = {{-10, -10}, {10, -10}, {10, 10}, {-10, 10}};
    struct {
        b2Body* body;
        CFPoint size;
        // A circle has no corners to give, and the view of a regular polygon has the size of the
        // circle around it, 2 * 25 = 50.
        int corners;
    } const cases[] = {
        {world.MakeBodyRect(kCenter, {60, 30}, 0, 1, 1, false), {60, 30}, 4},
        {world.MakeBodyCircle(kCenter, 25, 0, 1, 1, false), {50, 50}, 0},
        {world.MakeBodyPoly(kCenter, 25, 7, 0, 1, 1, false), {50, 50}, 7},
        {world.MakeBodyTri(kCenter, 25, 0, 1, 1, false), {50, 50}, 3},
        {world.MakeBodyVec(kCenter, square, 4, 0, 1, 1, false), {20, 20}, 4},
    };
    for (auto const& [body, size, corners] : cases) {
        tagObjectView view;
        tagVector3 vertices[b2_maxPolygonVertices];
        // Starts at -1 so that the 0 of the circle is known to have been written by the call.
        int count = -1;
        CFRect const area = CBox::OfBody(body)->GetObjectView_Box(&view, vertices, count);
        EXPECT_TRUE(PointNear(area.Center(), kCenter, 1e-2f));
        EXPECT_TRUE(PointNear(area.Size(), size, 1e-2f));
        // The position in the view is the top left corner, not the centre that the body was made
        // with.
        EXPECT_EQ(view.m_ptPos, area.TopLeft());
        EXPECT_EQ(count, corners);
    }

    b2Body* const body = cases[0].body;
    auto const colorOf = [&] {
        tagObjectView view;
        int count = 0;
        // Without an array for the corners the view is still filled in.
        CBox::OfBody(body)->GetObjectView_Box(&view, nullptr, count);
        return view.m_nColor;
    };
    EXPECT_EQ(colorOf(), 0xFFC8C8C8) << "awake";
    body->SetAwake(false);
    EXPECT_EQ(colorOf(), 0xFF808080) << "asleep";
    body->SetType(b2_kinematicBody);
    EXPECT_EQ(colorOf(), 0xFF00FF00);
    body->SetType(b2_staticBody);
    EXPECT_EQ(colorOf(), 0xFF0000FF);
    body->SetEnabled(false);
    EXPECT_EQ(colorOf(), 0xFFFF0000) << "out of the simulation, whatever else holds";
}

TEST_F(PhysicsBox, ATurnedBoxHasTurnedCorners) {
    b2Body* const body = world.MakeBodyRect({100, 100}, {60, 20}, 90, 1, 1, false);
    tagObjectView view;
    tagVector3 corners[4];
    int count = 0;
    CBox::OfBody(body)->GetObjectView_Box(&view, corners, count);
    EXPECT_NEAR(view.m_fRotate, 90, 1e-3);
    // The corner (-30, -10) after a quarter turn.
    EXPECT_TRUE(PointNear({corners[0].x, corners[0].y}, {110, 70}, 1e-2f));
}

TEST_F(PhysicsBox, ATransformAnimationTakesTheBodyAlongAndEndsWithIt) {
    b2Body* const body = Crate({240, 100});
    Steps(30);
    CFPoint const fallen = PosOf(body);
    ASSERT_GT(fallen.y, 110);
    CBox& box = *CBox::OfBody(body);
    // The animation has to be made and given its scaling before Play starts it.
    box.MakeTrans();
    box.AddTransInfoMgrScale(1, 3, 3);
    box.SetTransform(true);
    box.Play(0, 0, 0);
    EXPECT_FALSE(body->IsEnabled());
    Steps(30);
    tagObjectView view;
    tagVector3 corners[4];
    int count = 0;
    CFRect const area = box.GetObjectView_Box(&view, corners, count);
    // The body has been out of the simulation for these 30 steps, so the centre is where it was
    // when the animation began.
    EXPECT_TRUE(PointNear(area.Center(), fallen, 1e-2f)) << "it no longer falls";
    // Halfway through the second the scale is 1 + (3 - 1) / 2 = 2, which makes the edge of 50
    // about 100 long.
    EXPECT_NEAR(view.m_ptScale.x, 2, 0.05);
    EXPECT_NEAR(corners[1].x - corners[0].x, 100, 3);
    // With the 30 before, these steps pass the end of the one second, and the box and its body are
    // removed.
    Steps(35);
    EXPECT_EQ(world.TotalBoxs(), 0);
    EXPECT_EQ(world.m_pWorld->GetBodyCount(), 5) << "the ground and four lines";
}

TEST_F(PhysicsBox, ATimerRunsOnceForEachAction) {
    CBox box;
    EXPECT_EQ(box.PlayTimer(0, 0), 0) << "no length";
    EXPECT_EQ(box.PlayTimer(2, 0, BOXACTION_DELETE), 1);
    EXPECT_TRUE(box.IsDelelePlayTime());
    // The answer is 1 as for a new timer, yet the length of 2 is kept.
    EXPECT_EQ(box.PlayTimer(5, 0, BOXACTION_DELETE), 1);
    EXPECT_EQ(box.m_tTimer.m_dTimer, 2) << "has it already";
    EXPECT_EQ(box.Update(0), 0);
    EXPECT_EQ(box.Update(1.5), PROCESS_ING);
    EXPECT_EQ(box.PlayTimer(0, 0), 0) << "it runs";
    // 1.5 + 1.5 = 3 seconds exceed the length of 2.
    EXPECT_EQ(box.Update(1.5), PROCESS_END);
    EXPECT_EQ(box.Update(0.1), PROCESS_END) << "due until it is removed";
    // Taking the deletion back also ends the state of being due, so the next update reports
    // PROCESS_ING again.
    box.DelDelete();
    EXPECT_EQ(box.Update(0.1), PROCESS_ING);
}
