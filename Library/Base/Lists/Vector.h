#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

#include "Library/Base/Lists/Gen.h"
#include "Library/Base/Lists/List.h"
#include "Library/Base/Number.h"

/// A list of values. Counting, removing, walks, moves and sorts, and the rules for out arguments, are in `CTList`.
/// A list of pointers never owns what they point to: see `CTPVector`. Not for bool, whose elements have no address.
///
/// Members compile only when used, so T needs equality, copying or a default constructor only for those that do.
template <class T>
class CTVector : public CTList<CTVector<T>, T> {
public:
    CTVector() { InitTVector(); }
    CTVector(CTVector const&) = default;
    CTVector(CTVector&&) = default;
    CTVector& operator=(CTVector const&) = default;
    CTVector& operator=(CTVector&&) = default;
    virtual ~CTVector() { FreeTVector(); }

    void InitTVector() {}
    void FreeTVector() { this->DelVector(); }

    /// Hooks for derived lists; the list itself calls neither.
    virtual std::uint64_t GetVectorToInt(int /*index*/) { return 0; }
    virtual int CompareVector(T, T) { return 0; }

    // Reading and changing.

    std::vector<T>* GetVectorPtr() { return this; }
    std::vector<T> const* GetVectorPtr() const { return this; }
    bool GetVector(int index, T& out) const { return this->GiveEntry(index, out); }
    bool GetVectorPtr(int index, T** out) { return this->GiveEntry(index, out); }
    bool GetBeginVector(T& out) const { return GetVector(0, out); }
    bool GetBeginVectorPtr(T** out) { return GetVectorPtr(0, out); }
    bool GetEndVector(T& out) const { return GetVector(this->TotalVector() - 1, out); }
    bool GetEndVectorPtr(T** out) { return GetVectorPtr(this->TotalVector() - 1, out); }

    bool ChangeVector(int index, T value) {
        if (!this->IsUsableArray(index)) return false;
        (*this)[index] = std::move(value);
        return true;
    }

    /// For lists of ints. The sum wraps.
    bool IncreaseVector(int index, int delta) {
        if (!this->IsUsableArray(index)) return false;
        (*this)[index] = static_cast<T>(static_cast<long long>((*this)[index]) + delta);
        return true;
    }
    bool IncreaseVector(int index, int delta, T& out) { return IncreaseVector(index, delta) && GetVector(index, out); }

    // Adding one element.

    /// Appends; returns the new element's index.
    int AddVector(T value) {
        this->emplace_back(std::move(value));
        return this->TotalVector() - 1;
    }
    /// Appends a default value; returns its index. `out` is a `T**` and optional.
    template <lists::OutPointer<T> Out>
    int AddVector(Out out) {
        return this->AppendNewEntry(out);
    }

    /// Inserts a default value at `index`, which may be the count. `out` is optional.
    bool InsertVector(int index, T** out) { return this->InsertNewEntry(index, out); }

    /// Appends default values until `index` is valid and gives that element. Without `out` it still grows, but fails.
    bool AddOverVector(int index, T** out) { return this->GrowToEntry(index) && GetVectorPtr(index, out); }
    /// Appends copies of `fill` until `index` is valid and sets that element.
    bool AddOverVector(int index, T value, T fill) {
        while (index >= this->TotalVector()) AddVector(fill);
        return ChangeVector(index, std::move(value));
    }

    // Adding many. `other` is a list or a plain vector; null changes nothing. The int results are the new count.

    // The allocator is deduced only so that the literal 0 is never taken for a null list.
    template <class Allocator>
    int AddVector(std::vector<T, Allocator> const* other) {
        if (other) AppendCopiesOf(*other, 0, static_cast<int>(other->size()) - 1);
        return this->TotalVector();
    }

    /// Appends `other`'s elements `from` to `to`, both included; a `to` of 0 means up to the last. A range of fewer
    /// than two elements appends nothing and returns 0.
    int AddVector(std::vector<T> const* other, int from, int to) {
        if (!other) return this->TotalVector();
        int const count = static_cast<int>(other->size());
        int const first = from < 0 ? 0 : from;
        int const last = to == 0 || to >= count ? count - 1 : to;
        if (last <= first) return 0;
        AppendCopiesOf(*other, first, last);
        return this->TotalVector();
    }

    int SetVector(std::vector<T> const* other) {
        if (other) *GetVectorPtr() = *other;
        return this->TotalVector();
    }

    /// Appends those of `other`'s values that aren't here yet, each once.
    int SetFindVector(std::vector<T> const* other) {
        if (other) {
            for (T const& value : *other) FindBeginAddVector(value);
        }
        return this->TotalVector();
    }

    /// Puts 0 to `count` - 1 in front of the present elements.
    int MakeGen(int count) {
        if (count > 0) this->insert(this->begin(), static_cast<std::size_t>(count), T());
        std::generate_n(this->begin(), count, tagGen<int>(0));
        return this->TotalVector();
    }

    /// Replaces all elements by `count` new ones. A count below 1 fails and changes nothing.
    bool CreateVector(int count) { return this->CreateNewEntries(count); }
    bool CreateVector(int count, T value) {
        if (count < 1) return false;
        this->assign(static_cast<std::size_t>(count), value);
        return true;
    }

    // Searching: the index of the first equal element, or -1.

    int FindBeginVector(T const& value) const {
        for (int i = 0, count = this->TotalVector(); i < count; ++i) {
            if (value == (*this)[i]) return i;
        }
        return -1;
    }

    /// Appends the value when it is absent.
    int FindBeginAddVector(T const& value) {
        int const index = FindBeginVector(value);
        return index >= 0 ? index : AddVector(value);
    }

    /// Removes the element found.
    int FindBeginDelVector(T const& value) {
        int const index = FindBeginVector(value);
        this->DelVector(index);
        return index;
    }

    /// Takes one draw of `lrand48` for each element but the first; returns the count.
    int Shuffle() {
        for (int i = 1; i < this->TotalVector(); ++i) this->SwapVector(i, RandomBelow(i + 1));
        return this->TotalVector();
    }

private:
    /// By index, since `other` may be this list.
    void AppendCopiesOf(std::vector<T> const& other, int first, int last) {
        for (int i = first; i <= last; ++i) AddVector(other[i]);
    }
};
