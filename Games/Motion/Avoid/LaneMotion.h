#pragma once

#include "Games/Motion/Avoid/AvoidMotion.h"
#include "Library/Motion/Shapes/ShotStrip.h"

/// Areas that come from the right, and arcs that are sent against them from the left.
///
///     lanes.CreateAMotionMgr(SHOTSTRIP_LANES, 1, 3, area, {40, 30}, 10);
///     lanes.PlayMgr();
///     lanes.AddAMotionType(2);  // An arc of type 2 is to be sent.
///     lanes.AMotionProcess();
///     ...
///     lanes.Update(dt, rate);   // In each frame.
class CAMotionMgr : public CTShotStrip<CAMotionArea, CAMotionArc> {
public:
    void InitAMotionMgr() { Init(); }
    void FreeAMotionMgr() {}

    /// `flags` are SHOTSTRIP_ bits.
    void CreateAMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float arcHalf) {
        Create(flags, level, types, area, size, arcHalf);
    }

    /// Adds an arc to those that are to be sent.
    int AddAMotionType(tagType type) { return EarnShot(type); }
    int DelAMotionType(tagType& type) { return TakeShot(type); }
    void MakeAMotionType() { QueueWanted(); }
    bool AMotionProcess() { return PlaySupply(); }

    // Views: see `GetAliveView`.

    CFRect GetObjectView_AreaMotion(int index, tagObjectView* view) const { return GetAliveView(*this, index, view); }
    CFRect GetObjectView_ArcMotion(int index, tagObjectView* view) const { return GetAliveView(m_cArcs, index, view); }

private:
    int TakenUp(int rest, int coming, int sent) const override { return rest < coming ? rest : sent; }
};
