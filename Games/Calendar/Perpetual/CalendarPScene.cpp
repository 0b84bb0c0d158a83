/*
 * Shows months as pages in a row that the finger turns, with a clock, a label and two text fields
 * in front. The calendar in `gcSelection` holds the current month, and the row follows it by month
 * keys. When the row arrives at or rests on another page, `SetDay` makes that month current and
 * gives the pages new months around it, so a few pages serve for the whole calendar. `Step` moves
 * the row and the clock, and the finger's methods feed the row.
 */
#include "Games/Calendar/Perpetual/CalendarPScene.h"

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

constexpr int kPageZ = 0;
constexpr int kFrontZ = 1;

constexpr engine::Color kTextColor{255, 0, 255};
constexpr engine::Color kFieldColor{0, 0, 255};
/// The model never finds a sticker of this size.
constexpr CFPoint kNoSticker;

constexpr tagClockPart kClock[] = {
    {CLOCK_YEAR, {175, 49}}, {CLOCK_MONTH, {266, 49}}, {CLOCK_MARKER, {0, 3}},
    {CLOCK_HOUR, {20, 3}},   {CLOCK_COLON, {60, 3}},   {CLOCK_MINUTE, {70, 3}},
};

tagClockLook Look() {
    std::string const digits = "DATE_", point = "DATE_POINT.png";
    return {digits, digits, point, point, point, point};
}

}  // namespace

void CCalendarPScene::MakeInterface(bool) {
    add(CSprite::NewSpriteAt("bg_01.png", {0, 0}), kPageZ);

    CCalendar& calendar = gcSelection.m_cCalendar;
    CMonth* month = nullptr;
    // The pages go in by order of time, because `SetDay` gives out months by a page's place in the
    // row.
    if (calendar.GetPrevCalendar(&month)) AddPage(*month);
    if (calendar.GetCalendar(&month)) AddPage(*month);
    if (calendar.GetNextCalendar(&month)) AddPage(*month);
    m_cRow.SetPlayPosInfo(UNITSMOVE_CENTERSTART | UNITSMOVE_PAGE, {0, 99}, {}, LRTB_LEFT | LRTB_TOP,
                          POSINFO_BEGIN | POSINFO_HORIZONTAL, 480, 410);
    m_cRow.SetPosID(calendar.GetCalendarID(), {});
    m_cRow.SetMinMoveTime(0.4);
    SetDay();

    m_cClock.Create(*this, Look(), kClock, kFrontZ);
    // `SetDay` has shown the month already, but the clock had no parts then and ignored it.
    ShowMonth();
    MakeTexts();
}

void CCalendarPScene::AddPage(CMonth const& month) {
    CCalendarPMonth* const page = m_cRow.AddPage(month.GetID());
    if (!page) return;
    page->SetCalendarPMonth(month.m_nYear, month.m_nMonth);
    add(page, kPageZ);
}

void CCalendarPScene::MakeTexts() {
    m_pLabel = engine::makeHeld<engine::Label>("-", engine::TextStyle{.fontSize = 24,
                                                                      .box = {480, 500},
                                                                      .align = engine::Align::kCenter,
                                                                      .verticalAlign = engine::VerticalAlign::kCenter});
    m_pLabel->setColor(kTextColor);
    ToPosMake::MakeResizePosNodeChild(m_pLabel, {0, 500}, 1, 0);
    add(m_pLabel, kFrontZ);

    // Makes a field that calls the given method of this scene when it reports back. The handle is
    // returned so that the scene can read the text later.
    auto const addField = [this](engine::Rect area, void (CCalendarPScene::*onClosed)()) {
        auto field = engine::makeHeld<CTextFieldTTF>();
        field->CreateTextFieldTTF(area, engine::Align::kLeft, kFieldColor, engine::actions::call({this, onClosed}));
        add(field, kFrontZ);
        return field;
    };
    m_pTextField = addField({{0, 50}, {200, 50}}, &CCalendarPScene::OnTextFieldTTF);
    m_pTextField1 = addField({{0, 500}, {200, 50}}, &CCalendarPScene::OnTextFieldTTF1);
}

void CCalendarPScene::CopyText(CTextFieldTTF const* field) {
    if (field && m_pLabel) m_pLabel->setText(field->GetString());
}

// Months

bool CCalendarPScene::TakeMonth() {
    int key = 0;
    if (!m_cRow.GetActive(key, nullptr)) return false;
    gcSelection.m_cCalendar.SetMonth(YearOfMonthKey(key), MonthOfMonthKey(key), gcSelection.IsHanOrEng());
    return true;
}

void CCalendarPScene::ShowMonth() {
    CCalendar const& calendar = gcSelection.m_cCalendar;
    m_cClock.Show(CLOCK_YEAR, ToString::Format("%d", calendar.m_nYear));
    m_cClock.Show(CLOCK_MONTH, ToString::Format("%d", calendar.m_nMonth));
}

// Centres the pages' months on the one in view. `offset` shifts the row from its resting place, so
// a page caught halfway needn't jump.
void CCalendarPScene::SetDay(CFPoint offset) {
    if (!TakeMonth()) return;
    CCalendar const& calendar = gcSelection.m_cCalendar;
    int const current = calendar.FindCalendar(calendar.m_nYear, calendar.m_nMonth, nullptr);
    int const pages = m_cRow.TotalUnits_Move();
    for (int i = 0; i < pages; ++i) {
        // For a moment two pages may have the same key, so they go by their places.
        CMonth* month = nullptr;
        CCalendarPMonth* page = nullptr;
        // With three pages and the current month at index 5, pages 0, 1 and 2 get the months at 4,
        // 5 and 6. Where the calendar has no month for a place, the page keeps the one it had.
        if (!calendar.GetVectorPtr(current + i - pages / 2, &month) || !m_cRow.m_cPages.GetVectorPtr(i, &page))
            continue;
        m_cRow.ChangePage(i, month->GetID());
        page->SetCalendarPMonth(month->m_nYear, month->m_nMonth);
    }
    // Comes after the loop, since the row finds the page by its key and the keys have just
    // changed.
    m_cRow.SetPosID(calendar.GetCalendarID(), offset);
    ShowMonth();
    if (m_pLabel) m_pLabel->setText(UnicodeTo::AsciiToUTF8(calendar.m_strQuote));
}

// Widens the row to the calendar's months on both sides of the present pages, instead of giving
// the present pages other months as `SetDay` does.
void CCalendarPScene::SetDays() {
    if (!TakeMonth()) return;
    CCalendar const& calendar = gcSelection.m_cCalendar;
    auto const indexOf = [&](int page) {
        int key = 0;
        m_cRow.GetIDUnits_Move(page, key);
        return calendar.FindBeginVector(key);
    };
    CMonth* month = nullptr;
    for (int i = indexOf(0) - 1; calendar.GetVectorPtr(i, &month); --i) {
        AddPage(*month);
        // `AddPage` appends, so an earlier month has to be moved to the front. Both lists must be
        // moved alike, because pages are addressed by the same index in each. From months 4, 5, 6
        // the first round makes 3, 4, 5, 6.
        m_cRow.m_cPages.MoveBeginVector(m_cRow.m_cPages.TotalVector() - 1);
        m_cRow.MoveBeginVector(m_cRow.TotalUnits_Move() - 1);
    }
    for (int i = indexOf(m_cRow.TotalUnits_Move() - 1) + 1; calendar.GetVectorPtr(i, &month); ++i) AddPage(*month);
    // The pages put in front have shifted the others' indices, so the row is placed anew by key.
    m_cRow.SetPosID(calendar.GetCalendarID(), {});
    ShowMonth();
}

// Steps and touches

void CCalendarPScene::Step(double step, double frameTime, int result) {
    // These figures replace the label's text only while the row moves; `SetDay` puts the quote
    // back on arrival.
    if (m_cRow.IsPlayUnits_Move() && m_pLabel) {
        m_pLabel->setText(ToString::Format("frame = %f : %f : %f", m_cRow.m_cPosProcess.EndProcess(),
                                           gtResizeInfo.m_fMoveVelocity, frameTime));
    }
    if (m_cRow.OnProcess(step) == UNITSPROCESS_ARRIVED) SetDay();
    if (result & CCalendar::kBlink) m_cClock.Blink();
    tagHMS const& now = gcSelection.m_cCalendar.m_tToday.m_tHMS;
    // Called at each step, which costs little because `Show` returns at once while the text is the
    // same.
    m_cClock.Show(CLOCK_HOUR, now.GetHour());
    m_cClock.Show(CLOCK_MINUTE, now.GetMinute());
}

void CCalendarPScene::FingerDown(CFPoint point) {
    gcSelection.m_cCalendar.TouchDown(point, kNoSticker);
    // The row must get the touch before the question below, as the touch can halt a moving row and
    // so change the answer.
    m_cRow.Touch(TOUCH_DOWN, point);
    if (!m_cRow.RestsBeside(gcSelection.m_cCalendar.GetCalendarID())) return;
    // A page that is caught on its way gets its neighbours at once, or quick swipes would run out of pages.
    CFPoint const place = m_cRow.TouchArea().TopLeft();
    // `RestsBeside` was true, so there is an active page to index. If the area begins at (0, 99)
    // and the page was caught at (-120, 99), the offset is (-120, 0) and the page stays under the
    // finger.
    SetDay(m_cRow.m_cPages[m_cRow.m_nActiveUnit].second->GetAreaView().TopLeft() - place);
}

void CCalendarPScene::FingerMoved(CFPoint point) {
    gcSelection.m_cCalendar.TouchMove(point, kNoSticker);
    m_cRow.Touch(TOUCH_MOVE, point);
}

void CCalendarPScene::FingerUp(CFPoint point) {
    m_cRow.Touch(TOUCH_UP, point);
    // A row with no way left to go may not report an arrival to `Step`, so its month is taken over
    // here.
    SetDayAtRest();
}

// The row forgets the touch first; only then can it be asked whether it rests.
void CCalendarPScene::FingerLost() {
    m_cRow.OnTouchClear();
    SetDayAtRest();
}

// Does nothing while the row still moves, as `Step` calls `SetDay` on arrival, nor when the month
// in view is already current.
void CCalendarPScene::SetDayAtRest() {
    if (m_cRow.RestsBeside(gcSelection.m_cCalendar.GetCalendarID())) SetDay();
}
