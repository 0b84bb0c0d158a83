#pragma once

#include "Games/Poker/Bets/Identy.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/PVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// What a seat gets when the pot is divided.
struct tagIdentyHabMoney {
    tagIdenty identy;         ///< Its `llMoney` becomes the new table money.
    long long llDeal = 0;     ///< The fee.
    long long llTake = 0;     ///< What it got from the pots, less the fee.
    long long llPocket = 0;   ///< What pocketing charged to it.
    long long llCallHab = 0;  ///< What it had put in,
    long long llRemain = 0;   ///< and what of that is in no pot yet.

    /// The player stays.
    void ClearHabMoney();
    /// Null clears only.
    void SetIdentyBetMoney(tagIdentyBetMoney const* seat);
};

/// A pot, the main one or a side pot. The list holds the ids of those who have a claim to it.
class CAuthorityMoney : public CTVector<int> {
public:
    ~CAuthorityMoney() override { FreeAuthorityMoney(); }

    void InitAuthorityMoney() { llAmount = 0; }
    void FreeAuthorityMoney() { ClearAuthorityMoney(); }
    void ClearAuthorityMoney();

    CTVector<int>* GetAuthorityIdentyPtr() { return this; }
    bool GetAuthorityIdenty(int index, int& id) const { return GetVector(index, id); }
    int GetAuthorityIdentyTotal() const { return TotalVector(); }

    long long llAmount = 0;
};

/// Divides what a hand's seats have put in, keyed by the ids of their players. Records and pots stay readable until the
/// next division.
class CDivisionMoney : public CTPairVector<int, tagIdentyHabMoney> {
public:
    using Seats = CTPairVector<int, tagIdentyBetMoney>;
    using Ids = CTVector<int>;
    using Levels = CTPairVector<int, tagHyperUInt>;

    ~CDivisionMoney() override { FreeDivisionMoney(); }

    void InitDivisionMoney() {}
    void FreeDivisionMoney();

    /// The whole division, which also writes the new table money to the seats. `hands` has those who still have cards;
    /// with null all do. The rest of an uneven division goes to nobody.
    void SetDivisionMoney(Seats* seats, Ids const* winners, Levels const* hands, float feeRate);

    // Its steps

    /// A pot for each amount at which somebody's stake ends.
    void DivisionAuthority();
    /// Pots that only folded seats could claim go to the next lower one.
    void DivisionDie();
    /// Each pot goes to those of the winners who can claim it.
    void DivisionTake(Ids const* winners);
    /// Takes the fee and pays the winners.
    void DivisionDeal(Ids const* winners, float feeRate);
    /// What no winner could claim goes back to those who can.
    void DivisionRest(Levels const* hands);
    /// Writes the new table money to the seats.
    void GetDivisionMoney(Seats* seats) const;

    /// Gives the winners a rate of what the others staked. Those aren't charged; their part only stands in `llPocket`.
    void DivisionPocketing(Ids const* winners, float rate);

    // The records. These answer the position.

    int AddDivisionMoney(tagIdentyBetMoney const* seat);
    int AddDivisionMoney(tagIdentyHabMoney const* record);
    int GetDivisionMoneyFromIdenty(int id, tagIdenty* identy) const;
    int GetDivisionMoneyFromIdenty(int id, tagIdentyHabMoney** record) { return FindBeginVector(id, record); }
    int DelDivisionMoney(int id) { return FindBeginDelVector(id); }
    /// The pots stay.
    void DelDivisionMoney() { DelVector(); }
    // These answer the player's id, or -1.
    int GetDivisionMoney(int position, tagIdenty* identy) const;
    int GetDivisionMoney(int position, tagIdentyHabMoney** record);

    /// Deletes the pots and sets all amounts to 0.
    void ClearDivisionMoney();
    int TotalDivisionMoney() const { return TotalVector(); }
    /// Whether the player has any of the USERSTATE_ bits.
    bool IsState(int id, int bits) const;
    int StateCount(int bits) const;
    int StateCount(int bits, Ids const* ids) const;
    /// The smallest of what is in no pot yet, zeros left out, and the largest.
    long long MinCallHabMoney() const;
    long long MaxCallHabMoney() const;

    CTPVector<CAuthorityMoney> vAuthority;  ///< The main pot first.
};
