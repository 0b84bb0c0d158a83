/*
 * Has `ToRandom` turn the weights into ranges and a total, and draws from those two alone. New
 * weights therefore have no effect on a draw until `MakeRandom` has run again.
 */
#include "Games/Target/RandomTable.h"

#include "Library/Base/ToRandom.h"

void CRandomTable::InitRandomTable() {
    m_nTotal = 0;
    m_nMulti = 1;
    m_bKeepListed = false;
}

// Leaves `m_bKeepListed` alone too, so a refilled table treats its listed indexes as before.
void CRandomTable::ClearRandomTable() {
    m_nTotal = 0;
    m_nMulti = 1;
    DelVector();
    m_cRanges.DelVector();
}

void CRandomTable::MakeRandom() {
    m_nTotal = ToRandom::MakePersentTableMulti(m_cRanges.GetVectorPtr(), GetVectorPtr(), m_cListed.GetVectorPtr(),
                                               m_nMulti, m_bKeepListed);
}

int CRandomTable::GetRandomTable(bool reseed) const {
    return ToRandom::PersentMakeRandomValue32(m_cRanges.GetVectorPtr(), m_nTotal, reseed);
}
