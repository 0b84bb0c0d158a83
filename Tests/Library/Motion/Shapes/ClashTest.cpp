/*
 * Checks the plane geometry of clashes in three stages: a point moves under constant acceleration,
 * hit tests compare discs with circles, lines and rectangles, and answers compute the velocities
 * after a hit. The hit tests leave side bits in the disc as its clash state, while the answers
 * take sides or types as given and write to separate outputs or to the arguments themselves.
 */
#include "Library/Motion/Shapes/Clash.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Tests/Support/Plane.h"

namespace {

struct Disc : CCircle {
    Disc(CFPoint pos, CFPoint velocity, float radius = 1, int type = CIRCLETYPE_MOVING) {
        SetMMotion(pos, velocity, {}, 0);
        SetRadius(radius);
        Type(type);
    }
};

// The point in motion

TEST(MMotion, MovesInClosedForm) {
    CMMotion point;
    point.SetMMotion({0, 0}, {2, 0}, {0, 10}, 0);
    EXPECT_EQ(point.GetMMotionTimePos(1), CFPoint(2, 5));
    CMMotion later;
    // Positions follow p + v t + a t^2 / 2, so y = 10 / 2 = 5. This call writes the outcome into
    // later and leaves the point alone; had it moved, the next line would give (4, 20).
    EXPECT_TRUE(point.CurMMotionTime(1, &later));
    EXPECT_EQ(point.SetMMotionTime(1), CFPoint(2, 5));
    EXPECT_EQ(point.GetVelocity(), CFPoint(2, 10));
    EXPECT_EQ(later.GetPos(), CFPoint(2, 5));
    EXPECT_EQ(later.GetVelocity(), CFPoint(2, 10));

    point.SetMMotion({0, 0}, {3, 4}, {}, -1);
    EXPECT_TRUE(PointNear(point.GetAccelerate(), {-0.6f, -0.8f}));
    point.Type(CIRCLETYPE_FIXED);
    later.SetMMotion(&point);
    EXPECT_EQ(later.Type(), CIRCLETYPE_FIXED);
}

TEST(MMotion, TellsWhetherADistanceGrows) {
    CFRect area(-10, -10, 10, 10);
    CFPoint const far(10, 0);
    Disc other(far, {});
    // The answer is the sign of the change in distance over one second: at speed 1 the disc comes
    // from 10 to 9 before far, hence -1. With left and right both given, the left side decides,
    // where 10 grows to 11.
    for (int const speed : {-1, 0, 1}) {
        Disc disc({0, 0}, {speed, 0});
        EXPECT_EQ(disc.IsPosMMotionTime(1, far), -speed);
        EXPECT_EQ(CClash::IsPointDistance(1, &disc, &other), -speed);
        EXPECT_EQ(CClash::IsPointDistance(1, LRTB_LEFT | LRTB_RIGHT, &area, &disc), speed);
        EXPECT_EQ(CClash::IsPointDistance(1, LRTB_TOP, &area, &disc), 0);
    }
}

// Tests and clash states

TEST(Clash, CirclesNoteTheSideOnWhichTheyWereHit) {
    Disc a({0, 0}, {}), b({2, 0}, {});
    EXPECT_EQ(CClash::ArcClash(&a, &b), 1);
    // The state tells on which side of the other circle this one lies, not where the contact is: a
    // has the smaller x. A touch at exactly 1 + 1 counts.
    EXPECT_EQ(a.GetClashState(), LRTB_LEFT);
    EXPECT_EQ(b.GetClashState(), LRTB_RIGHT);
    b.SetPos({3, 0});
    EXPECT_EQ(CClash::ArcClash(&a, &b), 0);
    EXPECT_EQ(a.GetClashState() | b.GetClashState(), 0);
    b.SetPos({5, 5});
    a.SetClashState(&b);
    EXPECT_EQ(a.GetClashState(), LRTB_LEFT | LRTB_BOTTOM) << "here a smaller y is the bottom";
}

TEST(Clash, LinesAndRectanglesHitFromTheContactPoint) {
    CFPoint from(0, 10), to(10, 10);
    Disc disc({5, 8}, {}, 2);
    EXPECT_EQ(CClash::LineClash(&from, &to, &disc), 1);
    EXPECT_EQ(disc.GetClashState(), LRTB_BOTTOM);

    CFRect area(0, 0, 100, 100);
    Disc corner({98, 97}, {}, 4);
    EXPECT_EQ(CClash::AreaClash(&area, &corner), 1);
    EXPECT_EQ(corner.GetClashState(), LRTB_LEFT) << "the right side comes first";
    EXPECT_EQ(CClash::AreaClash2(&area, &corner), LRTB_RIGHT | LRTB_BOTTOM);
    // AreaClash2 gathers the sides hit in its result, but the state is measured against the top
    // line, y = 0, even though that line is not hit. The larger y, 97, counts as top.
    EXPECT_EQ(corner.GetClashState(), LRTB_TOP) << "it lies below the top line";
    corner.SetPos({50, 50});
    EXPECT_EQ(CClash::AreaClash2(&area, &corner), 0);
    EXPECT_EQ(corner.GetClashState(), 0);
    EXPECT_EQ(CClash::IsArcInArea(&area, &corner), 1);
    // With two sides given the top one wins: this is its middle, while the middle of the left side
    // would be (0, 50).
    EXPECT_EQ(CClash::AreaClashPoint(&area, LRTB_LEFT | LRTB_TOP), CFPoint(50, 0));
    EXPECT_EQ(CClash::AreaClashPoint(&area, 0), CFPoint());
}

TEST(Clash, RoundingNeverPutsACircleBesideTheSideThatItLiesAbove) {
    for (int i = 1; i < 200; ++i) {
        CFRect area(-0.37f * i, 10, 333.3f, 77.7f + i);
        Disc disc({1.37f * i, 9}, {}, 2);
        ASSERT_EQ(CClash::AreaClash(&area, &disc), 1);
        // The foot of the perpendicular has the x of the disc. If rounding moved it, a left or
        // right bit would join the bottom bit.
        ASSERT_EQ(disc.GetClashState(), LRTB_BOTTOM) << i;
        ASSERT_EQ(CClash::AreaClash2(&area, &disc) & LRTB_TOP, LRTB_TOP);
        ASSERT_EQ(disc.GetClashState(), LRTB_BOTTOM) << i;
    }
}

TEST(Clash, SegmentsCrossWhenTheSecondHasItsEndsOnBothSides) {
    // The ends of b must lie strictly on both sides of a, and within its length: a segment that
    // passes beyond the end of a, or merely starts on it, does not cross.
    struct {
        CLine a, b;
        int crosses;
    } cases[] = {
        {{{0, 0}, {2, 2}}, {{0, 2}, {2, 0}}, 1},
        {{{0, 0}, {1, 0}}, {{2, -1}, {2, 1}}, 0},
        {{{0, 0}, {2, 0}}, {{1, 0}, {1, 1}}, 0},
    };
    for (auto& c : cases) EXPECT_EQ(CClash::IsLineClash(&c.a, &c.b), c.crosses) << c.b.m_ptEnd;
    EXPECT_EQ(CClash::IsLineClash(nullptr, &cases[0].b), 0);
}

// Answers

TEST(Clash, TheTypesSayWhoBounces) {
    constexpr int kOther = 7;
    // Just the part along the line of centres changes, here x: two moving discs exchange 2 and -1,
    // a fixed partner turns the 2 into -2, and y stays 3.
    struct {
        int typeA, typeB;
        CFPoint a, b;
        int result;
    } const cases[] = {
        {CIRCLETYPE_MOVING, CIRCLETYPE_MOVING, {-1, 3}, {2, 0}, 1},
        {CIRCLETYPE_MOVING, CIRCLETYPE_FIXED, {-2, 3}, {-1, 0}, 1},
        {CIRCLETYPE_FIXED, CIRCLETYPE_MOVING, {2, 3}, {1, 0}, 1},
        {CIRCLETYPE_FIXED, CIRCLETYPE_FIXED, {2, 3}, {-1, 0}, 0},
        {CIRCLETYPE_MOVING, kOther, {2, 3}, {-1, 0}, 0},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.typeA * 10 + c.typeB);
        Disc a({0, 0}, {2, 3}, 5, c.typeA), b({2, 0}, {-1, 0}, 6, c.typeB);
        Disc newA({}, {}), newB({}, {});
        EXPECT_EQ(CClash::ArcClashResult(&a, &b, &newA, &newB), c.result);
        EXPECT_EQ(a.GetVelocity(), CFPoint(2, 3));
        if (c.result) {
            EXPECT_EQ(newA.GetVelocity(), c.a);
            EXPECT_EQ(newB.GetVelocity(), c.b);
            EXPECT_EQ(newB.GetPos(), b.GetPos());
            // The outputs take over the radii too, 5 + 6; as constructed they would add up to 2.
            EXPECT_EQ(newA.GetRadius() + newB.GetRadius(), 11);
        }
        // Without outputs the answer overwrites a and b, so this call has to come after the one
        // that reads them.
        EXPECT_EQ(CClash::ArcClashResult(&a, &b), c.result);
        EXPECT_EQ(a.GetVelocity(), c.a);
        EXPECT_EQ(b.GetVelocity(), c.b);
    }
}

TEST(Clash, SidesMirrorAndCornersStop) {
    CFRect area(0, 0, 10, 10);
    Disc disc({1, 1}, {-3, -1});
    Disc result({}, {});
    EXPECT_EQ(CClash::AreaClashResult(LRTB_TOP, &area, &disc, &result), 1);
    EXPECT_EQ(result.GetVelocity(), CFPoint(-3, 1));
    EXPECT_EQ(CClash::AreaClashResult(0, &area, &disc), 0);
    EXPECT_EQ(CClash::AreaClashResult(LRTB_LEFT | LRTB_TOP, &area, &disc), 1);
    EXPECT_EQ(disc.GetVelocity(), CFPoint());

    CFPoint velocity(-3, 1), out(5, 5);
    EXPECT_EQ(CClash::AreaClashResult(LRTB_LEFT, &area, &velocity, &out), 1);
    // For bare points the area form adds to out, (5, 5) + (3, 1), while the line form below
    // replaces it.
    EXPECT_EQ(out, CFPoint(8, 6));
    CFPoint from(0, 0), to(5, 0);
    CClash::LineClashResult(&from, &to, &velocity, &out);
    EXPECT_EQ(out, CFPoint(-3, -1));
}

}  // namespace
