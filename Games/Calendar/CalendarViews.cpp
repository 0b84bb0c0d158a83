// What the test view draws.

#include "Games/Calendar/Calendar.h"
#include "Library/Base/Time/LunarDate.h"
#include "Library/View/Records/ObjectView.h"

namespace {

// Bits that add up in `m_nFlip`: a holiday on a Sunday gives 3.
enum { DAYFLAG_SUNDAY = 1, DAYFLAG_HOLIDAY = 2 };

// The casts keep the colour parts within a byte by wrapping. Id 3 gives 90 and 165, while id 9
// gives 270 and -15, which become 14 and 241.
void ShowSticker(tagObjectView& view, int id, CFPoint point) {
    view.SetType(static_cast<short>(id), 0);
    view.m_ptPos = point;
    view.m_bImageChange = 1;
    view.SetColor({static_cast<std::uint8_t>(30 * id), static_cast<std::uint8_t>(255 - 30 * id), 100, 255});
}

}  // namespace

// An empty rectangle means that there is no view or no such cell. Without a current month the
// cell's rectangle is still answered, but the view is marked invisible.
CFRect CCalendar::GetObjectView_Day(int w, int d, tagObjectView* view, bool lunar) const {
    if (!view) return {};
    view->ClearObjectView();
    if (!IsDayCell(w, d)) return {};
    CFRect const& cell = m_rcCells[w][d];
    view->m_ptPos = cell.TopLeft();
    view->m_bImageChange = 1;

    CMonth* month = nullptr;
    if (!GetCalendar(&month)) {
        view->m_bVisible = 0;
        view->SetColor({static_cast<std::uint8_t>(10 * w), static_cast<std::uint8_t>(10 * d), 255, 255});
        return cell;
    }
    int const day = month->GetDay(w, d);
    tagLunar_Info date;
    if (lunar && ToTimer::SolarToLunar(m_nYear, m_nMonth, day, &date)) {
        view->SetType(static_cast<short>(date.m_nMonth), static_cast<short>(date.m_nDay));
    }
    view->SetType(static_cast<short>(day), static_cast<short>(month->m_cStickers[w][d].TotalVector()));
    view->m_bVisible = view->Type() != 0;

    bool const isHoliday = m_cHolidays.FindBeginVector(tagYMD(m_nYear, m_nMonth, day)) >= 0;
    bool const isSunday = d == 0;
    view->m_nFlip = (isHoliday ? DAYFLAG_HOLIDAY : 0) | (isSunday ? DAYFLAG_SUNDAY : 0);
    // The first colour part tells of a holiday and the second of a Sunday, so a day that is both
    // gets 128 in each.
    view->SetColor(
        {static_cast<std::uint8_t>(isHoliday ? 128 : 0), static_cast<std::uint8_t>(isSunday ? 128 : 0), 255, 255});
    return cell;
}

int CCalendar::GetObjectViewTotal_DayEvent(int w, int d) const {
    CMonth* month = nullptr;
    return IsDayCell(w, d) && GetCalendar(&month) ? month->m_cStickers[w][d].TotalVector() : 0;
}

// The view is cleared before the checks, so a failed call leaves no earlier sticker in it. The
// rectangle answered has no size and gives only the sticker's centre.
CFRect CCalendar::GetObjectView_DayEvent(int w, int d, int index, tagObjectView* view) const {
    if (!view) return {};
    view->ClearObjectView();
    CMonth* month = nullptr;
    int id = 0;
    CFPoint point;
    if (!IsDayCell(w, d) || !GetCalendar(&month) || !month->m_cStickers[w][d].GetVector(index, id, point)) return {};
    ShowSticker(*view, id, point);
    return CFRect(point, CFPoint());
}

// Shows an entry of `m_cEvent` at the corner of its own area, and answers that whole area.
CFRect CCalendar::GetObjectView_Event(int index, tagObjectView* view) const {
    if (!view) return {};
    view->ClearObjectView();
    tagCalendarEvent slot;
    if (!m_cEvent.GetVector(index, slot)) return {};
    ShowSticker(*view, slot.m_nID, slot.m_rcArea.TopLeft());
    return slot.m_rcArea;
}

// The two results differ on purpose of place: the view follows the current touch point, while the
// rectangle is the area of the entry in `m_cEvent`.
CFRect CCalendar::GetObjectView_SelectEvent(tagObjectView* view) {
    if (!view) return {};
    view->ClearObjectView();
    tagCalendarEvent* slot = nullptr;
    if (!m_cEvent.GetEvent(&slot)) return {};
    ShowSticker(*view, slot->m_nID, m_cTouch.CurPoint());
    return slot->m_rcArea;
}
