/*
 * Computes where object i of n goes in an area, as an offset from the area's start: only the
 * area's size is read, so the caller has to add its position. Most FindPos functions pass a rule
 * type to AddAxisRules, which describes each axis as a Row and sums the offsets of the rules whose
 * flags are set. Forms with a line and column index go through InGrid, which does this once per
 * axis, and the corner forms use InLines for lines of differing lengths. The two name lookups
 * share one table.
 */
#include "Library/Base/Geometry/InsertRules.h"

#include <algorithm>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/LRTB.h"

namespace {

/// Object i of n, and the layout along one axis.
struct Row {
    float extent;
    float diff;
    float size;
    float i;
    float n;

    // The farthest offset at which an object still ends inside the extent; negative when the
    // object is larger.
    float Room() const { return extent - size; }
};

// The space left over is split into n + 1 gaps, one before each object and one after the last.
// With extent 100, size 20 and n = 3 the gap is 10 and the offsets are 10, 40 and 70. If the
// objects don't fit, the gaps turn negative and they overlap.
float EqualGaps(Row const& row) {
    return (row.i + 1) * (row.extent - row.n * row.size) / (row.n + 1) + row.i * row.size;
}

// Reads neither the extent, the size nor n, so callers may leave those empty.
float Stepped(Row const& row) { return row.i * row.diff; }

// Divides the room by n, so the last object stops one step short of the far edge: extent 100, size
// 20 and n = 4 give 0, 20, 40 and 60.
float Cut(Row const& row) { return row.n == 0 ? 0 : row.Room() * row.i / row.n; }

// Divides by n - 1, so the last object ends exactly at the far edge: extent 100, size 20 and n = 5
// give 0, 20, 40, 60 and 80. A single object stays at 0, which also avoids a division by zero.
float Filled(Row const& row) { return row.n > 1 ? row.Room() * row.i / (row.n - 1) : 0; }

// Keeps the wanted step while the last object still fits, and otherwise squeezes the row to fill
// the extent. With extent 100, size 20 and n = 5, a step of 10 needs 40 of the 80 available and is
// kept; a step of 30 would need 120, so Filled spaces them by 20.
float SteppedOrFilled(Row const& row) {
    return row.n > 1 && (row.n - 1) * row.diff <= row.Room() ? Stepped(row) : Filled(row);
}

// Gives the start of cell i and ignores the object's size: extent 100 and n = 4 give 0, 25, 50 and
// 75.
float EqualCells(Row const& row) { return row.n > 1 ? row.extent * row.i / row.n : 0; }

/// The rules that work on each axis by itself, in the order in which they add up.
constexpr struct {
    int alongX;
    int alongY;
    // Gets the row of the axis being handled, so one function serves both x and y.
    float (*offset)(Row const&);
} kAxisRules[] = {
    {InsertType_AreaLeftRight, InsertType_AreaTopBottom, EqualGaps},
    {InsertType_DiffToLeftRight, InsertType_DiffToTopBottom, Stepped},
    {InsertType_AreaToCutLeftRight, InsertType_AreaToCutTopBottom, Cut},
    {InsertType_AreaFillToLeftRight, InsertType_AreaFillToTopBottom, Filled},
    {InsertType_MixAreaDiffLeftRight, InsertType_MixAreaDiffTopBottom, SteppedOrFilled},
    {InsertType_LineColLeftRight, InsertType_LineColTopBottom, EqualCells},
};

// Searched from the top in both directions, so a value and its name must stay together in one row.
constexpr struct {
    int type;
    std::string_view name;
} kNames[] = {
    {InsertType_None, "InsertType_None"},
    {InsertType_AreaLeftRight, "InsertType_AreaLeftRight"},
    {InsertType_AreaTopBottom, "InsertType_AreaTopBottom"},
    {InsertType_AreaBoth, "InsertType_AreaBoth"},
    {InsertType_DiffToLeftRight, "InsertType_DiffToLeftRight"},
    {InsertType_DiffToTopBottom, "InsertType_DiffToTopBottom"},
    {InsertType_DiffToBoth, "InsertType_DiffToBoth"},
    {InsertType_AreaToCutLeftRight, "InsertType_AreaToCutLeftRight"},
    {InsertType_AreaToCutTopBottom, "InsertType_AreaToCutTopBottom"},
    {InsertType_AreaToCutBoth, "InsertType_AreaToCutBoth"},
    {InsertType_AreaFillToLeftRight, "InsertType_AreaFillToLeftRight"},
    {InsertType_AreaFillToTopBottom, "InsertType_AreaFillToTopBottom"},
    {InsertType_AreaFillToBoth, "InsertType_AreaFillToBoth"},
    {InsertType_LineColLeftTop, "InsertType_LineColLeftTop"},
    {InsertType_LineColRightTop, "InsertType_LineColRightTop"},
    {InsertType_LineColLeftBottom, "InsertType_LineColLeftBottom"},
    {InsertType_LineColRightBottom, "InsertType_LineColRightBottom"},
    {InsertType_PointList, "InsertType_PointList"},
    {InsertType_Random, "InsertType_Random"},
};

}  // namespace

// The offsets are added to the given position, so several flags on one axis accumulate instead of
// replacing each other.
CFPoint CInsertRules::AddAxisRules(CFPoint pos, int type, CFRect area, CFPoint diff, CFPoint size, int i, int n) {
    auto const along = [&](Axis const& axis) {
        return Row{axis.Of(area).Size(), axis.Of(diff), axis.Of(size), static_cast<float>(i), static_cast<float>(n)};
    };
    for (auto const& rule : kAxisRules) {
        if (type & rule.alongX) pos.x += rule.offset(along(kAxisX));
        if (type & rule.alongY) pos.y += rule.offset(along(kAxisY));
    }
    return pos;
}

/// x from the line halves, y from the column halves.
CFPoint CInsertRules::InGrid(int bothAxes, CFRect area, CFPoint diff, CFPoint size, tagLineCol i, tagLineCol n) {
    // Each call computes both components but only one is used, because the index and count fit
    // just that axis. The type must therefore carry the flags of both axes, or the missing one
    // stays 0.
    return {AddAxisRules({}, bothAxes, area, diff, size, i.line, n.line).x,
            AddAxisRules({}, bothAxes, area, diff, size, i.col, n.col).y};
}

// Each entry of lines is the number of objects in that line, and i counts through all lines in
// turn. An index past the last object gives the same zero offset as a null or empty list.
CFPoint CInsertRules::InLines(int corner, CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    if (!lines || lines->empty()) return {};
    // At least two places, so that a single object is centred.
    float const widest = std::max(2, *std::max_element(lines->begin(), lines->end()));
    int const count = lines->TotalVector();
    CFPoint const room = area.Size() - size;
    // Horizontal spacing comes from the widest line and is shared by all lines. A single line has
    // no vertical step, which avoids dividing by zero.
    CFPoint const step(room.x / (widest - 1), count > 1 ? room.y / (count - 1) : 0);

    for (int line = 0; line < count; ++line) {
        int const length = (*lines)[line];
        if (i < length) {
            // Shorter lines are centred by half of their missing places. With room (80, 40) and
            // lines of 3 and 2 objects, the step is (40, 40); object 3 is the first of the second
            // line and lands at (20, 40).
            CFPoint const pos(i * step.x + (widest - length) * step.x / 2, line * step.y);
            // Positions are counted from the top left, and the right and bottom flags mirror them
            // within the room; in the example above the right flag turns x = 20 into 60.
            return {corner & LRTB_RIGHT ? room.x - pos.x : pos.x, corner & LRTB_BOTTOM ? room.y - pos.y : pos.y};
        }
        // Makes i relative to the next line. An empty line holds no object but still takes up its
        // vertical step.
        i -= length;
    }
    return {};
}

CFPoint CInsertRules::FindPos_LeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaLeftRight, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_TopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaTopBottom, area, {}, size, i, n);
}

// The count of 0 is harmless because Stepped doesn't read it.
CFPoint CInsertRules::FindPos_DiffToLeftRight(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToLeftRight, {}, diff, {}, i, 0);
}

CFPoint CInsertRules::FindPos_DiffToTopBottom(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToTopBottom, {}, diff, {}, i, 0);
}

CFPoint CInsertRules::FindPos_DiffToBoth(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToBoth, {}, diff, {}, i, 0);
}

CFPoint CInsertRules::FindPos_AreaToCutTopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutTopBottom, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_AreaToCutBoth(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutBoth, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_AreaFillToLeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToLeftRight, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_AreaFillToTopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToTopBottom, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_AreaFillToBoth(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToBoth, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_MixAreaDiffLeftRight(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffLeftRight, area, diff, size, i, n);
}

CFPoint CInsertRules::FindPos_MixAreaDiffTopBottom(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffTopBottom, area, diff, size, i, n);
}

CFPoint CInsertRules::FindPos_MixAreaDiffBoth(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffBoth, area, diff, size, i, n);
}

CFPoint CInsertRules::FindPos_LineColLeftRight(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColLeftRight, area, {}, {}, i, n);
}

CFPoint CInsertRules::FindPos_LineColTopBottom(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColTopBottom, area, {}, {}, i, n);
}

CFPoint CInsertRules::FindPos_LineColBoth(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColBoth, area, {}, {}, i, n);
}

CFPoint CInsertRules::FindPos_LineColSizeLeftRight(CFPoint diff, int i, int perLine) {
    long long const place = i;  // So that the least index has a quotient for -1 too.
    return perLine == 0 ? CFPoint() : CFPoint(place % perLine, place / perLine) * diff;
}

// Swapping the step and then the result exchanges the axes, so the same arithmetic fills columns
// first.
CFPoint CInsertRules::FindPos_LineColSizeTopBottom(CFPoint diff, int i, int perLine) {
    return FindPos_LineColSizeLeftRight(diff.Swap(), i, perLine).Swap();
}

CFPoint CInsertRules::FindPos_LineColRightTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_RIGHT | LRTB_TOP, lines, area, i, size);
}

CFPoint CInsertRules::FindPos_LineColLeftBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_LEFT | LRTB_BOTTOM, lines, area, i, size);
}

CFPoint CInsertRules::FindPos_LineColRightBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_RIGHT | LRTB_BOTTOM, lines, area, i, size);
}

// The same index and count serve both axes, so successive objects run along a diagonal; the
// overload with tagLineCol places them in a grid.
CFPoint CInsertRules::FindPos_Both(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaBoth, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_Both(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaBoth, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_Diff(CFPoint diff, tagLineCol i) {
    return InGrid(InsertType_DiffToBoth, {}, diff, {}, i, {});
}

CFPoint CInsertRules::FindPos_AreaToCut(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaToCutBoth, area, {}, size, i, n);
}

CFPoint CInsertRules::FindPos_AreaFill(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaFillToBoth, area, {}, size, i, n);
}

// Only an exact value matches. Flags are not taken apart, so a combination without its own row
// gives an empty string.
std::string CInsertRules::InsertTypeToString(int type) {
    for (auto const& row : kNames) {
        if (row.type == type) return std::string(row.name);
    }
    return {};
}

// The match is case-sensitive, and an unknown name gives the same result as the name of
// InsertType_None.
int CInsertRules::StringToInsertType(std::string_view name) {
    for (auto const& row : kNames) {
        if (row.name == name) return row.type;
    }
    return InsertType_None;
}
