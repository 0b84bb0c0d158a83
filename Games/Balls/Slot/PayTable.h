#pragma once

#include <span>
#include <string_view>

/// What the slot machine pays.
namespace paytable {

/// The lines on which symbols count, for a window of 3 or 4 rows: for each reel a digit, the row from the top.
std::span<std::string_view const> Lines(int rows);
/// The least number of equal symbols that wins.
int ShortestRun(int symbol);
int Points(int symbol, int run);

}  // namespace paytable
