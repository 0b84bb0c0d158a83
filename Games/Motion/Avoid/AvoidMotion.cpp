/*
 * Adds a shape's eigen value and its rate to the shape's own view record, either for a given shape
 * or for a manager's member found by index.
 */
#include "Games/Motion/Avoid/AvoidMotion.h"

#include "Library/Motion/Shapes/MotionMgr.h"
#include "Library/View/Records/ObjectView.h"

CFRect GetAliveView(CMotion& shape, tagObjectView* view) {
    if (!view) return {};
    CFRect const area = shape.GetObjectView(view, nullptr);
    view->SetUserFloat(0, shape.GetEigenValue());
    view->SetUserFloat(1, shape.RateEigenValue());
    return area;
}

CFRect GetAliveView(CMotionMgr const& shapes, int index, tagObjectView* view) {
    CMotion* shape = nullptr;
    return shapes.GetMotionMgr(index, shape) ? GetAliveView(*shape, view) : CFRect();
}
