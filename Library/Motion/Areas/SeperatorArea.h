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

    // The same for sets of chips that are kept apart from their amount.

    /// Makes `chips` the pile of the amount.
    static void MakePile(CMoveAreas& chips, CSeperatorToInfo& amount);
    /// Adds a chip for each part of the split, from a random place in `from` to the like one in `to`.
    static void FlyIn(CMoveAreas& chips, CSeperator const& split, CFPoint size, CFRect from, CFRect to);
    static void Fly(CMoveArea& chip, CFPoint goal);

    CSeperatorToInfo m_cSeperator;
};
