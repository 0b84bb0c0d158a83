/*
 * Checks the grid of pegs and the helpers that build, move and refill bodies along the edges of a
 * rectangle. UpdateClash moves a body or a list of bodies and tests it against the pegs, the
 * bounds or quads, and FindLineClash runs the same kind of motion ahead to find where it ends. The
 * edge helpers share one flag value that tells the side, inside or outside, and the direction, so
 * that making a row and checking it later must use the same one.
 */
#include "Library/Motion/Bodies/LCVMotion.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/LRTB.h"
#include "Tests/Support/VectorChecks.h"

namespace {

tagVector4 const kRect(0, 0, 100, 200);
tagVector3 const kSize(10, 20);

// The list only points at the ball, which stays the caller's. The radius is 4, and deletion on
// contact is allowed.
CVMotion* AddBall(TBodies<CVMotion>& list, CVMotion& ball, tagVector3 pos, tagVector3 velocity) {
    ball.SetVMotion(pos, velocity, 0, {}, 4, true);
    list.AddVector(ball.GetBaseID(), &ball);
    return &ball;
}

std::vector<float> Lefts(TOwnedBodies<CVMotionArea> const& list) {
    std::vector<float> lefts;
    for (auto const& [id, area] : list) lefts.push_back(area->m_vArea.left);
    return lefts;
}

/// A grid of 3 × 2 pegs, of which the last is missing.
struct Pegs : CLCVMotion {
    CVMotion pegs[5];

    Pegs() {
        CreateLCVMotion(3, 2);
        // Fills the cells (0, 0), (0, 1), (1, 0), (1, 1) and (2, 0), and leaves (2, 1) without a
        // peg. The pegs go in before SetLCVMotionPos, which gives places to those it finds.
        for (int i = 0; i < 5; ++i) SetTType(i / 2, i % 2, &pegs[i]);
        SetLCVMotionPos({50, 50}, {50, 40}, 6);
    }
};

}  // namespace

TEST(LCVMotion, PlacesItsPegs) {
    Pegs grid;
    EXPECT_TRUE(IsAbout(grid.GetTType(1, 1)->Pos(), {100, 90}));
    EXPECT_EQ(grid.GetTType(2, 0)->Radius(), 6);
    EXPECT_FALSE(grid.CreateLCVMotion(0, 5));
    EXPECT_EQ(grid.Update(1), 0);
}

TEST(LCVMotion, ABodyMeetsThePegs) {
    Pegs grid;
    CVMotion ball;
    ball.SetVMotion({100, 70}, {0, 12}, 0, {}, 4, false);
    tagVector4 const bounds(0, 0, 200, 200);
    // The ball goes from 70 to 82 and is then 8 away from the peg at (100, 90), less than the
    // radii 4 + 6, so it is turned back.
    EXPECT_EQ(grid.UpdateClash(1, &ball, &bounds, 1, 1), tagLineCol(1, 1));
    EXPECT_TRUE(IsAbout(ball.m_vVelocity, {0, -12}));
    // A moving body that hits nothing gives (0, 0). A body at rest or a null one gives kNoCell.
    EXPECT_EQ(grid.UpdateClash(0.1f, &ball, &bounds, 1, 1), tagLineCol(0, 0)) << "none";
    ball.Stop();
    EXPECT_EQ(grid.Clash(&ball, &bounds, 1, 1), kNoCell);
    EXPECT_EQ(grid.UpdateClash(1, static_cast<CVMotion*>(nullptr), &bounds, 1, 1), kNoCell);
}

TEST(LCVMotion, BodiesGoOnObstaclesOfThatKind) {
    for (bool contactDelete : {true, false}) {
        Pegs grid;
        CVMotion balls[2];
        TBodies<CVMotion> list;
        AddBall(list, balls[0], {20, 150}, {0, 10});
        AddBall(list, balls[1], {150, 150}, {0, 10});
        CVMotionVec floor;
        // The position is the centre, so the floor spans -50 to 50 in x and has its top at 160.
        // The first ball gets down to 164 and touches it, while the second at x = 150 passes by.
        floor.SetVMotionVec({0, 175}, {100, 30}, contactDelete);
        TBodies<CVMotionVec> quads;
        quads.AddVector(floor.GetBaseID(), &floor);
        EXPECT_EQ(grid.UpdateClash(1, &list, &quads, nullptr, 1, 1), VMOTIONUPDATE_MOVED);
        // Both balls allow deletion, but the first is taken out only if the floor allows it too.
        // It bounces either way.
        EXPECT_EQ(list.TotalVector(), contactDelete ? 1 : 2);
        EXPECT_EQ(balls[0].IsDelete(), contactDelete);
        EXPECT_FALSE(balls[1].IsDelete());
        EXPECT_TRUE(IsAbout(balls[0].m_vVelocity, {0, -10}));
    }
    // The typed null picks the overload for lists.
    TBodies<CVMotion>* const none = nullptr;
    EXPECT_EQ(Pegs().UpdateClash(1, none, nullptr, 1, 1), 0);
}

TEST(LCVMotion, RunsAheadToTheBounds) {
    Pegs grid;
    CVMotion ball;
    tagVector4 const bounds(0, 0, 200, 200);
    ball.SetVMotion({20, 150}, {0, 10}, 0, {}, 4, false);
    // At 10 per step the ball would reach 200 after five steps. It stops at 196, its radius of 4
    // short of the bound. With a limit of 0.5 it doesn't get there, and the result is clear.
    EXPECT_TRUE(IsAbout(grid.FindLineClash(1, &ball, bounds, 1, 1, 1, 10), {20, 196}));
    EXPECT_TRUE(grid.FindLineClash(1, &ball, bounds, 1, 1, 1, 0.5f).IsClear());
    EXPECT_TRUE(grid.FindLineClash(1, &ball, bounds, 1, 1, 0, 1).IsClear()) << "a step of 0 ends too";

    TBodies<CVMotion> list;
    CVMotion other;
    // The other ball takes index 0, so the result at x = 20 shows that index 1 was followed.
    AddBall(list, other, {180, 150}, {0, 30});
    AddBall(list, ball, {20, 150}, {0, 10});
    EXPECT_TRUE(IsAbout(grid.FindLineClash(1, 1, &list, bounds, 1, 1, 1, 10), {20, 196}));
}

TEST(LCVMotion, KnowsThePlacesAlongAnEdge) {
    struct Case {
        int edge;
        tagVector3 velocity;
        tagVector4 range;
        tagVector3 start;
        tagVector3 end;
        tagVector3 middle;
    };
    // The range is a strip as wide as the item, shortened by its length: 200 - 20 = 180 along the
    // left edge. EDGE_OUTSIDE moves it across the edge by the item's size, and EDGE_POSITIVE turns
    // the velocity and swaps start and end.
    Case const cases[] = {
        {LRTB_LEFT, {0, -3}, {0, 0, 10, 180}, {0, 0}, {0, 180}, {0, 90}},
        {LRTB_LEFT | EDGE_OUTSIDE | EDGE_POSITIVE, {0, 3}, {-10, 0, 0, 180}, {-10, 180}, {-10, 0}, {-10, 90}},
        {LRTB_RIGHT, {0, -3}, {90, 0, 100, 180}, {90, 0}, {90, 180}, {90, 90}},
        {LRTB_TOP | EDGE_OUTSIDE, {-3, 0}, {0, -20, 90, 0}, {0, -20}, {90, -20}, {45, -20}},
        {LRTB_BOTTOM, {-3, 0}, {0, 180, 90, 200}, {0, 180}, {90, 180}, {45, 180}},
        {LRTB_BOTTOM | EDGE_OUTSIDE | EDGE_POSITIVE, {3, 0}, {0, 200, 90, 220}, {90, 200}, {0, 200}, {45, 200}},
        {0, {-3, 0}, {0, 180, 90, 200}, {0, 180}, {90, 180}, {45, 90}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.edge);
        tagVector3 start;
        tagVector3 end;
        tagVector3 direction;
        tagVector3 middle;
        EXPECT_TRUE(IsAbout(CLCVMotion::VelocityFromEdge(3, c.edge), c.velocity));
        EXPECT_TRUE(IsAbout(CLCVMotion::MakePos(start, end, direction, kRect, kSize, c.edge), c.range));
        EXPECT_TRUE(IsAbout(start, c.start));
        EXPECT_TRUE(IsAbout(end, c.end));
        // The direction leads from start to end, against the velocity. Items therefore travel
        // towards the start, and the row is refilled at the end.
        EXPECT_TRUE(IsAbout(direction, c.velocity / -3.0f));
        CLCVMotion::MakeCenterPos(middle, kRect, kSize, c.edge);
        EXPECT_TRUE(IsAbout(middle, c.middle));
    }
}

TEST(LCVMotion, AnAreaPatrolsItsEdge) {
    CVMotionArea area;
    int edge = LRTB_TOP | EDGE_OUTSIDE;
    CLCVMotion::MakeArea(&area, 10, 0, {}, kRect, kSize, edge, false);
    EXPECT_TRUE(IsAbout(area.AreaTL(), {45, -20}));
    std::vector<float> turns;
    for (int i = 0; i < 30; ++i) {
        area.Update(1);
        int const before = edge;
        // The travel direction is kept in the returned edge, so it has to be passed to the next
        // call.
        edge = CLCVMotion::CheckOverArea(&area, kRect, 10, 0, {}, kSize, edge, false);
        if (edge != before) turns.push_back(area.m_vArea.left);
    }
    // From 45 the area would reach -5 after five steps and is put back to 0. The other turn comes
    // at 90, where its right side meets the end at 100.
    EXPECT_EQ(turns, (std::vector<float>{0, 90, 0}));
    EXPECT_TRUE(IsAbout(area.m_vVelocity, {10, 0}));
    EXPECT_EQ(CLCVMotion::CheckOverArea(nullptr, kRect, 10, 0, {}, kSize, 5, false), 5);
}

TEST(LCVMotion, ARowCoversItsEdgeAndScrolls) {
    TOwnedBodies<CVMotionArea> row;
    tagVector3 const gap(5, 0);
    int const edge = LRTB_BOTTOM;
    CLCVMotion::MakeArea(&row, kRect, kSize, gap, edge, true);
    // The pitch is 10 + 5 = 15. The row goes on until an item starts past the end at 100, hence
    // the last one at 105.
    EXPECT_EQ(Lefts(row), (std::vector<float>{0, 15, 30, 45, 60, 75, 90, 105}));
    CLCVMotion::CheckOverArea(&row, kRect, 10, 0, {}, kSize, gap, edge, true);
    EXPECT_EQ(row.TotalVector(), 8) << "it still reaches past the end";

    // The first item now spans -16 to -6 and is removed. The last one starts at 89, so another is
    // added at 89 + 15 = 104, with the speed given to the check.
    for (auto const& [id, area] : row) area->MoveAddPos({-16, 0});
    CLCVMotion::CheckOverArea(&row, kRect, 10, 0, {}, kSize, gap, edge, true);
    EXPECT_EQ(Lefts(row), (std::vector<float>{-1, 14, 29, 44, 59, 74, 89, 104}));
    EXPECT_TRUE(IsAbout(row.back().second->m_vVelocity, {-10, 0}));

    TOwnedBodies<CVMotionVec> quads;
    CLCVMotion::MakeVec(&quads, {0, 0, 5, 5}, kSize, gap, LRTB_LEFT, false);
    EXPECT_EQ(quads.TotalVector(), 1) << "a rectangle smaller than one item";
}

TEST(LCVMotion, ARowWithoutAStepEnds) {
    // With a width of 10 these gaps give a pitch of 0 and of -20. Such a row would never reach its
    // end, so it stops after one item.
    for (float gap : {-10.0f, -30.0f}) {
        TOwnedBodies<CVMotionArea> row;
        CLCVMotion::MakeArea(&row, kRect, kSize, {gap, 0}, LRTB_BOTTOM, true);
        EXPECT_EQ(row.TotalVector(), 1);
        CLCVMotion::CheckOverArea(&row, kRect, 10, 0, {}, kSize, {gap, 0}, LRTB_BOTTOM, true);
        EXPECT_EQ(row.TotalVector(), 1);
    }
}

TEST(LCVMotion, BuildsGridsRowByRow) {
    TOwnedBodies<CVMotion> arcs;
    CLCVMotion::MakeArc(&arcs, {10, 10, 3}, {20, 20}, {5, 5}, 7, 3, 2);
    ASSERT_EQ(arcs.TotalVector(), 6);
    // Index 4 is the second item of the second row: 10 + 20 + 5 = 35 both ways. The depth 3 is
    // kept.
    EXPECT_TRUE(IsAbout(arcs[4].second->Pos(), {35, 35, 3}));
    EXPECT_EQ(arcs[4].first, arcs[4].second->GetBaseID());

    TOwnedBodies<CVMotionArea> areas;
    CLCVMotion::MakeArea(&areas, {10, 10}, {20, 20}, {5, 5}, 3, 2, true);
    EXPECT_TRUE(IsAbout(areas[4].second->m_vArea, {35, 35, 55, 55}));
    // The list is emptied before it is filled, so 0 rows leave nothing of the former six.
    CLCVMotion::MakeArea(&areas, {10, 10}, {20, 20}, {5, 5}, 3, 0, true);
    EXPECT_TRUE(areas.IsEmpty());
}

TEST(LCVMotion, SplitsABall) {
    TOwnedBodies<CVMotion> list;
    CLCVMotion::MakeArc(&list, {}, {50, 0}, {}, 5, 4, 1);
    // Kept as a pointer, because the split moves this ball from index 2 to 3.
    CVMotion* const old = list[2].second.get();
    old->SetVMove({1, 0}, -2, {0, 3}, true);
    // Each ball is pushed by its radius of 5 along its new velocity. The added one takes gravity,
    // acceleration and the contact flag from the old one.
    EXPECT_EQ(CLCVMotion::MakeArc(&list, 2, {0, 8}, {-9, 0}), 2);
    ASSERT_EQ(list.TotalVector(), 5);
    CVMotion const& added = *list[2].second;
    EXPECT_EQ(list[3].second.get(), old);
    EXPECT_EQ(list[2].first, added.GetBaseID());
    EXPECT_TRUE(IsAbout(old->Pos(), {100, 5}));
    EXPECT_TRUE(IsAbout(added.Pos(), {95, 0}));
    EXPECT_TRUE(IsAbout(added.m_vGravity, {0, 3}));
    EXPECT_EQ(added.m_fAccelerate, -2);
    EXPECT_TRUE(added.IsContactDelete());
    // The list has 5 balls now, so index 5 is just past the end and is refused.
    EXPECT_EQ(CLCVMotion::MakeArc(&list, 5, {0, 8}, {-9, 0}), -1);
    EXPECT_EQ(CLCVMotion::MakeArc(nullptr, 0, {0, 8}, {-9, 0}), -1);
}
