// Results as texts.

#include <algorithm>

#include "Games/Poker/Rules/PokerRules.h"

namespace {

constexpr char kAfterKind[] = "|";
constexpr char kBetweenCards[] = "||";

}  // namespace

// The separator goes before each card but the first. A null list gives an empty text.
std::string CPokerRules::GetCardString(Values* values) {
    std::string text;
    if (!values) return text;
    for (int const value : *values) {
        if (!text.empty()) text += kBetweenCards;
        text += tagCard::CardString(value);
    }
    return text;
}

// Each card is appended as "[type and number=number(type)]", with nothing between the brackets of
// two cards. Without a list only the kind and the bar are left.
std::string CPokerRules::MakeString(ePokerType kind, Cards* cards) {
    std::string text = GetPokerCardValueString(kind) + kAfterKind;
    if (!cards) return text;
    for (tagCard const card : *cards) {
        text += "[" + tagCard::CardTypeNumString(card.suit, card.number) + "=" + tagCard::CardNumString(card.number) +
                "(" + tagCard::CardTypeString(card.suit) + ")]";
    }
    return text;
}

// Names just the numbers that tell the hand, one for each group. This relies on the order in which
// the judging fills `made`: the higher pair before the lower, and the three before the pair.
std::string CPokerRules::MakeString(ePokerType kind, Cards* made, Cards* kickers, int limit, std::string separator) {
    std::string text = GetPokerCardValueString(kind) + kAfterKind;
    if (!made || !kickers) return text;

    bool isFirst = true;
    auto const name = [&](Cards const& cards, int position) {
        // A list that is too short loses the name and its separator, and no error is raised.
        if (!cards.IsUsableArray(position)) return;
        if (!isFirst) text += separator;
        isFirst = false;
        text += tagCard::CardNumString(cards[position].number);
    };
    auto const nameAll = [&](Cards const& cards) {
        // A limit of 0 means no limit. It has no effect on pairs, threes, fours and full houses.
        int const count = limit == 0 ? cards.TotalVector() : std::min(cards.TotalVector(), limit);
        for (int i = 0; i < count; ++i) name(cards, i);
    };

    switch (kind) {
        // No card makes this hand, so `made` is empty and the kickers are the hand.
        case POKERTYPE_NONE: nameAll(*kickers); break;
        case POKERTYPE_ONEPAIR:
        case POKERTYPE_THREE:
        case POKERTYPE_FOUR: name(*made, 0); break;
        case POKERTYPE_TWOPAIR:
            // Cards 0 and 1 are the higher pair, 2 and 3 the lower one.
            name(*made, 0);
            name(*made, 2);
            break;
        case POKERTYPE_FULLHOUSE:
            name(*made, 0);
            name(*made, 3);
            break;
        case POKERTYPE_STRAIGHT:
        case POKERTYPE_BACKSTRAIGHT:
        case POKERTYPE_MOUNTAIN:
        case POKERTYPE_FLUSH:
        case POKERTYPE_STRAIGHTFLUSH:
        case POKERTYPE_BACKSTRAIGHTFLUSH:
        case POKERTYPE_ROYALSTRAIGHTFLUSH: nameAll(*made); break;
    }
    return text;
}
