/*
 * Checks how shapes answer contacts with each other, with the sides of an area and with lines, and
 * how a strip of cells scrolls. Clash calls test for contact and then change velocities, and for
 * areas also the position; AreaClash and LineClash mirror at the sides they are given. The strip
 * tests pair MakeArea, which fills a list, with CheckOverArea, which drops and adds cells after
 * each move.
 */
#include "Library/Motion/Shapes/MotionClash.h"

#include <gtest/gtest.h>

#include <vector>

#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

TEST(MotionClash, ShapesExchangeOrMirrorAlongTheLineOfCentres) {
    // At distance 2 the x parts, along the line of centres, change: two moving shapes exchange
    // them, while one at rest acts as a wall and stays at rest. Two at rest do not clash. At
    // distance 0 there is no such line, so the clash is reported but the velocities stay.
    struct {
        float distance;
        CFPoint a, b;
        int result;
        CFPoint newA, newB;
    } const cases[] = {
        {2, {3, 0}, {-1, 0}, 1, {-1, 0}, {3, 0}}, {2, {1, 1}, {0, 5}, 1, {0, 1}, {1, 5}},
        {2, {2, 1}, {0, 0}, 1, {-2, 1}, {0, 0}},  {2, {0, 0}, {-2, 1}, 1, {0, 0}, {2, 1}},
        {1, {0, 0}, {0, 0}, 0, {0, 0}, {0, 0}},   {0, {3, 0}, {-1, 0}, 1, {3, 0}, {-1, 0}},
        {0, {3, 1}, {0, 0}, 1, {3, 1}, {0, 0}},   {2.01f, {3, 0}, {-1, 0}, 0, {3, 0}, {-1, 0}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        Ball a({0, 0}, c.a), b({c.distance, 0}, c.b);
        EXPECT_EQ(CMotionClash::Clash(&a, &b), c.result);
        EXPECT_EQ(a.m_ptVelocity, c.newA);
        EXPECT_EQ(b.m_ptVelocity, c.newB);
    }
}

TEST(MotionClash, DeletedDelayedAndMissingShapesTakeNoPart) {
    // The others stand in contact with a, so only being deleted, delayed or null keeps them out,
    // in both orders of the arguments.
    Ball a({0, 0}, {1, 0}), deleted({1, 0}), delayed({1, 0});
    deleted.SetDelete(true);
    delayed.DelayTimer(1);
    for (CMotion* other : std::vector<CMotion*>{&deleted, &delayed, nullptr}) {
        EXPECT_EQ(CMotionClash::Clash(&a, other) + CMotionClash::Clash(other, &a), 0);
    }
    EXPECT_EQ(CMotionClash::Clash(nullptr, CFRect(9), LRTB_ALL) + CMotionClash::Clash(nullptr, CFRect(9), LRTB_TOP), 0);
    EXPECT_EQ(CMotionClash::AreaClash(LRTB_LEFT, &a, nullptr) + CMotionClash::UnFixedClash(&a, nullptr), 0);
    EXPECT_EQ(a.m_ptVelocity, CFPoint(1, 0));
}

TEST(MotionClash, BouncesOffTheSidesOfAnArea) {
    // With radius 5, x = 3 is pushed out to 5 and vx turns from -3 to 3. A mere touch at 95 + 5
    // turns it too, even though the ball flies away from that side. In a corner with all four
    // sides asked for the ball keeps its velocity; with just the two it hits, both parts turn.
    struct {
        CFPoint pos;
        int sides, hit;
        CFPoint newPos, velocity;
    } const cases[] = {
        {{3, 50}, LRTB_ALL, LRTB_LEFT, {5, 50}, {3, -1}},
        {{50, 98}, LRTB_BOTTOM, LRTB_BOTTOM, {50, 95}, {-3, 1}},
        {{95, 50}, LRTB_RIGHT | LRTB_TOP, LRTB_RIGHT, {95, 50}, {3, -1}},
        {{3, 4}, LRTB_ALL, LRTB_LEFT | LRTB_TOP, {5, 5}, {-3, -1}},
        {{3, 4}, LRTB_LEFT | LRTB_TOP, LRTB_LEFT | LRTB_TOP, {5, 5}, {3, 1}},
        {{3, 4}, LRTB_RIGHT, 0, {3, 4}, {-3, -1}},
        {{3, 4}, 0, 0, {3, 4}, {-3, -1}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        Ball b(c.pos, {-3, -1}, 5);
        EXPECT_EQ(b.Clash({0, 0, 100, 100}, c.sides), c.hit);
        EXPECT_EQ(b.Center(), c.newPos);
        EXPECT_TRUE(PointNear(b.m_ptVelocity, c.velocity));
    }
}

TEST(MotionClash, RoundingNeverStopsAShapeInACorner) {
    for (int i = 1; i < 200; ++i) {
        CFPoint const velocity(-0.37f * i, -101.3f / i);
        Ball b({3, 4}, velocity, 5);
        b.Clash({0, 0, 333.3f + i, 77.7f + i}, LRTB_ALL);
        ASSERT_EQ(b.m_ptVelocity, velocity);
    }
}

TEST(MotionClash, RoundingNeverTurnsAShapeThatSlidesAlongASide) {
    CFRect const area(0, 0, 333.3f, 80);
    // At 0 the centre lies on the side, so the way to its foot gives no direction. At 0.001 a foot
    // that is off by one float step near x = 270, about 0.00003, would tilt the normal by 3
    // percent and visibly turn the 300.
    for (float const height : {0.0f, 0.001f, 4.0f}) {
        for (int i = 1; i < 200; ++i) {
            Ball b({1.37f * i, area.bottom - height}, {300, 0}, 5);
            ASSERT_EQ(b.Clash(area, LRTB_BOTTOM), LRTB_BOTTOM);
            ASSERT_EQ(b.m_ptVelocity, CFPoint(300, 0)) << height << ", " << i;
        }
    }
}

TEST(MotionClash, MirrorImagesAddUp) {
    Ball b({0, 0}, {3, 1});
    Brick other({0, 0, 10, 10});
    EXPECT_EQ(CMotionClash::AreaClash(LRTB_LEFT | LRTB_RIGHT | LRTB_CENTER, &b, &other), LRTB_LEFT | LRTB_RIGHT);
    // Each side adds its own mirror image, (-3, 1) + (-3, 1). Contact is not tested here: the
    // right side is 10 away.
    EXPECT_EQ(b.m_ptVelocity, CFPoint(-6, 2));
    CMotionClash::AreaClash(LRTB_LEFT, &b, CFRect(0, 0, 10, 0));
    EXPECT_EQ(b.m_ptVelocity, CFPoint(6, -2)) << "a side of no length";
    CMotionClash::LineClash(&b, {7, 7}, {9, 9});
    EXPECT_TRUE(PointNear(b.m_ptVelocity, {-2, 6}));
}

TEST(MotionClash, ContactsAreFeetOfPerpendiculars) {
    Ball b({3, 4}, {}, 4);
    CFPoint foot;
    // The two points stand for an endless line: the foot (3, 0) lies past (1, 0). A distance equal
    // to the radius, 4, counts as contact.
    EXPECT_TRUE(CMotionClash::IsLineClash(&b, {0, 0}, {1, 0}, foot));
    EXPECT_EQ(foot, CFPoint(3, 0));
    EXPECT_FALSE(CMotionClash::IsLineClash(&b, {8, 0}, {8, 1}, foot));
    // The foot is written on a miss as well, here 5 away.
    EXPECT_EQ(foot, CFPoint(8, 4));
    EXPECT_FALSE(CMotionClash::IsLineClash(&b, {3, 4}, {3, 4}, foot));

    CFPoint left(-1), top(-1), right(-1), bottom(-1);
    EXPECT_EQ(CMotionClash::IsAreaClash(&b, {0, 0, 50, 50}, left, top, right, bottom), LRTB_LEFT | LRTB_TOP);
    EXPECT_EQ((std::vector{left, top, right, bottom}), (std::vector<CFPoint>{{0, 4}, {3, 0}, {-1, -1}, {-1, -1}}));
    CFRect const below(0, 20, 50, 50);
    EXPECT_EQ(CMotionClash::IsAreaClash(&b, below, left, top, right, bottom), 0);
    // The left side is 3 away, but its foot (0, 4) lies outside the rectangle, which starts at y =
    // 20. The form with contact points rejects that; this one does not.
    EXPECT_EQ(CMotionClash::IsAreaClash(&b, below), LRTB_LEFT);
}

TEST(MotionClash, RangeRatioByKind) {
    // The ratio is distance / range and may pass 1, because the arc kind reaches farther by the
    // radius: 12 < 10 + 5. For the centre kind the range itself is already outside. Combined kinds
    // and a range of 0 yield 0.
    struct {
        int kind;
        float distance, range, ratio;
    } const cases[] = {
        {MOTIONRANGE_CENTER, 4, 10, 0.4f},
        {MOTIONRANGE_CENTER, 10, 10, 0},
        {MOTIONRANGE_ARC, 12, 10, 1.2f},
        {MOTIONRANGE_ARC, 16, 10, 0},
        {MOTIONRANGE_AREA, 30, 10, 3.0f},
        {MOTIONRANGE_AREA, 30, 4, 0},
        {MOTIONRANGE_CENTER | MOTIONRANGE_ARC, 4, 10, 0},
        {MOTIONRANGE_ARC, 4, 0, 0},
    };
    Ball b({0, 0}, {}, 5);
    for (auto const& c : cases) {
        EXPECT_FLOAT_EQ(CMotionClash::RangeClash(c.kind, &b, {c.distance, 0}, c.range), c.ratio) << &c - cases;
    }
}

std::vector<float> LeftSides(CMotionClash::AreaList const& list) {
    std::vector<float> sides;
    for (auto const& [key, area] : list) {
        EXPECT_EQ(key, area->GetBaseID());
        sides.push_back(area->Area().left);
    }
    return sides;
}

TEST(MotionClash, AStripScrollsWithoutAGap) {
    CFRect const region(0, 0, 100, 50);
    CFPoint const cell(20, 10);
    CMotionClash::AreaList list;
    auto const scroll = [&](double dt) {
        for (auto const& [key, area] : list) area->UpdateMotion(dt);
        return CMotionClash::CheckOverArea(&list, region, 10, 0, {}, cell, {}, LRTB_LEFT);
    };
    EXPECT_FALSE(scroll(1));
    EXPECT_TRUE(list.IsEmpty());

    CMotionClash::MakeArea(&list, region, cell, {}, LRTB_LEFT);
    EXPECT_EQ(LeftSides(list), (std::vector<float>{0, 20, 40, 60, 80, 100}));
    CMotionClash::PaceArea(&list, LRTB_LEFT, 10, 0, {});
    EXPECT_FALSE(scroll(2)) << "the first still touches";
    EXPECT_EQ(LeftSides(list), (std::vector<float>{-20, 0, 20, 40, 60, 80, 100}));
    EXPECT_TRUE(scroll(2.5));
    // 25 to the left puts the first two cells at -45 and -25, wholly outside, so both go in one
    // step, and a new one joins at 75 + 20 = 95.
    EXPECT_EQ(LeftSides(list), (std::vector<float>{-5, 15, 35, 55, 75, 95}));
}

TEST(MotionClash, AStripWithoutAStepGetsNoArea) {
    CFRect const region(0, 0, 100, 50);
    CMotionClash::AreaList list;
    CMotionClash::MakeArea(&list, region, {100, 50}, {}, LRTB_RIGHT);
    EXPECT_EQ(LeftSides(list), (std::vector<float>{0, -100}));
    list.DelEndVector();
    // Cell width plus offset is 100 - 100 = 0, so further cells would pile up on one spot, and
    // none is added. Below, 20 - 25 is negative, and MakeArea even drops the cell that was there.
    CMotionClash::CheckOverArea(&list, region, 1, 0, {}, {100, 50}, {-100, 0}, LRTB_RIGHT);
    EXPECT_EQ(list.TotalVector(), 1);
    CMotionClash::MakeArea(&list, region, {20, 10}, {-25, 0}, LRTB_LEFT);
    EXPECT_TRUE(list.IsEmpty());
}

}  // namespace
