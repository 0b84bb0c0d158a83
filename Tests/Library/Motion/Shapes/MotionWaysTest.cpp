/*
 * Sends shapes along everything that can guide them: scrolling floors, a tile corridor and paths
 * made of timed directions. Floor and tile tests build their surroundings first and then let the
 * shape ask them for its position at each step. Path tests hand over a list that the step itself
 * consumes, so the list is checked along with the position. Two helper functions, which mirror a
 * path and compute a travel time, are tested without any shape.
 */
#include <gtest/gtest.h>

#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"
#include "Tests/Library/Motion/Tiles/TileMap.h"

namespace {

constexpr CFPoint kRight{1, 0};
constexpr CFPoint kDown{0, 1};

// Floors

void MakeHills(CTileFloorMgr& floor, int side, float base) {
    // The table has to exist before tiles can be added from it, and the move areas are made last,
    // from the finished row.
    floor.MakeTileTable(side, {0, 0, 800, 480}, 2, base, {50, 50}, LRTB_LEFT);
    for (int const shape : {0, 5, 6}) floor.AddTileFromTable(shape, 2, true);
    floor.MakeMoveAreas();
}

TEST(MotionWays, AShapeStaysBetweenScrollingFloorsWhateverPullsIt) {
    CTileFloorMgr ground, ceiling;
    MakeHills(ground, TILEFLOOR_GROUND, 380);
    MakeHills(ceiling, TILEFLOOR_CEILING, 100);
    Brick runner({200, 200, 230, 230});
    int onGround = 0, atCeiling = 0;
    for (int frame = 0; frame < 600; ++frame) {
        // Gravity reverses every 150 frames, 2.5 s, so the runner is pulled against both surfaces
        // twice in the 600 frames.
        if (frame % 150 == 0) runner.SetPace(CFPoint(), 0, {0, frame % 300 == 0 ? 1500 : -1500});
        // Both floors scroll first, so that the runner is fitted to the positions they have in
        // this frame.
        ground.Update(1.0 / 60, {200, 0}, {});
        ceiling.Update(1.0 / 60, {200, 0}, {});
        runner.UpdateFloor(1.0 / 60, &ground);
        // The ceiling only corrects the position; a second full update would advance the runner
        // twice per frame.
        runner.MotionFloor(&ceiling);
        CFRect const area = runner.Area();
        float const below = ground.FindPosFloor(area.left, area.right);
        float const above = ceiling.FindPosFloor(area.left, area.right);
        ASSERT_LE(area.bottom, below + 0.01f) << frame;
        ASSERT_GE(area.top, above - 0.01f) << frame;
        onGround += below - area.bottom < 3;
        atCeiling += area.top - above < 3;
    }
    // Staying between the floors would also hold for a runner that hangs in mid-air. These counts
    // prove that it really reached both.
    EXPECT_GT(onGround, 100);
    EXPECT_GT(atCeiling, 100);
}

TEST(MotionWays, AFloorStopsTheFallAndLiftsWhatIsFrozen) {
    CTileFloorMgr ground;
    ground.MakeTileTable(TILEFLOOR_GROUND, {0, 0, 800, 480}, 2, 380, {50, 50}, LRTB_LEFT);
    Brick brick({100, 340, 120, 370}, {10, 40});
    // The fall would carry the bottom edge from 370 to 410. The floor holds it at 380 and takes
    // the vertical velocity, while the horizontal 10 goes on.
    EXPECT_EQ(brick.UpdateFloor(1, &ground), MOTIONUPDATE_MOVE);
    EXPECT_EQ(brick.Area(), CFRect(110, 350, 130, 380));
    EXPECT_EQ(brick.m_ptVelocity, CFPoint(10, 0));

    brick.SetFreeze(true);
    brick.MoveArea({0, 5});
    // A frozen brick makes no step, hence the 0, but it is still lifted by the 5 it sank into the
    // floor.
    EXPECT_EQ(brick.UpdateFloor(1, &ground), 0);
    EXPECT_EQ(brick.Area(), CFRect(110, 350, 130, 380));
    EXPECT_FALSE(brick.MotionFloor(nullptr));

    brick.SetInsertState(MOTIONSTATE_RESTRICTED);
    brick.MoveArea({0, 5});
    // In the restricted state, contact with the floor takes the whole velocity, including the part
    // along the floor.
    EXPECT_TRUE(brick.MotionFloor(&ground));
    EXPECT_FALSE(brick.IsVelocity());
}

// Tiles

TEST(MotionWays, AWalkerFollowsTheTilesAndAsksForRemovalAtTheirEnd) {
    TileMap corridor(std::vector<std::string>{"E..X"});
    corridor.FindMaze();
    // The velocity points down, against the corridor's wall. The first update turns it to the
    // right with its speed of 32, which is one tile per step.
    Ball walker({16, 16}, {0, 32}, 16);  // It turns into the way.
    for (int const x : {48, 80, 112}) {
        EXPECT_EQ(walker.UpdateTile(1, &corridor), MOTIONUPDATE_MOVE);
        EXPECT_EQ(walker.Pos(), CFPoint(x, 16));
        EXPECT_EQ(walker.m_ptVelocity, CFPoint(32, 0));
    }
    EXPECT_EQ(walker.line, 3);
    // The walker stands on the last tile, number 3, so this step finds no further way, stops it
    // and asks for removal.
    EXPECT_EQ(walker.UpdateTile(1, &corridor), MOTIONUPDATE_MOVE | MOTIONUPDATE_DELETE);
    EXPECT_FALSE(walker.IsVelocity());

    Ball resting({16, 16}, {}, 16);
    // Without a velocity the ball stays on its tile and is not reported for removal; a null map is
    // accepted as well.
    EXPECT_EQ(resting.UpdateTile(1, &corridor), MOTIONUPDATE_MOVE);
    EXPECT_EQ(resting.UpdateTile(1, nullptr), MOTIONUPDATE_MOVE);
    EXPECT_EQ(resting.Pos(), CFPoint(16, 16));
}

// Paths

TEST(MotionWays, WalksAPathAndUsesItUp) {
    Ball b({100, 100}, {0, 10});
    CMotion::Path path;
    path.AddVector(0.5, kRight);
    path.AddVector(0.5, kDown);
    // Five steps use up the first half second at speed 10, yet its entry stays in the list until
    // the next step needs more time.
    for (int step = 0; step < 5; ++step) EXPECT_EQ(b.UpdateDirects(0.1, &path, false), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 100}));
    EXPECT_EQ(path.TotalVector(), 2);
    for (int step = 0; step < 5; ++step) b.UpdateDirects(0.1, &path, false);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 105}));
    EXPECT_EQ(path.TotalVector(), 1);

    // What is too short for a step costs its time only.
    path.assign({{0.1, kRight}, {1, kDown * 2}});
    // The first entry is shorter than the step: its 0.1 s pass without movement. The remaining 0.2
    // s run along the second one, whose length of 2 doubles the speed, giving 4 and leaving 0.8 s.
    b.UpdateDirects(0.3, &path, false);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 109}));
    ASSERT_EQ(path.TotalVector(), 1);
    EXPECT_NEAR(path.front().first, 0.8, 1e-9);

    path.assign({{0.1, kRight}});
    // The flag lets the ball fly on by its velocity once the path is over. The step that empties
    // the path still stays in place, and without the flag an empty path returns 0.
    EXPECT_EQ(b.UpdateDirects(0.3, &path, true), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 109})) << "it flies freely from the next step on";
    EXPECT_EQ(b.UpdateDirects(1, &path, false), 0);
    EXPECT_EQ(b.UpdateDirects(1, nullptr, true), MOTIONUPDATE_MOVE);
    EXPECT_TRUE(PointNear(b.Pos(), {105, 119}));
}

TEST(MotionWays, OnAPathATimerScalesTheStepsAndAFingerDoesntHold) {
    struct {
        // The factors are those of a free flight, 0.25, 0.75 and 1.75 times the 10 of one step,
        // with one difference: a timed move is scaled too instead of running at full speed.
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
        // The shape is held for dragging, which would stop the other updates but does not stop a
        // path.
        b.TouchDown({1, 1}, true);
        b.PlayTimer(2, c.rate, c.action);
        EXPECT_EQ(b.UpdateDirects(1, &path, false), c.result);
        EXPECT_FLOAT_EQ(b.x, 1 + c.x);
        EXPECT_EQ(b.UpdateDirects(0, &path, false), 0);
    }

    for (int const action : {MOTIONACTION_DELETE, MOTIONACTION_BOMB, MOTIONACTION_MOVE}) {
        Ball b({1, 1}, {0, 10});
        b.PlayTimer(0.5, 0, action);
        // The step outlasts the timer and does not move the ball. The end of a timed move comes
        // back as a plain move here, not as MOTIONUPDATE_MOVEEND.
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
    // A hit reverses its axis whatever the sign was: the first call turns (1, 2) into (-1, -2),
    // and the second restores y.
    CMotion::InverseDirect(LRTB_TOP | LRTB_RIGHT, &path);
    CMotion::InverseDirect(LRTB_BOTTOM, &path);
    CMotion::InverseDirect(LRTB_BOTTOM, nullptr);
    EXPECT_EQ(path[0].second, CFPoint(-1, 2));
    EXPECT_EQ(path[1].second, CFPoint(3, 4));
}

TEST(MotionWays, TellsHowLongAWayTakes) {
    struct {
        // The x axis is solved first and y only when x gives no time; 0 stands for no arrival. In
        // the second case 10t + t² = 100 gives 6.18; in the third the way in x peaks at 20 and
        // does not reach 30.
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
