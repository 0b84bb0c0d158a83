/*
 * Keeps running timers in a list, each paired with the object to call. Update works in two passes:
 * the first advances every timer and marks those that ran out, the second takes the marked ones
 * out and calls their objects. As the marks live in the entries, handlers may add or remove timers
 * between two calls.
 */
#include "Library/Objects/ObjectTimer.h"

#include "Library/Objects/ObjectBase.h"

tagObjectTimer::tagObjectTimer(double length, unsigned object, unsigned timer)
    : m_nObjectID(object), m_nTimerID(timer) {
    m_tTimer.SetTimer(length);
    m_tTimer.Play();
}

int CObject_Timer::AddObject_Timer(double length, CObject_Base* object, unsigned timer) {
    return object ? AddObject_Timer(length, object->GetObjectID(), object, timer) : -1;
}

int CObject_Timer::AddObject_Timer(double length, unsigned id, CObject_Base* object, unsigned timer) {
    return object ? AddVector(tagObjectTimer(length, id, timer), object) : -1;
}

int CObject_Timer::FindObject_Timer(CObject_Base const* object, unsigned timer) const {
    auto const found = std::find_if(begin(), end(), [&](auto const& entry) {
        return entry.second == object && (timer == kAnyTimer || entry.first.m_nTimerID == timer);
    });
    return object && found != end() ? static_cast<int>(found - begin()) : -1;
}

int CObject_Timer::FindDelObject_Timer(CObject_Base const* object) {
    if (object) std::erase_if(*GetVectorPtr(), [&](auto const& entry) { return entry.second == object; });
    return -1;
}

int CObject_Timer::FindDelObject_Timer(CObject_Base const* object, unsigned timer) {
    int const position = FindObject_Timer(object, timer);
    DelVector(position);
    return position;
}

void CObject_Timer::Update(double dt) {
    CObject_Pass const pass;
    for (auto& [timer, object] : *this) {
        if (timer.m_tTimer.Update(dt)) timer.m_bDue = true;
    }
    auto const isDue = [](auto const& entry) { return entry.first.m_bDue; };
    // The search begins anew after each call, as a handler may have changed the list and made
    // iterators invalid. Timers that a handler adds are unmarked, and wait for the next Update.
    for (auto due = begin(); (due = std::find_if(begin(), end(), isDue)) != end();) {
        // A copy, since the entry is gone before the call. Erasing first lets the handler start
        // the same timer again without losing it.
        auto const [timer, object] = *due;
        erase(due);
        object->OnTimer(timer.m_nObjectID, timer.m_nTimerID, timer.m_tTimer.m_dTimer);
    }
}
