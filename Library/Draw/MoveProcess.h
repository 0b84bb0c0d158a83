#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Draw/MoveInfo.h"

/// A key that moves from one key to another in a set time: `SetMoveProcess`, `Play`, then `Update` once a step.
///
/// Of the PLAYMODE_ bits it knows INVERSE, LOOP and REPEAT.
class CMoveProcess : public tagMoveInfo, public tagProcess {
public:
    virtual ~CMoveProcess() = default;

    void InitMoveProcess();
    void FreeMoveProcess() {}

    /// Both are targets. The rest of the two keys stays.
    void SetMoveProcess(double time, CFPoint from, CFPoint to, unsigned int kind);
    /// Null leaves that key as it was. `kind` is kept for the owner.
    void SetMoveProcess(double time, tagMoveInfo const* from, tagMoveInfo const* to, unsigned int kind);

    virtual bool IsPlay() { return IsProcess(); }
    /// Starts `time` seconds into the move. `moveAct` is kept for the owner.
    virtual bool Play(double time, int mode, int moveAct);
    /// Ends on the final key.
    virtual void Stop();
    virtual void Resume() { tagProcess::Resume(); }
    virtual void Pause() { tagProcess::Pause(); }
    /// Plays again from the clock's current time, in the same mode.
    virtual bool ReSetPlay();

    using tagMoveInfo::Update;
    /// One step; `loop` acts like PLAYMODE_LOOP. Answers PLAYUPDATE_ bits.
    int Update(double dt, bool loop) { return StepMove(dt, loop, !IsInverse()); }
    int UpdateWind(double dt, bool loop) { return StepMove(dt, loop, true); }
    int UpdateWind_Inverse(double dt, bool loop) { return StepMove(dt, loop, false); }

    tagMoveInfo m_tStart;
    tagMoveInfo m_tEnd;
    int m_nPlayMode = 0;  ///< PLAYMODE_ bits and the repeats that are left.
    unsigned int m_nKind = 0;
    unsigned int m_nMoveAct = 0;

private:
    bool IsInverse() const { return (m_nPlayMode & PLAYMODE_INVERSE) != 0; }
    void ShowPose() { SetLerp(&m_tStart, &m_tEnd, FPowRate(), IsInverse()); }
    int StepMove(double dt, bool loop, bool forward);
};
