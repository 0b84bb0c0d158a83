#pragma once

#include <span>
#include <string>

#include "Engine/Callback.h"
#include "Engine/Menu.h"
#include "Library/Sprites/Sprites.h"
#include "Library/View/Button.h"

// What the target game's screens and popups are made of. All points are the top-left corners of pictures, in design
// units.

struct tagTargetPicture {
    char const* image;
    engine::Point pos;
};

/// A button whose presses go to an operation of the screen or popup that it is on.
template <class Owner>
struct tagTargetButton {
    tagButtonLook look;
    engine::Point pos;
    void (Owner::*press)();
};

/// In front of what the parent has.
CSprite* AddPicture(engine::Node& parent, tagTargetPicture const& picture);

/// A row that can write numbers of as many digits, which lie one below the other in the picture.
CSprites* AddDigits(engine::Node& parent, std::string const& image, int digits);

engine::SpriteItem* MakeButton(tagButtonLook const& look, engine::Point pos, engine::Callback<> press);

/// Adds a menu of such buttons, in their order.
template <class Owner>
engine::Menu* AddMenu(Owner& owner, std::span<tagTargetButton<Owner> const> buttons) {
    engine::Menu* const menu = engine::makeMenu();
    for (auto const& [look, pos, press] : buttons) menu->add(MakeButton(look, pos, {&owner, press}));
    owner.add(menu);
    return menu;
}

/// Shows a menu and lets it take touches, or neither.
void ShowMenu(engine::Menu& menu, bool show);
