#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Time/Timer.h"

/// A hole. Points are top-left corners of the target that rises from it, in design units.
struct tagTargetPos {
    CFPoint m_cStart;  ///< Down in the hole.
    CFPoint m_cEnd;    ///< Fully up.
    CFPoint m_cSize;
    CFPoint m_cLimit;  ///< The rim. What lies beyond it is hidden, and can't be touched.

    void Clear() { *this = {}; }
    void SetTargetPos(CFPoint start, CFPoint end, CFPoint size, CFPoint limit) { *this = {start, end, size, limit}; }
    /// Null changes nothing.
    void SetTargetPos(tagTargetPos const* other) {
        if (other) *this = *other;
    }

    CFRect GetTargetStartArea() const { return VisibleAreaAt(m_cStart); }
    CFRect GetTargetEndArea() const { return VisibleAreaAt(m_cEnd); }

protected:
    CFRect VisibleAreaAt(CFPoint corner) const;
};

/// The bits of a target's state.
enum { TARGETSTATE_HIT = 1, TARGETSTATE_PRESSED = 2, TARGETSTATE_RELEASED = 4 };

/// What is known of a target. All times are seconds.
struct tagTarget : tagTargetPos {
    tagTimer m_tHit;  ///< Runs from a hit on, and slows the fall meanwhile.
    int m_nKind = 0;  ///< 0 to 5.
    int m_nState = 0;
    int m_nPoints = 0;   ///< What a hit gains. With 0 or less it is a miss.
    double m_dRise = 0;  ///< This and the next two become 0 when they are over, the hold when it begins.
    double m_dFall = 0;
    double m_dHold = 0;
    CFPoint m_cPos;
    bool m_bFalling = false;
    bool m_bHolding = false;

    void Clear() { *this = {}; }
    /// Puts the target down into a hole.
    void SetTarget(tagTargetPos const* hole);

    CFRect GetTargetArea() const { return VisibleAreaAt(m_cPos); }
    /// Was it hit?
    bool IsTouch() const { return m_nState & TARGETSTATE_HIT; }
    /// Is the finger that hit it still down?
    bool IsTouchDown() const { return m_nState & TARGETSTATE_PRESSED; }
    /// True for a hit. A miss lets the target fall at its full speed again.
    bool TouchDown(CFPoint point) { return Touch(point, TARGETSTATE_HIT | TARGETSTATE_PRESSED); }
    bool TouchUp(CFPoint point) { return Touch(point, TARGETSTATE_HIT | TARGETSTATE_RELEASED); }
    void TouchUp() { m_nState &= ~TARGETSTATE_PRESSED; }

private:
    bool Touch(CFPoint point, int state);
};

/// A target that rises, stays up for a moment and falls back, stepped by a `CTVProcess`.
class CTarget : public tagTarget {
public:
    virtual ~CTarget() = default;

    void InitTarget() {}
    void FreeTarget() {}

    /// False once it is back in its hole.
    bool IsMove() const { return m_dRise != 0 || m_dFall != 0; }

    /// The length of the present phase.
    virtual double GetTime() const { return m_bFalling ? m_dFall : m_dRise; }
    virtual double GetDelay() const { return m_dHold; }
    virtual void OnTimeStart(double rise, double fall, double hold, double hitTime);
    /// Ends a phase without the hold. False when the target's life is over.
    virtual bool OnTimeEnd(double rate);
    /// The same, but first comes the hold, whose length it then writes.
    virtual bool OnTimeEnd(double rate, double& hold);
    virtual void OnTimeIng(double rate);
    /// Gives the step for the target's own clock. True when the time after a hit ran out.
    virtual bool OnUpdate(double dt, double& step);
    virtual bool OnTouchDown(CFPoint point) { return TouchDown(point); }
    virtual void OnTouchUp() { TouchUp(); }
    virtual bool OnTouchUp(CFPoint point) { return TouchUp(point); }
};
