/*
 * Reads a board from its text, split at colons into columns and at commas into cells, and writes
 * single cells back in the same form.
 */
#include "Library/Motion/Boards/BoardText.h"

#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"

namespace boardtext {

namespace {

bool IsBoardSize(int count) { return count >= 1 && count <= Board::kMostLines; }

Cell ReadCell(std::string const& text) {
    std::string type, event;
    // For "2[4]" the type is 2 and the event 4.
    CVParser::FindStringTable(type, event, text, "[", "]");
    return {CVParser::GetInt(type), CVParser::GetInt(event)};
}

}  // namespace

std::optional<Board> Read(std::string const& text) {
    CVParser cols;
    if (!IsBoardSize(cols.MakeStringToTable(text, ":"))) return std::nullopt;

    Board board;
    board.cols = cols.TotalVector();
    for (int col = 0; col < board.cols; ++col) {
        CVParser cells;
        cells.MakeStringToTable(cols[col], ",");
        if (col == 0) board.lines = cells.TotalVector();
        if (!IsBoardSize(board.lines)) return std::nullopt;
        for (int line = 0; line < board.lines; ++line) {
            // Adds exactly `lines` cells for each column, since Board::ForEach works out places
            // from the index: with 2 lines, a column "5[0]" gives that cell and an empty one.
            board.cells.push_back(cells.IsUsableArray(line) ? ReadCell(cells[line]) : Cell());
        }
    }
    return board;
}

std::string CellText(tagType const& word) { return ToString::Format("%d[%d]", word.Type(), word.Event()); }

}  // namespace boardtext
