/*
 * Checks the geometry shared by circles and rectangles: how a size, a position and an anchor make
 * an area, and how that area is held inside or outside another one. The limit functions are called
 * directly, without any time step, so each expected corner or centre follows from the numbers
 * passed in. Calls within a test build on each other, since a shape remembers its position, size
 * and anchor.
 */
#include "Library/Motion/Shapes/MotionShape.h"

#include <gtest/gtest.h>

#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

TEST(MotionShape, ACircleTakesTheLongerSideAndNoAnchor) {
    CMotionArc c;
    EXPECT_EQ(c.Event(), MOTIONSHAPE_ARC);
    c.Area(CFRect(0, 0, 40, 10));
    EXPECT_EQ(c.Area(), CFRect(0, -15, 40, 25));
    // The centre stays at (20, 5) and the longer side, 10, becomes the diameter; the anchor passed
    // here has no effect.
    c.Area(CFPoint(4, 10), LRTB_LEFT | LRTB_TOP);
    EXPECT_EQ(c.Area(), CFRect(15, 0, 25, 10));
    c.MoveArea({1, 2});
    EXPECT_EQ(c.EdgePos(LRTB_LEFT | LRTB_CENTER | LRTB_QUARTER), CFPoint(16, 7));
    // An axis for which no side is named yields 0.
    EXPECT_EQ(c.EdgePos(LRTB_BOTTOM), CFPoint(0, 12));
    EXPECT_EQ(c.EdgePos(0), CFPoint());
}

TEST(MotionShape, ARectangleHangsOnItsAnchor) {
    CMotionArea r;
    r.Area(CFPoint(100, 100));
    EXPECT_TRUE(r.Area().IsEmpty()) << "no size yet";
    // The position set before there was a size is kept, so the bottom centre lands on (100, 100).
    r.Area(CFPoint(30, 50), LRTB_BOTTOM | LRTB_CENTER);
    EXPECT_EQ(r.Area(), CFRect(85, 50, 115, 100));
    EXPECT_EQ(r.Radius(), 25);

    r.Area(CFPoint(10, 20), CFPoint(40, 8), LRTB_LEFT | LRTB_TOP);
    r.Area(CFPoint(20, 20));
    EXPECT_EQ(r.Area(), CFRect(20, 20, 60, 28));
    // The quarter flag moves the point inwards by a quarter of each side: 60 - 10 and 20 + 2.
    EXPECT_EQ(r.EdgePos(LRTB_RIGHT | LRTB_TOP | LRTB_QUARTER), CFPoint(50, 22));
    EXPECT_EQ(r.DirectSize(LRTB_LEFT | LRTB_TOP), CFPoint(40, 8));
    EXPECT_EQ(r.DirectSize(LRTB_LEFT | LRTB_RIGHT), CFPoint(0, 0));
    EXPECT_EQ(r.OppDirectSize(LRTB_RIGHT | LRTB_TOP), CFPoint(40, 0));

    // Setting a whole rectangle puts the anchor back to the centre, as the next position shows.
    r.Area(CFRect(0, 0, 10, 10));
    r.Area(CFPoint(50, 50));
    EXPECT_EQ(r.Area(), CFRect(45, 45, 55, 55));
}

TEST(MotionShape, TouchingFromOutsideIsNeitherInNorOut) {
    CFRect const area(0, 0, 100, 100);
    EXPECT_TRUE(Brick(area).IsInArea(area));
    Brick const touching({100, 0, 120, 20}), gone({101, 0, 120, 20});
    EXPECT_FALSE(touching.IsInArea(area) || touching.IsOutArea(area));
    EXPECT_TRUE(gone.IsOutArea(area) && gone.IsOutArea(area, LRTB_RIGHT));
    EXPECT_FALSE(gone.IsOutArea(area, LRTB_ALL & ~LRTB_RIGHT));
}

TEST(MotionShape, IsPushedBackInsideTheSidesAskedFor) {
    CFRect const limit(0, 0, 100, 100);
    // The margins narrow the limit to 2..98 by 3..97. In the fourth case the shape is 120 wide and
    // cannot fit, so the left side wins over the right; asked for the right alone, it ends at 98
    // and starts at -22.
    struct {
        CFRect own;
        int sides, crossed;
        CFPoint corner;
    } const cases[] = {
        {{2, 3, 98, 97}, LRTB_ALL, 0, {2, 3}},
        {{-5, 90, 5, 100}, LRTB_ALL, LRTB_LEFT | LRTB_BOTTOM, {2, 87}},
        {{-5, 90, 5, 100}, LRTB_BOTTOM, LRTB_BOTTOM, {-5, 87}},
        {{-5, -5, 115, 5}, LRTB_ALL, LRTB_LEFT | LRTB_TOP, {2, 3}},
        {{-5, -5, 115, 5}, LRTB_RIGHT, LRTB_RIGHT, {-22, -5}},
    };
    for (auto const& c : cases) {
        Brick b(c.own, {1, 1});
        // An empty limit neither reports a side nor moves the shape, otherwise the corners below
        // would differ.
        EXPECT_EQ(b.AreaLimitIn(CFRect(), {2, 3}), 0);
        EXPECT_EQ(b.AreaLimitIn(c.sides, limit, {2, 3}), c.crossed) << c.own;
        EXPECT_EQ(b.Area().TopLeft(), c.corner) << c.own;
        EXPECT_EQ(b.m_ptVelocity, CFPoint(1, 1));
    }
}

TEST(MotionShape, IsHeldBackInItsDirectionOfTravelOnly) {
    struct {
        // The gap is taken off against the direction of travel: 52 - 10 when moving right, 52 + 10
        // when moving left. An axis without velocity keeps the proposed 50.
        CFPoint velocity, held;
    } const cases[] = {{{0, 0}, {50, 50}}, {{1, 0}, {42, 50}}, {{-1, 1}, {62, 33}}, {{0, -1}, {50, 73}}};
    for (auto const& c : cases) {
        Ball b({5, 5}, c.velocity);
        b.AreaLimitOut(CFPoint(50, 50), CFPoint(52, 53), CFPoint(10, 20));
        EXPECT_EQ(b.Center(), c.held) << c.velocity;
    }
}

TEST(MotionShape, ARectangleLooksAheadForAnObstacleAndACircleDoesNot) {
    CFRect const wall(45, 0, 90, 100);
    Brick r({0, 10, 20, 30}, {1, 0});
    Ball c({10, 20}, {1, 0}, 10);
    // At the proposed centre the brick would reach x = 50, so it is held with its edge on the wall
    // at 45. The circle is tested where it stands, still clear of the wall, and therefore goes all
    // the way.
    r.AreaLimitOut({40, 20}, wall, {}, {});
    c.AreaLimitOut({40, 20}, wall, {}, {});
    EXPECT_EQ(r.Center(), CFPoint(35, 20));
    EXPECT_EQ(c.Center(), CFPoint(40, 20));

    // Now the circle overlaps the wall, and the centre is set to 60 - 30.
    c.AreaLimitOut(wall, {60, 20}, {30, 0});
    EXPECT_EQ(c.Center(), CFPoint(30, 20));
    c.AreaLimitOut(wall, {60, 20}, {50, 0});
    EXPECT_EQ(c.Center(), CFPoint(30, 20)) << "no overlap any more";
}

}  // namespace
