/*
 * Manages the chips of the pot, those flying to it and the stacks of the seats. A bet goes to a
 * seat's stack or straight to the pot; MoveSeperatorChip sends the stacks to the pot, and MoveChip
 * sends the pot's pile away. Update steps all flights and rebuilds the pile from cPotSeperator,
 * whose amount changes as soon as chips set out. bCollect tells it that the stacks are being
 * collected and are not bets that should stay.
 */
#include "Games/Poker/Table/Chip.h"

#include <algorithm>

void CChip::CreateChip(CFRect pot, CFPoint gap, CFPoint size) {
    // The set-up appends units and lines to those of an earlier game.
    cPotSeperator.FreeSeperator();
    cPotSeperator.ClearFPosInfo();
    cPotSeperator.SetSeperatorToInfo(pot, gap, size);
    cChipSeperator.FreeSeperator();
    cChipSeperator.MakeSeperatorMax();
    vSeatChips.DelVector();
}

void CChip::AddChipArea(CFRect area, CFPoint gap, CFPoint size) {
    CSeperatorArea* stack = nullptr;
    // The present count is the key, so stacks are numbered from 0 in the order of the calls, and
    // AddChip finds one by its seat. Areas must therefore be added in the order of the seats.
    if (vSeatChips.AddVector(vSeatChips.TotalVector(), &stack) >= 0) stack->CreateSeperatorArea(area, gap, size);
}

void CChip::SetChip(long long amount) {
    cPotSeperator.MakeSeperator(amount);
    MakeChip();
}

void CChip::AddChip(int seat, long long amount, CFRect from) {
    CSeperatorArea* stack = nullptr;
    if (vSeatChips.GetVectorPtr(seat, &stack)) stack->AddSeperatorArea(amount, from);
}

void CChip::AddChip(long long amount, CFRect from) {
    // The pot's amount changes now, but its pile is rebuilt only when Update finds this flight
    // finished. An earlier flight can be dropped below, since its amount is already counted.
    cPotSeperator.FluctuationSeperator(amount);
    cChipSeperator.SeperatorHeap(amount);
    cMoveChips.DelMoveAreas();
    CSeperatorArea::FlyIn(cMoveChips, cChipSeperator, cPotSeperator.m_cPosSize, from, cPotSeperator.m_cPosArea);
}

void CChip::MoveSeperatorChip(long long amount) {
    cPotSeperator.MakeSeperator(amount);
    for (auto const& [key, stack] : vSeatChips) {
        stack->MoveSeperatorArea(cPotSeperator.m_cPosArea);
        // Without chips nothing lands, and the next bet would be taken for collected.
        if (stack->TotalMoveAreas() > 0) bCollect = true;
    }
}

void CChip::MoveChip(CFRect to) {
    for (auto const& [key, chip] : *this) {
        CSeperatorArea::Fly(*chip, to.TopLeft() + CFPosInfo::FindPos_Random(to, chip->Size(), /*inRect=*/true));
    }
}

void CChip::MakeChip() { CSeperatorArea::MakePile(*this, cPotSeperator); }

void CChip::ClearChip() {
    DelMoveAreas();
    cMoveChips.DelMoveAreas();
    // The amount has to go too, or the next MakeChip would build the old pile again.
    cPotSeperator.ClearSeperatorToInfo();
    ClearSeperatorChip();
}

void CChip::ClearSeperatorChip() {
    for (auto const& [key, stack] : vSeatChips) stack->ClearSeperatorArea();
    bCollect = false;
}

bool CChip::Update(double dt) {
    // The pile itself moves only after MoveChip, and once it has arrived it is deleted.
    if (IsTransInfoMgr() && !CMoveAreas::Update(dt)) DelMoveAreas();
    // Read before the flights below are stepped, so the answer describes the state before them.
    bool const chipsFly = IsMove();
    if (!chipsFly && !IsMoves() && !bCollect) return false;

    if (!cMoveChips.Update(dt)) {
        cMoveChips.DelMoveAreas();
        MakeChip();
    }
    for (auto const& [key, stack] : vSeatChips) {
        // While collecting, a stack that has arrived vanishes at once; otherwise it stays where it
        // landed, as the seat's bet.
        if (!stack->Update(dt) && bCollect) stack->ClearSeperatorArea();
    }
    // Collecting is over only when no stack moves any more. ClearSeperatorChip also resets the
    // flag, so that the next bets stay in front of their seats.
    if (bCollect && !IsMoves()) {
        ClearSeperatorChip();
        MakeChip();
    }
    return chipsFly;
}

bool CChip::IsMoves() {
    return std::ranges::any_of(vSeatChips, [](auto const& entry) { return entry.second->IsTransInfoMgr(); });
}

int CChip::GetObjectViewChipMoveTotal() const {
    int total = 0;
    for (auto const& [key, stack] : vSeatChips) total += stack->GetObjectViewTotal();
    return total;
}

// One group takes both the flight to the pot and the seats' stacks, and the answer adds up their
// counts.
int CChip::MakeObjectViewMgrMove(CObjectViewMgr* group) const {
    int total = cMoveChips.MakeObjectViewMgr(group, /*reverse=*/false);
    for (auto const& [key, stack] : vSeatChips) total += stack->AddMakeObjectViewMgr(group, /*reverse=*/false);
    return total;
}
