#pragma once

#include "Library/Base/Play/SBaseProcess.h"

/// What most games with a score share: after the stop they run on for one second, whether or not points are still
/// pending, and their gauge goes round once in two minutes, since their plays are endless.
class CGameProcess : public CSBaseProcess {
public:
    static constexpr double kGaugePeriod = 120;  ///< Seconds, as the next.
    static constexpr double kAfterStopTime = 1;

    void PlayStop() override { SetEnd(kAfterStopTime); }
    double TimeRate() const override { return RateTimer(kGaugePeriod); }
    int Update_Remain(double dt, double scaledDt) override {
        CSBaseProcess::Update_Remain(dt, scaledDt);
        return UPDATE_END;
    }
};
