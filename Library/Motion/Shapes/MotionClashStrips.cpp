// The scrolling strips of CMotionClash.
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/MotionClash.h"

namespace {

/// Appends an area that covers the cell; null when none could be made.
CMotionArea* AddCell(CMotionClash::AreaList& list, CFPoint corner, CFPoint size) {
    // The cell has only its key here; the next line gives it its place and size. The corner counts
    // as the top left, and the area is set from the centre of the cell.
    CMotionArea* area = AddKeyedByID(list);
    if (area) area->Area(CFRect(corner, size).Center(), size, LRTB_CENTER);
    return area;
}

}  // namespace

// Lays a fresh strip from one edge to fill the region. The cells get no pace here, so a strip that
// scrolls needs PaceArea afterwards.
void CMotionClash::MakeArea(AreaList* list, CFRect region, CFPoint size, CFPoint gap, int edge) {
    if (!list) return;
    list->DelVector();
    tagAreaRow const row(region, size, CFPoint(), edge);
    row.Lay(row.Step(size, gap), [&](CFPoint corner) { return AddCell(*list, corner, size); });
}

int CMotionClash::PaceArea(AreaList* list, CFPoint velocity, float pace, CFPoint extraAcc) {
    if (!list) return 0;
    for (auto const& [key, area] : *list) area->SetPace(velocity, pace, extraAcc);
    return 0;
}

int CMotionClash::PaceArea(AreaList* list, int edge, float speed, float pace, CFPoint extraAcc) {
    return PaceArea(list, CFPosInfo::VelocityFromEdge(speed, edge), pace, extraAcc);
}

// Needs the size, gap and edge that MakeArea was given, or the new cells fall out of step with the
// old ones. An empty strip stays empty, since new cells are laid onward from a last one.
bool CMotionClash::CheckOverArea(AreaList* list, CFRect region, float speed, float pace, CFPoint extraAcc, CFPoint size,
                                 CFPoint gap, int edge) {
    if (!list || list->IsEmpty()) return false;

    tagAreaRow const row(region, size, CFPoint(), edge);
    CFPoint const step = row.Step(size, gap);
    // The strip goes on behind its last area, also when that one is about to go.
    CFPoint const last = list->back().second->Area().TopLeft();
    bool const removed =
        std::erase_if(*list, [&](auto const& entry) { return row.HasLeft(region, entry.second->Area(), step); });

    // Runs even when nothing was removed, while the result tells only of removals. New cells get
    // their pace here, as the earlier ones already have theirs.
    row.Refill(last, step, [&](CFPoint corner) {
        CMotionArea* area = AddCell(*list, corner, size);
        if (area) area->SetPace(CFPosInfo::VelocityFromEdge(speed, edge), pace, extraAcc);
        return area;
    });
    return removed;
}
