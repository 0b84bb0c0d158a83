/*
 * Converts between calendar fields, decimal stamps, day numbers and `std::tm`, and steps, compares
 * and lays out dates. Stamps and stamp texts are first split into a `tagYMDHMS`; differences in
 * days or smaller units then turn both records into counts of whole units since day 0 and subtract
 * those. Stepping works in place on the caller's year, month and day. The shared state is static:
 * `febdays` writes `_info_month`, and `LocalTime_r` and `MkTime` read the zone fields, while the
 * device's own time comes with the system's zone.
 */
#include "Library/Base/Time/ToTimer.h"

#include <sys/time.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <limits>
#include <numeric>

#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"

namespace {

constexpr int kMinute = 60;
constexpr int kHour = 60 * kMinute;
constexpr int kDay = 24 * kHour;
constexpr int kTmFirstYear = 1900;
constexpr int kEpochYear = 1970;

// The places of the fields in a stamp.
constexpr long long kStampHour = 10'000;
constexpr long long kStampDay = 100 * kStampHour;
constexpr long long kStampMonth = 100 * kStampDay;
constexpr long long kStampYear = 100 * kStampMonth;

bool IsMonth(int month) { return month >= 1 && month <= 12; }

bool CanStep(int year, int month) { return year >= 0 && IsMonth(month); }

/// The day number of the day before the 1st. In 64 bits, like all that follows: dates also come from save files.
long long DaysBefore(int year, int month) {
    // Keeps a bad month from reading outside the table, and gives a record of all zeros the day
    // number 0.
    if (!IsMonth(month)) return 0;
    long long const years = year - 1LL;
    int const* const lengths = ToTimer::_month_days[ToTimer::Calendar_IsYunYear(year)];
    // For January 1970: 1969 * 365 + 492 - 19 + 4 = 719162, so 1 January 1970 is day 719163. The
    // leap day of `year` itself is not in this sum but in the table row chosen above.
    return years * 365 + years / 4 - years / 100 + years / 400 + std::accumulate(lengths, lengths + month - 1, 0);
}

long long DayNumber(tagYMD const& date) { return DaysBefore(date.m_nYear, date.m_nMonth) + date.m_nDay; }

tagYMDHMS DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
    tagYMDHMS date;
    date.SetYMD(year, month, day);
    date.m_tHMS.SetHMS(hour, minute, second);
    return date;
}

void GiveFields(tagYMDHMS const& date, int& year, int& month, int& day, int& hour, int& minute, int& second) {
    year = date.m_nYear;
    month = date.m_nMonth;
    day = date.m_nDay;
    hour = date.m_tHMS.m_nHour;
    minute = date.m_tHMS.m_nMinute;
    second = date.m_tHMS.m_nSecond;
}

tagYMDHMS FromStamp(long long stamp) {
    // Cuts two digits out of the stamp: for the day of 20240131235959, dividing by 1000000 leaves
    // 20240131, and % 100 leaves 31.
    auto const field = [stamp](long long place) { return static_cast<int>(stamp / place % 100); };
    // The year takes all the remaining upper digits. It fits an int without saturating, since a
    // 64-bit stamp divided by 10^10 stays below 922337204.
    return DateTime(static_cast<int>(stamp / kStampYear), field(kStampMonth), field(kStampDay), field(kStampHour),
                    field(100), field(1));
}

// Text without leading digits reads as 0, and a number too large for 64 bits as the largest one.
// Separators end the number: "2024-01-31" reads as 2024, which is 00:20:24 in year 0.
long long ReadStamp(std::string const& text) { return std::strtoll(text.c_str(), nullptr, 10); }

tagYMDHMS Now() {
    timeval now{};
    gettimeofday(&now, nullptr);
    // `localtime` answers a buffer that its next call may overwrite, so the fields are copied into
    // a record at once.
    std::tm const* const local = std::localtime(&now.tv_sec);
    if (!local) return {};
    return DateTime(local->tm_year + kTmFirstYear, local->tm_mon + 1, local->tm_mday, local->tm_hour, local->tm_min,
                    local->tm_sec);
}

/// Whole units since day 0, smaller ones left out. `unit` is a day, an hour, a minute or a second, in seconds.
long long CountUnits(tagYMDHMS const& date, long long unit) {
    tagHMS const& time = date.m_tHMS;
    // The integer divisions drop the smaller units: for an hour the factors are 24, 1, 0 and 0,
    // for a second 86400, 3600, 60 and 1.
    return DayNumber(date) * (kDay / unit) + time.m_nHour * (kHour / unit) + time.m_nMinute * (kMinute / unit) +
           time.m_nSecond * (1 / unit);
}

// Each date is cut to whole units before the subtraction, which is what makes this a count of
// boundaries; cutting the elapsed time instead would give 0 days from 23:59 to midnight. The clamp
// to int comes last, on the 64-bit result.
int Difference(tagYMDHMS const& from, tagYMDHMS const& to, int unit) {
    return SaturateToInt(CountUnits(to, unit) - CountUnits(from, unit));
}

// Expects fields already in range. `tm_isdst` is not written, so `MkTime` can still read the
// caller's value afterwards and `GmTime_r` sets it itself.
void GiveBrokenDown(tagYMDHMS const& date, std::tm& out) {
    GiveFields(date, out.tm_year, out.tm_mon, out.tm_mday, out.tm_hour, out.tm_min, out.tm_sec);
    out.tm_year -= kTmFirstYear;
    out.tm_mon -= 1;
    // Day 1 is a Monday, so remainder 0 is Sunday: 719163 % 7 = 4 makes 1 January 1970 a Thursday.
    out.tm_wday = static_cast<int>(DayNumber(date) % ToTimer::kWeekDays);
    out.tm_yday = static_cast<int>(DayNumber(date) - DayNumber({date.m_nYear, 1, 1}));
}

bool StepMonths(int& year, int& month, long long count) {
    if (!CanStep(year, month)) return false;

    // Counts months from January of year 0, which makes year changes plain division: November 2024
    // plus 3 is 24288 + 10 + 3 = 24301, that is year 2025, remainder 1, February.
    long long const months = year * 12LL + (month - 1) + count;
    year = months < 0 ? -1 : SaturateToInt(months / 12);
    month = months < 0 ? 12 : static_cast<int>(months % 12) + 1;
    return months >= 0;
}

bool StepDays(int& year, int& month, int& day, long long count) {
    // The sum is 64-bit because `count` is, and is held to int before it is brought into the
    // month. It is stored even if the year or month is then refused.
    day = SaturateToInt(day + count);
    return ToTimer::Calendar_YearMonthDay(year, month, day);
}

}  // namespace

std::tm* ToTimer::GmTime_r(long const* seconds, std::tm* out) {
    if (!seconds || !out) return nullptr;

    // A negative time wraps round to a late one: -1 becomes 4294967295, in the year 2106.
    auto const count = static_cast<std::uint32_t>(*seconds);
    tagYMDHMS date = DateTime(kEpochYear, 1, 1);
    // Split into days and a rest below 86400, both parts fit an int, which the whole unsigned
    // count may not.
    date.AddDay(static_cast<int>(count / kDay));
    date.AddSecond(static_cast<int>(count % kDay));
    GiveBrokenDown(date, *out);
    out->tm_isdst = 0;
    return out;
}

std::tm* ToTimer::LocalTime_r(long const* seconds, std::tm* out) {
    if (!seconds) return nullptr;
    // The zone counts seconds west of UTC, hence the subtraction. Daylight time plays no part
    // here: `GmTime_r` sets `tm_isdst` to 0.
    long const local = *seconds - _lTimeZone;
    return GmTime_r(&local, out);
}

long ToTimer::MkTime(std::tm* time) {
    if (!time) return -1;

    // The day stays at the 1st while years and months are added, so no month is too short for it.
    // The days come after: 31 February 2024 is 1 February plus 30 days, 2 March.
    tagYMDHMS date = DateTime(kTmFirstYear, 1, 1);
    date.AddYear(time->tm_year);
    date.AddMonth(time->tm_mon);
    // `tm_mday` counts from 1, unlike the other fields. The saturated subtraction also copes with
    // the smallest int.
    date.AddDay(SaturatedDifference(time->tm_mday, 1));
    date.AddHour(time->tm_hour);
    date.AddMinute(time->tm_min);
    date.AddSecond(time->tm_sec);
    // This exit leaves the caller's fields untouched; the one further down comes after they have
    // been rewritten.
    if (date.m_nYear < 0) return -1;

    GiveBrokenDown(date, *time);
    // Goes from local time back to UTC, so the seconds west are added and the daylight gain is
    // taken off. Any nonzero `tm_isdst` counts as daylight time, a negative one too.
    long long const seconds =
        CountUnits(date, 1) - CountUnits(DateTime(kEpochYear, 1, 1), 1) + _lTimeZone - (time->tm_isdst ? _lDstBias : 0);
    if (date.m_nYear < kEpochYear || seconds > std::numeric_limits<std::int32_t>::max()) return -1;
    return static_cast<long>(seconds);
}

void ToTimer::LocalTime(int& year, int& month, int& day, int& hour, int& minute, int& second) {
    GiveFields(Now(), year, month, day, hour, minute, second);
}

void ToTimer::LocalTime(tagYMDHMS* out) {
    if (out) *out = Now();
}

long long ToTimer::MakeLonglongLocalTime() {
    tagYMDHMS const now = Now();
    return MakeLonglongLocalTime(&now);
}

// Cuts off the six time digits: 20240131235959 becomes 20240131.
int ToTimer::MakeIntLocalTime_YMD() { return static_cast<int>(MakeLonglongLocalTime() / kStampDay); }

std::string ToTimer::MakeStringLocalTime_YMD() { return std::to_string(MakeIntLocalTime_YMD()); }

std::string ToTimer::MakeStringLocalTime() { return std::to_string(MakeLonglongLocalTime()); }

long long ToTimer::MakeLonglongLocalTime(tagYMDHMS const* date) {
    if (!date) return 0;

    // Whatever a damaged file holds, a stamp and the difference of two must fit into 64 bits.
    constexpr int kYearLimit = 400'000'000;
    // The year gives at most 4 * 10^18 and a month of any int value about 2.1 * 10^17 more, so
    // even the difference of two stamps stays below 9.2 * 10^18. Fields are not checked: a month
    // of 100 would spill into the year's digits.
    tagHMS const& time = date->m_tHMS;
    return std::clamp(date->m_nYear, -kYearLimit, kYearLimit) * kStampYear + date->m_nMonth * kStampMonth +
           date->m_nDay * kStampDay + time.m_nHour * kStampHour + time.m_nMinute * 100LL + time.m_nSecond;
}

std::string ToTimer::MakeStringToLocalTime(tagYMDHMS const* date) {
    if (!date) return MakeStringToLocalTime(0, 0, 0, 0, 0, 0);
    tagHMS const& time = date->m_tHMS;
    return MakeStringToLocalTime(date->m_nYear, date->m_nMonth, date->m_nDay, time.m_nHour, time.m_nMinute,
                                 time.m_nSecond);
}

// An unpadded year still reads back correctly, because `FromStamp` finds the other fields by their
// distance from the right end.
std::string ToTimer::MakeStringToLocalTime(int year, int month, int day, int hour, int minute, int second) {
    return ToString::Format("%d%02d%02d%02d%02d%02d", year, month, day, hour, minute, second);
}

void ToTimer::ToLocalTime(tagYMDHMS* out, int year, int month, int day, int hour, int minute, int second) {
    if (out) *out = DateTime(year, month, day, hour, minute, second);
}

void ToTimer::LocalTime(long long stamp, int& year, int& month, int& day, int& hour, int& minute, int& second) {
    GiveFields(FromStamp(stamp), year, month, day, hour, minute, second);
}

void ToTimer::LocalTime(long long stamp, tagYMDHMS* out) {
    if (out) *out = FromStamp(stamp);
}

void ToTimer::LocalTime(std::string const& stamp, int& year, int& month, int& day, int& hour, int& minute,
                        int& second) {
    LocalTime(ReadStamp(stamp), year, month, day, hour, minute, second);
}

void ToTimer::LocalTime(std::string const& stamp, tagYMDHMS* out) { LocalTime(ReadStamp(stamp), out); }

// The table is shared by all callers, so it holds for the latest call only; before the first call
// February is 0.
bool ToTimer::febdays(int year) {
    _info_month[1] = Calendar_MonthDay(year, 2);
    return Calendar_IsYunYear(year);
}

int ToTimer::Calendar_MonthDay(int year, int month) {
    return IsMonth(month) ? _month_days[Calendar_IsYunYear(year)][month - 1] : 0;
}

// For January 1970 this is 719162 + 31 = 719193.
int ToTimer::Calendar_BeforeDay(int year, int month) {
    return SaturateToInt(DaysBefore(year, month) + Calendar_MonthDay(year, month));
}

bool ToTimer::Calendar_IncreaseMonth(int& year, int& month, int count) { return StepMonths(year, month, count); }

// Negated in 64 bits, since the smallest int has no positive counterpart in an int.
bool ToTimer::Calendar_DecreaseMonth(int& year, int& month, int count) { return StepMonths(year, month, 0LL - count); }

bool ToTimer::Calendar_PrevMonth(int& year, int& month, int& day) {
    return Calendar_PrevMonth(year, month) && Calendar_YearMonthDay(year, month, day);
}

// The day is not cut to a shorter month but runs on: 31 January 2024 becomes 31 February and then
// 2 March. If the month cannot be stepped, the day is left alone.
bool ToTimer::Calendar_NextMonth(int& year, int& month, int& day) {
    return Calendar_NextMonth(year, month) && Calendar_YearMonthDay(year, month, day);
}

bool ToTimer::Calendar_IncreaseDay(int& year, int& month, int& day, int count) {
    return StepDays(year, month, day, count);
}

bool ToTimer::Calendar_DecreaseDay(int& year, int& month, int& day, int count) {
    return StepDays(year, month, day, 0LL - count);
}

bool ToTimer::Calendar_YearMonthDay(int& year, int& month, int& day) {
    // The first loop relies on this check: a month out of range has length 0 and cannot be
    // stepped, so the loop would never end.
    if (!CanStep(year, month)) return false;

    while (day > Calendar_MonthDay(year, month)) {
        day -= Calendar_MonthDay(year, month);
        Calendar_NextMonth(year, month);
    }
    // Steps back first, then adds the length of the month arrived at: 0 March 2024 becomes 29
    // February.
    while (day <= 0) {
        if (!Calendar_PrevMonth(year, month)) return false;
        day += Calendar_MonthDay(year, month);
    }
    return true;
}

// December 2023 to January 2024 is 24289 - 24288 = 1.
int ToTimer::Calendar_YearMonth(int year1, int month1, int year2, int month2) {
    return SaturateToInt((year2 * 12LL + month2) - (year1 * 12LL + month1));
}

int ToTimer::Calendar_DiffYearMonth(int year1, int month1, int year2, int month2) {
    return Calendar_YearMonth(year1, month1, year2, month2);
}

// Six zeros are appended to make a stamp at midnight. `kStampDay` is 64-bit, so the product cannot
// overflow.
int ToTimer::Calendar_DiffYearMonth(int date1, int date2) {
    return Calendar_DiffYMDHMS_Month(date1 * kStampDay, date2 * kStampDay);
}

int ToTimer::Calendar_DiffYearMonthDay(int year1, int month1, int day1, int year2, int month2, int day2) {
    return Difference(DateTime(year1, month1, day1), DateTime(year2, month2, day2), kDay);
}

int ToTimer::Calendar_DiffYearMonthDay(int date1, int date2) {
    return Calendar_DiffYMDHMS_Day(date1 * kStampDay, date2 * kStampDay);
}

int ToTimer::Calendar_DiffYearMonthDayHour(int year1, int month1, int day1, int hour1, int year2, int month2, int day2,
                                           int hour2) {
    return Difference(DateTime(year1, month1, day1, hour1), DateTime(year2, month2, day2, hour2), kHour);
}

// An int holds such date-hour numbers up to the end of the year 2147.
int ToTimer::Calendar_DiffYearMonthDayHour(int dateHour1, int dateHour2) {
    return Calendar_DiffYMDHMS_Hour(dateHour1 * kStampHour, dateHour2 * kStampHour);
}

int ToTimer::Calendar_DiffYMDHMS_Month(long long stamp1, long long stamp2) {
    tagYMDHMS const from = FromStamp(stamp1);
    tagYMDHMS const to = FromStamp(stamp2);
    return Calendar_YearMonth(from.m_nYear, from.m_nMonth, to.m_nYear, to.m_nMonth);
}

// Stamps cannot be subtracted directly: 20240229 and 20240301 differ by 72 as numbers but by one
// day.
int ToTimer::Calendar_DiffYMDHMS_Day(long long stamp1, long long stamp2) {
    return Difference(FromStamp(stamp1), FromStamp(stamp2), kDay);
}

int ToTimer::Calendar_DiffYMDHMS_Hour(long long stamp1, long long stamp2) {
    return Difference(FromStamp(stamp1), FromStamp(stamp2), kHour);
}

int ToTimer::Calendar_DiffYMDHMS_Minute(long long stamp1, long long stamp2) {
    return Difference(FromStamp(stamp1), FromStamp(stamp2), kMinute);
}

// An int of seconds covers about 68 years; longer spans give the limit of the range.
int ToTimer::Calendar_DiffYMDHMS_Second(long long stamp1, long long stamp2) {
    return Difference(FromStamp(stamp1), FromStamp(stamp2), 1);
}

int ToTimer::Calendar_DiffYMDHMS_Month(std::string const& stamp1, std::string const& stamp2) {
    return Calendar_DiffYMDHMS_Month(ReadStamp(stamp1), ReadStamp(stamp2));
}

int ToTimer::Calendar_DiffYMDHMS_Day(std::string const& stamp1, std::string const& stamp2) {
    return Calendar_DiffYMDHMS_Day(ReadStamp(stamp1), ReadStamp(stamp2));
}

int ToTimer::Calendar_DiffYMDHMS_Hour(std::string const& stamp1, std::string const& stamp2) {
    return Calendar_DiffYMDHMS_Hour(ReadStamp(stamp1), ReadStamp(stamp2));
}

int ToTimer::Calendar_DiffYMDHMS_Minute(std::string const& stamp1, std::string const& stamp2) {
    return Calendar_DiffYMDHMS_Minute(ReadStamp(stamp1), ReadStamp(stamp2));
}

int ToTimer::Calendar_DiffYMDHMS_Second(std::string const& stamp1, std::string const& stamp2) {
    return Calendar_DiffYMDHMS_Second(ReadStamp(stamp1), ReadStamp(stamp2));
}

int ToTimer::Calendar_MakeMonth(int year, int month, MonthPage page, bool sundayFirst) {
    int weeks = 0;
    return Calendar_MakeMonthWeek(year, month, page, weeks, sundayFirst);
}

int ToTimer::Calendar_MakeMonthWeek(int year, int month, MonthPage page, int& weeks, bool sundayFirst) {
    if (!CanStep(year, month)) return 0;

    int const length = Calendar_MonthDay(year, month);
    // The day number of the day before the 1st, modulo 7, is the 1st's column in a week from
    // Monday; a shift of 1 serves weeks from Sunday. 1 February 2024, a Thursday, gets column 3,
    // or 4.
    int const firstColumn = Calendar_ADayOftheWeek(SaturateToInt(DaysBefore(year, month)), sundayFirst ? 1 : 0);
    for (int row = 0; row < kPageWeeks; ++row) {
        for (int column = 0; column < kWeekDays; ++column) {
            int const day = row * kWeekDays + column + 1 - firstColumn;
            page[row][column] = day >= 1 && day <= length ? day : 0;
        }
    }
    // Rounds up to whole rows: February 2024 from Monday gives (3 + 29 + 6) / 7 = 5. With 6 blank
    // cells and 31 days it is 6, the height of a page.
    weeks = (firstColumn + length + kWeekDays - 1) / kWeekDays;
    return length;
}

bool ToTimer::Calendar_MakeYear(int year, MonthPage pages[12], bool sundayFirst) {
    for (int month = 1; month <= 12; ++month) {
        // Only the year can be refused here, so that happens at January, before any page is
        // written.
        if (!Calendar_MakeMonth(year, month, pages[month - 1], sundayFirst)) return false;
    }
    return true;
}

std::string ToTimer::MonthString(int month, bool full) {
    int const index = std::clamp(month, 1, 12) - 1;
    return full ? _months[index] : _months_abbrev[index];
}

std::string ToTimer::WeekString(int weekday, bool full) {
    // Weekdays count from 0 and so index the table directly, while months count from 1.
    int const index = std::clamp(weekday, 0, kWeekDays - 1);
    return full ? _days[index] : _days_abbrev[index];
}
