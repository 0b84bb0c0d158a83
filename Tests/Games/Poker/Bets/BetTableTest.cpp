/*
 * Checks how bets are picked from tables of weights. LoadTable fills the tables,
 * ProbabilityBetTable hands out the seven weights for one strength, and MakeBet turns a draw from
 * such weights into one of the open kinds and, for some kinds, a rate. MakeBetTable does both
 * steps in one call. The tests load the tables first and then take the steps singly, ending with
 * repeated draws through the whole path.
 */
#include "Games/Poker/Bets/BetTable.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "Games/Poker/Rules/PokerCodes.h"

namespace {

CTVector<int> List(std::initializer_list<int> values) {
    CTVector<int> list;
    for (int const value : values) list.AddVector(value);
    return list;
}

TEST(BetTable, HasWeightsForEachStrength) {
    CBetTableMgr tables;
    tables.LoadTable("");
    CTVector<int> weights;
    EXPECT_TRUE(tables.ProbabilityBetTable(0, 0, 0, &weights));
    EXPECT_EQ(weights, List({0, 10'000, 20'000, 20'000, 30'000, 25'000, 10'000}));
    EXPECT_TRUE(tables.ProbabilityBetTable(0, 7, 0, &weights));
    EXPECT_EQ(weights, List({70'000, 20'000, 20'000, 5'000, 5'000, 0, 0}));

    // Beyond the table
    weights.DelVector();
    // The list is emptied first, so its values must come from this call. A strength of -1 still
    // succeeds, with weights that differ from those of strength 0 only in the fourth place, 30'000
    // for 20'000.
    EXPECT_TRUE(tables.ProbabilityBetTable(0, -1, 0, &weights));
    EXPECT_EQ(weights, List({0, 10'000, 20'000, 30'000, 30'000, 25'000, 10'000}));
    EXPECT_FALSE(tables.ProbabilityBetTable(0, 0, 0, nullptr));

    // With nAddTable at 0 the first weight for strength 7 comes out doubled, 140'000 for the
    // 70'000 above.
    tables.nAddTable = 0;
    tables.ProbabilityBetTable(0, 7, 0, &weights);
    EXPECT_EQ(weights[0], 140'000);
}

TEST(BetTable, CarriesAChoiceOutAsFarAsTheKindsAllow) {
    struct Case {
        int betType;
        int choice;  ///< From 1
        int open;
        int kind;
        // 9 stands for a rate that MakeBet must leave as it was, because the loop below starts
        // from 9.
        double rate;
    } const cases[] = {
        {BETTYPE_SB_ANTE, 1, BET_SB_MUCK | BET_SB_CALL, BET_SB_MUCK, 9},
        {BETTYPE_SB_ANTE, 2, BET_SB_MUCK | BET_SB_CALL, BET_SB_CALL, 9},
        {BETTYPE_SB_ANTE, 4, BET_SB_CHECK | BET_SB_RANGE, BET_SB_RANGE, 0.25},
        {BETTYPE_SB_LIMIT, 7, BET_SB_CALL | BET_SB_BIG, BET_SB_BIG, 1},
        {BETTYPE_RACE, 3, BET_DOUBLE, BET_DOUBLE, 0.1},
        {BETTYPE_RACE, 5, BET_DIE | BET_CALL, BET_CALL, 0.5},
        {BETTYPE_RACE, 7, BET_HALF | BET_ALLIN, BET_ALLIN, 1},
        {BETTYPE_RACE, 2, BET_BBING, BET_DIE, 9},
    };
    CBetTableMgr tables;
    tables.LoadTable("");
    for (Case const& c : cases) {
        CTVector<int> weights = List({0, 0, 0, 0, 0, 0, 0});
        // Only one slot gets any weight, so the draw has one possible outcome: choice 4 gives {0,
        // 0, 0, 1, 0, 0, 0}.
        weights[c.choice - 1] = 1;
        double rate = 9;
        EXPECT_EQ(CBetTableMgr::MakeBet(c.betType, c.open, 0, &weights, &tables.vRate, rate), c.kind);
        EXPECT_EQ(rate, c.rate);
    }

    // Without a list of rates the third argument, 30, comes out as the rate.
    double rate = 9;
    CTVector<int> weights = List({0, 0, 0, 0, 0, 0, 5});
    CBetTableMgr::MakeBet(BETTYPE_RACE, BET_FULL, 30, &weights, nullptr, rate);
    EXPECT_EQ(rate, 30);
    // Weights that are null, or too few and all 0, leave nothing to draw from, and the answer is
    // then BET_DIE.
    EXPECT_EQ(CBetTableMgr::MakeBet(BETTYPE_RACE, BET_FULL, 30, nullptr, nullptr, rate), BET_DIE);
    weights = List({0, 0});
    EXPECT_EQ(CBetTableMgr::MakeBet(BETTYPE_RACE, BET_FULL, 30, &weights, nullptr, rate), BET_DIE);
}

/// Seats that act one right after the other must not all choose the same.
TEST(BetTable, DrawsAnewForEachSeat) {
    CBetTableMgr tables;
    tables.LoadTable("");
    std::set<double> rates;
    for (int seat = 0; seat < 50; ++seat) {
        double rate = 0;
        tables.MakeBetTable(BETTYPE_SB_ANTE, BET_SB_CHECK | BET_SB_RANGE, 0, 0, 0, 0, rate);
        rates.insert(rate);
    }
    // Draws that leave the rate at its starting 0 add one entry at most, so more than two entries
    // prove that at least two other rates were drawn.
    EXPECT_GT(rates.size(), 2u);
}

}  // namespace
