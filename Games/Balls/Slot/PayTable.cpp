/*
 * Holds the pay lines and points of the slot machine as constant tables behind three lookups. A
 * caller takes the lines for its window, counts a run along each, compares it with ShortestRun and
 * then asks Points for the amount. Symbols count from 1, rows and reels from 0.
 */
#include "Games/Balls/Slot/PayTable.h"

namespace {

// The row of each reel, counted from the top of the window.

constexpr std::string_view kThreeRows[] = {
    "11111", "00000", "22222", "01210", "21012", "10001", "12221", "01110", "21112", "01010", "21212", "10101", "12121",
    "02020", "20202", "11011", "11211", "00200", "22022", "20002", "02220", "00122", "22100", "00012", "22210", "21000",
    "01222", "00222", "22000", "00022", "22200", "00111", "11000", "00011", "11100", "22111", "11222", "22211", "11122",
    "12101", "10121", "01021", "21201", "12010", "10212", "10120", "12102", "02101", "20121",
};
// Digits go up to 3 here, the lowest of four rows.
constexpr std::string_view kFourRows[] = {
    "00000", "33333", "11111", "22222", "01210", "32123", "21012", "12321", "01010", "32323", "10101", "23232", "12121",
    "21212", "01110", "32223", "10001", "23332", "12221", "21112", "00100", "33233", "11011", "22322", "11211", "22122",
    "00200", "33133", "22022", "11311", "02220", "31113", "20002", "13331", "10201", "23132", "12021", "21312", "02020",
    "31313", "20202", "13131", "02120", "31213", "20102", "13231", "00123", "33210", "01233", "32100",
};

constexpr int kLongestRun = 5;
constexpr int kShortestRun = 3;
/// By symbol, for the longest run first. The last two symbols pay nothing.
constexpr int kPoints[][kLongestRun - kShortestRun + 1] = {
    {5000, 2000, 200}, {1000, 200, 40}, {750, 150, 20}, {500, 100, 15}, {250, 70, 10},
    {150, 50, 8},      {100, 30, 6},    {70, 20, 5},    {0, 0, 0},      {0, 0, 0},
};

// The table has ten rows, so symbols 1 to 10 are in it.
bool IsInTable(int symbol) { return symbol >= 1 && symbol <= std::ssize(kPoints); }

}  // namespace

// Any count but 4 gets the three-row lines. A line's index serves callers as its number, so a new
// order renumbers the lines.
std::span<std::string_view const> paytable::Lines(int rows) {
    if (rows == 4) return kFourRows;
    return kThreeRows;
}

int paytable::ShortestRun(int symbol) { return IsInTable(symbol) ? kShortestRun : 2; }

// Longer runs stand further left: symbol 3 with a run of 3 reads kPoints[2][2], which is 20.
// Unknown symbols and other run lengths give 0.
int paytable::Points(int symbol, int run) {
    return IsInTable(symbol) && run >= kShortestRun && run <= kLongestRun ? kPoints[symbol - 1][kLongestRun - run] : 0;
}
