#pragma once

#include <sstream>
#include <string>

#include "Games/Poker/Rules/Card.h"

/// The card values of a hand that is written as "As 10h 2c", with s, d, h and c for spade, diamond, heart and club.
inline CCard Hand(std::string const& text) {
    static std::string const kNumbers[] = {"A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
    CCard hand;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        int const suit = static_cast<int>(std::string("sdhc").find(word.back()));
        word.pop_back();
        int const number = static_cast<int>(std::find(std::begin(kNumbers), std::end(kNumbers), word) - kNumbers);
        hand.AddCard(tagCard(suit, number).CardValue());
    }
    return hand;
}

/// The same text of cards or of card values.
inline std::string HandText(CTVector<int> const& values) {
    std::string text;
    for (int const value : values) {
        text += (text.empty() ? "" : " ") + tagCard::CardNumString(tagCard::CardNum(value));
        text += "sdhc"[tagCard::CardType(value)];
    }
    return text;
}
inline std::string HandText(CTVector<tagCard> const& cards) {
    CTVector<int> values;
    for (tagCard const card : cards) values.AddVector(card.CardValue());
    return HandText(values);
}
