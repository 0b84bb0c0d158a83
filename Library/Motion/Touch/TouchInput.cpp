/*
 * Decides whether an event belongs to a tracker's touch and passes it on, with the finger id where
 * there is one.
 */
#include "Library/Motion/Touch/TouchInput.h"

bool TouchInput::Begin(CTouch& tracker, bool wanted) const {
    // Comes before the clear, which would end the other finger's touch.
    if (id && tracker.IsTouching(*id)) return false;
    tracker.CTouch::ClearTouch(true);
    if (wanted) Feed(tracker, TOUCH_DOWN);
    return wanted;
}

bool TouchInput::Follow(CTouch& tracker, int phase) const {
    if (!(id ? tracker.IsTouch(*id) : tracker.IsTouch())) return false;
    Feed(tracker, phase);
    return true;
}

void TouchInput::Feed(CTouch& tracker, int phase) const {
    if (id) {
        tracker.OnTouch(*id, phase, point, time, time2);
    } else {
        tracker.OnTouch(phase, point, time, time2);
    }
}
