#pragma once

#include "Library/Base/LineCol.h"
#include "Library/Base/Time/Value.h"
#include "Library/Motion/Shapes/MotionState.h"

/// A moving shape of a game: it can be dragged, touches other shapes, and is stepped freely or in one of several modes.
/// `CMotionArc` and `CMotionArea` give it its outline. Its `tagLineCol` is its cell on a tile grid.
///
/// On contact a shape gives its *eigen value* to the other, which gathers it in its *eigen amount* until that is full.
class CMotion : public tagMotion, public tagLineCol {
public:
    CFPoint m_ptStart;    ///< The first position other than (0, 0) that it was moved to.
    CFPoint m_ptContact;  ///< The size of the contact rectangle; (0, 0) for the shape's own.
    CFPoint m_ptTouch;
    unsigned m_nTouch = 0;    ///< MOTIONTOUCH bits.
    CTValue<float> m_cEigen;  ///< The amount; its rate holds the eigen value.

    CMotion() { InitMotion(); }
    ~CMotion() override { FreeMotion(); }

    void InitMotion();
    void FreeMotion() {}

    using tagMotion::SetPos;
    using tagMotion::SetVelocity;
    void SetPos(CFPoint pos);
    /// Also makes the shape fixed or unfixed. `SetPace`, `MakeMove` and the free step don't come here, so a shape that
    /// only they have set going counts as fixed in collisions.
    virtual void SetVelocity(CFPoint velocity, float addPace);

    void SetFixed(bool on) { InsertRemoveState(MOTIONSTATE_UNFIXED, !on); }
    void SetFront(bool on) { InsertRemoveState(MOTIONSTATE_FRONT, on); }
    void SetBack(bool on) { InsertRemoveState(MOTIONSTATE_BACK, on); }
    void SetFixedPos(bool on) { InsertRemoveState(MOTIONSTATE_FIXEDPOS, on); }
    void SetRotate(bool on) { InsertRemoveState(MOTIONSTATE_ROTATE, on); }
    void SetNoContact(bool on) { InsertRemoveState(MOTIONSTATE_NOCONTACT, on); }
    bool IsUnFixed() const { return IsAndState(MOTIONSTATE_UNFIXED); }
    bool IsFront() const { return IsAndState(MOTIONSTATE_FRONT); }
    bool IsBack() const { return IsAndState(MOTIONSTATE_BACK); }
    bool IsFixedPos() const { return IsAndState(MOTIONSTATE_FIXEDPOS); }
    /// What the same bit means to a shape that walks on tiles.
    bool IsShortest() const { return IsFixedPos(); }
    bool IsAuto() const { return IsAndState(MOTIONSTATE_AUTO); }
    bool IsRestricted() const { return IsAndState(MOTIONSTATE_RESTRICTED); }
    bool IsRotate() const { return IsAndState(MOTIONSTATE_ROTATE); }
    bool IsNoContact() const { return IsAndState(MOTIONSTATE_NOCONTACT); }
    bool IsDistance() const { return IsFront() || IsBack(); }

    // Eigen value and amount

    /// The amount starts at 0.
    void SetEigenValue(float value, float full);
    /// Whether the shape gathers anything.
    bool IsEigenValue() const { return !m_cEigen.IsTNone(); }
    /// True when the amount is now full, as it always is for a shape that gathers nothing.
    bool AddEigenValue(float amount);
    float GetEigenValue() const { return m_cEigen.TRate(); }
    float GetFullEigenValue() const { return m_cEigen.TEnd(); }
    /// The amount gathered.
    float SpendEigenValue() const { return m_cEigen.TSpend(); }
    float RestEigenValue() const { return m_cEigen.TRest(); }
    float RateEigenValue() const { return m_cEigen.TCurRate(); }

    // Moves

    /// Moves to `p` (absolute) or by it, and then back inside `limit` unless that is empty.
    virtual void SetMove(CFPoint p, bool absolute, CFRect limit);
    /// Glides to `p` (absolute) or by it within `time`, and stops there to within a step.
    virtual void MakeMove(double time, CFPoint p, bool absolute);
    /// The same from `from`. The rectangle follows at the first step.
    virtual void MakeMove(double time, CFPoint from, CFPoint to);

    // Touches answer whether they concern this shape. A frozen one ignores them.

    virtual bool TouchDown(CFPoint point, bool drag);
    virtual bool TouchMove(CFPoint point);
    /// Letting go gives the shape no velocity.
    virtual bool TouchUp(CFPoint point);
    virtual void TouchClear();
    bool IsTouchDown() const { return (m_nTouch & MOTIONTOUCH_DOWN) != 0; }
    /// Whether a finger holds it.
    bool IsTouchSetMove() const { return (m_nTouch & MOTIONTOUCH_HELD) == MOTIONTOUCH_HELD; }

    // The ways to step, of which a caller takes one a frame. They answer MOTIONUPDATE bits. None moves a shape that is
    // held or has no velocity.

    using tagMotion::UpdateMotion;
    /// Free flight.
    virtual int UpdateMotion(double dt);
    /// Homes on a target within `range` (0: any), and flies freely otherwise. Only with `turn` does the velocity turn
    /// to the target too.
    virtual int UpdateDirect(double dt, CFPoint target, float addPace, float range, bool turn);
    /// Keeps `distance` to the target, on each axis for which that isn't 0.
    virtual int UpdateDistance(double dt, CFPoint target, CFPoint distance);
    /// Goes straight for the line that runs along `direct` through `point`.
    virtual int UpdatePerpendicular(double dt, CFPoint direct, CFPoint point);
    /// Circles `center` at twice its speed, with `side` anticlockwise on the screen. It jumps onto the circle.
    virtual int UpdateRotate(double dt, CFPoint center, float radius, bool side);
    /// Bounces inside `area`.
    virtual int UpdateAuto(double dt, CFRect area, CFPoint margin);
    // Flies freely, held back as by `AreaLimitOut`.
    virtual int UpdateLimit(double dt, CFPoint otherPos, CFPoint gap);
    virtual int UpdateLimit(double dt, CFRect other, CFPoint otherPos, CFPoint gap);

    // What the modes compute. The Motion forms answer the position in `t` seconds.

    /// Whether the target is in range. `direct` is the way to it, as a unit vector when it is.
    bool IsDirect(CFPoint& direct, CFPoint target, float range) const;
    CFPoint MotionDirect(float t, CFPoint direct, bool turn);
    CFPoint MotionDirect(float t, CFPoint target, float range, bool turn);
    /// Whether the shape is off its distance by 1 or more. Gives the unit way to go, and the goal not to pass.
    bool IsDistance(CFPoint& direct, CFPoint& goal, CFPoint target, CFPoint distance) const;
    CFPoint MotionDistance(float t, CFPoint direct, CFPoint goal) const;
    /// The place at exactly that distance, on the shape's own side of the target unless front or back is set.
    CFPoint Distance(CFPoint target, CFPoint distance) const;
    CFPoint MotionPerpendicular(float t, CFPoint direct, CFPoint point) const;
    CFPoint MotionRotate(float t, CFPoint center, float radius, bool side) const;

    // Against others

    /// The first MOTIONRANGE that holds, or 0.
    virtual int Range(CFPoint point, float range);
    /// Bounces off the given LRTB sides of `area`, and returns those that it hit.
    virtual int Clash(CFRect area, int sides);
    void SetContact(CFPoint size) { m_ptContact = size; }
    /// Whether the contact rectangles meet. Only this shape's delay and no-contact bits count, not the other's.
    virtual bool IsContact(CMotion* other);
    virtual CFRect Contact() const;

    /// The record's area is not scaled. A touched shape is half transparent. The user words are floats: the eigen
    /// value, the full amount, and the contact width and height.
    CFRect GetObjectView(tagObjectView* view, tagVector3* corners) override;

    // The outline

    virtual float Radius() const = 0;
    /// The point of the rectangle that LRTB flags name; 0 on an axis without a flag.
    virtual CFPoint EdgePos(int flags) const = 0;
    virtual CFPoint Center() const = 0;
    /// Moves to `pos`, but stays `gap` short of `otherPos` in the direction of travel. The velocity stays.
    virtual void AreaLimitOut(CFPoint pos, CFPoint otherPos, CFPoint gap) = 0;
    /// The same, only when it overlaps `other`. On an axis whose gap is 0 it backs off by the overlap.
    virtual void AreaLimitOut(CFPoint pos, CFRect other, CFPoint otherPos, CFPoint gap) = 0;
    /// The same from where it stands.
    virtual void AreaLimitOut(CFRect other, CFPoint otherPos, CFPoint gap) = 0;
    /// Pushes the shape back to `margin` inside `limit`, and returns the LRTB sides that it had crossed. An empty
    /// rectangle is no limit.
    virtual int AreaLimitIn(CFRect limit, CFPoint margin) = 0;
    virtual int AreaLimitIn(int sides, CFRect limit, CFPoint margin) = 0;
    virtual void MoveArea(CFPoint offset) = 0;
    /// From the position to the sides opposite the flagged ones. Here right and bottom win over left and top.
    virtual CFPoint DirectSize(int flags) const = 0;
    /// From the position to the flagged sides.
    virtual CFPoint OppDirectSize(int flags) const = 0;

private:
    void Glide(double time, CFPoint offset);
    void FollowFinger(CFPoint point);
    CFPoint StepTowards(float t, CFPoint direct) const;
    void CarryVelocity(float addPace = 0) { SetVelocity(Velocity(m_fStepTime), addPace); }
    template <class Move>
    int StepInMode(double dt, Move move);
};
