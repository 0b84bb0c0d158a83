/*
 * Builds the sprites, digit rows and buttons that the target game's screens and popups share.
 * `AddPicture` and `AddDigits` hand each new node to its parent and return a pointer for later
 * changes, whereas `MakeButton` leaves adding the item to its caller.
 */
#include "Games/Target/TargetLayout.h"

CSprite* AddPicture(engine::Node& parent, tagTargetPicture const& picture) {
    CSprite* const sprite = CSprite::NewSpriteAt(picture.image, picture.pos);
    parent.add(sprite);
    return sprite;
}

CSprites* AddDigits(engine::Node& parent, std::string const& image, int digits) {
    CSprites* const row = engine::make<CSprites>();
    row->CreateSprites(0, image, 1, 10);
    row->CreateTotal(digits);
    row->VisibleTObjectLMgr(false);
    parent.add(row);
    return row;
}

engine::SpriteItem* MakeButton(tagButtonLook const& look, engine::Point pos, engine::Callback<> press) {
    // The two-argument overload passes the pressed item, which the operations here don't take, so
    // the lambda drops it.
    engine::SpriteItem* const item = MakeButton(look, [press = std::move(press)](engine::MenuItem*) { press(); });
    ToPosMake::MakeResizePosNodeChild(item, pos, 1, 0);
    return item;
}

void ShowMenu(engine::Menu& menu, bool show) {
    menu.setVisible(show);
    menu.enableTouch(show);
}
