// What may be bet, what it costs, and how a bet is settled.

#include <algorithm>
#include <climits>

#include "Games/Poker/Bets/BetMoney.h"

namespace {

/// A pot-based kind and its amount: so many calls and antes, a percentage of pot and call, and what was received last.
struct PotKind {
    int bit;
    char const* text;
    int calls;
    int antes;
    // Of pot plus call, added on top of the calls: with a call of 100 and a pot of 500, 50 gives
    // 100 + 300 = 400.
    int percent;
    int receives;
};

// The order matters twice: Texts writes the names in it, and BetMoney lets a later entry override
// an earlier one.
constexpr PotKind kPotKinds[] = {
    {BET_DIE, "[DIE]", 0, 0, 0, 0},         {BET_CALL, "[CALL]", 1, 0, 0, 0},
    {BET_CHECK, "[CHECK]", 0, 0, 0, 0},     {BET_BBING, "[BBING]", 1, 1, 0, 0},
    {BET_DOUBLE, "[DOUBLE]", 3, 0, 0, 0},   {BET_QUARTER, "[QUARTER]", 1, 0, 25, 0},
    {BET_HALF, "[HALF]", 1, 0, 50, 0},      {BET_FULL, "[FULL]", 1, 0, 100, 0},
    {BET_ALLIN, "[ALLIN]", 0, 0, 0, 0},  // All the money
    {BET_PER_10, "[PER_10]", 1, 0, 10, 0},  {BET_PER_20, "[PER_20]", 1, 0, 20, 0},
    {BET_PER_25, "[PER_25]", 1, 0, 25, 0},  {BET_PER_50, "[PER_50]", 1, 0, 50, 0},
    {BET_PER_90, "[PER_90]", 1, 0, 90, 0},  {BET_PER_100, "[PER_100]", 1, 0, 100, 0},
    {BET_PREVBET, "[PREVBET]", 1, 0, 0, 1}, {BET_RECEIVE, "[RECEIVE]", 1, 0, 0, 0},
    {BET_ALLBET, "[ALLBET]", 1, 0, 0, 1},
};

struct SmallBigKind {
    int bit;
    char const* text;
};

/// In the order of their texts.
constexpr SmallBigKind kSmallBigKinds[] = {
    {BET_SB_MUCK, "[MUCK]"},   {BET_SB_CHECK, "[CHECK]"},     {BET_SB_CALL, "[CALL]"},
    {BET_SB_RAISE, "[RAISE]"}, {BET_SB_RERAISE, "[RERAISE]"}, {BET_SB_RANGE, "[RANGE]"},
    {BET_SB_SMALL, "[SMALL]"}, {BET_SB_BIG, "[BIG]"},         {BET_SB_ALLIN, "[ALLIN]"},
};

constexpr int kRaises = BET_BBING | BET_DOUBLE | BET_QUARTER | BET_HALF | BET_FULL | BET_ALLIN;
constexpr int kPercents = BET_PER_10 | BET_PER_20 | BET_PER_25 | BET_PER_50 | BET_PER_90 | BET_PER_100;
constexpr int kSmallBigRaises = BET_SB_RAISE | BET_SB_RERAISE | BET_SB_RANGE;
/// The greatest kind that leaves the stake as it is.
constexpr int kGreatestNoRaise = BET_DIE | BET_CALL | BET_CHECK;

template <class Kinds>
std::string Texts(Kinds const& kinds, int set) {
    std::string text;
    for (auto const& kind : kinds) {
        if (set & kind.bit) text += kind.text;
    }
    return text;
}

/// Types 0 and 1.
int RaceKinds(int last, int own, bool raised, bool callOnly, bool endOfCycles) {
    constexpr int kOnlyCall = BET_DIE | BET_CALL;
    constexpr int kOnlyCheck = BET_DIE | BET_CHECK;
    constexpr int kAfterBet = kOnlyCall | (kRaises & ~BET_BBING);
    // BET_DOUBLE is left out because it is three times the call, and three times nothing is no
    // bet.
    constexpr int kOpen = kOnlyCheck | (kRaises & ~BET_DOUBLE);

    if (endOfCycles) return kOnlyCall;
    if (last == 0 || last == BET_CHECK) return callOnly ? kOnlyCheck : kOpen;
    if (last == BET_BBING) return callOnly ? kOnlyCall : kAfterBet;
    // A seat that has called or checked may not raise any more. After a check or a BET_BBING this
    // isn't reached, so there an earlier check doesn't bar a raise.
    bool const hasActed = own == BET_CALL || own == BET_CHECK;
    if (last == BET_DIE && !raised) return callOnly || hasActed ? kOnlyCheck : kOpen;
    return callOnly || hasActed ? kOnlyCall : kAfterBet;
}

/// Types 2 to 4, which follow each other.
int ReceiveKinds(int& betType, int last) {
    // The caller's type is changed here, which makes the two phases alternate: a percentage bet
    // leads to BETTYPE_RECEIVE, and a BET_RECEIVE back to BETTYPE_PERCENT. Only at the start, with
    // no last bet, does BETTYPE_PERCENT hold by itself.
    if (last == BET_RECEIVE || (last == 0 && betType == BETTYPE_PERCENT)) {
        betType = BETTYPE_PERCENT;
        return kPercents;
    }
    if (betType == BETTYPE_ALLBET) return BET_DIE | BET_ALLBET;
    betType = BETTYPE_RECEIVE;
    return BET_DIE | BET_RECEIVE;
}

int SmallBigKinds(int betType, int first, int last, int own, bool raised, bool callOnly, bool endOfCycles) {
    constexpr int kOnlyCall = BET_SB_MUCK | BET_SB_CALL;
    constexpr int kFixedRaise = kOnlyCall | BET_SB_RAISE;
    constexpr int kFreeRaise = kOnlyCall | BET_SB_RANGE;

    if (endOfCycles || callOnly) return kOnlyCall;
    if (betType == BETTYPE_SB_ANTE) {
        if (last == 0 || last == BET_SB_CHECK) return BET_SB_MUCK | BET_SB_CHECK | BET_SB_RANGE;
        return own == BET_SB_CALL || own == BET_SB_CHECK ? kOnlyCall : kFreeRaise;
    }
    // As long as `first` is 0 the blinds are forced one after the other: the small one when
    // nothing was bet, the big one right after it.
    if (first == 0 && last == 0) return BET_SB_SMALL;
    if (first == 0 && last == BET_SB_SMALL) return BET_SB_BIG;
    // A call ends the seat's right to raise. Since TakeBet doesn't record a blind as the seat's
    // own bet, whoever posted one can still raise.
    if (last != 0 && own == BET_SB_CALL) return kOnlyCall;
    if (betType == BETTYPE_SB_RANGE) return kFreeRaise;
    bool const isFirstRaise =
        last == 0 || last == BET_SB_SMALL || last == BET_SB_BIG || (last == BET_SB_MUCK && !raised);
    return isFirstRaise ? kFixedRaise : kFixedRaise | BET_SB_RERAISE;
}

}  // namespace

bool CBetMoney::IsBetUp(int betType, int kinds) {
    return kinds & (IsSmallBigType(betType) ? kSmallBigRaises : kRaises);
}

bool CBetMoney::IsAutoBet(int betType, int kind) {
    return IsSmallBigType(betType) && kind & (BET_SB_SMALL | BET_SB_BIG);
}

std::string CBetMoney::GetBetString(int betType, int kinds) {
    if (IsNone(kinds)) return "[NONE]";
    return IsSmallBigType(betType) ? Texts(kSmallBigKinds, kinds) : Texts(kPotKinds, kinds);
}

int CBetMoney::BetType(int& betType, int first, int last, int own, bool raised, bool callOnly, bool endOfCycles) {
    if (own == BET_DIE) return 0;
    switch (betType) {
        case BETTYPE_DEFAULT:
        case BETTYPE_RACE: return RaceKinds(last, own, raised, callOnly, endOfCycles);
        case BETTYPE_ALLBET:
        case BETTYPE_RECEIVE:
        case BETTYPE_PERCENT: return ReceiveKinds(betType, last);
        case BETTYPE_SB_LIMIT:
        case BETTYPE_SB_RANGE:
        case BETTYPE_SB_ANTE: return SmallBigKinds(betType, first, last, own, raised, callOnly, endOfCycles);
        default: return 0;
    }
}

int CBetMoney::BetType(int array, double& rate) {
    tagIdentyBetMoney const* const seat = Seat(array);
    if (!seat) return 0;

    // Who owes a call can't check, though the last bet be only a call of somebody else's raise.
    bool const owesInRace = (nBetType == BETTYPE_DEFAULT || nBetType == BETTYPE_RACE) && seat->llCall > 0;
    // Works only while the bits of die, call and check lie below those of the raises.
    bool const raised = tLiveBet.nBet > kGreatestNoRaise || owesInRace;
    // A seat whose money just covers its call has nothing left to raise with, so equality counts
    // as well.
    bool const callOnly = seat->llMoney <= 0 || seat->llCall >= seat->llMoney;
    // nBetType is passed by reference and may change with this question; asking again before the
    // next bet gives the same type.
    int kinds = BetType(nBetType, tFirstBet.nBet, tPrevBet.nBet, seat->nBet, raised, callOnly, IsEndCycleTurn());

    long long const others = MaxBetMoney_Except(seat->nID);
    // The long long ante picks the overload that answers the room in antes; a double rate would
    // pick the one that answers money.
    rate = RaiseRange(llAnte, seat->llCall, seat->llMoney, others);

    // What the seat can't pay isn't open to it.
    int const costly = IsSmallBigType() ? kSmallBigRaises : kRaises | kPercents | BET_PREVBET | BET_ALLBET;
    // Walks the bits from the lowest. With money 200, call 100 and pot 500, BET_HALF costs 400 and
    // is dropped while BET_CALL stays. A range bet isn't dropped, as RaiseRange caps it at the
    // money.
    for (int kind = 1; kind <= kinds; kind <<= 1) {
        if (kinds & costly & kind && seat->llMoney < Amount(*seat, kind, rate, others)) kinds &= ~kind;
    }
    return kinds;
}

// Amounts

long long CBetMoney::BetMoney(int betType, int kind, long long ante, long long pot, long long receive, long long call,
                              long long money, long long others, double rate, int turn) {
    // Of several kinds the last one counts.
    long long amount = 0;
    if (IsSmallBigType(betType)) {
        bool const isEarly = turn < 2;
        if (IsSB_Small(kind)) amount = ante;
        // After a small blind of 100 the next seat owes 100, so with an ante of 100 the big blind
        // is 200.
        if (IsSB_Big(kind)) amount = ante + call;
        if (IsSB_Call(kind)) amount = call;
        // While `turn` is below 2 a call of 100 makes 500, later 900; without a call the ante is
        // multiplied by 4 or 8.
        if (IsSB_Raise(kind)) amount = call != 0 ? call * (isEarly ? 5 : 9) : ante * (isEarly ? 4 : 8);
        if (IsSB_ReRaise(kind)) amount = call * (isEarly ? 5 : 9);
        if (IsSB_RaiseRange(kind)) amount = RaiseRange(rate, call, money, others);
        return amount;
    }
    for (PotKind const& k : kPotKinds) {
        if (!(kind & k.bit) || k.bit == BET_DIE) continue;
        amount = k.calls * call + k.antes * ante + (pot + call) * k.percent / 100 + k.receives * receive;
        if (k.bit == BET_ALLIN) amount = money;
    }
    return amount;
}

long long CBetMoney::Amount(tagIdentyBetMoney const& seat, int kind, double rate, long long others) const {
    return BetMoney(nBetType, kind, llAnte, llPot, llReceive, seat.llCall, seat.llMoney, others, rate, nTurn);
}

long long CBetMoney::Amount(int array, int kind, double rate) const {
    tagIdentyBetMoney const* const seat = Seat(array);
    return seat ? Amount(*seat, kind, rate, MaxBetMoney_Except(seat->nID)) : 0;
}

long long CBetMoney::BetMoney(int array, int kind) const { return Amount(array, kind, dRaiseRange); }

bool CBetMoney::BetMoney(int array, int kind, long long& lowest, long long& highest) const {
    if (!Seat(array)) return false;
    // Rates 0 and 1 are the ends of a range bet, the call alone and the call plus all the room;
    // other kinds give the same amount twice.
    lowest = Amount(array, kind, 0);
    highest = Amount(array, kind, 1);
    return true;
}

long long CBetMoney::GetBetMoney(int array, int kind, double rate) const {
    return IsSmallBigType() ? GetBetMoneyRaiseRange(array, rate) : GetBetMoneyRace(array, kind);
}

long long CBetMoney::GetBetMoneyRaiseRange(int array, double rate) const {
    tagIdentyBetMoney const* const seat = Seat(array);
    return seat ? RaiseRange(rate, seat->llCall, seat->llMoney, MaxBetMoney_Except(seat->nID)) : 0;
}

long long CBetMoney::GetBetMoneyRace(int array, int kind) const {
    return Seat(array) ? Amount(array, kind, 0) - Seat(array)->llCall : 0;
}

double CBetMoney::RaiseRange(long long ante, long long call, long long money, long long others) {
    // A raise can be no greater than what one other seat can still match, nor than what is left
    // after the call. With money 900, call 100, others 1000 and ante 100 the answer is 8.
    long long const room = std::min(others, money - call);
    return room <= 0 || ante == 0 ? 0 : static_cast<double>(room) / static_cast<double>(ante);
}

long long CBetMoney::RaiseRange(double rate, long long call, long long money, long long others) {
    long long const room = std::min(others, money - call);
    // With money 900, call 100, others 1000 and a rate of 0.5 this is 100 + 400 = 500. If the
    // money is short of the call the room is negative, and the result is held at the money.
    long long const amount = std::min(money, call + static_cast<long long>(static_cast<double>(room) * rate));
    // Where the rate is too small for anything, it is all-in.
    return rate != 0 && amount == 0 ? money : amount;
}

void CBetMoney::RaiseRange(int array, long long& call, long long& money, double& room) const {
    tagIdentyBetMoney const* const seat = Seat(array);
    if (!seat) return;
    call = seat->llCall;
    money = seat->llMoney;
    if (llAnte != 0) room = RaiseRange(llAnte, call, money, MaxBetMoney_Except(seat->nID));
}

// Settling

CBetMoney::Stake CBetMoney::TakeBet(int array, int kind, double rate) {
    tagIdentyBetMoney* const seat = Seat(array);
    if (!seat) return {};
    // Recorded under the kind asked for, which is why ChangeBet has to correct the entry below.
    seat->AddBet(nTurn, kind, rate);
    // A fold or a check pays nothing, whatever the seat bet before.
    seat->llCallPart = seat->llRaise = 0;
    if (IsDie(kind)) {
        seat->nBet = kind;
        seat->SetState(USERSTATE_DIE);
        SetCurBet(kind, array, seat, rate);
        return {.seat = seat};
    }

    long long const others = MaxBetMoney_Except(seat->nID);
    long long const amount = Amount(*seat, kind, rate, others);
    if (IsSmallBigType()) {
        // A range bet that comes to just the call or all the money is renamed; when both are equal
        // it counts as a call.
        if (kind == BET_SB_RANGE && (amount == seat->llCall || amount == seat->llMoney)) {
            kind = amount == seat->llCall ? BET_SB_CALL : BET_SB_ALLIN;
            seat->ChangeBet(kind);
        }
        if (!IsAutoBet(kind)) seat->nBet = kind;
    } else if (IsReceive(kind)) {
        // Stored for the kinds whose amount includes what was received; the seat's nBet is left
        // alone.
        llReceive = seat->llCall;
        seat->nReceive = BET_RECEIVE;
    } else {
        seat->nBet = kind;
    }
    SetCurBet(kind, array, seat, rate);
    // The callers return early on a zero amount and skip PayBet, so the debt is cleared here.
    if (amount == 0) seat->llCall = 0;
    return {.seat = seat, .amount = amount, .others = others};
}

int CBetMoney::PayBet(tagIdentyBetMoney& seat, long long amount) {
    llPot += amount;
    seat.llMoney -= amount;
    seat.llCallHab += amount;
    seat.llCall = 0;
    // llRaise has to be set by now, as the other betting seats then owe that much more.
    AddCallMoney_Except(seat.nID, seat.llRaise);
    return seat.nState;
}

int CBetMoney::SetBetMoney_Normal(int array, int kind, double rate) {
    auto const [seat, wanted, others] = TakeBet(array, kind, rate);
    if (!seat) return 0;
    if (wanted == 0) return seat->nState;

    long long const over = std::min(wanted, seat->llMoney) - seat->llCall;
    seat->llCallPart = seat->llCall;
    // MaxBetMoney_Except isn't below 0, which the clamp needs. Call 100, wanted 500 and others
    // 300, with money enough, give a raise of 300 and a payment of 400.
    seat->llRaise = std::clamp(over, 0LL, others);
    // The part of the call that isn't covered: call 300 and money 200 give a side of 100, and 200
    // is paid.
    seat->llSide = std::max(0LL, -over);
    return PayBet(*seat, seat->llCallPart + seat->llRaise - seat->llSide);
}

int CBetMoney::SetBetMoney_Under(int array, int kind, double rate) {
    auto const [seat, wanted, others] = TakeBet(array, kind, rate);
    if (!seat) return 0;
    if (wanted == 0) return seat->nState;

    long long const amount = std::min(wanted, seat->llMoney);
    // Unlike in SetBetMoney_Normal the side adds up over several bets, until a bet below the
    // seat's money resets it.
    if (wanted > seat->llMoney) seat->llSide += wanted - amount;
    if (wanted < seat->llMoney) seat->llSide = 0;

    long long const over = amount - seat->llCall;
    seat->llCallPart = std::min(amount, seat->llCall);
    seat->llRaise = std::clamp(over, 0LL, others);
    // With wanted 500, money 300, call 100 and others 150 the side gets 200 above and 50 here, and
    // 250 is paid.
    seat->llSide += std::max(0LL, over - others);
    return PayBet(*seat, seat->llCallPart + seat->llRaise);
}

int CBetMoney::SetBettingMoney(int array, int kind, long long amount, double rate) {
    tagIdentyBetMoney* const seat = Seat(array);
    if (!seat) return 0;
    if (seat->nState == USERSTATE_DIE) return seat->nState;
    seat->nBet = kind;
    if (IsDie(kind)) seat->SetState(USERSTATE_DIE);

    amount = std::min(amount, seat->llMoney);
    seat->llCallHab += amount;
    seat->llMoney -= amount;
    llPot += amount;
    SetCurBet(kind, array, seat, rate);
    if (!IsDie(kind)) seat->llCall += amount;
    seat->AddBet(nTurn, kind, rate);
    return seat->nState;
}

// The other seats

long long CBetMoney::MaxBetMoney_Except(int id) const {
    // Starting at 0 also covers seats that owe more than they have and a table with no other
    // bettor.
    long long most = 0;
    for (auto const& [key, seat] : *this) {
        if (seat.IsBet() && seat.nID != id) most = std::max(most, seat.llMoney - seat.llCall);
    }
    return most;
}

void CBetMoney::AddCallMoney_Except(int id, long long amount) {
    for (auto& [key, seat] : *this) {
        if (seat.IsBet() && seat.nID != id) seat.llCall += amount;
    }
}

// True as well when no other seat is betting.
bool CBetMoney::IsAllReceive_Except(int id) const {
    return std::all_of(begin(), end(), [&](auto const& entry) {
        tagIdentyBetMoney const& seat = entry.second;
        return !seat.IsBet() || seat.nID == id || seat.nReceive == BET_RECEIVE;
    });
}
