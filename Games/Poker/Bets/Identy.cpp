/*
 * Keeps a player's money and state, and the bets that a seat has made in a hand. Money moves
 * between the table and what is held back without changing its sum. Each bet is stored under its
 * rate as a pair of marks and kind, which AddBet packs, ChangeBet alters and BetState gathers by
 * turn.
 */
#include "Games/Poker/Bets/Identy.h"

#include <algorithm>

namespace {

struct StateText {
    int bit;
    char const* text;
};

constexpr StateText kStates[] = {
    {USERSTATE_READY, "READY"}, {USERSTATE_PLAY, "PLAY"}, {USERSTATE_SELECT, "SELECT"}, {USERSTATE_CHANGE, "CHANGE"},
    {USERSTATE_DIE, "DIE"},     {USERSTATE_WAIT, "WAIT"}, {USERSTATE_EXIT, "EXIT"},
};

constexpr int kMarkedTurns = 4;

// A rate of 0 gets two marks, its own and the one up to 20. A rate of 35 gets BETMARK_RATE_50, and
// one outside 0 to 100 none.
int RateMarks(double rate) {
    int const none = rate == 0 ? BETMARK_RATE_0 : 0;
    if (rate == 100) return BETMARK_RATE_100;
    if (rate < 0 || rate > 100) return 0;
    return none | (rate <= 20 ? BETMARK_RATE_20 : rate <= 50 ? BETMARK_RATE_50 : BETMARK_RATE_99);
}

}  // namespace

std::string tagIdenty::GetStateString() const {
    std::string text;
    for (StateText const& state : kStates) {
        if (IsState(state.bit)) text += state.text;
    }
    return nState == USERSTATE_NONE ? "NONE" : text;
}

void tagIdenty::SetIdenty(int id, int state, long long money) {
    nID = id;
    nState = state;
    llHMoney = llStartMoney = money;
}

void tagIdenty::SetIdenty(tagIdenty const* source) {
    if (source) *this = *source;
}

void tagIdenty::GetIdenty(tagIdenty* target) const {
    if (target) *target = *this;
}

bool tagIdenty::SetMoney(long long need, long long take) {
    // What is held back must cover the stake alone.
    if (!EnableSetMoney(need) || llHMoney < need) return false;
    // With 30 on the table, 200 held back and a `take` of 100, the table ends with 100 and 130
    // stay behind.
    long long const all = llHMoney + llMoney;
    llMoney = std::min(take, all);
    llHMoney = all - llMoney;
    return true;
}

void tagIdentyBetMoney::ClearBetMoney() {
    llSide = llCallHab = 0;
    vBetList.DelVector();
    ClearTurnBetMoney();
}

void tagIdentyBetMoney::ClearTurnBetMoney() {
    llCall = llRaise = llCallPart = 0;
    nBet = nReceive = 0;
}

void tagIdentyBetMoney::SetIdentyBetMoney(tagIdentyBetMoney const* source) {
    if (!source) return;
    // The player is saved first, because the assignment overwrites it too.
    tagIdenty const player = *this;
    *this = *source;
    SetIdenty(&player);
}

int tagIdentyBetMoney::AddBet(int turn, int kind, double rate) {
    // Turn 2 gives the mark 4; turns past 3 have none.
    int marks = turn >= 0 && turn < kMarkedTurns ? BETMARK_TURN << turn : 0;
    if (kind != 0) marks |= RateMarks(rate);
    return vBetList.AddVector(rate, tagHyperUInt(static_cast<unsigned>(marks), static_cast<unsigned>(kind)));
}

bool tagIdentyBetMoney::ChangeBet(int kind) {
    tagHyperUInt* bet = nullptr;
    if (!vBetList.GetEndVectorPtr(&bet)) return false;
    bet->SetInt(1, static_cast<unsigned>(kind));
    return true;
}

tagHyperUInt tagIdentyBetMoney::BetState() const {
    tagHyperUInt state;
    for (auto const& [rate, bet] : vBetList) {
        unsigned short const marks = bet.GetShort(0);
        for (int turn = 0; turn < kMarkedTurns; ++turn) {
            // A bet marked 0x21 belongs to turn 0, so word 0 receives 0x21.
            if (marks & BETMARK_TURN << turn) state.SetShort(turn, state.GetShort(turn) | marks);
        }
    }
    return state;
}

void tagBetPos::SetBetPos(int id, int array, int bet, double rate) {
    nID = id;
    nArray = array;
    nBet = bet;
    dRate = rate;
}
