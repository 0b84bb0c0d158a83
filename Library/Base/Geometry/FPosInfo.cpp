// The set-up and the placement rules of CFPosInfo. Lanes, fans and free cells are in FPosInfoLanes.cpp.
#include "Library/Base/Geometry/FPosInfo.h"

#include <algorithm>

#include "Library/Base/Geometry/Axis.h"
#include "Library/Base/LRTB.h"

namespace {

// What the axis rules read. Callers leave a member empty when their rule doesn't use it.
struct Layout {
    CFRect area;
    CFPoint diff;
    CFPoint size;
};

/// Object i of n, and the layout along one axis.
struct Row {
    float extent;
    float diff;
    float size;
    // Index and count are floats so that the divisions in the rules keep their fraction.
    float i;
    float n;

    // The offset at which the object ends flush with the far edge; negative when it is larger than
    // the area.
    float Room() const { return extent - size; }
};

// The space left over by n objects is split into n + 1 gaps, one before each object and one after
// the last. With extent 100, size 20 and n = 3 the gaps are 10 wide and the offsets 10, 40 and 70.
// Objects that need more than the extent get negative gaps and overlap.
float EqualGaps(Row const& row) {
    return (row.i + 1) * (row.extent - row.n * row.size) / (row.n + 1) + row.i * row.size;
}

float Stepped(Row const& row) { return row.i * row.diff; }

// Divides the room by n, so the last object stays one step short of the far edge. With extent 100,
// size 20 and n = 4 the offsets are 0, 20, 40 and 60; only index 4 would reach 80.
float Cut(Row const& row) { return row.n == 0 ? 0 : row.Room() * row.i / row.n; }

// Divides the room by n - 1, so the first and last objects touch the edges: with a room of 80 and
// n = 5 the offsets run 0, 20, 40, 60, 80. A single object stays at 0, which also avoids dividing
// by 0.
float Filled(Row const& row) { return row.n > 1 ? row.Room() * row.i / (row.n - 1) : 0; }

// Keeps the fixed step while the last object still fits, and otherwise squeezes the row into the
// room. With a room of 80 and a step of 30, three objects end at 60 and stay stepped; four would
// end at 90 and are filled at about 26.7 apart.
float SteppedOrFilled(Row const& row) {
    return row.n > 1 && (row.n - 1) * row.diff <= row.Room() ? Stepped(row) : Filled(row);
}

// The start of cell i when the extent is cut into n cells. The object's size plays no part: extent
// 100 and n = 4 give 0, 25, 50 and 75.
float EqualCells(Row const& row) { return row.n > 1 ? row.extent * row.i / row.n : 0; }

/// The rules that work on each axis by itself, in the order in which they add up.
constexpr struct {
    int alongX;
    int alongY;
    // Gets the row of the axis whose bit was set, so one function serves both directions.
    float (*offset)(Row const&);
} kAxisRules[] = {
    {InsertType_AreaLeftRight, InsertType_AreaTopBottom, EqualGaps},
    {InsertType_DiffToLeftRight, InsertType_DiffToTopBottom, Stepped},
    {InsertType_AreaToCutLeftRight, InsertType_AreaToCutTopBottom, Cut},
    {InsertType_AreaFillToLeftRight, InsertType_AreaFillToTopBottom, Filled},
    {InsertType_MixAreaDiffLeftRight, InsertType_MixAreaDiffTopBottom, SteppedOrFilled},
    {InsertType_LineColLeftRight, InsertType_LineColTopBottom, EqualCells},
};

// Adds to `pos` the offset of each rule whose bit is set in `type`. When a rule is set for both
// axes, the same i and n drive x and y, which places the objects along a diagonal.
CFPoint AddAxisRules(CFPoint pos, int type, Layout const& layout, int i, int n) {
    auto const along = [&](Axis const& axis) {
        return Row{axis.Of(layout.area).Size(), axis.Of(layout.diff), axis.Of(layout.size), static_cast<float>(i),
                   static_cast<float>(n)};
    };
    for (auto const& rule : kAxisRules) {
        if (type & rule.alongX) pos.x += rule.offset(along(kAxisX));
        if (type & rule.alongY) pos.y += rule.offset(along(kAxisY));
    }
    return pos;
}

// Runs the rules once with the line halves and once with the column halves, and keeps only x of
// the first run and only y of the second. That turns the diagonal of a two-axis rule into a grid.
CFPoint InGrid(int bothAxes, Layout const& layout, tagLineCol i, tagLineCol n) {
    return {AddAxisRules({}, bothAxes, layout, i.line, n.line).x, AddAxisRules({}, bothAxes, layout, i.col, n.col).y};
}

/// The offset of object `i` when `lines` fill the area from `corner` (LRTB flags); none when no line holds it.
CFPoint InLines(int corner, CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    if (!lines || lines->empty()) return {};
    // At least two places, so that a single object is centred.
    float const widest = std::max(2, *std::max_element(lines->begin(), lines->end()));
    int const count = lines->TotalVector();
    CFPoint const room = area.Size() - size;
    // `widest` is at least 2, so the first divisor can't be 0. A single line has no vertical step
    // and stays at the edge of its corner.
    CFPoint const step(room.x / (widest - 1), count > 1 ? room.y / (count - 1) : 0);

    for (int line = 0; line < count; ++line) {
        // An empty line holds no object but still takes up its row.
        int const length = (*lines)[line];
        if (i < length) {
            CFPoint const pos(i * step.x + (widest - length) * step.x / 2, line * step.y);
            // For a right or bottom corner the offset is mirrored within the room, so that objects
            // and lines count away from that corner.
            return {corner & LRTB_RIGHT ? room.x - pos.x : pos.x, corner & LRTB_BOTTOM ? room.y - pos.y : pos.y};
        }
        // Makes `i` the index counted from the start of the next line.
        i -= length;
    }
    return {};
}

// Read in both directions by InsertTypeToString and StringToInsertType. Values are compared whole,
// not bit by bit, so a combination has a name only if it has its own row, as the Both rules do.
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

void CFPosInfo::ClearFPosInfo() {
    SetPosInfo({}, InsertType_None, InsertType_None, {}, {}, 0);
    // Needed separately, since SetPosInfo doesn't touch the lists.
    m_vLineCol.DelVector();
}

void CFPosInfo::SetPosInfo(CFRect area, int lineType, int colType, CFPoint diff, CFPoint size, int lineCol) {
    SetInsertType(lineType, colType);
    m_cPosArea = area;
    m_cPosDiff = diff;
    m_cPosSize = size;
    m_nLineCol = lineCol;
}

void CFPosInfo::SetInsertType(int lineType, int colType) {
    m_nLineInsertType = lineType;
    m_nColInsertType = colType;
}

int CFPosInfo::AddLineCol(int count) { return m_vLineCol.AddVector(count); }

int CFPosInfo::AddLines(std::span<int const> counts) {
    for (int count : counts) AddLineCol(count);
    // Without any counts this is the index of the line that was last before, or -1 if there is
    // none.
    return m_vLineCol.TotalVector() - 1;
}

int CFPosInfo::AddPointList(CFPoint offset) { return m_vPointList.AddVector(offset); }

void CFPosInfo::DelPointList() { m_vPointList.DelVector(); }

CFPoint CFPosInfo::SetMovePosInfo(CFPoint move, bool absolute) {
    for (CFPoint& entry : m_vPointList) entry.MovePoint(move, absolute);
    return m_cPosArea.MoveArea(move, absolute);
}

// Adds the rules of one insert type to `offset`, so that FindPos can chain the line and column
// types. The bits are tested independently and several may contribute.
CFPoint CFPosInfo::AddRules(CFPoint offset, int type, int i, int n, bool inRect) const {
    CFRect const& area = m_cPosArea;
    CFPoint const& size = m_cPosSize;
    offset = AddAxisRules(offset, type, {area, m_cPosDiff, size}, i, n);
    // The LineColSize rules wrap after m_nLineCol objects; `n` has no influence on them.
    if (type & InsertType_LineColSizeLeftRight) offset += FindPos_LineColSizeLeftRight(m_cPosDiff, i, m_nLineCol);
    if (type & InsertType_LineColSizeTopBottom) offset += FindPos_LineColSizeTopBottom(m_cPosDiff, i, m_nLineCol);
    // For the corner rules `i` runs through all the lines together, and the line lengths take the
    // place of `n`.
    if (type & InsertType_LineColLeftTop) offset += FindPos_LineColLeftTop(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColRightTop) offset += FindPos_LineColRightTop(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColLeftBottom) offset += FindPos_LineColLeftBottom(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColRightBottom) offset += FindPos_LineColRightBottom(&m_vLineCol, area, i, size);
    if (type & InsertType_PointList) offset += FindPos_PointList(&m_vPointList, i);
    if (type & InsertType_Random) offset += FindPos_Random(area, size, inRect);
    return offset;
}

CFPoint CFPosInfo::FindPos(tagLineCol index, tagLineCol count, bool useCol, bool inRect) const {
    CFPoint offset = AddRules({}, m_nLineInsertType, index.line, count.line, inRect);
    if (useCol) offset = AddRules(offset, m_nColInsertType, index.col, count.col, inRect);
    // The rules yield offsets, so the corner of the area is added once at the end. For an area of
    // 100 by 100 at (10, 10), size 20, and the fill rules left-right for lines and top-bottom for
    // columns, index (1, 2) of (3, 3) gives (40, 80) and then (50, 90).
    return offset + m_cPosArea.TopLeft();
}

CFPoint CFPosInfo::FindPos(int lineType, int colType, CFRect area, tagLineCol index, tagLineCol count, CFPoint diff,
                           CFPoint size, bool useCol, bool inRect) {
    CFPoint pos = area.TopLeft();
    auto const addRules = [&](int type, int i, int n) {
        // Clears the mix bits, which AddAxisRules would otherwise apply. The other ignored rules
        // are not axis rules and are simply not asked for here.
        pos = AddAxisRules(pos, type & ~InsertType_MixAreaDiffBoth, {area, diff, size}, i, n);
        if (type & InsertType_Random) pos += FindPos_Random(area, size, inRect);
    };
    addRules(lineType, index.line, count.line);
    if (useCol) addRules(colType, index.col, count.col);
    return pos;
}

CFPoint CFPosInfo::FindPos_PointList(int index) const {
    return m_cPosArea.TopLeft() + FindPos_PointList(&m_vPointList, index);
}

CFPoint CFPosInfo::FindPos_Random(bool inRect) const {
    return m_cPosArea.TopLeft() + FindPos_Random(m_cPosArea, m_cPosSize, inRect);
}

// This and the following single-rule functions pass just one rule to AddAxisRules, so an axis that
// the rule doesn't cover stays at 0. The result is relative to the area's corner.
CFPoint CFPosInfo::FindPos_LeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaLeftRight, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_TopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaTopBottom, {area, {}, size}, i, n);
}

// One index for both axes, so the objects run diagonally; the overload with tagLineCol makes a
// grid.
CFPoint CFPosInfo::FindPos_Both(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaBoth, {area, {}, size}, i, n);
}

// The stepped rule reads neither count nor area, so they are passed as 0 and empty.
CFPoint CFPosInfo::FindPos_DiffToLeftRight(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToLeftRight, {{}, diff, {}}, i, 0);
}

CFPoint CFPosInfo::FindPos_DiffToTopBottom(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToTopBottom, {{}, diff, {}}, i, 0);
}

CFPoint CFPosInfo::FindPos_DiffToBoth(CFPoint diff, int i) {
    return AddAxisRules({}, InsertType_DiffToBoth, {{}, diff, {}}, i, 0);
}

CFPoint CFPosInfo::FindPos_AreaToCutLeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutLeftRight, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaToCutTopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutTopBottom, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaToCutBoth(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutBoth, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaFillToLeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToLeftRight, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaFillToTopBottom(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToTopBottom, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaFillToBoth(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaFillToBoth, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_MixAreaDiffLeftRight(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffLeftRight, {area, diff, size}, i, n);
}

CFPoint CFPosInfo::FindPos_MixAreaDiffTopBottom(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffTopBottom, {area, diff, size}, i, n);
}

CFPoint CFPosInfo::FindPos_MixAreaDiffBoth(CFRect area, int i, int n, CFPoint diff, CFPoint size) {
    return AddAxisRules({}, InsertType_MixAreaDiffBoth, {area, diff, size}, i, n);
}

CFPoint CFPosInfo::FindPos_LineColLeftRight(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColLeftRight, {area, {}, {}}, i, n);
}

CFPoint CFPosInfo::FindPos_LineColTopBottom(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColTopBottom, {area, {}, {}}, i, n);
}

CFPoint CFPosInfo::FindPos_LineColBoth(CFRect area, int i, int n) {
    return AddAxisRules({}, InsertType_LineColBoth, {area, {}, {}}, i, n);
}

// Fills row by row. With 3 per line and a step of (10, 20), object 7 is at column 1 of row 2,
// which gives (10, 40). A `perLine` of 0 would divide by 0 and gives no offset.
CFPoint CFPosInfo::FindPos_LineColSizeLeftRight(CFPoint diff, int i, int perLine) {
    return perLine == 0 ? CFPoint() : CFPoint(i % perLine, i / perLine) * diff;
}

// Fills column by column, by swapping the axes before and after the row rule. With 3 per column
// and a step of (10, 20), object 7 is at row 1 of column 2, which gives (20, 20).
CFPoint CFPosInfo::FindPos_LineColSizeTopBottom(CFPoint diff, int i, int perLine) {
    return FindPos_LineColSizeLeftRight(diff.Swap(), i, perLine).Swap();
}

CFPoint CFPosInfo::FindPos_LineColLeftTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_LEFT | LRTB_TOP, lines, area, i, size);
}

CFPoint CFPosInfo::FindPos_LineColRightTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_RIGHT | LRTB_TOP, lines, area, i, size);
}

CFPoint CFPosInfo::FindPos_LineColLeftBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_LEFT | LRTB_BOTTOM, lines, area, i, size);
}

CFPoint CFPosInfo::FindPos_LineColRightBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_RIGHT | LRTB_BOTTOM, lines, area, i, size);
}

// An index past the end wraps round: with 5 entries, 7 takes entry 2. A negative one is turned
// away, since its remainder could be a negative index.
CFPoint CFPosInfo::FindPos_PointList(CTVector<CFPoint> const* points, int i) {
    if (!points || points->empty() || i < 0) return {};
    return (*points)[i % points->TotalVector()];
}

// The area is cut by the object's size first, because the drawn point becomes the object's
// top-left corner. Subtracting the area's corner makes it an offset like those of the other rules.
CFPoint CFPosInfo::FindPos_Random(CFRect area, CFPoint size, bool inRect) {
    return area.CutArea(0, 0, size.x, size.y).MakeRandomPoint(inRect) - area.TopLeft();
}

CFPoint CFPosInfo::FindPos_Both(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaBoth, {area, {}, size}, i, n);
}

// The empty count is harmless, as the stepped rule never reads it.
CFPoint CFPosInfo::FindPos_Diff(CFPoint diff, tagLineCol i) {
    return InGrid(InsertType_DiffToBoth, {{}, diff, {}}, i, {});
}

CFPoint CFPosInfo::FindPos_AreaToCut(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaToCutBoth, {area, {}, size}, i, n);
}

CFPoint CFPosInfo::FindPos_AreaFill(CFRect area, tagLineCol i, tagLineCol n, CFPoint size) {
    return InGrid(InsertType_AreaFillToBoth, {area, {}, size}, i, n);
}

std::string CFPosInfo::InsertTypeToString(int type) {
    for (auto const& row : kNames) {
        if (row.type == type) return std::string(row.name);
    }
    return {};
}

int CFPosInfo::StringToInsertType(std::string_view name) {
    for (auto const& row : kNames) {
        if (row.name == name) return row.type;
    }
    // The same value as for the text "InsertType_None", so a caller can't tell an unknown name
    // from that one.
    return InsertType_None;
}
