/*
 * Builds dates from short texts, moves and compares them, and checks the outcome by writing them
 * out again. Expected dates go through the same parser as the starting ones, so the tables can
 * leave out trailing zeros. The null and empty cases pin down that such input gives a plain no.
 */
#include "Library/Base/Time/Date.h"

#include <gtest/gtest.h>

namespace {

// Parts missing at the end of the text become zero, so "2012-3-5" means midnight.
tagYMDHMS At(char const* text) {
    tagYMDHMS date;
    date.SetYMDHMS(text, "-");
    return date;
}

// Noon still counts as 12 with the flag off; hour and flag change together at 13.
TEST(Date, AfternoonBeginsAtThirteen) {
    struct {
        int hour;
        char const* shown;
        bool pm;
    } const cases[] = {{0, "00", false}, {12, "12", false}, {13, "01", true}, {23, "11", true}};
    for (auto const& c : cases) {
        tagHMS time;
        time.SetHMS(c.hour, 5, 3);
        EXPECT_EQ(time.GetPAHour(), c.shown);
        EXPECT_EQ(time.m_bPM, c.pm) << c.hour;
    }
}

TEST(Date, ReadsWhatItWrites) {
    for (char const* text : {"20120305170809", "00000000000000"}) {
        // Starts from another date so that the all-zero stamp must overwrite something.
        tagYMDHMS date = At("1999-1-1");
        date.SetYMDHMS(text, "");
        EXPECT_EQ(date.GetYMDHMS(""), text);
    }
    EXPECT_EQ(At("2012-3-5").GetYMDHMS("-"), "2012-03-05-00-00-00");
    EXPECT_EQ(At("2012-3-5-9-5-3").GetHMS().GetHourMinuteSecond(":"), "09:05:03");
    EXPECT_FALSE(At("").IsYMD());
}

TEST(Date, Moves) {
    using D = tagYMDHMS;
    // A month step keeps the day number and carries the excess: 31 January 2013 becomes 31
    // February, three days past the 28th, thus 3 March. A year step does not carry, so 29 February
    // stays in 2013.
    struct {
        char const* from;
        void (D::*add)(int);
        int count;
        char const* to;
    } const cases[] = {
        {"2012-2-29", &D::AddYear, 1, "2013-2-29"},
        {"2013-1-31", &D::AddMonth, 1, "2013-3-3"},
        {"2012-1-31", &D::AddMonth, 1, "2012-3-2"},
        {"2013-3-31", &D::AddMonth, -1, "2013-3-3"},
        {"2013-1-15", &D::AddMonth, -13, "2011-12-15"},
        {"2012-3-1", &D::AddDay, -1, "2012-2-29"},
        {"2013-1-1", &D::AddDay, -1, "2012-12-31"},
        {"2012-12-31-23", &D::AddHour, 25, "2013-1-2-0"},
        {"2012-1-1-12-59-59", &D::AddSecond, 61, "2012-1-1-13-1-0"},
        {"2013-1-1", &D::AddSecond, -1, "2012-12-31-23-59-59"},
        {"2013-1-2", &D::AddMinute, -1440, "2013-1-1"},
        {"2013-1-1", &D::AddMilliSecond, 19999, "2013-1-1-0-0-1"},
    };
    for (auto const& c : cases) {
        tagYMDHMS date = At(c.from);
        (date.*c.add)(c.count);
        EXPECT_EQ(date.GetYMDHMS(" "), At(c.to).GetYMDHMS(" ")) << c.from << " + " << c.count;
        // The written text lacks the twelve-hour count, which must follow when 12:59:59 moves to
        // 13:01:00.
        EXPECT_EQ(date.m_tHMS.m_nPAHour, At(c.to).m_tHMS.m_nPAHour) << c.from;
    }
}

TEST(Date, KnowsWhenADayIsOver) {
    // Reaching the limit is enough: 23:00 to 01:00 is two hours, over for 2 but not for 24. A full
    // day is over even with a limit of 99.
    struct {
        char const *from, *to;
        int hours;
        bool over;
    } const cases[] = {
        {"2012-1-30-10", "2012-1-31-10", 99, true},
        {"2012-1-30-23", "2012-1-31-1", 24, false},
        {"2012-1-30-23", "2012-1-31-1", 2, true},
        {"2012-1-31-23", "2012-2-1-1", 24, true},  // The stamps' digits jump at the end of a month.
        {"2012-2-1", "2012-1-1", 24, false},
        {"2000000000-1-1", "2012-1-1", 24, false},  // From a damaged file.
    };
    for (auto const& c : cases) {
        tagYMDHMS const later = At(c.to);
        EXPECT_EQ(At(c.from).OverDay(&later, c.hours), c.over) << c.from << " to " << c.to;
    }
    EXPECT_FALSE(At("2012-1-1").OverDay(nullptr, 0));
}

TEST(Date, ComparesDatesOnly) {
    tagYMDHMS const evening = At("2012-3-5-20");
    EXPECT_TRUE(At("2012-3-5").SameDay(&evening));
    EXPECT_FALSE(At("2013-3-5").SameDay(&evening));
    EXPECT_FALSE(evening.SameDay(nullptr));
    EXPECT_TRUE(evening == At("2012-3-5"));
    EXPECT_TRUE(tagYMD(2012, 3, 5) != tagYMD(2012, 3, 6));
}

}  // namespace
