#pragma once

#include <cstdint>

#include "Library/Base/Lists/KeyedList.h"
#include "Library/Base/Lists/Owned.h"
#include "Library/Base/Lists/PairVector.h"

/// A keyed list that creates its objects, owns them and lends them out: a pointer it gave is good until the list
/// deletes that object (engine nodes are released instead). Keys may repeat; those that nothing sets are
/// value-initialised. What concerns keys alone is in `CTKeyedList`; counting, removing, walks, moves and sorts are in
/// `CTList`.
///
/// It moves but can't be copied; a derived class that declares a destructor must declare its moves too. T may be
/// incomplete where the list is declared, if the holder's constructors, moves and destructor are defined where it
/// isn't.
template <class K, class T>
class CTPairPVector : public CTKeyedList<CTPairPVector<K, T>, K, lists::Owned<T>> {
public:
    CTPairPVector() { InitTPairPVector(); }
    CTPairPVector(CTPairPVector&&) = default;
    CTPairPVector& operator=(CTPairPVector&&) = default;
    virtual ~CTPairPVector() { FreeTPairPVector(); }

    void InitTPairPVector() {}
    void FreeTPairPVector() { this->DelVector(); }

    /// Hooks for derived lists; the list itself calls neither.
    virtual std::uint64_t GetVectorToInt(int /*index*/) { return 0; }
    virtual int CompareVector(K, K) { return 0; }

    // Reading. A null `out` or an entry without object fails, after the key has been given.

    bool GetVectorPtr(int index, T** out) const { return this->GiveEntry(index, out); }
    bool GetVectorPtr(int index, K& key, T** out) const { return this->GiveEntry(index, key, out); }
    bool GetBeginVectorPtr(K& key, T** out) const { return GetVectorPtr(0, key, out); }
    bool GetEndVectorPtr(K& key, T** out) const { return GetVectorPtr(this->TotalVector() - 1, key, out); }

    using CTKeyedList<CTPairPVector, K, lists::Owned<T>>::FindBeginVector;
    /// The index of the first entry with the key, or -1. `out` is optional.
    int FindBeginVector(K const& key, T** out) const { return this->FindAndGiveEntry(*this, key, out); }

    // Adding gives the new object through the optional `out`. It fails (-1 or false) when an object can't be created;
    // those created before it stay.

    /// Appends; returns the new entry's index.
    int AddVector(K key, T** out) { return this->AppendNewEntry(out, key); }
    int AddVector(T** out) { return AddVector(K(), out); }
    /// Returns the new count, not an index.
    int AddFrontVector(K key, T** out) { return this->InsertNewEntry(0, out, key) ? this->TotalVector() : -1; }
    /// Inserts at `index`, which may be the count.
    bool InsertVector(int index, K key, T** out) { return this->InsertNewEntry(index, out, key); }

    /// Gives the object at `index`, appending entries until there is one. A key goes to that entry and to all new ones.
    /// With a null `out` the work is done, but the result is false.
    bool AddOverVector(int index, K key, T** out) {
        return this->RekeyOrGrowToEntry(index, key) && GetVectorPtr(index, out);
    }
    bool AddOverVector(int index, T** out) { return this->GrowToEntry(index, K()) && GetVectorPtr(index, out); }

    /// Replaces all entries by `count` new ones. A count below 1 fails and changes nothing.
    bool CreateVector(int count) { return CreateVector(count, K()); }
    bool CreateVector(int count, K key) { return this->CreateNewEntries(count, key); }

    // As `DelVector`, but the objects live on: whoever holds their pointers now owns them.

    void RemoveVector() { RemoveVector(0, this->TotalVector() - 1); }
    bool RemoveVector(int index) { return RemoveVector(index, index); }
    bool RemoveVector(int first, int last) {
        if (!this->ClipEntryRange(first, last)) return false;
        for (int i = first; i <= last; ++i) static_cast<void>((*this)[i].second.release());
        return this->DelVector(first, last);
    }
};

/// Makes `to` a view of the objects that `from` goes on owning, with the same keys. Returns its count, or 0 when a list
/// is missing. Walks `from` with its forward cursor.
template <class K, class T>
int MakeVector(CTPairPVector<K, T>* from, CTPairVector<K, T*>* to) {
    if (!from || !to) return 0;
    to->DelVector();
    K key{};
    T* object = nullptr;
    for (bool more = from->VectorBegin(key, &object); more; more = from->VectorNext(key, &object)) {
        to->AddVector(key, object);
    }
    return to->TotalVector();
}
