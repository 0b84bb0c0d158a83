#pragma once

#include "Library/Base/Geometry/Seperator.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Motion/Areas/MoveAreas.h"
#include "Library/Motion/Areas/SeperatorArea.h"

/// The money on the table as chips of powers of ten; that of 10^k has the type k + 1. The areas of the base are the
/// pot.
class CChip : public CMoveAreas {
public:
    void InitChip() {}
    void FreeChip() {}
    /// Places the pot and removes the seats' stacks. `gap` is the step from one chip of a stack to the next.
    void CreateChip(CFRect pot, CFPoint gap, CFPoint size);
    /// Adds the stack of a seat.
    void AddChipArea(CFRect area, CFPoint gap, CFPoint size);

    /// Shows that amount in the pot.
    void SetChip(long long amount);
    /// Chips fly from somewhere in `from` to a seat's stack, or into the pot.
    void AddChip(int seat, long long amount, CFRect from);
    void AddChip(long long amount, CFRect from);
    /// All stacks fly into the pot, which then has that amount.
    void MoveSeperatorChip(long long amount);
    /// The pot flies to the winner and is gone.
    void MoveChip(CFRect to);
    void MakeChip();
    void ClearChip();
    void ClearSeperatorChip();

    using CMoveAreas::Update;
    /// Whether chips still fly into the pot.
    bool Update(double dt) override;
    bool IsMove() { return cMoveChips.IsTransInfoMgr(); }
    /// Whether any stack's chips move.
    bool IsMoves();

    /// The number of chips in all stacks.
    int GetObjectViewChipMoveTotal() const;
    /// The records of the flying chips, and then those of the stacks. Returns their number.
    int MakeObjectViewMgrMove(CObjectViewMgr* group) const;

    CSeperatorToInfo cPotSeperator;
    CSeperator cChipSeperator;  ///< Splits what flies into the pot.
    CMoveAreas cMoveChips;
    CTPairPVector<int, CSeperatorArea> vSeatChips;
    bool bCollect = false;  ///< The stacks are on their way into the pot.
};
