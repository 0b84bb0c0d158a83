/*
 * Checks the slot game's table of lines and points. For three and four rows, each line must also
 * be there reversed and upside down, and points must grow with the run and shrink as the symbol
 * number rises.
 */
#include "Games/Balls/Slot/PayTable.h"

#include <gmock/gmock.h>

using testing::Contains;

TEST(PayTable, EachLineIsThereMirroredToo) {
    for (int const rows : {3, 4}) {
        auto const lines = paytable::Lines(rows);
        for (std::string_view const line : lines) {
            std::string upsideDown(line);
            // With 3 rows, row 0 becomes 2, row 1 stays and row 2 becomes 0.
            for (char& row : upsideDown) row = static_cast<char>('0' + rows - 1 - (row - '0'));
            EXPECT_THAT(lines, Contains(std::string(line.rbegin(), line.rend()))) << line;
            EXPECT_THAT(lines, Contains(upsideDown)) << line;
        }
    }
}

TEST(PayTable, LongerRunsAndRarerSymbolsPayMore) {
    constexpr int kPayingSymbols = 8;
    for (int symbol = 1; symbol <= kPayingSymbols; ++symbol) {
        for (int run = 3; run <= 5; ++run) {
            EXPECT_GT(paytable::Points(symbol, run), paytable::Points(symbol, run - 1)) << symbol << " x " << run;
            // Symbol 8 is compared with 9, so 9 has to pay less than the last paying symbol.
            EXPECT_GT(paytable::Points(symbol, run), paytable::Points(symbol + 1, run)) << symbol << " x " << run;
        }
    }
}
