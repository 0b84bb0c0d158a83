/*
 * Checks the 64-bit level that PokerHandLevel computes from the card masks of a hand, where a
 * larger level means a better hand. Exhaustive counts check the kinds, a random test compares
 * seven cards with the best five among them, and fixed hands check the layout of the bits and the
 * breaking of ties. Most hands reach the function through MasksOf, while the exhaustive count
 * builds its masks by adding one card at a time.
 */
#include "Games/Poker/Rules/HandLevel.h"

#include <gtest/gtest.h>

#include <map>
#include <random>

#include "Games/Poker/Rules/PokerRules.h"
#include "Tests/Games/Poker/Hands.h"
#include "Tests/Support/Soak.h"

namespace {

using Counts = std::map<int, int>;

/// Counts the kinds of all hands that `more` cards from `from` on complete.
void CountHands(tagHandMasks hand, int from, int more, Counts& counts) {
    if (more == 0) {
        ++counts[LevelKind(PokerHandLevel(hand))];
        return;
    }
    // Values only rise from card to card, so each set of cards is met once and not in every order.
    // The upper end leaves room for the cards still to come: with 5 to go, the first value is at
    // most 47.
    for (int value = from; value <= kDeckCards - more; ++value) {
        // A copy for each branch, so the masks need no undoing when the recursion returns.
        tagHandMasks longer = hand;
        longer.Add(value);
        CountHands(longer, value + 1, more - 1, counts);
    }
}

TEST(HandLevel, KnowsAllHandsOfFive) {
    Counts counts;
    CountHands({}, 0, 5, counts);
    // The counts add up to 2,598,960, the number of five-card hands. A straight on fixed numbers
    // has 4^5 - 4 = 1,020 suit choices that are no flush. Eight such runs are plain straights,
    // while the runs with an ace at either end have kinds of their own.
    EXPECT_EQ(counts, (Counts{{POKERTYPE_NONE, 1'302'540},
                              {POKERTYPE_ONEPAIR, 1'098'240},
                              {POKERTYPE_TWOPAIR, 123'552},
                              {POKERTYPE_THREE, 54'912},
                              {POKERTYPE_STRAIGHT, 8'160},
                              {POKERTYPE_BACKSTRAIGHT, 1'020},
                              {POKERTYPE_MOUNTAIN, 1'020},
                              {POKERTYPE_FLUSH, 5'108},
                              {POKERTYPE_FULLHOUSE, 3'744},
                              {POKERTYPE_FOUR, 624},
                              {POKERTYPE_STRAIGHTFLUSH, 32},
                              {POKERTYPE_BACKSTRAIGHTFLUSH, 4},
                              {POKERTYPE_ROYALSTRAIGHTFLUSH, 4}}));
}

TEST(HandLevel, KnowsAllHandsOfSeven) {
    // SoakCount scales its argument, so a result below 100 means that the soak is shortened.
    if (SoakCount(100) < 100) GTEST_SKIP() << "133,784,560 hands: only with the soak at its whole length";
    Counts counts;
    CountHands({}, 0, 7, counts);
    EXPECT_EQ(counts, (Counts{{POKERTYPE_NONE, 23'294'460},
                              {POKERTYPE_ONEPAIR, 58'627'800},
                              {POKERTYPE_TWOPAIR, 31'433'400},
                              {POKERTYPE_THREE, 6'461'620},
                              {POKERTYPE_STRAIGHT, 4'684'060},
                              {POKERTYPE_BACKSTRAIGHT, 747'980},
                              {POKERTYPE_MOUNTAIN, 747'980},
                              {POKERTYPE_FLUSH, 4'047'644},
                              {POKERTYPE_FULLHOUSE, 3'473'184},
                              {POKERTYPE_FOUR, 224'848},
                              {POKERTYPE_STRAIGHTFLUSH, 32'936},
                              {POKERTYPE_BACKSTRAIGHTFLUSH, 4'324},
                              {POKERTYPE_ROYALSTRAIGHTFLUSH, 4'324}}));
}

TEST(HandLevel, OfSevenCardsIsThatOfTheirBestFive) {
    std::mt19937 random(SoakSeed());
    CCard deck;
    deck.MakeGen(kDeckCards);
    for (int round = 0; round < SoakCount(500'000); ++round) {
        // Only the first seven places are shuffled, each with a card from its own place onwards.
        // The deck need not be restored between rounds, as the draw is even from any order.
        for (int i = 0; i < 7; ++i) std::swap(deck[i], deck[i + random() % (kDeckCards - i)]);
        std::vector<int> const seven(deck.begin(), deck.begin() + 7);
        std::uint64_t best = 0;
        for (int a = 0; a < 7; ++a) {
            for (int b = a + 1; b < 7; ++b) {
                // Leaving out each pair of positions once gives the 21 ways to keep five of seven
                // cards.
                tagHandMasks five = MasksOf(seven);
                five.Remove(tagCard(seven[a]));
                five.Remove(tagCard(seven[b]));
                best = std::max(best, PokerHandLevel(five));
            }
        }
        CTVector<int> hand;
        hand.SetVector(&seven);
        ASSERT_EQ(PokerHandLevel(MasksOf(seven)), best) << HandText(hand);
    }
}

TEST(HandLevel, BreaksTiesByNumbersAndThenBySuits) {
    struct Case {
        char const* hand;
        // Four groups of 16 bits: the kind, the numbers that make it, the side numbers, and suits.
        // For the pair of aces, 0x0001 is the kind and 0x1000 the ace. The side cards K, Q and 9
        // give 0x800 + 0x400 + 0x80 = 0x0C80, and 0x0800 holds the spade of the better ace.
        std::uint64_t level;
    } const cases[] = {
        {"", 0},
        {"As Ah Kd Qc 9s", 0x0001'1000'0C80'0800},
        {"Ad Ks 9h 7c 4s", 0x0000'0000'18A4'0004},
        {"As Ks Qs Js 10s", 0x0800'1F00'0000'0008},
        {"Ah 2c 3s 4d 5s", 0x0010'100F'0000'0201},
        {"Ks Kd Kc 2h 2c", 0x0080'0800'0001'0802},
    };
    for (Case const& c : cases) EXPECT_EQ(PokerHandLevel(MasksOf(Hand(c.hand))), c.level) << c.hand;

    // Each hand beats the next.
    char const* const order[] = {
        "As Ks Qs Js 10s",  // in spades,
        "Ad Kd Qd Jd 10d",  // and in diamonds
        "Ah 2h 3h 4h 5h",  "Kh Qh Jh 10h 9h", "2s 2d 2h 2c Ks",  "Ks Kd Kh Qs Qd",  "Qs Qd Qh As Ad",  "Ah Kh Qh Jh 9h",
        "Ks Qs Js 10s 8s", "As Kd Qd Jd 10c", "Ad Ks Qs Js 10s", "Ah 2c 3s 4d 5s",  "Kh Qh Jh 10h 9c", "As Ad Ah 2c 3c",
        "As Ah Ks Kh Qc",  "As Ah Ks Kh Jc",  "Ad Ac Ks Kh Jc",  "As Ah Qc Jc 10d", "As Kd Qd Jd 9d",  "Ah Ks Qs Js 9s",
    };
    for (std::size_t i = 1; i < std::size(order); ++i) {
        EXPECT_GT(PokerHandLevel(MasksOf(Hand(order[i - 1]))), PokerHandLevel(MasksOf(Hand(order[i])))) << order[i];
    }
}

}  // namespace
