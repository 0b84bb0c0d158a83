#pragma once

#include "Library/Base/LRTB.h"

/// A cell of a grid. The line is the horizontal index and grows to the right; the column grows downwards.
///
/// It is also one 32-bit word (the line in the low half), or four unsigned bytes that hold two small cells:
/// bytes 0 and 1 the line and column of the first, bytes 2 and 3 those of the second.
struct tagLineCol {
    short line = 0;
    short col = 0;

    constexpr tagLineCol() = default;
    /// Both are cut to 16 bits.
    constexpr tagLineCol(int line, int col) : line(static_cast<short>(line)), col(static_cast<short>(col)) {}
    constexpr tagLineCol(int word) : tagLineCol(word, word >> 16) {}
    constexpr tagLineCol(char b0, char b1, char b2, char b3) : tagLineCol(Join(b0, b1), Join(b2, b3)) {}

    tagLineCol& ClearLineCol() { return *this = {}; }
    /// Becomes "no cell": (-1, -1).
    tagLineCol& NonLineCol() { return *this = {-1, -1}; }

    virtual tagLineCol& SetLineCol(int word);
    virtual tagLineCol& SetLineCol(tagLineCol other);
    virtual tagLineCol& SetLineCol(short newLine, short newCol);
    virtual tagLineCol& SetLineCol(int newLine, int newCol);
    virtual tagLineCol& SetLineCol(char b0, char b1, char b2, char b3);
    /// Exchanges line and column.
    virtual tagLineCol& SwapLineColShort();
    /// Exchanges the two byte cells.
    virtual tagLineCol& SwapLineColChar();

    short GetLine() const { return line; }
    short GetCol() const { return col; }
    tagLineCol* GettLineCol() { return this; }
    int GetWord() const { return col << 16 | (line & 0xFFFF); }
    /// `index` runs from 0 to 3.
    int GetByte(int index) const { return GetWord() >> 8 * index & 0xFF; }
    void SetByte(int index, int value);
    // From the first byte cell to the second.
    int GetLineC() const { return GetByte(2) - GetByte(0); }
    int GetColC() const { return GetByte(3) - GetByte(1); }

    constexpr bool operator==(tagLineCol const& other) const { return line == other.line && col == other.col; }
    bool IsLineCol(tagLineCol other) const { return *this == other; }
    bool IsLineCol(short otherLine, short otherCol) const { return line == otherLine && col == otherCol; }
    /// Whether `other` is at most so many lines and columns away.
    bool IsLineCol(tagLineCol other, int lines, int cols) const;
    bool IsLineColS(short both) const { return IsLineCol(both, both); }
    /// Whether the first byte cell is (b0, b1).
    bool IsLineColC1(char b0, char b1) const { return line == Join(b0, b1); }
    bool IsClear() const { return IsLineColS(0); }
    bool IsNonLineCol() const { return IsLineColS(-1); }
    bool IsUsable() const { return line != -1 && col != -1; }

    // Whether `other` is the direct neighbour on that side, or on any of the four.
    bool IsLineCol_Left(tagLineCol other) const { return other.line == line - 1 && other.col == col; }
    bool IsLineCol_Right(tagLineCol other) const { return other.IsLineCol_Left(*this); }
    bool IsLineCol_Top(tagLineCol other) const { return other.line == line && other.col == col - 1; }
    bool IsLineCol_Bottom(tagLineCol other) const { return other.IsLineCol_Top(*this); }
    bool IsLineCol_LRTB(tagLineCol other) const;

    tagLineCol LineCol_Left() const { return {line - 1, col}; }
    tagLineCol LineCol_Right() const { return {line + 1, col}; }
    tagLineCol LineCol_Top() const { return {line, col - 1}; }
    tagLineCol LineCol_Bottom() const { return {line, col + 1}; }

    /// `LRTB_CENTER` and, for each axis on which `other` is exactly one step away, the flag of that side.
    int LineColToEdge(tagLineCol other) const;
    /// The cell one step away towards the flagged sides.
    tagLineCol LineColFromEdge(int sides) const;

private:
    static constexpr short Join(char low, char high) { return static_cast<short>(high << 8 | (low & 0xFF)); }
};

/// What `NonLineCol` sets.
inline constexpr tagLineCol kNoCell{-1, -1};
