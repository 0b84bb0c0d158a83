/*
 * Wraps a ball game so that a test can step it in fixed frames and touch it, with no window and no
 * real clock.
 */
#pragma once

#include <gmock/gmock.h>

#include <functional>

#include "Games/Balls/BallProcess.h"
#include "Library/Base/Play/OneFinger.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Tests/Support/ScopedValue.h"

/// A game with balls in steps of 1/60 s, played by one finger in design units.
template <class Process>
struct BallGame : CTOneFinger<Process> {
    static constexpr double kFrame = 1.0 / 60;

    void Step() { this->OnUpdate(kFrame, kFrame, nullptr); }
    void Run(double seconds) {
        // The small amount keeps a quotient just above a whole number from adding a frame.
        for (int frame = 0; frame < seconds / kFrame - 0.001; ++frame) Step();
    }
    bool RunUntil(std::function<bool()> const& done, double mostSeconds) {
        for (int frame = 0; frame < mostSeconds / kFrame && !done(); ++frame) Step();
        // Asked once more, as the last step may have done it.
        return done();
    }
    int Touch(int phase, CFPoint at, int finger = 0) {
        // Touches have a clock of their own, which frames don't move.
        m_time += 0.01;
        return this->OnTouch(finger, phase, at, m_time, m_time, nullptr);
    }
    void Tap(CFPoint at) {
        Touch(TOUCH_DOWN, at);
        Touch(TOUCH_UP, at);
    }
    CVMotion& Ball(int index = 0) { return *this->m_vBall[index].second; }

private:
    double m_time = 0;
    // Set to its own value, only to have it put back afterwards: games share this static flag.
    ScopedValue<bool> m_arcs{CVMotionClash::m_bArc_Clash, CVMotionClash::m_bArc_Clash};
};
