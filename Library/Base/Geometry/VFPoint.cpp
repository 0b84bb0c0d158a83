#include "Library/Base/Geometry/VFPoint.h"

#include <algorithm>

CFRect CTVFPoint::MakeOutRect() {
    if (empty()) return m_cOutRect;
    CFRect around(front(), 0, 0);
    for (CFPoint const& p : *this) {
        around = {std::min(around.left, p.x), std::min(around.top, p.y), std::max(around.right, p.x),
                  std::max(around.bottom, p.y)};
    }
    return m_cOutRect = around;
}
