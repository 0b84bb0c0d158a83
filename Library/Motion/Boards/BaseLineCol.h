#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/ComparedByType.h"
#include "Library/Motion/Boards/CascadeBoard.h"

/// A cell of a board of types: the `Type` byte is the type, and 0 an empty cell. The delegate and its id link the cell
/// to an object of the owner's, and go with the content.
///
/// Assigning a cell is no copy: its content arrives here, and the cell keeps its place and notes where it came from.
class CBaseLC : public TComparedByType<CBase>, public tagLineCol {
public:
    CBaseLC() = default;
    CBaseLC(CBaseLC const&) = default;

    void InitBaseLC() { ClearBaseLC(); }
    void FreeBaseLC() {}
    /// Clears all but the own cell, the own id and the callback.
    void ClearBaseLC();

    using TComparedByType::operator==;

    virtual CBaseLC& operator=(CBaseLC const& source);
    /// Copies all but the source cell, the own cell included. Null changes nothing.
    virtual void SetBaseLC(CBaseLC const* source);
    virtual void SetBaseLC(int word, int line, int col);
    virtual void SetBaseLC(int word, tagLineCol cell);
    /// A type word of 0 empties the trail too.
    virtual void SetBaseLC(int word);

    // What the shifts of the grid call.
    virtual void Clear() { SetEmpty(); }
    virtual bool IsFind() { return Type() == 0; }
    virtual void Make() {}

    virtual void SetEmpty() { ClearBaseLC(); }
    /// Forgets where the content came from.
    virtual void ClearLC();
    void ChangeLineCol() {}
    /// The content comes from there, which may be outside the board.
    void AddLineCol(int line, int col);

    tagLineCol m_tMoveLineCol = kNoCell;  ///< Where the content started to travel; `kNoCell` when it hasn't.
    CTVector<tagLineCol> m_cvMoveList;    ///< The cells that it passed, oldest first.
};

/// What keeps random types from making runs, for `CBaseLineCol::ExceptType`.
enum {
    EXCEPTMODE_COUNT = 1,  ///< Types that come too often in the blocks beside the cell. Goes before pairs.
    EXCEPTMODE_PAIR = 2,   ///< Types that two cells beside the cell have in common.
};

/// The sides to look at, besides the four of LRTB.
enum {
    EXCEPTSIDE_LINE = 16,   ///< The neighbours to the left and right.
    EXCEPTSIDE_COL = 32,    ///< Those above and below.
    EXCEPTSIDE_ONLY = 256,  ///< Draws only among the types found, instead of all but them.
};

/// A board of random types. Connected cells of one type are found and cleared, the rest slides into the gaps and new
/// types follow.
///
///     board.CreateLineCol(5, origin, size, {}, 8, 8);
///     board.ChangeType(0, 0);
///     board.SetLineCol(line, col);
///     while (board.StepBaseProcess(LRTB_BOTTOM, /*inPlace=*/false, /*make=*/false) || !board.m_cvShift.IsEmpty())
///         Judge();
class CBaseLineCol : public CTCascadeBoard<CBaseLC> {
public:
    CBaseLineCol() { InitBaseLineCol(); }

    void InitBaseLineCol();
    void FreeBaseLineCol() {}

    /// Makes empty cells and a chooser for the types 1 to `types`, and seeds the random streams from the time.
    virtual bool CreateLineCol(int types, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols);
    int GetLineColTotal() const { return TotalLineCol(); }

    using CTCascadeBoard::MakeType;
    /// For a cell, heeding the exceptions.
    virtual int MakeType(int line, int col);
    /// Excepts types from the next draw of `chooser`, for a cell: see EXCEPTMODE_ and EXCEPTSIDE_. `run` is the length
    /// of a run that must not come about.
    void ExceptType(CRandom* chooser, int mode, int sides, int line, int col, int run);
    /// Types all cells: by line from `base` up in mode 1, by column in mode 2, else at random.
    virtual void ChangeType(int mode, int base);
    /// Called when cells have been given new types.
    virtual void MakeTo(bool) {}

    /// Counts the types in a rectangle of cells, that of type i + 1 at index i.
    void CountType(std::vector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol) const;
    /// The same without one cell. Answers the highest count, and writes its type.
    int CountType(int& topType, std::vector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol,
                  int skipLine, int skipCol) const;
    bool IsSame(int type, int line, int col) const;
    /// Two empty cells are the same too.
    bool IsSame(int line1, int col1, int line2, int col2) const;

    // A search for connected cells of one type: Start, Ing once or more, and End for the number of cells appended.
    void FindCheckTypeStart(Cells const* cells);
    bool FindCheckTypeIng(int line, int col, Cells* cells, int minimum);
    /// For the cell as if it stood at the second one.
    bool FindCheckTypeIng(int line, int col, int toLine, int toCol, Cells* cells, int minimum);
    int FindCheckTypeEnd(Cells const* cells);
    /// The three in one, without a minimum.
    virtual int FindSame(tagLineCol cell, Cells* cells) { return FindSame(cell.line, cell.col, cells); }
    virtual int FindSame(int line, int col, Cells* cells);
    /// Empties them, too. `cells` is optional, and then holds exactly them.
    virtual int ClearSame(tagLineCol cell, Cells* cells) { return ClearSame(cell.line, cell.col, cells); }
    virtual int ClearSame(int line, int col, Cells* cells);

    // The cascade. `side` is where cells slide to; null lists do nothing.
    /// For the owner, who judges the board between steps: nothing calls it.
    virtual void JudgeBaseProcess() {}
    virtual void ClearBaseEvent(int side, Cells* cells, cascade::Shifts* shifts,
                                CTPairVector<int, tagLineCol>* special);
    virtual void ShiftBase(int side, cascade::Shifts* shifts);
    virtual bool FillBase(int side, cascade::Shifts* shifts);
    /// Draws the types of the listed cells anew. Weights stay.
    virtual bool FillBase(Cells* cells);
    /// Closes the lines (left, right) or columns (top, bottom) that are all empty; false when there is none. With
    /// `apply` the freed ones get new types. The ranges are first line, first column, last line, last column, as bytes;
    /// `freed` is only written with `apply`.
    virtual bool ShiftBase(int side, tagLineCol* moved, tagLineCol* freed, bool apply);
    /// One step. Answers whether cells slid. `inPlace` clears and draws anew without sliding.
    virtual bool StepBaseProcess(int side, bool inPlace, bool make);

    /// The rectangle of all cells.
    CFRect GetLineColArea() const { return BoardArea(GetLine(), GetCol()); }
    // The rectangle of a cell, also of one outside the board. `out` is optional.
    CFRect GetLineCol(int line, int col, CBaseLC** out);
    CFRect GetLineCol(int index, CBaseLC** out);
    // The same in another place, with the type of `m_cPrevType`.
    CFRect GetLineCol_Prev(int line, int col, CFPoint origin, CFPoint size, CFPoint gap, tagType** out);
    CFRect GetLineCol_Prev(int index, CFPoint origin, CFPoint size, CFPoint gap, tagType** out);

    int m_nExceptRun;   ///< The length of a run that random types must not make.
    int m_nExceptMode;  ///< EXCEPTMODE_ bits.
    int m_nExceptSide;  ///< LRTB and EXCEPTSIDE_ bits.

private:
    CBaseLC* CellAt(tagLineCol cell);
    void GiveNewType(int line, int col);

    int m_searchBase;
};
