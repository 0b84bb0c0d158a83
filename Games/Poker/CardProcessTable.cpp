// The table: what lies where, and who sits at it.

#include <span>

#include "Games/Poker/CardProcess.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr CFPoint kCardSize(41, 57);
constexpr int kDeckCardsPerPicture = 5;
constexpr CFPoint kDeckCorner(360, 97);
constexpr CFPoint kDeckStep(1, 0);
constexpr CFPoint kDeckScale(0.3f, 0.3f);
constexpr CFRect kCommunityRow(280, 171, 530, 242);
constexpr CFRect kPot(289, 250, 374, 300);
constexpr CFPoint kChipGap(0, -2);
constexpr CFPoint kChipSize(16, 16);
constexpr CFPoint kStackSize(60, 30);

constexpr long long kPlayerMoney = 1'000'000;

// Where one seat's things lie on the table. The index in the seat lists below is the seat's array
// number.
struct SeatLayout {
    CFPoint cards;
    int direction;  ///< In which the hand grows: 1 to the right, -1 to the left.
    CFPoint chips;
};

constexpr SeatLayout kNineSeats[] = {
    {{324, 337}, 1, {396, 270}}, {{211, 337}, 1, {223, 270}}, {{100, 237}, 1, {185, 242}},
    {{100, 136}, 1, {185, 165}}, {{211, 35}, 1, {223, 115}},  {{509, 35}, 1, {500, 115}},
    {{618, 136}, 1, {542, 165}}, {{618, 237}, 1, {542, 242}}, {{509, 337}, 1, {500, 270}},
};
// The hands on the right start at x 653 and grow to the left, towards the middle: with a step of
// 35 the second card lies at 618.
constexpr SeatLayout kFiveSeats[] = {
    {{359, 337}, -1, {396, 270}}, {{100, 237}, 1, {185, 242}},  {{100, 136}, 1, {185, 165}},
    {{653, 136}, -1, {542, 165}}, {{653, 237}, -1, {542, 242}},
};

// One row for each game type, in the order of the GAMETYPE_ values, because kTables is indexed
// with the type itself. A dealStep of 35 is less than the card width of 41, so neighbours overlap
// by 6; the last row's 51 leaves a gap of 10.
struct TableLayout {
    std::span<SeatLayout const> seats;
    int betType;
    // From one card of a hand to the next.
    float dealStep;
    float selectStep;
};

constexpr float kDieStep = kCardSize.x / 2;

/// By game.
constexpr TableLayout kTables[] = {
    {kNineSeats, BETTYPE_SB_ANTE, 35, kCardSize.x + 5},
    {kFiveSeats, BETTYPE_RACE, 35, kCardSize.x + 5},
    {kFiveSeats, BETTYPE_RACE, kCardSize.x + 10, kCardSize.x + 10},
};

// Someone who sits down during a round has to wait for the next one; before it starts, he is ready
// at once.
int StateOfNewPlayer(int gameState) {
    switch (gameState) {
        case GAMESTATE_WAITING:
        case GAMESTATE_READY: return USERSTATE_READY;
        case GAMESTATE_START:
        case GAMESTATE_PLAY:
        case GAMESTATE_RESULT:
        case GAMESTATE_END: return USERSTATE_WAIT;
        default: return USERSTATE_NONE;
    }
}

}  // namespace

// May be called again to change the game. The seats and vUserCard are made before ClearCardProcess
// runs over them, and the views get their base before they are laid out. An unknown type gets five
// seats and BETTYPE_RACE but neither a layout nor players.
void CCardProcess::CreateCardProcess(int gameType, long long ante, float rate) {
    nGameType = gameType;
    bool const isGame = gameType >= 0 && gameType < GAMETYPE_TOTAL;
    int const seats =
        isGame ? static_cast<int>(kTables[gameType].seats.size()) : static_cast<int>(std::size(kFiveSeats));
    CreateBetUser(seats, isGame ? kTables[gameType].betType : BETTYPE_RACE);
    vUserCard.CreateVector(seats);
    fDivisionRate = rate;
    SetAnte(ante);
    ClearCardProcess();
    cAllCard.SetBase(this);
    cCommunityCard.SetBase(this);
    cUserCards.SetBase(this);
    cChip.SetBase(this);
    cAllCard.CreateAllCard(kDeckCardsPerPicture, kDeckCorner, kDeckStep, kCardSize, kDeckScale);
    cCommunityCard.CreateCommunityCard(kCommunityRow, kCardSize);
    cUserCards.CreateUserCards(seats);
    if (isGame) LayOutSeats();
    PreSet();
}

// Needs a valid nGameType, which the caller checks.
void CCardProcess::LayOutSeats() {
    TableLayout const& table = kTables[nGameType];
    for (int array = 0; SeatLayout const& seat : table.seats) {
        auto const step = [&](float width) { return CFPoint(width * seat.direction, 0); };
        cUserCards.AddCreateUserCards(array, seat.cards, step(table.dealStep), kCardSize, step(table.selectStep),
                                      step(kDieStep));
        // The hand's view has to exist before AddUser, because SeatPlayer gives it the id. Ids are
        // one above the seat they are made for: seat 0 goes with id 1.
        AddUser(++array, kPlayerMoney);
    }
    cChip.CreateChip(kPot, kChipGap, kChipSize);
    for (SeatLayout const& seat : table.seats) {
        cChip.AddChipArea(CFRect(seat.chips, kStackSize), kChipGap, kChipSize);
    }
}

void CCardProcess::NextGameType() {
    int const next = nGameType + 1;
    CreateCardProcess(next < GAMETYPE_TOTAL ? next : GAMETYPE_HOLDOM, llAnte, fDivisionRate);
    SendTable(CARDTABLE_GAMETYPE);
    // The new table may have fewer seats. Going from nine to five, seat 7 becomes 7 % 5 = 2.
    nSingleArray %= TotalBetMoney();
}

// Readies the table for a new round: cards, bets, queues and views are emptied, while the play
// steps and the deal plan are only set back to their beginning. The play data, with its wins and
// losses, is not touched.
void CCardProcess::ClearCardProcess() {
    ClearBetMoney();
    cDeck.DelCard();
    cCommunity.DelCard();
    for (CCard& hand : vUserCard) hand.DelCard();
    vPlayStep.VectorBegin();
    vDealPlan.VectorBegin();
    vHandLevel.DelVector();
    vDealQueue.DelVector();
    vStepArray.DelVector();
    vWinCard.DelVector();
    nPlayState = nBetTurn = 0;
    cAllCard.ClearAllCard();
    cCommunityCard.ClearCommunityCard();
    cUserCards.ClearUserCards();
    cChip.ClearChip();
    EndRefillBet();
    SendTable(CARDTABLE_UPDATE);
}

// Players

tagIdentyBetMoney* CCardProcess::Player(int array) {
    if (!CBetMoney::IsUsableArray(array)) return nullptr;
    tagIdentyBetMoney& seat = (*this)[array].second;
    return seat.IsIdenty() ? &seat : nullptr;
}

// Narrower than Player: the state must be USERSTATE_PLAY, which leaves out those who wait or are
// about to leave.
tagIdentyBetMoney* CCardProcess::ActivePlayer(int array) {
    tagIdentyBetMoney* const player = Player(array);
    return player && player->IsState(USERSTATE_PLAY) ? player : nullptr;
}

// Empties the seats and fills them again with ids from 1 and fresh money. As this goes through
// SeatPlayer, the play data of these ids starts over too.
void CCardProcess::SetSinglePos(int array) {
    nSingleArray = nDealerArray = array;
    ClearBetUser();
    for (int id = 1; id <= cUserCards.TotalVector(); ++id) AddUser(id, kPlayerMoney);
    SendTable(CARDTABLE_UPDATE);
    SetTimer(CARDTIMER_ID, 1);
}

// Leaves the choice of the seat to AddBetUser; the overload below names it.
int CCardProcess::AddUser(int id, long long money) {
    return SeatPlayer(AddBetUser(id, StateOfNewPlayer(nGameState), money), id);
}

int CCardProcess::AddUser(int array, int id, long long money) {
    return SeatPlayer(AddBetUser(array, id, StateOfNewPlayer(nGameState), money), id);
}

// Both AddUser methods end here with what AddBetUser answered. A negative seat means nobody was
// seated: no data is touched, but the table is still sent, and the caller gets the negative number
// back.
int CCardProcess::SeatPlayer(int array, int id) {
    if (array >= 0) {
        tagPlayData* data = nullptr;
        // Finds the entry of a known id or adds one. It is cleared either way, so a returning
        // player starts without his old record.
        vPlayData.FindBeginAddVector(id, &data);
        data->Clear();
        cUserCards.ChangeIDUserCards(array, id);
    }
    SendTable(CARDTABLE_UPDATE);
    return array;
}

// Frees the seat only. The player's entry in vPlayData stays until SeatPlayer clears it for the
// same id.
void CCardProcess::DelUser(int array) {
    ClearBetUser(array);
    SendTable(CARDTABLE_UPDATE);
}

void CCardProcess::DelUser() {
    ClearCardProcess();
    ClearBetUser();
    SendTable(CARDTABLE_UPDATE);
}

// The view records

int CCardProcess::GetObjectViewUserCardTotal(int array) const {
    CUserCard* hand = nullptr;
    return cUserCards.GetVectorPtr(array, &hand) ? hand->GetObjectViewTotal() : 0;
}

CFRect CCardProcess::GetObjectView_AllCard(int index, tagObjectView* view, tagVector3* corners) const {
    return cAllCard.GetObjectView(index, view, corners);
}

CFRect CCardProcess::GetObjectView_CommunityCard(int index, tagObjectView* view, tagVector3* corners) const {
    return cCommunityCard.GetObjectView(index, view, corners);
}

// A seat without a hand gives an empty rectangle, matching the total of 0 above.
CFRect CCardProcess::GetObjectView_UserCard(int array, int index, tagObjectView* view, tagVector3* corners) const {
    CUserCard* hand = nullptr;
    return cUserCards.GetVectorPtr(array, &hand) ? hand->GetObjectView(index, view, corners) : CFRect();
}

CFRect CCardProcess::GetObjectView_Chip(int index, tagObjectView* view, tagVector3* corners) const {
    return cChip.cMoveChips.GetObjectView(index, view, corners);
}

CFRect CCardProcess::GetObjectView_ChipMove(int index, tagObjectView* view, tagVector3* corners) const {
    return cChip.GetObjectView(index, view, corners);
}
