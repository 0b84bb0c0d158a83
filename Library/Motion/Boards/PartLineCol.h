#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Play/BaseProcess.h"
#include "Library/Motion/Boards/CascadeBoard.h"
#include "Library/Motion/Boards/Part.h"

/// Base messages of a piece board, without value and payload.
enum {
    BOARDMESSAGE_SETTLED = 1,   ///< A cascade has ended. Comes once for each.
    BOARDMESSAGE_TOUCH = 1024,  ///< A piece was touched: the one in `m_tTouchLineCol`.
};

/// What `CPartLineCol::Update` answers besides UPDATE_ING and UPDATE_END: the cascade took a step.
enum { UPDATE_STEP = 32 };

/// A board of pieces that glide. Marked pieces fade out, the others slide into the gaps, and new ones follow from
/// outside, until the board has settled.
///
///     board.CreatePartLineCol(5, origin, size, gap, 8, 8, LRTB_BOTTOM);
///     board.SetPartLineCol(&pieces);
///     board.ChangePart(0, 0, 0);
///     board.SetLineCol(line, col);  // Now and then, and
///     board.Update(dt, false);      // in each frame.
///
/// The board doesn't own its pieces, and cells may hold none. Slides jump over those and over disabled cells.
class CPartLineCol : public CTCascadeBoard<CPart*>, public virtual CBase {
public:
    CPartLineCol() { InitPartLineCol(); }

    void InitPartLineCol();
    void FreePartLineCol() {}

    /// Makes cells without pieces and a chooser for the kinds 1 to `kinds`, and seeds the random streams from the time.
    /// `side` is where pieces slide to.
    virtual bool CreatePartLineCol(int kinds, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols, int side);
    // Point the cells at pieces, as far as there are both. Null changes nothing.
    virtual void SetPartLineCol(CTDLineCol<CPart>* pieces);
    virtual void SetPartLine(int line, CTDArray<CPart>* pieces);
    virtual void SetPartCol(int col, CTDArray<CPart>* pieces);
    int GetObjectViewTotal() const { return TotalLineCol(); }

    /// Deals all pieces: by line from `base` up in mode 1, by column in mode 2, else at random. The pieces get `flag`.
    virtual void ChangePart(int mode, int base, int flag);
    /// Called when pieces have new kinds, and before steps.
    virtual void MakePartTo(bool) {}
    /// Lists for a new kind the cell, if `cells` has it; or, for (-1, -1), those of `cells` whose pieces aren't empty,
    /// in place of what was listed.
    virtual void MakeFillPart(Cells const* cells, int line, int col);

    /// Makes the board wait that long before its next step. False for 0 seconds.
    virtual bool StepPlay(double seconds);
    /// Busy: something moves, or is still to be cleared or refilled.
    virtual bool IsPartLineCol() const;
    /// Pieces move, or have slid and the board hasn't settled yet.
    virtual bool IsMovePartLineCol() const { return m_bMove || m_bShift; }

    // The cascade: see `CBaseLineCol`.
    virtual void ClearPartEvent(int side, Cells* cells, cascade::Shifts* shifts,
                                CTPairVector<int, tagLineCol>* special);
    virtual void ShiftPart(int side, cascade::Shifts* shifts);
    virtual bool FillPart(int side, cascade::Shifts* shifts);
    virtual bool FillPart(Cells* cells);
    virtual void StepPartProcess(bool make);
    /// The board has settled, which is going to be reported. Here the owner may mark cells, and the cascade goes on.
    virtual void JudgePartProcess() {}

    /// Steps all pieces, and when none moves, the cascade. Answers UPDATE_ING, UPDATE_STEP after a step, or with `stop`
    /// UPDATE_END without one.
    virtual int Update(double dt, bool stop);
    /// Finds the cell under the point and tells whether its piece was hit; one that moves only with `moving`.
    virtual bool Touch(CFPoint p, bool moving);

    CFRect GetObjectViewArea() const { return BoardArea(GetLine(), GetCol()); }
    CFRect GetArea_Part(int line, int col) const { return CellArea(line, col); }
    // Fill a record with the piece where it is now, and answer that area. The flip word gets the cell's check word.
    // Without a piece the record is cleared, and the rectangle empty.
    CFRect GetObjectView_Part(int line, int col, tagObjectView* view);
    CFRect GetObjectView_Part(int index, tagObjectView* view);
    // The same in another place and at rest, with type and check word of `m_cPrevType`.
    CFRect GetObjectView_Part_Prev(int line, int col, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap);
    CFRect GetObjectView_Part_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap);

    // Seconds.
    double m_dFillTime;     ///< Only noted in the path of new pieces.
    double m_dClearDelay;   ///< For which a cleared piece fades out, and one with a new kind waits.
    double m_dMoveTime;     ///< Of each glide; with 0 they run at the speed.
    float m_fMoveVelocity;  ///< Design units a second.

    int m_nShiftDirect;          ///< Where pieces slide to.
    int m_nStepMode;             ///< 1 slides and refills. 0 clears in place and gives listed pieces new kinds.
    bool m_bMove;                ///< Some piece moved, waited or turned in the last update.
    bool m_bShift;               ///< Pieces have slid since the board settled last.
    tagLineCol m_tTouchLineCol;  ///< The cell under the last touch.
    tagProcess m_tStep;          ///< What `StepPlay` starts.

private:
    CPart* PieceAt(tagLineCol cell) const;
    void SlideAndFill();
    static CFRect FillPrevView(CPart const* piece, tagType const* word, int check, tagObjectView* view,
                               tagCells const& cells);
};
