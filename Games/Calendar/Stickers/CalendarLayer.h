#pragma once

#include "Engine/MenuItem.h"
#include "Library/Sprites/SpriteMgrLayer.h"

struct tagStickerLayout;

/// The drawer of the sticker calendar. Whether it is open is the edit state of the model's sticker tab: only then can
/// stickers be moved. The model decides what a touch takes, so the drawer claims only those beside its stickers.
///
/// Its owner makes it with `CreateCalendarLayer`, switches touches on and adds it.
class CCalendarLayer : public CSpriteMgrLayer {
public:
    /// Builds nothing for equipment without a drawer. Always true.
    bool CreateCalendarLayer();

    // The arrow buttons. While a sticker is dragged they do nothing.
    void Open(engine::Ref*) { Slide(true); }
    void Close(engine::Ref*) { Slide(false); }
    void itemMove(engine::Ref*) {}

    void registerTouch() override { takeSingleTouches(/*swallow=*/true); }
    bool fingerDown(engine::Touch const& touch) override;

private:
    void Slide(bool open);

    engine::Held<engine::MenuItem> m_pOpen;
    engine::Held<engine::MenuItem> m_pClose;
};
