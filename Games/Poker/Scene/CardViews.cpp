/*
 * Looks up picture names by record bytes that count from 1; cards try Event before Type.
 */
#include "Games/Poker/Scene/CardViews.h"

bool CTVSpritesCard::TypeToString(tagType type, std::string& name) {
    return m_cVString.GetVector(type.Event() - 1, name) || m_cVString.GetVector(type.Type() - 1, name);
}

bool CTVSpritesChip::TypeToString(tagType type, std::string& name) {
    return m_cVString.GetVector(type.Type() - 1, name);
}
