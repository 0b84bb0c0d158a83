/*
 * Draws one month's page: its picture, the stickers, the arrow on today and a strip.
 * SetCalendarMonth builds the whole and ends in SetCalendarEvent, which also serves alone for
 * later redraws and takes the stickers from the model. Both return at once without the back sprite
 * or the sprite manager.
 */
#include "Games/Calendar/Stickers/CalendarMonth_Com.h"

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Library/Base/Texts/ToString.h"

namespace {

constexpr char kStrip[] = "white_box.png";
constexpr int kStripZ = 1;

}  // namespace

CCalendarMonth_Com::CCalendarMonth_Com() : m_pStrip(CSprite::NewSprite(kStrip)) { add(m_pStrip, kStripZ); }

void CCalendarMonth_Com::leave() {
    CSpriteMgrLayer::leave();
    engine::drop(m_pStrip);
}

void CCalendarMonth_Com::SetCalendarMonth(int year, int month, engine::Size sticker) {
    if (!m_pBackSprite || !m_pSpriteMgr) return;
    m_nYear = year;
    m_nMonth = month;
    tagStickerLayout const* const layout = StickerLayout();
    if (!layout) return;
    CreateMgrSprite(ToString::Format("date_%02d.png", month), {0, 0}, layout->page, 1, 0, engine::kOpaque);
    SetCalendarEvent(year, month, sticker);
    if (m_pStrip) SetSpritePosLayerXY(m_pStrip, layout->strip, 1, 1, 0, engine::kOpaque);
}

CSprite* CCalendarMonth_Com::AddPicture(std::string const& name, CFPoint pos) {
    CSprite* sprite = nullptr;
    // The manager hands the new sprite back through the pointer. A negative answer means that
    // there is none, and the caller gets null.
    if (AddSetMgrSprite(&sprite) < 0) return nullptr;
    sprite->CreateSprite(name);
    SetSpritePosLayer(sprite, ToEnginePoint(pos), 1, 0, engine::kOpaque);
    return sprite;
}

void CCalendarMonth_Com::SetCalendarEvent(int year, int month, engine::Size sticker) {
    if (!m_pBackSprite || !m_pSpriteMgr) return;
    m_nYear = year;
    m_nMonth = month;
    DelMgrSprite();
    CFPoint size = ToFPoint(sticker);
    // The size comes in pixels and is scaled here unless the position type is POSTYPE_NOTEXSCALE:
    // at a scale of 0.5, 100 pixels count as 50.
    if (!ToPosMake::IsPosType(POSTYPE_NOTEXSCALE)) size *= gtResizeInfo.m_cTexScale;

    CCalendar const& calendar = gcSelection.m_cCalendar;
    CMonth* shown = nullptr;
    // The old stickers are gone by now, so a month that the model doesn't hold leaves the page
    // without them.
    if (calendar.FindCalendar(year, month, &shown) < 0) return;
    tagYMD const& today = calendar.m_tToday;
    CFRect cell;
    if (today.m_nYear == year && today.m_nMonth == month &&
        calendar.FindYearMonthDayArea(year, month, today.m_nDay, cell)) {
        AddPicture("today_arrow.png", cell.TopLeft());
    }
    AddStickers(*shown, size, [this](std::string const& name, CFPoint corner) { return AddPicture(name, corner); });
    m_pSpriteMgr->OrderTObjectLMgr();
}

void CCalendarMonth_Com::SetMoveEvent(bool on) {
    if (!m_pSpriteMgr) return;
    if (on) {
        // Loops until it is stopped below; the stickers keep their place and swing between -15 and
        // 15.
        m_pSpriteMgr->ActionSpriteMgr(1.5f, {0, 0}, {0, 0}, 1, 1, -15, 15, nullptr, /*loop=*/true);
    } else {
        m_pSpriteMgr->StopActionSpriteMgr();
    }
}
