#pragma once

#include "Games/Block/BlockCodes.h"
#include "Games/Block/BlockLayout.h"

// What the popups of the play screen have in common.

/// The blinking light behind the mascot, and the mascot's place before it.
inline constexpr tagPictureLayout kPopupLight{blockres::kRays, At(38, 0), 0, {.fade = 0.8f, .stay = 0.2f}};
inline constexpr tagPlace kPopupMascotPlace = At(342, 104);

/// A pack's name, over its other pictures. `corner` is for the short names; the long ones share their middle.
constexpr tagPictureLayout PackNameAt(int pack, engine::Point corner) {
    constexpr int kFirstLongName = BLOCKPACK_SEA;
    constexpr float kLongNameOverhang = 91;
    return {blockres::kPackNames + pack, At(corner.x - (pack >= kFirstLongName ? kLongNameOverhang : 0), corner.y), 1};
}
