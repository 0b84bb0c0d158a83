#pragma once

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// Weights from which an index is drawn. Call `MakeRandom` after changing them.
class CRandomTable : public CTVector<int> {
public:
    CRandomTable() { InitRandomTable(); }
    ~CRandomTable() override { FreeRandomTable(); }

    void InitRandomTable();
    void FreeRandomTable() { ClearRandomTable(); }
    /// The listed indexes stay.
    void ClearRandomTable();

    void MakeRandom();
    /// -1 when there is nothing to draw.
    int GetRandomTable(bool reseed) const;

    int m_nTotal;  ///< Of all weights that count, multiplied.
    int m_nMulti;
    CTPairVector<int, int> m_cRanges;
    /// Indexes whose weights alone count, or with `m_bKeepListed` false alone don't.
    CTVector<int> m_cListed;
    bool m_bKeepListed;
};
