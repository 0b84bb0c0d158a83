// Long runs in steps of 1/60 s: what any player would expect of balls.
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <random>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Library/Motion/Bodies/VMotionSets.h"
#include "Tests/Library/Motion/Bodies/World.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"

namespace {

constexpr float kFrame = 1.0f / 60;
// Counted in frames: 10 min * 60 s * 60 frames/s = 36000.
constexpr int kTenMinutes = 10 * 60 * 60;

class WorldSoak : public testing::Test {
protected:
    float Between(float low, float high) { return std::uniform_real_distribution<float>(low, high)(m_random); }
    tagVector3 AnyWay(float speed) {
        float const angle = Between(0, 6.2831855f);
        return {speed * std::cos(angle), speed * std::sin(angle)};
    }

private:
    // gtest builds a fresh fixture for each test, so draws made by one test do not advance the
    // sequence of the next.
    std::mt19937 m_random{SoakSeed()};
};

// Sums squared speeds, without masses or the factor 1/2, so the result only means something as a
// ratio to an earlier sum over the same balls.
double Energy(World const& world) {
    double energy = 0;
    for (auto const& [id, ball] : world.balls) energy += ball->VelocityLengthSquared();
    return energy;
}

}  // namespace

TEST_F(WorldSoak, EnergyStaysAndSoDoBalls) {
    for (bool partsCircles : {false, true}) {
        SCOPED_TRACE(partsCircles);
        ScopedValue const scope(CVMotionClash::m_bArc_Clash, partsCircles);
        World world;
        world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, world.m_vArea, 5, 6, {80, 200}, {80, 80}, 8, {20, 20},
                                       4);
        // Two rows of ten, 42 apart in x and 60 in y: ball 13 starts at (156, 100). All have speed
        // 150, which is 2.5 per frame, so the sum begins near 20 * 22500 = 450000.
        for (int i = 0; i < 20; ++i) world.AddBall({30 + 42.0f * (i % 10), 40 + 60.0f * (i / 10)}, AnyWay(150));
        double const before = Energy(world);
        for (int i = SoakCount(kTenMinutes); i > 0; --i) {
            world.Update(kFrame);
            world.ClashAll();
            // Checked after every frame, since a ball that left and came back would be missed by a
            // check at the end.
            for (auto const& [id, ball] : world.balls) ASSERT_TRUE(world.m_vArea.InSideVec3(ball->Pos()));
        }
        EXPECT_NEAR(Energy(world) / before, 1, 0.001);
    }
}

TEST_F(WorldSoak, ABallStaysInABoxOfQuads) {
    for (int i = SoakCount(5000); i > 0; --i) {
        World world({-1000, -1000, 1000, 1000});
        CMatrix turn;
        float const angle = Between(0, 6.2831855f);
        turn.SetRotateQuat(0, 0, angle);
        // Four walls 20 thick with inner faces 100 from the origin; they overlap in the corners,
        // which leaves no gap there.
        for (tagVector4 const& wall : {tagVector4(-120, -120, 120, -100), tagVector4(-120, 100, 120, 120),
                                       tagVector4(-120, -120, -100, 120), tagVector4(100, -120, 120, 120)}) {
            world.AddQuad({}, {}).SetVMotionVecLRTB(turn.TransformCoord(wall.TL3()), turn.TransformCoord(wall.TR3()),
                                                    turn.TransformCoord(wall.BL3()), turn.TransformCoord(wall.BR3()),
                                                    false);
        }
        // Per frame the ball moves less than its radius, so a ball that does not yet touch a face
        // cannot have its centre beyond it one frame later. A faster one could be inside the wall
        // before a clash is tested.
        tagVector3 const velocity = AnyWay(Between(1, 0.999f * world.m_fRadius / kFrame));
        CVMotion const& ball = world.AddBall({}, velocity);
        for (int frame = 0; frame < 300; ++frame) {
            world.Update(kFrame);
            world.ClashAll();
        }
        // Turns the position back by the angle, into the frame of the box, where the inner faces
        // lie at 100 on both axes.
        float const across = std::fabs(ball.x * std::cos(angle) + ball.y * std::sin(angle));
        float const along = std::fabs(ball.y * std::cos(angle) - ball.x * std::sin(angle));
        ASSERT_LE(std::max(across, along), 100) << "box " << angle << ", velocity " << velocity.x << ", " << velocity.y;
    }
}

TEST_F(WorldSoak, EveryBallFallsThroughEveryCross) {
    tagVector4 const bounds(15, 100, 465, 700);
    tagVector3 const pocket(450 / 7.0f, 50);
    int const edge = LRTB_BOTTOM | EDGE_OUTSIDE;
    for (int type = 0; type < 7; ++type) {
        SCOPED_TRACE(type);
        World world(bounds);
        world.m_fRadius = 7;
        tagVector3 const space(450 / 7.0f, 400 / 7.0f);
        world.SetLCVMotion_ClashPosVec(&world.pegs, &world.quads, bounds, 6, 6, tagVector3(15, 300) + space, space, 8,
                                       {20, 20}, type);
        CLCVMotion::MakeArea(&world.areas, bounds, pocket, {}, edge, true);
        world.MakeArea(&world.areas);
        CLCVMotion::MotionArea(&world.m_Area, CLCVMotion::VelocityFromEdge(10, edge), 0, {}, true);
        CVMotion_Rotate rotate;
        rotate.SetValueProcess(5, 0, 360);
        rotate.Play();
        for (int i = SoakCount(50); i > 0; --i) {
            world.AddVMotion_UnFixed(&world.balls, {Between(40, 440), Between(110, 280)}, {Between(-50, 50), 100}, -5,
                                     {0, 50}, 7, true);
        }
        // Ends as soon as the last ball is gone; one that still hangs on a peg after ten simulated
        // minutes makes the expectation below fail.
        for (int frame = 0; frame < kTenMinutes && !world.balls.IsEmpty(); ++frame) {
            world.Update(kFrame);
            world.ClashAll();
            if (rotate.Update(kFrame, true)) rotate.RotateMotion(&world.m_Vec, &world.m_UnFixed);
            world.CheckMotion(&world.balls);
            world.CheckMotionArea(&world.areas, 10, 0, {}, pocket, {}, edge, true);
        }
        EXPECT_TRUE(world.balls.IsEmpty());
    }
}
