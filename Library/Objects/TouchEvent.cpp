/*
 * Turns touch phases and points into event bits, and sums up a release.
 */
#include "Library/Objects/TouchEvent.h"

#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

void CTouchEvent::InitTouchEvent() {
    Release();
    InitTouch();
}

int CTouchEvent::ReleaseBits() const {
    // Outside the object a movement isn't reported.
    if (!(m_nEvent & TOUCHEVENT_IN)) return TOUCHEVENT_OWN;
    return TOUCHEVENT_OWN | TOUCHEVENT_IN | (CurToDownPoint().IsClear() ? 0 : +TOUCHEVENT_MOVE);
}

int CTouchEvent::OnTouchEvent(tagDrawImageVecTexInfo const* quad, int phase, CFPoint point) {
    int const event = TouchPhaseBit(phase);
    if (!quad || !event) return 0;
    return event | (quad->IsInDrawArea(point) ? TOUCHEVENT_IN : TOUCHEVENT_OUT);
}

int CTouchEvent::OnTouchEvent(tagDrawImageVecTexInfo const* quad, CFRect area, int phase, CFPoint point) {
    int const event = OnTouchEvent(quad, phase, point);
    // Without an event the bits are 0, so that the area alone can't add TOUCHEVENT_INAREA; a point
    // on the quad doesn't get it either.
    return event & TOUCHEVENT_OUT && area.PtInRect(point) ? event | TOUCHEVENT_INAREA : event;
}
