/*
 * Checks a game of flower cards, from the single card up to whole games. Cards are ids from 0 to
 * 49: four for each of twelve months, so that id / 4 is the month, and the bonus cards 48 and 49.
 * A card goes from the deck to a hand or the floor and from there to the captured cards, from
 * which points, sets, missions and penalties are judged. The first tests put cards straight where
 * they need them, while PaeGame plays random games by the moves alone and counts after each step
 * where the cards are.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "Games/Poker/GoStop/PaePlay.h"
#include "Library/Base/Texts/UnicodeTo.h"
#include "Tests/Support/Soak.h"

namespace {

constexpr int kOwn = -1;  ///< The card's own value.

CTVector<int> List(std::initializer_list<int> ids) {
    CTVector<int> list;
    for (int const id : ids) list.AddVector(id);
    return list;
}

// Two players share play, while hand stands apart from the game for tests that need no opponent.
// The point functions write their number of cards to count.
struct Pae : testing::Test {
    Pae() { play.CreatePae(2); }

    // Returns the hand inside play itself, so a change made through it changes the game. The
    // player must be 0 or 1.
    CPaeHand& Hand(int player) {
        CPaeHand* hand = nullptr;
        play.GetPaeHand(player, &hand);
        return *hand;
    }
    // Puts cards among the captured ones directly, without their having been in a hand or on the
    // floor.
    void Capture(int player, std::initializer_list<int> ids) {
        for (int const id : ids) play.AddPaeHave(player, id, kOwn);
    }
    // With -1 for the place, a card goes to the pile of its own month.
    void Lay(std::initializer_list<int> ids) {
        for (int const id : ids) play.AddPaePan(id, -1);
    }

    CPaePlay play;
    CPaeHand hand;
    int count = 0;
};

TEST_F(Pae, DeckHasItsKinds) {
    struct {
        int kinds;
        int cards;
    } const cases[] = {
        {PAEVALUE_GHANG, 5}, {PAEVALUE_10, 9},  {PAEVALUE_5, 10},   {PAEVALUE_HONG, 3},
        {PAEVALUE_CHUNG, 3}, {PAEVALUE_CHO, 3}, {PAEVALUE_BIRD, 3}, {PAEVALUE_BONUS, 2},
    };
    for (int id = 0; id < kPaeDeck; ++id) hand.AddPaeHand(id);
    // A card can be of two kinds at once, as 33 is both a ribbon and a blue one, so the counts add
    // up to more than the deck.
    for (auto const& c : cases) EXPECT_EQ(hand.CntSameValuePaeHand(c.kinds), c.cards) << c.kinds;

    // What a card counts for as junk: the bonus cards 3 and 2, the double ones 2, a plain one 1
    // and a bright nothing.
    int const worths[][2] = {{48, 3}, {49, 2}, {32, 2}, {41, 2}, {47, 2}, {2, 1}, {0, 0}};
    for (auto const& [id, worth] : worths) EXPECT_EQ(tagPae::Of(id).PeValue(), worth) << id;
    EXPECT_EQ(tagPae::Of(44).value, 0xA0);
    EXPECT_EQ(tagPae::Of(33).value, PAEVALUE_5 | PAEVALUE_CHUNG);
    EXPECT_EQ(tagPae::Of(60).value, PAEVALUE_BACK);
    EXPECT_EQ(tagPae::Of(-1).value, 0);
}

TEST_F(Pae, HandHoldsHiddenCards) {
    for (int const id : {51, 51, 7, 7, -1}) hand.AddPaeHand(id);
    // The hidden card 51 may be held twice, but the 7 only once, and -1 isn't taken: 2 + 1 = 3.
    EXPECT_EQ(hand.TotalPaeHand(), 3);
    EXPECT_TRUE(hand.DelPaeHand(7));
    // The hand has no 10, so a hidden card goes in its place. After two of them there is none left
    // to give.
    EXPECT_TRUE(hand.DelPaeHand(10));
    EXPECT_TRUE(hand.DelPaeHand(10));
    EXPECT_FALSE(hand.DelPaeHand(10));

    for (int const id : {14, 9, 13, 8, 12}) hand.AddPaeHand(id);
    CTVector<int> ids;
    EXPECT_FALSE(hand.SameNumPaeHand(0, &ids, true));
    EXPECT_TRUE(hand.SameNumPaeHand(15, &ids, true));
    // The cards of month 3 come out in rising order, though they were added as 14, 13, 12.
    EXPECT_EQ(ids, List({12, 13, 14}));
    int month = -1;
    EXPECT_EQ(hand.CntMaxNumPaeHand(month), 3);
    EXPECT_EQ(month, 3);
}

TEST_F(Pae, CapturedCardsArePoints) {
    struct Case {
        int (CPaeHand::*points)(int&) const;
        std::initializer_list<int> cards;
        int count;
        int worth;
    } const cases[] = {
        {&CPaeHand::PointPaeHave_10, {4, 12, 16, 20, 24, 29}, 6, 2},
        {&CPaeHand::PointPaeHave_10, {4, 12, 16, 20}, 4, 0},
        {&CPaeHand::PointPaeHave_Godori, {4, 12, 16, 29}, 3, 5},
        {&CPaeHand::PointPaeHave_5, {1, 5, 9, 46, 13}, 5, 1},
        {&CPaeHand::PointPaeHave_Hong, {1, 5, 9, 46, 13}, 3, 3},
        {&CPaeHand::PointPaeHave_Chung, {21, 33}, 2, 0},
        {&CPaeHand::PointPaeHave_Cho, {13, 17, 25}, 3, 3},
        {&CPaeHand::PointPaeHave_Pe, {2, 3, 41}, 3, 4},
    };
    for (Case const& c : cases) {
        // One hand serves for all the cases, and what it captured in the last one would add to the
        // points of the next.
        hand.ClearPaeHand();
        for (int const id : c.cards) hand.AddPaeHave(id, kOwn);
        EXPECT_EQ((hand.*c.points)(count), c.worth) << &c - cases;
        EXPECT_EQ(count, c.count) << &c - cases;
    }

    // Three brights are worth 3, but only 2 with the rain card 44 among them. The pair of 0 and 44
    // gives 2 as well, and all five give 15.
    struct Brights {
        std::initializer_list<int> cards;
        int worth;
        bool rain;
    } const brights[] = {
        {{44, 8, 28}, 2, true}, {{0, 8, 28}, 3, false}, {{0, 8, 28, 40, 44}, 15, true}, {{0, 44}, 2, true}};
    for (Brights const& c : brights) {
        hand.ClearPaeHand();
        for (int const id : c.cards) hand.AddPaeHave(id, kOwn);
        // Starts as the opposite of the answer, so the call has to write it even when it is false.
        bool rain = !c.rain;
        EXPECT_EQ(hand.PointPaeHave_Ghang(count, rain), c.worth);
        EXPECT_EQ(rain, c.rain);
    }
}

TEST_F(Pae, SeptemberMovesToTheJunk) {
    EXPECT_EQ(hand.AddPaeHave(32, kOwn), PAEVALUE_10);
    // The card is already there, and adding it again is refused with -1.
    EXPECT_EQ(hand.AddPaeHave(32, kOwn), -1);
    EXPECT_TRUE(hand.MovePaeHave(32, PAEVALUE_PE_2));
    // Card 32 can count as a ten or as double junk. Moving it takes it out of the tens, so it
    // never counts in both.
    EXPECT_EQ(hand.FindPaeHave(32), 1);
    EXPECT_EQ(hand.PointPaeHave_Pe(count), 2);
    EXPECT_TRUE(hand.m_v10.IsEmpty());
    EXPECT_TRUE(hand.DelPaeHave(32));
    EXPECT_EQ(hand.AddPaeHave(32, PAEVALUE_PE_2), 1);
    // Card 33 was never captured, so there is nothing to move.
    EXPECT_FALSE(hand.MovePaeHave(33, kOwn));
}

TEST_F(Pae, FloorHasAPileForEachMonth) {
    Lay({0, 1, 2});
    // Counts the pile of the month that card 3 belongs to, though the 3 itself isn't on the floor.
    EXPECT_EQ(play.SameKindPaePan(3), 3);
    CTVector<int> months;
    EXPECT_EQ(play.GetPaePan_BBuk(&months), 1);
    // The pile of month 0 is listed because three cards lie on it.
    EXPECT_EQ(months, List({0}));
    int month = -1;
    EXPECT_EQ(play.GetPaePanMaxNum(month), 3);
    EXPECT_EQ(month, 0);
    // Ids beyond the deck and below 0 are refused, and the total stays at three.
    for (int const id : {50, 60, -1}) EXPECT_EQ(play.AddPaePan(id, -1), -1);
    EXPECT_EQ(play.TotalPaePan(), 3);
}

TEST_F(Pae, BonusCardLiesOnAPile) {
    Lay({20});
    EXPECT_EQ(play.AddPaePan(49, 5), 5);
    // Without a month the bonus card gets pile 12, which comes after those of the twelve months.
    EXPECT_EQ(play.AddPaePan(48, -1), 12);
    // A month's own cards use places 0 to 3 by id % 4, so the bonus card lies in place 4 behind
    // them.
    EXPECT_EQ(play.m_vGrid[5][4], 49);
    EXPECT_EQ(play.SameKindPaePan(21), 2);
    // This leaves out the bonus card on the pile, while SameKindPaePan above counts it: 1 against
    // 2.
    EXPECT_EQ(play.FindPaeBonus_PanNum(21), 1);
    EXPECT_EQ(play.FindPaeBonus_Pan(49), 5);
    EXPECT_EQ(play.FindPaeBonus_Pan(48), 12);
    play.ClearPaePanNum(5);
    EXPECT_FALSE(play.IsPaePan(49));
    EXPECT_EQ(play.FindPaeBonus_Pan(49), -1);
    EXPECT_EQ(play.TotalPaePan(), 1);
    // The three cards laid still count as used, though two of them have been cleared from the
    // floor.
    EXPECT_EQ(play.TotalPaePanUsed(), 3);
}

TEST_F(Pae, PlayedCardFindsItsMonth) {
    // One card of month 0, two of month 1 and three of month 2. The lookup names a month with one
    // or three cards, but gives -1 for two, where the match isn't clear, and for none.
    Lay({0, 4, 5, 8, 9, 10});
    EXPECT_EQ(play.FindPae_Line(3), 0);
    EXPECT_EQ(play.m_nCurrent, 3);
    EXPECT_EQ(play.FindPae_Line(6), -1);
    // A lookup that finds nothing also resets the current card.
    EXPECT_EQ(play.m_nCurrent, -1);
    EXPECT_EQ(play.FindPae_Line(11), 2);
    EXPECT_EQ(play.FindPae_Line(12), -1);
}

TEST_F(Pae, MissionsAreCardsWithAName) {
    struct Case {
        int type;
        int kind;
        CTVector<int> cards;
        char const* text;
        int state;
    } const cases[] = {
        {0, 31, List({12, 24}), "4,7 암행어사", -1},
        {0, 32, List({8, 24}), "3,7 땡잡이", -1},
        {0, 33, List({}), "", -1},
        {0, 21, List({36, 13}), "10,4 장사", -1},
        {1, 6, List({8, 28, 44}), "3,8,12월 광", -1},
        {2, 11, List({44, 45, 46, 47}), "12월(비)", -1},
        {2, 12, List({}), "", -1},
        {3, 1, List({}), "", 1},
        {3, 3, List({}), "2번뻑!", 3},
        {4, 0, List({}), "", -1},
        {1, -1, List({}), "", -1},
    };
    // The cases share one game, so a kind that doesn't exist must clear the cards of the mission
    // before it. For type 3 the kind ends up in the state and there are no cards.
    for (Case const& c : cases) {
        // The text comes in another encoding and is converted before it is compared.
        EXPECT_EQ(UnicodeTo::AsciiToUTF8(play.MakeMission(c.type, c.kind, 7)), c.text);
        EXPECT_EQ(play.m_vMission, c.cards) << c.text;
        EXPECT_EQ(play.m_nMissionState, c.state) << c.text;
        EXPECT_EQ(play.m_nMissionValue, 7);
    }
}

TEST_F(Pae, MissionIsFulfilled) {
    play.MakeMission(1, 0, 0);
    Capture(0, {12, 29});
    EXPECT_EQ(play.JudgeMission(0), 0x30);
    Capture(0, {4});
    // Judging changes what the next call answers: the first call after the mission is fulfilled
    // gives 0x39, and the same question asked again gives 0x3D. Each call in this test therefore
    // depends on those before it.
    for (int const answer : {0x39, 0x3D, 0x3D}) EXPECT_EQ(play.JudgeMission(0), answer);
    EXPECT_EQ(play.JudgeMission(2), 0);
}

TEST_F(Pae, CardIsJudgedByItsMonth) {
    struct Case {
        std::initializer_list<int> captured;
        std::initializer_list<int> others;
        std::initializer_list<int> floor;
        int judged;
        int selected;
        // How many ids SelectPaeHand lists. With 13, 14 and 15 captured and 12 on the floor it
        // lists three.
        int taken;
    } const cases[] = {
        {{}, {}, {14}, 0, 0, 0},
        {{13, 14, 15}, {}, {12}, 1 + 64, 5, 3},
        {{13, 14, 15}, {}, {}, 4 + 128, 1, 1},
        {{13, 14}, {}, {12, 15}, 2 + 64, 6, 2},
        {{13, 14}, {}, {15}, 16 + 64, 2, 1},
        {{13, 14}, {15}, {15}, 32 + 64, 2, 1},
        {{13, 14}, {15}, {}, 0 + 128, 1, 1},
        {{13}, {}, {}, 0 + 128, 1, 1},
        {{13}, {14}, {15}, 8 + 64, 2, 1},
        {{13}, {}, {12, 14, 15}, 8 + 64, 4, 1},
        {{13}, {}, {14, 15}, 32 + 64, 3, 1},
    };
    for (Case const& c : cases) {
        play.ClearPae();
        play.MakeMission(1, 0, 0);
        Capture(0, c.captured);
        Capture(1, c.others);
        Lay(c.floor);
        EXPECT_EQ(play.JudgeHandPae(0, 12), c.judged) << &c - cases;
        CTVector<int> ids;
        EXPECT_EQ(play.SelectPaeHand(0, 12, &ids), c.selected) << &c - cases;
        EXPECT_EQ(ids.TotalVector(), c.taken) << &c - cases;
    }
}

TEST_F(Pae, SetsCountWhileTheOpponentHasNone) {
    Capture(0, {4, 12, 29, 1, 5});
    EXPECT_EQ(play.JudgeGodori5(0), 0x12);
    // The set has been reported before, and asking again adds 0x100 to the answer.
    EXPECT_EQ(play.JudgeGodori5(0), 0x112);
    Capture(1, {9});
    // Card 9 is the third red ribbon. With the opponent holding it, player 0 can't complete that
    // set, and the 0x02 drops out.
    EXPECT_EQ(play.JudgeGodori5(0), 0x110);
    EXPECT_EQ(play.JudgeGodori5(1), 0);
}

TEST_F(Pae, BrightsCountWhileTheOpponentHasNone) {
    Capture(0, {0, 44});
    EXPECT_EQ(play.JudgeGhang(0), 0);
    struct {
        int card;
        int first;
        int again;
    } const cases[] = {{8, 0x1000, 0x11000}, {28, 0x4000, 0x24000}, {40, 0x8000, 0x48000}};
    // The captured brights build up from case to case, from three to five, so the order of the
    // cases matters. The second call marks the set as already reported, and the hand keeps that
    // answer as its flags.
    for (auto const& c : cases) {
        Capture(0, {c.card});
        EXPECT_EQ(play.JudgeGhang(0), c.first);
        EXPECT_EQ(play.JudgeGhang(0), c.again);
        EXPECT_EQ(Hand(0).m_nGhangFlags, c.again);
    }
    play.ClearPae();
    Capture(1, {0, 8, 28});
    EXPECT_EQ(play.JudgeGhang(1), 0x2000);
    Capture(0, {44});
    // The same three brights no longer count once the opponent has taken the 44.
    EXPECT_EQ(play.JudgeGhang(1), 0);
    EXPECT_EQ(play.JudgeGhang(2), 0);
}

TEST_F(Pae, LoserPaysForWhatIsMissing) {
    Capture(1, {0, 8, 28});
    EXPECT_EQ(play.JudgeBak(0), 1);
    // A single bright of its own is enough to spare the loser this penalty.
    Capture(0, {40});
    EXPECT_EQ(play.JudgeBak(0), 0);
    // Five tens, and junk worth 3 + 2 + 2 + 2 + 1 = 10.
    Capture(1, {4, 12, 16, 20, 24, 48, 49, 41, 47, 2});
    EXPECT_EQ(play.JudgeBak(0), 2);
    Capture(0, {3});
    // The 4 is added only now that the loser has a piece of junk. With none at all it was left
    // out.
    EXPECT_EQ(play.JudgeBak(0), 2 + 4);
    EXPECT_EQ(play.JudgeBak(1), 0);
}

TEST_F(Pae, OpponentsHandIsWarnedOf) {
    struct Case {
        std::initializer_list<int> own;
        std::initializer_list<int> others;
        int warning;
    } const cases[] = {
        {{}, {49}, 4},         {{48}, {0, 8, 28, 40}, 5},     {{48}, {4, 12, 0, 8, 28}, 6},
        {{48}, {0, 8, 28}, 7}, {{48, 44}, {0, 8, 28}, 0},     {{48, 44}, {0, 8}, 9},
        {{48}, {1, 5}, 10},    {{48, 9}, {1, 5, 21, 33}, 11}, {{48}, {13, 17}, 12},
        {{48}, {}, 0},
    };
    for (Case const& c : cases) {
        play.ClearPae();
        for (int const id : c.own) play.AddPaeHand(0, id);
        for (int const id : c.others) play.AddPaeHand(1, id);
        EXPECT_EQ(play.WarningCheck(0), c.warning) << &c - cases;
    }
    // The hands are still those of the last case, which gave no warning, so the counter alone
    // brings on the 3.
    Hand(1).m_nCounter = 1;
    EXPECT_EQ(play.WarningCheck(0), 3);
}

TEST_F(Pae, NoCardIsLostOrDoubledByAWrongMove) {
    play.MakeAllPae(kPaeDeck);
    EXPECT_EQ(play.AddAllToPaeHand(2, 5), -1);
    // There is no player 2, and the refused move must leave the card in the deck.
    EXPECT_EQ(play.m_vDeck.TotalVector(), kPaeDeck);

    play.MovePaeCenterToPan(5, -1);
    // A move to a player who doesn't exist fails before the card is taken off the floor.
    EXPECT_EQ(play.MovePaePanToHave(2, 5), -1);
    EXPECT_TRUE(play.IsPaePan(5));
    EXPECT_EQ(play.MovePaePanToHave(0, 5), PAEVALUE_5);
    EXPECT_EQ(play.MovePaePanToHave(0, 5), -1);

    EXPECT_FALSE(play.MovePaeHaveToHave(1, 0, 5, kOwn));
    EXPECT_FALSE(play.MovePaeHaveToHave(0, 2, 5, kOwn));
    EXPECT_TRUE(play.MovePaeHaveToHave(0, 1, 5, kOwn));
    EXPECT_EQ(play.TotalPaeHave(0), 0);

    EXPECT_EQ(play.MovePaeHandToPan(0, 6), -1);
    for (int i = 0; i < 2; ++i) play.AddAllToPaeHand(0, PAE_BACK);
    // Card 6 wasn't known to be in the hand, so one of the two hidden cards stands in for it and
    // lands on the pile of month 1.
    EXPECT_EQ(play.MovePaeHandToPan(0, 6), 1);
    EXPECT_EQ(play.MovePaeHandToPan(0, 7, PAE_BACK), 1);
    EXPECT_EQ(play.TotalPaeHand(0), 0);
    // Card 5 and the two that passed through the hand as hidden cards have left the deck.
    EXPECT_EQ(play.m_vDeck.TotalVector(), kPaeDeck - 3);
}

/// Two players who play any card they have, by the rules of taking.
struct PaeGame : Pae {
    int Below(int end) { return static_cast<int>(lrand48() % end); }

    void Deal() {
        CTVector<int> hands[2];
        CTVector<int> floor;
        play.StartPan(&hands[0], &hands[1], &floor);
        int bonuses = 0;
        for (int const id : floor) bonuses += tagPae::IsBonus(tagPae::Of(id).value);
        // Each bonus card on the floor is made up for by one more card from the deck: 50 - 20 - 8
        // leaves 22, less the bonuses.
        ASSERT_EQ(floor.TotalVector(), 8 + bonuses);
        ASSERT_EQ(play.m_vDeck.TotalVector(), 22 - bonuses);
        for (int player = 0; player < 2; ++player) {
            ASSERT_EQ(hands[player].TotalVector(), 10);
            play.AddPaeHand(player, &hands[player]);
        }
        // StartPan only lists the floor, so the cards still have to be laid, as the hands had to
        // be filled above.
        play.AddPaePan(&floor, -1);
        // Bonus cards on the floor go to player 0, who has the first turn.
        for (int const id : {48, 49}) {
            if (play.IsPaePan(id)) play.MovePaePanToHave(0, id);
        }
    }

    /// Each card is in one place, and what else tells of places agrees.
    void Check() {
        for (int id = 0; id < kPaeDeck; ++id) {
            int const onFloor = play.m_vPan.FindBeginVector(id) >= 0;
            int inHands = 0;
            int captured = 0;
            int piles = 0;
            for (int player = 0; player < 2; ++player) {
                CPaeHand& hand = Hand(player);
                inHands += hand.FindBeginVector(id) >= 0;
                captured += hand.m_vHave.FindBeginVector(id) >= 0;
                // The four piles split up the captured cards by kind, so a captured card must be
                // in exactly one of them.
                for (auto* pile : {&hand.m_vGhang, &hand.m_v10, &hand.m_v5, &hand.m_vPe}) {
                    piles += pile->FindBeginVector(id) >= 0;
                }
            }
            int const inDeck = static_cast<int>(std::count(play.m_vDeck.begin(), play.m_vDeck.end(), id));
            ASSERT_EQ(inDeck + inHands + onFloor + captured, 1) << id;
            // The drawn cards must be just those that are no longer in the deck.
            ASSERT_EQ(play.m_vDrawn.FindBeginVector(id) < 0, inDeck == 1) << id;
            ASSERT_EQ(play.IsPaePan(id), onFloor == 1) << id;
            ASSERT_EQ(play.m_vUsed[id / 4][id % 4] == id, captured == 1) << id;
            ASSERT_EQ(piles, captured) << id;
        }
    }

    void Turn(int player) {
        int id = -1;
        play.GetPaeHand(player, Below(play.TotalPaeHand(player)), id);
        // A bonus card is captured at once and replaced from the deck, so the hand keeps its size.
        // The loop goes on because the next pick may be a bonus card too.
        while (tagPae::Of(id).IsBonus()) {
            play.MovePaeHandToHave(player, id);
            play.MovePaeCenterToHand(player, play.GetAllPae(true));
            play.GetPaeHand(player, Below(play.TotalPaeHand(player)), id);
        }
        // Below 0 when a bomb was played, which puts no card on the floor.
        int const month = PlayCard(player, id);
        int drawn = play.GetAllPae(true);
        while (tagPae::Of(drawn).IsBonus()) {
            // A bonus card drawn from the deck lies on the pile just played to. Without such a
            // pile it is laid by itself and captured right away.
            play.MovePaeCenterToPan(drawn, month >= 0 ? month : -1);
            if (month < 0) play.MovePaePanToHave(player, drawn);
            drawn = play.GetAllPae(true);
        }
        int const other = play.MovePaeCenterToPan(drawn, -1);
        Check();
        // When both cards fall on the same month, the second Take alone settles the pile.
        if (month >= 0 && month != other) Take(player, month, id);
        Take(player, other, drawn);
        Rob(player);
        Check();
    }

    /// Three of a month go together on a fourth; the bombs in their place are played as nothing.
    int PlayCard(int player, int id) {
        CTVector<int> same;
        Hand(player).SameNumPaeHand(id, &same, false);
        if (id >= kPaeDeck || same.TotalVector() != 3 || play.FindPaeBonus_PanNum(id) != 1) {
            return play.MovePaeHandToPan(player, id);
        }
        for (int const card : same) play.MovePaeHandToPan(player, card);
        // Three cards leave the hand and two bombs come in, so the hand gets smaller by one, as in
        // any other turn.
        for (int i = 0; i < 2; ++i) play.AddAllToPaeHand(player, PAE_BOMB);
        return id / 4;
    }

    /// One card meets one, or one of two; a whole month goes with all that lies on it.
    void Take(int player, int month, int id) {
        CTVector<int> pile;
        // Works on a copy of the pile, so the loop at the end can take cards off the floor while
        // it runs.
        play.GetPaePan(month, &pile);
        int const cards = play.FindPaeBonus_PanNum(id);
        if (cards == 1) return;
        if (cards == 3) {
            // The card just played is set aside, the others are thinned out by chance to one, and
            // then it is put back, so that two are taken and one stays on the floor.
            pile.FindBeginDelVector(id);
            while (pile.TotalVector() > 1) pile.DelVector(Below(pile.TotalVector()));
            pile.AddVector(id);
        }
        for (int const card : pile) play.MovePaePanToHave(player, card);
    }

    void Rob(int player) {
        int id = -1;
        // One turn in four takes the opponent's first piece of junk, if there is any.
        if (Below(4) == 0 && play.GetPaeHave_Pe(1 - player, 0, id))
            play.MovePaeHaveToHave(1 - player, player, id, kOwn);
        // Does nothing unless the player has captured the 32, as the move is then refused.
        if (Below(4) == 0) play.MovePaeHave(player, 32, PAEVALUE_PE_2);
    }
};

TEST_F(PaeGame, EachCardStaysInOnePlace) {
    srand48(SoakSeed());
    CTVector<int> lastDeck;
    for (int game = SoakCount(5000); game > 0; --game) {
        // A failed ASSERT only leaves the function it stands in, so the macro is needed to stop
        // the test when a helper fails.
        ASSERT_NO_FATAL_FAILURE(Deal());
        ASSERT_NO_FATAL_FAILURE(Check());
        ASSERT_NE(play.m_vDeck, lastDeck);
        lastDeck = play.m_vDeck;
        for (int player = 0; play.TotalPaeHand(player) > 0; player = 1 - player) {
            ASSERT_NO_FATAL_FAILURE(Turn(player));
        }
        // Each hand lasts ten turns, bombs included, so both run out together.
        ASSERT_EQ(play.TotalPaeHand(0) + play.TotalPaeHand(1), 0);
        // A bonus card below the last one drawn goes to who drew it.
        while (!play.m_vDeck.IsEmpty()) {
            // Twenty turns draw twenty cards, and each bonus card met draws one more: 50 - 20 - 8
            // - 20 - 2 = 0. Only a bonus card that nobody met can remain.
            ASSERT_TRUE(tagPae::Of(play.m_vDeck[0]).IsBonus());
            play.AddAllToPae_Have(1, play.m_vDeck[0], kOwn);
        }
        ASSERT_NO_FATAL_FAILURE(Check());
    }
}

}  // namespace
