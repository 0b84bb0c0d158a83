#pragma once

#include "Library/Base/Alpha.h"
#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Time/Factor.h"
#include "Library/Base/Time/Timer.h"
#include "Library/Motion/MotionCodes.h"

struct tagObjectView;
struct tagVector3;

/// One moving thing: a position with scale and rotation, a velocity and an acceleration, and one timer that gives it a
/// timed action (MOTIONACTION).
///
/// Times are seconds and lengths design units. The type word holds, byte by byte: the kind that a manager gave it,
/// MOTIONSHAPE, MOTIONSTATE and MOTIONACTION. A copy answers to the id of its source: never copy one that a list holds.
struct tagMotion : tagFactor, virtual CBase {
    CFPoint m_ptPrevPos;
    CFPoint m_ptVelocity;
    CFPoint m_ptDirect;     ///< The unit velocity.
    CFPoint m_ptAcc;        ///< Pace and extra acceleration together, as of the last change of velocity.
    CFPoint m_ptExtraAcc;   ///< Gravity or wind.
    float m_fPace = 0;      ///< Acceleration along the direction of travel; negative brakes.
    float m_fStepTime = 0;  ///< The length of the last step, as the timed action scaled it.
    tagTimer m_tTimer;

    // Where it will be, and how fast, in `t` seconds; also with a velocity or an acceleration added.

    CFPoint Motion(float t) const { return Motion(t, {}, {}); }
    CFPoint Motion(float t, CFPoint addAcc) const { return Motion(t, {}, addAcc); }
    CFPoint Motion(float t, CFPoint addVelocity, CFPoint addAcc) const;
    CFPoint Velocity(float t) const { return Velocity(t, {}); }
    CFPoint Velocity(float t, CFPoint addAcc) const { return m_ptVelocity + (m_ptAcc + addAcc) * t; }
    /// Refreshes the direction and returns the acceleration that goes with it.
    CFPoint Accelerate(float addPace);

    /// The unit direction of the last move; that of the velocity when there was none.
    CFPoint Direct() const;
    CFPoint DiffPos() const { return Pos() - m_ptPrevPos; }
    CFPoint PrevPos() const { return m_ptPrevPos; }
    bool IsVelocity() const { return !m_ptVelocity.IsClear(); }

    /// Leaves the rectangle behind: `Area(CFPoint)` moves both. A motion that comes from (0, 0) counts as newly placed.
    void SetPos(CFPoint pos);
    void SetPos(CFPoint pos, float scale, float rotate);
    /// `addPace` lasts until the velocity is set again, which every step does.
    void SetVelocity(CFPoint velocity, float addPace);
    void SetVelocity(float speed, CFPoint direct, float addPace) { SetVelocity(direct * speed, addPace); }
    void SetPace(CFPoint velocity, float pace, CFPoint extraAcc);
    void SetPace(float speed, CFPoint direct, float pace, CFPoint extraAcc) { SetPace(direct * speed, pace, extraAcc); }
    /// Brings it to rest. Position, timer and actions stay.
    void ClearMotion();

    // The timer. A new action joins those already set. A `rate` other than 0 takes the place of the timer's progress in
    // scaling the steps. The results tell whether the call started the timer.

    bool PlayTimer(double time, double rate, int action);
    /// Restarts the timer with its last length, unless it runs.
    bool PlayTimer(double rate, int action);
    bool DelTimer(double time) { return PlayTimer(time, 0, MOTIONACTION_DELETE); }
    bool FreezeTimer(double time) { return PlayTimer(time, 0, MOTIONACTION_FREEZE); }
    bool DelayTimer(double time) { return PlayTimer(time, 0, MOTIONACTION_DELAY); }
    bool MoveTimer(double time) { return PlayTimer(time, 0, MOTIONACTION_MOVE); }
    /// Sets the length without starting it.
    void SetTimer(double time) { m_tTimer.SetTimer(time); }
    double PlayRate() const { return m_tTimer.TRate(); }
    bool IsDelelePlayTime() const { return m_tTimer.IsTimer() && IsDelete(); }
    bool IsMovePlayTime() const { return m_tTimer.IsTimer() && IsMove(); }

    bool IsUniform() const { return IsAndAction(MOTIONACTION_UNIFORM); }
    bool IsDelete() const { return IsAndAction(MOTIONACTION_DELETE); }
    bool IsFreeze() const { return IsAndAction(MOTIONACTION_FREEZE); }
    bool IsDelay() const { return IsAndAction(MOTIONACTION_DELAY); }
    bool IsSlow() const { return IsAndAction(MOTIONACTION_SLOW); }
    bool IsFast() const { return IsAndAction(MOTIONACTION_FAST); }
    bool IsBomb() const { return IsAndAction(MOTIONACTION_BOMB); }
    bool IsMove() const { return IsAndAction(MOTIONACTION_MOVE); }
    void SetDelete(bool on) { InsertRemoveAction(MOTIONACTION_DELETE, on); }
    void SetFreeze(bool on) { InsertRemoveAction(MOTIONACTION_FREEZE, on); }
    void DelFreeze() { RemoveAction(MOTIONACTION_FREEZE); }
    void DelDelay() { RemoveAction(MOTIONACTION_DELAY); }
    void DelMove() { RemoveAction(MOTIONACTION_MOVE); }
    void DelFastSlow() { RemoveAction(MOTIONACTION_FAST | MOTIONACTION_SLOW); }
    void SetInsertAction(int bits) { InsertAction(bits); }
    void SetInsertState(int bits) { InsertState(bits); }

    // Whether it lies wholly inside or wholly outside. An area that is not usable answers true to both.

    virtual bool IsInArea(CFRect area) const;
    virtual bool IsOutArea(CFRect area) const;
    /// Beyond one of the given LRTB sides; false without any.
    virtual bool IsOutArea(CFRect area, int sides) const;

    // Updates answer MOTIONUPDATE bits. `hold` are MOTIONTOUCH bits. A motion without velocity only runs its timer: no
    // acceleration sets it going, and it never leaves an area.

    /// Runs the timer and works out the step time, without moving.
    int Updateing(double dt, int hold);
    /// Called first in every update.
    virtual void PrevUpdate(double /*dt*/) {}
    /// Called after every step.
    virtual void NextUpdate(double /*dt*/) {}
    virtual int UpdateMotion(double dt, int hold);
    /// `addAcc` counts for this step only.
    virtual int UpdateMotion(double dt, CFPoint addAcc, int hold);
    /// Asks for removal once outside `area`.
    virtual int UpdateMotion(double dt, CFRect area, CFPoint addAcc, int hold);

    /// The rectangle, unscaled.
    virtual CFRect Area() const = 0;
    /// Moves the position, and the rectangle with it.
    virtual void Area(CFPoint pos) = 0;
    virtual void Area(CFRect area) = 0;
    /// `anchor` are the LRTB flags of the point of the rectangle that lies on the position.
    virtual void Area(CFPoint size, int anchor) = 0;
    virtual void Area(CFPoint pos, CFPoint size, int anchor) = 0;

    /// Fills the draw record and, unless null, the four scaled and turned `corners`. Returns the record's area, which
    /// is scaled already although the record carries the scale too; an empty one without a record.
    virtual CFRect GetObjectView(tagObjectView* view, tagVector3* corners);

protected:
    /// What the area tests look at: here the bare position.
    virtual CFRect TestedArea() const { return {Pos(), CFPoint()}; }
    CFRect ScaledArea() const { return Area().ScaleCenter(m_fScale, m_fScale); }

    /// The alpha of something that fades out while `timer` runs.
    static int FadingAlpha(tagTimer const& timer) { return SaturateToInt(kOpaqueAlpha * timer.Rate_Inverse()); }
    /// What all forms of `GetObjectView` share.
    CFRect FillView(tagObjectView* view, tagVector3* corners, CFRect area, int alpha) const;

    /// The frame of an update. `move()` places the motion after the step time, and `steer()` then sets its velocity.
    /// The end of a timed move takes one more step as long as the last, and stops.
    template <class Move, class Steer>
    int Step(double dt, int hold, Move move, Steer steer) {
        int const result = StepWithoutEnd(dt, hold, [&] {
            move();
            steer();
        });
        if (result == MOTIONUPDATE_MOVEEND && IsVelocity()) {
            move();
            ClearMotion();
        }
        return result;
    }

    /// The frame of an update that ignores the end of a timed move.
    template <class MoveAndSteer>
    int StepWithoutEnd(double dt, int hold, MoveAndSteer step) {
        PrevUpdate(dt);
        int const result = Updateing(dt, hold);
        if (result == MOTIONUPDATE_MOVE && IsVelocity()) {
            step();
            NextUpdate(dt);
        }
        return result;
    }

private:
    int EndTimedAction();
    double TimeScale() const;
};
