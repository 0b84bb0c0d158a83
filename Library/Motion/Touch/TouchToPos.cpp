/*
 * Stretches an object from the point where a touch went down to where the finger is now. Down,
 * move and up pass through `TouchInput` to the tracker, and its two points go to `MakeAreaVec`,
 * which keeps the shape in `m_tStretch`, `m_rcArea` and `m_tVertices`. `GetObjectView` only reads
 * these, so it can be called between the events or after them.
 */
#include "Library/Motion/Touch/TouchToPos.h"

#include <algorithm>

#include "Library/Motion/Touch/TouchInput.h"
#include "Library/View/Records/ObjectView.h"

CTouchToPos::~CTouchToPos() { FreeTouchToPos(); }

void CTouchToPos::InitTouchToPos() {
    m_tStretch.ResetTransform();
    m_fStretchScaleY = 1;
}

void CTouchToPos::ClearTouchToPos() {
    SetType(0);
    ClearTouch(true);
    m_tStretch.ResetTransform();
    m_rcArea.Clear();
    m_tVertices = {};
}

void CTouchToPos::MakeAreaVec(CFPoint start, CFPoint end, float scaleY) {
    m_rcArea = m_tStretch.Lay(start, end, scaleY, m_tVertices.data());
}

CFRect CTouchToPos::GetObjectView(tagObjectView* view, tagVector3* vertices) const {
    if (!view) return {};
    view->m_nState = IsTouch();
    // These are the corners of the last `MakeAreaVec`; a scale or angle set since then reaches the
    // record but not the corners.
    if (vertices) std::ranges::copy(m_tVertices, vertices);
    return m_tStretch.FillView(*view, m_rcArea);
}

int CTouchToPos::BeginStretch(TouchInput const& input) {
    if (!input.Begin(*this)) return 0;
    // Equal points give an empty area, so nothing shows until the finger moves.
    MakeAreaVec(DownPoint(), DownPoint(), m_fStretchScaleY);
    return TOUCHRESULT_DOWN;
}

int CTouchToPos::FollowStretch(TouchInput const& input, int phase) {
    if (!input.Follow(*this, phase)) return 0;
    MakeAreaVec(DownPoint(), CurPoint(), m_fStretchScaleY);
    // Only after the shape is made, since the points come from the tracker.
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
