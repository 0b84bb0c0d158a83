#include <gtest/gtest.h>

#include "Tests/Library/Motion/Tiles/TileMap.h"
#include "Tests/Support/Plane.h"

namespace {

/// Goes right, up and right again.
class TileWalk : public testing::Test {
protected:
    TileWalk() { tiles.FindMaze(); }

    /// Moves the body and tells whether it is still on the way.
    bool Walk(float distance, bool tight = false) {
        CFRect const body(position - size.Half(), size);
        return tiles.GetTileToDirect(cell, unit, position, lane, body, distance, tight);
    }

    void Start(CFPoint at, CFPoint bodySize) {
        position = lane = at;
        size = bodySize;
    }

    TileMap tiles{{"##..X",  //
                   "##.##",  //
                   "E..##"}};
    tagLineCol cell;
    CFPoint unit;
    CFPoint position;
    CFPoint lane;
    CFPoint size;
};

}  // namespace

TEST_F(TileWalk, ABodyAsLargeAsATileFollowsTheCentres) {
    Start({16, 80}, {32, 32});
    EXPECT_TRUE(Walk(10));
    EXPECT_EQ(position, CFPoint(26, 80));
    EXPECT_EQ(unit, CFPoint(1, 0));
    // 54 to the turning tile's centre, and the rest up.
    EXPECT_TRUE(Walk(60));
    EXPECT_EQ(position, CFPoint(80, 74));
    EXPECT_EQ(cell, tagLineCol(2, 2));
    EXPECT_EQ(unit, CFPoint(0, -1));
    EXPECT_TRUE(Walk(58 + 64));
    EXPECT_EQ(position, CFPoint(144, 16));
    EXPECT_FALSE(Walk(1));
    EXPECT_EQ(cell.line, 5);
}

TEST_F(TileWalk, ASmallBodyKeepsItsLaneOrTurnsEarly) {
    // It leaves 4 on its right hand and 12 on its left.
    Start({8, 84}, {16, 16});
    EXPECT_TRUE(Walk(76 + 20));
    EXPECT_EQ(position, CFPoint(84, 64));
    // A turn to the right: 12 are ahead now.
    EXPECT_TRUE(Walk(44 + 10));
    EXPECT_EQ(position, CFPoint(94, 20));

    Start({8, 84}, {16, 16});
    EXPECT_TRUE(Walk(64 + 20, /*tight=*/true));
    EXPECT_EQ(position, CFPoint(72, 64));
    EXPECT_TRUE(Walk(40 + 10, /*tight=*/true));
    EXPECT_EQ(position, CFPoint(82, 24));
}

TEST_F(TileWalk, APointKeepsItsDistanceFromTheCentres) {
    Start({10, 84}, {});
    EXPECT_TRUE(tiles.GetTileToDirect(cell, unit, position, lane, 50));
    EXPECT_EQ(position, CFPoint(60, 84));
    EXPECT_TRUE(tiles.GetTileToDirect(cell, unit, position, lane, 14 + 30));
    EXPECT_EQ(position, CFPoint(74, 54));
    EXPECT_EQ(unit, CFPoint(0, -1));
    EXPECT_FALSE(tiles.GetTileToDirect(cell, unit, position, lane, 500));
}

TEST_F(TileWalk, OffTheWayThereIsNoDirection) {
    EXPECT_EQ(tiles.GetTileToDirect({80, 40}), CFPoint(0, -1));
    EXPECT_EQ(tiles.GetTileToDirect({10, 10}), CFPoint());
    EXPECT_EQ(tiles.GetTileToDirect({500, 10}), CFPoint());

    Start({16, 16}, {10, 10});
    EXPECT_TRUE(Walk(5));
    EXPECT_EQ(position, CFPoint(16, 16));
    EXPECT_TRUE(unit.IsClear());
    Start({16, -40}, {10, 10});
    EXPECT_FALSE(Walk(5));
}

TEST_F(TileWalk, TellsWhichTileABodyIsIn) {
    CFRect tile;
    int direct = 0;
    cell = {1, 2};
    EXPECT_TRUE(tiles.GetTileToDirect(tile, direct, unit, cell, CFRect(40, 70, 56, 86)));
    EXPECT_EQ(tile, CFRect(32, 64, 64, 96));
    EXPECT_EQ(direct, LRTB_RIGHT);
    // Its centre has come to the turning tile.
    EXPECT_TRUE(tiles.GetTileToDirect(tile, direct, unit, cell, CFRect(58, 70, 74, 86)));
    EXPECT_EQ(cell, tagLineCol(2, 2));
    EXPECT_EQ(direct, LRTB_TOP);
    cell = tiles.m_tExit;
    EXPECT_FALSE(tiles.GetTileToDirect(tile, direct, unit, cell, CFRect(130, 4, 140, 14)));
}

// A way that passes by behind its exit leads back to itself once there is another exit.
TEST(TileWalkCircle, EndsTheWalk) {
    TileMap tiles({"..."});
    tiles.SetCheck(0, 0, LRTB_LEFT | LRTB_RIGHT << 16);
    tiles.SetCheck(1, 0, LRTB_RIGHT | LRTB_LEFT << 16);
    tiles.m_tEntrance = {0, 0};
    tagLineCol cell;
    CFPoint unit;
    CFPoint position(16, 16);
    EXPECT_FALSE(tiles.GetTileToDirect(cell, unit, position, {16, 16}, CFRect(0, 0, 32, 32), 1e6f, false));
    tiles.GetTileToDirect(cell, unit, position, {16, 16}, 1e6f);
}
