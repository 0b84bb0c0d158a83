/*
 * Stores in `Lay` how a picture must be stretched and turned to reach between two points, which
 * `FillView` then writes to a view record, given the rectangle that `Lay` returned.
 */
#include "Library/Motion/Touch/Stretch.h"

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"

void tagStretch::ResetTransform() {
    scale = {1, 1};
    rotate = 0;
}

CFRect tagStretch::Lay(CFPoint from, CFPoint to, float scaleAcross, tagVector3* quad) {
    start = from;
    end = to;
    scale = {1, scaleAcross};
    rotate = 0;
    CFRect rect;
    if (start != end) {
        // Points 200 apart with a picture 50 long give 4; a zero length keeps 1 instead of
        // dividing by zero.
        if (size.x != 0) scale.x = start.Length(end) / size.x;
        rotate = start.AngleDeg(end);
        rect = CFRect(end.CenterPoint(start), size, LRTB_CENTER);
    }
    // With equal points `rect` is still empty here.
    CVertex::MakeScaleRotate(quad, rect, scale.x, scale.y, rotate * kDegreeToRadian);
    return rect;
}

CFRect tagStretch::FillView(tagObjectView& view, CFRect rect) const {
    view.m_bImageChange = true;
    view.m_rcArea = rect.ScaleCenter(scale);
    view.m_ptPos = view.m_rcArea.TopLeft();
    view.m_ptScale = scale;
    view.m_fRotate = rotate;
    view.m_bVisible = rect.IsUsable();
    view.SetUserFloat(0, start.x);
    view.SetUserFloat(1, start.y);
    view.SetUserFloat(2, end.x);
    view.SetUserFloat(3, end.y);
    return view.m_rcArea;
}
