#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

/// The rectangle for hit tests: of `contactSize` around the centre of `area`, or with (0, 0) the area itself.
inline CFRect ContactArea(CFRect area, CFPoint contactSize) {
    return contactSize.IsClear() ? area : CFRect(area.Center(), contactSize, LRTB_CENTER);
}
