#pragma once

#include <array>

#include "Games/Motion/Fly/FlyMotion.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Base/Time/Value.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

/// The groups that the process publishes. FLYGROUP_EVENTLINES holds flat rectangles.
enum FlyGroup {
    FLYGROUP_BACK,
    FLYGROUP_BACKFRONT,
    FLYGROUP_BULLETS,
    FLYGROUP_DISTANCE,
    FLYGROUP_MOVER,
    FLYGROUP_OBJECTS,
    FLYGROUP_BOSSES,
    FLYGROUP_COINS,
    FLYGROUP_EVENTLINES,
    FLYGROUP_EVENTS,
    FLYGROUP_COUNT
};

/// A bit of the score type: a play with tables of its own for strength and damage.
inline constexpr int FLYSCORE_LEVEL = 0x80;

/// The types of coins, which are items too.
enum FlyCoin { FLYCOIN_COIN = 1, FLYCOIN_TEN, FLYCOIN_TWENTY, FLYCOIN_DOUBLE, FLYCOIN_SPEED, FLYCOIN_MAGNET };

/// The rules of the fly game, a shooter over a scrolling background. The player's flyer stays in a strip along one side
/// of the play area, and fires by itself. Enemies come in waves from the opposite side, every fifth of them with a
/// boss, and leave coins and items behind. From time to time an event object sweeps along a line on which the player
/// was.
///
/// The process is itself the manager of the enemies; its other managers report to it. Everything is laid out for any of
/// the four directions, so places are worked out *along* the flight and *across* it: see `Turned`.
///
/// FlyProcess.cpp sets a play up, FlyWaves.cpp runs it, FlyContact.cpp pays for what touches, and FlyRecord.cpp
/// publishes and saves.
class CFlyProcess : public CTMotionMgr<CFMotionObject>, public CGameProcess {
public:
    static constexpr int kWaveKinds = 3;
    static constexpr int kPatternLength = 6;
    using Pattern = std::array<int, kPatternLength>;
    static constexpr int kPatterns = 11;
    static constexpr float kBossScrollRate = 0.5f;

    CFlyProcess() { InitFlyProcess(); }

    void InitFlyProcess();
    void FreeFlyProcess() {}

    // Set-up

    /// `direction` is the LRTB side from which the objects come; `margin` lies between the player's strip and the edge
    /// of the area. `count` is not used. Answers 1.
    int CreateFly(int scoreType, int level, CFRect area, CFPoint margin, int count, int direction);
    void MakeFloor();
    void MakeFlyArea();
    void MakeVelocity();
    void ChangeLevel(int level);
    /// Looks count from 1; the second set has the fever faces.
    void ChangeMotionMoveType(int type, bool secondSet);
    /// Removes all that flies but the player.
    void DelObject();

    // The play

    void StartFly();
    void PlayStart() override { StartFly(); }
    void PlayStop() override;
    int Update_Ing(double dt, double scaledDt) override;
    bool IsLevel() const { return m_nScoreType & FLYSCORE_LEVEL; }

    /// The speed of the scrolling: 2 % more for every tile.
    float MakeRate() const { return static_cast<float>(m_nTileCount) / 50 + 1; }
    /// Takes a rate to all that scrolls, and unless it is for a boss to the enemies.
    void ChangeFloor(float rate, bool boss);
    /// Whether there is one, or the scrolling still slows down or speeds up for it.
    bool IsBoss() const { return !m_cBosses.IsEmptyMotionMgr() || m_cBossRate.IsPlay(); }
    void UpdateBoss(double dt);

    // Waves. Patterns count from 0.

    /// Spawns the next wave.
    void UpdateMotionMgr(double rate) override;
    int GetObjectPattern();
    void GetObjectType(int pattern, CTVector<int>& types, int bossType);
    void GetObjectCoinType(int pattern, CTVector<int>& types);
    float GetObjectAlive(int type) const;
    float GetBossAlive(int type) const;
    float GetBulletAlive() const;
    float GetObjectCoin(int coinType) const;
    /// How many of a wave's objects are there still, those that fade out too.
    int GetObjectMakeTotal(int wave) const;

    /// Lays the lines along which event objects are going to come.
    void SetEvent();
    /// Has the lines follow the player, and at their end launches the objects.
    void AddEvent(double dt);

    // What flies and touches

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    /// Fires when the last bullet is far enough away.
    int AddBullet(double dt);
    /// Answers the new member's index, or -1. `spread` throws it farther, in x and y.
    int AddCoin(CFPoint pos, int coinType, CFPoint spread);
    /// Deletes the objects around a point.
    void MakeBomb(CFPoint pos);
    /// A burst of coins.
    void MakeBijou(CFPoint pos);
    /// What a coin gives to the player.
    void MakeCoin(int coinType, float value);
    /// Gives the player a travelling item, of which the game itself makes none.
    void AddDistance(int items, bool front);

    // Touch: the player follows one finger, wherever it lies.

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CGameProcess::TouchUp;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchDown(int id, CFPoint point, double time, double time2) override;
    int TouchMove(int id, CFPoint point, double time, double time2) override;
    int TouchUp(int id, CFPoint point, double time, double time2) override;

    // Views. An index without a member, and a null view, give an empty rectangle. User words 0 and 1 are the amount
    // that is left and the full one.

    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;
    CFRect GetObjectView_BackMotion(int index, tagObjectView* view);
    CFRect GetObjectView_BackFrontMotion(int index, tagObjectView* view);
    CFRect GetObjectView_BulletMotion(int index, tagObjectView* view);
    CFRect GetObjectView_DistanceMotion(int index, tagObjectView* view);
    /// The player.
    CFRect GetObjectView_ObjectMotion(tagObjectView* view);
    CFRect GetObjectView_ObjectMotion(int index, tagObjectView* view);
    CFRect GetObjectView_BossMotion(int index, tagObjectView* view);
    CFRect GetObjectView_CoinMotion(int index, tagObjectView* view);
    CFRect GetObjectView_EventMotion(int index, tagObjectView* view);
    CFRect GetEventGuideLine(int index, tagObjectView* view) const;
    int GetObjectViewBackTotal() const { return m_cBack.TotalMotionMgr(); }
    int GetObjectViewBackFrontTotal() const { return m_cBackFront.TotalMotionMgr(); }
    int GetObjectViewBulletTotal() const { return m_cBullets.TotalMotionMgr(); }
    int GetObjectViewDistanceTotal() const { return m_cDistance.TotalMotionMgr(); }
    int GetObjectViewObjectTotal() const { return TotalMotionMgr(); }
    int GetObjectViewBossTotal() const { return m_cBosses.TotalMotionMgr(); }
    int GetObjectViewCoinTotal() const { return m_cCoins.TotalMotionMgr(); }
    int GetObjectViewEventTotal() const { return m_cEvents.TotalMotionMgr(); }
    int GetEventGuideLineTotal() const { return m_cEventLines.TotalVector(); }
    /// A VIEWFLIP_ word: the pictures are drawn for objects from the right and from below.
    int Flip() const;
    bool IsLeft() const { return m_nDirection & LRTB_LEFT; }
    bool IsTop() const { return m_nDirection & LRTB_TOP; }

    // The record: distance, waves cleared and objects destroyed of the last play follow the common lines.

    using CBaseProcess::StringFromRecord;
    using CBaseProcess::StringToRecord;
    int StringFromRecord(RecordLines* lines) override;
    int StringToRecord(RecordLines* lines) override;

    // State, open for the scene and the test drawing.

    int m_nMoverLooks = 4;  ///< In each of the two sets.
    int m_nDirection = LRTB_RIGHT;
    CFPoint m_ptMargin;

    CTMotionMgr<CFMotionObject> m_cBosses;
    CTMotionMgr<CFMotionObject> m_cEvents;
    CTMotionMgr<CFMotionBullet> m_cBullets;
    CTMotionMgr<CMotionArea> m_cBack;
    CTMotionMgr<CMotionArea> m_cBackFront;
    CTMotionMgr<CFMotionBullet> m_cCoins;
    CTMotionMgr<CFMotionDistance> m_cDistance;
    CFMotionMove m_cMover;
    CFRect m_rtMoverLimit;

    std::array<Pattern, kPatterns> m_patterns;  ///< The kinds of a row of waves, counted from 1.
    int m_nPattern = 0;
    int m_nPatternStep = 0;

    int m_nStageCount = 0;  ///< One for five tiles.
    int m_nTileCount = 0;
    int m_nWaveCount = 0;
    float m_fDistance = 0;  ///< Flown, in hundredths of a tile.
    int m_nWavesCleared = 0;
    int m_nObjectsDestroyed = 0;
    double m_dSpeed = 1;  ///< Of all but the bullets.

    tagProcess m_tEvent;
    CTVector<CFRect> m_cEventLines;     ///< Each starts at its top-left corner.
    CTValueProcess<float> m_cBossRate;  ///< The speed of the scrolling on the way to and from a boss.

private:
    /// Turns (along the flight, across it) into (x, y), and back.
    CFPoint Turned(CFPoint p) const { return m_nDirection & LRTB_HORIZONTAL ? p : p.Swap(); }
    float Along(CFPoint p) const { return Turned(p).x; }
    float Across(CFPoint p) const { return Turned(p).y; }
    /// The sign of the objects' way along the flight.
    float Sign() const { return m_nDirection & (LRTB_LEFT | LRTB_TOP) ? 1.f : -1.f; }
    int MoverSide() const;
    // The sides of the play area, along the flight.
    float ObjectsEdge() const { return Along(m_rtArea.EdgePoint(m_nDirection, false)); }
    float MoverEdge() const { return Along(m_rtArea.EdgePoint(MoverSide(), false)); }
    /// Across the flight, for waves of that kind.
    float RowSpacing(int pattern) const;
    CFRect LineAcross(float across) const;
    /// From the player to its travelling items.
    CFPoint ItemOffset() const { return Turned({0, Across(m_rtArea.Size()) / 5}); }

    void SetSizes(CMotionMgr& manager, CFPoint size, CFPoint contact) const;
    void SetSpeeds(CMotionMgr& manager, CFPoint velocity, CFPoint acceleration) const;
    void LayStrip(CTMotionMgr<CMotionArea>& strip, CFPoint tile) const;
    void StartPattern();

    void Scroll(double dt);
    void AddBoss();
    /// Takes the speed of the scrolling from one rate to the other.
    void SlideScrolling(double seconds, float from, float to);

    void HandleObject(unsigned code, unsigned id, unsigned otherID);
    void HandleBoss(unsigned code, unsigned id, unsigned otherID);
    void Reward(CFMotionObject const& object);
    void DropCoins(CFPoint pos, int count, int coinType);
    bool AddBulletAt(CFPoint pos);
    int Drag(int result);

    template <class T>
    CFRect GetMemberView(CTMotionMgr<T> const& manager, int index, tagObjectView* view) const;
    template <class T>
    CFRect GetShapeView(T& shape, tagObjectView* view) const;
};
