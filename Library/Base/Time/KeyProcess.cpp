/*
 * Walks a derived class's keys with the inherited clock, by rate, by whole keys or by blending,
 * and decides what happens when they run out. `Play` finds the first key that takes time and
 * starts the clock; the step functions run it, move the index and show the result. All of them end
 * in the virtual `NextUpdate`, which restarts or stops. The second class overrides `Play`, `Stop`
 * and `NextUpdate` to send messages around the same steps.
 */
#include "Library/Base/Time/KeyProcess.h"

#include "Library/Base/Saturate.h"

namespace {

// A restart gives the forward bits even when playing backward.
constexpr int kRestarted = kPlayMovedForward;

}  // namespace

bool TakePlayModeRestart(int& mode, bool loop) {
    constexpr int kFieldMask = 0x7FFF;  // Of the mode bits and of the count alike.
    int const repeats = mode >> kPlayModeRepeatShift & kFieldMask;
    // Once the repeats are used up, a loop can still restart the play, so a mode with both bits
    // goes on without end.
    if (!(mode & PLAYMODE_REPEAT) || repeats == 0) return loop || (mode & PLAYMODE_LOOP);
    // A mode of `PlayModeRepeat(2)` is 0x20020; it becomes 0x10020 and then 0x20, and the next
    // call finds no repeat. That makes three runs in all.
    mode = (mode & kFieldMask) | PlayModeRepeat(repeats - 1);
    return true;
}

void CProcess::InitProcess() {
    m_nIndex = 0;
    m_nPlayMode = 0;
    m_nMoveAct = 0;
}

bool CProcess::Play(double time, int mode, int moveAct) {
    // A running player also keeps its old mode and `moveAct`; the new ones are ignored.
    if (IsPlay()) return true;

    m_nPlayMode = mode;
    m_nMoveAct = static_cast<unsigned int>(moveAct);
    bool const forward = !IsMode(PLAYMODE_INVERSE);
    m_nIndex = forward ? 0 : TotalProcess() - 1;

    // Needs the mode and index set above. When no key takes time the length is 0 and the index has
    // left the keys, which `Stop` then puts right.
    SetProcess(FindProcess());
    if (!tagProcess::Play(time)) Stop();
    if (IsMode(PLAYMODE_RATE)) m_nIndex = IndexAtRate(forward);
    SetUpdate(m_nIndex);
    StartUpdate();
    return IsPlay();
}

bool CProcess::PlayAs(int mode, bool inverse, bool loop) {
    return Play(0.0, mode | (inverse ? PLAYMODE_INVERSE : 0) | (loop ? PLAYMODE_LOOP : 0), 0);
}

void CProcess::Stop() {
    tagProcess::Stop();
    m_nIndex = IsMode(PLAYMODE_INVERSE) ? 0 : TotalProcess() - 1;
    SetUpdate(m_nIndex);
}

void CProcess::ReSet(bool toEnd) {
    tagProcess::Stop();
    m_nIndex = toEnd ? TotalProcess() - 1 : 0;
    SetUpdate(m_nIndex);
}

bool CProcess::ReSetPlay() { return Play(m_dCurTime, m_nPlayMode, static_cast<int>(m_nMoveAct)); }

double CProcess::FindProcess() {
    if (IsMode(PLAYMODE_RATE)) return EndProcess();

    bool const forward = !IsMode(PLAYMODE_INVERSE);
    for (;;) {
        if (double const time = UpdateTime(m_nIndex); time != 0) return time;
        // Keys without time are skipped here without being shown, unlike in the step functions.
        m_nIndex += forward ? 1 : -1;
        if (forward ? m_nIndex >= TotalProcess() : m_nIndex < 0) return 0;
    }
}

bool CProcess::IsEndUpdate() {
    if (IsMode(PLAYMODE_RATE)) return true;
    return IsMode(PLAYMODE_INVERSE) ? m_nIndex < 0 : m_nIndex >= TotalProcess();
}

int CProcess::Update(double dt, bool loop) {
    bool const forward = !IsMode(PLAYMODE_INVERSE);
    if (IsMode(PLAYMODE_RATE)) return StepByRate(dt, loop, forward);
    return IsMode(PLAYMODE_FRAME) ? StepByFrame(dt, loop, forward) : StepByFactor(dt, loop, forward);
}

int CProcess::IndexAtRate(bool forward) {
    return SaturateToInt(FPowRate(forward) * static_cast<float>(TotalProcess() - 1));
}

/// False when the keys have run out.
bool CProcess::MoveIndex(bool forward) {
    m_nIndex += forward ? 1 : -1;
    // The bounds matter when a step function is called against the direction of the mode word.
    return !IsEndUpdate() && m_nIndex >= -1 && m_nIndex <= TotalProcess();
}

/// Runs the clock for the next key, less the time by which the last one was overrun.
int CProcess::EnterKey(double time, bool forward) {
    SetProcess(time);
    tagProcess::Play(RemainProcess());
    return forward ? kPlayMovedForward : kPlayMovedBackward;
}

int CProcess::StepByRate(double dt, bool loop, bool forward) {
    if (!IsPlay()) return 0;
    if (IsUpdateToEnd(dt)) return NextUpdate(dt, loop);

    m_nIndex = IndexAtRate(forward);
    SetUpdate(m_nIndex);
    return PROCESS_ING;
}

int CProcess::StepByFrame(double dt, bool loop, bool forward) {
    if (!IsPlay()) return 0;
    if (!IsUpdateToEnd(dt)) return PROCESS_ING;

    while (MoveIndex(forward)) {
        double const time = UpdateTime(m_nIndex);
        // Shown before its time is tested, so keys without time appear in passing: with times 1, 0
        // and 2, leaving the first key shows the second and the third in one step.
        SetUpdate(m_nIndex);
        if (time != 0) return EnterKey(time, forward);
    }
    return NextUpdate(dt, loop);
}

int CProcess::StepByFactor(double dt, bool loop, bool forward) {
    if (!IsPlay()) return 0;

    int status = PROCESS_ING;
    if (IsUpdateToEnd(dt)) {
        double time = 0;
        while (time == 0) {
            if (!MoveIndex(forward)) return NextUpdate(dt, loop);
            time = UpdateTime(m_nIndex);
            // A key without time has no way to blend, so it is shown whole; one with time is left
            // to the blend below.
            if (time == 0) SetUpdate(m_nIndex);
        }
        status = EnterKey(time, forward);
    }
    // The blend runs from the lower index to the higher in either direction: at index 3 it goes
    // from 2 to 3.
    SetUpdate(m_nIndex - 1, m_nIndex, DPowRate());
    return status;
}

bool CProcess::Restart(bool loop) {
    if (!TakePlayModeRestart(m_nPlayMode, loop)) return false;
    // Relies on the clock having run out, as `Play` does nothing to a running player. The call is
    // virtual, so an override hears of each restart.
    Play(0.0, m_nPlayMode, static_cast<int>(m_nMoveAct));
    return true;
}

int CProcess::NextUpdate(double /*dt*/, bool loop) {
    if (Restart(loop)) return kRestarted;
    Stop();
    return FinishPlay();
}

int CProcess::FinishPlay() {
    // Whoever heard of the end may have given the player new keys, which `EndUpdate` would take for the old ones.
    return IsPlay() ? kRestarted : EndUpdate() | PROCESS_END;
}

bool CBProcess::Play(double time, int mode, int moveAct) {
    // If nothing can be played, the base calls the virtual `Stop`, so the delegate gets the stop
    // message and no play message.
    if (!CProcess::Play(time, mode, moveAct)) return false;
    ReportPlayState(BPROCESSMESSAGE_PLAY);
    return true;
}

void CBProcess::Stop() {
    // The clock is stopped and the final key shown before the delegate is told, so it may start
    // the player again from the message.
    CProcess::Stop();
    ReportPlayState(BPROCESSMESSAGE_STOP);
}

int CBProcess::NextUpdate(double /*dt*/, bool loop) {
    if (Restart(loop)) {
        ReportPlayState(BPROCESSMESSAGE_REPEAT);
        return kRestarted;
    }
    Stop();
    ReportPlayState(BPROCESSMESSAGE_END);
    // Comes after both messages, because a delegate may have restarted the player on either; the
    // end message is sent even if it did so on the stop.
    return FinishPlay();
}

void CBProcess::ReportPlayState(unsigned int message) {
    SendDBaseMessage(message, 0, tagHyperUInt(GetBaseID(), GetBaseID()));
}
