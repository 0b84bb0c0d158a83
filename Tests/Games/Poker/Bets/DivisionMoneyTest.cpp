/*
 * Checks how the stakes of a hand are paid out. Seats with a stake and a state go into the
 * division together with the ids of the winners, and each seat's money is compared afterwards,
 * including side pots, folded players, a fee and odd coins. A second test works on the division's
 * own records: it adds them one by one, pockets an extra payment and clears the amounts.
 */
#include "Games/Poker/Bets/DivisionMoney.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

namespace {

struct Stake {
    long long hab;
    int state;
    long long got;  ///< The table money afterwards, which is 0 before.
};

TEST(DivisionMoney, GivesEachPotToThoseWhoCanClaimIt) {
    constexpr int kPlay = USERSTATE_PLAY;
    constexpr int kDie = USERSTATE_DIE;
    // In the first case player 1 can claim 100 from each of three stakes, 300 in all. The 200 left
    // in each of the other two make a side pot of 400, which goes to player 2 as player 3 has
    // folded.
    struct Case {
        char const* name;
        std::vector<Stake> stakes;  ///< Of the players 1, 2 and so on.
        std::vector<int> winners;
        // A share of the gain, not of the whole pot: 300 won on a stake of 100 is a gain of 200,
        // so 0.1 takes 20 and leaves 280.
        float fee;
    } const cases[] = {
        {"side pot to the one who is left", {{100, kPlay, 300}, {300, kPlay, 400}, {300, kDie, 0}}, {1}, 0},
        {"side pot back to both", {{100, kPlay, 300}, {300, kPlay, 200}, {300, kPlay, 200}}, {1}, 0},
        {"side pot of folded players", {{100, kPlay, 700}, {300, kDie, 0}, {300, kDie, 0}}, {1}, 0},
        {"two winners", {{100, kPlay, 150}, {100, kPlay, 150}, {101, kDie, 0}}, {1, 2}, 0},
        {"fee on the gain", {{100, kPlay, 280}, {100, kPlay, 0}, {100, kPlay, 0}}, {1}, 0.1f},
        {"nothing staked", {{0, kPlay, 0}, {50, kPlay, 100}, {50, kDie, 0}}, {2}, 0},
        {"no winner", {{50, kPlay, 50}, {50, kPlay, 50}}, {}, 0},
    };
    for (Case const& c : cases) {
        CDivisionMoney::Seats seats;
        for (Stake const& stake : c.stakes) {
            tagIdentyBetMoney seat;
            // Ids count up from 1 to match those in winners. In the case with two winners the
            // stakes add up to 301, each gets 150, and the odd coin is dropped.
            seat.nID = seats.TotalVector() + 1;
            seat.nState = stake.state;
            seat.llCallHab = stake.hab;
            seats.AddVector(seat.nID, seat);
        }
        // It comes after the players so that their indexes still match those of c.stakes, and it
        // must end with no money.
        seats.AddVector(0, tagIdentyBetMoney());  // An emptied seat
        CTVector<int> winners;
        winners.SetVector(&c.winners);
        CDivisionMoney division;
        division.SetDivisionMoney(&seats, &winners, nullptr, c.fee);
        for (std::size_t i = 0; i < c.stakes.size(); ++i) {
            EXPECT_EQ(seats[i].second.llMoney, c.stakes[i].got) << c.name << ", player " << i + 1;
        }
        EXPECT_EQ(seats.back().second.llMoney, 0);
    }
}

TEST(DivisionMoney, KeepsItsRecordsReadable) {
    CDivisionMoney division;
    EXPECT_EQ(division.MinCallHabMoney(), 0);
    EXPECT_EQ(division.MaxCallHabMoney(), 0);
    tagIdentyBetMoney seat;
    seat.nState = USERSTATE_PLAY;
    for (long long const hab : {200, 0, 50}) {
        ++seat.nID;
        seat.llCallHab = hab;
        division.AddDivisionMoney(&seat);
    }
    // The seat with a stake of 0 is passed over for the minimum, though it still counts among the
    // three in play.
    EXPECT_EQ(division.MinCallHabMoney(), 50);
    EXPECT_EQ(division.MaxCallHabMoney(), 200);
    EXPECT_EQ(division.StateCount(USERSTATE_PLAY), 3);

    // A loser pays no more than it has, and the payment isn't taken.
    tagIdentyHabMoney* loser = nullptr;
    ASSERT_EQ(division.GetDivisionMoneyFromIdenty(0, &loser), 0);
    // The pointer leads into the division's own record, so this sets the money that
    // DivisionPocketing goes by, and the same pointer reads the results further down.
    loser->identy.llMoney = 60;
    CTVector<int> winners;
    winners.AddVector(1);
    winners.AddVector(2);
    division.DivisionPocketing(&winners, 0.5f);
    EXPECT_EQ(loser->llPocket, 60);
    EXPECT_EQ(loser->identy.llMoney, 60);
    tagIdenty winner;
    division.GetDivisionMoneyFromIdenty(1, &winner);
    // The 60 that the loser pays turns up as 30 with one of the two winners.
    EXPECT_EQ(winner.llMoney, 30);

    division.ClearDivisionMoney();
    // Clearing resets the amounts but keeps the three records, so the pointer to the loser can
    // still be read.
    EXPECT_EQ(division.TotalDivisionMoney(), 3);
    EXPECT_EQ(loser->llPocket, 0);
}

}  // namespace
