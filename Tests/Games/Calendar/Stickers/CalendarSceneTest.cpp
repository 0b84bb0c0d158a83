/*
 * Shows the calendar that has a scene for each month, and checks dragging a sticker, turning the
 * month and going back to the current one. ClockPictures first writes the pictures the scene
 * needs, all from one small square, and registers them with gcResourceManager. The scene is then
 * shown in place of the one the game started with. The test sets the month in
 * gcSelection.m_cCalendar and reads there what the scene has made of it.
 */
#include "Games/Calendar/Stickers/CalendarScene.h"

#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/TempPackage.h"
#include "Used/ResourceManager.h"

namespace {

/// The package has no pictures for this scene.
struct ClockPictures : TempPackage {
    ClockPictures() {
        WritePicture(Path("clock.png"), 32, 32, {0x808080FF});
        gcResourceManager.SetAbsolutePath("");
        // These count from 0, so May takes DATEback_04.
        for (int i = 0; i < 12; ++i) Add(ToString::Format("DATEback_%02d", i));
        for (int i = 0; i < 10; ++i) {
            Add(ToString::Format("DATE_%02d", i));
            Add(ToString::Format("COLOCK_%02d", i));
        }
        for (char const* name :
             {"DATE_POINT", "COLOCK_SEMICOLON", "COLOCK_AM", "COLOCK_PM", "page_back_nomal", "page_back_push"}) {
            Add(name);
        }
    }
    void Add(std::string const& name) {
        WriteSheet(Path(name + ".plist"), "clock.png", {{name + ".png", 0, 0, 32, 32}});
        gcResourceManager.Set_PlistFile(name + ".plist");
    }
};

TEST(DateAndClockCalendar, EachMonthIsASceneWithItsStickers) {
    PlayedGame game(SELECTIONTYPE_CALENDAR, {1024, 768, EQUIPMENTTYPE_TABLET});
    ASSERT_TRUE(game.WaitFor<CCalendarScene_Com>());
    ClockPictures const pictures;
    CCalendar& calendar = gcSelection.m_cCalendar;
    // May, or June if today is in May, so the start isn't the current month and has neighbours on
    // both sides.
    calendar.SetMonth(2012, calendar.m_tToday.m_nMonth == 5 ? 6 : 5, false);
    int const month = calendar.m_nMonth;
    game.Show(CCalendarScene::scene());
    EXPECT_TRUE(game.Sees(ToString::Format("DATEback_%02d.png", month - 1)));

    calendar.m_cEvent.SetEnable(true);
    CFRect day;
    ASSERT_TRUE(calendar.FindYearMonthDayArea(2012, month, 16, day));
    // Slots count from 0 and the picture names from 1, so slot 4 shows tabmenu_icon_05.png.
    CFPoint const slot = calendar.m_cEvent[4].m_rcArea.Center();
    game.DragDesign({slot.x, slot.y}, {day.CenterX(), day.CenterY()});
    auto const lies = [&](engine::Sprite* sprite) {
        engine::Point const off =
            PlayedGame::DesignBounds(*sprite).center() - engine::Point(day.CenterX(), day.CenterY());
        return std::abs(off.x) < 1 && std::abs(off.y) < 1;
    };
    EXPECT_EQ(std::ranges::count_if(game.Sprites("tabmenu_icon_05.png"), lies), 1) << "besides the one in the drawer";

    auto* scene = game.WaitFor<CCalendarScene>();
    EXPECT_EQ(scene->MoveMonth(LRTB_RIGHT), 1);
    game.FinishTransition();
    EXPECT_EQ(calendar.m_nMonth, month + 1);
    game.Press(engine::input::Key::kBack);
    game.Run(1);
    EXPECT_TRUE(calendar.IsCurTimeMonth());
    // The scene is asked for again, since turning the month has put another in its place.
    EXPECT_EQ(game.WaitFor<CCalendarScene>()->MoveMonth(LRTB_CENTER), 0);
    calendar.SetMonth(2012, 1, false);
    EXPECT_EQ(game.WaitFor<CCalendarScene>()->MoveMonth(LRTB_TOP), 0);
}

}  // namespace
