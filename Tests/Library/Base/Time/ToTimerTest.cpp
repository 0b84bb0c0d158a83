/*
 * Checks calendar and time conversions against std::chrono and the C library, then month pages,
 * date steps, differences, local time stamps and names against fixed results. The conversions to
 * and from seconds work in UTC, whereas the stamps follow the local time zone. Several functions
 * edit the caller's date in place, so the tests look at both the result and the arguments
 * afterwards.
 */
#include "Library/Base/Time/ToTimer.h"

#include <gtest/gtest.h>

#include <chrono>
#include <climits>
#include <tuple>

namespace {

// Leaves out tm_isdst and any fields the platform adds, as they aren't part of the comparison.
auto Fields(std::tm const& t) {
    return std::tuple(t.tm_year, t.tm_mon, t.tm_mday, t.tm_hour, t.tm_min, t.tm_sec, t.tm_wday, t.tm_yday);
}

TEST(ToTimer, MonthsAgreeWithTheStandardCalendar) {
    using namespace std::chrono;
    // 1900 and 2100 divide by 4 but aren't leap years, 2000 is one because it divides by 400, 2012
    // is an ordinary leap year, and 1 is where the day count begins.
    for (int const y : {1, 1900, 2000, 2012, 2015, 2100}) {
        ToTimer::MonthPage pages[12];
        ASSERT_TRUE(ToTimer::Calendar_MakeYear(y, pages, true));
        for (int m = 1; m <= 12; ++m) {
            SCOPED_TRACE(testing::Message() << y << '-' << m);
            auto const lastDay = year(y) / m / last;
            EXPECT_EQ(ToTimer::Calendar_MonthDay(y, m), static_cast<int>(unsigned(lastDay.day())));
            // The count includes the month itself and takes 1 January of year 1 as day 1, so
            // January of year 1 gives 30 + 1 = 31.
            EXPECT_EQ(ToTimer::Calendar_BeforeDay(y, m), (sys_days(lastDay) - sys_days(year(1) / 1 / 1)).count() + 1);
            // With Sunday first, the column of a day equals the standard weekday number, where
            // Sunday is 0.
            EXPECT_EQ(pages[m - 1][0][weekday(sys_days(year(y) / m / 1)).c_encoding()], 1);
        }
    }
}

TEST(ToTimer, ConversionsAgreeWithTheStandardOnes) {
    // These are the seconds around the start of 29 February 2000, the last second of 2012, and the
    // largest signed and unsigned 32-bit values.
    for (long const seconds : {0L, 951'782'399L, 951'782'400L, 1'356'998'399L, 2'147'483'647L, 4'294'967'295L}) {
        std::time_t const time = seconds;
        std::tm expected{}, own{};
        gmtime_r(&time, &expected);
        ToTimer::LocalTime_r(&seconds, &own);
        EXPECT_EQ(Fields(own), Fields(expected)) << seconds;
        // MkTime returns an int, so a time past INT_MAX gives -1.
        EXPECT_EQ(ToTimer::MkTime(&own), seconds <= INT_MAX ? seconds : -1);
    }
}

TEST(ToTimer, MkTimeBringsFieldsIntoRange) {
    std::tm own{};
    // Month -14 of 2012 is November 2010, and its day 70 is 9 January 2011. Taking off 30 hours
    // and adding 200 minutes less 5 seconds gives 7 January, 21:19:55.
    own.tm_year = 112, own.tm_mon = -14, own.tm_mday = 70, own.tm_hour = -30, own.tm_min = 200, own.tm_sec = -5;
    std::tm expected = own;
    EXPECT_EQ(ToTimer::MkTime(&own), timegm(&expected));
    EXPECT_EQ(Fields(own), Fields(expected));

    // The fields are in range by now, so this is a date in 1969, before the epoch.
    own.tm_year = 69;
    EXPECT_EQ(ToTimer::MkTime(&own), -1);
}

TEST(ToTimer, LaysOutAMonth) {
    struct {
        int month;
        bool sundayFirst;
        // February 2015 starts on a Sunday: it fills four rows exactly with Sunday first, but
        // starts in the last column and needs five with Monday first. August starts on a Saturday
        // and needs six.
        int days, weeks, firstColumn;
    } const cases[] = {{2, true, 28, 4, 0}, {2, false, 28, 5, 6}, {8, true, 31, 6, 6}};
    for (auto const& c : cases) {
        ToTimer::MonthPage page;
        int weeks = 0;
        EXPECT_EQ(ToTimer::Calendar_MakeMonthWeek(2015, c.month, page, weeks, c.sundayFirst), c.days);
        EXPECT_EQ(weeks, c.weeks);
        EXPECT_EQ(page[1][c.firstColumn], 8);
        EXPECT_EQ(page[5][6], 0);
    }
    ToTimer::MonthPage untouched = {{99}};
    EXPECT_EQ(ToTimer::Calendar_MakeMonth(2015, 13, untouched, true), 0);
    EXPECT_EQ(ToTimer::Calendar_MakeMonth(-1, 1, untouched, true), 0);
    EXPECT_EQ(untouched[0][0], 99);
}

TEST(ToTimer, StepsAndRefuses) {
    using Step = bool (*)(int&, int&, int&);
    // A false result doesn't promise an untouched date: going back from January of year 0 still
    // writes -1 and 12, while month 13 is left as it was. A day the new month lacks runs over, so
    // 31 March goes to 1 May, and day -1 of January is 30 December because day 0 is the 31st.
    struct {
        Step step;
        std::tuple<int, int, int> from, to;
        bool done;
    } const cases[] = {
        {ToTimer::Calendar_NextMonth, {2012, 12, 5}, {2013, 1, 5}, true},
        {ToTimer::Calendar_NextMonth, {2012, 3, 31}, {2012, 5, 1}, true},
        {ToTimer::Calendar_PrevMonth, {0, 1, 5}, {-1, 12, 5}, false},
        {ToTimer::Calendar_PrevMonth, {2012, 13, 5}, {2012, 13, 5}, false},
        {ToTimer::Calendar_YearMonthDay, {2012, 1, -1}, {2011, 12, 30}, true},
        {ToTimer::Calendar_NextDay, {2012, 2, 29}, {2012, 3, 1}, true},
        {ToTimer::Calendar_PrevDay, {2012, 0, 5}, {2012, 0, 4}, false},
    };
    for (auto const& c : cases) {
        auto date = c.from;
        // The tuple is an lvalue, so std::apply passes references to its parts and the step edits
        // date itself.
        EXPECT_EQ(std::apply(c.step, date), c.done) << testing::PrintToString(c.from);
        EXPECT_EQ(date, c.to);
    }
}

TEST(ToTimer, DifferencesCountBoundariesCrossed) {
    std::string const before = "20120131235959", after = "20120202010203";
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Month(before, after), 1);
    // Only 25 hours, 2 minutes and 4 seconds lie between the two, yet two midnights are crossed.
    // Smaller units are cut off before subtracting.
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Day(before, after), 2);
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Hour(before, after), 26);
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Minute(before, after), 25 * 60 + 3);
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Second(after, before), -(25 * 3600 + 124));

    EXPECT_EQ(ToTimer::Calendar_DiffYearMonth(20121231, 20140101), 13);
    EXPECT_EQ(ToTimer::Calendar_DiffYearMonthDay(20120228, 20120301), 2);
    EXPECT_EQ(ToTimer::Calendar_DiffYearMonthDay(2013, 2, 28, 2013, 3, 1), 1);
    EXPECT_EQ(ToTimer::Calendar_DiffYearMonthDayHour(2012022823, 2012030101), 26);
}

TEST(ToTimer, HugeDifferencesAreHeld) {
    // A difference too large for an int stops at its nearest limit and keeps its sign.
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Second("", "20120305070809"), INT_MAX);
    EXPECT_EQ(ToTimer::Calendar_DiffYMDHMS_Minute("9000000000101000000", "20120305070809"), INT_MIN);
}

TEST(ToTimer, StampsTheLocalTime) {
    auto const stampNow = [] {
        std::time_t const now = std::chrono::system_clock::to_time_t(std::chrono::system_clock::now());
        char text[16];
        std::strftime(text, sizeof text, "%Y%m%d%H%M%S", std::localtime(&now));
        return std::string(text);
    };
    std::string const earliest = stampNow();
    tagYMDHMS now;
    ToTimer::LocalTime(&now);
    std::string const stamps[] = {ToTimer::MakeStringLocalTime(), ToTimer::MakeStringToLocalTime(&now)};
    std::string const today = ToTimer::MakeStringLocalTime_YMD();
    std::string const latest = stampNow();

    // Stamps of 14 digits sort as text in order of time, so a clock tick between the calls can't
    // fail the test.
    for (std::string const& stamp : stamps) EXPECT_TRUE(earliest <= stamp && stamp <= latest) << stamp;
    // Midnight may pass during the test, so the day of either bracket is accepted.
    EXPECT_TRUE(today == earliest.substr(0, 8) || today == latest.substr(0, 8)) << today;
    EXPECT_EQ(ToTimer::MakeStringToLocalTime(nullptr), "00000000000");
}

// Months count from 1 and weekdays from 0 for Sunday; numbers outside go to the nearest end.
TEST(ToTimer, NamesAreClamped) {
    EXPECT_EQ(ToTimer::MonthString(0, false), "Jan");
    EXPECT_EQ(ToTimer::MonthString(2, true), "February");
    EXPECT_EQ(ToTimer::MonthString(13, true), "December");
    EXPECT_EQ(ToTimer::WeekString(9, true), "Saturday");
    EXPECT_EQ(ToTimer::WeekString(-1, false), "Sun");
}

}  // namespace
