/*
 * Climbs a ladder of time limits while events keep coming in time, and steps down or restarts when
 * one is late.
 */
#include "Library/Base/Time/StepTime.h"

#include <algorithm>
#include <utility>

void CStepTime::ClearStepTime() {
    m_nStep = 0;
    m_dStepPrevTime = 0;
}

bool CStepTime::StepPrevTime(double time) {
    double const previous = std::exchange(m_dStepPrevTime, time);
    return previous != 0 && StepTime(time - previous);
}

bool CStepTime::StepTime(double elapsed) {
    if (IsEmpty()) return false;

    double limit = back();
    GetVector(m_nStep, limit);
    if (elapsed <= limit) {
        m_nStep = std::min(m_nStep + 1, TotalVector() - 1);
        return true;
    }
    if (m_nStepType == STEPTYPE_DOWN) {
        m_nStep = std::max(m_nStep - 1, 0);
    } else {
        // This also wipes the time that StepPrevTime has just stored, so its next event only
        // starts the timing.
        ClearStepTime();
    }
    return false;
}
