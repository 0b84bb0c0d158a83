/*
 * Checks how four-card Baduki hands are rated, which of their cards count, and how two hands
 * compare. SetMakeBadukiRules does the whole job for a list of cards, while the exhaustive test
 * feeds a rules object card by card and runs the steps itself. Both leave the kind in
 * m_eBadukiType, and the level joins that kind with the numbers of the hand, so that levels
 * compare as plain integers. The last test goes through CGameRules, which picks the rules by game
 * type.
 */
#include "Games/Poker/Rules/BadukiRules.h"

#include <gtest/gtest.h>

#include <map>

#include "Games/Poker/Rules/GameRules.h"
#include "Games/Poker/Rules/PokerCodes.h"
#include "Library/Base/Texts/UnicodeTo.h"
#include "Tests/Games/Poker/Hands.h"

namespace {

TEST(BadukiRules, ChooseTheCardsThatCount) {
    struct Case {
        char const* hand;
        eBadukiType kind;
        // One bit for each number in the hand, with the ace as bit 0 and the king as bit 12. For A
        // 2 3 5 that is 1 + 2 + 4 + 16 = 23. Cards that do not count still set their bits: "As 2s
        // 3h 4d" gives 15 although 2s is left over.
        unsigned mask;
        // In ascending order of number, whatever the order in the hand.
        char const* chosen;
        char const* remaining;
    } const cases[] = {
        {"As 2d 3h 4c", BADUKITYPE_GOLFMADE, 15, "As 2d 3h 4c", ""},
        {"5c 3h 2d As", BADUKITYPE_SECONDMADE, 23, "As 2d 3h 5c", ""},
        {"As 2d 4h 5c", BADUKITYPE_THIRDMADE, 27, "As 2d 4h 5c", ""},
        {"As 3d 4h 5c", BADUKITYPE_MADE, 29, "As 3d 4h 5c", ""},
        {"2s 3d 4h 5c", BADUKITYPE_MADE, 30, "2s 3d 4h 5c", ""},
        {"As 2s 3h 4d", BADUKITYPE_BASE, 15, "As 3h 4d", "2s"},
        {"Ks Kd Kh Kc", BADUKITYPE_NOBASE, 0x1000, "Ks", "Kd Kh Kc"},
        // Rated by its suits and numbers, though only two of the cards can count.
        {"2s 3s Ah Ad", BADUKITYPE_BASE, 7, "Ad 2s", "3s Ah"},
        {"", BADUKITYPE_NONE, 0, "", ""},
    };
    CBadukiRules rules;
    CTVector<int> chosen;
    CTVector<int> remaining;
    for (Case const& c : cases) {
        CCard hand = Hand(c.hand);
        rules.SetMakeBadukiRules(&chosen, &remaining, &hand, 0, 0);
        EXPECT_EQ(rules.m_eBadukiType, c.kind) << c.hand;
        // The mask is negated in unsigned arithmetic so that lower cards give a larger value: 0u -
        // 15 is greater than 0u - 23. An empty hand has mask 0 and stays at 0, the lowest value.
        EXPECT_EQ(rules.m_tLevel.GetInt(0), 0u - c.mask) << c.hand;
        EXPECT_EQ(rules.m_tLevel.GetInt(1), static_cast<unsigned>(c.kind)) << c.hand;
        EXPECT_EQ(HandText(chosen).size(), std::string(c.chosen).size()) << c.hand;
        // With four kings, any one of them may be the card that counts, so only the length of the
        // text is compared above.
        if (c.kind != BADUKITYPE_NOBASE) {
            EXPECT_EQ(HandText(chosen), c.chosen);
            EXPECT_EQ(HandText(remaining), c.remaining);
        }
    }
}

TEST(BadukiRules, KnowAllHands) {
    std::map<int, int> counts;
    CBadukiRules rules;
    for (int a = 0; a < kDeckCards; ++a) {
        for (int b = a + 1; b < kDeckCards; ++b) {
            for (int c = b + 1; c < kDeckCards; ++c) {
                for (int d = c + 1; d < kDeckCards; ++d) {
                    // The same rules object serves each hand, so it is reset before the four cards
                    // go in. SetCheckTable has to follow the cards and come before BadukiCheck,
                    // after which the kind is read.
                    rules.DelBadukiCard();
                    for (int const value : {a, b, c, d}) rules.AddTCard(tagCard(value));
                    rules.SetCheckTable();
                    rules.BadukiCheck(nullptr, nullptr);
                    ++counts[rules.m_eBadukiType];
                }
            }
        }
    }
    // The counts add up to the 270,725 ways to take 4 cards out of 52. Four different numbers in
    // four different suits make 715 * 24 = 17,160 hands. Three sets of numbers have kinds of their
    // own with 24 hands each, which leaves 17,088 for the plain made hand.
    EXPECT_EQ(counts, (std::map<int, int>{{BADUKITYPE_NOBASE, 2'873},
                                          {BADUKITYPE_TWOBASE, 85'956},
                                          {BADUKITYPE_BASE, 164'736},
                                          {BADUKITYPE_MADE, 17'088},
                                          {BADUKITYPE_THIRDMADE, 24},
                                          {BADUKITYPE_SECONDMADE, 24},
                                          {BADUKITYPE_GOLFMADE, 24}}));
}

TEST(BadukiRules, CompareAsTheirLevels) {
    // Strongest first. The fifth hand beats the sixth by kind alone, as its mask of 30 is worse
    // than 15, so the kind must outweigh the mask in the level.
    char const* const order[] = {"As 2d 3h 4c", "As 2d 3h 5c", "As 2d 4h 5c", "As 3d 4h 5c",
                                 "2s 3d 4h 5c", "As 2d 3h 4h", "2s 3d Kh 5h", "As Ad 2s 2d"};
    for (std::size_t i = 1; i < std::size(order); ++i) {
        CBadukiRules better;
        CBadukiRules worse;
        CCard first = Hand(order[i - 1]);
        CCard second = Hand(order[i]);
        better.SetMakeBadukiRules(nullptr, nullptr, &first, 0, 0);
        worse.SetMakeBadukiRules(nullptr, nullptr, &second, 0, 0);
        EXPECT_GT(better.m_tLevel.value, worse.m_tLevel.value) << order[i];
        EXPECT_EQ(better.OverCheck(&worse), 1);
        EXPECT_EQ(worse.OverCheck(&better), -1);
        EXPECT_EQ(better.OverCheck(&better), 0);
    }
}

TEST(BadukiRules, HaveTextsForEachKind) {
    EXPECT_EQ(CBadukiRules::GetBadukiTypeValue(BADUKITYPE_GOLFMADE), 10'000'000);
    // The golf hand is kind 7, so 8 lies past the last kind and gets the fallback value 1.
    EXPECT_EQ(CBadukiRules::GetBadukiTypeValue(static_cast<eBadukiType>(8)), 1);
    EXPECT_EQ(CBadukiRules::GetBadukiCardAlphaBetString(BADUKITYPE_NOBASE), "");
    EXPECT_EQ(UnicodeTo::AsciiToUTF8(CBadukiRules::GetBadukiCardString(BADUKITYPE_GOLFMADE)), "골프메이드");
}

TEST(GameRules, AskTheRulesOfTheGame) {
    CGameRules rules;
    CCard golf = Hand("As 2d 3h 4c");
    EXPECT_EQ(rules.SetMakeRules(GAMETYPE_BADUKI, nullptr, nullptr, &golf, 0, 0), tagHyperUInt(0u - 15, 7));
    EXPECT_EQ(rules.GetMakeType(GAMETYPE_BADUKI), BADUKITYPE_GOLFMADE);
    // Game type 3 has no rules here, and the level is then 0.
    EXPECT_EQ(rules.SetMakeRules(3, nullptr, nullptr, &golf, 0, 0).value, 0u);

    CCard pair = Hand("As Ad 3h");
    CTVector<int> made;
    tagHyperUInt const level = rules.SetMakeRules(GAMETYPE_7POKER, &made, nullptr, &pair, 0, 0);
    EXPECT_EQ(HandText(made), "As Ad");
    // Made as seven-card poker but asked as Holdom: both games share one set of poker rules and
    // its last result.
    EXPECT_EQ(rules.GetMakeType(GAMETYPE_HOLDOM), POKERTYPE_ONEPAIR);
    EXPECT_EQ(CGameRules::GetGameCardAlphaBetString(GAMETYPE_HOLDOM, level), "OnePair");
    EXPECT_EQ(CGameRules::GetGameCardAlphaBetString(5, level), "-");
}

}  // namespace
