/*
 * Deals a round of go-stop and moves its cards between deck, hands, floor and captured piles.
 * CreatePae sets up the hands; StartPan then clears the table, shuffles a deck and deals into
 * lists, from which the caller places the cards. A move takes the card from its source and hands
 * it to the add call of its target, and a capture is also marked in m_vUsed for the judgements.
 * The hand calls go through HandOf or Ask, which deal with a player who has no hand.
 */
#include "Games/Poker/GoStop/PaePlay.h"

#include <cstdlib>
#include <functional>

namespace {

// The pointer starts null and is expected to stay so without such a hand, which is what the
// callers test.
CPaeHand* HandOf(CPaePlay const& play, int player) {
    CPaeHand* hand = nullptr;
    play.GetPaeHand(player, &hand);
    return hand;
}

/// Calls a member of the player's hand, if there is one.
template <class Result, class Member, class... Arguments>
Result Ask(CPaePlay const& play, int player, Result none, Member member, Arguments&&... arguments) {
    // The arguments go on as lvalues, so a member can fill an `id` that the caller passed by
    // reference. The type of `none` is also the type of the answer, so it has to suit the member:
    // false, 0 or -1.
    CPaeHand* const hand = HandOf(play, player);
    return hand ? std::invoke(member, *hand, arguments...) : none;
}

/// Bombs and backs are handed out beside the deck.
bool IsOfDeck(int id) {
    tagPae const pae = tagPae::Of(id);
    return !pae.IsBomb() && !pae.IsBack();
}

/// Deals to a list, and answers how many bonus cards were among them.
int Deal(CPaePlay& play, int count, CTVector<int>& to) {
    int bonuses = 0;
    // An empty deck ends the deal early, with fewer cards in the list than asked for.
    for (; count > 0; --count) {
        int const id = play.GetAllPae(true);
        if (id < 0) break;
        to.AddVector(id);
        bonuses += tagPae::Of(id).IsBonus();
    }
    return bonuses;
}

}  // namespace

// The base class leaves its grid to this constructor. m_vUsed has as many lines but no cells for
// bonus cards laid on a month.
CPaePlay::CPaePlay() {
    m_vGrid.CreateVector(kPaeLines, kColumns, -1);
    m_vUsed.CreateVector(kPaeLines, kPaeTypes, -1);
}

// The hands at positions 0 and 1 get the ids 0 and 1; the judgements pair just these two positions
// as opponents.
bool CPaePlay::CreatePae(int players) {
    m_vHands.CreateVector(players);
    SetPaeHand(0, 0);
    return SetPaeHand(1, 1);
}

bool CPaePlay::SetPaeHand(int player, int id) { return m_vHands.ChangeID(player, id); }

// Shuffling also resets the floor, m_vUsed and m_vDrawn. The hands and the mission stay, so a new
// round needs ClearPae first, as in StartPan.
void CPaePlay::MakeAllPae(int count) {
    m_vDeck.DelVector();
    m_vDeck.MakeGen(count);
    ShuffleAllPae();
}

void CPaePlay::ShuffleAllPae() {
    // The generator isn't seeded here: by the time since the last call, the first deck would always be the same.
    long const drawn = lrand48();
    // One number decides both loops: 1000 skips 1000 % 257 = 229 numbers and shuffles 1000 % 7 + 7
    // = 13 times. The 7 added keeps it at seven shuffles or more.
    for (long i = drawn % 257; i > 0; --i) lrand48();
    for (long i = drawn % 7 + 7; i > 0; --i) m_vDeck.Shuffle();
    ClearPaePan();
    m_vUsed.SetVector(-1);
    m_vDrawn.DelVector();
}

void CPaePlay::ClearPae() {
    m_vMission.DelVector();
    m_vDeck.DelVector();
    m_vDrawn.DelVector();
    ClearPaePan();
    // The hands are emptied in place and keep their positions.
    for (auto const& hand : m_vHands) hand.second->ClearPaeHand();
    m_vUsed.SetVector(-1);
}

void CPaePlay::StartPan(CTVector<int>* first, CTVector<int>* second, CTVector<int>* floor) {
    // Tested before ClearPae, so a missing list leaves the running game as it was.
    if (!first || !second || !floor) return;
    ClearPae();
    MakeAllPae(kPaeDeck);
    for (CTVector<int>* const list : {first, second, floor}) list->DelVector();
    // Bonus cards on the floor are replaced, those of the players aren't. A replacement can be a
    // bonus card too, so the last loop runs until a deal brings none: eight cards with two bonus
    // cards get two more, and if one of these is a bonus card, another, which makes eleven.
    int bonuses = 0;
    // Two rounds of 5, 5 and 4 cards make ten, ten and eight.
    for (int round = 0; round < 2; ++round) {
        Deal(*this, 5, *first);
        Deal(*this, 5, *second);
        bonuses += Deal(*this, 4, *floor);
    }
    while (bonuses > 0) bonuses = Deal(*this, bonuses, *floor);
}

int CPaePlay::GetAllPae(bool /*unused*/) {
    int id = -1;
    return m_vDeck.GetBeginVector(id) && DelAllPae(id) ? id : -1;
}

// The card is noted as drawn even when the deck no longer has it; the answer tells whether it did.
bool CPaePlay::DelAllPae(int id) {
    if (id < 0) return false;
    m_vDrawn.FindBeginAddVector(id);
    return m_vDeck.FindBeginDelVector(id) >= 0;
}

int CPaePlay::MakePae(int id, CTVector<int>* ids) const { return MakePaeNum(tagPae::Of(id).number, ids); }

int CPaePlay::MakePaeNum(int month, CTVector<int>* ids) const {
    if (!ids) return 0;
    for (int type = 0; type < kPaeTypes; ++type) ids->AddVector(tagPae::GetPae(month, type));
    return ids->TotalVector();
}

int CPaePlay::AddPaeHand(int player, int id) {
    CPaeHand* const hand = HandOf(*this, player);
    return hand ? hand->AddPaeHand(id) : -1;
}

bool CPaePlay::AddPaeHand(int player, CTVector<int> const* ids) {
    CPaeHand* const hand = HandOf(*this, player);
    if (hand) hand->AddPaeHand(ids);
    return hand;
}

bool CPaePlay::DelPaeHand(int player, int id) {
    CPaeHand* const hand = HandOf(*this, player);
    return hand && hand->DelPaeHand(id);
}

bool CPaePlay::DelPaeHand(int player) {
    CPaeHand* const hand = HandOf(*this, player);
    if (hand) hand->DelPaeHand();
    return hand;
}

bool CPaePlay::GetPaeHand(int player, int position, int& id) const {
    CPaeHand const* const hand = HandOf(*this, player);
    return hand && hand->GetPaeHand(position, id);
}
// Unlike the overload above, this searches the captured cards, not the hand, and SelectPaeHand
// depends on it. The third argument picks between the two: a reference to an id or a pointer to a
// list.
bool CPaePlay::GetPaeHand(int player, int id, CTVector<int>* ids) const {
    return Ask(*this, player, false, &CPaeHand::FindNumPaeHave, id, ids);
}
int CPaePlay::GetPaeHand_Num(int player, int month) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameNumPaeHand, month);
}
int CPaePlay::GetPaeHand_Type(int player, int type) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameTypePaeHand, type);
}
int CPaePlay::GetPaeHand_Value(int player, int value) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameValuePaeHand, value);
}
int CPaePlay::TotalPaeHand(int player) const { return Ask(*this, player, -1, &CPaeHand::TotalPaeHand); }

// The mark isn't tied to a player and stays when the card changes piles, until the next shuffle or
// ClearPae.
int CPaePlay::AddPae_Used(int id) {
    tagPae const pae = tagPae::Of(id);
    return m_vUsed.ChangeVector(pae.number, pae.type, id) ? pae.number : -1;
}

int CPaePlay::AddPaeHave(int player, int id, int value) {
    CPaeHand* const hand = HandOf(*this, player);
    if (!hand) return -1;
    // Marked once the hand is known to exist, or JudgeHandPae would count a capture that nobody
    // made.
    AddPae_Used(id);
    return hand->AddPaeHave(id, value);
}

int CPaePlay::FindPaeHave_USer(int player, int id) const { return Ask(*this, player, -1, &CPaeHand::FindPaeHave, id); }
bool CPaePlay::DelPaeHave(int player, int id) { return Ask(*this, player, false, &CPaeHand::DelPaeHave, id); }
bool CPaePlay::MovePaeHave(int player, int id, int value) {
    return Ask(*this, player, false, &CPaeHand::MovePaeHave, id, value);
}
int CPaePlay::TotalPaeHave(int player) const { return Ask(*this, player, -1, &CPaeHand::TotalPaeHave); }
bool CPaePlay::GetPaeHave(int player, int position, int& id) const {
    return Ask(*this, player, false, &CPaeHand::GetPaeHave, position, id);
}
bool CPaePlay::GetPaeHave_Ghang(int player, int position, int& id) const {
    return Ask(*this, player, false, &CPaeHand::GetPaeHave_Ghang, position, id);
}
bool CPaePlay::GetPaeHave_10(int player, int position, int& id) const {
    return Ask(*this, player, false, &CPaeHand::GetPaeHave_10, position, id);
}
bool CPaePlay::GetPaeHave_5(int player, int position, int& id) const {
    return Ask(*this, player, false, &CPaeHand::GetPaeHave_5, position, id);
}
bool CPaePlay::GetPaeHave_Pe(int player, int position, int& id) const {
    return Ask(*this, player, false, &CPaeHand::GetPaeHave_Pe, position, id);
}
int CPaePlay::GetPaeHave_Num(int player, int month) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameNumPaeHave, month);
}
int CPaePlay::GetPaeHave_Type(int player, int type) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameTypePaeHave, type);
}
int CPaePlay::GetPaeHave_Value(int player, int value) const {
    return Ask(*this, player, 0, &CPaeHand::CntSameValuePaeHave, value);
}

int CPaePlay::AddAllToPaeHand(int player, int id) {
    // Tested before the deck is touched, so that without a hand the card stays where it is.
    if (!HandOf(*this, player)) return -1;
    // The answer is ignored: a card dealt by StartPan has left the deck already and still has to
    // reach the hand.
    if (IsOfDeck(id)) DelAllPae(id);
    return AddPaeHand(player, id);
}

int CPaePlay::AddAllToPaePan(int id, int line) {
    if (IsOfDeck(id)) DelAllPae(id);
    return AddPaePan(id, line);
}

int CPaePlay::AddAllToPae_Have(int player, int id, int value) {
    if (!HandOf(*this, player)) return -1;
    if (IsOfDeck(id)) DelAllPae(id);
    return AddPaeHave(player, id, value);
}

int CPaePlay::MovePaeCenterToHand(int player, int id) {
    if (!HandOf(*this, player)) return -1;
    // Only backs bypass the deck here, while AddAllToPaeHand leaves it alone for bombs too.
    if (!tagPae::Of(id).IsBack()) DelAllPae(id);
    return AddPaeHand(player, id);
}

int CPaePlay::MovePaeCenterToPan(int id, int line) {
    DelAllPae(id);
    return AddPaePan(id, line);
}

int CPaePlay::MovePaeHandToPan(int player, int id) { return MovePaeHandToPan(player, id, id); }

// `handID` leaves the hand and `id` appears on the floor. They differ when a hidden card is
// played: the back goes, and the card it turns out to be is taken from the deck by AddAllToPaePan.
int CPaePlay::MovePaeHandToPan(int player, int id, int handID) {
    // Removal comes first, so a card that the hand can't give up never reaches the floor. A bomb
    // answers -1 as well, though it has left the hand by then, because AddPaePan lays none.
    return DelPaeHand(player, handID) ? AddAllToPaePan(id, -1) : -1;
}

int CPaePlay::MovePaeHandToHave(int player, int id) {
    return DelPaeHand(player, id) ? AddAllToPae_Have(player, id, -1) : -1;
}

int CPaePlay::MovePaePanToHave(int player, int id) {
    // The receiver is checked before the floor is changed, otherwise the card would vanish from
    // both.
    if (!HandOf(*this, player) || !IsPaePan(id) || !ClearPaePan(id)) return -1;
    return AddPaeHave(player, id, -1);
}

bool CPaePlay::MovePaeHaveToHave(int from, int to, int id, int value) {
    // Within one pile the card is just filed anew under `value`.
    if (from == to) return MovePaeHave(from, id, value);
    CPaeHand* const receiver = HandOf(*this, to);
    // The receiver is looked up before the giver loses the card, for the same reason as in
    // MovePaePanToHave.
    if (!receiver || !DelPaeHave(from, id)) return false;
    // This goes to the hand directly, past CPaePlay::AddPaeHave, as a captured card was marked in
    // m_vUsed when it was first taken.
    receiver->AddPaeHave(id, value);
    return true;
}

int CPaePlay::FindPae_Line(int id) {
    int const count = SameKindPaePan(id);
    // With nothing to meet, m_nCurrent keeps its old card; with two it is reset to -1, and with
    // any other count it takes `id`.
    if (count == 0) return -1;
    m_nCurrent = count == 2 ? -1 : id;
    return count == 2 ? -1 : tagPae::Of(id).number;
}
