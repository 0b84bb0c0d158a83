#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "Library/Base/Base.h"

/// A delegate that notes the reports of a set of areas.
struct AreaOwner : CBase {
    /// Code and value.
    using Reports = std::vector<std::pair<unsigned, int>>;

    int BaseMessage(unsigned, unsigned, unsigned code, int value, tagHyperUInt payload) override {
        reports.emplace_back(code, value);
        lastPayload = payload;
        if (onReport) onReport(code, value);
        return 0;
    }

    /// Those since the last call.
    Reports Take() { return std::exchange(reports, {}); }

    Reports reports;
    tagHyperUInt lastPayload;
    std::function<void(unsigned code, int value)> onReport;
};
