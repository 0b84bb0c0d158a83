/*
 * Shows a single month with its stickers, clock and drawer. A touch goes to the model first; the
 * stickers and the sprite in hand are then drawn from what the model made of it. A change of month
 * alters the model and shows a new scene of this class, which reads the month while it builds. The
 * drag sprite has to exist before the stickers are drawn, as their size is measured on it.
 */
#include "Games/Calendar/Stickers/CalendarScene.h"

#include "App/Hub/Selection.h"
#include "Engine/Director.h"
#include "Engine/Menu.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Button.h"

using engine::Transition;

namespace {

constexpr float kSlideSeconds = 0.3f;

// CLOCK_DOT is listed twice, after the year and after the month: a part may have more than one
// place.
constexpr tagClockPart kClock[] = {
    {CLOCK_YEAR, {4, 559}},   {CLOCK_DOT, {84, 559}},    {CLOCK_MONTH, {104, 559}},
    {CLOCK_DOT, {144, 559}},  {CLOCK_DAY, {155, 559}},   {CLOCK_MARKER, {0, 665}},
    {CLOCK_HOUR, {242, 659}}, {CLOCK_COLON, {385, 665}}, {CLOCK_MINUTE, {430, 659}},
};

tagClockLook ClockLook() {
    return {"DATE_", "COLOCK_", "DATE_POINT.png", "COLOCK_SEMICOLON.png", "COLOCK_AM.png", "COLOCK_PM.png"};
}

// False in the present month. MoveMonth then answers 0 to LRTB_CENTER, and OnKeyBack builds on
// that.
bool IsAway(CCalendar const& calendar) { return !calendar.IsCurTimeMonth(); }
bool HasPrev(CCalendar const& calendar) { return calendar.IsPrevMonth(); }
bool HasNext(CCalendar const& calendar) { return calendar.IsNextMonth(); }

// Each row joins a direction to the test that allows it, the model's step and the side from which
// the new scene slides in. Left and top take the same step and differ only in the slide, and so do
// right and bottom.
constexpr struct {
    int type;
    bool (*isPossible)(CCalendar const&);
    void (CCalendar::*move)(bool korean);
    Transition::Kind from;
} kMoves[] = {
    {LRTB_LEFT, HasPrev, &CCalendar::PrevMonth, Transition::kFromLeft},
    {LRTB_TOP, HasPrev, &CCalendar::PrevMonth, Transition::kFromTop},
    {LRTB_RIGHT, HasNext, &CCalendar::NextMonth, Transition::kFromRight},
    {LRTB_BOTTOM, HasNext, &CCalendar::NextMonth, Transition::kFromBottom},
    {LRTB_CENTER, IsAway, &CCalendar::CurMonth, Transition::kFromBottom},
};

}  // namespace

void CCalendarScene::MakeInterface(bool) {
    // Pictures count from 0: December, month 12, has DATEback_11.png.
    std::string const background = ToString::Format("DATEback_%02d.png", gcSelection.m_cCalendar.m_nMonth - 1);
    add(CSprite::NewSpriteAt(background, {0, 0}), 0);
    MakeButtons();
    m_pStickers = engine::makeHeld<CTSpriteMgr>();
    m_pStickers->enableTouch(true);
    add(m_pStickers, 0);
    m_pDrag = CSprite::NewSprite(GetEventName(1));
    m_ptHit = StickerSize();
    SetDays();
    m_cClock.Create(*this, ClockLook(), kClock, 0);

    auto* const drawer = engine::make<CCalendarLayer>();
    drawer->CreateCalendarLayer();
    drawer->enableTouch(true);
    add(drawer, 0);
    add(m_pDrag, 0);
    m_pDrag->setVisible(false);

    auto* const field = engine::make<CTextFieldTTF>();
    field->CreateTextFieldTTF({0, 0, 200, 50}, engine::Align::kLeft, {0, 0, 255}, nullptr);
    add(field, 0);
}

// The model is asked once, while the scene is built: a button without a month to lead to is left
// out. That is enough because MoveMonth replaces the scene, and the new one asks again.
void CCalendarScene::MakeButtons() {
    engine::Menu* const menu = engine::makeMenu();
    auto const addButton = [&](bool mirrored, engine::Point pos, void (CCalendarScene::*action)(engine::Ref*)) {
        engine::MenuItem* const button =
            MakeButton({"page_back_nomal.png", "page_back_push.png", {}, {50, 50}, mirrored}, {this, action});
        ToPosMake::MakeResizePosNodeChild(button, pos, 1, 0);
        menu->add(button);
    };
    if (gcSelection.m_cCalendar.IsPrevMonth()) addButton(false, {912, 713}, &CCalendarScene::itemPrev);
    if (gcSelection.m_cCalendar.IsNextMonth()) addButton(true, {968, 713}, &CCalendarScene::itemNext);
    add(menu, 0);
}

// Months

void CCalendarScene::SetDays() {
    if (!m_pStickers) return;
    // The stickers are made anew from the model instead of being moved, so the old ones must go
    // first or they would show twice.
    m_pStickers->DelTObjectLMgr();
    if (CMonth* month = nullptr; gcSelection.m_cCalendar.GetCalendar(&month)) {
        AddStickers(*month, StickerSize(), [this](std::string const& name, CFPoint corner) {
            // The manager answers with an index, but AddStickers expects the sprite, hence the
            // lookup after it.
            int const index =
                m_pStickers->AddSetSpriteMgr(name, ToEnginePoint(corner), 1, 0, engine::kOpaque, /*visible=*/true);
            return m_pStickers->GetTObjectLMgr(index);
        });
    }
    m_pStickers->OrderTObjectLMgr();
}

// Takes the row of the table that has this type. LRTB_TOP, for example, passes over the first row,
// asks HasPrev, sets the model back with PrevMonth and lets the new scene slide in from the top.
// The model has to change before scene() is called, since the new scene draws the model's month.
int CCalendarScene::MoveMonth(int type) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    for (auto const& move : kMoves) {
        if (move.type != type) continue;
        if (!move.isPossible(calendar)) return 0;
        (calendar.*move.move)(gcSelection.IsHanOrEng());
        engine::director().show(scene(), {move.from, kSlideSeconds});
    }
    return 1;
}

// Both outcomes lead to the same month; chance picks only the side of the slide.
void CCalendarScene::itemPrev(engine::Ref*) { MoveMonth(RandomBelow(2) == 0 ? LRTB_LEFT : LRTB_TOP); }

void CCalendarScene::itemNext(engine::Ref*) { MoveMonth(RandomBelow(2) == 0 ? LRTB_RIGHT : LRTB_BOTTOM); }

void CCalendarScene::OnKeyBack() {
    // Back leads to the present month first. Only when that is already in view does it ask about
    // leaving.
    if (MoveMonth(LRTB_CENTER) == 0) gcSelection.SendMessageboxOkCancel("Notice", "Do you want to EXIT!");
}

// Steps and touches

void CCalendarScene::Step(double, double, int result) {
    // The result is a set of flags, so the blink is tested as a bit. The date and time below are
    // shown at every step.
    if (result & CCalendar::kBlink) m_cClock.Blink();
    tagYMDHMS const& now = gcSelection.m_cCalendar.m_tToday;
    m_cClock.ShowMarker(now.m_tHMS.m_bPM);
    m_cClock.ShowDate(now);
    m_cClock.Show(CLOCK_HOUR, now.m_tHMS.GetHour());
    m_cClock.Show(CLOCK_MINUTE, now.m_tHMS.GetMinute());
}

// Without a lift the sticker stays at the finger, unlike in CCalendarScene_Com, so FingerUp passes
// its point on unchanged.
void CCalendarScene::ShowDragged() { ShowHeldSticker(*m_pDrag, /*lift=*/0, gtResizeInfo.IsNonScale() ? 2.5f : 3); }

void CCalendarScene::FingerDown(CFPoint point) {
    // The model decides whether a sticker is taken up. The two calls after it only show the
    // outcome and must follow it.
    gcSelection.m_cCalendar.TouchDown(point, m_ptHit);
    ShowDragged();
    SetDays();
}

void CCalendarScene::FingerMoved(CFPoint point) {
    gcSelection.m_cCalendar.TouchMove(point, m_ptHit);
    // Only the sprite in hand follows the finger. The stickers on the days are redrawn when the
    // finger comes down, goes up or is lost.
    ShowDragged();
}

void CCalendarScene::FingerUp(CFPoint point) {
    // The model hears of the release only with a sticker in hand. Hiding and redrawing happen
    // either way.
    if (gcSelection.m_cCalendar.m_cEvent.IsEvent()) gcSelection.m_cCalendar.TouchUp(point, m_ptHit);
    m_pDrag->setVisible(false);
    SetDays();
}

void CCalendarScene::FingerLost() {
    gcSelection.m_cCalendar.TouchCancel();
    m_pDrag->setVisible(false);
    SetDays();
}
