/*
 * Steps a count-up timer by comparing its elapsed time with its length.
 */
#include "Library/Base/Time/Timer.h"

bool tagTimer::Play() {
    m_dTime = 0;
    return IsTimer();
}

bool tagTimer::Compare(double time) {
    m_dTime = time;
    return !IsTimer();
}

// An idle timer fails the first test, so running out is reported in one step only.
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
