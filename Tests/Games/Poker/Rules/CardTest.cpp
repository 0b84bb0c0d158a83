/*
 * Pins down how a card is encoded, ranked, written as text and sorted. A value is suit * 13 +
 * number, with the suits in the order spade, diamond, heart, club and the ace as number 0. Number
 * 13 stands for the ace as well, where it ranks above the king. Sorting and searching go by the
 * plain number and so treat the ace as the lowest card, unlike CardTable and CardBits.
 */
#include "Games/Poker/Rules/Card.h"

#include <gtest/gtest.h>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Tests/Games/Poker/Hands.h"

namespace {

TEST(Card, IsAValueOrASuitAndANumber) {
    for (int value = 0; value < kDeckCards; ++value) EXPECT_EQ(tagCard(value).CardValue(), value);
    EXPECT_EQ(tagCard(51), tagCard(3, 12));
    EXPECT_TRUE(tagCard(2, 13).IsCard(2, 0));
    EXPECT_TRUE(tagCard(2, 13).IsCard(2, 13));
    // Suits wrap after four: suit 5 becomes 1, and 1 * 13 + 2 is 15.
    EXPECT_EQ(tagCard(5, 2).CardValue(), 15);

    EXPECT_TRUE(tagCard(-1).IsEmpty());
    tagCard card(7);
    card.SetCardValue(-7);
    EXPECT_EQ(card, tagCard());
    // Any negative value empties the card to suit -1 and number -1, which reads back as -13 - 1 =
    // -14 and not as the value that was set.
    EXPECT_EQ(card.CardValue(), -14);
}

TEST(Card, RanksTheAceAboveTheKing) {
    EXPECT_EQ(tagCard::CardTable(0), 14);
    EXPECT_EQ(tagCard::CardTable(13), 14);
    EXPECT_EQ(tagCard::CardTable(12), 13);
    // The two has bit 0 and the ace bit 12, above the king. Numbers outside 0 to 13 give no bit.
    EXPECT_EQ(tagCard::CardBits(0), 0x1000);
    EXPECT_EQ(tagCard::CardBits(13), 0x1000);
    EXPECT_EQ(tagCard::CardBits(1), 1);
    EXPECT_EQ(tagCard::CardBits(14), 0);
    EXPECT_EQ(tagCard::CardBits(-1), 0);
    // Spades have the highest bit and clubs the lowest, so a larger value means a better suit.
    EXPECT_EQ(tagCard::CardBitsType(0), 8);
    EXPECT_EQ(tagCard::CardBitsType(3), 1);
    EXPECT_EQ(tagCard::CardBitsType(4), 0);
}

TEST(Card, SpansNumbersTheShorterWay) {
    EXPECT_EQ(tagCard::CardDiff(0, 12), 2);
    EXPECT_EQ(tagCard::CardDiff(1, 0), 2);
    EXPECT_EQ(tagCard::CardDiff(4, 4), 1);
    // Both ends are counted, and the ace takes the nearer side. From ace to 7 it is 7 cards with a
    // low ace but 8 with a high one; from ace to 8 the high ace is shorter, 14 - 8 + 1 = 7.
    EXPECT_EQ(tagCard::CardDiff(0, 6), 7);
    EXPECT_EQ(tagCard::CardDiff(0, 7), 7);
    EXPECT_EQ(tagCard::CardDiff(12, 1), 12);
}

TEST(Card, HasTextsInTheHostsCodePage) {
    auto const text = [](int value) { return UnicodeTo::AsciiToUTF8(tagCard::CardString(value)); };
    EXPECT_EQ(text(5), "05[♠6]");
    EXPECT_EQ(text(13), "13[◆A]");
    EXPECT_EQ(text(35), "35[♥10]");
    EXPECT_EQ(text(51), "51[♣K]");
    EXPECT_EQ(text(-1), "-1[--]");
    EXPECT_EQ(UnicodeTo::AsciiToUTF8(tagCard::CardTypeString(5)), "◇");
    EXPECT_EQ(tagCard::CardTypeString(8), "-");
    EXPECT_EQ(tagCard::CardNumString(13), "A");
}

TEST(Card, ListsFindTheirHighestAndLowest) {
    CCard cards = Hand("As Ks Kd");
    // The result is a position, not a number. Of the two kings the later one is found, and the ace
    // counts as the lowest.
    EXPECT_EQ(cards.FindMaxNum(), 2);
    EXPECT_EQ(cards.FindMinNum(), 0);
    EXPECT_EQ(Hand("6s Ad Ah").FindMinNum(), 2);
    EXPECT_EQ(Hand("6s 8d 5h").FindMinNum(), 2);
    EXPECT_EQ(CCard().FindMaxNum(), -1);
}

TEST(Card, ListsSortByNumberSuitAndValue) {
    // Numbers and suits rise together in these cards, from As (0, 0) to Kc (12, 3), so all three
    // sorts must give the same order.
    CCard cards = Hand("5h As Kc 2d");
    CTCard records;
    for (int const value : cards) records.AddTCard(tagCard(value));

    struct Case {
        void (CCard::*sort)(bool);
        void (CTCard::*sortRecords)(bool);
        char const* largestFirst;
        char const* smallestFirst;
    } const cases[] = {
        {&CCard::SortCardNum, &CTCard::SortCardNum, "Kc 5h 2d As", "As 2d 5h Kc"},
        {&CCard::SortCardType, &CTCard::SortCardType, "Kc 5h 2d As", "As 2d 5h Kc"},
        {&CCard::SortCardTypeAndNum, &CTCard::SortCardTypeAndNum, "Kc 5h 2d As", "As 2d 5h Kc"},
    };
    for (Case const& c : cases) {
        for (bool const largestFirst : {true, false}) {
            (cards.*c.sort)(largestFirst);
            (records.*c.sortRecords)(largestFirst);
            EXPECT_EQ(HandText(cards), largestFirst ? c.largestFirst : c.smallestFirst);
            EXPECT_EQ(HandText(records), HandText(cards));
        }
    }

    // No card lies beyond all others.
    cards.AddCard(-1);
    cards.SortCardNum(true);
    EXPECT_EQ(cards.front(), -1);
}

}  // namespace
