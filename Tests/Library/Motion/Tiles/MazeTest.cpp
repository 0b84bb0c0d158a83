/*
 * Builds tile maps, carved at random or drawn as text, and checks the carving, the gates, both
 * searches for a way and the walk along it. A search needs an entrance and an exit; it leaves
 * marks on the tiles and a list in m_cvWay, and GetTileToDirect then leads a shape along that way
 * step by step. In the address of a tile, line counts to the right and col downwards.
 */
#include <gtest/gtest.h>

#include <random>
#include <set>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Tiles/TileMap.h"
#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

namespace {

using Rows = std::vector<std::string>;

std::vector<std::pair<int, int>> Cells(CTVector<tagLineCol> const& list) {
    std::vector<std::pair<int, int>> cells;
    for (tagLineCol const& cell : list) cells.emplace_back(cell.line, cell.col);
    return cells;
}

int CountType(CTileMgr& tiles, int type) {
    int count = 0;
    tagTile* tile = nullptr;
    for (int i = 0; tiles.GetTTypePtr(i, &tile); ++i) count += *tile == type;
    return count;
}

/// All cells of the maze are open and can be reached: `n` * `n` cells and one wall less between them.
void ExpectWholeMaze(CTileMgr& tiles, int n) {
    ASSERT_TRUE(tiles.IsLineCol(2 * n + 1, 2 * n + 1));
    // Joining n * n cells without a ring takes n * n - 1 openings: for n = 2 that is 4 cells and 3
    // openings, 7 tiles. Reaching the same number from one cell, as checked below, proves that no
    // part is cut off.
    EXPECT_EQ(CountType(tiles, TILETYPE_WAY), 2 * n * n - 1);
    std::vector<tagLineCol> reached;
    tiles.FindSameTType(&reached, tiles.GetTType(1, 1), 1, 1, 1);
    EXPECT_EQ(static_cast<int>(reached.size()), 2 * n * n - 1);
    tiles.ClearCheck();
}

}  // namespace

TEST(Maze, OpensOneWallForEachCellWithOneDraw) {
    CTileMgr tiles;
    for (int n : {1, 2, 3, 8}) {
        std::vector<long> const draws = UpcomingDraws(7 + n, n * n);
        ASSERT_TRUE(tiles.CreateTileMgrMaze(n, {10, 20}, {32, 16}));
        // One draw more was fetched than there are walls to open. For n = 3 the carving uses 8 of
        // the 9, so the next one taken here must be the ninth.
        EXPECT_EQ(lrand48(), draws.back()) << n;
        ExpectWholeMaze(tiles, n);
        // Starts away from zero, so that IsClear shows the call has written it.
        tagLineCol bottom(9, 9);
        EXPECT_TRUE(tiles.m_cStack.GetTType(0, bottom) && bottom.IsClear());
        // From the first cell there is a way to the right and one down.
        if (n > 1) {
            bool const right = draws[0] % 2 == 0;
            EXPECT_EQ(tiles.GetTType(right ? 2 : 1, right ? 1 : 2).Type(), TILETYPE_WAY);
        }
    }
    // An address outside the map gets an area too: 10 + 3 * 32 = 106 and 20 - 16 = 4.
    EXPECT_EQ(tiles.GetLineColArea(3, -1), CFRect(106, 4, 138, 20));
    EXPECT_EQ(*tiles.GetTTypePtr(3, 1)->GetRect(), CFRect(106, 36, 138, 52));
}

TEST(Maze, TellsWhenThereAreNoTiles) {
    CTileMgr tiles;
    EXPECT_FALSE(tiles.CreateTileMgrMaze(-1, {}, {32, 32}));
    EXPECT_FALSE(tiles.CreateTileMgrMaze(5, 0));
    EXPECT_FALSE(tiles.CreateTileMgr(0, 0, 5, {}, {32, 32}, nullptr));
    tiles.FindMaze();
    tiles.FindRHMaze();
    tagObjectView view;
    EXPECT_EQ(tiles.GetObjectView_TileMgr(0, &view), CFRect());
    EXPECT_FALSE(tiles.SetEntrance({0, 0}));
}

// Two taps can make border walls entrance and exit. Opened again, they would keep the cells beside them from being
// carved.
TEST(Maze, IsWholeAgainAfterGatesInItsWalls) {
    CTileMgr tiles;
    ASSERT_TRUE(tiles.CreateTileMgrMaze(4, {}, {32, 32}));
    for (int i = 0; i < 20; ++i) {
        // With n = 4 the tiles run from 0 to 8, so these two lie in the left and the right border,
        // each beside a cell.
        ASSERT_TRUE(tiles.SetEntrance({0, 3}) && tiles.SetExit({8, 5}));
        tiles.MakeMaze();
        EXPECT_FALSE(tiles.IsEntrance() || tiles.IsExit());
        ExpectWholeMaze(tiles, 4);
    }
}

TEST(Maze, EntranceAndExitNeedAnOpenSide) {
    TileMap tiles({"#####",  //
                   "#.###",  //
                   "#####",  //
                   "#####",  //
                   "#####"});
    EXPECT_TRUE(tiles.SetEntrance({1, 0}));
    EXPECT_EQ(tiles.GetTType(1, 0).Type(), TILETYPE_ENTRANCE);
    EXPECT_EQ(tiles.EntranceArea(), CFRect(32, 0, 64, 32));
    // An address outside the map is refused and the old gate stays, whereas a walled-in tile
    // inside the map, tried next, costs the old gate as well.
    EXPECT_FALSE(tiles.SetEntrance({5, 1}));
    EXPECT_TRUE(tiles.IsEntrance());
    EXPECT_FALSE(tiles.SetEntrance({3, 3}));
    EXPECT_FALSE(tiles.IsEntrance());
    EXPECT_EQ(tiles.EntranceArea(), CFRect());
}

TEST(Maze, MarksTheShortestWay) {
    TileMap tiles({"E.#..",  //
                   "#...#",  //
                   "#.#.X",  //
                   "#...."});
    tiles.FindMaze();
    // A tile has two characters, the direction in which the way comes in and the one in which it
    // goes out: (1, 0) is entered rightwards and quit downwards.
    EXPECT_EQ(tiles.Way(), Rows({">>>v      ",  //
                                 "  v>>>>v  ",  //
                                 "      v>>>",  //
                                 "          "}));
    using Way = std::vector<std::pair<int, int>>;
    // The list runs back from the tile before the exit to the entrance and leaves the exit itself
    // out, so its six entries end at index 5.
    EXPECT_EQ(Cells(tiles.m_cvWay), Way({{3, 2}, {3, 1}, {2, 1}, {1, 1}, {1, 0}, {0, 0}}));
    EXPECT_EQ(tiles.GetFindMaze(0), CFRect(96, 64, 128, 96));
    EXPECT_EQ(tiles.GetFindMaze(6), CFRect());

    tagObjectView view;
    EXPECT_EQ(tiles.GetObjectView_TileMgr(1, &view), CFRect(32, 0, 64, 32));
    // The low half of m_nFlip holds the direction in, the upper half the direction out.
    EXPECT_EQ(view.m_nFlip, LRTB_CENTER | LRTB_RIGHT | LRTB_BOTTOM << 16);
    tiles.GetObjectView_TileMgr(4, 2, &view);
    EXPECT_EQ(view.Type(), TILETYPE_EXIT);
    EXPECT_EQ(view.m_nFlip, LRTB_CENTER | LRTB_RIGHT | LRTB_RIGHT << 16);
}

TEST(Maze, TheRightHandWalkLosesItsLoops) {
    TileMap tiles({"#######",  //
                   "###.#.#",  //
                   "#E...X#",  //
                   "###.###",  //
                   "#######"});
    tiles.FindRHMaze();
    EXPECT_EQ(tiles.Way(), Rows({"              ",  //
                                 "              ",  //
                                 "  >>>>>>>>>>  ",  //
                                 "              ",  //
                                 "              "}));
    // It has looked into the dead ends.
    EXPECT_GT(tiles.m_cvRecord.TotalVector(), 4);
    // This search lists its way from the entrance on, the reverse of FindMaze, so the tile before
    // the exit comes last.
    EXPECT_EQ(Cells(tiles.m_cvWay).back(), std::make_pair(4, 2));
}

TEST(Maze, TheRightHandWalkLosesItsLoopsAtBothEndsToo) {
    TileMap tiles({"#######",  //
                   "#.E..X#",  //
                   "####.##"});
    tiles.FindRHMaze();
    EXPECT_EQ(tiles.Way(), Rows({"              ",  //
                                 "    >>>>>>>>  ",  //
                                 "              "}));
}

TEST(Maze, WithoutAWayNothingIsMarked) {
    Rows const way = {"E.X"};
    for (auto search : {&CTileMgr::FindMaze, &CTileMgr::FindRHMaze}) {
        TileMap walled({"E..#.",  //
                        "...#X"});
        (walled.*search)();
        EXPECT_FALSE(walled.HasMarks());
        EXPECT_TRUE(walled.m_cvWay.IsEmpty());

        TileMap sameTile(way);
        (sameTile.*search)();
        // The first search succeeds and leaves marks, so that the failing one after it has
        // something to erase.
        EXPECT_TRUE(sameTile.HasMarks());
        sameTile.SetExit({0, 0});
        (sameTile.*search)();
        EXPECT_FALSE(sameTile.HasMarks());
        EXPECT_TRUE(sameTile.m_cvWay.IsEmpty());
    }
    TileMap tiles(way);
    tiles.FindMaze();
    tiles.m_tExit = {3, 0};
    tiles.FindMaze();
    EXPECT_FALSE(tiles.HasMarks());
    EXPECT_TRUE(tiles.m_cvWay.IsEmpty());
}

TEST(Maze, AnAssignedTileKeepsItsPlace) {
    TileMap tiles({"##", "##"});
    tagTile& tile = tiles.GetTType(0, 0);
    tile = tiles.GetTType(1, 1);
    EXPECT_EQ(tile.m_tSource, tagLineCol(1, 1));
    EXPECT_EQ(*tile.GetRect(), CFRect(0, 0, 32, 32));
    EXPECT_TRUE(tile.IsLineCol(0, 0) && tile == TILETYPE_WALL);
    // On the way through another tile the first place is remembered.
    tiles.GetTType(1, 0) = tile;
    EXPECT_EQ(tiles.GetTType(1, 0).m_tSource, tagLineCol(1, 1));
    tile = tagTile();
    EXPECT_TRUE(tile.m_tSource.IsNonLineCol() && tile.IsFind());
}

TEST(Maze, FindsTheTileOfAPoint) {
    TileMap tiles({"...", "..."});
    EXPECT_EQ(tiles.GetTileToLineCol({40, 33}), tagLineCol(1, 1));
    EXPECT_EQ(tiles.GetTileToLineCol({-16, -48}), tagLineCol(0, -1));
    EXPECT_EQ(tiles.GetTileToPos({40, 33}, {2, 0}), CFPoint(72, 1));
    EXPECT_EQ(tiles.GetTileToPos({40, 33}, {3, 0}), CFPoint(40, 33));
    tiles.SetCheck(0, 0, 5);
    tiles.SetCheck(1, 1, 5);
    EXPECT_EQ(tiles.EdgeArround(1, 0), LRTB_LEFT | LRTB_BOTTOM);
    EXPECT_EQ(tiles.PrevTile(LRTB_LEFT, {1, 0}), tagLineCol(1, 1));
}

namespace {

/// Steps a walker from the entrance on, as a moving shape does. Answers whether it has left the way; false when it
/// stands still, or is still there after more steps than any way needs.
bool ComesOut(CTileMgr& tiles, CFPoint start, CFPoint size, float distance, bool tight) {
    tagLineCol cell;
    CFPoint unit;
    CFPoint position = start;
    // Enough for crossing each tile twice, so a walk that circles ends the loop and fails.
    float const longest = tiles.TotalLineCol() * 2 * TileMap::kTile + 100;
    for (float gone = 0; gone < longest; gone += distance) {
        CFRect const body(position - size.Half(), size);
        if (!tiles.GetTileToDirect(cell, unit, position, start, body, distance, tight)) return true;
        if (unit.IsClear()) return false;
    }
    return false;
}

}  // namespace

TEST(Maze, TheExitEndsTheWayAlsoWhereItPassesByBehindIt) {
    TileMap tiles({"..E",  //
                   ".X#",  //
                   "..#"});
    // The exit is quit upwards, into (1, 0), which the way has used before. A walker that went on
    // from there would circle instead of coming out.
    tiles.FindRHMaze();
    EXPECT_EQ(tiles.Way(), Rows({"<v<<<<",  //
                                 "vv^^  ",  //
                                 "v>>^  "}));
    EXPECT_TRUE(ComesOut(tiles, tiles.EntranceArea().Center(), {16, 16}, 5, /*tight=*/false));
}

TEST(MazeSoak, EverySearchAndWalkEnds) {
    std::mt19937 random(SoakSeed());
    auto const below = [&](int count) { return static_cast<int>(random() % count); };
    int ways = 0;
    for (int round = 0; round < SoakCount(5000); ++round) {
        CTileMgr tiles;
        int const n = 1 + below(8);
        srand48(static_cast<long>(random()));
        tiles.CreateTileMgrMaze(n, {}, CFPoint(TileMap::kTile));
        // Some mazes have rings and squares.
        for (int holes = below(2) * below(4 * n); holes > 0; --holes) {
            tiles.GetTType(1 + below(2 * n - 1), 1 + below(2 * n - 1)).SetTile(TILETYPE_WAY);
        }
        tiles.SetEntrance({below(2 * n + 1), below(2 * n + 1)});
        tiles.SetExit({below(2 * n + 1), below(2 * n + 1)});
        below(2) == 0 ? tiles.FindMaze() : tiles.FindRHMaze();
        if (!tiles.IsEntrance()) continue;

        CFPoint const size(1 + below(32), 1 + below(32));
        CFPoint const room = CFPoint(TileMap::kTile) - size;
        // The room left over, times a quarter step from 0 to 1, keeps the whole body inside the
        // entrance tile.
        CFPoint const corner = tiles.EntranceArea().TopLeft() + room * CFPoint(below(5) / 4.0f, below(5) / 4.0f);
        CFPoint const start = corner + size.Half();
        // From 0.5 to 50.25, so a single step can be longer than a tile.
        float const distance = 0.5f + below(200) / 4.0f;
        for (bool tight : {false, true}) {
            bool const out = ComesOut(tiles, start, size, distance, tight);
            if (!tiles.m_cvWay.IsEmpty()) {
                ASSERT_TRUE(out) << "round " << round << (tight ? ", tight " : ", on its lane ") << size << " from "
                                 << start;
                ++ways;
            }
        }
        tagLineCol cell;
        CFPoint unit;
        CFPoint position = start;
        for (int i = 0; i < 1000 && tiles.GetTileToDirect(cell, unit, position, start, distance); ++i) continue;
    }
    EXPECT_GT(ways, 0);
}
