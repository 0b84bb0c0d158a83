// CMotionMgr: what members do to each other and to shapes elsewhere.
#include "Library/Base/Geometry/AreaArray.h"
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionClash.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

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
    if (!motion.AddEigenValue(worth)) return false;
    PlayAction(motion, time, action);
    return true;
}

}  // namespace

template <class Touch>
bool CMotionMgr::ForEachContact(CMotion* other, bool sameType, Touch touch) {
    bool touched = false;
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

bool CMotionMgr::Contact(CMotion* other, bool sameType, double time, int action) {
    return ForEachContact(other, sameType, [&](Member const& member) {
        PlayAction(*member.motion, time, action);
        ReportContact(member, other->GetBaseID());
    });
}

bool CMotionMgr::ContactEigen(CMotion* other, bool sameType, double time, int action) {
    if (!IsLive(other)) return false;
    return ForEachContact(other, sameType, [&](Member const& member) {
        float const worth = member.motion->GetEigenValue();
        ReportContact(member, other->GetBaseID());
        if (TakeIn(*other, worth, time, action)) {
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
        float const worth = member.motion->GetEigenValue();
        float const otherWorth = other.motion->GetEigenValue();
        ReportContact(member, other.id);
        others->ReportContact(other, member.id);
        others->FeedEigen(other, worth, time, action);
        FeedEigen(member, otherWorth, time, action);
    });
}

// Range, collisions and cells

void CMotionMgr::Range(int kind, CFPoint point, float range, double time, int action) {
    for (int index = 0; index < TotalVector(); ++index) {
        Member const member = MemberAt(index);
        if (!IsLive(member.motion) || !CMotionClash::IsInRange(kind, member.motion, point, range)) continue;
        PlayAction(*member.motion, time, action);
        SendDBBaseMessage(MOTIONMESSAGE_RANGE, index, {member.id, static_cast<unsigned>(kind)});
    }
}

/// Calls `meet` for each two members, the earlier one first.
template <class Meet>
void CMotionMgr::ForEachPair(bool sameType, Meet meet) {
    for (int i = 0; i < TotalVector(); ++i) {
        Member const member = MemberAt(i);
        for (int j = i + 1; member.motion && j < TotalVector() && Holds(member); ++j) {
            Member const other = MemberAt(j);
            if (other.motion && (!sameType || member.motion->Type() == other.motion->Type())) meet(member, other);
        }
    }
}

void CMotionMgr::Clash(bool sameType, int action) {
    auto const report = [this](Member const& member, Member const& other) {
        if (Holds(member)) SendDBBaseMessage(MOTIONMESSAGE_CLASH, member.index, {member.id, other.id});
    };
    ForEachPair(sameType, [&](Member const& member, Member const& other) {
        if (!CMotionClash::Clash(member.motion, other.motion)) return;
        member.motion->SetInsertAction(action);
        other.motion->SetInsertAction(action);
        report(member, other);
        report(other, member);
    });
}

void CMotionMgr::Limit(CFPoint gap, bool sameType) {
    ForEachPair(sameType, [&](Member const& member, Member const& other) {
        other.motion->AreaLimitOut(member.motion->Area(), member.motion->Pos(), gap);
    });
}

static_assert(kAreaTakesIn == MOTIONACTION_DELETE);

void CMotionMgr::CheckTArea(CTArea<CTDArray<int>>* grid) {
    if (!grid) return;
    for (auto const& [key, motion] : *this) {
        if (!IsLive(motion)) continue;
        for (int cell = 0; cell < grid->TotalVector(); ++cell) {
            int action = 0;
            if (grid->IsInArea(cell, motion->Type(), motion->Area(), action)) motion->PlayTimer(0, action);
        }
    }
}
