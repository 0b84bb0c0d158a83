/*
 * Swings a value between two bounds while the state is on, and keeps one sticker in hand from
 * touch to touch. A point becomes an id in TakeFrom, and m_nSelect holds that id until another
 * replaces it or a call clears it. Slots get the ids 1, 2, 3 in vector order, so GetEvent finds a
 * slot at its id less one.
 */
#include "Games/Calendar/CalendarEvent.h"

void CEventState::InitEventState() {
    m_fFrom = m_fTo = 0;
    m_bReverse = m_bEnable = false;
}

float CEventState::SetEventState(float from, float to, double duration) {
    m_fFrom = from;
    m_fTo = to;
    SetProcess(duration);
    return m_fValue = ValueAt(0.5f);
}

bool CEventState::SetEnable(bool on) {
    m_bEnable = on;
    // Half of the run fits the middle value at rest, so the swing starts without a jump.
    if (on) Play(EndProcess() / 2);
    m_fValue = ValueAt(on ? FPowRate(m_bReverse) : 0.5f);
    return on;
}

bool CEventState::UpdateEventState(double dt) {
    if (!m_bEnable) return false;
    if (IsUpdateNormalToEnd(dt, /*loop=*/true)) m_bReverse = !m_bReverse;
    m_fValue = ValueAt(FPowRate(m_bReverse));
    return true;
}

void CCalendarEvent::InitCalendarEvent() {
    m_nSelect = 0;
    m_nTouchType = 0;
}

void CCalendarEvent::CreateCalendarEvent(float from, float to, double duration) {
    SetEventState(from, to, duration);
    SetCalendarEventArea({69, 584}, {58, 66}, {70, 0});
}

void CCalendarEvent::SetCalendarEventArea(CFPoint origin, CFPoint size, CFPoint step) {
    DelVector();
    for (int i = 0; i < kStickerKinds; ++i) {
        AddVector(tagCalendarEvent{i + 1, CFRect(origin + CFPoint(step.x * i, step.y), size)});
    }
}

bool CCalendarEvent::SetEnable(bool on) {
    CEventState::SetEnable(on);
    if (!IsEnable()) ClearCalendarEvent();
    return IsEnable();
}

void CCalendarEvent::SetTouchType(int type) {
    m_nTouchType = type;
    ClearCalendarEvent();
}

bool CCalendarEvent::GetEvent(tagCalendarEvent** slot) { return IsEvent() && GetVectorPtr(m_nSelect - 1, slot); }

bool CCalendarEvent::TakeFrom(CFPoint point) {
    for (tagCalendarEvent const& slot : *this) {
        if (!slot.m_rcArea.PtInRect(point)) continue;
        SetSelect(slot.m_nID);
        return true;
    }
    return false;
}

int CCalendarEvent::TouchDown(CFPoint point) {
    if (IsEnable() || IsEvent()) TakeFrom(point);
    return m_nSelect;
}

int CCalendarEvent::TouchUp(CFPoint point) {
    if (!IsEnable() && !IsEvent()) return 0;
    // Kept before the branches, because the end of a drag clears the selection that is answered.
    int id = m_nSelect;
    if (IsDrag()) {
        ClearCalendarEvent();
    } else {
        // A tap beside the slots answers 0 but leaves an earlier choice in hand.
        id = TakeFrom(point) ? m_nSelect : 0;
    }
    return id;
}
