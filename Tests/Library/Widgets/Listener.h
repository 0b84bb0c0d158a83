#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "Library/Base/Base.h"

/// A delegate that keeps the codes and values of what it is told.
struct Listener : CBase {
    using Messages = std::vector<std::pair<unsigned, int>>;

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt) override {
        if (IsBaseID(receiver)) messages.emplace_back(code, value);
        if (onMessage) onMessage(sender, code);
        return 0;
    }
    Messages Take() { return std::exchange(messages, {}); }

    Messages messages;
    std::function<void(unsigned sender, unsigned code)> onMessage;
};
