/*
 * Drives the calendar model directly, without scenes or files: month layout, paging, holidays,
 * stickers moved by touch, and the records made for drawing. YearCalendar lays March 2012 out in
 * round numbers, so that expected positions can be worked out by hand. Its Drag sends down, move
 * and up in the order of a real finger, and On reads back which stickers a day holds. The tab in
 * m_cEvent has to be enabled before a sticker can be taken from it. Keys and IsInOrder look at
 * which months the calendar has made so far.
 */
#include "Games/Calendar/Calendar.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ObjectView.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr CFPoint kSticker(20, 20);

std::vector<int> Keys(CCalendar const& calendar) {
    std::vector<int> keys;
    for (auto const& [key, month] : calendar) {
        // Checks on the way that the month is filed under its own id.
        EXPECT_EQ(key, month->GetID());
        keys.push_back(key);
    }
    return keys;
}

bool IsInOrder(CCalendar const& calendar) {
    std::vector<int> months;
    // Counts months without a break at the turn of the year: December 2012 is 24156 and January
    // 2013 is 24157. The keys would not do, as they hold the month above the year.
    for (auto const& [key, month] : calendar) months.push_back(month->m_nYear * 12 + month->m_nMonth);
    for (std::size_t i = 1; i < months.size(); ++i) {
        if (months[i] != months[i - 1] + 1) return false;
    }
    return true;
}

/// A calendar of 2012 in March, with cells of 100 by 100, one beside the other.
struct YearCalendar : CCalendar {
    YearCalendar() {
        CreateCalendar(kYear, 2012, 3, /*korean=*/false, kNoFold, /*holidays=*/true);
        SetCalendarArea({0, 0}, {100, 100}, {}, kNoFold);
        m_cEvent.SetCalendarEventArea({0, 700}, {50, 50}, {60, 0});
    }

    /// The middle of a day of the current month.
    CFPoint Day(int day) const {
        // The 5th of March 2012 is a Monday in the second week, so its cell runs from (100, 100)
        // to (200, 200) and the answer is (150, 150).
        CFRect area;
        EXPECT_TRUE(FindYearMonthDayArea(m_nYear, m_nMonth, day, area));
        return area.Center();
    }
    // Slots are 50 wide and start 60 apart, so slot 3 covers x 120 to 170 and its middle is 145.
    // Ids count from 1.
    static CFPoint Slot(int id) { return {60.f * (id - 1) + 25, 725.f}; }

    /// The ids on a day, in the order of placing.
    std::vector<int> On(int day) {
        CMonth* month = nullptr;
        int w = 0, d = 0;
        std::vector<int> ids;
        // Without a current month, or for a day the month lacks, the list stays empty.
        if (!GetCalendar(&month) || !month->FindDay(day, w, d)) return ids;
        for (auto const& [id, point] : month->m_cStickers[w][d]) ids.push_back(id);
        return ids;
    }
    // Returns what TouchUp reports: the day the sticker landed on, or 0 if it landed on none.
    int Drag(CFPoint from, CFPoint to) {
        TouchDown(from, kSticker);
        TouchMove(to, kSticker);
        return TouchUp(to, kSticker);
    }
};

TEST(Calendar, LaysOutMonthsFromSunday) {
    // The weeks are start plus days, divided by 7 and rounded up: October 2011 has 6 + 31 = 37 and
    // needs six rows, February 2015 has 0 + 28 and fills four. Month 13 must give an empty month.
    struct {
        int year, month, start, weeks, days;
    } const cases[] = {
        {2012, 3, 4, 5, 31}, {2015, 2, 0, 4, 28}, {2011, 10, 6, 6, 31}, {2012, 2, 3, 5, 29}, {2012, 13, 0, 0, 0},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(testing::Message() << c.year << '-' << c.month);
        CMonth month;
        month.CreateMonth(c.year, c.month);
        EXPECT_EQ(month.m_nDays, c.days);
        EXPECT_EQ(month.m_nWeeks, c.weeks);
        EXPECT_EQ(month.GetStart(), c.start);
        int w = -1, d = -1;
        EXPECT_FALSE(month.FindDay(0, w, d));
        EXPECT_FALSE(month.FindDay(c.days + 1, w, d));
        for (int day = 1; day <= c.days; ++day) {
            ASSERT_TRUE(month.FindDay(day, w, d));
            ASSERT_EQ(month.GetDay(w, d), day);
        }
        // These cells lie just outside the grid of six weeks by seven days and must read as 0,
        // like a cell without a day.
        EXPECT_EQ(month.GetDay(6, 0) + month.GetDay(0, 7) + month.GetDay(-1, 0), 0);
    }
    // The month sits above the lower 16 bits, which hold the year: 0x7DC is 2012 and 0x7CF is
    // 1999.
    EXPECT_EQ(MonthKey(2012, 3), 0x307DC);
    EXPECT_EQ(MonthKey(1999, 12), 0xC07CF);
}

TEST(Calendar, ARollingCalendarGrowsAsItIsPaged) {
    CCalendar calendar;
    EXPECT_THAT(Keys(calendar), IsEmpty());
    // A rolling calendar passes over the given year and month. It starts at today's month with one
    // neighbour on each side, which makes three.
    calendar.CreateCalendar(CCalendar::kRolling, 2012, 5, false, CCalendar::kNoFold, true);
    ASSERT_EQ(calendar.TotalVector(), 3);
    EXPECT_EQ(Keys(calendar)[1], MonthKey(calendar.m_tToday.m_nYear, calendar.m_tToday.m_nMonth));
    EXPECT_TRUE(calendar.IsCurTimeMonth());

    for (int i = 0; i < 30; ++i) calendar.PrevMonth(false);
    // The page before the current one is made as well, so the months now run from 31 back to 1
    // ahead: 31 + 1 + 1 = 33.
    EXPECT_EQ(calendar.TotalVector(), 33);
    for (int i = 0; i < 60; ++i) calendar.NextMonth(false);
    // Sixty steps on from 30 back end at 30 ahead, again with one more page: 31 + 1 + 31 = 63.
    EXPECT_EQ(calendar.TotalVector(), 63);
    EXPECT_FALSE(calendar.IsCurTimeMonth());
    calendar.CurMonth(false);
    EXPECT_TRUE(calendar.IsCurTimeMonth());

    calendar.SetMonth(2000, 1, false);
    EXPECT_TRUE(calendar.GetCalendar(nullptr));
    // The jump also makes the neighbour before January 2000 and fills the months in between, or
    // the order check below would find a gap.
    EXPECT_EQ(Keys(calendar)[0], MonthKey(1999, 12));
    EXPECT_TRUE(IsInOrder(calendar));
    calendar.SetMonth(2000, 13, false);
    // A month that cannot exist leaves the calendar without a current page.
    EXPECT_FALSE(calendar.GetCalendar(nullptr));
}

TEST(Calendar, AYearCalendarEndsWithItsYear) {
    YearCalendar calendar;
    // Two steps reach January and the other three must do nothing. Likewise eleven of the twenty
    // steps below reach December.
    for (int i = 0; i < 5; ++i) calendar.PrevMonth(false);
    EXPECT_EQ(calendar.GetCalendarID(), MonthKey(2012, 1));
    EXPECT_FALSE(calendar.IsPrevMonth());
    EXPECT_FALSE(calendar.GetPrevCalendar(nullptr));
    for (int i = 0; i < 20; ++i) calendar.NextMonth(false);
    EXPECT_EQ(calendar.GetCalendarID(), MonthKey(2012, 12));
    EXPECT_FALSE(calendar.IsNextMonth());
    EXPECT_EQ(calendar.TotalVector(), 12);
}

TEST(Calendar, KnowsSolarAndLunarHolidays) {
    CCalendar calendar;
    calendar.CreateCalendar(CCalendar::kRolling, 0, 0, false, CCalendar::kNoFold, true);
    struct {
        int year, month;
        // The order counts: fixed holidays come first and lunar ones after them, so October 2012
        // gives 3 before 1. For May 2050 just the fixed 5th is expected, with no lunar day beside
        // it.
        std::vector<int> days;
    } const cases[] = {
        {2026, 2, {16, 17, 18}},     // The lunar new year with its neighbours.
        {2012, 1, {1, 22, 23, 24}},  //
        {2009, 1, {1, 25, 26, 27}},  //
        {2012, 9, {29, 30}},         // The harvest feast lies on the last day,
        {2012, 10, {3, 1}},          // so its second neighbour belongs to the next month.
        {2012, 5, {5, 28}},         {2012, 7, {}}, {2050, 5, {5}}, {1840, 1, {1}},
    };
    for (auto const& c : cases) {
        CTVector<tagYMD> found;
        calendar.MakeHollyDay(c.year, c.month, &found);
        std::vector<int> days;
        for (tagYMD const& date : found) {
            EXPECT_EQ(date, tagYMD(c.year, c.month, date.m_nDay));
            days.push_back(date.m_nDay);
        }
        EXPECT_EQ(days, c.days) << c.year << '-' << c.month;
    }
    // The list may be null.
    calendar.MakeHollyDay(2012, 1, nullptr);
}

TEST(Calendar, StickersGoFromTheTabToADayAndOn) {
    YearCalendar calendar;
    EXPECT_EQ(calendar.Drag(YearCalendar::Slot(3), calendar.Day(5)), 0) << "while the tab is closed";
    EXPECT_THAT(calendar.On(5), IsEmpty());

    calendar.m_cEvent.SetEnable(true);
    EXPECT_EQ(calendar.Drag(YearCalendar::Slot(3), calendar.Day(5)), 5);
    EXPECT_EQ(calendar.Drag(YearCalendar::Slot(8), calendar.Day(5)), 5);
    EXPECT_THAT(calendar.On(5), ElementsAre(3, 8));
    EXPECT_EQ(calendar.Drag(calendar.Day(5), calendar.Day(31)), 31) << "the one on top goes first";
    EXPECT_THAT(calendar.On(5), ElementsAre(3));
    EXPECT_THAT(calendar.On(31), ElementsAre(8));

    // The sixth row ends at y 600 and the tab starts at 700, so the point lies on neither.
    EXPECT_EQ(calendar.Drag(calendar.Day(5), {690, 690}), 0) << "beside the days it is gone";
    EXPECT_THAT(calendar.On(5), IsEmpty());
    EXPECT_FALSE(calendar.m_cEvent.IsEvent());

    calendar.TouchDown(calendar.Day(31), kSticker);
    // The press alone takes the sticker off its day, so the cancel has to put it back.
    EXPECT_THAT(calendar.On(31), IsEmpty());
    calendar.TouchCancel();
    EXPECT_THAT(calendar.On(31), ElementsAre(8));
    EXPECT_FALSE(calendar.m_cEvent.IsEvent());
}

TEST(Calendar, StickersCanBeTappedIntoPlace) {
    YearCalendar calendar;
    calendar.m_cEvent.SetEnable(true);
    // With type 1 a sticker stays in the hand after the finger lifts, and the next tap on a day
    // puts it down.
    calendar.SetTouchType(1);
    auto const tap = [&](CFPoint at) {
        calendar.TouchDown(at, kSticker);
        return calendar.TouchUp(at, kSticker);
    };
    tap(YearCalendar::Slot(2));
    EXPECT_TRUE(calendar.m_cEvent.IsEvent());
    EXPECT_EQ(tap(calendar.Day(9)), 9);
    EXPECT_THAT(calendar.On(9), ElementsAre(2));
    EXPECT_FALSE(calendar.m_cEvent.IsEvent());

    // Lifting a sticker reports its id, here 2, whereas placing one reports the day.
    EXPECT_EQ(tap(calendar.Day(9)), 2) << "takes it into the hand";
    EXPECT_THAT(calendar.On(9), IsEmpty());
    calendar.TouchDown(calendar.Day(12), kSticker);
    calendar.TouchCancel();
    EXPECT_TRUE(calendar.m_cEvent.IsEvent()) << "a lost touch leaves it there";
    EXPECT_EQ(tap(calendar.Day(10)), 10);
    EXPECT_THAT(calendar.On(10), ElementsAre(2));
}

TEST(Calendar, ALaterWeekWinsWhereCellsOverlap) {
    YearCalendar calendar;
    calendar.SetMonth(2012, 9, false);  // The 30th lies alone in the sixth week.
    // Folding at row 5 lays the sixth week onto the fifth, so the 30th shares the cell of the
    // 23rd, from (0, 400) to (100, 500).
    calendar.SetCalendarArea({0, 0}, {100, 100}, {}, /*foldRow=*/5);
    CMonth* month = nullptr;
    ASSERT_TRUE(calendar.GetCalendar(&month));
    EXPECT_EQ(calendar.m_rcCells[5][0], calendar.m_rcCells[4][0]);

    // Both this point and the next lie in the shared cell: near its lower right corner the 30th
    // answers, near its upper left the 23rd.
    calendar.TouchMove({80, 480}, kSticker);
    EXPECT_EQ(calendar.GetTouchDay(), 30);
    calendar.TouchMove({20, 420}, kSticker);
    EXPECT_EQ(calendar.GetTouchDay(), 23);
    calendar.TouchMove({20, 820}, kSticker);
    EXPECT_EQ(calendar.GetTouchDay(), 0);
}

TEST(Calendar, TheTabWobblesWhileItIsOpen) {
    CCalendarEvent tab;
    // Swings between -20 and 20 and needs 2 units of time for the whole way, which is 20 per unit.
    // From 0 it goes down first, so half a unit gives -10.
    tab.CreateCalendarEvent(-20, 20, 2);
    EXPECT_FALSE(tab.UpdateEventState(1));
    EXPECT_EQ(tab.m_fValue, 0);
    tab.SetEnable(true);
    EXPECT_EQ(tab.m_fValue, 0);
    tab.UpdateEventState(0.5);
    EXPECT_FLOAT_EQ(tab.m_fValue, -10);
    tab.UpdateEventState(0.5);
    // Starts at -20, where the swing has turned, and covers 2 * 20 = 40 upwards to 20.
    tab.UpdateEventState(2);
    EXPECT_FLOAT_EQ(tab.m_fValue, 20) << "it turned at -20";
    tab.SetEnable(false);
    EXPECT_EQ(tab.m_fValue, 0);

    tagCalendarEvent* slot = nullptr;
    tab.SetSelect(8);
    ASSERT_TRUE(tab.GetEvent(&slot));
    EXPECT_EQ(slot->m_nID, 8);
    // Ids end at 8, so selecting 9 leaves no slot to return.
    tab.SetSelect(9);
    EXPECT_FALSE(tab.GetEvent(&slot));
}

TEST(Calendar, RecordsTellDayHolidayAndLunarDate) {
    YearCalendar calendar;
    calendar.SetMonth(2012, 1, false);
    calendar.MakeHollyDay(2012, 1, &calendar.m_cHolidays);
    calendar.m_cEvent.SetEnable(true);
    calendar.Drag(YearCalendar::Slot(4), calendar.Day(23));
    tagObjectView record;
    // 1 January 2012 was a Sunday, so the 23rd lies 22 cells on, in row 3 and column 1. It was the
    // lunar new year, hence the 1 for both lunar month and day below.
    EXPECT_EQ(calendar.GetObjectView_Day(3, 1, &record, /*lunar=*/true), CFRect(100, 300, 200, 400));
    EXPECT_EQ(record.Type(), 23);
    EXPECT_EQ(record.GetSType2(), 1);
    EXPECT_EQ(record.GetSPrevType1(), 1);
    EXPECT_EQ(record.GetSPrevType2(), 1);
    EXPECT_EQ(record.m_nColor, 0xFF8000FF);
    calendar.GetObjectView_Day(0, 0, &record, true);
    // The first is a holiday too, yet it has another colour than the holiday on a Monday above:
    // Sunday goes first.
    EXPECT_EQ(record.m_nColor, 0xFF8080FF) << "New Year's Day was a Sunday";
    EXPECT_TRUE(record.m_bVisible);
    // The last cell of the grid comes after the 31st, so its record is hidden.
    calendar.GetObjectView_Day(5, 6, &record, true);
    EXPECT_FALSE(record.m_bVisible);
    // The sticker lies where Drag let it go, in the middle of the cell. The index counts from 0,
    // so index 1 below finds no second one and gives an empty area.
    EXPECT_EQ(calendar.GetObjectView_DayEvent(3, 1, 0, &record).TopLeft(), CFPoint(150, 350));
    EXPECT_EQ(record.Type(), 4);
    EXPECT_TRUE(calendar.GetObjectView_DayEvent(3, 1, 1, &record).IsEmpty());
}

}  // namespace
