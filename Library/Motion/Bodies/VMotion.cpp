/*
 * Moves one body through time and keeps what clashes need to know of its last step: the previous
 * position, velocity, direction and acceleration beside the current ones. Velocity changes go
 * through `SetVelocity`, which saves the old values and derives direction and acceleration anew;
 * `Stop` and the start of a glide clear values directly. A frame enters by one of the `Update`
 * methods, which work out an offset and pass it to `Step`. `Step` either runs a timed spell, such
 * as a glide or a delayed removal, or moves the body freely and then advances its velocity. The
 * clash methods afterwards push the body back or move it on within the same frame.
 */
#include "Library/Motion/Bodies/VMotion.h"

#include <algorithm>
#include <cmath>

#include "Library/Base/LRTB.h"

namespace {

/// Below this a velocity component counts as 0, so that a slowing body comes to rest.
constexpr float kLeastVelocity = 0.0001f;
/// A direction that goes less than this along a normal doesn't lead out along it.
constexpr float kLeastSlope = 0.0001f;

void DropIfTiny(float& component) {
    if (std::fabs(component) < kLeastVelocity) component = 0;
}

// Covers constant acceleration: velocity 10 and acceleration 4 over 0.5 give 5 + 0.5 = 5.5.
tagVector3 Displacement(tagVector3 velocity, tagVector3 acceleration, float t) {
    return velocity * t + acceleration * (t * t / 2);
}

tagVector3 AsPosition(tagVector2 point) { return {point.x, point.y}; }

/// How far to go along `direct` to get `depth` along `normal`.
float WayOut(tagVector3 normal, float depth, tagVector3 direct) {
    // With a slope of 0.5, a depth of 3 takes a way of 6. Close to a right angle the quotient
    // would explode, so the plain depth serves instead.
    float const slope = std::fabs(normal & direct);
    return slope > kLeastSlope ? std::fabs(depth) / slope : std::fabs(depth);
}

}  // namespace

void CVMotion::InitVMotion() {
    SetType(VMOTIONTYPE_CIRCLE, 0, 0, LRTB_ALL);
    PosPtr()->Clear();
    m_vPrevPos = m_vVelocity = m_vDirect = m_vAccelerate = {};
    m_vPrevVelocity = m_vPrevDirect = m_vPrevAccelerate = m_vGravity = {};
    m_vClashNormal = m_vClashPos = m_vClashVec = m_vMovePos = {};
    m_pClashMotion = nullptr;
    m_fTime = m_fAccelerate = 0;
    m_fMass = m_fElasticity = m_fRadius = 1;
    m_tEigenValue.ClearTValue();
    InitVTouch();
}

// Setting up

void CVMotion::SetVMotion(tagVector3 pos, float radius, bool contactDelete) {
    *PosPtr() = m_vPrevPos = pos;
    m_fRadius = radius;
    Type(VMOTIONTYPE_CIRCLE);
    InsertRemoveEvent(VMOTIONEVENT_CONTACTDELETE, contactDelete);
}

void CVMotion::SetVMotion(tagVector3 pos, float time, tagVector3 distance, float accelerate, tagVector3 gravity,
                          float radius, bool contactDelete) {
    // A distance of 100 in a time of 2 becomes a velocity of 50.
    SetVMotion(pos, distance / time, accelerate, gravity, radius, contactDelete);
}

void CVMotion::SetVMotion(tagVector3 pos, tagVector3 velocity, float accelerate, tagVector3 gravity, float radius,
                          bool contactDelete) {
    SetVMotion(pos, radius, contactDelete);
    SetVMove(velocity, accelerate, gravity, contactDelete);
}

// Acceleration and gravity have to be stored before `SetVelocity`, which computes the total
// acceleration from them.
void CVMotion::SetVMove(tagVector3 velocity, float accelerate, tagVector3 gravity, bool contactDelete) {
    m_fAccelerate = accelerate;
    m_vGravity = gravity;
    SetVelocity(velocity);
    // A standing body counts as fixed, and so does one in a timed spell, which `Step` still moves
    // because it checks for the spell first.
    SetFixed(velocity.IsClear() || IsMoveProcess());
    InsertRemoveEvent(VMOTIONEVENT_CONTACTDELETE, contactDelete);
}

void CVMotion::SetVelocity(tagVector3 velocity, float) {
    m_vPrevVelocity = m_vVelocity;
    m_vPrevDirect = m_vDirect;
    m_vPrevAccelerate = m_vAccelerate;
    // A uniform body takes only the direction and keeps its speed: at speed 5, a new velocity of
    // (30, 40) becomes (3, 4).
    m_vVelocity = IsAndEvent(VMOTIONEVENT_UNIFORM) ? velocity.Unit() * m_vVelocity.Length() : velocity;
    // Must follow the new velocity, from which it takes the direction, and precede the rounding to
    // 0, so that the direction comes from the exact values.
    m_vAccelerate = Accelerate(0);
    DropIfTiny(m_vVelocity.x);
    DropIfTiny(m_vVelocity.y);
    DropIfTiny(m_vVelocity.z);
}

// Also changes state: the direction moves on to the previous one. `m_fAccelerate` acts along the
// motion, so a negative one brakes, while gravity keeps its own direction: -2 along (1, 0) with
// gravity (0, 10) gives (-2, 10).
tagVector3 CVMotion::Accelerate(float extra) {
    m_vPrevDirect = m_vDirect;
    m_vDirect = m_vVelocity.Unit();
    // A body that sets off from rest has no earlier direction; with the new one in its place, the
    // first step isn't taken for a turn.
    if (m_vPrevDirect.IsClear()) m_vPrevDirect = m_vDirect;
    return m_vDirect * (m_fAccelerate + extra) + m_vGravity;
}

// The brake is dropped too, and stays off until `SetVMove` gives another. Gravity is kept.
void CVMotion::Stop() {
    m_fAccelerate = 0;
    m_vVelocity = m_vAccelerate = m_vDirect = {};
}

void CVMotion::SetMathElasticity(float mass, float elasticity) {
    m_fMass = mass;
    m_fElasticity = elasticity;
}

bool CVMotion::AddEigenValue(float amount) {
    // Such a body takes no amount and so never reports itself full.
    if (m_tEigenValue.IsTNone()) return false;
    m_tEigenValue.AddTValue(amount);
    return m_tEigenValue.IsTEnd();
}

// Moving

void CVMotion::SetPos(tagVector3 p) {
    m_vPrevPos = Pos();
    *PosPtr() = p;
    // A previous position at the origin counts as not set, so the first placement doesn't look
    // like a move from there.
    if (m_vPrevPos.IsClear()) m_vPrevPos = p;
}

// With `both` the previous position shifts along, so the body is displaced without a change in its
// direction of travel.
void CVMotion::AddPos(tagVector3 offset, bool both) {
    *PosPtr() += offset;
    if (both) m_vPrevPos += offset;
}

void CVMotion::AddPos(tagVector3 v, float k, bool both) {
    if (k != 0) AddPos(v * k, both);
}

void CVMotion::AddPos(float k, bool both) { AddPos(m_vDirect, k, both); }
void CVMotion::BackPos(float k, bool both) { AddPos(m_vDirect, -k, both); }
void CVMotion::MovePos(tagVector3 p) { SetPos(p); }
void CVMotion::MoveAddPos(tagVector3 offset) { *PosPtr() += offset; }

// Timed spells

void CVMotion::SetTimed(float time, int event, bool on) {
    // A time of 0 or less starts no countdown, but `event` is still set or removed as `on` says.
    m_fTime = time;
    InsertRemoveEvent(VMOTIONEVENT_TIMED, time > 0);
    InsertRemoveEvent(event, on);
}

void CVMotion::SetDelete(float time, bool del) { SetTimed(time, VMOTIONEVENT_DELETE, del); }
void CVMotion::SetNoClash(float time, bool noClash) { SetTimed(time, VMOTIONEVENT_NOCLASH, noClash); }

void CVMotion::AddVMovePos(tagVector3 offset, float time) {
    if (offset.IsClear() || IsDeleting()) return;
    m_fTime = time;
    m_vMovePos = Pos() + offset;
    InsertRemoveEvent(VMOTIONEVENT_TIMED, time > 0);
    if (time > 0) {
        // The body rests after the glide, since that goes back to the velocity before.
        m_vVelocity = {};
        // An offset of 60 in a time of 2 glides at 30. `UpdateTimed` ignores acceleration, so the
        // glide stays even.
        SetVMove(offset / time, m_fAccelerate, m_vGravity, IsContactDelete());
    } else {
        AddPos(offset, true);
    }
}

void CVMotion::SetVMovePos(tagVector3 target, float time) {
    AddVMovePos(target - Pos(), time);
    // Set again because `AddVMovePos` returns early, without storing a target, when the body is
    // already there or is being deleted.
    m_vMovePos = target;
}

// Steps

int CVMotion::Update(float dt) { return Step(dt, VelocityAccelerateTime(dt)); }

// Only the offset of this step is turned towards the target; the body's own velocity keeps its
// course. Out of range it moves as in `Update`.
int CVMotion::UpdateDirect(float dt, tagVector3 target, float, float range) {
    tagVector3 direct;
    return Step(dt, IsDirect(direct, target, range) ? VelocityAccelerateTime(dt, direct) : VelocityAccelerateTime(dt));
}

int CVMotion::UpdateDistance(float dt, tagVector3, tagVector3) { return Update(dt); }

int CVMotion::Step(float dt, tagVector3 offset) {
    // The partner holds for one frame only, and is forgotten even when no time passes.
    m_pClashMotion = nullptr;
    if (dt == 0) return VMOTIONUPDATE_NONE;
    if (IsMoveProcess()) return UpdateTimed(dt);
    if (Type() == 0 || !IsUnFixed() || !IsVelocity()) return VMOTIONUPDATE_NONE;

    m_fTime = dt;
    // If a clash has already moved the body on, `ClashMovePos` has stored the previous position,
    // which must survive this step.
    if (!IsAndState(VMOTIONSTATE_CLASHMOVED)) m_vPrevPos = Pos();
    MoveAddPos(offset);
    // At velocity 1 and a brake of -4, a step of 0.5 gives -1. That reversal shows as a negative
    // product of the two directions. Under gravity it is a legitimate turn, as at the top of a
    // throw.
    SetVelocity(Velocity(dt));
    // Friction brakes, but doesn't drive back.
    if (m_vGravity.IsClear() && (m_vDirect & m_vPrevDirect) < 0) Stop();
    State(VMOTIONSTATE_MOVED);
    return VMOTIONUPDATE_MOVED;
}

int CVMotion::UpdateTimed(float dt) {
    float const rest = m_fTime;
    m_fTime -= dt;
    // The last step is cut to the time left, so a glide doesn't overshoot: with 0.1 left and a
    // step of 0.25 it moves for 0.1.
    MoveAddPos(m_vVelocity * std::min(dt, rest));
    if (m_fTime > 0) {
        State(VMOTIONSTATE_MOVED);
        return VMOTIONUPDATE_MOVED;
    }
    m_fTime = 0;
    RemoveEvent(VMOTIONEVENT_TIMED | VMOTIONEVENT_NOCLASH);
    // A body that is to go reports that and gets no velocity back.
    if (IsDeleting()) return VMOTIONUPDATE_DELETE;
    // The spell ends with the velocity from before the last change; after a glide that is zero.
    SetVMove(m_vPrevVelocity, m_fAccelerate, m_vGravity, IsContactDelete());
    return VMOTIONUPDATE_TIMEDEND;
}

// Touches

bool CVMotion::TouchDown(tagVector2 point) {
    // Cleared before the test, so a miss leaves no flags of an earlier touch.
    m_nTouchFlags = 0;
    if (!IsAreaIn(AsPosition(point))) return false;
    CVTouch::TouchDown(point, 0);
    return true;
}

bool CVMotion::TouchMove(tagVector2 point) {
    // A touch drags moving bodies only. The previous position stays behind, so the drag shows in
    // `PosDirect`.
    if (!IsUnFixed() || !CVTouch::TouchMove(point, 0)) return false;
    MoveAddPos(AsPosition(DiffPrev()));
    return true;
}

bool CVMotion::TouchUp(tagVector2 point) {
    // A fixed body isn't dragged; the release counts only if it happens over it.
    if (!IsUnFixed()) {
        if (!IsAreaIn(AsPosition(point))) return false;
        m_tUp.SetTouch(point, 0);
        return true;
    }
    if (!CVTouch::TouchUp(point, 0)) return false;
    MoveAddPos(AsPosition(DiffUp()));
    return true;
}

// Positions

tagVector3 CVMotion::PosDirect() const { return Pos() == m_vPrevPos ? m_vDirect : (Pos() - m_vPrevPos).Unit(); }

// Tries one unit along the direction: from 0 heading right, a point at 5 comes closer, as 16 < 25.
// A point less than half a unit ahead counts as not approached.
bool CVMotion::Approach(tagVector3 p) const {
    return (Pos() + m_vDirect).DistanceSquared(p) < Pos().DistanceSquared(p);
}

bool CVMotion::ApproachPrev(tagVector3 p) const {
    return (m_vPrevPos + m_vPrevDirect).DistanceSquared(p) < m_vPrevPos.DistanceSquared(p);
}

tagVector3 CVMotion::Velocity(float t) const { return IsVelocity() ? m_vVelocity + m_vAccelerate * t : tagVector3(); }

tagVector3 CVMotion::VelocityAccelerateTime(float t) const {
    return IsVelocity() ? Displacement(m_vVelocity, m_vAccelerate, t) : tagVector3();
}

// Replaces the direction but keeps the speed; the acceleration isn't turned.
tagVector3 CVMotion::VelocityAccelerateTime(float t, tagVector3 dir) const {
    return IsVelocity() ? Displacement(dir * m_vVelocity.Length(), m_vAccelerate, t) : tagVector3();
}

// `m_fTime` is the length of the last step for a free body, but the time left during a timed
// spell.
tagVector3 CVMotion::MoveVelocityTime() const { return Displacement(m_vVelocity, m_vAccelerate, m_fTime); }
tagVector3 CVMotion::MovePrevVelocityTime() const { return Displacement(m_vPrevVelocity, m_vPrevAccelerate, m_fTime); }

// A range of 0 means no limit. On failure `out` holds the full difference, not a unit direction.
bool CVMotion::IsDirect(tagVector3& out, tagVector3 target, float range) const {
    out = target - Pos();
    if (range != 0 && out.Length() > range) return false;
    out.Normalize();
    return true;
}

// Clashes

void CVMotion::ClashBackPos(tagVector3 normal, float depth) {
    // Goes back the way the body came, along the direction from before the last velocity change,
    // and leaves the previous position alone.
    AddPos(m_vPrevDirect, -WayOut(normal, depth, m_vPrevDirect), false);
}

// Like `ClashBackPos`, but along the current direction, and it only computes the place without
// moving the body.
tagVector3 CVMotion::ClashCalcPos(tagVector3 normal, float depth) const {
    return Pos() - m_vDirect * WayOut(normal, depth, m_vDirect);
}

void CVMotion::ClashMovePos(float t) {
    if (t == 0 || !IsVelocity()) return;
    // Tells the next `Step` to keep the previous position stored here.
    InsertState(VMOTIONSTATE_CLASHMOVED);
    m_vPrevPos = Pos();
    *PosPtr() = MotionPos(t);
    SetVelocity(Velocity(t));
}
