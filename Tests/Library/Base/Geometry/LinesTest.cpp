/*
 * Tests the free functions for lines, triangles, timed paths, quadratic equations and angles. Much
 * of it concerns degenerate input: upright and level lines, parallels, vanished coefficients and
 * zero vectors. The path functions also advance a running time passed by reference, so the checks
 * on it depend on the order of calls.
 */
#include "Library/Base/Geometry/Lines.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Equation.h"
#include "Library/Base/ToCalc.h"
#include "Tests/Support/Plane.h"

namespace {

TEST(Lines, GiveOneCoordinateFromTheOther) {
    // The first argument is a y and the result an x. On a level line x is undetermined, and the
    // input comes back unchanged, as it does for an upright line in EquationPointToY.
    EXPECT_EQ(EquationPointToX(5, {0, 0}, {10, 10}), 5);
    EXPECT_EQ(EquationPointToX(5, {3, 0}, {3, 8}), 3);
    EXPECT_EQ(EquationPointToX(5, {0, 2}, {10, 2}), 5);
    EXPECT_EQ(EquationPointToY(4, {0, 0}, {8, 4}), 2);
    EXPECT_EQ(EquationPointToY(4, {3, 0}, {3, 8}), 4);
    EXPECT_EQ(EquationPointToY(4, {0, 2}, {10, 2}), 2);

    CLineEquation line;
    float x = 0, y = 0;
    line.SetTwoPoint({1, 1}, {3, 5});
    EXPECT_TRUE(line.GetY(y, 4) && line.GetX(x, 7));
    EXPECT_EQ(CFPoint(x, y), CFPoint(4, 7));
    line.SetTwoPoint({0, 0}, {0, 5});
    // An upright line has no single y for an x, so GetY fails while GetX still works.
    EXPECT_FALSE(line.GetY(y, 1));
    EXPECT_TRUE(line.GetX(x, 3));
    EXPECT_EQ(x, 0);
}

TEST(Lines, Cross) {
    EXPECT_EQ(SolveEquation(1, 0, -1, 2), CFPoint(1, 1));
    EXPECT_EQ(SolveEquation(2, 0, 2, 5), CFPoint());
    // These lines are endless: they meet at (2, 2), past the given points of both.
    EXPECT_EQ(IntersectionPoint({0, 0}, {1, 1}, {0, 4}, {1, 3}), CFPoint(2, 2));
    EXPECT_EQ(IntersectionPoint({0, 0}, {1, 1}, {5, 9}, {5, 3}), CFPoint(3, 3)) << "upright counts as level";

    CFPoint onFirst, onSecond;
    EXPECT_TRUE(IntersectionPoint({0, 0}, {2, 2}, {0, 2}, {2, 0}, onFirst, onSecond));
    EXPECT_EQ(onFirst, CFPoint(1, 1));
    EXPECT_EQ(onSecond, CFPoint(1, 1));
    EXPECT_TRUE(IntersectionPoint({0, 0}, {2, 0}, {2, -1}, {2, 1}, onFirst, onSecond)) << "ends count";
    // Marks the output so that the check after the loop can tell that misses leave it alone.
    onFirst = {9, 9};
    struct {
        CFPoint c, d;
    } const misses[] = {{{0, 0}, {1, -1}}, {{0, 1}, {1, 2}}, {{3, 0}, {0, 3}}};
    for (auto const& other : misses) {
        EXPECT_FALSE(IntersectionPoint({0, 0}, {1, 1}, other.c, other.d, onFirst, onSecond)) << other.c;
    }
    EXPECT_EQ(onFirst, CFPoint(9, 9));
}

TEST(Lines, ATriangleHasOneCentreOfGravity) {
    CFPoint const a{0, 0}, b{6, 0}, c{3, 9};
    EXPECT_EQ(CenterPoint(a, c), CFPoint(1.5f, 4.5f));
    EXPECT_EQ(Centroid(a, b, c), CFPoint(3, 3));
    EXPECT_TRUE(PointNear(CenterOrGravity(a, b, {6, 9}), {4, 3}));
}

TEST(Lines, PathsAreSteppedAndCarryTheirRest) {
    float elapsed = 0.5f;
    // The position uses the time before the step: 0.5 / 2 is a quarter of the way. The step of
    // 0.25 is added afterwards.
    EXPECT_EQ(LinePos(elapsed, 2, 0.25f, {0, 0}, {8, 4}), CFPoint(2, 1));
    EXPECT_EQ(elapsed, 0.75f);
    // Past the duration, the surplus 2.5 - 2 is kept for the next stretch, no step is added, and
    // the zero point returned is not a place on the path.
    elapsed = 2.5f;
    EXPECT_EQ(LinePos(elapsed, 2, 0.25f, {0, 0}, {8, 4}), CFPoint());
    EXPECT_EQ(elapsed, 0.5f);

    // Both run through evenly spaced points of a line as if it were one.
    CFPoint const p[] = {{0, 0}, {6, 3}, {12, 6}, {18, 9}};
    for (float const t : {0.0f, 0.5f, 0.75f}) {
        float spline = t, curve = t;
        EXPECT_TRUE(PointNear(CatLinePos(spline, 1, 0, p[0], p[1], p[2], p[3]), p[1] + CFPoint(6, 3) * t));
        EXPECT_TRUE(PointNear(B_SPLinePos(curve, 1, 0, p[0], p[1], p[2], p[3]), p[1] + CFPoint(6, 3) * t));
    }
    elapsed = 0;
    EXPECT_EQ(CatLinePos(elapsed, 1, 0, {50, 0}, p[1], p[2], p[3]), p[1]);
    // The B-spline does not pass through p[1]; it starts at the average weighted 1, 4, 1: (12 + 4
    // * 6 + 12) / 6 = 8.
    EXPECT_TRUE(PointNear(B_SPLinePos(elapsed, 1, 0, {12, 0}, p[1], p[2], p[3]), {8, 3}));
}

TEST(Lines, EquationsHaveTwoRootsOneOrNone) {
    float a = 0, b = 0;
    EXPECT_TRUE(Equation(a, b, 1, -3, 2));
    EXPECT_EQ(CFPoint(a, b), CFPoint(1, 2));
    // The root with the minus sign before the square root comes first, so a negative leading
    // coefficient swaps the order.
    EXPECT_TRUE(Equation(a, b, -1, 3, -2));
    EXPECT_EQ(CFPoint(a, b), CFPoint(2, 1));
    // Without a square term, the single root fills both outputs.
    EXPECT_TRUE(Equation(a, b, 0, 2, -4));
    EXPECT_EQ(CFPoint(a, b), CFPoint(2, 2));
    EXPECT_FALSE(Equation(a, b, 1, 0, 1));
    // With b and c both zero, deriving one root from the other would mean 0 / 0.
    EXPECT_TRUE(Equation(a, b, 3, -0.f, 0));
    EXPECT_EQ(CFPoint(a, b), CFPoint());
    EXPECT_FALSE(Equation(a, b, 0, 0, 1));
}

// As when a fast ball meets a wall that is near.
TEST(Lines, EquationsKeepTheDigitsOfASmallRoot) {
    // In float, 10'000 squared minus 4 rounds back to 10'000 squared, so the textbook formula
    // would subtract equal numbers and return 0 for the root near 1e-4. The product of the roots,
    // c / a = 1, still yields it.
    struct {
        float a, b, c;
        float first, second;
    } const cases[] = {
        {1, -10'000, 1, 1e-4f, 10'000}, {1, 10'000, 1, -10'000, -1e-4f}, {-1, 10'000, -1, 10'000, 1e-4f}};
    for (auto const& [a, b, c, first, second] : cases) {
        float x = 0, y = 0;
        EXPECT_TRUE(Equation(x, y, a, b, c));
        EXPECT_FLOAT_EQ(x, first) << b;
        EXPECT_FLOAT_EQ(y, second) << b;
    }
}

TEST(Lines, AnglesOfAVector) {
    EXPECT_FLOAT_EQ(CosTheta(-3, 0), kPi);
    EXPECT_FLOAT_EQ(SinTheta(0, -3), -kPi / 2);
    EXPECT_EQ(CosTheta(0, 0), 0);
    EXPECT_EQ(SinTheta(0, 0), 0);
    // These values are slopes between 0 and pi, not directed angles: (-1, 0) gives 0, where a
    // directed angle would be pi.
    EXPECT_FLOAT_EQ(TanTheta(0, -1), kPi / 2);
    EXPECT_EQ(TanTheta(-1, 0), 0);
    EXPECT_FLOAT_EQ(TanTheta(-1, 1), 3 * kPi / 4);
    EXPECT_EQ(BitCount(-1), 32);
    EXPECT_EQ(BitCount(0x55), 4);
}

}  // namespace
