/*
 * Stands in for a game and records saves, update steps and touches in public fields, which a test
 * reads afterwards. Nothing is cleared between calls, so the records add up over the object's
 * life.
 */
#pragma once

#include <string>
#include <vector>

#include "Library/Base/Play/IPlay.h"

/// A game that notes what reaches it. Put it into `gcSelection.m_pPlay` once the hub has started.
struct SpyPlay : tagIPlay {
    struct Touch {
        int id;
        int phase;
        CFPoint at;

        bool operator==(Touch const&) const = default;
    };
    static constexpr int kNoID = -1;

    // Reports success without reading or noting anything.
    bool LoadPlay(std::string const&) override { return true; }
    bool SavePlay(std::string const& file) override {
        saves.push_back(file);
        return true;
    }
    int OnUpdate(double step, double, tagHyperInt*) override {
        ++steps;
        seconds += step;
        return 0;
    }
    int OnTouch(int phase, CFPoint at, double time, double time2, tagHyperInt* extra) override {
        // Both overloads end in one list; kNoID marks a touch that came without a finger's id.
        return OnTouch(kNoID, phase, at, time, time2, extra);
    }
    int OnTouch(int id, int phase, CFPoint at, double, double, tagHyperInt*) override {
        touches.push_back({id, phase, at});
        return 0;
    }

    std::vector<std::string> saves;
    int steps = 0;
    double seconds = 0;
    std::vector<Touch> touches;
};
