/*
 * Keeps a player's hand in the base list and the captured cards in m_vHave, with a second entry in
 * one of four piles where one fits. PileFor picks the pile from value bits, and adding, finding,
 * deleting and moving go through the same kPiles table. The points are counted from the piles, so
 * moving a card changes what it scores, while the counts by month, type and value read the whole
 * lists.
 */
#include "Games/Poker/GoStop/PaeHand.h"

#include <algorithm>
#include <cstdint>

namespace {

using Pile = CPaeHand::Pile;

// The junk row shows why two fields are needed: it takes any of the three junk bits but answers
// PAEVALUE_PE_1 for each.
struct PileKind {
    int kinds;   ///< A card with one of these bits goes there.
    int answer;  ///< What filing and finding answer for it.
    Pile CPaeHand::*pile;
};

/// The first that fits takes a card.
constexpr PileKind kPiles[] = {
    {PAEVALUE_GHANG, PAEVALUE_GHANG, &CPaeHand::m_vGhang},
    {PAEVALUE_10, PAEVALUE_10, &CPaeHand::m_v10},
    {PAEVALUE_5, PAEVALUE_5, &CPaeHand::m_v5},
    {PAEVALUE_PE, PAEVALUE_PE_1, &CPaeHand::m_vPe},
};

// A value other than -1 overrides the card's own bits. Id 32 has both the animal and the double
// junk bit and goes to the animals, whose row comes first; with PAEVALUE_PE_1 as value it goes to
// the junk. Bomb and back cards fit no row and give null.
PileKind const* PileFor(tagPae const& pae, int value) {
    int const kinds = value == -1 ? pae.value : value;
    auto const* const found =
        std::find_if(std::begin(kPiles), std::end(kPiles), [&](PileKind const& pile) { return kinds & pile.kinds; });
    return found == std::end(kPiles) ? nullptr : found;
}

template <class Test>
int Count(Pile const& cards, Test test) {
    return static_cast<int>(
        std::count_if(cards.begin(), cards.end(), [&](auto const& card) { return test(card.second); }));
}
int CountMonth(Pile const& cards, int month) {
    return Count(cards, [=](tagPae const& pae) { return pae.IsNum(month); });
}
// Compares bits, not numbers: 1 also counts cards of type 3, and 0 counts every card.
int CountType(Pile const& cards, int type) {
    return Count(cards, [=](tagPae const& pae) { return (pae.type & type) == type; });
}
int CountValue(Pile const& cards, int value) {
    return Count(cards, [=](tagPae const& pae) { return pae.IsAnd(value); });
}

// Adds to what the list already holds, so the answer is also true for a list that came in filled.
// The special cards share number 12 and are found together like a month.
bool AppendMonth(Pile const& cards, int id, CTVector<int>* ids) {
    if (!ids) return false;
    int const month = tagPae::Of(id).number;
    for (auto const& [card, pae] : cards) {
        if (pae.IsNum(month)) ids->AddVector(card);
    }
    return !ids->IsEmpty();
}

// The table in Pae.cpp has exactly three cards of each kind asked for, so a count of 3 is the
// complete set.
int PointsOfThree(Pile const& cards, int value, int points, int& count) {
    count = CountValue(cards, value);
    return count == 3 ? points : 0;
}

/// The fifth card is worth the first point.
int PointsFromFive(Pile const& cards, int& count) {
    count = cards.TotalVector();
    return std::max(0, count - 4);
}

}  // namespace

// Resets the counter and flags only. The cards are left to FreePae, and ClearPaeHand does both.
void CPaeHand::InitPae() { m_nCounter = m_nSetFlags = m_nGhangFlags = m_nMissionFlags = 0; }

void CPaeHand::FreePae() {
    DelVector();
    m_vHave.DelVector();
    for (PileKind const& kind : kPiles) (this->*kind.pile).DelVector();
}

void CPaeHand::ClearPaeHand() {
    InitPae();
    FreePae();
}

int CPaeHand::AddPaeHand(int id) {
    if (id < 0) return -1;
    tagPae const pae = tagPae::Of(id);
    // Bomb and back cards are added each time, since several may be held at once. For other cards
    // the list is searched first, so a second call adds nothing.
    return pae.IsBack() || pae.IsBomb() ? AddVector(id, pae) : FindBeginAddVector(id, pae);
}

void CPaeHand::AddPaeHand(CTVector<int> const* ids) {
    if (!ids) return;
    for (int const id : *ids) AddPaeHand(id);
}

// The back card is tried only if the id itself is not found. In a hand of three backs, deleting id
// 17 leaves two.
bool CPaeHand::DelPaeHand(int id) { return FindBeginDelVector(id) >= 0 || FindBeginDelVector(PAE_BACK) >= 0; }

bool CPaeHand::SameNumPaeHand(int id, CTVector<int>* ids, bool sort) const {
    if (!AppendMonth(*this, id, ids)) return false;
    if (sort) {
        ids->Sort_VectorDescend([](CTVector<int>* list, int i) { return static_cast<std::uint64_t>((*list)[i]); });
    }
    return true;
}

int CPaeHand::CntSameNumPaeHand(int month) const { return CountMonth(*this, month); }
int CPaeHand::CntSameTypePaeHand(int type) const { return CountType(*this, type); }
int CPaeHand::CntSameValuePaeHand(int value) const { return CountValue(*this, value); }

// Looks at months 0 to 11 only, so bonus, bomb and back cards never make up the largest group.
int CPaeHand::CntMaxNumPaeHand(int& month) const {
    return MostPaeOfMonth([this](int i) { return CntSameNumPaeHand(i); }, month);
}

// m_vHave gets the card with its own value, even if the given value sends it to another pile. A
// card without a pile is still captured, and its position is the answer.
int CPaeHand::AddPaeHave(int id, int value) {
    if (id < 0 || m_vHave.FindBeginVector(id) >= 0) return -1;
    tagPae const pae = tagPae::Of(id);
    int const position = m_vHave.AddVector(id, pae);
    PileKind const* const kind = PileFor(pae, value);
    if (!kind) return position;
    (this->*kind->pile).AddVector(id, pae);
    return kind->answer;
}

int CPaeHand::FindPaeHave(int id) const {
    int const position = m_vHave.FindBeginVector(id);
    if (position < 0) return -1;
    int const value = m_vHave[position].second.value;
    for (PileKind const& kind : kPiles) {
        // The bits only narrow the search; the pile must really hold the card. Id 32 moved to the
        // junk still has the animal bit, is not found among the animals, and is then found in the
        // junk.
        if (value & kind.kinds && (this->*kind.pile).FindBeginVector(id) >= 0) return kind.answer;
    }
    return position;
}

bool CPaeHand::FindNumPaeHave(int id, CTVector<int>* ids) const { return AppendMonth(m_vHave, id, ids); }

bool CPaeHand::DelPaeHave(int id) {
    if (m_vHave.FindBeginDelVector(id) < 0) return false;
    // Tries each pile, because the card may have been filed by a value that is not its own.
    for (PileKind const& kind : kPiles) (this->*kind.pile).FindBeginDelVector(id);
    return true;
}

// Only the piles change; the entry in m_vHave keeps its full value, so CntSameValuePaeHave still
// counts a moved animal as one. If no pile fits, the card stays captured but lies in none, and the
// answer is true.
bool CPaeHand::MovePaeHave(int id, int value) {
    if (m_vHave.FindBeginVector(id) < 0) return false;
    for (PileKind const& kind : kPiles) (this->*kind.pile).FindBeginDelVector(id);
    tagPae pae = tagPae::Of(id);
    PileKind const* const kind = PileFor(pae, value);
    if (!kind) return true;
    // Once among the junk it can no longer be chosen as such. The double bit stays, so it is worth
    // two there.
    if (kind->pile == &CPaeHand::m_vPe) pae.Remove9();
    return (this->*kind->pile).AddVector(id, pae) >= 0;
}

int CPaeHand::CntSameNumPaeHave(int month) const { return CountMonth(m_vHave, month); }
int CPaeHand::CntSameTypePaeHave(int type) const { return CountType(m_vHave, type); }
int CPaeHand::CntSameValuePaeHave(int value) const { return CountValue(m_vHave, value); }

// Five brights make 15, four make 4, and three make 3, or 2 if the rain is among them. `rain` is
// set whatever the count.
int CPaeHand::PointPaeHave_Ghang(int& count, bool& rain) const {
    count = m_vGhang.TotalVector();
    rain = Count(m_vGhang, [](tagPae const& pae) { return pae.IsBe(); }) > 0;
    if (count == 5) return 15;
    return count == 3 && rain ? 2 : count;
}

int CPaeHand::PointPaeHave_Hong(int& count) const { return PointsOfThree(m_v5, PAEVALUE_HONG, 3, count); }
int CPaeHand::PointPaeHave_Chung(int& count) const { return PointsOfThree(m_v5, PAEVALUE_CHUNG, 3, count); }
int CPaeHand::PointPaeHave_Cho(int& count) const { return PointsOfThree(m_v5, PAEVALUE_CHO, 3, count); }
// Birds are looked for among the animals, so these cards also count in PointPaeHave_10.
int CPaeHand::PointPaeHave_Godori(int& count) const { return PointsOfThree(m_v10, PAEVALUE_BIRD, 5, count); }
int CPaeHand::PointPaeHave_10(int& count) const { return PointsFromFive(m_v10, count); }
int CPaeHand::PointPaeHave_5(int& count) const { return PointsFromFive(m_v5, count); }

// Count and worth differ: a single, a double and a triple are three cards worth six.
int CPaeHand::PointPaeHave_Pe(int& count) const {
    count = m_vPe.TotalVector();
    int worth = 0;
    for (auto const& card : m_vPe) worth += card.second.PeValue();
    return worth;
}
