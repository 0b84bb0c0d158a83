/*
 * Gathers frame times and decides when a game step is due and how long it lasts. Update adds each
 * accepted frame to m_dSkip, which step times are taken from, and to m_dSinceStep, which becomes
 * the length of the next single step. The matching query then leaves length and count for the
 * caller, so feed a frame before querying. The static process clock is shared by all instances.
 */
#include "Library/Base/Time/ProcessSkip.h"

#include <sys/time.h>

#include <algorithm>
#include <utility>

#include "Library/Base/Saturate.h"
#include "Library/Base/Time/Date.h"

constinit CProcessSkip gcProcessSkip;

namespace {

constexpr double kLongestFrame = 1.0;

double WallClock() {
    timeval now{};
    gettimeofday(&now, nullptr);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_usec) / 1e6;
}

}  // namespace

void CProcessSkip::Clear() {
    SetProcessPerSec(kDefaultPerSec);
    m_dSkip = 0;
    ClearTimer();
}

void CProcessSkip::ClearTimer() { m_dMultiSkipTimer = m_dMultiSkip = m_dSinceStep = m_dSkipTimer = 0; }

void CProcessSkip::SetProcessPerSec(double perSec) {
    m_dPerSec = perSec;
    m_dSkipStep = 1 / perSec;
}

void CProcessSkip::IncreateProcessPerSec() { SetProcessPerSec(std::min(m_dPerSec + 1, m_dMaxPerSec)); }

void CProcessSkip::DecreateProcessPerSec() { SetProcessPerSec(std::max(m_dPerSec - 1, m_dMinPerSec)); }

// With the default limits of 0 and -0.01, 0.005 s left over lowers 60 steps a second to 59, and
// 0.02 s owed raises them to 61.
void CProcessSkip::Revision() {
    if (m_dSkip > m_dRevisionUp) {
        DecreateProcessPerSec();
    } else if (m_dSkip < m_dRevisionDown) {
        IncreateProcessPerSec();
    }
}

void CProcessSkip::ProcessPerSec(double dt) {
    m_dPerSecTime += dt;
    if (m_dPerSecTime <= 1) return;
    m_dPerSecMeter = m_nPerSecCnt / m_dPerSecTime;
    m_nPerSecCnt = 0;
    m_dPerSecTime = 0;
}

bool CProcessSkip::Update(double dt) {
    // The negated range test refuses a NaN frame time too.
    if (!(dt >= 0 && dt <= kLongestFrame)) return false;

    m_dSkip += dt;
    m_dSinceStep += dt;
    if (!m_bProcessTime) m_dPrev = std::exchange(m_dProcess, m_dProcess + dt);
    return true;
}

void CProcessSkip::IssueStep() {
    m_dSkipTimer = std::exchange(m_dSinceStep, 0);
    m_nSkipCnt = 1;
}

bool CProcessSkip::TakeStepIfGathered() {
    if (m_dSkip < m_dSkipStep) return false;
    // One step time comes off, however much has gathered: a 0.05 s frame at 60 steps a second
    // leaves about 0.033 s.
    m_dSkip -= m_dSkipStep;
    IssueStep();
    return true;
}

int CProcessSkip::TakeOverSteps(double& gathered) const {
    int count = 0;
    // Exactly one over-step length is not enough: 0.25 s gives two steps of 0.1 s, but 0.1 s gives
    // none and stays gathered.
    for (; gathered > m_dOverSkipStep; ++count) gathered -= m_dOverSkipStep;
    return count;
}

bool CProcessSkip::IsProcessSkip() {
    m_dSkipTimer = 0;
    // Without time fed since the last step the answer is "skip", even if m_dSkip still holds
    // enough; otherwise a step of length 0 would be issued.
    return m_dSinceStep == 0 || !TakeStepIfGathered();
}

bool CProcessSkip::IsProcessOverSkip() {
    m_dSkipTimer = 0;
    if (m_dSkip < m_dSkipStep || m_dSkip < m_dOverSkipStep) return true;

    m_dSinceStep = 0;
    m_nSkipCnt = TakeOverSteps(m_dSkip);
    m_dSkipTimer = m_dOverSkipStep;
    return false;
}

bool CProcessSkip::Update2(double dt) {
    if (!Update(dt) || m_dSkip <= 0) return false;
    // This may push the sum below zero, which is the sign IsProcessSkip2 takes for a step that is
    // due.
    m_dSkip -= m_dSkipStep;
    return true;
}

bool CProcessSkip::IsProcessSkip2() {
    m_dSkipTimer = 0;
    if (m_dSkip >= 0) return true;
    IssueStep();
    return false;
}

bool CProcessSkip::UpdateOverMulti(double dt) {
    if (!Update(dt)) return false;
    m_dMultiSkip += dt;
    return true;
}

int CProcessSkip::IsProcessOverMultiSkip() {
    int const due = TakeStepIfGathered() ? MULTISKIP_STEP : 0;
    if (m_dMultiSkip < m_dOverSkipStep) return due;

    m_nSkipCnt = TakeOverSteps(m_dMultiSkip);
    m_dMultiSkipTimer = m_dOverSkipStep;
    return due | MULTISKIP_OVER;
}

double CProcessSkip::GetProcessTime(double& frameTime) {
    double const now = WallClock();
    // The first call sets start and current time alike, so frame time and result are both 0.
    if (!std::exchange(m_bProcessTime, true)) m_dStart = m_dProcess = now;

    m_dPrev = std::exchange(m_dProcess, now);
    frameTime = m_dProcess - m_dPrev;
    return m_dProcess - m_dStart;
}

double CProcessSkip::GetAppTime() {
    static double previous = WallClock();
    double const now = WallClock();
    return now - std::exchange(previous, now);
}

double CProcessSkip::GetContinueTime() {
    static double const start = WallClock();
    return WallClock() - start;
}

int CProcessSkip::GetSProcessSecond() { return SaturateToInt((m_dProcess - m_dStart) * 100); }

int CProcessSkip::GetSProcessMillSecond() {
    return SaturateToInt((m_dProcess - m_dStart) * tagYMDHMS::kTicksPerSecond);
}

void CProcessSkip::GetProcessToDay(tagYMDHMS* date) {
    if (date) date->AddMilliSecond(GetSProcessMillSecond());
}
