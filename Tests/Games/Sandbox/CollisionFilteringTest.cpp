/*
 * Runs the physics world for ten simulated seconds and checks that its bodies have fallen asleep
 * near the floor, between the walls.
 */
#include "Games/Sandbox/CollisionFiltering.h"

#include <gtest/gtest.h>

TEST(CollisionFiltering, SevenBodiesComeToRestBetweenTheWalls) {
    CollisionFiltering world;
    EXPECT_EQ(world.GetObjectViewGroundTotal(), 4);
    ASSERT_EQ(world.TotalBoxs(), 7);
    for (int step = 0; step < 600; ++step) world.OnUpdate(1 / 60.0);
    for (int i = 0; i < world.TotalBoxs(); ++i) {
        CBox* box = nullptr;
        world.GetBoxsPtr(i, &box);
        auto const& shape = *box->m_pBody->GetFixtureList()->GetShape();
        // Bodies 0 to 5 are polygons with 3 to 8 corners, one more each time; the last body is the
        // circle.
        if (i < 6) {
            EXPECT_EQ(static_cast<b2PolygonShape const&>(shape).m_count, i + 3);
        } else {
            EXPECT_EQ(shape.GetType(), b2Shape::e_circle);
        }
        EXPECT_FALSE(box->IsAwake());
        EXPECT_TRUE(CFRect(0, 540, 480, 600).PtInRect(CBox2D::ToDesign(box->m_pBody->GetPosition())));
    }
}
