#pragma once

#include <utility>

#include "Library/Base/Time/Process.h"
#include "Library/Base/Type.h"

/// A value with the range it moves in: a gauge, or a point and where it came from. T is a float, a point or a vector;
/// the members that order values or answer a float are for floats only.
template <class T>
class CTValue {
public:
    virtual ~CTValue() { FreeTValue(); }

    void InitTValue() { ClearTValue(); }
    void FreeTValue() {}

    /// Sets the range, with the value at its start.
    void SetTValue(T start, T end) {
        m_tStart = m_tCur = m_tPrev = start;
        m_tEnd = end;
        m_tRate = T();
    }
    void SetTValue(T value) { SetTValue(value, value); }
    void ClearTValue() { SetTValue(T()); }

    /// Moves the value, also out of the range. In a range without extent the rate stays.
    virtual void SetValue(T value) {
        m_tPrev = std::exchange(m_tCur, value);
        if (!IsTNone()) m_tRate = TSpend() / (m_tEnd - m_tStart);
    }
    /// Adds within the range. Previous value and rate stay.
    void AddTValue(T amount) {
        m_tCur = m_tCur + amount;
        if (m_tCur > m_tEnd) m_tCur = m_tEnd;
        if (m_tCur < m_tStart) m_tCur = m_tStart;
    }
    void SetTRate(T rate) { m_tRate = rate; }

    /// The rate as of the last `SetValue` or `SetTRate`.
    T TRate() const { return m_tRate; }
    /// The rate of the current value; 0 in a range without extent.
    float TCurRate() const { return IsTNone() ? 0 : TSpend() / (m_tEnd - m_tStart); }
    T TCur() const { return m_tCur; }
    T TEnd() const { return m_tEnd; }
    /// The last move.
    T TDiff() const { return m_tCur - m_tPrev; }
    T TSpend() const { return m_tCur - m_tStart; }
    T TRest() const { return m_tEnd - m_tCur; }
    /// The range has no extent.
    bool IsTNone() const { return !(m_tEnd != m_tStart); }
    bool IsTEnd() const { return m_tCur >= m_tEnd; }

    T m_tCur{};
    T m_tStart{};
    T m_tEnd{};
    T m_tPrev{};
    T m_tRate{};
};

/// A value that moves from its start to its end along the eased rate of a clock, after an optional start delay.
///
/// Every change goes through the virtual `SetValue`. The type word is the owner's. `Play`, `Stop`, `Update` and
/// `SetDelay` hide those of the clock.
template <class T>
class CTValueProcess : public tagPrevType, public tagProcess, public CTValue<T> {
public:
    ~CTValueProcess() override { FreeTValueProcess(); }

    void InitTValueProcess() { m_tDelay.Clear(); }
    void FreeTValueProcess() {}

    /// Sets a tween up without starting it. One of no duration shows its end at once, and gives false.
    bool SetValueProcess(double duration, T start, T end) {
        SetProcess(duration);
        this->SetTValue(start, end);
        this->SetValue(IsProcessTime() ? start : end);
        return IsProcessTime();
    }
    /// Holds the value still, and clears the clock.
    void SetValueProcess(T value) {
        this->SetTValue(value);
        this->SetValue(value);
        tagProcess::Clear();
    }
    /// Sets the START delay, which lasts for one `PlayDelay`.
    void SetDelay(double delay) { m_tDelay.SetProcess(delay); }
    float RateDelay() const { return m_tDelay.FPowRate(); }

    virtual bool IsPlay() const { return IsProcess(); }
    virtual bool IsDelay() const { return m_tDelay.IsProcess(); }

    /// Starts the delay at `time`, or the tween when there is no delay.
    virtual bool PlayDelay(double time = 0) { return m_tDelay.Play(time) || Play(time); }
    virtual bool Play(double time = 0) {
        tagProcess::Play(time);
        this->m_tPrev = this->m_tCur = this->m_tStart;
        float const rate = FPowRate();
        this->SetValue(rate == 1 ? this->m_tEnd : TLerp(rate));
        return IsProcess();
    }
    /// Jumps to the end value. A running delay runs on.
    virtual void Stop() {
        this->SetValue(this->m_tEnd);
        tagProcess::Stop();
    }

    /// One step. Answers PROCESS_END_DELAY during the delay and PROCESS_DELAY_END when it ends; then PROCESS_ING, with
    /// PROCESS_LOOP at a restart; PROCESS_END at the end; 0 when idle. `reverse` swaps start and end at each end, so
    /// without `loop` the tween ends on the value that it started from.
    virtual int Update(double dt, bool loop = false, bool reverse = false) {
        if (m_tDelay.IsProcess()) return UpdateDelay(dt);
        if (!IsProcess()) return 0;

        if (!IsUpdateToEnd(dt)) {
            this->SetValue(TLerp(FPowRate()));
            return PROCESS_ING;
        }
        if (reverse) TInverse();
        if (loop) {
            Play(0);
            return PROCESS_LOOP | PROCESS_ING;
        }
        Stop();
        return PROCESS_END;
    }

    T TLerp(float rate) const { return this->m_tStart * (1 - rate) + this->m_tEnd * rate; }
    void TInverse() { std::swap(this->m_tStart, this->m_tEnd); }

    tagProcess m_tDelay;

private:
    int UpdateDelay(double dt) {
        if (!m_tDelay.IsUpdateToEnd(dt)) return PROCESS_END_DELAY;
        m_tDelay.Clear();
        Play(0);
        return PROCESS_DELAY_END;
    }
};
