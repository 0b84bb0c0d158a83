#pragma once

#include <vector>

/// The Type bytes, in order, of a keyed list of objects or of a group of draw records.
template <class List>
std::vector<int> TypesIn(List const& list) {
    std::vector<int> types;
    for (auto const& [key, entry] : list) {
        if constexpr (requires { entry->Type(); }) {
            types.push_back(entry->Type());
        } else {
            types.push_back(entry.Type());
        }
    }
    return types;
}
