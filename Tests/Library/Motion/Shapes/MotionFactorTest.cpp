/*
 * Checks a shape carried by a track that lasts 1 s, whose changes in position, scale and rotation
 * add to what the shape already has and to its own flight.
 */
#include "Library/Motion/Shapes/MotionFactor.h"

#include <gtest/gtest.h>

#include "Tests/Support/Plane.h"

namespace {

class MotionFactor : public testing::Test {
protected:
    MotionFactor() {
        shape.SetArea({40, 40, 60, 60});
        shape.m_fScale = 1.5f;
        shape.AddFactorMgr(0, {0, 0}, 1, 0);
        shape.AddFactorMgr(1, {100, 0}, 2, 90);
        shape.PlayFactor(false, false);
    }
    void Step(int quarters) {
        for (int i = 0; i < quarters; ++i) shape.UpdateMotion(0.25);
    }

    CMotionFactor shape;
};

TEST_F(MotionFactor, TheTrackMovesTheShapeFromWhereItIs) {
    Step(2);
    EXPECT_EQ(shape.Area(), CFRect(90, 40, 110, 60));
    Step(4);
    EXPECT_TRUE(PointNear(shape.Pos(), {150, 50}));
    EXPECT_TRUE(PointNear(shape.Area().Center(), {150, 50}));
    // The change is added, 1.5 + (2 - 1); a product would give 3.
    EXPECT_FLOAT_EQ(shape.Scale(), 2.5f);
    EXPECT_FLOAT_EQ(shape.Rotate(), 90);
}

TEST_F(MotionFactor, TheShapeFliesOnAndAFrozenOneIsStillCarried) {
    shape.SetVelocity(CFPoint(0, 40), 0);
    Step(1);
    // A quarter of the track gives 25 in x, and the shape's own velocity gives 40 * 0.25 = 10 in
    // y.
    EXPECT_TRUE(PointNear(shape.Pos(), {75, 60}));
    shape.SetFreeze(true);
    Step(1);
    EXPECT_TRUE(PointNear(shape.Pos(), {100, 60}));
}

}  // namespace
