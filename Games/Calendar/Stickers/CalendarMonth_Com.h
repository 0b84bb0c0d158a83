#pragma once

#include "Library/Sprites/SpriteMgrLayer.h"

/// A page of the sticker calendar: the month's picture with the stickers on its days. The sizes of stickers are those
/// of their pictures, in pixels.
class CCalendarMonth_Com : public CSpriteMgrLayer {
public:
    CCalendarMonth_Com();

    /// Draws the whole page, and puts it where its row begins.
    void SetCalendarMonth(int year, int month, engine::Size sticker);
    /// Draws the stickers anew, and on today an arrow.
    void SetCalendarEvent(int year, int month, engine::Size sticker);
    /// For the tab's wobble, which the pages leave out.
    void SetCalendarEvent(float) {}
    /// Rocks the stickers, or stills them.
    void SetMoveEvent(bool on);

    void leave() override;

    int m_nYear = 0;
    int m_nMonth = 0;

private:
    /// `pos` is a design point of the page in view.
    CSprite* AddPicture(std::string const& name, CFPoint pos);

    engine::Held<CSprite> m_pStrip;
};
