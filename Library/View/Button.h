#pragma once

#include <string_view>

#include "Engine/MenuItem.h"

/// The looks of a button, by the names of frames in loaded sheets.
struct tagButtonLook {
    std::string_view normal;
    std::string_view pressed = {};   ///< Without a name it is the normal one, as is the next.
    std::string_view disabled = {};  ///< Only buttons that can be disabled need it.
    engine::Size size = {};          ///< The touch area when the normal picture is missing: nobody must get stuck.
    bool mirrored = false;           ///< From left to right.
};

/// An item for a menu, released at the end of the frame. It has its size, but is neither placed nor scaled.
engine::SpriteItem* MakeButton(tagButtonLook const& look, engine::MenuItem::Handler handler);
