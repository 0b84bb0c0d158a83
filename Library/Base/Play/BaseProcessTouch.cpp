// How a game process takes touches.
#include <algorithm>

#include "Library/Base/Play/BaseProcess.h"

namespace {

/// The forms of a handler differ in what stands before the phase: nothing, a finger's id, or an area.
int TrackDown(CTouch& tracker, CFPoint point, double time, double time2, auto... form) {
    tracker.ClearTouch(true);
    // An empty pack, an id or an area each picks its own overload of the tracker's `OnTouch`.
    tracker.OnTouch(form..., TOUCH_DOWN, point, time, time2);
    return TOUCHRESULT_DOWN;
}

/// A move or an up, which counts only after a down.
int TrackHeld(CTouch& tracker, int phase, CFPoint point, double time, double time2, auto... form) {
    if (!tracker.IsTouch()) return 0;
    tracker.OnTouch(form..., phase, point, time, time2);
    return phase == TOUCH_MOVE ? TOUCHRESULT_MOVE : TOUCHRESULT_UP;
}

int Dispatch(CBaseProcess& process, int phase, auto... arguments) {
    // While this is false no phase gets through, an up included, and the tracker keeps what it
    // had.
    if (!process.IsTouchEnable()) return 0;
    switch (phase) {
        // The types of the arguments choose the family of handlers, and the virtual call lets a
        // game's override run.
        case TOUCH_DOWN: return process.TouchDown(arguments...);
        case TOUCH_MOVE: return process.TouchMove(arguments...);
        case TOUCH_UP: return process.TouchUp(arguments...);
        default: return 0;
    }
}

}  // namespace

int CBaseProcess::OnTouch(int phase, CFPoint point, double time, double time2, tagHyperInt*) {
    return Dispatch(*this, phase, point, time, time2);
}

int CBaseProcess::OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt*) {
    return Dispatch(*this, phase, id, point, time, time2);
}

int CBaseProcess::TouchDown(CFPoint point, double time, double time2) {
    return TrackDown(m_cTouch, point, time, time2);
}

int CBaseProcess::TouchMove(CFPoint point, double time, double time2) {
    return TrackHeld(m_cTouch, TOUCH_MOVE, point, time, time2);
}

int CBaseProcess::TouchUp(CFPoint point, double time, double time2) {
    return TrackHeld(m_cTouch, TOUCH_UP, point, time, time2);
}

int CBaseProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    // Tested before `TrackDown`, because that clears the tracker at once, and with it the touch
    // that is to be kept.
    return m_cTouch.IsTouching(id) ? 0 : TrackDown(m_cTouch, point, time, time2, id);
}

int CBaseProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    return m_cTouch.IsTouch(id) ? TrackHeld(m_cTouch, TOUCH_MOVE, point, time, time2, id) : 0;
}

int CBaseProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    return m_cTouch.IsTouch(id) ? TrackHeld(m_cTouch, TOUCH_UP, point, time, time2, id) : 0;
}

int CBaseProcess::TouchDown(CFPoint point, CFRect area, double time, double time2) {
    if (area.PtInRect(point)) return TrackDown(m_cTouch, point, time, time2);
    // A down outside also ends an earlier touch; otherwise moves inside the area would go on with
    // it.
    m_cTouch.ClearTouch(true);
    return 0;
}

int CBaseProcess::TouchMove(CFPoint point, CFRect area, double time, double time2) {
    // A point outside leaves the tracker as it is, so a finger can leave the area and come back
    // within the same touch.
    return area.PtInRect(point) ? TrackHeld(m_cTouch, TOUCH_MOVE, point, time, time2) : 0;
}

int CBaseProcess::TouchUp(CFPoint point, CFRect area, double time, double time2) {
    return area.PtInRect(point) ? TrackHeld(m_cTouch, TOUCH_UP, point, time, time2) : 0;
}

int CBaseProcess::TouchDown(CFRect area, CFPoint point, double time, double time2) {
    // The area isn't tested here but handed to the tracker with the point, so a down outside
    // starts a touch too.
    return TrackDown(m_cTouch, point, time, time2, area);
}

int CBaseProcess::TouchMove(CFRect area, CFPoint point, double time, double time2) {
    return TrackHeld(m_cTouch, TOUCH_MOVE, point, time, time2, area);
}

int CBaseProcess::TouchUp(CFRect area, CFPoint point, double time, double time2) {
    return TrackHeld(m_cTouch, TOUCH_UP, point, time, time2, area);
}

void CBaseProcess::TouchCurPrev(CTPairVector<double, CFPoint>* history, int keep, double factor, double minTime) {
    if (!history) return;
    double const time = m_cTouch.CurToPrevTime();
    // Added before the trim, so that the new entry counts among those kept. A time of 0.05 with a
    // factor of 1000 gives the key 50.
    if (time >= minTime) history->AddVector(time * factor, m_cTouch.CurToPrevPoint().GetNormalize());
    // The second index is deleted too: of 10 entries with a `keep` of 4, 0 to 5 go. A negative
    // `keep` counts as 0 here and empties the list.
    if (keep != 0) history->DelVector(0, history->TotalVector() - std::max(keep, 0) - 1);
}
