/*
 * Runs a clock from a start time to an end time and turns its position into a rate from 0 to 1,
 * straight or eased. SetProcess gives the length and clears delay and hold, so these are set after
 * it; Play then starts the clock. The update methods built on Advance move the time on, and Update
 * also handles a hold at the half point. The const methods change nothing and work from the times
 * and the rate that the last step left.
 */
#include "Library/Base/Time/Process.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"

namespace {

// A dProcessRate of 0 means normal speed, not a standstill.
double Scaled(double dt) { return tagProcess::dProcessRate == 0 ? dt : dt * tagProcess::dProcessRate; }

/// Single precision on purpose: the eased values are part of how every animation looks.
float QuarterSine(double rate) { return std::sin(static_cast<float>(rate * 90) * kDegreeToRadian); }

}  // namespace

bool tagProcess::SetProcess(double end) {
    m_dStartTime = m_dCurTime = m_dPrevTime = m_dEndDelay = m_dHalfHold = 0;
    m_dEndTime = end;
    if (end == 0) m_bPlay = false;
    return end == 0;
}

// `time` is a position on the clock, not a distance from the start; a negative one means the start
// itself.
bool tagProcess::Play(double time) {
    m_dCurTime = m_dPrevTime = time < 0 ? m_dStartTime : time;
    m_dRemain = 0;
    if (IsProcessTimer() || time < 0) {
        m_dRate = 0;
    } else {
        m_dRate = m_dEndTime < time ? 1 : LinearRateAt(time);
    }
    m_bPlay = IsProcessTimer() || m_dStartTime != m_dEndTime;
    return m_bPlay;
}

bool tagProcess::PlayFor(double length) {
    SetProcess(length);
    return Play(0);
}

void tagProcess::Stop() {
    m_bPlay = false;
    m_dRate = 1;
    m_dCurTime = std::max(0.0, m_dEndTime + m_dEndDelay);
}

int tagProcess::StopEvent() {
    Stop();
    return std::exchange(m_nEvent, 0);
}

// A clock that still stands at its start is not set running here; it needs Play.
void tagProcess::Resume() { m_bPlay = m_dCurTime != m_dStartTime && m_dStartTime != m_dEndTime; }

/// Moves the time on. False when that is all there is to do, and `status` is the update's result.
bool tagProcess::Advance(double dt, int& status) {
    status = 0;
    if (!m_bPlay) return false;

    double const before = m_dCurTime;
    m_dCurTime += dt;
    m_dRate = 0;
    if (IsProcessTimer() || m_dStartTime > m_dCurTime) {
        status = IsProcessTimer() ? PROCESS_ENDLESS : PROCESS_BEFORE;
        return false;
    }
    if (m_dPrevTime == 0 || m_dPrevTime == m_dStartTime) status = PROCESS_START;
    m_dPrevTime = before;
    return true;
}

int tagProcess::PassHalfPoint() {
    double const half = HalfTime();
    if (m_dCurTime < half) return 0;

    int status = 0;
    if (m_dPrevTime <= half) {
        status = PROCESS_HALF;
        // A step that ended on the half point itself has set the end of the hold already.
        bool const isLength = m_dPrevTime < half || m_dHalfHold <= half;
        if (m_dHalfHold != 0 && isLength) m_dHalfHold += half;
    }
    if (m_dHalfHold == 0) return status;
    if (m_dHalfHold > m_dCurTime) {
        m_dRate = 0.5;
        return status | PROCESS_HALF_HOLD;
    }
    // Takes the hold back out of the clock, so that the second half keeps its full length: 7.5
    // becomes 5.5. Clearing m_dHalfHold afterwards keeps a loop from holding again.
    m_dCurTime -= m_dHalfHold - half;
    m_dHalfHold = 0;
    return status | PROCESS_HALF_END;
}

int tagProcess::RunOnOrEnd(bool loop, bool carry) {
    if (m_dCurTime < m_dEndTime) {
        m_dRate = LinearRateAt(m_dCurTime);
        return PROCESS_ING;
    }
    double const overshoot = m_dCurTime - (m_dEndTime + m_dEndDelay);
    // With `carry`, time past the end goes into the next round, which keeps loops even: a run from
    // 0 to 10 without end delay that reaches 10.3 goes on at 0.3.
    if (loop && Play(m_dStartTime + (carry ? overshoot : 0))) return PROCESS_LOOP | PROCESS_END;
    m_dRemain = overshoot;
    Stop();
    return PROCESS_END;
}

int tagProcess::Update(double dt, bool loop, bool carry) {
    int status;
    if (!Advance(Scaled(dt), status)) return status;

    status |= PassHalfPoint();
    // Leaves here because RunOnOrEnd would overwrite the rate of 0.5.
    if (status & PROCESS_HALF_HOLD) return status;

    if (m_dEndTime <= m_dCurTime && m_dCurTime < m_dEndTime + m_dEndDelay) {
        status |= PROCESS_END_DELAY;
        if (m_dPrevTime <= m_dEndTime) status |= PROCESS_END_CROSS;
        loop = false;
    }
    return status | RunOnOrEnd(loop, carry);
}

int tagProcess::UpdateNormal(double dt, bool loop, bool carry) {
    int status;
    if (!Advance(dt, status)) return status;
    return status | RunOnOrEnd(loop, carry);
}

// Does not stop the clock: past the end the time runs on, the rate stays 1, and PROCESS_END comes
// back at each step.
int tagProcess::UpdateNonEnd(double dt) {
    int status;
    if (!Advance(Scaled(dt), status)) return status;

    bool const ended = m_dCurTime >= m_dEndTime;
    m_dRate = ended ? 1 : LinearRateAt(m_dCurTime);
    return status | (ended ? PROCESS_END : PROCESS_ING);
}

bool tagProcess::ProcessLoop(double dt, bool loop, bool carry) {
    if (!m_bPlay) return false;

    m_dPrevTime = m_dCurTime;
    m_dCurTime += dt;
    if (m_dCurTime < m_dEndTime) return false;

    double const overshoot = m_dCurTime - m_dEndTime;
    if (loop) {
        Play(m_dStartTime + (carry ? overshoot : 0));
    } else {
        m_dRemain = overshoot;
        Stop();
    }
    return true;
}

int tagProcess::GetProcess() const { return SaturateToInt(m_dCurTime); }

// Both times are cut to whole numbers before they are subtracted: 10.5 and 3.7 give 10 - 3 = 7.
int tagProcess::GetProcess_Inverse() const { return SaturateToInt(std::trunc(m_dEndTime) - std::trunc(m_dCurTime)); }

int tagProcess::GetProcessEnd() const {
    return SaturateToInt(m_dEndTime < 0 ? std::floor(m_dEndTime) : std::ceil(m_dEndTime));
}

std::string tagProcess::ProcessString() const {
    return ToString::Format("%.3f:%.3f:%.3f", m_dCurTime, m_dEndTime - m_dCurTime, m_dEndTime);
}

double tagProcess::ShareOfRun(double duration) const {
    return m_dEndTime == m_dStartTime ? 0 : duration / (m_dEndTime - m_dStartTime);
}

float tagProcess::FPRate() const { return static_cast<float>(LinearRateAt(m_dPrevTime)); }

float tagProcess::FDiffRate() const { return static_cast<float>(ShareOfRun(m_dCurTime - m_dPrevTime)); }

float tagProcess::FPowRate(bool forward) const {
    return static_cast<float>(PowRate(forward ? m_dRate : 1 - m_dRate, m_dPow));
}

double tagProcess::RateTimer(double period) const {
    // Written this way round, the test also turns away NaN, and it keeps a divisor of 0 out of the
    // remainder below.
    if (!IsProcessTimer() || !(period >= 1)) return m_dRate;
    return GetProcess() % SaturateToInt(period) / period;
}

double tagProcess::PowRate(double rate, double power) {
    // The named powers have to be tested before the sign, or they would be taken as plain
    // exponents. A negative power raises the rate first and eases it by the sine afterwards.
    if (power == PROCESSPOW_LINEAR) return rate;
    if (power == PROCESSPOW_SIN) return QuarterSine(rate);
    if (power == PROCESSPOW_SQRT_SIN) return std::sqrt(QuarterSine(rate));
    return power > 0 ? std::pow(rate, power) : QuarterSine(std::pow(rate, -power));
}

double tagProcess::RateAt(double time, double power) const {
    if (m_dEndTime == m_dStartTime) return 1;
    if (m_dStartTime > time) return 0;
    // Comes before the linear rate, since the time runs on past the half point during a hold while
    // the rate must stand still.
    if (IsHeldAt(time)) return PowRate(0.5, power);
    return time <= m_dEndTime ? PowRate(LinearRateAt(time), power) : 1;
}

double tagProcess::DelayRate(double power) const {
    if (m_dEndDelay == 0) return 1;
    if (m_dCurTime < m_dEndTime) return 0;
    if (m_dCurTime >= m_dEndTime + m_dEndDelay) return 1;
    return PowRate((m_dCurTime - m_dEndTime) / m_dEndDelay, power);
}

double tagProcess::Haldrate(double power) const {
    if (m_dHalfHold == 0) return 1;
    double const half = HalfTime();
    if (m_dCurTime < half) return 0;
    if (m_dCurTime >= m_dHalfHold) return 1;
    // Relies on PassHalfPoint having made m_dHalfHold a time: the half point at 5, the hold's end
    // at 7 and the clock at 5.5 give 0.25.
    return PowRate((m_dCurTime - half) / (m_dHalfHold - half), power);
}

// Gives each half its own rate from 0 to 1: before easing, 0.25 of the run gives 0.5 in the first
// half and 0.75 gives 0.5 in the second. A clock without length leaves `rate` as it was.
int tagProcess::HalfTypeRate(double& rate, double power) const {
    if (m_dEndTime == m_dStartTime) return HALFTYPE_NONE;
    if (m_dStartTime > m_dCurTime) {
        rate = 0;
        return HALFTYPE_NONE;
    }
    if (IsHeldAt(m_dCurTime)) {
        rate = PowRate(0.5, power);
        return HALFTYPE_HALF;
    }
    if (m_dCurTime > m_dEndTime) {
        rate = 1;
        return HALFTYPE_OVER;
    }
    double const linear = LinearRateAt(m_dCurTime);
    if (linear > 0.5) {
        rate = PowRate((linear - 0.5) / 0.5, power);
        return HALFTYPE_SECOND;
    }
    rate = PowRate(linear / 0.5, power);
    return linear < 0.5 ? HALFTYPE_FIRST : HALFTYPE_HALF;
}

void tagProcess::RateProcess(double rate) {
    // A rate of 1 takes the end time itself, free of rounding. Setting m_dPrevTime as well keeps
    // FDiffRate from counting the jump as a step.
    m_dCurTime = m_dPrevTime = rate == 1 ? m_dEndTime : m_dStartTime + (m_dEndTime - m_dStartTime) * rate;
}
