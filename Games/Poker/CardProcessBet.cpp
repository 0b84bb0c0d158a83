// Bets: the user's buttons, and the players of the computer.

#include "Games/Poker/CardProcess.h"

namespace {

/// No seat: any player of the computer.
constexpr int kComputer = -1;
constexpr int kFold = BET_DIE;

}  // namespace

// The caller must pick a kind that fits the turn, as nothing here checks tCurBet.nBet. The betting
// engine moves the money first, because the chips, the cards and the message below follow from
// what it leaves on the player.
void CCardProcess::SetBetting(int array, int kind, double rate) {
    SetRaiseRange(rate);
    SetBetMoney_Normal(array, kind, rate);
    tagIdentyBetMoney const* const player = Player(array);
    if (!player) return;
    int const id = player->nID;
    // The chips that fly are the call part plus the raise, less the side amount: 200 + 300 - 50
    // gives 450.
    cChip.AddChip(array, player->llCallPart + player->llRaise - player->llSide, cUserCards.GetUserArea(array));
    if (player->IsDie()) {
        // The dealer's place passes on as soon as its holder folds. ChangeDealder may end the hand
        // by running PlayStep, so the lines after it can't count on the play state still being a
        // bet.
        if (array == nDealerArray) ChangeDealder();
        cUserCards.SetDie(array);
    }
    SendSeat(CARDMESSAGE_BET, kind, array, id);
    SendTable(CARDTABLE_UPDATE);
}

// Both tests come before any change, so a refused bet leaves the table as it was and callers can
// try one after another. The bet goes to the seat whose turn it is, whoever sits there;
// IsBetSingle tells whether that is the user.
bool CCardProcess::BetIfOpen(bool isItsGame, int kind, double rate) {
    constexpr double kPause = 1;
    if (!isItsGame || !(tCurBet.nBet & kind)) return false;
    SetBetting(tCurBet.nArray, kind, rate);
    WaitForStep(PLAYSTATE_BET, kPause);
    return true;
}

bool CCardProcess::SetBettingSBSmall() { return BetIfOpen(IsSmallBigType(), BET_SB_SMALL, 0); }
bool CCardProcess::SetBettingSBBig() { return BetIfOpen(IsSmallBigType(), BET_SB_BIG, 0); }
bool CCardProcess::SetBettingSBMuck() { return BetIfOpen(IsSmallBigType(), BET_SB_MUCK, 0); }
bool CCardProcess::SetBettingSBCheck() { return BetIfOpen(IsSmallBigType(), BET_SB_CHECK, 0); }
bool CCardProcess::SetBettingSBCall() { return BetIfOpen(IsSmallBigType(), BET_SB_CALL, 0); }
bool CCardProcess::SetBettingSBRaiseRange(double rate) { return BetIfOpen(IsSmallBigType(), BET_SB_RANGE, rate); }
bool CCardProcess::SetBettingSBFull() { return SetBettingSBRaiseRange(1); }
bool CCardProcess::SetBettingDie() { return BetIfOpen(IsRaceType(), BET_DIE, 0); }
bool CCardProcess::SetBettingCheck() { return BetIfOpen(IsRaceType(), BET_CHECK, 0); }
bool CCardProcess::SetBettingCall() { return BetIfOpen(IsRaceType(), BET_CALL, 0); }
bool CCardProcess::SetBettingBBing() { return BetIfOpen(IsRaceType(), BET_BBING, 0); }
bool CCardProcess::SetBettingDouble() { return BetIfOpen(IsRaceType(), BET_DOUBLE, 0); }
bool CCardProcess::SetBettingQuarter() { return BetIfOpen(IsRaceType(), BET_QUARTER, 0); }
bool CCardProcess::SetBettingHalf() { return BetIfOpen(IsRaceType(), BET_HALF, 0); }
bool CCardProcess::SetBettingFull() { return BetIfOpen(IsRaceType(), BET_FULL, 0); }
bool CCardProcess::SetBettingAllIn() { return BetIfOpen(IsRaceType(), BET_ALLIN, 0); }

// Each of these has a bet in one of the families, and the other refuses.

bool CCardProcess::CheckBettingDieMuck() { return SetBettingSBMuck() || SetBettingDie(); }
bool CCardProcess::CheckBettingCheck() { return SetBettingSBCheck() || SetBettingCheck(); }
bool CCardProcess::CheckBettingCall() { return SetBettingSBCall() || SetBettingCall(); }
// The first bet that is accepted ends the chain, so one press can't bet twice. With small and big
// blinds this is a raise at rate 0.1; in the other family BET_DOUBLE gets its turn only where
// BET_BBING isn't open.
bool CCardProcess::CheckBettingBBingDouble10() {
    return SetBettingSBRaiseRange(0.1) || SetBettingBBing() || SetBettingDouble();
}
bool CCardProcess::CheckBettingQuarter25() { return SetBettingSBRaiseRange(0.25) || SetBettingQuarter(); }
bool CCardProcess::CheckBettingHalf50() { return SetBettingSBRaiseRange(0.5) || SetBettingHalf(); }
bool CCardProcess::CheckBettingFull100() { return SetBettingSBFull() || SetBettingFull(); }
// With small and big blinds this is the same raise at rate 1 as the full button; only the other
// family has a kind of its own for it.
bool CCardProcess::CheckBettingAllIn() { return SetBettingSBFull() || SetBettingAllIn(); }

bool CCardProcess::IsBetSingle(int array) const {
    return IsPlayState_Bet() && (nBetTurn == BETTURN_START || nBetTurn == BETTURN_NEXT) && array == tCurBet.nArray;
}

// Players of the computer

int CCardProcess::GetAutoBet() const {
    if (!IsPlayState_Bet()) return 0;
    int const open = tCurBet.nBet;
    if (IsSmallBigType()) {
        // An open blind is the answer even when raises are open beside it, so this must stay ahead
        // of the test for raises.
        for (int const blind : {BET_SB_SMALL, BET_SB_BIG}) {
            if (open & blind) return blind;
        }
        // An open raise means a real choice, hence 0. Without one, call and muck together give
        // call; muck is left for when neither call nor check is open.
        if (open & (BET_SB_RANGE | BET_SB_RERAISE | BET_SB_RAISE)) return 0;
        if (open & BET_SB_CALL) return BET_SB_CALL;
        return open & BET_SB_CHECK ? BET_SB_CHECK : BET_SB_MUCK;
    }
    if (open & (BET_BBING | BET_DOUBLE | BET_QUARTER | BET_HALF | BET_FULL | BET_ALLIN)) return 0;
    // Check is asked before call here, the other way round from the blinds family.
    if (open & BET_CHECK) return BET_CHECK;
    return open & BET_CALL ? BET_CALL : BET_DIE;
}

// The seat whose turn it is gets 0 for a real choice, while any other index, such as kComputer,
// gets a kind from the bet table. When the answer is 0, `rate` keeps its old value.
int CCardProcess::GetSingleAutoBet(int array, double& rate) {
    bool const choosesItself = array == tCurBet.nArray;
    int const forced = GetAutoBet();
    if (forced == 0) return choosesItself ? 0 : MakeSelectLevelToBet(rate);
    if (choosesItself && !IsAutoBet(forced)) return 0;
    rate = 0;
    return forced;
}

int CCardProcess::MakeSelectLevelToBet(double& rate) {
    constexpr int kBestCards = 0;  // They bet as with these, whatever they hold.
    int const kind = cBetTableMgr.MakeBetTable(nBetType, tCurBet.nBet, tCurBet.dRate, 0, kBestCards, 0, rate);
    // Without a kind from the table the player folds, so this never answers 0, which would read as
    // a seat that must choose itself.
    return kind != 0 ? kind : kFold;
}

// This bets for the seat whose turn it is, even the user's, which PlayEndProcess relies on.
void CCardProcess::AutoBetting() {
    if (!IsPlayState_Bet()) return;
    double rate = 0;
    int const kind = GetSingleAutoBet(kComputer, rate);
    SetBetting(tCurBet.nArray, kind != 0 ? kind : kFold, rate);
}

void CCardProcess::ChangeDealder() {
    if (IsHoldom() || IsBaduki()) {
        nDealerArray = FindDealer(nDealerArray);
        if (nDealerArray == -1) {
            // With no dealer to be found the hand can't go on. The state is set first, and
            // PlayStep then runs from it within this call.
            nPlayState = PLAYSTATE_END;
            PlayStep(false);
            return;
        }
    } else if (Is7Poker()) {
        constexpr int kOpenCards = 2;
        RankShown(kOpenCards);
    }
    SendTable(CARDTABLE_UPDATE);
}

int CCardProcess::PlayEndProcess(int hands) {
    if (hands < 1) return nPlayState;
    PreSet();
    for (; hands > 0; --hands) {
        if (PlayStep(true) == PLAYSTATE_END) break;
        while (!IsHandOver() && nPlayState != PLAYSTATE_NONE) {
            PlayStep(false);
            // ChooseForUser looks at the select and change states, so it must run before they are
            // cleared. SetStep then fills the list without which SelectProcess and ChangeProcess
            // do nothing.
            if (IsWaitingForPlayers()) {
                ChooseForUser();
                SetAllSelect();
                SetAllChange();
                SetStep();
            }
            if (IsPlayState_Select()) SelectProcess();
            // SelectProcess ranks the shown cards itself; ChangeProcess doesn't, so the ranking
            // follows here.
            if (IsPlayState_Change() && ChangeProcess()) MakeWinner();
            if (IsPlayState_Bet()) AutoBetting();
        }
    }
    return nPlayState;
}
