#include "Library/Motion/Areas/AreaRow.h"

#include "Library/Base/Geometry/FPosInfo.h"

tagAreaRow::tagAreaRow(CFRect area, CFPoint size, CFPoint entry, int edge) {
    CFPosInfo::MakePos(start, end, direction, area, size, entry, edge);
}

bool tagAreaRow::IsPastEnd(CFPoint corner) const { return (corner - end).DotPoint(direction) > 0; }

bool tagAreaRow::HasLeft(CFRect region, CFRect area, CFPoint step) const {
    if (!region.OutSideRect(area)) return false;
    // Two steps, since the row may have been laid with a wider gap.
    return !IsPastEnd(area.TopLeft()) || IsPastEnd(area.TopLeft() - step * 2);
}

bool tagAreaRow::LeadsForward(CFPoint corner, CFPoint step) const {
    return (corner + step).DotPoint(direction) > corner.DotPoint(direction);
}
