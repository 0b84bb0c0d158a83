#pragma once

#include <utility>

#include "Library/Base/Lists/List.h"

/// What `CTPairVector` and `CTPairPVector` have in common beyond `CTList`: everything that looks at keys alone.
/// Keys may repeat, and searches are linear.
template <class List, class K, class Value>
class CTKeyedList : public CTList<List, std::pair<K, Value>, Value> {
public:
    bool GetID(int index, K& key) const { return this->IsUsableArray(index) && lists::Give((*this)[index].first, key); }
    bool GetIDPtr(int index, K** key) { return this->IsUsableArray(index) && lists::Give((*this)[index].first, key); }

    bool ChangeID(int index, K const& key) {
        if (!this->IsUsableArray(index)) return false;
        (*this)[index].first = key;
        return true;
    }
    /// Replaces the key under the forward cursor.
    bool ChangeID(K const& key) { return ChangeID(this->CurIterater(), key); }

    /// The index of the first entry with the key, or -1.
    int FindBeginVector(K const& key) const {
        auto const* const entries = this->data();
        for (auto const *entry = entries, *end = entries + this->size(); entry != end; ++entry) {
            if (key == entry->first) return static_cast<int>(entry - entries);
        }
        return -1;
    }

    /// The index of the last entry with the key, or -1.
    int FindEndVector(K const& key) const {
        for (int i = this->TotalVector() - 1; i >= 0; --i) {
            if (key == (*this)[i].first) return i;
        }
        return -1;
    }

    /// Removes the first entry with the key; its former index, or -1.
    int FindBeginDelVector(K const& key) {
        int const index = FindBeginVector(key);
        this->DelVector(index);
        return index;
    }

    // Moves and swaps act on the LAST entry with a key. An absent key is index -1, so two absent keys give true.

    bool MoveVectorID(K const& to, K const& moved) { return this->MoveVector(FindEndVector(to), FindEndVector(moved)); }
    bool MoveBeginVectorID(K const& key) { return this->MoveBeginVector(FindEndVector(key)); }
    bool MoveEndVectorID(K const& key) { return this->MoveEndVector(FindEndVector(key)); }
    bool SwapVectorID(K const& a, K const& b) { return this->SwapVector(FindEndVector(a), FindEndVector(b)); }

protected:
    /// `FindBeginVector` that also gives the value found, if `out` can take it.
    template <class Self, class Out>
    static int FindAndGiveEntry(Self& list, K const& key, Out& out) {
        int const index = list.FindBeginVector(key);
        if (index >= 0) lists::Give(list[index].second, out);
        return index;
    }

    /// Re-keys the entry at `index`, or appends new entries with the key until there is one.
    bool RekeyOrGrowToEntry(int index, K const& key) { return ChangeID(index, key) || this->GrowToEntry(index, key); }
};
