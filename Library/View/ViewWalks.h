#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairPVector.h"

/// A view whose `OnProcess` answers with this bit ends the step of its list.
enum { VIEWPROCESS_BREAK = 0x1 };

/// How a list passes a step, a touch or a drawing on to its views, and a manager to its lists. Each answers as the last
/// entry that it reached, 0 without entries. They go by index, since what they call may add and drop entries.
namespace viewwalks {

template <class T>
int Step(CTPairPVector<unsigned int, T> const& list, double dt) {
    int result = 0;
    T* entry = nullptr;
    for (int i = 0; !(result & VIEWPROCESS_BREAK) && list.GetVectorPtr(i, &entry); ++i) result = entry->OnProcess(dt);
    return result;
}

/// From the last to the first.
template <class T>
int Touch(CTPairPVector<unsigned int, T> const& list, int phase, CFPoint point, double time, double time2) {
    int result = 0;
    T* entry = nullptr;
    for (int i = list.TotalVector() - 1; list.GetVectorPtr(i, &entry); --i) {
        result = entry->OnTouch(phase, point, time, time2);
    }
    return result;
}

template <class T>
int Draw(CTPairPVector<unsigned int, T> const& list) {
    int result = 0;
    T* entry = nullptr;
    for (int i = 0; list.GetVectorPtr(i, &entry); ++i) result = entry->OnDraw();
    return result;
}

}  // namespace viewwalks
