// The hands of all seats.

#include <algorithm>

#include "Games/Poker/Table/UserCard.h"

namespace {

/// Cards set out while the last ones still turn.
constexpr double kOverlap = 0.2;

}  // namespace

// Has to run before AddCreateUserCards, which passes over seats that aren't in the list yet. If
// the list can't be created, no hand gets a base.
void CUserCards::CreateUserCards(int seats) {
    if (!CreateVector(seats)) return;
    for (auto const& [id, hand] : *this) hand->SetBase(this);
}

void CUserCards::AddCreateUserCards(int seat, CFPoint start, CFPoint dealStep, CFPoint size, CFPoint selectStep,
                                    CFPoint dieStep) {
    if (CUserCard* const hand = Hand(seat)) hand->CreateUserCard(start, dealStep, size, selectStep, dieStep);
}

void CUserCards::ClearUserCards() {
    for (auto const& [id, hand] : *this) hand->ClearUserCard();
}

CFRect CUserCards::GetUserArea(int seat) {
    CUserCard* const hand = Hand(seat);
    return hand ? hand->Areas() : CFRect();
}

CFRect CUserCards::GetCardArea(int seat, int count) const {
    CUserCard const* const hand = Hand(seat);
    return hand ? hand->GetCardArea(count) : CFRect();
}

// Looks at all hands, not just one. If the longest has 1.5 seconds left, a `time` of 0 becomes
// 1.3; a later `time` is kept, so the result is never below what was passed in.
double CUserCards::DelayCards(double time) const {
    for (auto const& [id, hand] : *this) time = std::max(time, hand->MaxRunFlaxTime() - kOverlap);
    return time;
}

// Serves a single card and a list alike; the type of `cards` picks the overload of AddUserCard.
template <class Cards>
int CUserCards::Deal(int seat, double& time, Cards cards, CFPoint from, CFPoint scale) {
    // Done before the seat is checked, so `time` moves on even when the seat has no hand.
    time = DelayCards(time);
    CUserCard* const hand = Hand(seat);
    if (!hand) return -1;
    int const last = hand->AddUserCard(time, cards, from, scale);
    // The caller hands this to the next deal as its earliest start: with 0.8 here, the next card
    // waits at least 0.8 seconds.
    time = hand->MaxRunFlaxTime();
    return last;
}

int CUserCards::AddUserCards(int seat, double& time, int card, CFPoint from, CFPoint scale) {
    return Deal(seat, time, card, from, scale);
}

int CUserCards::AddUserCards(int seat, double& time, CTVector<int> const* cards, CFPoint from, CFPoint scale) {
    return Deal(seat, time, cards, from, scale);
}

// The delay covers the cards of every seat, so hands opened one after another in the same frame
// also turn up one after another.
void CUserCards::OpenUserCard(int seat, CTVector<int> const* cards) {
    if (CUserCard* const hand = Hand(seat)) hand->OpenUserCard(DelayCards(0), cards);
}

void CUserCards::OpenSelectCard(int seat, int card) {
    if (CUserCard* const hand = Hand(seat)) hand->OpenSelectCard(DelayCards(0), card);
}

void CUserCards::SetChangeCard(int seat, CTVector<int> const* cards, CFPoint deck, CFPoint scale) {
    if (CUserCard* const hand = Hand(seat)) hand->SetChangeCard(DelayCards(0), cards, deck, scale);
}

void CUserCards::SetChangeCardArray(int seat, CTVector<int> const* positions, CFPoint deck, CFPoint scale) {
    if (CUserCard* const hand = Hand(seat)) hand->SetChangeCardArray(DelayCards(0), positions, deck, scale);
}

// Takes no delay, unlike the deals and exchanges: the new layout starts at once, even while other
// seats' cards move.
void CUserCards::SetSelect(int seat) {
    if (CUserCard* const hand = Hand(seat)) hand->SetSelect();
}

void CUserCards::SetDie(int seat) {
    if (CUserCard* const hand = Hand(seat)) hand->SetDie();
}

void CUserCards::SetSelectCard(int seat, int index) {
    if (CUserCard* const hand = Hand(seat)) hand->SetSelectCard(index);
}

void CUserCards::SetSelectCard(int seat, CTVector<int> const* order) {
    if (CUserCard* const hand = Hand(seat)) hand->SetSelectCard(order);
}

// Here the caller sets the delay, and running cards don't extend it.
void CUserCards::SetResultCard(int seat, double delay, CTVector<int> const* winners) {
    if (CUserCard* const hand = Hand(seat)) hand->SetResultCard(delay, winners);
}

void CUserCards::Update(double dt) {
    for (auto const& [id, hand] : *this) hand->Update(dt);
}

bool CUserCards::IsMove() {
    return std::ranges::any_of(*this, [](auto const& entry) { return entry.second->IsFlaxMgr(); });
}
