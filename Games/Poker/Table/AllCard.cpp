/*
 * Keeps the deck as a pile of areas, one for every nDivide cards: CreateAllCard stores the layout,
 * MakeAllCard builds the pile from it, and GetAllCard shortens it as cards are dealt.
 */
#include "Games/Poker/Table/AllCard.h"

#include <algorithm>

#include "Games/Poker/Rules/PokerCodes.h"
#include "Library/Base/LRTB.h"

namespace {

// Rounds up, so that a few last cards still show one: by 5, 52 cards give 11 and a single card
// gives 1.
int ShownCards(int cards, int divide) { return divide <= 1 ? cards : (cards + divide - 1) / divide; }

}  // namespace

void CAllCard::InitAllCard() {
    nType = 0;
    nDivide = 1;
}

void CAllCard::CreateAllCard(int divide, CFPoint start, CFPoint step, CFPoint size, CFPoint scale) {
    cpfStart = start;
    cpfStep = step;
    cpfScale = scale;
    nDivide = divide;
    nType = CARDVIEW_BACK;
    SetSize(size);
    SetEdge(LRTB_CENTER);
}

void CAllCard::MakeAllCard(int cards) {
    MakeArea(nType, ShownCards(cards, nDivide), cpfStart, cpfStep, cpfScale.x, cpfScale.y);
}

CFPoint CAllCard::GetAllCard(int rest) {
    CMoveArea* top = nullptr;
    if (!GetMoveAreasPtr(TotalMoveAreas() - 1, &top)) return {};
    CFPoint const corner = top->TopLeft();
    // The corner was read before this, as the top area may go now. With 11 areas, a divide of 5
    // and 46 cards left, 10 stay and index 10 is deleted.
    DelMoveAreas(ShownCards(std::max(rest, 0), nDivide), TotalMoveAreas() - 1);
    return corner;
}
