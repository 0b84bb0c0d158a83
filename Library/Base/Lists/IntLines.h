#pragma once

#include <vector>

#include "Library/Base/LineCol.h"

/// What a `CTVVector<int>` can do beyond other tables: sums, marks and searches for runs in a rectangle. The card rules
/// count with it, a line for each rank and a column for each suit, so that a run is a straight.
///
/// Ranges include both ends and are clamped into the table. A pass over the lines clamps the columns to each line in
/// turn, so one short line narrows them for all that follow. A result is written only into a cell that exists.
class CIntLines : public std::vector<std::vector<int>> {
public:
    /// Clamps `value`; `low` wins where the bounds cross.
    static int SetInRangeValue(int low, int high, int value);

    /// How many elements of a line equal `value`; 0 for a bad line.
    int CntColVector(int line, int col1, int col2, int value) const;
    /// The sum along a line; 0 for a bad line.
    int SumColVector(int line, int col1, int col2) const;
    /// The sum down a column, over the lines that have it.
    int SumLineVector(int col, int line1, int line2) const;

    /// Writes each line's sum into its column `sumCol`, then each column's sum into line `sumLine`.
    void SumLineColVector(int line1, int line2, int col1, int col2, int sumLine, int sumCol);
    /// Writes `mark` in the same way for each line and column that isn't all zeros. Other marks are not reset.
    void NonZeroLineColVector(int line1, int line2, int col1, int col2, int markLine, int markCol, int mark);

    // In the searches a cell matches when it equals `value` (`equal`) or differs from it (not `equal`). Each returns
    // the longest run, the last one of equals, or the no-cell value. `runs`, when given, is replaced by all runs.

    /// Runs of two or more matching cells down each column, as the bytes start line, column, end line, column. Raises
    /// the column's cell in `countLine` to the length of its longest run.
    tagLineCol ContinueLineVector(int line1, int line2, int col1, int col2, int countLine, int value, bool equal,
                                  std::vector<tagLineCol>* runs = nullptr);
    /// Runs of two or more lines that have a matching cell, as (start line, end line). Raises the cell (`countLine`,
    /// `countCol`) to the length of the longest.
    tagLineCol ContinueLineColsVector(int line1, int line2, int col1, int col2, int countLine, int countCol, int value,
                                      bool equal, std::vector<tagLineCol>* runs = nullptr);
    /// As `ContinueLineVector`, but a run may hold one gap, at either end too, which adds nothing to its length. Such
    /// runs overlap.
    tagLineCol ContinueFillLineVector(int line1, int line2, int col1, int col2, int countLine, int value, bool equal,
                                      std::vector<tagLineCol>* runs = nullptr);
    /// The same for `ContinueLineColsVector`. Here one line with a gap after it is a run already.
    tagLineCol ContinueFillLineColsVector(int line1, int line2, int col1, int col2, int countLine, int countCol,
                                          int value, bool equal, std::vector<tagLineCol>* runs = nullptr);
};
