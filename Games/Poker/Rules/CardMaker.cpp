// Decks, and cards chosen so that they make a wanted kind of hand: a *core* that makes it and *fillers* around it,
// which step over every second number and through the suits so that they make nothing better.

#include <algorithm>
#include <array>
#include <cstdlib>
#include <optional>

#include "Games/Poker/Rules/HandLevel.h"
#include "Games/Poker/Rules/PokerRules.h"

namespace {

using Cards = CTVector<tagCard>;
using Values = CTVector<int>;

/// A whole cycle of numbers, suits and parity: who has found no card in so many attempts never will.
constexpr int kMostAttempts = 14 * kCardSuits * 2;

int Draw(int below) { return static_cast<int>(lrand48() % below); }

/// The cards that may still be used.
class Supply {
public:
    explicit Supply(tagHandMasks cards) : m_cards(cards) {}

    bool Take(int suit, int number, Cards* cards) {
        if (number < 0 || !m_cards.Has(suit, number)) return false;
        tagCard const card(suit, number);
        m_cards.Remove(card);
        cards->AddVector(card);
        return true;
    }
    bool Has(int suit, int number) const { return m_cards.Has(suit, number); }
    bool Has(int number) const { return Count(number) > 0; }
    int Count(int number) const {
        int count = 0;
        for (int suit = 0; suit < kCardSuits; ++suit) count += m_cards.Has(suit, number);
        return count;
    }
    int CountSuit(int suit) const {
        return static_cast<int>(m_cards.SuitCounts() >> tagHandMasks::kWidth * suit & 0x1F);
    }

    /// Replaces the deck by what is left, in the order of numbers.
    void WriteTo(Values* deck) const {
        deck->DelVector();
        for (int number = 0; number < kCardNumbers; ++number) {
            for (int suit = 0; suit < kCardSuits; ++suit) {
                if (Has(suit, number)) deck->AddVector(tagCard(suit, number).CardValue());
            }
        }
    }

private:
    tagHandMasks m_cards;
};

tagHandMasks WholeDeck() { return {tagHandMasks::kAll * tagHandMasks::kEachSuit}; }

/// Hands of so many cards of one number and of another.
struct Groups {
    ePokerType kind;
    int first;
    int second;
};
constexpr Groups kGroups[] = {
    {POKERTYPE_ONEPAIR, 2, 0},   {POKERTYPE_TWOPAIR, 2, 2}, {POKERTYPE_THREE, 3, 0},
    {POKERTYPE_FULLHOUSE, 3, 2}, {POKERTYPE_FOUR, 4, 0},
};

/// Hands of five numbers.
struct Row {
    enum From { Drawn, DrawnLow, Fixed };

    ePokerType kind;
    From from;
    int number = 0;  ///< Where it is fixed.
    int step = 1;
    bool suited = false;
    int filler;  ///< The first filler: a number, or so much above where the row would go on.
    // From a deck, where the row is fixed: the first filler's line and the way on.
    int deckLine = 0;
    int deckStep = 0;
};
constexpr Row kRows[] = {
    {.kind = POKERTYPE_STRAIGHT, .from = Row::DrawnLow, .filler = 1},
    {.kind = POKERTYPE_BACKSTRAIGHT, .from = Row::Fixed, .filler = 6, .deckLine = 5, .deckStep = 2},
    {.kind = POKERTYPE_MOUNTAIN, .from = Row::Fixed, .number = 9, .filler = 2, .deckLine = 8, .deckStep = -2},
    {.kind = POKERTYPE_FLUSH, .from = Row::Drawn, .step = -2, .suited = true, .filler = 1},
    {.kind = POKERTYPE_STRAIGHTFLUSH, .from = Row::DrawnLow, .suited = true, .filler = 1},
    {.kind = POKERTYPE_BACKSTRAIGHTFLUSH,
     .from = Row::Fixed,
     .suited = true,
     .filler = 6,
     .deckLine = 5,
     .deckStep = 2},
    {.kind = POKERTYPE_ROYALSTRAIGHTFLUSH,
     .from = Row::Fixed,
     .number = 9,
     .suited = true,
     .filler = 2,
     .deckLine = 1,
     .deckStep = 2},
};

template <class Table>
auto const* FindKind(Table const& table, ePokerType kind) {
    auto const* found = std::find_if(std::begin(table), std::end(table), [&](auto& row) { return row.kind == kind; });
    return found == std::end(table) ? nullptr : found;
}

// The random maker. A number that passes the king becomes the ace, one below the ace the king.

int Wrapped(int number) { return number >= kCardNumbers ? 0 : number < 0 ? kCardNumbers - 1 : number; }

struct RandomFiller {
    int number;
    std::array<int, 2> coreNumbers = {-1, -1};  ///< To be stepped over.
    int coreSuit = -1;

    int SkipCore(int next) const {
        while (next == coreNumbers[0] || next == coreNumbers[1]) next = Wrapped(next + 1);
        return next;
    }
    /// Passes cards over that would make a better hand, unless there are no others.
    void Fill(ePokerType kind, Supply& supply, Cards* cards, int count) {
        int suit = 0;
        for (bool const careful : {true, false}) {
            for (int attempts = 0; cards->TotalVector() < count && attempts < kMostAttempts; ++attempts) {
                bool const passes = careful && Betters(kind, *cards, suit);
                if (!passes && supply.Take(suit, number, cards)) attempts = 0;
                number = SkipCore(Wrapped(number + 2));
                suit = (suit + 1) % kCardSuits;
                if (suit == coreSuit) suit = (suit + 1) % kCardSuits;
            }
        }
    }
    bool Betters(ePokerType kind, Cards const& cards, int suit) const {
        tagHandMasks hand = MasksOf(cards);
        hand.Add(suit, number);
        return LevelKind(PokerHandLevel(hand)) > kind;
    }
};

RandomFiller DrawGroups(Groups const& groups, int start, Supply& supply, Cards* cards) {
    int first = Draw(kCardNumbers);
    if (start != -1) first = start % kCardNumbers;
    // There must be a lower number for the second group.
    if (first == 1 && (groups.second > 0 || groups.first == kCardSuits)) first = 2;
    int suit = groups.first == kCardSuits ? 0 : Draw(kCardSuits);
    for (int i = 0; i < groups.first; ++i) supply.Take(suit++ % kCardSuits, first, cards);
    if (groups.second == 0) return {.number = Wrapped(first + 1), .coreNumbers = {first, -1}};

    int const second = first == 0 ? 1 : Draw(first - 1) + 1;
    for (int i = 0; i < groups.second; ++i) supply.Take(suit++ % kCardSuits, second, cards);
    RandomFiller filler{.number = 0, .coreNumbers = {first, second}};
    filler.number = filler.SkipCore(Wrapped(second + 1));
    return filler;
}

RandomFiller DrawRow(Row const& row, int start, Supply& supply, Cards* cards) {
    int number = row.number;
    if (row.from == Row::Drawn) number = Draw(kCardNumbers);
    if (row.from == Row::DrawnLow) {
        do number = Draw(8) + 1;
        while (number == 8);
    }
    if (start != -1) number = start % kCardNumbers;
    int const firstSuit = Draw(kCardSuits);
    for (int i = 0; i < CPokerRules::kHandCards; ++i) {
        supply.Take(row.suited ? firstSuit : (firstSuit + i) % kCardSuits, number, cards);
        number = Wrapped(number + row.step);
    }
    return {.number = row.from == Row::Fixed ? row.filler : Wrapped(number + row.filler),
            .coreSuit = row.suited ? firstSuit : -1};
}

// The deck makers. They count in the lines of the rules' grid, where 0 and 13 are the ace.

constexpr int kHighAce = CPokerRules::kHighAceLine;

struct DeckFiller {
    int line = kHighAce;
    int suit = 0;
    int step = -2;
    int skipLine = -1;
    int skipSuit = -1;
};

int WrappedLine(int line) { return line < 0 ? kHighAce : line > kHighAce ? 0 : line; }
int WrappedSuit(int suit) { return suit < 0 ? kCardSuits - 1 : suit >= kCardSuits ? 0 : suit; }

/// Steps over every second line. At the ace it changes from even lines to odd ones or back.
class Parity {
public:
    explicit Parity(int line) : m_even(line % 2 == 0) {}

    int AtAce(int line, int skipLine) {
        if (line != 0 && line != kHighAce) return line;
        if (m_even && line == kHighAce)
            line = skipLine == 12 ? 10 : 12;
        else if (!m_even && line == 0)
            line = skipLine == 1 ? 3 : 1;
        m_even = !m_even;
        return line;
    }

private:
    bool m_even;
};

/// The lines whose numbers are used, as bits.
class UsedLines {
public:
    explicit UsedLines(Cards const& cards) {
        for (tagCard const card : cards) {
            if (!card.IsEmpty()) m_lines |= 1 << card.number;
        }
    }
    void Add(int line) { m_lines |= line % kHighAce == 0 ? 1 | 1 << kHighAce : 1 << line; }
    bool Has(int line) const { return line >= 0 && m_lines >> line & 1; }

private:
    int m_lines = 0;
};

void Fill(DeckFiller filler, Supply& supply, Cards* cards, int count) {
    int line = WrappedLine(filler.line);
    int suit = WrappedSuit(filler.suit);
    UsedLines used(*cards);
    Parity parity(line);
    for (int attempts = 0; cards->TotalVector() < count && attempts < kMostAttempts; ++attempts) {
        if (supply.Take(suit, line, cards)) {
            used.Add(line);
            attempts = 0;
        }
        line += filler.step;
        if (line == filler.skipLine) line += filler.step;
        if (++suit == filler.skipSuit) ++suit;
        if (used.Has(line)) ++line;
        line = parity.AtAce(WrappedLine(line), filler.skipLine);
        suit = WrappedSuit(suit);
    }
}

/// Takes the first cards of the highest line that has as many; 0 when there is none.
int TakeGroup(int size, int except, Supply& supply, Cards* cards) {
    for (int line = kHighAce; line > 0; --line) {
        if (line == except || supply.Count(line) < size) continue;
        int const total = cards->TotalVector() + size;
        for (int suit = 0; cards->TotalVector() < total; ++suit) supply.Take(suit, line, cards);
        return line;
    }
    return 0;
}

// These give the filler, or nothing when the deck doesn't have the core.

std::optional<DeckFiller> TakeGroups(Groups const& groups, Supply& supply, Cards* cards) {
    int const first = TakeGroup(groups.first, 0, supply, cards);
    if (first == 0) return {};
    if (groups.second == 0) return DeckFiller{.line = first - 1, .skipLine = first};
    int const second = TakeGroup(groups.second, first, supply, cards);
    if (second == 0) return {};
    return DeckFiller{.line = std::min(first, second) - 1, .skipLine = groups.first == 3 ? first : second};
}

constexpr int kAnySuit = -1;

bool HasFive(Supply const& supply, int lowest, int suit) {
    for (int line = lowest; line < lowest + CPokerRules::kHandCards; ++line) {
        if (suit == kAnySuit ? !supply.Has(line) : !supply.Has(suit, line)) return false;
    }
    return true;
}

/// Takes the five cards from `lowest` up, each from the next suit that has it, and returns the last one's suit.
int TakeMixed(int lowest, Supply& supply, Cards* cards) {
    int suit = kCardSuits - 1;
    for (int line = lowest; line < lowest + CPokerRules::kHandCards; ++line) {
        do suit = WrappedSuit(suit + 1);
        while (!supply.Take(suit, line, cards));
    }
    return suit;
}

std::optional<DeckFiller> TakeRow(Row const& row, Supply& supply, Cards* cards) {
    bool const isFixed = row.from == Row::Fixed;
    for (int lowest = isFixed ? row.number : 8; lowest >= (isFixed ? row.number : 1); --lowest) {
        DeckFiller filler{.line = isFixed ? row.deckLine : lowest - 1, .step = isFixed ? row.deckStep : -2};
        if (!row.suited && HasFive(supply, lowest, kAnySuit)) {
            filler.suit = TakeMixed(lowest, supply, cards);
            return filler;
        }
        for (int suit = 0; row.suited && suit < kCardSuits; ++suit) {
            if (!HasFive(supply, lowest, suit)) continue;
            for (int i = 0; i < CPokerRules::kHandCards; ++i) supply.Take(suit, lowest + i, cards);
            filler.suit = suit + 1;
            filler.skipSuit = suit;
            return filler;
        }
    }
    return {};
}

std::optional<DeckFiller> TakeFlush(Supply& supply, Cards* cards) {
    for (int suit = 0; suit < kCardSuits; ++suit) {
        if (supply.CountSuit(suit) < CPokerRules::kHandCards) continue;
        // Every second number, and only then those between them.
        for (int const top : {kHighAce, kHighAce - 1}) {
            for (int line = top; line > 0; line -= 2) {
                if (supply.Take(suit, line, cards) && cards->TotalVector() == CPokerRules::kHandCards) {
                    return DeckFiller{.line = line - 1, .suit = suit + 1, .skipSuit = suit};
                }
            }
        }
    }
    return {};
}

std::optional<DeckFiller> TakeCore(ePokerType kind, Supply& supply, Cards* cards) {
    if (Groups const* const groups = FindKind(kGroups, kind)) return TakeGroups(*groups, supply, cards);
    if (kind == POKERTYPE_FLUSH) return TakeFlush(supply, cards);
    if (Row const* const row = FindKind(kRows, kind)) return TakeRow(*row, supply, cards);
    return DeckFiller();
}

void TakeHand(Values* deck, ePokerType kind, Cards* cards, int count) {
    if (!deck || !cards) return;
    cards->DelVector();
    Supply supply(MasksOf(*deck));
    auto const filler = TakeCore(kind, supply, cards);
    // Without these two the deck keeps its order.
    if (!filler && (kind == POKERTYPE_BACKSTRAIGHT || kind == POKERTYPE_MOUNTAIN)) return;
    if (filler) Fill(*filler, supply, cards, count);
    supply.WriteTo(deck);
}

}  // namespace

void CPokerRules::MakeAllCard(Values* deck, int count) {
    if (!deck) return;
    deck->DelVector();
    deck->MakeGen(count);
    ShuffleAllCard(deck);
}

bool CPokerRules::ShuffleAllCard(Values* deck) {
    if (!deck) return false;
    // The generator isn't seeded here: by the time since the last call, the first deck would always be the same.
    long const first = lrand48() % 0x7FFFFFFF;
    long mixed = first;
    for (long i = first % 257; i > 0; --i) mixed += lrand48() / 257;
    for (long i = mixed % 7 + 7; i > 0; --i) deck->Shuffle();
    return true;
}

void CPokerRules::RemoveAllCard(Values* deck, Cards* cards) {
    if (!deck || !cards) return;
    tagHandMasks rest = MasksOf(*deck);
    for (tagCard const card : *cards) rest.Remove(card);
    Supply(rest).WriteTo(deck);
}

void CPokerRules::MakePokerCard(ePokerType kind, Cards* cards, int count, int start) {
    if (!cards) return;
    cards->DelVector();
    Supply supply(WholeDeck());
    RandomFiller filler{};
    if (Groups const* const groups = FindKind(kGroups, kind)) {
        filler = DrawGroups(*groups, start, supply, cards);
    } else if (Row const* const row = FindKind(kRows, kind)) {
        filler = DrawRow(*row, start, supply, cards);
    } else {
        int const drawn = Draw(kCardNumbers);
        filler.number = start == -1 ? drawn : start % kCardNumbers;
    }
    filler.Fill(kind, supply, cards, count);
}

void CPokerRules::MakePokerCard(Values* deck, ePokerType kind, Cards* cards, int count) {
    TakeHand(deck, kind, cards, count);
}
void CPokerRules::MakePokerCard(Values* deck, ePokerType kind, Cards* cards) { TakeHand(deck, kind, cards, 0); }

void CPokerRules::MakePokerRestCard(Values* deck, Cards* hand, int count) {
    if (!deck || !hand) return;
    Supply supply(MasksOf(*deck));
    UsedLines used(*hand);
    std::uint64_t const suitCounts = MasksOf(*hand).SuitCounts();
    auto const isFull = [&](int suit) { return (suitCounts >> tagHandMasks::kWidth * suit & 0x1F) > 4; };

    int line = 0;
    for (tagCard const card : *hand) line = std::max(line, card.number);
    int suit = 0;
    auto const skip = [&] {
        for (int i = 0; i <= kHighAce && used.Has(line); ++i) line = WrappedLine(line + 1);
        for (int i = 0; i < kCardSuits && isFull(suit); ++i) suit = WrappedSuit(suit + 1);
    };
    skip();
    Parity parity(line);
    for (int attempts = 0; hand->TotalVector() < count && attempts < kMostAttempts; ++attempts) {
        if (line < kHighAce && supply.Take(suit, line, hand)) {
            used.Add(line);
            attempts = 0;
        }
        line = parity.AtAce(WrappedLine(line + 2), -1);
        suit = WrappedSuit(suit + 1);
        skip();
    }
    supply.WriteTo(deck);
}
