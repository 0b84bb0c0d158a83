// The card that a player would most like to draw.

#include "Games/Poker/Rules/PokerRules.h"

namespace {

/// Names the card of a line and a suit as one that isn't held.
bool Wish(tagCard* wanted, int line, int suit) {
    // Refuses a null card, which makes the searches below answer false as well.
    if (!wanted) return false;
    *wanted = tagCard(suit + kCardSuits, line);
    return true;
}

/// The kind of a straight that a run from `first` to `last` is one card short of.
ePokerType StraightOf(int first, int last) {
    // A run counts its gap as filled, so it must span five lines: 9 to 13 gives 13 - 9 + 1 = 5.
    // The high ace is tested before the low one, so a run from 0 to 13 counts as the better
    // straight.
    if (last - first + 1 < CPokerRules::kHandCards) return POKERTYPE_NONE;
    if (last == CPokerRules::kHighAceLine) return POKERTYPE_MOUNTAIN;
    return first == 0 ? POKERTYPE_BACKSTRAIGHT : POKERTYPE_STRAIGHT;
}

ePokerType StraightFlushOf(int first, int last) {
    switch (StraightOf(first, last)) {
        case POKERTYPE_MOUNTAIN: return POKERTYPE_ROYALSTRAIGHTFLUSH;
        case POKERTYPE_BACKSTRAIGHT: return POKERTYPE_BACKSTRAIGHTFLUSH;
        case POKERTYPE_STRAIGHT: return POKERTYPE_STRAIGHTFLUSH;
        default: return POKERTYPE_NONE;
    }
}

}  // namespace

void CPokerRules::WishForValues(tagCard* wanted, std::span<int const> values) {
    Load(MasksOf(values));
    MakeEnableCheck(wanted);
}

void CPokerRules::SetEnablePokerRules(int& wanted, Values* values) {
    // Without values `wanted` keeps what it had.
    if (!values) return;
    tagCard card;
    WishForValues(&card, *values);
    wanted = card.CardValue();
}

void CPokerRules::SetEnablePokerRules(tagCard* wanted, Cards* cards) {
    if (!cards) return;
    Load(MasksOf(*cards));
    MakeEnableCheck(wanted);
}

void CPokerRules::MakeEnableCheck(tagCard* wanted) {
    tagCard unused;
    // The steps below read the card back to learn whether one was found, so a null argument gets a
    // local one in its place.
    if (!wanted) wanted = &unused;
    Count(Held());

    // The search along each suit leaves runs out, so every suit is searched as a grid of its own.
    m_vSuitRuns.DelVector();
    std::vector<tagLineCol> runs;
    for (int suit = 0; suit < kCardSuits; ++suit) {
        ContinueFillLineColsVector(0, kHighAceLine, suit, suit, kRunLine, suit, 0, false, &runs);
        // Repacks each run with its suit, in the byte order that `FindLineColCard12` reads.
        for (tagLineCol const& run : runs) m_vSuitRuns.AddVector(SuitRun(run.line, run.col, suit));
    }
    ContinueFillLineColsVector(0, kHighAceLine, 0, kCardSuits - 1, kRunLine, kCountColumn, 0, false, &m_vNumberRuns);

    CheckEnablePokerRules(wanted);
    if (wanted->IsEmpty()) FindFirstCard(wanted);
}

// Tries the kinds from the best down and stops at the first that one card would complete.
// `m_nPokerType` then holds the kind wished for, not the one held. Needs the counts and runs that
// `MakeEnableCheck` prepares.
void CPokerRules::CheckEnablePokerRules(tagCard* wanted) {
    if (wanted) wanted->Clear();
    m_nPokerType = POKERTYPE_NONE;

    for (tagLineCol& run : m_vSuitRuns) {
        ePokerType const kind = StraightFlushOf(run.GetByte(0), run.GetByte(2));
        // Goes through all runs, since a later one may raise the kind; its card then replaces the
        // earlier one.
        if (kind && SetPokerRulesType(kind)) FindLineColCard12(&run, wanted);
    }
    if (m_nPokerType) return;
    if (!m_vThrees.IsEmpty()) {
        m_nPokerType = POKERTYPE_FOUR;
        FindSameLineCard(m_vThrees.front(), wanted);
        return;
    }
    // Two pairs become a full house through a third card of the higher pair, which stands first in
    // the list.
    if (m_vPairs.TotalVector() >= 2) {
        m_nPokerType = POKERTYPE_FULLHOUSE;
        FindSameLineCard(m_vPairs.front(), wanted);
        return;
    }
    if (FindMaxSameColCard(kCountLine, kHandCards - 1, wanted)) {
        m_nPokerType = POKERTYPE_FLUSH;
        return;
    }
    for (tagLineCol& run : m_vNumberRuns) {
        ePokerType const kind = StraightOf(run.line, run.col);
        if (kind && SetPokerRulesType(kind)) FindLineColCard(&run, wanted);
    }
    if (m_nPokerType) return;
    // Two or more pairs have returned above, so there is just one here.
    if (!m_vPairs.IsEmpty()) {
        m_nPokerType = POKERTYPE_THREE;
        FindSameLineCard(m_vPairs.front(), wanted);
    } else {
        m_nPokerType = POKERTYPE_ONEPAIR;
        FindFirstSameCard(wanted);
    }
}

bool CPokerRules::FindLineColCard12(tagLineCol* run, tagCard* wanted) {
    if (!run) return false;
    int const suit = run->GetByte(1);
    // Searches from the top, so that of several gaps the highest is named.
    for (int line = run->GetByte(2); line >= run->GetByte(0); --line) {
        if (!(*this)[line][suit]) return Wish(wanted, line, suit);
    }
    return false;
}

bool CPokerRules::FindLineColCard(tagLineCol* run, tagCard* wanted) {
    if (!run) return false;
    for (int line = run->GetCol(); line >= run->GetLine(); --line) {
        // A number is missing only when none of its four suits is held. Any suit would fill the
        // gap, so suit 0 is named.
        if (SumColVector(line, 0, kCardSuits - 1) == 0) return Wish(wanted, line, 0);
    }
    return false;
}

bool CPokerRules::FindSameLineCard(int line, tagCard* wanted) {
    for (int suit = 0; suit < kCardSuits; ++suit) {
        if (!(*this)[line][suit]) return Wish(wanted, line, suit);
    }
    return false;
}

bool CPokerRules::FindSameColCard(int suit, tagCard* wanted) {
    for (int line = kHighAceLine; line > 0; --line) {
        if (!(*this)[line][suit]) return Wish(wanted, line, suit);
    }
    return false;
}

// Expects `wanted` to be empty, since the answer is read from it and an old card would count as
// found.
bool CPokerRules::FindMaxSameColCard(int countLine, int least, tagCard* wanted) {
    if (!wanted) return false;
    tagHandMasks const hand = Held();
    int best = 0;
    for (int suit = 0; suit < kCardSuits; ++suit) {
        // Suits are compared by their masks as numbers, so the highest held cards decide. A better
        // suit overwrites the card of an earlier one, and equal masks keep the first.
        if ((*this)[countLine][suit] < least || hand.Suit(suit) <= best) continue;
        best = hand.Suit(suit);
        FindSameColCard(suit, wanted);
    }
    return !wanted->IsEmpty();
}

bool CPokerRules::FindFirstSameCard(tagCard* wanted) {
    for (int line = kHighAceLine; line > 0; --line) {
        if ((*this)[line][kCountColumn] && FindSameLineCard(line, wanted)) return true;
    }
    return false;
}

bool CPokerRules::FindFirstCard(tagCard* wanted) {
    for (int line = kHighAceLine; line > 0; --line) {
        if (FindSameLineCard(line, wanted)) return true;
    }
    return false;
}
