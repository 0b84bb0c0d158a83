/*
 * Computes how a moving thing travels under constant acceleration and lets its single timer decide
 * whether and how far it steps. Updateing runs the timer and leaves the scaled step time in
 * m_fStepTime; the frames Step and StepWithoutEnd then place the motion with the old velocity
 * before a new one is set. Setting the velocity also renews the direction and the acceleration, so
 * m_ptAcc fits only the velocity set last.
 */
#include "Library/Motion/Shapes/MotionState.h"

#include <cmath>
#include <cstdint>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"

namespace {

/// The actions that end with the timer. Delete, bomb and uniform outlast it.
constexpr int kPassingActions = MOTIONACTION_SLOW | MOTIONACTION_FAST | MOTIONACTION_DELAY | MOTIONACTION_MOVE;

/// What rounding leaves of a speed must not count as a direction of travel.
float WithoutResidue(float speed) {
    constexpr float kLeastSpeed = 0.0001f;
    return std::fabs(speed) < kLeastSpeed ? 0 : speed;
}

}  // namespace

CFPoint tagMotion::Motion(float t, CFPoint addVelocity, CFPoint addAcc) const {
    return Pos() + (m_ptVelocity + addVelocity) * t + (m_ptAcc + addAcc) * (t * t / 2);
}

CFPoint tagMotion::Accelerate(float addPace) {
    m_ptDirect = m_ptVelocity.GetNormalize();
    return m_ptDirect * (m_fPace + addPace) + m_ptExtraAcc;
}

CFPoint tagMotion::Direct() const { return DiffPos().IsClear() ? m_ptDirect : DiffPos().GetNormalize(); }

void tagMotion::SetPos(CFPoint pos) {
    // The old place must be saved before it is overwritten. For a newly placed motion both become
    // the same, or Direct() would take the jump from the origin for a move.
    m_ptPrevPos = Pos().IsClear() ? pos : Pos();
    Pos() = pos;
}

void tagMotion::SetPos(CFPoint pos, float scale, float rotate) {
    SetPos(pos);
    SetFactor(scale, rotate);
}

void tagMotion::SetVelocity(CFPoint velocity, float addPace) {
    // A uniform motion takes only the new direction and keeps its present speed. At rest that
    // speed is 0, so a velocity has to be set before the uniform action.
    if (IsUniform()) velocity = velocity.GetNormalize() * m_ptVelocity.Length();
    m_ptVelocity = {WithoutResidue(velocity.x), WithoutResidue(velocity.y)};
    // Has to follow the assignment above, since Accelerate takes the direction from the new
    // velocity.
    m_ptAcc = Accelerate(addPace);
}

void tagMotion::SetPace(CFPoint velocity, float pace, CFPoint extraAcc) {
    // Pace and extra acceleration go in first, because SetVelocity builds the acceleration from
    // them.
    m_fPace = pace;
    m_ptExtraAcc = extraAcc;
    SetVelocity(velocity, 0);
}

void tagMotion::ClearMotion() {
    // The extra acceleration and the pace go too, or the next SetVelocity would bring them back.
    m_ptVelocity = m_ptAcc = m_ptDirect = m_ptExtraAcc = {};
    m_fPace = 0;
}

bool tagMotion::PlayTimer(double time, double rate, int action) {
    SetTimer(time);
    return PlayTimer(rate, action);
}

bool tagMotion::PlayTimer(double rate, int action) {
    // The action and the rate take effect even when the timer already runs; only the start is then
    // left out, and the result is false.
    InsertAction(action);
    m_tTimer.SetRate(rate);
    return !m_tTimer.IsTimer() && m_tTimer.Play();
}

bool tagMotion::IsInArea(CFRect area) const { return !area.IsUsable() || area.InSideRect(TestedArea()); }

bool tagMotion::IsOutArea(CFRect area) const { return tagMotion::IsOutArea(area, LRTB_ALL); }

bool tagMotion::IsOutArea(CFRect area, int sides) const {
    return sides != 0 && (!area.IsUsable() || area.OutSideRect(TestedArea(), sides));
}

int tagMotion::Updateing(double dt, int hold) {
    if (dt == 0) return 0;
    // A freeze comes before everything else and uses the timer for itself. The update that ends it
    // reports so and makes no step.
    if (IsFreeze()) {
        if (!m_tTimer.Update(dt)) return 0;
        DelFreeze();
        return MOTIONUPDATE_UNFREEZE;
    }
    // All bits of MOTIONTOUCH_HELD must be set. Holding stops the timer as well, except that of a
    // freeze, which is handled above.
    if ((hold & MOTIONTOUCH_HELD) == MOTIONTOUCH_HELD) return 0;

    if (m_tTimer.IsTimer()) {
        if (m_tTimer.Update(dt)) {
            // The end of a delay, slow or fast alone has nothing to report and goes on below, with
            // those actions already removed.
            if (int const report = EndTimedAction()) return report;
        }
        if (IsDelay()) return 0;
        dt *= TimeScale();
    } else {
        if (!m_tTimer.IsTime()) RemoveAction(kPassingActions);
        if (IsDelay()) return 0;
        // Reached only when no timer runs, so a timed deletion lets the motion go on until its
        // time is over.
        if (IsDelete()) return MOTIONUPDATE_DELETE;
    }
    // Written only when there is a step. After MOTIONUPDATE_MOVEEND it therefore still holds the
    // last step, which Step uses for the closing move.
    m_fStepTime = static_cast<float>(dt);
    return MOTIONUPDATE_MOVE;
}

/// Returns what there is to report about the timer that has just run out, or 0.
int tagMotion::EndTimedAction() {
    // Must be read before the next line removes the action. Deletion is reported ahead of the end
    // of a move, and that ahead of a bomb.
    bool const wasMove = IsMove();
    RemoveAction(kPassingActions);
    if (IsDelete()) return MOTIONUPDATE_DELETE;
    if (wasMove) return MOTIONUPDATE_MOVEEND;
    return IsBomb() ? MOTIONUPDATE_BOMB : 0;
}

/// The factor on a step in which the timer ran. It is 0 for the step in which it runs out.
double tagMotion::TimeScale() const {
    // Fast is asked first, so it wins when slow is set too.
    if (IsFast()) return 1 + m_tTimer.TRate_Inverse();
    if (IsSlow()) return m_tTimer.TRate_Inverse();
    return IsMove() ? 1 : m_tTimer.TRate();
}

// The overloads call each other by their full names, so that what an override adds happens once.

int tagMotion::UpdateMotion(double dt, int hold) { return tagMotion::UpdateMotion(dt, CFPoint(), hold); }

int tagMotion::UpdateMotion(double dt, CFPoint addAcc, int hold) {
    // The added acceleration enters both place and velocity so that they agree. The speed gained
    // from it stays, but SetVelocity builds m_ptAcc without it.
    return Step(
        dt, hold, [&] { Area(Motion(m_fStepTime, addAcc)); }, [&] { SetVelocity(Velocity(m_fStepTime, addAcc), 0); });
}

int tagMotion::UpdateMotion(double dt, CFRect area, CFPoint addAcc, int hold) {
    // Asked before the update, which may bring the motion to rest: one that stops outside the area
    // in this very step still has to go.
    bool const wasMoving = IsVelocity();
    int const result = tagMotion::UpdateMotion(dt, addAcc, hold);
    if (!wasMoving || !IsOutArea(area)) return result;
    return (result & ~MOTIONUPDATE_MOVE) | MOTIONUPDATE_DELETE;
}

CFRect tagMotion::GetObjectView(tagObjectView* view, tagVector3* corners) {
    return FillView(view, corners, ScaledArea(), IsDelelePlayTime() ? FadingAlpha(m_tTimer) : kOpaqueAlpha);
}

CFRect tagMotion::FillView(tagObjectView* view, tagVector3* corners, CFRect area, int alpha) const {
    // Without a record the corners are not filled either.
    if (!view) return {};
    view->ClearObjectView();
    view->SetType(GetType());
    view->m_rcArea = area;
    view->m_ptPos = area.TopLeft();
    view->SetScale(m_fScale);
    view->m_fRotate = m_fRotate;
    view->m_bImageChange = true;
    view->m_nState = IsVelocity();
    view->m_bVisible = !IsDelay();
    tagViewColor color = view->GetColor();
    color.alpha = static_cast<std::uint8_t>(alpha);
    view->SetColor(color);
    // Takes the unscaled rectangle because the scale is passed along; the scaled area would be
    // enlarged twice.
    if (corners) CVertex::MakeScaleRotate(corners, Area(), m_fScale, m_fScale, m_fRotate * kDegreeToRadian);
    return area;
}
