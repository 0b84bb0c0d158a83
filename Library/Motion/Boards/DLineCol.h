#pragma once

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <memory>
#include <span>
#include <vector>

#include "Library/Base/LineCol.h"

/// The grid under every board. Each cell holds an element, a check word and a disable flag; what the last two mean is
/// up to the user. Lines run along x and columns along y, and a cell's flat index is column * line count + line.
///
/// Members that answer with a bool give false, and write nothing, for a cell outside the grid. Those marked
/// *unguarded* must be given a cell inside. Addresses of elements hold until the grid is created anew or deleted. A
/// grid of pointers doesn't own what they point to.
template <class T>
class CTDLineCol {
public:
    CTDLineCol() = default;
    CTDLineCol(CTDLineCol const&) = delete;
    CTDLineCol& operator=(CTDLineCol const&) = delete;
    virtual ~CTDLineCol() = default;

    void InitTDLineCol() { DelLineCol(); }
    void FreeTDLineCol() { DelLineCol(); }

    /// Replaces all cells by new ones: a value-initialised element, check word 0, not disabled. A count below 1 gives
    /// false and leaves no cells, though the counts read as they were passed.
    bool CreateLineCol(int lines, int cols) {
        m_pCells.reset();
        m_nLines = lines;
        m_nCols = cols;
        if (lines <= 0 || cols <= 0) return false;
        m_pCells = std::make_unique<Cell[]>(static_cast<std::size_t>(lines) * cols);
        return true;
    }
    bool CreateLineCol(int lines, int cols, T value) {
        if (!CreateLineCol(lines, cols)) return false;
        SetTType(value);
        return true;
    }
    void DelLineCol() { CreateLineCol(0, 0); }

    // Size and bounds

    int GetLine() const { return m_nLines; }
    int GetCol() const { return m_nCols; }
    int TotalLineCol() const { return m_nLines * m_nCols; }
    bool IsLineCol(int lines, int cols) const { return lines == m_nLines && cols == m_nCols; }
    bool IsUsableLine(int line) const { return m_pCells && line >= 0 && line < m_nLines; }
    bool IsUsableCol(int col) const { return m_pCells && col >= 0 && col < m_nCols; }
    bool IsUsableLineCol(int line, int col) const { return IsUsableLine(line) && IsUsableCol(col); }
    /// Clamped into the grid.
    int InUsableLine(int line) const { return line < 0 ? 0 : std::min(line, m_nLines - 1); }
    int InUsableCol(int col) const { return col < 0 ? 0 : std::min(col, m_nCols - 1); }
    /// Of a flat index. The grid must have lines.
    int GetLine(int index) const { return index % m_nLines; }
    int GetCol(int index) const { return index / m_nLines; }

    // Elements

    bool SetTType(int line, int col, T const& value) { return Write(Find(line, col), &Cell::element, value); }
    /// Sets every element.
    void SetTType(T const& value) { Fill(&Cell::element, value); }
    void ClearDLineCol() { SetTType(T()); }

    bool GetTType(int line, int col, T& out) const { return Read(Find(line, col), &Cell::element, out); }
    /// Not for a grid of ints, where the call couldn't be told from the unguarded one: use `GetTTypePtr` there.
    bool GetTType(int index, T& out) const requires(!std::same_as<T, int>) {
        return Read(Find(index), &Cell::element, out);
    }
    bool GetTTypePtr(int line, int col, T** out) { return Lend(Find(line, col), out); }
    bool GetTTypePtr(int line, int col, int& check, T** out) {
        return GetCheck(line, col, check) && GetTTypePtr(line, col, out);
    }
    bool GetTTypePtr(int index, T** out) { return Lend(Find(index), out); }

    // Unguarded.
    T& GetTType(int line, int col) { return At(line, col).element; }
    T const& GetTType(int line, int col) const { return At(line, col).element; }
    T* GetTTypePtr(int line, int col) { return &At(line, col).element; }

    /// Copies the elements of the cells that both grids have. Null changes nothing.
    void SetTType_Array(CTDLineCol const* source) { CopyCommonCells(source, /*withChecks=*/false); }
    /// The same with the check words.
    void SetTTypeCheck_Array(CTDLineCol const* source) { CopyCommonCells(source, /*withChecks=*/true); }

    /// Counts the cells that hold `value`, and appends them line by line to `list` unless that is null.
    int FindSameTType(int value, std::vector<tagLineCol>* list) const requires std::same_as<T, int> {
        int count = 0;
        for (int line = 0; line < m_nLines; ++line) {
            for (int col = 0; col < m_nCols; ++col) {
                if (GetTType(line, col) != value) continue;
                ++count;
                if (list) list->emplace_back(line, col);
            }
        }
        return count;
    }

    // Check words

    bool SetCheck(int line, int col, int value) { return Write(Find(line, col), &Cell::check, value); }
    /// For the cells that `list` names at `first` to `last`, both included, as far as there are any.
    void SetCheck(std::vector<tagLineCol> const* list, int first, int last, int value) {
        if (!list) return;
        last = std::min(last, static_cast<int>(list->size()) - 1);
        for (int i = std::max(first, 0); i <= last; ++i) SetCheck((*list)[i].line, (*list)[i].col, value);
    }
    bool InsertCheck(int line, int col, int bits) {
        return IsUsableLineCol(line, col) && SetCheck(line, col, GetTCheck(line, col) | bits);
    }
    bool GetCheck(int line, int col, int& out) const { return Read(Find(line, col), &Cell::check, out); }
    bool GetCheck(int index, int& out) const { return Read(Find(index), &Cell::check, out); }
    void ClearCheck() { Fill(&Cell::check, 0); }

    // Unguarded.
    int& GetTCheck(int line, int col) { return At(line, col).check; }
    bool IsCheck(int line, int col, int value) const { return At(line, col).check == value; }
    /// Whether all the bits are set.
    bool IsAndCheck(int line, int col, int bits) const { return (At(line, col).check & bits) == bits; }

    // Disable flags

    void SetDisable(int line, int col, bool disabled) { Write(Find(line, col), &Cell::disabled, disabled); }
    bool GetDisable(int line, int col, bool& out) const { return Read(Find(line, col), &Cell::disabled, out); }
    bool GetDisable(int index, bool& out) const { return Read(Find(index), &Cell::disabled, out); }
    void ClearDisable() { Fill(&Cell::disabled, false); }
    /// Unguarded.
    bool IsDisable(int line, int col) const { return At(line, col).disabled; }

private:
    struct Cell {
        T element = T();
        int check = 0;
        bool disabled = false;
    };

    Cell& At(int line, int col) const { return m_pCells[static_cast<std::size_t>(line) * m_nCols + col]; }
    Cell* Find(int line, int col) const { return IsUsableLineCol(line, col) ? &At(line, col) : nullptr; }
    Cell* Find(int index) const { return m_pCells ? Find(GetLine(index), GetCol(index)) : nullptr; }

    template <class Value>
    static bool Read(Cell const* cell, Value Cell::*field, Value& out) {
        if (cell) out = cell->*field;
        return cell != nullptr;
    }

    template <class Value>
    static bool Write(Cell* cell, Value Cell::*field, Value const& value) {
        if (cell) cell->*field = value;
        return cell != nullptr;
    }

    static bool Lend(Cell* cell, T** out) {
        if (!cell || !out) return false;
        *out = &cell->element;
        return true;
    }

    template <class Value>
    void Fill(Value Cell::*field, Value const& value) {
        if (!m_pCells) return;
        for (Cell& cell : std::span(m_pCells.get(), static_cast<std::size_t>(m_nLines) * m_nCols)) cell.*field = value;
    }

    void CopyCommonCells(CTDLineCol const* source, bool withChecks) {
        if (!source) return;
        for (int line = 0; line < std::min(m_nLines, source->m_nLines); ++line) {
            for (int col = 0; col < std::min(m_nCols, source->m_nCols); ++col) {
                At(line, col).element = source->At(line, col).element;
                if (withChecks) At(line, col).check = source->At(line, col).check;
            }
        }
    }

    int m_nLines = 0;
    int m_nCols = 0;
    std::unique_ptr<Cell[]> m_pCells;
};
