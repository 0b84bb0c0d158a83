/*
 * Gives tests a delegate that turns each base message into a record they can compare and print,
 * and keeps the records in order until Take empties the list.
 */
#pragma once

#include <functional>
#include <ostream>
#include <utility>
#include <vector>

#include "Library/Base/Base.h"

struct MotionReport {
    unsigned code = 0;
    int value = 0;
    // The payload's integers 0 and 1.
    unsigned low = 0;
    unsigned high = 0;

    bool operator==(MotionReport const&) const = default;
    friend std::ostream& operator<<(std::ostream& out, MotionReport const& r) {
        return out << "{code " << r.code << ", value " << r.value << ", " << r.low << ", " << r.high << '}';
    }
};

using MotionReports = std::vector<MotionReport>;

/// A delegate that notes what managers report to it.
class MotionOwner : public CBase {
public:
    /// Runs inside each report.
    std::function<void(MotionReport const&)> onReport;

    /// The reports since the last call.
    MotionReports Take() { return std::exchange(m_reports, {}); }

    int BaseMessage(unsigned, unsigned, unsigned code, int value, tagHyperUInt payload) override {
        MotionReport const report{code, value, payload.GetInt(0), payload.GetInt(1)};
        // Stored before the callback runs, so a Take inside it already includes this report. The
        // receiver isn't checked.
        m_reports.push_back(report);
        if (onReport) onReport(report);
        return 0;
    }

private:
    MotionReports m_reports;
};
