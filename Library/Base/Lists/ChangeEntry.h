#pragma once

/// Calls `change(entry)` for the entry at `index`. False for a bad index.
template <class List>
bool ChangeEntry(List& list, int index, auto change) {
    if (!list.IsUsableArray(index)) return false;
    if constexpr (requires { list[index].second; }) {
        change(list[index].second);
    } else {
        change(list[index]);
    }
    return true;
}

/// Appends a default entry and calls `set(entry)`. Returns its index, or -1.
template <class List>
int AddEntry(List& list, auto set) {
    int const index = list.AddVector(nullptr);
    ChangeEntry(list, index, set);
    return index;
}

/// For an add of a keyed list: gives the new entry that key, and returns its index.
template <class List, class Key>
int WithKey(List& list, Key key, int index) {
    list.ChangeID(index, key);
    return index;
}
