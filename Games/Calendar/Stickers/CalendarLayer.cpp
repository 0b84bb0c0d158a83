/*
 * Builds the sticker drawer and slides it between the layout's open and closed places. The box
 * carries an icon for each kind of sticker and two arrow buttons on one spot, of which one shows
 * at a time. Both arrows lead to Slide, which sets the model's tab, swaps the arrows and starts
 * the move.
 */
#include "Games/Calendar/Stickers/CalendarLayer.h"

#include "App/Hub/Selection.h"
#include "Engine/Menu.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Calendar/Stickers/CalendarScene_Com.h"
#include "Games/Calendar/Stickers/StickerLayout.h"
#include "Library/View/Button.h"

bool CCalendarLayer::CreateCalendarLayer() {
    tagStickerLayout const* const layout = StickerLayout();
    // Without a layout both buttons stay null, which is why Slide checks them.
    if (!layout) return true;
    CreateMgrSprite("tabmenu_box.png", layout->open, {}, 1, 0, engine::kOpaque);
    for (int id = 1; id <= kStickerKinds; ++id) {
        // Kind 1 stands at layout->icon itself, kind 3 two steps beside it.
        Point const pos = layout->icon + Point(layout->iconStep * static_cast<float>(id - 1), 0);
        AddSetMgrSprite(GetEventName(id), pos, 1, 0, engine::kOpaque);
    }

    engine::Size const size(30, 40);
    m_pOpen = MakeButton({"tabmenu_arrow_01.png", "tabmenu_arrow_02.png", {}, size}, {this, &CCalendarLayer::Open});
    m_pClose = MakeButton({"tabmenu_arrow_03.png", "tabmenu_arrow_04.png", {}, size}, {this, &CCalendarLayer::Close});
    for (engine::Node* const button : {m_pOpen.get(), m_pClose.get()}) {
        ToPosMake::MakeResizePosNodeChild(this, button, layout->arrow, 1, 0);
    }
    m_pClose->setVisible(false);
    add(engine::makeMenu({m_pOpen, m_pClose}));
    if (!gcSelection.m_cCalendar.m_cEvent.IsEnable()) SetMgrSpritePos(layout->closed, 1, 0);
    return true;
}

void CCalendarLayer::Slide(bool open) {
    CCalendarEvent& tab = gcSelection.m_cCalendar.m_cEvent;
    if (tab.IsDrag() && tab.IsEvent()) return;
    tab.SetEnable(open);
    if (m_pOpen) m_pOpen->setVisible(!open);
    if (m_pClose) m_pClose->setVisible(open);
    if (tagStickerLayout const* const layout = StickerLayout()) {
        // CCalendarScene owns such a drawer too. For it the cast gives null, and the slide ends
        // without telling the parent.
        auto* const scene = dynamic_cast<CCalendarScene_Com*>(parent());
        auto const ended = open ? &CCalendarScene_Com::OpenEvent : &CCalendarScene_Com::CloseEvent;
        ActionMgrSpriteFade(0.25f, open ? layout->open : layout->closed, 1, 0, engine::kOpaque,
                            scene ? engine::actions::call({scene, ended}) : nullptr);
    }
    PlayCalendarSound("btn_click.mp3");
}

bool CCalendarLayer::fingerDown(engine::Touch const& touch) { return IsTouchBackSprite(fromWindow(touch.location)); }
