#pragma once

#include <climits>
#include <cstdint>
#include <new>
#include <type_traits>
#include <utility>
#include <vector>

#include "Library/Base/Lists/ListOut.h"
#include "Library/Base/Lists/ListSort.h"
#include "Library/Base/Lists/Owned.h"
#include "Library/Base/Saturate.h"

/// What `CTVector`, `CTPVector`, `CTPairVector` and `CTPairPVector` have in common: counting, removing, walking,
/// reordering and sorting. `List` is the one of the four that derives from this; an `Entry` is a `Value` or a pair of a
/// key and a `Value`.
///
/// Failures are silent: a bad index or an empty list gives false or -1 and changes nothing.
///
/// A list has one forward and one reverse cursor, so walks of one direction don't nest. The cursors are indexes: only
/// the walks move them, copies take them along, and one past the end counts as the end. A list is a standard vector
/// too, and a range-based `for` leaves the cursors alone.
///
///     for (bool more = list.VectorBegin(key, &value); more;)
///         more = value->expired ? list.VectorDelNext(key, &value) : list.VectorNext(key, &value);
///
/// The `outs` of a walk are nothing, a value, or (in keyed lists) a key and a value:
/// - `V&` and `K&` receive copies;
/// - `V**` and `K**` receive addresses, good until the list gains or loses an entry;
/// - `T**`, in owning lists, receives the object, good until the list deletes it.
///
/// A null `K**` is skipped. A null `V**` or `T**`, or an entry without object, makes the result false, after the cursor
/// has moved and the key has been given.
template <class List, class Entry, class Value = Entry>
class CTList : public std::vector<Entry> {
    using SwapFunction = void (*)(List*, int, int);

public:
    int TotalVector() const { return static_cast<int>(this->size()); }
    bool IsEmpty() const { return TotalVector() == 0; }
    bool IsUsableArray(int index) const { return index >= 0 && index < TotalVector(); }

    /// How many entries must be appended for `index` to become valid.
    int OverArray(int index) const { return index < TotalVector() ? 0 : SaturatedSum(index - TotalVector(), 1); }

    // Removing. Owning lists first delete the objects, from the front.

    void DelVector() {
        DeleteOwnedObjects(0, INT_MAX);
        this->clear();
    }
    bool DelVector(int index) { return DelVector(index, index); }
    /// Removes `first` to `last`, both included, as far as they are in the list. False when none is.
    bool DelVector(int first, int last) {
        if (!ClipEntryRange(first, last)) return false;
        DeleteOwnedObjects(first, last);
        // Clipped again, since an object's destructor may have shortened the list.
        if (ClipEntryRange(first, last)) this->erase(this->begin() + first, this->begin() + last + 1);
        return true;
    }
    bool DelBeginVector() { return DelVector(0); }
    bool DelEndVector() { return DelVector(TotalVector() - 1); }

    // The forward walk. Each step tells whether the cursor now stands on an entry, and gives that entry.

    template <class... Outs>
    bool VectorBegin(Outs&&... outs) {
        if (IsEmpty()) return false;
        m_forwardCursor = 0;
        return GiveEntry(0, outs...);
    }
    bool BeginVector() { return VectorBegin(); }

    template <class... Outs>
    bool VectorNext(Outs&&... outs) {
        return !IsVectorEnd() && GiveEntry(++m_forwardCursor, outs...);
    }

    /// Gives the entry under the cursor without moving.
    template <class... Outs>
    bool VectorBeginCur(Outs&&... outs) {
        return GiveEntry(m_forwardCursor, outs...);
    }

    /// Removes the entry under the cursor and gives the one that followed it: called in place of `VectorNext`.
    template <class... Outs>
    bool VectorDelNext(Outs&&... outs) {
        return DelVector(m_forwardCursor) && GiveEntry(m_forwardCursor, outs...);
    }
    bool VectorDel() { return VectorDelNext(); }

    /// Gives the entry under the cursor and then moves on; after the last entry comes the first again.
    template <class... Outs>
    bool BeginToNextCircle(Outs&&... outs) {
        if (IsEmpty()) return false;
        if (IsVectorEnd()) m_forwardCursor = 0;
        return GiveEntry(m_forwardCursor++, outs...);
    }

    /// The index under the cursor; the count at the end.
    int CurIterater() const { return IsVectorEnd() ? TotalVector() : m_forwardCursor; }
    /// The number of entries from the cursor to the last, both included.
    int RestIterater() const { return TotalVector() - CurIterater(); }
    bool IsVectorBegin() const { return m_forwardCursor == 0 && !IsEmpty(); }
    /// Whether the cursor stands on the last entry.
    bool IsNextEnd() const { return RestIterater() == 1; }
    /// Whether the cursor has passed the last entry.
    bool IsVectorEnd() const { return m_forwardCursor >= TotalVector(); }

    // The reverse walk.

    template <class... Outs>
    bool VectorEnd(Outs&&... outs) {
        if (IsEmpty()) return false;
        m_reverseCursor = TotalVector() - 1;
        return GiveEntry(m_reverseCursor, outs...);
    }

    template <class... Outs>
    bool VectorPrev(Outs&&... outs) {
        if (IsEmpty() || m_reverseCursor < 0) return false;
        m_reverseCursor = RearRIterater() - 1;
        return GiveEntry(m_reverseCursor, outs...);
    }

    /// Removes the entry under the reverse cursor and gives the one in front of it.
    template <class... Outs>
    bool VectorDelPrev(Outs&&... outs) {
        return DelVector(m_reverseCursor) && GiveEntry(--m_reverseCursor, outs...);
    }

    /// The index under the reverse cursor; -1 once it has passed the first entry.
    int RearRIterater() const { return m_reverseCursor < TotalVector() ? m_reverseCursor : TotalVector(); }
    /// The same counted from the back: 0 on the last entry.
    int CurRIterater() const { return TotalVector() - 1 - RearRIterater(); }

    // Reordering. Two equal indexes give true whether they are valid or not.

    bool SwapVector(int a, int b) {
        if (a == b) return true;
        if (!IsUsableArray(a) || !IsUsableArray(b)) return false;
        std::swap((*this)[a], (*this)[b]);
        return true;
    }

    /// Moves the entry at `from` so that it stands at `to`, or last when `to` is past the end.
    bool MoveVector(int to, int from) {
        if (to == from) return true;
        if (!IsUsableArray(from) || to < 0) return false;
        if (to >= TotalVector()) to = TotalVector() - 1;

        Entry* const entries = this->data();
        Entry moved = std::move(entries[from]);
        int const step = to > from ? 1 : -1;
        for (int i = from; i != to; i += step) entries[i] = std::move(entries[i + step]);
        entries[to] = std::move(moved);
        return true;
    }
    bool MoveBeginVector(int index) { return MoveVector(0, index); }
    bool MoveEndVector(int index) { return MoveVector(TotalVector() - 1, index); }

    // Sorting. Mind the names: "Ascend" puts the LARGEST key first and "Descend" the SMALLEST; callers rely on it.
    // `keyOf(List*, index)` gives a key that is compared as an unsigned 64-bit number, `swap(List*, a, b)` exchanges
    // two entries, and `compare(List*, a, b)` is negative, 0 or positive as entry a is less than, equal to or greater
    // than entry b. The static forms sort the indexes `first` to `last` of `list`.

    template <class KeyOf, class Swap = SwapFunction>
    void Sort_VectorAscend(KeyOf keyOf, Swap swap = SwapVector_Sort<List>) {
        Sort_VectorAscend(0, TotalVector() - 1, static_cast<List*>(this), keyOf, swap);
    }
    template <class KeyOf, class Swap = SwapFunction>
    static void Sort_VectorAscend(int first, int last, List* list, KeyOf keyOf, Swap swap) {
        lists::SortByKey<std::uint64_t>(lists::Order::LargestFirst, first, last, list, keyOf, swap);
    }

    template <class KeyOf, class Swap = SwapFunction>
    void Sort_VectorDescend(KeyOf keyOf, Swap swap = SwapVector_Sort<List>) {
        Sort_VectorDescend(0, TotalVector() - 1, static_cast<List*>(this), keyOf, swap);
    }
    template <class KeyOf, class Swap = SwapFunction>
    static void Sort_VectorDescend(int first, int last, List* list, KeyOf keyOf, Swap swap) {
        lists::SortByKey<std::uint64_t>(lists::Order::SmallestFirst, first, last, list, keyOf, swap);
    }

    template <class Compare, class Swap = SwapFunction>
    void Sort_VectorCmpAscend(Compare compare, Swap swap = SwapVector_Sort<List>) {
        Sort_VectorCmpAscend(0, TotalVector() - 1, static_cast<List*>(this), compare, swap);
    }
    template <class Compare, class Swap = SwapFunction>
    static void Sort_VectorCmpAscend(int first, int last, List* list, Compare compare, Swap swap) {
        lists::SortByComparison(first, last, list, compare, swap);
    }

protected:
    /// Gives the entry at `index` as the walks do; false when there is none.
    bool GiveEntry(int index) const { return IsUsableArray(index); }
    template <class ValueOut>
    bool GiveEntry(int index, ValueOut& value) {
        return IsUsableArray(index) && lists::Give(EntryValue((*this)[index]), value);
    }
    template <class ValueOut>
    bool GiveEntry(int index, ValueOut& value) const {
        return IsUsableArray(index) && lists::Give(EntryValue((*this)[index]), value);
    }
    template <class KeyOut, class ValueOut>
    bool GiveEntry(int index, KeyOut& key, ValueOut& value) {
        if (IsUsableArray(index)) lists::Give((*this)[index].first, key);
        return GiveEntry(index, value);
    }
    template <class KeyOut, class ValueOut>
    bool GiveEntry(int index, KeyOut& key, ValueOut& value) const {
        if (IsUsableArray(index)) lists::Give((*this)[index].first, key);
        return GiveEntry(index, value);
    }

    // New entries hold a value-initialised value or a new object. `key` is the key in keyed lists and nothing in
    // others.

    /// The new entry's index, or -1 when no object could be created. `out` is optional.
    template <class Out, class... Key>
    int AppendNewEntry(Out out, Key const&... key) {
        if constexpr (lists::kIsOwned<Value>) {
            Value object(new (std::nothrow) typename Value::element_type());
            if (!object) return -1;
            this->emplace_back(key..., std::move(object));
        } else {
            this->emplace_back(key..., Value());
        }
        lists::Give(EntryValue(this->back()), out);
        return TotalVector() - 1;
    }

    /// `index` may be the count. `out` is optional.
    template <class Out, class... Key>
    bool InsertNewEntry(int index, Out out, Key const&... key) {
        if (index < 0 || index > TotalVector() || AppendNewEntry(nullptr, key...) < 0) return false;
        MoveVector(index, TotalVector() - 1);
        GiveEntry(index, out);
        return true;
    }

    /// Appends until `index` is valid, and tells whether it is.
    template <class... Key>
    bool GrowToEntry(int index, Key const&... key) {
        while (index >= TotalVector()) {
            if (AppendNewEntry(nullptr, key...) < 0) return false;
        }
        return index >= 0;
    }

    /// Replaces all entries by `count` new ones; a count below 1 changes nothing.
    template <class... Key>
    bool CreateNewEntries(int count, Key const&... key) {
        if (count < 1) return false;
        DelVector();
        return GrowToEntry(count - 1, key...);
    }

    /// Narrows an inclusive range to the list, and tells whether anything is left of it.
    bool ClipEntryRange(int& first, int& last) const {
        if (first < 0) first = 0;
        if (last >= TotalVector()) last = TotalVector() - 1;
        return first <= last;
    }

private:
    template <class MaybeConstEntry>
    static auto& EntryValue(MaybeConstEntry& entry) {
        if constexpr (std::is_same_v<Entry, Value>) {
            return entry;
        } else {
            return entry.second;
        }
    }

    /// Each slot is cleared before its object goes, so that a destructor which looks at the list finds no dead object.
    void DeleteOwnedObjects([[maybe_unused]] int first, [[maybe_unused]] int last) {
        if constexpr (lists::kIsOwned<Value>) {
            for (int i = first; i <= last && i < TotalVector(); ++i) EntryValue((*this)[i]).reset();
        }
    }

    int m_forwardCursor = 0;
    int m_reverseCursor = -1;
};
