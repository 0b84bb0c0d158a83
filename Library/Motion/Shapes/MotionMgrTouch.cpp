// CMotionMgr: taking, dragging and dropping members.
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionMgr.h"

// Passes a touch on to the members and tells the owner when one is grabbed, dragged or dropped.
// TouchDown keeps the first member that accepts in m_pTouch, and TouchMove and TouchUp then deal
// with that one alone; with none kept, they offer the point to the members in turn until one
// accepts. The kept pointer is looked up among the members before use, since a report may have
// removed its member.
CMotionMgr::Member CMotionMgr::TakenMember() const {
    return m_pTouch ? MemberAt(FindTypeBeginVector(m_pTouch)) : Member();
}

/// Reports a drag or a drop, and removes the member when that has taken it out of bounds.
void CMotionMgr::ReportDrag(unsigned int code, Member const& member, bool taken, CFRect bounds) {
    // A taken member is reported with index and key 0, so the owner has to go by the ID.
    int const value = taken ? 0 : member.index;
    tagHyperUInt const payload(member.id, taken ? 0 : member.key);
    SendDBBaseMessage(code, value, payload);
    if (Holds(member) && member.motion->IsOutArea(bounds)) Remove(MOTIONMESSAGE_REMOVE, value, payload, member);
}

void CMotionMgr::TouchDown(CFPoint point, bool drag) {
    m_pTouch = nullptr;
    for (int index = 0; index < TotalVector(); ++index) {
        Member const member = MemberAt(index);
        if (!member.motion || !member.motion->TouchDown(point, drag)) continue;
        if (member.motion->IsTouchSetMove()) Report(MOTIONMESSAGE_TOUCHDOWN, member);
        // The owner may have removed the member in answer to the report, and then no pointer to it
        // is kept.
        if (Holds(member)) m_pTouch = member.motion;
        return;
    }
}

void CMotionMgr::TouchMove(CFPoint point, CFRect bounds) {
    auto const drag = [&](Member const& member, bool taken) {
        if (!member.motion || !member.motion->TouchMove(point)) return false;
        if (member.motion->IsTouchSetMove()) ReportDrag(MOTIONMESSAGE_DRAG, member, taken, bounds);
        return true;
    };
    if (m_pTouch) {
        drag(TakenMember(), true);
        return;
    }
    for (int index = 0; index < TotalVector(); ++index) {
        if (drag(MemberAt(index), false)) return;
    }
}

void CMotionMgr::TouchUp(CFPoint point, CFRect bounds, bool) {
    auto const release = [&](Member const& member, bool taken) {
        if (!member.motion) return false;
        bool const held = member.motion->IsTouchSetMove();
        if (!member.motion->TouchUp(point)) {
            member.motion->TouchClear();
            return false;
        }
        if (held) ReportDrag(MOTIONMESSAGE_BOMB, member, taken, bounds);
        return true;
    };
    if (m_pTouch) {
        release(TakenMember(), true);
        // Looked up a second time because the drop may have removed the member.
        if (CMotion* const stillThere = TakenMember().motion) stillThere->TouchClear();
        m_pTouch = nullptr;
        return;
    }
    // The member that accepts keeps its release state for the owner to read.
    for (int index = 0; index < TotalVector(); ++index) {
        if (release(MemberAt(index), false)) return;
    }
}
