#pragma once

#include <string>

#include "Games/Poker/Bets/Identy.h"
#include "Games/Poker/Rules/PokerCodes.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// The betting engine of the card table: the seats with their money, the pot, and whose turn it is.
///
///     StartBet(dealer);
///     for (int turn = NextBetTurn(); turn != BETTURN_NONE; turn = NextBetTurn()) {
///         if (turn == BETTURN_START && !StartTurnBet(dealer)) ...
///         if (turn == BETTURN_END) { EndTurnBet(); ...the next cards... continue; }
///         SetBetMoney_Normal(tCurBet.nArray, kind, rate);  // One of the kinds in tCurBet.nBet.
///     }
///
/// The base list has an entry for each seat. Its position is the *seat index*, called "array" in names; its key is the
/// id of the player. Only `IsIdenty` tells whether a seat is taken, since emptied seats keep a key.
///
/// Bad seat indexes and unknown ids give false, 0 or -1. BetMoney.cpp has the seats, BetTurns.cpp hands and turns,
/// BetKinds.cpp what may be bet and what it costs.
class CBetMoney : public CTPairVector<int, tagIdentyBetMoney> {
public:
    CBetMoney() { InitBetMoney(); }
    ~CBetMoney() override { FreeBetMoney(); }

    void InitBetMoney();
    void FreeBetMoney();
    /// So many empty seats. With a count below 1 the present ones stay, and only the type is set.
    void CreateBetUser(int seats, int betType);
    /// A refill is 1,000 times the ante.
    void SetAnte(long long ante);

    // Seats

    /// Takes the seat that has this id, or else the first free one. -1 when there is none, or the money doesn't do.
    int AddBetUser(int id, int state, long long money);
    /// Takes that seat, whoever sat there.
    int AddBetUser(int array, int id, int state, long long money);
    void ClearBetUserIdenty(int id);
    void ClearBetUser(int array);
    void ClearBetUser();
    // These remove the seat itself.
    void DelBetUser(int array) { DelVector(array); }
    void DelBetUser() { DelVector(); }
    bool DelBetUserIdenty(int id) { return FindBeginDelVector(id) >= 0; }
    bool RefillBetUser(int id);
    bool EnableRefillBetUser(int id);
    bool IsEnalbeBetRefillUser(int array, long long need) const;
    int GetArray(int id) const { return FindBeginVector(id); }
    /// The minimum stake: the ante, or twice that for types without ante, but no less than `least`.
    static long long EnableBetMoney(int betType, long long ante, long long least);

    // States of the taken seats, in USERSTATE_ bits

    /// Seats that have left the game keep theirs.
    void SetBetUserState(int state);
    void AddBetUserState(int bits);
    bool IsBetUserState(int bits) const { return TotalUserState(bits) > 0; }
    bool IsBetUserState(int array, int bits) const;
    bool IsPlayUserState(int array) const;
    bool IsDieUserState(int array) const;
    int TotalUserState(int bits) const;

    int GetTotalUser() const { return TotalVector(); }
    int TotalBetMoney() const { return TotalVector(); }
    // How many are still in the hand, take part in it, and can still put money in: see `tagIdenty`.
    int GetBetTotal() const;
    int GetPlayTotal() const;
    int GetEnableBetTotal() const;
    bool IsBetArray(int array) const;
    bool IsEnableBetArray(int array) const;

    // The next seat that is still in the hand, or can still put money in, going round; -1 when there is no other. A
    // start of -1 gives the first or last seat untested. With `skip` the search begins so many seats further on.

    int NextBetArray(int array) const;
    int PrevBetArray(int array) const;
    int NextEnableBetArray(int array) const;
    int PrevEnableBetArray(int array) const;
    int NextBetArray(int array, int skip) const;
    int PrevBetArray(int array, int skip) const;

    // Hands and turns

    /// The first seat from `array` on that can pay the minimum stake, or -1.
    int FindDealer(int array) const;
    /// Begins a hand: refills whom it must and takes the antes.
    bool StartBet(int dealer);
    /// Refills those below the minimum stake. Who can't pay leaves the game.
    void EndRefillBet();
    /// Begins a betting turn; false when nobody can bet.
    bool StartTurnBet(int dealer);
    /// Passes the turn on and answers a BETTURN_ code.
    int NextBetTurn();
    /// The same, but the limit of cycles ends the turn here instead of leaving only call and fold.
    int IsBetTurn();
    void EndTurnBet();
    void EndBet() { ClearBetMoney(); }
    /// Forgets the hand's bets.
    void ClearBetMoney();
    /// Forgets the turn's. All bet lists become equally long.
    void ClearTurnBetMoney();
    void SetCurBet(int kind, int array, tagIdentyBetMoney const* seat, double rate);
    bool IsStartTurn() const { return nTurn == 0; }
    bool IsEndTurn() const { return nTurn + 1 == vTurnCycle.TotalVector(); }
    /// Whether the turn has come round to where it began.
    bool IsCycleTurn(int array) const;
    /// Whether nobody may raise any more.
    bool IsEndCycleTurn() const;
    /// Whether all who can still put money in have acted and owe nothing.
    bool IsEndBetMoney() const;
    bool IsCallMoney() const;
    static std::string GetBetTurnString(int betTurn);

    // The records. These answer the seat index.

    int AddBetMoney(int id, int state, long long money);
    int AddBetMoney(tagIdenty const* identy);
    int AddBetMoney(tagIdentyBetMoney const* seat);
    int GetBetMoneyFromIdenty(int id, tagIdenty* identy) const;
    int GetBetMoneyFromIdenty(int id, tagIdentyBetMoney** seat);
    int DelBetMoney(int id) { return FindBeginDelVector(id); }
    void DelBetMoney() { DelVector(); }
    // These answer the player's id.
    int SetBetMoney(int array, int id, int state, long long money);
    int SetBetMoney(int array, tagIdenty const* identy);
    int SetBetMoney(int array, tagIdentyBetMoney const* seat);
    int GetBetMoney(int array, tagIdenty* identy) const;
    int GetBetMoney(int array, tagIdentyBetMoney** seat);

    // Types and kinds of bets

    static bool IsRaceType(int betType) { return betType == BETTYPE_RACE; }
    static bool IsSmallBigType(int betType) { return betType >= BETTYPE_SB_LIMIT && betType <= BETTYPE_SB_ANTE; }
    static bool IsNoAnte(int betType) { return betType == BETTYPE_SB_LIMIT || betType == BETTYPE_SB_RANGE; }
    bool IsRaceType() const { return IsRaceType(nBetType); }
    bool IsSmallBigType() const { return IsSmallBigType(nBetType); }
    bool IsNoAnte() const { return IsNoAnte(nBetType); }

    static bool IsNone(int kind) { return kind == 0; }
    static bool IsDie(int kind) { return kind & BET_DIE; }
    static bool IsCall(int kind) { return kind & BET_CALL; }
    static bool IsCheck(int kind) { return kind & BET_CHECK; }
    static bool IsBBing(int kind) { return kind & BET_BBING; }
    static bool IsDouble(int kind) { return kind & BET_DOUBLE; }
    static bool IsQuarter(int kind) { return kind & BET_QUARTER; }
    static bool IsHalf(int kind) { return kind & BET_HALF; }
    static bool IsFull(int kind) { return kind & BET_FULL; }
    static bool IsAllIn(int kind) { return kind & BET_ALLIN; }
    static bool IsPer_10(int kind) { return kind & BET_PER_10; }
    static bool IsPer_20(int kind) { return kind & BET_PER_20; }
    static bool IsPer_25(int kind) { return kind & BET_PER_25; }
    static bool IsPer_50(int kind) { return kind & BET_PER_50; }
    static bool IsPer_90(int kind) { return kind & BET_PER_90; }
    static bool IsPer_100(int kind) { return kind & BET_PER_100; }
    static bool IsPrevBet(int kind) { return kind & BET_PREVBET; }
    static bool IsReceive(int kind) { return kind & BET_RECEIVE; }
    static bool IsAllBet(int kind) { return kind & BET_ALLBET; }
    static bool IsSB_Muck(int kind) { return kind & BET_SB_MUCK; }
    static bool IsSB_Call(int kind) { return kind & BET_SB_CALL; }
    static bool IsSB_Check(int kind) { return kind & BET_SB_CHECK; }
    static bool IsSB_Raise(int kind) { return kind & BET_SB_RAISE; }
    static bool IsSB_ReRaise(int kind) { return kind & BET_SB_RERAISE; }
    static bool IsSB_RaiseRange(int kind) { return kind & BET_SB_RANGE; }
    static bool IsSB_Small(int kind) { return kind & BET_SB_SMALL; }
    static bool IsSB_Big(int kind) { return kind & BET_SB_BIG; }
    static bool IsSB_AllIn(int kind) { return kind & BET_SB_ALLIN; }

    /// Whether any of the kinds raises.
    static bool IsBetUp(int betType, int kinds);
    /// Whether the seat that must act may raise.
    bool IsCurBetUp() const { return IsBetUp(nBetType, tCurBet.nBet); }
    /// Whether the kind is a blind, which a seat posts without choosing.
    static bool IsAutoBet(int betType, int kind);
    bool IsAutoBet(int kind) const { return IsAutoBet(nBetType, kind); }
    /// The texts of all the kinds, as "[MUCK][CALL]".
    static std::string GetBetString(int betType, int kinds);

    /// The kinds open to a seat, and its raise rate: the room above its call, in antes. Asking may change `nBetType`,
    /// where that is 2 to 4.
    int BetType(int array, double& rate);
    /// The plain table behind it. `first`, `last` and `own` are the kinds of the hand's first bet, of the last one and
    /// of the seat's own; `raised` tells whether anybody has raised, `callOnly` that the money does for no more.
    static int BetType(int& betType, int first, int last, int own, bool raised, bool callOnly, bool endOfCycles);

    // What a kind costs. `others` is the most that the others can match.

    static long long BetMoney(int betType, int kind, long long ante, long long pot, long long receive, long long call,
                              long long money, long long others, double rate, int turn);
    long long BetMoney(int array, int kind) const;
    /// At the lowest and at the highest rate.
    bool BetMoney(int array, int kind, long long& lowest, long long& highest) const;
    long long GetBetMoney(int array, int kind, double rate) const;
    long long GetBetMoneyRaiseRange(int array, double rate) const;
    /// Without the call.
    long long GetBetMoneyRace(int array, int kind) const;
    /// The room for a raise, in antes.
    static double RaiseRange(long long ante, long long call, long long money, long long others);
    /// The call and that rate of the room.
    static long long RaiseRange(double rate, long long call, long long money, long long others);
    void RaiseRange(int array, long long& call, long long& money, double& room) const;
    void SetRaiseRange(double rate) { dRaiseRange = rate; }

    // Betting. These answer the seat's state afterwards.

    /// The way in which the games bet: no more than the others can match.
    int SetBetMoney_Normal(int array, int kind, double rate);
    /// Keeps in `llSide` what the seat would have bet beyond that.
    int SetBetMoney_Under(int array, int kind, double rate);
    int SetBettingMoney(int array, int kind, long long amount, double rate);

    // Over all seats still in the hand but that of the player.

    long long MaxBetMoney_Except(int id) const;
    void AddCallMoney_Except(int id, long long amount);
    bool IsAllReceive_Except(int id) const;

    long long llPot = 0;
    long long llAnte = 0;
    long long llReceive = 0;  ///< The call of the seat that received last in this turn.
    long long llRefill = 0;
    double dRaiseRange = 0;
    int nBetType = BETTYPE_DEFAULT;
    int nCycle = 0;            ///< How often the turn has gone round.
    tagBetPos tFirstBet;       ///< The hand's first bet but blinds.
    tagBetPos tStartPos;       ///< Where the turn began.
    tagBetPos tLiveBet;        ///< The turn's last bet but folds and blinds.
    tagBetPos tCurBet;         ///< Who must act, and what is open to them.
    tagBetPos tPrevBet;        ///< The turn's last bet.
    CTVector<int> vTurnCycle;  ///< After how many cycles nobody may raise, for each turn of the hand.
    int nTurn = 0;

private:
    using SeatTest = bool (CBetMoney::*)(int array) const;
    /// A bet that was taken up and is yet to be paid.
    struct Stake {
        tagIdentyBetMoney* seat = nullptr;
        long long amount = 0;  ///< 0 when there is nothing to pay.
        long long others = 0;  ///< The most that they can match.
    };

    // Keys of seats without a player
    static constexpr int kNoPlayer = -1;
    static constexpr int kLeftPlayer = 0;

    /// Null when there is none.
    tagIdentyBetMoney const* Seat(int array) const { return IsUsableArray(array) ? &(*this)[array].second : nullptr; }
    tagIdentyBetMoney* Seat(int array) { return IsUsableArray(array) ? &(*this)[array].second : nullptr; }
    int FindOrAddSeat(int id);
    template <class Test>
    int CountSeats(Test test) const;
    int ScanSeats(int start, int step, int skip, SeatTest passes) const;

    long long MinimumStake() const { return EnableBetMoney(nBetType, llAnte, 0); }
    bool Refill(tagIdentyBetMoney& seat) const;
    bool RefillOrExit(tagIdentyBetMoney& seat) const;

    bool SetStartPos(int dealer);
    void AskToBet(int array);
    int EndOfTurn();

    long long Amount(tagIdentyBetMoney const& seat, int kind, double rate, long long others) const;
    long long Amount(int array, int kind, double rate) const;
    Stake TakeBet(int array, int kind, double rate);
    int PayBet(tagIdentyBetMoney& seat, long long amount);
};
