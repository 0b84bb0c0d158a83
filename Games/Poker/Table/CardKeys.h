#pragma once

#include <initializer_list>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/Vector.h"

class CFlaxMgr;
class CFlaxMgrs;

// How cards move on the table: each movement is a list of keys.

/// The picture that a card shows while it approaches a key. A card value + 1 turns to that face.
enum { CARDPICTURE_SAME = 0, CARDPICTURE_HIDDEN = -1, CARDPICTURE_BACK = -2 };

struct tagCardKey {
    double time = 0;                ///< Seconds from the last key.
    CFPoint pos = {};               ///< From where the card lay when the track was started.
    CFPoint scale = CFPoint(1, 1);  ///< 1 is the size of a card at rest.
    float rotate = 0;               ///< Degrees.
    CFPoint skew = {};              ///< Degrees.
    int picture = CARDPICTURE_SAME;
    int type = 0;  ///< The type word from then on; 0 leaves it.
};

namespace cardkeys {

/// What the card shows now.
int PictureOf(CFlaxMgr const& card);
/// Places a new card on the deck: small, upside down and with its back up.
void PutOnDeck(CFlaxMgr& card, int type, CFRect area, CFPoint scale);

/// Appends the keys.
void Add(CFlaxMgr& card, std::initializer_list<tagCardKey> keys);
/// Has the card stay as it is for a while, showing `picture`. Nothing for a time of 0.
void Wait(CFlaxMgr& card, double time, int picture);
void Play(CFlaxMgr& card, int moveAct = 0);
/// A new track of these keys after a wait, which is played.
void Move(CFlaxMgr& card, double delay, std::initializer_list<tagCardKey> keys, int moveAct = 0);

/// Lifts those of the cards whose faces are in `winners`.
void Lift(CFlaxMgrs& cards, double delay, CTVector<int> const* winners);

}  // namespace cardkeys
