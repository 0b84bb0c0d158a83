// The steps of a hand, and what leads from one to the next.

#include "Games/Poker/CardProcess.h"

#include <span>

#include "Library/Base/Alpha.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Base/ToRandom.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr double kStepPause = 1;
/// In test displays the groups are drawn as filled shapes, turned as they lie.
constexpr int kDrawMode = DRAWMODE_FILL | DRAWMODE_VERTEX;

// Groups of object views
enum {
    // The values index both the groups and the `views` array, so kGroups has to stay last.
    kDeckStill,
    kCommunityStill,
    kHandsStill,
    kPot,
    kDeckMoving,
    kChipsMoving,
    kCommunityMoving,
    kHandsMoving,
    kGroups,
};

struct Deal {
    int bits;
    int cards;
};

struct HandPlan {
    std::span<int const> steps;
    std::span<Deal const> deals;
};

// Steps and deals run on separate cursors: each deal or community step uses up the next entry of
// the deals. Here one deal to the seats and three to the community need four entries, so a step
// added or removed needs the same change below.
constexpr int kHoldomSteps[] = {PLAYSTATE_START, PLAYSTATE_DEAL,      PLAYSTATE_BET, PLAYSTATE_COMMUNITY,
                                PLAYSTATE_BET,   PLAYSTATE_COMMUNITY, PLAYSTATE_BET, PLAYSTATE_COMMUNITY,
                                PLAYSTATE_BET,   PLAYSTATE_RESULT};
constexpr Deal kHoldomDeals[] = {{0, 2}, {DEALPLAN_OPEN | DEALPLAN_BUNDLE, 3}, {DEALPLAN_OPEN, 1}, {DEALPLAN_OPEN, 1}};

// The five deals add up to 3 + 1 + 1 + 1 + 1 = 7 cards for each seat, with the selection after the
// first three.
constexpr int k7PokerSteps[] = {PLAYSTATE_START, PLAYSTATE_DEAL, PLAYSTATE_SELECT, PLAYSTATE_DEAL,
                                PLAYSTATE_BET,   PLAYSTATE_DEAL, PLAYSTATE_BET,    PLAYSTATE_DEAL,
                                PLAYSTATE_BET,   PLAYSTATE_DEAL, PLAYSTATE_BET,    PLAYSTATE_RESULT};
constexpr Deal k7PokerDeals[] = {{0, 3}, {DEALPLAN_OPEN, 1}, {DEALPLAN_OPEN, 1}, {DEALPLAN_OPEN, 1}, {0, 1}};

// The single deal gives all four cards; the change steps take no entry from the deals.
constexpr int kBadukiSteps[] = {PLAYSTATE_START,  PLAYSTATE_DEAL, PLAYSTATE_BET,    PLAYSTATE_CHANGE, PLAYSTATE_BET,
                                PLAYSTATE_CHANGE, PLAYSTATE_BET,  PLAYSTATE_CHANGE, PLAYSTATE_BET,    PLAYSTATE_RESULT};
constexpr Deal kBadukiDeals[] = {{0, 4}};

/// By game.
constexpr HandPlan kPlans[] = {
    {kHoldomSteps, kHoldomDeals},
    {k7PokerSteps, k7PokerDeals},
    {kBadukiSteps, kBadukiDeals},
};

std::string TextOf(std::span<char const* const> texts, int value, char const* other) {
    bool const isKnown = value >= 0 && value < std::ssize(texts);
    return isKnown ? texts[value] : other;
}

}  // namespace

void CCardProcess::InitCardProcess() {
    nGameType = nPlayState = nGameState = nBetTurn = 0;
    nWinArray = nDealerArray = nSingleArray = 0;
    fDivisionRate = 0;
    nPlayCount = 0;
}

void CCardProcess::FreeCardProcess() {
    vUserCard.DelVector();
    vHandLevel.DelVector();
    vDealPlan.DelVector();
    vChangeCard.DelVector();
    vDealQueue.DelVector();
    vStepArray.DelVector();
    vPlayData.DelVector();
    cDivisionMoney.FreeDivisionMoney();
    cBetTableMgr.FreeBetTableMgr();
    nPlayCount = 0;
    cUserCards.ClearUserCards();
}

std::string CCardProcess::GetGameTypeString(int type) {
    static constexpr char const* kTexts[] = {"GAMETYPE_HOLDOM", "GAMETYPE_7POKER", "GAMETYPE_BADUKI"};
    return TextOf(kTexts, type, "GAMETYPE_NONE");
}

std::string CCardProcess::GetGameStateString(int state) {
    static constexpr char const* kTexts[] = {"GAMESTATE_NONE",  "GAMESTATE_WAITING", "GAMESTATE_READY",
                                             "GAMESTATE_START", "GAMESTATE_PLAY",    "GAMESTATE_RESULT",
                                             "GAMESTATE_END"};
    return TextOf(kTexts, state, kTexts[GAMESTATE_NONE]);
}

std::string CCardProcess::GetPlayStepString(int state) {
    // The place in the list is the value of the state. The repeated text has to hold place 9, or
    // the last one would move away from 10.
    static constexpr char const* kTexts[] = {"PLAYSTATE_NONE",      "PLAYSTATE_START",  "PLAYSTATE_DEAL",
                                             "PLAYSTATE_DELSELECT", "PLAYSTATE_SELECT", "PLAYSTATE_CHANGE",
                                             "PLAYSTATE_COMMUNITY", "PLAYSTATE_BET",    "PLAYSTATE_RESULT",
                                             "PLAYSTATE_NONE",      "PLAYSTATE_END"};
    return TextOf(kTexts, state, kTexts[PLAYSTATE_NONE]);
}

// Wraps once at most, so both numbers should lie within the table: 4 and 3 with 6 seats give 1.
int CCardProcess::IncreaseArray(int a, int b, int size) { return a + b > size - 1 ? a + b - size : a + b; }
// The first number is taken from the second, not the other way round: 3 and 1 with 6 seats give 4.
int CCardProcess::DecreaseArray(int a, int b, int size) { return b - a < 0 ? b - a + size : b - a; }

void CCardProcess::SetGameState(int state) {
    nGameState = state;
    // GAMESTATE_PLAY has no case, and it needs none: the seats got USERSTATE_PLAY at the start,
    // and setting it again would bring back those that StartBet has just sent out for lack of
    // money.
    switch (state) {
        case GAMESTATE_NONE: SetBetUserState(USERSTATE_NONE); break;
        case GAMESTATE_READY: SetBetUserState(USERSTATE_READY); break;
        case GAMESTATE_START: SetBetUserState(USERSTATE_PLAY); break;
        case GAMESTATE_WAITING:
        case GAMESTATE_RESULT:
        case GAMESTATE_END: SetBetUserState(USERSTATE_WAIT); break;
    }
}

// The framework's hooks

void CCardProcess::PlayStart() {
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    PlayStep(true);
}

int CCardProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    cAllCard.Update(dt);
    cCommunityCard.Update(dt);
    cUserCards.Update(dt);
    cChip.Update(dt);
    // The driver comes after the updates, so that it judges by this frame's movements whether
    // cards and chips have come to rest.
    ProcessAutoPlaySingle();
    return UPDATE_ING;
}

int CCardProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt) {
    if (IsBaseID(receiver) && IsBaseID(sender) && code == CARDTIMER_ID) PlayStep(true);
    return 0;
}

int CCardProcess::ObjectMessage(unsigned code, int value, tagHyperUInt) {
    if (code == CARDTIMER_ID) TimerAutoPlay(value);
    return 0;
}

int CCardProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    CBaseProcess::StringToRecord(lines);
    return lines->TotalVector();
}

// Steps

void CCardProcess::PreSet() {
    vPlayStep.DelVector();
    vDealPlan.DelVector();
    vTurnCycle.DelVector();
    // An unknown game leaves the plans empty.
    if (nGameType >= 0 && nGameType < GAMETYPE_TOTAL) {
        constexpr int kBetTurns = 4;
        constexpr int kCycles = 2;
        HandPlan const& plan = kPlans[nGameType];
        for (int const step : plan.steps) vPlayStep.AddVector(step);
        for (Deal const& deal : plan.deals) vDealPlan.AddVector(deal.bits, deal.cards);
        // Each of the four betting turns gets a limit of two cycles, which IsEndCycleTurn looks up
        // by the number of the turn.
        vTurnCycle.CreateVector(kBetTurns, kCycles);
    }
    // The lists were just refilled, so their cursors go back to the first entry; PlayStep and
    // StepDeal read only at the cursor.
    vPlayStep.VectorBegin();
    vDealPlan.VectorBegin();
    vTurnCycle.VectorBegin();
    nPlayCount = 0;
    for (auto& [id, data] : vPlayData) data.Clear();
    cBetTableMgr.LoadTable("Probability.lua");
}

// The order matters: the deck must exist before MakeAllCard asks for its size, and the seats must
// be set to play before they are counted. With one player or none the game goes to waiting, which
// StepStart takes as a reason not to begin.
void CCardProcess::BeginHand() {
    ClearCardProcess();
    cDeck.MakeGen(kDeckCards);
    cDeck.Shuffle();
    cDeck.BeginCard();
    SetGameState(GAMESTATE_START);
    cAllCard.MakeAllCard(cDeck.TotalCard());
    if (GetPlayTotal() <= 1) SetGameState(GAMESTATE_WAITING);
}

// Holds the hand back while a seat still has the bit of the current step. The step's cursor has
// already moved on by then, so without this check the next step would run too early.
bool CCardProcess::IsWaitingForPlayers() const {
    return (IsPlayState_Select() && IsBetUserState(USERSTATE_SELECT)) ||
           (IsPlayState_Change() && IsBetUserState(USERSTATE_CHANGE));
}

int CCardProcess::PlayStep(bool start) {
    if (start) BeginHand();
    if (IsWaitingForPlayers() || IsHandOver()) return nPlayState;
    // Reset before the read, so that a plan without a step at its cursor runs nothing instead of
    // repeating the last step.
    nPlayState = PLAYSTATE_NONE;
    vPlayStep.VectorBeginCur(nPlayState);
    switch (nPlayState) {
        case PLAYSTATE_START: StepStart(); break;
        case PLAYSTATE_DEAL: StepDeal(/*community=*/false); break;
        case PLAYSTATE_COMMUNITY: StepDeal(/*community=*/true); break;
        case PLAYSTATE_SELECT:
            SetSelect();
            vPlayStep.VectorNext();
            break;
        case PLAYSTATE_CHANGE:
            if (IsDieUserState(nSingleArray)) {
                SetChangeCard();
            } else {
                SetChange();
            }
            vPlayStep.VectorNext();
            break;
        // StepBet alone decides when to move the cursor. It stays on this step while seats are
        // still to act, so one betting step of the plan is run again for each of them.
        case PLAYSTATE_BET: StepBet(); break;
        case PLAYSTATE_RESULT:
            StepEnd(/*showdown=*/true);
            vPlayStep.VectorNext();
            break;
        case PLAYSTATE_END: StepEnd(/*showdown=*/false); break;
    }
    return nPlayState;
}

void CCardProcess::StepStart() {
    // Nobody could win the ante of a single player.
    int const dealer = IsGameState(GAMESTATE_WAITING) ? -1 : FindDealer(nDealerArray);
    // The cursor isn't moved. The end state makes ProcessAutoPlaySingle set the timer after which
    // the table is cleared and another hand is tried.
    if (dealer < 0) {
        nPlayState = PLAYSTATE_END;
        SetGameState(GAMESTATE_WAITING);
        return;
    }
    nDealerArray = dealer;
    StartBet(nDealerArray);
    // The antes are in the pot only after StartBet, so the chips are set from it here.
    cChip.SetChip(llPot);
    SetGameState(GAMESTATE_PLAY);
    vPlayStep.VectorNext();
    SendTable(CARDTABLE_UPDATE);
}

void CCardProcess::StepDeal(bool community) {
    int bits = 0;
    int count = 1;
    vDealPlan.VectorBeginCur(bits, count);
    DealCard(nDealerArray, count, community, bits & DEALPLAN_OPEN, bits & DEALPLAN_BUNDLE);
    vDealPlan.VectorNext();
    MakeWinner();
    vPlayStep.VectorNext();
}

void CCardProcess::StepBet() {
    nBetTurn = NextBetTurn();
    switch (nBetTurn) {
        case BETTURN_NONE:
            nPlayState = PLAYSTATE_END;
            StepEnd(/*showdown=*/false);
            return;
        case BETTURN_START:
            // When nobody can open, the turn is closed at once and the plan moves on without
            // asking any seat.
            if (StartTurnBet(nDealerArray)) break;
            EndTurnBet();
            vPlayStep.VectorNext();
            return;
        case BETTURN_END:
            EndTurnBet();
            vPlayStep.VectorNext();
            // This only looks ahead: the cursor is already on the next step, whose state is shown
            // now but run by a later PlayStep. Until then BETTURN_END makes the driver collect the
            // chips first.
            nPlayState = PLAYSTATE_END;
            vPlayStep.VectorBeginCur(nPlayState);
            return;
    }
    SendSeat(CARDMESSAGE_TURN, tCurBet.nBet, tCurBet.nArray, tCurBet.nID);
}

void CCardProcess::StepEnd(bool showdown) {
    // The result comes first, because SetGameState then puts the seats to waiting and their states
    // of play are gone.
    SetResult(showdown);
    SetGameState(showdown ? GAMESTATE_RESULT : GAMESTATE_END);
    ++nPlayCount;
}

void CCardProcess::SendSeat(unsigned message, int kinds, int array, int id) {
    // The seat index goes in the first half and the player's id in the second; a receiver has to
    // read them in that order.
    SendDBaseMessage(message, kinds, tagHyperUInt(static_cast<unsigned>(array), static_cast<unsigned>(id)));
}

// Dealing

bool CCardProcess::TakeCard(int& card) {
    // The card is read before the cursor moves. A false answer ends the deal loops early, so a
    // short deck gives fewer cards.
    if (!cDeck.BeginCurCard(card)) return false;
    cDeck.NextCard();
    return true;
}

void CCardProcess::DealCard(int dealer, int count, bool community, bool open, bool bundle) {
    vDealQueue.DelVector();
    if (community) {
        DealCommunity(count);
    } else {
        DealSeats(dealer, count, open, bundle);
    }
    // The queue holds just this deal, in the order dealt, and is rewound so that DealProcess hands
    // it out from the first card.
    vDealQueue.VectorBegin();
    SendTable(CARDTABLE_UPDATE);
}

void CCardProcess::DealCommunity(int count) {
    double wait = 0;
    // The room is reckoned for the old and the new cards together, before any is added: 3 on the
    // table and 1 more make 4 places.
    int const slots = cCommunityCard.TotalFlaxMgrs() + count;
    for (int card = 0; count > 0 && TakeCard(card); --count) {
        // The key is the card's place among the community cards, so it has to be taken before
        // AddCard raises the count.
        vDealQueue.AddVector(cCommunity.TotalCard(), card);
        cCommunity.AddCard(card);
        cCommunityCard.AddCommunityCardAreaIn(wait, card, DeckTop(), cAllCard.cpfScale, slots);
    }
}

void CCardProcess::DealSeats(int dealer, int count, bool open, bool bundle) {
    constexpr int kFaceDown = CARDVIEW_BACK - 1;
    double wait = 0;
    CTVector<int> const seats = SeatsFrom(dealer);
    int const atOnce = bundle ? count : 1;
    // Two cards without a bundle make two rounds of one card each; three in a bundle make one
    // round of three. A count of 0 runs no round, so a step of 0 can't loop forever.
    for (int pass = 0; pass < count; pass += atOnce) {
        for (int const seat : seats) {
            CCard* const hand = Hand(seat);
            if (!hand) continue;
            CTVector<int> shown;
            for (int card = 0; shown.TotalVector() < atOnce && TakeCard(card);) {
                hand->AddCard(card);
                vDealQueue.AddVector(seat, card);
                // The hand and the queue have the real card in any case. Only the view gets the
                // back, unless the deal is open or the seat is `nSingleArray`.
                shown.AddVector(seat == nSingleArray || open ? card : kFaceDown);
            }
            if (!shown.empty()) cUserCards.AddUserCards(seat, wait, &shown, DeckTop(), cAllCard.cpfScale);
        }
    }
}

bool CCardProcess::DealProcess(int& key, int& card) {
    return vDealQueue.VectorBeginCur(key, card) && vDealQueue.VectorNext();
}

// The automatic driver

bool CCardProcess::IsMoveCard() {
    return cAllCard.IsMove() || cCommunityCard.IsMove() || cUserCards.IsMove() || cChip.IsMoves();
}

// Runs with every update and acts only when no timer is pending and nothing moves. Most branches
// end by setting a timer through WaitForStep, and TimerAutoPlay carries the hand on when it fires.
void CCardProcess::ProcessAutoPlaySingle() {
    if (IsPlayTimer() || IsBetSingle() || IsMoveCard()) return;
    if (nBetTurn == BETTURN_END) {
        constexpr double kCollectPause = 2;
        cChip.MoveSeperatorChip(llPot);
        // Cleared before the wait, so that the chips are collected once. The event is still that
        // of a bet, but with BETTURN_NONE the timer makes no automatic bet and goes straight to
        // PlayStep.
        nBetTurn = BETTURN_NONE;
        WaitForStep(PLAYSTATE_BET, kCollectPause);
        return;
    }
    switch (nPlayState) {
        case PLAYSTATE_START:
        case PLAYSTATE_DEAL:
        case PLAYSTATE_COMMUNITY: WaitForStep(nPlayState, kStepPause); break;
        case PLAYSTATE_SELECT:
            // While the seat still has to choose, or SelectProcess answers true, no timer is set
            // and the same check comes again with the next update. The change step below works
            // alike.
            if (IsBetUserState(nSingleArray, USERSTATE_SELECT) || SelectProcess()) break;
            WaitForStep(PLAYSTATE_SELECT, kStepPause);
            break;
        case PLAYSTATE_CHANGE:
            if (IsBetUserState(nSingleArray, USERSTATE_CHANGE) || ChangeProcess()) break;
            MakeWinner();
            WaitForStep(PLAYSTATE_CHANGE, kStepPause);
            break;
        case PLAYSTATE_BET: {
            if (nBetTurn == BETTURN_NONE) break;
            // The longer pause is kept only while the seat of `nSingleArray` hasn't folded; after
            // that the other seats play on quickly.
            bool const thinks = IsCurBetUp() && !IsDieUserState(nSingleArray);
            WaitForStep(PLAYSTATE_BET, thinks ? ToRandom::RandomRangeD(0.8, 1.6) : ToRandom::RandomRangeD(0.2, 0.4));
            break;
        }
        case PLAYSTATE_RESULT:
            // The order shows the hands before the winning cards: WinCardProcess isn't called
            // until OpenProcess answers false. Each true answer leaves the rest for a later
            // update.
            if (OpenProcess() || WinCardProcess()) break;
            [[fallthrough]];
        case PLAYSTATE_END:
            WaitForStep(nPlayState, kStepPause);
            // The event has been passed on already, so the state can go. Otherwise the end of the
            // hand would be set up again by a later update.
            nPlayState = PLAYSTATE_NONE;
            break;
    }
}

// `event` is the step for which the timer was set; `nPlayState` may have changed since, as it does
// at the end of a hand.
void CCardProcess::TimerAutoPlay(int event) {
    switch (event) {
        case PLAYSTATE_BET:
            // The bet must be made before PlayStep, which asks the next seat on the strength of
            // it. The seat of `nSingleArray` is left out, since it isn't played automatically
            // here.
            if ((nBetTurn == BETTURN_START || nBetTurn == BETTURN_NEXT) && tCurBet.nArray != nSingleArray) {
                AutoBetting();
            }
            [[fallthrough]];
        case PLAYSTATE_START:
        case PLAYSTATE_DEAL:
        case PLAYSTATE_SELECT:
        case PLAYSTATE_CHANGE:
        case PLAYSTATE_COMMUNITY: PlayStep(false); break;
        case PLAYSTATE_RESULT:
        case PLAYSTATE_END:
            // The old hand is cleared before the game type changes, and the new hand waits for
            // another timer instead of starting here.
            ClearCardProcess();
            NextGameType();
            SendTable(CARDTABLE_UPDATE);
            SetTimer(CARDTIMER_ID, kStepPause);
            break;
    }
}

// Object views

int CCardProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    // An answer of 0 means no groups to fill, a group that couldn't be had, or a seat without a
    // hand view. Without `clear` the records of the last call are used again.
    if (!groups) return 0;
    if (clear) groups->DelObjectViewMgrs();
    groups->MakeObjectViewMgrs(kGroups);
    CObjectViewMgr* views[kGroups] = {};
    for (int i = 0; i < kGroups; ++i) {
        if (!groups->AddOverObjectViewMgrs(i, &views[i])) return 0;
        views[i]->SetReserved(kDrawMode);
    }
    cAllCard.MakeObjectViewMgr(views[kDeckStill], views[kDeckMoving]);
    cCommunityCard.MakeObjectViewMgr(views[kCommunityStill], views[kCommunityMoving]);
    cChip.MakeObjectViewMgrMove(views[kChipsMoving]);
    cChip.MakeObjectViewMgr(views[kPot], /*reverse=*/false);
    return PublishHands(*views[kHandsStill], *views[kHandsMoving]) ? groups->TotalObjectViewMgrs() : 0;
}

bool CCardProcess::PublishHands(CObjectViewMgr& still, CObjectViewMgr& moving) {
    constexpr std::uint8_t kMarkedAlpha = 200;
    int stillCards = 0;
    int movingCards = 0;
    for (int seat = 0; seat < GetTotalUser(); ++seat) {
        CUserCard* hand = nullptr;
        if (!cUserCards.GetVectorPtr(seat, &hand)) return false;
        bool const canBeMarked = IsPlayState_Change() && seat == nSingleArray;
        for (auto const& [key, card] : *hand) {
            // Each card goes to just one of the two groups, and each group has its own counter, so
            // the records stay without gaps when a card comes to rest.
            bool const moves = card->IsPlay();
            tagObjectView* record = nullptr;
            if (moves) {
                moving.AddOverObjectViewMgr(movingCards++, &record);
            } else {
                still.AddOverObjectViewMgr(stillCards++, &record);
            }
            card->GetObjectView(record, nullptr);
            // The record's event is one above the number looked up in `vChangeCard`. Only resting
            // cards of the seat at `nSingleArray` are marked, and only in the change step.
            if (canBeMarked && !moves && vChangeCard.FindBeginVector(record->Event() - 1) >= 0) {
                tagViewColor color = record->GetColor();
                color.alpha = kMarkedAlpha;
                record->SetColor(color);
            }
        }
    }
    // Records left from a fuller call are cut off: with 10 before and 7 now, 7 to 9 go. This must
    // follow the loop, when both counts are final.
    still.DelObjectViewMgr(stillCards, still.TotalObjectViewMgr() - 1);
    moving.DelObjectViewMgr(movingCards, moving.TotalObjectViewMgr() - 1);
    return true;
}
