/*
 * Turns cards into texts, finds the highest and lowest number in a list, and supplies the sort
 * keys of both list classes. Each sort method passes a static key function through the shared Sort
 * template to the list's own sort, and KeyAt does the null and bounds check for all six keys.
 * CCard works its keys out from the int card value, while CTCard reads them from the fields of its
 * records.
 */
#include "Games/Poker/Rules/Card.h"

#include <algorithm>
#include <array>

#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

constexpr std::array kNumberTexts = {"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
constexpr std::array kSuitTexts = {"♠", "◆", "♥", "♣", "♤", "◇", "♡", "♧"};
constexpr char kNoText[] = "-";

/// The key of the card at `position`. As an unsigned number, the negative one of no card lies beyond all others.
template <class Card, class Key>
std::uint64_t KeyAt(CTVector<Card> const* list, int position, Key keyOf) {
    if (!list || !list->IsUsableArray(position)) return ~std::uint64_t{0};
    return static_cast<std::uint64_t>(keyOf((*list)[position]));
}

template <class Card>
void Sort(CTVector<Card>& cards, std::uint64_t (*keyAt)(CTVector<Card>*, int), bool largestFirst) {
    // The flag picks the call whose name sounds opposite. All six sorts pass through here, so
    // swapping the two calls would turn every one of them around.
    largestFirst ? cards.Sort_VectorAscend(keyAt) : cards.Sort_VectorDescend(keyAt);
}

}  // namespace

int tagCard::CardDiff(int a, int b) {
    auto const [low, high] = std::minmax(a, b);
    // Only 0 is tried at both ends. Ace and ten (0, 9): 13 - 9 = 4 is less than 9, so the ace goes
    // above the king and the span is 5. Ace and seven (0, 6): 7 is not less than 6, so it stays
    // low and the span is 7.
    bool const isAceHigh = low == 0 && kCardNumbers - high < high - low;
    return isAceHigh ? kCardNumbers - high + 1 : high - low + 1;
}

std::string tagCard::CardNumString(int number) {
    int const index = number % kCardNumbers;
    return index < 0 ? kNoText : kNumberTexts[index];
}

std::string tagCard::CardTypeString(int suit) {
    if (suit < 0 || suit >= static_cast<int>(kSuitTexts.size())) return kNoText;
    return UnicodeTo::UTF8ToAscii(kSuitTexts[suit]);
}

std::string tagCard::CardTypeNumString(int suit, int number) {
    // The suit isn't folded as in CardValue: suit 4 with number 0 gives 52 here, not 0.
    return ToString::ValueToStr(suit * kCardNumbers + number);
}

std::string tagCard::CardString(int value) {
    tagCard card;
    card.SetCardValue(value);
    return ToString::Format("%02d[%s%s]", value, CardTypeString(card.suit).c_str(), CardNumString(card.number).c_str());
}

int CCard::FindMaxNum() const {
    int found = -1;
    int best = 0;
    for (int i = 0; i < TotalCard(); ++i) {
        int const number = tagCard::CardNum((*this)[i]);
        // Equal numbers pass this test, so a later one replaces an earlier one, and an ace (0) can
        // still be found although `best` starts at 0.
        if (number < best) continue;
        best = number;
        found = i;
    }
    return found;
}

int CCard::FindMinNum() const {
    int found = -1;
    int best = kCardNumbers;
    for (int i = 0; i < TotalCard(); ++i) {
        int const number = tagCard::CardNum((*this)[i]);
        if (number > best) continue;
        best = number;
        found = i;
    }
    return found;
}

std::uint64_t CCard::CardNumVector(CTVector<int>* list, int position) {
    return KeyAt(list, position, tagCard::CardNum);
}
std::uint64_t CCard::CardTypeVector(CTVector<int>* list, int position) {
    return KeyAt(list, position, tagCard::CardType);
}
std::uint64_t CCard::CardTypeNumVector(CTVector<int>* list, int position) {
    // The value orders by suit first as it stands: the king of spades is 12, the ace of diamonds
    // 13.
    return KeyAt(list, position, [](int value) { return value; });
}

void CCard::SortCardNum(bool largestFirst) { Sort(*this, CardNumVector, largestFirst); }
void CCard::SortCardType(bool largestFirst) { Sort(*this, CardTypeVector, largestFirst); }
void CCard::SortCardTypeAndNum(bool largestFirst) { Sort(*this, CardTypeNumVector, largestFirst); }

std::uint64_t CTCard::CardNumVector(CTVector<tagCard>* list, int position) {
    return KeyAt(list, position, [](tagCard card) { return card.number; });
}
std::uint64_t CTCard::CardTypeVector(CTVector<tagCard>* list, int position) {
    // The suit is taken unfolded, so outlined suits (4 to 7) get keys above the real ones;
    // CardValue, used for the combined key, folds them together.
    return KeyAt(list, position, [](tagCard card) { return card.suit; });
}
std::uint64_t CTCard::CardTypeNumVector(CTVector<tagCard>* list, int position) {
    return KeyAt(list, position, [](tagCard card) { return card.CardValue(); });
}

void CTCard::SortCardNum(bool largestFirst) { Sort(*this, CardNumVector, largestFirst); }
void CTCard::SortCardType(bool largestFirst) { Sort(*this, CardTypeVector, largestFirst); }
void CTCard::SortCardTypeAndNum(bool largestFirst) { Sort(*this, CardTypeNumVector, largestFirst); }
