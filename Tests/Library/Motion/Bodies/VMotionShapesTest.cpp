/*
 * Checks the shapes other than circles: an upright area, a quad, a polygon and a quad that carries
 * round members. Each is set up, moved and turned, and its outline must follow its centre. What
 * differs is how the radius is found, what counts as inside and which members belong to the
 * outline.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionPoly.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"
#include "Tests/Support/VectorChecks.h"

namespace {
float const kPi = std::acos(-1.0f);
}

TEST(VMotionShapes, AnAreaKeepsItsSize) {
    CVMotionArea area;
    EXPECT_TRUE(area.IsContactDelete());
    area.SetVMotionAreaWH(10, 20, 100, 40, false);
    EXPECT_FALSE(area.IsContactDelete());
    EXPECT_TRUE(IsAbout(area.Pos(), {60, 40}));
    // Half the longer side, not half the diagonal as for a quad.
    EXPECT_EQ(area.Radius(), 50);
    area.MoveAddPos({5, 0});
    EXPECT_TRUE(IsAbout(area.Area(), {15, 20, 115, 60}));
    area.MovePos({50, 20});
    EXPECT_TRUE(IsAbout(area.Area(), {0, 0, 100, 40}));
    // The border belongs to the area.
    EXPECT_TRUE(area.IsAreaIn({100, 40}));
    EXPECT_FALSE(area.IsAreaIn({101, 40}));

    area.SetVMove({10, 0}, 0, {}, false);
    area.Update(1);
    EXPECT_TRUE(IsAbout(area.Area(), {10, 0, 110, 40}));
}

TEST(VMotionShapes, AQuadTurnsAboutItsMiddle) {
    CVMotionVec quad;
    quad.SetVMotionVec({50, 50}, {20, 10}, false);
    EXPECT_FLOAT_EQ(quad.Radius(), std::sqrt(500.0f) / 2);
    EXPECT_TRUE(quad.IsAreaIn({40, 47}));
    EXPECT_FALSE(quad.IsAreaIn({39.9f, 47}));

    quad.AddRotate(kPi / 2);
    // A quarter turn swaps width and height about (50, 50).
    EXPECT_TRUE(IsAbout(quad.Area(), {45, 40, 55, 60}));
    EXPECT_TRUE(IsAbout(quad.Pos(), {50, 50}));
    EXPECT_TRUE(quad.IsAreaIn({50, 59}));
    EXPECT_FALSE(quad.IsAreaIn({59, 50}));
    quad.SetRotate(0);
    EXPECT_TRUE(IsAbout(quad.AreaTL(), {40, 45}));

    for (int i = 0; i < 3; ++i) quad.AddRotate(5);
    // Angles are wrapped: 15 radians lose two full turns and become about 2.43.
    EXPECT_NEAR(quad.Rotate(), 15 - 4 * kPi, 1e-5);

    CVMotionVec same;
    // The corners go round the outline here: top left, top right, bottom right, bottom left. Their
    // middle is (4.5, 3.5), so the move below shifts each corner by (10, 0).
    same.SetVMotionVecLRBT({0, 0}, {9, 1}, {8, 7}, {1, 6}, false);
    EXPECT_TRUE(IsAbout(same.AreaBL(), {1, 6}));
    same.MovePos({14.5f, 3.5f});
    EXPECT_TRUE(IsAbout(same.AreaBR(), {18, 7}));
}

TEST(VMotionShapes, APolygonTurnsAndMoves) {
    CVMotionPoly poly;
    EXPECT_FALSE(poly.IsAreaIn({}));
    EXPECT_TRUE(IsAbout(poly.Area(), {}));
    tagVector3 const square[] = {{0, 0}, {10, 0}, {10, 10}, {0, 10}};
    poly.SetVMotionPoly(square, 4, true);
    // A call without corners is ignored as a whole, so the contact-delete flag of the call before
    // survives.
    poly.SetVMotionPoly(square, 0, false);
    EXPECT_TRUE(poly.IsContactDelete());
    EXPECT_TRUE(IsAbout(poly.Pos(), {5, 5}));
    EXPECT_FLOAT_EQ(poly.Radius(), std::sqrt(200.0f) / 2);
    EXPECT_TRUE(poly.IsAreaIn({8, 6}));
    EXPECT_FALSE(poly.IsAreaIn({11, 5}));

    // The corners now lie about 7.07 from the middle along the axes, so a point 6 to the right is
    // inside while the former corner region is not.
    poly.AddRotate(kPi / 4);
    EXPECT_TRUE(poly.IsAreaIn({11, 5}));
    EXPECT_FALSE(poly.IsAreaIn({1, 1}));
    poly.MoveAddPos({100, 0});
    EXPECT_TRUE(poly.IsAreaIn({111, 5}));
}

TEST(VMotionShapes, AQuadCarriesItsMembers) {
    CVMotionVecArcs paddle;
    paddle.SetVMotionVec({240, 620}, {100, 20}, false);
    CVMotion arc;
    EXPECT_EQ(paddle.AddVMotionArcs(nullptr, LRTB_LEFT, {}, 30, true), -1);
    // The last argument keeps the member out of the outline: neither Area nor IsAreaIn takes
    // notice of it.
    EXPECT_EQ(paddle.AddVMotionArcs(&arc, LRTB_LEFT, {}, 30, true), 0);
    EXPECT_TRUE(IsAbout(arc.Pos(), {190, 620}));
    EXPECT_TRUE(IsAbout(paddle.Area(), {190, 610, 290, 630}));
    EXPECT_FALSE(paddle.IsAreaIn({175, 620}));

    paddle.DelVMotionArcs();
    // A radius of 0 means half the length of the edge, here 20 / 2, and the member now widens the
    // area to x = 180.
    paddle.AddVMotionArcs(&arc, LRTB_LEFT, {}, 0, false);
    EXPECT_EQ(arc.Radius(), 10);
    EXPECT_TRUE(IsAbout(paddle.Area(), {180, 610, 290, 630}));
    EXPECT_TRUE(paddle.IsAreaIn({185, 620}));
    // This affects the test for a point only; the area still includes the member.
    paddle.SetNoAreasIn(true);
    EXPECT_FALSE(paddle.IsAreaIn({185, 620}));
    EXPECT_TRUE(IsAbout(paddle.Area(), {180, 610, 290, 630}));

    paddle.MoveAddPos({10, 0});
    EXPECT_TRUE(IsAbout(arc.Pos(), {200, 620}));
    // Members move by the difference to the old place, so moving to the same place leaves them
    // alone.
    paddle.MovePos(paddle.Pos());
    EXPECT_TRUE(IsAbout(arc.Pos(), {200, 620}));
    paddle.AddRotate(kPi);
    EXPECT_NEAR(arc.Pos().x, 300, 1e-3);

    // Only the tie is cut: the arc keeps its place and no longer follows.
    paddle.DelVMotionArcs();
    EXPECT_EQ(paddle.TotalVMotionArcs(), 0);
    paddle.MoveAddPos({10, 0});
    EXPECT_NEAR(arc.Pos().x, 300, 1e-3);
}

TEST(VMotionShapes, MembersSitOnTheEdgeTheyAreGiven) {
    CVMotionVecArcs quad;
    quad.SetVMotionVec({50, 10}, {100, 20}, false);
    struct Case {
        int place;
        tagVector3 pos;
        float radius;
    };
    // The top and bottom edges win over left and right, and the start of an edge wins over its
    // end. Without an edge the member sits at the top left corner with no radius.
    Case const cases[] = {
        {LRTB_TOP | VECARCS_EDGEEND, {100, 0}, 50},
        {LRTB_LEFT | LRTB_BOTTOM, {50, 20}, 50},
        {LRTB_RIGHT | VECARCS_EDGESTART | VECARCS_EDGEEND, {100, 0}, 10},
        {0, {0, 0}, 0},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.place);
        CVMotion arc;
        quad.AddVMotionArcs(&arc, c.place, {1, 2}, 0, false);
        EXPECT_TRUE(IsAbout(arc.Pos(), c.pos + tagVector3(1, 2)));
        EXPECT_EQ(arc.Radius(), c.radius);
        quad.DelVMotionArcs();
    }
}
