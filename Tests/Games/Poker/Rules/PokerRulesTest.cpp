/*
 * Checks how poker hands are judged: the kind, the cards that make it, the kickers, the level, and
 * the counts of what further cards would make. Hands are written as text, turned into card values,
 * judged, and the results turned back into text to compare. A value is suit * 13 + number, with
 * the suits in the order s, d, h, c and the ace as number 0, so 6s is 5 and Ad is 13. Fixed
 * examples are used throughout, except for one test that compares the rules with a separately
 * built grid for random hands.
 */
#include "Games/Poker/Rules/PokerRules.h"

#include <gtest/gtest.h>

#include <random>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Tests/Games/Poker/Hands.h"
#include "Tests/Support/Soak.h"

namespace {

// Cuts the hand from one shuffled deck, so no card comes twice. count must not exceed the deck, or
// resize would add filler cards. The caller's generator moves on, so one seed gives a repeatable
// series of hands.
CCard RandomHand(std::mt19937& random, int count) {
    CCard deck;
    deck.MakeGen(kDeckCards);
    std::shuffle(deck.begin(), deck.end(), random);
    deck.resize(count);
    return deck;
}

// The cases fix the choices between competing hands. A-2-3-4-5 beats the run up to 6, a straight
// doesn't wrap from king over ace to 2, and of two triples the lower one gives only a pair to the
// full house. Cards of equal number come in suit order, and kickers fill the hand up to five cards
// at most: a third pair gives just its first card, Qh.
TEST(PokerRules, NamesTheCardsThatMakeAHandAndItsKickers) {
    struct Case {
        char const* hand;
        ePokerType kind;
        char const* made;
        char const* kickers;
    } const cases[] = {
        {"", POKERTYPE_NONE, "", ""},
        {"Ah 2h 3h 4h 5h 6h", POKERTYPE_BACKSTRAIGHTFLUSH, "Ah 2h 3h 4h 5h", ""},
        {"9s 10s Js Qs Ks As", POKERTYPE_ROYALSTRAIGHTFLUSH, "As Ks Qs Js 10s", ""},
        {"5d 6d 7d 8d 9d 10d Kc", POKERTYPE_STRAIGHTFLUSH, "10d 9d 8d 7d 6d", ""},
        {"Ah 2c 3h 4s 5h 6d", POKERTYPE_BACKSTRAIGHT, "Ah 2c 3h 4s 5h", ""},
        {"10h Jc Qh Ks Ad 9d", POKERTYPE_MOUNTAIN, "Ad Ks Qh Jc 10h", ""},
        {"Qh Kc As 2d 3s", POKERTYPE_NONE, "", "As Kc Qh 3s 2d"},
        {"2h 9h Jh Kh 3h 4s 5s", POKERTYPE_FLUSH, "Kh Jh 9h 3h 2h", ""},
        {"Ks Kd Kc 5s 5d 5h 2c", POKERTYPE_FULLHOUSE, "Ks Kd Kc 5s 5d", ""},
        {"Ks Kd Kc 5s 5d Qh Qc", POKERTYPE_FULLHOUSE, "Ks Kd Kc Qh Qc", ""},
        {"As Ad Ks Kd Qh Qc 9c", POKERTYPE_TWOPAIR, "As Ad Ks Kd", "Qh"},
        {"As Ad Ah Ac Kh Kc Ks", POKERTYPE_FOUR, "As Ad Ah Ac", "Ks"},
        {"7c 7s 7d 2c Jh Qs 4d", POKERTYPE_THREE, "7s 7d 7c", "Qs Jh"},
        {"4c 4s", POKERTYPE_ONEPAIR, "4s 4c", ""},
        {"4c 4s 9d 8h Kd Ah 2c", POKERTYPE_ONEPAIR, "4s 4c", "Ah Kd 9d"},
    };
    // The same object and lists serve every case, so a call has to clear what the last one left.
    // Cases with empty results after full ones would show leftovers.
    CPokerRules rules;
    CTVector<int> made;
    CTVector<int> kickers;
    for (Case const& c : cases) {
        CCard hand = Hand(c.hand);
        rules.SetMakePokerRules(&made, &kickers, &hand, 0, 0);
        EXPECT_EQ(rules.m_nPokerType, c.kind) << c.hand;
        EXPECT_EQ(HandText(made), c.made) << c.hand;
        EXPECT_EQ(HandText(kickers), c.kickers) << c.hand;
    }
}

TEST(PokerRules, JudgeARangeOfTheCards) {
    CPokerRules rules;
    CCard hand = Hand("As Ad Ah 2s 5d 9c Jh");
    // Starts at index 3, leaving out the three aces. The 0 after it means up to the end of the
    // hand.
    rules.SetMakePokerRules(nullptr, nullptr, &hand, 3, 0);
    EXPECT_EQ(HandText(rules.m_vKickers), "Jh 9c 5d 2s");
    rules.SetMakePokerRules(nullptr, nullptr, &hand, 1, 2);
    EXPECT_EQ(HandText(rules.m_vMade), "Ad Ah");
    // A start beyond the seven cards is brought back to the last one, so only Jh is judged.
    rules.SetMakePokerRules(nullptr, nullptr, &hand, 99, 99);
    EXPECT_EQ(HandText(rules.m_vKickers), "Jh");

    // The forms for records and for arguments
    CTVector<tagCard> cards;
    CTVector<tagCard> made;
    CPokerRules::ConvertIndexToCard(&cards, &hand);
    // A default record is no card: the result below is still that of the seven real ones.
    cards.AddVector(tagCard());
    rules.SetMakePokerRules(&made, nullptr, &cards, 0, 0);
    EXPECT_EQ(HandText(made), "As Ad Ah");
    EXPECT_EQ(HandText(rules.m_vKickers), "Jh 9c");
    // -1 ends the arguments. 1 and 14 are 2s and 2d, while 27, the 2h behind the -1, no longer
    // counts. In the next call it stands before the -1 and makes three of a kind.
    rules.SetMakePokerRules(&made, nullptr, 1, 14, -1, 27);
    EXPECT_EQ(HandText(made), "2s 2d");
    EXPECT_EQ(rules.SetPokerRules(1, 14, 27, -1), POKERTYPE_THREE);
}

/// What the rules say of random hands holds for the grid's own sums and searches, and for the level of the lists.
TEST(PokerRules, AgreeWithTheirGrid) {
    std::mt19937 random(SoakSeed());
    CPokerRules rules;
    for (int round = 0; round < SoakCount(50'000); ++round) {
        // Gives 0 to 11 cards, so the empty hand and hands beyond seven cards are covered too.
        CCard hand = RandomHand(random, static_cast<int>(random() % 12));
        rules.SetMakePokerRules(nullptr, nullptr, &hand, 0, 0);
        std::string const text = HandText(hand);

        CTVVector<int> grid;
        grid.CreateVector(16, 5, 0);
        for (int const value : hand) {
            grid.ChangeVector(value % 13, value / 13, 1);
            if (value % 13 == 0) grid.ChangeVector(13, value / 13, 1);
        }
        std::vector<tagLineCol> suitRuns;
        std::vector<tagLineCol> numberRuns;
        grid.SumLineColVector(1, 13, 0, 3, 14, 4);
        grid.ContinueLineVector(0, 13, 0, 3, 15, 0, false, &suitRuns);
        grid.ContinueLineColsVector(0, 13, 0, 3, 15, 4, 0, false, &numberRuns);
        // The corner where the sums of lines and columns meet is zero in the rules' grid, so it is
        // cleared here before the two are compared.
        grid.ChangeVector(14, 4, 0);
        // The casts limit the comparison to the grid, the base that both objects share.
        ASSERT_EQ(static_cast<CIntLines&>(rules), static_cast<CIntLines&>(grid)) << text;
        ASSERT_EQ(*rules.m_vSuitRuns.GetVectorPtr(), suitRuns) << text;
        ASSERT_EQ(*rules.m_vNumberRuns.GetVectorPtr(), numberRuns) << text;

        auto const kind = static_cast<ePokerType>(rules.m_nPokerType);
        // The level must follow from the kind and the two lists alone, so that it can be worked
        // out again from stored results.
        ASSERT_EQ(CPokerRules::MakeLevel(kind, &rules.m_vMade, &rules.m_vKickers).value, rules.m_tLevel.value) << text;

        // A caller may fill the grid and have it judged.
        CPokerRules byGrid;
        for (int line = 0; line < 14; ++line) byGrid[line] = rules[line];
        CTVector<tagCard> made;
        CTVector<tagCard> kickers;
        byGrid.MakeRules(&made, &kickers);
        ASSERT_EQ(byGrid.m_tLevel, rules.m_tLevel) << text;
        ASSERT_EQ(HandText(made) + HandText(kickers), HandText(rules.m_vMade) + HandText(rules.m_vKickers));
    }
}

// A lower kind is refused and leaves the stored one as it is; the same kind again is accepted.
TEST(PokerRules, OnlyRaiseTheKind) {
    CPokerRules rules;
    EXPECT_TRUE(rules.SetPokerRulesType(POKERTYPE_FULLHOUSE));
    EXPECT_FALSE(rules.SetPokerRulesType(POKERTYPE_FLUSH));
    EXPECT_TRUE(rules.SetPokerRulesType(POKERTYPE_FULLHOUSE));
    EXPECT_EQ(rules.m_nPokerType, POKERTYPE_FULLHOUSE);
}

TEST(PokerRules, PickCards) {
    CPokerRules rules;
    CCard hand = Hand("As Ks 9s 5s 2s Kd Ad 5d 4d 3d 2d");
    rules.SetPokerRules(&hand);
    CTVector<tagCard> cards;
    // Spades have five cards here and diamonds six. Asking for five gives the spades, the highest
    // card first.
    EXPECT_TRUE(rules.MakeMaxSameColCard(CPokerRules::kCountLine, 5, &cards, 5));
    EXPECT_EQ(HandText(cards), "As Ks 9s 5s 2s");
    // No suit has seven cards, and the failed call also empties the list of the five it held.
    EXPECT_FALSE(rules.MakeMaxSameColCard(CPokerRules::kCountLine, 7, &cards, 5));
    EXPECT_TRUE(cards.IsEmpty());

    EXPECT_TRUE(rules.MakeSameLineCard(13, &cards, 2));
    EXPECT_TRUE(rules.MakeFirstCard(&cards, 3));
    EXPECT_EQ(HandText(cards), "As Ad Ks");
    // The suit comes first, then the number, with 13 for the ace: Ad is in the list, Ah isn't.
    EXPECT_TRUE(CPokerRules::FindCard(&cards, 1, 13));
    EXPECT_FALSE(CPokerRules::FindCard(&cards, 2, 0));

    cards.DelVector();
    tagLineCol run(0, 4);
    EXPECT_FALSE(rules.MakeLineColCard(&run, &cards, 6, false));
    EXPECT_EQ(HandText(cards), "As 2s 3d 4d 5s");
    EXPECT_FALSE(rules.MakeLineColCard(nullptr, &cards, 6, false));
}

TEST(PokerRules, HaveTextsForEachKind) {
    // The kind sits in a level above the lowest 16 bits, hence the shift.
    EXPECT_EQ(CPokerRules::GetPokerCardAlphaBetString(tagHyperUInt(0, 1024u << 16)), "Stiful");
    EXPECT_EQ(CPokerRules::GetPokerCardAlphaBetString(static_cast<ePokerType>(3)), "NoPair");
    EXPECT_EQ(CPokerRules::GetPokerCardValueString(POKERTYPE_MOUNTAIN), "POKERTYPE_MOUNTAIN");
    EXPECT_EQ(UnicodeTo::AsciiToUTF8(CPokerRules::GetPokerCardString(POKERTYPE_FLUSH)), "플러쉬");
}

TEST(PokerRules, SortLevels) {
    CPokerRules::Levels levels;
    for (unsigned level : {5u, 9u, 2u}) levels.AddVector(static_cast<int>(level), tagHyperUInt(0, level));
    // Despite the name, the highest level comes first: 5, 9, 2 becomes 9, 5, 2.
    levels.Sort_VectorAscend(CPokerRules::GetHyperUInt, CPokerRules::SwapHyperInt);
    EXPECT_EQ(levels[0].first, 9);
    EXPECT_EQ(levels[2].first, 2);
    EXPECT_EQ(CPokerRules::CmpHyperInt_Result(&levels, 0, 1), 1);
    EXPECT_EQ(CPokerRules::CmpHyperInt_Result(&levels, 2, 1), -1);
    // Index 3 is past the end, and such a comparison gives a tie.
    EXPECT_EQ(CPokerRules::CmpHyperInt_Result(&levels, 2, 3), 0);
    levels[0].first = -1;
    // An entry whose first value is negative counts as level 0, though its stored level is still
    // 9.
    EXPECT_EQ(CPokerRules::GetHyperUInt(&levels, 0), 0u);
}

TEST(PokerRules, RateTheFirstTwoCards) {
    struct Case {
        char const* hand;
        int score;
        int band;
        int row;
    } const cases[] = {
        {"As Ah", 87, 64, 0}, {"2s 2c", 15, 1, 6},   {"As Ks", 68, 64, 0}, {"As Kc", 56, 32, 1}, {"As 2s", 57, 32, 1},
        {"Ks Qh", 52, 16, 2}, {"10d 9d", 52, 16, 2}, {"As 7c", 21, 2, 5},  {"7s 2c", 9, 0, 7},
    };
    CPokerRules rules;
    for (Case const& c : cases) {
        CCard hand = Hand(c.hand);
        rules.SetCheckPokerRules(&hand);
        // The level packs the band above the score: As Ah gives 64 << 16 | 87.
        EXPECT_EQ(rules.m_tLevel.value, static_cast<unsigned>(c.band << 16 | c.score)) << c.hand;
        EXPECT_EQ(CPokerRules::CheckLevelToArray(c.band), c.row);
    }
    // The highest bit decides the row: 0x60 is 64 + 32 and goes to row 0 like 64. A band above 64
    // falls to row 7, the same as band 0.
    EXPECT_EQ(CPokerRules::CheckLevelToArray(0x60), 0);
    EXPECT_EQ(CPokerRules::CheckLevelToArray(0x80), 7);
    EXPECT_EQ(CPokerRules::CheckLevel(nullptr, nullptr).value, 0u);

    // Any other number of cards is judged as a hand, and the level stays.
    CCard three = Hand("As Ad Ah");
    rules.SetCheckPokerRules(&three);
    EXPECT_EQ(rules.m_nPokerType, POKERTYPE_THREE);
    // 9 is left from 7s 2c, the last case above, whose level is 0 << 16 | 9. A new last case would
    // change this number.
    EXPECT_EQ(rules.m_tLevel.value, 9u);
}

int CountOf(CPokerRules::Counts const& counts, ePokerType kind) {
    // No real count is -1, so a kind the search doesn't fill in can't be taken for one counted
    // zero times.
    int count = -1;
    counts.FindBeginVector(kind, count);
    return count;
}

// Each draw is counted under a single kind, so the sum tells how many draws were judged.
int Sum(CPokerRules::Counts const& counts) {
    int sum = 0;
    for (auto const& [kind, count] : counts) sum += count;
    return sum;
}

TEST(PokerRules, CountWhatOneMoreCardMakes) {
    CPokerRules::Counts counts;
    CCard held = Hand("As Ks");
    // The cast gives the null a type, as a bare nullptr would fit any pointer. With two cards
    // held, 50 are left: three aces and three kings make a pair, the other 44 nothing.
    CPokerRules::MakePokerCardProbability(&held, static_cast<CTVector<int>*>(nullptr), &counts);
    EXPECT_EQ(CountOf(counts, POKERTYPE_ONEPAIR), 6);
    EXPECT_EQ(CountOf(counts, POKERTYPE_NONE), 44);

    held = Hand("As Ks Qs Js");
    // The counts start anew with this call. 48 cards are left: 10s makes the royal flush, the 8
    // other spades a flush, the 3 other tens a straight, 12 cards a pair and 24 nothing.
    CPokerRules::MakePokerCardProbability(&held, static_cast<CTVector<int>*>(nullptr), &counts);
    EXPECT_EQ(CountOf(counts, POKERTYPE_ROYALSTRAIGHTFLUSH), 1);
    EXPECT_EQ(CountOf(counts, POKERTYPE_FLUSH), 8);
    EXPECT_EQ(CountOf(counts, POKERTYPE_MOUNTAIN), 3);
    EXPECT_EQ(CountOf(counts, POKERTYPE_ONEPAIR), 12);
    EXPECT_EQ(CountOf(counts, POKERTYPE_NONE), 24);
    EXPECT_EQ(CPokerRules::ProbabilityLevel(&counts, nullptr).value, 0x0861'0001'0001'0000u);
    // Passing the held cards changes only the lowest 16 bits, so they can only break a tie between
    // equal chances.
    EXPECT_EQ(CPokerRules::ProbabilityLevel(&counts, &held).value, 0x0861'0001'0001'1E00u);
    EXPECT_EQ(CPokerRules::ProbabilityLevel(nullptr, &held).value, 0u);

    CCard known = Hand("10s");
    // A known card can't be drawn any more: without 10s the royal flush has a count of 0, and 47
    // draws remain.
    CPokerRules::MakePokerCardProbability(&held, &known, &counts);
    EXPECT_EQ(CountOf(counts, POKERTYPE_ROYALSTRAIGHTFLUSH), 0);
    EXPECT_EQ(Sum(counts), 47);
}

TEST(PokerRules, CountWhatMoreCardsMakeInEveryOrder) {
    CCard held = Hand("As Ks Qs Js");
    CTVVector<int> unseen;
    unseen.CreateVector(13, 4, 1);
    // 1 marks a card that can still be drawn. The grid and the hand serve all the calls below, so
    // a call must leave them as it found them.
    for (int const value : held) unseen.ChangeVector(value % 13, value / 13, 0);

    CPokerRules::Counts one;
    CPokerRules::MakePokerCardProbabilityCnt(&unseen, &held, &one, 5);
    EXPECT_EQ(Sum(one), 48);
    EXPECT_EQ(CountOf(one, POKERTYPE_FLUSH), 8);

    CPokerRules::Counts two;
    CPokerRules::MakePokerCardProbabilityCnt(&unseen, &held, &two, 6);
    // The last argument is the size of the full hand, so two cards are drawn here. Each order
    // counts separately: 48 * 47 = 2256.
    EXPECT_EQ(Sum(two), 48 * 47);
    // 10s may come first or second, with any of the 47 other cards beside it.
    EXPECT_EQ(CountOf(two, POKERTYPE_ROYALSTRAIGHTFLUSH), 2 * 47);
    // It adds to what is there.
    CPokerRules::MakePokerCardProbabilityCnt(&unseen, &held, &two, 6);
    EXPECT_EQ(Sum(two), 2 * 48 * 47);
}

TEST(PokerRules, TellResultsAsTexts) {
    auto const utf8 = [](std::string const& text) { return UnicodeTo::AsciiToUTF8(text); };
    auto const records = [](char const* text) {
        CTVector<tagCard> cards;
        CCard hand = Hand(text);
        CPokerRules::ConvertIndexToCard(&cards, &hand);
        return cards;
    };
    CCard values = Hand("6s Ad");
    EXPECT_EQ(utf8(CPokerRules::GetCardString(&values)), "05[♠6]||13[◆A]");

    CTVector<tagCard> aces = records("As Ah");
    EXPECT_EQ(utf8(CPokerRules::MakeString(POKERTYPE_ONEPAIR, &aces)), "POKERTYPE_ONEPAIR|[0=A(♠)][26=A(♥)]");
    EXPECT_EQ(CPokerRules::MakeString(POKERTYPE_ONEPAIR, nullptr), "POKERTYPE_ONEPAIR|");

    struct Case {
        ePokerType kind;
        char const* made;
        char const* kickers;
        int limit;
        char const* separator;
        char const* text;
    } const cases[] = {
        {POKERTYPE_TWOPAIR, "Ks Kd 5h 5c", "As", 0, ",", "POKERTYPE_TWOPAIR|K,5"},
        {POKERTYPE_NONE, "", "As Kd 9h 7c 4s", 3, "-", "POKERTYPE_NONE|A-K-9"},
        {POKERTYPE_BACKSTRAIGHT, "As 2d 3h 4c 5s", "", 0, ",", "POKERTYPE_BACKSTRAIGHT|A,2,3,4,5"},
        {POKERTYPE_FULLHOUSE, "10s 10d 10h 4c 4s", "", 0, "/", "POKERTYPE_FULLHOUSE|10/4"},
        {POKERTYPE_FOUR, "Js Jd Jh Jc", "As", 0, ",", "POKERTYPE_FOUR|J"},
    };
    for (Case const& c : cases) {
        // A pair, triple or four is told by one number, a straight by all five. A limit of 0
        // leaves the kicker As out, while 3 tells A, K and 9 of five kickers.
        CTVector<tagCard> made = records(c.made);
        CTVector<tagCard> kickers = records(c.kickers);
        EXPECT_EQ(CPokerRules::MakeString(c.kind, &made, &kickers, c.limit, c.separator), c.text);
    }
}

// Where several cards would do, the higher number wins and then the first free suit: K K 5 5 asks
// for Kh, not a 5, and an empty hand for As.
TEST(PokerRules, WishForTheCardThatCompletesTheBestHand) {
    struct Case {
        char const* hand;
        ePokerType kind;
        char const* wanted;
    } const cases[] = {
        {"5s 6d 8h 9c", POKERTYPE_STRAIGHT, "7s"},
        {"Qs Qh Qc 2d 7h", POKERTYPE_FOUR, "Qd"},
        {"Ks Kd 5h 5c", POKERTYPE_FULLHOUSE, "Kh"},
        {"As 9s 6s 2s Kh", POKERTYPE_FLUSH, "Ks"},
        {"As Kd 7h", POKERTYPE_ONEPAIR, "Ad"},
        {"2s 2d 7h", POKERTYPE_THREE, "2h"},
        {"Ah Kh Qh Jh 4h", POKERTYPE_ROYALSTRAIGHTFLUSH, "10h"},
        {"10c Kc Qc Jc", POKERTYPE_ROYALSTRAIGHTFLUSH, "Ac"},
        {"Ad 2d 4d 5d", POKERTYPE_BACKSTRAIGHTFLUSH, "3d"},
        {"", POKERTYPE_ONEPAIR, "As"},
    };
    CPokerRules rules;
    for (Case const& c : cases) {
        CCard hand = Hand(c.hand);
        int wanted = -2;
        rules.SetEnablePokerRules(wanted, &hand);
        // Rebuilds the text from the value: 35 gives number 9 and suit 2, which is 10h.
        EXPECT_EQ(HandText(CTVector<int>(Hand(c.wanted))), tagCard::CardNumString(wanted % 13) + "sdhc"[wanted / 13])
            << c.hand;
        EXPECT_EQ(rules.m_nPokerType, c.kind) << c.hand;
    }
    int untouched = 7;
    rules.SetEnablePokerRules(untouched, nullptr);
    EXPECT_EQ(untouched, 7);

    tagCard outlined;
    // 11, 37 and 50 are Qs, Qh and Qc, so Qd is wanted. Its suit is 1, but the record form carries
    // 5, four more.
    rules.SetEnablePokerRules(&outlined, 11, 37, 50, -1);
    EXPECT_EQ(outlined, tagCard(5, 11));
}

}  // namespace
