#pragma once

#include <span>

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Library/Base/Time/Value.h"
#include "Library/Motion/Bodies/VMotionCodes.h"
#include "Library/Motion/Bodies/VTouch.h"

/// A body: a circle that flies, bounces (see `CVMotionClash`) and can be dragged. The shapes that derive from it carry
/// their outline along with every move.
///
/// The type word holds its VMOTIONTYPE, its VMOTIONEVENT and VMOTIONSTATE bits, and in the Action byte the LRTB sides
/// on which an obstacle is solid. What a game has to say about a body belongs into its object info.
///
/// Its `tagVector3` is the position, in design units with y growing downwards. Velocities are per unit of the time that
/// `Update` is given. Whoever has mentioned a body to a world keeps it alive: see `CLCVMotion_Clash`.
class CVMotion : public CBase, public tagVector3, public CVTouch {
public:
    tagVector3 m_vPrevPos;  ///< Before the last step.
    tagVector3 m_vVelocity;
    tagVector3 m_vDirect;        ///< The velocity's direction, of length 1; zero at rest.
    tagVector3 m_vAccelerate;    ///< The acceleration in use: `m_vDirect` × `m_fAccelerate` + `m_vGravity`.
    tagVector3 m_vPrevVelocity;  ///< This and the next two: before the last change of velocity.
    tagVector3 m_vPrevDirect;
    tagVector3 m_vPrevAccelerate;
    tagVector3 m_vGravity;
    tagVector3 m_vClashNormal;  ///< Of the last bounce: from the centre towards the contact, of length 1.
    tagVector3 m_vClashPos;     ///< The nearest contact that the recording tests found,
    tagVector3 m_vClashVec;     ///< the move that would bring the body back to it,
    CVMotion* m_pClashMotion;   ///< and with whom. Not owned, and valid only until the next `Update`.
    tagVector3 m_vMovePos;      ///< Where the last timed move leads.
    float m_fTime;              ///< Of the last step; in a timed spell what is left of it.
    float m_fAccelerate;        ///< Along the direction of travel; friction is negative.
    float m_fMass;
    float m_fElasticity;           ///< 1: bounces without loss.
    float m_fRadius;               ///< Of a shape: half its greatest extent.
    CTValue<float> m_tEigenValue;  ///< An amount that bodies pass on; without a range there is none.

    CVMotion() { InitVMotion(); }

    void InitVMotion();
    void FreeVMotion() {}

    // In the order of the table of virtual functions.

    /// Whether `p` lies in the outline, edges included.
    virtual bool IsAreaIn(tagVector3 p) const;
    /// Whether it lies in the rectangle around the outline.
    virtual bool IsAreaInArea(tagVector3 p) const;

    // Dragging with one finger; it sets no velocity. Only an unfixed body follows, but a fixed one still answers a tap.

    virtual bool TouchDown(tagVector2 point);
    virtual bool TouchMove(tagVector2 point);
    virtual bool TouchUp(tagVector2 point);

    /// Moves to `p`. Where it was becomes the previous position.
    virtual void MovePos(tagVector3 p);
    /// Moves by `offset`; the previous position stays.
    virtual void MoveAddPos(tagVector3 offset);

    // Moves by `offset` and then into the rectangle, or out of it. Returns the whole way. See `AreaLimitIn`.

    virtual tagVector3 MoveInAreaAddPos(tagVector3 offset, tagVector4 rect, tagVector3 margin);
    virtual tagVector3 MoveInAreaAddPos(tagVector3 offset, int sides, tagVector4 rect, tagVector3 margin);
    virtual tagVector3 MoveOutAreaAddPos(tagVector3 offset, tagVector4 rect, tagVector3 margin);
    virtual tagVector3 MoveOutAreaAddPos(tagVector3 offset, int sides, tagVector4 rect, tagVector3 margin);

    // Push the body back inside a rectangle, with `margin` to spare, or outside it. Only the given LRTB sides hold it,
    // all four when none are given; left counts before right, and top before bottom. They return the sides that hit,
    // and write those components of the push to `out`, which must be zero before. A rectangle without extent doesn't
    // hold.

    virtual int AreaLimitIn(tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitIn(int sides, tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitIn(tagVector3& out, tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitIn(tagVector3& out, int sides, tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitOut(tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitOut(int sides, tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitOut(tagVector3& out, tagVector4 rect, tagVector3 margin);
    virtual int AreaLimitOut(tagVector3& out, int sides, tagVector4 rect, tagVector3 margin);

    /// One step. Returns a VMOTIONUPDATE.
    virtual int Update(float dt);
    /// The same, but moves towards `target` while that is within `range` (0: always). The velocity keeps its direction.
    virtual int UpdateDirect(float dt, tagVector3 target, float /*unused*/, float range);
    virtual int UpdateDistance(float dt, tagVector3 /*unused*/, tagVector3 /*unused*/);

    virtual void Radius(float radius);
    virtual float Radius() const;
    virtual tagVector3 Direct() const;
    /// The rectangle around the outline.
    virtual tagVector4 Area() const;
    /// Scales, moves to the position as seen from `center`, and turns there, in radians; then does what `parent` does.
    /// A zero scale counts as 1.
    virtual CMatrix Matrix(tagVector3 center, CMatrix* parent, tagVector3 scale, float angle) const;
    static CMatrix Matrix(tagVector3 p, tagVector3 scale, float angle);

    // The corner of a rectangle that is nearest to the position, or farthest. Returns its two LRTB flags.

    virtual int FindNearEdge(tagVector4 rect, tagVector3& corner) const;
    virtual int FindFarEdge(tagVector4 rect, tagVector3& corner) const;

    /// Pushes the body out of another one that covers its position: towards the sides to which `dir` points, but not
    /// past `limit` unless that has no extent; or with a zero `dir` along its own direction. Returns the push.
    virtual tagVector3 MoveOutArea(CVMotion* other, tagVector4 limit, tagVector3 dir);

    // Setting up. The `SetVMotion` make any body a circle, so they are not for shapes. The flag is
    // VMOTIONEVENT_CONTACTDELETE.

    /// Leaves the motion as it was.
    void SetVMotion(tagVector3 pos, float radius, bool contactDelete);
    /// Sets it going so that it covers `distance` in `time`.
    void SetVMotion(tagVector3 pos, float time, tagVector3 distance, float accelerate, tagVector3 gravity, float radius,
                    bool contactDelete);
    void SetVMotion(tagVector3 pos, tagVector3 velocity, float accelerate, tagVector3 gravity, float radius,
                    bool contactDelete);
    /// Sets it going, or fixes it with a zero velocity or while a timed spell runs.
    void SetVMove(tagVector3 velocity, float accelerate, tagVector3 gravity, bool contactDelete);
    void SetVelocity(tagVector3 velocity, float /*unused*/ = 0);
    /// Works out the direction, and returns the acceleration with `extra` along it.
    tagVector3 Accelerate(float extra);
    /// Brings it to rest. Gravity and flags stay.
    void Stop();
    void SetMathElasticity(float mass, float elasticity);

    /// The first position that a body gets becomes the previous one too. Shapes leave their outline behind: use
    /// `MovePos`.
    void SetPos(tagVector3 p);
    // Move by an offset, along `v`, or along the direction of travel; with `both` the previous position too. These
    // also leave a shape's outline behind.
    void AddPos(tagVector3 offset, bool both);
    void AddPos(tagVector3 v, float k, bool both);
    void AddPos(float k, bool both);
    void BackPos(float k, bool both);

    // Timed spells, of which one runs at a time. The body flies straight on meanwhile.

    /// Glides by `offset`, or to `target`, and rests there. A `time` of 0 jumps. Not for a body that is to be removed.
    void AddVMovePos(tagVector3 offset, float time);
    void SetVMovePos(tagVector3 target, float time);
    /// Marks it for removal after `time`. It meets nothing any more.
    void SetDelete(float time, bool del);
    /// Lets it pass through everything for `time`, or with 0 until told otherwise.
    void SetNoClash(float time, bool noClash);

    void SetFixed(bool fixed) { InsertRemoveEvent(VMOTIONEVENT_UNFIXED, !fixed); }
    void SetUniform(bool on) { InsertRemoveEvent(VMOTIONEVENT_UNIFORM, on); }
    void SetClashRange(bool on) { InsertRemoveEvent(VMOTIONEVENT_CLASHRANGE, on); }
    void SetNoArea(bool on) { InsertRemoveState(VMOTIONSTATE_NOAREA, on); }

    // These are asked for every pair of bodies, so they read the type word directly.
    bool IsUnFixed() const { return HasAll(kByte2, VMOTIONEVENT_UNFIXED); }
    bool IsContactDelete() const { return HasAll(kByte2, VMOTIONEVENT_CONTACTDELETE); }
    bool IsNoArea() const { return HasAll(kByte3, VMOTIONSTATE_NOAREA); }
    /// Marked, and no timed spell runs: it is to go now.
    bool IsDelete() const { return IsDeleting() && !IsMoveProcess(); }
    bool IsDeleting() const { return HasAll(kByte2, VMOTIONEVENT_DELETE); }
    bool IsNoClash() const { return HasAny(kByte2, VMOTIONEVENT_DELETE | VMOTIONEVENT_NOCLASH); }
    /// Whether a timed spell runs.
    bool IsMoveProcess() const { return HasAll(kByte2, VMOTIONEVENT_TIMED); }
    bool IsCreate() const { return HasAll(kByte2, VMOTIONEVENT_CREATE); }
    bool IsVelocity() const { return m_vVelocity.IsNonClear(); }
    bool IsAccelerate() const { return m_vAccelerate.IsNonClear(); }
    float VelocityLengthSquared() const { return m_vVelocity.LengthSquared(); }

    CVMotion* GetClashMotion() const { return m_pClashMotion; }
    void SetClashMotion(CVMotion* other) { m_pClashMotion = other; }
    float GetEigenValue() const { return m_tEigenValue.TRate(); }
    /// Whether the amount is now full; never without a range.
    bool AddEigenValue(float amount);

    // Positions. Front and back are the points of the circle in and against the direction of travel.

    tagVector3 const& Pos() const { return *this; }
    tagVector3* PosPtr() { return this; }
    tagVector3 const& PrevPos() const { return m_vPrevPos; }
    tagVector3 MoveDiff() const { return m_vMovePos - Pos(); }
    tagVector3 FrontPos() const { return Pos() + m_vDirect * Radius(); }
    tagVector3 FrontMovePos() const { return FrontPos(); }
    tagVector3 BackPos() const { return Pos() - m_vDirect * Radius(); }
    tagVector3 FrontPrevPos() const { return m_vPrevPos + m_vDirect * Radius(); }
    tagVector3 BackPrevPos() const { return m_vPrevPos - m_vDirect * Radius(); }
    tagVector3 BackMovePos() const { return BackPrevPos(); }
    /// The direction of the last step, or that of travel when it didn't move.
    tagVector3 PosDirect() const;

    // LRTB flags: the way of the last step, the sides of `p` on which it lies or lay, and the flags of `PosDirect`.
    int Position() const { return Pos().VDirect(m_vPrevPos); }
    int Position(tagVector3 p) const { return Pos().VDirect(p); }
    int PositionPrev(tagVector3 p) const { return m_vPrevPos.VDirect(p); }
    int PDirect() const { return PosDirect().VDirect(); }

    /// Whether the next unit of its way brings it nearer to `p`.
    bool Approach(tagVector3 p) const;
    /// The same before the last step.
    bool ApproachPrev(tagVector3 p) const;

    // Where the present motion leads in time `t`. A body at rest stays.

    tagVector3 CalcPos(tagVector3 offset) const { return Pos() + offset; }
    tagVector3 CalcPos(tagVector3 v, float k) const { return Pos() + v * k; }
    tagVector3 VelocityTime(float t) const { return m_vVelocity * t; }
    tagVector3 Velocity(float t) const;
    /// The way that it makes.
    tagVector3 VelocityAccelerateTime(float t) const;
    /// The same with the speed turned into the direction `dir`.
    tagVector3 VelocityAccelerateTime(float t, tagVector3 dir) const;
    tagVector3 MotionPos(float t) const { return Pos() + VelocityAccelerateTime(t); }
    tagVector3 MotionPos(tagVector3 from, float t) const { return from + VelocityAccelerateTime(t); }
    tagVector3 MotionPosFollow(float t, tagVector3 dir) const { return Pos() + VelocityAccelerateTime(t, dir); }
    /// The way of the last step, by the present motion and by the one before it.
    tagVector3 MoveVelocityTime() const;
    tagVector3 MovePrevVelocityTime() const;
    /// Whether `target` is within `range` (0: always). `out` is the way to it, as a unit vector when it is.
    bool IsDirect(tagVector3& out, tagVector3 target, float range) const;

    // The time from one point to another at a velocity and an acceleration, measured on the first axis that
    // accelerates. It may be negative for a point behind; 0 without a way to get there. The members use the body's own
    // motion, and `d` leads along `dir` or along the direction of travel.

    static float MotionTime(tagVector3 from, tagVector3 to, tagVector3 velocity, tagVector3 acceleration);
    float MotionTime(tagVector3 from, tagVector3 to) const { return MotionTime(from, to, m_vVelocity, m_vAccelerate); }
    float MotionTime(tagVector3 to) const { return MotionTime(Pos(), to); }
    float MotionTime(tagVector3 dir, float d) const { return MotionTime(Pos() + dir * d); }
    float MotionTime(float d) const { return MotionTime(m_vDirect, d); }
    /// With the velocity before its last change; the others only start at the previous position.
    float PrevMotionTime(tagVector3 from, tagVector3 to) const {
        return MotionTime(from, to, m_vPrevVelocity, m_vPrevAccelerate);
    }
    float PrevMotionTime(tagVector3 to) const { return MotionTime(m_vPrevPos, to); }
    float PrevMotionTime(tagVector3 dir, float d) const { return PrevMotionTime(m_vPrevPos + dir * d); }
    float PrevMotionTime(float d) const { return PrevMotionTime(m_vDirect, d); }

    // For the responses of `CVMotionClash`.

    /// Backs out along the previous direction until it is `depth` less deep along `normal`.
    void ClashBackPos(tagVector3 normal, float depth);
    /// Where that would lead along the present direction.
    tagVector3 ClashCalcPos(tagVector3 normal, float depth) const;
    /// Spends the rest of a step after a bounce.
    void ClashMovePos(float t);

protected:
    /// Puts the position into the middle of the rectangle around the corners of a shape.
    void SetAround(std::span<tagVector3 const> corners, bool contactDelete);
    /// Turns about the position, in radians.
    CMatrix Turn(float angle) const;

private:
    int Step(float dt, tagVector3 offset);
    int UpdateTimed(float dt);
    void SetTimed(float time, int event, bool on);
};
