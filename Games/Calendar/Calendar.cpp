// The months of the calendar, and what is known of their days.

#include "Games/Calendar/Calendar.h"

#include <cstdlib>

#include "Games/Calendar/Analects.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Time/LunarDate.h"
#include "Library/Base/ToRandom.h"

namespace {

enum { HOLIDAY_SOLAR = 0, HOLIDAY_LUNAR = 1 };
constexpr int kThreeDays = HOLIDAY_BEFORE | HOLIDAY_DAY | HOLIDAY_AFTER;

// The days field is a set of HOLIDAY_ bits around the date. A lunar date is turned into a solar
// one only when the holidays of a month are made.
constexpr struct {
    int kind;
    int days;
    int month;
    int day;
} kHolidays[] = {
    {HOLIDAY_SOLAR, HOLIDAY_DAY, 1, 1},   {HOLIDAY_SOLAR, HOLIDAY_DAY, 3, 1},  {HOLIDAY_SOLAR, HOLIDAY_DAY, 5, 5},
    {HOLIDAY_SOLAR, HOLIDAY_DAY, 6, 6},   {HOLIDAY_SOLAR, HOLIDAY_DAY, 8, 15}, {HOLIDAY_SOLAR, HOLIDAY_DAY, 10, 3},
    {HOLIDAY_SOLAR, HOLIDAY_DAY, 12, 25}, {HOLIDAY_LUNAR, kThreeDays, 1, 1},   {HOLIDAY_LUNAR, HOLIDAY_DAY, 4, 8},
    {HOLIDAY_LUNAR, kThreeDays, 8, 15},
};

/// The month before or after. False when there is none.
bool Step(int& year, int& month, bool forward) {
    // The arguments themselves move, so callers that still need the old month pass copies.
    return forward ? ToTimer::Calendar_NextMonth(year, month) : ToTimer::Calendar_PrevMonth(year, month);
}

bool Give(CMonth* month, CMonth** out) {
    // Null is handed on too, so a caller's pointer doesn't keep an earlier month after a failure.
    if (out) *out = month;
    return month != nullptr;
}

}  // namespace

// Setting up

void CCalendar::InitCalendar() {
    m_nYear = 2000;
    m_nMonth = 0;
    m_nMode = kRolling;
    m_nFoldRow = kNoFold;
    m_tTouchCell.SetHyperInt(-1, -1);
    m_ptStickerSize = CFPoint(20, 20);
}

void CCalendar::FreeCalendar() {
    DelVector();
    m_cEvent.FreeCalendarEvent();
}

void CCalendar::CreateCalendar(int mode, int year, int month, bool korean, int foldRow, bool holidays) {
    DelVector();
    RefreshToday();
    m_strOnlyFile.clear();
    m_nMode = mode;
    if (mode == kYear) {
        m_nYear = year;
        m_nMonth = month != 0 ? month : m_tToday.m_nMonth;
        for (int m = 1; m <= 12; ++m) AddMonth(year, m, /*front=*/false);
    } else {
        m_nYear = m_tToday.m_nYear;
        m_nMonth = m_tToday.m_nMonth;
        // The month before goes to the front and the one after to the back, which keeps the list
        // in the order of time: in March it becomes February, March, April. If the list refuses
        // one, the layout, the saying and the holidays below are left undone.
        if (!AddMonth(m_nYear, m_nMonth, /*front=*/false) || !HoldNeighbour(m_nYear, m_nMonth, /*forward=*/false) ||
            !HoldNeighbour(m_nYear, m_nMonth, /*forward=*/true)) {
            return;
        }
    }
    SetCalendarArea({289, 122}, {106, 74}, {}, foldRow);
    if (CMonth* current = nullptr; GetCalendar(&current)) current->ClearEvent();
    m_cEvent.CreateCalendarEvent(-20, 20, 2);
    MakeAnalects(korean);

    // The rules are emptied even when no holidays are wanted, since TurnMonth takes an empty list
    // to mean that there are none.
    m_cHolidayRules.DelVector();
    if (!holidays) return;
    for (auto const& rule : kHolidays) m_cHolidayRules.AddVector(rule.kind, tagYMD(rule.days, rule.month, rule.day));
    MakeHollyDay(m_nYear, m_nMonth, &m_cHolidays);
}

void CCalendar::SetCalendarArea(CFPoint origin, CFPoint cell, CFPoint gap, int foldRow) {
    m_nFoldRow = foldRow;
    // With the origin (289, 122) and cells of 106 by 74 without gaps, row 4, column 2 begins at
    // (501, 418). If row 5 is the folded one, it gets the places of row 4.
    ForEachCell([&](int w, int d) {
        CFPoint const place(d, w == foldRow ? w - 1 : w);
        m_rcCells[w][d] = CFRect(origin + (cell + gap) * place, cell);
    });
}

void CCalendar::RefreshToday() { ToTimer::LocalTime(&m_tToday); }

// Adding months

CMonth* CCalendar::AddMonth(int year, int month, bool front) {
    // The list isn't sorted here, so the caller must name the end at which the month belongs.
    CMonth* added = nullptr;
    int const key = MonthKey(year, month);
    if ((front ? AddFrontVector(key, &added) : AddVector(key, &added)) < 0) return nullptr;
    added->CreateMonth(year, month);
    return added;
}

CMonth* CCalendar::HoldMonth(int year, int month, bool front) {
    CMonth* held = nullptr;
    return FindCalendar(year, month, &held) >= 0 ? held : AddMonth(year, month, front);
}

CMonth* CCalendar::HoldNeighbour(int year, int month, bool forward) {
    return Step(year, month, forward) ? HoldMonth(year, month, /*front=*/!forward) : nullptr;
}

CMonth* CCalendar::Extend(int year, int month, bool front) {
    // Walks from the month at that end to the wanted one, so that no gap arises: a list that ends
    // in November gets December, January and February when February is asked for. The wanted month
    // must lie beyond that end, which FindMonth checks. Months added before a failure stay.
    int key = 0;
    GetID(front ? 0 : TotalVector() - 1, key);
    int y = YearOfMonthKey(key), m = MonthOfMonthKey(key);
    CMonth* added = nullptr;
    while (MonthKey(y, m) != MonthKey(year, month)) {
        if (!Step(y, m, !front)) return nullptr;
        added = AddMonth(y, m, front);
        if (!added) return nullptr;
    }
    return added;
}

bool CCalendar::FindMonth(int year, int month, CMonth** out) {
    // The steps of Extend would never meet a month outside 1 to 12, so it is refused here. The
    // greatest year taken is the one that a key of all ones yields.
    if (month < 1 || month > 12 || year < 0 || year > YearOfMonthKey(-1)) return false;
    if (IsEmpty()) return Give(AddMonth(year, month, /*front=*/false), out);

    auto const monthsFrom = [&](int index) {
        int key = 0;
        GetID(index, key);
        // Negative when the wanted month lies before the one at the index, positive when it lies
        // after.
        return ToTimer::Calendar_YearMonth(YearOfMonthKey(key), MonthOfMonthKey(key), year, month);
    };
    if (monthsFrom(0) < 0) return Give(Extend(year, month, /*front=*/true), out);
    if (monthsFrom(TotalVector() - 1) > 0) return Give(Extend(year, month, /*front=*/false), out);
    return FindCalendar(year, month, out) >= 0;
}

bool CCalendar::MakeMonth(int year, int month, CMonth** out) {
    bool const wasEmpty = IsEmpty();
    if (!FindMonth(year, month, out)) return false;
    // The first month of an empty list is left without neighbours.
    if (wasEmpty) return true;
    int const index = FindCalendar(year, month, nullptr);
    // Worked out before a month goes in at the front, which shifts the indexes. A lone month is
    // both first and last and needs both neighbours; once the list had two, index 0 would no
    // longer pass for the end.
    bool const isLast = index == TotalVector() - 1;
    if (index == 0 && !HoldNeighbour(year, month, /*forward=*/false)) return false;
    return !isLast || HoldNeighbour(year, month, /*forward=*/true);
}

bool CCalendar::GetNeighbour(bool forward, CMonth** out) {
    int year = m_nYear, month = m_nMonth;
    if (!Step(year, month, forward)) return false;
    // A year calendar only looks the month up, so nothing follows its December.
    if (m_nMode == kYear) return FindCalendar(year, month, out) >= 0;
    return Give(HoldMonth(year, month, /*front=*/!forward), out);
}

bool CCalendar::GetPrevCalendar(CMonth** out) { return GetNeighbour(false, out); }

bool CCalendar::GetNextCalendar(CMonth** out) { return GetNeighbour(true, out); }

bool CCalendar::FindYearMonthDayArea(int year, int month, int day, CFRect& area) const {
    CMonth* found = nullptr;
    int w = 0, d = 0;
    if (FindCalendar(year, month, &found) < 0 || !found->FindDay(day, w, d)) return false;
    area = m_rcCells[w][d];
    return true;
}

// The current month

bool CCalendar::IsCurTimeMonth() const {
    return m_nMonth == m_tToday.m_nMonth && (m_nMode == kYear || m_nYear == m_tToday.m_nYear);
}

bool CCalendar::HasNeighbour(bool forward) const {
    int year = m_nYear, month = m_nMonth;
    // A step back from January or on from December changes the year, which a year calendar can't
    // follow. A rolling one answers yes without trying the step.
    return m_nMode != kYear || (Step(year, month, forward) && year == m_nYear);
}

bool CCalendar::IsPrevMonth() const { return HasNeighbour(false); }

bool CCalendar::IsNextMonth() const { return HasNeighbour(true); }

void CCalendar::TurnMonth(bool forward, bool korean) {
    int year = m_nYear, month = m_nMonth;
    if (!Step(year, month, forward)) return;
    if (m_nMode != kYear) {
        m_nYear = year;
        m_nMonth = month;
        CMonth* const current = HoldMonth(year, month, /*front=*/!forward);
        if (!current) return;
        current->ClearInit();
        // One more month is made beyond the new one, so that the next turn in this direction finds
        // it there.
        if (!HoldNeighbour(year, month, forward)) return;
    } else if (year == m_nYear) {
        // At either end of the year the month stays, though a new saying is drawn all the same.
        m_nMonth = month;
    }
    MakeAnalects(korean);
    if (!m_cHolidayRules.IsEmpty()) MakeHollyDay(m_nYear, m_nMonth, &m_cHolidays);
}

void CCalendar::CurMonth(bool korean) {
    // A year calendar goes to today's month within its own year.
    if (m_nMode != kYear) m_nYear = m_tToday.m_nYear;
    m_nMonth = m_tToday.m_nMonth;
    CMonth* const current = HoldMonth(m_nYear, m_nMonth, /*front=*/true);
    if (!current) return;
    current->ClearInit();
    MakeAnalects(korean);
}

void CCalendar::SetMonth(int year, int month, bool korean) {
    m_nMonth = month;
    if (m_nMode != kYear) {
        m_nYear = year;
        MakeMonth(year, month, nullptr);
    }
    MakeAnalects(korean);
}

int CCalendar::GetSelectDay() const {
    CMonth* month = nullptr;
    return GetCalendar(&month) ? month->GetSelectDay() : 0;
}

// What lies on the days

void CCalendar::SetTodayTime() {
    RefreshToday();
    SetDayTime(m_tToday.m_nYear, m_tToday.m_nMonth, m_tToday.m_nDay);
}

void CCalendar::SetDayTime(int year, int month, int day) {
    RefreshToday();
    if (CMonth* found = nullptr; FindCalendar(year, month, &found) >= 0) found->SetTime(day, &m_tToday);
}

int CCalendar::SetDayMessage(int year, int month, int day, std::string const& text) {
    CMonth* found = nullptr;
    int const index = FindCalendar(year, month, &found);
    if (index >= 0) found->SetMessage(day, text);
    return index;
}

void CCalendar::MakeHollyDay(int year, int month, CTVector<tagYMD>* list) const {
    if (!list) return;
    list->DelVector();
    auto const add = [&](tagYMD date) {
        // The days around a date may fall in another month. Lunar New Year of 2022 was 1 February,
        // so January gets the 31st alone, and February the 1st and 2nd.
        if (date.m_nYear == year && date.m_nMonth == month) list->AddVector(date);
    };
    for (auto const& [kind, rule] : m_cHolidayRules) {
        tagYMD date(year, rule.m_nMonth, rule.m_nDay);
        if (kind == HOLIDAY_LUNAR) {
            tagSolar_Info solar;
            // A lunar date that can't be converted drops its rule for that year; the other rules
            // still count.
            if (!ToTimer::LunarToSolar(year, rule.m_nMonth, rule.m_nDay, /*leapMonth=*/false, &solar)) continue;
            date = solar;
        }
        // Works on a copy, because the call changes what it is given and the date itself is still
        // needed. Counting from the solar date also spares asking how long the lunar month before
        // was.
        if (tagYMD before = date; rule.m_nYear & HOLIDAY_BEFORE &&
                                  ToTimer::Calendar_PrevDay(before.m_nYear, before.m_nMonth, before.m_nDay)) {
            add(before);
        }
        if (rule.m_nYear & HOLIDAY_DAY) add(date);
        if (tagYMD after = date;
            rule.m_nYear & HOLIDAY_AFTER && ToTimer::Calendar_NextDay(after.m_nYear, after.m_nMonth, after.m_nDay)) {
            add(after);
        }
    }
}

void CCalendar::MakeAnalects(bool korean) {
    constexpr int kTypes[] = {ANALECTSTYPE_SUCCESS, ANALECTSTYPE_SELF, ANALECTSTYPE_HOPE, ANALECTSTYPE_EFFORT};
    ToRandom::MakeSeed();
    int const choice = ToRandom::PersentMakeRandomValue32(2500, 1500, 1500, 1500, -1);
    // An answer outside 1 to 3 takes entry 0, success.
    int const type = kTypes[choice > 0 && choice < std::ssize(kTypes) ? choice : 0];
    // None of the four types has a count of 0, so the remainder is defined and the index in range:
    // 0 to 110 for hope. That is why the answer of GetAnalects is used below without a check for
    // null.
    int const index = static_cast<int>(lrand48() % ToAnalects::GetAnalectsTotal(type));
    tagAnalects const& saying = *ToAnalects::GetAnalects(type, index);
    m_strQuote = korean ? ToString::Format("%s%s", saying.m_szKorean, saying.m_szKoreanAuthor)
                        : ToString::Format("%s%s", saying.m_szEnglish, saying.m_szEnglishAuthor);
}

// Steps

int CCalendar::Update(double dt) {
    m_cEvent.UpdateEventState(dt);
    // Kept before the refresh overwrites it; comparing the two tells that a new second has begun.
    int const second = m_tToday.m_tHMS.m_nSecond;
    RefreshToday();
    if (m_tToday.m_tHMS.m_nSecond != second) {
        // A new second blinks at once and starts the timer afresh; the other blink follows when
        // half of it is over.
        m_tBlink.SetTimer(1);
        m_tBlink.Play();
        return kUpdated | kBlink;
    }
    if (!m_tBlink.IsTimer()) return kUpdated;
    m_tBlink.Update(dt);
    if (!m_tBlink.IsHalfOver()) return kUpdated;
    // Without this, each further step in the latter half of the second would blink again. Until
    // the next second, Update now leaves at the IsTimer check.
    m_tBlink.Clear();
    return kUpdated | kBlink;
}

// Passes on the unscaled step, in keeping with the device's clock that the blink follows.
int CCalendar::OnUpdate(double dt, double, tagHyperInt*) { return Update(dt); }
