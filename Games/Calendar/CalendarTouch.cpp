// What a finger does on the days.

#include "Games/Calendar/Calendar.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Time/ProcessSkip.h"

// A cell without a day never holds the point. `GetDay` answers 0 outside the page, so `m_rcCells`
// is indexed only with a cell that exists.
bool CCalendar::IsInCell(CMonth const* month, int w, int d, CFPoint point) const {
    if (!month || month->GetDay(w, d) <= 0) return false;
    CFRect const& cell = m_rcCells[w][d];
    // A folded row has the lower right halves of the cells that it shares.
    return w < m_nFoldRow ? cell.PtInRect(point) : cell.PtInRectToAngleTLBR(point) == (LRTB_RIGHT | LRTB_BOTTOM);
}

// Moves the month's selection to the cell when the point lies in it. `PtInAreaDayTouch` makes the
// same test but notes only the touched cell, so a moving finger leaves the selection alone.
int CCalendar::PtInAreaDay(CMonth* month, int w, int d, CFPoint point) {
    if (!IsInCell(month, w, d, point)) return 0;
    month->SetSelect(w, d);
    return month->GetDay(w, d);
}

int CCalendar::PtInAreaDayTouch(CMonth* month, int w, int d, CFPoint point) {
    if (!IsInCell(month, w, d, point)) return 0;
    m_tTouchCell.SetHyperInt(w, d);
    return month->GetDay(w, d);
}

// With the touched cell at (-1, -1), `GetDay` answers 0, the same as without a month.
int CCalendar::GetTouchDay() const {
    CMonth* month = nullptr;
    return GetCalendar(&month) ? month->GetDay(GetTouchW(), GetTouchD()) : 0;
}

void CCalendar::RecordTouch(int phase, CFPoint point) {
    double const now = CProcessSkip::GetProcess();
    m_cTouch.OnTouch(phase, point, now, now);
}

// Asks `m_cEvent` first, before any day is looked at. What was remembered of an earlier sticker is
// dropped even on a miss, so `TouchCancel` can't put an old one back.
bool CCalendar::TouchDownTab(CFPoint point) {
    m_tTaken = {};
    if (m_cEvent.TouchDown(point) == 0) return false;
    RecordTouch(TOUCH_DOWN, point);
    return true;
}

// Answers the id of a sticker that was picked up when dragging, but the day under the finger when
// tapping. It is 0 too when `m_cEvent` took the touch.
int CCalendar::TouchDown(CFPoint point, CFPoint size) {
    if (TouchDownTab(point)) return 0;
    CMonth* month = nullptr;
    if (!GetCalendar(&month)) return 0;
    month->ClearInit();
    m_tTouchCell.SetHyperInt(-1, -1);

    bool const drags = m_cEvent.IsDrag();
    return FindCellFromLast([&](int w, int d) {
        // A tap takes a sticker when the finger is lifted, so it only looks now.
        int const sticker = month->FindSticker(w, d, point, size);
        // Must be read before `month->TouchDown`, which may delete the sticker from its list.
        // `TouchCancel` needs the place to put it back.
        CFPoint const place = sticker >= 0 ? month->m_cStickers[w][d][sticker].second : CFPoint();
        int const id = month->TouchDown(w, d, point, size, drags && m_cEvent.IsEnable());
        if (id != 0) {
            m_tTaken = {month->GetID(), w, d, place};
            RecordTouch(TOUCH_DOWN, point);
            m_cEvent.SetSelect(id);
            m_tTouchCell.SetHyperInt(w, d);
            return id;
        }
        int const day = PtInAreaDay(month, w, d, point);
        if (day != 0) m_tTouchCell.SetHyperInt(w, d);
        // When dragging, the search goes on past the day it found. If a sticker of cell (1, 3)
        // covers the point in cell (2, 3), the visit to (2, 3) selects that day and answers 0, and
        // the visit to (1, 3) still picks the sticker up.
        return drags ? 0 : day;  // A sticker of another day may reach over this one.
    });
}

int CCalendar::TouchMove(CFPoint point, CFPoint) {
    if (CMonth* month = nullptr; GetCalendar(&month)) {
        // Reset first, so a finger that has left the days leaves no touched cell behind. This
        // happens whether or not a sticker is under way.
        m_tTouchCell.SetHyperInt(-1, -1);
        FindCellFromLast([&](int w, int d) { return PtInAreaDayTouch(month, w, d, point); });
    }
    if (!m_cEvent.IsEvent()) return 0;
    RecordTouch(TOUCH_MOVE, point);
    return m_cTouch.m_nEvent;
}

// Answers the day that got the sticker. With 0 nothing was stored, and the caller decides what
// becomes of the sticker.
int CCalendar::PutSticker(CMonth* month, int id, CFPoint point) {
    return FindCellFromLast([&](int w, int d) {
        int const day = PtInAreaDay(month, w, d, point);
        if (day != 0) {
            month->SetEvent(w, d, id, point);
            m_tTouchCell.SetHyperInt(w, d);
        }
        return day;
    });
}

// Dragging puts the sticker down now. Tapping needs two touches: one takes a sticker off its day
// and selects it, a later one puts it on a day.
int CCalendar::TouchUp(CFPoint point, CFPoint size) {
    m_tTaken = {};
    RecordTouch(TOUCH_UP, point);
    int const id = m_cEvent.TouchUp(point);
    CMonth* month = nullptr;
    if (!GetCalendar(&month)) return 0;

    if (m_cEvent.IsDrag()) {
        int const day = id != 0 ? PutSticker(month, id, point) : 0;
        if (day == 0) m_cEvent.ClearCalendarEvent();
        return day;
    }
    if (m_cEvent.IsEvent()) {
        int const day = PutSticker(month, m_cEvent.m_nSelect, point);
        // The selection outlives this touch only if the point met no day while `m_cEvent.TouchUp`
        // answered an id.
        if (day != 0 || id == 0) m_cEvent.ClearCalendarEvent();
        return day;
    }
    int const taken = month->TouchUp(point, size);
    if (taken != 0) {
        // Noted as a press although the finger is lifting, because the sticker has just become the
        // selected one and `GetObjectView_SelectEvent` draws it at the current touch point.
        RecordTouch(TOUCH_DOWN, point);
        m_cEvent.SetSelect(taken);
    }
    return taken;
}

void CCalendar::TouchCancel() {
    if (!m_cEvent.IsDrag()) return;  // What was tapped is not under the finger.
    CMonth* month = nullptr;
    // The month is looked up by its key, not taken from the view, so the sticker returns to its
    // own month even if another is current by now.
    if (m_cEvent.IsEvent() && FindBeginVector(m_tTaken.month, &month) >= 0) {
        month->SetEvent(m_tTaken.w, m_tTaken.d, m_cEvent.m_nSelect, m_tTaken.point);
    }
    m_tTaken = {};
    m_cEvent.ClearCalendarEvent();
}

int CCalendar::OnTouch(int phase, CFPoint point, double, double, tagHyperInt*) {
    switch (phase) {
        case TOUCH_DOWN: return TouchDown(point, m_ptStickerSize);
        case TOUCH_MOVE: return TouchMove(point, m_ptStickerSize);
        case TOUCH_UP: return TouchUp(point, m_ptStickerSize);
        default: return 0;
    }
}

int CCalendar::OnTouch(int, int phase, CFPoint point, double time, double time2, tagHyperInt* out) {
    return OnTouch(phase, point, time, time2, out);
}
