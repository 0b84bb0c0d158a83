/*
 * Checks a floor made of a row of pieces that scrolls past a view and repeats. MakeTileTable has
 * to come first, as it builds the shapes that the edit calls name by number. The list of pieces is
 * only a pattern: MakeMoveAreas and the updates lay it out in m_cPieces, while FindPosFloor reads
 * the height under a body. Since y grows downwards, raised ground has smaller values than kBase.
 */
#include "Library/Motion/Tiles/TileFloorMgr.h"

#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <random>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/VectorChecks.h"

namespace {

using Ints = std::vector<int>;

constexpr float kBase = 380;

class TileFloor : public testing::Test {
protected:
    TileFloor() { Make(TILEFLOOR_GROUND, LRTB_LEFT); }

    // Two steps of height give nine shapes: 0 level, 1 and 2 raised, 3 and 4 sunk, 5 and 6
    // climbing, 7 and 8 going down again.
    void Make(int side, int edge) { floor.MakeTileTable(side, {0, 0, 800, 480}, 2, kBase, {50, 50}, edge); }

    void Lay(Ints const& shapes) {
        floor.DelVector();
        for (int shape : shapes) floor.AddVector(shape, tagType());
        floor.MakeMoveAreas();
    }

    Ints Shapes() const {
        Ints shapes;
        for (auto const& [shape, word] : floor) shapes.push_back(shape);
        return shapes;
    }

    std::vector<std::pair<float, float>> Slopes() const {
        std::vector<std::pair<float, float>> slopes;
        for (tagTileFloor const& shape : floor.m_cvTable) slopes.emplace_back(shape.m_ptStart.y, shape.m_ptEnd.y);
        return slopes;
    }

    CTileFloorMgr floor;
};

}  // namespace

TEST_F(TileFloor, ShapesClimbInTheOrderOfTheirLaying) {
    using Slopes_ = std::vector<std::pair<float, float>>;
    EXPECT_EQ(Slopes(), (Slopes_{{0, 0},
                                 {-50, -50},
                                 {-100, -100},
                                 {50, 50},
                                 {100, 100},  //
                                 {0, -50},
                                 {-50, -100},
                                 {-100, -50},
                                 {-50, 0}}));
    Make(TILEFLOOR_GROUND, LRTB_RIGHT);
    // The row is laid from the right here, so shape 5 still climbs in laying order, from 0 at its
    // right end to -50 at its left.
    EXPECT_EQ(Slopes(), (Slopes_{{0, 0},
                                 {-50, -50},
                                 {-100, -100},
                                 {50, 50},
                                 {100, 100},  //
                                 {-50, 0},
                                 {-100, -50},
                                 {-50, -100},
                                 {0, -50}}));
    Make(TILEFLOOR_CEILING, LRTB_LEFT);
    EXPECT_EQ(Slopes()[5], std::make_pair(0.0f, 50.0f));
}

TEST_F(TileFloor, EditsWholeHills) {
    // Adding and inserting answer with the new length of the list, deleting with 1 or 0. A shape
    // number past the table wraps, 12 to 12 - 9 = 3. A position is divided by the width of 50: 260
    // is place 5, so places 3 and 4 are filled with level pieces. With the last argument true, a
    // slope stands for its whole hill, which an insert then does not split.
    struct Case {
        char const* what;
        Ints before;
        std::function<int(CTileFloorMgr&)> edit;
        int result;
        Ints after;
    };
    Case const cases[] = {
        {"a bump", {}, [](auto& f) { return f.AddTileFromTable(5, 1, true); }, 2, {5, 8}},
        {"two hills", {}, [](auto& f) { return f.AddTileFromTable(6, 2, true); }, 8, {5, 6, 7, 8, 5, 6, 7, 8}},
        {"the hill by its way down", {}, [](auto& f) { return f.AddTileFromTable(8, 1, true); }, 4, {5, 6, 7, 8}},
        {"single slopes", {}, [](auto& f) { return f.AddTileFromTable(6, 2, false); }, 2, {6, 6}},
        {"past the shapes", {}, [](auto& f) { return f.AddTileFromTable(12, 1, false); }, 1, {3}},
        {"none", {1}, [](auto& f) { return f.AddTileFromTable(5, 0, true); }, 1, {1}},
        {"before a piece", {1, 2}, [](auto& f) { return f.InsertTileFromTable(1, 5, 1, true); }, 4, {1, 5, 8, 2}},
        {"behind a hill", {5, 8, 2}, [](auto& f) { return f.InsertTileFromTable(1, 0, 2, true); }, 5, {5, 8, 0, 0, 2}},
        {"before a hill", {5, 8}, [](auto& f) { return f.InsertTileFromTable(0, 3, 1, true); }, 3, {3, 5, 8}},
        {"behind the last hill", {5, 8}, [](auto& f) { return f.InsertTileFromTable(1, 3, 1, true); }, 3, {5, 8, 3}},
        {"into a hill", {5, 8}, [](auto& f) { return f.InsertTileFromTable(1, 3, 1, false); }, 3, {5, 3, 8}},
        {"by place", {1, 1}, [](auto& f) { return f.AddTileFromPos(60, 2, 1); }, 3, {1, 2, 1}},
        {"far out", {1, 1, 1}, [](auto& f) { return f.AddTileFromPos(260, 2, 1); }, 6, {1, 1, 1, 0, 0, 2}},
        {"a hill away", {0, 5, 6, 7, 8, 1}, [](auto& f) { return f.DelTileFromTable(3, true); }, 1, {0, 1}},
        {"one of two", {5, 8, 5, 8}, [](auto& f) { return f.DelTileFromPos(120, true); }, 1, {5, 8}},
        {"a slope away", {5, 6, 7, 8}, [](auto& f) { return f.DelTileFromTable(2, false); }, 1, {5, 6, 8}},
        {"nothing there", {5, 8}, [](auto& f) { return f.DelTileFromTable(2, true); }, 0, {5, 8}},
    };
    for (Case const& c : cases) {
        Lay(c.before);
        EXPECT_EQ(c.edit(floor), c.result) << c.what;
        EXPECT_EQ(Shapes(), c.after) << c.what;
    }
    CTileFloorMgr unmade;
    EXPECT_EQ(unmade.AddTileFromTable(3, 5, true) + unmade.AddTileFromPos(300, 1, 1), 0);
}

TEST_F(TileFloor, ABodyRestsOnWhatStandsOutBelowIt) {
    Lay({5, 8, 0, 1});
    EXPECT_EQ(floor.FindPosFloor(10, 40), kBase - 40);
    // Over the top of the bump, and against the step behind it.
    EXPECT_EQ(floor.FindPosFloor(45, 60), kBase - 50);
    EXPECT_EQ(floor.FindPosFloor(140, 160), kBase - 50);
    EXPECT_EQ(floor.FindPosFloor(-30, -10), kBase);

    tagType type;
    floor[3].second = 7;
    // The four pieces are 200 long, so 220 lies 20 into the first slope of the second round. The
    // next call reads the type of piece 3, between 150 and 200.
    EXPECT_EQ(floor.FindPosFloor(200 + 20, type), kBase - 20);
    EXPECT_EQ(floor.FindPosFloor(160, type), kBase - 50);
    EXPECT_EQ(type.Type(), 7);

    Make(TILEFLOOR_CEILING, LRTB_LEFT);
    Lay({5, 8});
    // On a ceiling the smaller y counts as well: 40 at x = 60, not 50 at the tip.
    EXPECT_EQ(floor.FindPosFloor(45, 60), kBase + 40);
}

TEST_F(TileFloor, ScrollsTheDrawnSlopesWithTheGround) {
    for (int side : {TILEFLOOR_GROUND, TILEFLOOR_CEILING}) {
        for (int edge : {LRTB_LEFT, LRTB_RIGHT}) {
            Make(side, edge);
            Lay({0, 5, 6, 7, 8, 1, 3, 5, 8});
            std::mt19937 random(SoakSeed());
            for (int i = 0; i < SoakCount(20000); ++i) {
                floor.Update(static_cast<double>(random() % 100) / 1000, {400, 0}, {});
                float const last = floor.m_cPieces.back().second->left;
                // The last piece must still cover the far end of the view, or a gap would show
                // there.
                ASSERT_TRUE(edge == LRTB_LEFT ? last > 750 : last < 0) << last;
                // 800 / 50 = 16 pieces fill the view, and two more may overhang.
                ASSERT_LE(floor.m_cPieces.TotalMoveAreas(), 18);
                for (auto const& [position, piece] : floor.m_cPieces) {
                    tagObjectView view;
                    tagVector3 corners[4];
                    piece->GetObjectView(&view, corners);
                    // A ceiling has its slope on the lower edge, corners 2 and 3.
                    tagVector3 const* const slope = corners + (side == TILEFLOOR_CEILING ? 2 : 0);
                    float const x = piece->left + 20;
                    float const drawn = slope[0].y + (slope[1].y - slope[0].y) * 0.4f;
                    ASSERT_NEAR(floor.FindPosFloor(x, x), drawn, 0.01f);
                }
            }
        }
    }
}

TEST_F(TileFloor, GoesRoundAndRound) {
    Lay({1, 2, 3});
    auto const inView = [this] {
        Ints positions;
        for (auto const& [position, piece] : floor.m_cPieces) positions.push_back(static_cast<int>(position));
        return positions;
    };
    EXPECT_EQ(inView().size(), 17u);
    floor.Update(0.016, {400, 0}, {});
    EXPECT_FLOAT_EQ(floor.m_cPieces[0].second->left, -6.4f);
    EXPECT_EQ(floor.m_cPieces.TotalMoveAreas(), 17);
    floor.MoveMoveAreas({-50, 0});
    // Now 56.4 to the left, the first piece is out of view and a new one has joined at the end, so
    // the count stays 17 and the pattern starts at 1.
    EXPECT_EQ(inView(), (Ints{1, 2, 0, 1, 2, 0, 1, 2, 0, 1, 2, 0, 1, 2, 0, 1, 2}));
    // All pieces have left in one step: the ground goes on without a gap.
    floor.MoveMoveAreas({-2000, 0});
    float lastRight = floor.m_cPieces[0].second->left;
    for (auto const& [position, piece] : floor.m_cPieces) {
        EXPECT_FLOAT_EQ(piece->left, lastRight);
        lastRight = piece->right;
    }
    EXPECT_GE(lastRight, 800);
}

TEST_F(TileFloor, LaysNothingWhereNoRowCanBe) {
    // A row runs to the left or to the right, so these edges lay no pieces, even when an update
    // moves both ways.
    for (int edge : Ints{LRTB_TOP, LRTB_BOTTOM, 0}) {
        Make(TILEFLOOR_GROUND, edge);
        Lay({1, 2});
        floor.Update(0.1, {400, 400}, {});
        EXPECT_EQ(floor.m_cPieces.TotalMoveAreas(), 0) << edge;
    }
    // Pieces with a width of 0 could never fill the view, so the row has to stay empty.
    floor.MakeTileTable(TILEFLOOR_GROUND, {0, 0, 800, 480}, 2, kBase, {0, 50}, LRTB_LEFT);
    floor.MakeMoveAreas();
    floor.MakeAreaToMoveAreas({0, 0, 100, 100});
    floor.MakeMoveAreas_Left({0, 0, 100, 100});
    EXPECT_EQ(floor.m_cPieces.TotalMoveAreas(), 0);
    CTileFloorMgr().MakeMoveAreas_Left({0, 0, 100, 100});
}

TEST_F(TileFloor, LaysPartsOfTheGround) {
    Lay({0, 1, 2, 3});
    // Starts at place 100 / 50 = 2 and ends with the list: the area reaches to 300, yet only
    // pieces 2 and 3 are laid, without a second round.
    floor.MakeAreaToMoveAreas({100, 0, 300, 100});
    ASSERT_EQ(floor.m_cPieces.TotalMoveAreas(), 2);
    EXPECT_EQ(floor.m_cPieces[0].first, 2u);
    EXPECT_EQ(floor.m_cPieces[0].second->Area(), CFRect(100, kBase - 100, 150, kBase + 100));

    // A window in the second round, a tenth into piece 3.
    floor.MakeMoveAreas_Left({355, 0, 455, 100});
    // 355 - 200 = 155 is 5 into piece 3, hence the -5 measured from the window. The piece after it
    // is 0 again, level with kBase.
    ASSERT_EQ(floor.m_cPieces.TotalMoveAreas(), 4);
    EXPECT_EQ(floor.m_cPieces[0].second->Area(), CFRect(-5, kBase + 50, 45, kBase + 100));
    EXPECT_EQ(floor.m_cPieces[1].second->top, kBase);
}

TEST_F(TileFloor, ShowsPiecesAndShapes) {
    Lay({0, 1, 5});
    floor[2].second = 9;
    tagObjectView view;
    tagVector3 corners[4];
    // With one more round than there is; the offset is the top of what is drawn.
    EXPECT_EQ(floor.GetObjectView_TileFloorMgr(5, {10, 20}, &view, corners), CFRect(110, 70, 160, 220));
    EXPECT_EQ(view.Type(), 9);
    EXPECT_EQ(view.m_nFlip, 5);
    EXPECT_EQ(view.GetUserFloat(0), 110);
    EXPECT_EQ(view.GetUserFloat(1), 120);
    EXPECT_TRUE(IsAbout(corners[1], {160, 70, 0}));
    EXPECT_TRUE(IsAbout(corners[2], {110, 220, 0}));
    EXPECT_EQ(floor.GetObjectView_TileFloor(8, {}, &view, nullptr), CFRect(400, 50, 450, 200));
    EXPECT_EQ(floor.GetObjectView_TileFloor(9, {}, &view, nullptr), CFRect());
    EXPECT_EQ(floor.GetObjectView_TileFloorMgr(-1, {}, &view, nullptr), CFRect());
}

TEST_F(TileFloor, PushesACircleOffTheGround) {
    Lay({0, 0, 0, 0});
    float height = 0;
    CFPoint push;
    CFPoint position(100, kBase - 12);
    // The position comes back as the front of the circle, one radius on from the centre: 12 above
    // the ground becomes 11.
    EXPECT_FALSE(floor.ClashPosFloor(height, push, position, {100, kBase - 40}, 1));
    EXPECT_EQ(height, kBase);
    EXPECT_EQ(position, CFPoint(100, kBase - 11));

    // Its front is 1 deep, and both its ends lie on one piece.
    position = {125, kBase - 9};
    EXPECT_TRUE(floor.ClashPosFloor(height, push, position, {125, kBase - 40}, 10));
    EXPECT_EQ(position, CFPoint(125, kBase + 1));
    // 1 for the depth and 10 for the radius: added to the returned front, it gives kBase - 10,
    // where the centre of a touching circle lies.
    EXPECT_TRUE(PointNear(push, {0, -11}));
}
