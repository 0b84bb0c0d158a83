#pragma once

#include <algorithm>

#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

/// The shots that are still to be fired at the members of a manager. Types count from 1.
struct tagShotSupply {
    CTVector<CFRect> m_vLanes;   ///< That of each type, or none.
    CTDArray<int> m_cCounts;     ///< For each type.
    CTVector<tagType> m_vQueue;  ///< Those that are fired next.
    tagProcess m_tClock;         ///< From one shot to the next.
    CTDArray<int> m_cFlying;     ///< Only kept for its buffer: see `CopyFlying`.

    tagShotSupply();

    void Create(int types);
    /// For a new play: nothing is to be fired.
    void Restart();
    /// False without a lane for the type.
    bool GetLane(int type, CFRect& lane) const { return m_vLanes.GetVector(type - 1, lane); }
    int CountOf(int type) const;
    /// A copy of these counts to work on, which is made in most frames. It holds until the next call.
    CTDArray<int>& CopyFlying(CTDArray<int> const& counts);
    /// Whether there is a shot for one of these shapes.
    bool IsWanted(CMotionMgr const& shapes) const;
    /// Fires the next shot after a second if one is `due`, and answers whether the clock runs.
    bool PlayClock(bool due);

    /// Makes the types likely that `other` makes unlikely, and those that `counts` has many of.
    static void SetRandom(CRandom& choice, CRandom const* other, int base, CTDArray<int> const& counts);
};

/// How a `CTShotStrip` plays.
enum SHOTSTRIP : int {
    SHOTSTRIP_FLOAT = 1,  ///< Shots aren't drawn down.
    SHOTSTRIP_LANES = 2,  ///< A lane for each type. Shots float there, and without the first bit they aim too.
    SHOTSTRIP_AIM = 4,    ///< Only as many shots are fired as the shapes can still take.
};

/// The settings of a strip's two managers, whatever the kinds of their members.
namespace shotstrip {

void SetUp(CMotionMgr& shapes, CMotionMgr& shots, int flags, int types, CFRect area, CFPoint size, float radius);
void AddAppearTimes(CMotionMgr& shapes, int level);
/// Members get the height of their lanes.
CTVector<CFRect> MakeLanes(CMotionMgr& shapes, CMotionMgr& shots);

}  // namespace shotstrip

/// A strip through which shapes crawl to the left, while shots fly against them from its left side. Those of one type
/// cost each other a point on contact: a shape has five, and a shot has one.
///
/// The strip is itself the manager of the shapes. Both kinds have `SetAlive(points)` and `DecAlive(points, fadeTime)`;
/// a shape also has `RestAlive()`, and in `m_nSupplied` the shots that were meant for it while nobody counted them.
template <class Shape, class Shot>
class CTShotStrip : public CTMotionMgr<Shape> {
    using Shapes = CTMotionMgr<Shape>;

public:
    int m_nFlags;  ///< SHOTSTRIP_ bits.
    int m_nLevel;
    CTMotionMgr<Shot> m_cArcs;
    tagShotSupply m_cSupply;

    CTShotStrip() { Init(); }

    /// Adds the level's appear times to those that there are.
    void ChangeLevel(int level) {
        m_nLevel = level;
        shotstrip::AddAppearTimes(*this, level);
    }
    void MakeLine() {
        m_cSupply.m_vLanes = m_nFlags & SHOTSTRIP_LANES ? shotstrip::MakeLanes(*this, m_cArcs) : CTVector<CFRect>();
    }
    /// Empties the strip, and begins.
    void PlayMgr() {
        this->MakeMoveEdge();
        ChangeLevel(m_nLevel);
        this->Play(/*appear=*/5, 0);
        DelMotionMgr();
        m_cArcs.Play(PROCESSTIME_ENDLESS, 0);  // Shots come from the supply only.
        m_cSupply.Restart();
    }
    void DelMotionMgr() {
        this->DelTMotionMgr();
        m_cArcs.DelTMotionMgr();
    }

    /// With a rate of -1 the shape that is due next is the last one.
    void Update(double dt, double rate) {
        if (m_cSupply.m_tClock.IsProcess()) {
            if (m_cSupply.m_vQueue.IsEmpty()) QueueWanted();
            tagType type;
            if (m_cSupply.m_tClock.IsUpdateNormalToEnd(dt, /*loop=*/true) && TakeShot(type) && type.Type() != 0) {
                AddMotionMgrArc(type.Type());
            }
        }
        this->UpdateAppear(dt, rate, LRTB_ALL, 0, 0);
        this->Limit(/*gap=*/{4, 0}, /*sameType=*/true);
        m_cArcs.UpdateLimitArea(dt, rate, CFPoint(), LRTB_BOTTOM, 0);
        m_cArcs.Clash(/*sameType=*/false, 0);
        this->Contact(&m_cArcs, /*sameType=*/true, 0, 0);
    }
    using Shapes::UpdateLimit;
    /// Moves the shapes as a chain.
    void UpdateLimit(double dt, double rate) { UpdateLimit(dt, rate, {1, 1}, true, LRTB_ALL, 0); }

    void UpdateMotionMgr(double rate) override {
        this->SetAppearTime(rate);
        Shape* const shape = Make(*this, kShapePoints);
        auto const at = static_cast<float>(rate);
        if (!(m_nFlags & SHOTSTRIP_LANES)) {
            this->AddMotionMgr(shape, at, false, 0, 0);
            return;
        }
        int const type = this->MakePType();
        CFRect lane;
        if (m_cSupply.GetLane(type, lane)) this->AddMotionMgr(shape, type, lane.RightCenter(), at, false, 0, 0);
    }

    // Fire a shot. They answer its index, or -1.

    /// From the start of its lane, or else from a drawn place.
    int AddMotionMgrArc(int type) {
        Shot* const shot = Make(m_cArcs, kShotPoints);
        CFRect lane;
        if (!m_cSupply.GetLane(type, lane)) return m_cArcs.AddMotionMgr(shot, type, kRateAtRandom, false, 0, 0);
        return m_cArcs.AddMotionMgr(shot, type, lane.LeftCenter(), kRateAtRandom, false, 0, 0);
    }
    int AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                        CFPoint gravity) {
        return m_cArcs.AddMotionMgr(Make(m_cArcs, kShotPoints), type, pos, scale, rotate, velocity, pace, gravity, 0,
                                    0);
    }

    /// Makes the shapes' types likely that `pool` makes unlikely, and those of the shots in flight. The new weights are
    /// `total` less those of `pool`, plus the shots.
    void SetRandom(CRandom const* pool, int total) {
        tagShotSupply::SetRandom(this->m_cRandom, pool, total, m_cArcs.m_cTypeCount);
    }

    // Both managers delete their removed members themselves.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) override {
        if (!this->IsBaseID(receiver) || code != MOTIONMESSAGE_ADDEIGEN) return 0;
        Shape* shape = nullptr;
        Shot* shot = nullptr;
        if (this->IsBaseID(sender) && this->GetTMotionMgrID(payload.GetInt(0), &shape) >= 0) {
            shape->DecAlive(1, /*fadeTime=*/1);
        } else if (m_cArcs.IsBaseID(sender) && m_cArcs.GetTMotionMgrID(payload.GetInt(0), &shot) >= 0) {
            shot->DecAlive(1, /*fadeTime=*/0.1);
        }
        return 0;
    }

protected:
    void Init() {
        m_nFlags = m_nLevel = 0;
        m_cArcs.SetBase(this);
        m_cSupply = {};
    }
    /// `size` is a shape's, and `radius` a shot's. With lanes their height decides.
    void Create(int flags, int level, int types, CFRect area, CFPoint size, float radius) {
        bool const aims = (flags & (SHOTSTRIP_FLOAT | SHOTSTRIP_LANES)) == SHOTSTRIP_LANES;
        m_nFlags = flags | (aims ? +SHOTSTRIP_AIM : 0);
        shotstrip::SetUp(*this, m_cArcs, flags, types, area, size, radius);
        m_cSupply.Create(types);
        this->MakeMoveEdge();
        m_cArcs.MakeMoveType();
        ChangeLevel(level);
        MakeLine();
    }

    /// Answers 1.
    int EarnShot(tagType type) {
        if (!IsAiming()) m_cSupply.m_vQueue.AddVector(type);
        m_cSupply.m_cCounts.IncreaseTType(type.Type() - 1, 1);
        return 1;
    }
    /// Takes the first one out of the queue; false when there is none.
    bool TakeShot(tagType& type) {
        if (!m_cSupply.m_vQueue.GetBeginVector(type)) return false;
        if (!IsAiming()) m_cSupply.m_cCounts.DecreaseTType(type.Type() - 1, 1);
        return m_cSupply.m_vQueue.DelBeginVector();
    }
    /// When aiming, queues the shots that the shapes still need.
    void QueueWanted() {
        if (!IsAiming()) return;
        CTDArray<int>& flying = m_cSupply.CopyFlying(m_cArcs.m_cTypeCount);
        for (auto const& [id, member] : *this) {
            auto& shape = static_cast<Shape&>(*member);
            int const type = shape.Type();
            int const have = m_cSupply.CountOf(type);
            if (have <= 0) continue;
            int coming = shape.m_nSupplied;
            bool const isCounted = flying.GetTType(type - 1, coming);
            coming = std::max(coming, 0);
            int const sent = std::clamp(shape.RestAlive() - coming, 0, have);
            m_cSupply.m_vQueue.insert(m_cSupply.m_vQueue.end(), sent, tagType(type));
            m_cSupply.m_cCounts.DecreaseTType(type - 1, sent);
            shape.m_nSupplied += isCounted ? 0 : sent;
            flying.DecreaseTType(type - 1, TakenUp(shape.RestAlive(), coming, sent));
        }
    }
    /// How many of the shots that are `coming` no longer count for the next shape of the type, when this one has `rest`
    /// points and `sent` more were queued for it.
    virtual int TakenUp(int rest, int coming, int sent) const = 0;
    /// Fires the next shot after a second, if there is one, and answers whether any will be fired.
    bool PlaySupply() {
        return m_cSupply.PlayClock(IsAiming() ? m_cSupply.IsWanted(*this) : !m_cSupply.m_vQueue.IsEmpty());
    }

private:
    static constexpr int kShapePoints = 5;
    static constexpr int kShotPoints = 1;

    bool IsAiming() const { return m_nFlags & SHOTSTRIP_AIM; }

    template <class T>
    static T* Make(CTMotionMgr<T>& set, int points) {
        T* object = nullptr;
        if (set.AddUMotionMgr(&object) >= 0) object->SetAlive(points);
        return object;
    }
};
