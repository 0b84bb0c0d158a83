#include "Library/Motion/Areas/AreaRow.h"

#include "Library/Base/Geometry/FPosInfo.h"

tagAreaRow::tagAreaRow(CFRect area, CFPoint size, CFPoint entry, int edge) {
    CFPosInfo::MakePos(start, end, direction, area, size, entry, edge);
}

bool tagAreaRow::IsPastEnd(CFPoint corner) const { return (corner - end).DotPoint(direction) > 0; }

bool tagAreaRow::HasLeft(CFRect region, CFRect area) const {
    return region.OutSideRect(area) && !IsPastEnd(area.TopLeft());
}

bool tagAreaRow::LeadsForward(CFPoint corner, CFPoint step) const {
    return (corner + step).DotPoint(direction) > corner.DotPoint(direction);
}
