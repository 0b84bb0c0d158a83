/*
 * Checks the making of poker hands of a wanted kind, with and without a given deck, and the
 * filling up of hands that are already begun. Cards taken from a deck leave it, so the tests
 * compare the sizes of deck and hand as well as the kind. SetPokerRules acts as the judge: fillers
 * must not lift a hand above the kind that was asked for. The last test covers shuffling, sorting
 * and removing cards.
 */
#include <gtest/gtest.h>

#include "Games/Poker/Rules/PokerRules.h"
#include "Tests/Games/Poker/Hands.h"
#include "Tests/Support/Soak.h"

namespace {

using Cards = CTVector<tagCard>;

// Weakest first, as hand levels rank them: a back straight stands above a plain straight and below
// a mountain.
constexpr ePokerType kKinds[] = {
    POKERTYPE_NONE,
    POKERTYPE_ONEPAIR,
    POKERTYPE_TWOPAIR,
    POKERTYPE_THREE,
    POKERTYPE_STRAIGHT,
    POKERTYPE_BACKSTRAIGHT,
    POKERTYPE_MOUNTAIN,
    POKERTYPE_FLUSH,
    POKERTYPE_FULLHOUSE,
    POKERTYPE_FOUR,
    POKERTYPE_STRAIGHTFLUSH,
    POKERTYPE_BACKSTRAIGHTFLUSH,
    POKERTYPE_ROYALSTRAIGHTFLUSH,
};

CCard FullDeck() {
    CCard deck;
    deck.MakeGen(kDeckCards);
    return deck;
}

// A card that occurs twice would enter the SetFindVector list once, so equal totals mean that no
// card is repeated.
bool HasNoCardTwice(Cards const& cards) {
    Cards once;
    once.SetFindVector(&cards);
    return once.TotalVector() == cards.TotalVector();
}

TEST(CardMaker, MakesTheWantedKindAndNothingBetter) {
    CPokerRules rules;
    Cards cards;
    for (ePokerType const kind : kKinds) {
        for (int round = 0; round < SoakCount(10'000); ++round) {
            CPokerRules::MakePokerCard(kind, &cards, 7, -1);
            ASSERT_EQ(cards.TotalVector(), 7) << HandText(cards);
            ASSERT_TRUE(HasNoCardTwice(cards)) << HandText(cards);
            // Equality also rules out anything better, such as two fillers that pair up beside a
            // wanted pair and make it two pair.
            ASSERT_EQ(rules.SetPokerRules(&cards), kind) << HandText(cards);
        }
        CCard deck = FullDeck();
        CPokerRules::MakePokerCard(&deck, kind, &cards, 7);
        EXPECT_EQ(rules.SetPokerRules(&cards), kind) << HandText(cards);
        EXPECT_EQ(cards.TotalVector(), 7);
        EXPECT_EQ(deck.TotalCard(), kDeckCards - 7);
    }
}

TEST(CardMaker, StartsWhereItIsTold) {
    Cards cards;
    // The last argument is the number to start from, counted from ace = 0. With 1, the second pair
    // is the twos and the first pair lies one number higher, the threes. The calls with -1 leave
    // the start open.
    CPokerRules::MakePokerCard(POKERTYPE_TWOPAIR, &cards, 4, 1);
    EXPECT_EQ(cards[0].number, 2);
    EXPECT_EQ(cards[3].number, 1);

    CPokerRules::MakePokerCard(POKERTYPE_MOUNTAIN, &cards, 5, 9);
    // The numbers run from 9 to 13, that is 10, J, Q, K and the ace as 13. The suit moves on by
    // one with each card and wraps after clubs, which keeps the hand from becoming a flush.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(cards[i], tagCard((cards[0].suit + i) % 4, 9 + i));
}

TEST(CardMaker, TakesTheBestOutOfADeck) {
    struct Case {
        ePokerType kind;
        char const* cards;
    } const cases[] = {
        {POKERTYPE_FULLHOUSE, "As Ad Ah Ks Kd"},
        {POKERTYPE_FLUSH, "As Qs 10s 8s 6s"},
        {POKERTYPE_STRAIGHT, "9s 10d Jh Qc Ks"},
        {POKERTYPE_BACKSTRAIGHTFLUSH, "As 2s 3s 4s 5s"},
        {POKERTYPE_TWOPAIR, "As Ad Ks Kd"},
        {POKERTYPE_FOUR, "As Ad Ah Ac"},
        {POKERTYPE_ROYALSTRAIGHTFLUSH, "10s Js Qs Ks As"},
        {POKERTYPE_NONE, ""},
    };
    for (Case const& c : cases) {
        CCard deck = FullDeck();
        Cards cards;
        // Without a count, only the cards of the pattern itself are taken: two pair gives four
        // cards and POKERTYPE_NONE gives none. Each pattern avoids a better kind, so the flush
        // skips every other number and the straight stops at the king, as an ace would make it a
        // mountain.
        CPokerRules::MakePokerCard(&deck, c.kind, &cards);
        EXPECT_EQ(HandText(cards), c.cards);
        EXPECT_EQ(deck.TotalCard(), kDeckCards - cards.TotalVector());
    }
}

TEST(CardMaker, LeavesWhatADeckDoesNotHave) {
    // No fives: the deck keeps its order.
    CCard deck = Hand("Ks As 2d 3h 4c 6s");
    CCard const before = deck;
    Cards cards;
    CPokerRules::MakePokerCard(&deck, POKERTYPE_BACKSTRAIGHT, &cards, 7);
    EXPECT_TRUE(cards.IsEmpty());
    EXPECT_EQ(HandText(deck), HandText(before));

    // Half of a full house stays, without fillers.
    deck = Hand("3c 3h 3s 9d Kc");
    CPokerRules::MakePokerCard(&deck, POKERTYPE_FULLHOUSE, &cards, 7);
    // The three threes have left the deck even though no pair could be found for them, so a caller
    // cannot count on getting the whole pattern.
    EXPECT_EQ(HandText(cards), "3s 3h 3c");
    EXPECT_EQ(HandText(deck), "9d Kc");

    // A deck that runs out ends the search.
    deck = Hand("3c 3h 9d");
    CPokerRules::MakePokerCard(&deck, POKERTYPE_ONEPAIR, &cards, 7);
    EXPECT_LE(cards.TotalVector(), 3);
    CPokerRules::MakePokerRestCard(&deck, &cards, 7);
    EXPECT_LE(cards.TotalVector(), 3);
    // More cards are asked for than a deck holds, so the making has to stop at 52 at the latest.
    CPokerRules::MakePokerCard(POKERTYPE_NONE, &cards, 60, -1);
    EXPECT_LE(cards.TotalVector(), kDeckCards);
}

TEST(CardMaker, FillsAHandUp) {
    CPokerRules rules;
    for (char const* text : {"Ks Kd", "As 5d 9h", "2h 4h 6h 8h 10h", "7c 7d 7h 2s 2d", ""}) {
        Cards hand;
        CCard values = Hand(text);
        CPokerRules::ConvertIndexToCard(&hand, &values);
        int const kind = rules.SetPokerRules(&hand);
        CCard deck = FullDeck();
        // The hand's own cards must leave the deck before the filling, or they could be dealt a
        // second time.
        CPokerRules::RemoveAllCard(&deck, &hand);
        CPokerRules::MakePokerRestCard(&deck, &hand, 7);
        EXPECT_EQ(hand.TotalVector(), 7);
        EXPECT_EQ(deck.TotalCard(), kDeckCards - 7);
        // The heart flush must not grow into a straight flush, nor the full house into four
        // sevens. The empty hand must stay without any kind.
        EXPECT_EQ(rules.SetPokerRules(&hand), kind) << HandText(hand);
    }
}

TEST(CardMaker, ShufflesEveryDeckAnew) {
    CPokerRules rules;
    rules.MakeAllCard(kDeckCards);
    CCard first;
    // Keeps the order from before the shuffle, which works on m_vDeck itself.
    first.SetVector(&rules.m_vDeck);
    rules.ShuffleAllCard();
    EXPECT_NE(HandText(first), HandText(rules.m_vDeck));
    rules.m_vDeck.Sort_VectorDescend(CCard::CardTypeNumVector);
    EXPECT_EQ(HandText(rules.m_vDeck), HandText(FullDeck()));

    Cards ace;
    ace.AddVector(tagCard(0));
    CCard deck = FullDeck();
    CPokerRules::RemoveAllCard(&deck, &ace);
    // Value 0 is the ace of spades. The rest starts with the other aces and then the twos, so this
    // deck runs number by number and not by value, where 2s would follow at once.
    EXPECT_EQ(HandText(deck).substr(0, 11), "Ad Ah Ac 2s");
    EXPECT_FALSE(CPokerRules::ShuffleAllCard(nullptr));
}

}  // namespace
