/*
 * Animates the cards of one seat: dealing, turning up, spreading, folding, reordering and
 * exchanging at the deck. Slots are computed and not stored: the card at index i of a layout
 * belongs at the start corner plus i steps, and its move is the offset from its present corner to
 * there. CreateUserCard therefore has to set the corner, steps and size before cards are added.
 */
#include "Games/Poker/Table/UserCard.h"

#include <algorithm>

#include "Games/Poker/Rules/PokerCodes.h"
#include "Games/Poker/Table/CardKeys.h"
#include "Library/Base/LRTB.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

constexpr CFPoint kNarrow(0.2f, 1);
constexpr CFPoint kLarger(1.2f, 1.2f);

}  // namespace

void CUserCard::CreateUserCard(CFPoint start, CFPoint dealStep, CFPoint size, CFPoint selectStep, CFPoint dieStep) {
    cpfStart = start;
    cpfDealStep = dealStep;
    cpfSelectStep = selectStep;
    cpfDieStep = dieStep;
    SetSize(size);
    SetEdge(LRTB_CENTER);
    nType = CARDVIEW_BACK;
}

// The time comes from the extent of the whole hand and not from each card's way, so cards with
// short and long ways arrive together.
double CUserCard::LayoutTime() { return gtResizeInfo.MoveSetTime(Areas().Size()) + 0.05; }

// With start (100, 50) and step (30, 0), slot 2 lies at (160, 50), and a card at (100, 50) gets
// the way (60, 0). A card already in its slot gets a zero way, which the layouts test for.
CFPoint CUserCard::WayTo(CFlaxMgr const& card, CFPoint step, int slot) const {
    return cpfStart + step * slot - card.TopLeft();
}

// Dealing

int CUserCard::AddUserCard(double delay, int card, CFPoint from, CFPoint scale) {
    CFlaxMgr* dealt = nullptr;
    int const index = AddFlaxMgrsID(&dealt);
    if (index < 0) return index;
    // The card must lie on the deck before WayTo measures, because the way starts at its corner.
    cardkeys::PutOnDeck(*dealt, nType, CFRect(from, GetSize()), scale);
    CFPoint const way = WayTo(*dealt, cpfDealStep, index);
    double const half = gtResizeInfo.MoveSetTime(way) / 2;
    cardkeys::Wait(*dealt, delay, CARDPICTURE_HIDDEN);
    cardkeys::Add(*dealt, {{.time = half, .pos = way / 2, .scale = scale * kLarger, .rotate = 270},
                           {.time = half, .pos = way, .rotate = 360}});
    // A card dealt face down has the back as its face and skips the turn.
    if (int const face = card + 1; face != nType) {
        constexpr double kTurnTime = 0.1;
        cardkeys::Add(*dealt, {{.time = kTurnTime, .pos = way, .scale = kNarrow, .rotate = 360},
                               {.time = kTurnTime, .pos = way, .rotate = 360, .picture = face}});
    }
    cardkeys::Play(*dealt);
    return index;
}

int CUserCard::AddUserCard(double delay, CTVector<int> const* cards, CFPoint from, CFPoint scale) {
    if (!cards) return -1;
    int last = 0;
    for (int const card : *cards) last = AddUserCard(delay, card, from, scale);
    return last;
}

int CUserCard::FindUserCard(int card) const {
    auto const found = std::ranges::find_if(
        *this, [card](auto const& entry) { return cardkeys::PictureOf(*entry.second) == card + 1; });
    return found == end() ? -1 : static_cast<int>(found - begin());
}

// Turning cards up

void CUserCard::OpenUserCard(double delay, CTVector<int> const* cards) {
    if (!cards) return;
    double const time = LayoutTime();
    // LayoutTime has just updated the area, so this is the middle of the cards as they lie now.
    // Read before that call, it could be the middle of an older layout.
    CFPoint const center = GetArea().Center();
    // Stops at the shorter of hand and list: with five cards and three faces, the last two cards
    // stay as they are.
    for (int i = 0; i < std::min(TotalFlaxMgrs(), cards->TotalVector()); ++i) {
        CFlaxMgr& card = *(*this)[i].second;
        // The cards gather in the middle face down; the second key has no offset, so each returns
        // to its own place as its face appears.
        cardkeys::Move(card, delay,
                       {{.time = time, .pos = center - card.Center(), .picture = nType},
                        {.time = time, .picture = (*cards)[i] + 1}});
    }
}

void CUserCard::OpenSelectCard(double delay, int card) {
    // An empty hand has no back() to turn.
    if (empty()) return;
    double const time = LayoutTime();
    cardkeys::Move(*back().second, delay, {{.time = time, .scale = kNarrow}, {.time = time, .picture = card + 1}});
}

// Layouts

void CUserCard::Spread(CFPoint step) {
    double const time = LayoutTime();
    for (int slot = 0; auto const& [key, card] : *this) {
        CFPoint const way = WayTo(*card, step, slot++);
        // The slot has advanced even for a card that stays, so the cards after it still get their
        // own slots.
        if (!way.IsClear()) cardkeys::Move(*card, 0, {{.time = time, .pos = way}});
    }
}

void CUserCard::SetSelect() { Spread(cpfSelectStep); }
void CUserCard::SetDie() { Spread(cpfDieStep); }

void CUserCard::MoveToSlot(CFlaxMgr& card, int slot, double time) {
    cardkeys::Move(card, 0,
                   {{.time = time, .pos = WayTo(card, cpfDealStep, slot), .picture = cardkeys::PictureOf(card)}});
}

// Brings the hand back into the dealt layout first, then exchanges the two cards. An index that is
// out of range, or already the last, ends after the first step.
void CUserCard::SetSelectCard(int index) {
    double const time = LayoutTime();
    for (int slot = 0; auto const& [key, card] : *this) {
        // A card that is just setting out for another layout still lies in its slot.
        if (card->IsPlay() || !WayTo(*card, cpfDealStep, slot).IsClear()) MoveToSlot(*card, slot, time);
        ++slot;
    }
    int const last = TotalFlaxMgrs() - 1;
    if (index == last || !IsUsableFlaxMgrs(index)) return;
    // The list changes before the ways are measured, so each slot already holds the card that
    // belongs there while that card still lies in its old place.
    SwapFlaxMgrs(index, last);
    // They pass each other, one above and one below.
    auto const pass = [&](int slot, CFPoint arc) {
        CFlaxMgr& card = *(*this)[slot].second;
        CFPoint const way = WayTo(card, cpfDealStep, slot);
        // Replaces the keys that MoveToSlot may just have given this card.
        card.ClearFlaxMgr();
        // The arc bends only the halfway point: for a way of (120, 0) and an arc of (0, -5) the
        // card passes (60, -5) and still ends in its slot.
        card.AddFlaxMgrPos(time, way / 2 + arc);
        card.AddFlaxMgrPos(time, way);
        cardkeys::Play(card);
    };
    pass(index, CFPoint(0, -5));
    pass(last, CFPoint(0, 5));
}

void CUserCard::SetSelectCard(CTVector<int> const* order) {
    if (!order) return;
    double const time = LayoutTime();
    for (int i = 0; auto const& [key, card] : *this) {
        // Pictures are card numbers plus one, hence the subtraction. A card that isn't in `order`
        // gets a negative slot and stays where it is.
        int const slot = order->FindBeginVector(cardkeys::PictureOf(*card) - 1);
        if (slot >= 0 && slot != i) MoveToSlot(*card, slot, time);
        ++i;
    }
    // The list is reordered only now, since the loop above pairs each card with its old index.
    // Each card is looked up afresh because earlier moves shift the indices.
    for (int slot = 0; slot < order->TotalVector(); ++slot) {
        if (int const card = FindUserCard((*order)[slot]); card >= 0) MoveFlaxMgrs(slot, card);
    }
}

// Exchanges

void CUserCard::ExchangeAtDeck(CFlaxMgr& card, double delay, CFPoint deck, CFPoint scale, int oldPicture,
                               int newPicture, double restTime) {
    CFPoint const way = deck - card.TopLeft();
    double const half = gtResizeInfo.MoveSetTime(way) / 2;
    card.ClearFlaxMgr();
    cardkeys::Wait(card, delay, cardkeys::PictureOf(card));
    // The card turns half round on its way to the deck and rests there. The key of time 0 then
    // swaps its picture for the back at once, and the way home completes the turn to 360 degrees,
    // which is upright again.
    cardkeys::Add(card, {{.time = half, .pos = way / 2, .rotate = 90, .picture = oldPicture},
                         {.time = half, .pos = way, .scale = scale * kLarger, .rotate = 180, .picture = oldPicture},
                         {.time = restTime, .pos = way, .scale = scale, .rotate = 180, .picture = oldPicture},
                         {.time = 0, .pos = way, .scale = scale, .rotate = 180, .picture = CARDPICTURE_BACK},
                         {.time = half, .pos = way / 2, .scale = scale * kLarger, .rotate = 270},
                         {.time = half, .rotate = 360}});
    // Only a card with a new picture turns up after its return; otherwise it stays face down.
    if (newPicture != CARDPICTURE_SAME) {
        cardkeys::Add(card, {{.time = restTime, .scale = kNarrow, .rotate = 360},
                             {.time = restTime, .rotate = 360, .picture = newPicture}});
    }
    cardkeys::Play(card);
}

void CUserCard::SetChangeCard(double delay, CTVector<int> const* cards, CFPoint deck, CFPoint scale) {
    if (!cards) return;
    double const time = LayoutTime();
    for (int i = 0; i < std::min(TotalFlaxMgrs(), cards->TotalVector()); ++i) {
        CFlaxMgr& card = *(*this)[i].second;
        int const picture = cardkeys::PictureOf(card);
        int const newPicture = (*cards)[i] + 1;
        // A card that already shows the wanted face doesn't travel. With pictures 5 and 9 and
        // cards 4 and 7, the first stays, as 4 + 1 = 5, and the second fetches picture 8.
        if (picture != newPicture) ExchangeAtDeck(card, delay, deck, scale, picture, newPicture, time);
    }
}

void CUserCard::SetChangeCardArray(double delay, CTVector<int> const* positions, CFPoint deck, CFPoint scale) {
    if (!positions) return;
    double const time = LayoutTime();
    for (int const position : *positions) {
        CFlaxMgr* card = nullptr;
        if (!GetFlaxMgrsPtr(position, &card)) continue;
        ExchangeAtDeck(*card, delay, deck, scale, CARDPICTURE_SAME, CARDPICTURE_SAME, time);
    }
}

void CUserCard::SetResultCard(double delay, CTVector<int> const* winners) { cardkeys::Lift(*this, delay, winners); }

// Spans the corners of the first and last card plus one card size. The minimum and maximum allow
// steps to the left or upwards: start (100, 50), step (-30, 0), size (60, 80) and three cards give
// the corner (40, 50) and the size (120, 80).
CFRect CUserCard::GetCardArea(int count) const {
    CFPoint const last = cpfStart + cpfDealStep * (count - 1);
    CFPoint const topLeft(std::min(cpfStart.x, last.x), std::min(cpfStart.y, last.y));
    CFPoint const bottomRight(std::max(cpfStart.x, last.x), std::max(cpfStart.y, last.y));
    return CFRect(topLeft, bottomRight - topLeft + GetSize());
}
