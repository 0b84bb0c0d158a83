/*
 * Sets, compares and steps grid cells. Every change builds a new cell through a constructor and
 * assigns it whole, so wider values are cut to 16 bits in one place.
 */
#include "Library/Base/LineCol.h"

#include <cstdlib>

namespace {

// Only a step of exactly one names a side; 0, 2 or -3 give no flag.
int SideOfStep(int step, int before, int after) { return step == -1 ? before : step == 1 ? after : 0; }

}  // namespace

tagLineCol& tagLineCol::SetLineCol(int word) { return *this = tagLineCol(word); }
tagLineCol& tagLineCol::SetLineCol(tagLineCol other) { return *this = other; }
tagLineCol& tagLineCol::SetLineCol(short newLine, short newCol) { return *this = {newLine, newCol}; }
tagLineCol& tagLineCol::SetLineCol(int newLine, int newCol) { return *this = {newLine, newCol}; }
tagLineCol& tagLineCol::SetLineCol(char b0, char b1, char b2, char b3) { return *this = {b0, b1, b2, b3}; }
tagLineCol& tagLineCol::SwapLineColShort() { return *this = {col, line}; }

// Each byte cell fills one half of the word.
tagLineCol& tagLineCol::SwapLineColChar() { return tagLineCol::SwapLineColShort(); }

void tagLineCol::SetByte(int index, int value) {
    int const shift = 8 * index;
    *this = tagLineCol((GetWord() & ~(0xFF << shift)) | (value & 0xFF) << shift);
}

bool tagLineCol::IsLineCol(tagLineCol other, int lines, int cols) const {
    return std::abs(line - other.line) <= lines && std::abs(col - other.col) <= cols;
}

// The distances add up to 0 for the cell itself and 2 for a diagonal neighbour, so both are
// refused.
bool tagLineCol::IsLineCol_LRTB(tagLineCol other) const {
    return std::abs(line - other.line) + std::abs(col - other.col) == 1;
}

// The axes are judged apart: an offset of (1, 3) still gives LRTB_RIGHT.
int tagLineCol::LineColToEdge(tagLineCol other) const {
    return LRTB_CENTER | SideOfStep(other.line - line, LRTB_LEFT, LRTB_RIGHT) |
           SideOfStep(other.col - col, LRTB_TOP, LRTB_BOTTOM);
}

tagLineCol tagLineCol::LineColFromEdge(int sides) const {
    return {line + StepXTowards(sides), col + StepYTowards(sides)};
}
