#pragma once

#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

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

    int m_nAlive = 0;
};

class CMMotionArea : public CTAliveMotion<CMotionArea> {
public:
    static constexpr int kAlive = 5;

    CMMotionArea() { InitMMotionArea(); }

    void InitMMotionArea() {
        m_nAlive = kAlive;
        m_nReserved = 0;
    }
    void FreeMMotionArea() {}

    int m_nReserved;  ///< Shots that are queued for it already.
};

class CMMotionArc : public CTAliveMotion<CMotionArc> {
public:
    void InitMMotionArc() { m_nAlive = 0; }
    void FreeMMotionArc() {}
};

enum MMOTION : int {
    MMOTION_FLOAT = 1,  ///< Shots aren't drawn down.
    MMOTION_LANES = 2,  ///< A lane for each type. Shots float and aim there.
    MMOTION_AIM = 4,    ///< Shots are only fired when there is something for them to hit.
};

/// The strip above the drag game's board. Rectangles crawl through it to the left, and the shots that the player has
/// earned fly against them to the right; those of one type cost each other a hit point. This manager holds the
/// rectangles, and reports those that have got through or have been destroyed.
class CMMotionMgr : public CTMotionMgr<CMMotionArea> {
public:
    CMMotionMgr() { InitMMotionMgr(); }

    void InitMMotionMgr();
    void FreeMMotionMgr() {}
    /// `flags` are MMOTION_ bits, `size` is that of a rectangle and `radius` a shot's. With lanes their height decides.
    void CreateMMotionMgr(int flags, int level, int types, CFRect area, CFPoint size, float radius);
    void MakeLine();
    /// Adds the level's intervals to those that there are.
    void ChangeLevel(int level);
    /// Empties the strip, and begins.
    void PlayMgr();

    /// With a rate of -1 the rectangle that is due next is the last one.
    void Update(double dt, double rate);
    void UpdateMotionMgr(double rate) override;
    using CTMotionMgr::UpdateLimit;
    void UpdateLimit(double dt, double rate) { UpdateLimit(dt, rate, {1, 1}, true, LRTB_ALL, 0); }

    // Fire a shot. They answer its index, or -1.
    int AddMotionMgrArc(int type);
    int AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                        CFPoint gravity);

    /// Earns a shot.
    int AddMMotionType(tagType type);
    /// Takes the first shot out of the queue; false when there is none.
    bool DelMMotionType(tagType& type);
    /// Queues the earned shots that have something to hit.
    void MakeMMotionType();
    /// Fires the next shot after a second, if there is one.
    bool MMotionProcess();
    /// Types that are frequent on the board, whose chooser has weights of `total` less their number, come often.
    void SetRandom(CRandom const* pool, int total);
    void DelMotionMgr();

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Each answers the area, which is empty without a record or a member. The first user word gets the hit points.
    CFRect GetObjectView_AreaMotion(int index, tagObjectView* view);
    CFRect GetObjectView_ArcMotion(int index, tagObjectView* view);
    int GetObjectViewAreaTotal() const { return TotalMotionMgr(); }
    int GetObjectViewArcTotal() const { return m_cArcs.TotalMotionMgr(); }

    int m_nFlags;
    int m_nLevel;
    double m_dFirstAppear;
    int m_nAreaClash;  ///< LRTB sides off which the rectangles bounce.
    int m_nArcClash;   ///< The same for shots.
    CFPoint m_ptGap;   ///< Between the rectangles, or with the next one between those of one type.
    bool m_bGapSameType;
    CTMotionMgr<CMMotionArc> m_cArcs;
    CTVector<CFRect> m_cvLane;  ///< That of type 1 first.
    CTDArray<int> m_cHave;      ///< Shots earned, by type.
    tagProcess m_tLaunch;       ///< From one shot to the next.
    CTVector<tagType> m_cvQueue;

private:
    bool HasLane(int type) const { return m_cvLane.IsUsableArray(type - 1); }
    int CountOf(int type) const;
    void QueueShots(int type, int count);
    template <class Place>
    int Fire(Place place);
};
