/*
 * Plays the calendar in test mode and checks it by pixels, by the stickers the model counts, by
 * the saved file and by the places of drawn texts. The first test changes the mode through
 * gcSelection.OnValue, and steps the game where a new frame is needed to show a change. The second
 * swaps the text output of CFigure for a hook that notes where each text goes. Both work on the
 * one calendar in gcSelection.
 */
#include <gmock/gmock.h>

#include <map>

#include "App/Hub/Selection.h"
#include "App/Hub/TestDrawing.h"
#include "Engine/Files.h"
#include "Games/Calendar/Calendar.h"
#include "Library/Base/Geometry/Figure.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/TempFolder.h"
#include "Used/GameData.h"

namespace {

CCalendar& Model() { return gcSelection.m_cCalendar; }

TEST(CalendarTestView, ShowsFiguresAndLetsStickersBeDraggedAndTapped) {
    PlayedGame game(SELECTIONTYPE_CALENDAR, {.equipment = 1, .test = TESTTYPE_SHOW});
    game.Step();
    auto const at = [](CFPoint point) { return engine::Point(point.x, point.y); };
    auto const day = [](int number) {
        CFRect area;
        Model().FindYearMonthDayArea(Model().m_nYear, Model().m_nMonth, number, area);
        return area.Center();
    };
    // Gives 0 for a day without stickers, and also when the month or the day isn't found.
    auto const stickers = [](int number) {
        CMonth* month = nullptr;
        int w = 0, d = 0;
        return Model().GetCalendar(&month) && month->FindDay(number, w, d) ? Model().GetObjectViewTotal_DayEvent(w, d)
                                                                           : 0;
    };
    gcSelection.OnValue(7, nullptr);  // May 2012: the 5th is a holiday, the 8th is none.
    Model().MakeHollyDay(2012, 5, &Model().m_cHolidays);
    game.Step();
    EXPECT_EQ(game.Pixel(PlayedGame::ToWindow(at(day(8)))), engine::Color(0, 0, 255));
    EXPECT_TRUE(IsNear(game.Pixel(PlayedGame::ToWindow(at(day(5)))), engine::Color(128, 0, 255)));

    Model().m_cEvent.SetEnable(true);
    CFPoint const slot = Model().m_cEvent[3].m_rcArea.Center();
    game.DragDesign(at(slot), at(day(8)));
    EXPECT_EQ(stickers(8), 1);
    EXPECT_TRUE(IsNear(game.Pixel(PlayedGame::ToWindow(at(day(8)))), engine::Color(120, 135, 100)));
    // From here a sticker is laid by two taps, first on its slot and then on the day, instead of
    // by a drag.
    gcSelection.OnValue(4, nullptr);
    game.TapDesign(at(slot));
    game.TapDesign(at(day(9)));
    EXPECT_EQ(stickers(9), 1);
    game.Screenshot("testview");

    // The test's own calendar takes the place of the user's, but not in the user's file.
    gcSelection.OnValue(2, nullptr);
    std::string const file = engine::sdcardPath() + "calendar.xml";
    std::string const users = ReadFile(file);
    EXPECT_THAT(users, testing::HasSubstr("Event,9,4"));
    gcSelection.OnValue(2, nullptr);
    gcGameData.SavePlay();
    EXPECT_EQ(ReadFile(file), users);
}

TEST(CalendarTestView, WritesDaysIntoTheirCellsAndNamesAboveTheGrid) {
    PlayedGame game(SELECTIONTYPE_CALENDAR, {.equipment = 1, .test = TESTTYPE_SHOW});
    gcSelection.OnValue(7, nullptr);
    // The hook's lambda captures nothing, and a static map can be reached without a capture. It
    // outlives the test, so a repeated run has to start by emptying it.
    static std::map<std::string, CFPoint> texts;
    texts.clear();
    ScopedValue const hook(CFigure::pText_Ptr, [](char const* text, CFPoint pos, CFPoint, float, float, unsigned) {
        // The first place of a text is kept, even if it is drawn again elsewhere.
        texts.try_emplace(text, pos);
        return 1;
    });
    game.Step();

    // On the screen y runs upward, and a text stands on its place.
    CFRect const corner = testdrawing::OnScreen(Model().m_rcCells[0][0]);
    EXPECT_GE(texts["Sun"].y, corner.bottom);
    EXPECT_GE(texts["2012 : 5"].y, texts["Sun"].y + 20);
    CFRect day;
    ASSERT_TRUE(Model().FindYearMonthDayArea(2012, 5, 8, day));
    day = testdrawing::OnScreen(day);
    // Here bottom is the greater y, the upper edge as seen, so the two lines stand 20 and 40 below
    // it.
    EXPECT_EQ(texts["8"], CFPoint(day.left, day.bottom - 20));
    EXPECT_EQ(texts["3:18"], CFPoint(day.left, day.bottom - 40))
        << "the lunar date, in a leap month, is the second line";
}

}  // namespace
