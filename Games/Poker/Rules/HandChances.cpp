// How often each kind of hand comes when more cards are drawn.

#include <algorithm>
#include <array>
#include <bit>
#include <climits>
#include <vector>

#include "Games/Poker/Rules/HandLevel.h"
#include "Games/Poker/Rules/PokerRules.h"

namespace {

constexpr int kKinds = 13;

// Kinds are single bits, with 0 for none: index 1 is 1, index 12 is 2048. `std::bit_width` in
// Draws::Draw is the way back, so the two must change together.
constexpr ePokerType KindAt(int index) { return static_cast<ePokerType>(index == 0 ? 0 : 1 << (index - 1)); }

void FillKinds(CPokerRules::Counts* counts) {
    for (int i = 0; i < kKinds; ++i) counts->AddVector(KindAt(i), 0);
}

/// The cards that a grid of 13 numbers by 4 suits allows, in its order.
std::vector<tagCard> AllowedCards(CTVVector<int>* grid) {
    CTVector<tagCard> cards;
    CPokerRules::ConvertVVToCard(grid, &cards);
    return cards;
}

/// The cards that are neither held nor known.
std::vector<tagCard> UnseenCards(tagHandMasks held, tagHandMasks known) {
    std::vector<tagCard> cards;
    for (int value = 0; value < kDeckCards; ++value) {
        tagCard const card(value);
        if (!held.Has(card.suit, card.number) && !known.Has(card.suit, card.number)) cards.push_back(card);
    }
    return cards;
}

/// Draws each set of cards once.
class Draws {
public:
    explicit Draws(std::vector<tagCard> const& cards) : m_cards(cards) {}

    // Each call adds one card and goes on only with those after it, so cards a, b, c drawn in twos
    // give ab, ac and bc, never ba. The hand is copied at each step and needs no undoing. `count`
    // must not be negative, and a branch that runs out of cards early counts nothing.
    void Draw(tagHandMasks hand, int count, std::size_t from = 0) {
        if (count == 0) {
            ++m_counts[std::bit_width(static_cast<unsigned>(LevelKind(PokerHandLevel(hand))))];
            return;
        }
        for (std::size_t i = from; i < m_cards.size(); ++i) {
            tagHandMasks more = hand;
            more.Add(m_cards[i]);
            Draw(more, count - 1, i + 1);
        }
    }

    /// Adds the counts, each as often as its cards can be ordered.
    void AddTo(CPokerRules::Counts* counts, long long orders) const {
        // The sum is formed in 64 bits and capped at INT_MAX, since the caller's counts are plain
        // ints.
        for (int i = 0; i < kKinds; ++i) {
            int* count = nullptr;
            // A kind that the caller's list lacks is passed over, not added.
            if (counts->FindBeginVector(KindAt(i), &count) < 0) continue;
            *count = static_cast<int>(std::min<long long>(*count + m_counts[i] * orders, INT_MAX));
        }
    }

private:
    // Only a reference, so the cards must outlive this object; CountUpTo therefore keeps them in a
    // named variable.
    std::vector<tagCard> const& m_cards;
    std::array<long long, kKinds> m_counts = {};
};

void CountOneMore(std::vector<tagCard> const& unseen, tagHandMasks held, CPokerRules::Counts* counts) {
    Draws draws(unseen);
    draws.Draw(held, 1);
    counts->DelVector();
    FillKinds(counts);
    draws.AddTo(counts, 1);
}

void CountUpTo(CTVVector<int>* unseen, auto const* held, CPokerRules::Counts* counts, int target) {
    if (!unseen || !held || !counts) return;
    // Existing counts are kept and added to, unlike in CountOneMore, which starts the list afresh.
    if (counts->IsEmpty()) FillKinds(counts);
    int const count = std::max(1, target - held->TotalVector());
    long long orders = 1;
    // Ends as the factorial of `count`. With five cards held and a target of 7, two are drawn: 47
    // unseen cards make 1081 pairs, each counted twice, which gives 2162 = 47 * 46 ordered draws.
    for (int i = 2; i <= count; ++i) orders *= i;
    std::vector<tagCard> const cards = AllowedCards(unseen);
    Draws draws(cards);
    draws.Draw(MasksOf(*held), count);
    draws.AddTo(counts, orders);
}

void CountWithKnown(auto const* held, auto const* known, CPokerRules::Counts* counts) {
    if (!held || !counts) return;
    tagHandMasks const hand = MasksOf(*held);
    CountOneMore(UnseenCards(hand, known ? MasksOf(*known) : tagHandMasks()), hand, counts);
}

}  // namespace

void CPokerRules::MakePokerCardProbability(Values* held, Values* known, Counts* counts) {
    CountWithKnown(held, known, counts);
}
void CPokerRules::MakePokerCardProbability(Cards* held, Cards* known, Counts* counts) {
    CountWithKnown(held, known, counts);
}

void CPokerRules::MakePokerCardProbability(CTVVector<int>* unseen, Values* held, Counts* counts) {
    // The nulls are tested before the call because its arguments already dereference `held`. The
    // grid alone decides what can be drawn: held cards aren't taken out of it here.
    if (unseen && held && counts) CountOneMore(AllowedCards(unseen), MasksOf(*held), counts);
}
void CPokerRules::MakePokerCardProbability(CTVVector<int>* unseen, Cards* held, Counts* counts) {
    if (unseen && held && counts) CountOneMore(AllowedCards(unseen), MasksOf(*held), counts);
}

void CPokerRules::MakePokerCardProbabilityCnt(CTVVector<int>* unseen, Values* held, Counts* counts, int target) {
    CountUpTo(unseen, held, counts, target);
}
void CPokerRules::MakePokerCardProbabilityCnt(CTVVector<int>* unseen, Cards* held, Counts* counts, int target) {
    CountUpTo(unseen, held, counts, target);
}

tagHyperUInt CPokerRules::ProbabilityLevel(Counts* counts, Values* held) {
    if (!counts) return {};
    int all = 0;
    int lowest = 0;
    int likeliest = 0;
    int most = 0;
    for (int i = 0; i < std::min(kKinds, counts->TotalVector()); ++i) {
        auto const [kind, count] = (*counts)[i];
        if (count == 0) continue;
        all |= kind;
        // Relies on the rising order that FillKinds gives the list. A kind of 0 leaves `lowest` at
        // 0, so the next kind that occurs takes its place. Counts of 10, 30 and 30 for kinds 0, 1
        // and 2 give `all` 3, `lowest` 1 and `likeliest` 1, as a tie keeps the earlier kind.
        if (lowest == 0) lowest = kind;
        if (kind != POKERTYPE_NONE && count > most) {
            likeliest = kind;
            most = count;
        }
    }
    tagHyperUInt level;
    level.value = LevelFrom(all, lowest, likeliest, held ? MasksOf(*held).Numbers() : 0);
    return level;
}
