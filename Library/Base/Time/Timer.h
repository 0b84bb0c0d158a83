#pragma once

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Sweep.h"

/// A count-up timer. It runs while the time elapsed is below its length; all times are seconds.
///
/// A timer that has run out is the same as one that was never started: its rate is 0, not 1.
struct tagTimer {
    double m_dTimer = 0;    ///< The length.
    double m_dTime = 0;     ///< The time elapsed.
    double m_dFixRate = 0;  ///< Unless 0, what `TRate` reports instead of the progress.

    /// The fixed rate stays.
    void Clear() { SetTimer(0); }
    /// Sets the length; the timer is idle until `Play`.
    void SetTimer(double length) { m_dTimer = m_dTime = length; }
    /// True when the timer now runs.
    bool Play();
    void Stop() { m_dTime = m_dTimer; }
    void SetRate(double rate) { m_dFixRate = rate; }
    /// Sets the time elapsed. True when that is at or past the length.
    bool Compare(double time);

    /// True when the timer ran out in this step. The time elapsed may then exceed the length.
    bool Update(double dt);
    /// Caps the time elapsed at the length. `rate` is 1 in the step that runs out and 0 afterwards.
    bool Update(double dt, double& rate);
    /// Writes `overshoot` only in the step that runs out.
    bool UpdateRemain(double dt, double& overshoot);

    /// Is running.
    bool IsTimer() const { return m_dTimer > m_dTime; }
    /// Has a length.
    bool IsTime() const { return m_dTimer > 0; }
    bool IsHalfOver() const { return m_dTime >= m_dTimer / 2; }
    double Rate() const { return IsTimer() ? m_dTime / m_dTimer : 0; }
    double Rate_Inverse() const { return 1 - Rate(); }
    double TRate() const { return IsTimer() && m_dFixRate != 0 ? m_dFixRate : Rate(); }
    double TRate_Inverse() const { return 1 - TRate(); }
};

/// Timers that are stepped together and report the keys of those that ran out. They are addressed by position, not by
/// key; a position that does not exist gives false.
template <class T>
class CTTime : public CTPairVector<T, tagTimer> {
public:
    ~CTTime() override { FreeTTime(); }

    void InitTTime() {}
    void FreeTTime() { DelTime(); }

    /// Returns the new timer's position.
    int AddTime(double length, T const& key, bool play) {
        int const position = this->AddVector(key, tagTimer());
        SetTimer(position, length, play);
        return position;
    }
    /// Adds a default key and hands it out to be filled.
    int AddTime(double length, T** key, bool play) {
        int const position = AddTime(length, T(), play);
        GetTime(position, key);
        return position;
    }
    void DelTime() { this->DelVector(); }

    bool IsTimer(int position) const { return this->IsUsableArray(position) && (*this)[position].second.IsTimer(); }
    /// True when the timer now runs.
    bool SetTimer(int position, double length, bool play) {
        if (!this->IsUsableArray(position)) return false;
        TimerAt(position).SetTimer(length);
        return play && TimerAt(position).Play();
    }
    /// Answers whether the timer runs on, which it never does.
    bool StopTimer(int position, bool remove) {
        if (this->IsUsableArray(position)) TimerAt(position).Stop();
        if (remove) this->DelVector(position);
        return false;
    }

    /// Sets the time elapsed of all timers. The keys of those at or past their length are ADDED to `ended`.
    bool Compare(double time, CTVector<T>* ended, bool remove) {
        return SweepEnded(*this, remove, [&](int i) { return ReportIf(TimerAt(i).Compare(time), i, ended); });
    }
    /// Steps all timers. `ended`, if given, is emptied and gets the keys of those that ran out; true when any did.
    bool Update(double dt, CTVector<T>* ended, bool remove) {
        if (ended) ended->DelVector();
        return SweepEnded(*this, remove, [&](int i) { return StepTimer(i, dt, ended); });
    }
    /// Runs the list as a queue: steps the first timer only, and removes it when it runs out. False when empty.
    bool UpdateStep(double dt, CTVector<T>* ended) {
        if (ended) ended->DelVector();
        if (!IsTime()) return false;
        if (StepTimer(0, dt, ended)) this->DelVector(0);
        return true;
    }

    /// Some timer runs.
    bool IsUpdate() const {
        for (auto const& [key, timer] : *this) {
            if (timer.IsTimer()) return true;
        }
        return false;
    }
    /// Is not empty.
    bool IsTime() const { return !this->IsEmpty(); }
    int TotalTime() const { return this->TotalVector(); }
    /// `key` may be null.
    bool GetTime(int position, T** key, tagTimer** timer) { return this->GetVectorPtr(position, key, timer); }
    bool GetTime(int position, T** key) { return this->GetIDPtr(position, key); }

private:
    tagTimer& TimerAt(int position) { return (*this)[position].second; }

    bool StepTimer(int position, double dt, CTVector<T>* ended) {
        double rate;
        return ReportIf(TimerAt(position).Update(dt, rate), position, ended);
    }

    bool ReportIf(bool ranOut, int position, CTVector<T>* ended) {
        if (ranOut && ended) ended->AddVector((*this)[position].first);
        return ranOut;
    }
};
