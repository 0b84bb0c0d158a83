#pragma once

#include <concepts>
#include <span>
#include <string>
#include <string_view>

#include "Library/Base/EndMarkedList.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/InsertType.h"
#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// Answers where one object goes when a number of them is laid out in an area. Positions are top-left corners.
///
/// Index and count come as (line, column). The rules of the line insert type work on the two line halves, those of the
/// column insert type on the column halves, and all offsets add up: a horizontal rule in one word and a vertical one in
/// the other make a grid. An index out of range continues the progression; objects that don't fit are placed anyway.
class CFPosInfo {
public:
    /// Joins the side flag given to MakePos: the lane lies just outside the area instead of just inside.
    static constexpr int kLaneOutside = 0x1000;
    /// The bits that DirectToFlipType switches.
    enum Flip : int { kFlipX = 1, kFlipY = 2 };
    /// Which item of a fan stands at angle 0. The value 0 counts as kFanCenter.
    enum FanAlign : int { kFanFirst = 1, kFanCenter = 2, kFanLast = 4 };

    CFPoint m_cPosDiff;  ///< The step from one object to the next.
    CFPoint m_cPosSize;  ///< The size of one object.
    CFRect m_cPosArea;
    int m_nLineCol = 0;  ///< Objects in a row or column, for the LineColSize rules.
    int m_nLineInsertType = InsertType_None;
    int m_nColInsertType = InsertType_None;
    CTVector<int> m_vLineCol;        ///< Objects in each line, for the four corner rules.
    CTVector<CFPoint> m_vPointList;  ///< Offsets from the area's top-left corner, for the PointList rule.

    CFPosInfo() = default;
    CFPosInfo(CFPosInfo const&) = default;
    CFPosInfo& operator=(CFPosInfo const&) = default;
    virtual ~CFPosInfo() = default;

    // Setting up

    void InitFPosInfo() { ClearFPosInfo(); }
    void FreeFPosInfo() { ClearFPosInfo(); }
    /// Resets everything but the point list.
    void ClearFPosInfo();
    /// Leaves both lists as they are.
    void SetPosInfo(CFRect area, int lineType, int colType, CFPoint diff, CFPoint size, int lineCol);
    void SetInsertType(int lineType, int colType);
    void SetPosDiff(CFPoint diff) { m_cPosDiff = diff; }
    void SetPosSize(CFPoint size) { m_cPosSize = size; }
    void SetPosArea(CFRect area) { m_cPosArea = area; }
    void SetLineCol(int count) { m_nLineCol = count; }
    /// Sets area and step, and appends lines as AddLineColList does.
    void SetLineCol(CFRect area, CFPoint diff, std::convertible_to<int> auto... counts) {
        SetPosArea(area);
        SetPosDiff(diff);
        AddLineColList(counts...);
    }
    /// Appends a line and returns its index.
    int AddLineCol(int count);
    /// Appends lines up to the first count of -1 and returns the index of the last line.
    int AddLineColList(std::convertible_to<int> auto... counts) {
        return AddLines(UpToListEnd({static_cast<int>(counts)...}));
    }
    /// Returns the new entry's index.
    int AddPointList(CFPoint offset);
    void DelPointList();
    /// Whether the line insert type has all these bits.
    bool IsInsertTypeHigh(int bits) const { return (m_nLineInsertType & bits) == bits; }
    /// Moves the area, and each entry of the point list too, to `move` (absolute) or by it. Returns the area's step.
    CFPoint SetMovePosInfo(CFPoint move, bool absolute);

    // Positions. `inRect` is for the Random rule: anywhere in the area, or else on the disc around its centre.

    /// Without `useCol` the column insert type is left out.
    CFPoint FindPos(tagLineCol index, tagLineCol count, bool useCol, bool inRect) const;
    /// The same for a set-up given in the arguments. It ignores the MixAreaDiff, LineColSize, corner and PointList
    /// rules.
    static CFPoint FindPos(int lineType, int colType, CFRect area, tagLineCol index, tagLineCol count, CFPoint diff,
                           CFPoint size, bool useCol, bool inRect);
    CFPoint FindPos_PointList(int index) const;
    CFPoint FindPos_Random(bool inRect) const;

    // The offset of a single rule (see InsertType) for object i of n. A null list gives no offset.

    static CFPoint FindPos_LeftRight(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_TopBottom(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_Both(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_DiffToLeftRight(CFPoint diff, int i);
    static CFPoint FindPos_DiffToTopBottom(CFPoint diff, int i);
    static CFPoint FindPos_DiffToBoth(CFPoint diff, int i);
    static CFPoint FindPos_AreaToCutLeftRight(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_AreaToCutTopBottom(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_AreaToCutBoth(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_AreaFillToLeftRight(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_AreaFillToTopBottom(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_AreaFillToBoth(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_MixAreaDiffLeftRight(CFRect area, int i, int n, CFPoint diff, CFPoint size);
    static CFPoint FindPos_MixAreaDiffTopBottom(CFRect area, int i, int n, CFPoint diff, CFPoint size);
    static CFPoint FindPos_MixAreaDiffBoth(CFRect area, int i, int n, CFPoint diff, CFPoint size);
    static CFPoint FindPos_LineColLeftRight(CFRect area, int i, int n);
    static CFPoint FindPos_LineColTopBottom(CFRect area, int i, int n);
    static CFPoint FindPos_LineColBoth(CFRect area, int i, int n);
    static CFPoint FindPos_LineColSizeLeftRight(CFPoint diff, int i, int perLine);
    static CFPoint FindPos_LineColSizeTopBottom(CFPoint diff, int i, int perLine);
    static CFPoint FindPos_LineColLeftTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_LineColRightTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_LineColLeftBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_LineColRightBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_PointList(CTVector<CFPoint> const* points, int i);
    /// Takes two draws.
    static CFPoint FindPos_Random(CFRect area, CFPoint size, bool inRect);

    // Offsets in a grid: x from the line halves, y from the column halves.

    static CFPoint FindPos_Both(CFRect area, tagLineCol i, tagLineCol n, CFPoint size);
    static CFPoint FindPos_Diff(CFPoint diff, tagLineCol i);
    static CFPoint FindPos_AreaToCut(CFRect area, tagLineCol i, tagLineCol n, CFPoint size);
    static CFPoint FindPos_AreaFill(CFRect area, tagLineCol i, tagLineCol n, CFPoint size);

    static CFPoint FindPos_Locate(CFPoint a, CFPoint b, CFRect /*area*/) { return a - b; }

    /// The name of exactly this rule; empty for a combination and for the rules from 0x100 to 0x2000, which have none.
    static std::string InsertTypeToString(int type);
    /// InsertType_None for a text that is no name.
    static int StringToInsertType(std::string_view name);

    // Lanes and fans

    /// The lane in which objects enter at the side `edge` and cross the area: from the left along the top edge, from
    /// the right along the bottom edge, from the top down the left edge, else up the right edge.
    ///
    /// An `entry` of 0 starts the object wholly inside. Otherwise it is the part of the object that starts inside
    /// (left, top) or outside (right, bottom). Returns the rectangle that covers the object at both ends.
    static CFRect MakePos(CFPoint& start, CFPoint& end, CFPoint& direction, CFRect area, CFPoint size, CFPoint entry,
                          int edge);
    /// The velocity towards `edge`, which is against the direction of its lane; (0, 0) without a side.
    static CFPoint VelocityFromEdge(float speed, int edge);
    /// The same with the speed along that axis; `velocity` itself without a side.
    static CFPoint VelocityFromEdge(CFPoint velocity, int edge);
    /// `flip` as it is after a turn from the side `from` to the side `to`.
    static int DirectToFlipType(int flip, int from, int to);
    /// The angle of an item in a fan, in the unit of `spread`. That is the angle of the whole fan with `perGap`, else
    /// the angle between neighbours.
    static float FindRangeRotate(float spread, int index, int count, int align, bool perGap);

    // Free cells of a grid laid over the area; a rest of more than half a cell makes one more. `blocked` takes all the
    // cells that it touches, and each rectangle of `taken` (may be null) the cell of its centre.

    /// One of the free cells, or the first cell of the grid when none is. Takes one draw.
    static CFRect FindEmptyRandomArea(CFRect area, CFPoint cell, CFRect blocked, CTVector<CFRect> const* taken);
    /// Lists them in `cells` by (x index, y index), from the top down and then from left to right. Returns their
    /// number.
    static int FindEmptyArea(CFRect area, CFPoint cell, CFRect blocked, CTVector<CFRect> const* taken,
                             CTPairVector<tagLineCol, CFRect>* cells);

private:
    int AddLines(std::span<int const> counts);
    CFPoint AddRules(CFPoint offset, int type, int i, int n, bool inRect) const;
};
