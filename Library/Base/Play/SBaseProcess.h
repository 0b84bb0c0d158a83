#pragma once

#include "Library/Base/Play/BaseProcess.h"
#include "Library/Base/Play/Score.h"

/// A game process with a score. The score's rule can end the play, and after the stop the after-stop period is held
/// open until the pending additions are paid; PLAYMESSAGE_SCOREEND tells when. If none are pending, it comes only after
/// `SetRemain(true)`: call that in `PlayStop` for a result box that waits for it.
///
/// A game that overrides `Update_Ing` or `Update_Remain` calls these to keep the score running.
class CSBaseProcess : public CScore, public CBaseProcess {
public:
    void InitSBaseProcess() {}
    void FreeSBaseProcess() {}

    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    bool IsStop() override { return m_cAddScore.IsTime(); }
    bool IsEnd() override { return IsEndPlay(); }
};
