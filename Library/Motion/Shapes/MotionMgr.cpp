// CMotionMgr: its settings, its list and its runs.
#include "Library/Motion/Shapes/MotionMgr.h"

#include <algorithm>

#include "Library/Motion/PublishViews.h"
#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/SpawnDraws.h"

namespace {

constexpr int kBottomCenter = LRTB_BOTTOM | LRTB_CENTER;

}  // namespace

CMotionMgr::CMotionMgr() { InitMotionMgr(); }

CMotionMgr::~CMotionMgr() { FreeMotionMgr(); }

// Resets the plain values only. The members, the ranges, the tables and the appear clock stay as
// they are.
void CMotionMgr::InitMotionMgr() {
    m_pTouch = nullptr;
    m_nEdge = kBottomCenter;
    m_dTimer = 0;
    m_nMoveEdge = 0;
    m_ptUPos = kNoPos;
    SetEigen(0, 0);
}

// The spawning forms of AddMotionMgr hand this -1 on to their caller, so a manager without an
// override spawns nothing.
int CMotionMgr::AddUMotionMgr() { return -1; }

int CMotionMgr::DelUMotionMgr(unsigned int) { return -1; }

// Settings

void CMotionMgr::SetSize(CFPoint size, CFPoint contact) {
    m_ptSize = size;
    m_ptContact = contact;
}

void CMotionMgr::SetEigen(float worth, float full) {
    m_fEigen = worth;
    m_fEigenFull = full;
}

void CMotionMgr::AddTypeSize(CFPoint size) { m_vTypeSize.AddVector(size); }

void CMotionMgr::DelTypeSize() { m_vTypeSize.DelVector(); }

void CMotionMgr::AddTypeEigen(float worth, float full) { m_cTypeEigen.AddVector(worth, full); }

void CMotionMgr::DelTypeEigen() { m_cTypeEigen.DelVector(); }

bool CMotionMgr::GetTypeEigen(int entry, float& worth, float& full) const {
    return m_cTypeEigen.GetVector(entry, worth, full);
}

bool CMotionMgr::GetTypeEigenValue(int entry, float& worth) const { return m_cTypeEigen.GetID(entry, worth); }

void CMotionMgr::SetFactor(float rate) { DrawFactor(m_cFactor, rate); }

// The direct draw wins over any rate. Otherwise -0.5 draws at random, 0.5 picks the middle of the
// ranges, and 2 draws nothing, so that m_cVelocity keeps its last values.
void CMotionMgr::SetVelocity(float rate, bool direct) {
    if (direct) {
        m_cVelocity.RandomVelocityDirect();
    } else if (rate < 0) {
        m_cVelocity.RandomVelocity();
    } else if (IsSelectingRate(rate)) {
        m_cVelocity.RateVelocity(rate);
    }
}

bool CMotionMgr::SetAppearTime(double time) {
    // kNeverAppear is -1, which would otherwise count as a negative rate and draw a time from the
    // table. Only that exact value is caught: -0.5 still draws.
    return time == kNeverAppear ? SetAppear(time) : PlayAppearClock(m_tAppear, m_cAppearTime, time);
}

bool CMotionMgr::SetAppear(double seconds) { return m_tAppear.PlayFor(seconds); }

void CMotionMgr::ExampleSetting() {
    constexpr int kTypes = 5;

    m_rtArea = {0, 0, 480, 100};
    m_cFactor.SetPosX(0, 100);
    m_cFactor.SetPosY(0, 100);
    m_cFactor.SetScale(0.5f, 1);
    m_cFactor.SetRotate(0, 0);
    m_cVelocity.SetFriction(0, 0);
    m_cVelocity.SetVelX(20, 30);
    m_cVelocity.SetVelY(0, 0);
    m_cAppearTime.assign({{1.0, 1.1}, {0.9, 1.0}, {0.8, 0.9}, {0.7, 0.8}, {0.6, 0.7}, {0.5, 0.6}});
    m_ptSize = {20, 10};
    m_nEdge = kBottomCenter;
    m_cRandom.CreateRandom(kTypes, CRandom::kEqualWeight, 0);
    for (int entry = 0; entry < kTypes; ++entry) m_cRandom.SetRandom(entry, (entry + 1) * CRandom::kEqualWeight);
    m_cRandom.CheckRandom();
    m_dTimer = 0.3;
}

// The ranges, the area, the default size and the type weights in m_cRandom stay.
void CMotionMgr::ClearSetting() {
    m_cAppearTime.DelVector();
    m_vAppearType.DelVector();
    DelTypeSize();
    DelTypeEigen();
}

// The list

CMotionMgr::Member CMotionMgr::MemberAt(int index) const {
    // A bad index gives a Member with index -1 and no motion. A listed null keeps its index and
    // key but has the id 0, so callers test the motion and not the index.
    if (!IsUsableArray(index)) return {};
    auto const& [key, motion] = (*this)[index];
    return {index, key, motion ? motion->GetBaseID() : 0, motion};
}

// Compares the key and the pointer without following the pointer, so it may be asked even after
// the object is gone.
bool CMotionMgr::Holds(Member const& member) const {
    return IsUsableArray(member.index) && (*this)[member.index] == value_type(member.key, member.motion);
}

void CMotionMgr::Report(unsigned int code, Member const& member) {
    SendDBBaseMessage(code, member.index, {member.id, member.key});
}

void CMotionMgr::Remove(unsigned int code, Member const& member) {
    Remove(code, member.index, {member.id, member.key}, member);
}

void CMotionMgr::Remove(unsigned int code, int value, tagHyperUInt payload, Member const& member) {
    // Has to come before the report, because it reads the object and because m_pTouch must not
    // outlive it.
    if (member.motion->IsBaseID(m_pTouch)) m_pTouch = nullptr;
    // The report may already destroy the object, so only the lists are touched from here on.
    SendDBBaseMessage(code, value, payload);
    // Uses the noted key, and comes before the unlisting so that an override can still look the
    // object up in the list.
    DelUMotionMgr(member.key);
    // A receiver may have changed the list during the report. If the noted place no longer holds
    // this member, its key is searched for instead, so that a neighbour isn't unlisted by mistake.
    DelVector(Holds(member) ? member.index : FindBeginVector(member.key));
}

// Reads the member's object, which must therefore still exist. Its travel order entry goes with
// it, but m_cTypeCount is left until it is counted anew.
bool CMotionMgr::DelMotionMgr(int index) {
    if (Member const member = MemberAt(index); member.motion) {
        if (member.motion->IsBaseID(m_pTouch)) m_pTouch = nullptr;
        m_cEdgeOrder.FindBeginDelVector(member.id);
    }
    return DelVector(index);
}

bool CMotionMgr::DelMotionMgrID(unsigned int id) { return DelMotionMgr(FindBeginVector(id)); }

// Follows no member pointer, so it also works when the objects are already destroyed. It destroys
// none itself: an owner has to do that.
void CMotionMgr::DelMotionMgr() {
    m_pTouch = nullptr;
    DelVector();
    ClearBooks();
}

bool CMotionMgr::GetMotionMgr(int index, CFRect& area) const {
    CMotion* const motion = MemberAt(index).motion;
    if (motion) area = motion->Area();
    return motion != nullptr;
}

bool CMotionMgr::IsMoveMotionMgr() const {
    return std::any_of(begin(), end(), [](auto const& entry) { return entry.second && entry.second->IsVelocity(); });
}

// Goes by the members' current areas and skips null entries. Without members the rectangle comes
// back as it was constructed.
CFRect CMotionMgr::AreaMotionMgr() const {
    CFRect bounds;
    for (auto const& [key, motion] : *this) {
        if (motion) bounds.MakeIncludeRect(motion->Area());
    }
    return bounds;
}

// Runs

void CMotionMgr::Clear() {
    m_tAppear.Clear();
    BlankPrevType();
    DelMotionMgr();
}

// Starts a run with an empty list. The report goes out last, when the old members are gone and the
// clock and its event are set.
int CMotionMgr::Play(double appearTime, int event) {
    RefillPrevType();
    DelMotionMgr();
    // An appearTime of 2.5 is taken as seconds, and 0 draws from the first row. kNeverAppear isn't
    // 0, so it passes through and gives a run in which no member becomes due.
    SetAppear(appearTime != 0 ? appearTime : m_cAppearTime.GetBeginMaxMin());
    m_tAppear.SetEvent(event);
    SendDBBaseMessage(MOTIONMESSAGE_PLAY, 0);
    return kMotionPlaying;
}

void CMotionMgr::RePlay() {
    if (m_tAppear.IsProcess()) return;
    // A clock that has a length is just started again and the members stay. Only the other branch
    // begins a new run, which drops them.
    if (m_tAppear.IsProcessTime()) {
        m_tAppear.Play(0);
    } else {
        Play(0, 0);
    }
}

void CMotionMgr::Pause() { m_tAppear.Pause(); }

void CMotionMgr::Resume() { ResumeAppearClock(m_tAppear); }

// Drops the members before the report, so a receiver of MOTIONMESSAGE_STOP finds the list empty.
int CMotionMgr::Stop(int event) {
    m_tAppear.Stop();
    m_tAppear.SetEvent(event);
    DelMotionMgr();
    SendDBBaseMessage(MOTIONMESSAGE_STOP, 0);
    return 0;
}

// Views

CFRect CMotionMgr::GetObjectView(int index, tagObjectView* view, tagVector3* corners) {
    CMotion* const motion = MemberAt(index).motion;
    return motion && view ? motion->GetObjectView(view, corners) : CFRect();
}

int CMotionMgr::MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) {
    return PublishViews(*this, group, Publish::Replace, reverse);
}
