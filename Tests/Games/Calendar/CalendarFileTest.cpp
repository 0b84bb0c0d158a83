/*
 * Saves a calendar as XML in a temporary folder, loads it into fresh calendars and compares what
 * lies on single days. The fixture fills 2012 with stickers, messages and a time, and On turns one
 * day into a text that a test can compare whole. The tests then save that calendar or write a file
 * by hand, damage the file or limit the disk, and load again. Where the cells matter, MakeYear has
 * to run before LoadPlay, because stickers are pulled into the cells known at that moment.
 */
#include <gmock/gmock.h>

#include <sstream>

#include "Games/Calendar/Calendar.h"
#include "Library/Base/Files/ToFile.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Fixture : testing::Test {
    // Creates twelve months and gives them touching cells of 100 by 100. The 14th of March 2012, a
    // Wednesday in the third week, thus covers x 300 to 400 and y 200 to 300.
    static void MakeYear(CCalendar& calendar) {
        calendar.CreateCalendar(CCalendar::kYear, 2012, 3, false, CCalendar::kNoFold, true);
        calendar.SetCalendarArea({0, 0}, {100, 100}, {}, CCalendar::kNoFold);
    }
    static CMonth& Month(CCalendar& calendar, int year, int month) {
        CMonth* found = nullptr;
        // A wrong month in a test throws here, before the null pointer could be used.
        if (calendar.FindCalendar(year, month, &found) < 0) throw std::runtime_error("no such month");
        return *found;
    }
    /// What lies on the day, as one text.
    static std::string On(CCalendar& calendar, int year, int month, int day) {
        CMonth& page = Month(calendar, year, month);
        int w = 0, d = 0;
        page.FindDay(day, w, d);
        std::ostringstream text;
        for (auto const& [id, at] : page.m_cStickers[w][d]) text << id << '@' << at.x << ':' << at.y << ' ';
        for (auto const& message : page.m_cMessages[w][d]) text << '[' << message << ']';
        if (page.m_tTimes[w][d].IsHMS()) text << page.m_tTimes[w][d].GetHourMinuteSecond(":");
        return text.str();
    }

    Fixture() {
        MakeYear(calendar);
        Month(calendar, 2012, 3).SetEvent(14, 5, {350, 250});
        Month(calendar, 2012, 3).SetEvent(14, 1, {310.5f, 299});
        Month(calendar, 2012, 3).SetMessage(14, kMessage);
        // The empty message must not show after loading; the day is expected to hold just kMessage
        // in brackets.
        Month(calendar, 2012, 3).SetMessage(14, "");
        Month(calendar, 2012, 12).SetTime(31, 23, 59, 58);
    }

    // Commas also separate the fields of a record, quotes and angle brackets belong to XML, and
    // the outer blank and the bytes above 0x7F are easily lost, so the text must survive all of
    // these.
    static constexpr char kMessage[] = ",Grandma, \"cake\" & <tea>, \xC7\xD1\xB1\xDB, ";
    // Has to stay above path, whose initializer asks it for a name.
    TempFolder folder;
    std::string const path = folder.Path("calendar.xml");
    CCalendar calendar;
};
using CalendarFile = Fixture;

TEST_F(CalendarFile, GivesBackWhatWasSaved) {
    ASSERT_TRUE(calendar.SavePlay(path));
    EXPECT_THAT(ReadFile(path), HasSubstr("<Days Day=\"14\" ETotal=\"2\" MTotal=\"2\">"));
    EXPECT_THAT(ReadFile(path), HasSubstr("Event,14,5,350.000000,250.000000"));

    CCalendar loaded;
    MakeYear(loaded);
    EXPECT_TRUE(loaded.LoadPlay(path));
    EXPECT_EQ(loaded.TotalVector(), 12);
    EXPECT_EQ(On(loaded, 2012, 3, 14), std::string("5@350:250 1@310.5:299 [") + kMessage + "]");
    EXPECT_EQ(On(loaded, 2012, 12, 31), "23:59:58");

    CCalendar rolling;
    rolling.CreateCalendar(CCalendar::kRolling, 0, 0, false, CCalendar::kNoFold, true);
    EXPECT_TRUE(rolling.LoadPlay(path));
    EXPECT_EQ(rolling.GetCalendarID(), MonthKey(rolling.m_tToday.m_nYear, rolling.m_tToday.m_nMonth));
    ASSERT_TRUE(rolling.SavePlay(path));
    // Never given a CreateCalendar, so its months come from the file alone.
    CCalendar again;
    again.LoadMakeRecord(path);
    EXPECT_EQ(again.TotalVector(), rolling.TotalVector());
    EXPECT_EQ(On(again, 2012, 12, 31), "23:59:58");
}

TEST_F(CalendarFile, KeepsStickersWhereThereIsNoLayout) {
    ASSERT_TRUE(calendar.SavePlay(path));
    // Without cells there is nothing to pull the stickers into, so their stored positions must
    // arrive unchanged.
    CCalendar bare;
    EXPECT_TRUE(bare.LoadPlay(path));
    EXPECT_THAT(On(bare, 2012, 3, 14), HasSubstr("5@350:250 1@310.5:299"));
}

TEST_F(CalendarFile, PullsStickersIntoTheirCellsAndPassesOverNonsense) {
    // The years -3 and 30000 and the months 13 and 0 add no page, so the total stays 12. Sticker
    // ids 9 and -1, day 32 and an event without fields are dropped. The first event is kept but
    // clamped to its cell: x 9999 becomes 400 and the endless negative y becomes 200.
    WriteFile(path,
              "<Root><Year Year='-3'><Month Month='1'/></Year><Year Year='30000'><Month Month='1'/></Year>"
              "<Year Year='2012'><Month Month='13'/><Month Month='0'/><Other Month='3'><Days Day='14'>"
              "<Day>Event,14,5,9999,-1e999</Day><Day>Event,14,9,1,1</Day><Day>Event,14,-1,1,1</Day><Day>Event</Day>"
              "<Day>Event,32,1,1,1</Day><Day>Message,15,</Day><Day>Message</Day><Day>Song,14,la</Day><Day/>"
              "</Days></Other></Year></Root>");
    CCalendar loaded;
    MakeYear(loaded);
    EXPECT_TRUE(loaded.LoadPlay(path));
    EXPECT_EQ(loaded.TotalVector(), 12);
    EXPECT_EQ(On(loaded, 2012, 3, 14), "5@400:200 [-]");
    // The record names day 15 inside the element of day 14, and its own number decides. Its
    // missing text reads as a dash.
    EXPECT_EQ(On(loaded, 2012, 3, 15), "[-]");
    EXPECT_TRUE(ToFile::File_Exists(path.c_str()));
}

TEST_F(CalendarFile, SetsADamagedFileAside) {
    calendar.SavePlay(path);
    std::string const whole = ReadFile(path);
    // Half a file, an empty one, plain text, and sound XML that holds no calendar.
    std::string const cases[] = {whole.substr(0, whole.size() / 2), "", "not a calendar", "<Other><Song/></Other>"};
    for (std::string const& text : cases) {
        WriteFile(path, text);
        CCalendar loaded;
        MakeYear(loaded);
        EXPECT_TRUE(loaded.LoadPlay(path)) << text;
        EXPECT_TRUE(loaded.SavePlay(path));
        // Compared after the save, which must not touch the copy that was set aside.
        EXPECT_EQ(ReadFile(path + ".bad"), text);
    }
    CCalendar loaded;
    EXPECT_TRUE(loaded.LoadPlay(folder.Path("missing.xml")));
}

TEST_F(CalendarFile, AFullDiskKeepsTheOldFile) {
    calendar.SavePlay(path);
    std::string const old = ReadFile(path);
    // Makes the new content differ from the old, so that a partly replaced file would be noticed.
    Month(calendar, 2012, 5).SetEvent(5, 5, {5, 5});
    bool saved = true;
    {
        // Half the old size is too little for the fuller calendar, so the save breaks off. The
        // block ends the shortage before the file is read again.
        FullDisk full(old.size() / 2);
        saved = calendar.SavePlay(path);
    }
    EXPECT_FALSE(saved);
    EXPECT_EQ(ReadFile(path), old);
}

TEST_F(CalendarFile, ATestsCalendarIsNeverTheUsers) {
    calendar.SavePlay(path);
    std::string const users = ReadFile(path);
    std::string const own = folder.Path("Calendar.xml");
    MakeYear(calendar);
    calendar.SetOnlyFile(own);
    EXPECT_FALSE(calendar.SavePlay(path));
    EXPECT_TRUE(calendar.SavePlay(own));
    EXPECT_EQ(ReadFile(path), users);
    // Creating the calendar anew lifts the restriction to one file.
    MakeYear(calendar);
    EXPECT_TRUE(calendar.SavePlay(path));
}

TEST_F(CalendarFile, SurvivesAnyDamage) {
    calendar.SavePlay(path);
    std::string const whole = ReadFile(path);
    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(5000); i > 0; --i) {
        // Starts from the whole text each time, so damage does not pile up over the rounds.
        WriteFile(path, DamagedText(whole, random));
        CCalendar loaded;
        MakeYear(loaded);
        loaded.LoadPlay(path);
        ASSERT_LE(loaded.TotalVector(), 12 * 201);
        ASSERT_TRUE(loaded.SavePlay(path));
    }
}

}  // namespace
