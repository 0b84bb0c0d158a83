#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "Library/Base/Lists/KeyedList.h"

/// A list of (key, value) pairs in the order of adding. Keys may repeat; keys and values that nothing sets are
/// value-initialised. What concerns keys alone is in `CTKeyedList`; counting, removing, walks, moves and sorts, and the
/// rules for out arguments, are in `CTList`. Pointer values are never owned: see `CTPairPVector`.
///
/// Members compile only when used, so K and V need equality, copying or a default constructor only for those that do.
template <class K, class V>
class CTPairVector : public CTKeyedList<CTPairVector<K, V>, K, V> {
public:
    CTPairVector() { InitTPairVector(); }
    CTPairVector(CTPairVector const&) = default;
    CTPairVector(CTPairVector&&) = default;
    CTPairVector& operator=(CTPairVector const&) = default;
    CTPairVector& operator=(CTPairVector&&) = default;
    virtual ~CTPairVector() { FreeTPairVector(); }

    void InitTPairVector() {}
    void FreeTPairVector() { this->DelVector(); }

    /// Hooks for derived lists; the list itself calls neither.
    virtual std::uint64_t GetVectorToInt(int /*index*/) { return 0; }
    virtual int CompareVector(K, K) { return 0; }

    // Reading and changing. A null `V**` fails.

    std::vector<std::pair<K, V>>* GetVectorPtr() { return this; }
    std::vector<std::pair<K, V>> const* GetVectorPtr() const { return this; }
    bool GetVector(int index, V& value) const { return this->GiveEntry(index, value); }
    bool GetVector(int index, K& key, V& value) const { return this->GiveEntry(index, key, value); }
    bool GetVectorPtr(int index, V** value) { return this->GiveEntry(index, value); }
    /// Gives the key even when `value` is null.
    bool GetVectorPtr(int index, K& key, V** value) { return this->GiveEntry(index, key, value); }
    /// `key` is optional.
    bool GetVectorPtr(int index, K** key, V** value) { return value && this->GiveEntry(index, key, value); }

    bool GetBeginVector(V& value) const { return GetVector(0, value); }
    bool GetBeginVector(K& key, V& value) const { return GetVector(0, key, value); }
    bool GetBeginVectorPtr(V** value) { return GetVectorPtr(0, value); }
    bool GetBeginVectorPtr(K& key, V** value) { return value && GetVectorPtr(0, key, value); }
    bool GetEndVector(V& value) const { return GetVector(this->TotalVector() - 1, value); }
    bool GetEndVectorPtr(V** value) { return GetVectorPtr(this->TotalVector() - 1, value); }

    bool ChangeVector(int index, V value) {
        if (!this->IsUsableArray(index)) return false;
        (*this)[index].second = std::move(value);
        return true;
    }
    bool ChangeVector(int index, K const& key, V value) {
        return this->ChangeID(index, key) && ChangeVector(index, std::move(value));
    }

    // Adding. A form with `out` stores a default in place of that argument and gives its address; `out` is a `V**` (or
    // `K**`) and optional.

    /// Appends; returns the new entry's index.
    int AddVector(K key, V value) {
        this->emplace_back(std::move(key), std::move(value));
        return this->TotalVector() - 1;
    }
    template <lists::OutPointer<V> Out>
    int AddVector(K key, Out out) {
        return this->AppendNewEntry(out, key);
    }
    int AddVector(V** out) { return this->AppendNewEntry(out, K()); }
    template <lists::OutPointer<K> Out>
    int AddVector(Out out, V value) {
        int const index = AddVector(K(), std::move(value));
        this->GetIDPtr(index, out);
        return index;
    }

    /// Returns the new count, not an index.
    int AddFrontVector(K key, V value) {
        InsertVector(0, std::move(key), std::move(value));
        return this->TotalVector();
    }

    /// Inserts at `index`, which may be the count.
    bool InsertVector(int index, K key, V value) {
        if (index < 0 || index > this->TotalVector()) return false;
        return this->MoveVector(index, AddVector(std::move(key), std::move(value)));
    }
    template <lists::OutPointer<V> Out>
    bool InsertVector(int index, K key, Out out) {
        return this->InsertNewEntry(index, out, key);
    }

    /// Sets what is passed in the entry at `index`, or appends such entries until there is one. With a null `out` the
    /// work is done, but the result is false.
    bool AddOverVector(int index, K key, V value) {
        if (index < this->TotalVector()) return ChangeVector(index, key, std::move(value));
        while (index >= this->TotalVector()) AddVector(key, value);
        return true;
    }
    template <lists::OutPointer<V> Out>
    bool AddOverVector(int index, K key, Out out) {
        return this->RekeyOrGrowToEntry(index, key) && GetVectorPtr(index, out);
    }
    bool AddOverVector(int index, V** out) { return this->GrowToEntry(index, K()) && GetVectorPtr(index, out); }

    /// Replaces all entries by `count` new ones. A count below 1 fails and changes nothing.
    bool CreateVector(int count) { return CreateVector(count, K()); }
    bool CreateVector(int count, K key) { return this->CreateNewEntries(count, key); }
    bool CreateVector(int count, K key, V value) {
        if (count < 1) return false;
        this->DelVector();
        return AddOverVector(count - 1, std::move(key), std::move(value));
    }

    /// Replaces all entries by copies of `other`'s, unless it is null; returns the count.
    int SetVector(std::vector<std::pair<K, V>> const* other) {
        if (other) *GetVectorPtr() = *other;
        return this->TotalVector();
    }

    // Searching: the index of the first match, or -1.

    using CTKeyedList<CTPairVector, K, V>::FindBeginVector;
    int FindBeginVector(K const& key, V& value) const { return this->FindAndGiveEntry(*this, key, value); }
    /// `value` is optional.
    int FindBeginVector(K const& key, V** value) { return this->FindAndGiveEntry(*this, key, value); }

    /// Searches by value.
    int FindTypeBeginVector(V const& value) const {
        for (int i = 0; i < this->TotalVector(); ++i) {
            if (value == (*this)[i].second) return i;
        }
        return -1;
    }

    /// Sets the value of the entry found, or appends one.
    int FindBeginAddVector(K key, V value) {
        int const index = FindBeginVector(key);
        if (index < 0) return AddVector(std::move(key), std::move(value));
        ChangeVector(index, std::move(value));
        return index;
    }
    /// Gives the value of the entry found, or of a new one.
    template <lists::OutPointer<V> Out>
    int FindBeginAddVector(K key, Out out) {
        int const index = this->FindAndGiveEntry(*this, key, out);
        return index >= 0 ? index : this->AppendNewEntry(out, key);
    }

    /// Removes the first entry with both this key and this value.
    int FindsBeginDelVector(K const& key, V const& value) {
        for (int i = 0; i < this->TotalVector(); ++i) {
            if (key == (*this)[i].first && value == (*this)[i].second) {
                this->DelVector(i);
                return i;
            }
        }
        return -1;
    }
};
