#pragma once

#include <string>

#include "Games/Poker/Rules/PokerCodes.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/PairVector.h"

/// Who sits at a seat, in which USERSTATE_ bits, and with how much money.
struct tagIdenty {
    int nID = -1;  ///< The player; -1 for an empty seat.
    int nState = USERSTATE_NONE;
    long long llMoney = 0;       ///< On the table. Every bet is taken from it.
    long long llStartMoney = 0;  ///< What the player came with.
    long long llHMoney = 0;      ///< Held back, for refills.

    void ClearIdenty() { *this = {}; }
    bool IsIdenty() const { return nID != -1; }

    /// Whether any of the bits is set.
    bool IsState(int bits) const { return (nState & bits) != 0; }
    /// Replaces all bits.
    void SetState(int bits) { nState = bits; }
    void InsertState(int bits) { nState |= bits; }
    void RemoveState(int bits) { nState &= ~bits; }
    /// The texts of the set bits, with nothing between them.
    std::string GetStateString() const;

    /// Takes part in the hand, folded or not.
    bool IsPlay() const { return IsIdenty() && IsState(USERSTATE_PLAY | USERSTATE_DIE); }
    bool IsDie() const { return IsIdenty() && IsState(USERSTATE_DIE); }
    /// Is still in the hand.
    bool IsBet() const { return IsIdenty() && IsState(USERSTATE_PLAY) && !IsState(USERSTATE_DIE); }
    /// Can still put money in.
    bool IsEnableBet() const { return IsBet() && llMoney > 0; }

    /// The money is held back; that on the table stays.
    void SetIdenty(int id, int state, long long money);
    // Null does nothing.
    void SetIdenty(tagIdenty const* source);
    void GetIdenty(tagIdenty* target) const;

    /// Refills the table money from what is held back, to `take` or as far as it goes. False, without a change, when
    /// that can't pay for `need`.
    bool SetMoney(long long need, long long take);
    bool EnableSetMoney(long long need) const { return llHMoney + llMoney >= need; }
    bool EnableMoney(long long need) const { return llMoney >= need; }
};

/// The marks of a bet in the low half of its entry in the bet list; the high half is its kind. The lowest four bits are
/// the betting turns 0 to 3.
enum {
    BETMARK_TURN = 1,
    BETMARK_RATE_0 = 0x10,
    BETMARK_RATE_20 = 0x20,  ///< Up to 20 per cent, and so on.
    BETMARK_RATE_50 = 0x40,
    BETMARK_RATE_99 = 0x80,
    BETMARK_RATE_100 = 0x200,
};

/// A seat with what it has bet.
struct tagIdentyBetMoney : tagIdenty {
    long long llCall = 0;                         ///< What it still has to put in to call.
    long long llSide = 0;                         ///< What it lacked of its last call, all-in.
    long long llCallHab = 0;                      ///< All that it has put into the pot in this hand.
    long long llRaise = 0;                        ///< Of its last bet: the raise,
    long long llCallPart = 0;                     ///< and the call.
    int nBet = 0;                                 ///< The kind of its last bet in this turn.
    CTPairVector<double, tagHyperUInt> vBetList;  ///< The hand's bets by their rates.
    int nReceive = 0;                             ///< BET_RECEIVE once it has received in this turn.

    /// Empties the seat.
    void ClearIdentyBetMoney() { *this = {}; }
    /// For a new hand. The player stays.
    void ClearBetMoney();
    /// For a new betting turn.
    void ClearTurnBetMoney();
    /// Copies all but the player. Null does nothing.
    void SetIdentyBetMoney(tagIdentyBetMoney const* source);

    /// Returns the new entry's index.
    int AddBet(int turn, int kind, double rate);
    /// Changes the kind of the last entry.
    bool ChangeBet(int kind);
    /// Whether the seat has acted in this turn and owes nothing.
    bool IsEndBet() const { return llCall == 0 && nBet != 0; }
    /// All marks of each turn from 0 to 3, in the word of that number.
    tagHyperUInt BetState() const;
};

/// A step of a betting turn: who bet what, or who must act and what is open to them.
struct tagBetPos {
    int nID = -1;
    int nArray = -1;  ///< The seat index.
    int nBet = 0;     ///< Bet kinds.
    double dRate = 0;
    std::string strBet;  ///< The text of `nBet`.

    void Clear() { *this = {}; }
    /// The text stays.
    void SetBetPos(int id, int array, int bet, double rate);
    void SetBetString(std::string const& text) { strBet = text; }
};
