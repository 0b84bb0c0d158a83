#pragma once

#include "Library/Base/Geometry/Seperator.h"
#include "Library/Motion/Areas/MoveAreas.h"

/// An amount as a pile of chips, one area each, whose type is the index of its unit plus 1.
///
///     pile.CreateSeperatorArea(area, diff, chipSize);
///     pile.SetSeperatorArea(120);
///     pile.AddSeperatorArea(50, purse);  // The new chips fly over from there,
///     pile.Update(dt);                   // and then it is one pile.
class CSeperatorArea : public CMoveAreas {
public:
    ~CSeperatorArea() override { FreeSeperatorArea(); }

    void InitSeperatorArea() {}
    void FreeSeperatorArea() {}

    /// `diff` is the step from one chip to the next. Chips there are stay until the next pile.
    void CreateSeperatorArea(CFRect area, CFPoint diff, CFPoint size);
    /// No amount and no chips.
    void ClearSeperatorArea();

    void SetSeperatorArea(long long amount);
    void AddSeperatorArea(long long amount);
    // The same with chips that fly in from random places in `from`. What lies there already stays until they land.
    void SetSeperatorArea(long long amount, CFRect from);
    void AddSeperatorArea(long long amount, CFRect from);
    /// Sends all chips to the same places in another rectangle. When the last one is there, the pile is back.
    void MoveSeperatorArea(CFRect to);

    /// Makes the areas of the pile.
    void MakeSeperatorArea();
    /// Adds the chips that fly in.
    void MakeSeperatorArea(CFRect from);

    using CMoveAreas::Update;
    /// Whether a chip still flies.
    bool Update(double dt) override;

    CSeperatorToInfo m_cSeperator;

private:
    static void Fly(CMoveArea& chip, CFPoint goal);
    void PlaceChip(CMoveArea& chip, int unit, CFPoint corner) const;
};
