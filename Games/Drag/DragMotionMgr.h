#pragma once

#include <algorithm>

#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/ShotStrip.h"

/// A shape with hit points: at 0 it fades out.
template <class Shape>
class CTAliveMotion : public Shape {
public:
    void SetAlive(int points) { m_nAlive = points; }
    /// Nothing happens at 0 points.
    void DecAlive(int points, double deleteDelay) {
        if (m_nAlive <= 0) return;
        m_nAlive -= points;
        if (m_nAlive <= 0) this->DelTimer(deleteDelay);
    }
    int RestAlive() const { return m_nAlive; }

    int m_nAlive = 0;
};

class CMMotionArea : public CTAliveMotion<CMotionArea> {
public:
    CMMotionArea() { InitMMotionArea(); }

    void InitMMotionArea() {
        m_nAlive = 5;
        m_nSupplied = 0;
    }
    void FreeMMotionArea() {}

    int m_nSupplied;  ///< Shots that were queued for it while nobody counted those in flight.
};

class CMMotionArc : public CTAliveMotion<CMotionArc> {
public:
    void InitMMotionArc() { m_nAlive = 0; }
    void FreeMMotionArc() {}
};

/// The strip above the drag game's board, where the shots fly that the player has earned. It reports the rectangles
/// that have got through or have been destroyed.
class CMMotionMgr : public CTShotStrip<CMMotionArea, CMMotionArc> {
public:
    void InitMMotionMgr() { Init(); }
    void FreeMMotionMgr() {}
    /// `flags` are SHOTSTRIP_ bits.
    void CreateMMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float radius) {
        Create(flags, level, types, area, size, radius);
    }

    /// Earns a shot.
    int AddMMotionType(tagType type) { return EarnShot(type); }
    bool DelMMotionType(tagType& type) { return TakeShot(type); }
    void MakeMMotionType() { QueueWanted(); }
    bool MMotionProcess() { return PlaySupply(); }

    // Each answers the area, which is empty without a record or a member. The first user word gets the hit points.
    CFRect GetObjectView_AreaMotion(int index, tagObjectView* view);
    CFRect GetObjectView_ArcMotion(int index, tagObjectView* view);
    int GetObjectViewAreaTotal() const { return TotalMotionMgr(); }
    int GetObjectViewArcTotal() const { return m_cArcs.TotalMotionMgr(); }

private:
    int TakenUp(int rest, int coming, int) const override { return std::min(rest, coming); }
};
