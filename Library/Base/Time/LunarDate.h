#pragma once

#include "Library/Base/Time/Date.h"

/// A solar date with its weekday.
struct tagSolar_Info : tagYMD {
    int m_nWeek = 0;  ///< 0 is Sunday.
};

/// A date of the Korean lunar calendar with its names, which are texts of code page 949.
struct tagLunar_Info : tagYMD {
    int m_nEraYear = 0;         ///< Counted from the founding of the first Korean kingdom.
    int m_nWeek = 0;            ///< 0 is Sunday.
    bool m_bLeapMonth = false;  ///< In the leap month that follows the month of that number.

    // In Hangul. Stem and branch number the years, and the days, in cycles of 60.
    char m_szYear[5] = {};
    char m_szWeek[3] = {};
    char m_szDay[5] = {};
    char m_szAnimal[7] = {};  ///< Of the year.

    // In Hanja.
    char m_szYearHanja[5] = {};
    char m_szWeekHanja[3] = {};
    char m_szDayHanja[5] = {};
};
