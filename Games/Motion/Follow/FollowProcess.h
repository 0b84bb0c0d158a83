#pragma once

#include "Games/Motion/Fly/FlyMotion.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Areas/MoveToArea.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

/// Bits of the score type: how the follow game is played.
enum {
    FOLLOWSCORE_MOUSE = 0x80,    ///< The mover is dragged. Otherwise it goes on along the last swipe.
    FOLLOWSCORE_FREEZE = 0x400,  ///< Bullets freeze the objects in place of shooting them down.
};

/// A round block at the rim, which sends out objects until it is frozen.
class CFMotionBlock : public CMotionArc {
public:
    CFMotionBlock() { InitFMotionBlock(); }

    void InitFMotionBlock();
    void FreeFMotionBlock() {}

    /// A hit. Below three tenths of the full amount the block freezes.
    void DecAlive(float damage);
    /// Recovers a point at each end of the clock. The follow game leaves its blocks as they are. Answers UPDATE_ING
    /// while the clock runs, otherwise 0.
    virtual int Update(double dt);

    float m_fFullAlive;
    float m_fAlive;
    tagProcess m_tRecovery;

private:
    bool IsWeak() const;
};

/// The rules of the follow game. Blocks around a world that is larger than the view send out objects, which home in on
/// the mover when they come near. The mover shoots by itself at what is nearest.
///
/// The process is itself the manager of the objects; its other managers report to it. Records are given in the
/// coordinates of the view.
class CFollowProcess : public CTMotionMgr<CFMotionObject>, public CGameProcess {
public:
    CFollowProcess() { InitFollowProcess(); }

    void InitFollowProcess();
    void FreeFollowProcess() {}

    /// Answers 1.
    int CreateFollow(int scoreType, int level, CFRect playArea, CFRect viewRect);
    /// Makes the blocks anew.
    void MakeFollowArea();
    void ChangeLevel(int level);
    /// Removes all but the blocks and the mover.
    void DelObject();
    int StartFollow();
    void PlayStart() override { StartFollow(); }
    bool IsMouse() const { return m_nScoreType & FOLLOWSCORE_MOUSE; }
    bool IsFreeze() const { return m_nScoreType & FOLLOWSCORE_FREEZE; }

    int Update_Ing(double dt, double scaledDt) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// An object from each block that isn't frozen.
    void UpdateMotionMgr(double rate) override;

    // The nearest target within `range` of the mover: its index, or -1. `direction` leads to it.

    /// Passes over frozen objects, which it counts, and those that a bullet is on its way to.
    int FindNearObject(float range, CFPoint& direction, int& frozenCount, CMotion** found);
    int FindNearBlock(float range, CFPoint& direction, CMotion** found);
    void AddBullet(double dt);

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CGameProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;

    // Views. User words 0 and 1 are what is left and the full amount; objects and mover have the share in word 2, and
    // objects that of their freezing time in word 3.

    CFRect GetObjectView_ObjectMotion(int index, tagObjectView* view);
    /// The mover.
    CFRect GetObjectView_ObjectMotion(tagObjectView* view);
    CFRect GetObjectView_BlockMotion(int index, tagObjectView* view);
    CFRect GetObjectView_BulletMotion(int index, tagObjectView* view);
    CFRect GetObjectView_CoinMotion(int index, tagObjectView* view);
    int GetObjectViewObjectTotal() const { return TotalMotionMgr(); }
    int GetObjectViewBlockTotal() const { return m_cBlocks.TotalMotionMgr(); }
    int GetObjectViewBulletTotal() const { return m_cBullets.TotalMotionMgr(); }
    int GetObjectViewCoinTotal() const { return m_cCoins.TotalMotionMgr(); }

    CTMotionMgr<CFMotionBlock> m_cBlocks;
    CTMotionMgr<CFMotionBullet> m_cBullets;
    CTMotionMgr<CFMotionBullet> m_cCoins;
    CFMotionMove m_cMover;
    CMoveToArea m_cView;
    CMotion::Path m_cTrail;  ///< The last steps of a swipe.
    float m_fRange = 200;    ///< Within which objects home in, and the mover shoots.

private:
    void HandleObject(unsigned id, unsigned otherID);
    CFRect PlaceInView(CFRect area, tagObjectView& view) const;
    template <class Shape>
    CFRect GetShapeView(Shape& shape, float alive, tagObjectView* view) const;
};
