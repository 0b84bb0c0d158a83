// What two cards are worth before the others come.

#include <algorithm>
#include <array>

#include "Games/Poker/Rules/PokerRules.h"

namespace {

/// The lowest scores of the bands, the best first.
constexpr std::array kBandScores = {68, 56, 49, 43, 34, 20, 12};
constexpr int kBestBand = 64;

constexpr int kStraightSpan = 5;
constexpr int kSuited = 12;

// Both parts and bonuses add up, so a pair counts its rank four times: twice in the plain sum and
// twice in the bonus.
int Score(tagCard a, tagCard b) {
    int const ranks[] = {tagCard::CardTable(a.number), tagCard::CardTable(b.number)};
    int const span = tagCard::CardDiff(a.number, b.number);
    int score = ranks[0] + ranks[1];
    if (a.number == b.number) score += 2 * ranks[0];
    if (span <= kStraightSpan) score += 2 * (std::max(ranks[0], ranks[1]) - span) + kStraightSpan;
    if (a.suit == b.suit) score += kSuited;
    return score;
}

}  // namespace

tagHyperUInt CPokerRules::CheckLevel(tagCard* first, tagCard* second) {
    if (!first || !second) return {};
    int const score = Score(*first, *second);
    // The scores fall, so the first one reached is the best band. A score of 50 misses 68 and 56
    // but reaches 49 at index 2, which gives 64 >> 2 = 16. Below 12 the search ends at index 7,
    // and 64 >> 7 = 0.
    auto const band = std::find_if(kBandScores.begin(), kBandScores.end(), [&](int least) { return score >= least; });
    tagHyperUInt level;
    level.SetShort(0, static_cast<unsigned short>(score));
    level.SetShort(1, static_cast<unsigned short>(kBestBand >> (band - kBandScores.begin())));
    return level;
}

void CPokerRules::SetCheckPokerRules(Values* values) {
    if (!values) return;
    Cards cards;
    // A negative value still adds a card, so the count that chooses the way of judging stays that
    // of the list.
    for (int const value : *values) cards.AddVector(value < 0 ? tagCard() : tagCard(value));
    SetCheckPokerRules(&cards);
}

void CPokerRules::SetCheckPokerRules(Cards* cards) {
    if (!cards) return;
    if (cards->TotalVector() == 2) {
        m_tLevel = CheckLevel(&cards->front(), &cards->back());
    } else {
        SetPokerRules(cards);
    }
}

// Undoes the shift of `CheckLevel`: 16 gives row 2, and 0 matches no bit and gives row 7.
int CPokerRules::CheckLevelToArray(int band) {
    int row = 0;
    while (row < static_cast<int>(kBandScores.size()) && !(band & kBestBand >> row)) ++row;
    return row;
}
