#pragma once

#include "Games/Motion/Avoid/AvoidMotion.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

/// How a `CAMotionMgr` plays.
enum AMOTIONMODE : int {
    AMOTIONMODE_SLOW = 1,   ///< Arcs start slowly and speed up, as they do with lanes.
    AMOTIONMODE_LANES = 2,  ///< A lane for each type. Without the first bit it brings the next one along.
    AMOTIONMODE_NEED = 4,   ///< Only as many arcs are sent as the areas still need.
};

/// Areas that come from the right, and arcs that are sent against them from the left. Five arcs of its own type use an
/// area up.
///
///     lanes.CreateAMotionMgr(AMOTIONMODE_LANES, 1, 3, area, {40, 30}, 10);
///     lanes.PlayMgr();
///     lanes.AddAMotionType(2);  // An arc of type 2 is to be sent.
///     lanes.AMotionProcess();
///     ...
///     lanes.Update(dt, rate);   // In each frame.
///
/// It is itself the manager of the areas.
class CAMotionMgr : public CTMotionMgr<CAMotionArea> {
public:
    CAMotionMgr() { InitAMotionMgr(); }

    void InitAMotionMgr() { m_cArcs.SetBase(this); }
    void FreeAMotionMgr() {}

    /// `types` is the number of types, and `size` that of the areas.
    void CreateAMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float arcHalf);
    /// Appends the appear times of the level to those that there are.
    void ChangeLevel(int level);
    void MakeLine();
    /// Starts a play.
    void PlayMgr();
    void DelMotionMgr();

    void UpdateMotionMgr(double rate) override;
    /// The step of a frame.
    void Update(double dt, double rate);
    using CMotionMgr::UpdateLimit;
    /// Moves the areas as a chain.
    void UpdateLimit(double dt, double rate) { UpdateLimit(dt, rate, CFPoint(1, 1), true, LRTB_ALL, 0); }
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Sending. These answer the index of the arc, or -1.

    /// From the start of its lane, or else from a drawn place.
    int AddMotionMgrArc(int type);
    int AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                        CFPoint gravity);

    /// Adds an arc to those that are to be sent. Answers 1.
    int AddAMotionType(tagType type);
    /// Takes the next one of the queue; 0 when there is none.
    int DelAMotionType(tagType& type);
    /// Queues the arcs that are needed.
    void MakeAMotionType();
    /// Starts the supply clock if something is to be sent, and answers whether it runs.
    bool AMotionProcess();
    void SetRandom(CRandom* other, int base) { tagASupply::SetRandom(m_cRandom, other, base, m_cArcs.m_cTypeCount); }

    // Views: see `GetAliveView`.

    CFRect GetObjectView_AreaMotion(int index, tagObjectView* view) const { return GetAliveView(*this, index, view); }
    CFRect GetObjectView_ArcMotion(int index, tagObjectView* view) const { return GetAliveView(m_cArcs, index, view); }

    int m_nFlags = 0;  ///< AMOTIONMODE bits.
    int m_nLevel = 0;
    CTMotionMgr<CAMotionArc> m_cArcs;
    tagASupply m_cSupply;

private:
    bool IsLanes() const { return m_nFlags & AMOTIONMODE_LANES; }
    bool IsByNeed() const { return m_nFlags & AMOTIONMODE_NEED; }
};
