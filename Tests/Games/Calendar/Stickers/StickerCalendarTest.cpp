/*
 * Plays the sticker calendar by touch and checks that stickers land on the right days, that pages
 * turn within the year, and that a second finger, a cancelled touch or a changed surface loses no
 * sticker. Stickers starts the game, turns days and drawer icons into points, and reads the
 * stickers of a day back from the model. The drawer must be open before an icon can be dragged.
 * Points of days hold for the month and layout of the moment, so they are taken anew once a page
 * has turned.
 */
#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Support/PlayedGame.h"

namespace {

using engine::Point;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

CCalendar& Model() { return gcSelection.m_cCalendar; }

/// The sticker calendar, played by what is seen.
struct Stickers : PlayedGame {
    // It throws, since the fatal assertions of gtest can't be used in a constructor. The sounds of
    // the start are dropped, so that a test hears its own alone.
    explicit Stickers(int equipment, int width, int height)
        : PlayedGame(SELECTIONTYPE_CALENDAR, {width, height, equipment}) {
        if (!WaitFor<CCalendarScene_Com>()) throw std::runtime_error("the calendar doesn't come");
        TakeSounds();
    }

    static Point DayPoint(int day) {
        CFRect area;
        Model().FindYearMonthDayArea(Model().m_nYear, Model().m_nMonth, day, area);
        return {area.CenterX(), area.CenterY()};
    }
    // The ids come in the order the day holds them. A day the month doesn't have, such as the 31st
    // of June, gives an empty list.
    static std::vector<int> On(int day) {
        CMonth* month = nullptr;
        int w = 0, d = 0;
        std::vector<int> ids;
        if (!Model().GetCalendar(&month) || !month->FindDay(day, w, d)) return ids;
        for (auto const& [id, at] : month->m_cStickers[w][d]) ids.push_back(id);
        return ids;
    }
    static Point Middle(engine::Sprite& sprite) { return DesignBounds(sprite).center(); }

    /// Where the finger must be for the lifted sticker to lie on a point.
    Point Below(Point point) const {
        // The lifted sticker lies a quarter of the icon's height above the finger, so the finger
        // goes that much lower: 10 for an icon 40 high.
        return point + Point(0, DesignBounds(SpriteOf("tabmenu_icon_01.png")).size.height / 4);
    }
    /// Drags the drawer's sticker, or any other, to a point.
    void DragTo(Point from, Point to) { DragDesign(from, Below(to)); }
    // Ids count from 1, so the first icon lies at layout.icon itself. With a step of 50, icon 3 is
    // touched 100 + 20 to the right of it and 20 below.
    Point Icon(int id) const {
        tagStickerLayout const& layout = *StickerLayout();
        Point const half(layout.iconStep * 0.4f, layout.iconStep * 0.4f);
        return layout.icon + Point(layout.iconStep * static_cast<float>(id - 1), 0) + half;
    }
    /// Turns to the month after or before, whichever there is, and returns while the pages still slide.
    void Swipe() {
        float const middle = StickerLayout()->page.width / 2, y = StickerLayout()->page.height * 0.15f;
        // On a page 480 wide this drags by 240, from 120 to 360 after June and from 360 to 120
        // before July. Going back from the later half of the year and forward from the earlier
        // one, it doesn't meet an end of the year.
        float const way = middle * (Model().m_nMonth > 6 ? 0.5f : -0.5f);
        DragDesign({middle - way, y}, {middle + way, y});
    }
    void OpenDrawer() {
        TapSprite("tabmenu_arrow_01.png");
        Run(0.5f);
    }
};

struct Device {
    int equipment, width, height;
};
class StickerCalendar : public testing::TestWithParam<Device> {};

TEST_P(StickerCalendar, StickersGoOntoDaysAndPagesTurn) {
    auto const& [equipment, width, height] = GetParam();
    Stickers game(equipment, width, height);
    game.Screenshot("stickers");
    int const month = Model().m_tToday.m_nMonth;
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(2012, month));
    EXPECT_TRUE(StandsAt(game, ToString::Format("date_%02d.png", month), {0, 0}));

    // 1 December 2012 is a Saturday, so its cell is in the last column, which has to end within
    // the page.
    CFRect saturday;
    ASSERT_TRUE(Model().FindYearMonthDayArea(2012, 12, 1, saturday));
    EXPECT_LE(saturday.right, StickerLayout()->page.width) << "a sticker at its edge can't be seen";

    // Straight up, since a drag to the side may turn the page.
    game.DragTo(game.Icon(3), {game.Icon(3).x, Stickers::DayPoint(10).y});
    for (int day = 1; day <= 31; ++day) EXPECT_THAT(Stickers::On(day), IsEmpty()) << "the drawer is closed";
    game.Run(2);

    game.OpenDrawer();
    EXPECT_THAT(game.TakeSounds(), Contains("btn_click"));
    game.Screenshot("stickers-open");
    game.DragTo(game.Icon(3), Stickers::DayPoint(10));
    EXPECT_THAT(Stickers::On(10), ElementsAre(3));
    EXPECT_THAT(game.TakeSounds(), ElementsAre("icon3"));
    game.Screenshot("stickers-placed");

    CFRect nextWeek;
    ASSERT_TRUE(Model().FindYearMonthDayArea(2012, month, 24, nextWeek));
    // The point is 3 above the cell of the 24th, and the sticker goes to the day one week before.
    game.DragTo(game.Icon(5), {nextWeek.CenterX(), nextWeek.top - 3});
    EXPECT_THAT(Stickers::On(17), ElementsAre(5)) << "between two weeks";
    game.DragTo(Stickers::DayPoint(10), Stickers::DayPoint(18));
    EXPECT_THAT(Stickers::On(10), IsEmpty());
    EXPECT_THAT(Stickers::On(18), ElementsAre(3));
    game.DragTo(game.Icon(8), Stickers::DayPoint(18));
    EXPECT_THAT(Stickers::On(18), ElementsAre(3, 8));
    // Of two stickers on a day the one laid last is taken up, here 8, so 3 stays.
    game.DragTo(Stickers::DayPoint(18), {game.DesignBounds(game.SpriteOf("banner.png")).center()});
    EXPECT_THAT(Stickers::On(18), ElementsAre(3)) << "beside the days it is gone";
    game.TakeSounds();

    float const middle = StickerLayout()->page.width / 2, y = StickerLayout()->page.height * 0.15f;
    game.DragDesign({middle * 0.6f, y}, {middle * 1.6f, y});
    game.Run(1);
    // A drag to the right asks for the month before. January has none, so the month stays and
    // another sound is heard.
    int const before = month > 1 ? month - 1 : 1;
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(2012, before));
    EXPECT_THAT(game.TakeSounds(), ElementsAre(month > 1 ? "page_move" : "page_stop"));
    game.Press(engine::input::Key::kMenu);
    game.Run(1);
    EXPECT_EQ(Model().GetCalendarID(), MonthKey(2012, month));
    EXPECT_THAT(Stickers::On(18), ElementsAre(3));
}

// The test names are made from the equipment, so each device here needs a number of its own, or
// gtest refuses the double name.
INSTANTIATE_TEST_SUITE_P(, StickerCalendar,
                         testing::Values(Device{1, 600, 900}, Device{2, 640, 1136}, Device{3, 320, 480},
                                         Device{6, 1280, 800}),
                         [](auto const& info) { return "Equipment" + std::to_string(info.param.equipment); });

TEST(StickerCalendarPage, PointsAtTodayInItsOwnYearOnly) {
    Stickers game(1, 480, 800);
    int const month = Model().m_nMonth;
    EXPECT_FALSE(game.Sees("today_arrow.png"));
    CFRect today;
    ASSERT_TRUE(Model().FindYearMonthDayArea(2012, month, 16, today));
    // The cast assigns just the date part of m_tToday and leaves its other members alone.
    static_cast<tagYMD&>(Model().m_tToday) = tagYMD(2012, month, 16);  // Until the next step.
    game.WaitFor<CCalendarScene_Com>()->SetDays();
    EXPECT_TRUE(StandsAt(game, "today_arrow.png", {today.left, today.top}));
    game.Screenshot("today");
}

TEST(StickerCalendarTouch, NoPlacedStickerIsLostToASecondFingerOrATurnedScreen) {
    Stickers game(1, 480, 800);
    game.OpenDrawer();
    game.DragTo(game.Icon(2), Stickers::DayPoint(12));
    game.DragTo(game.Icon(5), Stickers::DayPoint(13));
    auto const at = [&](int day) { return PlayedGame::ToWindow(Stickers::DayPoint(day)); };

    game.Down(at(12), 0);
    game.Step();
    EXPECT_THAT(Stickers::On(12), IsEmpty());
    game.Down(at(13), 1);  // Another finger takes nothing,
    game.Step();
    game.Up(at(2), 1);
    Point const arrow = game.CenterOf(game.SpriteOf("tabmenu_arrow_03.png"));
    game.Down(arrow, 1);  // and doesn't close the drawer.
    game.Step();
    game.Up(arrow, 1);
    EXPECT_TRUE(Model().m_cEvent.IsEnable());
    // The sticker returns to the 12th, where it was lifted, although the touch ends over the 3rd.
    game.Cancel(at(3), 0);
    game.Step();
    EXPECT_THAT(Stickers::On(12), ElementsAre(2));
    EXPECT_THAT(Stickers::On(13), ElementsAre(5));

    game.Down(at(13), 0);
    game.Step();
    EXPECT_THAT(Stickers::On(13), IsEmpty());
    // The surface changes in the middle of the drag. The sticker has to be back on the 13th, and
    // the finger that lifts later over the 3rd must lay nothing there.
    game.ChangeSurface({800, 700});
    game.Run(0.5f);
    game.Up(at(3), 0);
    game.Run(0.5f);
    EXPECT_THAT(Stickers::On(13), ElementsAre(5));
    EXPECT_TRUE(game.Sees("tabmenu_box.png"));
}

TEST(StickerCalendarTouch, TheDrawerGivesStickersWhileAPageStillSlides) {
    Stickers game(1, 480, 800);
    game.OpenDrawer();
    int const month = Model().m_nMonth;
    int const next = month > 6 ? month - 1 : month + 1;

    game.Swipe();
    Point const icon = PlayedGame::ToWindow(game.Icon(3));
    game.Down(icon);
    game.Step();
    EXPECT_TRUE(Model().m_cEvent.IsEvent());
    // The finger holds the sticker while the page comes to rest, so it is dropped on the month
    // that has come in.
    game.Run(1);
    game.Up(PlayedGame::ToWindow(game.Below(Stickers::DayPoint(10))));
    game.Step();
    EXPECT_EQ(Model().m_nMonth, next);
    EXPECT_THAT(Stickers::On(10), ElementsAre(3));

    // What lies on a sliding page isn't where it is seen.
    Point const placed = PlayedGame::ToWindow(Stickers::DayPoint(10));
    game.Swipe();
    game.Down(placed);
    game.Step();
    EXPECT_FALSE(Model().m_cEvent.IsEvent());
    game.Up(placed);
}

TEST(StickerCalendarTouch, APageDraggedExactlyIntoPlaceIsTheModelsMonth) {
    Stickers game(1, 480, 800);
    for (bool const cancelled : {false, true}) {
        int const month = Model().m_nMonth;
        float const way = month > 6 ? 16 : -16;
        Point at = PlayedGame::ToWindow({240, 100});
        game.Down(at);
        // 30 moves of 16 make 480, the whole width of the surface, so the page is in place before
        // the finger leaves. The second round starts from the month the first one reached, for
        // example from July to June and then back to July.
        for (int i = 0; i < 480 / 16; ++i) {
            at = at + Point(way, 0);
            game.Move(at);
            game.Step(3);
        }
        game.Step(60);
        cancelled ? game.Cancel(at) : game.Up(at);
        game.Run(1);
        EXPECT_EQ(Model().m_nMonth, month > 6 ? month - 1 : month + 1);
        EXPECT_TRUE(StandsAt(game, ToString::Format("date_%02d.png", Model().m_nMonth), {0, 0}));
    }
}

TEST(StickerCalendarText, ALineIsSeenAloneWhileItIsTypedAndAfterwards) {
    Stickers game(1, 480, 800);
    // ElementsAre allows no second text, so the line on the page and the field being typed into
    // can't both be seen.
    auto const texts = [&] {
        game.Run(0.1f);
        return game.Texts();
    };
    auto const open = [&] { game.TapDesign({200, 225}); };
    EXPECT_THAT(texts(), ElementsAre("123456789"));
    open();
    EXPECT_THAT(texts(), ElementsAre("-"));
    engine::input::typeText("Picnic");
    EXPECT_THAT(texts(), ElementsAre("Picnic"));
    EXPECT_EQ(game.Find<engine::TextField>()->value(), "Picnic");
    engine::input::typeText("\n");
    EXPECT_THAT(texts(), ElementsAre("Picnic"));
    EXPECT_FALSE(game.Find<engine::TextField>());

    open();
    // One deletion for each letter of Picnic.
    for (int i = 0; i < 6; ++i) engine::input::deleteBackward();
    engine::input::typeText("\n");
    EXPECT_THAT(texts(), ElementsAre("-")) << "else nobody could find the place";
}

}  // namespace
