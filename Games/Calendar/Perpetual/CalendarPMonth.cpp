/*
 * Draws one month as a page: the table's background, then a picture for each day at its cell. The
 * days and cells come from the shared calendar, which must already hold the month, or the page
 * gets no days.
 */
#include "Games/Calendar/Perpetual/CalendarPMonth.h"

#include <algorithm>

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Library/Base/Texts/ToString.h"

// Red goes before blue, so a Saturday that is a holiday is red. Only black names pad the number:
// day 5 is "nred_5.png" but "nblk_05.png".
std::string GetDayName(int day, int, int weekday, bool holiday) {
    if (weekday == 0 || holiday) return ToString::Format("nred_%d.png", day);
    return ToString::Format(weekday == kWeekDays - 1 ? "nblue_%d.png" : "nblk_%02d.png", day);
}

void CCalendarPMonth::SetCalendarPMonth(int year, int month) {
    if (!m_pSpriteMgr || !m_pBackSprite) return;
    m_nYear = year;
    m_nMonth = month;
    CreateMgrSprite("table_bg.png", {0, 99}, {}, 1, 0, engine::kOpaque);
    DelMgrSprite();

    CCalendar const& calendar = gcSelection.m_cCalendar;
    CMonth* shown = nullptr;
    if (calendar.FindCalendar(year, month, &shown) < 0) return;
    CTVector<tagYMD> holidays;
    calendar.MakeHollyDay(year, month, &holidays);
    ForEachCell([&](int w, int d) {
        int const day = shown->GetDay(w, d);
        if (day <= 0) return;
        // The list was made for this month, so comparing the day's number is enough.
        bool const isHoliday = std::ranges::find(holidays, day, &tagYMD::m_nDay) != holidays.end();
        CFRect const& cell = calendar.m_rcCells[w][d];
        AddSetMgrSprite(GetDayName(day, w, d, isHoliday), {cell.left + 5, cell.top + 6}, 1, 0, engine::kOpaque);
    });
}
