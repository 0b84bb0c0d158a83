#pragma once

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"

/// Bodies under their base ids, which belong to somebody else.
template <class Body>
using TBodies = CTPairVector<unsigned int, Body*>;

/// Bodies under their base ids, which the list owns.
template <class Body>
using TOwnedBodies = CTPairPVector<unsigned int, Body>;
