#include <gtest/gtest.h>

#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

constexpr CFPoint kRight{1, 0};
constexpr CFPoint kDown{0, 1};

// Paths

TEST(MotionWays, WalksAPathAndUsesItUp) {
    Ball b({100, 100}, {0, 10});
    CMotion::Path path;
    path.AddVector(0.5, kRight);
    path.AddVector(0.5, kDown);
    for (int step = 0; step < 5; ++step) EXPECT_EQ(b.UpdateDirects(0.1, &path, false), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 100}));
    EXPECT_EQ(path.TotalVector(), 2);
    for (int step = 0; step < 5; ++step) b.UpdateDirects(0.1, &path, false);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 105}));
    EXPECT_EQ(path.TotalVector(), 1);

    // What is too short for a step costs its time only.
    path.assign({{0.1, kRight}, {1, kDown * 2}});
    b.UpdateDirects(0.3, &path, false);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 109}));
    ASSERT_EQ(path.TotalVector(), 1);
    EXPECT_NEAR(path.front().first, 0.8, 1e-9);

    path.assign({{0.1, kRight}});
    EXPECT_EQ(b.UpdateDirects(0.3, &path, true), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 109})) << "it flies freely from the next step on";
    EXPECT_EQ(b.UpdateDirects(1, &path, false), 0);
    EXPECT_EQ(b.UpdateDirects(1, nullptr, true), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 119}));
}

TEST(MotionWays, OnAPathATimerScalesTheStepsAndAFingerDoesntHold) {
    struct {
        int action;
        double rate;
        float x;
        int result;
    } const cases[] = {
        {0, 0.25, 2.5f, MOTIONUPDATE_MOVE},
        {MOTIONACTION_MOVE, 0.25, 2.5f, MOTIONUPDATE_MOVE},
        {MOTIONACTION_SLOW, 0.25, 7.5f, MOTIONUPDATE_MOVE},
        {MOTIONACTION_FAST, 0.25, 17.5f, MOTIONUPDATE_MOVE},
        {MOTIONACTION_DELAY, 0, 0, 0},
        {MOTIONACTION_FREEZE, 0, 0, 0},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.action);
        Ball b({1, 1}, {0, 10});
        CMotion::Path path;
        path.AddVector(9.0, kRight);
        b.TouchDown({1, 1}, true);
        b.PlayTimer(2, c.rate, c.action);
        EXPECT_EQ(b.UpdateDirects(1, &path, false), c.result);
        EXPECT_FLOAT_EQ(b.x, 1 + c.x);
        EXPECT_EQ(b.UpdateDirects(0, &path, false), 0);
    }

    for (int const action : {MOTIONACTION_DELETE, MOTIONACTION_BOMB, MOTIONACTION_MOVE}) {
        Ball b({1, 1}, {0, 10});
        b.PlayTimer(0.5, 0, action);
        int const result = b.UpdateDirects(1, nullptr, true);
        EXPECT_EQ(result, action == MOTIONACTION_DELETE ? MOTIONUPDATE_DELETE
                          : action == MOTIONACTION_BOMB ? MOTIONUPDATE_BOMB
                                                        : MOTIONUPDATE_MOVE);
        EXPECT_EQ(b.Pos(), CFPoint(1, 1));
    }
}

TEST(MotionWays, MirrorsAPathAtTheSidesThatWereHit) {
    CMotion::Path path;
    path.AddVector(1.0, {1, 2});
    path.AddVector(1.0, {-3, 4});
    CMotion::InverseDirect(LRTB_TOP | LRTB_RIGHT, &path);
    CMotion::InverseDirect(LRTB_BOTTOM, &path);
    CMotion::InverseDirect(LRTB_BOTTOM, nullptr);
    EXPECT_EQ(path[0].second, CFPoint(-1, 2));
    EXPECT_EQ(path[1].second, CFPoint(3, 4));
}

TEST(MotionWays, TellsHowLongAWayTakes) {
    struct {
        CFPoint to, velocity, acc;
        float time;
    } const cases[] = {
        {{100, 0}, {10, 0}, {0, 0}, 10},   {{100, 0}, {10, 0}, {2, 0}, 6.18034f},
        {{30, 0}, {20, 0}, {-10, 0}, 0},    // Braked before it gets there.
        {{15, 0}, {20, 0}, {-10, 0}, 1},    // The first of two times.
        {{30, 45}, {20, 0}, {-10, 10}, 3},  // On the y axis, then.
        {{0, 45}, {0, 0}, {0, 10}, 3},     {{100, 0}, {0, 0}, {0, 0}, 0},
    };
    for (auto const& c : cases) EXPECT_FLOAT_EQ(CMotion::MotionTime({}, c.to, c.velocity, c.acc), c.time) << c.to;
}

}  // namespace
