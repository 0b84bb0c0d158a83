#pragma once

#include <queue>

#include "Library/Base/Base.h"
#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Motion/Boards/Cells.h"
#include "Library/Motion/Boards/DLineCol.h"
#include "Library/Motion/Tiles/Tile.h"

/// Where the right-hand walk looks. The next higher code is a turn to the left.
enum {
    WALKDIR_UP = 1,
    WALKDIR_LEFT = 2,
    WALKDIR_DOWN = 4,
    WALKDIR_RIGHT = 8,
};

/// A cell that a search has reached, or a step of a walk.
struct tagSquare : tagLineCol {
    int m_nDirect = 0;             ///< Of a walk: the WALKDIR_ code when the step was noted.
    tagSquare* m_pLink = nullptr;  ///< Of a search: from where the cell was reached. Of a walk: the next step.
};

/// A board of tiles without gaps: it carves mazes, finds the way from the entrance to the exit, and leads bodies along.
///
///     tiles.CreateTileMgrMaze(7, origin, size);
///     tiles.SetEntrance({1, 1});
///     tiles.SetExit({13, 13});
///     tiles.FindMaze();
///     while (tiles.GetTileToDirect(cell, unit, position, start, body, speed * dt, false)) ...
///
/// A search leaves the way in the check words, which stay 0 off it: the side towards which the way enters a tile in the
/// lowest four bits, with LRTB_CENTER, and the side towards which it leaves in bits 16 to 19. Neither new types nor a
/// new entrance or exit change it. Views have the check word in their flip word.
class CTileMgr : public CTDLineCol<tagTile>, public tagCells, public virtual CBase {
public:
    CTileMgr() { InitTileMgr(); }

    void InitTileMgr();
    void FreeTileMgr();

    // Creating. False leaves no tiles.

    /// Tiles with the types of `layout`, which may be null, and that are open where it has none. `type` is the own type
    /// word.
    bool CreateTileMgr(int type, int lines, int cols, CFPoint origin, CFPoint size, CTDLineCol<int> const* layout);
    /// A maze of `n` cells a side, with 2n + 1 tiles a side.
    bool CreateTileMgrMaze(int n, CFPoint origin, CFPoint size);
    /// Open tiles, at the same origin and of the same size as before.
    bool CreateTileMgrMaze(int lines, int cols);
    /// Takes over types, as far as both have cells. Null changes nothing.
    void SetTile(CTDLineCol<int> const* layout);

    // Places. A tile's rectangle is answered for any cell, in the grid or not.

    CFRect GetLineColArea(int line, int col) const { return CellArea(line, col); }
    /// The tile under the point, which may lie outside the grid. Less than one tile left of it or above it counts as
    /// its first line or column.
    tagLineCol GetTileToLineCol(CFPoint p) const { return CellUnder(p); }
    /// The point that lies in that cell's tile as `p` does in its own; `p` when there is no such tile.
    CFPoint GetTileToPos(CFPoint p, tagLineCol cell);
    /// The sides on which the neighbour's check word isn't 0.
    int EdgeArround(int line, int col) const { return IsNonZeroCheckEdgeArroundTType(line, col); }
    /// The neighbour on these sides, but for the given ones.
    tagLineCol PrevTile(int sides, tagLineCol cell) const;

    // Mazes. Cells have odd lines and columns, and what lies between them is a wall until it is carved.

    /// Makes the grid without tile types.
    bool CreateMaze(int n);
    /// Carves a new maze of the same size, without entrance, exit and way.
    void MakeMaze();
    void InitMaze();
    /// Carves on from a cell. `carved` cells are open already, and the stack is filled up to `top`. Takes one draw for
    /// each cell that it opens.
    void GeneratorMaze(int top, int line, int col, int n, int carved);
    /// Whether all four neighbours are walls.
    bool IsClosedMaze(int line, int col) const;
    /// The number of open neighbours.
    int ArroundEmptyMaze(int line, int col) const;

    // Entrance and exit

    /// These mark any tile, a wall too; the one marked before stays as it is. False without a change outside the grid,
    /// and between four walls, where there is no entrance (exit) any more.
    bool SetEntrance(tagLineCol cell) { return SetGate(m_tEntrance, cell, TILETYPE_ENTRANCE); }
    bool SetExit(tagLineCol cell) { return SetGate(m_tExit, cell, TILETYPE_EXIT); }
    bool IsEntrance() const { return IsUsableLineCol(m_tEntrance.line, m_tEntrance.col); }
    bool IsExit() const { return IsUsableLineCol(m_tExit.line, m_tExit.col); }
    /// Empty when there is none.
    CFRect EntranceArea() const { return IsEntrance() ? TileArea(m_tEntrance) : CFRect(); }
    CFRect ExitArea() const { return IsExit() ? TileArea(m_tExit) : CFRect(); }
    /// Forgets entrance, exit and way, and opens the two tiles.
    void ClearFindMaze();

    // Ways. Where there is none, all check words are 0 and `m_cvWay` is empty.

    /// The shortest way. It is listed from the exit's neighbour back to the entrance.
    void FindMaze();
    /// The way of a walker with its right hand on the wall, without its loops. It is listed from the entrance to the
    /// exit's neighbour. Without entrance or exit nothing changes.
    void FindRHMaze();
    /// The rectangle of a tile of the way, or an empty one.
    CFRect GetFindMaze(int index) const;

    // The steps of the two searches.

    /// Notes a neighbour. False when it is the exit.
    bool WalkMaze(tagLineCol cell, tagSquare* from);
    static int Left(int direct) { return direct < WALKDIR_RIGHT ? direct * 2 : WALKDIR_UP; }
    static int Right(int direct) { return direct > WALKDIR_UP ? direct / 2 : WALKDIR_RIGHT; }
    bool IsWalk(tagLineCol cell) const;
    bool IsWall(int direct, tagLineCol cell) const;
    bool Move(int direct, tagLineCol& cell);
    /// Turns right and moves if it can, else straight on; else only turns left and answers false.
    bool RightHand(int& direct, tagLineCol& cell);
    void Record(int direct, tagLineCol cell, tagSquare** head, tagSquare** tail);
    /// Cuts the steps from `first` up to `stop` out of a walk; `first` becomes `stop`.
    static void PopRecord(tagSquare** head, tagSquare** first, tagSquare** stop);
    static void ShortWay(tagSquare** head);

    // Walks along the way. `unit` gets the direction in which the way leaves the tile, (0, 0) off the way. False when
    // the body has left the way, or has no way out of it. One that was off the way before stays where it is, and gets
    // true: ask `unit`.

    /// That direction for the tile under a point.
    CFPoint GetTileToDirect(CFPoint p) const;
    /// Follows the body's centre to its tile; `cell` is the one it came from.
    bool GetTileToDirect(CFRect& tile, int& direct, CFPoint& unit, tagLineCol& cell, CFRect body) const;
    /// Moves a body by `distance`. It keeps the lane on which `lane`, a point in the entrance tile, lies. With `tight`
    /// it turns as soon as it is wholly inside the turning tile. `position` gets the body's centre.
    bool GetTileToDirect(tagLineCol& cell, CFPoint& unit, CFPoint& position, CFPoint lane, CFRect body, float distance,
                         bool tight) const;
    /// Moves a point from centre to centre, off by as much as `lane` is in the entrance tile.
    bool GetTileToDirect(tagLineCol& cell, CFPoint& unit, CFPoint& position, CFPoint lane, float distance) const;

    // Fill a record with a tile. The rectangle is empty when there is none.
    CFRect GetObjectView_TileMgr(int line, int col, tagObjectView* view);
    CFRect GetObjectView_TileMgr(int index, tagObjectView* view);

    CFRect m_rcArea;  ///< The whole board; only `CreateTileMgr` sets it.
    int m_nMaze;      ///< The maze's cells a side.
    tagLineCol m_tEntrance;
    tagLineCol m_tExit;
    CTVector<tagLineCol> m_cvWay;
    /// What the last search has reached, or the steps of the last walk. The keys mean nothing.
    CTPairPVector<unsigned int, tagSquare> m_cvRecord;
    CTDArray<tagLineCol> m_cStack;  ///< The cells from which carving can go on.

private:
    void LayTiles();
    CFRect TileArea(tagLineCol cell) const { return CellArea(cell.line, cell.col); }
    bool IsType(tagLineCol cell, int type) const;
    bool SetGate(tagLineCol& gate, tagLineCol cell, int type);
    tagSquare* AddSquare(tagLineCol cell, int direct, tagSquare* link);
    void ClearWay();
    void MarkStep(tagLineCol from, tagLineCol to);
    /// Where the way leads from a tile with that check word, which becomes the next one's: 0 off the way. False outside
    /// the grid.
    bool GoOn(tagLineCol& cell, int& word) const;

    std::queue<tagSquare*> m_cFrontier;
};
