#pragma once

#include <optional>

#include "Library/Base/Play/BaseProcess.h"

/// Lets a process that knows only the plain touch handlers be played by touches with finger ids: it follows one finger
/// from its down to its up, and answers 0 to all others.
///
///     struct CSelection::Plays { CTOneFinger<CPipeProcess> pipe; …
///
/// It asks the process nothing about the finger, since some games use their tracker for other things.
template <class Process>
class CTOneFinger : public Process {
public:
    using Process::OnTouch;
    using Process::PlayDelay;
    using Process::Process;

    int OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt* out) override {
        if (phase == TOUCH_DOWN && !m_finger) m_finger = id;
        if (m_finger != id) return 0;
        if (phase == TOUCH_UP) m_finger.reset();
        return Process::OnTouch(phase, point, time, time2, out);
    }
    /// A new play forgets a finger whose up never came.
    int PlayDelay(int event) override {
        m_finger.reset();
        return Process::PlayDelay(event);
    }

private:
    std::optional<int> m_finger;
};
