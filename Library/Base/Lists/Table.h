#pragma once

#include <array>

/// A table of fixed size whose cells start at 0, with projections that add them up into a line or column of totals.
template <class T, int LINES, int COLS>
class CTTable {
public:
    virtual ~CTTable() = default;

    void InitTTable() { ClearTTable(); }
    void FreeTTable() {}
    void ClearTTable() { m_cells = {}; }

    bool IsUsableLine(int line) const { return line >= 0 && line < LINES; }
    bool IsUsableCol(int col) const { return col >= 0 && col < COLS; }

    bool SetTable(int line, int col, T value) {
        if (!IsUsableLine(line) || !IsUsableCol(col)) return false;
        m_cells[line][col] = value;
        return true;
    }
    /// 0 outside the table.
    T GetTable(int line, int col) const { return IsUsableLine(line) && IsUsableCol(col) ? m_cells[line][col] : T(); }

    /// The sum of all cells.
    int ProjectTable() const {
        T sum = T();
        ForEachCell(0, 0, [&](int line, int col) { sum += m_cells[line][col]; });
        return static_cast<int>(sum);
    }
    /// Adds every cell from (`firstLine`, `firstCol`) on to the cell of its line in `targetCol`. A bad index counts as
    /// 0.
    void ProjectTableLine(int firstLine, int firstCol, int targetCol) {
        if (!IsUsableCol(targetCol)) targetCol = 0;
        ForEachCell(firstLine, firstCol, [&](int line, int col) { m_cells[line][targetCol] += m_cells[line][col]; });
    }
    /// The same, to the cell of its column in `targetLine`.
    void ProjectTableCol(int firstLine, int firstCol, int targetLine) {
        if (!IsUsableLine(targetLine)) targetLine = 0;
        ForEachCell(firstLine, firstCol, [&](int line, int col) { m_cells[targetLine][col] += m_cells[line][col]; });
    }

    /// How many cells of a line or column differ from `empty`; 0 for a bad index.
    int NonEmptyTableLine(int line, T empty) const {
        if (!IsUsableLine(line)) return 0;
        int count = 0;
        for (T const& cell : m_cells[line]) count += cell != empty;
        return count;
    }
    int NonEmptyTableCol(int col, T empty) const {
        if (!IsUsableCol(col)) return 0;
        int count = 0;
        for (auto const& line : m_cells) count += line[col] != empty;
        return count;
    }

private:
    template <class Visit>
    void ForEachCell(int firstLine, int firstCol, Visit visit) const {
        for (int line = IsUsableLine(firstLine) ? firstLine : 0; line < LINES; ++line) {
            for (int col = IsUsableCol(firstCol) ? firstCol : 0; col < COLS; ++col) visit(line, col);
        }
    }

    std::array<std::array<T, COLS>, LINES> m_cells = {};
};
