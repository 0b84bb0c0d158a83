#include "Library/Base/Geometry/FPoint.h"

#include <gtest/gtest.h>

#include <climits>
#include <cmath>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/LRTB.h"
#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"

namespace {

constinit CFPoint gBuiltBeforeMain(1, 2.5f);

TEST(FPoint, MixesNumberTypesAndSkipsZeroDivisors) {
    EXPECT_EQ(gBuiltBeforeMain * 2.0 + CFPoint(0.5), CFPoint(2.5, 5.5));
    EXPECT_EQ(CFPoint(6, 8) / 0, CFPoint(6, 8));
    EXPECT_EQ(CFPoint(6, 8) / CFPoint(0, 2), CFPoint(6, 4));
    EXPECT_EQ(CFPoint(6, 8) /= CFPoint(3, 0), CFPoint(2, 8));
    EXPECT_EQ(CFPoint(6, 8).CenterPoint({2, -2}), CFPoint(4, 3));
}

TEST(FPoint, RoundsToInts) {
    struct {
        float value;
        int towardsZero, nearest, away;
    } const cases[] = {
        {2.5f, 2, 2, 3},  {2.51f, 2, 3, 3},   {-2.5f, -2, -2, -3}, {-3.7f, -3, -4, -4},
        {0.01f, 0, 0, 1}, {-0.01f, 0, 0, -1}, {4, 4, 4, 4},        {1e20f, INT_MAX, INT_MAX, INT_MAX},
        {NAN, 0, 0, 0},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(CFPoint(c.value, 9).GetMinIntPointX(), c.towardsZero) << c.value;
        EXPECT_EQ(CFPoint(c.value, 9).GetIntPointX(), c.nearest) << c.value;
        EXPECT_EQ(CFPoint(9, c.value).GetIntPointY(), c.nearest) << c.value;
        EXPECT_EQ(CFPoint(9, c.value).GetMaxIntPointY(), c.away) << c.value;
    }
}

TEST(FPoint, MeasuresAndProjectsVectors) {
    CFPoint v(3, 4);
    EXPECT_EQ(v.Length({-2, -8}), 13);
    EXPECT_EQ(CrossPoint({2, 1}, v), 5);
    EXPECT_EQ(v.ProjectionRectangular2({2, 0}), CFPoint(3, 0));
    EXPECT_EQ(v.ProjectionParallel2({2, 0}), CFPoint(0, 4));
    EXPECT_EQ(v.ProjectionRectangular2({}), CFPoint());
    v.Normalize();
    EXPECT_EQ(v, CFPoint(0.6f, 0.8f));
    EXPECT_EQ(CFPoint().Normalize(), CFPoint());
}

TEST(FPoint, MeasuresToTheInfiniteLineAndMovesAwayFromIt) {
    CFPoint const p(50, 4);
    CFPoint out;
    EXPECT_EQ(p.LineToPoint({0, 1}, {2, 1}, out), 3);
    EXPECT_EQ(out, CFPoint(50, 7));
    EXPECT_TRUE(p.LineClash({0, 1}, {2, 1}, 3, out));
    EXPECT_FALSE(p.LineClash({0, 1}, {2, 1}, 2.99f, out));
}

TEST(FPoint, NothingTouchesALineThroughTwoEqualPoints) {
    CFPoint const p(1, 2);
    CFPoint out;
    EXPECT_FALSE(p.LineClash(p, p, 1000, out));
    EXPECT_EQ(out, p);
    EXPECT_EQ(p.PointParallel({5, 5}, {5, 5}), CFPoint());
}

TEST(FPoint, AnglesGrowTowardsTheBottom) {
    EXPECT_FLOAT_EQ(CFPoint(0, 1).AngleDeg(), 90);
    EXPECT_FLOAT_EQ(CFPoint(1, 1).AngleDeg({2, 1}), 180);
    EXPECT_TRUE(PointNear(CFPoint(2, 1).RotateDegree(90), {-1, 2}));
    EXPECT_TRUE(PointNear(CFPoint(2, 1).EdgeToAnglePos(LRTB_TOP, LRTB_LEFT), {1, -2}));
    EXPECT_EQ(CFPoint::DotAngle({1, 1}, {2, 2}, {8, 8}), 0);
    EXPECT_EQ(CFPoint::DotAngle({1, 1}, {2, 2}, {-8, -8}), kPi);
}

TEST(FPoint, TrianglesHoldTheirEdgesButNotTheirCorners) {
    auto const inside = [](CFPoint p) { return p.TriangleInPointToAngle({0, 0}, {9, 0}, {0, 9}); };
    EXPECT_TRUE(inside({3, 3}));
    EXPECT_TRUE(inside({4, 0}));
    EXPECT_FALSE(inside({6, 6}));
    EXPECT_FALSE(inside({9, 0}));
}

TEST(FPoint, NamesSides) {
    struct {
        CFPoint way;
        int sides, opposite, dominant;
    } const cases[] = {
        {{0, 0}, 0, 0, 0},
        {{-3, 3}, LRTB_LEFT | LRTB_BOTTOM, LRTB_RIGHT | LRTB_TOP, LRTB_LEFT},
        {{1, -2}, LRTB_RIGHT | LRTB_TOP, LRTB_LEFT | LRTB_BOTTOM, LRTB_TOP},
        {{0, 2}, LRTB_BOTTOM, LRTB_TOP, LRTB_BOTTOM},
    };
    CFPoint const from(10, 20);
    for (auto const& c : cases) {
        EXPECT_EQ(from.DirectPos(from + c.way), c.sides) << c.way;
        EXPECT_EQ(c.way.OppDirectPos(), c.opposite) << c.way;
        EXPECT_EQ(from.DirectToLRTB(from + c.way), c.dominant) << c.way;
    }
    EXPECT_EQ(CFPoint().EdgeDirect(LRTB_LEFT | LRTB_RIGHT | LRTB_BOTTOM), CFPoint(-1, 1));
}

TEST(FPoint, TurnsBetweenSides) {
    int const clockwise[] = {LRTB_LEFT, LRTB_TOP, LRTB_RIGHT, LRTB_BOTTOM};
    float const byQuarters[] = {0, 90, 0, 270};
    for (int from = 0; from < 4; ++from) {
        for (int turn = 0; turn < 4; ++turn) {
            EXPECT_EQ(EdgeToAngle(clockwise[from], clockwise[(from + turn) % 4]), byQuarters[turn]) << from << turn;
        }
    }
    EXPECT_EQ(EdgeToAngle(LRTB_LEFT | LRTB_RIGHT, LRTB_TOP | LRTB_BOTTOM), 90);
    EXPECT_EQ(EdgeToAngle(LRTB_LEFT | LRTB_TOP, LRTB_RIGHT), 0);
    EXPECT_EQ(EdgeToAngle(LRTB_CENTER, LRTB_LEFT), 0);
}

TEST(FPoint, MovesAndInterpolates) {
    CFPoint p(1, 2);
    EXPECT_EQ(p.MovePoint({5, 5}, true), CFPoint(4, 3));
    EXPECT_EQ(p.MovePoint({1, -1}, false), CFPoint(1, -1));
    EXPECT_EQ(p, CFPoint(6, 4));
    p.LerpPoint({0, 0}, {8, 4}, 0.25f, true);
    EXPECT_EQ(p, CFPoint(6, 3));
}

TEST(FPoint, DrawsDistanceThenAngleOnADisc) {
    auto const draws = UpcomingDraws(7, 5);
    double const distance = draws[0] % 50;
    double const radians = draws[1] % 360 * M_PI / 180;
    EXPECT_TRUE(
        PointNear(CFPoint().CircleC({10, 20}, 50.9f), {10 + distance * cos(radians), 20 + distance * sin(radians)}));
    EXPECT_EQ(CFPoint().CircleC({10, 20}, 0.5f), CFPoint(10, 20));
    EXPECT_EQ(lrand48(), draws[4]);
}

}  // namespace
