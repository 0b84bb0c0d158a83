/*
 * Judges poker hands and picks out the cards that make them. The object is itself a grid with a
 * line for each number and a column for each suit, and further cells for counts and run lengths.
 * Load writes a hand into the grid and empties the result lists; then Classify finds only the
 * kind, while Judge also keeps the level and fills the made cards and kickers. The Make methods
 * read the grid back through Held, so they need a loaded grid. The level itself comes from
 * PokerHandLevel, and PickMade turns it back into cards.
 */
#include "Games/Poker/Rules/PokerRules.h"

#include <algorithm>
#include <array>
#include <bit>

#include "Games/Poker/Rules/HandLevel.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

struct KindTexts {
    ePokerType kind;
    char const* name;
    char const* korean;
    char const* english;
};

// The first entry must stay POKERTYPE_NONE, because TextsOf falls back to it.
constexpr std::array<KindTexts, 13> kKinds = {{
    {POKERTYPE_NONE, "POKERTYPE_NONE", "노페어", "NoPair"},
    {POKERTYPE_ONEPAIR, "POKERTYPE_ONEPAIR", "원페어", "OnePair"},
    {POKERTYPE_TWOPAIR, "POKERTYPE_TWOPAIR", "투페어", "TwoPair"},
    {POKERTYPE_THREE, "POKERTYPE_THREE", "트리플", "Triple"},
    {POKERTYPE_STRAIGHT, "POKERTYPE_STRAIGHT", "스트레이트", "Straight"},
    {POKERTYPE_BACKSTRAIGHT, "POKERTYPE_BACKSTRAIGHT", "백스트레이트", "BackStraight"},
    {POKERTYPE_MOUNTAIN, "POKERTYPE_MOUNTAIN", "마운틴", "TopStraight"},
    {POKERTYPE_FLUSH, "POKERTYPE_FLUSH", "플러쉬", "Flush"},
    {POKERTYPE_FULLHOUSE, "POKERTYPE_FULLHOUSE", "풀하우스", "FullHouse"},
    {POKERTYPE_FOUR, "POKERTYPE_FOUR", "포카드", "FourCard"},
    {POKERTYPE_STRAIGHTFLUSH, "POKERTYPE_STRAIGHTFLUSH", "스티플", "Stiful"},
    {POKERTYPE_BACKSTRAIGHTFLUSH, "POKERTYPE_BACKSTRAIGHTFLUSH", "스티플", "Stiful"},
    {POKERTYPE_ROYALSTRAIGHTFLUSH, "POKERTYPE_ROYALSTRAIGHTFLUSH", "로티플", "Rotiful"},
}};

// A value that is no single kind, such as several kinds joined by OR, gets the texts of
// POKERTYPE_NONE.
KindTexts const& TextsOf(ePokerType kind) {
    auto const found =
        std::find_if(kKinds.begin(), kKinds.end(), [&](auto const& texts) { return texts.kind == kind; });
    return found == kKinds.end() ? kKinds[0] : *found;
}

/// The lines of the grid that hold these numbers, as bits. The ace is on two.
constexpr int LinesOf(int numbers) { return numbers << 1 | numbers >> 12; }

/// Calls `found(first, last)` for each run of set bits, from the lowest up, and returns the longest length.
template <class Found>
int ForEachRun(int lines, Found found) {
    int longest = 0;
    for (unsigned rest = static_cast<unsigned>(lines); rest;) {
        int const first = std::countr_zero(rest);
        int const length = std::countr_one(rest >> first);
        found(first, first + length - 1);
        longest = std::max(longest, length);
        // Clears everything up to the end of this run, so each pass takes one run and the loop
        // ends.
        rest &= ~0u << (first + length);
    }
    return longest;
}

/// Which cards to pick: those on the lines from `first` to `last`, up or down, suits from spade to club.
struct Walk {
    int first = CPokerRules::kHighAceLine;
    int last = 1;
    bool onePerLine = false;
};

/// Appends held cards until the list has as many as `count`, and tells whether it has.
bool Pick(tagHandMasks hand, Walk walk, CTVector<tagCard>* cards, int count) {
    if (!cards) return false;
    int const held = LinesOf(hand.Numbers());
    int const step = walk.first <= walk.last ? 1 : -1;
    // Both ends belong to the walk, hence the stop one step past `last`. With `first` equal to
    // `last` it visits that one line.
    for (int line = walk.first; line != walk.last + step && cards->TotalVector() < count; line += step) {
        if (!(held >> line & 1)) continue;
        for (int suit = 0; suit < kCardSuits && cards->TotalVector() < count; ++suit) {
            if (!hand.Has(suit, line)) continue;
            cards->AddVector(tagCard(suit, line));
            // Suits are tried from spade on, so the card taken is the best suit of its number.
            if (walk.onePerLine) break;
        }
    }
    return cards->TotalVector() >= count;
}

// Takes the hand by value, so the caller's masks stay as they are. A null list removes nothing.
tagHandMasks Without(tagHandMasks hand, CTVector<tagCard> const* cards) {
    if (cards) {
        for (tagCard const card : *cards) hand.Remove(card);
    }
    return hand;
}

/// The suit that a mask of `CardBitsType` names.
int SuitFromBits(int bits) { return kCardSuits - std::bit_width(static_cast<unsigned>(bits)); }

/// Appends the cards that make a hand of that level.
void PickMade(tagHandMasks hand, std::uint64_t level, CTVector<tagCard>* made) {
    constexpr int kStraights = POKERTYPE_STRAIGHT | POKERTYPE_BACKSTRAIGHT | POKERTYPE_MOUNTAIN;
    constexpr int kFlushes =
        POKERTYPE_FLUSH | POKERTYPE_STRAIGHTFLUSH | POKERTYPE_BACKSTRAIGHTFLUSH | POKERTYPE_ROYALSTRAIGHTFLUSH;
    constexpr int kAceFirst = POKERTYPE_BACKSTRAIGHT | POKERTYPE_BACKSTRAIGHTFLUSH;

    int const kind = LevelKind(level);
    Walk walk;
    if (kind & kAceFirst) walk = {.first = 0, .last = CPokerRules::kHandCards - 1};
    walk.onePerLine = (kind & kStraights) != 0;

    tagHandMasks core = hand.OfNumbers(LevelNumbers(level));
    // Other suits may hold the same numbers, so the numbers alone would let in cards that aren't
    // of the flush.
    if (kind & kFlushes) core = core.OfSuit(SuitFromBits(LevelSuits(level)));
    Pick(core, walk, made, CPokerRules::kHandCards);
    if (kind == POKERTYPE_FULLHOUSE) {
        // The pair's number is in the kickers word. If that group is a three as well, the limit of
        // five cards takes only its two best suits.
        Pick(hand.OfNumbers(LevelKickers(level)), {}, made, CPokerRules::kHandCards);
    }
}

}  // namespace

void CPokerRules::InitPokerRules() {
    CreatePokerRules();
    m_nPokerType = POKERTYPE_NONE;
    m_tLevel.Clear();
}

void CPokerRules::CreatePokerRules() { CreateVector(kLines, kColumns, 0); }

void CPokerRules::ClearPokerRules() { Load({}); }

// Replaces the grid and empties all result lists, but leaves m_tLevel as it was. The hand comes by
// value, so callers build the masks before this clears any list they were read from.
void CPokerRules::Load(tagHandMasks hand) {
    // Makes the grid on first use, so that a hand can be loaded without a call of InitPokerRules.
    if (TotalVector() != kLines) CreatePokerRules();
    std::array<int, kCardSuits> lines;
    for (int suit = 0; suit < kCardSuits; ++suit) lines[suit] = LinesOf(hand.Suit(suit));
    for (int line = 0; line < kLines; ++line) {
        int* const cells = (*this)[line].data();
        // The lines past the high ace have no bit in `lines`, so this also sets their cells to 0.
        for (int suit = 0; suit < kCardSuits; ++suit) cells[suit] = lines[suit] >> line & 1;
        cells[kCountColumn] = 0;
    }

    m_nPokerType = POKERTYPE_NONE;
    m_vMade.DelVector();
    m_vKickers.DelVector();
    m_vSuitRuns.DelVector();
    m_vNumberRuns.DelVector();
    m_vFours.DelVector();
    m_vThrees.DelVector();
    m_vPairs.DelVector();
}

tagHandMasks CPokerRules::Held() const {
    tagHandMasks hand;
    for (int line = 1; line <= kHighAceLine; ++line) {
        for (int suit = 0; suit < kCardSuits; ++suit) {
            if ((*this)[line][suit]) hand.Add(suit, line);
        }
    }
    return hand;
}

// Fills the card count of each suit and each number, and lists the numbers held four, three or two
// times. A number is in one list only: a three isn't among the pairs.
void CPokerRules::Count(tagHandMasks hand) {
    m_vFours.DelVector();
    m_vThrees.DelVector();
    m_vPairs.DelVector();
    std::uint64_t const suitCounts = hand.SuitCounts();
    for (int suit = 0; suit < kCardSuits; ++suit) {
        (*this)[kCountLine][suit] = static_cast<int>(suitCounts >> tagHandMasks::kWidth * suit & 0x1F);
    }
    for (int line = kHighAceLine; line > 0; --line) {
        // The product adds the four suits up in the highest one.
        std::uint64_t const held = hand.suits >> (line - 1) & tagHandMasks::kEachSuit;
        int const count = static_cast<int>(held * tagHandMasks::kEachSuit >> 3 * tagHandMasks::kWidth);
        (*this)[line][kCountColumn] = count;
        if (count == 4) m_vFours.AddVector(line);
        if (count == 3) m_vThrees.AddVector(line);
        if (count == 2) m_vPairs.AddVector(line);
    }
}

void CPokerRules::FindRuns(tagHandMasks hand) {
    m_vSuitRuns.DelVector();
    m_vNumberRuns.DelVector();
    for (int suit = 0; suit < kCardSuits; ++suit) {
        (*this)[kRunLine][suit] = ForEachRun(LinesOf(hand.Suit(suit)), [&](int first, int last) {
            if (first != last) m_vSuitRuns.AddVector(SuitRun(first, last, suit));
        });
    }
    (*this)[kRunLine][kCountColumn] = ForEachRun(LinesOf(hand.Numbers()), [&](int first, int last) {
        if (first != last) m_vNumberRuns.AddVector(tagLineCol(first, last));
    });
}

// The order is first line, suit, last line, suit. MakeLineColCard12 reads bytes 0, 1 and 2 of it.
tagLineCol CPokerRules::SuitRun(int first, int last, int suit) {
    return {static_cast<char>(first), static_cast<char>(suit), static_cast<char>(last), static_cast<char>(suit)};
}

// Doesn't load the grid, so the cells must already hold this hand. `made` is emptied here, but
// `kickers` isn't: cards already in it use up places.
void CPokerRules::Judge(tagHandMasks hand, Cards* made, Cards* kickers) {
    Count(hand);
    FindRuns(hand);
    m_tLevel.value = PokerHandLevel(hand);
    m_nPokerType = LevelKind(m_tLevel.value);
    if (made) {
        made->DelVector();
        PickMade(hand, m_tLevel.value, made);
    }
    // Must come after `made` is filled, whose cards are taken out here. A pair leaves room for 5 -
    // 2 = 3 kickers, a full house for none.
    if (kickers) Pick(Without(hand, made), {}, kickers, kHandCards - (made ? made->TotalVector() : 0));
}

// The short form of Judge: it refreshes the counts, runs and kind, but not the level or the card
// lists.
int CPokerRules::Classify(tagHandMasks hand) {
    Count(hand);
    FindRuns(hand);
    return m_nPokerType = LevelKind(PokerHandLevel(hand));
}

int CPokerRules::ClassifyValues(std::span<int const> values) {
    tagHandMasks const hand = MasksOf(values);
    Load(hand);
    return Classify(hand);
}

// A null list gives 0 and leaves the last hand in place.
int CPokerRules::SetPokerRules(Values* values) { return values ? ClassifyValues(*values) : 0; }

int CPokerRules::SetPokerRules(Cards* cards) {
    if (!cards) return 0;
    tagHandMasks const hand = MasksOf(*cards);
    Load(hand);
    return Classify(hand);
}

// Null lists are replaced by the object's own, which Load has just emptied. The caller's `kickers`
// must be emptied here, since Judge only appends to it.
void CPokerRules::JudgeInto(tagHandMasks hand, Cards* made, Cards* kickers) {
    Load(hand);
    if (kickers) kickers->DelVector();
    Judge(hand, made ? made : &m_vMade, kickers ? kickers : &m_vKickers);
}

void CPokerRules::JudgeValues(Cards* made, Cards* kickers, std::span<int const> values) {
    JudgeInto(MasksOf(values), made, kickers);
}

void CPokerRules::SetMakePokerRules(Values* made, Values* kickers, Values* values, int first, int last) {
    if (!values) return;
    // The result goes to the object's own lists first, because the judging gives cards and the
    // caller wants values. A null target is skipped by the conversion.
    JudgeInto(MasksOf(CardRange(*values, first, last)), nullptr, nullptr);
    ConvertIndexFromCard(&m_vMade, made);
    ConvertIndexFromCard(&m_vKickers, kickers);
}

void CPokerRules::SetMakePokerRules(Cards* made, Cards* kickers, Cards* cards, int first, int last) {
    if (cards) JudgeInto(MasksOf(CardRange(*cards, first, last)), made, kickers);
}

int CPokerRules::MakeRules() { return Classify(Held()); }
void CPokerRules::MakeRules(Cards* made, Cards* kickers) { Judge(Held(), made, kickers); }

// Finds just the kind, so counts and runs keep what an earlier call left there. MakeRules
// refreshes them too.
int CPokerRules::MakePokerRules() { return m_nPokerType = LevelKind(PokerHandLevel(Held())); }

int CPokerRules::MakePokerRules(Cards* made) {
    tagHandMasks const hand = Held();
    std::uint64_t const level = PokerHandLevel(hand);
    if (made) {
        made->DelVector();
        PickMade(hand, level, made);
    }
    return m_nPokerType = LevelKind(level);
}

// Can only raise the kind. An equal kind is accepted, and a lower one gives false and changes
// nothing.
bool CPokerRules::SetPokerRulesType(ePokerType kind) {
    if (kind < m_nPokerType) return false;
    m_nPokerType = kind;
    return true;
}

// For runs of one suit, as SuitRun packs them. `fromLast` swaps the ends, so that the highest
// cards come first.
bool CPokerRules::MakeLineColCard12(tagLineCol* run, Cards* cards, int count, bool fromLast) {
    if (!run) return false;
    int const first = run->GetByte(0);
    int const last = run->GetByte(2);
    return Pick(Held().OfSuit(run->GetByte(1)), fromLast ? Walk{last, first} : Walk{first, last}, cards, count);
}

// For runs across the suits, which hold just the first and last line. It takes one card of each
// line, in its best suit.
bool CPokerRules::MakeLineColCard(tagLineCol* run, Cards* cards, int count, bool fromLast) {
    if (!run) return false;
    int const first = run->GetLine();
    int const last = run->GetCol();
    return Pick(Held(), fromLast ? Walk{last, first, true} : Walk{first, last, true}, cards, count);
}

// The walk begins and ends on the same line, so only cards of that number are added, from spade to
// club.
bool CPokerRules::MakeSameLineCard(int line, Cards* cards, int count) {
    return Pick(Held(), {line, line}, cards, count);
}

bool CPokerRules::MakeSameColCard(int suit, Cards* cards, int count) {
    return Pick(Held().OfSuit(suit), {}, cards, count);
}

// `countLine` is the grid line to compare with `least`: kCountLine for the cards of a suit,
// kRunLine for its longest run. Those cells must be filled first, by Count and FindRuns. `cards`
// is emptied even if no suit has enough.
bool CPokerRules::MakeMaxSameColCard(int countLine, int least, Cards* cards, int count) {
    if (!cards) return false;
    cards->DelVector();
    tagHandMasks const hand = Held();
    int best = -1;
    for (int suit = 0; suit < kCardSuits; ++suit) {
        int held = 0;
        if (!GetVector(countLine, suit, held) || held < least) continue;
        // The masks compare by the highest card: ace and two, 0x1001, beat king and queen, 0x0C00.
        // On a tie the earlier suit stays.
        if (best < 0 || hand.Suit(suit) > hand.Suit(best)) best = suit;
    }
    return best >= 0 && Pick(hand.OfSuit(best), {}, cards, count);
}

// Tops the list up to `count` cards with the highest ones that aren't in it yet.
bool CPokerRules::MakeFirstCard(Cards* cards, int count) { return Pick(Without(Held(), cards), {}, cards, count); }

bool CPokerRules::MakeFirstCard(Cards* made, Cards* kickers, int count) {
    // `count` is for both lists together: with two made cards and a count of 5, `kickers` is
    // filled up to three.
    return made && Pick(Without(Held(), made), {}, kickers, count - made->TotalVector());
}

bool CPokerRules::FindCard(Cards* cards, int suit, int number) {
    return cards && std::any_of(cards->begin(), cards->end(), [&](tagCard card) { return card.IsCard(suit, number); });
}

// Builds from picked cards the level that PokerHandLevel finds from masks, so the two must keep
// the same layout. It relies on the order that PickMade gives: groups one after the other, each
// with its best suit first.
tagHyperUInt CPokerRules::MakeLevel(ePokerType kind, Cards* made, Cards* kickers) {
    // Where the suit of each made card goes: 'H' and 'L' for the high and the low byte, 'W' for the whole word.
    struct Rule {
        int kinds;
        char const* suits;
        bool hasKickers = false;
    };
    static constexpr Rule kRules[] = {
        {.kinds = POKERTYPE_ONEPAIR | POKERTYPE_TWOPAIR, .suits = "HHLL", .hasKickers = true},
        {.kinds = POKERTYPE_THREE, .suits = "HHH", .hasKickers = true},
        {.kinds = POKERTYPE_STRAIGHT | POKERTYPE_BACKSTRAIGHT | POKERTYPE_MOUNTAIN, .suits = "HL"},
        {.kinds =
             POKERTYPE_FLUSH | POKERTYPE_STRAIGHTFLUSH | POKERTYPE_BACKSTRAIGHTFLUSH | POKERTYPE_ROYALSTRAIGHTFLUSH,
         .suits = "WWWWW"},
        {.kinds = POKERTYPE_FULLHOUSE, .suits = "HHHLL"},
        {.kinds = POKERTYPE_FOUR, .suits = "WWWW", .hasKickers = true},
    };
    // POKERTYPE_NONE has no bit and so matches no rule. Its suit comes from the first kicker
    // below.
    auto const* rule = std::find_if(std::begin(kRules), std::end(kRules), [&](auto& r) { return r.kinds & kind; });
    std::string_view const places = rule == std::end(kRules) ? "" : rule->suits;

    int numbers = 0;
    int others = 0;
    int suits = 0;
    for (int i = 0; made && i < made->TotalVector(); ++i) {
        tagCard const card = (*made)[i];
        (kind == POKERTYPE_FULLHOUSE && i >= 3 ? others : numbers) |= card.CardBits();
        // Cards past the end of the rule still give their number. For a straight only the first
        // two cards give a suit.
        if (i >= static_cast<int>(places.size())) continue;
        int const mask = places[i] == 'W' ? 0xFFFF : 0xFF;
        int const shift = places[i] == 'H' ? 8 : 0;
        // The first card of a group sets its byte, and the later ones of the group, in lesser
        // suits, leave it alone.
        if (card.CardBitsType() > (suits >> shift & mask)) suits |= card.CardBitsType() << shift;
    }
    // Straights, flushes and full houses ignore kickers, even if the caller passes some.
    if (kickers && !kickers->IsEmpty() && (kind == POKERTYPE_NONE || (rule != std::end(kRules) && rule->hasKickers))) {
        for (tagCard const card : *kickers) others |= card.CardBits();
        if (kind == POKERTYPE_NONE) suits |= kickers->front().CardBitsType();
    }

    tagHyperUInt level;
    level.value = LevelFrom(kind, numbers, others, suits);
    return level;
}

std::string CPokerRules::GetPokerCardValueString(ePokerType kind) { return TextsOf(kind).name; }
std::string CPokerRules::GetPokerCardString(ePokerType kind) { return UnicodeTo::UTF8ToAscii(TextsOf(kind).korean); }
std::string CPokerRules::GetPokerCardAlphaBetString(ePokerType kind) { return TextsOf(kind).english; }
std::string CPokerRules::GetPokerCardAlphaBetString(tagHyperUInt level) {
    return GetPokerCardAlphaBetString(static_cast<ePokerType>(LevelKind(level.value)));
}

// A null list, a position outside it and an entry with a negative key all give 0, which is below
// the level of any hand with cards.
unsigned long long CPokerRules::GetHyperUInt(Levels* levels, int position) {
    if (!levels || !levels->IsUsableArray(position)) return 0;
    auto const& [key, level] = (*levels)[position];
    return key < 0 ? 0 : level.value;
}

bool CPokerRules::SwapHyperInt(Levels* levels, int a, int b) { return levels && levels->SwapVector(a, b); }

// Compares the levels as whole numbers, so the kind decides first and the suits last. Negative
// keys aren't looked at here, unlike in GetHyperUInt.
int CPokerRules::CmpHyperInt_Result(Levels* levels, int a, int b) {
    if (!levels || !levels->IsUsableArray(a) || !levels->IsUsableArray(b)) return 0;
    return lists::CompareKeys((*levels)[a].second.value, (*levels)[b].second.value);
}

void CPokerRules::ConvertIndexFromCard(Cards* from, Values* to) {
    if (!from || !to) return;
    to->DelVector();
    for (tagCard const card : *from) to->AddVector(card.CardValue());
}

// The target comes first here, while ConvertIndexFromCard takes the source first. Both empty the
// target, unless one of the lists is null.
void CPokerRules::ConvertIndexToCard(Cards* to, Values* from) {
    if (!from || !to) return;
    to->DelVector();
    for (int const value : *from) to->AddVector(tagCard(value));
}

void CPokerRules::ConvertVVToIndex(CTVVector<int>* grid, Values* to) {
    if (!grid || !to) return;
    int cell = 0;
    for (int number = 0; number < kCardNumbers; ++number) {
        for (int suit = 0; suit < kCardSuits; ++suit) {
            if (grid->GetVector(number, suit, cell) && cell) to->AddVector(tagCard(suit, number).CardValue());
        }
    }
}

// Goes through a list of values, so it gives the same cards in the same order, and a null grid
// adds none.
void CPokerRules::ConvertVVToCard(CTVVector<int>* grid, Cards* to) {
    if (!to) return;
    Values values;
    ConvertVVToIndex(grid, &values);
    for (int const value : values) to->AddVector(tagCard(value));
}
