/*
 * Runs a maze game on a grid of tiles and turns that grid into text and back. Creation builds the
 * maze, marks entrance and exit, finds the way and then sets up the walkers, which start at the
 * entrance and advance with each update on the tiles of the process itself. A released finger
 * fills in a missing mark. Loading goes through the whole text before it replaces the grid.
 */
#include "Games/Motion/Avoid/DefenceProcess.h"

#include <iterator>

#include "Library/Base/Texts/VParser.h"

namespace {

constexpr int kWalkerTypes = 3;
constexpr char kBetweenColumns[] = ":";
constexpr char kBetweenTiles[] = ",";
/// Of a loaded map. One long column and many short ones would make a grid far larger than its text.
constexpr long long kMostTiles = 65536;

}  // namespace

void CDefenceProcess::InitDefenceProcess() {
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    m_cWalkers.SetBase(this);
}

void CDefenceProcess::CreateDefence(int mode, int level, int cells, CFRect play, CFPoint tile) {
    m_nMode = mode;
    CreateTileMgrMaze(cells, play.TopLeft(), tile);
    SetEntrance({1, 1});
    // Needs the grid to exist, since its size gives the tile; the search after it needs both
    // marks.
    SetExit({GetLine() - 2, GetCol() - 2});
    FindMaze();
    ChangeLevel(level);

    m_cWalkers.SetEdge(LRTB_CENTER);
    m_cWalkers.SetArea(play);
    m_cWalkers.SetSize(tile / 2, tile / 2);
    m_cWalkers.m_cVelocity.SetVelX(50, 50);
    m_cWalkers.m_cVelocity.SetVelY(50, 50);
    m_cWalkers.MakeRandom(kWalkerTypes, CRandom::kEqualWeight, /*cycle=*/true);
}

void CDefenceProcess::ChangeLevel(int level) {
    m_nLevel = level;
    m_cWalkers.DelTMotionMgr();
}

void CDefenceProcess::AddMotion(bool shortest) {
    CFRect const gate = EntranceArea();
    if (!gate.IsUsable()) return;
    // In turn on three lanes, so that those that follow each other don't cover each other.
    CFPoint const starts[] = {gate.TopCenter() + gate.QuarterSize(), gate.Center(),
                              gate.BottomCenter() - gate.QuarterSize()};
    // Shared by all processes and kept across plays. It moves on only when a walker was asked for
    // at a usable entrance: 0, 1, 2, then 0 again.
    static int next = 0;
    m_cWalkers.AddTMotionMgr(starts[next], 0.0f, false, shortest ? MOTIONSTATE_FIXEDPOS : 0, 0);
    next = (next + 1) % std::size(starts);
}

int CDefenceProcess::Update_Ing(double dt, double scaledDt) {
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    m_cWalkers.UpdateTile(dt, this, 0, 0, 0);
    return UPDATE_ING;
}

// The finger

int CDefenceProcess::TouchUp(CFPoint point, double time, double time2) {
    int const result = CGameProcess::TouchUp(point, time, time2);
    tagLineCol const cell = GetTileToLineCol(point);
    // One tap sets one mark at most, the entrance first; with both in place it changes neither.
    if (!IsEntrance()) {
        SetEntrance(cell);
    } else if (!IsExit()) {
        SetExit(cell);
    }
    return result;
}

// The record

void CDefenceProcess::MakeTileToString(std::string& text) {
    text.clear();
    for (int col = 0; col < GetCol(); ++col) {
        if (col > 0) text += kBetweenColumns;
        // Two lines by three columns give, for example, 1,2:3,4:5,6.
        for (int line = 0; IsUsableLineCol(line, col); ++line) {
            if (line > 0) text += kBetweenTiles;
            text += std::to_string(GetTType(line, col).Type());
        }
    }
}

void CDefenceProcess::MakeTileFromString(std::string text) {
    CVParser columns;
    CVParser tiles;
    int const cols = columns.MakeStringToTable(std::move(text), kBetweenColumns);
    int const lines = cols > 0 ? tiles.MakeStringToTable(columns.front(), kBetweenTiles) : 0;
    // The first column sets the number of lines. The product is taken in 64 bits, so that large
    // counts can't wrap round below the limit.
    if (lines == 0 || static_cast<long long>(lines) * cols > kMostTiles) return;

    CTDLineCol<int> types;
    // Shorter columns keep the way type in their missing tiles: 1,1,1:2 makes three lines, and the
    // last two of the second column are way.
    types.CreateLineCol(lines, cols, TILETYPE_WAY);
    for (int col = 0; col < cols; ++col) {
        int const count = tiles.MakeStringToTable(columns[col], kBetweenTiles);
        if (count > lines) return;
        for (int line = 0; line < count; ++line) {
            types.SetTType(line, col, static_cast<short>(CVParser::GetLong(tiles[line])));
        }
    }
    CreateTileMgrMaze(lines, cols);
    SetTile(&types);
}

int CDefenceProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    // Only the first line is read. The answer counts the lines given, whether or not the map was
    // taken.
    if (!lines->IsEmpty()) MakeTileFromString(lines->front());
    return lines->TotalVector();
}

int CDefenceProcess::StringFromRecord(RecordLines* lines) {
    if (!lines) return 0;
    std::string text;
    MakeTileToString(text);
    lines->AddVector(text);
    return lines->TotalVector();
}
