#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "Library/Motion/Boards/DLineCol.h"

/// A stand-in for the cells of the games: a letter, or '.' when it is free.
struct Letter {
    char letter = '.';

    bool operator==(Letter const& other) const { return letter == other.letter; }
    /// '.' is 0 and 'A' is 1.
    bool operator==(int type) const { return Type() == type; }
    bool operator>(int type) const { return Type() > type; }
    int Type() const { return letter == '.' ? 0 : letter - 'A' + 1; }

    // For the shifts with hooks.
    bool IsFind() { return letter == '.'; }
    void Make() { ++made; }
    void Clear() {
        letter = '.';
        ++cleared;
    }
    static inline int made = 0;
    static inline int cleared = 0;
};

/// A grid that is written and read as it looks: one text a column index, one letter a line index.
struct LetterGrid : CTDLineCol<Letter> {
    using Picture = std::vector<std::string>;

    explicit LetterGrid(Picture const& rows) {
        CreateLineCol(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
        for (int line = 0; line < GetLine(); ++line) {
            for (int col = 0; col < GetCol(); ++col) GetTType(line, col) = {rows[col][line]};
        }
    }

    Picture Look() const {
        Picture rows(GetCol(), std::string(GetLine(), ' '));
        for (int line = 0; line < GetLine(); ++line) {
            for (int col = 0; col < GetCol(); ++col) rows[col][line] = GetTType(line, col).letter;
        }
        return rows;
    }
};

inline std::ostream& operator<<(std::ostream& out, tagLineCol const& cell) {
    return out << '(' << cell.line << ", " << cell.col << ')';
}
