/*
 * Records the points of one finger's drag and tracks its state in flag bits.
 */
#include "Library/Motion/Bodies/VTouch.h"

void CVTouch::TouchDown(tagVector2 point, double time) {
    m_tDown.SetTouch(point, time);
    m_tCurrent = m_tDown;
    m_nTouchFlags = VTOUCH_DOWN;
}

bool CVTouch::TouchMove(tagVector2 point, double time) {
    m_tPrev = m_tCurrent;
    m_tCurrent.SetTouch(point, time);
    if (!(m_nTouchFlags & VTOUCH_DOWN)) return false;
    m_nTouchFlags |= VTOUCH_MOVE;
    return true;
}

bool CVTouch::TouchUp(tagVector2 point, double time) {
    m_tPrev = m_tCurrent;
    // The lift leaves m_tCurrent alone, because DiffUp measures from there. Without a touch down
    // before it, the flags are cleared and the answer is false.
    m_tUp.SetTouch(point, time);
    if (!(m_nTouchFlags & VTOUCH_DOWN)) {
        m_nTouchFlags = 0;
        return false;
    }
    m_nTouchFlags |= VTOUCH_UP;
    return true;
}

void CVTouch::TouchClear() {
    m_nTouchFlags = 0;
    m_tCurrent = m_tPrev = m_tDown = m_tUp = {};
}
