#pragma once

#include <algorithm>
#include <type_traits>
#include <utility>
#include <vector>

#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/IntLines.h"
#include "Library/Base/Saturate.h"

/// A table of values as a list of lines, which may differ in length. A bad line or column gives false or −1 and changes
/// nothing. A table of ints also has the sums and run searches of `CIntLines`.
template <class T>
class CTVVector : public std::conditional_t<std::is_same_v<T, int>, CIntLines, std::vector<std::vector<T>>> {
public:
    virtual ~CTVVector() = default;

    void InitTVVector() {}
    void FreeTVVector() { DelVector(); }

    /// The number of lines.
    int TotalVector() const { return static_cast<int>(this->size()); }
    /// The length of a line.
    bool TotalVector(int line, int& out) const {
        if (!IsUsableArray(line)) return false;
        out = Length(line);
        return true;
    }
    bool IsEmpty() const { return this->empty(); }
    bool IsUsableArray(int line) const { return line >= 0 && line < TotalVector(); }
    bool IsUsableArray(int line, int col) const { return IsUsableArray(line) && col >= 0 && col < Length(line); }
    /// How many lines must be added for `line` to exist.
    int OverArray(int line) const { return line < TotalVector() ? 0 : SaturatedSum(line - TotalVector(), 1); }

    bool GetVector(int line, int col, T& out) const {
        if (!IsUsableArray(line, col)) return false;
        out = (*this)[line][col];
        return true;
    }
    bool GetVectorLine(int line, std::vector<T>* out) const {
        if (!out || !IsUsableArray(line)) return false;
        *out = (*this)[line];
        return true;
    }

    bool ChangeVector(int line, int col, T value) {
        if (!IsUsableArray(line, col)) return false;
        (*this)[line][col] = value;
        return true;
    }
    /// Sets a column in every line that has it.
    void ChangeColVector(int col, T value) {
        for (int line = 0; line < TotalVector(); ++line) ChangeVector(line, col, value);
    }
    /// Sets every element.
    void SetVector(T value) {
        for (auto& line : *this) std::fill(line.begin(), line.end(), value);
    }

    /// Replaces the table by empty lines. A count below 1 leaves it as it is.
    bool CreateVector(int lines) {
        if (lines < 1) return false;
        this->assign(lines, std::vector<T>());
        return true;
    }
    bool CreateVector(int lines, int cols, T value) {
        if (lines < 1 || cols < 1) return false;
        this->assign(lines, std::vector<T>(cols, value));
        return true;
    }

    /// Appends to a line and returns the new element's column.
    int AddVector(int line, T value) {
        if (!IsUsableArray(line)) return -1;
        (*this)[line].push_back(std::move(value));
        return Length(line) - 1;
    }
    /// The same, after adding empty lines until `line` exists.
    int AddOverVector(int line, T value) {
        this->resize(this->size() + OverArray(line));
        return AddVector(line, std::move(value));
    }

    void DelVector() { this->clear(); }
    bool DelVector(int line) {
        if (!IsUsableArray(line)) return false;
        this->erase(this->begin() + line);
        return true;
    }
    /// The line stays, even when it becomes empty.
    bool DelVector(int line, int col) {
        if (!IsUsableArray(line, col)) return false;
        (*this)[line].erase(At(line, col));
        return true;
    }

    /// The first equal element, line by line; the no-cell value when there is none.
    tagLineCol FindBeginVector(T value) const {
        auto const [line, col] = Find(value);
        return {line, col};
    }
    /// The same, and removes that element.
    tagLineCol FindBeginDelVector(T value) {
        auto const [line, col] = Find(value);
        DelVector(line, col);
        return {line, col};
    }
    /// The first line that has `value` in column `col`.
    int FindBeginVectorCol(int col, T value) const {
        for (int line = 0; line < TotalVector(); ++line) {
            if (IsUsableArray(line, col) && value == (*this)[line][col]) return line;
        }
        return -1;
    }

    /// Moves an element to the front or the end of its line.
    bool MoveBeginVector(int line, int col) { return MoveVector(line, 0, line, col); }
    bool MoveEndVector(int line, int col) {
        if (!IsUsableArray(line, col)) return false;
        std::rotate(At(line, col), At(line, col + 1), (*this)[line].end());
        return true;
    }
    /// Moves an element in front of another one, which must exist. The target comes first.
    bool MoveVector(int toLine, int toCol, int fromLine, int fromCol) {
        if (!IsUsableArray(toLine, toCol) || !IsUsableArray(fromLine, fromCol)) return false;
        T value = std::move(*At(fromLine, fromCol));
        DelVector(fromLine, fromCol);
        if (toLine == fromLine && toCol > fromCol) --toCol;
        (*this)[toLine].insert(At(toLine, toCol), std::move(value));
        return true;
    }
    bool SwapVector(int line1, int col1, int line2, int col2) {
        if (!IsUsableArray(line1, col1) || !IsUsableArray(line2, col2)) return false;
        std::iter_swap(At(line1, col1), At(line2, col2));
        return true;
    }

private:
    int Length(int line) const { return static_cast<int>((*this)[line].size()); }
    auto At(int line, int col) { return (*this)[line].begin() + col; }

    std::pair<int, int> Find(T& value) const {
        for (int line = 0; line < TotalVector(); ++line) {
            for (int col = 0; col < Length(line); ++col) {
                if (value == (*this)[line][col]) return {line, col};
            }
        }
        return {-1, -1};
    }
};
