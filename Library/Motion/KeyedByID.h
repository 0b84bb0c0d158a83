#pragma once

#include "Library/Base/Lists/PairPVector.h"

/// Appends a new object under its own base id, by which all lists of motions find their members. Null when none could
/// be made.
template <class T>
T* AddKeyedByID(CTPairPVector<unsigned int, T>& list) {
    T* object = nullptr;
    int const index = list.AddVector(&object);
    if (object) list.ChangeID(index, object->GetBaseID());
    return object;
}
