#pragma once

#include <string>

#include "Games/Poker/Rules/Card.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/Table.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"

/// The kinds of hands, the best last.
enum eBadukiType : int {
    BADUKITYPE_NONE = 0,  ///< No cards.
    BADUKITYPE_NOBASE = 1,
    BADUKITYPE_TWOBASE = 2,
    BADUKITYPE_BASE = 3,
    BADUKITYPE_MADE = 4,        ///< Four suits and four numbers.
    BADUKITYPE_THIRDMADE = 5,   ///< Ace, 2, 4, 5.
    BADUKITYPE_SECONDMADE = 6,  ///< Ace, 2, 3, 5.
    BADUKITYPE_GOLFMADE = 7,    ///< Ace, 2, 3, 4.
};

/// Judges a hand of baduki, in which cards count that differ in both suit and number, and low ones are better. The base
/// list is the hand.
///
/// The level orders hands, the best last: its high half is the kind, its low one the negated number mask, in which the
/// ace is bit 0.
class CBadukiRules : public CTCard {
public:
    using Cards = CTVector<tagCard>;
    using Values = CTVector<int>;
    /// A 1 for each card, in line number + 1 and column suit + 1. Line 0 and column 0 hold the sums.
    using Table = CTTable<unsigned, kCardNumbers + 1, kCardSuits + 1>;

    CBadukiRules() { InitBadukiRules(); }
    ~CBadukiRules() override { FreeBadukiRules(); }

    void InitBadukiRules();
    void FreeBadukiRules() { DelBadukiCard(); }

    void AddBadukiCard(int suit, int number) { AddTCard({suit, number}); }
    /// Forgets the hand. The level stays.
    void DelBadukiCard();

    /// Fills the table from the hand.
    void SetCheckTable();
    /// Judges the hand.
    tagHyperUInt SetBadukiRules();
    /// Judges the table and gives the cards that count, and the others. Both lists may be null.
    tagHyperUInt BadukiCheck(Cards* chosen, Cards* remaining);
    /// Judge the cards at the positions `first` to `last`; a `last` of 0 is that of the end. `chosen` and `remaining`
    /// may be null.
    void SetMakeBadukiRules(Values* chosen, Values* remaining, Values* values, int first, int last);
    void SetMakeBadukiRules(Cards* chosen, Cards* remaining, Cards* cards, int first, int last);

    tagHyperUInt MakeLevel();
    static tagHyperUInt MakeLevel(eBadukiType kind, Table const* table);

    /// 1, 0 or -1 as this hand is better than the other, equal or worse.
    int OverCheck(eBadukiType kind, Table const* table) const;
    int OverCheck(CBadukiRules const* other) const;
    /// The number mask.
    int GetOverCheckValue() const;

    /// The card value. A number of 13 is set to 0, the ace.
    int GetBadukiCardNum(int suit, int& number) const;
    /// 10 to the power of the kind.
    static int GetBadukiTypeValue(eBadukiType kind);
    // Korean (CP949) and English.
    static std::string GetBadukiCardString(eBadukiType kind);
    static std::string GetBadukiCardAlphaBetString(eBadukiType kind);
    static std::string GetBadukiCardAlphaBetString(tagHyperUInt level);

    CTVVector<int> m_vNumberSuits;  ///< The suits held of each number,
    CTVVector<int> m_vSuitNumbers;  ///< and the numbers of each suit.
    Table m_cTable;
    int m_nSuits = kCardSuits;
    int m_nNumbers = kCardNumbers;
    eBadukiType m_eBadukiType = BADUKITYPE_NONE;
    Cards m_vChosen;
    Cards m_vRemaining;
    tagHyperUInt m_tLevel;

private:
    void ChooseCards(Cards* chosen, Cards* remaining) const;
};
