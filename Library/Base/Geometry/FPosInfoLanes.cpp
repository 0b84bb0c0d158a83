// The lanes, fans and free cells of CFPosInfo.
#include <algorithm>
#include <cmath>
#include <vector>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Number.h"
#include "Library/Base/Saturate.h"

namespace {

/// The unit step towards the first side named: left, right, top or bottom. (0, 0) for none.
CFPoint TowardsEdge(int edge) {
    int const horizontal = edge & LRTB_HORIZONTAL;
    return CFPoint().EdgeDirect(horizontal ? horizontal : edge);
}

struct Cell {
    int x;
    int y;
};

Cell CellAt(CFPoint offset, CFPoint cell) {
    return {SaturateToInt(offset.x / cell.x), SaturateToInt(offset.y / cell.y)};
}

/// The number of cells along x and y; none for a cell size that makes no sense for the area.
Cell GridSize(CFRect area, CFPoint cell) {
    constexpr long long kMostCells = 1 << 22;
    if (!(cell.x > 0 && cell.y > 0)) return {};
    CFPoint const cells = area.Size() / cell;
    Cell const size{cells.GetIntPointX(), cells.GetIntPointY()};
    bool const sensible = size.x > 0 && size.y > 0 && static_cast<long long>(size.x) * size.y <= kMostCells;
    return sensible ? size : Cell{};
}

}  // namespace

CFRect CFPosInfo::MakePos(CFPoint& start, CFPoint& end, CFPoint& direction, CFRect area, CFPoint size, CFPoint entry,
                          int edge) {
    CFPoint const side = TowardsEdge(edge | LRTB_BOTTOM);
    Axis const& along = side.x != 0 ? kAxisX : kAxisY;
    Axis const& across = side.x != 0 ? kAxisY : kAxisX;
    bool const forward = along.Of(side) < 0;

    // The corners at which an object lies wholly inside.
    CFRect const inside = area.CutArea(0, 0, size.x, size.y);
    start = forward ? inside.TopLeft() : inside.BottomRight();
    if (edge & kLaneOutside) {
        Span const width = across.Of(area);
        start.*across.coordinate = forward ? width.low - across.Of(size) : width.high;
    }
    end = start;
    end.*along.coordinate = forward ? along.Of(inside).high : along.Of(inside).low;
    if (along.Of(entry) != 0) {
        if (forward) start.*along.coordinate -= along.Of(size);
        start.*along.coordinate += along.Of(entry);
    }
    direction = CFPoint() - side;

    return RectByAxis([&](Axis const& axis) {
        return Span{std::min(axis.Of(start), axis.Of(end)), std::max(axis.Of(start), axis.Of(end)) + axis.Of(size)};
    });
}

CFPoint CFPosInfo::VelocityFromEdge(float speed, int edge) { return TowardsEdge(edge) * std::fabs(speed); }

CFPoint CFPosInfo::VelocityFromEdge(CFPoint velocity, int edge) {
    CFPoint const side = TowardsEdge(edge);
    return side.IsClear() ? velocity : VelocityFromEdge(side.x != 0 ? velocity.x : velocity.y, edge);
}

int CFPosInfo::DirectToFlipType(int flip, int from, int to) {
    // Both sides low or both high (left and top, right and bottom) clears the bit; one of each sets it.
    auto const turn = [&flip](int bit, int agreement) {
        if (agreement > 0) flip &= ~bit;
        if (agreement < 0) flip |= bit;
    };
    turn(kFlipY, StepYTowards(from) * StepXTowards(to));
    turn(kFlipX, StepXTowards(from) * StepYTowards(to));
    return flip;
}

float CFPosInfo::FindRangeRotate(float spread, int index, int count, int align, bool perGap) {
    float const gaps = count - 1.0f;
    float const step = perGap && count > 1 ? spread / gaps : spread;
    switch (align) {
        case 0:
        case kFanCenter: return (index - gaps / 2) * step;
        case kFanFirst: return index * step;
        case kFanLast: return (index - gaps) * step;
        default: return 0;
    }
}

CFRect CFPosInfo::FindEmptyRandomArea(CFRect area, CFPoint cell, CFRect blocked, CTVector<CFRect> const* taken) {
    CTPairVector<tagLineCol, CFRect> cells;
    int const pick = RandomBelow(FindEmptyArea(area, cell, blocked, taken, &cells));
    return cells.empty() ? CFRect(area.TopLeft(), cell) : cells[pick].second;
}

int CFPosInfo::FindEmptyArea(CFRect area, CFPoint cell, CFRect blocked, CTVector<CFRect> const* taken,
                             CTPairVector<tagLineCol, CFRect>* cells) {
    if (!cells) return 0;
    cells->DelVector();
    Cell const size = GridSize(area, cell);
    if (size.x == 0) return 0;

    CFPoint const origin = area.TopLeft();
    std::vector<bool> isTaken(size.x * size.y);
    if (taken) {
        for (CFRect const& r : *taken) {
            auto const [x, y] = CellAt((r - origin).Center(), cell);
            if (x >= 0 && x < size.x && y >= 0 && y < size.y) isTaken[x * size.y + y] = true;
        }
    }

    // The last unit doesn't count, so that a rectangle that ends on a grid line leaves the next cell free.
    Cell const first = CellAt(blocked.TopLeft() - origin, cell);
    Cell const last = CellAt((blocked.BottomRight() - origin).CutPoint(1, 1), cell);
    for (int x = 0; x < size.x; ++x) {
        for (int y = 0; y < size.y; ++y) {
            bool const isBlocked = x >= first.x && x <= last.x && y >= first.y && y <= last.y;
            if (isBlocked || isTaken[x * size.y + y]) continue;
            cells->AddVector(tagLineCol(x, y), CFRect(origin + CFPoint(x, y) * cell, cell));
        }
    }
    return cells->TotalVector();
}
