/*
 * Lays an object between the point where a touch began and the finger's present point, stretched
 * along that line and turned to it. `BeginStretch` and `FollowStretch` let the tracker take the
 * event first and then pass its points to `MakeAreaVec`, which works out the whole shape.
 * `GetObjectView` copies the shape to a record, and can do so after the up too, as that clears
 * only the tracker.
 */
#include "Library/Motion/TouchToPos.h"

#include <algorithm>

#include "Library/Base/Angle.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Vertex.h"
#include "Library/Motion/TouchInput.h"
#include "Library/View/ObjectView.h"

CTouchToPos::~CTouchToPos() { FreeTouchToPos(); }

void CTouchToPos::InitTouchToPos() {
    m_fScaleX = m_fScaleY = m_fStretchScaleY = 1;
    m_fRotate = 0;
}

void CTouchToPos::ClearTouchToPos() {
    SetType(0);
    ClearTouch(true);
    // `m_fStretchScaleY` is left as it is, so the next touch still uses it.
    ClearShape(1);
}

void CTouchToPos::ClearShape(float scaleY) {
    m_fScaleX = 1;
    m_fScaleY = scaleY;
    m_fRotate = 0;
    m_rcArea.Clear();
    m_tVertices = {};
}

void CTouchToPos::MakeAreaVec(CFPoint start, CFPoint end, float scaleY) {
    m_ptStart = start;
    m_ptEnd = end;
    // Equal points have no direction or length; the points and the scale across are kept, the rest
    // is reset.
    if (start == end) return ClearShape(scaleY);

    // Points 200 apart and a width of 50 give 4. Without a width the scale is 1, which avoids
    // dividing by zero.
    m_fScaleX = m_ptSize.x == 0 ? 1 : start.Length(end) / m_ptSize.x;
    m_fScaleY = scaleY;
    m_fRotate = start.AngleDeg(end);
    m_rcArea = CFRect(start + (end - start).Half(), m_ptSize, LRTB_CENTER);
    CVertex::MakeScaleRotate(m_tVertices.data(), m_rcArea, m_fScaleX, m_fScaleY, m_fRotate * kDegreeToRadian);
}

CFRect CTouchToPos::GetObjectView(tagObjectView* view, tagVector3* vertices) const {
    if (!view) return {};
    view->m_bImageChange = 1;
    // A 50 by 20 area at scale (4, 1) becomes 200 by 20 around the same centre; the turn is not in
    // it.
    view->m_rcArea = m_rcArea.ScaleCenter(m_fScaleX, m_fScaleY);
    view->m_ptPos = view->m_rcArea.TopLeft();
    view->m_ptScale = {m_fScaleX, m_fScaleY};
    view->m_fRotate = m_fRotate;
    view->m_nState = IsTouch();
    view->m_bVisible = m_rcArea.IsUsable();
    view->SetUserFloat(0, m_ptStart.x);
    view->SetUserFloat(1, m_ptStart.y);
    view->SetUserFloat(2, m_ptEnd.x);
    view->SetUserFloat(3, m_ptEnd.y);
    if (vertices) std::ranges::copy(m_tVertices, vertices);
    return view->m_rcArea;
}

int CTouchToPos::BeginStretch(TouchInput const& input) {
    if (!input.Begin(*this)) return 0;
    MakeAreaVec(DownPoint(), DownPoint(), m_fStretchScaleY);
    return TOUCHRESULT_DOWN;
}

int CTouchToPos::FollowStretch(TouchInput const& input, int phase) {
    if (!input.Follow(*this, phase)) return 0;
    MakeAreaVec(DownPoint(), CurPoint(), m_fStretchScaleY);
    // Comes last, because `DownPoint` and `CurPoint` are read above.
    if (phase == TOUCH_UP) CTouch::ClearTouch(true);
    return FollowResult(phase);
}

int CTouchToPos::TouchDown(CFPoint point, double time, double time2) {
    return BeginStretch({std::nullopt, point, time, time2});
}

int CTouchToPos::TouchMove(CFPoint point, double time, double time2) {
    return FollowStretch({std::nullopt, point, time, time2}, TOUCH_MOVE);
}

int CTouchToPos::TouchUp(CFPoint point, double time, double time2) {
    return FollowStretch({std::nullopt, point, time, time2}, TOUCH_UP);
}

int CTouchToPos::TouchDown(int id, CFPoint point, double time, double time2) {
    return BeginStretch({id, point, time, time2});
}

int CTouchToPos::TouchMove(int id, CFPoint point, double time, double time2) {
    return FollowStretch({id, point, time, time2}, TOUCH_MOVE);
}

int CTouchToPos::TouchUp(int id, CFPoint point, double time, double time2) {
    return FollowStretch({id, point, time, time2}, TOUCH_UP);
}
