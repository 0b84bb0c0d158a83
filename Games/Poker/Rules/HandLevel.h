#pragma once

#include <cstdint>

#include "Games/Poker/Rules/Card.h"

/// The cards of a hand as four sets of numbers, one for each suit. Numbers are the bits of `tagCard::CardBits`.
struct tagHandMasks {
    std::uint64_t suits = 0;  ///< 16 bits each, spade lowest.

    /// Cards that are none are left out.
    void Add(int suit, int number) { suits |= Mask(suit, number); }
    void Add(int value) {
        if (value >= 0) Add(tagCard::CardType(value), tagCard::CardNum(value));
    }
    void Add(tagCard card) { Add(card.suit, card.number); }
    void Remove(tagCard card) { suits &= ~Mask(card.suit, card.number); }

    int Suit(int suit) const { return static_cast<int>(suits >> kWidth * suit & kAll); }
    bool Has(int suit, int number) const { return (suits & Mask(suit, number)) != 0; }
    /// The numbers held in any suit.
    int Numbers() const {
        std::uint64_t const halves = suits | suits >> 2 * kWidth;
        return static_cast<int>((halves | halves >> kWidth) & kAll);
    }
    /// How many cards each suit has, in its 16 bits.
    std::uint64_t SuitCounts() const {
        std::uint64_t counts = suits - (suits >> 1 & 0x5555'5555'5555'5555);
        counts = (counts & 0x3333'3333'3333'3333) + (counts >> 2 & 0x3333'3333'3333'3333);
        counts = (counts + (counts >> 4)) & 0x0F0F'0F0F'0F0F'0F0F;
        return (counts + (counts >> 8)) & 0x1F * kEachSuit;
    }
    /// What the hand has of these numbers.
    tagHandMasks OfNumbers(int numbers) const { return {suits & static_cast<std::uint64_t>(numbers) * kEachSuit}; }
    tagHandMasks OfSuit(int suit) const { return {suits & kAll << kWidth * suit}; }

    static constexpr int kWidth = 16;
    static constexpr std::uint64_t kAll = 0x1FFF;
    static constexpr std::uint64_t kEachSuit = 0x0001'0001'0001'0001;

private:
    static constexpr std::uint64_t Mask(int suit, int number) {
        if (suit < 0 || suit >= kCardSuits) return 0;
        return static_cast<std::uint64_t>(tagCard::CardBits(number)) << kWidth * suit;
    }
};

/// Of a list of card values or of cards.
tagHandMasks MasksOf(auto const& cards) {
    tagHandMasks hand;
    for (auto const& card : cards) hand.Add(card);
    return hand;
}

/// The level of the best five cards of a poker hand: see `CPokerRules`.
std::uint64_t PokerHandLevel(tagHandMasks hand);

// A level from its four words of 16 bits, and these words.
constexpr std::uint64_t LevelFrom(int kind, int numbers, int kickers, int suits) {
    return static_cast<std::uint64_t>(kind) << 48 | static_cast<std::uint64_t>(numbers) << 32 |
           static_cast<std::uint64_t>(kickers) << 16 | static_cast<std::uint64_t>(suits);
}
constexpr int LevelKind(std::uint64_t level) { return static_cast<int>(level >> 48); }
constexpr int LevelNumbers(std::uint64_t level) { return static_cast<int>(level >> 32 & 0xFFFF); }
constexpr int LevelKickers(std::uint64_t level) { return static_cast<int>(level >> 16 & 0xFFFF); }
constexpr int LevelSuits(std::uint64_t level) { return static_cast<int>(level & 0xFFFF); }
