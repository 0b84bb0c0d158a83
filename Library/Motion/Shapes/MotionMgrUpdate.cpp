// CMotionMgr: the game step, its bookkeeping and the appear clock.
#include <algorithm>

#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionClash.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

/// Whether `a` has come at least as far as `b` on one of the axes of `way`.
bool IsAhead(CFPoint a, CFPoint b, CFPoint way) {
    // Multiplying by the way makes a lead positive in the direction of travel: for a way of -1, x
    // = 10 against 30 gives -20 * -1 = 20, so 10 is ahead. A tie counts as ahead.
    CFPoint const lead = (a - b) * way;
    return (way.x != 0 && lead.x >= 0) || (way.y != 0 && lead.y >= 0);
}

}  // namespace

/// Which members a step removes and confines, apart from the sides it is called with, and what it writes down.
struct CMotionMgr::StepRules {
    // The books are m_cTypeCount, the members per type, and m_cEdgeOrder, the members sorted by
    // how far they have come.
    enum Books { kNone, kTypes, kTypesAndOrder };

    bool bombs = false;         ///< Removes those whose bomb goes off.
    bool dropsDeleted = false;  ///< Removes those outside even while they are being deleted.
    bool sparesAuto = false;    ///< Leaves those alone that bounce by themselves.
    bool keepsInside = false;
    Books books = kNone;

    // Only declared here, because the struct is still incomplete at this point and can't hold
    // initialised constants of its own type.
    static StepRules const kOnly, kFree, kInside, kLimitArea, kChain;
};

constexpr CMotionMgr::StepRules CMotionMgr::StepRules::kOnly{.bombs = true};
constexpr CMotionMgr::StepRules CMotionMgr::StepRules::kFree{.bombs = true, .books = kTypesAndOrder};
constexpr CMotionMgr::StepRules CMotionMgr::StepRules::kInside{
    .bombs = true, .sparesAuto = true, .keepsInside = true, .books = kTypesAndOrder};
// Leaves out the edge order, so members stepped this way are not sorted for ReceiverAt.
constexpr CMotionMgr::StepRules CMotionMgr::StepRules::kLimitArea{.bombs = true, .keepsInside = true, .books = kTypes};
constexpr CMotionMgr::StepRules CMotionMgr::StepRules::kChain{.dropsDeleted = true};

// What the caller of a step passes in, whereas StepRules holds what belongs to the kind of step.
// Fields that a step doesn't name stay zero.
struct CMotionMgr::StepLimits {
    int outSides = 0;
    int clashSides = 0;
    int bombMask = 0;
    CFPoint margin{};
};

struct CMotionMgr::Stepped {
    int status;                 ///< MOTIONUPDATE bits.
    CMotion* target = nullptr;  ///< The member is to be removed when it touches this.
};

template <class Step>
void CMotionMgr::StepAll(StepRules const& rules, StepLimits const& limits, Step step) {
    // Counts the members that get as far as the books, not the index: the first of them is booked
    // with 0, which makes MakeMoveEdge and MakeMoveType start afresh even if members before it
    // were removed.
    int booked = 0;
    Walk([&](Member const& member) {
        CMotion* const motion = member.motion;
        Stepped const stepped = step(member);
        // Comes before the clash test and the books, so a member removed here neither clashes nor
        // is counted.
        if (RemoveIfOver(member, stepped, rules, limits)) return true;
        if (!rules.sparesAuto || !motion->IsAuto()) {
            if (CMotionClash::Clash(motion, m_rtArea, limits.clashSides)) {
                Report(MOTIONMESSAGE_EDGECLASH, member);
                // The owner may have removed the member in answer to the clash, and then it must
                // not be touched again.
                if (!Holds(member)) return false;
            }
            if (rules.keepsInside) motion->AreaLimitIn(m_rtArea, limits.margin);
        }
        if (rules.books == StepRules::kTypesAndOrder) MakeMoveEdge(booked, motion);
        if (rules.books != StepRules::kNone) MakeMoveType(booked, motion);
        ++booked;
        // Reported last, since the owner may remove the member and nothing below uses it.
        if (stepped.status & MOTIONUPDATE_UNFREEZE) Report(MOTIONMESSAGE_UNFREEZE, member);
        return false;
    });
    // No member was left to start the books afresh.
    if (booked == 0 && rules.books != StepRules::kNone) ClearBooks();
}

// The first reason that applies decides the message, so a member is removed once even if its bomb
// goes off outside the area. True means that it was removed.
bool CMotionMgr::RemoveIfOver(Member const& member, Stepped stepped, StepRules const& rules, StepLimits const& limits) {
    CMotion& motion = *member.motion;
    if (stepped.status & MOTIONUPDATE_DELETE) {
        Remove(MOTIONMESSAGE_REMOVE, member);
    } else if (rules.bombs && (stepped.status & MOTIONUPDATE_BOMB) && motion.IsAndAction(limits.bombMask)) {
        Remove(MOTIONMESSAGE_BOMB, member);
    } else if (stepped.target && motion.IsContact(stepped.target)) {
        Remove(MOTIONMESSAGE_ADDEIGEN, member.index, {member.id, stepped.target->GetBaseID()}, member);
    } else if (motion.IsOutArea(m_rtArea, limits.outSides) && (rules.dropsDeleted || !motion.IsDelete())) {
        Remove(MOTIONMESSAGE_OUTAREA, member);
    } else {
        return false;
    }
    return true;
}

// The ways to step

void CMotionMgr::UpdateOnly(double dt, int bombMask) {
    StepAll(StepRules::kOnly, {.bombMask = bombMask},
            [&](Member const& member) { return Stepped{member.motion->UpdateMotion(dt)}; });
}

void CMotionMgr::UpdateMotion(double dt, int outSides, int clashSides, int bombMask) {
    StepAll(StepRules::kFree, {outSides, clashSides, bombMask},
            [&](Member const& member) { return Stepped{member.motion->UpdateMotion(dt)}; });
}

// A member for which `targetOf` finds nothing moves on plainly and can't be removed by contact,
// because its Stepped carries no target.
template <class TargetOf>
void CMotionMgr::StepTowards(TargetOf targetOf, double dt, float addPace, float range, bool turn,
                             StepLimits const& limits) {
    StepAll(StepRules::kFree, limits, [&](Member const& member) -> Stepped {
        CMotion& motion = *member.motion;
        CMotion* const target = targetOf(motion);
        if (!target) return {motion.UpdateMotion(dt)};
        return {motion.UpdateDirect(dt, target->Pos(), addPace, range, turn), target};
    });
}

void CMotionMgr::UpdateDirect(double dt, CMotion* target, float addPace, float range, bool turn, int outSides,
                              int clashSides, int bombMask) {
    StepTowards([target](CMotion const&) { return target; }, dt, addPace, range, turn,
                {outSides, clashSides, bombMask});
}

void CMotionMgr::UpdateDirect(double dt, CMotionMgr* targets, float addPace, float range, bool turn, int outSides,
                              int clashSides, int bombMask) {
    // Without a manager of targets the members don't move at all, not even plainly.
    if (!targets) return;
    auto const ownTarget = [targets](CMotion const& motion) {
        // Looked up by ID at every step, so no pointer to a target is kept from one step to the
        // next.
        return targets->MemberAt(targets->FindBeginVector(motion.GetDBaseID())).motion;
    };
    StepTowards(ownTarget, dt, addPace, range, turn, {outSides, clashSides, bombMask});
}

void CMotionMgr::UpdateDistance(double dt, CMotion* target, CFPoint distance, int clashSides, int bombMask) {
    StepAll(StepRules::kInside, {.clashSides = clashSides, .bombMask = bombMask}, [&](Member const& member) -> Stepped {
        CMotion& motion = *member.motion;
        // Circling is all the state bits together, so it comes before those that ask for one of them.
        if (target && motion.IsRotate()) return {motion.UpdateRotate(dt, target->Pos(), distance.Length(), true)};
        if (target && (motion.IsDistance() || motion.IsFixedPos())) {
            return {motion.UpdateDistance(dt, target->Pos(), distance)};
        }
        // Without a target, members set to circle or to keep a distance end up here too.
        return {motion.IsAuto() ? motion.UpdateAuto(dt, m_rtArea, CFPoint()) : motion.UpdateMotion(dt)};
    });
}

void CMotionMgr::UpdatePerpendicular(double dt, CFPoint direct, CFPoint point, int clashSides, int bombMask) {
    StepAll(StepRules::kInside, {.clashSides = clashSides, .bombMask = bombMask}, [&](Member const& member) -> Stepped {
        CMotion& motion = *member.motion;
        return {motion.IsAuto() ? motion.UpdateAuto(dt, m_rtArea, CFPoint())
                                : motion.UpdatePerpendicular(dt, direct, point)};
    });
}

void CMotionMgr::UpdateRotate(double dt, CFPoint center, float radius, bool side, int bombMask) {
    StepAll(StepRules::kFree, {.bombMask = bombMask},
            [&](Member const& member) { return Stepped{member.motion->UpdateRotate(dt, center, radius, side)}; });
}

void CMotionMgr::UpdateLimitArea(double dt, double rate, CFPoint margin, int clashSides, int bombMask) {
    StepAll(StepRules::kLimitArea, {.clashSides = clashSides, .bombMask = bombMask, .margin = margin},
            [&](Member const& member) { return Stepped{member.motion->UpdateMotion(dt)}; });
    // Runs after the step, so the clock acts on the members that the step has left.
    Appear(dt, rate, true);
}

void CMotionMgr::UpdateLimit(double dt, double rate, CFPoint margin, bool useSize, int outSides, int) {
    // The head of the chain is the member with no live entry before it. Testing for index 0 would
    // miss it behind empty entries, and the second member would follow a position that was never
    // set.
    auto const isFirst = [this](Member const& member) {
        return std::all_of(begin(), begin() + member.index, [](auto const& entry) { return !entry.second; });
    };
    CFPoint previous;
    StepAll(StepRules::kChain, {.outSides = outSides}, [&](Member const& member) -> Stepped {
        CMotion& motion = *member.motion;
        int const status =
            isFirst(member) ? motion.UpdateMotion(dt) : motion.UpdateLimit(dt, previous, useSize ? m_ptSize : margin);
        // Taken after the member has moved, so the next one follows the new position within the
        // same step.
        previous = motion.Pos();
        return {status};
    });
    Appear(dt, rate, true);
}

void CMotionMgr::UpdateFloor(double dt, CTileFloorMgr* floors, int outSides, int clashSides, int bombMask) {
    StepAll(StepRules::kFree, {outSides, clashSides, bombMask},
            [&](Member const& member) { return Stepped{member.motion->UpdateFloor(dt, floors)}; });
}

void CMotionMgr::UpdateTile(double dt, CTileMgr* tiles, int outSides, int clashSides, int bombMask) {
    StepAll(StepRules::kFree, {outSides, clashSides, bombMask},
            [&](Member const& member) { return Stepped{member.motion->UpdateTile(dt, tiles)}; });
}

// The appear clock

void CMotionMgr::UpdateAppear(double dt, double rate, int outSides, int clashSides, int bombMask) {
    // The members move only while the clock runs; once it has stopped this call does nothing.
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
    // The clock is advanced even when the queue is empty, because its test stands first.
    if (!m_tAppear.IsUpdateToEnd(dt) || m_vAppearType.IsEmpty()) return;
    AddMotionMgr(m_vAppearType.front(), pos, rate);
    m_vAppearType.DelBeginVector();
    // One entry is worked off per run of the clock, so it is started again for the next. PlanFor
    // starts it for the first.
    if (!m_vAppearType.IsEmpty() && !m_tAppear.IsProcess()) m_tAppear.Play(0);
}

// Bookkeeping

int CMotionMgr::MakeMoveEdge() {
    // An edge of 0 turns the sorting off: the other MakeMoveEdge then returns at once.
    m_nMoveEdge = m_cVelocity.RandomVelocity().DirectPos();
    return m_nMoveEdge;
}

void CMotionMgr::MakeMoveEdge(int index, CMotion* member) {
    if (!member || m_nMoveEdge == 0) return;
    if (index == 0) m_cEdgeOrder.DelVector();
    CFPoint const pos = member->Pos();
    CFPoint const way = CFPoint().EdgeDirect(m_nMoveEdge);
    // Inserts before the first entry that the member has caught up with, which keeps the farthest
    // in front. For a way of +1, x = 10, 30 and 20 give the order 30, 20, 10, and ReceiverAt
    // serves them in that order.
    auto const behind = std::find_if(m_cEdgeOrder.begin(), m_cEdgeOrder.end(),
                                     [&](auto const& entry) { return IsAhead(pos, entry.second, way); });
    m_cEdgeOrder.emplace(behind, member->GetBaseID(), pos);
}

// Sets up one counter per type. The form below only resets and raises counters, so this one has to
// come first, and again when the number of types changes.
void CMotionMgr::MakeMoveType() { m_cTypeCount.CreateArray(GetTypeCnt(), 0); }

void CMotionMgr::MakeMoveType(int index, CMotion* member) {
    if (!member) return;
    if (index == 0) m_cTypeCount.SetTType(0);
    // Types count from one and entries from zero. These counts are what EigenMakeHaveToType and
    // EigenMakeHaveToSameType take as the units on the way.
    m_cTypeCount.IncreaseTType(member->Type() - 1, 1);
}

void CMotionMgr::ClearBooks() {
    m_cEdgeOrder.DelVector();
    m_cTypeCount.SetTType(0);
}
