// Which hand is the best, and what follows from that.

#include "Games/Poker/CardProcess.h"
#include "Games/Poker/Rules/GameRules.h"

// Joins the hand and the community cards in that order, then drops the first `first` cards of the
// joined list, so the order of the two appends decides what is left out. With first 2, a hand of
// seven and an empty community, five cards remain. With first 0 the range ends at -1 and nothing
// is dropped. An unusable seat yields the community cards alone.
CTVector<int> CCardProcess::CardsOf(int array, int first) const {
    CTVector<int> cards;
    if (vUserCard.IsUsableArray(array)) cards.AddVector(vUserCard[array].GetVectorPtr());
    cards.AddVector(cCommunity.GetVectorPtr());
    cards.DelVector(0, first - 1);
    return cards;
}

tagHyperUInt CCardProcess::LevelOf(CTVector<int>& cards) const {
    return CGameRules().SetMakeRules(nGameType, nullptr, nullptr, &cards, 0, 0);
}

void CCardProcess::SortLevels() { vHandLevel.Sort_VectorAscend(CPokerRules::GetHyperUInt, CPokerRules::SwapHyperInt); }

// Rebuilds vHandLevel from the open cards only. The first two cards of a hand are left out, except
// in baduki, and a seat with fewer than `fewest` cards remaining gets no entry.
void CCardProcess::RankShown(int fewest) {
    int const hidden = IsBaduki() ? 0 : 2;
    tagHyperUInt best;
    vHandLevel.DelVector();
    for (int array = 0; array < GetTotalUser(); ++array) {
        tagIdentyBetMoney const* const player = ActivePlayer(array);
        CTVector<int> cards = CardsOf(array, hidden);
        if (!player || cards.TotalVector() < fewest) continue;
        tagHyperUInt const level = LevelOf(cards);
        vHandLevel.AddVector(player->nID, level);
        // Only seven poker moves the dealer here. A player for whom IsDie holds is still ranked
        // but cannot take the place, and the strict comparison leaves a tie with the earlier seat.
        if (Is7Poker() && !player->IsDie() && level.value > best.value) {
            best = level;
            nDealerArray = array;
        }
    }
    SortLevels();
}

void CCardProcess::MakeWinner() {
    RankShown(1);
    SendTable(CARDTABLE_UPDATE);
}

// Ranks whole hands, hidden cards included, and returns the id of the winner. The list is empty
// when no active player is left in, and then nWinArray and nDealerArray keep their old values.
CTVector<int> CCardProcess::JudgeHands() {
    CTVector<int> winners;
    tagHyperUInt best;
    vHandLevel.DelVector();
    for (int array = 0; array < GetTotalUser(); ++array) {
        tagIdentyBetMoney const* const player = ActivePlayer(array);
        if (!player) continue;
        CTVector<int> cards = CardsOf(array, 0);
        tagHyperUInt const level = LevelOf(cards);
        vHandLevel.AddVector(player->nID, level);
        // The test for an empty list lets the first player still in win whatever the level. Later
        // seats must be strictly better, so of two equal hands the one in the lower seat wins.
        if (!player->IsDie() && (winners.empty() || level.value > best.value)) {
            best = level;
            winners.CreateVector(1, player->nID);
            nWinArray = nDealerArray = array;
        }
    }
    SortLevels();
    return winners;
}

// Expects the winners from JudgeHands. Whoever IsPlay gets a win or a loss, but the last and best
// hands are renewed only for those ActivePlayer accepts.
void CCardProcess::RecordHands(CTVector<int> const& winners) {
    vWinCard.DelVector();
    CGameRules rules;
    for (int array = 0; array < GetTotalUser(); ++array) {
        tagIdentyBetMoney const* const player = Player(array);
        tagPlayData* data = nullptr;
        if (!player || !player->IsPlay() || vPlayData.FindBeginVector(player->nID, &data) < 0) continue;
        if (ActivePlayer(array)) {
            CTVector<int> cards = CardsOf(array, 0);
            rules.SetMakeRules(nGameType, nullptr, nullptr, &cards, 0, 0);
            data->nLastType = rules.GetMakeType(nGameType);
            data->vLastCard = cards;
            // An equal type does not replace the best hand, so the cards that first reached it are
            // kept.
            if (data->nBestType < data->nLastType) {
                data->nBestType = data->nLastType;
                data->vBestCard = cards;
            }
        }
        if (winners.FindBeginVector(player->nID) < 0) {
            ++data->nLose;
            continue;
        }
        ++data->nWin;
        CCard* made = nullptr;
        // The new entry hands back a pointer to its own cards, and the rules write the winning
        // combination straight into it. WinCardProcess later takes it from there.
        vWinCard.AddVector(player->nID, &made);
        rules.SetMakeRules(nGameType, made, nullptr, &data->vLastCard, 0, 0);
    }
}

void CCardProcess::DividePot(CTVector<int> const& winners) {
    cDivisionMoney.SetDivisionMoney(this, &winners, &vHandLevel, fDivisionRate);
    long long const stake = EnableBetMoney(nBetType, llAnte, 0);
    // The check follows the division, so it sees the money as the division left it. Whoever cannot
    // cover the next stake is marked to leave.
    for (auto& [key, player] : *this) {
        if (player.IsIdenty() && !player.EnableSetMoney(stake)) player.SetState(USERSTATE_EXIT);
    }
}

// The order matters: JudgeHands fills the vHandLevel that DividePot reads, and RecordHands must
// run before DividePot sets players to USERSTATE_EXIT, since ActivePlayer would then pass them
// over.
void CCardProcess::SetResult(bool showdown) {
    vStepArray.DelVector();
    if (showdown) SetStep();
    CTVector<int> const winners = JudgeHands();
    RecordHands(winners);
    DividePot(winners);
    SendTable(CARDTABLE_UPDATE);
}

// Handles one winner per call and takes the entry off the list, so it can be called until it
// answers false.
bool CCardProcess::WinCardProcess() {
    int id = 0;
    CCard cards;
    if (!vWinCard.GetVector(0, id, cards)) return false;
    vWinCard.DelBeginVector();
    int const array = GetArray(id);
    cUserCards.SetResultCard(array, 0, &cards);
    cCommunityCard.SetResultCard(0, &cards);
    cChip.MoveChip(cUserCards.GetUserArea(array));
    return true;
}

// Texts

std::string CCardProcess::PokerTypeString(int id) {
    tagHyperUInt level;
    return vHandLevel.FindBeginVector(id, level) < 0 ? "-" : CPokerRules::GetPokerCardAlphaBetString(level);
}

std::string CCardProcess::PrevBetString() const { return GetBetString(nBetType, tPrevBet.nBet); }

// Chances

CTVVector<int> CCardProcess::UnseenCards() const {
    CTVVector<int> unseen;
    unseen.CreateVector(kCardNumbers, kCardSuits, 1);
    for (int i = 0; i < cDeck.BeginCardToArray(); ++i) {
        unseen.ChangeVector(tagCard::CardNum(cDeck[i]), tagCard::CardType(cDeck[i]), 0);
    }
    return unseen;
}

bool CCardProcess::MakeProbability(int array, CPokerRules::Counts* counts, tagHyperUInt* level) {
    CCard* const hand = Hand(array);
    if (!counts || !hand) return false;
    CTVVector<int> unseen = UnseenCards();
    CTVector<int> held = CardsOf(array, 0);
    CPokerRules::MakePokerCardProbability(&unseen, &held, counts);
    // The level is derived from the counts, so they have to be filled first.
    if (level) *level = CPokerRules::ProbabilityLevel(counts, hand);
    return true;
}

// Tables follow the seats but skip inactive ones: with only seats 0 and 2 active, seat 2 is at
// index 1. The levels carry id 0 and are sorted at the end, so their positions do not match the
// tables. They are appended to what the caller's list already holds.
bool CCardProcess::MakeProbability(CTVector<CPokerRules::Counts>* tables, Levels* levels) {
    if (!tables) return false;
    tables->DelVector();
    for (int array = 0; array < GetTotalUser(); ++array) {
        if (!ActivePlayer(array)) continue;
        CPokerRules::Counts counts;
        tagHyperUInt level;
        if (!MakeProbability(array, &counts, &level)) continue;
        tables->AddVector(counts);
        if (levels) levels->AddVector(0, level);
    }
    if (levels) levels->Sort_VectorCmpAscend(CPokerRules::CmpHyperInt_Probability);
    return true;
}
