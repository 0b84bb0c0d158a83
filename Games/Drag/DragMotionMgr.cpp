#include "Games/Drag/DragMotionMgr.h"

#include <algorithm>

#include "Library/View/Records/ObjectView.h"

namespace {

constexpr double kLaunchInterval = 0.5;
constexpr double kAreaFadeTime = 1;
constexpr double kArcFadeTime = 0.1;
constexpr double kTimer = 0.5;

/// The first intervals between two rectangles take up to so many seconds, each further one a second less.
int LongestInterval(int level) { return level == 2 ? 9 : level == 3 ? 8 : 10; }
constexpr int kIntervals = 6;

template <class Shape>
CFRect ViewAlive(CMotionMgr const& set, int index, tagObjectView* view) {
    CMotion* member = nullptr;
    if (!view || !set.GetMotionMgr(index, member) || !member) return {};
    CFRect const area = member->GetObjectView(view, nullptr);
    view->m_nUser[0] = static_cast<Shape*>(member)->m_nAlive;
    return area;
}

}  // namespace

void CMMotionMgr::InitMMotionMgr() {
    m_nFlags = m_nLevel = 0;
    m_dFirstAppear = 5;
    m_nAreaClash = 0;
    m_nArcClash = LRTB_BOTTOM;
    m_ptGap = {4, 0};
    m_bGapSameType = true;
    m_cArcs.SetBase(this);
    m_tLaunch.SetProcess(1.5);
}

void CMMotionMgr::CreateMMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float radius) {
    m_nFlags = flags | (flags & MMOTION_LANES && !(flags & MMOTION_FLOAT) ? +MMOTION_AIM : 0);
    m_nLevel = level;

    m_rtArea = area;
    m_ptSize = size;
    m_nEdge = LRTB_BOTTOM | LRTB_CENTER;
    m_cFactor.SetPosX(area.right, area.right);
    m_cFactor.SetPosY(area.bottom, area.bottom);
    m_cVelocity.SetFriction(0, 0);
    m_cVelocity.SetVelX(-10, -15);
    m_cVelocity.SetVelY(0, 0);
    m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 5);
    m_cRandom.SetMulti(100);

    m_cArcs.m_rtArea = area;
    m_cArcs.m_ptSize = CFPoint(radius, radius) * 2;
    m_cArcs.m_nEdge = 0;
    m_cArcs.m_cFactor.SetPosX(area.left + radius, area.left + radius);
    m_cArcs.m_cFactor.SetPosY(area.CenterY(), area.CenterY());
    bool const floats = m_nFlags & (MMOTION_FLOAT | MMOTION_LANES);
    m_cArcs.m_cVelocity.SetVelX(floats ? 25 : 35, floats ? 28 : 40);
    m_cArcs.m_cVelocity.SetVelY(0, 0);
    m_cArcs.m_cVelocity.SetFriction(floats ? 1 : -1, floats ? 1 : -1);
    m_cArcs.m_cVelocity.SetGraX(0, 0);
    m_cArcs.m_cVelocity.SetGraY(floats ? 0 : 5, floats ? 0 : 5);
    m_cArcs.m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 1);

    for (CMotionMgr* set : std::initializer_list<CMotionMgr*>{this, &m_cArcs}) {
        set->m_cFactor.SetScale(1, 1);
        set->m_cFactor.SetRotate(0, 0);
        set->m_cAppearTime.DelVector();
        set->m_dTimer = kTimer;
    }
    m_tLaunch.SetProcess(kLaunchInterval);
    m_cHave.CreateArray(types, 0);
    MakeMoveEdge();
    m_cArcs.MakeMoveType();
    ChangeLevel(level);
    MakeLine();
}

void CMMotionMgr::MakeLine() {
    m_cvLane.DelVector();
    if (!(m_nFlags & MMOTION_LANES)) return;
    float const height = m_rtArea.Height() / static_cast<float>(std::max(GetTypeCnt(), 1));
    m_ptSize = {height * 2, height - 2};
    m_cArcs.m_ptSize = {height - 2, height - 2};
    m_nEdge = m_cArcs.m_nEdge = LRTB_CENTER;
    for (int i = 0; i < GetTypeCnt(); ++i) {
        float const top = m_rtArea.top + height * static_cast<float>(i);
        m_cvLane.AddVector(CFRect(m_rtArea.left, top, m_rtArea.right, top + height));
    }
}

void CMMotionMgr::ChangeLevel(int level) {
    m_nLevel = level;
    for (int i = 0; i < kIntervals; ++i) {
        int const longest = LongestInterval(level) - i;
        m_cAppearTime.AddVector(longest - 1, longest);
    }
    m_cRandom.CheckRandom();
}

void CMMotionMgr::PlayMgr() {
    DelMotionMgr();
    MakeMoveEdge();
    ChangeLevel(m_nLevel);
    Play(m_dFirstAppear, 0);
    m_cArcs.Play(PROCESSTIME_ENDLESS, 0);
    m_cvQueue.DelVector();
    m_cHave.SetTType(0);
    m_tLaunch.Play(0);
}

void CMMotionMgr::DelMotionMgr() {
    DelTMotionMgr();
    m_cArcs.DelTMotionMgr();
}

// One step

void CMMotionMgr::Update(double dt, double rate) {
    if (m_tLaunch.IsProcess()) {
        if (m_cvQueue.IsEmpty()) MakeMMotionType();
        tagType type;
        if (m_tLaunch.IsUpdateToEnd(dt, /*loop=*/true) && DelMMotionType(type) && type.Type() != 0) {
            AddMotionMgrArc(type.Type());
        }
    }
    UpdateAppear(dt, rate, LRTB_ALL, m_nAreaClash, 0);
    Limit(m_ptGap, m_bGapSameType);
    m_cArcs.UpdateLimitArea(dt, rate, CFPoint(), m_nArcClash, 0);
    m_cArcs.Clash(false, 0);
    Contact(&m_cArcs, true, 0, 0);
}

void CMMotionMgr::UpdateMotionMgr(double rate) {
    SetAppearTime(rate);
    auto const velocityRate = static_cast<float>(rate);
    if (m_cvLane.IsEmpty()) {
        AddTMotionMgr(velocityRate, false, 0, 0);
    } else if (int const type = MakePType(); HasLane(type)) {
        AddTMotionMgr(type, m_cvLane[type - 1].RightCenter(), velocityRate, false, 0, 0);
    }
}

// Shots

/// `place(shot)` adds it to the manager of shots.
template <class Place>
int CMMotionMgr::Fire(Place place) {
    CMMotionArc* shot = nullptr;
    if (m_cArcs.AddUMotionMgr(&shot) < 0) return -1;
    shot->SetAlive(1);
    return place(shot);
}

int CMMotionMgr::AddMotionMgrArc(int type) {
    return Fire([&](CMotion* shot) {
        if (!HasLane(type)) return m_cArcs.AddMotionMgr(shot, type, kRateAtRandom, false, 0, 0);
        return m_cArcs.AddMotionMgr(shot, type, m_cvLane[type - 1].LeftCenter(), kRateAtRandom, false, 0, 0);
    });
}

int CMMotionMgr::AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                                 CFPoint gravity) {
    return Fire([&](CMotion* shot) {
        return m_cArcs.AddMotionMgr(shot, type, pos, scale, rotate, velocity, pace, gravity, 0, 0);
    });
}

int CMMotionMgr::AddMMotionType(tagType type) {
    if (!(m_nFlags & MMOTION_AIM)) m_cvQueue.AddVector(type);
    m_cHave.IncreaseTType(type.Type() - 1, 1);
    return 1;
}

bool CMMotionMgr::DelMMotionType(tagType& type) {
    if (!m_cvQueue.GetBeginVector(type)) return false;
    if (!(m_nFlags & MMOTION_AIM)) m_cHave.DecreaseTType(type.Type() - 1, 1);
    m_cvQueue.DelBeginVector();
    return true;
}

int CMMotionMgr::CountOf(int type) const {
    int count = 0;
    m_cHave.GetTType(type - 1, count);
    return std::max(count, 0);
}

void CMMotionMgr::QueueShots(int type, int count) {
    m_cvQueue.insert(m_cvQueue.end(), static_cast<std::size_t>(count), tagType(type));
    m_cHave.DecreaseTType(type - 1, count);
}

void CMMotionMgr::MakeMMotionType() {
    if (!(m_nFlags & MMOTION_AIM)) return;
    CTDArray<int> flying = m_cArcs.m_cTypeCount;
    for (auto const& [id, member] : *this) {
        auto& target = *static_cast<CMMotionArea*>(member);
        int const type = target.Type();
        int const have = CountOf(type);
        if (have == 0) continue;
        int hits = 0;
        if (!flying.GetTType(type - 1, hits)) {
            int const count = std::clamp(target.m_nAlive - target.m_nReserved, 0, have);
            QueueShots(type, count);
            target.m_nReserved += count;
            continue;
        }
        hits = std::max(hits, 0);
        flying.DecreaseTType(type - 1, std::min(hits, target.m_nAlive));
        if (target.m_nAlive > hits) QueueShots(type, std::min(target.m_nAlive - hits, have));
    }
}

bool CMMotionMgr::MMotionProcess() {
    bool const isWanted =
        m_nFlags & MMOTION_AIM
            ? std::ranges::any_of(*this, [&](auto const& entry) { return CountOf(entry.second->Type()) > 0; })
            : !m_cvQueue.IsEmpty();
    if (isWanted) m_tLaunch.PlayFor(1);
    return m_tLaunch.IsProcess();
}

void CMMotionMgr::SetRandom(CRandom const* pool, int total) {
    if (!pool) return;
    m_cRandom.SetRandomInverse(pool, total);
    for (int entry = 0; int count : m_cArcs.m_cTypeCount.Elements()) m_cRandom.Increase(entry++, count);
}

int CMMotionMgr::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver) || code != MOTIONMESSAGE_ADDEIGEN) return 0;
    if (IsBaseID(sender)) {
        CMMotionArea* target = nullptr;
        if (GetTMotionMgrID(payload.GetInt(0), &target) >= 0) target->DecAlive(1, kAreaFadeTime);
    } else if (m_cArcs.IsBaseID(sender)) {
        CMMotionArc* shot = nullptr;
        if (m_cArcs.GetTMotionMgrID(payload.GetInt(0), &shot) >= 0) shot->DecAlive(1, kArcFadeTime);
    }
    return 0;
}

CFRect CMMotionMgr::GetObjectView_AreaMotion(int index, tagObjectView* view) {
    return ViewAlive<CMMotionArea>(*this, index, view);
}

CFRect CMMotionMgr::GetObjectView_ArcMotion(int index, tagObjectView* view) {
    return ViewAlive<CMMotionArc>(m_cArcs, index, view);
}
