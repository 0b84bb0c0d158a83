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
