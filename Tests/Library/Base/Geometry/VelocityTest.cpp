#include "Library/Base/Geometry/Velocity.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "Library/Base/ToRandom.h"
#include "Tests/Support/Plane.h"

namespace {

CRangeVelocity Ranges() {
    CRangeVelocity v;
    v.SetVelX(10, 20);
    v.SetVelY(0, 180);
    v.SetFriction(1, 3);
    v.SetGraX(-4, 0);
    v.SetGraY(0, 8);
    v.SetVRate(2);
    v.SetGRate(10);
    return v;
}

TEST(Velocity, FormulasGiveZeroForAZeroDivisor) {
    using Scalar = CTVelocity<float, float>;
    using Planar = CTVelocity<float, CFPoint>;
    EXPECT_EQ(Scalar::VelocityDT(10, 4), 2.5f);
    EXPECT_EQ(Scalar::VelocityDT(10, 0), 0);
    EXPECT_EQ(Scalar::TimeVDLength(4, 10), 2.5f);
    EXPECT_EQ(Scalar::TimeVDLength(0, 10), 0);
    EXPECT_EQ(Planar::VelocityDDTT({1, 1}, {5, -1}, 1, 3), CFPoint(2, -1));
    EXPECT_EQ(Planar::VelocityDDTT({1, 1}, {5, -1}, 3, 3), CFPoint());
}

TEST(Velocity, DrawsVelocityThenFrictionThenGravity) {
    srand48(2);
    tagVelocity const drawn = Ranges().RandomVelocitySign({-1, 0});
    srand48(2);
    EXPECT_EQ(drawn.x, -2 * ToRandom::RandomRangeF(10, 20));
    EXPECT_EQ(drawn.y, 2 * ToRandom::RandomRangeF(0, 180));
    EXPECT_EQ(drawn.Friction(), ToRandom::RandomRangeF(1, 3));
    EXPECT_EQ(drawn.Gravity().x, 10 * ToRandom::RandomRangeF(-4, 0));
    EXPECT_EQ(drawn.Gravity().y, 10 * ToRandom::RandomRangeF(0, 8));
}

TEST(Velocity, RatesEveryRange) {
    CRangeVelocity v = Ranges();
    v.RateVelocity(0.5f);
    EXPECT_EQ(v.Velocity(), CFPoint(30, 180));
    EXPECT_EQ(v.Friction(), 2);
    EXPECT_EQ(v.Gravity(), CFPoint(-20, 40));
    EXPECT_EQ(v.m_fAngle, CRangeVelocity::kNoAngle);
    EXPECT_EQ(v.RateVelocitySign(0.5f, {0, -1}).Velocity(), CFPoint(30, -180));
    v.SetVelY(-1, 0.5f);
    EXPECT_EQ(v.RateVelocityDirect(0.5f).Velocity(), CFPoint(-30, 15));
    v.ClearVelocity();
    EXPECT_EQ(v.Friction(), 0);
    EXPECT_EQ(v.Gravity(), CFPoint(-20, 40));
}

TEST(Velocity, TheAngleFormsAlwaysDrawTheSpeed) {
    srand48(4);
    float const speed = 2 * ToRandom::RandomRangeF(10, 20);
    float const angle = ToRandom::RandomRangeF(0, 180);
    CRangeVelocity v = Ranges();
    srand48(4);
    EXPECT_TRUE(PointNear(v.RateVelocityAngleSign(0.5f, {0, -1}), {0, -speed}));
    EXPECT_EQ(v.m_fAngle, 90);
    srand48(4);
    v.RandomVelocityAngle();
    EXPECT_NEAR(v.Length(), speed, 1e-4);
    EXPECT_NEAR(v.AngleDeg(), angle, 1e-3);
}

TEST(Velocity, HoldsTheSpeedWithinItsLimits) {
    struct {
        CFPoint limits, before, after;
    } const cases[] = {
        {{0, 0}, {3, 4}, {3, 4}}, {{10, 0}, {3, 4}, {6, 8}}, {{0, 2}, {0, -6}, {0, -2}},
        {{1, 9}, {3, 4}, {3, 4}}, {{5, 9}, {0, 0}, {0, 0}},
    };
    for (auto const& c : cases) {
        CRangeVelocity v;
        v.SetVelMaxMin(c.limits.x, c.limits.y);
        v.Velocity() = c.before;
        v.MakeVelMaxMin();
        EXPECT_TRUE(PointNear(v, c.after));
    }
}

}  // namespace
