/*
 * Checks the betting rules of a poker table, from one seat's money and marks up to whole rounds. A
 * Table is seated by its constructor. StartBet then takes antes, StartTurnBet opens a turn, bets
 * are settled by SetBetMoney_Normal, and NextBetTurn or IsBetTurn decides who follows or how the
 * turn ended. PlayTurn wraps that loop for the tests of whole rounds. Other tests set money, calls
 * or the pot by hand, or use the static functions, so that one rule can be checked with small
 * numbers.
 */
#include "Games/Poker/Bets/BetMoney.h"

#include <gtest/gtest.h>

namespace {

/// A table with players 1 to `players`, who all play.
struct Table : CBetMoney {
    // The ante comes before the players because seating looks at their money: with an ante of 10,
    // a player who brings 5 is refused.
    Table(int seats, int betType, int players, long long money = 10'000) {
        SetAnte(10);
        CreateBetUser(seats, betType);
        // Gives four turns two cycles of bets each. The test of the last cycle relies on this 2.
        for (int i = 0; i < 4; ++i) vTurnCycle.AddVector(2);
        for (int id = 1; id <= players; ++id) AddBetUser(id, USERSTATE_PLAY, money);
    }
    tagIdentyBetMoney& Seat(int array) { return (*this)[array].second; }
};

TEST(Identy, RefillsItsTableMoney) {
    // Money on the table and money held are pooled, and up to `take` is laid out again: 5 and 300
    // with a take of 100 become 100 and 205. The total never changes. A take above the pool lays
    // out all of it. In the last case 5 + 8 would cover the 10 needed, but the held 8 alone does
    // not, so nothing moves.
    struct Case {
        long long money;
        long long held;
        long long need;
        long long take;
        bool result;
        long long moneyAfter;
        long long heldAfter;
    } const cases[] = {
        {0, 1000, 10, 400, true, 400, 600},
        {0, 1000, 10, 5000, true, 1000, 0},
        {5, 300, 10, 100, true, 100, 205},
        {5, 8, 10, 100, false, 5, 8},  // What is held must do by itself.
    };
    for (Case const& c : cases) {
        tagIdenty seat;
        seat.SetIdenty(5, USERSTATE_READY, c.held);
        // Set after SetIdenty, which puts the whole sum into the held money.
        seat.llMoney = c.money;
        EXPECT_EQ(seat.SetMoney(c.need, c.take), c.result);
        EXPECT_EQ(seat.llMoney, c.moneyAfter);
        EXPECT_EQ(seat.llHMoney, c.heldAfter);
        // The starting sum is a record of what the seat came with, and a refill does not alter it.
        EXPECT_EQ(seat.llStartMoney, c.held);
    }
}

TEST(Identy, TellsItsState) {
    tagIdenty seat;
    EXPECT_EQ(seat.GetStateString(), "NONE");
    seat.SetIdenty(1, USERSTATE_PLAY | USERSTATE_SELECT, 0);
    EXPECT_EQ(seat.GetStateString(), "PLAYSELECT");
    EXPECT_TRUE(seat.IsBet());
    // The seat is in the betting by its state, but with no money it cannot bet.
    EXPECT_FALSE(seat.IsEnableBet());
    seat.SetState(USERSTATE_DIE);
    // A folded seat still counts as playing and only drops out of the betting.
    EXPECT_TRUE(seat.IsPlay());
    EXPECT_FALSE(seat.IsBet());
    // State 0 has no bits to match, so asking for it gives false.
    EXPECT_FALSE(seat.IsState(0));
}

TEST(Identy, MarksItsBets) {
    struct Case {
        int turn;
        int kind;
        double rate;
        unsigned marks;
    } const cases[] = {{0, 2, 0, 0x31}, {1, 2, 100, 0x202}, {4, 2, 60, 0x80}, {2, 0, 35, 4}, {3, 8, 20, 0x28}};
    tagIdentyBetMoney seat;
    // There is no last bet to change yet.
    EXPECT_FALSE(seat.ChangeBet(7));
    for (Case const& c : cases) {
        int const index = seat.AddBet(c.turn, c.kind, c.rate);
        // An entry pairs the marks with the kind of bet.
        EXPECT_EQ(seat.vBetList[index].second, tagHyperUInt(c.marks, static_cast<unsigned>(c.kind)));
    }
    // Each turn from 0 to 3 has 16 bits, lowest first, placed by its turn and not by the order of
    // adding: 0x31, 0x202, 0x4, 0x28. The 0x80 of turn 4 has no room in 64 bits and does not
    // appear.
    EXPECT_EQ(seat.BetState().value, 0x0028'0004'0202'0031u);
    EXPECT_TRUE(seat.ChangeBet(7));
    // Only the kind of the latest entry is replaced. Its marks 0x28 remain.
    EXPECT_EQ(seat.vBetList.back().second, tagHyperUInt(0x28, 7));
}

TEST(BetMoney, SeatsPlayers) {
    Table table(3, BETTYPE_SB_ANTE, 2, 25'000);
    // At an ante of 10 the table takes 10'000 of the 25'000 and the rest is held back.
    EXPECT_EQ(table.Seat(0).llMoney, 10'000);
    EXPECT_EQ(table.Seat(0).llHMoney, 15'000);
    EXPECT_EQ(table.AddBetUser(2, USERSTATE_READY, 500), 1);  // Known by its id
    // Seating a known id again adds its money to the seat: 10'000 + 500. The sum is compared
    // because the split does not matter here.
    EXPECT_EQ(table.Seat(1).llMoney + table.Seat(1).llHMoney, 10'500);
    EXPECT_EQ(table.AddBetUser(7, USERSTATE_READY, 5), -1);  // Too poor
    EXPECT_FALSE(table.Seat(2).IsIdenty());
    EXPECT_EQ(table.AddBetUser(7, USERSTATE_READY, 50), 2);
    EXPECT_EQ(table.AddBetUser(8, USERSTATE_READY, 50), -1);  // Full

    // An emptied seat keeps a key, and is free all the same.
    table.ClearBetUserIdenty(2);
    EXPECT_EQ(table.GetArray(2), -1);
    // Player 8 gets seat 1, which player 2 has just left.
    EXPECT_EQ(table.AddBetUser(8, USERSTATE_READY, 50), 1);
    // The form with four arguments names the seat first and replaces player 1 there.
    EXPECT_EQ(table.AddBetUser(0, 9, USERSTATE_READY, 50), 0);  // Whoever sat there

    table.CreateBetUser(0, BETTYPE_RACE);
    // A seat count of 0 keeps the three seats and changes only the type.
    EXPECT_EQ(table.GetTotalUser(), 3);
    EXPECT_TRUE(table.IsRaceType());
}

TEST(BetMoney, FindsTheNextSeat) {
    Table table(5, BETTYPE_RACE, 5);
    // The second argument is the number of seats to pass over: from 1 past 2 and 3 to 4.
    EXPECT_EQ(table.NextBetArray(1, 2), 4);
    EXPECT_EQ(table.PrevBetArray(3, 1), 1);
    EXPECT_EQ(table.NextBetArray(4), 0);
    EXPECT_EQ(table.PrevBetArray(0), 4);
    // Positions outside the table are allowed. Searching forwards from -1 or 12 begins at seat 0,
    // and backwards from -1 at the last seat.
    EXPECT_EQ(table.NextBetArray(-1), 0);
    EXPECT_EQ(table.PrevEnableBetArray(-1), 4);
    EXPECT_EQ(table.NextBetArray(12), 0);

    // A seat without money is still found by NextBetArray. Only the Enable search passes over it.
    table.Seat(3).llMoney = 0;
    EXPECT_EQ(table.NextBetArray(2), 3);
    EXPECT_EQ(table.NextEnableBetArray(2), 4);

    for (int const array : {0, 1, 3, 4}) table.Seat(array).SetState(USERSTATE_DIE);
    // The search never returns the seat it started from, so the last one left in the betting finds
    // nobody.
    EXPECT_EQ(table.NextBetArray(2), -1);
    EXPECT_EQ(table.NextBetArray(0), 2);
    // Seat 0 has folded by now and is accepted as dealer all the same. Only a table without
    // players gives -1.
    EXPECT_EQ(table.FindDealer(12), 0);
    table.ClearBetUser();
    EXPECT_EQ(table.FindDealer(0), -1);
}

TEST(BetMoney, TakesTheAntes) {
    Table table(9, BETTYPE_SB_ANTE, 4);
    // The ante is more than the 5 on the table, so the held 3000 is brought in first: 3005 - 10
    // leaves 2995. Seat 2 has 9 and nothing held, so it must leave.
    table.Seat(1).llMoney = 5;
    table.Seat(1).llHMoney = 3000;
    table.Seat(2).llMoney = 9;
    table.Seat(2).llHMoney = 0;
    ASSERT_TRUE(table.StartBet(1));
    // Three antes of 10, from seats 0, 1 and 3.
    EXPECT_EQ(table.llPot, 30);
    EXPECT_EQ(table.Seat(0).llCallHab, 10);
    EXPECT_EQ(table.Seat(1).llMoney, 2995);
    EXPECT_EQ(table.Seat(2).GetStateString(), "EXIT");
    EXPECT_EQ(table.tStartPos.nID, 2);
    // Nine seats are numbered 0 to 8, so 9 is no place to start.
    EXPECT_FALSE(table.StartBet(9));

    Table blinds(5, BETTYPE_SB_RANGE, 3);
    blinds.StartBet(0);
    // This type of table starts without antes.
    EXPECT_EQ(blinds.llPot, 0);
}

/// Bets one after another, and tells whose turn it is then and what is open to them.
std::string PlayTurn(Table& table, std::initializer_list<std::pair<int, int>> bets) {
    int turn = BETTURN_NEXT;
    // An array of -1 means that no turn is running, so the first call opens one at seat 0. Later
    // calls carry on where the previous one stopped, which lets a test check a round in pieces.
    if (table.tCurBet.nArray == -1) {
        EXPECT_EQ(table.NextBetTurn(), BETTURN_START);
        EXPECT_TRUE(table.StartTurnBet(0));
    }
    for (auto const& [array, kind] : bets) {
        // The caller's list is also a check of the order: a bet from a seat that is not on turn
        // fails here.
        EXPECT_EQ(table.tCurBet.nArray, array);
        EXPECT_TRUE(table.tCurBet.nBet & kind) << table.tCurBet.strBet;
        // The 0.5 matters for range bets, which take this share of what may be raised.
        table.SetBetMoney_Normal(array, kind, 0.5);
        turn = table.NextBetTurn();
    }
    // A finished turn is told by its name, a running one by the seat and its choices, as in
    // "0[DIE][CALL]".
    if (turn != BETTURN_NEXT) return CBetMoney::GetBetTurnString(turn);
    return std::to_string(table.tCurBet.nArray) + table.tCurBet.strBet;
}

TEST(BetMoney, PassesTheTurnRound) {
    Table table(5, BETTYPE_RACE, 3);
    table.StartBet(0);
    EXPECT_EQ(PlayTurn(table, {}), "0[DIE][CHECK][BBING][QUARTER][HALF][FULL][ALLIN]");
    EXPECT_EQ(PlayTurn(table, {{0, BET_CHECK}, {1, BET_BBING}}), "2[DIE][CALL][DOUBLE][QUARTER][HALF][FULL][ALLIN]");
    // Seat 0 checked earlier in this turn, so it may answer the bet of seat 1 but not raise it.
    EXPECT_EQ(PlayTurn(table, {{2, BET_CALL}}), "0[DIE][CALL]");
    EXPECT_EQ(PlayTurn(table, {{0, BET_CALL}}), "BETTURN_END");
    // Three antes and three bets of 10.
    EXPECT_EQ(table.llPot, 60);
    table.EndTurnBet();
    EXPECT_EQ(table.nTurn, 1);
    // Two folds leave one player of three, which ends the hand and not just the turn.
    EXPECT_EQ(PlayTurn(table, {{0, BET_DIE}, {1, BET_DIE}}), "BETTURN_NONE");
}

TEST(BetMoney, AsksForTheCallAfterACallAndAFold) {
    Table table(5, BETTYPE_RACE, 4);
    table.StartBet(0);
    // The fold of seat 2 must not hide the open bet: seat 3 still owes the 10 that seat 0 bet.
    EXPECT_EQ(PlayTurn(table, {{0, BET_BBING}, {1, BET_CALL}, {2, BET_DIE}}),
              "3[DIE][CALL][DOUBLE][QUARTER][HALF][FULL][ALLIN]");
    EXPECT_EQ(table.Seat(3).llCall, 10);
}

TEST(BetMoney, AFoldPaysNothing) {
    Table table(3, BETTYPE_SB_ANTE, 3);
    table.StartBet(0);
    PlayTurn(table, {{0, BET_SB_RANGE}, {1, BET_SB_RANGE}, {2, BET_SB_RANGE}, {0, BET_SB_MUCK}});
    tagIdentyBetMoney const& seat = table.Seat(0);
    // The sum is what the last action put in. Seat 0 raised earlier in the same turn, so the fold
    // has to clear those amounts.
    EXPECT_EQ(seat.llCallPart + seat.llRaise - seat.llSide, 0) << "the chips of its raise would fly again";
    EXPECT_EQ(seat.nBet, BET_SB_MUCK);
}

TEST(BetMoney, EndsRaisesAfterTheLastCycle) {
    Table table(3, BETTYPE_RACE, 3);
    table.StartBet(0);
    // Six bets by three seats use up both cycles, so seat 0 is left with folding or calling.
    PlayTurn(table,
             {{0, BET_BBING}, {1, BET_DOUBLE}, {2, BET_DOUBLE}, {0, BET_DOUBLE}, {1, BET_DOUBLE}, {2, BET_DOUBLE}});
    EXPECT_EQ(table.tCurBet.strBet, "[DIE][CALL]");
}

TEST(BetMoney, EndsATurnInWhichNobodyCanBet) {
    Table table(3, BETTYPE_SB_ANTE, 3);
    table.StartBet(0);
    // Only seat 2 still has money and nobody can answer it, so the turn ends before any bet is
    // made.
    table.Seat(0).llMoney = table.Seat(1).llMoney = 0;
    EXPECT_EQ(table.NextBetTurn(), BETTURN_END);
}

TEST(BetMoney, PassesOverSeatsThatAreAllInTheSecondWayToo) {
    Table table(4, BETTYPE_SB_ANTE, 4);
    table.StartBet(0);
    table.StartTurnBet(0);
    // Emptied only after the antes and the start of the turn, so the turn has to pass from seat 0
    // straight to seat 2.
    table.Seat(1).llMoney = 0;
    table.SetBetMoney_Normal(0, BET_SB_CHECK, 0);
    EXPECT_EQ(table.IsBetTurn(), BETTURN_NEXT);
    EXPECT_EQ(table.tCurBet.nArray, 2);
    table.Seat(3).llMoney = 0;
    table.SetBetMoney_Normal(2, BET_SB_CHECK, 0);
    // Seats 0 and 2 still have money, so the turn goes on. It ends once they are emptied too.
    EXPECT_EQ(table.IsBetTurn(), BETTURN_NEXT);
    table.Seat(0).llMoney = table.Seat(2).llMoney = 0;
    EXPECT_EQ(table.IsBetTurn(), BETTURN_END);
}

TEST(BetMoney, OffersByTheTable) {
    // The inputs are the table type and the bets seen so far, and `kinds` is the expected set of
    // choices as bits. For type 1, 0x3 is fold and call, and 0x1ED is the opening choice of seven
    // kinds. A seat that has folded, with `own` at 1, is offered nothing.
    struct Case {
        int betType;
        int first = 0;
        int last = 0;
        int own = 0;
        bool raised = false;
        bool callOnly = false;
        bool endOfCycles = false;
        int kinds;
        // BetType may switch the type it is given: a bet of 0x10000 moves type 2 to 4, and 0x200
        // moves type 4 to 3.
        int typeAfter;
    } const cases[] = {
        {.betType = 1, .own = 1, .kinds = 0, .typeAfter = 1},
        {.betType = 0, .endOfCycles = true, .kinds = 0x3, .typeAfter = 0},
        {.betType = 1, .first = 4, .last = 4, .kinds = 0x1ED, .typeAfter = 1},
        {.betType = 1, .first = 4, .last = 4, .callOnly = true, .kinds = 0x5, .typeAfter = 1},
        {.betType = 1, .first = 8, .last = 8, .raised = true, .kinds = 0x1F3, .typeAfter = 1},
        {.betType = 1, .first = 8, .last = 1, .raised = true, .kinds = 0x1F3, .typeAfter = 1},
        {.betType = 1, .first = 4, .last = 1, .own = 4, .raised = true, .kinds = 0x3, .typeAfter = 1},
        {.betType = 1, .first = 1, .last = 1, .kinds = 0x1ED, .typeAfter = 1},
        {.betType = 1, .first = 4, .last = 0x40, .own = 4, .raised = true, .kinds = 0x3, .typeAfter = 1},
        {.betType = 2, .kinds = 0x20001, .typeAfter = 2},
        {.betType = 2, .last = 0x10000, .kinds = 0x7E00, .typeAfter = 4},
        {.betType = 3, .last = 0x20000, .kinds = 0x10001, .typeAfter = 3},
        {.betType = 4, .kinds = 0x7E00, .typeAfter = 4},
        {.betType = 4, .last = 0x200, .kinds = 0x10001, .typeAfter = 3},
        {.betType = 5, .kinds = 0x40, .typeAfter = 5},
        {.betType = 5, .last = 0x40, .kinds = 0x80, .typeAfter = 5},
        {.betType = 5, .last = 0x80, .kinds = 0xB, .typeAfter = 5},
        {.betType = 5, .first = 2, .kinds = 0xB, .typeAfter = 5},
        {.betType = 5, .first = 2, .last = 1, .raised = true, .kinds = 0x1B, .typeAfter = 5},
        {.betType = 5, .first = 2, .last = 1, .own = 2, .raised = true, .kinds = 0x3, .typeAfter = 5},
        {.betType = 5, .first = 2, .last = 8, .raised = true, .kinds = 0x1B, .typeAfter = 5},
        {.betType = 6, .first = 2, .kinds = 0x23, .typeAfter = 6},
        {.betType = 6, .first = 2, .last = 0x20, .own = 2, .raised = true, .kinds = 0x3, .typeAfter = 6},
        {.betType = 7, .kinds = 0x25, .typeAfter = 7},
        {.betType = 7, .first = 4, .last = 0x20, .own = 4, .raised = true, .kinds = 0x3, .typeAfter = 7},
        {.betType = 7, .first = 4, .last = 0x20, .raised = true, .kinds = 0x23, .typeAfter = 7},
        {.betType = 7, .callOnly = true, .kinds = 0x3, .typeAfter = 7},
        {.betType = 8, .kinds = 0, .typeAfter = 8},
    };
    for (Case const& c : cases) {
        // A copy, because the function writes the new type back into its argument.
        int type = c.betType;
        EXPECT_EQ(CBetMoney::BetType(type, c.first, c.last, c.own, c.raised, c.callOnly, c.endOfCycles), c.kinds)
            << c.betType << " " << c.last;
        EXPECT_EQ(type, c.typeAfter);
    }
}

TEST(BetMoney, TakesBackWhatTheSeatCannotPay) {
    Table table(3, BETTYPE_RACE, 3);
    table.StartBet(0);
    // With a pot of 30, a quarter costs 7 and fits into 9. The ante bet of 10, the half of 15 and
    // the full 30 do not, so they are taken out of the offer.
    table.Seat(0).llMoney = 9;
    double room = 0;
    EXPECT_EQ(CBetMoney::GetBetString(BETTYPE_RACE, table.BetType(0, room)), "[DIE][CHECK][QUARTER][ALLIN]");
    EXPECT_EQ(room, 0.9);
}

TEST(BetMoney, KnowsWhatAKindCosts) {
    auto const pot = [](int kind, long long pot, long long call) {
        return CBetMoney::BetMoney(BETTYPE_RACE, kind, 10, pot, 7, call, 500, 300, 0, 0);
    };
    // Bets on the pot pay the call first and count it into the pot: with pot 100 and call 20, a
    // half is 20 + 120 / 2 = 80 and PER_10 is 20 + 12 = 32. BBING adds the ante of 10 to the call,
    // and PREVBET adds the 7.
    struct Case {
        int kind;
        long long amount;
    } const cases[] = {
        {BET_CALL, 20},    {BET_CHECK, 0},    {BET_BBING, 30},    {BET_DOUBLE, 60}, {BET_QUARTER, 50},
        {BET_HALF, 80},    {BET_FULL, 140},   {BET_PER_10, 32},   {BET_PER_20, 44}, {BET_PER_25, 50},
        {BET_PER_50, 80},  {BET_PER_90, 128}, {BET_PER_100, 140}, {BET_ALLIN, 500}, {BET_PREVBET, 27},
        {BET_RECEIVE, 20}, {BET_ALLBET, 27},  {BET_DIE, 0},
    };
    for (Case const& c : cases) EXPECT_EQ(pot(c.kind, 100, 20), c.amount) << CBetMoney::GetBetString(1, c.kind);
    // Fractions of a chip are dropped: a quarter of 101 is 25.
    EXPECT_EQ(pot(BET_QUARTER, 101, 0), 25);
    EXPECT_EQ(pot(BET_HALF, 101, 0), 50);

    auto const smallBig = [](int kind, long long call, int turn) {
        return CBetMoney::BetMoney(BETTYPE_SB_LIMIT, kind, 10, 100, 0, call, 500, 300, 0.5, turn);
    };
    EXPECT_EQ(smallBig(BET_SB_SMALL, 0, 0), 10);
    EXPECT_EQ(smallBig(BET_SB_BIG, 10, 0), 20);
    // A raise is 40 in turn 0 and 80 in turn 2. Over a call it is twice that on top of the call:
    // 20 + 80 = 100 in turn 1 and 20 + 160 = 180 in turn 3.
    EXPECT_EQ(smallBig(BET_SB_RAISE, 0, 0), 40);
    EXPECT_EQ(smallBig(BET_SB_RAISE, 0, 2), 80);
    EXPECT_EQ(smallBig(BET_SB_RAISE, 20, 1), 100);
    EXPECT_EQ(smallBig(BET_SB_RAISE, 20, 3), 180);
    EXPECT_EQ(smallBig(BET_SB_RERAISE, 20, 0), 100);
    // The call plus half of the 300: 20 + 150.
    EXPECT_EQ(smallBig(BET_SB_RANGE, 20, 0), 170);

    // The raise is a share of the smaller of the two limits, what is left after the call and the
    // last argument: 20 + 300 = 320.
    EXPECT_EQ(CBetMoney::RaiseRange(1.0, 20LL, 500LL, 300LL), 320);
    // After the call 10 is left, and a quarter of it, cut to 2, makes 22.
    EXPECT_EQ(CBetMoney::RaiseRange(0.25, 20LL, 30LL, 300LL), 22);
    EXPECT_EQ(CBetMoney::RaiseRange(0.1, 0LL, 40LL, 5LL), 40);
    EXPECT_EQ(CBetMoney::RaiseRange(10LL, 20LL, 500LL, 300LL), 30.0);
    EXPECT_EQ(CBetMoney::RaiseRange(0LL, 20LL, 500LL, 300LL), 0.0);
}

TEST(BetMoney, SettlesNoMoreThanTheOthersCanMatch) {
    auto const ready = [](long long money, long long call, long long others) {
        // StartBet is left out, so the pot and the calls are exactly the numbers set here. Seat 2
        // has no money, so only seat 1 can match a raise.
        Table table(3, BETTYPE_RACE, 3);
        table.llPot = 100;
        table.Seat(0).llMoney = money;
        table.Seat(0).llCall = call;
        table.Seat(1).llMoney = others;
        table.Seat(2).llMoney = 0;
        return table;
    };
    Table table = ready(100, 20, 50);
    // A full bet would raise by 120, but seat 1 can match only 50. Seat 0 therefore pays 20 + 50 =
    // 70, keeps 30, and the pot grows from 100 to 170.
    EXPECT_EQ(table.SetBetMoney_Normal(0, BET_FULL, 0), USERSTATE_PLAY);
    EXPECT_EQ(table.Seat(0).llMoney, 30);
    EXPECT_EQ(table.Seat(0).llRaise, 50);
    EXPECT_EQ(table.Seat(0).llSide, 0);
    EXPECT_EQ(table.Seat(1).llCall, 50);
    EXPECT_EQ(table.llPot, 170);

    table = ready(20, 30, 50);
    table.SetBetMoney_Normal(0, BET_CALL, 0);
    EXPECT_EQ(table.Seat(0).llMoney, 0);
    // The call of 30 meets 20 in money, and the 10 that could not be paid is noted as side money.
    EXPECT_EQ(table.Seat(0).llSide, 10);
    EXPECT_EQ(table.Seat(0).llRaise, 0);

    // The other settlement keeps what the seat would have bet.
    table = ready(100, 20, 50);
    table.SetBetMoney_Under(0, BET_FULL, 0);
    EXPECT_EQ(table.Seat(0).llMoney, 30);
    // The wish was 140: 40 is more than the seat has, and a further 30 is more than seat 1 can
    // match.
    EXPECT_EQ(table.Seat(0).llSide, 40 + 30);

    table = ready(100, 20, 50);
    EXPECT_EQ(table.SetBettingMoney(0, BET_FULL, 500, 0), USERSTATE_PLAY);
    // Here the amount is cut to the seat's own 100 and not to what seat 1 could match.
    EXPECT_EQ(table.llPot, 200);
    EXPECT_EQ(table.SetBettingMoney(0, BET_DIE, 0, 0), USERSTATE_DIE);
    // A seat that has folded stays folded, whatever it bets afterwards.
    EXPECT_EQ(table.SetBettingMoney(0, BET_CALL, 10, 0), USERSTATE_DIE);
}

TEST(BetMoney, NamesARangeBetByWhatItComesTo) {
    Table table(2, BETTYPE_SB_ANTE, 2);
    table.StartBet(0);
    table.StartTurnBet(0);
    table.SetBetMoney_Normal(0, BET_SB_RANGE, 1);
    // A rate of 1 takes the whole range, so the bet is recorded as all-in, both on the seat and in
    // its list of bets.
    EXPECT_EQ(table.Seat(0).nBet, BET_SB_ALLIN);
    EXPECT_EQ(table.Seat(0).vBetList.back().second.GetInt(1), static_cast<unsigned>(BET_SB_ALLIN));
    table.SetBetMoney_Normal(1, BET_SB_RANGE, 0);
    // A rate of 0 adds nothing to what is owed, which makes it a plain call.
    EXPECT_EQ(table.Seat(1).nBet, BET_SB_CALL);
}

TEST(BetMoney, HasTextsForKinds) {
    EXPECT_EQ(CBetMoney::GetBetString(7, 0x23), "[MUCK][CALL][RANGE]");
    // The same bits are listed in a different order by type: for 7 the check comes before the
    // call, for 1 after it.
    EXPECT_EQ(CBetMoney::GetBetString(7, 6), "[CHECK][CALL]");
    EXPECT_EQ(CBetMoney::GetBetString(1, 6), "[CALL][CHECK]");
    EXPECT_EQ(CBetMoney::GetBetString(7, 0), "[NONE]");
    // A value that is no turn result gets the text of BETTURN_NONE.
    EXPECT_EQ(CBetMoney::GetBetTurnString(7), "BETTURN_NONE");
    EXPECT_TRUE(CBetMoney::IsBetUp(7, BET_SB_RANGE));
    EXPECT_FALSE(CBetMoney::IsBetUp(7, BET_SB_SMALL));
    EXPECT_TRUE(CBetMoney::IsBetUp(1, BET_ALLIN));
    EXPECT_TRUE(CBetMoney::IsAutoBet(5, BET_SB_BIG));
    // Whether a bet counts as automatic is asked with the table type as well as the kind.
    EXPECT_FALSE(CBetMoney::IsAutoBet(1, BET_FULL));
}

}  // namespace
