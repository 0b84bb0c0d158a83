#include "Library/Base/Geometry/FloatVector.h"

#include <gtest/gtest.h>

#include "Tests/Support/VectorChecks.h"

using V2 = tagVector2;
using V3 = tagVector3;

TEST(Segments, TellsOnWhichSideAndHowFarAlongAPointLies) {
    V2 const a(1, 1), b(5, 1);
    struct {
        V2 p;
        float cross;
        int direction, projection;
    } const cases[] = {
        {{3, 4}, 12, -1, 0}, {{7, 0}, -4, 1, 1}, {a, 0, 0, 0}, {b, 0, 0, 0}, {{6, 1}, 0, 1, 1}, {{0, 1}, 0, -1, -1},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        EXPECT_EQ(V2::CrossPoints(a, b, c.p), c.cross);
        EXPECT_EQ(V2::LinesPos(a, b, c.p), c.cross);
        EXPECT_EQ(V2::Area(a, b, c.p), c.cross / 2);
        EXPECT_EQ(V2::DirectionToDir(a, b, c.p), c.direction);
        EXPECT_EQ(V2::LinesIn(a, b, c.p), c.projection);
        EXPECT_EQ(V2::LinesIn(a, a, c.p), 0);
    }
}

TEST(Segments, AllTestsAgreeOnCrossingAndTouching) {
    V2 const a1(0, 0), a2(4, 4);
    struct {
        V2 b1, b2;
        bool cross;
    } const cases[] = {
        {{0, 4}, {4, 0}, true},  {{4, 4}, {9, 0}, true},  // a shared end
        {{2, 2}, {2, 9}, true},                           // an end in the middle
        {{3, 3}, {6, 6}, true},                           // overlapping
        {{0, 4}, {1, 3}, false},                          // stops short
        {{5, 5}, {9, 0}, false},                          // an end on the line, past the segment
        {{0, 1}, {4, 5}, false},                          // parallel
        {{5, 5}, {6, 6}, false},                          // one line, with a gap
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        bool (*const tests[])(V2, V2, V2, V2) = {V2::SegmentCross, V2::IsSegmentCross, V2::EvalIntersectLine,
                                                 V2::Intersection};
        for (auto test : tests) {
            EXPECT_EQ(test(a1, a2, c.b1, c.b2), c.cross);
            EXPECT_EQ(test(c.b2, c.b1, a1, a2), c.cross);
        }
        bool const oneLine = V2::IsColinear(a1, a2, c.b1) && V2::IsColinear(a1, a2, c.b2);
        EXPECT_EQ(V2::IntersectionArea(a1, a2, c.b1, c.b2), c.cross || oneLine);
    }
}

TEST(Segments, IntersectionWritesTheCrossingOfTheLines) {
    V2 p(7, 7);
    EXPECT_FALSE(V2::Intersection(p, {0, 0}, {1, 1}, {0, 1}, {1, 2}));
    EXPECT_TRUE(IsAbout(p, {7, 7}));
    EXPECT_FALSE(V2::Intersection(p, {0, 0}, {1, 1}, {0, 4}, {4, 0}));
    EXPECT_TRUE(IsAbout(p, {2, 2}));
    EXPECT_TRUE(V2::Intersection(p, {0, 0}, {2, 1}, {0, 1}, {2, 0}));
    EXPECT_TRUE(IsAbout(p, {1, 0.5f}));
}

TEST(Segments, RoundingNeverHidesTheCrossingOfALevelOrUprightSegment) {
    for (int i = 0; i < 200; ++i) {
        float const at = 0.1f + i * 0.37f;
        V2 const from(-3.3f, -1.7f), to(91.9f, 103.1f);
        V2 p;
        ASSERT_TRUE(V2::Intersection(p, {-10, at}, {200, at}, from, to)) << at;
        EXPECT_EQ(p.y, at);
        ASSERT_EQ(V2::IntersectionMatrix(p, from, to, {at, -10}, {at, 200}), 1) << at;
        EXPECT_EQ(p.x, at);
    }
}

TEST(Segments, IntersectionMatrixWritesOnlyARealCrossing) {
    struct {
        V2 a2, b1, b2;
        int result;
        V2 point;
    } const cases[] = {
        {{2, 1}, {0, 1}, {2, 0}, 1, {1, 0.5f}}, {{4, 8}, {-1, 4}, {5, 1}, 1, {1.4f, 2.8f}},
        {{1, 1}, {0, 4}, {4, 0}, -1, {7, 7}},  // outside
        {{2, 2}, {0, 1}, {2, 3}, -1, {7, 7}},  // parallel
        {{2, 2}, {3, 3}, {4, 4}, 0, {7, 7}},   // one line: apart,
        {{4, 4}, {0, 0}, {2, 2}, 2, {7, 7}},   // from the same start,
        {{4, 0}, {2, 0}, {6, 0}, 4, {7, 7}},   // and overlapping on a level line
    };
    for (auto const& c : cases) {
        V2 p(7, 7);
        EXPECT_EQ(V2::IntersectionMatrix(p, {0, 0}, c.a2, c.b1, c.b2), c.result) << &c - cases;
        EXPECT_TRUE(IsAbout(p, c.point)) << &c - cases;
    }
}

TEST(Segments, OnlyTheEdgesOfARectangleAreCrossed) {
    CFRect const rect(0, 0, 10, 20);
    for (CFPoint outside : {CFPoint(-1, 10), CFPoint(11, 10), CFPoint(5, -1), CFPoint(5, 20)}) {
        EXPECT_TRUE(rect.CrossRect(rect.Center(), outside));
    }
    EXPECT_FALSE(rect.CrossRect({1, 1}, {9, 19}));
    EXPECT_FALSE(rect.CrossRect({11, 0}, {11, 20}));
}

TEST(Segments, DistancesAndAnglesInSpace) {
    EXPECT_EQ(V3::LinesLength({}, {10, 0}, {-3, 4}), 5);
    EXPECT_EQ(V3::LinesLength({}, {10, 0}, {13, 0, 4}), 5);
    EXPECT_EQ(V3::LinesLength({}, {10, 0}, {5, 3, 4}), 5);
    EXPECT_EQ(V3::LinesLength({}, {}, {3, 4}), 0);
    EXPECT_EQ(V3::LineDistance({}, {2, 0}, {5, 5, 3}, {0, 2}), -3);
    EXPECT_EQ(V3::LineDistance({}, {1, 0}, {5, 5, 3}, {1, 0}), 0);

    EXPECT_FLOAT_EQ(V3::DotAngle({1, 1}, {5, 1}, {3, 3}), 0.78539816f);
    EXPECT_EQ(V3::DotAngle({}, {100, 0}, {100, 1}), 0);
    EXPECT_EQ(V3::DotAngle({}, {100, 0}, {-100, 1}), 3.14159274f);
    EXPECT_FLOAT_EQ(V3::DotAngle({}, {}, {1, 0}), 1.5707964f);
}

TEST(Segments, CrossLineClassifiesTwoSegments) {
    V3 const unwritten(7);
    struct {
        V3 b1, b2;
        int result;
        V3 p, q;
    } const cases[] = {
        {{2, -1}, {2, 1}, 1, {2, 0}, {2, 0}},
        {{6, -1}, {6, 1}, -1, {6, 0}, {6, 0}},
        {{0, -0.6f, 0.8f}, {0, 1, 0.8f}, 2, {0, 0, 0.8f}, {0, 0, 1.6f}},
        {{0, 1}, {4, 1}, -3, unwritten, unwritten},
        {{5, 0}, {6, 0}, -4, unwritten, unwritten},
        {{-1, 0}, {1, 0}, 3, {0, 0}, {1, 0}},
        {{6, 0}, {1, 0}, 4, {4, 0}, {1, 0}},
        {{1, 0}, {-1, 0}, 5, {0, 0}, {1, 0}},
        {{1, 0}, {6, 0}, 6, {4, 0}, {1, 0}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.result);
        V3 p = unwritten, q = unwritten;
        EXPECT_EQ(V3::CrossLine({}, {4, 0}, c.b1, c.b2, p, q, 0.001f), c.result);
        EXPECT_TRUE(IsAbout(p, c.p));
        EXPECT_TRUE(IsAbout(q, c.q));
    }
}

TEST(Segments, ACircleReachesASegmentOnlyBetweenItsEnds) {
    V3 foot;
    EXPECT_TRUE(V3::ArcToLine({}, {10, 0}, {4, 3}, 3, foot));
    EXPECT_FALSE(V3::ArcToLine({}, {10, 0}, {4, 3}, 2.9f, foot));
    EXPECT_FALSE(V3::ArcToLine({}, {10, 0}, {11, 1}, 5, foot));
    EXPECT_TRUE(IsAbout(foot, {11, 0}));
}
