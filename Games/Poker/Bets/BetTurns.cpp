// Hands and betting turns: who begins, who is next, and when it is over.

#include <algorithm>
#include <array>

#include "Games/Poker/Bets/BetMoney.h"

namespace {

// Holds the fold kind that SetCurBet tests to keep a fold out of the live bet.
constexpr int kFold = BET_DIE;
constexpr int kBlinds = BET_SB_SMALL | BET_SB_BIG;

bool IsBlind(int betType, int kind) { return CBetMoney::IsSmallBigType(betType) && kind & kBlinds; }

}  // namespace

// Walks once around the table from `array`, or from seat 0 if that index isn't usable. With 6
// seats and a start of 4 the order is 4, 5, 0, 1, 2, 3. The given seat itself is tried first, and
// -1 means that no seat passed the test.
int CBetMoney::FindDealer(int array) const {
    int const seats = GetTotalUser();
    int const start = IsUsableArray(array) ? array : 0;
    for (int i = 0; i < seats; ++i) {
        int const seat = (start + i) % seats;
        if (IsEnalbeBetRefillUser(seat, MinimumStake())) return seat;
    }
    return -1;
}

bool CBetMoney::StartBet(int dealer) {
    ClearBetMoney();
    if (!SetStartPos(dealer)) return false;
    for (auto& [key, seat] : *this) {
        // The refill is tried before the ante is looked at, so a seat that can't pay the minimum
        // goes to USERSTATE_EXIT even in a game without antes.
        if (!seat.IsIdenty() || !RefillOrExit(seat) || IsNoAnte()) continue;
        // The ante counts as staked for the division of the pots, but `nBet` and `llCall` stay 0,
        // so the seat still has to act in the first turn.
        seat.llMoney -= llAnte;
        seat.llCallHab += llAnte;
        llPot += llAnte;
    }
    return true;
}

void CBetMoney::EndRefillBet() {
    for (auto& [key, seat] : *this) {
        if (seat.IsIdenty()) RefillOrExit(seat);
    }
}

bool CBetMoney::RefillOrExit(tagIdentyBetMoney& seat) const {
    if (seat.EnableMoney(MinimumStake()) || Refill(seat)) return true;
    seat.SetState(USERSTATE_EXIT);
    return false;
}

bool CBetMoney::SetStartPos(int dealer) {
    int const array = std::max(dealer, 0);
    if (!Seat(array)) return false;
    tStartPos.SetBetPos(Seat(array)->nID, array, 0, 0);
    return true;
}

// The dealer stays in `tStartPos` even if another seat has to open; IsCycleTurn works out the
// replacement itself. False means that nobody can bet, and StepBet then closes the turn.
bool CBetMoney::StartTurnBet(int dealer) {
    ClearTurnBetMoney();
    if (!SetStartPos(dealer)) return false;
    int const start = tStartPos.nArray;
    int const first = IsEnableBetArray(start) ? start : NextEnableBetArray(start);
    if (first < 0) return false;
    AskToBet(first);
    return true;
}

// Here `tCurBet.nBet` is the set of kinds open to the seat, not a bet that was made. The index
// must be that of an existing seat.
void CBetMoney::AskToBet(int array) {
    double rate = 0;
    int const kinds = BetType(array, rate);
    tCurBet.SetBetPos(Seat(array)->nID, array, kinds, rate);
    tCurBet.SetBetString(GetBetString(nBetType, kinds));
}

int CBetMoney::EndOfTurn() {
    ClearTurnBetMoney();
    return BETTURN_END;
}

int CBetMoney::NextBetTurn() {
    if (GetBetTotal() == 1) return BETTURN_NONE;
    // Both positions are -1 only until somebody is asked, since ClearTurnBetMoney resets them.
    // That tells a turn not yet opened from a running one.
    if (tCurBet.nArray == -1 && tPrevBet.nArray == -1) {
        return GetEnableBetTotal() <= 1 ? EndOfTurn() : BETTURN_START;
    }
    if (IsEndBetMoney()) return EndOfTurn();
    int const next = NextEnableBetArray(tPrevBet.nArray);
    if (next < 0) return EndOfTurn();
    if (IsCycleTurn(next) && !IsBlind(nBetType, tPrevBet.nBet)) ++nCycle;
    if (!IsEnableBetArray(next)) return BETTURN_NONE;
    AskToBet(next);
    return BETTURN_NEXT;
}

int CBetMoney::IsBetTurn() {
    if (GetBetTotal() == 1) return BETTURN_NONE;
    // Seats that are all-in are passed over.
    int next = tPrevBet.nArray;
    for (int i = 0; i < GetTotalUser(); ++i) {
        next = NextBetArray(next);
        if (next < 0 || next == tPrevBet.nArray) break;
        if (tLiveBet.nBet != 0) {
            if (next == tLiveBet.nArray) {
                if (tPrevBet.nBet == BET_CALL || tPrevBet.nBet == BET_CHECK) return EndOfTurn();
                ++nCycle;
                if (IsEndCycleTurn()) return EndOfTurn();
            }
        } else if (IsCycleTurn(next)) {
            return EndOfTurn();
        }
        if (IsEnableBetArray(next)) {
            AskToBet(next);
            return BETTURN_NEXT;
        }
    }
    return EndOfTurn();
}

// The number rises after the clearing, because the padding of the bet lists is marked with the
// turn that just ended.
void CBetMoney::EndTurnBet() {
    ClearTurnBetMoney();
    ++nTurn;
}

void CBetMoney::ClearBetMoney() {
    for (auto& [key, seat] : *this) seat.ClearBetMoney();
    llReceive = llPot = 0;
    nCycle = nTurn = 0;
    for (tagBetPos* pos : {&tFirstBet, &tStartPos, &tLiveBet, &tCurBet, &tPrevBet}) pos->Clear();
}

void CBetMoney::ClearTurnBetMoney() {
    int longest = 0;
    for (auto& [key, seat] : *this) {
        seat.ClearTurnBetMoney();
        longest = std::max(longest, seat.vBetList.TotalVector());
    }
    // Shorter lists are filled with entries of kind 0, so that all seats have equally many. Lists
    // of 3, 2 and 1 bets get 0, 1 and 2 entries.
    for (auto& [key, seat] : *this) {
        while (seat.vBetList.TotalVector() < longest) seat.AddBet(nTurn, 0, 0);
    }
    llReceive = 0;
    nCycle = 0;
    // `tFirstBet` is left out on purpose of scope: it belongs to the whole hand, and ClearBetMoney
    // resets it.
    for (tagBetPos* pos : {&tStartPos, &tLiveBet, &tCurBet, &tPrevBet}) pos->Clear();
}

// A fold moves `tPrevBet` on but leaves `tLiveBet` with the last seat that checked, called or
// raised. Blinds count for neither the live nor the first bet.
void CBetMoney::SetCurBet(int kind, int array, tagIdentyBetMoney const* seat, double rate) {
    if (!seat) return;
    bool const isBlind = IsBlind(nBetType, kind);
    if (!(kind & kFold) && !isBlind) tLiveBet.SetBetPos(seat->nID, array, kind, rate);
    tPrevBet.SetBetPos(seat->nID, array, kind, rate);
    if (tFirstBet.nBet == 0 && !isBlind) tFirstBet.SetBetPos(seat->nID, array, kind, 0);
}

// With no bet yet in this turn, reaching the start seat isn't a completed round. If the starter is
// no longer in the hand, the next seat that is takes its place.
bool CBetMoney::IsCycleTurn(int array) const {
    if (tPrevBet.nBet == 0) return false;
    int const start = tStartPos.nArray;
    return array == (IsBetArray(start) ? start : NextBetArray(start));
}

bool CBetMoney::IsEndCycleTurn() const {
    int cycles = 0;
    return vTurnCycle.GetVector(nTurn, cycles) && nCycle >= cycles;
}

// A seat that owes nothing but hasn't acted keeps the turn open, since IsEndBet also wants a bet
// kind. Folded and all-in seats are passed over.
bool CBetMoney::IsEndBetMoney() const {
    return std::all_of(begin(), end(),
                       [](auto const& seat) { return !seat.second.IsEnableBet() || seat.second.IsEndBet(); });
}

bool CBetMoney::IsCallMoney() const {
    return std::any_of(begin(), end(), [](auto const& seat) { return seat.second.IsBet() && seat.second.llCall != 0; });
}

std::string CBetMoney::GetBetTurnString(int betTurn) {
    static constexpr std::array kTexts = {"BETTURN_NONE", "BETTURN_START", "BETTURN_NEXT", "BETTURN_END"};
    bool const isKnown = betTurn >= 0 && betTurn < static_cast<int>(kTexts.size());
    return kTexts[isKnown ? betTurn : BETTURN_NONE];
}
