/*
 * Judges a baduki hand by way of a table of numbers against suits. SetCheckTable enters the cards
 * and sums the lines and columns, BadukiCheck derives the kind from the counts of suits and
 * numbers held, and ChooseCards splits the hand into cards that count and the rest. Kind and
 * number mask then form the level, by which hands compare as plain numbers. The table must be
 * filled before anything is judged, because the later steps read its sums and not the list of
 * cards.
 */
#include "Games/Poker/Rules/BadukiRules.h"

#include <algorithm>
#include <array>

#include "Games/Poker/Rules/PokerRules.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

/// Made hands with names of their own, by their number masks.
constexpr int kGolf = 0b01111;
// Bits 0, 1, 2 and 4, which makes 23. The better hand has the smaller mask: kGolf is 15 and kThird
// 27.
constexpr int kSecond = 0b10111;
constexpr int kThird = 0b11011;

struct KindTexts {
    char const* korean;
    char const* english;
};

// Indexed by eBadukiType, so the order must follow the enum. The first two kinds have no name to
// show.
constexpr std::array<KindTexts, 8> kKinds = {{
    {"", ""},
    {"", ""},
    {"투베이스", "TwoBase"},
    {"베이스", "Base"},
    {"메이드", "Made"},
    {"서드메이드", "ThirdMade"},
    {"세컨드메이드", "SecondMade"},
    {"골프메이드", "GolfMade"},
}};

KindTexts const& TextsOf(eBadukiType kind) {
    // The kind may come from a level handed in from outside, so one out of range gets the empty
    // texts.
    bool const isKind = kind >= 0 && kind < static_cast<int>(kKinds.size());
    return kKinds[isKind ? kind : BADUKITYPE_NONE];
}

int NumberMask(CBadukiRules::Table const& table) {
    int mask = 0;
    // Reads the sums in column 0, so a number held twice still sets one bit: two aces and a 3 give
    // 0b101.
    for (int number = 0; number < kCardNumbers; ++number) mask |= (table.GetTable(number + 1, 0) != 0) << number;
    return mask;
}

eBadukiType KindOf(int suits, int numbers, int mask) {
    if (suits == 4 && numbers == 4) {
        if (mask == kGolf) return BADUKITYPE_GOLFMADE;
        if (mask == kSecond) return BADUKITYPE_SECONDMADE;
        if (mask == kThird) return BADUKITYPE_THIRDMADE;
        return BADUKITYPE_MADE;
    }
    int const fewer = std::min(suits, numbers);
    return fewer == 3 ? BADUKITYPE_BASE : fewer == 2 ? BADUKITYPE_TWOBASE : BADUKITYPE_NOBASE;
}

/// The suits from spade to club or, for a choice of cards, those with the fewest cards first. Where equal ones end
/// decides which cards count.
CTCard Suits(CBadukiRules::Table const& table, bool fewestFirst) {
    CTCard suits;
    for (int suit = 0; suit < kCardSuits; ++suit) {
        tagCard entry;
        entry.suit = suit;
        // The number field holds the count of cards in the suit here, not a card number, so that
        // SortCardNum can order the suits by it.
        entry.number = table.NonEmptyTableCol(suit + 1, 0);
        suits.AddTCard(entry);
    }
    if (fewestFirst) suits.SortCardNum(false);
    return suits;
}

}  // namespace

void CBadukiRules::InitBadukiRules() {
    m_nSuits = kCardSuits;
    m_nNumbers = kCardNumbers;
    m_eBadukiType = BADUKITYPE_NONE;
    m_tLevel.Clear();
}

void CBadukiRules::DelBadukiCard() {
    DelTCard();
    m_vNumberSuits.DelVector();
    m_vSuitNumbers.DelVector();
    m_vChosen.DelVector();
    m_vRemaining.DelVector();
    m_cTable.ClearTTable();
    m_eBadukiType = BADUKITYPE_NONE;
}

void CBadukiRules::SetCheckTable() {
    m_eBadukiType = BADUKITYPE_NONE;
    m_vChosen.DelVector();
    m_vRemaining.DelVector();
    m_cTable.ClearTTable();
    m_vNumberSuits.CreateVector(m_nNumbers);
    m_vSuitNumbers.CreateVector(m_nSuits);
    for (tagCard const card : *this) {
        // A suit from m_nSuits upwards would have no list in m_vSuitNumbers and no column in the
        // table.
        if (card.IsEmpty() || card.suit >= m_nSuits) continue;
        m_vNumberSuits.AddVector(card.number, card.suit);
        m_vSuitNumbers.AddVector(card.suit, card.number);
        // Sets the cell to 1 and does not add to it, so the same card twice counts once in the
        // table.
        m_cTable.SetTable(card.number + 1, card.suit + 1, 1);
    }
    // Fills the sums that NumberMask and the counts in BadukiCheck read, and so has to follow the
    // loop.
    m_cTable.ProjectTableLine(1, 1, 0);
    m_cTable.ProjectTableCol(1, 1, 0);
}

tagHyperUInt CBadukiRules::SetBadukiRules() {
    SetCheckTable();
    return BadukiCheck(&m_vChosen, &m_vRemaining);
}

tagHyperUInt CBadukiRules::BadukiCheck(Cards* chosen, Cards* remaining) {
    // Returns before the lists are touched, so for an empty hand a caller's lists keep what they
    // held.
    if (m_cTable.ProjectTable() == 0 || IsEmpty()) {
        m_eBadukiType = BADUKITYPE_NONE;
        return m_tLevel.Clear();
    }
    int const suits = m_cTable.NonEmptyTableLine(0, 0);
    int const numbers = m_cTable.NonEmptyTableCol(0, 0);
    m_eBadukiType = KindOf(suits, numbers, GetOverCheckValue());
    if (chosen) chosen->DelVector();
    // Starts with the whole hand. ChooseCards then takes out each card that counts.
    if (remaining) remaining->SetVector(this);
    if (chosen || remaining) ChooseCards(chosen, remaining);
    return MakeLevel();
}

/// All cards of a made hand count. Else each suit and each number counts once, the lowest numbers first.
void CBadukiRules::ChooseCards(Cards* chosen, Cards* remaining) const {
    bool const isMade = m_eBadukiType >= BADUKITYPE_MADE;
    // When a number is held in two suits, the suit with fewer cards should be spent on it. With
    // spade ace, spade 2 and heart ace, heart comes first and takes the ace, which leaves spade
    // free for the 2. In plain suit order the spade ace would block the 2.
    CTCard const order = Suits(m_cTable, !isMade);
    int usedSuits = 0;
    for (int number = 0; number < kCardNumbers; ++number) {
        for (tagCard const entry : order) {
            tagCard const card(entry.suit, number);
            if (!m_cTable.GetTable(number + 1, card.suit + 1) || usedSuits >> card.suit & 1) continue;
            if (chosen) chosen->FindBeginAddVector(card);
            if (remaining) remaining->FindBeginDelVector(card);
            if (isMade) continue;
            // The bit bars this suit from later numbers, and the break bars this number from other
            // suits.
            usedSuits |= 1 << card.suit;
            break;
        }
    }
}

void CBadukiRules::SetMakeBadukiRules(Values* chosen, Values* remaining, Values* values, int first, int last) {
    // Without input the former hand and its result stay as they are.
    if (!values) return;
    DelBadukiCard();
    for (int const value : CardRange(*values, first, last)) {
        // Negative values stand for no card and are left out.
        if (value >= 0) AddTCard(tagCard(value));
    }
    SetBadukiRules();
    // The judging works on cards, so its results land in the member lists first and are then
    // converted to values for the caller.
    CPokerRules::ConvertIndexFromCard(&m_vChosen, chosen);
    CPokerRules::ConvertIndexFromCard(&m_vRemaining, remaining);
}

void CBadukiRules::SetMakeBadukiRules(Cards* chosen, Cards* remaining, Cards* cards, int first, int last) {
    if (!cards) return;
    DelBadukiCard();
    for (tagCard const card : CardRange(*cards, first, last)) {
        if (!card.IsEmpty()) AddTCard(card);
    }
    SetCheckTable();
    // Writes straight into the caller's lists; a member list is filled only where the caller gave
    // null.
    BadukiCheck(chosen ? chosen : &m_vChosen, remaining ? remaining : &m_vRemaining);
}

tagHyperUInt CBadukiRules::MakeLevel() { return m_tLevel = MakeLevel(m_eBadukiType, &m_cTable); }

tagHyperUInt CBadukiRules::MakeLevel(eBadukiType kind, Table const* table) {
    if (!table) return {};
    // Negating turns the smaller mask into the larger number: 15 becomes 4294967281, and 23
    // becomes 4294967273. The kind goes second, into the high half, so it outweighs every mask.
    return {0u - static_cast<unsigned>(NumberMask(*table)), static_cast<unsigned>(kind)};
}

int CBadukiRules::OverCheck(eBadukiType kind, Table const* table) const {
    if (m_eBadukiType != kind) return m_eBadukiType > kind ? 1 : -1;
    // The other hand's mask comes first, as the smaller mask wins. Without a table, equal kinds
    // count as a tie.
    return table ? lists::CompareKeys(NumberMask(*table), GetOverCheckValue()) : 0;
}

int CBadukiRules::OverCheck(CBadukiRules const* other) const {
    return other ? OverCheck(other->m_eBadukiType, &other->m_cTable) : 0;
}

int CBadukiRules::GetOverCheckValue() const { return NumberMask(m_cTable); }

int CBadukiRules::GetBadukiCardNum(int suit, int& number) const {
    // Also changes the caller's variable: suit 2 with number 13 leaves 0 there and gives 26.
    if (number == m_nNumbers) number = 0;
    return suit * m_nNumbers + number;
}

int CBadukiRules::GetBadukiTypeValue(eBadukiType kind) {
    int value = 1;
    // Kind 4 gives 10000. A kind above BADUKITYPE_GOLFMADE never enters the loop and gives 1.
    for (int i = 0; i < kind && kind <= BADUKITYPE_GOLFMADE; ++i) value *= 10;
    return value;
}

std::string CBadukiRules::GetBadukiCardString(eBadukiType kind) { return UnicodeTo::UTF8ToAscii(TextsOf(kind).korean); }
std::string CBadukiRules::GetBadukiCardAlphaBetString(eBadukiType kind) { return TextsOf(kind).english; }
std::string CBadukiRules::GetBadukiCardAlphaBetString(tagHyperUInt level) {
    // Takes the kind back out of the high half, where MakeLevel put it.
    return GetBadukiCardAlphaBetString(static_cast<eBadukiType>(level.GetInt(1)));
}
