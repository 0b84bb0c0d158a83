#pragma once

#include "Library/Base/Time/KeyProcess.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Touch/PosInfo.h"

/// The placement of a block of units with a timed move: `SetPosProcess`, `Play`, then `Update` once a step.
///
/// The position stays behind while the move runs, and `GetCurPos` tells where the block is; at the end the position
/// catches up.
class CPosProcess : public tagPosInfo, public tagProcess {
public:
    virtual ~CPosProcess();

    void InitPosProcess();
    void FreePosProcess() {}
    using tagPosInfo::Clear;
    tagPosInfo* GetPosInfoPtr() { return this; }

    /// Prepares a move of `time` seconds to `target` (absolute) or by it. `tag` is only kept.
    void SetPosProcess(double time, CFPoint target, bool absolute, unsigned int tag);
    /// After an absolute move has stopped this is (0, 0): read the position then.
    CFPoint GetCurPos() const { return m_bAbsolute ? m_ptCur : m_ptPos + m_ptCur; }

    virtual bool IsPlay() { return IsProcess(); }
    /// Starts `time` seconds into the move. `mode` holds PLAYMODE_INVERSE, _LOOP and _REPEAT; `value` is only handed to
    /// every restart.
    virtual bool Play(double time, int mode, int value);
    /// Ends on the final point. A relative move adds its offset in EVERY call.
    virtual void Stop();
    virtual void Resume() { tagProcess::Resume(); }
    virtual void Pause() { tagProcess::Pause(); }
    /// Plays again from the clock's current time, in the same mode.
    virtual bool ReSetPlay();

    /// One step; `loop` acts like PLAYMODE_LOOP. Answers 0 when not running, PROCESS_END at the end, else PROCESS_ING;
    /// after a restart with PROCESS_LOOP, or with PROCESS_END_CROSS when playing backward.
    int Update(double dt, bool loop) { return StepMove(dt, loop, IsInverse()); }
    int UpdateWind(double dt, bool loop) { return StepMove(dt, loop, false); }
    int UpdateWind_Inverse(double dt, bool loop) { return StepMove(dt, loop, true); }

    // Positions in an absolute move, else offsets from the position.
    CFPoint m_ptStart;
    CFPoint m_ptCur;
    CFPoint m_ptEnd;
    bool m_bAbsolute = false;

    int m_nPlayMode = 0;  ///< PLAYMODE_ bits and the repeats that are left.
    unsigned int m_nTag = 0;
    int m_nValue = 0;

private:
    bool IsInverse() const { return (m_nPlayMode & PLAYMODE_INVERSE) != 0; }
    int StepMove(double dt, bool loop, bool inverse);
};
