/*
 * Moves areas in from the right and sends arcs against them from the left, each kind in a manager
 * of its own. Arcs to be sent pass through a supply with a queue, a stock per type and a clock.
 * Without need, an added arc is queued at once; by need, it waits in the stock until an area of
 * its type lacks it. Each update releases at most one arc, moves both kinds and then tests their
 * contact, whose messages take life from both. Creation comes first, then a start of play; the
 * supply's clock is started separately.
 */
#include "Games/Motion/Avoid/LaneMotion.h"

#include <algorithm>
#include <tuple>

#include "Library/Base/Saturate.h"

namespace {

constexpr double kFirstAppear = 5;
constexpr double kTimer = 0.5;
// Each touch takes 1, so an area lasts for five arcs.
constexpr float kAreaAlive = 5;
constexpr double kAreaFade = 1;
constexpr double kArcFade = 0.1;
constexpr CFPoint kGap(4, 0);  ///< Between areas of a type.

}  // namespace

void CAMotionMgr::CreateAMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float arcHalf) {
    m_nFlags = flags;
    // Lanes without the slow mode always work by need; slow lanes do so only if the caller asks
    // for it.
    if ((flags & (AMOTIONMODE_SLOW | AMOTIONMODE_LANES)) == AMOTIONMODE_LANES) m_nFlags |= AMOTIONMODE_NEED;

    SetArea(area);
    SetSize(size, CFPoint());
    SetEdge(LRTB_BOTTOM | LRTB_CENTER);
    m_cFactor.SetPosX(area.right, area.right);
    m_cFactor.SetPosY(area.bottom, area.bottom);
    m_cVelocity.SetVelX(-10, -15);
    m_cVelocity.SetFriction(0, 0);
    m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 5);
    m_cRandom.SetMulti(100);

    m_cArcs.SetArea(area);
    m_cArcs.SetSize(CFPoint(2 * arcHalf), CFPoint());
    m_cArcs.SetEdge(0);
    m_cArcs.m_cFactor.SetPosX(area.left + arcHalf, area.left + arcHalf);
    m_cArcs.m_cFactor.SetPosY(area.CenterY(), area.CenterY());
    bool const isSlow = flags & (AMOTIONMODE_SLOW | AMOTIONMODE_LANES);
    auto const& [speed, pace, gravity] =
        isSlow ? std::tuple(CFPoint(25, 28), 1.0f, 0.0f) : std::tuple(CFPoint(35, 40), -1.0f, 5.0f);
    m_cArcs.m_cVelocity.SetVelX(speed.x, speed.y);
    m_cArcs.m_cVelocity.SetFriction(pace, pace);
    m_cArcs.m_cVelocity.SetGraX(0, 0);
    m_cArcs.m_cVelocity.SetGraY(gravity, gravity);
    m_cArcs.m_cRandom.CreateRandom(types, CRandom::kEqualWeight, 1);

    for (CMotionMgr* const shapes : {static_cast<CMotionMgr*>(this), static_cast<CMotionMgr*>(&m_cArcs)}) {
        shapes->m_cFactor.SetScale(1, 1);
        shapes->m_cFactor.SetRotate(0, 0);
        shapes->m_cVelocity.SetVelY(0, 0);
        shapes->m_cAppearTime.DelVector();
        shapes->m_dTimer = kTimer;
    }
    m_cSupply.Create(types);
    MakeMoveEdge();
    m_cArcs.MakeMoveType();

    ChangeLevel(level);
    // Comes last, because with lanes it replaces the sizes and edges set above.
    MakeLine();
}

void CAMotionMgr::ChangeLevel(int level) {
    constexpr int kSteps = 6;
    m_nLevel = level;
    // Level 2 gives the ranges 8 to 9 down to 3 to 4, level 3 starts and ends one lower, and any
    // other level one higher.
    int const longest = level == 2 ? 9 : level == 3 ? 8 : 10;
    for (int i = 0; i < kSteps; ++i) m_cAppearTime.emplace_back(longest - i - 1, longest - i);
    m_cRandom.CheckRandom();
}

void CAMotionMgr::MakeLine() {
    int const types = GetTypeCnt();
    if (!IsLanes() || types == 0) return;
    CFPoint const lane(m_rtArea.Width(), m_rtArea.Height() / types);
    // Three types in a height of 300 give lanes 100 high, areas of 200 by 98 and arcs of 98 by 98.
    // The 2 left over keep shapes in neighbouring lanes apart.
    SetSize(CFPoint(2 * lane.y, lane.y - 2), CFPoint());
    m_cArcs.SetSize(CFPoint(lane.y - 2), CFPoint());
    SetEdge(LRTB_CENTER);
    m_cArcs.SetEdge(LRTB_CENTER);
    m_cSupply.m_vLanes.DelVector();
    for (int i = 0; i < types; ++i) {
        m_cSupply.m_vLanes.AddVector(CFRect(m_rtArea.TopLeft() + CFPoint(0, i * lane.y), lane));
    }
}

void CAMotionMgr::PlayMgr() {
    MakeMoveEdge();
    ChangeLevel(m_nLevel);
    Play(kFirstAppear, 0);
    DelMotionMgr();
    m_cArcs.Play(PROCESSTIME_ENDLESS, 0);  // Arcs come from the supply only.
    m_cSupply.Restart();
}

void CAMotionMgr::DelMotionMgr() {
    DelTMotionMgr();
    m_cArcs.DelTMotionMgr();
}

// The step

void CAMotionMgr::Update(double dt, double rate) {
    if (m_cSupply.m_tClock.IsProcess()) {
        if (m_cSupply.m_vQueue.IsEmpty()) MakeAMotionType();
        tagType type;
        // The order of the tests matters: an entry leaves the queue only once the clock has run
        // out its period, and type 0 is taken out without sending anything.
        if (m_cSupply.m_tClock.IsUpdateNormalToEnd(dt, /*loop=*/true) && DelAMotionType(type) && type.Type() != 0) {
            AddMotionMgrArc(type.Type());
        }
    }
    UpdateAppear(dt, rate, LRTB_ALL, 0, 0);
    Limit(kGap, /*sameType=*/true);
    m_cArcs.UpdateLimitArea(dt, rate, CFPoint(), LRTB_BOTTOM, 0);
    m_cArcs.Clash(/*sameType=*/false, 0);
    Contact(&m_cArcs, /*sameType=*/true, 0, 0);
}

void CAMotionMgr::UpdateMotionMgr(double rate) {
    SetAppearTime(rate);
    CAMotionArea* area = nullptr;
    if (AddUMotionMgr(&area) < 0) return;
    area->SetAlive(kAreaAlive);
    float const at = static_cast<float>(rate);
    if (!IsLanes()) {
        AddMotionMgr(area, at, false, 0, 0);
        return;
    }
    int const type = MakePType();
    CFRect lane;
    if (m_cSupply.GetLane(type, lane)) AddMotionMgr(area, type, lane.RightCenter(), at, false, 0, 0);
}

// Both managers delete their removed members themselves.
int CAMotionMgr::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver) || code != MOTIONMESSAGE_ADDEIGEN) return 0;
    CAMotionArea* area = nullptr;
    CAMotionArc* arc = nullptr;
    // A message can name a member that is gone by then, hence the look-up by number. An arc has a
    // life of 1 and is used up by its first touch.
    if (IsBaseID(sender) && GetTMotionMgrID(payload.GetInt(0), &area) >= 0) {
        area->DecAlive(1, kAreaFade);
    } else if (m_cArcs.IsBaseID(sender) && m_cArcs.GetTMotionMgrID(payload.GetInt(0), &arc) >= 0) {
        arc->DecAlive(1, kArcFade);
    }
    return 0;
}

// Sending

int CAMotionMgr::AddMotionMgrArc(int type) {
    CAMotionArc* arc = nullptr;
    if (m_cArcs.AddUMotionMgr(&arc) < 0) return -1;
    arc->SetAlive(1);
    CFRect lane;
    if (!IsLanes() || !m_cSupply.GetLane(type, lane)) {
        return m_cArcs.AddMotionMgr(arc, type, kRateAtRandom, false, 0, 0);
    }
    return m_cArcs.AddMotionMgr(arc, type, lane.LeftCenter(), kRateAtRandom, false, 0, 0);
}

int CAMotionMgr::AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                                 CFPoint gravity) {
    CAMotionArc* arc = nullptr;
    if (m_cArcs.AddUMotionMgr(&arc) < 0) return -1;
    arc->SetAlive(1);
    return m_cArcs.AddMotionMgr(arc, type, pos, scale, rotate, velocity, pace, gravity, 0, 0);
}

int CAMotionMgr::AddAMotionType(tagType type) {
    // By need only the stock grows here, and the queue is filled from it later. Types count from 1
    // but the stock from 0, so type 2 goes to entry 1.
    if (!IsByNeed()) m_cSupply.m_vQueue.AddVector(type);
    m_cSupply.m_cCounts.IncreaseTType(type.Type() - 1, 1);
    return 1;
}

int CAMotionMgr::DelAMotionType(tagType& type) {
    if (m_cSupply.m_vQueue.IsEmpty()) return 0;
    type = m_cSupply.m_vQueue.front();
    m_cSupply.m_vQueue.erase(m_cSupply.m_vQueue.begin());
    // By need the stock was already reduced when the entry was queued; a second time here would
    // lose an arc.
    if (!IsByNeed()) m_cSupply.m_cCounts.DecreaseTType(type.Type() - 1, 1);
    return 1;
}

void CAMotionMgr::MakeAMotionType() {
    if (!IsByNeed()) return;
    // Without a count of the arcs on their way, those count that were ever sent.
    CTDArray<int> onWay = m_cArcs.m_cTypeCount;
    bool const isCounted = onWay.GetArray() > 0;
    for (auto const& [id, member] : *this) {
        auto& area = static_cast<CAMotionArea&>(*member);
        int const type = area.Type();
        int const stock = m_cSupply.CountOf(type);
        if (stock <= 0) continue;

        int coming = area.m_nSupplied;
        if (isCounted) onWay.GetTType(type - 1, coming);
        int const lack = SaturateToInt(area.RestEigenValue());
        int const open = lack - std::max(coming, 0);
        // Arcs already on their way cover part of the life left. With 5 left, 1 coming and a stock
        // of 3, open is 4 and 3 are sent. If more are coming than needed, open is negative and
        // none is sent. The stock is above 0 here, as clamp needs an upper bound that isn't below
        // the lower.
        int const sent = std::clamp(open, 0, stock);
        m_cSupply.m_vQueue.insert(m_cSupply.m_vQueue.end(), sent, tagType(type));
        // Taken from the stock now, so that a later area of the type can't claim the same arcs.
        m_cSupply.m_cCounts.DecreaseTType(type - 1, sent);
        area.m_nSupplied += isCounted ? 0 : sent;
        onWay.DecreaseTType(type - 1, open < 0 ? lack : sent);
    }
}

bool CAMotionMgr::AMotionProcess() {
    return m_cSupply.PlayClock(IsByNeed() ? m_cSupply.IsWanted(*this) : !m_cSupply.m_vQueue.IsEmpty());
}
