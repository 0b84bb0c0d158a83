#pragma once

#include "Library/Base/Geometry/AreaArray.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

/// A shape that crosses the band.
class CPipeMotionArea : public CMotionArea {
public:
    void InitPipeMotionArea() {}
    void FreePipeMotionArea() {}

    /// The higher its type, the faster it goes. The managers set the pace without this.
    virtual void SetPace(CFPoint velocity, float friction, CFPoint gravity);
};

/// Shapes that only the eigen amounts of contacts fill.
template <class T>
class CTPipeMotionSet : public CTMotionMgr<T> {
public:
    /// The template would add each member's place in the list to its amount.
    int BaseMessage(unsigned, unsigned, unsigned, int, tagHyperUInt) override { return 0; }
};

enum PIPEMOTION : int {
    PIPEMOTION_AREA = 1,   ///< Areas of the pipe board take the shapes in.
    PIPEMOTION_TRACE = 2,  ///< Shots from a launcher fill them.
};

/// The band above the pipe board, through which typed shapes crawl to the right. This manager holds the shapes.
///
/// When traced, the band has a launcher near its right end. It fires the bullets that the board has earned at the
/// shapes, each of which goes when it is full; and wall breakers at the walls behind it. A broken wall sets everything
/// back by its width.
class CPipeMotionMgr : public CTPipeMotionSet<CPipeMotionArea> {
public:
    CPipeMotionMgr() { InitPipeMotionMgr(); }

    void InitPipeMotionMgr();
    void FreePipeMotionMgr() {}
    /// `size` is that of a shape.
    void CreatePipeMotionMgr(int flags, CFRect area, CFPoint size, int level);
    void ChangeLevel(int level);
    /// Empties the band. The first shape comes after some seconds.
    void PlayBand();
    void ClearBand();

    bool IsArea() const { return m_nFlags & PIPEMOTION_AREA; }
    bool IsTrace() const { return m_nFlags & PIPEMOTION_TRACE; }

    /// `rate` is how far the play has got: shapes come faster then.
    void Update(double dt, double rate, CTAreaArray* areas);
    using CTMotionMgr::UpdateLimit;
    void UpdateLimit(double dt, double rate) { UpdateLimit(dt, rate, {1, 1}, true, LRTB_ALL, 0); }

    /// Earns a bullet of that type. One of type 4 is a wall breaker, which is fired at once.
    void AddHave(int type);
    /// Plans which bullets to fire.
    void MakeHave() { EigenMakeTo(&m_cHave, &m_cLauncher, &m_cBullets); }

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Each answers the area, which is empty without a record or a member. All but the shapes are visible only when the
    // band is traced.
    CFRect GetObjectView_Motion(int index, tagObjectView* view);
    CFRect GetObjectView_Motion(tagObjectView* view);  ///< The launcher.
    CFRect GetObjectView_BackMotion(int index, tagObjectView* view);
    CFRect GetObjectView_BulletMotion(int index, tagObjectView* view);
    CFRect GetObjectView_WallMotion(int index, tagObjectView* view);
    int GetObjectViewBackTotal() const { return m_cBack.TotalMotionMgr(); }
    int GetObjectViewBulletTotal() const { return m_cBullets.TotalMotionMgr(); }
    int GetObjectViewWallTotal() const { return m_cWalls.TotalMotionMgr(); }

    int m_nLevel = 0;
    int m_nFlags = PIPEMOTION_AREA;
    CTDArray<int> m_cHave;  ///< The bullets in stock, those of type 1 first.
    CPipeMotionArea m_cLauncher;
    CTPipeMotionSet<CMotionArc> m_cBullets;
    CTPipeMotionSet<CMotionArea> m_cBack;
    CTPipeMotionSet<CMotionArea> m_cWalls;
    tagProcess m_tShift;  ///< Runs while a broken wall sets everything back.
    CFPoint m_ptShift;    ///< By how much.

private:
    void FireWallBreaker();
    void AddWall();
    void StepShift(double dt);
    CFRect ViewTraced(CMotion* motion, tagObjectView* view);
};
