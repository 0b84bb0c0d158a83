// CMotionMgr: contacts and the exchange of eigen amounts.
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

// Finds the members that touch a single motion or the members of another manager, and lets each
// contact start an action and be reported to the owner. The ForEachContact templates do the
// search, and the Contact and ContactEigen methods pass them what is to happen to a pair. The
// eigen forms also let both sides take in each other's amount and report those that become full. A
// report may remove members, so a member is tested with Holds before it is used after one.
bool IsLive(CMotion* motion) { return motion && !motion->IsDelete(); }

bool Touches(CMotion& motion, CMotion& other, bool sameType) {
    return (!sameType || motion.Type() == other.Type()) && motion.IsContact(&other);
}

/// A timer that already runs for the action is not restarted.
void PlayAction(CMotion& motion, double time, int action) {
    if (!motion.IsAndAction(action)) motion.PlayTimer(time, 0, action);
}

/// True when the motion is full afterwards.
bool TakeIn(CMotion& motion, float worth, double time, int action) {
    // An amount that doesn't fill the motion is taken in without an action.
    if (!motion.AddEigenValue(worth)) return false;
    PlayAction(motion, time, action);
    return true;
}

}  // namespace

template <class Touch>
bool CMotionMgr::ForEachContact(CMotion* other, bool sameType, Touch touch) {
    bool touched = false;
    // The total is read anew on each pass, since `touch` reports to the owner, which may change
    // the members meanwhile.
    for (int index = 0; other && index < TotalVector(); ++index) {
        Member const member = MemberAt(index);
        if (!IsLive(member.motion) || !Touches(*member.motion, *other, sameType)) continue;
        touched = true;
        touch(member);
    }
    return touched;
}

/// A member that is live when its turn comes meets all the others, even if the first of them dooms it.
template <class Touch>
void CMotionMgr::ForEachContact(CMotionMgr* others, bool sameType, Touch touch) {
    for (int i = 0; others && i < TotalVector(); ++i) {
        Member const member = MemberAt(i);
        if (!IsLive(member.motion)) continue;
        // Holds ends the round as soon as a report has had the member removed from this manager.
        for (int j = 0; j < others->TotalVector() && Holds(member); ++j) {
            Member const other = others->MemberAt(j);
            if (IsLive(other.motion) && Touches(*member.motion, *other.motion, sameType)) touch(member, other);
        }
    }
}

// What one manager reports may make its owner change the other one: hence the tests with `Holds`.

void CMotionMgr::ReportContact(Member const& member, unsigned int otherID) {
    if (Holds(member)) SendDBBaseMessage(MOTIONMESSAGE_ADDEIGEN, member.index, {member.id, otherID});
}

void CMotionMgr::FeedEigen(Member const& member, float worth, double time, int action) {
    if (Holds(member) && TakeIn(*member.motion, worth, time, action)) Report(MOTIONMESSAGE_EIGENFULL, member);
}

// Only the members play the action; `other` is merely named in the report.
bool CMotionMgr::Contact(CMotion* other, bool sameType, double time, int action) {
    return ForEachContact(other, sameType, [&](Member const& member) {
        PlayAction(*member.motion, time, action);
        ReportContact(member, other->GetBaseID());
    });
}

bool CMotionMgr::ContactEigen(CMotion* other, bool sameType, double time, int action) {
    if (!IsLive(other)) return false;
    return ForEachContact(other, sameType, [&](Member const& member) {
        // Read before the report, after which the member may no longer exist.
        float const worth = member.motion->GetEigenValue();
        ReportContact(member, other->GetBaseID());
        if (TakeIn(*other, worth, time, action)) {
            // `other` is not looked up as a member here, so the index sent is 0 and the IDs tell
            // who filled whom.
            SendDBBaseMessage(MOTIONMESSAGE_EIGENFULL, 0, {member.id, other->GetBaseID()});
        }
        FeedEigen(member, other->GetEigenValue(), time, action);
    });
}

void CMotionMgr::Contact(CMotionMgr* others, bool sameType, double time, int action) {
    ForEachContact(others, sameType, [&](Member const& member, Member const& other) {
        PlayAction(*member.motion, time, action);
        ReportContact(member, other.id);
        others->ReportContact(other, member.id);
    });
}

void CMotionMgr::ContactEigen(CMotionMgr* others, bool sameType, double time, int action) {
    ForEachContact(others, sameType, [&](Member const& member, Member const& other) {
        // Both amounts are read before the first report and before either side takes anything in,
        // so neither depends on the order of the calls below.
        float const worth = member.motion->GetEigenValue();
        float const otherWorth = other.motion->GetEigenValue();
        ReportContact(member, other.id);
        others->ReportContact(other, member.id);
        others->FeedEigen(other, worth, time, action);
        FeedEigen(member, otherWorth, time, action);
    });
}
