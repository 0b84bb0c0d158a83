#include "Library/Motion/Shapes/PMotion.h"

#include "Library/Base/Alpha.h"
#include "Library/Base/Time/Process.h"

namespace {

/// Steps `value` along a ramp of (rate, limit), and tells whether it stands at the limit. It may pass the limit for one
/// step before it is set back.
bool StepRamp(float& value, CFPoint ramp, float time) {
    float const rate = ramp.x;
    float const limit = ramp.y;
    if (rate == 0) return false;
    bool const reached = limit != 0 && limit <= value;
    value = reached ? limit : value + rate * time;
    return reached;
}

}  // namespace

int CPMotion::UpdateMotion(double dt, int hold) { return Age(dt, tagMotion::UpdateMotion(dt, hold)); }

int CPMotion::UpdateMotion(double dt, CFPoint addAcc, int hold) {
    return Age(dt, tagMotion::UpdateMotion(dt, addAcc, hold));
}

int CPMotion::UpdateMotion(double dt, CFRect area, CFPoint addAcc, int hold) {
    return Age(dt, tagMotion::UpdateMotion(dt, area, addAcc, hold));
}

/// Runs the end timer and the ramps after a step with that result, and adds to it when the piece's life is over.
int CPMotion::Age(double dt, int status) {
    bool over;
    if (IsTimerEnd()) {
        over = m_tEnd.Update(dt);
    } else {
        if (m_tEnd.IsTime() && (status & MOTIONUPDATE_MOVEEND)) m_tEnd.Play();
        over = StepScale();
    }
    StepRamp(m_fRotate, m_ptAddRotate, m_fStepTime);
    return over ? status | MOTIONUPDATE_DELETE : status;
}

/// True when the scale ends the piece at once.
bool CPMotion::StepScale() {
    if (IsMovePlayTime() && !m_ptAddScale.IsClear()) {
        m_fScale = m_ptAddScale.Rate(static_cast<float>(m_tTimer.Rate()));
        return false;
    }
    if (!StepRamp(m_fScale, m_ptAddScale, m_fStepTime) || !IsScaleEnd()) return false;
    if (m_dDisappear == 0) return true;
    m_tEnd.SetTimer(m_dDisappear);
    m_tEnd.Play();
    return false;
}

CFRect CPMotion::GetObjectView(tagObjectView* view, tagVector3* corners) {
    return FillView(view, corners, ScaledArea(), Alpha());
}

int CPMotion::Alpha() const {
    if (IsTimerEnd()) return FadingAlpha(m_tEnd);
    if (!IsMovePlayTime()) return kOpaqueAlpha;
    constexpr int kFirstAlpha = 55;
    return kFirstAlpha +
           SaturateToInt((kOpaqueAlpha - kFirstAlpha) * tagProcess::PowRate(m_tTimer.Rate(), PROCESSPOW_SIN));
}
