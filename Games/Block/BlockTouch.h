#pragma once

#include "Library/Motion/Areas/MoveArea.h"
#include "Library/Motion/Touch/TouchTrans.h"

/// The block that a child has picked up. It follows the finger, casts a shadow, and flies to its place when let go.
///
///     CreateBlockTouch, TouchDiffDown  ->  TouchDiffMove ...  ->  TouchDiffUp, MakeTransInfo  ->  Update ...
///
/// The flight ends with BPROCESSMESSAGE_END, sent from within `Update`. While the delegate handles it, the area is
/// still where the block came down; then the delegate calls `ClearBlockTouch`. The type word is that of the picked
/// block, with a BLOCKEVENT_ code as its Event byte.
class CBlockTouch : public CTouchTrans {
public:
    /// For `IsMoveAct`: the flight goes into the outline.
    static constexpr int kOntoOutline = 1;

    CBlockTouch() { InitBlockTouch(); }
    ~CBlockTouch() override { FreeBlockTouch(); }

    void InitBlockTouch() {}
    void FreeBlockTouch() {}
    /// `type` is a whole type word; the angle is in degrees.
    void CreateBlockTouch(int type, CFRect area, float scaleX, float scaleY, float angle);
    /// Leaves neither block nor shadow. A flight has to be stopped first.
    void ClearBlockTouch();

    int TouchDiffDown(CFPoint point, double time, double time2) override;
    int TouchDiffMove(CFPoint point, double time, double time2) override;
    int TouchDiffUp(CFPoint point, double time, double time2) override;
    int TouchDiffDown(int id, CFPoint point, double time, double time2) override;
    int TouchDiffMove(int id, CFPoint point, double time, double time2) override;
    int TouchDiffUp(int id, CFPoint point, double time, double time2) override;

    /// Shrinks to its true size and flies until its centre is on `target`: 0.25 s, and 0.2 s more to settle into an
    /// outline.
    void MakeTransInfo(CFPoint target, bool ontoOutline);
    /// Swells, and lands on `target` with a bounce, at that scale and angle.
    void MakeTransInfo(CFPoint target, float scaleX, float scaleY, float angle);

    void TransInfoUpdate(tagTransInfo change) override;
    int EndUpdate() override;

    CMoveArea m_cShadow;
    CFPoint m_cShadowOffset;  ///< From the block's centre: as much as the block is enlarged.

private:
    void PlaceShadow();
    /// Places the shadow when a handler took its touch, and hands the result on.
    int DragShadow(int touchResult);
};
