/*
 * Builds a grid of tiles and keeps its entrance, exit and way. Creating lays open tiles with their
 * cells and rectangles first, and only then does a layout or the carving give them types. SetGate
 * marks entrance and exit, while ClearFindMaze opens both again and has ClearWay drop everything a
 * search left behind. Records for the view combine a tile's area with its check word.
 */
#include "Library/Motion/Tiles/TileMgr.h"

#include <algorithm>

#include "Library/View/Records/ObjectView.h"

void CTileMgr::InitTileMgr() {
    m_nMaze = 0;
    m_tEntrance = m_tExit = kNoCell;
}

void CTileMgr::FreeTileMgr() {
    DelLineCol();
    m_cFrontier = {};
    m_cvRecord.DelVector();
}

// Creating

bool CTileMgr::CreateTileMgr(int type, int lines, int cols, CFPoint origin, CFPoint size,
                             CTDLineCol<int> const* layout) {
    // Origin and size come first because LayTiles computes each rectangle from them, and the
    // layout comes last because LayTiles resets the types.
    m_ptOrigin = origin;
    m_ptSize = size;
    SetType(type);
    bool const created = CreateTileMgrMaze(lines, cols);
    m_rcArea = BoardArea(lines, cols);
    SetTile(layout);
    return created;
}

bool CTileMgr::CreateTileMgrMaze(int n, CFPoint origin, CFPoint size) {
    m_nMaze = n;
    m_ptOrigin = origin;
    m_ptSize = size;
    CreateMaze(n);
    // Laying after MakeMaze would turn the carved walls back into open tiles.
    LayTiles();
    MakeMaze();
    return IsUsableLineCol(0, 0);
}

bool CTileMgr::CreateTileMgrMaze(int lines, int cols) {
    bool const created = CreateLineCol(lines, cols);
    LayTiles();
    return created;
}

void CTileMgr::LayTiles() {
    ForEachCell([this](tagTile& tile, tagLineCol cell) {
        tile.SetTile(TILETYPE_WAY, cell.line, cell.col, m_ptOrigin, m_ptSize);
    });
}

void CTileMgr::SetTile(CTDLineCol<int> const* layout) {
    if (!layout) return;
    ForEachCell([layout](tagTile& tile, tagLineCol cell) {
        // Changes the type only, so the tile keeps the cell and rectangle from LayTiles.
        if (int type = 0; layout->GetTType(cell.line, cell.col, type)) tile.SetTile(type);
    });
}

// Places

CFPoint CTileMgr::GetTileToPos(CFPoint p, tagLineCol cell) {
    tagLineCol const own = GetTileToLineCol(p);
    tagTile* from = nullptr;
    tagTile* to = nullptr;
    if (!GetTTypePtr(own.line, own.col, &from) || !GetTTypePtr(cell.line, cell.col, &to)) return p;
    return to->TopLeft() + (p - from->TopLeft());
}

tagLineCol CTileMgr::PrevTile(int sides, tagLineCol cell) const {
    return cell.LineColFromEdge(EdgeArround(cell.line, cell.col) & ~sides);
}

// Entrance and exit

bool CTileMgr::IsType(tagLineCol cell, int type) const {
    return IsUsableLineCol(cell.line, cell.col) && GetTType(cell.line, cell.col) == type;
}

bool CTileMgr::SetGate(tagLineCol& gate, tagLineCol cell, int type) {
    if (IsClosedMaze(cell.line, cell.col)) {
        gate = kNoCell;
        return false;
    }
    tagTile* tile = nullptr;
    if (!GetTTypePtr(cell.line, cell.col, &tile)) return false;
    tile->SetTile(type);
    gate = cell;
    return true;
}

void CTileMgr::ClearFindMaze() {
    for (tagLineCol* const gate : {&m_tEntrance, &m_tExit}) {
        tagTile* tile = nullptr;
        if (GetTTypePtr(gate->line, gate->col, &tile)) tile->SetTile(TILETYPE_WAY);
        *gate = kNoCell;
    }
    ClearWay();
}

void CTileMgr::ClearWay() {
    // The queue holds bare pointers to squares, so it is emptied before the records go.
    m_cFrontier = {};
    m_cvRecord.DelVector();
    ClearCheck();
    m_cvWay.DelVector();
}

CFRect CTileMgr::GetFindMaze(int index) const {
    tagLineCol cell;
    return m_cvWay.GetVector(index, cell) ? TileArea(cell) : CFRect();
}

// Views

CFRect CTileMgr::GetObjectView_TileMgr(int line, int col, tagObjectView* view) {
    if (!view) return {};
    view->ClearObjectView();
    tagTile* tile = nullptr;
    int way = 0;
    if (!GetTTypePtr(line, col, way, &tile)) return {};
    CFRect const area = tile->GetObjectView(view, m_ptOrigin, m_ptSize);
    view->m_nFlip = way;
    return area;
}

CFRect CTileMgr::GetObjectView_TileMgr(int index, tagObjectView* view) {
    int const lines = std::max(GetLine(), 1);
    return GetObjectView_TileMgr(index % lines, index / lines, view);
}
