#pragma once

#include <string>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/ToTimer.h"

// A month is known by its key, which is above 0.

constexpr int MonthKey(int year, int month) { return (month & 0x7fff) << 16 | (year & 0x7fff); }
constexpr int YearOfMonthKey(int key) { return key & 0x7fff; }
constexpr int MonthOfMonthKey(int key) { return key >> 16 & 0x7fff; }

inline constexpr int kWeekRows = ToTimer::kPageWeeks;
inline constexpr int kWeekDays = ToTimer::kWeekDays;

constexpr bool IsDayCell(int w, int d) { return w >= 0 && w < kWeekRows && d >= 0 && d < kWeekDays; }

/// The rule of all touches on days: calls `visit(w, d)` from the last cell back to the first until it answers something
/// other than 0, and answers that. So where cells overlap, the later week wins.
template <class Visit>
int FindCellFromLast(Visit visit) {
    for (int w = kWeekRows - 1; w >= 0; --w) {
        for (int d = kWeekDays - 1; d >= 0; --d) {
            if (int const found = visit(w, d)) return found;
        }
    }
    return 0;
}

/// Calls `visit(w, d)` for each cell, week by week.
template <class Visit>
void ForEachCell(Visit visit) {
    for (int w = 0; w < kWeekRows; ++w) {
        for (int d = 0; d < kWeekDays; ++d) visit(w, d);
    }
}

/// A month as a page of six weeks, each a row of seven days. A cell is named by its week `w` and its weekday `d`; other
/// cells don't exist. For a month that doesn't exist there are no days.
struct tagMonth {
    int m_nYear = 0;
    int m_nMonth = 0;
    int m_nWeeks = 0;  ///< The rows in use.
    int m_nDays = 0;
    ToTimer::MonthPage m_nPage = {};  ///< The day in each cell, or 0.

    /// Answers the number of days.
    int MakeMonth(int year, int month, bool sundayFirst);
    void Clear() { *this = tagMonth(); }

    int GetID() const { return MonthKey(m_nYear, m_nMonth); }
    int GetDay(int w, int d) const { return IsDayCell(w, d) ? m_nPage[w][d] : 0; }
    /// The weekday of the first day.
    int GetStart() const;
    /// The cell of a day. False for one that the month hasn't.
    bool FindDay(int day, int& w, int& d) const;
};

/// A month of the calendar with what the user has put on its days: stickers, messages and a time. Weeks begin on
/// Sunday. What names no cell or no day of the month changes nothing, and answers 0.
class CMonth : public tagMonth {
public:
    /// Sticker ids, and where in the design area their centres lie, in the order of placing.
    using Stickers = CTPairVector<int, CFPoint>;
    using Messages = CTVector<std::string>;

    virtual ~CMonth() { FreeMonth(); }

    void InitMonth() {}
    void FreeMonth() { ClearEvent(); }
    /// Lays the days out. What lies on them stays.
    void CreateMonth(int year, int month) { MakeMonth(year, month, true); }

    // The selected cell

    void ClearInit() { m_tSelect.SetHyperInt(-1, -1); }
    int GetW() const { return m_tSelect.GetInt(0); }
    int GetD() const { return m_tSelect.GetInt(1); }
    int GetSelectDay() const { return GetDay(GetW(), GetD()); }
    void SetSelect(int day);
    void SetSelect(int w, int d);

    // What lies on the days

    void SetEvent(int day, int id, CFPoint point);
    void SetEvent(int w, int d, int id, CFPoint point);
    void SetTime(int day, int hour, int minute, int second);
    void SetTime(int w, int d, int hour, int minute, int second);
    /// Take the time of day alone.
    void SetTime(int day, tagYMDHMS const* time);
    void SetTime(int w, int d, tagYMDHMS const* time);
    void SetMessage(int day, std::string const& text);
    void SetMessage(int w, int d, std::string const& text);
    /// Removes all stickers.
    void ClearEvent();
    /// Whether there is anything on the day.
    bool IsUsed(int w, int d) const;

    // The log lists what was ever placed, by days. These make it of the stickers, and the stickers of it, in rows.

    void EventToList();
    void EventFromList(CFPoint step, CFPoint stagger);

    // A touch meets the topmost sticker whose box of `size` holds the point, and selects its cell.

    /// The index of that sticker in its cell, or -1.
    int FindSticker(int w, int d, CFPoint point, CFPoint size) const;
    /// With `pickUp` it takes the sticker off and answers its id, else 0.
    int TouchDown(int w, int d, CFPoint point, CFPoint size, bool pickUp);
    int TouchDown(CFPoint point, CFPoint size, bool pickUp);
    int TouchUp(int w, int d, CFPoint point, CFPoint size) { return TouchDown(w, d, point, size, true); }
    int TouchUp(CFPoint point, CFPoint size) { return TouchDown(point, size, true); }

    Stickers m_cStickers[kWeekRows][kWeekDays];
    Messages m_cMessages[kWeekRows][kWeekDays];
    tagHMS m_tTimes[kWeekRows][kWeekDays];
    CTPairVector<int, int> m_cLog;  ///< Days and sticker ids.
    tagHyperInt m_tSelect;          ///< (w, d); (-1, -1) for none.
};
