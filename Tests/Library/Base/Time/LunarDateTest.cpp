/*
 * Converts between solar and Korean lunar dates and checks known days, limits, names and the whole
 * supported range. Small wrappers turn the converters' success flag and output record into plain
 * values that can be compared and printed. The longest test walks day by day from the first
 * supported date and converts each one there and back, so a wrong month length anywhere in the
 * tables breaks the chain.
 */
#include "Library/Base/Time/LunarDate.h"

#include <gtest/gtest.h>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Library/Base/Time/ToTimer.h"

namespace {

struct Lunar {
    int year, month, day;
    bool leap = false;

    bool operator==(Lunar const&) const = default;
};

std::ostream& operator<<(std::ostream& out, Lunar const& date) {
    return out << date.year << '-' << date.month << '-' << date.day << (date.leap ? " leap" : "");
}

Lunar ToLunar(int year, int month, int day) {
    tagLunar_Info info;
    // A refused date becomes all zeros, which equals no real lunar date.
    if (!ToTimer::SolarToLunar(year, month, day, &info)) return {};
    return {info.m_nYear, info.m_nMonth, info.m_nDay, info.m_bLeapMonth};
}

tagYMD ToSolar(Lunar date) {
    tagSolar_Info info;
    if (!ToTimer::LunarToSolar(date.year, date.month, date.day, date.leap, &info)) return {};
    return info;
}

TEST(LunarDate, KnownDaysAndFeasts) {
    // Each row is checked in both directions. The three rows from April and May 2012 surround a
    // leap month: month 3 runs its 30 days, then starts again at day 1 with the leap flag.
    struct {
        tagYMD solar;
        Lunar lunar;
    } const cases[] = {
        {{1841, 1, 23}, {1841, 1, 1}},       {{1900, 1, 31}, {1900, 1, 1}},        {{2012, 1, 23}, {2012, 1, 1}},
        {{2013, 2, 10}, {2013, 1, 1}},       {{2012, 9, 30}, {2012, 8, 15}},       {{2012, 4, 20}, {2012, 3, 30}},
        {{2012, 4, 21}, {2012, 3, 1, true}}, {{2012, 5, 20}, {2012, 3, 30, true}}, {{2028, 1, 27}, {2028, 1, 1}},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(ToLunar(c.solar.m_nYear, c.solar.m_nMonth, c.solar.m_nDay), c.lunar);
        EXPECT_TRUE(ToSolar(c.lunar) == c.solar) << c.lunar;
    }
    // Tested one way only, because the solar side refuses dates from 2044 on while lunar 2043
    // reaches into January 2044.
    EXPECT_TRUE(ToSolar({2043, 12, 30}) == tagYMD(2044, 1, 29));
    EXPECT_TRUE(ToSolar({2012, 2, 1, true}) == tagYMD(2012, 2, 22));  // no leap month there
}

TEST(LunarDate, RefusedDatesLeaveTheRecord) {
    tagLunar_Info lunar;
    tagSolar_Info solar;
    // A marker no real day can have, to show that a refusal writes nothing.
    lunar.m_nDay = solar.m_nDay = 77;
    // The lunar year 1841 begins on 23 January, so the day before it is already out of range.
    for (tagYMD const& d : {tagYMD(2012, 2, 30), tagYMD(2044, 1, 1), tagYMD(1840, 12, 31), tagYMD(1841, 1, 22),
                            tagYMD(2012, 13, 1), tagYMD(2012, 0, 1), tagYMD(2012, 1, 0)}) {
        EXPECT_FALSE(ToTimer::SolarToLunar(d.m_nYear, d.m_nMonth, d.m_nDay, &lunar)) << d.m_nYear << ' ' << d.m_nDay;
    }
    for (tagYMD const& d : {tagYMD(2012, 1, 31), tagYMD(2012, 1, 0), tagYMD(1840, 1, 1), tagYMD(2044, 1, 1)}) {
        EXPECT_FALSE(ToTimer::LunarToSolar(d.m_nYear, d.m_nMonth, d.m_nDay, false, &solar));
    }
    EXPECT_EQ(lunar.m_nDay, 77);
    EXPECT_EQ(solar.m_nDay, 77);
    EXPECT_FALSE(ToTimer::SolarToLunar(2012, 1, 1, nullptr));
    EXPECT_FALSE(ToTimer::LunarToSolar(2012, 1, 1, false, nullptr));
}

TEST(LunarDate, EachDayFollowsTheLastAndTurnsBack) {
    tagYMD solar(1841, 1, 23);
    // The lunar day just before the first solar one, so that the first pass is checked like any
    // other change of month.
    Lunar last{1840, 12, 29};
    for (int number = 0; solar.m_nYear < 2044; ++number) {
        Lunar const lunar = ToLunar(solar.m_nYear, solar.m_nMonth, solar.m_nDay);
        if (lunar.day == 1) {
            // Together with the limit of 30 below, this allows months of 29 or 30 days only.
            ASSERT_GE(last.day, 29) << lunar;
            Lunar const leap{last.year, last.month, 1, true};
            Lunar const next = last.month == 12 ? Lunar{last.year + 1, 1, 1} : Lunar{last.year, last.month + 1, 1};
            // A new month is either the next one or the leap repeat of the last, and a leap month
            // cannot be followed by another leap.
            ASSERT_TRUE(lunar == next || (!last.leap && lunar == leap)) << lunar;
        } else {
            ASSERT_EQ(lunar, (Lunar{last.year, last.month, last.day + 1, last.leap}));
            ASSERT_LE(lunar.day, 30);
        }
        tagSolar_Info back;
        ASSERT_TRUE(ToTimer::LunarToSolar(lunar.year, lunar.month, lunar.day, lunar.leap, &back));
        ASSERT_TRUE(back == solar) << lunar;
        // Sunday is 0, so the walk begins at 6.
        ASSERT_EQ(back.m_nWeek, (number + 6) % 7) << lunar;  // 23 January 1841 was a Saturday
        last = lunar;
        ToTimer::Calendar_IncreaseDay(solar.m_nYear, solar.m_nMonth, solar.m_nDay, 1);
    }
    // 31 December 2043 opens the twelfth lunar month, which fits its 30th day falling on 29
    // January 2044.
    EXPECT_EQ(last, (Lunar{2043, 12, 1}));
}

TEST(LunarDate, NamesAreKoreanTexts) {
    tagLunar_Info info;
    ASSERT_TRUE(ToTimer::SolarToLunar(1900, 1, 1, &info));
    // The record's texts are not UTF-8 and need converting before they can match the literals
    // here.
    auto const text = [](char const* field) { return UnicodeTo::AsciiToUTF8(field); };
    EXPECT_EQ(text(info.m_szDayHanja), "甲戌");
    EXPECT_EQ(text(info.m_szDay), "갑술");
    EXPECT_EQ(text(info.m_szWeek), "월");
    EXPECT_EQ(text(info.m_szWeekHanja), "月");
    EXPECT_EQ(text(info.m_szYear), "기해");  // still the lunar year 1899
    EXPECT_EQ(info.m_nEraYear, 4233);
    ASSERT_TRUE(ToTimer::SolarToLunar(2016, 12, 25, &info));
    EXPECT_EQ(text(info.m_szAnimal), "원숭이");
    EXPECT_EQ(text(info.m_szYearHanja), "丙申");
}

TEST(LunarDate, JulianDaysAndTheAgeOfTheMoon) {
    EXPECT_EQ(ToTimer::JulianDate(2000, 1, 1), 2'451'545);
    EXPECT_EQ(ToTimer::JulianDate(1582, 10, 15), 2'299'161);
    // The Gregorian reform skipped ten dates: 4 October 1582 was followed by the 15th, so the two
    // numbers differ by one.
    EXPECT_EQ(ToTimer::JulianDate(1582, 10, 4), 2'299'160);
    EXPECT_EQ(ToTimer::MoonAge(2000, 1, 1), 24);
    // Six days after age 24 the count is 1, not 30, since it starts again at the new moon.
    EXPECT_EQ(ToTimer::MoonAge(2000, 1, 7), 1);  // the day after a new moon
}

}  // namespace
