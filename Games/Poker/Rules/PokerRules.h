#pragma once

#include <concepts>
#include <string>

#include "Games/Poker/Rules/Card.h"
#include "Games/Poker/Rules/HandLevel.h"
#include "Library/Base/EndMarkedList.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"

/// The kinds of hands, the best last. The ace-to-five straight beats all others but the ten-to-ace one.
enum ePokerType : int {
    POKERTYPE_NONE = 0,
    POKERTYPE_ONEPAIR = 1,
    POKERTYPE_TWOPAIR = 2,
    POKERTYPE_THREE = 4,
    POKERTYPE_STRAIGHT = 8,
    POKERTYPE_BACKSTRAIGHT = 0x10,  ///< Ace to five.
    POKERTYPE_MOUNTAIN = 0x20,      ///< Ten to ace.
    POKERTYPE_FLUSH = 0x40,
    POKERTYPE_FULLHOUSE = 0x80,
    POKERTYPE_FOUR = 0x100,
    POKERTYPE_STRAIGHTFLUSH = 0x200,
    POKERTYPE_BACKSTRAIGHTFLUSH = 0x400,
    POKERTYPE_ROYALSTRAIGHTFLUSH = 0x800,
};

/// Judges hands of hold'em and seven-card poker, of any number of cards: which kind the best five make, which cards
/// these are, and how they compare with others.
///
///     rules.SetMakePokerRules(&made, &kickers, &values, 0, 0);
///     if (rules.m_tLevel.value > other.m_tLevel.value) ...  // The better hand.
///
/// The *level* of a hand is, from the highest word down: the kind; the numbers of the cards that make it; those of the
/// kickers (in a full house that of the pair); and suits that break ties. Numbers are `CardBits`. See HandLevel.h.
///
/// The base is a *grid* of 16 lines and 5 columns, which callers may fill themselves before they call `MakeRules`. A
/// cell of the lines 0 to 13 and the columns 0 to 3 is 1 when that card is held: a line is a number, a column a suit,
/// and line 13 repeats the aces of line 0. Column 4 counts the cards of the lines 1 to 13, line 14 those of the suits,
/// and line 15 has the lengths of their longest runs.
class CPokerRules : public CTVVector<int> {
public:
    using Cards = CTVector<tagCard>;
    using Values = CTVector<int>;
    /// Kinds and how often each came.
    using Counts = CTPairVector<ePokerType, int>;
    using Levels = CTPairVector<int, tagHyperUInt>;

    static constexpr int kHandCards = 5;  ///< The best so many make the hand.

    // The grid
    static constexpr int kHighAceLine = kCardNumbers;
    static constexpr int kCountLine = 14;
    static constexpr int kRunLine = 15;
    static constexpr int kLines = 16;
    static constexpr int kCountColumn = kCardSuits;
    static constexpr int kColumns = kCardSuits + 1;

    CPokerRules() { InitPokerRules(); }
    ~CPokerRules() override { FreePokerRules(); }

    void InitPokerRules();
    void FreePokerRules() { DelVector(); }
    /// Makes the grid anew.
    void CreatePokerRules();
    /// Forgets the hand. The level and the deck stay.
    void ClearPokerRules();

    // Judging. Cards that are none are skipped; a null list of cards does nothing. `made` and `kickers` may be null,
    // and then the members take them.

    /// These find the kind alone, and answer it. Cards given as arguments end with -1.
    int SetPokerRules(std::convertible_to<int> auto... values) {
        return ClassifyValues(UpToListEnd({static_cast<int>(values)...}));
    }
    int SetPokerRules(Values* values);
    int SetPokerRules(Cards* cards);

    /// These find everything. The cards are those at the positions `first` to `last`; a `last` of 0 is that of the end.
    void SetMakePokerRules(Cards* made, Cards* kickers, std::convertible_to<int> auto... values) {
        JudgeValues(made, kickers, UpToListEnd({static_cast<int>(values)...}));
    }
    void SetMakePokerRules(Values* made, Values* kickers, Values* values, int first, int last);
    void SetMakePokerRules(Cards* made, Cards* kickers, Cards* cards, int first, int last);

    // Judging a grid that the caller has filled.

    /// Counts, runs and the kind, which is the answer.
    int MakeRules();
    /// These and the made cards, kickers and level. `kickers` isn't emptied first.
    void MakeRules(Cards* made, Cards* kickers);
    int MakePokerRules();
    int MakePokerRules(Cards* made);
    /// Only ever raises the kind: false for a lower one.
    bool SetPokerRulesType(ePokerType kind);

    // Picking held cards, until `cards` has as many as `count`. The answer is whether it has.

    /// Along a run of one suit, from its last line or from its first.
    bool MakeLineColCard12(tagLineCol* run, Cards* cards, int count, bool fromLast);
    /// Along a run of any suits, a card of each number.
    bool MakeLineColCard(tagLineCol* run, Cards* cards, int count, bool fromLast);
    bool MakeSameLineCard(int line, Cards* cards, int count);
    /// From the ace down.
    bool MakeSameColCard(int suit, Cards* cards, int count);
    /// The highest of the best suit that has at least `least` in line `countLine`. Empties the list first.
    bool MakeMaxSameColCard(int countLine, int least, Cards* cards, int count);
    /// The highest cards that aren't in the list yet.
    bool MakeFirstCard(Cards* cards, int count);
    /// The same into `kickers`, until both lists together have the count.
    bool MakeFirstCard(Cards* made, Cards* kickers, int count);
    static bool FindCard(Cards* cards, int suit, int number);

    static tagHyperUInt MakeLevel(ePokerType kind, Cards* made, Cards* kickers);

    // Texts of a kind: its name in the code, Korean (CP949), English. Unknown kinds have those of no pair.

    static std::string GetPokerCardValueString(ePokerType kind);
    static std::string GetPokerCardString(ePokerType kind);
    static std::string GetPokerCardAlphaBetString(ePokerType kind);
    static std::string GetPokerCardAlphaBetString(tagHyperUInt level);

    // For sorting a list of levels, the best first: key, exchange and comparison.

    /// 0 without a list, at a bad position and for a negative key.
    static unsigned long long GetHyperUInt(Levels* levels, int position);
    static bool SwapHyperInt(Levels* levels, int a, int b);
    /// -1, 0 or 1 as the level at `a` is below, equal to or above that at `b`.
    static int CmpHyperInt_Result(Levels* levels, int a, int b);
    static int CmpHyperInt_Probability(Levels* levels, int a, int b) { return CmpHyperInt_Result(levels, a, b); }
    static int CmpHyperInt_Check(Levels* levels, int a, int b) { return CmpHyperInt_Result(levels, a, b); }

    // Between the forms of card lists. The first two replace what `to` has. A null list does nothing.

    static void ConvertIndexFromCard(Cards* from, Values* to);
    static void ConvertIndexToCard(Cards* to, Values* from);
    /// The non-zero cells of a grid of 13 numbers by 4 suits.
    static void ConvertVVToIndex(CTVVector<int>* grid, Values* to);
    static void ConvertVVToCard(CTVVector<int>* grid, Cards* to);

    // The two cards of a start (StartLevel.cpp). Their level is a score in the lowest word and its band above that: 64,
    // 32, 16 and so on down to 0.

    /// Level 0 when a card is null.
    static tagHyperUInt CheckLevel(tagCard* first, tagCard* second);
    /// With any other number of cards, these are `SetPokerRules`.
    void SetCheckPokerRules(Values* values);
    void SetCheckPokerRules(Cards* cards);
    /// From a band to the row of the bet table: 0 for the best.
    static int CheckLevelToArray(int band);

    // Chances (HandChances.cpp): how often each kind comes when more cards are drawn. A grid holds 1 for each card that
    // may still come, in 13 numbers by 4 suits. Null lists do nothing.

    /// With one more card. `known` are other cards that can't come; it may be null.
    static void MakePokerCardProbability(Values* held, Values* known, Counts* counts);
    static void MakePokerCardProbability(Cards* held, Cards* known, Counts* counts);
    static void MakePokerCardProbability(CTVVector<int>* unseen, Values* held, Counts* counts);
    static void MakePokerCardProbability(CTVVector<int>* unseen, Cards* held, Counts* counts);
    /// With as many more as make `target` cards, in every order in which they may come. Adds to the counts.
    static void MakePokerCardProbabilityCnt(CTVVector<int>* unseen, Values* held, Counts* counts, int target);
    static void MakePokerCardProbabilityCnt(CTVVector<int>* unseen, Cards* held, Counts* counts, int target);
    /// Orders seats by their chances: the kinds that may come, the lowest and the likeliest of them but no pair, and
    /// the numbers held.
    static tagHyperUInt ProbabilityLevel(Counts* counts, Values* held);

    // Texts of results (HandTexts.cpp), with suits in CP949.

    /// As "05[♠6]||13[◆A]".
    static std::string GetCardString(Values* values);
    /// As "POKERTYPE_ONEPAIR|[0=A(♠)][26=A(♥)]".
    static std::string MakeString(ePokerType kind, Cards* cards);
    /// The kind and the numbers that a player names it by, as "POKERTYPE_TWOPAIR|K,5". A `limit` of 0 is none.
    static std::string MakeString(ePokerType kind, Cards* made, Cards* kickers, int limit, std::string separator);

    // The card to wish for (WantedCard.cpp): one that isn't held and would complete the best hand that lacks just one.
    // Its suit is 4 higher than the real one, that of the outlined text.

    void SetEnablePokerRules(tagCard* wanted, std::convertible_to<int> auto... values) {
        WishForValues(wanted, UpToListEnd({static_cast<int>(values)...}));
    }
    /// Gives the card value, of the real suit.
    void SetEnablePokerRules(int& wanted, Values* values);
    void SetEnablePokerRules(tagCard* wanted, Cards* cards);
    void MakeEnableCheck(tagCard* wanted);
    void CheckEnablePokerRules(tagCard* wanted);
    // These look for the highest card that isn't held; they leave `wanted` alone when there is none.
    bool FindLineColCard12(tagLineCol* run, tagCard* wanted);
    bool FindLineColCard(tagLineCol* run, tagCard* wanted);
    bool FindSameLineCard(int line, tagCard* wanted);
    bool FindSameColCard(int suit, tagCard* wanted);
    bool FindMaxSameColCard(int countLine, int least, tagCard* wanted);
    /// Of a number that is held.
    bool FindFirstSameCard(tagCard* wanted);
    bool FindFirstCard(tagCard* wanted);

    // Decks and cards for a wanted hand (CardMaker.cpp)

    void MakeAllCard(int count) { MakeAllCard(&m_vDeck, count); }
    void ShuffleAllCard() { ShuffleAllCard(&m_vDeck); }
    /// The card values from 0 to `count` - 1, shuffled.
    static void MakeAllCard(Values* deck, int count);
    static bool ShuffleAllCard(Values* deck);
    /// Leaves the deck in the order of numbers, as do all that take cards from one.
    static void RemoveAllCard(Values* deck, Cards* cards);
    /// Draws cards that make the kind, and others that make no better one. `start` is the first number, or -1.
    static void MakePokerCard(ePokerType kind, Cards* cards, int count, int start);
    /// Takes the best such cards out of the deck. One that lacks cards may give fewer, or a better hand.
    static void MakePokerCard(Values* deck, ePokerType kind, Cards* cards, int count);
    /// Without others.
    static void MakePokerCard(Values* deck, ePokerType kind, Cards* cards);
    /// Fills a hand up with cards from the deck that don't better it.
    static void MakePokerRestCard(Values* deck, Cards* hand, int count);

    int m_nPokerType = POKERTYPE_NONE;  ///< The kind last found.
    Cards m_vMade;                      ///< The cards that make it, in the order that `MakeLevel` expects.
    Cards m_vKickers;                   ///< The highest others, up to five in all.
    tagHyperUInt m_tLevel;
    /// Runs of two or more held lines: of one suit as the bytes first line, suit, last line, suit,
    CTVector<tagLineCol> m_vSuitRuns;
    CTVector<tagLineCol> m_vNumberRuns;  ///< and of any suits as first and last line.
    // The lines that hold four, three and two cards, the highest first.
    Values m_vFours;
    Values m_vThrees;
    Values m_vPairs;
    Values m_vDeck;

private:
    // Between the grid and the masks that everything is worked out from.
    void Load(tagHandMasks hand);
    tagHandMasks Held() const;
    void Count(tagHandMasks hand);
    void FindRuns(tagHandMasks hand);
    /// A run of one suit, as in `m_vSuitRuns`.
    static tagLineCol SuitRun(int first, int last, int suit);

    int Classify(tagHandMasks hand);
    void Judge(tagHandMasks hand, Cards* made, Cards* kickers);
    void JudgeInto(tagHandMasks hand, Cards* made, Cards* kickers);
    int ClassifyValues(std::span<int const> values);
    void JudgeValues(Cards* made, Cards* kickers, std::span<int const> values);
    void WishForValues(tagCard* wanted, std::span<int const> values);
};
