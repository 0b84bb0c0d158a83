#pragma once

#include <string>

/// What happened in an update of a clock. Players, tweens and moves answer with the same bits; 0 means "not running".
enum {
    PROCESS_START = 0x1,        ///< The run had not left its start before the previous update.
    PROCESS_ING = 0x2,          ///< Still running.
    PROCESS_HALF = 0x4,         ///< The step touched or crossed the half point.
    PROCESS_HALF_HOLD = 0x8,    ///< Holding at the half point.
    PROCESS_HALF_END = 0x10,    ///< The hold ended.
    PROCESS_END = 0x40,         ///< The end was reached, also when the clock then restarted.
    PROCESS_END_DELAY = 0x100,  ///< The end of the end delay still lies ahead.
    PROCESS_DELAY_END = 0x200,  ///< Value tweens only: their start delay is over.
    PROCESS_BEFORE = 0x400,     ///< The start time still lies ahead. Comes alone.
    PROCESS_END_CROSS = 0x800,  ///< With PROCESS_END_DELAY: this very step crossed the end.
    PROCESS_LOOP = 0x1000,      ///< Ended and restarted.
    PROCESS_ENDLESS = 0x8000,   ///< The clock has no end. Comes alone.
};

/// Easing powers with a meaning of their own. Any other power p gives rate^p, a negative one sin(rate^-p * 90 degrees).
inline constexpr double PROCESSPOW_LINEAR = 0;
inline constexpr double PROCESSPOW_SIN = 1024;       ///< sin(rate * 90 degrees)
inline constexpr double PROCESSPOW_SQRT_SIN = 2048;  ///< The square root of that sine.

/// The length of a clock that never ends. Any negative one does the same.
inline constexpr double PROCESSTIME_ENDLESS = -1;

/// The parts of a run, as `tagProcess::HalfTypeRate` tells them.
enum { HALFTYPE_NONE = 0, HALFTYPE_FIRST = 1, HALFTYPE_SECOND = 2, HALFTYPE_HALF = 4, HALFTYPE_OVER = 8 };

/// The tween clock: carries a time from a start to an end and yields the progress as a rate from 0 to 1.
///
/// Give it a length with `SetProcess`, start it with `Play`, then `Update` it once a game step. It never reads a system
/// clock. All times are seconds.
struct tagProcess {
    double m_dStartTime = 0;
    double m_dEndTime = 0;  ///< Negative: the clock is endless.
    double m_dCurTime = 0;
    double m_dPrevTime = 0;
    double m_dEndDelay = 0;  ///< Added to the end for the overshoot and for the time at which `Stop` parks the clock.
    double m_dHalfHold = 0;  ///< Length of a hold at the half point; once that is reached, the time the hold ends.
    double m_dRate = 0;      ///< Linear progress as of the last update.
    double m_dRemain = 0;    ///< Overshoot of the step that ended the run.
    double m_dPow = PROCESSPOW_LINEAR;
    bool m_bPlay = false;
    int m_nEvent = 0;  ///< The owner's code for this run; keyed clock lists report it at the end.

    /// Scales the steps of `Update` and `UpdateNonEnd` for all clocks. 0 counts as 1.
    static inline constinit double dProcessRate = 1.0;

    void Clear() { *this = tagProcess(); }

    /// Rewinds to 0 with a new length and drops end delay and half hold. Rate, overshoot, power and event stay.
    /// True when the length is 0, which also stops the clock.
    bool SetProcess(double end);
    void ChangeProcess(double end) { m_dEndTime = end; }
    void AddEnd(double time) { m_dEndTime += time; }
    /// Sets the END delay.
    void SetDelay(double delay) { m_dEndDelay = delay; }
    void SetPow(double power) { m_dPow = power; }
    void SetEvent(int event) { m_nEvent = event; }

    /// Runs from `time`, or from the start when it is negative. False for a clock without length, which does not run.
    bool Play(double time = 0);
    /// `SetProcess`, then `Play` from the start.
    bool PlayFor(double length);
    /// Parks the clock at its end (plus end delay) with rate 1.
    void Stop();
    /// Stops, and hands over the event code, leaving 0.
    int StopEvent();
    void Pause() { m_bPlay = false; }
    /// Runs on, also after `Stop`; but a clock that stands at its start is halted instead.
    void Resume();

    /// Advances by `dt` and returns PROCESS_ bits. With `loop` the clock restarts at its end, at most once a call, and
    /// with `carry` it takes the overshoot along.
    int Update(double dt, bool loop = false, bool carry = false);
    /// `Update` without `dProcessRate`, half point and end-delay bits.
    int UpdateNormal(double dt, bool loop = false, bool carry = false);
    /// Runs on past the end, reporting PROCESS_END in every update from there on.
    int UpdateNonEnd(double dt);
    bool IsUpdateToEnd(double dt, bool loop = false, bool carry = false) { return IsEnd(Update(dt, loop, carry)); }
    bool IsUpdateNormalToEnd(double dt, bool loop = false, bool carry = false) {
        return IsEnd(UpdateNormal(dt, loop, carry));
    }
    bool IsUpdateNonEnd(double dt) { return IsEnd(UpdateNonEnd(dt)); }
    /// A bare, unscaled step that does not keep the rate up to date. True when the end was reached.
    bool ProcessLoop(double dt, bool loop = false, bool carry = false);
    static bool IsEnd(int status) { return (status & PROCESS_END) != 0; }
    static bool IsNext(int status) { return (status & PROCESS_LOOP) != 0; }

    /// Is running.
    bool IsProcess() const { return m_bPlay; }
    /// Has a positive length.
    bool IsProcessTime() const { return m_dEndTime > m_dStartTime; }
    /// Is endless.
    bool IsProcessTimer() const { return m_dEndTime < 0; }
    double EndProcess() const { return m_dEndTime; }
    double RemainProcess() const { return m_dRemain; }
    /// Whole seconds gone.
    int GetProcess() const;
    /// Whole seconds of the end less whole seconds gone.
    int GetProcess_Inverse() const;
    /// The end, rounded away from zero.
    int GetProcessEnd() const;
    /// "current:left:end", for test displays.
    std::string ProcessString() const;

    // Rates as of the last update; the Pow forms are eased with the clock's own power.
    double DRate() const { return m_dRate; }
    float FRate() const { return static_cast<float>(m_dRate); }
    float FRate_Inverse() const { return static_cast<float>(1 - m_dRate); }
    /// The linear rate before the last update.
    float FPRate() const;
    /// The share of the whole run that the last update covered.
    float FDiffRate() const;
    double DPowRate() const { return PowRate(m_dRate, m_dPow); }
    float FPowRate(bool forward = true) const;
    float FPowRate_Inverse() const { return FPowRate(false); }
    /// For gauges: an endless clock goes round once in `period` (1 or more), in whole seconds. Otherwise the rate.
    double RateTimer(double period) const;

    /// Eases `rate` with a power: see PROCESSPOW_LINEAR.
    static double PowRate(double rate, double power);

    // Rates worked out from the times, eased with the given power.
    double Rate(double power = PROCESSPOW_LINEAR) const { return RateAt(m_dCurTime, power); }
    double OldRate(double power = PROCESSPOW_LINEAR) const { return RateAt(m_dPrevTime, power); }
    /// Progress through the end delay; 1 without one.
    double DelayRate(double power = PROCESSPOW_LINEAR) const;
    /// Progress through the half hold; 1 without one.
    double Haldrate(double power = PROCESSPOW_LINEAR) const;
    /// Returns a HALFTYPE_ code and writes the progress within that half (nothing for a clock without length).
    int HalfTypeRate(double& rate, double power = PROCESSPOW_LINEAR) const;

    /// Moves the times to a linear rate. Running flag and stored rate stay.
    void RateProcess(double rate);

private:
    double HalfTime() const { return m_dStartTime + (m_dEndTime - m_dStartTime) / 2; }
    bool IsHeldAt(double time) const { return HalfTime() <= time && time <= m_dHalfHold; }
    double ShareOfRun(double duration) const;
    double LinearRateAt(double time) const { return ShareOfRun(time - m_dStartTime); }
    double RateAt(double time, double power) const;

    bool Advance(double dt, int& status);
    int PassHalfPoint();
    int RunOnOrEnd(bool loop, bool carry);
};
