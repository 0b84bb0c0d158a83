#pragma once

#include "Library/Motion/Areas/MoveAreas.h"

/// The deck on the table: a pile of backs, which grows smaller as cards are dealt. The first one is at the bottom.
class CAllCard : public CMoveAreas {
public:
    CAllCard() { InitAllCard(); }

    void InitAllCard();
    void FreeAllCard() {}
    /// One card is shown for `divide` cards of the deck.
    void CreateAllCard(int divide, CFPoint start, CFPoint step, CFPoint size, CFPoint scale);

    /// The pile of a deck of so many cards.
    void MakeAllCard(int cards);
    /// Takes off what `rest` cards don't need, and answers the corner of the card that was on top: there the dealt
    /// cards set out from. (0, 0) without a pile.
    CFPoint GetAllCard(int rest);
    void ClearAllCard() { DelMoveAreas(); }
    /// Always false: the pile stands still.
    bool IsMove() { return IsTransInfoMgr(); }

    CFPoint cpfStart;
    CFPoint cpfStep;
    CFPoint cpfScale;  ///< Dealt cards set out with it too.
    int nType;         ///< CARDVIEW_BACK.
    int nDivide;
};
