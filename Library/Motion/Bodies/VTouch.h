#pragma once

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Motion/Bodies/VMotionCodes.h"

/// Where a finger was, and when.
struct tagVTouch {
    tagVector2 point;
    double time = 0;

    void SetTouch(tagVector2 newPoint, double newTime) {
        point = newPoint;
        time = newTime;
    }
    /// Null changes nothing.
    void SetTouch(tagVTouch const* other) {
        if (other) *this = *other;
    }
    tagVector2 TouchPos() const { return point; }
    tagVTouch* TouchPtr() { return this; }
    void Clear() { *this = {}; }
};

/// Follows one finger. The moves answer whether it is down.
class CVTouch {
public:
    CVTouch() = default;
    virtual ~CVTouch() = default;

    void InitVTouch() { CVTouch::TouchClear(); }
    void FreeVTouch() {}

    virtual void TouchDown(tagVector2 point, double time);
    virtual bool TouchMove(tagVector2 point, double time);
    virtual bool TouchUp(tagVector2 point, double time);
    virtual void TouchClear();

    /// The finger's last step.
    tagVector2 DiffPrev() const { return m_tCurrent.point - m_tPrev.point; }
    /// From its last position to where it was lifted.
    tagVector2 DiffUp() const { return m_tUp.point - m_tCurrent.point; }

    tagVTouch m_tCurrent;
    tagVTouch m_tPrev;
    tagVTouch m_tDown;
    tagVTouch m_tUp;
    int m_nTouchFlags = 0;  ///< VTOUCH bits; 0 while there is no drag.
};
