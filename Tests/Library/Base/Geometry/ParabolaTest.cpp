#include "Library/Base/Geometry/Parabola.h"

#include <gtest/gtest.h>

#include "Tests/Support/Plane.h"

namespace {

constexpr float kHalfRootOf3 = 0.8660254f;

TEST(Parabola, RisesAndComesBack) {
    for (float const side : {1.0f, -1.0f}) {
        CParabolaEquation arc;
        arc.SetParaBolaInfo({1, 2}, 10, 30 * side, 0, 5);
        EXPECT_NEAR(arc.m_fTopTime, 1, 1e-5);
        EXPECT_TRUE(PointNear(arc.CalcTimePos(1), {1 + 10 * kHalfRootOf3, 2 + 2.5f * side}));
        EXPECT_TRUE(PointNear(arc.CalcTimePos(2), {1 + 20 * kHalfRootOf3, 2}));
        EXPECT_TRUE(PointNear(arc.CurTimeVXY(2), {10 * kHalfRootOf3, -5 * side}));
        float theta = 9;
        arc.CurTimeVXYTheta(1, theta);
        EXPECT_NEAR(theta, 0, 1e-5);
    }
}

TEST(Parabola, InWholeStepsItEndsAtTheHeightOfItsStart) {
    struct {
        float gravity, verticalSpeed;
        int steps;
    } const cases[] = {{5, 5, 2}, {4, 4, 2}, {3, 6, 4}};
    for (auto const& c : cases) {
        CParabolaEquation arc;
        arc.SetParaBolaInfo({3, 4}, 10, 30, 1, c.gravity);
        EXPECT_FLOAT_EQ(arc.m_fCorrectVY, c.verticalSpeed);
        CTVector<CFPoint> places, moves;
        arc.CalcCorrectTimePos(&places);
        arc.CalcCorrectTimeDiffPos(&moves);
        ASSERT_EQ(places.TotalVector(), c.steps + 1);
        ASSERT_EQ(moves.TotalVector(), c.steps + 1);
        EXPECT_EQ(places.front(), CFPoint(3, 4));
        EXPECT_FLOAT_EQ(places.back().y, 4);
        CFPoint sum = places.front();
        for (CFPoint const& move : moves) sum += move;
        EXPECT_TRUE(PointNear(sum, places.back()));
    }
}

TEST(Parabola, IsFoundFromItsTimeAndExtent) {
    CParabolaEquation arc;
    arc.SetParaBolaInfo_Time({0, 0}, 2, 10, 5, 0);
    EXPECT_NEAR(arc.m_fAngle, 63.43495f, 1e-3);
    EXPECT_NEAR(arc.m_fSpeed, 11.18034f, 1e-3);
    EXPECT_EQ(arc.CalcTimePos(1), CFPoint(5, 5));
    EXPECT_EQ(arc.CalcTimePos(2), CFPoint(10, 0));
}

TEST(Parabola, TellsWhenItPassesAHeight) {
    CParabolaEquation arc;
    arc.SetParaBolaInfo(10, 90, 0, 5);
    float first = 0, second = 0;
    EXPECT_TRUE(arc.FindYPosTime(first, second, 7.5f));
    EXPECT_TRUE(PointNear({first, second}, {1, 3}, 1e-3f));
    EXPECT_TRUE(arc.FindYPosCorrectTime(first, second, 0));
    EXPECT_TRUE(PointNear({first, second}, {0, 4}, 1e-3f));
    EXPECT_FALSE(arc.FindYPosTime(first, second, 11));
}

}  // namespace
