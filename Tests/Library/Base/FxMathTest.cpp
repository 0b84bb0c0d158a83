#include "Library/Base/FxMath.h"

#include <gtest/gtest.h>

#include <climits>
#include <cmath>
#include <numbers>

TEST(FxMath, MulDivRoundsUpFromTheIntegerHalf) {
    struct {
        int a, b, c, result;
    } const cases[] = {
        {7, 1, 2, 4}, {4, 1, 3, 2}, {5, 1, 4, 1}, {6, 1, 1, 7}, {-7, 1, 2, -3}, {5, 5, 0, 0}, {6, 1, -1, -5},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(_MulDiv(c.a, c.b, c.c), c.result) << c.a << '/' << c.c;
        EXPECT_EQ(_MulLLDiv(c.a, c.b, c.c), c.result) << c.a << '/' << c.c;
    }
    EXPECT_EQ(_MulDiv(65536, 65536, 4), 0);
    EXPECT_EQ(_MulLLDiv(65536, 65536, 4), 1 << 30);
    EXPECT_EQ(_MulDiv(INT_MIN, 1, -1), INT_MIN + 1);
    EXPECT_EQ(_MulLLDiv(LLONG_MIN, 1, -1), LLONG_MIN + 1);
}

TEST(FxMath, MultipliesAndDivides) {
    EXPECT_EQ(CFxMath::FfloatMul2(3 * 4096, -2048), -6144);
    EXPECT_EQ(CFxMath::FfloatMul2(63, 4096), 0);
    EXPECT_EQ(CFxMath::FfloatDiv2(-7 * 4096, 2 * 4096), -3);
    EXPECT_EQ(CFxMath::FfloatDiv2(8192 * 4096, 2 * 4096), 4096);
    EXPECT_EQ(CFxMath::FfloatDiv2(INT_MIN, -1), INT_MIN);
    EXPECT_EQ(CFxMath::FfloatDiv2(1, 0), 0);
}

TEST(FxMath, FollowsTheRealFunctionsRoundTheCircle) {
    for (int degrees = -750; degrees <= 750; degrees += 15) {
        double const radians = degrees * std::numbers::pi / 180;
        EXPECT_EQ(CFxMath::FfloatSin(degrees * 4096), std::lround(std::sin(radians) * 4096)) << degrees;
        EXPECT_EQ(CFxMath::FfloatCos(degrees * 4096), std::lround(std::cos(radians) * 4096)) << degrees;
    }
    EXPECT_EQ(CFxMath::FfloatTan(45 * 4096), 4096);
    EXPECT_EQ(CFxMath::FfloatTan(90 * 4096), INT_MAX);
    EXPECT_EQ(CFxMath::FfloatCos(INT_MAX), CFxMath::FfloatCos(INT_MAX % (360 * 4096)));
}
