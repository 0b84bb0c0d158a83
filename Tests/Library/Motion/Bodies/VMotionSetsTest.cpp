/*
 * Checks the animated moves and turns that act on whole lists of bodies. An effect is given a
 * duration and a start and end value, played and updated; the change of that update is then
 * applied to a list. The world's own m_Vec is treated differently from a plain list.
 */
#include "Library/Motion/Bodies/VMotionSets.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/Angle.h"
#include "Tests/Library/Motion/Bodies/World.h"
#include "Tests/Support/VectorChecks.h"

TEST(VMotionSets, NeighboursTurnAgainstEachOther) {
    World world;
    for (int i = 0; i < 3; ++i) world.AddQuad({100.0f * i, 100}, {20, 10});
    CVMotion_Rotate rotate;
    rotate.SetValueProcess(4, 0, 360);
    rotate.Play();
    rotate.Update(1);
    // A quarter of 360 degrees is due, and in m_Vec neighbours take it in opposite directions. A
    // plain list turns all one way: −90 and 90 become 0 and 180.
    rotate.RotateMotion(&world.m_Vec);
    for (int i = 0; i < 3; ++i) {
        EXPECT_NEAR(world.quads[i].second->Rotate(), (i % 2 ? 90 : -90) * kDegreeToRadian, 1e-5);
    }
    rotate.RotateMotion(&world.quads);
    for (int i = 0; i < 3; ++i) EXPECT_NEAR(world.quads[i].second->Rotate(), (i % 2 ? 180 : 0) * kDegreeToRadian, 1e-5);
    rotate.RotateMotion(static_cast<TBodies<CVMotionVec>*>(nullptr));
}

TEST(VMotionSets, BallsArePushedOutOfMovingQuads) {
    World world;
    CVMotionVec& quad = world.AddQuad({100, 100}, {60, 80});
    CVMotion& inside = world.AddBall({110, 120}, {5, 0});
    CVMotion& outside = world.AddBall({200, 120}, {5, 0});
    CVMotion_Move move;
    move.SetValueProcess(1, tagVector3(), tagVector3(10, 0));
    move.Play();
    move.Update(1);
    // Without balls to push, even the quads stay where they are.
    move.MoveMotion(&world.m_Vec, static_cast<TBodies<CVMotion>*>(nullptr));
    EXPECT_TRUE(IsAbout(quad.Pos(), {100, 100}));
    move.MoveMotion(&world.m_Vec, &world.m_UnFixed);
    EXPECT_TRUE(IsAbout(quad.AreaTL(), {80, 60}));
    // 20 from the middle, less twice the quad's radius of 50, along its way.
    EXPECT_TRUE(IsAbout(inside.Pos(), {30, 120}));
    EXPECT_TRUE(IsAbout(outside.Pos(), {200, 120}));
    move.MoveMotion(&world.balls);
    EXPECT_TRUE(IsAbout(outside.Pos(), {210, 120}));
}
