/*
 * Turns lists of keys into tracks that move, scale, turn and flip a card. Move does it in one go:
 * it clears the old track, adds a wait and the keys, and plays them. Add, Wait and Play are the
 * same steps for a track that is put together piece by piece. Scales are relative to a card at
 * rest and are multiplied by the community card's texture scale.
 */
#include "Games/Poker/Table/CardKeys.h"

#include "Games/Poker/Table/CommunityCard.h"
#include "Library/Base/Alpha.h"
#include "Library/Base/Time/MoveAct.h"
#include "Library/Flax/FlaxMgrs.h"

namespace {

constexpr CFPoint kCenter(0.5f, 0.5f);

}  // namespace

int cardkeys::PictureOf(CFlaxMgr const& card) { return card.IDEvent(); }

void cardkeys::PutOnDeck(CFlaxMgr& card, int type, CFRect area, CFPoint scale) {
    constexpr float kUpsideDown = 180;
    card.SetArea(area);
    card.SetFlaxAlpha(type, CFPoint(), CCommunityCard::m_cpfTexture * scale, kUpsideDown, kOpaqueAlpha, kCenter,
                      CFPoint(0, 10), CARDPICTURE_SAME);
}

void cardkeys::Add(CFlaxMgr& card, std::initializer_list<tagCardKey> keys) {
    for (tagCardKey const& key : keys) {
        tagFlaxLabel const label = key.type != 0 ? tagFlaxLabel(key.type) : tagFlaxLabel();
        card.AddFlaxMgrAlpha(key.time, label, key.pos, CCommunityCard::m_cpfTexture * key.scale, key.rotate,
                             kOpaqueAlpha, kCenter, key.skew, key.picture);
    }
}

void cardkeys::Wait(CFlaxMgr& card, double time, int picture) {
    if (time != 0) card.AddFlaxMgr(time, picture);
}

void cardkeys::Play(CFlaxMgr& card, int moveAct) { card.Play(0, 0, moveAct); }

void cardkeys::Move(CFlaxMgr& card, double delay, std::initializer_list<tagCardKey> keys, int moveAct) {
    card.ClearFlaxMgr();
    // The wait carries the picture that the card shows now, so that it doesn't turn over before
    // the first key.
    Wait(card, delay, PictureOf(card));
    Add(card, keys);
    Play(card, moveAct);
}

void cardkeys::Lift(CFlaxMgrs& cards, double delay, CTVector<int> const* winners) {
    if (!winners) return;
    constexpr double kTime = 0.8;
    constexpr CFPoint kUp(0, -5);
    for (auto const& [key, card] : cards) {
        int const picture = PictureOf(*card);
        // A face is the card value + 1, so picture 13 is looked up as card 12. A card with its
        // back up gives -2 - 1 = -3, which is no card value, and stays down.
        if (winners->FindBeginVector(picture - 1) < 0) continue;
        // Up by 5, stretched to one and a half times its height, back to normal and down again: 4
        // keys of 0.8 make 3.2 seconds after the delay. Positions count from where the track
        // started, so the last key's default brings the card home.
        Move(*card, delay,
             {{.time = kTime, .pos = kUp, .picture = picture},
              {.time = kTime, .pos = kUp, .scale = CFPoint(1, 1.5f), .picture = picture},
              {.time = kTime, .pos = kUp, .picture = picture},
              {.time = kTime, .picture = picture}},
             MOVEACT_CLEARKEYS);
    }
}
