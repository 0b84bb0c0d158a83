#pragma once

#include "Library/Base/Time/MovePlayer.h"
#include "Library/Motion/Touch/PosInfo.h"

/// The placement of a block of units with a timed move: `SetPosProcess`, `Play`, then `Update` once a step.
///
/// The position stays behind while the move runs, and `GetCurPos` tells where the block is; at the end the position
/// catches up. A relative move adds its offset in EVERY call of `Stop`.
class CPosProcess : public tagPosInfo, public CMovePlayer {
public:
    ~CPosProcess() override;

    void InitPosProcess();
    void FreePosProcess() {}
    using tagPosInfo::Clear;
    tagPosInfo* GetPosInfoPtr() { return this; }

    /// Prepares a move of `time` seconds to `target` (absolute) or by it. `tag` is only kept.
    void SetPosProcess(double time, CFPoint target, bool absolute, unsigned int tag);
    /// After an absolute move has stopped this is (0, 0): read the position then.
    CFPoint GetCurPos() const { return m_bAbsolute ? m_ptCur : m_ptPos + m_ptCur; }

    // Positions in an absolute move, else offsets from the position.
    CFPoint m_ptStart;
    CFPoint m_ptCur;
    CFPoint m_ptEnd;
    bool m_bAbsolute = false;

    unsigned int m_nTag = 0;

protected:
    void ShowStart() override;
    void ShowMove(bool inverse) override { m_ptCur.LerpPoint(m_ptStart, m_ptEnd, FPowRate(), inverse); }
    void ShowEnd() override;
};
