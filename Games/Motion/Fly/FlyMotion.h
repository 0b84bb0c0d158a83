#pragma once

#include "Library/Base/Time/Timer.h"
#include "Library/Motion/Shapes/MotionFactor.h"

// What moves in the fly game and in the drop game, which has names of its own for it, and in part in the follow game.
// The game's other class of this family, `CFMAreaArray`, stands in Library/Base/Geometry/AreaArray.h.

/// A flyer with hit points: an enemy, a boss or an event object. Its delegate id is the number of its wave.
class CFMotionObject : public CMotionFactor {
public:
    static constexpr float kAlive = 5;
    static constexpr double kBreakTime = 10;

    CFMotionObject() { InitFMotionObject(); }

    void InitFMotionObject();
    void FreeFMotionObject() {}
    void InitDMotionObject() { InitFMotionObject(); }
    void FreeDMotionObject() { FreeFMotionObject(); }

    /// Both the full amount and what is left of it.
    void SetAlive(float alive) { m_fFullAlive = m_fAlive = alive; }
    float RateAlive() const { return m_fAlive / m_fFullAlive; }
    /// A hit. At 0 the object fades out for `deleteDelay`; a heavy hit plays its timer for `hitTime`.
    void DecAlive(float damage, double deleteDelay, double hitTime);
    /// A frozen object is no target.
    bool IsNoCheck() const { return IsFreeze(); }
    /// Freezes the object for `kBreakTime`.
    virtual void SetBreak();

    void PrevUpdate(double dt) override;

    // Endless wobbles across the way of an object that flies along the LRTB side `direction`.

    void MakeFactorChar(int direction);
    void MakeFactorBoss(int direction);

    float m_fFullAlive;
    float m_fAlive;
    int m_nCoinType;  ///< What it leaves behind.
    double m_dHitRate;
    tagProcess m_tBreak;

private:
    void Wobble(double keyTime, CFPoint there, CFPoint back);
};

/// A bullet with the damage that it does, or a coin with its worth.
class CFMotionBullet : public CMotionArea {
public:
    CFMotionBullet() { InitFMotionBullet(); }

    void InitFMotionBullet();
    void FreeFMotionBullet() {}
    void InitDMotionBullet() { InitFMotionBullet(); }
    void FreeDMotionBullet() { FreeFMotionBullet(); }

    void SetAlive(float alive) { m_fFullAlive = m_fAlive = alive; }
    /// Beyond the range it goes; on the way there its strength fades to 0. A range of 0 is none.
    void SetRange(CFPoint origin, float range);
    float GetAlive() const;
    /// At 0 it fades out for `deleteDelay`.
    void DecAlive(float damage, double deleteDelay);

    void PrevUpdate(double dt) override;

    float m_fFullAlive;
    float m_fAlive;
    CFPoint m_ptOrigin;
    float m_fRange;
};

/// An item that travels with the player.
class CFMotionDistance : public CMotionArea {
public:
    enum Item { kBomb = 1, kFreeze = 2, kMagnet = 4, kFollow = 8 };

    CFMotionDistance() { InitFMotionDistance(); }

    void InitFMotionDistance() { m_nItems = 0; }
    void FreeFMotionDistance() {}
    void InitDMotionDistance() { InitFMotionDistance(); }
    void FreeDMotionDistance() { FreeFMotionDistance(); }

    bool IsBomb() const { return m_nItems & kBomb; }
    bool IsFreeze() const { return m_nItems & kFreeze; }
    bool IsMagnet() const { return m_nItems & kMagnet; }
    bool IsFollow() const { return m_nItems & kFollow; }
    /// Places it `offset` before or behind a point. The first of its items says how it will move from there.
    void SetFrontOrBack(int items, CFPoint pos, CFPoint offset, bool front);

    int m_nItems;
};

/// The player's own flyer. Its type is its look.
///
/// Its items last until a counter reaches their end: the fly game takes the distance flown.
class CFMotionMove : public CFMotionObject {
public:
    /// Places in the list of timers.
    enum Item { kDouble, kSpeed, kMagnet, kPower, kItemCount };
    /// What the functions below take: the first of these that is set counts.
    enum ItemFlag { kDoubleFlag = 1, kSpeedFlag = 2, kMagnetFlag = 4 };

    CFMotionMove() { InitFMotionMove(); }

    void InitFMotionMove();
    void FreeFMotionMove() {}
    void InitDMotionMove() { InitFMotionMove(); }
    void FreeDMotionMove() { FreeFMotionMove(); }

    bool IsDouble() const { return m_cItems.IsTimer(kDouble); }
    bool IsSpeed() const { return m_cItems.IsTimer(kSpeed); }
    bool IsMagnet() const { return m_cItems.IsTimer(kMagnet); }
    bool IsPower() const { return m_cItems.IsTimer(kPower); }

    void SetBulletLevel(int level) { m_nBulletLevel = level; }
    float GetBulletAlive() const { return static_cast<float>(m_nBulletLevel + 1) * 10; }

    /// Starts an item, anew if it runs. `end` is a count, not a length.
    void SetFMotionMove(int flags, double end);
    void DelFMotionMove(int flags);
    void DelFMotionMove();
    /// `now` is the count that has been reached.
    void UpdateFMotionMove(double now) { m_cItems.Compare(now, nullptr, false); }
    void SetDMotionMove(int flags, double end) { SetFMotionMove(flags, end); }
    void DelDMotionMove(int flags) { DelFMotionMove(flags); }
    void UpdateDMotionMove(double now) { UpdateFMotionMove(now); }

    int m_nBulletLevel;
    CTTime<int> m_cItems;
};
