#pragma once

#include <string>

#include "Library/Sprites/SpriteMgrLayer.h"

/// The picture of a day: red for holidays and Sundays, blue for Saturdays. `weekday` 0 is Sunday.
std::string GetDayName(int day, int row, int weekday, bool holiday);

/// A page of the perpetual calendar: the table with the days of a month.
class CCalendarPMonth : public CSpriteMgrLayer {
public:
    /// Draws the month anew, and puts the page back where its row begins.
    void SetCalendarPMonth(int year, int month);
    void SetCalendarPDay(int) {}

    int m_nYear = 0;
    int m_nMonth = 0;
};
