/*
 * Runs a row of month pages with a sticker drawer, clock, banner and page dots. A touch is offered
 * to the model first: if that yields a sticker, the drag sprite follows the finger, otherwise the
 * row does. When the row arrives, the month in view becomes the model's; the buttons work the
 * other way, changing the model and sending the row after it. Building has an order: the sticker
 * is measured before the pages are made, and the row is placed before the dots.
 */
#include "Games/Calendar/Stickers/CalendarScene_Com.h"

#include "App/Hub/Selection.h"
#include "Engine/Menu.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Button.h"

namespace {

constexpr int kTextZ = 10;
constexpr float kDragScale = 1.75f;

constexpr char kBanner[] = "benner_00.png";
constexpr char kOtherBanner[] = "benner_01.png";
constexpr char kClick[] = "btn_click.mp3";

// Page 0 has its dot at x 397, page 11 at 617.
engine::Point DotPos(int page) { return {397 + 20 * static_cast<float>(page), 551}; }

tagClockLook ClockLook() { return {"num_", "num_", "num_dot.png", "num_colon.png", "num_am.png", "num_pm.png"}; }

}  // namespace

// Building

void CCalendarScene_Com::MakeInterface(bool) {
    m_pDrag = CSprite::NewSprite(GetEventName(1));
    // The picture's own size, which the pages expect. Touches use StickerSize() instead, the size
    // as shown on the screen.
    m_szSticker = m_pDrag->size();
    MakePages();
    tagStickerLayout const* const layout = StickerLayout();
    if (layout) {
        MakeBanners(*layout);
        m_cClock.Create(*this, ClockLook(), layout->clock, 0);
        ShowTime();
    }
    m_pDrawer = engine::makeHeld<CCalendarLayer>();
    m_pDrawer->CreateCalendarLayer();
    m_pDrawer->enableTouch(true);
    add(m_pDrawer, 0);
    if (layout && layout->hasDots) MakeDots();
    // The dots and the today button start out invisible; the first touch fades them in.
    SetIndicators(0);
    add(m_pDrag, 0);
    m_pDrag->setVisible(false);

    m_tHold.PlayFor(5);
    // The two fades only get their lengths here. WakeIndicators and StepIndicators start them.
    m_tFadeOut.SetProcess(2);
    m_tFadeIn.SetProcess(0.5);
    m_tBanner.PlayFor(10);
    MakeAnimation();
    MakeTexts();
}

void CCalendarScene_Com::MakePages() {
    CCalendar const& calendar = gcSelection.m_cCalendar;
    for (auto const& [key, month] : calendar) {
        // The model may hold months of other years, which belong to the perpetual calendar. There are no pictures for
        // them.
        if (month->m_nYear != calendar.m_nYear) continue;
        // The row's keys are the model's own month keys. That lets GetCalendarID() find a page,
        // and lets SetDays read year and month back from the key.
        CCalendarMonth_Com* const page = m_cRow.AddPage(key);
        if (!page) continue;
        page->SetCalendarMonth(month->m_nYear, month->m_nMonth, m_szSticker);
        add(page, 0);
    }
    if (tagStickerLayout const* const layout = StickerLayout()) {
        m_cRow.SetPlayPosInfo(UNITSMOVE_CENTERSTART | UNITSMOVE_PAGE, {0, 0}, {}, LRTB_LEFT | LRTB_TOP,
                              POSINFO_BEGIN | POSINFO_HORIZONTAL, layout->page.width, layout->page.height);
    }
    // Opens the row at the model's month.
    m_cRow.SetPosID(calendar.GetCalendarID(), {});
    m_cRow.SetMinMoveTime(0.3);
}

void CCalendarScene_Com::MakeBanners(tagStickerLayout const& layout) {
    add(CSprite::NewSpriteAt("portal_logo.png", layout.logo), 0);
    // Two pictures share this place: this one stays as it is, while m_pBanner, added after it, is
    // changed by StepBanner.
    add(CSprite::NewSpriteAt("banner.png", layout.banner), 0);
    m_pBanner = CSprite::NewSpriteAt(kBanner, layout.banner);
    add(m_pBanner, 0);

    m_pToday =
        MakeButton({"scroll_today_01.png", "scroll_today_02.png", {}, {60, 38}}, {this, &CCalendarScene_Com::itemCur});
    // With the model in May, month 5, the button stands four steps from layout.today.
    float const months = static_cast<float>(gcSelection.m_cCalendar.m_nMonth - 1);
    ToPosMake::MakeResizePosNodeChild(m_pToday, layout.today + engine::Point(layout.todayStep * months, 0), 1, 0);
    add(engine::makeMenu({m_pToday}), 0);
}

void CCalendarScene_Com::MakeDots() {
    m_pDots = engine::makeHeld<CTSpriteMgr>();
    for (int page = 0; page < 12; ++page) {
        m_pDots->AddSetSpriteMgr("scroll_dot_01.png", DotPos(page), 1, 0, engine::kOpaque, /*visible=*/true);
    }
    add(m_pDots, 0);
    // The row must have been placed by now, as its active unit decides which dot is lit.
    m_pDot = CSprite::NewSpriteAt("scroll_dot_02.png", DotPos(m_cRow.m_nActiveUnit));
    add(m_pDot, 0);
}

void CCalendarScene_Com::MakeAnimation() {
    m_pAnimation = engine::makeHeld<CSpriteAni>();
    for (int id = 1; id <= kStickerKinds; ++id) {
        bool const isOdd = id % 2 != 0;
        // Odd kinds get 1 and 0, even ones 0.5 and 90, so neighbouring pictures differ.
        m_pAnimation->AddSpriteInfo(0.5, GetEventName(id), {100, 100}, isOdd ? 1 : 0.5f, isOdd ? 0 : 90, 255, 0);
    }
    m_pAnimation->SetSpriteAni(this, {480, 800}, /*center=*/false, /*layer=*/false);
    m_pAnimation->Play(0, 0, 0);
    add(m_pAnimation, 0);
}

void CCalendarScene_Com::MakeTexts() {
    m_pLabel = engine::makeHeld<engine::Label>(
        "123456789", engine::TextStyle{.fontSize = 24, .box = {200, 50}, .align = engine::Align::kCenter});
    m_pLabel->setColor({255, 0, 0});
    ToPosMake::MakeResizePosNodeChild(m_pLabel, {100, 200}, 1, 0);
    add(m_pLabel, kTextZ);

    m_pTextField = engine::makeHeld<CTextFieldTTF>();
    m_pTextField->CreateTextFieldTTF({100, 200, 200, 50}, engine::Align::kLeft, {255, 255, 0},
                                     engine::actions::call({this, &CCalendarScene_Com::OnTextFieldTTF}));
    add(m_pTextField, kTextZ);
    ShowText();
}

void CCalendarScene_Com::OnTextFieldTTF() {
    if (m_pTextField && m_pLabel) m_pLabel->setText(m_pTextField->GetString());
}

// Months

void CCalendarScene_Com::SetDays() {
    int key = 0;
    CCalendarMonth_Com* page = nullptr;
    if (!m_cRow.GetIDUnits_Move(m_cRow.m_nActiveUnit, key)) return;
    // Passes the dot's present opacity on, so that a hidden or fading dot doesn't light up when it
    // moves.
    if (m_pDot) m_pDot->SetSpritePos(DotPos(m_cRow.m_nActiveUnit), 1, 0, m_pDot->opacity(), 0);
    if (!m_cRow.GetActive(key, &page)) return;
    int const year = YearOfMonthKey(key), month = MonthOfMonthKey(key);
    gcSelection.m_cCalendar.SetMonth(year, month, gcSelection.IsHanOrEng());
    page->SetCalendarEvent(year, month, m_szSticker);
}

// Expects the model to hold the target month already. The row only starts to slide here; SetDays
// follows from Step when it arrives.
void CCalendarScene_Com::GoToMonth(int playMode) {
    m_cRow.PlayUnits_MoveID(gcSelection.m_cCalendar.GetCalendarID(), 0, 0.5);
    if (m_pAnimation) m_pAnimation->Play(0, playMode, 0);
    PlayCalendarSound(kClick);
}

void CCalendarScene_Com::itemCur(engine::Ref*) {
    gcSelection.m_cCalendar.CurMonth(gcSelection.IsHanOrEng());
    GoToMonth(1);
}

void CCalendarScene_Com::itemNext(engine::Ref*) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    // After the last month the model stays where it is. GoToMonth still clicks and sends the row
    // to the month the model has.
    if (calendar.IsNextMonth()) calendar.NextMonth(gcSelection.IsHanOrEng());
    GoToMonth(4);
}

void CCalendarScene_Com::itemPrev(engine::Ref*) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    if (calendar.IsPrevMonth()) calendar.PrevMonth(gcSelection.IsHanOrEng());
    GoToMonth(0);
}

void CCalendarScene_Com::OnKeyBack() { gcSelection.SendMessageboxOkCancel("알림", "스티커 달력을 종료하시겠습니까?"); }

// Steps

void CCalendarScene_Com::Step(double step, double, int result) {
    StepIndicators(step);
    StepBanner(step);
    // Until the arrival the model may hold another month than the one sliding past. FingerDown
    // allows for that.
    if (m_cRow.OnProcess(step) == UNITSPROCESS_ARRIVED) SetDays();
    m_pAnimation->UpdateAni(step, /*repeat=*/true);
    if (gcSelection.m_cCalendar.m_cEvent.IsEnable()) ShowWobble();

    if (result & CCalendar::kBlink) m_cClock.Blink();
    ShowTime();
    ShowText();
}

void CCalendarScene_Com::ShowText() {
    // The label starts with text, so it shows until the field is edited. If the text is emptied,
    // the field comes back, or neither would be seen.
    bool const showsField = engine::TextField::edited() || m_pLabel->text().empty();
    m_pTextField->setVisible(showsField);
    m_pLabel->setVisible(!showsField);
}

void CCalendarScene_Com::ShowTime() {
    auto const& today = gcSelection.m_cCalendar.m_tToday;
    tagHMS const& now = today.m_tHMS;
    // The marker goes by the 24-hour value: 11 still counts as morning, 12 as afternoon.
    m_cClock.ShowMarker(now.m_nHour >= 12);
    m_cClock.ShowDate(today);
    m_cClock.Show(CLOCK_HOUR, now.GetPAHour());
    m_cClock.Show(CLOCK_MINUTE, now.GetMinute());
}

void CCalendarScene_Com::ShowWobble() {
    int key = 0;
    CCalendarMonth_Com* page = nullptr;
    if (m_cRow.GetActive(key, &page)) page->SetCalendarEvent(gcSelection.m_cCalendar.m_cEvent.m_fValue);
}

void CCalendarScene_Com::StepBanner(double step) {
    // The timer is asked first, so it runs on even without a banner. At each end of its loop the
    // two pictures change places.
    if (!m_tBanner.IsUpdateNormalToEnd(step, /*loop=*/true) || !m_pBanner) return;
    m_pBanner->ChangeSprite(0.5f, m_pBanner->GetImageName() == kBanner ? kOtherBanner : kBanner, 0, /*vertical=*/true);
}

// Takes one branch a step, so the hold stands still during a fade. When the hold ends at full
// opacity, the fade out starts; when that ends, the hold begins again. Its later ends find the
// opacity at 0 and do nothing, until a touch calls WakeIndicators.
void CCalendarScene_Com::StepIndicators(double step) {
    if (m_tFadeIn.IsProcess()) {
        bool const ended = m_tFadeIn.IsUpdateNormalToEnd(step);
        SetIndicators(m_tFadeIn.FPowRate());
        if (ended) m_tHold.Play();
    } else if (m_tFadeOut.IsProcess()) {
        bool const ended = m_tFadeOut.IsUpdateNormalToEnd(step);
        SetIndicators(m_tFadeOut.FPowRate_Inverse());
        if (ended) m_tHold.Play();
    } else if (m_tHold.IsUpdateNormalToEnd(step, /*loop=*/true) && m_pDot && m_pDot->opacity() == engine::kOpaque) {
        m_tFadeOut.Play();
    }
}

void CCalendarScene_Com::SetIndicators(float opacity) {
    // Expects 0 to 1. The fraction is cut off, so only a full 1 gives kOpaque, the very value
    // StepIndicators asks for before it fades out.
    auto const value = static_cast<std::uint8_t>(opacity * engine::kOpaque);
    if (m_pDots) m_pDots->OpacityTObjectMgr(value);
    if (m_pDot) m_pDot->setOpacity(value);
    if (m_pToday) m_pToday->setOpacity(value);
}

void CCalendarScene_Com::WakeIndicators() {
    if (!m_pDot) return;
    // Only wholly hidden indicators fade in. If they show or are in the middle of a fade, the
    // touch just starts the hold over.
    if (m_pDot->opacity() == 0) m_tFadeIn.Play();
    m_tHold.Play();
}

// Touches

CFPoint CCalendarScene_Com::StickerSize() const { return ToFPoint(ToPosMake::MakeNodeShowSize(m_pDrag)); }

bool CCalendarScene_Com::ShowDragged() {
    // Lifted, so that the finger doesn't cover it.
    return ShowHeldSticker(*m_pDrag, StickerSize().QuarterY(), kDragScale);
}

void CCalendarScene_Com::FingerDown(CFPoint point) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    if (m_cRow.IsPlayUnits_Move()) {
        calendar.TouchDownTab(point);  // The days of the model's month are not where the sliding page shows them.
    } else {
        calendar.TouchDown(point, StickerSize());
    }
    // A sticker in hand keeps the touch from the row, so the pages stay still while it is dragged.
    // Otherwise the page is noted for FingerUp to compare with.
    if (ShowDragged()) {
        SetDays();
    } else {
        m_cRow.Touch(TOUCH_DOWN, point);
        m_nTouchedPage = m_cRow.m_nActiveUnit;
    }
    WakeIndicators();
}

void CCalendarScene_Com::FingerMoved(CFPoint point) {
    gcSelection.m_cCalendar.TouchMove(point, StickerSize());
    if (!ShowDragged()) m_cRow.Touch(TOUCH_MOVE, point);
}

void CCalendarScene_Com::FingerUp(CFPoint point) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    if (tagCalendarEvent* slot = nullptr; calendar.m_cEvent.GetEvent(&slot)) {
        // Read before TouchUp, which may change the slot; the sound needs the number afterwards.
        int const id = slot->m_nID;
        // ShowDragged draws the sticker lifted by this same amount, so it is dropped where it is
        // seen, not where the finger is. With QuarterY() at 20 and the finger at y 400, the model
        // gets 380. The two places must change together.
        calendar.TouchUp(point - CFPoint(0, StickerSize().QuarterY()), StickerSize());
        PlayCalendarSound(ToString::Format("icon%d.mp3", id));
        SetDays();
    } else {
        bool const taken = m_cRow.Touch(TOUCH_UP, point) & TOUCHEVENT_TAKEN;
        // Read after the row had the touch, which may have given it another page. A new page
        // sounds page_move; the same one sounds page_stop, but only at either end of the row. With
        // 12 pages, that is at 0 and 11, while page 5 springs back in silence.
        int const page = m_cRow.m_nActiveUnit;
        if (taken && m_cRow.IsPlayUnits_Move()) {
            if (page != m_nTouchedPage) {
                PlayCalendarSound("page_move.mp3");
            } else if (page == 0 || page == m_cRow.TotalUnits_Move() - 1) {
                PlayCalendarSound("page_stop.mp3");
            }
        }
        // A row that already rests has no arrival to report to Step, so its month is taken over
        // here.
        if (m_cRow.RestsBeside(calendar.GetCalendarID())) SetDays();
    }
    m_pDrag->setVisible(false);
}

void CCalendarScene_Com::FingerLost() {
    // Divides the cases as FingerUp does, but the sticker is cancelled instead of dropped, and no
    // sound is played.
    if (gcSelection.m_cCalendar.m_cEvent.IsEvent()) {
        gcSelection.m_cCalendar.TouchCancel();
        SetDays();
    } else {
        m_cRow.OnTouchClear();
        if (m_cRow.RestsBeside(gcSelection.m_cCalendar.GetCalendarID())) SetDays();
    }
    m_pDrag->setVisible(false);
}
