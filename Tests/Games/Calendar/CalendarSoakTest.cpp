// Random input on both calendars, after which they must still be playable and no sticker may be missing.

#include <gmock/gmock.h>

#include <array>
#include <random>

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Perpetual/CalendarPScene.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Tests/Support/PlayedGame.h"
#include "Tests/Support/Soak.h"
#include "Used/GameData.h"

namespace {

using engine::Point;
using engine::input::Key;

constexpr engine::Size kSurfaces[] = {{480, 800}, {1280, 720}, {321, 199}, {768, 1024}};
constexpr int kFingers = 3;

CCalendar& Model() { return gcSelection.m_cCalendar; }

// Counts over all pages of the calendar, not just the shown one, so turning a page leaves the
// number as it is.
int Placed(CCalendar const& calendar) {
    int count = 0;
    for (auto const& [key, month] : calendar) {
        ForEachCell([&](int w, int d) { count += month->m_cStickers[w][d].TotalVector(); });
    }
    return count;
}

// Plays one random action at a time and compares Safe before and after it. The number may fall by
// one only when a finger lets go beside the days; any other loss fails the test.
class Walker : public PlayedGame {
public:
    explicit Walker(int equipment) : PlayedGame(SELECTIONTYPE_CALENDAR, {480, 800, equipment}) {}

    void Act() {
        int const before = Safe();
        bool mayLose = false;
        Point const at = Anywhere();
        // Finger 0 gets 3/4 of the actions directly and a third of the rest, 5/6 in all, so that
        // most drags are finished by one finger.
        int const finger = Below(4) ? 0 : Below(kFingers);
        // Values 0 to 2 are a key, a new surface and a pause, 1% each. Otherwise a raised finger
        // goes down, while a lowered one moves for 3 to 39, is cancelled for 40 to 44 and lets go
        // for 45 to 99.
        int const act = Below(100);
        if (act == 0) {
            Press(Below(2) ? Key::kBack : Key::kMenu);
        } else if (act == 1) {
            ChangeSurface(kSurfaces[Below(std::size(kSurfaces))]);
        } else if (act == 2) {
            Pause();
        } else if (!m_isDown[finger]) {
            Down(at, finger);
            m_isDown[finger] = true;
            // A press that lowers the count has lifted a sticker from a day, and Safe must go on
            // counting it while it is in the hand.
            if (Placed(Model()) < before) m_isTaken = true;
        } else if (act < 40) {
            Move(at, finger);
        } else {
            m_isDown[finger] = false;
            if (act < 45) {
                Cancel(at, finger);
            } else {
                // Asked before Up, because the page and cells at the moment of release decide.
                mayLose = !IsOnDay(at);
                Up(at, finger);
            }
        }
        // With the hand empty the mark has to go, or the next sticker pulled from the drawer would
        // count as one taken from a day.
        if (!Model().m_cEvent.IsEvent()) m_isTaken = false;
        ASSERT_GE(Safe(), before - (mayLose ? 1 : 0));
        Step(Below(4));
        if (Below(10) == 0) Run(1);
        // Checked again once time has passed, since steps can change the scene after the input
        // itself is over.
        ASSERT_GE(Safe(), before - (mayLose ? 1 : 0));
    }

private:
    int Below(std::size_t bound) { return static_cast<int>(m_random() % bound); }

    /// Mostly where something happens: on days, the drawer and its arrow.
    Point Anywhere() {
        tagStickerLayout const& layout = *StickerLayout();
        CFRect const& cell = Model().m_rcCells[Below(kWeekRows)][Below(kWeekDays)];
        switch (Below(6)) {
            case 0: return ToWindow(layout.icon + Point(layout.iconStep * (0.3f + Below(8)), 10));
            case 1:
                return ToWindow((Below(2) ? layout.arrow : layout.arrow + layout.closed - layout.open) + Point(9, 9));
            // From -100 to 899 on both axes, so some points lie outside the window.
            case 2: return {m_random() % 1000 - 100.f, m_random() % 1000 - 100.f};
            default: return ToWindow({cell.CenterX(), cell.CenterY()});
        }
    }

    /// Would a sticker let go there land on a day?
    static bool IsOnDay(Point at) {
        if (Model().m_nMode != CCalendar::kYear) return true;  // The perpetual calendar has no stickers.
        float const lift = ToPosMake::GetSpriteSize("tabmenu_icon_01.png").height / 4;
        // The sticker hangs above the finger by a quarter of the icon's height, so that point, not
        // the touch, decides the day.
        CFPoint const drop = ToFPoint(ToPosMake::MakeOriginPos(at)) - CFPoint(0, lift);
        CMonth* month = nullptr;
        if (!Model().GetCalendar(&month)) return false;
        return FindCellFromLast(
            [&](int w, int d) { return month->GetDay(w, d) > 0 && Model().m_rcCells[w][d].PtInRect(drop); });
    }

    /// Stickers on days, and the one that was taken from a day.
    int Safe() const { return Placed(Model()) + (m_isTaken && Model().m_cEvent.IsEvent() ? 1 : 0); }

    void Pause() {
        engine::director().enterBackground();
        gcGameData.SavePlay();
        CCalendar loaded;
        loaded.CreateCalendar(CCalendar::kYear, 2012, 1, false, CCalendar::kNoFold, false);
        loaded.LoadPlay("/sdcard/calendar.xml");
        // Placed leaves out a sticker in the hand, so a pause in the middle of a drag compares
        // like with like.
        EXPECT_EQ(Placed(loaded), Placed(Model()));
        engine::director().enterForeground();
    }

    std::mt19937 m_random{SoakSeed()};
    std::array<bool, kFingers> m_isDown{};
    bool m_isTaken = false;
};

class CalendarSoak : public testing::TestWithParam<int> {};

TEST_P(CalendarSoak, RandomInputLosesNoSticker) {
    Walker game(GetParam());
    bool const hasStickers = GetParam() != EQUIPMENTTYPE_DEFAULT;
    for (int i = SoakCount(50'000); i > 0; --i) {
        game.Act();
        // An ASSERT inside Act leaves just Act, so the loop has to stop by itself.
        if (HasFatalFailure()) FAIL() << i << " actions before the end";
    }
    game.Run(5);
    EXPECT_TRUE(hasStickers ? game.WaitFor<CCalendarScene_Com>() != nullptr
                            : game.WaitFor<CCalendarPScene>() != nullptr);
    if (hasStickers) {
        // A walk that never placed a sticker would have proved nothing about losing one.
        EXPECT_GT(Placed(Model()), 0);
    }
}

INSTANTIATE_TEST_SUITE_P(, CalendarSoak, testing::Values(0, 1, 2, 6),
                         [](auto const& info) { return "Equipment" + std::to_string(info.param); });

}  // namespace
