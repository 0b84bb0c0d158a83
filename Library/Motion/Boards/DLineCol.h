#pragma once

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <memory>
#include <span>
#include <type_traits>
#include <vector>

#include "Library/Base/LineCol.h"
#include "Library/Motion/Boards/GridRegions.h"
#include "Library/Motion/Boards/GridRuns.h"
#include "Library/Motion/Boards/GridShifts.h"
#include "Library/Motion/Boards/GridWalk.h"

namespace grids {

// What the searches and shifts ask of an element. Board cells compare their `Type` byte.

template <class T>
concept Matched = requires(T const& a) {
    { a == a } -> std::convertible_to<bool>;
};
/// Compared with 0 it tells whether the cell is empty.
template <class T>
concept Emptied = Matched<T> && requires(T const& a, int n) {
    { a == n } -> std::convertible_to<bool>;
};
template <class T>
concept Hooked = requires(T& a) {
    { a.IsFind() } -> std::convertible_to<bool>;
    a.Make();
    a.Clear();
};
template <class T>
concept PointsToHooked = requires(T a) {
    requires Hooked<std::remove_reference_t<decltype(*a)>>;
};

}  // namespace grids

/// The grid under every board. Each cell holds an element, a check word and a disable flag; what the last two mean is
/// up to the user. Lines run along x and columns along y, and a cell's flat index is column * line count + line.
///
/// Members that answer with a bool give false, and write nothing, for a cell outside the grid. Those marked
/// *unguarded* must be given a cell inside. Addresses of elements hold until the grid is created anew or deleted. A
/// grid of pointers doesn't own what they point to.
///
/// Searches append the cells they find to a list, and cut off again what turns out too small to count; a `minimum` of 0
/// counts everything. `mask` bits in the check words mark what a search has taken, and keep it out of the next one:
/// clear them between passes.
template <class T>
class CTDLineCol {
public:
    using Cells = std::vector<tagLineCol>;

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

    /// `visit(element, cell)`, line by line.
    template <class Visit>
    void ForEachCell(Visit visit) {
        VisitCells(*this, visit);
    }
    template <class Visit>
    void ForEachCell(Visit visit) const {
        VisitCells(*this, visit);
    }

    /// Copies the elements of the cells that both grids have. Null changes nothing.
    void SetTType_Array(CTDLineCol const* source) { CopyCommonCells(source, /*withChecks=*/false); }
    /// The same with the check words.
    void SetTTypeCheck_Array(CTDLineCol const* source) { CopyCommonCells(source, /*withChecks=*/true); }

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

    // The checker: a walk through the sides that cells declare open. `exits` collects the sides on which an open cell
    // lies at the border, and `exitCells` (may be null) gets that cell for each of them that is in `exitFilter`.
    // `entry` is the side by which a cell is reached, 0 for the first. True when the first cell joined.

    /// Whether the cell joins; then it writes its open sides. No cell of a plain grid does.
    virtual bool IsChecker(int& /*openSides*/, int /*line*/, int /*col*/, int /*entry*/) { return false; }
    virtual bool IsChecker(int& /*openSides*/, int /*line*/, int /*col*/, int /*fromLine*/, int /*fromCol*/,
                           int /*entry*/) {
        return false;
    }
    virtual bool FindCheckerTType(Cells* cells, int& exits, int& openSides, int line, int col, int entry, int mask,
                                  int exitFilter, Cells* exitCells) {
        return grids::JoinChecker(
            *this, cells, exits, openSides, line, col, mask, exitFilter, exitCells,
            [&] { return IsChecker(openSides, line, col, entry); },
            [&](int l, int c, int side) {
                FindCheckerTType(cells, exits, openSides, l, c, side, mask, exitFilter, exitCells);
            });
    }
    /// The same with disabled cells as walls.
    virtual bool FindCheckerDTType(Cells* cells, int& exits, int& openSides, int line, int col, int entry, int mask,
                                   int exitFilter, Cells* exitCells) {
        return grids::JoinChecker(
            *this, cells, exits, openSides, line, col, mask, exitFilter, exitCells,
            [&] { return !IsDisable(line, col) && IsChecker(openSides, line, col, entry); },
            [&](int l, int c, int side) {
                FindCheckerDTType(cells, exits, openSides, l, c, side, mask, exitFilter, exitCells);
            });
    }
    /// Asks the second hook, which also hears where the walk comes from.
    virtual bool FindCheckerTType(Cells* cells, int& exits, int& openSides, int line, int col, int fromLine,
                                  int fromCol, int entry, int mask, int exitFilter, Cells* exitCells) {
        return grids::JoinChecker(
            *this, cells, exits, openSides, line, col, mask, exitFilter, exitCells,
            [&] { return IsChecker(openSides, line, col, fromLine, fromCol, entry); },
            [&](int l, int c, int side) {
                FindCheckerTType(cells, exits, openSides, l, c, line, col, side, mask, exitFilter, exitCells);
            });
    }
    /// The sides on which the neighbour's check word isn't 0.
    int IsNonZeroCheckEdgeArroundTType(int line, int col) const {
        int sides = 0;
        if (!IsUsableLineCol(line, col)) return sides;
        for (grids::Step const& step : grids::kSides) {
            Cell const* const next = Find(line + step.line, col + step.col);
            if (next && next->check != 0) sides |= step.side;
        }
        return sides;
    }

    // Runs: the matching cells in a straight line through a cell, which itself is never tested. They match `reference`,
    // or else the cell's own element. Lists get the run from the cell's lower neighbours to its upper ones.

    /// 1 when the run along the line index was appended, else 0.
    int FindSameLineTType(Cells* list, T const& reference, int minimum, int line,
                          int col) const requires grids::Matched<T> {
        return FindRun(list, reference, minimum, line, col, 1);
    }
    int FindSameLineTType(Cells* list, int minimum, int line, int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) ? FindSameLineTType(list, GetTType(line, col), minimum, line, col) : 0;
    }
    bool FindSameLineTType(T const& reference, int& count, int line, int col) const requires grids::Matched<T> {
        int unused = 0;
        return FindSameLineColTType(reference, count, unused, line, col);
    }
    bool FindSameLineTType(int& count, int line, int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) && FindSameLineTType(GetTType(line, col), count, line, col);
    }
    /// 2 when the run along the column index was appended, else 0.
    int FindSameColTType(Cells* list, T const& reference, int minimum, int line,
                         int col) const requires grids::Matched<T> {
        return FindRun(list, reference, minimum, line, col, 2);
    }
    int FindSameColTType(Cells* list, int minimum, int line, int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) ? FindSameColTType(list, GetTType(line, col), minimum, line, col) : 0;
    }
    bool FindSameColTType(T const& reference, int& count, int line, int col) const requires grids::Matched<T> {
        int unused = 0;
        return FindSameLineColTType(reference, unused, count, line, col);
    }
    bool FindSameColTType(int& count, int line, int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) && FindSameColTType(GetTType(line, col), count, line, col);
    }

    /// Both runs, with the cell listed once. Answers the flags of `IsEnumLine` and `IsEnumCol` for those that were
    /// kept, and writes the lengths of these only.
    int FindSameLineColTType(Cells* list, int& lineRun, int& colRun, T const& reference, int minimum, int line,
                             int col) const requires grids::Matched<T> {
        if (!list || !IsUsableLineCol(line, col)) return 0;
        grids::Runs runs = grids::MeasureRuns(*this, line, col, Matching(reference));
        int const kept = grids::KeepRuns(*list, line, col, runs,
                                         [&](grids::Run const& run) { return !minimum || run.Length() >= minimum; });
        if (IsEnumLine(kept)) lineRun = runs.lines.Length();
        if (IsEnumCol(kept)) colRun = runs.cols.Length();
        return kept;
    }
    int FindSameLineColTType(Cells* list, int& lineRun, int& colRun, int minimum, int line,
                             int col) const requires grids::Matched<T> {
        if (!IsUsableLineCol(line, col)) return 0;
        return FindSameLineColTType(list, lineRun, colRun, GetTType(line, col), minimum, line, col);
    }
    /// Only counts; each run counts the cell.
    bool FindSameLineColTType(T const& reference, int& lineRun, int& colRun, int line,
                              int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) && CountRuns(lineRun, colRun, line, col, Matching(reference));
    }
    bool FindSameLineColTType(int& lineRun, int& colRun, int line, int col) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) && FindSameLineColTType(GetTType(line, col), lineRun, colRun, line, col);
    }
    /// For a pass over all cells: a run with a minimum must also have a cell whose check word isn't 1, and the cells
    /// that are kept get the check word `mask`. The bytes of `extent` are the lowest line and column and the highest
    /// line and column of what was kept.
    int FindSameLineColTType(Cells* list, tagLineCol* extent, T const& reference, int minimum, int line, int col,
                             int mask) requires grids::Matched<T> {
        if (!list || !extent || !IsUsableLineCol(line, col)) return 0;
        int const base = static_cast<int>(list->size());
        grids::Runs runs = grids::MeasureRuns(*this, line, col, Matching(reference));
        int const kept = grids::KeepRuns(*list, line, col, runs, [&](grids::Run const& run) {
            return !minimum || (run.Length() >= minimum && grids::IsFresh(*this, run, line, col));
        });
        extent->SetByte(0, line - runs.lines.before);
        extent->SetByte(1, col - runs.cols.before);
        extent->SetByte(2, line + runs.lines.after);
        extent->SetByte(3, col + runs.cols.after);
        SetCheck(list, base, static_cast<int>(list->size()) - 1, mask);
        return kept;
    }
    int FindSameLineColTType(Cells* list, tagLineCol* extent, int minimum, int line, int col,
                             int mask) requires grids::Matched<T> {
        if (!IsUsableLineCol(line, col)) return 0;
        return FindSameLineColTType(list, extent, GetTType(line, col), minimum, line, col, mask);
    }

    /// The runs that `second` would make at (line, col) if it stood there and `first` at the other cell. Nothing moves.
    bool SwapFindSameLineColTType(T const& first, T const& second, int& lineRun, int& colRun, int line, int col,
                                  int otherLine, int otherCol) const requires grids::Matched<T> {
        if (!IsUsableLineCol(line, col) || !IsUsableLineCol(otherLine, otherCol)) return false;
        return CountRuns(lineRun, colRun, line, col, [&](int l, int c) {
            return second == (l == otherLine && c == otherCol ? first : GetTType(l, c));
        });
    }
    /// The same for an exchange of the two cells' elements.
    bool SwapFindSameLineColTType(int& lineRun, int& colRun, int line, int col, int otherLine,
                                  int otherCol) const requires grids::Matched<T> {
        return IsUsableLineCol(line, col) && IsUsableLineCol(otherLine, otherCol) &&
               SwapFindSameLineColTType(GetTType(line, col), GetTType(otherLine, otherCol), lineRun, colRun, line, col,
                                        otherLine, otherCol);
    }
    /// Exchanges the elements by their own copying and assignment.
    bool SwapTType(int line, int col, int otherLine, int otherCol) requires std::copy_constructible<T> {
        if (!IsUsableLineCol(line, col) || !IsUsableLineCol(otherLine, otherCol)) return false;
        T const copy(GetTType(line, col));
        GetTType(line, col) = GetTType(otherLine, otherCol);
        GetTType(otherLine, otherCol) = copy;
        return true;
    }

    // Of the flags that the searches for both runs answer.
    static bool IsEnumLine(int runs) { return (runs & 1) != 0; }
    static bool IsEnumCol(int runs) { return (runs & 2) != 0; }
    static bool IsEnumLineCol(int runs) { return IsEnumLine(runs) && IsEnumCol(runs); }

    // Regions: the connected cells that match, through the four sides or, with Cross, also through the corners.

    /// Appends and marks the region of `reference` that the cell is in. False when the cell doesn't join.
    bool FindSameTType(Cells* list, T const& reference, int line, int col, int mask) requires grids::Matched<T> {
        return list && grids::FloodSame(*this, list, reference, line, col, mask, grids::kSides) > 0;
    }
    bool FindCrossSameTType(Cells* list, T const& reference, int line, int col, int mask) requires grids::Matched<T> {
        return list && grids::FloodSame(*this, list, reference, line, col, mask, grids::kAround) > 0;
    }
    /// Adds its size to `count` instead.
    bool FindSameTTypeCnt(int& count, T const& reference, int line, int col, int mask) requires grids::Matched<T> {
        int const found = grids::FloodSame(*this, nullptr, reference, line, col, mask, grids::kSides);
        count += found;
        return found > 0;
    }
    bool FindCrossSameTTypeCnt(int& count, T const& reference, int line, int col, int mask) requires grids::Matched<T> {
        int const found = grids::FloodSame(*this, nullptr, reference, line, col, mask, grids::kAround);
        count += found;
        return found > 0;
    }

    /// The size of the cell's own region, which is appended and marked. 0 for an empty cell and for one whose check
    /// word is exactly 1. A single cell counts only when `minimum` is 0. Marks stay also when the region is dropped.
    int FindSameTTypeLineCol(Cells* list, int minimum, int line, int col, int mask) requires grids::Emptied<T> {
        return list ? grids::FindGroup(*this, list, minimum, line, col, mask, grids::kSides) : 0;
    }
    int FindCrossSameTTypeLineCol(Cells* list, int minimum, int line, int col, int mask) requires grids::Emptied<T> {
        return list ? grids::FindGroup(*this, list, minimum, line, col, mask, grids::kAround) : 0;
    }
    int FindSameTTypeLineColCnt(int minimum, int line, int col, int mask) requires grids::Emptied<T> {
        return grids::FindGroup(*this, nullptr, minimum, line, col, mask, grids::kSides);
    }
    int FindCrossSameTTypeLineColCnt(int minimum, int line, int col, int mask) requires grids::Emptied<T> {
        return grids::FindGroup(*this, nullptr, minimum, line, col, mask, grids::kAround);
    }

    /// The size of the group that the element would join if it moved to the other cell; 0 below the minimum. Clears the
    /// check words. A group that touches the target on two sides counts twice, unless one side alone reaches the
    /// minimum.
    int FindSameTTypeLineColCnt(int minimum, int line, int col, int toLine, int toCol,
                                int mask) requires grids::Emptied<T> {
        if (!IsUsableLineCol(line, col) || !IsUsableLineCol(toLine, toCol)) return 0;
        return grids::FindGroupAfterMove(*this, nullptr, minimum, {line, col}, {toLine, toCol}, mask);
    }
    /// Appends the target and the first group there that reaches the minimum with it. 0 for a minimum of 0.
    int FindSameTTypeLineCol(Cells* list, int minimum, int line, int col, int toLine, int toCol,
                             int mask) requires grids::Emptied<T> {
        if (!list || !IsUsableLineCol(line, col) || !IsUsableLineCol(toLine, toCol)) return 0;
        return grids::FindGroupAfterMove(*this, list, minimum, {line, col}, {toLine, toCol}, mask);
    }

    // The region within a window of lines and columns. Check words are neither read nor written.

    bool FindSameTTypeCntNoCheck(int& count, T const& reference, int line, int col, int firstLine, int firstCol,
                                 int lastLine, int lastCol) const requires grids::Matched<T> {
        if (!IsUsableLineCol(line, col)) return false;
        int const found = grids::CountWithin(*this, reference, line, col, {firstLine, firstCol, lastLine, lastCol});
        count += found;
        return found > 0;
    }
    int FindSameTTypeLineColCntNoCheck(int minimum, int line, int col, int firstLine, int firstCol, int lastLine,
                                       int lastCol) const requires grids::Emptied<T> {
        if (!IsUsableLineCol(line, col) || GetTType(line, col) == 0) return 0;
        int count = 0;
        FindSameTTypeCntNoCheck(count, GetTType(line, col), line, col, firstLine, firstCol, lastLine, lastCol);
        return grids::IsTooSmall(count, minimum) ? 0 : count;
    }

    // Rectangles of cells, line by line. `list` may be null, except for `FindMaxValue`.

    /// The number of cells that match. Unguarded.
    int CountSameTType(T const& reference, int firstLine, int firstCol, int lastLine, int lastCol,
                       Cells* list) const requires grids::Matched<T> {
        return grids::CountCells(*this, list, firstLine, firstCol, lastLine, lastCol,
                                 [&](T const& element) { return reference == element; });
    }
    /// The same for the first cell's own element and the rectangle between two cells, of which the other is clamped
    /// into the grid.
    bool CountSameLineColTType(int& count, int line, int col, int otherLine, int otherCol,
                               Cells* list) const requires grids::Matched<T> {
        if (!IsUsableLineCol(line, col)) return false;
        grids::CellBlock const block(line, col, InUsableLine(otherLine), InUsableCol(otherCol));
        count =
            CountSameTType(GetTType(line, col), block.firstLine, block.firstCol, block.lastLine, block.lastCol, list);
        return count > 0;
    }
    /// Appends the cells whose element is greater than `value`. True also when there is none.
    bool FindMaxValue(Cells* list, int value, int line, int col, int otherLine,
                      int otherCol) const requires grids::Emptied<T> {
        if (!list || !IsUsableLineCol(line, col) || !IsUsableLineCol(otherLine, otherCol)) return false;
        grids::CellBlock const block(line, col, otherLine, otherCol);
        grids::CountCells(*this, list, block.firstLine, block.firstCol, block.lastLine, block.lastCol,
                          [&](T const& element) { return element > value; });
        return true;
    }
    /// Counts and lists the cells that hold `value`.
    int FindSameTType(int value, Cells* list) const requires std::same_as<T, int> {
        return CountSameTType(value, 0, 0, m_nLines - 1, m_nCols - 1, list);
    }

    // Shifts: what a column (Left, Right) or a line (Top, Bottom) holds closes up towards that side, in its order, and
    // the free cells gather at the far end. Only elements move: check words and disable flags stay.
    //
    // `start` is where the search for gaps begins, a negative one at the near end. `count` is the number of cells at
    // the far end that are known to be free, 0 at first; the result is their new number. Column and line are unguarded.
    //
    // Plain elements are free when they equal 0, and are assigned. Those of the Re forms are free when `IsFind` tells,
    // have `Make` called after each move, and are emptied by `Clear`. The Ptr forms do the same to what a grid of
    // pointers points to, and jump over null and disabled cells; the result counts those that lie among the freed ones.

    /// The forms below, by side: `across` is the column or line.
    int FindShiftTType(int side, int start, int across, int count = 0) requires grids::Emptied<T> {
        return grids::CloseGaps<grids::PlainCells>(*this, side, start, count, across, across);
    }
    int FindShiftTTypeRe(int side, int start, int across, int count = 0) requires grids::Hooked<T> {
        return grids::CloseGaps<grids::HookedCells>(*this, side, start, count, across, across);
    }
    int FindShiftDTTypePtr(int side, int start, int across, int count = 0) requires grids::PointsToHooked<T> {
        return grids::CloseGaps<grids::PointedCells>(*this, side, start, count, across, across);
    }

    int FindShiftLeftTType(int start, int col, int count) requires grids::Emptied<T> {
        return FindShiftTType(LRTB_LEFT, start, col, count);
    }
    int FindShiftTopTType(int line, int start, int count) requires grids::Emptied<T> {
        return FindShiftTType(LRTB_TOP, start, line, count);
    }
    int FindShiftRightTType(int start, int col, int count) requires grids::Emptied<T> {
        return FindShiftTType(LRTB_RIGHT, start, col, count);
    }
    int FindShiftBottomTType(int line, int start, int count) requires grids::Emptied<T> {
        return FindShiftTType(LRTB_BOTTOM, start, line, count);
    }

    int FindShiftLeftTTypeRe(int start, int col, int count) requires grids::Hooked<T> {
        return FindShiftTTypeRe(LRTB_LEFT, start, col, count);
    }
    int FindShiftTopTTypeRe(int line, int start, int count) requires grids::Hooked<T> {
        return FindShiftTTypeRe(LRTB_TOP, start, line, count);
    }
    int FindShiftRightTTypeRe(int start, int col, int count) requires grids::Hooked<T> {
        return FindShiftTTypeRe(LRTB_RIGHT, start, col, count);
    }
    int FindShiftBottomTTypeRe(int line, int start, int count) requires grids::Hooked<T> {
        return FindShiftTTypeRe(LRTB_BOTTOM, start, line, count);
    }

    int FindShiftLeftDTTypePtr(int start, int col, int count) requires grids::PointsToHooked<T> {
        return FindShiftDTTypePtr(LRTB_LEFT, start, col, count);
    }
    int FindShiftTopDTTypePtr(int line, int start, int count) requires grids::PointsToHooked<T> {
        return FindShiftDTTypePtr(LRTB_TOP, start, line, count);
    }
    int FindShiftRightDTTypePtr(int start, int col, int count) requires grids::PointsToHooked<T> {
        return FindShiftDTTypePtr(LRTB_RIGHT, start, col, count);
    }
    int FindShiftBottomDTTypePtr(int line, int start, int count) requires grids::PointsToHooked<T> {
        return FindShiftDTTypePtr(LRTB_BOTTOM, start, line, count);
    }

    // The same with whole lines (LineLeft, LineRight) and columns (ColTop, ColBottom): free ones gather at the far
    // side. `first`, when it is -1, gets the index of the first free one that was found.

    int FindShiftStripesTType(int side, int& first, int start, int count) requires grids::Emptied<T> {
        return grids::CloseGaps<grids::PlainCells>(*this, side, start, count, 0, LastAcross(side), &first);
    }
    int FindShiftStripesTTypeRe(int side, int& first, int start, int count) requires grids::Hooked<T> {
        return grids::CloseGaps<grids::HookedCells>(*this, side, start, count, 0, LastAcross(side), &first);
    }
    int FindShiftColTopTType(int& first, int start, int count) requires grids::Emptied<T> {
        return FindShiftStripesTType(LRTB_TOP, first, start, count);
    }
    int FindShiftColBottomTType(int& first, int start, int count) requires grids::Emptied<T> {
        return FindShiftStripesTType(LRTB_BOTTOM, first, start, count);
    }
    int FindShiftLineLeftTType(int& first, int start, int count) requires grids::Emptied<T> {
        return FindShiftStripesTType(LRTB_LEFT, first, start, count);
    }
    int FindShiftLineRightTType(int& first, int start, int count) requires grids::Emptied<T> {
        return FindShiftStripesTType(LRTB_RIGHT, first, start, count);
    }
    int FindShiftColTopTTypeRe(int& first, int start, int count) requires grids::Hooked<T> {
        return FindShiftStripesTTypeRe(LRTB_TOP, first, start, count);
    }
    int FindShiftColBottomTTypeRe(int& first, int start, int count) requires grids::Hooked<T> {
        return FindShiftStripesTTypeRe(LRTB_BOTTOM, first, start, count);
    }
    int FindShiftLineLeftTTypeRe(int& first, int start, int count) requires grids::Hooked<T> {
        return FindShiftStripesTTypeRe(LRTB_LEFT, first, start, count);
    }
    int FindShiftLineRightTTypeRe(int& first, int start, int count) requires grids::Hooked<T> {
        return FindShiftStripesTTypeRe(LRTB_RIGHT, first, start, count);
    }

    /// The reel step: moves the elements of a line towards the bottom, and the last ones come back in at the top.
    /// `places` runs from 0 to the column count.
    void ShiftColBottomTType(int places, int line) requires std::copy_constructible<T> {
        if (IsUsableLine(line) && places >= 0 && places <= m_nCols) grids::RollLine<T>(*this, line, places);
    }
    /// On every line.
    void ShiftColBottomTType(int places) requires std::copy_constructible<T> {
        for (int line = 0; line < m_nLines; ++line) ShiftColBottomTType(places, line);
    }

    /// Turns the square block from `first` to `last`, in lines and columns, by a quarter. Unguarded.
    void RotateTType(int first, int last, bool counterClockwise) requires std::same_as<T, int> {
        if (m_pCells && first < last) grids::RotateBlock(*this, first, last, counterClockwise);
    }

private:
    struct Cell {
        T element = T();
        int check = 0;
        bool disabled = false;
    };

    Cell& At(int line, int col) const { return m_pCells[static_cast<std::size_t>(line) * m_nCols + col]; }
    Cell* Find(int line, int col) const { return IsUsableLineCol(line, col) ? &At(line, col) : nullptr; }
    Cell* Find(int index) const { return m_pCells ? Find(GetLine(index), GetCol(index)) : nullptr; }

    template <class Grid, class Visit>
    static void VisitCells(Grid& grid, Visit& visit) {
        for (int line = 0; line < grid.m_nLines; ++line) {
            for (int col = 0; col < grid.m_nCols; ++col) visit(grid.GetTType(line, col), tagLineCol(line, col));
        }
    }

    auto Matching(T const& reference) const {
        return [this, &reference](int line, int col) { return reference == GetTType(line, col); };
    }
    /// For one of the two runs, by its flag.
    int FindRun(Cells* list, T const& reference, int minimum, int line, int col, int flag) const {
        if (!list || !IsUsableLineCol(line, col)) return 0;
        grids::Runs runs = grids::MeasureRuns(*this, line, col, Matching(reference));
        return grids::KeepRuns(*list, line, col, runs, [&](grids::Run const& run) {
            return (&run == &runs.lines ? 1 : 2) == flag && (!minimum || run.Length() >= minimum);
        });
    }
    template <class Matches>
    bool CountRuns(int& lineRun, int& colRun, int line, int col, Matches matches) const {
        grids::Runs const runs = grids::MeasureRuns(*this, line, col, matches);
        lineRun = runs.lines.Length();
        colRun = runs.cols.Length();
        return true;
    }
    int LastAcross(int side) const { return (side & LRTB_HORIZONTAL ? m_nCols : m_nLines) - 1; }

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
