#pragma once

#include <string>

#include "Games/Poker/Rules/BadukiRules.h"
#include "Games/Poker/Rules/PokerRules.h"

/// The rules of all three games, by GAMETYPE_ code. Unknown games have level 0, kind 0 and the text "-".
class CGameRules {
public:
    virtual ~CGameRules() = default;

    void InitGameRules() {}
    void FreeGameRules() {}

    /// Judges the cards at the positions `first` to `last` of `values` and answers their level; a `last` of 0 is that
    /// of the end. `chosen` receives the cards that make the hand and `remaining` others; both may be null.
    tagHyperUInt SetMakeRules(int gameType, CTVector<int>* chosen, CTVector<int>* remaining, CTVector<int>* values,
                              int first, int last);
    // Of the hand judged last.
    tagHyperUInt GetLevel(int gameType) const;
    int GetMakeType(int gameType) const;

    /// The English name of the hand.
    static std::string GetGameCardAlphaBetString(int gameType, tagHyperUInt level);

    CPokerRules m_cPokerRules;
    CBadukiRules m_cBadukiRules;
};
