/*
 * Swipes through the perpetual calendar and compares the month the model holds with the days seen
 * on the screen. Each test waits for CCalendarPScene, then sends touches and lets time run, since
 * a page slides on after the finger has left it. After a long run the page is at rest; after a
 * short one the next touch meets it moving.
 */
#include "Games/Calendar/Perpetual/CalendarPScene.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Tests/Support/PlayedGame.h"

namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

CCalendar& Model() { return gcSelection.m_cCalendar; }

/// The days in view, by the names of their pictures.
std::vector<std::string> SeenDays(PlayedGame const& game) {
    std::vector<std::string> names;
    for (engine::Sprite* const sprite : game.SpritesLike("n")) {
        // Days on a page beside the view have their centre outside 0 to 480 and don't count.
        float const x = PlayedGame::DesignBounds(*sprite).center().x;
        if (x > 0 && x < 480) names.push_back(std::string(sprite->frame()->name()));
    }
    return names;
}

TEST(PerpetualCalendar, PagesWithoutEndAndShowsASayingForEach) {
    PlayedGame game(SELECTIONTYPE_CALENDAR, {600, 900});
    EXPECT_TRUE(game.Sees("default.png"));
    ASSERT_TRUE(game.WaitFor<CCalendarPScene>());
    game.Screenshot("perpetual");
    EXPECT_THAT(game.Texts(), Contains("-"));
    int const today = Model().GetCalendarID();

    // A negative way drags to the left, from 340 to 140 for -100, and turns to the next month.
    auto const swipe = [&](float way) {
        game.DragDesign({240 - way, 300}, {240 + way, 300});
        game.Run(1.5f);
    };
    for (int i = 0; i < 14; ++i) swipe(-100);
    int year = YearOfMonthKey(today), month = MonthOfMonthKey(today);
    ToTimer::Calendar_IncreaseMonth(year, month, 14);
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(year, month));
    EXPECT_THAT(game.Texts(), Not(Contains(HasSubstr("frame"))));

    // Months are compared as year * 12 + month, 24314 for February 2026: from a later month it
    // swipes back, from an earlier one forward. The assertion inside ends the loop if a swipe
    // turns nothing.
    while (Model().GetCalendarID() != MonthKey(2026, 2)) {
        int const before = Model().GetCalendarID();
        swipe(Model().m_nYear * 12 + Model().m_nMonth > 2026 * 12 + 2 ? 100 : -100);
        ASSERT_NE(Model().GetCalendarID(), before);
    }
    std::vector<std::string> const days = SeenDays(game);
    EXPECT_EQ(days.size(), 28u);
    // The 1st is a Sunday and the 28th a Saturday. The 16th to 18th are weekdays, red for the
    // lunar new year on the 17th, and the 19th is a plain Thursday.
    for (char const* name :
         {"nred_1.png", "nred_16.png", "nred_17.png", "nred_18.png", "nblue_28.png", "nblk_19.png"}) {
        EXPECT_THAT(days, Contains(name));
    }
    game.Screenshot("perpetual-february");
    game.Press(engine::input::Key::kBack);
    game.Run(0.1f);
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(2026, 2));

    game.ChangeSurface({1000, 700});
    game.Run(0.5f);
    EXPECT_EQ(SeenDays(game).size(), 28u);
    EXPECT_TRUE(StandsAt(game, "bg_01.png", {0, 0}));

    // The same swipe turns the page on a phone, too.
    game.ChangeSurface({1080, 2160});
    game.Run(0.5f);
    swipe(-80);
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(2026, 3));
}

TEST(PerpetualCalendar, QuickSwipesDontRunOutOfPages) {
    PlayedGame game(SELECTIONTYPE_CALENDAR);
    ASSERT_TRUE(game.WaitFor<CCalendarPScene>());
    int const year = Model().m_nYear, month = Model().m_nMonth;
    auto const swipe = [&] {
        game.DragDesign({380, 300}, {100, 300});
        game.Run(0.15f);  // The page is still on its way.
    };
    /// Of the page that is nearest to its place.
    auto const offset = [&] {
        // Any page closer than 480 replaces the start value. The sign is kept, so a page still to
        // the right of its place gives a positive offset.
        float nearest = 480;
        for (engine::Sprite* const page : game.Sprites("table_bg.png")) {
            float const x = PlayedGame::DesignBounds(*page).origin.x;
            if (std::abs(x) < std::abs(nearest)) nearest = x;
        }
        return nearest;
    };
    swipe();
    float const before = offset();
    EXPECT_GT(before, 1);
    game.Down(PlayedGame::ToWindow({380, 300}));
    EXPECT_NEAR(offset(), before, 1) << "a caught page doesn't jump";
    game.Up(PlayedGame::ToWindow({380, 300}));
    game.Run(1);

    for (int i = 0; i < 6; ++i) swipe();
    game.Run(1);
    // With the first one seven swipes were made, and the bound of five leaves room for two that
    // turn nothing.
    EXPECT_GE(ToTimer::Calendar_YearMonth(year, month, Model().m_nYear, Model().m_nMonth), 5);
    EXPECT_THAT(SeenDays(game), testing::SizeIs(ToTimer::Calendar_MonthDay(Model().m_nYear, Model().m_nMonth)));
}

TEST(PerpetualCalendar, ASecondFingerChangesNothing) {
    PlayedGame game(SELECTIONTYPE_CALENDAR);
    ASSERT_TRUE(game.WaitFor<CCalendarPScene>());
    int const today = Model().GetCalendarID();
    // The first finger moves by 20 and stays down, while the second makes a drag of 380, which
    // alone would be long enough to turn the page.
    game.Down(PlayedGame::ToWindow({240, 300}), 0);
    game.Move(PlayedGame::ToWindow({260, 300}), 0);
    game.Step(10);
    game.Down(PlayedGame::ToWindow({400, 300}), 1);
    game.Move(PlayedGame::ToWindow({20, 300}), 1);
    game.Step();
    game.Up(PlayedGame::ToWindow({20, 300}), 1);
    game.Step(30);
    EXPECT_EQ(Model().GetCalendarID(), today);
    game.Up(PlayedGame::ToWindow({260, 300}), 0);
    game.Run(1.5f);
    EXPECT_EQ(Model().GetCalendarID(), today);
    EXPECT_THAT(SeenDays(game), Not(IsEmpty()));
}

}  // namespace
