#pragma once

#include "Library/Motion/Shapes/AnchoredArea.h"
#include "Library/Motion/Shapes/MotionState.h"

/// One short-lived piece of a spawner (`CPMotionMgr`): a spark or a scrap of confetti that flies, grows and turns.
///
/// It fades in during a timed move, and fades out while its end timer runs. That timer starts when the timed move ends
/// or, with PMOTIONSTATE_SCALEEND, when the scale reaches its limit. The area tests take the scaled rectangle.
class CPMotion : public CTAnchoredArea<tagMotion> {
public:
    void InitPMotion() { m_dDisappear = 0; }
    void FreePMotion() {}

    // Rates are per second, and a limit of 0 is none. A limit counts as reached from above too, so a falling ramp jumps
    // to its limit at once.

    /// During a timed move the scale goes from where it stands to `limit` in the time of that move.
    void AddScale(float rate, float limit) { m_ptAddScale = {IsMovePlayTime() ? m_fScale : rate, limit}; }
    void AddRotate(float rate, float limit) { m_ptAddRotate = {rate, limit}; }

    /// How long it fades after its timed move.
    void SetTimerEnd(double time) { m_tEnd.SetTimer(time); }
    /// Whether it is fading out.
    bool IsTimerEnd() const { return m_tEnd.IsTimer(); }
    /// How long it fades after its scale has reached the limit.
    void SetDisappear(double time) { m_dDisappear = time; }
    bool IsScaleEnd() const { return IsAndState(PMOTIONSTATE_SCALEEND); }

    int UpdateMotion(double dt, int hold) override;
    int UpdateMotion(double dt, CFPoint addAcc, int hold) override;
    int UpdateMotion(double dt, CFRect area, CFPoint addAcc, int hold) override;
    CFRect GetObjectView(tagObjectView* view, tagVector3* corners) override;

protected:
    CFRect TestedArea() const override { return ScaledArea(); }

private:
    int Age(double dt, int status);
    bool StepScale();
    int Alpha() const;

    CFPoint m_ptAddScale;   ///< (rate, limit); during a timed move (first scale, last scale).
    CFPoint m_ptAddRotate;  ///< (rate, limit)
    double m_dDisappear = 0;
    tagTimer m_tEnd;
};
