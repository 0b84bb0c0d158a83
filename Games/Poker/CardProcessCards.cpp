// Choosing the card to show, and exchanging cards.

#include "Games/Poker/CardProcess.h"
#include "Games/Poker/Rules/GameRules.h"
#include "Library/Base/ToRandom.h"

namespace {

/// Has all who play this hand still to do something, or done with it.
void SetPlaying(CBetMoney& seats, int state, bool isDue) {
    for (auto& [key, seat] : seats) {
        if (!seat.IsIdenty() || !seat.IsState(USERSTATE_PLAY)) continue;
        isDue ? seat.InsertState(state) : seat.RemoveState(state);
    }
}

}  // namespace

// Seats in betting order

CTVector<int> CCardProcess::SeatsFrom(int dealer) const {
    // A dealer that can't bet is replaced by the next seat that can. If the seats follow each
    // other as 2, 3, 0 and then 2 again, the list is 2, 3, 0. The count of users also bounds the
    // loop, in case the ring never comes back to its first seat.
    CTVector<int> seats;
    int const first = IsBetArray(dealer) ? dealer : NextBetArray(dealer);
    for (int seat = first; seat >= 0 && seats.TotalVector() < GetTotalUser(); seat = NextBetArray(seat)) {
        if (seat == first && !seats.empty()) break;
        seats.AddVector(seat);
    }
    return seats;
}

void CCardProcess::SetStep() {
    vStepArray = SeatsFrom(nDealerArray);
    vStepArray.VectorBegin();
}

bool CCardProcess::OpenProcess() {
    if (vStepArray.empty()) return false;
    for (int const seat : vStepArray) {
        if (CCard const* const hand = Hand(seat)) cUserCards.OpenUserCard(seat, hand);
    }
    // Emptying the list marks the step as done: another call answers false until SetStep fills it
    // again. SelectProcess and ChangeProcess keep the same rule.
    vStepArray.DelVector();
    return true;
}

// The seat is read before the cursor moves, so false may come from the move alone, with a seat
// already in `array`.
bool CCardProcess::OpenProcess(int& array) { return vStepArray.VectorBeginCur(array) && vStepArray.VectorNext(); }

// Choosing

void CCardProcess::SetSelect() {
    // All who play owe a choice, but only the user's cards are told to ask for one. The computer's
    // players choose in SelectProcess.
    SetPlaying(*this, USERSTATE_SELECT, /*isDue=*/true);
    cUserCards.SetSelect(nSingleArray);
}

void CCardProcess::SetAllSelect() { SetPlaying(*this, USERSTATE_SELECT, /*isDue=*/false); }

bool CCardProcess::SelectCard(int array, int card, bool swap) {
    CCard const* const hand = Hand(array);
    return hand && SelectCardArray(array, hand->FindBeginVector(card), swap);
}

bool CCardProcess::SelectCardArray(int array, int slot, bool swap) {
    tagIdentyBetMoney* const player = Player(array);
    CCard* const hand = Hand(array);
    if (!player || !player->IsState(USERSTATE_SELECT) || !hand || !hand->IsUsableArray(slot)) return false;
    // Taking the state away allows each player one choice only; a second call is refused by the
    // test above.
    player->RemoveState(USERSTATE_SELECT);
    // With cards A B C D and slot 1, the exchange gives A D C B and the move gives A C D B. The
    // exchange touches two places, so the view needs only the slot; the move shifts all cards
    // behind it, so the view gets the whole hand.
    if (swap) {
        hand->SwapVector(slot, hand->TotalCard() - 1);
        cUserCards.SetSelectCard(array, slot);
    } else {
        hand->MoveEndVector(slot);
        cUserCards.SetSelectCard(array, hand);
    }
    return true;
}

bool CCardProcess::SelectProcess() {
    if (vStepArray.empty()) return false;
    for (int const seat : vStepArray) {
        CCard* const hand = Hand(seat);
        if (seat == nSingleArray || !hand) continue;
        // The card to show is the last one. Sorting in a random direction makes that either the
        // highest or the lowest of the hand.
        hand->SortCardNum(ToRandom::RandomB());
        if (int card = 0; hand->GetEndCard(card)) cUserCards.OpenSelectCard(seat, card);
    }
    // The ranking waits until all seats have turned their card up, as it goes by what everybody
    // can see.
    MakeWinner();
    vStepArray.DelVector();
    return true;
}

// Exchanging

void CCardProcess::SetChange() {
    // Marks hold slots of an earlier hand or exchange, so they must go before the user can mark
    // again.
    vChangeCard.DelVector();
    SetPlaying(*this, USERSTATE_CHANGE, /*isDue=*/true);
    SendTable(CARDTABLE_CHANGE);
}

void CCardProcess::SetAllChange() { SetPlaying(*this, USERSTATE_CHANGE, /*isDue=*/false); }

// Without marks the user keeps all cards, and play still goes on. SetAllChange and SetStep come
// last: they end the wait and list the seats, so that ChangeProcess can serve the others.
void CCardProcess::SetChangeCard() {
    SetChangeCard(nSingleArray, &vChangeCard);
    vChangeCard.DelVector();
    SetAllChange();
    SetStep();
}

void CCardProcess::SetChangeCard(int array, Marks const* marks) {
    tagIdentyBetMoney* const player = Player(array);
    CCard* const hand = Hand(array);
    if (!marks || !player || !player->IsState(USERSTATE_CHANGE) || !hand) return;
    // Marks name slots, so the hand must keep its order from the marking until here. When no card
    // can be taken, the old one stays in its slot.
    for (auto const& [old, slot] : *marks) {
        if (int card = 0; hand->IsUsableArray(slot) && TakeCard(card)) hand->ChangeCard(slot, card);
    }
    player->RemoveState(USERSTATE_CHANGE);
    cUserCards.SetChangeCard(array, hand, DeckTop(), cAllCard.cpfScale);
}

// The exchange for a player of the computer. It doesn't ask for USERSTATE_CHANGE, because
// SetChangeCard() has already cleared that for all seats when ChangeProcess gets here.
void CCardProcess::SetChangeCard(int array) {
    CCard* const hand = Hand(array);
    if (!Player(array) || !hand) return;
    CTVector<int> others;
    // The rules fill `others` with the cards to give up. Each is looked up by value to find its
    // slot, and the slots are gathered so that the view can move just those cards.
    CGameRules().SetMakeRules(nGameType, nullptr, &others, hand, 0, 0);
    CTVector<int> slots;
    for (int const old : others) {
        int const slot = hand->FindBeginVector(old);
        if (int card = 0; TakeCard(card)) hand->ChangeCard(slot, card);
        slots.AddVector(slot);
    }
    cUserCards.SetChangeCardArray(array, &slots, DeckTop(), cAllCard.cpfScale);
}

bool CCardProcess::ChangeProcess() {
    if (vStepArray.empty()) return false;
    for (int const seat : vStepArray) {
        if (seat != nSingleArray) SetChangeCard(seat);
    }
    vStepArray.DelVector();
    return true;
}

// The user's hand is played like one of the computer's. The states stay set here; PlayEndProcess
// clears them afterwards.
void CCardProcess::ChooseForUser() {
    CCard* const hand = Hand(nSingleArray);
    if (!hand) return;
    if (IsBetUserState(nSingleArray, USERSTATE_SELECT)) hand->SortCardNum(ToRandom::RandomB());
    if (IsBetUserState(nSingleArray, USERSTATE_CHANGE)) SetChangeCard(nSingleArray);
}

// Edits

bool CCardProcess::SortCard(int array, bool byNumber) {
    CCard* const hand = Hand(array);
    if (!hand) return false;
    if (byNumber) {
        hand->SortCardNum(/*largestFirst=*/false);
    } else {
        hand->SortCardType(/*largestFirst=*/false);
    }
    // The order has changed throughout, so the view is laid out anew from the hand.
    cUserCards.SetSelectCard(array, hand);
    return true;
}

void CCardProcess::DelCard(int array, int card) {
    if (CCard* const hand = Hand(array)) hand->FindBeginDelVector(card);
}

// Touches

int CCardProcess::TouchDown(CFPoint point, double time, double time2) {
    CBaseProcess::TouchDown(point, time, time2);
    return TOUCHRESULT_DOWN;
}

int CCardProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    CBaseProcess::TouchDown(id, point, time, time2);
    return TOUCHRESULT_DOWN;
}

int CCardProcess::TouchMove(CFPoint point, double time, double time2) {
    return CBaseProcess::TouchMove(point, time, time2) != 0 ? TOUCHRESULT_MOVE : 0;
}

int CCardProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    return CBaseProcess::TouchMove(id, point, time, time2) != 0 ? TOUCHRESULT_MOVE : 0;
}

int CCardProcess::TouchUp(CFPoint point, double time, double time2) {
    int const result = CBaseProcess::TouchUp(point, time, time2) != 0 ? TOUCHRESULT_UP : 0;
    // A card is chosen or marked when the finger lifts, not when it lands. The result is fixed
    // before that, so it doesn't tell whether a card was hit.
    TouchCard(point);
    TouchClear();
    return result;
}

int CCardProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    int const result = CBaseProcess::TouchUp(id, point, time, time2) != 0 ? TOUCHRESULT_UP : 0;
    TouchCard(point);
    TouchClear();
    return result;
}

void CCardProcess::TouchCard(CFPoint point) {
    bool const selects = IsPlayState_Select() && IsBetUserState(nSingleArray, USERSTATE_SELECT);
    bool const changes = IsPlayState_Change() && IsBetUserState(nSingleArray, USERSTATE_CHANGE);
    CUserCard* hand = nullptr;
    // The order of the tests matters: the seat's cards must be found before they can be touched,
    // and GetSelect is read only after Touch has hit one.
    if ((!selects && !changes) || !cUserCards.GetVectorPtr(nSingleArray, &hand) || hand->Touch(point) < 0) return;
    if (changes) {
        MarkCard(hand->GetSelect());
    } else {
        SelectCardArray(nSingleArray, hand->GetSelect(), /*swap=*/true);
        // The user's choice ends the wait for everybody, and the new list lets SelectProcess
        // choose for the others. A mark does neither, as the user may go on marking until
        // SetChangeCard.
        SetAllSelect();
        SetStep();
    }
}

void CCardProcess::MarkCard(int slot) {
    CCard const* const hand = Hand(nSingleArray);
    int card = 0;
    if (!hand || !hand->GetCard(slot, card)) return;
    // A second touch takes the mark back: the card is deleted if it is listed, and added only if
    // it wasn't.
    if (vChangeCard.FindBeginDelVector(card) < 0) vChangeCard.AddVector(card, slot);
}
