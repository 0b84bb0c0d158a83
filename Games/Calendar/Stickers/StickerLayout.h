#pragma once

#include <string>

#include "Engine/Geometry.h"
#include "Games/Calendar/DateClock.h"
#include "Games/Calendar/Month.h"
#include "Library/Sprites/Sprite.h"

/// Where the sticker calendar's things stand on one kind of device, in design units.
struct tagStickerLayout {
    engine::Size page;
    engine::Point strip;  ///< The white strip, on the page.

    engine::Point logo;
    engine::Point banner;
    engine::Point today;  ///< The button, in January.
    float todayStep;      ///< From month to month.
    std::array<tagClockPart, 9> clock;
    bool hasDots;  ///< One for each page.

    // The drawer

    engine::Point open;
    engine::Point closed;
    engine::Point icon;  ///< The first sticker.
    float iconStep;
    engine::Point arrow;
};

/// For the hub's equipment; null for equipment without a sticker calendar.
tagStickerLayout const* StickerLayout();

/// The picture of a sticker; empty for an id that doesn't exist.
std::string GetEventName(int id);

/// Has `picture` show the sticker in hand, `lift` above the finger. False when there is none.
bool ShowHeldSticker(CSprite& picture, float lift, float scale);

/// For the new sprite of each sticker in the month, day by day: `add(picture, corner)` makes it, `size` being that of a
/// sticker. It then knows its day and its id.
template <class Add>
void AddStickers(CMonth const& month, CFPoint size, Add add) {
    ForEachCell([&](int w, int d) {
        for (auto const& [id, centre] : month.m_cStickers[w][d]) {
            std::string const picture = GetEventName(id);
            CSprite* const sprite = picture.empty() ? nullptr : add(picture, centre - size.Half());
            if (!sprite) continue;
            sprite->m_tValues.AddVector(month.GetDay(w, d));
            sprite->m_tValues.AddVector(id);
        }
    });
}
