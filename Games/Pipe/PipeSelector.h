#pragma once

#include "Games/Pipe/Pipe.h"
#include "Library/Motion/Boards/PartLineCol.h"

enum PIPESELECTOR : int {
    PIPESELECTOR_UNFIXED = 1,    ///< A queue, from which the spare piece is taken and replaced by the last one.
    PIPESELECTOR_SELECTALL = 2,  ///< Any piece can be taken, and a new one comes.
    PIPESELECTOR_VERTICAL = 4,
};

/// The strip from which the player takes pieces. With neither of the first two flags it is fixed: one piece of each
/// type, which are chosen and stay.
class CPipeSelector : public CPartLineCol, public tagProcess {
public:
    CPipeSelector() { InitPipeSelector(); }

    void InitPipeSelector();
    void FreePipeSelector() {}
    /// Makes a strip of `count` pieces, of 4 when it is unfixed, and deals them.
    bool CreatePipeSelector(int flags, CFPoint origin, CFPoint size, CFPoint gap, int count);
    /// Deals all pieces anew, with `turn` at random angles.
    void MakeSelector(bool turn);

    bool IsUnFixed() const { return m_nFlags & PIPESELECTOR_UNFIXED; }
    bool IsSelectAll() const { return m_nFlags & PIPESELECTOR_SELECTALL; }
    bool IsVertical() const { return m_nFlags & PIPESELECTOR_VERTICAL; }

    /// The type of the piece to be placed, and its angle; -1 and 0 when none is selected. With `take` it is used up.
    int GetSelector(float& angle, bool take);
    /// Selects a piece.
    void TouchPos(int line, int col);
    using CPartLineCol::Touch;
    /// Whether a piece was hit, which is then selected.
    bool Touch(CFPoint point);

    /// Selection and marks go with the pieces that slide.
    void ShiftPart(int side, cascade::Shifts* shifts) override;
    using CPartLineCol::Update;
    /// Answers UPDATE_END at the end of the strip's own clock, UPDATE_ING while that runs, else 0.
    int Update(double dt);

    /// The spare piece, visible only when the strip is unfixed.
    CFRect GetObjectView_Selector(tagObjectView* view, CTDLineCol<int>* grid);
    CFRect GetObjectView_Selector(int index, tagObjectView* view, CTDLineCol<int>* grid);
    int GetObjectViewTotal_Selector() const { return TotalLineCol(); }

    int m_nFlags;  ///< PIPESELECTOR_ bits.
    CTDArray<CPipe> m_cPieces;
    int m_nSelected;  ///< -1 for none.
    /// The piece to be placed next; when the strip isn't unfixed, a copy of the selected one.
    CPipe m_cSpare;

private:
    /// The cell of a piece; that of the spare one is past the last.
    tagLineCol CellOf(int index) const { return IsVertical() ? tagLineCol(0, index) : tagLineCol(index, 0); }
    void MarkTaken(int index);
    int SlidesTo(int index);
    CFRect ViewPiece(CPipe& piece, tagObjectView& view, CTDLineCol<int>* grid);
};
