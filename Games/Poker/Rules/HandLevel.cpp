/*
 * Rates a hand by bit arithmetic and packs the result into one 64-bit level, whose words from the
 * top are kind, numbers, kickers and suits, so that the greater level is the better hand.
 * PokerHandLevel works out the flush first, then tests the kinds in falling order of rank and
 * returns at the first that fits. The helpers work on sets of numbers with the two in bit 0 and
 * the ace in bit 12. Nothing is kept between calls.
 */
#include "Games/Poker/Rules/HandLevel.h"

#include <bit>

#include "Games/Poker/Rules/PokerRules.h"

namespace {

constexpr int kTwo = tagCard::CardBits(1);
constexpr int kTenToAce = 0x1F00;
constexpr int kAceToFive = 0x100F;
constexpr int kFiveInARow = 0x1F;

/// From the kind of a straight to that of the same straight in one suit.
constexpr int kFlushShift = 6;
static_assert(POKERTYPE_STRAIGHT << kFlushShift == POKERTYPE_STRAIGHTFLUSH &&
              POKERTYPE_BACKSTRAIGHT << kFlushShift == POKERTYPE_BACKSTRAIGHTFLUSH &&
              POKERTYPE_MOUNTAIN << kFlushShift == POKERTYPE_ROYALSTRAIGHTFLUSH);

int Highest(int mask) { return static_cast<int>(std::bit_floor(static_cast<unsigned>(mask))); }

// Strips the highest bits from a copy, and the XOR gives back what was stripped: 0b10110 with a
// count of 2 leaves 0b00010 and returns 0b10100. A mask with fewer bits comes back whole.
int Highest(int mask, int count) {
    int rest = mask;
    while (count-- > 0) rest ^= Highest(rest);
    return mask ^ rest;
}

struct Straight {
    int kind;
    int numbers;
};

Straight BestStraight(int numbers) {
    if ((numbers & kTenToAce) == kTenToAce) return {POKERTYPE_MOUNTAIN, kTenToAce};
    // Tested before the plain straights because it outranks them: ace to six counts as ace to
    // five, not as two to six.
    if ((numbers & kAceToFive) == kAceToFive) return {POKERTYPE_BACKSTRAIGHT, kAceToFive};
    int const pairs = numbers & numbers >> 1;
    // A bit stays if it and the four above it are set. For 0x7E bits 1 and 2 stay, the higher one
    // is 4, and 4 * 0x1F gives 0x7C.
    int const lowest = Highest(pairs & pairs >> 2 & numbers >> 4);
    return {lowest ? POKERTYPE_STRAIGHT : POKERTYPE_NONE, lowest * kFiveInARow};
}

/// The best suit that holds a number, as in `CardBitsType`.
int SuitOf(tagHandMasks hand, int number) {
    for (int suit = 0; suit < kCardSuits; ++suit) {
        if (hand.Suit(suit) & number) return tagCard::CardBitsType(suit);
    }
    return 0;
}

/// Bit 4 of each suit that has five cards or more.
std::uint64_t FlushSuits(tagHandMasks hand) {
    // Five cards plus 11 make 16, which is bit 4. Even 13 + 11 = 24 keeps that bit and doesn't
    // carry into the next suit.
    return (hand.SuitCounts() + 11 * tagHandMasks::kEachSuit) & 0x10 * tagHandMasks::kEachSuit;
}

/// The best straight flush, or the best flush when there is none. Of equal straight flushes the last counts.
std::uint64_t FlushLevel(tagHandMasks hand, std::uint64_t flushSuits) {
    std::uint64_t straightFlush = 0;
    int bestKind = POKERTYPE_STRAIGHT;
    int bestNumbers = 0;
    int bestSuit = 0;
    for (int suit = 0; suit < kCardSuits; ++suit) {
        if (!(flushSuits >> tagHandMasks::kWidth * suit & 0x10)) continue;
        int const numbers = hand.Suit(suit);
        auto const straight = BestStraight(numbers);
        if (straight.kind >= bestKind) {
            bestKind = straight.kind;
            straightFlush = LevelFrom(straight.kind << kFlushShift, straight.numbers, 0, tagCard::CardBitsType(suit));
        }
        // The highest differing card decides. On a tie the earlier, better suit stays.
        if (numbers > bestNumbers) {
            bestNumbers = numbers;
            bestSuit = suit;
        }
    }
    if (straightFlush) return straightFlush;
    return LevelFrom(POKERTYPE_FLUSH, Highest(bestNumbers, 5), 0, tagCard::CardBitsType(bestSuit));
}

}  // namespace

std::uint64_t PokerHandLevel(tagHandMasks hand) {
    std::uint64_t const flushSuits = FlushSuits(hand);
    std::uint64_t const flush = flushSuits ? FlushLevel(hand, flushSuits) : 0;
    if (LevelKind(flush) > POKERTYPE_FLUSH) return flush;

    int const spades = hand.Suit(0);
    int const diamonds = hand.Suit(1);
    int const hearts = hand.Suit(2);
    int const clubs = hand.Suit(3);
    int const numbers = hand.Numbers();
    int const twice = (spades & diamonds) | (hearts & clubs) | ((spades | diamonds) & (hearts | clubs));

    int const thrice = (spades & diamonds & (hearts | clubs)) | (hearts & clubs & (spades | diamonds));

    if (int const four = Highest(spades & diamonds & hearts & clubs)) {
        return LevelFrom(POKERTYPE_FOUR, four, Highest(numbers ^ four), tagCard::CardBitsType(0));
    }
    // The second group of a full house may be a three as well.
    int const first = Highest(thrice ? thrice : twice);
    // Each three is also in `twice`, so the XOR removes `first` and leaves the other groups.
    // Without a group both are 0, and SuitOf gives 0 for them.
    int const second = Highest(twice ^ first);
    int const suits = SuitOf(hand, first) << 8 | SuitOf(hand, second);
    if (thrice && second) return LevelFrom(POKERTYPE_FULLHOUSE, first, second, suits);
    if (flush) return flush;
    if (auto const straight = BestStraight(numbers); straight.kind) {
        int const top = Highest(straight.numbers);
        // Below the ace of a back straight comes the two, where a shift would give the king.
        int const next = straight.kind == POKERTYPE_BACKSTRAIGHT ? kTwo : top >> 1;
        return LevelFrom(straight.kind, straight.numbers, 0, SuitOf(hand, top) << 8 | SuitOf(hand, next));
    }
    // A third pair stays in here and can be the kicker: aces, kings, fives and a three give the
    // five.
    int const others = numbers ^ first ^ second;
    if (thrice) return LevelFrom(POKERTYPE_THREE, first, Highest(others, 2), suits);
    if (second) return LevelFrom(POKERTYPE_TWOPAIR, first | second, Highest(others), suits);
    if (first) return LevelFrom(POKERTYPE_ONEPAIR, first, Highest(others, 3), suits);
    return LevelFrom(POKERTYPE_NONE, 0, Highest(numbers, 5), SuitOf(hand, Highest(numbers)));
}
