#include "Library/Base/Timer.h"

#include <algorithm>
#include <utility>

bool tagTimer::Play() {
    m_dTime = 0;
    return IsTimer();
}

bool tagTimer::Compare(double time) {
    m_dTime = time;
    return !IsTimer();
}

bool tagTimer::Update(double dt) { return IsTimer() && Compare(m_dTime + dt); }

bool tagTimer::Update(double dt, double& rate) {
    bool const ranOut = Update(dt);
    if (ranOut) Stop();
    rate = ranOut ? 1 : Rate();
    return ranOut;
}

bool tagTimer::UpdateRemain(double dt, double& overshoot) {
    if (!Update(dt)) return false;
    overshoot = m_dTime - m_dTimer;
    return true;
}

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
        ClearStepTime();
    }
    return false;
}
