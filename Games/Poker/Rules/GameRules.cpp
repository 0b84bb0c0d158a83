/*
 * Passes each request to the poker or the baduki rules according to the game type. SetMakeRules
 * judges a hand and leaves the result in the matching member, from which GetLevel and GetMakeType
 * read it, so it has to run before them and with the same kind of game.
 */
#include "Games/Poker/Rules/GameRules.h"

#include "Games/Poker/Rules/PokerCodes.h"

namespace {

bool IsPoker(int gameType) { return gameType == GAMETYPE_HOLDOM || gameType == GAMETYPE_7POKER; }
bool IsBaduki(int gameType) { return gameType == GAMETYPE_BADUKI; }

}  // namespace

tagHyperUInt CGameRules::SetMakeRules(int gameType, CTVector<int>* chosen, CTVector<int>* remaining,
                                      CTVector<int>* values, int first, int last) {
    if (IsPoker(gameType)) m_cPokerRules.SetMakePokerRules(chosen, remaining, values, first, last);
    if (IsBaduki(gameType)) m_cBadukiRules.SetMakeBadukiRules(chosen, remaining, values, first, last);
    return GetLevel(gameType);
}

// Hold'em and seven poker share one rules object: judging a hand of either replaces the level of
// the other, but leaves the baduki level alone.
tagHyperUInt CGameRules::GetLevel(int gameType) const {
    if (IsPoker(gameType)) return m_cPokerRules.m_tLevel;
    return IsBaduki(gameType) ? m_cBadukiRules.m_tLevel : tagHyperUInt();
}

int CGameRules::GetMakeType(int gameType) const {
    if (IsPoker(gameType)) return m_cPokerRules.m_nPokerType;
    return IsBaduki(gameType) ? m_cBadukiRules.m_eBadukiType : 0;
}

std::string CGameRules::GetGameCardAlphaBetString(int gameType, tagHyperUInt level) {
    if (IsPoker(gameType)) return CPokerRules::GetPokerCardAlphaBetString(level);
    return IsBaduki(gameType) ? CBadukiRules::GetBadukiCardAlphaBetString(level) : "-";
}
