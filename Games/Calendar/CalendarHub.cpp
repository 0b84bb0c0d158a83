// The calendar's share of the hub: what differs from one equipment to the next, and the test view.

#include <algorithm>
#include <array>
#include <span>

#include "App/Hub/Selection.h"
#include "App/Hub/SelectionGames.h"
#include "App/Hub/TestDrawing.h"
#include "Engine/Files.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/StartScreen.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Used/ResourceManager.h"
#include "Used/SoundManager.h"

namespace {

using namespace testdrawing::colors;
using testdrawing::Label;
using testdrawing::Write;

/// Where a row of day cells lies, in the units of the device's pictures. The month pages have their days printed there:
/// Art/games/calendar/ has the same places, those of `kWeeks` in numbers.py and the others in pages.py.
struct WeekRow {
    // One left edge for each column, while top and size hold for the whole row.
    std::array<float, kWeekDays> left;
    float top;
    CFPoint size;
};
using Weeks = std::array<WeekRow, kWeekRows>;

// The last column runs from 429 to 496, beyond the design width of 480. Layout_Calendar brings
// such cells back onto the screen.
constexpr std::array<float, kWeekDays> kLeft{25, 92, 160, 227, 294, 362, 429};
constexpr CFPoint kCell(67, 100);
// Rows are 90 apart but the first four are 100 high, so each reaches 10 into the next: the first
// ends at 262, the second starts at 252. The sixth row, from 542 to 587, lies within the height of
// the fifth, from 522 to 612.
constexpr Weeks kWeeks{{{kLeft, 162, kCell},
                        {kLeft, 252, kCell},
                        {kLeft, 342, kCell},
                        {kLeft, 432, kCell},
                        {kLeft, 522, {67, 90}},
                        {{39, 120, 188, 255, 322, 334, 457}, 542, {67, 45}}}};

// In pixels of the pictures, which are twice as fine as the design here: 38 becomes 19 at the
// scale of 0.5.
constexpr std::array<float, kWeekDays> kPhoneLeft{38, 128, 218, 308, 398, 488, 578};
constexpr CFPoint kPhoneCell(90, 120);
// The first five rows meet exactly, as 196 and 120 make 316. The sixth, from 705 to 750, again
// lies within the height of the fifth, from 676 to 766.
constexpr Weeks kPhoneWeeks{{{kPhoneLeft, 196, kPhoneCell},
                             {kPhoneLeft, 316, kPhoneCell},
                             {kPhoneLeft, 436, kPhoneCell},
                             {kPhoneLeft, 556, kPhoneCell},
                             {kPhoneLeft, 676, {90, 90}},
                             {{56, 146, 236, 326, 416, 506, 596}, 705, {90, 45}}}};

// The last column ends at 949, well within the design width of 1024, so no cell is moved for the
// edge.
constexpr std::array<float, kWeekDays> kTabletLeft{173, 284, 395, 506, 617, 728, 838};
constexpr CFPoint kTabletCell(111, 75);
// The sixth row starts within the fifth but ends below it, at 547 against 539.
constexpr Weeks kTabletWeeks{{{kTabletLeft, 164, kTabletCell},
                              {kTabletLeft, 239, kTabletCell},
                              {kTabletLeft, 314, kTabletCell},
                              {kTabletLeft, 389, kTabletCell},
                              {kTabletLeft, 464, kTabletCell},
                              {{173, 300, 411, 522, 633, 744, 854}, 481, {111, 66}}}};

/// The year whose pages the sticker calendar has pictures of.
constexpr int kPictureYear = 2012;

// All that the functions below need to know about an equipment, so that supporting another one
// begins with a row in the table.
struct Equipment {
    int type;  ///< The EQUIPMENTTYPE.
    CFPoint design;
    float texScale;  ///< Design units a pixel of the pictures.
    int mode;        ///< The calendar's.
    // Still to be multiplied by texScale, whereas the slots that follow are in design units
    // already.
    Weeks const* weeks;
    // The slots of the sticker tab.
    CFPoint slot;
    CFPoint slotSize;
    CFPoint slotStep;
    // The sheets: their folder, what their names end with, and how many have month pages.
    char const* folder;
    // Goes between the sheet's name and the extension, so "object" with "_pad" is loaded as
    // "object_pad.plist".
    char const* suffix;
    // Counted from 1: with 6, monthback1 to monthback6 are loaded.
    int monthSheets;
};

// The values go by position and must keep the order of the members. The rolling entry leaves the
// folder and the sheets empty, because Preload_Calendar loads fixed sheets in that mode.
constexpr Equipment kEquipment[] = {
    {EQUIPMENTTYPE_DEFAULT, {480, 800}, 1, CCalendar::kRolling, &kWeeks, {63, 635}, {41, 47}, {49, 0}, "", "", 0},
    {EQUIPMENTTYPE_ANDROID, {480, 800}, 1, CCalendar::kYear, &kWeeks, {63, 635}, {41, 47}, {49, 0}, "android", "", 6},
    {EQUIPMENTTYPE_PHONE,
     {320, 480},
     0.5f,
     CCalendar::kYear,
     &kPhoneWeeks,
     {35, 395},
     {29, 33},
     {35, 0},
     "ios",
     "",
     12},
    {EQUIPMENTTYPE_TABLET,
     {1024, 768},
     1,
     CCalendar::kYear,
     &kTabletWeeks,
     {262, 584},
     {58, 66},
     {70, 0},
     "pad",
     "_pad",
     6},
};

/// Null for equipment that has no calendar.
Equipment const* FindEquipment(int type) {
    if (type == EQUIPMENTTYPE_PHONE_HD) type = EQUIPMENTTYPE_PHONE;  // It has the same pictures.
    auto const* const found = std::ranges::find(kEquipment, type, &Equipment::type);
    return found != std::end(kEquipment) ? found : nullptr;
}

/// To the next line: on the screen y runs upward.
constexpr CFPoint kLine(0, -20);

/// Where the first line of a cell's text begins.
CFPoint FirstLine(CFRect cellOnScreen) { return cellOnScreen.BottomLeft() + kLine; }

// Answers the box that was drawn, from which DrawMonth places the text of the cell.
CFRect Fill(CFRect design, tagObjectView const& record) {
    return testdrawing::Box(design, {.fill = record.GetColor()});
}

void DrawDay(CCalendar const& calendar, CMonth const& month, int w, int d) {
    tagObjectView day;
    CFPoint const first = FirstLine(testdrawing::OnScreen(calendar.GetObjectView_Day(w, d, &day, /*lunar=*/true)));
    // The day's record carries the number of its stickers in its second subtype.
    for (int i = 0; i < day.GetSType2(); ++i) {
        tagObjectView sticker;
        CFPoint const centre = calendar.GetObjectView_DayEvent(w, d, i, &sticker).TopLeft();
        // The point of a sticker is its centre, so only the top left of the answered rect is used
        // and the size comes from the calendar.
        Fill(CFRect(centre, calendar.m_ptStickerSize, LRTB_CENTER), sticker);
    }
    if (day.m_bVisible) {
        Label(ToString::Format("%d", day.Type()), first, kRed);
        Label(ToString::Format("%d:%d", day.GetSPrevType1(), day.GetSPrevType2()), first + kLine, kMagenta);
    }
    tagHMS const& time = month.m_tTimes[w][d];
    if (time.IsHMS()) Label(time.GetHourMinuteSecond(":"), first + kLine, kGreen);
    // Messages start two lines down, clear of the lines above. With the first line at y 300 they
    // stand at 260, 240 and so on.
    CFPoint line = first + kLine * 2;
    for (std::string const& message : month.m_cMessages[w][d]) {
        Label(message, line, kMagenta);
        line += kLine;
    }
}

void DrawMonth(CCalendar& calendar, CMonth const& month) {
    tagObjectView record;
    // All cells are filled before any day is drawn. Rows can overlap, so with a single pass the
    // fill of a later cell would cover stickers and text of an earlier one.
    ForEachCell([&](int w, int d) {
        CFRect const cell = calendar.GetObjectView_Day(w, d, &record, /*lunar=*/false);
        CFPoint const first = FirstLine(Fill(cell, record));
        // Taking kLine away goes up a line, which puts the weekdays above the top row.
        if (w == 0) Label(ToTimer::WeekString(d, /*full=*/false), first - kLine, kYellow);
    });
    ForEachCell([&](int w, int d) { DrawDay(calendar, month, w, d); });
    for (int i = 0; i < calendar.GetObjectViewTotal_Event(); ++i) {
        CFRect const slot = calendar.GetObjectView_Event(i, &record);
        Fill(slot, record);
    }
    CFRect const held = calendar.GetObjectView_SelectEvent(&record);
    // Drawn after the slots to lie over them. The rect gives only the size here, and the record
    // gives the centre.
    if (held.IsUsable()) Fill(CFRect(record.m_ptPos, held.Size(), LRTB_CENTER), record);
    // Three lines above the first line of the top left cell, and so two above the weekdays.
    Label(ToString::Format("%d : %d", calendar.m_nYear, calendar.m_nMonth),
          FirstLine(testdrawing::OnScreen(calendar.m_rcCells[0][0])) - kLine * 3, kYellow);
}

}  // namespace

int CSelection::Fit_Calendar(CSelection& hub, CFPoint window, CFPoint) {
    Equipment const* const equipment = FindEquipment(hub.m_nEquipmentType);
    // Equipment without a calendar answers 0 and resizes nothing.
    if (!equipment) return 0;
    int const result = hub.MakeResize(window, equipment->design, LRTB_CENTER, equipment->texScale, false);
    if (equipment->type == EQUIPMENTTYPE_TABLET) gtResizeInfo.MakeSetVelocity(1, {2048, 1024});
    return result;
}

void CSelection::Layout_Calendar(CSelection& hub) {
    Equipment const* const equipment = FindEquipment(hub.m_nEquipmentType);
    if (!equipment) return;
    CCalendar& calendar = hub.m_cCalendar;
    calendar.CreateCalendar(equipment->mode, kPictureYear, 0, hub.IsHanOrEng(), CCalendar::kNoFold, /*holidays=*/true);
    CFRect const screen({}, equipment->design);
    ForEachCell([&](int w, int d) {
        WeekRow const& row = (*equipment->weeks)[w];
        CFRect& cell = calendar.m_rcCells[w][d];
        // Scaled before the comparison with the screen, which is in design units. On the phone the
        // last column, 578 with a width of 90, becomes 289 to 334 and passes the edge at 320.
        cell = CFRect({row.left[d], row.top}, row.size) * equipment->texScale;
        // Saturdays reach over the edge. A sticker that lay there could be neither seen nor fetched back.
        screen.MakeInSideRect(&cell);
    });
    // Replaces whatever slots there were, as the vector is emptied first. In the default layout
    // the eighth starts at 63 + 7 * 49 = 406 and ends at 447, within the width of 480.
    calendar.m_cEvent.SetCalendarEventArea(equipment->slot, equipment->slotSize, equipment->slotStep);
    // Stickers start out locked, with none in hand.
    calendar.m_cEvent.SetEnable(false);
}

engine::Scene* CSelection::FirstScene_Calendar() {
    Equipment const* const equipment = FindEquipment(gcSelection.m_nEquipmentType);
    if (!equipment) return nullptr;
    // The mode decides, not the equipment: a year calendar opens with the front scene, a rolling
    // one with the cover.
    return equipment->mode == CCalendar::kYear ? CFrontScene::scene() : CCoverScene::scene();
}

void CSelection::Preload_Calendar(int step) {
    Equipment const* const equipment = FindEquipment(gcSelection.m_nEquipmentType);
    if (!equipment) return;
    bool const isPerpetual = equipment->mode == CCalendar::kRolling;
    // Set ahead of the test for the step, so the path holds in later steps too, though only step 0
    // loads anything.
    gcResourceManager.SetAbsolutePath(isPerpetual ? "calendarp" : "Calendar");
    if (step != 0) return;
    if (isPerpetual) {
        for (char const* sheet : {"calendar_back", "calendar_day", "object"}) {
            gcResourceManager.Set_PlistFile(ToString::Format("%s.plist", sheet));
        }
        return;
    }

    auto const load = [equipment](std::string const& sheet) {
        gcResourceManager.Set_PlistFile(equipment->folder, sheet + equipment->suffix + ".plist");
    };
    int const month = gcSelection.m_cCalendar.m_nMonth;
    // The first background is loaded beside that of the current month. March loads back1 and
    // back3, while January loads back1 once.
    if (month != 1) load("back1");
    load(ToString::Format("back%d", month));
    for (int i = 1; i <= equipment->monthSheets; ++i) load(ToString::Format("monthback%d", i));
    load("object");

    gcSoundManager.PreLoadEffectSoundFile("btn_click.mp3");
    // The sounds go by sticker id, so a further kind of sticker needs an icon sound with its
    // number.
    for (int id = 1; id <= kStickerKinds; ++id) {
        gcSoundManager.PreLoadEffectSoundFile(ToString::Format("icon%d.mp3", id));
    }
    for (char const* sound : {"icon_clear.mp3", "page_move.mp3", "page_stop.mp3", "start.mp3"}) {
        gcSoundManager.PreLoadEffectSoundFile(sound);
    }
}

int CSelection::OnValue_Calendar(int code, tagHyperInt*) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    std::string const testFile = engine::writablePath() + "Calendar.xml";
    switch (code) {
        case 0: calendar.PrevMonth(false); break;
        case 1: calendar.NextMonth(false); break;
        case 2:
            gcSelection.SavePlay({});  // What the user has is thrown away next.
            calendar.CreateCalendar(CCalendar::kRolling, kPictureYear, 0, true, CCalendar::kNoFold, /*holidays=*/true);
            // From here on the calendar refuses to save to any other path, which keeps the test
            // content out of the user's file.
            calendar.SetOnlyFile(testFile);
            calendar.m_cEvent.SetEnable(true);
            // Comes after CreateCalendar, since loading fills existing months and makes none.
            calendar.LoadPlay(testFile);
            break;
        case 3: calendar.SetTodayTime(); break;
        case 4: calendar.SetTouchType(calendar.m_cEvent.IsDrag() ? 1 : 0); break;
        case 5: calendar.SavePlay(testFile); break;
        case 6: calendar.SetMonth(2011, 5, true); break;
        case 7: calendar.SetMonth(2012, 5, true); break;
        default: break;
    }
    return 0;
}

int CSelection::OnDraw_Calendar(int) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    // Without a month to show, the clock and the quote below are still drawn.
    if (CMonth* month = nullptr; calendar.GetCalendar(&month)) DrawMonth(calendar, *month);
    tagYMDHMS const& now = calendar.m_tToday;
    Write(ToString::Format("Year = %d, Month = %d, Day = %d |||| Hour = %d : Minute = %d : Second = %d", now.m_nYear,
                           now.m_nMonth, now.m_nDay, now.m_tHMS.m_nHour, now.m_tHMS.m_nMinute, now.m_tHMS.m_nSecond),
          {100, 740}, kRed);
    Write(calendar.m_strQuote, {100, 500}, kGreen);
    return 0;
}
