#pragma once

#include "Library/Base/Geometry/Velocity.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Play/Range.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Shapes/PMotion.h"
#include "Library/Motion/Shapes/SpawnRun.h"

class CObjectViewMgr;

/// The spawner: makes short-lived pieces on a clock, singly or in bursts, steps them and deletes them when they end.
///
///     spawner.m_cVelocity.SetVelX(-80, 80);  // and the other ranges and tables
///     spawner.SetAppearPos(point);
///     spawner.Play(0, 0);
///     ...
///     spawner.UpdateAppear(dt);  // each frame
///     spawner.MakeObjectViewMgr(group, false);
///
/// It owns its pieces, keyed by their ids in the order of making, and reports with MOTIONMESSAGE codes. A `rate` from 0
/// to 1 selects along a range or table, and a negative one asks for a random draw. Times are seconds.
class CPMotionMgr : public CTPairPVector<unsigned int, CPMotion>, public CSpawnRun {
public:
    CRangeFactor m_cFactor;  ///< Position, scale and rotation of a new piece.
    /// Its change of scale and rotation per second, with their least magnitudes and the limits. A range of (0, 0) is no
    /// change; mind that the scale range starts as (1, 1).
    CRangeFactor m_cAddFactor;
    CRangeVelocity m_cVelocity;
    // The timers of a piece. A draw of 0 leaves that timer off.
    CMaxMin m_cMoveTime;       ///< How long it moves and fades in.
    CMaxMin m_cLifeTime;       ///< How long it fades out after that.
    CMaxMin m_cDisappearTime;  ///< How long it fades out at its scale limit.
    CFPoint m_cPSize;
    int m_nPSizeLRTB = LRTB_CENTER;  ///< The anchor of a piece.

    void InitPMotionMgr() { SetAtOnceCnt(0); }
    void FreePMotionMgr() {}

    // Options

    /// Bursts from one point, whose velocities run evenly through their ranges. Wins over the ring.
    void SetAtOnce(bool on) { InsertRemoveAction(kAtOnce, on); }
    /// Bursts in a ring: each piece has an angle of its own, and starts there on the circle in the position ranges.
    void SetAtOnceRandom(bool on) { InsertRemoveAction(kAtOnceRandom, on); }
    /// One type and one draw of the timers for a whole burst.
    void SetAtOnceTypeSame(bool on) { InsertRemoveAction(kAtOnceTypeSame, on); }
    /// The velocity ranges are speed and degrees instead of x and y.
    void SetVelocityAngle(bool on) { InsertRemoveAction(kVelocityAngle, on); }
    /// Pieces fly away from the middle of the position ranges.
    void SetVelocitySign(bool on) { InsertRemoveAction(kVelocitySign, on); }
    /// Rings of a fixed size turn on from burst to burst instead of starting at a random angle.
    void SetVelocityRotate(bool on) { InsertRemoveAction(kVelocityRotate, on); }
    /// Pieces end at their scale limit.
    void SetScaleEnd(bool on) { InsertRemoveState(PMOTIONSTATE_SCALEEND, on); }
    bool IsAtOnce() const { return IsAndAction(kAtOnce); }
    bool IsAtOnceRandom() const { return IsAndAction(kAtOnceRandom); }
    bool IsAtOnceTypeSame() const { return IsAndAction(kAtOnceTypeSame); }
    bool IsVelocityAngle() const { return IsAndAction(kVelocityAngle); }
    bool IsVelocitySign() const { return IsAndAction(kVelocitySign); }
    bool IsVelocityRotate() const { return IsAndAction(kVelocityRotate); }

    // Settings

    /// The size of a burst. A maximum of 0 means single pieces; any other below the minimum gives the minimum.
    void SetAtOnceCnt(int min, int max);
    void SetAtOnceCnt(int count) { SetAtOnceCnt(count, count); }
    int DiffAtOnceCnt() const { return m_nAtOnceMax - m_nAtOnceMin; }
    bool IsAtOnceCnt() const { return m_nAtOnceMax != 0; }
    /// Pieces end when they leave it, if it is usable.
    void SetArea(CFRect area) { m_rtArea = area; }
    /// Acts on all pieces, on top of their own gravity.
    void SetAcc(CFPoint acc) { m_ptAcc = acc; }
    /// How long a run spawns; 0 or less for ever. Its progress is the rate of each spawn.
    void SetEndTime(double time) { m_tEnd.SetProcess(time); }
    /// How long everything stands still after `Play`.
    void SetDelayTime(double time) { m_tDelay.SetProcess(time); }
    /// Centres the position ranges on `pos`.
    void SetAppearPos(CFPoint pos);
    /// Draws both factors for the next piece. With `byAngle` it starts at `degrees` on the circle.
    void SetFactor(float rate, bool byAngle, float degrees);
    /// Draws the velocity for the next piece, with `direct` as a speed and a direction. Returns the last angle drawn.
    float SetVelocity(float rate, bool direct);
    /// Resets the tables, the ramps, the velocity ranges, the acceleration, the end time, the burst size and all
    /// options but `SetVelocityRotate`. Pieces and `m_cFactor` stay.
    void ClearMotion();
    /// Loads a preset for trying things out, 0 to 8. What the spawner had set goes on where a preset has no opinion.
    void ExampleSetting(int preset);

    // Running

    // After `Pause` and `Stop` the pieces fly on until they end, and `RePlay` keeps them.

    /// `event` is the value of the run's PLAY and STOP reports.
    int Play(double appear, int event) override;
    int Stop(int event) override;

    /// The step of a frame.
    void UpdateAppear(double dt);
    /// The part of it that moves and removes pieces and ends the run.
    void UpdateMotion(double dt);
    /// Whether there is still anything to come or to see.
    bool IsUpdateMotion() const { return m_tEnd.IsProcess() || m_tAppear.IsProcess() || !IsEmpty(); }

    // Each spawns now and restarts the appear clock. They return the index of a single piece or the size of a burst,
    // and -1 when a piece could not be made. `state` joins the State byte of each piece.

    /// Spawns as the options say.
    int MakeMotion(double rate);
    int MakeMotionOne(double rate, int state);
    int MakeMotionAtOnce(double rate, bool typeSame, int state);
    int MakeMotionAtOnceRandom(double rate, bool typeSame, int state);

    // The list

    int AddPMotionMgr(unsigned int key, CPMotion** piece) { return AddVector(key, piece); }
    bool ChangeIDPMotionMgr(int index, unsigned int key) { return ChangeID(index, key); }
    int TotalPMotionMgr() const { return TotalVector(); }
    bool IsEmptyPMotionMgr() const { return IsEmpty(); }
    bool GetPMotionMgrPtr(int index, CPMotion** piece) const { return GetVectorPtr(index, piece); }
    bool BeginPMotionMgr(unsigned int& key, CPMotion** piece) { return VectorBegin(key, piece); }
    bool NextPMotionMgr(unsigned int& key, CPMotion** piece) { return VectorNext(key, piece); }
    bool NextDelPMotionMgr(unsigned int& key, CPMotion** piece) { return VectorDelNext(key, piece); }
    /// The index at which that walk stands.
    int BeginPMotionMgrToArray() const { return CurIterater(); }
    void DelPMotionMgr() { DelVector(); }

    // Draw records, one a piece

    int GetObjectViewTotal() const { return TotalVector(); }
    /// An empty rectangle for a bad index.
    CFRect GetObjectView(int index, tagObjectView* view, tagVector3* corners);
    /// Replaces the group's records, with `reverse` the newest piece first. Returns their number; 0 without a group.
    int MakeObjectViewMgr(CObjectViewMgr* group, bool reverse);
    /// The same behind the records that the group has.
    int AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse);

protected:
    void DropMembers() override { DelPMotionMgr(); }
    void StartClocks() override;

private:
    /// In the Action byte of the spawner's own type word.
    enum Option : int {
        kAtOnce = 0x01,
        kAtOnceRandom = 0x02,
        kAtOnceTypeSame = 0x04,
        kVelocityAngle = 0x08,
        kVelocitySign = 0x10,
        kVelocityRotate = 0x20,
    };
    struct PieceTimes {
        double move, life, disappear;
    };
    struct Burst {
        int type;
        PieceTimes times;
        int size;
    };

    void ResetPhase() { m_fPhase = m_nAtOnceMax != 0 ? 1.0f / m_nAtOnceMax : 0; }
    PieceTimes DrawTimes(double rate) const;
    Burst DrawBurst(int type, double rate);
    template <class Aim>
    int MakeBurst(Burst burst, bool typeSame, int state, Aim aim);
    void Launch(CPMotion& piece, int type, PieceTimes times, int state);

    tagProcess m_tDelay;
    tagProcess m_tEnd;
    CFRect m_rtArea;
    CFPoint m_ptAcc;
    int m_nAtOnceMin = 0;
    int m_nAtOnceMax = 0;
    float m_fPhase = 0;  ///< Where in the angle range, from 0 to 1, the next turning ring starts.
};
