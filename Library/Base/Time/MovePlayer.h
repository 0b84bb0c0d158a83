#pragma once

#include "Library/Base/Time/KeyProcess.h"

/// Plays a single move from a start to an end, or back. A derived class sets the length of the clock, and shows the
/// move.
class CMovePlayer : public tagProcess {
public:
    virtual ~CMovePlayer() = default;

    virtual bool IsPlay() { return IsProcess(); }
    /// Starts `time` seconds into the move. `mode` holds PLAYMODE_INVERSE, _LOOP and _REPEAT; `value` is kept for the
    /// owner, and handed to every restart.
    virtual bool Play(double time, int mode, int value);
    /// Ends the move.
    virtual void Stop();
    virtual void Resume() { tagProcess::Resume(); }
    virtual void Pause() { tagProcess::Pause(); }
    /// Plays again from the clock's current time, in the same mode.
    virtual bool ReSetPlay() { return Play(m_dCurTime, m_nPlayMode, m_nValue); }

    /// One step; `loop` acts like PLAYMODE_LOOP. Answers 0 when not running, PROCESS_END at the end, else PROCESS_ING;
    /// after a restart with PROCESS_LOOP, or with PROCESS_END_CROSS when playing backward.
    int Update(double dt, bool loop) { return StepMove(dt, loop, IsInverse()); }
    int UpdateWind(double dt, bool loop) { return StepMove(dt, loop, false); }
    int UpdateWind_Inverse(double dt, bool loop) { return StepMove(dt, loop, true); }

    int m_nPlayMode = 0;  ///< PLAYMODE_ bits and the repeats that are left.
    int m_nValue = 0;

protected:
    bool IsInverse() const { return (m_nPlayMode & PLAYMODE_INVERSE) != 0; }
    /// For a `Play` that finds a forward move at its start, or an inverse one at its end.
    virtual void ShowStart() = 0;
    /// By the clock's rate.
    virtual void ShowMove(bool inverse) = 0;
    virtual void ShowEnd() = 0;

private:
    int StepMove(double dt, bool loop, bool inverse);
};
