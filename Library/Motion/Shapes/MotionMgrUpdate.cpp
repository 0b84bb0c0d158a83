// CMotionMgr: the game step, its bookkeeping and the appear clock.
#include <algorithm>

#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionClash.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

/// Whether `a` has come at least as far as `b` on one of the axes of travel.
bool IsAhead(CFPoint a, CFPoint b, int moveEdge) {
    CFPoint const way = CFPoint().EdgeDirect(moveEdge);
    CFPoint const lead = (a - b) * way;
    return (way.x != 0 && lead.x >= 0) || (way.y != 0 && lead.y >= 0);
}

}  // namespace

bool CMotionMgr::RemoveIfEnded(Member const& member, int status, int bombMask) {
    bool const ended = status & MOTIONUPDATE_DELETE;
    bool const bombed = (status & MOTIONUPDATE_BOMB) && member.motion->IsAndAction(bombMask);
    if (!ended && !bombed) return false;
    Remove(ended ? MOTIONMESSAGE_REMOVE : MOTIONMESSAGE_BOMB, member);
    return true;
}

void CMotionMgr::UpdateOnly(double dt, int bombMask) {
    Walk([&](Member const& member) {
        int const status = member.motion->UpdateMotion(dt);
        if (RemoveIfEnded(member, status, bombMask)) return true;
        if (status & MOTIONUPDATE_UNFREEZE) Report(MOTIONMESSAGE_UNFREEZE, member);
        return false;
    });
}

void CMotionMgr::UpdateMotion(double dt, int outSides, int clashSides, int bombMask) {
    Walk([&](Member const& member) {
        CMotion* const motion = member.motion;
        int const status = motion->UpdateMotion(dt);
        if (RemoveIfEnded(member, status, bombMask)) return true;
        if (motion->IsOutArea(m_rtArea, outSides) && !motion->IsDelete()) {
            Remove(MOTIONMESSAGE_OUTAREA, member);
            return true;
        }
        if (CMotionClash::Clash(motion, m_rtArea, clashSides)) {
            Report(MOTIONMESSAGE_EDGECLASH, member);
            if (!Holds(member)) return false;
        }
        MakeMoveEdge(member.index, motion);
        MakeMoveType(member.index, motion);
        if (status & MOTIONUPDATE_UNFREEZE) Report(MOTIONMESSAGE_UNFREEZE, member);
        return false;
    });
    // No member was left to start the books afresh.
    if (IsEmptyMotionMgr()) ClearBooks();
}

// The appear clock

void CMotionMgr::UpdateAppear(double dt, double rate, int outSides, int clashSides, int bombMask) {
    if (!m_tAppear.IsProcess()) return;
    UpdateMotion(dt, outSides, clashSides, bombMask);
    Appear(dt, rate, true);
}

void CMotionMgr::Appear(double dt, double rate, bool make) {
    if (!m_tAppear.IsUpdateToEnd(dt)) return;
    SendDBBaseMessage(MOTIONMESSAGE_APPEAREND, 0);
    if (make) UpdateMotionMgr(rate);
}

void CMotionMgr::AppearType(double dt, double rate, CFPoint pos) {
    if (!m_tAppear.IsUpdateToEnd(dt) || m_vAppearType.IsEmpty()) return;
    AddMotionMgr(m_vAppearType.front(), pos, rate);
    m_vAppearType.DelBeginVector();
    if (!m_vAppearType.IsEmpty() && !m_tAppear.IsProcess()) m_tAppear.Play(0);
}

// Bookkeeping

int CMotionMgr::MakeMoveEdge() {
    m_nMoveEdge = m_cVelocity.RandomVelocity().DirectPos();
    return m_nMoveEdge;
}

void CMotionMgr::MakeMoveEdge(int index, CMotion* member) {
    if (!member || m_nMoveEdge == 0) return;
    if (index == 0) m_cEdgeOrder.DelVector();
    CFPoint const pos = member->Pos();
    auto const behind = std::find_if(m_cEdgeOrder.begin(), m_cEdgeOrder.end(),
                                     [&](auto const& entry) { return IsAhead(pos, entry.second, m_nMoveEdge); });
    m_cEdgeOrder.emplace(behind, member->GetBaseID(), pos);
}

void CMotionMgr::MakeMoveType() { m_cTypeCount.CreateArray(GetTypeCnt(), 0); }

void CMotionMgr::MakeMoveType(int index, CMotion* member) {
    if (!member) return;
    if (index == 0) m_cTypeCount.SetTType(0);
    m_cTypeCount.IncreaseTType(member->Type() - 1, 1);
}

void CMotionMgr::ClearBooks() {
    m_cEdgeOrder.DelVector();
    m_cTypeCount.SetTType(0);
}
