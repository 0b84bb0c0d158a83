#pragma once

#include "Library/Base/Time/MovePlayer.h"
#include "Library/Draw/Keys/MoveInfo.h"

/// A key that moves from one key to another in a set time: `SetMoveProcess`, `Play`, then `Update(dt, loop)` once a
/// step. The value given to `Play` holds the owner's act bits.
class CMoveProcess : public tagMoveInfo, public CMovePlayer {
public:
    void InitMoveProcess();
    void FreeMoveProcess() {}

    /// Both are targets. The rest of the two keys stays.
    void SetMoveProcess(double time, CFPoint from, CFPoint to, unsigned int kind);
    /// Null leaves that key as it was. `kind` is kept for the owner.
    void SetMoveProcess(double time, tagMoveInfo const* from, tagMoveInfo const* to, unsigned int kind);

    using CMovePlayer::Update;
    using tagMoveInfo::Update;

    tagMoveInfo m_tStart;
    tagMoveInfo m_tEnd;
    unsigned int m_nKind = 0;

protected:
    void ShowStart() override { SetMoveInfo(&m_tStart); }
    void ShowMove(bool /*inverse*/) override { SetLerp(&m_tStart, &m_tEnd, FPowRate(), IsInverse()); }
    void ShowEnd() override { SetMoveInfo(IsInverse() ? &m_tStart : &m_tEnd); }
};
