#pragma once

#include "Used/NameTable.h"

/// Names for the places in the card table's picture table (see `CResourceID::LoadPoker`).
namespace pokerres {

enum Group { kCommonGroup, kInGameGroup };

using Picture = PictureEntry<Group>;

/// By the powers of ten.
inline constexpr Picture kChips{kCommonGroup, 69};
inline constexpr int kChipKinds = 16;

inline constexpr Picture kBackground{kInGameGroup, 15};
inline constexpr Picture kTimer{kInGameGroup, 73};
inline constexpr Picture kPotBox{kInGameGroup, 49};

// Seats
inline constexpr Picture kSit{kInGameGroup, 60};
inline constexpr Picture kAvatarBox{kInGameGroup, 12};
inline constexpr Picture kAvatars{kInGameGroup, 3};  ///< 9, by seat.
inline constexpr Picture kAllInSign{kInGameGroup, 0};
inline constexpr Picture kCallSign{kInGameGroup, 17};
inline constexpr Picture kCheckSign{kInGameGroup, 30};
inline constexpr Picture kFoldSign{kInGameGroup, 41};
inline constexpr Picture kRaiseSign{kInGameGroup, 59};

// Buttons: the normal picture, followed by the pressed one.
inline constexpr Picture kExit{kInGameGroup, 13};
inline constexpr Picture kChat{kInGameGroup, 28};
inline constexpr Picture kShop{kInGameGroup, 47};
inline constexpr Picture kCall{kInGameGroup, 21};
inline constexpr Picture kCheck{kInGameGroup, 39};
inline constexpr Picture kFold{kInGameGroup, 45};
inline constexpr Picture kCallDisabled{kInGameGroup, 18};
inline constexpr Picture kCheckDisabled{kInGameGroup, 31};
inline constexpr Picture kFoldDisabled{kInGameGroup, 42};
inline constexpr Picture kRaises{kInGameGroup, 51};  ///< 4 buttons: 10, 25, 50 and 75 per cent.
inline constexpr Picture kRaiseAllIn{kInGameGroup, 1};

inline constexpr Picture kRaisePanel{kInGameGroup, 50};
inline constexpr Picture kKnob{kInGameGroup, 62};
inline constexpr Picture kStart{kInGameGroup, 63};  ///< 10 phases of the countdown.
inline constexpr int kStartPhases = 10;

}  // namespace pokerres
