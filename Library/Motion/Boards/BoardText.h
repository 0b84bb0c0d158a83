#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Library/Base/Type.h"

/// A board as the text that a record keeps: "1[0],2[4]:3[0],4[0]" has two lines and two columns. Each cell is its type
/// and, in brackets, its event; the cells of one column stand together.
///
///     text = boardtext::Write(*this);
///     if (auto const board = boardtext::Read(text)) {
///         CreateLineCol(board->lines, board->cols);
///         board->ForEach([&](int line, int col, boardtext::Cell cell) { … });
///     }
namespace boardtext {

/// Both numbers as they stood in the text, cut to 32 bits.
struct Cell {
    int type = 0;
    int event = 0;
};

struct Board {
    /// What a signed byte can address, as places are often kept.
    static constexpr int kMostLines = 127;

    int lines = 0;
    int cols = 0;
    std::vector<Cell> cells;  ///< In the order of the text, `lines` of them for each column.

    /// `visit(line, col, cell)` in the order of the text.
    template <class Visit>
    void ForEach(Visit visit) const {
        for (int i = 0; Cell const& cell : cells) {
            visit(i % lines, i / lines, cell);
            ++i;
        }
    }
};

/// The first column gives the number of lines: what a longer one has beyond them is left out, and what a shorter one
/// lacks is empty. Nothing when the text has no cells, or more than `kMostLines` lines or columns.
std::optional<Board> Read(std::string const& text);

std::string CellText(tagType const& word);

/// For a grid whose elements have type words.
template <class Grid>
std::string Write(Grid const& grid) {
    std::string text;
    for (int col = 0; col < grid.GetCol(); ++col) {
        for (int line = 0; line < grid.GetLine(); ++line) {
            if (line > 0) text += ',';
            text += CellText(grid.GetTType(line, col));
        }
        if (col + 1 < grid.GetCol()) text += ':';
    }
    return text;
}

}  // namespace boardtext
