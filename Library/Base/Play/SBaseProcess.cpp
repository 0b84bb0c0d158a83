#include "Library/Base/Play/SBaseProcess.h"

int CSBaseProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    UpdateScore(dt);
    return UPDATE_ING;
}

int CSBaseProcess::Update_Remain(double dt, double) {
    UpdateScore(dt);
    // Only the first addition is stepped, so behind a stalled one there is nothing to wait for.
    if (m_cAddScore.IsTimer(0)) return UPDATE_REMAIN_WAIT;
    SendDBaseMessage(PLAYMESSAGE_SCOREEND, 0);
    return UPDATE_END;
}
