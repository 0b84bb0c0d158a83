#pragma once

#include "Games/Pipe/Pipe.h"
#include "Library/Motion/Touch/TouchMove.h"

/// The piece under the finger. It is none while the type word is 0.
class CPipeTouch : public CTouchMove {
public:
    CPipeTouch() { InitPipeTouch(); }

    void InitPipeTouch();
    void FreePipeTouch() {}
    void Clear() override;

    /// Whether the piece was lifted from the board, and from that cell.
    bool IsUsable() const { return m_tLineCol.IsUsable(); }
    bool IsLineCol(int line, int col) const { return IsLineCol({line, col}); }
    bool IsLineCol(tagLineCol cell) const { return IsUsable() && m_tLineCol == cell; }

    /// Carries a copy of a piece from that cell, or from elsewhere for (-1, -1). Null changes nothing.
    void SetPipeTouch(CPipe const* piece, int line, int col);
    void SetPipeTouch(int type, float angle, int line, int col);

    /// Fills the record, and the opening grid unless that is null. Answers the area, which is empty without a record.
    CFRect GetObjectView_Touch(tagObjectView* view, CTDLineCol<int>* grid);
    /// The same, but hidden while the finger is in `home`.
    CFRect GetObjectView_Touch(tagObjectView* view, CFRect home, CTDLineCol<int>* grid);

    float m_fAngle;
    tagLineCol m_tLineCol;  ///< Where the piece was lifted; `kNoCell` when it comes from elsewhere.
};
