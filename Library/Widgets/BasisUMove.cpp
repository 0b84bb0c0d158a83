/*
 * Instantiates both scrolling lists, and lets each make its units as attached child nodes.
 */
#include "Library/Widgets/BasisUMove.h"

template class CTBasis_UMove<CTSprite, CTSBasis>;
template class CTBasis_UMove<CTSprite, CTSBasis_Manager>;

int CTSBasis_UMove::AddIDTSBasis_UMove(CTSBasis** out) { return AddAttached(out); }

int CTMBasis_UMove::AddIDTMBasis_UMove(CTSBasis_Manager** out) { return AddAttached(out); }
