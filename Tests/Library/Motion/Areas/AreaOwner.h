#pragma once

#include <utility>
#include <vector>

#include "Tests/Support/MotionOwner.h"

/// Tells the reports of a set of areas without their payloads, which are ids that a test can't foresee.
struct AreaOwner : MotionOwner {
    /// Code and value.
    using Reports = std::vector<std::pair<unsigned, int>>;

    /// Those since the last call.
    Reports Take() {
        Reports reports;
        for (MotionReport const& report : MotionOwner::Take()) {
            reports.emplace_back(report.code, report.value);
            lastTaken = report;
        }
        return reports;
    }

    MotionReport lastTaken;
};
