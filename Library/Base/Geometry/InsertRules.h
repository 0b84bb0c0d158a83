#pragma once

#include <string>
#include <string_view>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/InsertType.h"
#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/Vector.h"

/// The placement rules of `CFPosInfo` one by one, for which hardly anybody asks: `CFPosInfo::FindPos` takes them from
/// the insert types.
class CInsertRules {
public:
    // The offset of a single rule (see InsertType) for object i of n. A null list gives no offset.

    static CFPoint FindPos_LeftRight(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_TopBottom(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_Both(CFRect area, int i, int n, CFPoint size);
    static CFPoint FindPos_DiffToLeftRight(CFPoint diff, int i);
    static CFPoint FindPos_DiffToTopBottom(CFPoint diff, int i);
    static CFPoint FindPos_DiffToBoth(CFPoint diff, int i);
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
    static CFPoint FindPos_LineColRightTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_LineColLeftBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    static CFPoint FindPos_LineColRightBottom(CTVector<int> const* lines, CFRect area, int i, CFPoint size);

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

protected:
    /// `corner` (LRTB flags) is where the lines begin. No offset when no line holds object `i`.
    static CFPoint InLines(int corner, CTVector<int> const* lines, CFRect area, int i, CFPoint size);
    /// Adds the offsets of those rules in `type` that work on each axis by itself.
    static CFPoint AddAxisRules(CFPoint pos, int type, CFRect area, CFPoint diff, CFPoint size, int i, int n);

private:
    static CFPoint InGrid(int bothAxes, CFRect area, CFPoint diff, CFPoint size, tagLineCol i, tagLineCol n);
};
