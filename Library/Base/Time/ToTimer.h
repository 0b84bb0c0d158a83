#pragma once

#include <ctime>
#include <string>

#include "Library/Base/Time/Date.h"

/// The device's date and time, date stamps, and arithmetic in the proleptic Gregorian calendar.
///
/// A stamp is the decimal number YYYYMMDDhhmmss, a date number YYYYMMDD, a date-hour number YYYYMMDDhh; a stamp text
/// is read by its leading digits. Day numbers count from 1 January of year 1, which is day 1. Weekdays run from
/// 0, Sunday. A null record is not written, and reads as all zeros.
class ToTimer {
public:
    static constexpr int kPageWeeks = 6;
    static constexpr int kWeekDays = 7;
    /// A month as a calendar shows it: the day of the month in each cell, or 0.
    using MonthPage = int[kPageWeeks][kWeekDays];

    // The standard conversions, on 32-bit seconds since 1970 and without the system's time zone.

    /// Reads the seconds as unsigned. Null for a null argument.
    static std::tm* GmTime_r(long const* seconds, std::tm* out);
    static std::tm* LocalTime_r(long const* seconds, std::tm* out);
    /// Brings the fields into range. -1 before 1970 and past the last signed 32-bit second.
    static long MkTime(std::tm* time);

    // The device's local time now.

    static void LocalTime(int& year, int& month, int& day, int& hour, int& minute, int& second);
    static void LocalTime(tagYMDHMS* out);
    static long long MakeLonglongLocalTime();
    static int MakeIntLocalTime_YMD();
    static std::string MakeStringLocalTime_YMD();
    static std::string MakeStringLocalTime();

    // From fields to stamps, and back.

    static long long MakeLonglongLocalTime(tagYMDHMS const* date);
    /// The year is not padded, unlike in `tagYMDHMS::GetYMDHMS`.
    static std::string MakeStringToLocalTime(tagYMDHMS const* date);
    static std::string MakeStringToLocalTime(int year, int month, int day, int hour, int minute, int second);
    static void ToLocalTime(tagYMDHMS* out, int year, int month, int day, int hour, int minute, int second);
    static void LocalTime(long long stamp, int& year, int& month, int& day, int& hour, int& minute, int& second);
    static void LocalTime(long long stamp, tagYMDHMS* out);
    static void LocalTime(std::string const& stamp, int& year, int& month, int& day, int& hour, int& minute,
                          int& second);
    static void LocalTime(std::string const& stamp, tagYMDHMS* out);

    // Years and months. A month outside 1 to 12 gives 0.

    /// Is a leap year.
    static bool Calendar_IsYunYear(int year) { return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0); }
    /// The same, and sets February in `_info_month` for that year.
    static bool febdays(int year);
    /// The length of a month.
    static int Calendar_MonthDay(int year, int month);
    /// The day number of the month's LAST day.
    static int Calendar_BeforeDay(int year, int month);
    /// The weekday `shift` days after a day number.
    static int Calendar_ADayOftheWeek(int dayNumber, int shift) { return (shift + dayNumber % kWeekDays) % kWeekDays; }

    // Stepping in place. A negative year or a month outside 1 to 12 gives false and is not stepped, though a day has
    // been moved by then. Stepping below year 0 gives false too, and leaves December of year -1.

    static bool Calendar_IncreaseMonth(int& year, int& month, int count);
    static bool Calendar_DecreaseMonth(int& year, int& month, int count);
    static bool Calendar_PrevMonth(int& year, int& month) { return Calendar_DecreaseMonth(year, month, 1); }
    static bool Calendar_NextMonth(int& year, int& month) { return Calendar_IncreaseMonth(year, month, 1); }
    static bool Calendar_PrevMonth(int& year, int& month, int& day);
    static bool Calendar_NextMonth(int& year, int& month, int& day);
    static bool Calendar_IncreaseDay(int& year, int& month, int& day, int count);
    static bool Calendar_DecreaseDay(int& year, int& month, int& day, int count);
    static bool Calendar_PrevDay(int& year, int& month, int& day) { return Calendar_DecreaseDay(year, month, day, 1); }
    static bool Calendar_NextDay(int& year, int& month, int& day) { return Calendar_IncreaseDay(year, month, day, 1); }
    /// Brings the day into its month: 31 April becomes 1 May, 0 March the last of February.
    static bool Calendar_YearMonthDay(int& year, int& month, int& day);

    // Differences: positive when the second is the later, and held within the range of an int. They count the
    // boundaries crossed and ignore all smaller units: from 23:59 to midnight is one day.

    /// In months.
    static int Calendar_YearMonth(int year1, int month1, int year2, int month2);
    static int Calendar_DiffYearMonth(int year1, int month1, int year2, int month2);
    static int Calendar_DiffYearMonth(int date1, int date2);
    /// In days.
    static int Calendar_DiffYearMonthDay(int year1, int month1, int day1, int year2, int month2, int day2);
    static int Calendar_DiffYearMonthDay(int date1, int date2);
    /// In hours.
    static int Calendar_DiffYearMonthDayHour(int year1, int month1, int day1, int hour1, int year2, int month2,
                                             int day2, int hour2);
    static int Calendar_DiffYearMonthDayHour(int dateHour1, int dateHour2);
    static int Calendar_DiffYMDHMS_Month(long long stamp1, long long stamp2);
    static int Calendar_DiffYMDHMS_Day(long long stamp1, long long stamp2);
    static int Calendar_DiffYMDHMS_Hour(long long stamp1, long long stamp2);
    static int Calendar_DiffYMDHMS_Minute(long long stamp1, long long stamp2);
    static int Calendar_DiffYMDHMS_Second(long long stamp1, long long stamp2);
    static int Calendar_DiffYMDHMS_Month(std::string const& stamp1, std::string const& stamp2);
    static int Calendar_DiffYMDHMS_Day(std::string const& stamp1, std::string const& stamp2);
    static int Calendar_DiffYMDHMS_Hour(std::string const& stamp1, std::string const& stamp2);
    static int Calendar_DiffYMDHMS_Minute(std::string const& stamp1, std::string const& stamp2);
    static int Calendar_DiffYMDHMS_Second(std::string const& stamp1, std::string const& stamp2);

    // Month pages; weeks begin on Monday unless `sundayFirst`. A refused year or month leaves the pages alone.

    /// Returns the length of the month, or 0.
    static int Calendar_MakeMonth(int year, int month, MonthPage page, bool sundayFirst);
    /// `weeks` gets the number of rows in use.
    static int Calendar_MakeMonthWeek(int year, int month, MonthPage page, int& weeks, bool sundayFirst);
    static bool Calendar_MakeYear(int year, MonthPage pages[12], bool sundayFirst);

    // English names, in full or of three letters. A number out of range counts as the nearest in range.

    static std::string MonthString(int month, bool full);
    static std::string WeekString(int weekday, bool full);

    /// Month lengths of the year last given to `febdays`.
    static inline constinit int _info_month[12] = {31, 0, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    /// Month lengths of a common year and of a leap year.
    static constexpr int _month_days[2][12] = {{31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31},
                                               {31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31}};
    static constexpr char const* _days[kWeekDays] = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                     "Thursday", "Friday", "Saturday"};
    static constexpr char const* _days_abbrev[kWeekDays] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
    static constexpr char const* _months[12] = {"January", "February", "March",     "April",   "May",      "June",
                                                "July",    "August",   "September", "October", "November", "December"};
    static constexpr char const* _months_abbrev[12] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                                       "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    /// The zone of `LocalTime_r` and `MkTime`: seconds west of UTC, and seconds gained in daylight time.
    static inline constinit int _lTimeZone = 0;
    static inline constinit int _lDstBias = 0;
    static inline constinit int _nDayLight = 0;
};
