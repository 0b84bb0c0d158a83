/*
 * Fills view records for the strip's rectangles and arcs through one shared template, which adds
 * the hit points.
 */
#include "Games/Drag/DragMotionMgr.h"

#include "Library/View/Records/ObjectView.h"

namespace {

template <class Shape>
CFRect ViewAlive(CTMotionMgr<Shape> const& set, int index, tagObjectView* view) {
    CMotion* member = nullptr;
    if (!view || !set.GetMotionMgr(index, member) || !member) return {};
    CFRect const area = member->GetObjectView(view, nullptr);
    // Written after GetObjectView has filled the record. The cast relies on the set's members
    // being of type Shape.
    view->m_nUser[0] = static_cast<Shape*>(member)->m_nAlive;
    return area;
}

}  // namespace

CFRect CMMotionMgr::GetObjectView_AreaMotion(int index, tagObjectView* view) { return ViewAlive(*this, index, view); }

CFRect CMMotionMgr::GetObjectView_ArcMotion(int index, tagObjectView* view) { return ViewAlive(m_cArcs, index, view); }
