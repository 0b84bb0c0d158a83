#pragma once

#include <cstdint>

#include "Library/Base/Lists/List.h"
#include "Library/Base/Lists/Owned.h"

/// A list that creates its objects, owns them and lends them out: a pointer it gave is good until the list deletes that
/// object (engine nodes are released instead). Counting, removing, walks, moves and sorts are in `CTList`.
///
/// It moves but can't be copied; a derived class that declares a destructor must declare its moves too. T may be
/// incomplete where the list is declared, if the holder's constructors, moves and destructor are defined where it
/// isn't.
template <class T>
class CTPVector : public CTList<CTPVector<T>, lists::Owned<T>> {
public:
    CTPVector() { InitTPVector(); }
    CTPVector(CTPVector&&) = default;
    CTPVector& operator=(CTPVector&&) = default;
    virtual ~CTPVector() { FreeTPVector(); }

    void InitTPVector() {}
    void FreeTPVector() { this->DelVector(); }

    /// Hooks for derived lists; the list itself calls neither. This one gives the object's address, -1 for a bad index.
    virtual std::int64_t GetVectorToInt(int index) {
        return this->IsUsableArray(index) ? reinterpret_cast<std::intptr_t>((*this)[index].get()) : -1;
    }
    virtual int CompareVector(T const*, T const*) { return 0; }

    /// Unlike the walks, this succeeds on a slot without object.
    bool GetVectorPtr(int index, T** out) const {
        this->GiveEntry(index, out);
        return out && this->IsUsableArray(index);
    }

    // Adding fails when an object can't be created; those created before it stay.

    /// Appends a new object; returns its index, or -1. `out` is optional.
    int AddVector(T** out) { return this->AppendNewEntry(out); }
    /// Appends new objects until `index` is valid and gives that one. Without `out` it still grows, but fails.
    bool AddOverVector(int index, T** out) { return this->GrowToEntry(index) && this->GiveEntry(index, out); }
    /// Replaces all objects by `count` new ones. A count below 1 fails and changes nothing.
    bool CreateVector(int count) { return this->CreateNewEntries(count); }
};
