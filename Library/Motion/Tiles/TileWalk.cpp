// The part of `CTileMgr` that leads bodies along the way.

#include <algorithm>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Motion/Tiles/TileMgr.h"

namespace {

/// How the way goes through a tile, by the tile's check word.
struct Passage {
    int enter;
    int leave;

    explicit Passage(int word) : enter(word & LRTB_ALL), leave(word >> 16 & LRTB_ALL) {}

    bool IsOnWay() const { return enter != 0; }
    bool IsTurn() const { return enter != leave; }
    Axis const& Along() const { return enter & LRTB_HORIZONTAL ? kAxisX : kAxisY; }
    Axis const& Across() const { return enter & LRTB_HORIZONTAL ? kAxisY : kAxisX; }
    /// -1 or 1, along the axis.
    int Step() const { return enter & LRTB_HORIZONTAL ? StepXTowards(enter) : StepYTowards(enter); }
};

CFPoint StepTowards(int sides) { return {StepXTowards(sides), StepYTowards(sides)}; }

/// Goes from `at` to `target`, or as far as the distance reaches. Who is past it already goes back, and gains distance.
void GoTowards(float& at, float target, int step, float& distance) {
    float const way = (target - at) * step;
    at = way > distance ? at + step * distance : target;
    distance = way > distance ? 0 : distance - way;
}

/// The room that a body leaves in the entrance tile, on both hands of who travels with it.
struct Margins {
    float right = 0;
    float left = 0;

    Margins(Passage const& entrance, CFRect tile, CFRect body) {
        Span const room = entrance.Across().Of(tile);
        Span const lane = entrance.Across().Of(body);
        float const low = lane.low - room.low;
        float const high = room.Size() - lane.Size() - low;
        bool const lowIsRight = (entrance.enter & LRTB_LEFT) || entrance.enter == LRTB_BOTTOM;
        right = lowIsRight ? low : high;
        left = lowIsRight ? high : low;
    }

    /// What will lie between the body and the wall ahead once it has turned.
    float AheadOf(Passage const& turn) const {
        float const clockwise = CrossPoint(StepTowards(turn.enter), StepTowards(turn.leave));
        return clockwise > 0 ? left : clockwise < 0 ? right : 0;
    }
};

/// The margin ahead with which a body of that length turns. Where tile or body isn't square, a lane can lead past the
/// tile; the body must turn with its centre inside, or it loses the way.
float InTile(float margin, float length, float tile) {
    float const center = margin + length / 2;
    return center > 0 && center < tile ? margin : std::clamp(margin, 0.0f, std::max(tile - length, 0.0f));
}

}  // namespace

CFPoint CTileMgr::GetTileToDirect(CFPoint p) const {
    tagLineCol const cell = GetTileToLineCol(p);
    int word = 0;
    GetCheck(cell.line, cell.col, word);
    return StepTowards(Passage(word).leave).GetNormalize();
}

bool CTileMgr::GetTileToDirect(CFRect& tile, int& direct, CFPoint& unit, tagLineCol& cell, CFRect body) const {
    tagLineCol const under = GetTileToLineCol(body.Center());
    if (under == cell || cell.IsClear()) {
        if (cell == m_tExit) return false;
        cell = under;
    } else {
        // A body as large as a tile or larger would reach beyond the tile that its centre has come to.
        auto const excess = [](float length, float room) { return room <= length ? length - room + 1 : 0; };
        float const x = excess(body.Width(), m_ptSize.x);
        float const y = excess(body.Height(), m_ptSize.y);
        direct = cell.LineColToEdge(under);
        cell = GetTileToLineCol(body.CutArea(x, y, x, y).EdgePoint(direct, /*offset=*/false));
    }
    if (!GetCheck(cell.line, cell.col, direct)) return false;
    tile = TileArea(cell);
    direct >>= 16;
    unit = StepTowards(direct).GetNormalize();
    return true;
}

bool CTileMgr::GoOn(tagLineCol& cell, int& word) const {
    bool const leaves = cell == m_tExit;
    cell = cell.LineColFromEdge(Passage(word).leave);
    if (!GetCheck(cell.line, cell.col, word)) return false;
    if (leaves) word = 0;  // The way may pass by behind the exit.
    return true;
}

bool CTileMgr::GetTileToDirect(tagLineCol& cell, CFPoint& unit, CFPoint& position, CFPoint lane, CFRect body,
                               float distance, bool tight) const {
    cell = GetTileToLineCol(position);
    int word = 0;
    if (!GetCheck(cell.line, cell.col, word)) return false;

    CFPoint const size = body.Size();
    bool onWay = true;
    for (int tiles = 0; distance > 0 && Passage(word).IsOnWay(); ++tiles) {
        if (tiles > TotalLineCol()) return false;  // With a new exit, an old way can lead round in a circle.
        Passage const passage(word);
        Axis const& axis = passage.Along();
        Span const tile = axis.Of(TileArea(cell));
        float const length = axis.Of(size);

        float margin = 0;
        if (passage.IsTurn() && tight) {
            margin = tile.Size() - length;
        } else if (passage.IsTurn()) {
            int entrance = 0;
            if (!GetCheck(m_tEntrance.line, m_tEntrance.col, entrance)) return false;
            Margins const margins(Passage(entrance), TileArea(m_tEntrance), CFRect(lane - size.Half(), size));
            margin = InTile(margins.AheadOf(passage), length, tile.Size());
        }

        bool const up = passage.Step() > 0;
        Span const before = axis.Of(body);
        float front = up ? before.high : before.low;
        GoTowards(front, up ? tile.high - margin : tile.low + margin, passage.Step(), distance);
        axis.Set(body, up ? Span{front - length, front} : Span{front, front + length});
        if (distance == 0) break;

        if (!GoOn(cell, word)) return false;
        onWay = word != 0;
    }
    position = body.Center();
    cell = GetTileToLineCol(position);
    unit = StepTowards(Passage(word).leave).GetNormalize();
    return onWay;
}

bool CTileMgr::GetTileToDirect(tagLineCol& cell, CFPoint& unit, CFPoint& position, CFPoint lane, float distance) const {
    CFPoint const offset = TileArea(m_tEntrance).Center() - lane;
    CFPoint point = position + offset;
    cell = GetTileToLineCol(point);
    int word = 0;
    if (!GetCheck(cell.line, cell.col, word)) return false;

    bool onWay = true;
    for (int tiles = 0; distance > 0 && Passage(word).IsOnWay(); ++tiles) {
        if (tiles > TotalLineCol()) return false;
        Passage const passage(word);
        float& at = point.*passage.Along().coordinate;
        float const center = passage.Along().Of(TileArea(cell).Center());
        // Past the centre it is on its way out of the tile already.
        if ((center - at) * passage.Step() > 0) GoTowards(at, center, passage.Step(), distance);
        if (distance == 0) break;

        if (!GoOn(cell, word)) {
            position = point - offset;
            return false;
        }
        onWay = word != 0;
    }
    position = point - offset;
    cell = GetTileToLineCol(position);
    unit = StepTowards(Passage(word).leave).GetNormalize();
    return onWay;
}
