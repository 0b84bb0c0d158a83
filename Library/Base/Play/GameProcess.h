#pragma once

#include "Library/Base/Play/SBaseProcess.h"

/// What most games share: a plain touch ends with its up, after the stop they run on for one second, whether or not
/// points are still pending (PLAYMESSAGE_SCOREEND doesn't come then), and their gauge goes round once in two minutes,
/// since their plays are endless.
template <class Process>
class CTGameProcess : public Process {
public:
    static constexpr double kGaugePeriod = 120;  ///< Seconds, as the next.
    static constexpr double kAfterStopTime = 1;

    using Process::TouchUp;
    int TouchUp(CFPoint point, double time, double time2) override {
        int const result = Process::TouchUp(point, time, time2);
        this->TouchClear();
        return result;
    }

    void PlayStop() override { this->SetEnd(kAfterStopTime); }
    double TimeRate() const override { return this->RateTimer(kGaugePeriod); }
    int Update_Remain(double dt, double scaledDt) override {
        Process::Update_Remain(dt, scaledDt);
        return UPDATE_END;
    }
};

/// With a score.
using CGameProcess = CTGameProcess<CSBaseProcess>;
