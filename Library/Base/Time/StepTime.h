#pragma once

#include "Library/Base/Lists/Vector.h"

/// What a late event does to a `CStepTime`.
enum { STEPTYPE_RESTART = 0, STEPTYPE_DOWN = 1 };

/// A ladder for combos: an event that follows the last within the current step's limit climbs one step. The list holds
/// the limits in seconds, one a step.
class CStepTime : public CTVector<double> {
public:
    void SetStepType(int type) { m_nStepType = type; }
    void ClearStepTime();
    bool IsEndStep() const { return TotalVector() == m_nStep + 1; }
    /// An event at a point in time; the first only starts the timing. True when it came in time.
    bool StepPrevTime(double time);
    /// An event `elapsed` seconds after the last. True when it came in time.
    bool StepTime(double elapsed);

    int m_nStepType = STEPTYPE_RESTART;
    int m_nStep = 0;
    double m_dStepPrevTime = 0;  ///< 0: no event yet.
};
