/*
 * Compiles the list's code for plain B-objects, which the header declares `extern`.
 */
#include "Library/Widgets/BObjectUMove.h"

template class CBObject_UMove<CBObject>;
