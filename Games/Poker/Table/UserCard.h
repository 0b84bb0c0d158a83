#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Flax/FlaxMgrs.h"

/// The cards of a seat, one animation each, in the order of the hand. Delays are seconds before the cards move. Null
/// lists do nothing.
class CUserCard : public CBase, public CFlaxMgrs {
public:
    void InitUserCard() { nType = 0; }
    void FreeUserCard() {}
    void CreateUserCard(CFPoint start, CFPoint dealStep, CFPoint size, CFPoint selectStep, CFPoint dieStep);

    /// Deal cards from the deck's corner `from`, where they have the scale `scale`. Return the last index, or below 0.
    int AddUserCard(double delay, int card, CFPoint from, CFPoint scale);
    int AddUserCard(double delay, CTVector<int> const* cards, CFPoint from, CFPoint scale);
    /// The first card that shows this face, or -1.
    int FindUserCard(int card) const;
    /// Turns all cards up at the showdown. `cards` has their faces.
    void OpenUserCard(double delay, CTVector<int> const* cards);
    /// Spreads the hand, or draws it together once folded.
    void SetSelect();
    void SetDie();
    /// Exchanges the places of a card and the last one.
    void SetSelectCard(int index);
    /// Orders the hand.
    void SetSelectCard(CTVector<int> const* order);
    /// Turns the last card up.
    void OpenSelectCard(double delay, int card);
    /// Exchange cards at the deck: those whose face isn't that in `cards`, or those at `positions`, which come back
    /// face down.
    void SetChangeCard(double delay, CTVector<int> const* cards, CFPoint deck, CFPoint scale);
    void SetChangeCardArray(double delay, CTVector<int> const* positions, CFPoint deck, CFPoint scale);
    /// Lifts those of the cards that are in `winners`.
    void SetResultCard(double delay, CTVector<int> const* winners);
    /// The room that `count` dealt cards take.
    CFRect GetCardArea(int count) const;
    void ClearUserCard() { DelFlaxMgrs(); }

    CFPoint cpfStart;  ///< The corner of the first card.
    // From one card to the next, as dealt, while the seat chooses, and after a fold.
    CFPoint cpfDealStep;
    CFPoint cpfSelectStep;
    CFPoint cpfDieStep;
    int nType = 0;  ///< CARDVIEW_BACK.

private:
    /// How long a new layout takes. Updates the frame's area.
    double LayoutTime();
    CFPoint WayTo(CFlaxMgr const& card, CFPoint step, int slot) const;
    void Spread(CFPoint step);
    void MoveToSlot(CFlaxMgr& card, int slot, double time);
    /// Without a new picture the card comes back face down.
    void ExchangeAtDeck(CFlaxMgr& card, double delay, CFPoint deck, CFPoint scale, int oldPicture, int newPicture,
                        double restTime);
};

/// The hands of all seats, keyed by the ids of their players. It paces the cards: those of one deal come one after
/// another. Seats without a hand do nothing and answer false, an empty rectangle or -1.
class CUserCards : public CBase, public CTPairPVector<int, CUserCard> {
public:
    void InitUserCards() {}
    void FreeUserCards() {}
    void CreateUserCards(int seats);
    void AddCreateUserCards(int seat, CFPoint start, CFPoint dealStep, CFPoint size, CFPoint selectStep,
                            CFPoint dieStep);
    void ChangeIDUserCards(int seat, int id) { ChangeID(seat, id); }
    void ClearUserCards();

    /// Around the cards that the seat has.
    CFRect GetUserArea(int seat);
    CFRect GetCardArea(int seat, int count) const;

    /// `time`, or the time until the cards that move are about to rest.
    double DelayCards(double time) const;
    /// `time` goes from one card of a deal to the next, and starts at 0.
    int AddUserCards(int seat, double& time, int card, CFPoint from, CFPoint scale);
    int AddUserCards(int seat, double& time, CTVector<int> const* cards, CFPoint from, CFPoint scale);
    void OpenUserCard(int seat, CTVector<int> const* cards);
    void OpenSelectCard(int seat, int card);
    void SetChangeCard(int seat, CTVector<int> const* cards, CFPoint deck, CFPoint scale);
    void SetChangeCardArray(int seat, CTVector<int> const* positions, CFPoint deck, CFPoint scale);
    void SetSelect(int seat);
    void SetDie(int seat);
    void SetSelectCard(int seat, int index);
    void SetSelectCard(int seat, CTVector<int> const* order);
    void SetResultCard(int seat, double delay, CTVector<int> const* winners);

    void Update(double dt);
    bool IsMove();

private:
    /// Null when there is none.
    CUserCard* Hand(int seat) const { return IsUsableArray(seat) ? (*this)[seat].second.get() : nullptr; }
    template <class Cards>
    int Deal(int seat, double& time, Cards cards, CFPoint from, CFPoint scale);
};
