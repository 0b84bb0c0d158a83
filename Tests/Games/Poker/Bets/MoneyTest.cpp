// Random hands in the ways of betting of all three games, with unequal stacks, all-ins and folds.

#include <gtest/gtest.h>

#include <bit>
#include <random>

#include "Games/Poker/Bets/BetMoney.h"
#include "Games/Poker/Bets/DivisionMoney.h"
#include "Tests/Support/Soak.h"

namespace {

struct Way {
    char const* name;
    int seats;
    int betType;
};

// Plays hands on one table that lives as long as the test, so stacks carry over from hand to hand.
// The rule behind it is that Sum stays the same from the start of a hand to its last bet, because
// a bet only moves money between a seat and the pot.
class Money : public testing::TestWithParam<Way> {
protected:
    static constexpr int kTurns = 4;
    static constexpr int kMostBets = 1000;

    // The bound is the divisor and must be above 0.
    int Below(int bound) { return static_cast<int>(m_random() % bound); }

    void SeatPlayers() {
        m_table.SetAnte(10);
        m_table.CreateBetUser(GetParam().seats, GetParam().betType);
        // PlayTurn runs up to kTurns times in a hand, so the cycle gets one entry for each of
        // those turns.
        m_table.vTurnCycle.DelVector();
        for (int i = 0; i < kTurns; ++i) m_table.vTurnCycle.AddVector(2);
        // Stacks are powers of two from 1 to 131'072. With an ante of 10, a seat that gets 1, 2, 4
        // or 8 can't even cover that.
        for (int id = 1; id <= GetParam().seats; ++id) {
            m_table.AddBetUser(id, USERSTATE_READY, 1LL << Below(18));
        }
    }

    /// The money on the table, held back and in the pot. No seat may owe any.
    long long Sum() const {
        long long sum = m_table.llPot;
        for (auto const& [id, seat] : m_table) {
            EXPECT_GE(seat.llMoney, 0);
            EXPECT_GE(seat.llHMoney, 0);
            EXPECT_GE(seat.llCall, 0);
            sum += seat.llMoney + seat.llHMoney;
        }
        return sum;
    }

    /// One of the kinds that are open.
    int Choose(int open) {
        // Clears the lowest set bit a random number of times and returns the lowest one left. With
        // bits 2, 4 and 16 open and a number of 2, the 2 and the 4 go and 16 is returned. At least
        // one bit must be set.
        int number = Below(std::popcount(static_cast<unsigned>(open)));
        for (; number > 0; --number) open &= open - 1;
        return open & -open;
    }

    /// Whether there is more betting in this hand.
    bool PlayTurn(int dealer, long long sum) {
        // The limit turns betting that would go round forever into a failure instead of a hang.
        for (int bets = 0; bets < kMostBets; ++bets) {
            int const turn = m_table.NextBetTurn();
            if (turn == BETTURN_NONE) return false;
            // A start that succeeds falls through to the first bet of the turn. An end, or a start
            // that StartTurnBet turns down, closes the turn, and the hand goes on with the next
            // one.
            if (turn == BETTURN_END || (turn == BETTURN_START && !m_table.StartTurnBet(dealer))) {
                m_table.EndTurnBet();
                return true;
            }
            static constexpr double kRates[] = {0, 0.1, 0.25, 0.5, 0.75, 1, 0.003};
            tagBetPos const& next = m_table.tCurBet;
            EXPECT_NE(next.nBet, 0);
            // Folding is masked out two times in three, so that more hands last until the
            // showdown.
            int const kind = Choose(next.nBet & (Below(3) ? ~BET_DIE : ~0));
            m_table.SetBetMoney_Normal(next.nArray, kind, kRates[Below(std::size(kRates))]);
            EXPECT_EQ(Sum(), sum) << CBetMoney::GetBetString(GetParam().betType, kind);
        }
        ADD_FAILURE() << "a betting turn doesn't end";
        return false;
    }

    // Seats that can't bet any more, for which IsEnableBet is false, may have staked less than the
    // highest stake.
    void ExpectFullStakes() const {
        long long stake = 0;
        for (auto const& [id, seat] : m_table) stake = std::max(stake, seat.llCallHab);
        for (auto const& [id, seat] : m_table) {
            EXPECT_TRUE(!seat.IsEnableBet() || seat.llCallHab == stake) << "player " << id;
        }
    }

    std::mt19937 m_random{SoakSeed()};
    CBetMoney m_table;
    CDivisionMoney m_division;
};

TEST_P(Money, AddsUpAfterEveryBet) {
    for (int round = 0; round < SoakCount(50'000) && !HasFailure(); ++round) {
        // New stacks come every eighth round. In between, the money won and lost makes the stacks
        // ever more unequal.
        if (round % 8 == 0) SeatPlayers();
        m_table.SetBetUserState(USERSTATE_PLAY);
        m_table.llPot = 0;
        long long const sum = Sum();
        int const dealer = m_table.FindDealer(Below(GetParam().seats));
        // No hand is played without a dealer or with fewer than two players. The count of rounds
        // still goes on, so the next seating comes in time.
        if (dealer < 0 || m_table.GetPlayTotal() < 2) continue;
        ASSERT_TRUE(m_table.StartBet(dealer));
        ASSERT_EQ(Sum(), sum);

        bool isShowdown = true;
        for (int turn = 0; turn < kTurns && isShowdown; ++turn) isShowdown = PlayTurn(dealer, sum);
        if (isShowdown) ExpectFullStakes();

        CTVector<int> winners;
        for (auto const& [id, seat] : m_table) {
            if (seat.IsBet()) winners.AddVector(id);
        }
        if (winners.IsEmpty()) continue;
        int const winner = winners[Below(winners.TotalVector())];
        winners.DelVector();
        // The list first held everybody still in the hand and is now reused for the one drawn from
        // them.
        winners.AddVector(winner);
        m_division.SetDivisionMoney(&m_table, &winners, nullptr, 0);
        // The pot has just been paid out to the seats, so leaving it in place would count that
        // money twice in Sum.
        m_table.llPot = 0;
        // What can't be divided goes to nobody: less than a coin a seat from each pot.
        ASSERT_LE(Sum(), sum);
        // With 9 seats fewer than 81 coins may go missing, with 5 seats fewer than 25.
        ASSERT_GT(Sum(), sum - GetParam().seats * GetParam().seats);
        m_table.EndRefillBet();
    }
}

INSTANTIATE_TEST_SUITE_P(All, Money,
                         testing::Values(Way{"Holdem", 9, BETTYPE_SB_ANTE}, Way{"SevenPokerAndBaduki", 5, BETTYPE_RACE},
                                         Way{"Default", 5, BETTYPE_DEFAULT}, Way{"Blinds", 9, BETTYPE_SB_LIMIT},
                                         Way{"BlindsAndRange", 9, BETTYPE_SB_RANGE}),
                         [](auto const& info) { return info.param.name; });

}  // namespace
