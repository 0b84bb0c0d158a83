#pragma once

#include <initializer_list>
#include <span>

/// Ends a list of ints that is given as a function's own arguments.
inline constexpr int kListEnd = -1;

/// The arguments before the first `kListEnd`; all of them when there is none.
constexpr std::span<int const> UpToListEnd(std::initializer_list<int> arguments) {
    int const* end = arguments.begin();
    while (end != arguments.end() && *end != kListEnd) ++end;
    return {arguments.begin(), end};
}
