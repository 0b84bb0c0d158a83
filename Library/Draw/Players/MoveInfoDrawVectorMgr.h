#pragma once

#include "Library/Draw/Players/MoveKeyMgr.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// A list of quads that play the same keys: as a group that the first one leads, or each selected one by itself.
/// Names that the two bases share (`size`, `DelVector` ...) must be qualified.
class CMoveInfoDrawVectorMgr : public CVDrawImageVecTexInfo, public CMoveKeyMgr {
public:
    /// Removes quads and keys. The selection stays.
    void FreeMoveInfoDrawVectorMgr();
    CVDrawImageVecTexInfo* GetVDrawImageVecTexInfoPtr() { return this; }

    /// Appends all quads to the selection, and moves them as a group again.
    void AllSelect();
    /// Appends a quad, or removes what stands at that place of the SELECTION. Past the limit the oldest are dropped.
    void SetSelect(int index, bool select);
    void ClearSelect() { m_vSelected.DelVector(); }

    bool SetMoveInfoMgr(int index) override;
    bool SetMoveInfoMgr(int from, int to, double rate) override;
    using CMoveKeyMgr::SetMove;
    /// Moves all quads and keys by the same step, and returns it.
    virtual CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild);
    /// Applies another's key to the quads.
    virtual CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                            bool rebuild);

    /// How many quads can be selected. With 0 all move as a group.
    int m_nSelectLimit = 0;
    CTVector<int> m_vSelected;  ///< In the order of selecting. May repeat.

protected:
    tagDrawInfo const* LeadQuad() const override {
        return CVDrawImageVecTexInfo::empty() ? nullptr : &CVDrawImageVecTexInfo::front();
    }

private:
    bool MoveQuads();
};
