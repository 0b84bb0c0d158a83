#pragma once

#include "Library/Base/Lists/Vector.h"

/// What a player has achieved. Kinds are `ePokerType` or `eBadukiType`.
struct tagPlayData {
    int nWin = 0;
    int nLose = 0;  ///< Folded hands too.
    int nBestType = 0;
    int nLastType = 0;
    CTVector<int> vBestCard;
    CTVector<int> vLastCard;

    void Clear() { *this = {}; }
};
