/*
 * Turns dates and times of day into zero-padded text and back, and moves them by signed counts.
 * Seconds, minutes and hours each change their own field and hand the carry or borrow to the next
 * larger unit, ending in `AddDay`; months and years stand apart from that chain. Calendar rules
 * are left to `ToTimer`, and hours are written through `SetHMS`.
 */
#include "Library/Base/Time/Date.h"

#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/Base/Time/ToTimer.h"

namespace {

std::string TwoDigits(int value) { return ToString::Format("%02d", value); }

/// Adds to a field that runs from 0 to `base` - 1. Returns what is carried into the next unit, or borrowed from it.
int AddWithCarry(int& field, int count, int base) {
    // Widened first, as field plus count can pass the range of int. The second remainder lifts a
    // negative one into range: hour 10 with a count of -25 gives -15, which is stored as 9 with a
    // borrow of -1.
    long long const sum = static_cast<long long>(field) + count;
    field = static_cast<int>((sum % base + base) % base);
    return static_cast<int>((sum - field) / base);
}

}  // namespace

std::string tagYMD::GetYear() const { return ToString::Format("%04d", m_nYear); }
std::string tagYMD::GetMonth() const { return TwoDigits(m_nMonth); }
std::string tagYMD::GetDay() const { return TwoDigits(m_nDay); }

bool tagYMD::operator==(tagYMD other) const {
    return m_nYear == other.m_nYear && m_nMonth == other.m_nMonth && m_nDay == other.m_nDay;
}

void tagHMS::SetHMS(int hour, int minute, int second) {
    m_nHour = hour;
    m_nMinute = minute;
    m_nSecond = second;
    m_bPM = hour > 12;
    m_nPAHour = m_bPM ? hour - 12 : hour;
}

std::string tagHMS::GetHour() const { return TwoDigits(m_nHour); }
std::string tagHMS::GetPAHour() const { return TwoDigits(m_nPAHour); }
std::string tagHMS::GetMinute() const { return TwoDigits(m_nMinute); }
std::string tagHMS::GetSecond() const { return TwoDigits(m_nSecond); }

std::string tagHMS::GetHourMinuteSecond(std::string const& separator) const {
    return GetHour() + separator + GetMinute() + separator + GetSecond();
}

void tagYMDHMS::SetYMDHMS(tagYMDHMS const* other) {
    if (!other) return;
    SetYMD(other->m_nYear, other->m_nMonth, other->m_nDay);
    m_tHMS.SetHMS(other->m_tHMS.m_nHour, other->m_tHMS.m_nMinute, other->m_tHMS.m_nSecond);
}

void tagYMDHMS::SetYMDHMS(std::string const& text, std::string const& separator) {
    if (separator.empty()) return ToTimer::LocalTime(text, this);

    CVParser cells;
    cells.MakeStringToTable(text, separator);
    auto const cell = [&](int index) { return cells.GetInt(index, 0); };
    ToTimer::ToLocalTime(this, cell(0), cell(1), cell(2), cell(3), cell(4), cell(5));
}

std::string tagYMDHMS::GetYMDHMS(std::string const& separator) const {
    return GetYear() + separator + GetMonth() + separator + GetDay() + separator +
           m_tHMS.GetHourMinuteSecond(separator);
}

void tagYMDHMS::AddYear(int count) { m_nYear = SaturatedSum(m_nYear, count); }

void tagYMDHMS::AddMonth(int count) {
    if (count == 0) return;
    // The month moves first, since the day can only be checked against the month it lands in.
    ToTimer::Calendar_IncreaseMonth(m_nYear, m_nMonth, count);
    ToTimer::Calendar_YearMonthDay(m_nYear, m_nMonth, m_nDay);
}

void tagYMDHMS::AddDay(int count) {
    if (count != 0) ToTimer::Calendar_IncreaseDay(m_nYear, m_nMonth, m_nDay, count);
}

void tagYMDHMS::AddHour(int count) {
    // Works on a copy, because the hour has to go back through `SetHMS` to renew the 12-hour
    // fields; minutes and seconds have no such fields and are changed in place.
    int hour = m_tHMS.m_nHour;
    AddDay(AddWithCarry(hour, count, 24));
    m_tHMS.SetHMS(hour, m_tHMS.m_nMinute, m_tHMS.m_nSecond);
}

void tagYMDHMS::AddMinute(int count) { AddHour(AddWithCarry(m_tHMS.m_nMinute, count, 60)); }

void tagYMDHMS::AddSecond(int count) { AddMinute(AddWithCarry(m_tHMS.m_nSecond, count, 60)); }

// The division cuts toward zero: 25'000 ticks add 2 seconds, and -9'999 add none.
void tagYMDHMS::AddMilliSecond(int count) { AddSecond(count / kTicksPerSecond); }

bool tagYMDHMS::OverDay(tagYMDHMS const* later, int hours) const {
    if (!later) return false;

    constexpr long long kDayDigit = 1'000'000;
    long long const from = ToTimer::MakeLonglongLocalTime(this);
    long long const to = ToTimer::MakeLonglongLocalTime(later);
    // From 23:00 on the 5th to 01:00 on the 6th the stamps differ by only 780'000, so the 7200
    // real seconds decide, which is enough for `hours` up to 2.
    return to - from >= kDayDigit || ToTimer::Calendar_DiffYMDHMS_Second(from, to) >= hours * 3600LL;
}
