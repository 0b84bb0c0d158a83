/*
 * Splits the stakes of a hand into a main pot and side pots, pays them out and works out each
 * player's new table money. SetDivisionMoney copies the seats into records keyed by player id; the
 * steps then change only these records and the pots, and the last one writes the money back. The
 * order matters: stakes not yet in a pot shrink as pots are built, and a paid pot is set to 0, so
 * that DivisionRest finds just what no winner could claim. DivisionPocketing stands apart from
 * that run and works on the records it finds.
 */
#include "Games/Poker/Bets/DivisionMoney.h"

#include <algorithm>

namespace {

constexpr int kOutOfHand = USERSTATE_DIE | USERSTATE_WAIT | USERSTATE_EXIT;

/// Money times a rate, cut to a whole amount.
long long Rated(long long money, float rate) { return static_cast<long long>(static_cast<float>(money) * rate); }

}  // namespace

void tagIdentyHabMoney::ClearHabMoney() { llDeal = llTake = llPocket = llCallHab = llRemain = 0; }

void tagIdentyHabMoney::SetIdentyBetMoney(tagIdentyBetMoney const* seat) {
    ClearHabMoney();
    if (!seat) return;
    identy.nID = seat->nID;
    identy.nState = seat->nState;
    identy.llMoney = seat->llMoney;
    // The whole stake starts out as not yet in a pot; DivisionAuthority takes it down level by
    // level.
    llCallHab = llRemain = seat->llCallHab;
}

void CAuthorityMoney::ClearAuthorityMoney() {
    llAmount = 0;
    DelVector();
}

void CDivisionMoney::FreeDivisionMoney() {
    DelDivisionMoney();
    vAuthority.DelVector();
}

void CDivisionMoney::SetDivisionMoney(Seats* seats, Ids const* winners, Levels const* hands, float feeRate) {
    if (!seats) return;
    DelDivisionMoney();
    for (auto const& [id, seat] : *seats) AddDivisionMoney(&seat);
    DivisionAuthority();
    DivisionDie();
    DivisionTake(winners);
    DivisionDeal(winners, feeRate);
    DivisionRest(hands);
    GetDivisionMoney(seats);
}

// Each pass takes the smallest remaining stake from everyone who still has that much. Stakes of
// 100, 300 and 300 give a main pot of 300 with three claims, then a side pot of 400 with two.
// Every pass uses up at least one record, so as many passes as records are enough.
void CDivisionMoney::DivisionAuthority() {
    vAuthority.DelVector();
    for (int i = 0; i < TotalDivisionMoney(); ++i) {
        CAuthorityMoney* pot = nullptr;
        if (vAuthority.AddVector(&pot) < 0) continue;
        long long const level = MinCallHabMoney();
        // The pot was already added, so equal stakes leave empty pots at the end of the list. The
        // later steps pass over them.
        if (level == 0) continue;
        for (auto& [id, record] : *this) {
            if (record.llRemain < level) continue;
            record.llRemain -= level;
            pot->llAmount += level;
            pot->AddVector(record.identy.nID);
        }
    }
}

void CDivisionMoney::DivisionDie() {
    long long carry = 0;
    // The walk goes from the last side pot down, so that a carried amount can move on through
    // several pots in one run. If both claimants of a 400 side pot folded, a main pot of 300
    // becomes 700.
    for (int i = vAuthority.TotalVector() - 1; i >= 0; --i) {
        CAuthorityMoney& pot = *vAuthority[i];
        pot.llAmount += carry;
        carry = 0;
        if (pot.llAmount == 0 || StateCount(kOutOfHand, &pot) < pot.GetAuthorityIdentyTotal()) continue;
        // `carry` is 0 here, so the swap empties the pot and picks up its amount at once.
        std::swap(carry, pot.llAmount);
    }
}

void CDivisionMoney::DivisionTake(Ids const* winners) {
    if (!winners) return;
    for (auto const& pot : vAuthority) {
        auto const hasClaim = [&](int id) { return pot->FindBeginVector(id) >= 0; };
        // Claims are counted for each pot, so a winner who was all-in early shares only the pots
        // it paid into. With pots of 300 and 400 and two winners, one of them in the main pot
        // alone, that one gets 150 and the other 550.
        auto const claims = std::count_if(winners->begin(), winners->end(), hasClaim);
        if (claims == 0) continue;
        long long const share = pot->llAmount / claims;
        // The 0 marks the pot as paid for DivisionRest.
        pot->llAmount = 0;
        for (int const id : *winners) {
            tagIdentyHabMoney* record = nullptr;
            if (hasClaim(id) && FindBeginVector(id, &record) >= 0) record->llTake += share;
        }
    }
}

void CDivisionMoney::DivisionDeal(Ids const* winners, float feeRate) {
    if (!winners) return;
    for (int const id : *winners) {
        tagIdentyHabMoney* record = nullptr;
        if (FindBeginVector(id, &record) < 0) continue;
        // The fee is reckoned on the gain, not on the whole take: a stake of 100, a take of 300
        // and a rate of 0.25 give a fee of 50 and a payment of 250. What DivisionRest adds
        // afterwards bears no fee.
        record->llDeal = Rated(record->llTake - record->llCallHab, feeRate);
        record->llTake -= record->llDeal;
        record->identy.llMoney += record->llTake;
    }
}

void CDivisionMoney::DivisionRest(Levels const* hands) {
    for (auto const& pot : vAuthority) {
        if (pot->llAmount == 0) continue;
        int const live = StateCount(USERSTATE_PLAY, pot.get());
        // The test avoids a division by zero. With nobody in play the loop below pays no one,
        // whatever the share.
        long long const share = live > 0 ? pot->llAmount / live : pot->llAmount;
        pot->llAmount = 0;
        for (int const id : *pot) {
            if (!IsState(id, USERSTATE_PLAY) || (hands && hands->FindBeginVector(id) < 0)) continue;
            tagIdentyHabMoney* record = nullptr;
            // This can't fail, because IsState has just found a record for the same id.
            FindBeginVector(id, &record);
            record->llTake += share;
            record->identy.llMoney += share;
        }
    }
}

void CDivisionMoney::GetDivisionMoney(Seats* seats) const {
    if (!seats) return;
    for (auto& [key, seat] : *seats) {
        // Empty seats and players without a record keep the money they have.
        int const position = seat.IsIdenty() ? FindBeginVector(seat.nID) : -1;
        if (position >= 0) seat.llMoney = (*this)[position].second.identy.llMoney;
    }
}

void CDivisionMoney::DivisionPocketing(Ids const* winners, float rate) {
    if (!winners || winners->IsEmpty()) return;
    long long sum = 0;
    for (auto& [id, record] : *this) {
        // The state must be USERSTATE_PLAY and nothing else; a further bit beside it leaves the
        // record out.
        if (record.identy.nState != USERSTATE_PLAY || winners->FindBeginVector(id) >= 0) continue;
        record.llPocket = std::min(Rated(record.llCallHab, rate), record.identy.llMoney);
        sum += record.llPocket;
    }
    long long const share = sum / winners->TotalVector();
    for (int const id : *winners) {
        tagIdentyHabMoney* record = nullptr;
        if (FindBeginVector(id, &record) < 0) continue;
        record->llTake += share;
        record->identy.llMoney += share;
    }
}

int CDivisionMoney::AddDivisionMoney(tagIdentyBetMoney const* seat) {
    if (!seat) return -1;
    tagIdentyHabMoney* record = nullptr;
    int const position = FindBeginAddVector(seat->nID, &record);
    record->SetIdentyBetMoney(seat);
    return position;
}

int CDivisionMoney::AddDivisionMoney(tagIdentyHabMoney const* source) {
    if (!source) return -1;
    tagIdentyHabMoney record = *source;
    // The full stake counts as undivided again, whatever the source had left, so that
    // DivisionAuthority can start from it.
    record.llRemain = record.llCallHab;
    return FindBeginAddVector(record.identy.nID, record);
}

int CDivisionMoney::GetDivisionMoneyFromIdenty(int id, tagIdenty* identy) const {
    int const position = FindBeginVector(id);
    GetDivisionMoney(position, identy);
    return position;
}

int CDivisionMoney::GetDivisionMoney(int position, tagIdenty* identy) const {
    if (!IsUsableArray(position)) return -1;
    tagIdenty const& player = (*this)[position].second.identy;
    player.GetIdenty(identy);
    return player.nID;
}

int CDivisionMoney::GetDivisionMoney(int position, tagIdentyHabMoney** record) {
    return GetVectorPtr(position, record) ? (*record)->identy.nID : -1;
}

void CDivisionMoney::ClearDivisionMoney() {
    for (auto& [id, record] : *this) record.ClearHabMoney();
    vAuthority.DelVector();
}

bool CDivisionMoney::IsState(int id, int bits) const {
    int const position = FindBeginVector(id);
    return position >= 0 && (*this)[position].second.identy.IsState(bits);
}

int CDivisionMoney::StateCount(int bits) const {
    return static_cast<int>(
        std::count_if(begin(), end(), [&](auto const& entry) { return entry.second.identy.IsState(bits); }));
}

int CDivisionMoney::StateCount(int bits, Ids const* ids) const {
    if (!ids) return 0;
    // The records are walked and not the ids, so an id without a record doesn't count and a
    // repeated one counts once.
    return static_cast<int>(std::count_if(begin(), end(), [&](auto const& entry) {
        return entry.second.identy.IsState(bits) && ids->FindBeginVector(entry.first) >= 0;
    }));
}

long long CDivisionMoney::MinCallHabMoney() const {
    // Here 0 stands for nothing found yet, which is why empty remainders are skipped: 0, 300 and
    // 100 give 100. An answer of 0 tells DivisionAuthority that all stakes are used up.
    long long least = 0;
    for (auto const& [id, record] : *this) {
        if (record.llRemain != 0 && (least == 0 || record.llRemain < least)) least = record.llRemain;
    }
    return least;
}

long long CDivisionMoney::MaxCallHabMoney() const {
    long long most = IsEmpty() ? 0 : front().second.llRemain;
    for (auto const& [id, record] : *this) most = std::max(most, record.llRemain);
    return most;
}
