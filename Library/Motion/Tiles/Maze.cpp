// The part of `CTileMgr` that carves mazes.

#include "Library/Base/Number.h"
#include "Library/Motion/Tiles/TileMgr.h"

// The grid has walls around and between n rooms a side: n = 3 gives 7 by 7 tiles, with rooms at 1,
// 3 and 5. The stack has a place for each room.
bool CTileMgr::CreateMaze(int n) {
    CreateLineCol(2 * n + 1, 2 * n + 1);
    return m_cStack.CreateArray(n * n, {0, 0});
}

void CTileMgr::MakeMaze() {
    if (m_nMaze <= 0) return;
    InitMaze();
    GeneratorMaze(0, 1, 1, m_nMaze, 1);
}

void CTileMgr::InitMaze() {
    // First, since it opens the old entrance and exit, which may have been walls.
    ClearFindMaze();
    ForEachCell([](tagTile& tile, tagLineCol cell) {
        tile.SetTile(cell.line % 2 != 0 && cell.col % 2 != 0 ? TILETYPE_WAY : TILETYPE_WALL);
    });
}

// Walks from room to room: a random neighbour that is still closed is joined by opening the wall
// between, and at a dead end the stack leads back to an earlier room. `carved` counts the joined
// rooms, the start included, which is why MakeMaze passes 1.
void CTileMgr::GeneratorMaze(int top, int line, int col, int n, int carved) {
    // The order decides which way a draw means.
    static constexpr int kSides[] = {LRTB_LEFT, LRTB_TOP, LRTB_RIGHT, LRTB_BOTTOM};
    tagLineCol cell(line, col);
    while (carved < n * n) {
        int open[4];
        int count = 0;
        for (int side : kSides) {
            tagLineCol const next = cell.LineColFromEdge(side).LineColFromEdge(side);
            if (next.line > 0 && next.col > 0 && next.line <= 2 * n && next.col <= 2 * n &&
                IsClosedMaze(next.line, next.col)) {
                open[count++] = side;
            }
        }
        if (count == 0) {
            // Right after a push the top entry is the current room itself, so the first step back
            // only repeats the search.
            if (!m_cStack.GetTType(top, cell)) return;
            --top;
            continue;
        }
        int const side = open[RandomBelow(count)];
        tagLineCol const wall = cell.LineColFromEdge(side);
        GetTType(wall.line, wall.col).SetTile(TILETYPE_WAY);
        cell = wall.LineColFromEdge(side);
        m_cStack.SetTType(++top, cell);
        ++carved;
    }
}

// A room that has been joined has an open side, so carving does not enter it again and makes no
// loops.
bool CTileMgr::IsClosedMaze(int line, int col) const {
    tagLineCol const cell(line, col);
    return IsType(cell.LineCol_Left(), TILETYPE_WALL) && IsType(cell.LineCol_Right(), TILETYPE_WALL) &&
           IsType(cell.LineCol_Top(), TILETYPE_WALL) && IsType(cell.LineCol_Bottom(), TILETYPE_WALL);
}

int CTileMgr::ArroundEmptyMaze(int line, int col) const {
    tagLineCol const cell(line, col);
    return IsType(cell.LineCol_Left(), TILETYPE_WAY) + IsType(cell.LineCol_Right(), TILETYPE_WAY) +
           IsType(cell.LineCol_Top(), TILETYPE_WAY) + IsType(cell.LineCol_Bottom(), TILETYPE_WAY);
}
