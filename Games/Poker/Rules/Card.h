#pragma once

#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "Library/Base/Lists/Vector.h"

// A playing card is a suit and a number. As one int, the *card value*, it is suit * 13 + number, 0 to 51, and -1 is no
// card. Go-stop's flower cards have numbers of their own: see Pae.h.

inline constexpr int kCardNumbers = 13;  ///< Ace (0), two to ten, jack, queen, king (12).
inline constexpr int kCardSuits = 4;     ///< Spade, diamond, heart, club.
inline constexpr int kDeckCards = kCardSuits * kCardNumbers;

struct tagCard {
    int suit = -1;
    int number = -1;

    /// No card.
    constexpr tagCard() = default;
    constexpr explicit tagCard(int value) : suit(value / kCardNumbers), number(value % kCardNumbers) {}
    /// A number of 13 is the ace as well.
    constexpr tagCard(int suit, int number) : suit(suit), number(number % kCardNumbers) {}

    constexpr bool operator==(tagCard const&) const = default;
    bool IsEmpty() const { return suit == -1 || number == -1; }
    bool IsCard(int otherSuit, int otherNumber) const {
        return suit == otherSuit && number % kCardNumbers == otherNumber % kCardNumbers;
    }
    void Clear() { *this = {}; }

    /// Suits from 4 on, those of the outlined texts, count as the suits of the real cards.
    int CardValue() const { return suit % kCardSuits * kCardNumbers + number; }
    /// A negative value is no card.
    void SetCardValue(int value) { *this = value < 0 ? tagCard() : tagCard(value); }
    void SetCardValue(int newSuit, int newNumber) { *this = {newSuit, newNumber}; }

    int CardBits() const { return CardBits(number); }
    int CardBitsType() const { return CardBitsType(suit); }

    // By number, of which 13 is the ace too.

    /// The rank in comparisons: 2 for the two to 14 for the ace.
    static constexpr int CardTable(int number) { return number % kCardNumbers == 0 ? 14 : number + 1; }
    /// 0x1 for the two to 0x800 for the king, and 0x1000 for the ace; 0 for anything else.
    static constexpr int CardBits(int number) {
        if (number < 0 || number > kCardNumbers) return 0;
        return 1 << (CardTable(number) - 2);
    }
    /// How many numbers the two span, both included. The ace lies below the two or above the king, whichever is nearer.
    static int CardDiff(int a, int b);

    /// By suit: 8, 4, 2 and 1 from spade to club; 0 for anything else.
    static constexpr int CardBitsType(int suit) { return suit < 0 || suit >= kCardSuits ? 0 : 8 >> suit; }

    // By card value.
    static constexpr int CardType(int value) { return value / kCardNumbers; }
    static constexpr int CardNum(int value) { return value % kCardNumbers; }

    // Texts, in CP949.

    /// "A", "2" to "10", "J", "Q", "K"; "-" for a negative number.
    static std::string CardNumString(int number);
    /// The suit's sign: filled for 0 to 3, outlined for 4 to 7; "-" for anything else.
    static std::string CardTypeString(int suit);
    /// The card value.
    static std::string CardTypeNumString(int suit, int number);
    /// As "05[♠6]".
    static std::string CardString(int value);
};

/// A list of card values.
class CCard : public CTVector<int> {
public:
    CCard() = default;
    CCard(CCard const&) = default;
    CCard(CCard&&) = default;
    CCard& operator=(CCard const&) = default;
    CCard& operator=(CCard&&) = default;
    ~CCard() override { FreeCard(); }

    void InitCard() {}
    void FreeCard() { DelCard(); }

    int AddCard(int value) { return AddVector(value); }
    bool ChangeCard(int position, int value) { return ChangeVector(position, value); }
    bool DelCard(int position) { return DelVector(position); }
    void DelCard() { DelVector(); }
    int TotalCard() const { return TotalVector(); }
    bool IsEmptyCard() const { return IsEmpty(); }
    bool GetCard(int position, int& value) const { return GetVector(position, value); }
    bool GetEndCard(int& value) const { return GetEndVector(value); }
    CTVector<int>* GetCardVectorPtr() { return this; }

    // The cursor: see `CTList`. A deck is dealt with it.

    bool BeginCard() { return VectorBegin(); }
    bool BeginCurCard(int& value) { return VectorBeginCur(value); }
    bool NextCard() { return VectorNext(); }
    /// The number of cards from the cursor to the last, both included.
    int NextRestCard() const { return RestIterater(); }
    int BeginCardToArray() const { return CurIterater(); }

    // Positions; -1 in an empty list. The ace is the lowest, and of equal numbers the last is taken.
    int FindMaxNum() const;
    int FindMinNum() const;

    // Sorts, by number (the ace lowest), by suit and by value. Where equal keys end is left to the lists' quicksort.
    void SortCardNum(bool largestFirst);
    void SortCardType(bool largestFirst);
    void SortCardTypeAndNum(bool largestFirst);
    // Their keys. Without a list or such a position, and for no card, a key beyond all others.
    static std::uint64_t CardNumVector(CTVector<int>* list, int position);
    static std::uint64_t CardTypeVector(CTVector<int>* list, int position);
    static std::uint64_t CardTypeNumVector(CTVector<int>* list, int position);
};

/// The same as records.
class CTCard : public CTVector<tagCard> {
public:
    CTCard() = default;
    CTCard(CTCard const&) = default;
    CTCard(CTCard&&) = default;
    CTCard& operator=(CTCard const&) = default;
    CTCard& operator=(CTCard&&) = default;
    ~CTCard() override { FreeTCard(); }

    void InitTCard() {}
    void FreeTCard() { DelTCard(); }

    int AddTCard(tagCard card) { return AddVector(card); }
    void DelTCard() { DelVector(); }
    int TotalTCard() const { return TotalVector(); }
    bool GetTCardPtr(int position, tagCard** card) { return GetVectorPtr(position, card); }

    void SortCardNum(bool largestFirst);
    void SortCardType(bool largestFirst);
    void SortCardTypeAndNum(bool largestFirst);
    static std::uint64_t CardNumVector(CTVector<tagCard>* list, int position);
    static std::uint64_t CardTypeVector(CTVector<tagCard>* list, int position);
    static std::uint64_t CardTypeNumVector(CTVector<tagCard>* list, int position);
};

/// The cards at the positions `first` to `last`, as far as there are any; a `last` of 0 or less is the end.
template <class Card>
std::span<Card const> CardRange(std::vector<Card> const& cards, int first, int last) {
    int const end = static_cast<int>(cards.size()) - 1;
    if (last <= 0 || last > end) last = end;
    first = std::clamp(first, 0, std::max(end, 0));
    return std::span(cards).subspan(first, std::max(0, last - first + 1));
}
