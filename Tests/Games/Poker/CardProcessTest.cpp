/*
 * Plays whole hands at a card table by stepping its clock and looking at what it shows. Deal
 * creates a game and starts a hand, RunUntil advances the table in small steps while checking or
 * calling for the user, and a test stops at a state it waits for. Faces tells what the view shows
 * of a seat and Held what the seat really has, so comparing them shows which cards are face up.
 * The last tests let PlayEndProcess play many hands in one call, without stepping.
 */
#include "Games/Poker/CardProcess.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"

using testing::Each;
using testing::ElementsAre;

namespace {

constexpr int kBack = 0;

struct CardTable : testing::Test {
    CardTable() {
        // The seed is set before Create, so whatever the game draws from lrand48 from then on can
        // be repeated with the same seed.
        srand48(SoakSeed());
        Create(GAMETYPE_HOLDOM);
    }

    void Create(int game) { table.CreateCardProcess(game, 10, 0); }
    void Deal(int game) {
        Create(game);
        // Starts the hand at once: the antes are in the pot as soon as this returns.
        table.PlayDelay(0);
    }
    void Step() { table.Update(0.05, 0.05); }
    /// The user stays in wherever something is asked.
    void BetForUser() {
        // A check is tried first, and the call is made only when the check is refused. Nothing is
        // done while the play timer runs.
        if (table.IsBetSingle() && !table.IsPlayTimer() && !table.CheckBettingCheck()) table.CheckBettingCall();
    }
    bool RunUntil(std::function<bool()> const& done, bool bets = true) {
        // At most 6'000 steps of 0.05, which is 300 on the table's clock, so a state that never
        // comes fails the test instead of hanging it.
        for (int i = 0; i < 20 * 300 && !done(); ++i) {
            if (bets) BetForUser();
            Step();
        }
        // Asked once more after the loop, so a state reached in the very last step counts.
        return done();
    }
    bool RunToStep(int state) {
        // Waits for the cards to come to rest as well, because the tests go on to compare faces.
        return RunUntil([&] { return table.nPlayState == state && !table.IsMoveCard(); });
    }
    /// The faces that a seat shows: card values + 1, and 0 for a back.
    std::vector<int> Faces(int seat) {
        std::vector<int> faces;
        for (int i = 0; i < table.GetObjectViewUserCardTotal(seat); ++i) {
            tagObjectView record;
            table.GetObjectView_UserCard(seat, i, &record, nullptr);
            faces.push_back(record.Event());
        }
        return faces;
    }
    std::vector<int> Held(int seat) {
        std::vector<int> faces;
        // Adds 1 as the view's records do, which keeps 0 free for a back.
        for (int const card : table.vUserCard[seat]) faces.push_back(card + 1);
        return faces;
    }
    void TouchCard(int slot) {
        tagObjectView record;
        // The touch goes to the centre of the area where the view places the card at this moment,
        // so it also hits cards that are still moving.
        CFRect const area = table.GetObjectView_UserCard(table.nSingleArray, slot, &record, nullptr);
        table.TouchDown(area.Center(), 0, 0);
        table.TouchUp(area.Center(), 0, 0);
    }

    // Declared before the table, so the speed is set before the table is built.
    ScopedValue<float> speed{gtResizeInfo.m_fMoveVelocity, 933};
    CCardProcess table;
};

}  // namespace

TEST_F(CardTable, AHandOfHoldemGoesToTheShowdown) {
    Deal(GAMETYPE_HOLDOM);
    // Nine seats pay an ante of 10 each.
    EXPECT_EQ(table.llPot, 90);
    ASSERT_TRUE(RunToStep(PLAYSTATE_BET));
    // Two cards for each of nine seats.
    EXPECT_EQ(table.vDealQueue.TotalVector(), 18);
    EXPECT_EQ(table.vDealQueue[1].first, 1) << "one card a seat in each pass";
    EXPECT_EQ(Faces(0), Held(0));
    for (int seat = 1; seat < 9; ++seat) EXPECT_THAT(Faces(seat), ElementsAre(kBack, kBack));

    ASSERT_TRUE(RunUntil([&] { return table.IsGameState(GAMESTATE_RESULT) || table.IsGameState(GAMESTATE_END); }));
    // The run above also stops at GAMESTATE_END, which would mean that the hand was over without a
    // showdown.
    ASSERT_TRUE(table.IsGameState(GAMESTATE_RESULT));
    EXPECT_EQ(table.cCommunity.TotalCard(), 5);
    EXPECT_EQ(table.vWinCard.TotalVector(), 1);
    EXPECT_EQ(table.vHandLevel[0].first, table[table.nWinArray].second.nID);
    ASSERT_TRUE(RunUntil([&] { return table.vWinCard.empty(); }));
    // The winner's hand has been turned up by now: the view shows the same cards as the seat
    // holds.
    EXPECT_EQ(Faces(table.nWinArray), Held(table.nWinArray));

    // The table goes on to the next game by itself, with five seats and the user's money back at
    // 1'000'000.
    ASSERT_TRUE(RunUntil([&] { return table.Is7Poker(); }));
    EXPECT_EQ(table.GetTotalUser(), 5);
    EXPECT_EQ(table[0].second.llMoney + table[0].second.llHMoney, 1'000'000);
}

TEST_F(CardTable, InSevenCardPokerEverybodyShowsACard) {
    Deal(GAMETYPE_7POKER);
    ASSERT_TRUE(RunToStep(PLAYSTATE_SELECT));
    int const shown = table.vUserCard[0][1];
    RunUntil([&] { return !table.IsMoveCard(); });
    // The game doesn't move on until the user has chosen a card.
    EXPECT_EQ(table.PlayStep(false), PLAYSTATE_SELECT);
    TouchCard(1);
    EXPECT_FALSE(table.IsBetUserState(USERSTATE_SELECT));
    ASSERT_TRUE(RunToStep(PLAYSTATE_BET));
    // The chosen card moves from the second place to the third, behind the two that stay hidden.
    EXPECT_EQ(table.vUserCard[0][2], shown);
    for (int seat = 1; seat < 5; ++seat) {
        std::vector<int> const held = Held(seat);
        // The other seats have chosen for themselves: their third and fourth cards are open and
        // the first two are not.
        EXPECT_THAT(Faces(seat), ElementsAre(kBack, kBack, held[2], held[3]));
    }
    ASSERT_TRUE(RunUntil([&] { return table.vUserCard[0].TotalCard() == 7 && !table.IsMoveCard(); }));
    EXPECT_EQ(Faces(0), Held(0));
}

TEST_F(CardTable, ACardChosenAsTheHandBeginsToSpreadBringsAllBackIntoPlace) {
    for (int const slot : {0, 1, 2}) {
        Deal(GAMETYPE_7POKER);
        // Unlike RunToStep, this doesn't wait for the cards to come to rest, so the touch lands
        // while the hand is still moving.
        ASSERT_TRUE(RunUntil([&] { return table.IsPlayState_Select(); }));
        TouchCard(slot);
        ASSERT_FALSE(table.IsBetUserState(USERSTATE_SELECT));
        ASSERT_TRUE(RunUntil([&] { return !table.IsMoveCard(); }));
        CUserCard const& hand = *table.cUserCards[0].second;
        ASSERT_EQ(hand.TotalFlaxMgrs(), 3);
        for (int i = 0; i < 3; ++i) {
            // Card i belongs at the start of the hand plus i steps, and its distance from there
            // must come to almost nothing.
            CFPoint const off = hand[i].second->TopLeft() - (hand.cpfStart + hand.cpfDealStep * i);
            EXPECT_LT(off.Length(), 0.01f) << "card " << i << " after a touch of card " << slot;
        }
    }
}

TEST_F(CardTable, InBadukiCardsAreExchanged) {
    Deal(GAMETYPE_BADUKI);
    ASSERT_TRUE(RunUntil([&] { return table.IsBetUserState(USERSTATE_CHANGE) && !table.IsMoveCard(); }));
    std::vector<int> const before = Held(0);
    // Touching slot 2 a second time takes it back, which leaves slots 0 and 3 chosen.
    for (int const slot : {0, 2, 3, 2}) TouchCard(slot);
    ASSERT_EQ(table.vChangeCard.TotalVector(), 2);
    CObjectViewMgrs groups;
    EXPECT_EQ(table.MakeObjectViewMgrs(&groups, false), 8);
    std::vector<int> alphas;
    for (auto const& [key, record] : *groups[2].second) alphas.push_back(record.GetColor().alpha);
    // Five seats with four cards each. The first four records are the user's, where the two chosen
    // cards are dimmed to 200.
    ASSERT_EQ(alphas.size(), 20u);
    EXPECT_THAT(std::vector(alphas.begin(), alphas.begin() + 4), ElementsAre(200, 255, 255, 200));

    std::vector<std::vector<int>> others;
    for (int seat = 1; seat < 5; ++seat) others.push_back(Held(seat));
    table.SetChangeCard();
    std::vector<int> const after = Held(0);
    // The new cards take the places of the old ones, and the cards that were kept don't shift.
    EXPECT_THAT(after, ElementsAre(testing::Ne(before[0]), before[1], before[2], testing::Ne(before[3])));
    // The next betting turn is passed over when everybody is all-in, so it is no sign that the others have exchanged.
    ASSERT_TRUE(RunUntil([&] { return table.vStepArray.empty() && !table.IsMoveCard(); }));
    EXPECT_EQ(Faces(0), after);
    for (int seat = 1; seat < 5; ++seat) EXPECT_THAT(Faces(seat), Each(kBack));
    // The others decide by chance whether to exchange, so it is enough that one of these three
    // hands has changed.
    EXPECT_NE(others[0] == Held(1) && others[1] == Held(2) && others[2] == Held(3), true);
}

TEST_F(CardTable, AFoldedHandComesBackFaceDownFromTheDeck) {
    Deal(GAMETYPE_BADUKI);
    ASSERT_TRUE(RunToStep(PLAYSTATE_BET));
    // Cards that were open lose their faces on the way.
    table.cUserCards.OpenUserCard(1, &table.vUserCard[1]);
    // No bets are made for the user here, as they would carry the game on while the cards are only
    // meant to finish turning.
    ASSERT_TRUE(RunUntil([&] { return !table.IsMoveCard(); }, /*bets=*/false));
    ASSERT_EQ(Faces(1), Held(1));
    CTVector<int> slots;
    slots.AddVector(1);
    table.cUserCards.SetChangeCardArray(1, &slots, CFPoint(360, 97), CFPoint(0.3f, 0.3f));
    ASSERT_TRUE(RunUntil([&] { return !table.IsMoveCard(); }, /*bets=*/false));
    std::vector<int> const held = Held(1);
    // Only the exchanged slot shows a back, while the other three stay open.
    EXPECT_THAT(Faces(1), ElementsAre(held[0], kBack, held[2], held[3]));
}

TEST_F(CardTable, TheLastOneInTheHandWinsWithoutAShowdown) {
    Deal(GAMETYPE_HOLDOM);
    ASSERT_TRUE(RunToStep(PLAYSTATE_BET));
    // Eight of the nine fold. PlayStep after each fold lets the game pass the turn on, so that
    // tCurBet names the next seat.
    for (int folds = 0; folds < 8; ++folds) {
        table.SetBetting(table.tCurBet.nArray, BET_SB_MUCK, 0);
        table.PlayStep(false);
    }
    EXPECT_TRUE(table.IsGameState(GAMESTATE_END));
    tagIdentyBetMoney const& winner = table[table.nWinArray].second;
    // The winner gets back its own ante of 10 and gains those of the eight others.
    EXPECT_EQ(winner.llMoney + winner.llHMoney, 1'000'000 + 80);
    ASSERT_TRUE(RunUntil([&] { return table.Is7Poker(); }));
}

TEST_F(CardTable, ASinglePlayerPaysNoAnte) {
    for (int seat = 1; seat < 9; ++seat) table.DelUser(seat);
    table.PlayDelay(0);
    EXPECT_EQ(table.llPot, 0);
    EXPECT_EQ(table.nPlayState, PLAYSTATE_END);
    EXPECT_TRUE(table.IsGameState(GAMESTATE_WAITING));
    EXPECT_EQ(table[0].second.llMoney + table[0].second.llHMoney, 1'000'000);
    ASSERT_TRUE(RunUntil([&] { return table.Is7Poker(); })) << "the next game seats everybody again";
}

TEST_F(CardTable, HandsWithoutTheTableAreSettled) {
    constexpr int kHands = 20;  // Too few to ruin anybody.
    for (int round = SoakCount(50); round > 0 && !HasFailure(); --round) {
        for (int const game : {GAMETYPE_HOLDOM, GAMETYPE_7POKER, GAMETYPE_BADUKI}) {
            Create(game);
            // Asked for no hands, it plays none and says so with PLAYSTATE_NONE.
            EXPECT_EQ(table.PlayEndProcess(0), PLAYSTATE_NONE);
            int const state = table.PlayEndProcess(kHands);
            EXPECT_TRUE(state == PLAYSTATE_RESULT || state == PLAYSTATE_END) << state;
            EXPECT_EQ(table.nPlayCount, kHands);
            int wins = 0;
            long long money = 0;
            for (auto const& [id, data] : table.vPlayData) wins += data.nWin;
            for (auto const& [id, seat] : table) money += seat.llMoney + seat.llHMoney;
            // Each hand counts as a win for one player only, so the wins add up to the number of
            // hands.
            EXPECT_EQ(wins, kHands);
            EXPECT_LE(money, 1'000'000LL * table.GetTotalUser());
            // Up to 20 coins a hand may be lost in dividing pots, which is 400 over 20 hands.
            // Money may never be gained.
            EXPECT_GE(money, 1'000'000LL * table.GetTotalUser() - 20 * kHands) << "but for remainders";
        }
    }
}

/// With one player left who can pay, there is nobody to play against.
TEST_F(CardTable, HandsWithoutTheTableEndWhenOnePlayerHasWonEverything) {
    // The number is only an upper limit, since play stops as soon as one player is left who can
    // pay.
    int const state = table.PlayEndProcess(100'000);
    EXPECT_EQ(state, PLAYSTATE_END);
    EXPECT_TRUE(table.IsGameState(GAMESTATE_WAITING));
    EXPECT_EQ(table.TotalUserState(USERSTATE_EXIT), table.GetTotalUser() - 1);
}
