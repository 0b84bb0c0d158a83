/*
 * Lays out an amount as chips and lets chips fly between rectangles. The split in m_cSeperator
 * decides what is shown: a plain set or add rebuilds the pile from it at once, while the forms
 * with a rectangle put flying chips on top of those that lie there. Update runs the flights and,
 * after the last, drops the chips and builds the pile from the split again. CreateSeperatorArea
 * gives the layout for this, so it goes first.
 */
#include "Library/Motion/Areas/SeperatorArea.h"

#include "Library/Base/Alpha.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

void PlaceChip(CMoveArea& chip, int unit, CFPoint corner, CFPoint size) {
    constexpr float kTilt = 1;
    chip.SetMoveArea(unit + 1, CFRect(corner, size), 1, 1, kTilt, kOpaqueAlpha);
}

}  // namespace

void CSeperatorArea::CreateSeperatorArea(CFRect area, CFPoint diff, CFPoint size) {
    // The set-up appends units and lines to those of an earlier one.
    m_cSeperator.FreeSeperator();
    m_cSeperator.ClearFPosInfo();
    m_cSeperator.SetSeperatorToInfo(area, diff, size);
    m_cSeperator.SetInsertType(InsertType_LineColLeftTop, InsertType_DiffToBoth);
}

void CSeperatorArea::ClearSeperatorArea() {
    DelMoveAreas();
    m_cSeperator.ClearSeperatorToInfo();
}

void CSeperatorArea::SetSeperatorArea(long long amount) {
    m_cSeperator.MakeSeperator(amount);
    MakeSeperatorArea();
}

void CSeperatorArea::AddSeperatorArea(long long amount) {
    m_cSeperator.FluctuationSeperator(amount);
    MakeSeperatorArea();
}

void CSeperatorArea::SetSeperatorArea(long long amount, CFRect from) {
    m_cSeperator.MakeSeperator(amount);
    MakeSeperatorArea(from);
}

void CSeperatorArea::AddSeperatorArea(long long amount, CFRect from) {
    long long const before = m_cSeperator.GetSeperate();
    // Splits the added amount alone, so that only its chips take off: with 120 there and 50 added,
    // chips for 50 fly, and the split is then set to 170.
    SetSeperatorArea(amount, from);
    // For the pile once they have landed.
    m_cSeperator.MakeSeperator(before + amount);
}

void CSeperatorArea::Fly(CMoveArea& chip, CFPoint goal) {
    // One that is on its way turns where it is.
    chip.Pause();
    // The new way is measured from the present corner, so what is left of an earlier flight has to
    // go first.
    chip.ClearTransInfoMgr();
    CFPoint const way = goal - chip.TopLeft();
    chip.AddTransInfoMgr(gtResizeInfo.MoveSetTime(way), way, 1, 1, 0, kOpaqueAlpha, 0);
    chip.Play(0, 0, 0);
}

void CSeperatorArea::MakePile(CMoveAreas& chips, CSeperatorToInfo& amount) {
    CTPairVector<int, CFPoint> parts;
    amount.MakeSeperatorFrom(&parts, /*inRect=*/false);
    int index = 0;
    for (auto const& [unit, corner] : parts) {
        CMoveArea* chip = nullptr;
        if (chips.AddOverMoveAreas(index++, &chip)) PlaceChip(*chip, unit, corner, amount.m_cPosSize);
    }
    // Areas are reused by index and the surplus goes: from 5 chips to 3, areas 0 to 2 are set anew
    // and 3 to 4 deleted.
    chips.DelMoveAreas(index, chips.TotalMoveAreas() - 1);
}

void CSeperatorArea::FlyIn(CMoveAreas& chips, CSeperator const& split, CFPoint size, CFRect from, CFRect to) {
    for (int i = 0; i < split.GetHeapTotal(); ++i) {
        int unit = 0;
        CMoveArea* chip = nullptr;
        if (!split.GetHeap(i, unit) || chips.AddMoveAreas(&chip) < 0) continue;
        PlaceChip(*chip, unit, from.TopLeft() + CFPosInfo::FindPos_Random(from, size, /*inRect=*/true), size);
        Fly(*chip, to.IdenticalRate(from, chip->TopLeft()));
    }
}

void CSeperatorArea::MakeSeperatorArea() { MakePile(*this, m_cSeperator); }

void CSeperatorArea::MakeSeperatorArea(CFRect from) {
    FlyIn(*this, m_cSeperator, m_cSeperator.m_cPosSize, from, m_cSeperator.m_cPosArea);
}

void CSeperatorArea::MoveSeperatorArea(CFRect to) {
    // The layout's own area doesn't change, so the rebuild in Update puts the pile back there.
    for (auto& [key, chip] : *this) Fly(*chip, to.IdenticalRate(m_cSeperator.m_cPosArea, chip->TopLeft()));
}

bool CSeperatorArea::Update(double dt) {
    // Keeps a pile at rest from being rebuilt on every call.
    if (!IsTransInfoMgr()) return false;
    if (CMoveAreas::Update(dt)) return true;
    DelMoveAreas();
    MakeSeperatorArea();
    return false;
}
