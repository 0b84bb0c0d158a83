// The seats: who sits where, with how much money and in which state.

#include "Games/Poker/Bets/BetMoney.h"

#include <algorithm>

// Leaves the seats, `vTurnCycle` and `llRefill` as they are; `FreeBetMoney` resets those as well.
void CBetMoney::InitBetMoney() {
    llReceive = llAnte = llPot = 0;
    nBetType = BETTYPE_DEFAULT;
    nCycle = nTurn = 0;
    dRaiseRange = 0;
}

void CBetMoney::FreeBetMoney() {
    DelBetUser();
    llPot = llReceive = llAnte = llRefill = 0;
    nBetType = BETTYPE_DEFAULT;
    nCycle = nTurn = 0;
    vTurnCycle.DelVector();
}

void CBetMoney::CreateBetUser(int seats, int betType) {
    nBetType = betType;
    // Each new seat starts with the same key, -1, so the key can't tell seats apart until
    // `AddBetUser` changes it.
    CreateVector(seats, kNoPlayer);
}

// An ante of 100 gives a refill of 100,000. `Refill` reads both values, so the ante has to be set
// before players are seated.
void CBetMoney::SetAnte(long long ante) {
    constexpr int kRefillAntes = 1000;
    llAnte = ante;
    llRefill = ante * kRefillAntes;
}

// Seats

int CBetMoney::AddBetUser(int id, int state, long long money) {
    int array = GetArray(id);
    if (array < 0) {
        auto const isFree = [](auto const& seat) { return !seat.second.IsIdenty(); };
        // With no seat free this is the seat count, one past the last index, which `ChangeID` has
        // to refuse for the overload below to answer -1.
        array = static_cast<int>(std::find_if(begin(), end(), isFree) - begin());
    }
    return AddBetUser(array, id, state, money);
}

// The key changes first, which also checks the index. The money is checked once the player is in
// the seat, because `Refill` works on the seat itself. If that fails the seat is emptied, and
// whoever sat there before isn't put back.
int CBetMoney::AddBetUser(int array, int id, int state, long long money) {
    if (!ChangeID(array, id)) return -1;
    tagIdentyBetMoney& seat = (*this)[array].second;
    seat.SetIdenty(id, state, money);
    if (Refill(seat)) return array;
    ClearBetUser(array);
    return -1;
}

void CBetMoney::ClearBetUserIdenty(int id) { ClearBetUser(GetArray(id)); }

// The entry stays in the list under the key 0, so the indexes of the other seats don't shift, as
// they could if it were deleted. An unknown id arrives here as a negative index, which `ChangeID`
// turns down.
void CBetMoney::ClearBetUser(int array) {
    if (ChangeID(array, kLeftPlayer)) (*this)[array].second.ClearIdentyBetMoney();
}

void CBetMoney::ClearBetUser() {
    for (int array = 0; array < GetTotalUser(); ++array) ClearBetUser(array);
}

// The minimum follows from `nBetType` and `llAnte` at the time of the call, so both have to be set
// by then.
bool CBetMoney::Refill(tagIdentyBetMoney& seat) const { return seat.SetMoney(MinimumStake(), llRefill); }

bool CBetMoney::RefillBetUser(int id) {
    int const array = GetArray(id);
    return array >= 0 && Refill((*this)[array].second);
}

bool CBetMoney::EnableRefillBetUser(int id) {
    int const array = GetArray(id);
    return array >= 0 && (*this)[array].second.EnableSetMoney(MinimumStake());
}

// One of the two tests is enough. `need` is the caller's sum, while `EnableRefillBetUser` tests
// against the minimum stake.
bool CBetMoney::IsEnalbeBetRefillUser(int array, long long need) const {
    tagIdentyBetMoney const* const seat = Seat(array);
    return seat && (seat->EnableMoney(need) || seat->EnableSetMoney(need));
}

// `least` is a floor, not an addition: with an ante of 100 and a type without ante, 150 still
// gives 200, and 500 gives 500.
long long CBetMoney::EnableBetMoney(int betType, long long ante, long long least) {
    return std::max(least, IsNoAnte(betType) ? 2 * ante : ante);
}

// States

void CBetMoney::SetBetUserState(int state) {
    for (auto& [key, seat] : *this) {
        if (seat.IsIdenty() && !seat.IsState(USERSTATE_EXIT)) seat.SetState(state);
    }
}

// Unlike `SetBetUserState` this also reaches seats with USERSTATE_EXIT.
void CBetMoney::AddBetUserState(int bits) {
    for (auto& [key, seat] : *this) {
        if (seat.IsIdenty()) seat.InsertState(bits);
    }
}

bool CBetMoney::IsBetUserState(int array, int bits) const { return Seat(array) && Seat(array)->IsState(bits); }
bool CBetMoney::IsPlayUserState(int array) const { return Seat(array) && Seat(array)->IsPlay(); }
bool CBetMoney::IsDieUserState(int array) const { return Seat(array) && Seat(array)->IsDie(); }
bool CBetMoney::IsBetArray(int array) const { return Seat(array) && Seat(array)->IsBet(); }
bool CBetMoney::IsEnableBetArray(int array) const { return Seat(array) && Seat(array)->IsEnableBet(); }

template <class Test>
int CBetMoney::CountSeats(Test test) const {
    return static_cast<int>(std::count_if(begin(), end(), [&](auto const& seat) { return test(seat.second); }));
}

// Empty seats are ruled out first, so state bits left in one don't count.
int CBetMoney::TotalUserState(int bits) const {
    return CountSeats([&](auto const& seat) { return seat.IsIdenty() && seat.IsState(bits); });
}
int CBetMoney::GetBetTotal() const {
    return CountSeats([](auto const& seat) { return seat.IsBet(); });
}
int CBetMoney::GetPlayTotal() const {
    return CountSeats([](auto const& seat) { return seat.IsPlay(); });
}
int CBetMoney::GetEnableBetTotal() const {
    return CountSeats([](auto const& seat) { return seat.IsEnableBet(); });
}

// Scans

int CBetMoney::ScanSeats(int start, int step, int skip, SeatTest passes) const {
    // Goes round the ring once at most and stops on reaching `start`, which isn't tested itself.
    // With five seats and a start of 3, a step of 1 tries 4, 0, 1 and 2.
    int const seats = GetTotalUser();
    // The remainder of a negative number isn't positive in C++: -1 % 5 is -1, and adding 5 makes
    // it seat 4.
    auto const inRing = [seats](int array) { return (array % seats + seats) % seats; };
    // From seat 1 of five, a skip of 2 tries only 4 and 0, and a skip of 4 lands on the start and
    // finds nothing. An unusable start begins at seat 0 instead, which also keeps an empty list
    // from dividing by zero in `inRing`.
    int array = IsUsableArray(start) ? inRing(start + step * (std::max(skip, 0) + 1)) : 0;
    for (int i = 0; i < seats && array != start; ++i, array = inRing(array + step)) {
        if ((this->*passes)(array)) return array;
    }
    return -1;
}

int CBetMoney::NextBetArray(int array) const {
    return array == -1 ? 0 : ScanSeats(array, 1, 0, &CBetMoney::IsBetArray);
}
int CBetMoney::PrevBetArray(int array) const {
    return array == -1 ? GetTotalUser() - 1 : ScanSeats(array, -1, 0, &CBetMoney::IsBetArray);
}
int CBetMoney::NextEnableBetArray(int array) const {
    return array == -1 ? 0 : ScanSeats(array, 1, 0, &CBetMoney::IsEnableBetArray);
}
int CBetMoney::PrevEnableBetArray(int array) const {
    return array == -1 ? GetTotalUser() - 1 : ScanSeats(array, -1, 0, &CBetMoney::IsEnableBetArray);
}
// Here -1 is no special case: as an unusable start it makes the scan begin at seat 0 in both
// directions, and that seat is tested.
int CBetMoney::NextBetArray(int array, int skip) const { return ScanSeats(array, 1, skip, &CBetMoney::IsBetArray); }
int CBetMoney::PrevBetArray(int array, int skip) const { return ScanSeats(array, -1, skip, &CBetMoney::IsBetArray); }

// Records

int CBetMoney::FindOrAddSeat(int id) {
    int const array = GetArray(id);
    // An unknown id gets a new entry; free seats aren't reused as they are in `AddBetUser`. The
    // callers fill the entry afterwards.
    return array >= 0 ? array : AddVector(id, nullptr);
}

int CBetMoney::AddBetMoney(int id, int state, long long money) {
    int const array = FindOrAddSeat(id);
    SetBetMoney(array, id, state, money);
    return array;
}

int CBetMoney::AddBetMoney(tagIdenty const* identy) {
    if (!identy) return -1;
    int const array = FindOrAddSeat(identy->nID);
    SetBetMoney(array, identy);
    return array;
}

int CBetMoney::AddBetMoney(tagIdentyBetMoney const* seat) {
    if (!seat) return -1;
    int const array = FindOrAddSeat(seat->nID);
    SetBetMoney(array, seat);
    return array;
}

int CBetMoney::GetBetMoneyFromIdenty(int id, tagIdenty* identy) const {
    int const array = GetArray(id);
    // The answer, the player's id, is dropped because this method returns the index. For an
    // unknown id `identy` isn't written.
    GetBetMoney(array, identy);
    return array;
}

int CBetMoney::GetBetMoneyFromIdenty(int id, tagIdentyBetMoney** seat) { return FindBeginVector(id, seat); }

// Writes the record but not the key of the list. `GetArray` searches by key, so the seat has to be
// one that already has this id as its key, as `AddBetMoney` sees to.
int CBetMoney::SetBetMoney(int array, int id, int state, long long money) {
    tagIdentyBetMoney* const seat = Seat(array);
    if (!seat) return -1;
    seat->SetIdenty(id, state, money);
    seat->ClearBetMoney();
    return seat->nID;
}

int CBetMoney::SetBetMoney(int array, tagIdenty const* identy) {
    tagIdentyBetMoney* const seat = Seat(array);
    if (!seat || !identy) return -1;
    seat->SetIdenty(identy);
    seat->ClearBetMoney();
    return seat->nID;
}

int CBetMoney::SetBetMoney(int array, tagIdentyBetMoney const* source) {
    tagIdentyBetMoney* const seat = Seat(array);
    if (!seat || !source) return -1;
    // No `ClearBetMoney` follows as in the overloads above, since the source is a whole seat
    // record and not just an identity.
    seat->SetIdentyBetMoney(source);
    return seat->nID;
}

int CBetMoney::GetBetMoney(int array, tagIdenty* identy) const {
    tagIdentyBetMoney const* const seat = Seat(array);
    if (!seat) return -1;
    seat->GetIdenty(identy);
    return seat->nID;
}

int CBetMoney::GetBetMoney(int array, tagIdentyBetMoney** seat) {
    return GetVectorPtr(array, seat) ? (*seat)->nID : -1;
}
